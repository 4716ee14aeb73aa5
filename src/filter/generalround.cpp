// Convolution with a kernel and a rounding of the caller's. The sums need none of the buffer that callers are told of.
//   taps/integers.h  integer taps
//   taps/general.h   float taps
#include <q3/filter/generalround.h>

#include "filter/taps/general.h"
#include "filter/taps/integers.h"
#include "filter/taps/kernelcall.h"
#include "frame/arguments.h"
#include "frame/size.h"

namespace ovk {
namespace {

// Runs after the check of the call itself, so errors in sizes, images or kernel come before those
// of rounding and buffer. The buffer is tested for null and not used further, yet callers have to
// pass one.
OvkResult checkRest(OvkRounding rounding, const uint8_t* buffer) {
    if (!isRounding(rounding)) return ovkErrRoundMode;
    return buffer ? ovkOk : ovkErrNullPointer;
}

// The layout travels inside the call as a value, so the four layouts of a pixel type share one
// instance. The rounding goes straight to the sums, as float taps bring no divisor.
template <class T>
[[gnu::noinline]] OvkResult filter(const KernelCall<T, T, float>& call, OvkRounding rounding, const uint8_t* buffer) {
    if (const OvkResult error = call.check()) return error;
    if (const OvkResult error = checkRest(rounding, buffer)) return error;
    filterGenerally(call.region(), call.taps, rounding);
    return ovkOk;
}

// Chooses the division for a whole call. Unlike the filters with border, it keeps the caller's
// rounding in each case, and what varies is the precision in which the divisor is applied.
template <class T, class Tap>
Division divisionOf(const KernelCall<T, T, Tap>& call, int divisor, SumRounding rounding) {
    // The scan over the taps stands last, so it is skipped for 16u and for regions that are too
    // narrow.
    const bool isCommon = !std::is_same_v<T, uint16_t> && call.isWideEnough() && areCommonAndLight(call.taps);
    // A power of two takes the exact way even with common taps: a float holds such a divisor
    // without loss, so single precision would have nothing to round in it.
    if (!isCommon || isPowerOfTwo(divisor)) return {Division::exact, double(divisor), rounding};
    // 8u is divided in single precision. 16s keeps the exact kind, but its divisor is first
    // rounded to float: up to 2^24 that changes nothing, while 16777217 becomes 16777216.
    return {sizeof(T) == 1 ? Division::singlePrecision : Division::exact, float(divisor), rounding};
}

template <class T, class Tap>
[[gnu::noinline]] OvkResult filterAndDivide(const KernelCall<T, T, Tap>& call, int divisor, OvkRounding rounding,
                                            const uint8_t* buffer) {
    // The divisor is checked together with the call, before divisionOf looks at it or at the taps.
    if (const OvkResult error = call.check(divisor)) return error;
    if (const OvkResult error = checkRest(rounding, buffer)) return error;
    // The division is settled once here, from the width of the whole region, and then holds for
    // all its rows.
    filterExactly(call.region(), call.taps, divisionOf(call, divisor, SumRounding::of(rounding)));
    return ovkOk;
}

// 16 bytes for every tap, some rows of sums of 4 bytes, and some bytes to spare.
OvkResult reportSize(OvkSize2D kernel, int roiWidth, int channels, int sumRows, int spare, int* pSize) {
    if (const OvkResult error = checkBufferQuery(kernel, roiWidth, pSize)) return error;
    // Size is made from the first factor of each product, so the multiplication isn't done in int
    // and a result too large is left for report to refuse. A 3 x 3 kernel, a width of 100, one
    // channel, 2 rows and 43 to spare give 144 + 800 + 43 = 987 bytes.
    return (Size(kernel.width) * kernel.height * 16 + Size(roiWidth) * channels * sumRows * 4 + spare).report(pSize);
}

}  // namespace
}  // namespace ovk

using namespace ovk;

// The inner braces build the call in the order of its fields: layout, source, destination, region,
// kernel with its size, anchor. Swapping two fields of like type would still compile.
#define FLOAT_TAPS(name, T, L)                                                                                       \
    OvkResult name(const T* pSrc, int srcStep, T* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel,     \
                   OvkSize2D kernelSize, OvkPoint2D anchor, OvkRounding roundMode, uint8_t* pBuffer) {               \
        return filter<T>({layoutOf<L>, {pSrc, srcStep}, {pDst, dstStep}, dstRoiSize, {pKernel, kernelSize}, anchor}, \
                         roundMode, pBuffer);                                                                        \
    }
// The macro takes the tap type before the pixel type, but filterAndDivide wants them the other way
// round. An entry with both in the wrong order would read pixels as taps.
#define INTEGER_TAPS(name, Tap, T, L)                                                                               \
    OvkResult name(const T* pSrc, int srcStep, T* pDst, int dstStep, OvkSize2D dstRoiSize, const Tap* pKernel,      \
                   OvkSize2D kernelSize, OvkPoint2D anchor, int divisor, OvkRounding roundMode, uint8_t* pBuffer) { \
        return filterAndDivide<T, Tap>(                                                                             \
            {layoutOf<L>, {pSrc, srcStep}, {pDst, dstStep}, dstRoiSize, {pKernel, kernelSize}, anchor}, divisor,    \
            roundMode, pBuffer);                                                                                    \
    }
// sumRows and spare are given per entry because they differ with types and layouts. They shape the
// reported size alone, and the filters don't look at them.
#define BUFFER_SIZE(name, L, sumRows, spare)                                               \
    OvkResult name(OvkSize2D kernelSize, int roiWidth, int* pBufferSize) {                 \
        return reportSize(kernelSize, roiWidth, L::channels, sumRows, spare, pBufferSize); \
    }

// Pixel types and layouts are fixed here, three types by four layouts for each kind of taps.
// Integer taps are int16_t on 8u and int32_t on 16s and 16u.
FLOAT_TAPS(q3_ovkiFilter_Round32f_8u_C1R, uint8_t, C1)
FLOAT_TAPS(q3_ovkiFilter_Round32f_8u_C3R, uint8_t, C3)
FLOAT_TAPS(q3_ovkiFilter_Round32f_8u_C4R, uint8_t, C4)
FLOAT_TAPS(q3_ovkiFilter_Round32f_8u_AC4R, uint8_t, AC4)
FLOAT_TAPS(q3_ovkiFilter_Round32f_16s_C1R, int16_t, C1)
FLOAT_TAPS(q3_ovkiFilter_Round32f_16s_C3R, int16_t, C3)
FLOAT_TAPS(q3_ovkiFilter_Round32f_16s_C4R, int16_t, C4)
FLOAT_TAPS(q3_ovkiFilter_Round32f_16s_AC4R, int16_t, AC4)
FLOAT_TAPS(q3_ovkiFilter_Round32f_16u_C1R, uint16_t, C1)
FLOAT_TAPS(q3_ovkiFilter_Round32f_16u_C3R, uint16_t, C3)
FLOAT_TAPS(q3_ovkiFilter_Round32f_16u_C4R, uint16_t, C4)
FLOAT_TAPS(q3_ovkiFilter_Round32f_16u_AC4R, uint16_t, AC4)

INTEGER_TAPS(q3_ovkiFilter_Round16s_8u_C1R, int16_t, uint8_t, C1)
INTEGER_TAPS(q3_ovkiFilter_Round16s_8u_C3R, int16_t, uint8_t, C3)
INTEGER_TAPS(q3_ovkiFilter_Round16s_8u_C4R, int16_t, uint8_t, C4)
INTEGER_TAPS(q3_ovkiFilter_Round16s_8u_AC4R, int16_t, uint8_t, AC4)
INTEGER_TAPS(q3_ovkiFilter_Round32s_16s_C1R, int32_t, int16_t, C1)
INTEGER_TAPS(q3_ovkiFilter_Round32s_16s_C3R, int32_t, int16_t, C3)
INTEGER_TAPS(q3_ovkiFilter_Round32s_16s_C4R, int32_t, int16_t, C4)
INTEGER_TAPS(q3_ovkiFilter_Round32s_16s_AC4R, int32_t, int16_t, AC4)
INTEGER_TAPS(q3_ovkiFilter_Round32s_16u_C1R, int32_t, uint16_t, C1)
INTEGER_TAPS(q3_ovkiFilter_Round32s_16u_C3R, int32_t, uint16_t, C3)
INTEGER_TAPS(q3_ovkiFilter_Round32s_16u_C4R, int32_t, uint16_t, C4)
INTEGER_TAPS(q3_ovkiFilter_Round32s_16u_AC4R, int32_t, uint16_t, AC4)

BUFFER_SIZE(q3_ovkiFilterRoundGetBufSize32f_8u_C1R, C1, 2, 43)
BUFFER_SIZE(q3_ovkiFilterRoundGetBufSize32f_8u_C3R, C3, 2, 43)
BUFFER_SIZE(q3_ovkiFilterRoundGetBufSize32f_8u_C4R, C4, 2, 15)
BUFFER_SIZE(q3_ovkiFilterRoundGetBufSize32f_8u_AC4R, AC4, 2, 15)
BUFFER_SIZE(q3_ovkiFilterRoundGetBufSize32f_16s_C1R, C1, 2, 43)
BUFFER_SIZE(q3_ovkiFilterRoundGetBufSize32f_16s_C3R, C3, 2, 43)
BUFFER_SIZE(q3_ovkiFilterRoundGetBufSize32f_16s_C4R, C4, 2, 15)
BUFFER_SIZE(q3_ovkiFilterRoundGetBufSize32f_16s_AC4R, AC4, 2, 15)
BUFFER_SIZE(q3_ovkiFilterRoundGetBufSize32f_16u_C1R, C1, 2, 43)
BUFFER_SIZE(q3_ovkiFilterRoundGetBufSize32f_16u_C3R, C3, 2, 43)
BUFFER_SIZE(q3_ovkiFilterRoundGetBufSize32f_16u_C4R, C4, 2, 15)
BUFFER_SIZE(q3_ovkiFilterRoundGetBufSize32f_16u_AC4R, AC4, 2, 15)
BUFFER_SIZE(q3_ovkiFilterRoundGetBufSize16s_8u_C1R, C1, 1, 15)
BUFFER_SIZE(q3_ovkiFilterRoundGetBufSize16s_8u_C3R, C3, 1, 15)
BUFFER_SIZE(q3_ovkiFilterRoundGetBufSize16s_8u_C4R, C4, 1, 15)
BUFFER_SIZE(q3_ovkiFilterRoundGetBufSize16s_8u_AC4R, AC4, 1, 15)
BUFFER_SIZE(q3_ovkiFilterRoundGetBufSize32s_16s_C1R, C1, 1, 31)
BUFFER_SIZE(q3_ovkiFilterRoundGetBufSize32s_16s_C3R, C3, 1, 31)
BUFFER_SIZE(q3_ovkiFilterRoundGetBufSize32s_16s_C4R, C4, 1, 31)
BUFFER_SIZE(q3_ovkiFilterRoundGetBufSize32s_16s_AC4R, AC4, 1, 31)
BUFFER_SIZE(q3_ovkiFilterRoundGetBufSize32s_16u_C1R, C1, 2, 43)
BUFFER_SIZE(q3_ovkiFilterRoundGetBufSize32s_16u_C3R, C3, 2, 43)
BUFFER_SIZE(q3_ovkiFilterRoundGetBufSize32s_16u_C4R, C4, 2, 43)
BUFFER_SIZE(q3_ovkiFilterRoundGetBufSize32s_16u_AC4R, AC4, 2, 43)
