// Adds and subtracts two images.
#include <q3/add.h>

#include "../frame/rows.h"
#include "../vector/scale.h"

namespace ovk {
namespace {

struct Add {
    template <class V> static V exact(V a, V b) { return a + b; }
    template <class V> static V saturated(V a, V b) { return addSat(a, b); }
};
struct Sub {  // the second operand minus the first
    template <class V> static V exact(V a, V b) { return b - a; }
    template <class V> static V saturated(V a, V b) { return subSat(b, a); }
};

// Three and four channels that are all treated alike run as one channel of a wider row, and that width is checked
// first.
template <class Layout> constexpr bool asWiderRow = Layout::channels > 1 && !Layout::keepsAlpha;

template <class Op, class Layout, class T>
OvkResult combine(Image<const T> a, Image<const T> b, Image<T> dst, OvkSize2D roi, int scaleFactor) {
    if constexpr (asWiderRow<Layout>) {
        if (roi.width < 1 || (std::is_same_v<T, uint16_t> && roi.height < 1)) return ovkErrSize;
        return combine<Op, C1>(a, b, dst, asOneChannel<Layout>(roi), scaleFactor);
    } else {
        if (anyNull(a.data, b.data, dst.data)) return ovkErrNullPointer;
        if (isEmpty(roi)) return ovkErrSize;
        withScale<T>(scaleFactor, Op{}, [&](auto op) { mapImage<Layout>(dst, roi, op, a, b); });
        return ovkOk;
    }
}

template <class Op, class Layout>
OvkResult combine(Image<const float> a, Image<const float> b, Image<float> dst, OvkSize2D roi) {
    if constexpr (asWiderRow<Layout>) {
        if (roi.width < 1) return ovkErrSize;
        return combine<Op, C1>(a, b, dst, asOneChannel<Layout>(roi));
    } else {
        if (anyNull(a.data, b.data, dst.data)) return ovkErrNullPointer;
        if (isEmpty(roi)) return ovkErrSize;
        mapImage<Layout>(
            dst, roi, [](auto x, auto y) { return Op::saturated(x, y); }, a, b);
        return ovkOk;
    }
}

// In place, the alpha of a float image is combined with 0: -0 becomes +0 where it is added.
template <class Op> OvkResult combineAlphaWithZero(Image<const float> src, Image<float> dst, OvkSize2D roi) {
    if (anyNull(src.data, dst.data)) return ovkErrNullPointer;
    if (isEmpty(roi)) return ovkErrSize;
    const auto colours = [](Vec<float> x) { return (Vec<float>)_mm_and_si128(bits(x), colourBits<float>()); };
    mapImage<C4>(
        dst, roi, [=](auto x, auto old) { return Op::saturated(colours(x), old); }, src, dst);
    return ovkOk;
}

}  // namespace
}  // namespace ovk

using namespace ovk;

#define IMAGES(name, Op, T, L)                                                                                 \
    OvkResult name(const T* pSrc1, int src1Step, const T* pSrc2, int src2Step, T* pDst, int dstStep,           \
                   OvkSize2D roiSize, int scaleFactor) {                                                       \
        return combine<Op, L, T>({pSrc1, src1Step}, {pSrc2, src2Step}, {pDst, dstStep}, roiSize, scaleFactor); \
    }
#define IN_PLACE(name, Op, T, L)                                                                                       \
    OvkResult name(const T* pSrc, int srcStep, T* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor) {       \
        return combine<Op, L, T>({pSrc, srcStep}, {pSrcDst, srcDstStep}, {pSrcDst, srcDstStep}, roiSize, scaleFactor); \
    }
#define FLOAT_IMAGES(name, Op, L)                                                                                \
    OvkResult name(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, float* pDst, int dstStep, \
                   OvkSize2D roiSize) {                                                                          \
        return combine<Op, L>({pSrc1, src1Step}, {pSrc2, src2Step}, {pDst, dstStep}, roiSize);                   \
    }
#define FLOAT_IN_PLACE(name, Op, L)                                                                     \
    OvkResult name(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, OvkSize2D roiSize) { \
        return combine<Op, L>({pSrc, srcStep}, {pSrcDst, srcDstStep}, {pSrcDst, srcDstStep}, roiSize);  \
    }

IMAGES(q3_ovkiAdd_8u_C1RSfs, Add, uint8_t, C1)
IMAGES(q3_ovkiAdd_8u_C3RSfs, Add, uint8_t, C3)
IMAGES(q3_ovkiAdd_8u_C4RSfs, Add, uint8_t, C4)
IMAGES(q3_ovkiAdd_8u_AC4RSfs, Add, uint8_t, AC4)
IN_PLACE(q3_ovkiAdd_8u_C1IRSfs, Add, uint8_t, C1)
IN_PLACE(q3_ovkiAdd_8u_C3IRSfs, Add, uint8_t, C3)
IN_PLACE(q3_ovkiAdd_8u_C4IRSfs, Add, uint8_t, C4)
IN_PLACE(q3_ovkiAdd_8u_AC4IRSfs, Add, uint8_t, AC4)
IMAGES(q3_ovkiAdd_16u_C1RSfs, Add, uint16_t, C1)
IMAGES(q3_ovkiAdd_16u_C3RSfs, Add, uint16_t, C3)
IMAGES(q3_ovkiAdd_16u_C4RSfs, Add, uint16_t, C4)
IMAGES(q3_ovkiAdd_16u_AC4RSfs, Add, uint16_t, AC4)
IN_PLACE(q3_ovkiAdd_16u_C1IRSfs, Add, uint16_t, C1)
IN_PLACE(q3_ovkiAdd_16u_C3IRSfs, Add, uint16_t, C3)
IN_PLACE(q3_ovkiAdd_16u_C4IRSfs, Add, uint16_t, C4)
IN_PLACE(q3_ovkiAdd_16u_AC4IRSfs, Add, uint16_t, AC4)
IMAGES(q3_ovkiAdd_16s_C1RSfs, Add, int16_t, C1)
IMAGES(q3_ovkiAdd_16s_C3RSfs, Add, int16_t, C3)
IMAGES(q3_ovkiAdd_16s_C4RSfs, Add, int16_t, C4)
IMAGES(q3_ovkiAdd_16s_AC4RSfs, Add, int16_t, AC4)
IN_PLACE(q3_ovkiAdd_16s_C1IRSfs, Add, int16_t, C1)
IN_PLACE(q3_ovkiAdd_16s_C3IRSfs, Add, int16_t, C3)
IN_PLACE(q3_ovkiAdd_16s_C4IRSfs, Add, int16_t, C4)
IN_PLACE(q3_ovkiAdd_16s_AC4IRSfs, Add, int16_t, AC4)
FLOAT_IMAGES(q3_ovkiAdd_32f_C1R, Add, C1)
FLOAT_IMAGES(q3_ovkiAdd_32f_C3R, Add, C3)
FLOAT_IMAGES(q3_ovkiAdd_32f_C4R, Add, C4)
FLOAT_IMAGES(q3_ovkiAdd_32f_AC4R, Add, AC4)
FLOAT_IN_PLACE(q3_ovkiAdd_32f_C1IR, Add, C1)
FLOAT_IN_PLACE(q3_ovkiAdd_32f_C3IR, Add, C3)
FLOAT_IN_PLACE(q3_ovkiAdd_32f_C4IR, Add, C4)

IMAGES(q3_ovkiSub_8u_C1RSfs, Sub, uint8_t, C1)
IMAGES(q3_ovkiSub_8u_C3RSfs, Sub, uint8_t, C3)
IMAGES(q3_ovkiSub_8u_C4RSfs, Sub, uint8_t, C4)
IMAGES(q3_ovkiSub_8u_AC4RSfs, Sub, uint8_t, AC4)
IN_PLACE(q3_ovkiSub_8u_C1IRSfs, Sub, uint8_t, C1)
IN_PLACE(q3_ovkiSub_8u_C3IRSfs, Sub, uint8_t, C3)
IN_PLACE(q3_ovkiSub_8u_C4IRSfs, Sub, uint8_t, C4)
IN_PLACE(q3_ovkiSub_8u_AC4IRSfs, Sub, uint8_t, AC4)
IMAGES(q3_ovkiSub_16u_C1RSfs, Sub, uint16_t, C1)
IMAGES(q3_ovkiSub_16u_C3RSfs, Sub, uint16_t, C3)
IMAGES(q3_ovkiSub_16u_C4RSfs, Sub, uint16_t, C4)
IMAGES(q3_ovkiSub_16u_AC4RSfs, Sub, uint16_t, AC4)
IN_PLACE(q3_ovkiSub_16u_C1IRSfs, Sub, uint16_t, C1)
IN_PLACE(q3_ovkiSub_16u_C3IRSfs, Sub, uint16_t, C3)
IN_PLACE(q3_ovkiSub_16u_C4IRSfs, Sub, uint16_t, C4)
IN_PLACE(q3_ovkiSub_16u_AC4IRSfs, Sub, uint16_t, AC4)
IMAGES(q3_ovkiSub_16s_C1RSfs, Sub, int16_t, C1)
IMAGES(q3_ovkiSub_16s_C3RSfs, Sub, int16_t, C3)
IMAGES(q3_ovkiSub_16s_C4RSfs, Sub, int16_t, C4)
IMAGES(q3_ovkiSub_16s_AC4RSfs, Sub, int16_t, AC4)
IN_PLACE(q3_ovkiSub_16s_C1IRSfs, Sub, int16_t, C1)
IN_PLACE(q3_ovkiSub_16s_C3IRSfs, Sub, int16_t, C3)
IN_PLACE(q3_ovkiSub_16s_C4IRSfs, Sub, int16_t, C4)
IN_PLACE(q3_ovkiSub_16s_AC4IRSfs, Sub, int16_t, AC4)
FLOAT_IMAGES(q3_ovkiSub_32f_C1R, Sub, C1)
FLOAT_IMAGES(q3_ovkiSub_32f_C3R, Sub, C3)
FLOAT_IMAGES(q3_ovkiSub_32f_C4R, Sub, C4)
FLOAT_IMAGES(q3_ovkiSub_32f_AC4R, Sub, AC4)
FLOAT_IN_PLACE(q3_ovkiSub_32f_C1IR, Sub, C1)
FLOAT_IN_PLACE(q3_ovkiSub_32f_C3IR, Sub, C3)
FLOAT_IN_PLACE(q3_ovkiSub_32f_C4IR, Sub, C4)

OvkResult q3_ovkiAdd_32f_AC4IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, OvkSize2D roiSize) {
    return combineAlphaWithZero<Add>({pSrc, srcStep}, {pSrcDst, srcDstStep}, roiSize);
}
OvkResult q3_ovkiSub_32f_AC4IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, OvkSize2D roiSize) {
    return combineAlphaWithZero<Sub>({pSrc, srcStep}, {pSrcDst, srcDstStep}, roiSize);
}
