// Combines an image with another one or with constants, for the operations in vector/ that withScale takes. They take
// any step, and the second image is the operation's first operand: a difference is pSrc2 - pSrc1. The exports of a
// family are rows of the macros at the end: SCALED_ for integers with their scale factor, FLOAT_ for floats.
#pragma once

#include "frame/rows.h"
#include "vector/scale.h"

namespace ovk {

// dst = Op(a, b). Channels that are all treated alike run as one channel of a wider row, and that width is checked
// first, of 16u the height too.
template <class Op, class Layout, class T>
OvkResult combineScaled(Image<const T> a, Image<const T> b, Image<T> dst, OvkSize2D roi, int scaleFactor = 0) {
    if constexpr (areAllAlike<Layout>) {
        if (roi.width < 1 || (std::is_same_v<T, uint16_t> && roi.height < 1)) return ovkErrSize;
        return combineScaled<Op, C1>(a, b, dst, asOneChannel<Layout>(roi), scaleFactor);
    } else {
        if (const OvkResult error = checkWithAnyStep(roi, a.data, b.data, dst.data)) return error;
        withScale<T>(scaleFactor, Op{}, [&](auto op) { mapImage<Layout>(dst, roi, op, a, b); });
        return ovkOk;
    }
}

template <class Op, class Layout, class T>
OvkResult combineScaledConstant(Image<const T> src, const T* value, Image<T> dst, OvkSize2D roi, int scaleFactor = 0) {
    if (const OvkResult error = checkWithAnyStep(roi, src.data, value, dst.data)) return error;
    withScale<T>(scaleFactor, Op{}, [&](auto op) { mapImage<Layout>(dst, roi, op, src, constantsOf<Layout>(value)); });
    return ovkOk;
}

// dst = Op(dst, src) for floats. The alpha that AC4 keeps is combined with the number that leaves it as it is; but
// where that is 0 and is added, -0 becomes +0.
template <class Op, class Layout> OvkResult combineInPlace(Image<float> dst, Image<const float> src, OvkSize2D roi) {
    const Image<const float> old = toRead(dst);
    if constexpr (!Layout::keepsAlpha) {
        return combineScaled<Op, Layout>(old, src, dst, roi);
    } else {
        if (const OvkResult error = checkWithAnyStep(roi, src.data, dst.data)) return error;
        const auto op = [](Vec<float> x, Vec<float> y) {
            return Op::saturated(x, select(colourBits<float>(), y, all<float>(Op::neutral)));
        };
        mapImage<C4>(dst, roi, op, old, src);
        return ovkOk;
    }
}
template <class Op, class Layout> OvkResult combineInPlace(Image<float> dst, const float* value, OvkSize2D roi) {
    const Image<const float> old = toRead(dst);
    if constexpr (!Layout::keepsAlpha) {
        return combineScaledConstant<Op, Layout>(old, value, dst, roi);
    } else {
        if (anyNull(value)) return ovkErrNullPointer;
        const float withAlpha[] = {value[0], value[1], value[2], Op::neutral};
        return combineScaledConstant<Op, C4>(old, withAlpha, dst, roi);
    }
}

}  // namespace ovk

#define SCALED_IMAGES(name, Op, T, L)                                                                                \
    OvkResult name(const T* pSrc1, int src1Step, const T* pSrc2, int src2Step, T* pDst, int dstStep,                 \
                   OvkSize2D roiSize, int scaleFactor) {                                                             \
        return combineScaled<Op, L, T>({pSrc2, src2Step}, {pSrc1, src1Step}, {pDst, dstStep}, roiSize, scaleFactor); \
    }
#define SCALED_IN_PLACE(name, Op, T, L)                                                                          \
    OvkResult name(const T* pSrc, int srcStep, T* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor) { \
        return combineScaled<Op, L, T>({pSrcDst, srcDstStep}, {pSrc, srcStep}, {pSrcDst, srcDstStep}, roiSize,   \
                                       scaleFactor);                                                             \
    }
#define FLOAT_IMAGES(name, Op, L)                                                                                \
    OvkResult name(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, float* pDst, int dstStep, \
                   OvkSize2D roiSize) {                                                                          \
        return combineScaled<Op, L, float>({pSrc2, src2Step}, {pSrc1, src1Step}, {pDst, dstStep}, roiSize);      \
    }
#define FLOAT_IN_PLACE(name, Op, L)                                                                      \
    OvkResult name(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, OvkSize2D roiSize) {  \
        return combineInPlace<Op, L>({pSrcDst, srcDstStep}, Image<const float>{pSrc, srcStep}, roiSize); \
    }
#define SCALED_CONSTANT(name, Op, T, L)                                                                        \
    OvkResult name(const T* pSrc, int srcStep, Constants<L, T> value, T* pDst, int dstStep, OvkSize2D roiSize, \
                   int scaleFactor) {                                                                          \
        return combineScaledConstant<Op, L, T>({pSrc, srcStep}, arrayOf(value), {pDst, dstStep}, roiSize,      \
                                               scaleFactor);                                                   \
    }
#define SCALED_CONSTANT_IN_PLACE(name, Op, T, L)                                                                      \
    OvkResult name(Constants<L, T> value, T* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor) {           \
        return combineScaledConstant<Op, L, T>({pSrcDst, srcDstStep}, arrayOf(value), {pSrcDst, srcDstStep}, roiSize, \
                                               scaleFactor);                                                          \
    }
#define FLOAT_CONSTANT(name, Op, L)                                                                            \
    OvkResult name(const float* pSrc, int srcStep, Constants<L, float> value, float* pDst, int dstStep,        \
                   OvkSize2D roiSize) {                                                                        \
        return combineScaledConstant<Op, L, float>({pSrc, srcStep}, arrayOf(value), {pDst, dstStep}, roiSize); \
    }
#define FLOAT_CONSTANT_IN_PLACE(name, Op, L)                                                       \
    OvkResult name(Constants<L, float> value, float* pSrcDst, int srcDstStep, OvkSize2D roiSize) { \
        return combineInPlace<Op, L>({pSrcDst, srcDstStep}, arrayOf(value), roiSize);              \
    }
