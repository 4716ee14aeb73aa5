// Keeps the larger or the smaller element of two images.
#include <q3/maxevery.h>

#include "../frame/rows.h"

namespace ovk {
namespace {

struct Larger {
    template <class V> V operator()(V x, V old) const { return max(x, old); }
};
struct Smaller {
    template <class V> V operator()(V x, V old) const { return min(x, old); }
};

template <class Op, class Layout, class T> OvkResult combine(Image<const T> src, Image<T> dst, OvkSize2D roi) {
    if (const OvkResult error = checkRegionFirst(roi, src, dst)) return error;
    mapImage<Layout>(dst, roi, Op{}, src, dst);
    return ovkOk;
}

}  // namespace
}  // namespace ovk

using namespace ovk;

#define IN_PLACE(name, Op, T, L)                                                                \
    OvkResult name(const T* pSrc, int srcStep, T* pSrcDst, int srcDstStep, OvkSize2D roiSize) { \
        return combine<Op, L, T>({pSrc, srcStep}, {pSrcDst, srcDstStep}, roiSize);              \
    }

IN_PLACE(q3_ovkiMaxEvery_8u_C1IR, Larger, uint8_t, C1)
IN_PLACE(q3_ovkiMaxEvery_8u_C3IR, Larger, uint8_t, C3)
IN_PLACE(q3_ovkiMaxEvery_8u_C4IR, Larger, uint8_t, C4)
IN_PLACE(q3_ovkiMaxEvery_8u_AC4IR, Larger, uint8_t, AC4)
IN_PLACE(q3_ovkiMaxEvery_16u_C1IR, Larger, uint16_t, C1)
IN_PLACE(q3_ovkiMaxEvery_16u_C3IR, Larger, uint16_t, C3)
IN_PLACE(q3_ovkiMaxEvery_16u_C4IR, Larger, uint16_t, C4)
IN_PLACE(q3_ovkiMaxEvery_16u_AC4IR, Larger, uint16_t, AC4)
IN_PLACE(q3_ovkiMaxEvery_16s_C1IR, Larger, int16_t, C1)
IN_PLACE(q3_ovkiMaxEvery_16s_C3IR, Larger, int16_t, C3)
IN_PLACE(q3_ovkiMaxEvery_16s_C4IR, Larger, int16_t, C4)
IN_PLACE(q3_ovkiMaxEvery_16s_AC4IR, Larger, int16_t, AC4)
IN_PLACE(q3_ovkiMaxEvery_32f_C1IR, Larger, float, C1)
IN_PLACE(q3_ovkiMaxEvery_32f_C3IR, Larger, float, C3)
IN_PLACE(q3_ovkiMaxEvery_32f_C4IR, Larger, float, C4)
IN_PLACE(q3_ovkiMaxEvery_32f_AC4IR, Larger, float, AC4)

IN_PLACE(q3_ovkiMinEvery_8u_C1IR, Smaller, uint8_t, C1)
IN_PLACE(q3_ovkiMinEvery_8u_C3IR, Smaller, uint8_t, C3)
IN_PLACE(q3_ovkiMinEvery_8u_C4IR, Smaller, uint8_t, C4)
IN_PLACE(q3_ovkiMinEvery_8u_AC4IR, Smaller, uint8_t, AC4)
IN_PLACE(q3_ovkiMinEvery_16u_C1IR, Smaller, uint16_t, C1)
IN_PLACE(q3_ovkiMinEvery_16u_C3IR, Smaller, uint16_t, C3)
IN_PLACE(q3_ovkiMinEvery_16u_C4IR, Smaller, uint16_t, C4)
IN_PLACE(q3_ovkiMinEvery_16u_AC4IR, Smaller, uint16_t, AC4)
IN_PLACE(q3_ovkiMinEvery_16s_C1IR, Smaller, int16_t, C1)
IN_PLACE(q3_ovkiMinEvery_16s_C3IR, Smaller, int16_t, C3)
IN_PLACE(q3_ovkiMinEvery_16s_C4IR, Smaller, int16_t, C4)
IN_PLACE(q3_ovkiMinEvery_16s_AC4IR, Smaller, int16_t, AC4)
IN_PLACE(q3_ovkiMinEvery_32f_C1IR, Smaller, float, C1)
IN_PLACE(q3_ovkiMinEvery_32f_C3IR, Smaller, float, C3)
IN_PLACE(q3_ovkiMinEvery_32f_C4IR, Smaller, float, C4)
IN_PLACE(q3_ovkiMinEvery_32f_AC4IR, Smaller, float, AC4)
