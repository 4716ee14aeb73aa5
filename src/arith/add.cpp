// Adds and subtracts images and constants.
#include <q3/add.h>

#include "../frame/rows.h"
#include "../vector/add.h"

namespace ovk {
namespace {

// Three and four channels that are all treated alike run as one channel of a wider row, and that width is checked
// first.
template <class Layout> constexpr bool asWiderRow = Layout::channels > 1 && !Layout::keepsAlpha;

// dst = Op(a, b)
template <class Op, class Layout, class T>
OvkResult combine(Image<const T> a, Image<const T> b, Image<T> dst, OvkSize2D roi, int scaleFactor = 0) {
    // This branch is taken at most once per call: it calls combine again with C1, whose single
    // channel makes asWiderRow false, so the second instantiation compiles the other branch and
    // does the work. AC4 never comes here, because its alpha must be treated differently from its
    // colours.
    if constexpr (asWiderRow<Layout>) {
        // This test comes before the null checks, so a width of 0 with a null pointer gives
        // ovkErrSize here, but ovkErrNullPointer for C1 and AC4. The height is tested early only
        // for uint16_t. With a null source, width 4 and height 0, a C3 image of uint16_t returns
        // ovkErrSize, while one of uint8_t passes on to the C1 call and returns ovkErrNullPointer
        // there.
        if (roi.width < 1 || (std::is_same_v<T, uint16_t> && roi.height < 1)) return ovkErrSize;
        // Only the region changes: a C3 region 10 pixels wide becomes 30 elements wide, with the
        // same rows and steps. T is deduced again from the images, and the null checks happen
        // inside this call.
        return combine<Op, C1>(a, b, dst, asOneChannel<Layout>(roi), scaleFactor);
    } else {
        // Pointers come before the size here. The order decides which error a caller sees when
        // both are wrong, so keep it.
        if (anyNull(a.data, b.data, dst.data)) return ovkErrNullPointer;
        if (isEmpty(roi)) return ovkErrSize;
        // The scale is settled once for the whole image, outside the pixel loop. The callback is
        // generic so that withScale can hand over whatever functor type it settles on, and
        // mapImage is then compiled for that type. The operands keep their order, a then b, which
        // matters for Subtract.
        withScale<T>(scaleFactor, Op{}, [&](auto op) { mapImage<Layout>(dst, roi, op, a, b); });
        return ovkOk;
    }
}

// Here the second operand is a set of constants instead of an image. Channels may have different
// constants, so the layout is never folded into one wider channel as in combine, and every layout
// reports null pointers before a bad size. LayoutOfConstants differs from Layout only where the
// caller's array describes other channels than the ones that are written, as in the two float AC4
// functions at the end.
template <class Op, class Layout, class T, class LayoutOfConstants = Layout>
OvkResult combineConstant(Image<const T> src, const T* value, Image<T> dst, OvkSize2D roi, int scaleFactor = 0) {
    // The constants count as a pointer argument: a null array is reported in the same way as a
    // null image.
    if (anyNull(src.data, value, dst.data)) return ovkErrNullPointer;
    if (isEmpty(roi)) return ovkErrSize;
    // The source is the first operand and the constant the second, so Subtract gives pixel minus
    // constant: a pixel of 10 and a constant of 3 give 7 at scale factor 0.
    withScale<T>(scaleFactor, Op{},
                 [&](auto op) { mapImage<Layout>(dst, roi, op, src, constantsOf<LayoutOfConstants>(value)); });
    return ovkOk;
}

// In place, the alpha of a float image is combined with 0: -0 becomes +0 where it is added.
template <class Op> OvkResult combineAlphaWithZero(Image<float> dst, Image<const float> src, OvkSize2D roi) {
    if (anyNull(src.data, dst.data)) return ovkErrNullPointer;
    if (isEmpty(roi)) return ovkErrSize;
    // Masking the bits clears the alpha of x to +0 whatever it held. Multiplying by 0 would not
    // do, since an infinite or NaN alpha would turn into NaN and spread to the result.
    const auto colours = [](Vec<float> x) { return (Vec<float>)_mm_and_si128(bits(x), colourBits<float>()); };
    // The images after the functor fill its parameters in order: dst is read as old, src as x. C4
    // is used, not AC4, because the alpha takes part in the operation and is written back. No
    // scale is involved, so the functor calls Op::saturated directly.
    mapImage<C4>(
        dst, roi, [=](auto old, auto x) { return Op::saturated(old, colours(x)); }, dst, src);
    return ovkOk;
}

}  // namespace
}  // namespace ovk

using namespace ovk;

// The sources are swapped on purpose: pSrc2 becomes the first operand, so the subtracting
// functions return pSrc2 - pSrc1. With 3 in pSrc1 and 10 in pSrc2 the result is 7 at scale factor
// 0. For Add the order makes no difference. Each step has to move together with its pointer.
#define IMAGES(name, Op, T, L)                                                                                 \
    OvkResult name(const T* pSrc1, int src1Step, const T* pSrc2, int src2Step, T* pDst, int dstStep,           \
                   OvkSize2D roiSize, int scaleFactor) {                                                       \
        return combine<Op, L, T>({pSrc2, src2Step}, {pSrc1, src1Step}, {pDst, dstStep}, roiSize, scaleFactor); \
    }
// The image that is overwritten is also the first operand, so Subtract leaves pSrcDst - pSrc: 10
// in pSrcDst and 3 in pSrc leave 7 at scale factor 0.
#define IN_PLACE(name, Op, T, L)                                                                                       \
    OvkResult name(const T* pSrc, int srcStep, T* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor) {       \
        return combine<Op, L, T>({pSrcDst, srcDstStep}, {pSrc, srcStep}, {pSrcDst, srcDstStep}, roiSize, scaleFactor); \
    }
// Float functions have no scale factor in their signature, so combine uses its default of 0. The
// sources are swapped as in IMAGES.
#define FLOAT_IMAGES(name, Op, L)                                                                                \
    OvkResult name(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, float* pDst, int dstStep, \
                   OvkSize2D roiSize) {                                                                          \
        return combine<Op, L, float>({pSrc2, src2Step}, {pSrc1, src1Step}, {pDst, dstStep}, roiSize);            \
    }
// The operand order is that of IN_PLACE, pSrcDst first, again with the default scale factor.
#define FLOAT_IN_PLACE(name, Op, L)                                                                           \
    OvkResult name(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, OvkSize2D roiSize) {       \
        return combine<Op, L, float>({pSrcDst, srcDstStep}, {pSrc, srcStep}, {pSrcDst, srcDstStep}, roiSize); \
    }
// The type of value follows from the layout and element type through Constants, and arrayOf turns
// it into the pointer that combineConstant expects. One macro can thus serve all layouts.
#define CONSTANT(name, Op, T, L)                                                                                  \
    OvkResult name(const T* pSrc, int srcStep, Constants<L, T> value, T* pDst, int dstStep, OvkSize2D roiSize,    \
                   int scaleFactor) {                                                                             \
        return combineConstant<Op, L, T>({pSrc, srcStep}, arrayOf(value), {pDst, dstStep}, roiSize, scaleFactor); \
    }
// The constants come first in the signature but remain the second operand: Subtract leaves pSrcDst
// - value, not value - pSrcDst.
#define CONSTANT_IN_PLACE(name, Op, T, L)                                                                       \
    OvkResult name(Constants<L, T> value, T* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor) {     \
        return combineConstant<Op, L, T>({pSrcDst, srcDstStep}, arrayOf(value), {pSrcDst, srcDstStep}, roiSize, \
                                         scaleFactor);                                                          \
    }
// As with CONSTANT the image is the first operand; the scale factor stays at its default of 0.
#define FLOAT_CONSTANT(name, Op, L)                                                                      \
    OvkResult name(const float* pSrc, int srcStep, Constants<L, float> value, float* pDst, int dstStep,  \
                   OvkSize2D roiSize) {                                                                  \
        return combineConstant<Op, L, float>({pSrc, srcStep}, arrayOf(value), {pDst, dstStep}, roiSize); \
    }
// The same image is passed as source and destination, so each value must be read before its result
// is stored over it.
#define FLOAT_CONSTANT_IN_PLACE(name, Op, L)                                                                         \
    OvkResult name(Constants<L, float> value, float* pSrcDst, int srcDstStep, OvkSize2D roiSize) {                   \
        return combineConstant<Op, L, float>({pSrcDst, srcDstStep}, arrayOf(value), {pSrcDst, srcDstStep}, roiSize); \
    }

// In this table the element type and layout given to the macro must agree with the suffix of the
// name, since nothing checks one against the other. The float in-place groups stop at C4: their
// AC4 functions treat alpha in a way the macros don't express and are written out at the end.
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

IMAGES(q3_ovkiSub_8u_C1RSfs, Subtract, uint8_t, C1)
IMAGES(q3_ovkiSub_8u_C3RSfs, Subtract, uint8_t, C3)
IMAGES(q3_ovkiSub_8u_C4RSfs, Subtract, uint8_t, C4)
IMAGES(q3_ovkiSub_8u_AC4RSfs, Subtract, uint8_t, AC4)
IN_PLACE(q3_ovkiSub_8u_C1IRSfs, Subtract, uint8_t, C1)
IN_PLACE(q3_ovkiSub_8u_C3IRSfs, Subtract, uint8_t, C3)
IN_PLACE(q3_ovkiSub_8u_C4IRSfs, Subtract, uint8_t, C4)
IN_PLACE(q3_ovkiSub_8u_AC4IRSfs, Subtract, uint8_t, AC4)
IMAGES(q3_ovkiSub_16u_C1RSfs, Subtract, uint16_t, C1)
IMAGES(q3_ovkiSub_16u_C3RSfs, Subtract, uint16_t, C3)
IMAGES(q3_ovkiSub_16u_C4RSfs, Subtract, uint16_t, C4)
IMAGES(q3_ovkiSub_16u_AC4RSfs, Subtract, uint16_t, AC4)
IN_PLACE(q3_ovkiSub_16u_C1IRSfs, Subtract, uint16_t, C1)
IN_PLACE(q3_ovkiSub_16u_C3IRSfs, Subtract, uint16_t, C3)
IN_PLACE(q3_ovkiSub_16u_C4IRSfs, Subtract, uint16_t, C4)
IN_PLACE(q3_ovkiSub_16u_AC4IRSfs, Subtract, uint16_t, AC4)
IMAGES(q3_ovkiSub_16s_C1RSfs, Subtract, int16_t, C1)
IMAGES(q3_ovkiSub_16s_C3RSfs, Subtract, int16_t, C3)
IMAGES(q3_ovkiSub_16s_C4RSfs, Subtract, int16_t, C4)
IMAGES(q3_ovkiSub_16s_AC4RSfs, Subtract, int16_t, AC4)
IN_PLACE(q3_ovkiSub_16s_C1IRSfs, Subtract, int16_t, C1)
IN_PLACE(q3_ovkiSub_16s_C3IRSfs, Subtract, int16_t, C3)
IN_PLACE(q3_ovkiSub_16s_C4IRSfs, Subtract, int16_t, C4)
IN_PLACE(q3_ovkiSub_16s_AC4IRSfs, Subtract, int16_t, AC4)
FLOAT_IMAGES(q3_ovkiSub_32f_C1R, Subtract, C1)
FLOAT_IMAGES(q3_ovkiSub_32f_C3R, Subtract, C3)
FLOAT_IMAGES(q3_ovkiSub_32f_C4R, Subtract, C4)
FLOAT_IMAGES(q3_ovkiSub_32f_AC4R, Subtract, AC4)
FLOAT_IN_PLACE(q3_ovkiSub_32f_C1IR, Subtract, C1)
FLOAT_IN_PLACE(q3_ovkiSub_32f_C3IR, Subtract, C3)
FLOAT_IN_PLACE(q3_ovkiSub_32f_C4IR, Subtract, C4)

CONSTANT(q3_ovkiAddC_8u_C1RSfs, Add, uint8_t, C1)
CONSTANT(q3_ovkiAddC_8u_C3RSfs, Add, uint8_t, C3)
CONSTANT(q3_ovkiAddC_8u_C4RSfs, Add, uint8_t, C4)
CONSTANT(q3_ovkiAddC_8u_AC4RSfs, Add, uint8_t, AC4)
CONSTANT_IN_PLACE(q3_ovkiAddC_8u_C1IRSfs, Add, uint8_t, C1)
CONSTANT_IN_PLACE(q3_ovkiAddC_8u_C3IRSfs, Add, uint8_t, C3)
CONSTANT_IN_PLACE(q3_ovkiAddC_8u_C4IRSfs, Add, uint8_t, C4)
CONSTANT_IN_PLACE(q3_ovkiAddC_8u_AC4IRSfs, Add, uint8_t, AC4)
CONSTANT(q3_ovkiAddC_16u_C1RSfs, Add, uint16_t, C1)
CONSTANT(q3_ovkiAddC_16u_C3RSfs, Add, uint16_t, C3)
CONSTANT(q3_ovkiAddC_16u_C4RSfs, Add, uint16_t, C4)
CONSTANT(q3_ovkiAddC_16u_AC4RSfs, Add, uint16_t, AC4)
CONSTANT_IN_PLACE(q3_ovkiAddC_16u_C1IRSfs, Add, uint16_t, C1)
CONSTANT_IN_PLACE(q3_ovkiAddC_16u_C3IRSfs, Add, uint16_t, C3)
CONSTANT_IN_PLACE(q3_ovkiAddC_16u_C4IRSfs, Add, uint16_t, C4)
CONSTANT_IN_PLACE(q3_ovkiAddC_16u_AC4IRSfs, Add, uint16_t, AC4)
CONSTANT(q3_ovkiAddC_16s_C1RSfs, Add, int16_t, C1)
CONSTANT(q3_ovkiAddC_16s_C3RSfs, Add, int16_t, C3)
CONSTANT(q3_ovkiAddC_16s_C4RSfs, Add, int16_t, C4)
CONSTANT(q3_ovkiAddC_16s_AC4RSfs, Add, int16_t, AC4)
CONSTANT_IN_PLACE(q3_ovkiAddC_16s_C1IRSfs, Add, int16_t, C1)
CONSTANT_IN_PLACE(q3_ovkiAddC_16s_C3IRSfs, Add, int16_t, C3)
CONSTANT_IN_PLACE(q3_ovkiAddC_16s_C4IRSfs, Add, int16_t, C4)
CONSTANT_IN_PLACE(q3_ovkiAddC_16s_AC4IRSfs, Add, int16_t, AC4)
FLOAT_CONSTANT(q3_ovkiAddC_32f_C1R, Add, C1)
FLOAT_CONSTANT(q3_ovkiAddC_32f_C3R, Add, C3)
FLOAT_CONSTANT(q3_ovkiAddC_32f_C4R, Add, C4)
FLOAT_CONSTANT(q3_ovkiAddC_32f_AC4R, Add, AC4)
FLOAT_CONSTANT_IN_PLACE(q3_ovkiAddC_32f_C1IR, Add, C1)
FLOAT_CONSTANT_IN_PLACE(q3_ovkiAddC_32f_C3IR, Add, C3)
FLOAT_CONSTANT_IN_PLACE(q3_ovkiAddC_32f_C4IR, Add, C4)

CONSTANT(q3_ovkiSubC_8u_C1RSfs, Subtract, uint8_t, C1)
CONSTANT(q3_ovkiSubC_8u_C3RSfs, Subtract, uint8_t, C3)
CONSTANT(q3_ovkiSubC_8u_C4RSfs, Subtract, uint8_t, C4)
CONSTANT(q3_ovkiSubC_8u_AC4RSfs, Subtract, uint8_t, AC4)
CONSTANT_IN_PLACE(q3_ovkiSubC_8u_C1IRSfs, Subtract, uint8_t, C1)
CONSTANT_IN_PLACE(q3_ovkiSubC_8u_C3IRSfs, Subtract, uint8_t, C3)
CONSTANT_IN_PLACE(q3_ovkiSubC_8u_C4IRSfs, Subtract, uint8_t, C4)
CONSTANT_IN_PLACE(q3_ovkiSubC_8u_AC4IRSfs, Subtract, uint8_t, AC4)
CONSTANT(q3_ovkiSubC_16u_C1RSfs, Subtract, uint16_t, C1)
CONSTANT(q3_ovkiSubC_16u_C3RSfs, Subtract, uint16_t, C3)
CONSTANT(q3_ovkiSubC_16u_C4RSfs, Subtract, uint16_t, C4)
CONSTANT(q3_ovkiSubC_16u_AC4RSfs, Subtract, uint16_t, AC4)
CONSTANT_IN_PLACE(q3_ovkiSubC_16u_C1IRSfs, Subtract, uint16_t, C1)
CONSTANT_IN_PLACE(q3_ovkiSubC_16u_C3IRSfs, Subtract, uint16_t, C3)
CONSTANT_IN_PLACE(q3_ovkiSubC_16u_C4IRSfs, Subtract, uint16_t, C4)
CONSTANT_IN_PLACE(q3_ovkiSubC_16u_AC4IRSfs, Subtract, uint16_t, AC4)
CONSTANT(q3_ovkiSubC_16s_C1RSfs, Subtract, int16_t, C1)
CONSTANT(q3_ovkiSubC_16s_C3RSfs, Subtract, int16_t, C3)
CONSTANT(q3_ovkiSubC_16s_C4RSfs, Subtract, int16_t, C4)
CONSTANT(q3_ovkiSubC_16s_AC4RSfs, Subtract, int16_t, AC4)
CONSTANT_IN_PLACE(q3_ovkiSubC_16s_C1IRSfs, Subtract, int16_t, C1)
CONSTANT_IN_PLACE(q3_ovkiSubC_16s_C3IRSfs, Subtract, int16_t, C3)
CONSTANT_IN_PLACE(q3_ovkiSubC_16s_C4IRSfs, Subtract, int16_t, C4)
CONSTANT_IN_PLACE(q3_ovkiSubC_16s_AC4IRSfs, Subtract, int16_t, AC4)
FLOAT_CONSTANT(q3_ovkiSubC_32f_C1R, Subtract, C1)
FLOAT_CONSTANT(q3_ovkiSubC_32f_C3R, Subtract, C3)
FLOAT_CONSTANT(q3_ovkiSubC_32f_C4R, Subtract, C4)
FLOAT_CONSTANT(q3_ovkiSubC_32f_AC4R, Subtract, AC4)
FLOAT_CONSTANT_IN_PLACE(q3_ovkiSubC_32f_C1IR, Subtract, C1)
FLOAT_CONSTANT_IN_PLACE(q3_ovkiSubC_32f_C3IR, Subtract, C3)
FLOAT_CONSTANT_IN_PLACE(q3_ovkiSubC_32f_C4IR, Subtract, C4)

OvkResult q3_ovkiAdd_32f_AC4IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, OvkSize2D roiSize) {
    // The destination goes first, since it is the left operand. An alpha of 0.5 in pSrcDst stays
    // 0.5, whatever alpha pSrc has.
    return combineAlphaWithZero<Add>({pSrcDst, srcDstStep}, {pSrc, srcStep}, roiSize);
}
OvkResult q3_ovkiSub_32f_AC4IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, OvkSize2D roiSize) {
    // Subtracting +0 keeps the sign of a zero alpha, so -0 stays -0 here, unlike in the adding
    // function. Colours become pSrcDst - pSrc.
    return combineAlphaWithZero<Subtract>({pSrcDst, srcDstStep}, {pSrc, srcStep}, roiSize);
}
// The macro would use one layout for both pixels and constants. Here the pixels are mapped as C4,
// so that alpha is computed and stored too, while the constants are described as AC4, because the
// caller supplies only three. Passing C4 for both would treat value as an array of four and read
// past its end.
OvkResult q3_ovkiAddC_32f_AC4IR(const float value[3], float* pSrcDst, int srcDstStep, OvkSize2D roiSize) {
    return combineConstant<Add, C4, float, AC4>({pSrcDst, srcDstStep}, value, {pSrcDst, srcDstStep}, roiSize);
}
OvkResult q3_ovkiSubC_32f_AC4IR(const float value[3], float* pSrcDst, int srcDstStep, OvkSize2D roiSize) {
    // The two layouts are split for the same reason as in the adding function, with the image as
    // the left operand: a colour of 10 and a value of 3 leave 7.
    return combineConstant<Subtract, C4, float, AC4>({pSrcDst, srcDstStep}, value, {pSrcDst, srcDstStep}, roiSize);
}
