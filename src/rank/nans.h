// Whether there is a NaN among floats: where one meets numbers, the order matters.
#pragma once

#include "frame/windowregion.h"
#include "simd/partial.h"

namespace ovk {

template <class T> bool hasNaN(const T* row, std::ptrdiff_t length) {
    if constexpr (std::is_integral_v<T>) {
        return false;
    } else {
        Vec<Bits<T>> found{};
        std::ptrdiff_t i = 0;
        const auto isNaN = [](Vec<T> x) { return x != x; };
        for (; i < length - lanes<T>; i += lanes<T>) found |= isNaN(load(row + i));
        return anyOf(found | isNaN(loadSome(row + i, length - i)));
    }
}

// The same for all rows that the windows of a region cover.
template <class T> bool hasNaN(const WindowRegion<T>& region, OvkSize2D mask) {
    for (int y = 0; y < region.height + mask.height - 1; ++y)
        if (hasNaN(region.windows.line(y), region.covered(mask.width))) return true;
    return false;
}

}  // namespace ovk
