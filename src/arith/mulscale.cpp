// Multiplies images and constants whose highest value stands for 1.
#include <q3/mulscale.h>

#include "../vector/multiply.h"

namespace ovk {
namespace {

constexpr auto shares = [](auto a, auto b) { return multiplyShares(a, b); };

template <class Layout, class T> OvkResult multiply(Image<const T> a, Image<const T> b, Image<T> dst, OvkSize2D roi) {
    if (Layout::channels > 1 && !Layout::keepsAlpha && isEmpty(roi)) return ovkErrSize;
    if (const OvkResult error = checkImages(roi, a, b, dst)) return error;
    mapImage<Layout>(dst, roi, shares, a, b);
    return ovkOk;
}

template <class Layout, class T>
OvkResult multiplyConstant(Image<const T> src, const T* value, Image<T> dst, OvkSize2D roi) {
    if (anyNull(value)) return ovkErrNullPointer;
    if (const OvkResult error = checkImages(roi, src, dst)) return error;
    mapImage<Layout>(dst, roi, shares, src, constantsOf<Layout>(value));
    return ovkOk;
}

}  // namespace
}  // namespace ovk

using namespace ovk;

#define IMAGES(name, T, L)                                                                           \
    OvkResult name(const T* pSrc1, int src1Step, const T* pSrc2, int src2Step, T* pDst, int dstStep, \
                   OvkSize2D roiSize) {                                                              \
        return multiply<L, T>({pSrc1, src1Step}, {pSrc2, src2Step}, {pDst, dstStep}, roiSize);       \
    }
#define IN_PLACE(name, T, L)                                                                           \
    OvkResult name(const T* pSrc, int srcStep, T* pSrcDst, int srcDstStep, OvkSize2D roiSize) {        \
        return multiply<L, T>({pSrc, srcStep}, {pSrcDst, srcDstStep}, {pSrcDst, srcDstStep}, roiSize); \
    }
#define CONSTANT(name, T, L)                                                                                     \
    OvkResult name(const T* pSrc, int srcStep, Constants<L, T> value, T* pDst, int dstStep, OvkSize2D roiSize) { \
        return multiplyConstant<L, T>({pSrc, srcStep}, arrayOf(value), {pDst, dstStep}, roiSize);                \
    }
#define CONSTANT_IN_PLACE(name, T, L)                                                                         \
    OvkResult name(Constants<L, T> value, T* pSrcDst, int srcDstStep, OvkSize2D roiSize) {                    \
        return multiplyConstant<L, T>({pSrcDst, srcDstStep}, arrayOf(value), {pSrcDst, srcDstStep}, roiSize); \
    }

IMAGES(q3_ovkiMulScale_8u_C1R, uint8_t, C1)
IMAGES(q3_ovkiMulScale_8u_C3R, uint8_t, C3)
IMAGES(q3_ovkiMulScale_8u_C4R, uint8_t, C4)
IMAGES(q3_ovkiMulScale_8u_AC4R, uint8_t, AC4)
IN_PLACE(q3_ovkiMulScale_8u_C1IR, uint8_t, C1)
IN_PLACE(q3_ovkiMulScale_8u_C3IR, uint8_t, C3)
IN_PLACE(q3_ovkiMulScale_8u_C4IR, uint8_t, C4)
IN_PLACE(q3_ovkiMulScale_8u_AC4IR, uint8_t, AC4)
IMAGES(q3_ovkiMulScale_16u_C1R, uint16_t, C1)
IMAGES(q3_ovkiMulScale_16u_C3R, uint16_t, C3)
IMAGES(q3_ovkiMulScale_16u_C4R, uint16_t, C4)
IMAGES(q3_ovkiMulScale_16u_AC4R, uint16_t, AC4)
IN_PLACE(q3_ovkiMulScale_16u_C1IR, uint16_t, C1)
IN_PLACE(q3_ovkiMulScale_16u_C3IR, uint16_t, C3)
IN_PLACE(q3_ovkiMulScale_16u_C4IR, uint16_t, C4)
IN_PLACE(q3_ovkiMulScale_16u_AC4IR, uint16_t, AC4)

CONSTANT(q3_ovkiMulCScale_8u_C1R, uint8_t, C1)
CONSTANT(q3_ovkiMulCScale_8u_C3R, uint8_t, C3)
CONSTANT(q3_ovkiMulCScale_8u_C4R, uint8_t, C4)
CONSTANT(q3_ovkiMulCScale_8u_AC4R, uint8_t, AC4)
CONSTANT_IN_PLACE(q3_ovkiMulCScale_8u_C1IR, uint8_t, C1)
CONSTANT_IN_PLACE(q3_ovkiMulCScale_8u_C3IR, uint8_t, C3)
CONSTANT_IN_PLACE(q3_ovkiMulCScale_8u_C4IR, uint8_t, C4)
CONSTANT_IN_PLACE(q3_ovkiMulCScale_8u_AC4IR, uint8_t, AC4)
CONSTANT(q3_ovkiMulCScale_16u_C1R, uint16_t, C1)
CONSTANT(q3_ovkiMulCScale_16u_C3R, uint16_t, C3)
CONSTANT(q3_ovkiMulCScale_16u_C4R, uint16_t, C4)
CONSTANT(q3_ovkiMulCScale_16u_AC4R, uint16_t, AC4)
CONSTANT_IN_PLACE(q3_ovkiMulCScale_16u_C1IR, uint16_t, C1)
CONSTANT_IN_PLACE(q3_ovkiMulCScale_16u_C3IR, uint16_t, C3)
CONSTANT_IN_PLACE(q3_ovkiMulCScale_16u_C4IR, uint16_t, C4)
CONSTANT_IN_PLACE(q3_ovkiMulCScale_16u_AC4IR, uint16_t, AC4)
