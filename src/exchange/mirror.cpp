// Mirrors images: the order of the rows, of the pixels in every row, or of both is reversed.
#include <q3/mirror.h>

#include <algorithm>
#include <iterator>

#include "../frame/pixel.h"

namespace ovk {
namespace {

// Writes the pixels of src from the last to the first. It is read forwards, as caches like it best.
template <int size>
[[gnu::noinline]] void reversePixels(Pixel<size>* dst, const Pixel<size>* src, std::ptrdiff_t width) {
    constexpr int n = 16 / size, span = (15 + size) / size;
    // Whole pixels end with the vector; what stands before them is written over by the next one.
    uint8_t order[16];
    for (int i = 0; i < 16; ++i) order[15 - i] = i / size * size + size - 1 - i % size;
    const __m128i reversed = loadBits(order);
    const auto vector = [=](std::ptrdiff_t i) { return shuffleBytes(loadBits(src + i), reversed); };
    const auto place = [=](std::ptrdiff_t i) { return (char*)(dst + width - i) - 16; };
    std::ptrdiff_t i = 0;
    for (; i <= width - 3 * n - span; i += 4 * n) {
        const __m128i a = vector(i), b = vector(i + n), c = vector(i + 2 * n), d = vector(i + 3 * n);
        storeBits(place(i), a), storeBits(place(i + n), b);
        storeBits(place(i + 2 * n), c), storeBits(place(i + 3 * n), d);
    }
    for (; i <= width - span; i += n) storeBits(place(i), vector(i));
    for (; i < width; ++i) dst[width - 1 - i] = src[i];
}
template <int size> void reversePixels(ColourPixel<size>* dst, const ColourPixel<size>* src, std::ptrdiff_t width) {
    ColourPixel<size> piece[16384 / size];
    for (std::ptrdiff_t i = 0, n; i < width; i += n) {
        n = std::min<std::ptrdiff_t>(std::size(piece), width - i);
        reversePixels((Pixel<size>*)piece, (const Pixel<size>*)src + i, n);
        copyPixels(dst + width - i - n, piece, n);
    }
}

template <class P> void movePixels(P* dst, const P* src, std::ptrdiff_t width, bool reversed) {
    reversed ? reversePixels(dst, src, width) : copyPixels(dst, src, width);
}

template <class P> void mirror(Image<const P> src, Image<P> dst, OvkSize2D roi, OvkMirrorAxis axis) {
    for (int y = 0; y < roi.height; ++y) {
        const int to = axis == ovkMirrorLeftRight ? y : roi.height - 1 - y;
        movePixels(dst.line(to), src.line(y), roi.width, axis != ovkMirrorTopBottom);
    }
}

// Exchanges as many pixels at a as at b, which do not overlap. `reversed` gives both the opposite order.
template <class P> void exchange(P* a, P* b, std::ptrdiff_t count, bool reversed) {
    P piece[512];
    for (std::ptrdiff_t i = 0, n; i < count; i += n) {
        n = std::min<std::ptrdiff_t>(std::size(piece), count - i);
        P* partner = reversed ? b + count - i - n : b + i;
        movePixels(piece, a + i, n, reversed);
        movePixels(a + i, partner, n, reversed);
        copyPixels(partner, piece, n);
    }
}

template <class P> void mirror(Image<P> image, OvkSize2D roi, OvkMirrorAxis axis) {
    const auto reverseRow = [&](P* row) { exchange(row, row + (roi.width + 1) / 2, roi.width / 2, true); };
    if (axis == ovkMirrorLeftRight) {
        for (int y = 0; y < roi.height; ++y) reverseRow(image.line(y));
        return;
    }
    for (int y = 0; y < roi.height / 2; ++y)
        exchange(image.line(y), image.line(roi.height - 1 - y), roi.width, axis == ovkMirrorBoth);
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

template <class P> OvkResult mirrorInPlace(Image<P> image, OvkSize2D roi, OvkMirrorAxis axis) {
    if (anyNull(image.data)) return ovkErrNullPointer;
    const OvkResult result = check(roi, axis);
    if (result == ovkOk) mirror(image, roi, axis);
    return result;
}

template <class P> OvkResult mirrorInto(Image<const P> src, Image<P> dst, OvkSize2D roi, OvkMirrorAxis axis) {
    if (src.data == dst.data && src.step == dst.step) return mirrorInPlace(dst, roi, axis);
    if (anyNull(src.data, dst.data)) return ovkErrNullPointer;
    const OvkResult result = check(roi, axis);
    if (result == ovkOk) mirror(src, dst, roi, axis);
    return result;
}

}  // namespace
}  // namespace ovk

using namespace ovk;

#define MIRROR(name, T, L)                                                                                           \
    OvkResult name(const T* pSrc, int srcStep, T* pDst, int dstStep, OvkSize2D roiSize, OvkMirrorAxis axis) {        \
        return mirrorInto(asPixels<L>(Image<const T>{pSrc, srcStep}), asPixels<L>(Image<T>{pDst, dstStep}), roiSize, \
                          axis);                                                                                     \
    }
#define IN_PLACE(name, T, L)                                                             \
    OvkResult name(T* pSrcDst, int srcDstStep, OvkSize2D roiSize, OvkMirrorAxis axis) {  \
        return mirrorInPlace(asPixels<L>(Image<T>{pSrcDst, srcDstStep}), roiSize, axis); \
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
