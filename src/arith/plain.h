// Combines an image with another one or with constants by plain functions of vectors; those that take a scale factor
// go through scaled.h. Steps are checked, and the operands stand in the order of the arguments. The exports of a
// family are rows of the macros at the end.
#pragma once

#include "frame/rows.h"

namespace ovk {

// dst = Op(a, b)
template <class Op, class Layout, class T>
OvkResult combinePlain(Image<const T> a, Image<const T> b, Image<T> dst, OvkSize2D roi) {
    if (areAllAlike<Layout> && isEmpty(roi)) return ovkErrSize;
    if (const OvkResult error = checkImages(roi, a, b, dst)) return error;
    mapImage<Layout>(dst, roi, Op{}, a, b);
    return ovkOk;
}

template <class Op, class Layout, class T>
OvkResult combinePlainConstant(Image<const T> src, const T* value, Image<T> dst, OvkSize2D roi) {
    if (anyNull(value)) return ovkErrNullPointer;
    if (const OvkResult error = checkImages(roi, src, dst)) return error;
    mapImage<Layout>(dst, roi, Op{}, src, constantsOf<Layout>(value));
    return ovkOk;
}

}  // namespace ovk

#define PLAIN_IMAGES(name, Op, T, L)                                                                   \
    OvkResult name(const T* pSrc1, int src1Step, const T* pSrc2, int src2Step, T* pDst, int dstStep,   \
                   OvkSize2D roiSize) {                                                                \
        return combinePlain<Op, L, T>({pSrc1, src1Step}, {pSrc2, src2Step}, {pDst, dstStep}, roiSize); \
    }
#define PLAIN_IN_PLACE(name, Op, T, L)                                                                         \
    OvkResult name(const T* pSrc, int srcStep, T* pSrcDst, int srcDstStep, OvkSize2D roiSize) {                \
        return combinePlain<Op, L, T>({pSrc, srcStep}, {pSrcDst, srcDstStep}, {pSrcDst, srcDstStep}, roiSize); \
    }
#define PLAIN_CONSTANT(name, Op, T, L)                                                                           \
    OvkResult name(const T* pSrc, int srcStep, Constants<L, T> value, T* pDst, int dstStep, OvkSize2D roiSize) { \
        return combinePlainConstant<Op, L, T>({pSrc, srcStep}, arrayOf(value), {pDst, dstStep}, roiSize);        \
    }
#define PLAIN_CONSTANT_IN_PLACE(name, Op, T, L)                                                                       \
    OvkResult name(Constants<L, T> value, T* pSrcDst, int srcDstStep, OvkSize2D roiSize) {                            \
        return combinePlainConstant<Op, L, T>({pSrcDst, srcDstStep}, arrayOf(value), {pSrcDst, srcDstStep}, roiSize); \
    }
