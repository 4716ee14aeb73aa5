// The minimum and the maximum over a rectangle.
#include <q3/rank/extremes.h>

#include "rank/checks.h"
#include "rank/extremes/rectangle.h"

namespace ovk {
namespace {

template <class Pick, class Layout, class T>
OvkResult extreme(Image<const T> src, Image<T> dst, OvkSize2D roi, OvkSize2D mask, OvkPoint2D anchor) {
    // Any mask that isn't empty will do here, with even sides too. A bad region is reported before
    // a bad mask, and that before an anchor outside the mask.
    if (const OvkResult error = checkRectangle(src, dst, roi, !isEmpty(mask), mask, anchor)) return error;
    // The only anchor inside such a mask is its one pixel, so no margins are needed and the result
    // is the source itself. This way also needs no working memory.
    if (isSquare(mask, 1)) {
        windowRegion<Layout>(src, Margins{}, dst, roi).copyFirstOfWindows();
        return ovkOk;
    }
    const WindowRegion<T> region =
        windowRegion<Layout>(inWholeElements<C1>(src), Margins::ofMask(mask, anchor), inWholeElements<C1>(dst), roi);
    // Equal start addresses mean in place. That rules out the ways that read source rows again
    // after outputs have been written, namely the small squares and the direct loop over whole
    // windows. So a 3 by 3 mask on 8u needs no buffer between two images, but does need one in
    // place.
    return RectangleExtreme<Pick, T>::run(region, mask, src.data == dst.data) ? ovkOk : ovkErrNoMemory;
}

}  // namespace
}  // namespace ovk

using namespace ovk;

// Pick is all that tells a maximum from a minimum; checks, margins and the choice of a loop are
// shared.
#define EXTREME(name, Pick, T, L)                                                                           \
    OvkResult name(const T* pSrc, int srcStep, T* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, \
                   OvkPoint2D anchor) {                                                                     \
        return extreme<Pick, L, T>({pSrc, srcStep}, {pDst, dstStep}, roiSize, maskSize, anchor);            \
    }

// For 32f even a 3 by 3 mask asks for a buffer, so such a call can return ovkErrNoMemory where the
// same one on integers, between two images, can't.
EXTREME(q3_ovkiFilterMax_8u_C1R, Highest, uint8_t, C1)
EXTREME(q3_ovkiFilterMax_8u_C3R, Highest, uint8_t, C3)
EXTREME(q3_ovkiFilterMax_8u_C4R, Highest, uint8_t, C4)
EXTREME(q3_ovkiFilterMax_8u_AC4R, Highest, uint8_t, AC4)
EXTREME(q3_ovkiFilterMax_16u_C1R, Highest, uint16_t, C1)
EXTREME(q3_ovkiFilterMax_16u_C3R, Highest, uint16_t, C3)
EXTREME(q3_ovkiFilterMax_16u_C4R, Highest, uint16_t, C4)
EXTREME(q3_ovkiFilterMax_16u_AC4R, Highest, uint16_t, AC4)
EXTREME(q3_ovkiFilterMax_16s_C1R, Highest, int16_t, C1)
EXTREME(q3_ovkiFilterMax_16s_C3R, Highest, int16_t, C3)
EXTREME(q3_ovkiFilterMax_16s_C4R, Highest, int16_t, C4)
EXTREME(q3_ovkiFilterMax_16s_AC4R, Highest, int16_t, AC4)
EXTREME(q3_ovkiFilterMax_32f_C1R, Highest, float, C1)
EXTREME(q3_ovkiFilterMax_32f_C3R, Highest, float, C3)
EXTREME(q3_ovkiFilterMax_32f_C4R, Highest, float, C4)
EXTREME(q3_ovkiFilterMax_32f_AC4R, Highest, float, AC4)

EXTREME(q3_ovkiFilterMin_8u_C1R, Lowest, uint8_t, C1)
EXTREME(q3_ovkiFilterMin_8u_C3R, Lowest, uint8_t, C3)
EXTREME(q3_ovkiFilterMin_8u_C4R, Lowest, uint8_t, C4)
EXTREME(q3_ovkiFilterMin_8u_AC4R, Lowest, uint8_t, AC4)
EXTREME(q3_ovkiFilterMin_16u_C1R, Lowest, uint16_t, C1)
EXTREME(q3_ovkiFilterMin_16u_C3R, Lowest, uint16_t, C3)
EXTREME(q3_ovkiFilterMin_16u_C4R, Lowest, uint16_t, C4)
EXTREME(q3_ovkiFilterMin_16u_AC4R, Lowest, uint16_t, AC4)
EXTREME(q3_ovkiFilterMin_16s_C1R, Lowest, int16_t, C1)
EXTREME(q3_ovkiFilterMin_16s_C3R, Lowest, int16_t, C3)
EXTREME(q3_ovkiFilterMin_16s_C4R, Lowest, int16_t, C4)
EXTREME(q3_ovkiFilterMin_16s_AC4R, Lowest, int16_t, AC4)
EXTREME(q3_ovkiFilterMin_32f_C1R, Lowest, float, C1)
EXTREME(q3_ovkiFilterMin_32f_C3R, Lowest, float, C3)
EXTREME(q3_ovkiFilterMin_32f_C4R, Lowest, float, C4)
EXTREME(q3_ovkiFilterMin_32f_AC4R, Lowest, float, AC4)
