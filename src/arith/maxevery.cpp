// Keeps the larger or the smaller element of two images.
#include <q3/arith/maxevery.h>

#include "frame/rows.h"
#include "vector/extreme.h"

namespace ovk {
namespace {

// The destination is also the second operand: each of its elements is replaced by whichever of the
// pair Pick chooses, and src is only read. With 7 in src and 3 in dst, the maximum stores 7 and
// the minimum leaves 3.
template <class Pick, class Layout, class T> OvkResult pickEvery(Image<const T> src, Image<T> dst, OvkSize2D roi) {
    // One check serves all layouts here, without the separate test for an empty region that
    // combinePlain makes.
    if (const OvkResult error = checkRegionFirst(roi, src, dst)) return error;
    // dst appears twice, first as the target and last as an operand.
    mapImage<Layout>(dst, roi, Pick(), src, dst);
    return ovkOk;
}

}  // namespace
}  // namespace ovk

using namespace ovk;

// T must be spelled out, because a braced pointer and step give the compiler no type to deduce it
// from. Note the order: the macro takes T before L, the template takes the layout before T.
#define IN_PLACE(name, Pick, T, L)                                                              \
    OvkResult name(const T* pSrc, int srcStep, T* pSrcDst, int srcDstStep, OvkSize2D roiSize) { \
        return pickEvery<Pick, L, T>({pSrc, srcStep}, {pSrcDst, srcDstStep}, roiSize);          \
    }

// The element type decides the comparison, so signed and unsigned rows cannot share one. The bits
// 0xFFFF are 65535 in 16u and win a maximum against 1, but in 16s they are -1 and lose.
IN_PLACE(q3_ovkiMaxEvery_8u_C1IR, Highest, uint8_t, C1)
IN_PLACE(q3_ovkiMaxEvery_8u_C3IR, Highest, uint8_t, C3)
IN_PLACE(q3_ovkiMaxEvery_8u_C4IR, Highest, uint8_t, C4)
IN_PLACE(q3_ovkiMaxEvery_8u_AC4IR, Highest, uint8_t, AC4)
IN_PLACE(q3_ovkiMaxEvery_16u_C1IR, Highest, uint16_t, C1)
IN_PLACE(q3_ovkiMaxEvery_16u_C3IR, Highest, uint16_t, C3)
IN_PLACE(q3_ovkiMaxEvery_16u_C4IR, Highest, uint16_t, C4)
IN_PLACE(q3_ovkiMaxEvery_16u_AC4IR, Highest, uint16_t, AC4)
IN_PLACE(q3_ovkiMaxEvery_16s_C1IR, Highest, int16_t, C1)
IN_PLACE(q3_ovkiMaxEvery_16s_C3IR, Highest, int16_t, C3)
IN_PLACE(q3_ovkiMaxEvery_16s_C4IR, Highest, int16_t, C4)
IN_PLACE(q3_ovkiMaxEvery_16s_AC4IR, Highest, int16_t, AC4)
IN_PLACE(q3_ovkiMaxEvery_32f_C1IR, Highest, float, C1)
IN_PLACE(q3_ovkiMaxEvery_32f_C3IR, Highest, float, C3)
IN_PLACE(q3_ovkiMaxEvery_32f_C4IR, Highest, float, C4)
IN_PLACE(q3_ovkiMaxEvery_32f_AC4IR, Highest, float, AC4)

IN_PLACE(q3_ovkiMinEvery_8u_C1IR, Lowest, uint8_t, C1)
IN_PLACE(q3_ovkiMinEvery_8u_C3IR, Lowest, uint8_t, C3)
IN_PLACE(q3_ovkiMinEvery_8u_C4IR, Lowest, uint8_t, C4)
IN_PLACE(q3_ovkiMinEvery_8u_AC4IR, Lowest, uint8_t, AC4)
IN_PLACE(q3_ovkiMinEvery_16u_C1IR, Lowest, uint16_t, C1)
IN_PLACE(q3_ovkiMinEvery_16u_C3IR, Lowest, uint16_t, C3)
IN_PLACE(q3_ovkiMinEvery_16u_C4IR, Lowest, uint16_t, C4)
IN_PLACE(q3_ovkiMinEvery_16u_AC4IR, Lowest, uint16_t, AC4)
IN_PLACE(q3_ovkiMinEvery_16s_C1IR, Lowest, int16_t, C1)
IN_PLACE(q3_ovkiMinEvery_16s_C3IR, Lowest, int16_t, C3)
IN_PLACE(q3_ovkiMinEvery_16s_C4IR, Lowest, int16_t, C4)
IN_PLACE(q3_ovkiMinEvery_16s_AC4IR, Lowest, int16_t, AC4)
IN_PLACE(q3_ovkiMinEvery_32f_C1IR, Lowest, float, C1)
IN_PLACE(q3_ovkiMinEvery_32f_C3IR, Lowest, float, C3)
IN_PLACE(q3_ovkiMinEvery_32f_C4IR, Lowest, float, C4)
IN_PLACE(q3_ovkiMinEvery_32f_AC4IR, Lowest, float, AC4)
