// Whether there is a NaN among floats: beside one, the order in which they meet matters.
#pragma once

#include "frame/windowregion.h"
#include "simd/partial.h"

namespace ovk {

template <class T> bool hasNaN(const T* row, std::ptrdiff_t length) {
    if constexpr (std::is_integral_v<T>) return false;
    Vec<Bits<T>> found{};
    std::ptrdiff_t i = 0;
    for (; i < length - lanes<T>; i += lanes<T>) found |= load(row + i) != load(row + i);
    const Vec<T> last = loadSome(row + i, length - i);
    return anyOf(found | (last != last));
}
template <class T> bool hasNaN(const WindowRegion<T>& region, OvkSize2D mask) {
    for (int y = 0; y < region.height + mask.height - 1; ++y)
        if (hasNaN(region.windows.line(y), region.covered(mask.width))) return true;
    return false;
}

}  // namespace ovk
