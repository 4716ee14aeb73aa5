// A row of pixels to another place, as it is or reversed.
#pragma once

#include <functional>

#include "frame/pixelrows.h"
#include "frame/views.h"

namespace ovk {

template <class Layout, class T> void moveRow(T* dst, const T* src, std::ptrdiff_t width, bool reversed) {
    constexpr int channels = Layout::channels;
    const PixelRow<T, channels> result{dst};
    const PixelRow<const T, channels> pixels{src};
    const ReversedRow<T, channels> backwards{src, width};
    const std::identity same;
    if constexpr (Layout::keepsAlpha) {
        if (reversed) mapPixelRow(result, width, keepingAlpha<T>(same), result, backwards);
        else mapPixelRow(result, width, keepingAlpha<T>(same), result, pixels);
    } else {
        if (reversed) mapPixelRow(result, width, same, backwards);
        else std::memcpy(dst, src, width * channels * sizeof(T));
    }
}

}  // namespace ovk
