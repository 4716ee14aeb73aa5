// Exchanges the rows and the columns of images, also in place.
#include <q3/exchange/transpose.h>

#include "exchange/transpose.h"

namespace ovk {
namespace {

// A square image: tiles on both sides of its diagonal change places.
template <int size> void transposeInPlace(Image<Pixel<size>> image, int width) {
    // The tile is smaller for large pixels, which keeps the buffer on the stack at 16 KB or less:
    // 64 * 64 * 4 or 32 * 32 * 16 bytes.
    constexpr int tile = size <= 4 ? 64 : 32;
    Pixel<size> buffer[tile * tile];
    const Image<Pixel<size>> held{buffer, tile * size};
    const Image<const Pixel<size>> source = toRead(image);
    // x starts at y, so each pair of tiles is met once, from its upper right member. Starting at 0
    // would exchange the pairs twice and undo the work.
    for (int y = 0; y < width; y += tile)
        for (int x = y; x < width; x += tile) {
            // Tiles at the right and lower edge are cut. For a width of 100 and tiles of 64, the
            // one at x = 64, y = 0 is 36 wide and 64 high.
            const int w = std::min(tile, width - x), h = std::min(tile, width - y);
            // The upper tile has to be saved, already turned, before the next step writes over it.
            transpose(source.from(x, y), held, {w, h});
            // A tile on the diagonal is its own partner and needs only the way through the buffer.
            if (x > y) transpose(source.from(y, x), image.from(x, y), {h, w});
            // The turned tile has w rows of h pixels. In the example above, 36 rows of 64 pixels
            // go to rows 64 to 99, from column 0 on.
            for (int i = 0; i < w; ++i) copyPixels(image.line(x + i) + y, held.line(i), h);
        }
}

template <int size> OvkResult transposeSquare(Image<Pixel<size>> image, OvkSize2D roi) {
    if (anyNull(image.data)) return ovkErrNullPointer;
    // The result has to take the very place of the source, which works only if width and height
    // are equal.
    if (isEmpty(roi) || roi.width != roi.height) return ovkErrSize;
    transposeInPlace(image, roi.width);
    return ovkOk;
}

// roi is the size of the source: one of 3 x 2 pixels becomes 2 wide and 3 high in dst.
template <int size> OvkResult transposeInto(Image<const Pixel<size>> src, Image<Pixel<size>> dst, OvkSize2D roi) {
    // In place, only the step of dst counts, and the region must be a square.
    if (isInPlace(src, dst)) return transposeSquare(dst, roi);
    if (const OvkResult error = checkWithAnyStep(roi, src.data, dst.data)) return error;
    transpose(src, dst, roi);
    return ovkOk;
}

}  // namespace
}  // namespace ovk

using namespace ovk;

// Samples are grouped into pixels of a certain number of bytes, and only that size selects the
// code. 8u C4 and 32f C1 thus share the one for 4 bytes.
#define TRANSPOSE(name, T, L)                                                                                  \
    OvkResult name(const T* pSrc, int srcStep, T* pDst, int dstStep, OvkSize2D roiSize) {                      \
        return transposeInto(asPixels<L>(Image<const T>{pSrc, srcStep}), asPixels<L>(Image<T>{pDst, dstStep}), \
                             roiSize);                                                                         \
    }
// With a single pointer there is no need to ask whether the images are the same.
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
