// How far the window of a filter reaches beyond its pixel. An entry turns its anchor into margins and hands on the
// first window; no engine knows an anchor.
#pragma once

#include "frame/image.h"

namespace ovk {

// In pixels. A margin is negative where the anchor lies outside the window.
struct Margins {
    int left, top, right, bottom;

    // A mask lies on the image as it is written, with its anchor on the pixel.
    static Margins ofMask(OvkSize2D mask, OvkPoint2D anchor) {
        return {anchor.x, anchor.y, int(mask.width - 1LL - anchor.x), int(mask.height - 1LL - anchor.y)};
    }
    // The kernel of a convolution is turned by 180 degrees first.
    static Margins ofKernel(OvkSize2D kernel, OvkPoint2D anchor) {
        const Margins unturned = ofMask(kernel, anchor);
        return {unturned.right, unturned.bottom, unturned.left, unturned.top};
    }

    // All that the windows of a rectangle cover.
    OvkRect2D around(OvkRect2D rect) const {
        return {rect.x - left, rect.y - top, rect.width + left + right, rect.height + top + bottom};
    }
};

// The margins of a window whose pixel is in its middle; of an even side, just behind the middle.
inline Margins centred(OvkSize2D window) { return Margins::ofMask(window, {window.width / 2, window.height / 2}); }

inline bool isInside(OvkPoint2D anchor, OvkSize2D mask) {
    return anchor.x >= 0 && anchor.x < mask.width && anchor.y >= 0 && anchor.y < mask.height;
}

// The image that begins with the top-left pixel of the first window of a region.
template <class Layout, class T> inline Image<T> firstWindow(Image<T> src, Margins margins) {
    const std::ptrdiff_t left = std::ptrdiff_t{margins.left} * Layout::channels * (int)sizeof(T);
    return {offsetBytes(src.data, -(std::ptrdiff_t{margins.top} * src.step + left)), src.step};
}

}  // namespace ovk
