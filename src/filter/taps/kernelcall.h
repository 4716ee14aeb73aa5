// The arguments that the general filters and those along rows and columns have in common, and their checks.
#pragma once

#include <iterator>

#include "filter/taps/taps.h"
#include "frame/buffer.h"

namespace ovk {

template <class From, class To, class Tap> struct KernelCall {
    PixelLayout layout;
    Image<const From> src;
    Image<To> dst;
    OvkSize2D roi;
    Taps<Tap> taps;
    OvkPoint2D anchor;

    OvkResult check(int divisor = 1) const {
        if (const OvkResult error = checkWithAnyStep(roi, src.data, dst.data, taps.data)) return error;
        if (isEmpty(taps.size)) return ovkErrSize;
        if (divisor == 0) return ovkErrZeroDivisor;
        const int64_t srcRow = (int64_t{roi.width} + taps.size.width - 1) * layout.channels * int(sizeof(From));
        const int64_t dstRow = int64_t{roi.width} * layout.channels * int(sizeof(To));
        return src.step < srcRow || dst.step < dstRow ? ovkErrStep : ovkOk;
    }

    WindowRegion<From, To> region(bool mayAllocate = false) const {
        const Margins margins = Margins::ofKernel(taps.size, anchor);
        const std::ptrdiff_t channels = layout.channels;
        const Image<const From> windows = inWholeElements<C1>(src).from(-channels * margins.left, -margins.top);
        return {windows, inWholeElements<C1>(dst), roi.width * channels, roi.height, layout, mayAllocate};
    }

    // Makes the integer taps floats that hold the divisor, and has `filter` check and run the call with those.
    OvkResult withFloatTaps(int divisor, OvkResult (*filter)(const KernelCall<From, To, float>&)) const {
        if (!taps.data) return ovkErrNullPointer;
        if (isEmpty(taps.size)) return ovkErrSize;
        if (divisor == 0) return ovkErrZeroDivisor;
        const std::size_t count = areaOf(taps.size);
        const auto filterWith = [&](float* floats) {
            const float factor = 1 / float(divisor);
            for (std::size_t i = 0; i < count; ++i) floats[i] = float(taps.data[i]) * factor;
            return filter({layout, src, dst, roi, {floats, taps.size}, anchor});
        };
        if (float few[256]; count <= std::size(few)) return filterWith(few);
        const Buffer<float> many(count);
        return many ? filterWith(many) : ovkErrNoMemory;
    }

    // Whether the region is wide enough for integer taps to count as common (integers.h).
    bool isWideEnough() const {
        if (sizeof(From) > 1 || layout.channels == 1) return roi.width >= 16;
        return roi.width >= (layout.channels == 3 ? 5 : 4);
    }
};

inline OvkResult checkBufferQuery(OvkSize2D kernel, int roiWidth, const int* pSize) {
    if (!pSize) return ovkErrNullPointer;
    return isEmpty(kernel) || roiWidth < 1 ? ovkErrSize : ovkOk;
}

}  // namespace ovk
