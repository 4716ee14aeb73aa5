// Mirrors images: the order of the rows, of the pixels in every row, or of both is reversed.
#include <q3/exchange/mirror.h>

#include "exchange/mirror.h"

namespace ovk {
namespace {

template <class Layout, class T> void mirror(Image<const T> src, Image<T> dst, OvkSize2D roi, OvkMirrorAxis axis) {
    for (int y = 0; y < roi.height; ++y) {
        const int to = axis == ovkMirrorLeftRight ? y : roi.height - 1 - y;
        moveRow<Layout>(dst.line(to), src.line(y), roi.width, axis != ovkMirrorTopBottom);
    }
}

// Exchanges as many pixels at a as at b, which do not overlap. `reversed` gives both the opposite order.
template <class Layout, class T> void exchange(T* a, T* b, std::ptrdiff_t count, bool reversed) {
    constexpr int channels = Layout::channels;
    using WholePixels = std::conditional_t<Layout::keepsAlpha, C4, Layout>;
    T piece[512 * channels];
    for (std::ptrdiff_t i = 0, n; i < count; i += n) {
        n = std::min<std::ptrdiff_t>(512, count - i);
        T* partner = b + (reversed ? count - i - n : i) * channels;
        moveRow<WholePixels>(piece, a + i * channels, n, reversed);
        moveRow<Layout>(a + i * channels, partner, n, reversed);
        moveRow<Layout>(partner, piece, n, false);
    }
}

template <class Layout, class T> void mirror(Image<T> image, OvkSize2D roi, OvkMirrorAxis axis) {
    const std::ptrdiff_t half = roi.width / 2;
    const auto reverseRow = [&](T* row) {
        exchange<Layout>(row, row + (roi.width - half) * Layout::channels, half, true);
    };
    if (axis == ovkMirrorLeftRight) {
        for (int y = 0; y < roi.height; ++y) reverseRow(image.line(y));
        return;
    }
    for (int y = 0; y < roi.height / 2; ++y)
        exchange<Layout>(image.line(y), image.line(roi.height - 1 - y), roi.width, axis == ovkMirrorBoth);
    if (axis == ovkMirrorBoth && roi.height % 2) reverseRow(image.line(roi.height / 2));
}

// What there is to reverse needs two rows or two pixels in a row.
OvkResult check(OvkSize2D roi, OvkMirrorAxis axis) {
    if (isEmpty(roi)) return ovkErrSize;
    if (axis < ovkMirrorTopBottom || axis > ovkMirrorBoth) return ovkErrMirrorAxis;
    if (axis != ovkMirrorLeftRight && roi.height < 2) return ovkErrSize;
    if (axis != ovkMirrorTopBottom && roi.width < 2) return ovkErrSize;
    return ovkOk;
}

template <class Layout, class T> OvkResult mirrorInPlace(Image<T> image, OvkSize2D roi, OvkMirrorAxis axis) {
    if (anyNull(image.data)) return ovkErrNullPointer;
    const OvkResult result = check(roi, axis);
    if (result == ovkOk) mirror<Layout>(image, roi, axis);
    return result;
}

template <class Layout, class T>
OvkResult mirrorInto(Image<const T> src, Image<T> dst, OvkSize2D roi, OvkMirrorAxis axis) {
    if (isInPlace(src, dst)) return mirrorInPlace<Layout>(dst, roi, axis);
    if (anyNull(src.data, dst.data)) return ovkErrNullPointer;
    const OvkResult result = check(roi, axis);
    if (result == ovkOk) mirror<Layout>(src, dst, roi, axis);
    return result;
}

}  // namespace
}  // namespace ovk

using namespace ovk;

#define MIRROR(name, T, L)                                                                                    \
    OvkResult name(const T* pSrc, int srcStep, T* pDst, int dstStep, OvkSize2D roiSize, OvkMirrorAxis axis) { \
        return mirrorInto<L, T>({pSrc, srcStep}, {pDst, dstStep}, roiSize, axis);                             \
    }
#define IN_PLACE(name, T, L)                                                            \
    OvkResult name(T* pSrcDst, int srcDstStep, OvkSize2D roiSize, OvkMirrorAxis axis) { \
        return mirrorInPlace<L, T>({pSrcDst, srcDstStep}, roiSize, axis);               \
    }

MIRROR(q3_ovkiMirror_8u_C1R, uint8_t, C1)
IN_PLACE(q3_ovkiMirror_8u_C1IR, uint8_t, C1)
MIRROR(q3_ovkiMirror_8u_C3R, uint8_t, C3)
IN_PLACE(q3_ovkiMirror_8u_C3IR, uint8_t, C3)
MIRROR(q3_ovkiMirror_8u_C4R, uint8_t, C4)
IN_PLACE(q3_ovkiMirror_8u_C4IR, uint8_t, C4)
MIRROR(q3_ovkiMirror_8u_AC4R, uint8_t, AC4)
IN_PLACE(q3_ovkiMirror_8u_AC4IR, uint8_t, AC4)
MIRROR(q3_ovkiMirror_16u_C1R, uint16_t, C1)
IN_PLACE(q3_ovkiMirror_16u_C1IR, uint16_t, C1)
MIRROR(q3_ovkiMirror_16u_C3R, uint16_t, C3)
IN_PLACE(q3_ovkiMirror_16u_C3IR, uint16_t, C3)
MIRROR(q3_ovkiMirror_16u_C4R, uint16_t, C4)
IN_PLACE(q3_ovkiMirror_16u_C4IR, uint16_t, C4)
MIRROR(q3_ovkiMirror_16u_AC4R, uint16_t, AC4)
IN_PLACE(q3_ovkiMirror_16u_AC4IR, uint16_t, AC4)
MIRROR(q3_ovkiMirror_16s_C1R, int16_t, C1)
IN_PLACE(q3_ovkiMirror_16s_C1IR, int16_t, C1)
MIRROR(q3_ovkiMirror_16s_C3R, int16_t, C3)
IN_PLACE(q3_ovkiMirror_16s_C3IR, int16_t, C3)
MIRROR(q3_ovkiMirror_16s_C4R, int16_t, C4)
IN_PLACE(q3_ovkiMirror_16s_C4IR, int16_t, C4)
MIRROR(q3_ovkiMirror_16s_AC4R, int16_t, AC4)
IN_PLACE(q3_ovkiMirror_16s_AC4IR, int16_t, AC4)
MIRROR(q3_ovkiMirror_32s_C1R, int32_t, C1)
IN_PLACE(q3_ovkiMirror_32s_C1IR, int32_t, C1)
MIRROR(q3_ovkiMirror_32s_C3R, int32_t, C3)
IN_PLACE(q3_ovkiMirror_32s_C3IR, int32_t, C3)
MIRROR(q3_ovkiMirror_32s_C4R, int32_t, C4)
IN_PLACE(q3_ovkiMirror_32s_C4IR, int32_t, C4)
MIRROR(q3_ovkiMirror_32s_AC4R, int32_t, AC4)
IN_PLACE(q3_ovkiMirror_32s_AC4IR, int32_t, AC4)
MIRROR(q3_ovkiMirror_32f_C1R, float, C1)
IN_PLACE(q3_ovkiMirror_32f_C1IR, float, C1)
MIRROR(q3_ovkiMirror_32f_C3R, float, C3)
IN_PLACE(q3_ovkiMirror_32f_C3IR, float, C3)
MIRROR(q3_ovkiMirror_32f_C4R, float, C4)
IN_PLACE(q3_ovkiMirror_32f_C4IR, float, C4)
MIRROR(q3_ovkiMirror_32f_AC4R, float, AC4)
IN_PLACE(q3_ovkiMirror_32f_AC4IR, float, AC4)
