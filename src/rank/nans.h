// Whether there is a NaN among floats, or a -0: where these meet others, the order matters.
#pragma once

#include <limits>

#include "frame/windowregion.h"
#include "simd/partial.h"

namespace ovk {

// test(vector) gives ones for what is looked for.
template <class T> inline bool anyInRow(const T* row, std::ptrdiff_t length, const auto& test) {
    Vec<Bits<T>> found{};
    std::ptrdiff_t i = 0;
    for (; i < length - lanes<T>; i += lanes<T>) found |= test(load(row + i));
    return anyOf(found | test(loadSome(row + i, length - i)));
}

template <class T> bool hasNaN(const T* row, std::ptrdiff_t length) {
    if constexpr (std::is_integral_v<T>) return false;
    else return anyInRow(row, length, [](Vec<T> x) { return x != x; });
}
template <class T> bool hasMinusZero(const T* row, std::ptrdiff_t length) {
    return anyInRow(row, length, [](Vec<T> x) { return (Vec<Bits<T>>)x == std::numeric_limits<Bits<T>>::min(); });
}

// The same for all rows that the windows of a region cover.
template <class T> bool anyOfRows(const WindowRegion<T>& region, OvkSize2D mask, const auto& test) {
    for (int y = 0; y < region.height + mask.height - 1; ++y)
        if (test(region.windows.line(y), region.covered(mask.width))) return true;
    return false;
}
template <class T> bool hasNaN(const WindowRegion<T>& region, OvkSize2D mask) {
    return anyOfRows(region, mask, [](const T* row, std::ptrdiff_t length) { return hasNaN(row, length); });
}
template <class T> bool hasMinusZero(const WindowRegion<T>& region, OvkSize2D mask) {
    return anyOfRows(region, mask, [](const T* row, std::ptrdiff_t length) { return hasMinusZero(row, length); });
}

}  // namespace ovk
