// Copies images into another layout of channels.
#include <q3/exchange/layout.h>

#include <functional>

#include "frame/pixelrows.h"
#include "frame/views.h"

namespace ovk {
namespace {

// Bytes into the first of three channels, with the other two written back: three times as fast as byte by byte. Returns
// how many it has copied.
std::ptrdiff_t mergeChannel(uint8_t* dst, const uint8_t* src, std::ptrdiff_t width) {
    // copyChannel passes one less than the width of the region, so a region one pixel wide arrives
    // here as 0 and is left whole to the caller's loop.
    if (width < 1) return 0;
    // Takes 48 bytes of the destination, which are 16 pixels, and 16 bytes of the source. Index -1
    // has to give a zero byte: then `others` is zero wherever `merged` holds a new byte and the
    // other way round, so that OR joins them. Byte 6 of the result, the first of pixel 2, is byte
    // 2 of x, while bytes 7 and 8 are those of old.
    const auto merge = [](auto old, auto x) {
        const auto others = reorder<48, [](int i) { return i % 3 == 0 ? -1 : i; }>(old);
        auto merged = reorder<48, [](int i) { return i % 3 == 0 ? i / 3 : -1; }>(x);
        for (int i = 0; i < 3; ++i) part(merged, i) |= part(others, i);
        return merged;
    };
    const PixelRow<uint8_t, 3> pixels{{dst}};
    // The destination is also the first source, because each pixel is stored as three whole bytes,
    // two of which must be the ones just read.
    mapPixelRow(pixels, width, merge, pixels, PixelRow<const uint8_t, 1>{{src}});
    return width;
}

// One channel of `from` into one of `to`: the two that src and dst point at.
template <int from, int to, class T> OvkResult copyChannel(Image<const T> src, Image<T> dst, OvkSize2D roi) {
    if (const OvkResult error = checkWithAnyStep(roi, src.data, dst.data)) return error;
    // A destination of one channel has no neighbours to spare, so it can be written as a closed
    // row, for which OneChannel gathers every from-th element of the source.
    if constexpr (to == 1) {
        mapPixels(Interleaved<T, 1>{dst}, roi, std::identity(), OneChannel<T, from>{src});
        return ovkOk;
    }
    // Here the elements are stored one by one, `to` apart, and those between them stay as they
    // are. Both pointers already stand on the wanted channel, so no offset is added: from 1 to 4
    // channels, pixel 5 goes from s[5] to d[20].
    for (int y = 0; y < roi.height; ++y) {
        const T* s = src.line(y);
        T* d = dst.line(y);
        std::ptrdiff_t x = 0;
        // The last pixel is kept from mergeChannel, which writes three bytes for each pixel from d
        // on. Where d points at the third channel of a row of ten pixels, byte 2, nine pixels end
        // at byte 28 of 0 to 29, but a tenth would end at byte 31, beyond the row. The loop below
        // stores that pixel as a single byte.
        if constexpr (from == 1 && to == 3 && sizeof(T) == 1) x = mergeChannel(d, s, roi.width - 1);
        for (; x < roi.width; ++x) d[x * to] = s[x * from];
    }
    return ovkOk;
}

// All pixels of one region into those of another.
template <class Source, class Destination, class Op>
OvkResult copyPixels(Source src, Destination dst, OvkSize2D roi, Op op) {
    // Null is looked for first, so an empty region with a null pointer gives ovkErrNullPointer and
    // not ovkErrSize.
    if (src.isNull() || dst.isNull()) return ovkErrNullPointer;
    if (isEmpty(roi)) return ovkErrSize;
    mapPixels(dst, roi, op, src);
    return ovkOk;
}

// Colours into an image with alpha, which keeps its own.
template <class T> OvkResult copyColours(Interleaved<const T, 3> src, Image<T> dst, OvkSize2D roi) {
    if (const OvkResult error = checkWithAnyStep(roi, src.data, dst.data)) return error;
    // AC4 pixels have four channels, so the three colours need a fourth value to fill the block.
    // It is never stored, and its value is of no account.
    mapPixels<AC4>(
        dst, roi, [](auto rgb) { return addAlpha(rgb); }, src);
    return ovkOk;
}

}  // namespace
}  // namespace ovk

using namespace ovk;

// T is spelled out because the braced arguments, from which the images are built, give the
// compiler nothing to deduce it from.
#define COPY_CHANNEL(name, T, from, to)                                                   \
    OvkResult name(const T* pSrc, int srcStep, T* pDst, int dstStep, OvkSize2D roiSize) { \
        return copyChannel<from, to, T>({pSrc, srcStep}, {pDst, dstStep}, roiSize);       \
    }
// The pointer parameters take their type from the `data` member of each view, which lets one macro
// serve interleaved and planar images. The lambda is there because the bare name of a function
// template cannot be passed as `op`: its instance is chosen only once the type of `pixels` is
// known.
#define COPY_PIXELS(name, T, From, from, To, to, rearrange)                                                            \
    OvkResult name(decltype(From<const T, from>::data) pSrc, int srcStep, decltype(To<T, to>::data) pDst, int dstStep, \
                   OvkSize2D roiSize) {                                                                                \
        return copyPixels(From<const T, from>{pSrc, srcStep}, To<T, to>{pDst, dstStep}, roiSize,                       \
                          [](auto pixels) { return rearrange(pixels); });                                              \
    }
#define COPY_COLOURS(name, T)                                                             \
    OvkResult name(const T* pSrc, int srcStep, T* pDst, int dstStep, OvkSize2D roiSize) { \
        return copyColours<T>({pSrc, srcStep}, {pDst, dstStep}, roiSize);                 \
    }

// The two numbers are the channels of source and destination: 3, 3 moves one channel between
// images of three and leaves the other two alone. The Dup functions at the end differ from C1C3R
// and C1C4R in that they write the one source channel into all channels of the destination.
COPY_CHANNEL(q3_ovkiCopy_8u_C1C3R, uint8_t, 1, 3)
COPY_CHANNEL(q3_ovkiCopy_8u_C3C1R, uint8_t, 3, 1)
COPY_CHANNEL(q3_ovkiCopy_8u_C1C4R, uint8_t, 1, 4)
COPY_CHANNEL(q3_ovkiCopy_8u_C4C1R, uint8_t, 4, 1)
COPY_CHANNEL(q3_ovkiCopy_8u_C3CR, uint8_t, 3, 3)
COPY_CHANNEL(q3_ovkiCopy_8u_C4CR, uint8_t, 4, 4)
COPY_PIXELS(q3_ovkiCopy_8u_AC4C3R, uint8_t, Interleaved, 4, Interleaved, 3, dropAlpha)
COPY_COLOURS(q3_ovkiCopy_8u_C3AC4R, uint8_t)
COPY_CHANNEL(q3_ovkiCopy_16u_C1C3R, uint16_t, 1, 3)
COPY_CHANNEL(q3_ovkiCopy_16u_C3C1R, uint16_t, 3, 1)
COPY_CHANNEL(q3_ovkiCopy_16u_C1C4R, uint16_t, 1, 4)
COPY_CHANNEL(q3_ovkiCopy_16u_C4C1R, uint16_t, 4, 1)
COPY_CHANNEL(q3_ovkiCopy_16u_C3CR, uint16_t, 3, 3)
COPY_CHANNEL(q3_ovkiCopy_16u_C4CR, uint16_t, 4, 4)
COPY_PIXELS(q3_ovkiCopy_16u_AC4C3R, uint16_t, Interleaved, 4, Interleaved, 3, dropAlpha)
COPY_COLOURS(q3_ovkiCopy_16u_C3AC4R, uint16_t)
COPY_CHANNEL(q3_ovkiCopy_16s_C1C3R, int16_t, 1, 3)
COPY_CHANNEL(q3_ovkiCopy_16s_C3C1R, int16_t, 3, 1)
COPY_CHANNEL(q3_ovkiCopy_16s_C1C4R, int16_t, 1, 4)
COPY_CHANNEL(q3_ovkiCopy_16s_C4C1R, int16_t, 4, 1)
COPY_CHANNEL(q3_ovkiCopy_16s_C3CR, int16_t, 3, 3)
COPY_CHANNEL(q3_ovkiCopy_16s_C4CR, int16_t, 4, 4)
COPY_PIXELS(q3_ovkiCopy_16s_AC4C3R, int16_t, Interleaved, 4, Interleaved, 3, dropAlpha)
COPY_COLOURS(q3_ovkiCopy_16s_C3AC4R, int16_t)
COPY_CHANNEL(q3_ovkiCopy_32s_C1C3R, int32_t, 1, 3)
COPY_CHANNEL(q3_ovkiCopy_32s_C3C1R, int32_t, 3, 1)
COPY_CHANNEL(q3_ovkiCopy_32s_C1C4R, int32_t, 1, 4)
COPY_CHANNEL(q3_ovkiCopy_32s_C4C1R, int32_t, 4, 1)
COPY_CHANNEL(q3_ovkiCopy_32s_C3CR, int32_t, 3, 3)
COPY_CHANNEL(q3_ovkiCopy_32s_C4CR, int32_t, 4, 4)
COPY_PIXELS(q3_ovkiCopy_32s_AC4C3R, int32_t, Interleaved, 4, Interleaved, 3, dropAlpha)
COPY_COLOURS(q3_ovkiCopy_32s_C3AC4R, int32_t)
COPY_CHANNEL(q3_ovkiCopy_32f_C1C3R, float, 1, 3)
COPY_CHANNEL(q3_ovkiCopy_32f_C3C1R, float, 3, 1)
COPY_CHANNEL(q3_ovkiCopy_32f_C1C4R, float, 1, 4)
COPY_CHANNEL(q3_ovkiCopy_32f_C4C1R, float, 4, 1)
COPY_CHANNEL(q3_ovkiCopy_32f_C3CR, float, 3, 3)
COPY_CHANNEL(q3_ovkiCopy_32f_C4CR, float, 4, 4)
COPY_PIXELS(q3_ovkiCopy_32f_AC4C3R, float, Interleaved, 4, Interleaved, 3, dropAlpha)
COPY_COLOURS(q3_ovkiCopy_32f_C3AC4R, float)

COPY_PIXELS(q3_ovkiCopy_8u_C3P3R, uint8_t, Interleaved, 3, Planar, 3, splitChannels<3>)
COPY_PIXELS(q3_ovkiCopy_8u_C4P4R, uint8_t, Interleaved, 4, Planar, 4, splitChannels<4>)
COPY_PIXELS(q3_ovkiCopy_8u_P3C3R, uint8_t, Planar, 3, Interleaved, 3, joinChannels<3>)
COPY_PIXELS(q3_ovkiCopy_8u_P4C4R, uint8_t, Planar, 4, Interleaved, 4, joinChannels<4>)
COPY_PIXELS(q3_ovkiCopy_16u_C3P3R, uint16_t, Interleaved, 3, Planar, 3, splitChannels<3>)
COPY_PIXELS(q3_ovkiCopy_16u_C4P4R, uint16_t, Interleaved, 4, Planar, 4, splitChannels<4>)
COPY_PIXELS(q3_ovkiCopy_16u_P3C3R, uint16_t, Planar, 3, Interleaved, 3, joinChannels<3>)
COPY_PIXELS(q3_ovkiCopy_16u_P4C4R, uint16_t, Planar, 4, Interleaved, 4, joinChannels<4>)
COPY_PIXELS(q3_ovkiCopy_16s_C3P3R, int16_t, Interleaved, 3, Planar, 3, splitChannels<3>)
COPY_PIXELS(q3_ovkiCopy_16s_C4P4R, int16_t, Interleaved, 4, Planar, 4, splitChannels<4>)
COPY_PIXELS(q3_ovkiCopy_16s_P3C3R, int16_t, Planar, 3, Interleaved, 3, joinChannels<3>)
COPY_PIXELS(q3_ovkiCopy_16s_P4C4R, int16_t, Planar, 4, Interleaved, 4, joinChannels<4>)
COPY_PIXELS(q3_ovkiCopy_32s_C3P3R, int32_t, Interleaved, 3, Planar, 3, splitChannels<3>)
COPY_PIXELS(q3_ovkiCopy_32s_C4P4R, int32_t, Interleaved, 4, Planar, 4, splitChannels<4>)
COPY_PIXELS(q3_ovkiCopy_32s_P3C3R, int32_t, Planar, 3, Interleaved, 3, joinChannels<3>)
COPY_PIXELS(q3_ovkiCopy_32s_P4C4R, int32_t, Planar, 4, Interleaved, 4, joinChannels<4>)
COPY_PIXELS(q3_ovkiCopy_32f_C3P3R, float, Interleaved, 3, Planar, 3, splitChannels<3>)
COPY_PIXELS(q3_ovkiCopy_32f_C4P4R, float, Interleaved, 4, Planar, 4, splitChannels<4>)
COPY_PIXELS(q3_ovkiCopy_32f_P3C3R, float, Planar, 3, Interleaved, 3, joinChannels<3>)
COPY_PIXELS(q3_ovkiCopy_32f_P4C4R, float, Planar, 4, Interleaved, 4, joinChannels<4>)

COPY_PIXELS(q3_ovkiDup_8u_C1C3R, uint8_t, Interleaved, 1, Interleaved, 3, repeatChannel<3>)
COPY_PIXELS(q3_ovkiDup_8u_C1C4R, uint8_t, Interleaved, 1, Interleaved, 4, repeatChannel<4>)
