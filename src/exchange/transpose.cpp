// Transposes images in square blocks that fit the registers.
#include <q3/exchange/transpose.h>

#include <algorithm>

#include "frame/pixel.h"

namespace ovk {
namespace {

// A pixel takes room for 1, 2, 4, 8 or 16 bytes in a vector, and a block has as many rows as a vector has pixels.
template <int size> constexpr int room = size == 3 ? 4 : size == 6 ? 8 : size == 12 ? 16 : size;
template <int size> constexpr int side = 16 / room<size>;

// Where pixels take more room than they have bytes, every row reads and writes some bytes behind its last.
template <int size> inline void transposeBlock(Image<const Pixel<size>> src, Image<Pixel<size>> dst) {
    constexpr int n = side<size>;
    constexpr bool spread = room<size> != size && n > 1;
    uint8_t apart[16], together[16];
    for (int i = 0; i < 16; ++i) {
        apart[i] = i / room<size> * size + i % room<size>;
        together[i] = i / size * room<size> + i % size;
    }
    using Slot = ElementOf<room<size>>;
    Vec<Slot> rows[n], mixed[n];
    for (int i = 0; i < n; ++i) {
        rows[i] = (Vec<Slot>)loadBits(src.line(i));
        if (spread) rows[i] = shuffleBytes(rows[i], loadBits(apart));
    }
    // Taking pixels by turns from the first and the second half of the rows, as often as n can be halved, transposes
    // them.
    for (int halves = 1; halves < n; halves *= 2) {
        for (int i = 0; i < n / 2; ++i) {
            mixed[2 * i] = interleaveLow(rows[i], rows[i + n / 2]);
            mixed[2 * i + 1] = interleaveHigh(rows[i], rows[i + n / 2]);
        }
        std::copy_n(mixed, n, rows);
    }
    for (int i = 0; i < n; ++i) {
        if (spread) rows[i] = shuffleBytes(rows[i], loadBits(together));
        storeBits(dst.line(i), bits(rows[i]));
    }
}

// Goes through src in stripes whose columns fill lines of the cache in dst. What comes next is asked for in time:
// always in the source, and in the destination where a line holds so few pixels that the next one is soon needed.
template <int size>
[[gnu::noinline]] void transpose(Image<const Pixel<size>> src, Image<Pixel<size>> dst, OvkSize2D roi) {
    constexpr int n = side<size>, span = (15 + size) / size, line = 64 / room<size>;  // in pixels
    constexpr int stripe = std::max(line, 8);
    const int width = std::max(roi.width - span + n, 0) / n * n, height = std::max(roi.height - span + n, 0) / n * n;
    for (int top = 0; top < height; top += stripe)
        for (int left = 0; left < width; left += line) {
            const int bottom = std::min(top + stripe, height), right = std::min(left + line, width);
            for (int y = top; y < bottom; ++y) _mm_prefetch((const char*)(src.line(y) + left) + 512, _MM_HINT_T0);
            for (int x = left; x < right && size >= 8; ++x)
                for (int y = top; y < bottom; y += line) _mm_prefetch((const char*)(dst.line(x + 32) + y), _MM_HINT_T0);
            for (int x = left; x < right; x += n)
                for (int y = top; y < bottom; y += n) transposeBlock(src.from(x, y), dst.from(y, x));
        }
    // What is left at the right and at the bottom.
    for (int x = 0; x < roi.width; ++x)
        for (int y = x < width ? height : 0; y < roi.height; ++y) dst.line(x)[y] = src.line(y)[x];
}

// A square image: tiles on both sides of its diagonal change places.
template <int size> void transposeInPlace(Image<Pixel<size>> image, int width) {
    constexpr int tile = size <= 4 ? 64 : 32;
    Pixel<size> buffer[tile * tile];
    const Image<Pixel<size>> held{buffer, tile * size};
    const Image<const Pixel<size>> source{image.data, image.step};
    for (int y = 0; y < width; y += tile)
        for (int x = y; x < width; x += tile) {
            const int w = std::min(tile, width - x), h = std::min(tile, width - y);
            transpose(source.from(x, y), held, {w, h});
            if (x > y) transpose(source.from(y, x), image.from(x, y), {h, w});
            for (int i = 0; i < w; ++i) copyPixels(image.line(x + i) + y, held.line(i), h);
        }
}

template <int size> OvkResult transposeSquare(Image<Pixel<size>> image, OvkSize2D roi) {
    if (anyNull(image.data)) return ovkErrNullPointer;
    if (isEmpty(roi) || roi.width != roi.height) return ovkErrSize;
    transposeInPlace(image, roi.width);
    return ovkOk;
}

template <int size> OvkResult transposeInto(Image<const Pixel<size>> src, Image<Pixel<size>> dst, OvkSize2D roi) {
    if (src.data == dst.data && src.step == dst.step) return transposeSquare(dst, roi);
    if (const OvkResult error = checkWithAnyStep(roi, src.data, dst.data)) return error;
    transpose(src, dst, roi);
    return ovkOk;
}

}  // namespace
}  // namespace ovk

using namespace ovk;

#define TRANSPOSE(name, T, L)                                                                                  \
    OvkResult name(const T* pSrc, int srcStep, T* pDst, int dstStep, OvkSize2D roiSize) {                      \
        return transposeInto(asPixels<L>(Image<const T>{pSrc, srcStep}), asPixels<L>(Image<T>{pDst, dstStep}), \
                             roiSize);                                                                         \
    }
#define IN_PLACE(name, T, L)                                                         \
    OvkResult name(T* pSrcDst, int srcDstStep, OvkSize2D roiSize) {                  \
        return transposeSquare(asPixels<L>(Image<T>{pSrcDst, srcDstStep}), roiSize); \
    }

TRANSPOSE(q3_ovkiTranspose_8u_C1R, uint8_t, C1)
IN_PLACE(q3_ovkiTranspose_8u_C1IR, uint8_t, C1)
TRANSPOSE(q3_ovkiTranspose_8u_C3R, uint8_t, C3)
IN_PLACE(q3_ovkiTranspose_8u_C3IR, uint8_t, C3)
TRANSPOSE(q3_ovkiTranspose_8u_C4R, uint8_t, C4)
IN_PLACE(q3_ovkiTranspose_8u_C4IR, uint8_t, C4)
TRANSPOSE(q3_ovkiTranspose_16u_C1R, uint16_t, C1)
IN_PLACE(q3_ovkiTranspose_16u_C1IR, uint16_t, C1)
TRANSPOSE(q3_ovkiTranspose_16u_C3R, uint16_t, C3)
IN_PLACE(q3_ovkiTranspose_16u_C3IR, uint16_t, C3)
TRANSPOSE(q3_ovkiTranspose_16u_C4R, uint16_t, C4)
IN_PLACE(q3_ovkiTranspose_16u_C4IR, uint16_t, C4)
TRANSPOSE(q3_ovkiTranspose_16s_C1R, int16_t, C1)
IN_PLACE(q3_ovkiTranspose_16s_C1IR, int16_t, C1)
TRANSPOSE(q3_ovkiTranspose_16s_C3R, int16_t, C3)
IN_PLACE(q3_ovkiTranspose_16s_C3IR, int16_t, C3)
TRANSPOSE(q3_ovkiTranspose_16s_C4R, int16_t, C4)
IN_PLACE(q3_ovkiTranspose_16s_C4IR, int16_t, C4)
TRANSPOSE(q3_ovkiTranspose_32s_C1R, int32_t, C1)
IN_PLACE(q3_ovkiTranspose_32s_C1IR, int32_t, C1)
TRANSPOSE(q3_ovkiTranspose_32s_C3R, int32_t, C3)
IN_PLACE(q3_ovkiTranspose_32s_C3IR, int32_t, C3)
TRANSPOSE(q3_ovkiTranspose_32s_C4R, int32_t, C4)
IN_PLACE(q3_ovkiTranspose_32s_C4IR, int32_t, C4)
TRANSPOSE(q3_ovkiTranspose_32f_C1R, float, C1)
IN_PLACE(q3_ovkiTranspose_32f_C1IR, float, C1)
TRANSPOSE(q3_ovkiTranspose_32f_C3R, float, C3)
IN_PLACE(q3_ovkiTranspose_32f_C3IR, float, C3)
TRANSPOSE(q3_ovkiTranspose_32f_C4R, float, C4)
IN_PLACE(q3_ovkiTranspose_32f_C4IR, float, C4)
