// What the tests of the rank filters share.
#pragma once

#include <bit>

#include "tests/kit/contents.h"
#include "tests/kit/footprint.h"
#include "tests/kit/nomemory.h"
#include "tests/kit/numbers.h"

namespace ranks {

// Floats are in the order of their bits: -0 before +0, NaNs at the ends.
template <class T> T medianOf(std::vector<T> values) {
    const auto key = [](T x) {
        if constexpr (std::is_integral_v<T>) {
            return x;
        } else {
            const auto bits = std::bit_cast<std::conditional_t<sizeof(T) == 4, int32_t, int64_t>>(x);
            return bits < 0 ? ~(bits & std::numeric_limits<decltype(bits)>::max()) : bits;
        }
    };
    std::nth_element(values.begin(), values.begin() + values.size() / 2, values.end(),
                     [&](T a, T b) { return key(a) < key(b); });
    return values[values.size() / 2];
}
inline const auto plainMedian = [](const auto& window) { return medianOf(window.values()); };

inline OvkPoint2D randomAnchor(OvkSize2D mask) { return {randomBelow(mask.width), randomBelow(mask.height)}; }

// Of two that are equal or unordered the second.
struct Extreme {
    bool isMaximum;
    template <class T> T operator()(T a, T b) const { return (isMaximum ? a > b : a < b) ? a : b; }
    template <class T> T operator()(T a, T b, T c) const { return (*this)((*this)(a, b), c); }
};
inline constexpr Extreme maximum{true}, minimum{false};

}  // namespace ranks
