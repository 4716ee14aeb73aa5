// Converts images to another element type.
#include <q3/exchange/convert.h>

#include "vector/convert.h"

namespace ovk {
namespace {

// Hands only the region and the pointers to the check, so both steps reach mapImage without having
// been looked at here. The operation takes no rounding mode and no scale, which is why this serves
// just the functions without such parameters.
template <class Layout, class From, class To>
OvkResult convertWithAnyStep(Image<const From> src, Image<To> dst, OvkSize2D roi) {
    if (const OvkResult error = checkWithAnyStep(roi, src.data, dst.data)) return error;
    mapImage<Layout>(dst, roi, Converted<To>{}, src);
    return ovkOk;
}
// The same conversion for functions that also have their steps checked. The region and the
// pointers are checked a second time on the way, but the error a caller sees first is the one that
// checkRegionFirst finds. The three overloads of this name are told apart by their number of
// arguments, not by their template arguments, which differ in meaning and order.
template <class Layout, class From, class To>
OvkResult convertImage(Image<const From> src, Image<To> dst, OvkSize2D roi) {
    if (const OvkResult error = checkRegionFirst(roi, src, dst)) return error;
    return convertWithAnyStep<Layout>(src, dst, roi);
}

// Runs one rounded conversion over the image. halfAway is a template argument because withRounding
// needs it at compile time, whereas the mode is passed along as a value.
template <bool halfAway, class Layout, class To>
void roundImage(Image<const float> src, Image<To> dst, OvkSize2D roi, const RoundingMode& mode) {
    // True only if all three conditions hold: rounding half away from zero, uint16_t results and a
    // layout that does not keep alpha. The same call with uint8_t or int16_t results, with another
    // rounding or with a layout that keeps alpha passes false. Dropping a condition would change
    // what becomes of NaN in those functions.
    constexpr bool nanIsZero = halfAway && std::is_same_v<To, uint16_t> && !Layout::keepsAlpha;
    // The lambda is generic because the type of the operation is chosen inside withRounding. The
    // choice is thus made outside the loop over the pixels, and mapImage is compiled for each type
    // of operation it is given.
    withRounding<To, float, halfAway, nanIsZero>(mode, [&](const auto& op) { mapImage<Layout>(dst, roi, op, src); });
}

// From float, with a rounding chosen by the caller. From is not a template argument here, so the
// list is the layout and then the destination type.
template <class Layout, class To>
OvkResult convertImage(Image<const float> src, Image<To> dst, OvkSize2D roi, OvkRounding rounding) {
    if (const OvkResult error = checkRegionFirst(roi, src, dst)) return error;
    const RoundingMode mode(modeFor(rounding));
    // Turns the run-time rounding into the compile-time flag, so both versions are compiled for
    // each layout and type. The mode alone is not enough: it is the same object in both branches,
    // and the flag tells them apart.
    if (isHalfAway(rounding)) roundImage<true, Layout>(src, dst, roi, mode);
    else roundImage<false, Layout>(src, dst, roi, mode);
    return ovkOk;
}

// For one channel only, as the layout is fixed to C1 below; the template arguments are therefore
// source and destination type. As in convertWithAnyStep, the steps are not checked.
template <class From, class To>
OvkResult convertImage(Image<const From> src, Image<To> dst, OvkSize2D roi, OvkRounding rounding, int scaleFactor) {
    if (const OvkResult error = checkWithAnyStep(roi, src.data, dst.data)) return error;
    // Each result lands on the very element it was read from only if both types have the same size
    // and the images start together. From float to uint32_t at one address this is true, 4 bytes
    // each; from uint32_t to int16_t it is false even at one address, 4 against 2. The steps are
    // not compared. The cast is there because pointers to different element types cannot be
    // compared directly.
    const bool inPlace = sizeof(From) == sizeof(To) && (const void*)src.data == dst.data;
    withScaledConversion<To, From>(
        rounding, scaleFactor, [&](const auto& op) { mapImage<C1>(dst, roi, op, src); }, inPlace);
    return ovkOk;
}

}  // namespace
}  // namespace ovk

using namespace ovk;

// The types must be spelled out in these macros, since nothing can be deduced from an image given
// in braces.
#define CONVERTED(name, S, D, L)                                                          \
    OvkResult name(const S* pSrc, int srcStep, D* pDst, int dstStep, OvkSize2D roiSize) { \
        return convertImage<L, S, D>({pSrc, srcStep}, {pDst, dstStep}, roiSize);          \
    }
// Has the same signature as CONVERTED; the two differ only in whether the steps are checked.
// Moving a function from one to the other changes which calls it refuses.
#define WITH_ANY_STEP(name, S, D, L)                                                      \
    OvkResult name(const S* pSrc, int srcStep, D* pDst, int dstStep, OvkSize2D roiSize) { \
        return convertWithAnyStep<L, S, D>({pSrc, srcStep}, {pDst, dstStep}, roiSize);    \
    }
#define ROUNDED(name, D, L)                                                                                          \
    OvkResult name(const float* pSrc, int srcStep, D* pDst, int dstStep, OvkSize2D roiSize, OvkRounding roundMode) { \
        return convertImage<L, D>({pSrc, srcStep}, {pDst, dstStep}, roiSize, roundMode);                             \
    }
// Source type first, then destination type, to match the overload with five arguments. There is no
// layout to pass.
#define SCALED(name, S, D)                                                                                     \
    OvkResult name(const S* pSrc, int srcStep, D* pDst, int dstStep, OvkSize2D roiSize, OvkRounding roundMode, \
                   int scaleFactor) {                                                                          \
        return convertImage<S, D>({pSrc, srcStep}, {pDst, dstStep}, roiSize, roundMode, scaleFactor);          \
    }

// Narrowing pairs such as uint16_t to uint8_t stand here beside the widening ones: they take no
// rounding either and go through the same Converted operation.
CONVERTED(q3_ovkiConvert_8u16u_C1R, uint8_t, uint16_t, C1)
CONVERTED(q3_ovkiConvert_8u16u_C3R, uint8_t, uint16_t, C3)
CONVERTED(q3_ovkiConvert_8u16u_C4R, uint8_t, uint16_t, C4)
CONVERTED(q3_ovkiConvert_8u16u_AC4R, uint8_t, uint16_t, AC4)
CONVERTED(q3_ovkiConvert_8u16s_C1R, uint8_t, int16_t, C1)
CONVERTED(q3_ovkiConvert_8u16s_C3R, uint8_t, int16_t, C3)
CONVERTED(q3_ovkiConvert_8u16s_C4R, uint8_t, int16_t, C4)
CONVERTED(q3_ovkiConvert_8u16s_AC4R, uint8_t, int16_t, AC4)
CONVERTED(q3_ovkiConvert_8u32s_C1R, uint8_t, int32_t, C1)
CONVERTED(q3_ovkiConvert_8u32s_C3R, uint8_t, int32_t, C3)
CONVERTED(q3_ovkiConvert_8u32s_C4R, uint8_t, int32_t, C4)
CONVERTED(q3_ovkiConvert_8u32s_AC4R, uint8_t, int32_t, AC4)
CONVERTED(q3_ovkiConvert_8s32s_C1R, int8_t, int32_t, C1)
CONVERTED(q3_ovkiConvert_8s32s_C3R, int8_t, int32_t, C3)
CONVERTED(q3_ovkiConvert_8s32s_C4R, int8_t, int32_t, C4)
CONVERTED(q3_ovkiConvert_8s32s_AC4R, int8_t, int32_t, AC4)
CONVERTED(q3_ovkiConvert_8u32f_C1R, uint8_t, float, C1)
CONVERTED(q3_ovkiConvert_8u32f_C3R, uint8_t, float, C3)
CONVERTED(q3_ovkiConvert_8u32f_C4R, uint8_t, float, C4)
CONVERTED(q3_ovkiConvert_8u32f_AC4R, uint8_t, float, AC4)
CONVERTED(q3_ovkiConvert_8s32f_C1R, int8_t, float, C1)
CONVERTED(q3_ovkiConvert_8s32f_C3R, int8_t, float, C3)
CONVERTED(q3_ovkiConvert_8s32f_C4R, int8_t, float, C4)
CONVERTED(q3_ovkiConvert_8s32f_AC4R, int8_t, float, AC4)
CONVERTED(q3_ovkiConvert_16u32f_C1R, uint16_t, float, C1)
CONVERTED(q3_ovkiConvert_16u32f_C3R, uint16_t, float, C3)
CONVERTED(q3_ovkiConvert_16u32f_C4R, uint16_t, float, C4)
CONVERTED(q3_ovkiConvert_16u32f_AC4R, uint16_t, float, AC4)
CONVERTED(q3_ovkiConvert_16s32f_C1R, int16_t, float, C1)
CONVERTED(q3_ovkiConvert_16s32f_C3R, int16_t, float, C3)
CONVERTED(q3_ovkiConvert_16s32f_C4R, int16_t, float, C4)
CONVERTED(q3_ovkiConvert_16s32f_AC4R, int16_t, float, AC4)
WITH_ANY_STEP(q3_ovkiConvert_16u32s_C1R, uint16_t, int32_t, C1)
WITH_ANY_STEP(q3_ovkiConvert_16u32s_C3R, uint16_t, int32_t, C3)
WITH_ANY_STEP(q3_ovkiConvert_16u32s_C4R, uint16_t, int32_t, C4)
WITH_ANY_STEP(q3_ovkiConvert_16u32s_AC4R, uint16_t, int32_t, AC4)
WITH_ANY_STEP(q3_ovkiConvert_16s32s_C1R, int16_t, int32_t, C1)
WITH_ANY_STEP(q3_ovkiConvert_16s32s_C3R, int16_t, int32_t, C3)
WITH_ANY_STEP(q3_ovkiConvert_16s32s_C4R, int16_t, int32_t, C4)
WITH_ANY_STEP(q3_ovkiConvert_16s32s_AC4R, int16_t, int32_t, AC4)
CONVERTED(q3_ovkiConvert_16u8u_C1R, uint16_t, uint8_t, C1)
CONVERTED(q3_ovkiConvert_16u8u_C3R, uint16_t, uint8_t, C3)
CONVERTED(q3_ovkiConvert_16u8u_C4R, uint16_t, uint8_t, C4)
CONVERTED(q3_ovkiConvert_16u8u_AC4R, uint16_t, uint8_t, AC4)
CONVERTED(q3_ovkiConvert_16s8u_C1R, int16_t, uint8_t, C1)
CONVERTED(q3_ovkiConvert_16s8u_C3R, int16_t, uint8_t, C3)
CONVERTED(q3_ovkiConvert_16s8u_C4R, int16_t, uint8_t, C4)
CONVERTED(q3_ovkiConvert_16s8u_AC4R, int16_t, uint8_t, AC4)
CONVERTED(q3_ovkiConvert_32s8u_C1R, int32_t, uint8_t, C1)
CONVERTED(q3_ovkiConvert_32s8u_C3R, int32_t, uint8_t, C3)
CONVERTED(q3_ovkiConvert_32s8u_C4R, int32_t, uint8_t, C4)
CONVERTED(q3_ovkiConvert_32s8u_AC4R, int32_t, uint8_t, AC4)
CONVERTED(q3_ovkiConvert_32s8s_C1R, int32_t, int8_t, C1)
CONVERTED(q3_ovkiConvert_32s8s_C3R, int32_t, int8_t, C3)
CONVERTED(q3_ovkiConvert_32s8s_C4R, int32_t, int8_t, C4)
CONVERTED(q3_ovkiConvert_32s8s_AC4R, int32_t, int8_t, AC4)

ROUNDED(q3_ovkiConvert_32f8u_C1R, uint8_t, C1)
ROUNDED(q3_ovkiConvert_32f8u_C3R, uint8_t, C3)
ROUNDED(q3_ovkiConvert_32f8u_C4R, uint8_t, C4)
ROUNDED(q3_ovkiConvert_32f8u_AC4R, uint8_t, AC4)
ROUNDED(q3_ovkiConvert_32f8s_C1R, int8_t, C1)
ROUNDED(q3_ovkiConvert_32f8s_C3R, int8_t, C3)
ROUNDED(q3_ovkiConvert_32f8s_C4R, int8_t, C4)
ROUNDED(q3_ovkiConvert_32f8s_AC4R, int8_t, AC4)
ROUNDED(q3_ovkiConvert_32f16u_C1R, uint16_t, C1)
ROUNDED(q3_ovkiConvert_32f16u_C3R, uint16_t, C3)
ROUNDED(q3_ovkiConvert_32f16u_C4R, uint16_t, C4)
ROUNDED(q3_ovkiConvert_32f16u_AC4R, uint16_t, AC4)
ROUNDED(q3_ovkiConvert_32f16s_C1R, int16_t, C1)
ROUNDED(q3_ovkiConvert_32f16s_C3R, int16_t, C3)
ROUNDED(q3_ovkiConvert_32f16s_C4R, int16_t, C4)
ROUNDED(q3_ovkiConvert_32f16s_AC4R, int16_t, AC4)

SCALED(q3_ovkiConvert_8u8s_C1RSfs, uint8_t, int8_t)
WITH_ANY_STEP(q3_ovkiConvert_8s8u_C1Rs, int8_t, uint8_t, C1)
WITH_ANY_STEP(q3_ovkiConvert_8s16u_C1Rs, int8_t, uint16_t, C1)
WITH_ANY_STEP(q3_ovkiConvert_8s16s_C1R, int8_t, int16_t, C1)
WITH_ANY_STEP(q3_ovkiConvert_8s32u_C1Rs, int8_t, uint32_t, C1)
SCALED(q3_ovkiConvert_16u8s_C1RSfs, uint16_t, int8_t)
SCALED(q3_ovkiConvert_16u16s_C1RSfs, uint16_t, int16_t)
WITH_ANY_STEP(q3_ovkiConvert_16u32u_C1R, uint16_t, uint32_t, C1)
SCALED(q3_ovkiConvert_16s8s_C1RSfs, int16_t, int8_t)
WITH_ANY_STEP(q3_ovkiConvert_16s16u_C1Rs, int16_t, uint16_t, C1)
WITH_ANY_STEP(q3_ovkiConvert_16s32u_C1Rs, int16_t, uint32_t, C1)
SCALED(q3_ovkiConvert_32u8u_C1RSfs, uint32_t, uint8_t)
SCALED(q3_ovkiConvert_32u8s_C1RSfs, uint32_t, int8_t)
SCALED(q3_ovkiConvert_32u16u_C1RSfs, uint32_t, uint16_t)
SCALED(q3_ovkiConvert_32u16s_C1RSfs, uint32_t, int16_t)
SCALED(q3_ovkiConvert_32u32s_C1RSfs, uint32_t, int32_t)
WITH_ANY_STEP(q3_ovkiConvert_32u32f_C1R, uint32_t, float, C1)
SCALED(q3_ovkiConvert_32s16u_C1RSfs, int32_t, uint16_t)
SCALED(q3_ovkiConvert_32s16s_C1RSfs, int32_t, int16_t)
WITH_ANY_STEP(q3_ovkiConvert_32s32u_C1Rs, int32_t, uint32_t, C1)
WITH_ANY_STEP(q3_ovkiConvert_32s32f_C1R, int32_t, float, C1)
SCALED(q3_ovkiConvert_32f8u_C1RSfs, float, uint8_t)
SCALED(q3_ovkiConvert_32f8s_C1RSfs, float, int8_t)
SCALED(q3_ovkiConvert_32f16u_C1RSfs, float, uint16_t)
SCALED(q3_ovkiConvert_32f16s_C1RSfs, float, int16_t)
SCALED(q3_ovkiConvert_32f32s_C1RSfs, float, int32_t)
SCALED(q3_ovkiConvert_32f32u_C1RSfs, float, uint32_t)
OvkResult q3_ovkiConvert_32f32u_C1IRSfs(uint32_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, OvkRounding roundMode,
                                        int scaleFactor) {
    // The buffer holds floats on entry and uint32_t on return, whatever its declared type says.
    // Both are 4 bytes wide and both pointers are equal, so inPlace comes out true in
    // convertImage. One step serves for both images, and the floats are gone afterwards.
    return q3_ovkiConvert_32f32u_C1RSfs((const float*)pSrcDst, srcDstStep, pSrcDst, srcDstStep, roiSize, roundMode,
                                        scaleFactor);
}
