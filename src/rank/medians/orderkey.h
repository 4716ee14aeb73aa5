// A total order of numbers.
#pragma once

#include <bit>
#include <concepts>
#include <limits>

#include "simd/vec.h"

namespace ovk {

// The unsigned integer that gives a number its place among all others of its type.
template <class T> using OrderKey = ElementOf<sizeof(T)>;
template <std::integral T> inline OrderKey<T> orderKey(T x) { return x - std::numeric_limits<T>::min(); }
template <std::integral T> inline T ofOrderKey(OrderKey<T> key) { return key + std::numeric_limits<T>::min(); }

// Of floats and doubles, -0 stands before +0, and NaNs at the ends, by their sign. As integers, the bits of positive
// floats are in order, and those of negative ones in reverse.
template <std::floating_point T> inline OrderKey<T> orderKey(T x) {
    constexpr int top = 8 * sizeof(T) - 1;
    const auto bits = std::bit_cast<OrderKey<T>>(x);
    return bits ^ (-(bits >> top) | OrderKey<T>{1} << top);
}
template <std::floating_point T> inline T ofOrderKey(OrderKey<T> key) {
    constexpr int top = 8 * sizeof(T) - 1;
    return std::bit_cast<T>(key ^ (-(~key >> top) | OrderKey<T>{1} << top));
}

}  // namespace ovk
