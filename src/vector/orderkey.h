// A total order of floats and doubles.
#pragma once

#include <bit>
#include <cstdint>
#include <type_traits>

namespace ovk {

// The unsigned integer that gives a float or double its place among all others: -0 stands before +0, and NaNs at the
// ends, by their sign. As integers, the bits of positive floats are in order, and those of negative ones in reverse.
template <class T> using OrderKey = std::conditional_t<sizeof(T) == 4, uint32_t, uint64_t>;
template <class T> inline OrderKey<T> orderKey(T x) {
    constexpr int top = 8 * sizeof(T) - 1;
    const auto bits = std::bit_cast<OrderKey<T>>(x);
    return bits ^ (-(bits >> top) | OrderKey<T>{1} << top);
}
template <class T> inline T ofOrderKey(OrderKey<T> key) {
    constexpr int top = 8 * sizeof(T) - 1;
    return std::bit_cast<T>(key ^ (-(~key >> top) | OrderKey<T>{1} << top));
}

}  // namespace ovk
