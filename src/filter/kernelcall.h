// The arguments that the general filters and those along rows and columns have in common, and their checks.
#pragma once

#include <algorithm>
#include <iterator>

#include "filter/taps.h"
#include "frame/buffer.h"

namespace ovk {

template <class Layout, class From, class To, class Tap> struct KernelCall {
    Image<const From> src;
    Image<To> dst;
    OvkSize2D roi;
    Taps<Tap> taps;
    OvkPoint2D anchor;

    OvkResult check(int divisor = 1) const {
        if (const OvkResult error = checkWithAnyStep(roi, src.data, dst.data, taps.data)) return error;
        if (isEmpty(taps.size)) return ovkErrSize;
        if (divisor == 0) return ovkErrZeroDivisor;
        const int64_t srcRow = (int64_t{roi.width} + taps.size.width - 1) * Layout::channels * int(sizeof(From));
        const int64_t dstRow = int64_t{roi.width} * Layout::channels * int(sizeof(To));
        return src.step < srcRow || dst.step < dstRow ? ovkErrStep : ovkOk;
    }

    Filtering<From, To> filtering() const {
        const Image<const From> windows =
            firstWindow<Layout>(inWholeElements<C1>(src), Margins::ofKernel(taps.size, anchor));
        return Filtering<From, To>::template of<Layout>(windows, dst, roi);
    }

    // Makes the integer taps floats that hold the divisor, and has `filter` check and run the call with those.
    OvkResult withFloatTaps(int divisor, OvkResult (*filter)(const KernelCall<Layout, From, To, float>&)) const {
        if (!taps.data) return ovkErrNullPointer;
        if (isEmpty(taps.size)) return ovkErrSize;
        if (divisor == 0) return ovkErrZeroDivisor;
        const std::size_t count = std::size_t(taps.size.width) * taps.size.height;
        const auto filterWith = [&](float* floats) {
            const float factor = 1 / float(divisor);
            for (std::size_t i = 0; i < count; ++i) floats[i] = float(taps.data[i]) * factor;
            return filter({src, dst, roi, {floats, taps.size}, anchor});
        };
        if (float few[256]; count <= std::size(few)) return filterWith(few);
        const Buffer<float> many(count);
        return many ? filterWith(many) : ovkErrNoMemory;
    }
};

inline OvkResult checkBufferQuery(OvkSize2D kernel, int roiWidth, const int* pSize) {
    if (!pSize) return ovkErrNullPointer;
    return isEmpty(kernel) || roiWidth < 1 ? ovkErrSize : ovkOk;
}

// Whether integer taps are "common" in the sense of the manuals, on a region that is at least so wide: only then do the
// general filters divide in single precision.
template <class Tap> bool areCommon(const Taps<Tap>& taps, int width, int narrowest) {
    const Tap* const end = taps.data + taps.stride * taps.size.height;
    const auto isShort = [](int tap) { return tap > INT16_MIN && tap < INT16_MAX; };
    return taps.size.width >= 3 && width >= narrowest && std::all_of(taps.data, end, isShort);
}
template <class Layout> inline constexpr int narrowestOfBytes = Layout::channels == 1   ? 16
                                                                : Layout::channels == 3 ? 5
                                                                                        : 4;
inline constexpr int heaviestCommonKernel = 65534;

}  // namespace ovk
