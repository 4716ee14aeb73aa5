// Convolution with a kernel of the caller's.
//   taps/integers.h  integer taps on 8u and on 16s C1
//   taps/general.h   float taps, and all other integer taps as floats
#include <q3/filter/general.h>

#include "filter/taps/general.h"
#include "filter/taps/integers.h"
#include "filter/taps/kernelcall.h"
#include "frame/size.h"

namespace ovk {
namespace {

// Packs the arguments of each entry point into a KernelCall, checks it, and hands its region and
// taps to one of two engines. Float and double taps go to filterGenerally. Integer taps go through
// filterAndDivide, which either sums them exactly and divides at the end, or turns the call into
// one with float taps that comes back through filter. Nothing is filtered before the check has
// passed, and its error is returned as it is. The layout is run-time data in the call, so entry
// points that differ only in channels share one instantiation.
template <class From, class To> [[gnu::noinline]] OvkResult filter(const KernelCall<From, To, float>& call) {
    if (const OvkResult error = call.check()) return error;
    filterGenerally(call.region(true), call.taps);
    return ovkOk;
}

// Picks how the integer sums are divided. The cases are tried in order, so a power of two such as
// 16 is divided exactly whatever the taps or the width are.
template <class T> Division divisionOf(const KernelCall<T, T, int32_t>& call, int divisor) {
    if (isPowerOfTwo(divisor)) return {Division::exact, double(divisor)};
    // Only here is a SumRounding given; the other two results leave that member at its default.
    // Samples of 16 bits have to pass a different test of the taps than bytes do.
    if (call.isWideEnough() && (sizeof(T) == 1 ? areCommon(call.taps) : areCommonAndLight(call.taps)))
        return {Division::byReciprocal, double(divisor), SumRounding::byCallersMode()};
    // The divisor goes through float here, unlike above, so one beyond 24 bits may lose its low
    // bits: 16777217 becomes 16777216 when rounding to nearest. Changing the cast can change
    // results.
    return {sizeof(T) == 1 ? Division::byReciprocal : Division::exact, float(divisor)};
}

// The divisor stays apart from the call, since only integer taps have one.
template <class T> [[gnu::noinline]] OvkResult filterAndDivide(const KernelCall<T, T, int32_t>& call, int divisor) {
    // True for 8u in every layout and for 16s with one channel; 16u, and 16s with three or four
    // channels, take float taps.
    const bool sumsExactly = sizeof(T) == 1 || (std::is_signed_v<T> && call.layout.channels == 1);
    // This leaves before the check below; filter checks the call that it is given.
    if (!sumsExactly) return call.withFloatTaps(divisor, filter);
    // Has to come before divisionOf, which takes the divisor as already checked.
    if (const OvkResult error = call.check(divisor)) return error;
    filterExactly(call.region(true), call.taps, divisionOf(call, divisor));
    return ovkOk;
}

}  // namespace
}  // namespace ovk

using namespace ovk;

// The row width is checked but doesn't enter the size. A 3 x 3 kernel has a padded width of 4, so
// it needs (12 + 64) * 3 + 15 = 243 bytes.
OvkResult q3_ovkiFilterGetBufSize_64f_C1R(OvkSize2D kernelSize, int roiWidth, int* pSize) {
    if (const OvkResult error = checkBufferQuery(kernelSize, roiWidth, pSize)) return error;
    // Size from here on, so that the products below aren't computed in int.
    const Size width = kernelSize.width, paddedWidth = roundUp(width + 1, 2);
    return ((width * 4 + paddedWidth * 16) * kernelSize.height + 15).report(pSize);
}

OvkResult q3_ovkiFilter_64f_C1R(const double* pSrc, int srcStep, double* pDst, int dstStep, OvkSize2D dstRoiSize,
                                const double* pKernel, OvkSize2D kernelSize, OvkPoint2D anchor, uint8_t* pBuffer) {
    const KernelCall<double, double, double> call{layoutOf<C1>, {pSrc, srcStep},       {pDst, dstStep},
                                                  dstRoiSize,   {pKernel, kernelSize}, anchor};
    if (const OvkResult error = call.check()) return error;
    // Tested after the call, whose errors therefore win over a null buffer.
    if (!pBuffer) return ovkErrNullPointer;
    filterGenerally(call.region(), call.taps);
    return ovkOk;
}

// The types are spelled out because a braced list can't deduce them. Its order has to follow the
// members of KernelCall.
#define FLOAT_TAPS(name, From, To, L)                                                                                \
    OvkResult name(const From* pSrc, int srcStep, To* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, \
                   OvkSize2D kernelSize, OvkPoint2D anchor) {                                                        \
        return filter<From, To>(                                                                                     \
            {layoutOf<L>, {pSrc, srcStep}, {pDst, dstStep}, dstRoiSize, {pKernel, kernelSize}, anchor});             \
    }
// One T serves source and destination, and the divisor follows the braces as an argument of its
// own.
#define INTEGER_TAPS(name, T, L)                                                                                   \
    OvkResult name(const T* pSrc, int srcStep, T* pDst, int dstStep, OvkSize2D dstRoiSize, const int32_t* pKernel, \
                   OvkSize2D kernelSize, OvkPoint2D anchor, int divisor) {                                         \
        return filterAndDivide<T>(                                                                                 \
            {layoutOf<L>, {pSrc, srcStep}, {pDst, dstStep}, dstRoiSize, {pKernel, kernelSize}, anchor}, divisor);  \
    }

// Source and destination types differ only in 8s16s and 8u16s. These two, 32s and 8s come without
// AC4.
FLOAT_TAPS(q3_ovkiFilter_32f_C1R, float, float, C1)
FLOAT_TAPS(q3_ovkiFilter_32f_C3R, float, float, C3)
FLOAT_TAPS(q3_ovkiFilter_32f_C4R, float, float, C4)
FLOAT_TAPS(q3_ovkiFilter_32f_AC4R, float, float, AC4)
FLOAT_TAPS(q3_ovkiFilter32f_8u_C1R, uint8_t, uint8_t, C1)
FLOAT_TAPS(q3_ovkiFilter32f_8u_C3R, uint8_t, uint8_t, C3)
FLOAT_TAPS(q3_ovkiFilter32f_8u_C4R, uint8_t, uint8_t, C4)
FLOAT_TAPS(q3_ovkiFilter32f_8u_AC4R, uint8_t, uint8_t, AC4)
FLOAT_TAPS(q3_ovkiFilter32f_16s_C1R, int16_t, int16_t, C1)
FLOAT_TAPS(q3_ovkiFilter32f_16s_C3R, int16_t, int16_t, C3)
FLOAT_TAPS(q3_ovkiFilter32f_16s_C4R, int16_t, int16_t, C4)
FLOAT_TAPS(q3_ovkiFilter32f_16s_AC4R, int16_t, int16_t, AC4)
FLOAT_TAPS(q3_ovkiFilter32f_16u_C1R, uint16_t, uint16_t, C1)
FLOAT_TAPS(q3_ovkiFilter32f_16u_C3R, uint16_t, uint16_t, C3)
FLOAT_TAPS(q3_ovkiFilter32f_16u_C4R, uint16_t, uint16_t, C4)
FLOAT_TAPS(q3_ovkiFilter32f_16u_AC4R, uint16_t, uint16_t, AC4)
FLOAT_TAPS(q3_ovkiFilter32f_32s_C1R, int32_t, int32_t, C1)
FLOAT_TAPS(q3_ovkiFilter32f_32s_C3R, int32_t, int32_t, C3)
FLOAT_TAPS(q3_ovkiFilter32f_32s_C4R, int32_t, int32_t, C4)
FLOAT_TAPS(q3_ovkiFilter32f_8s_C1R, int8_t, int8_t, C1)
FLOAT_TAPS(q3_ovkiFilter32f_8s_C3R, int8_t, int8_t, C3)
FLOAT_TAPS(q3_ovkiFilter32f_8s_C4R, int8_t, int8_t, C4)
FLOAT_TAPS(q3_ovkiFilter32f_8s16s_C1R, int8_t, int16_t, C1)
FLOAT_TAPS(q3_ovkiFilter32f_8s16s_C3R, int8_t, int16_t, C3)
FLOAT_TAPS(q3_ovkiFilter32f_8s16s_C4R, int8_t, int16_t, C4)
FLOAT_TAPS(q3_ovkiFilter32f_8u16s_C1R, uint8_t, int16_t, C1)
FLOAT_TAPS(q3_ovkiFilter32f_8u16s_C3R, uint8_t, int16_t, C3)
FLOAT_TAPS(q3_ovkiFilter32f_8u16s_C4R, uint8_t, int16_t, C4)

INTEGER_TAPS(q3_ovkiFilter_8u_C1R, uint8_t, C1)
INTEGER_TAPS(q3_ovkiFilter_8u_C3R, uint8_t, C3)
INTEGER_TAPS(q3_ovkiFilter_8u_C4R, uint8_t, C4)
INTEGER_TAPS(q3_ovkiFilter_8u_AC4R, uint8_t, AC4)
INTEGER_TAPS(q3_ovkiFilter_16s_C1R, int16_t, C1)
INTEGER_TAPS(q3_ovkiFilter_16s_C3R, int16_t, C3)
INTEGER_TAPS(q3_ovkiFilter_16s_C4R, int16_t, C4)
INTEGER_TAPS(q3_ovkiFilter_16s_AC4R, int16_t, AC4)
INTEGER_TAPS(q3_ovkiFilter_16u_C1R, uint16_t, C1)
INTEGER_TAPS(q3_ovkiFilter_16u_C3R, uint16_t, C3)
INTEGER_TAPS(q3_ovkiFilter_16u_C4R, uint16_t, C4)
INTEGER_TAPS(q3_ovkiFilter_16u_AC4R, uint16_t, AC4)
