// Rows of pixels to another place, each reversed.
#pragma once

#include <functional>

#include "frame/pixelrows.h"
#include "frame/views.h"

namespace ovk {

// Writes dst forwards while it reads each source row from its last pixel back, so the two must not
// share pixels. A layout that keeps alpha reads dst too.
template <class Layout, class T>
void reverseRows(const PixelRow<T, Layout::channels>& dst, OvkSize2D roi, Image<const T> src) {
    const auto backwards = Reversed<T, Layout::channels>{src, roi.width}.row(0);
    if constexpr (Layout::keepsAlpha)
        mapPixelRows(dst, roi.width, roi.height, keepingAlpha<T>(std::identity()), dst, backwards);
    else mapPixelRows(dst, roi.width, roi.height, std::identity(), backwards);
}

}  // namespace ovk
