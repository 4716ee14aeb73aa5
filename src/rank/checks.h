// The checks that the filters over a rectangle share.
#pragma once

#include "frame/margins.h"

namespace ovk {

// Medians take only masks whose sides are odd.
inline bool isOdd(OvkSize2D mask) { return !isEmpty(mask) && mask.width % 2 && mask.height % 2; }

template <class T>
OvkResult checkRectangle(Image<const T> src, Image<T> dst, OvkSize2D roi, bool takesMask, OvkSize2D mask,
                         OvkPoint2D anchor) {
    if (const OvkResult error = checkRegionFirst(roi, src, dst)) return error;
    if (!takesMask) return ovkErrMaskSize;
    return isInside(anchor, mask) ? ovkOk : ovkErrAnchor;
}

// The morphology tests the steps first, and at last whether they hold the rows of windows of some width.
template <class Layout, class T>
OvkResult checkRowsFit(Image<const T> src, Image<T> dst, OvkSize2D roi, int maskWidth) {
    constexpr int64_t pixel = Layout::channels * sizeof(T);
    const bool fit = src.step >= (int64_t{roi.width} + maskWidth - 1) * pixel && dst.step >= roi.width * pixel;
    return fit ? ovkOk : ovkErrStepTooShort;
}

}  // namespace ovk
