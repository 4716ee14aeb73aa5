// The absolute value of every element.
#include <q3/arith/abs.h>

#include "frame/rows.h"

namespace ovk {
namespace {

// Takes absolute values of int16_t and float images. Each exported function, defined through one
// of the two macros, goes to magnitude, which checks its arguments and then has mapImage run Abs
// over the region. The in-place functions differ only in giving one buffer as both source and
// destination.
struct Abs {
    // The negation has to saturate: -5 gives max(-5, 5) = 5, but -32768 has no positive
    // counterpart in 16 bits. It becomes 32767 here, where a wrapping negation would leave it
    // negative.
    Vec<int16_t> operator()(Vec<int16_t> x) const { return max(x, subSat(Vec<int16_t>{}, x)); }
    Vec<float> operator()(Vec<float> x) const { return magnitude(x); }
};

template <class Layout, class T> OvkResult magnitude(Image<const T> src, Image<T> dst, OvkSize2D roi) {
    // An error leaves here before any element of dst is written.
    if (const OvkResult error = checkRegionFirst(roi, src, dst)) return error;
    mapImage<Layout>(inWholeElements<Layout>(dst), roi, Abs{}, inWholeElements<Layout>(src));
    return ovkOk;
}

}  // namespace
}  // namespace ovk

using namespace ovk;

#define ABS(name, T, L)                                                                   \
    OvkResult name(const T* pSrc, int srcStep, T* pDst, int dstStep, OvkSize2D roiSize) { \
        return magnitude<L, T>({pSrc, srcStep}, {pDst, dstStep}, roiSize);                \
    }
#define IN_PLACE(name, T, L)                                                           \
    OvkResult name(T* pSrcDst, int srcDstStep, OvkSize2D roiSize) {                    \
        return magnitude<L, T>({pSrcDst, srcDstStep}, {pSrcDst, srcDstStep}, roiSize); \
    }

ABS(q3_ovkiAbs_16s_C1R, int16_t, C1)
ABS(q3_ovkiAbs_16s_C3R, int16_t, C3)
ABS(q3_ovkiAbs_16s_C4R, int16_t, C4)
ABS(q3_ovkiAbs_16s_AC4R, int16_t, AC4)
IN_PLACE(q3_ovkiAbs_16s_C1IR, int16_t, C1)
IN_PLACE(q3_ovkiAbs_16s_C3IR, int16_t, C3)
IN_PLACE(q3_ovkiAbs_16s_C4IR, int16_t, C4)
IN_PLACE(q3_ovkiAbs_16s_AC4IR, int16_t, AC4)
ABS(q3_ovkiAbs_32f_C1R, float, C1)
ABS(q3_ovkiAbs_32f_C3R, float, C3)
ABS(q3_ovkiAbs_32f_C4R, float, C4)
ABS(q3_ovkiAbs_32f_AC4R, float, AC4)
IN_PLACE(q3_ovkiAbs_32f_C1IR, float, C1)
IN_PLACE(q3_ovkiAbs_32f_C3IR, float, C3)
IN_PLACE(q3_ovkiAbs_32f_C4IR, float, C4)
IN_PLACE(q3_ovkiAbs_32f_AC4IR, float, AC4)
