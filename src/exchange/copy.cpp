// Copies images of one layout. All channels alike move as bytes, by the standard library, whose copy is written for the
// processor it runs on.
#include <q3/exchange/copy.h>

#include <functional>

#include "frame/rows.h"
#include "vector/memory.h"

namespace ovk {
namespace {

void moveRows(Image<const char> src, Image<char> dst, std::ptrdiff_t rowBytes, int height, bool pastCache) {
    // Without gaps in either image, all rows are one: 480 rows of 1920 bytes become a single move
    // of 921600. The multiplication must come before height is set to 1.
    if (src.isDense(rowBytes) && dst.isDense(rowBytes)) rowBytes *= height, height = 1;
    for (int y = 0; y < height; ++y) {
        if (pastCache) copyPastCache(dst.line(y), src.line(y), rowBytes);
        else move(dst.line(y), rowBytes, src.line(y));
    }
    // Stores past the cache are weakly ordered; one fence after the last row is enough to put them
    // before whatever the caller writes next.
    if (pastCache) fencePastCache();
}

template <class Layout, class T> OvkResult copy(Image<const T> src, Image<T> dst, OvkSize2D roi) {
    if (const OvkResult error = checkWithAnyStep(roi, src.data, dst.data)) return error;
    // The destination's alpha must survive, so whole rows of bytes cannot be moved; the pixels go
    // through mapImage unchanged instead.
    if constexpr (Layout::keepsAlpha) {
        mapImage<Layout>(dst, roi, std::identity(), src);
    } else {
        // Widened before multiplying, as width times channels could overflow an int.
        const std::ptrdiff_t rowBytes = std::ptrdiff_t{roi.width} * Layout::channels * sizeof(T);
        moveRows({(const char*)src.data, src.step}, {(char*)dst.data, dst.step}, rowBytes, roi.height,
                 outgrowsCache(rowBytes * roi.height));
    }
    return ovkOk;
}

}  // namespace
}  // namespace ovk

using namespace ovk;

#define COPY(name, T, L)                                                                  \
    OvkResult name(const T* pSrc, int srcStep, T* pDst, int dstStep, OvkSize2D roiSize) { \
        return copy<L, T>({pSrc, srcStep}, {pDst, dstStep}, roiSize);                     \
    }

COPY(q3_ovkiCopy_8u_C1R, uint8_t, C1)
COPY(q3_ovkiCopy_8u_C3R, uint8_t, C3)
COPY(q3_ovkiCopy_8u_C4R, uint8_t, C4)
COPY(q3_ovkiCopy_8u_AC4R, uint8_t, AC4)
COPY(q3_ovkiCopy_16u_C1R, uint16_t, C1)
COPY(q3_ovkiCopy_16u_C3R, uint16_t, C3)
COPY(q3_ovkiCopy_16u_C4R, uint16_t, C4)
COPY(q3_ovkiCopy_16u_AC4R, uint16_t, AC4)
COPY(q3_ovkiCopy_16s_C1R, int16_t, C1)
COPY(q3_ovkiCopy_16s_C3R, int16_t, C3)
COPY(q3_ovkiCopy_16s_C4R, int16_t, C4)
COPY(q3_ovkiCopy_16s_AC4R, int16_t, AC4)
COPY(q3_ovkiCopy_32s_C1R, int32_t, C1)
COPY(q3_ovkiCopy_32s_C3R, int32_t, C3)
COPY(q3_ovkiCopy_32s_C4R, int32_t, C4)
COPY(q3_ovkiCopy_32s_AC4R, int32_t, AC4)
COPY(q3_ovkiCopy_32f_C1R, float, C1)
COPY(q3_ovkiCopy_32f_C3R, float, C3)
COPY(q3_ovkiCopy_32f_C4R, float, C4)
COPY(q3_ovkiCopy_32f_AC4R, float, AC4)

OvkResult q3_ovkiCopyManaged_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize,
                                    OvkCopyFlags flags) {
    if (const OvkResult error = checkWithAnyStep(roiSize, pSrc, pDst)) return error;
    // One byte per pixel, so the width is already the row's length in bytes. The caller's flag
    // alone decides about the cache; the size, which decides in copy, is not consulted.
    moveRows({(const char*)pSrc, srcStep}, {(char*)pDst, dstStep}, roiSize.width, roiSize.height,
             flags & ovkCopyNonTemporal);
    return ovkOk;
}
