// Convolution along rows or columns.
//   taps/integers.h       integer taps on 8u
//   taps/separablesums.h  all others
#include <q3/filter/separable.h>

#include "filter/taps/integers.h"
#include "filter/taps/kernelcall.h"
#include "filter/taps/separablesums.h"

namespace ovk {
namespace {

// The two directions: how they lay out a kernel, what they check before all else, and their sums of floats.
struct Rows {
    // A kernel of n taps is n wide and 1 high. `Columns` has it 1 wide and n high, and from there
    // on the same call type serves both directions.
    static OvkSize2D sizeOf(int taps) { return {taps, 1}; }
    // The anchor moves along the same axis as the taps, and is 0 on the other.
    static OvkPoint2D anchorAt(int tap) { return {tap, 0}; }
    // Rows have no check of their own, so the order of their errors is that of KernelCall::check
    // alone.
    static bool refusesAtOnce(PixelLayout, OvkSize2D) { return false; }
    static void filter(const auto& region, const auto& taps) { filterAlongRows(region, taps); }
};
// Has the same static members as `Rows`, since `filter` and `filterAndDivide` take either as
// `Along` and call them by name.
struct Columns {
    static OvkSize2D sizeOf(int taps) { return {1, taps}; }
    static OvkPoint2D anchorAt(int tap) { return {0, tap}; }
    // With several channels and no alpha to keep, a width below 1 is reported ahead of all other
    // errors. A C3 call with width 0 and a null pointer therefore returns ovkErrSize. C1 and AC4
    // go straight on to the common check, and the height is not looked at here.
    static bool refusesAtOnce(PixelLayout layout, OvkSize2D roi) {
        return layout.channels > 1 && !layout.keepsAlpha && roi.width < 1;
    }
    static void filter(const auto& region, const auto& taps) { filterAlongColumns(region, taps); }
};

// The layout is a value in `call` and not a template parameter, so the exports for C1, C3, C4 and
// AC4 of one type and direction share a single instance.
template <class Along, class T, class Tap> [[gnu::noinline]] OvkResult filter(const KernelCall<T, T, Tap>& call) {
    // Has to come before the common check, as the first error found is the one returned.
    if (Along::refusesAtOnce(call.layout, call.roi)) return ovkErrSize;
    if (const OvkResult error = call.check()) return error;
    // The region is formed only once the check has passed, so no window is laid over arguments
    // that were refused.
    Along::filter(call.region(), call.taps);
    return ovkOk;
}

// Integer taps with a divisor. 8u is summed in integers and divided at the end, while the 16-bit
// types go over to float taps and join `filter`.
template <class Along, class T>
[[gnu::noinline]] OvkResult filterAndDivide(const KernelCall<T, T, int32_t>& call, int divisor) {
    // Asked here as well as in `filter`, because the branch for 8u does not pass through that
    // function. For the other types the second asking gives the same answer.
    if (Along::refusesAtOnce(call.layout, call.roi)) return ovkErrSize;
    if constexpr (sizeof(T) == 1) {
        // The divisor goes into the check here, before it is used to choose the kind of division.
        if (const OvkResult error = call.check(divisor)) return error;
        // A divisor of 16 is divided by exactly, one of 9 by way of its reciprocal.
        const Division::Kind kind = isPowerOfTwo(divisor) ? Division::exact : Division::byReciprocal;
        // No direction is passed: the taps carry it in their size, n x 1 or 1 x n, as sizeOf laid
        // them out.
        filterExactly(call.region(), call.taps, {kind, double(divisor)});
        return ovkOk;
    } else {
        // `filter<Along>` is handed over to be called with the float taps, and it makes the check
        // and runs the sums. Its result is returned as it is.
        return call.withFloatTaps(divisor, filter<Along>);
    }
}

}  // namespace
}  // namespace ovk

using namespace ovk;

// Defines one export. The braces fill a KernelCall in the order of its members: layout, source,
// destination, size, kernel, anchor. With kernelSize 5 and anchor 2, `Rows` gives a kernel of {5,
// 1} with its anchor at {2, 0}, and `Columns` one of {1, 5} at {0, 2}. Source and destination
// share the type T, while the taps have their own type, Tap.
#define FLOAT_TAPS(name, Along, Tap, T, L)                                                              \
    OvkResult name(const T* pSrc, int srcStep, T* pDst, int dstStep, OvkSize2D roi, const Tap* pKernel, \
                   int kernelSize, int anchor) {                                                        \
        return filter<Along, T, Tap>({layoutOf<L>,                                                      \
                                      {pSrc, srcStep},                                                  \
                                      {pDst, dstStep},                                                  \
                                      roi,                                                              \
                                      {pKernel, Along::sizeOf(kernelSize)},                             \
                                      Along::anchorAt(anchor)});                                        \
    }
// As FLOAT_TAPS, but the taps are always int32_t, and the divisor goes beside the call and not
// into it.
#define INTEGER_TAPS(name, Along, T, L)                                                                     \
    OvkResult name(const T* pSrc, int srcStep, T* pDst, int dstStep, OvkSize2D roi, const int32_t* pKernel, \
                   int kernelSize, int anchor, int divisor) {                                               \
        return filterAndDivide<Along, T>({layoutOf<L>,                                                      \
                                          {pSrc, srcStep},                                                  \
                                          {pDst, dstStep},                                                  \
                                          roi,                                                              \
                                          {pKernel, Along::sizeOf(kernelSize)},                             \
                                          Along::anchorAt(anchor)},                                         \
                                         divisor);                                                          \
    }

// A name with Row32f or Column32f has float taps on integer pixels; in the other names of this
// table the taps have the type of the pixels. Doubles come with one channel only. In the table of
// INTEGER_TAPS the 8u lines take the exact path of filterAndDivide and the 16s and 16u lines the
// one through floats.
FLOAT_TAPS(q3_ovkiFilterRow_32f_C1R, Rows, float, float, C1)
FLOAT_TAPS(q3_ovkiFilterRow_32f_C3R, Rows, float, float, C3)
FLOAT_TAPS(q3_ovkiFilterRow_32f_C4R, Rows, float, float, C4)
FLOAT_TAPS(q3_ovkiFilterRow_32f_AC4R, Rows, float, float, AC4)
FLOAT_TAPS(q3_ovkiFilterColumn_32f_C1R, Columns, float, float, C1)
FLOAT_TAPS(q3_ovkiFilterColumn_32f_C3R, Columns, float, float, C3)
FLOAT_TAPS(q3_ovkiFilterColumn_32f_C4R, Columns, float, float, C4)
FLOAT_TAPS(q3_ovkiFilterColumn_32f_AC4R, Columns, float, float, AC4)
FLOAT_TAPS(q3_ovkiFilterRow_64f_C1R, Rows, double, double, C1)
FLOAT_TAPS(q3_ovkiFilterColumn_64f_C1R, Columns, double, double, C1)

FLOAT_TAPS(q3_ovkiFilterRow32f_8u_C1R, Rows, float, uint8_t, C1)
FLOAT_TAPS(q3_ovkiFilterRow32f_8u_C3R, Rows, float, uint8_t, C3)
FLOAT_TAPS(q3_ovkiFilterRow32f_8u_C4R, Rows, float, uint8_t, C4)
FLOAT_TAPS(q3_ovkiFilterRow32f_8u_AC4R, Rows, float, uint8_t, AC4)
FLOAT_TAPS(q3_ovkiFilterRow32f_16s_C1R, Rows, float, int16_t, C1)
FLOAT_TAPS(q3_ovkiFilterRow32f_16s_C3R, Rows, float, int16_t, C3)
FLOAT_TAPS(q3_ovkiFilterRow32f_16s_C4R, Rows, float, int16_t, C4)
FLOAT_TAPS(q3_ovkiFilterRow32f_16s_AC4R, Rows, float, int16_t, AC4)
FLOAT_TAPS(q3_ovkiFilterRow32f_16u_C1R, Rows, float, uint16_t, C1)
FLOAT_TAPS(q3_ovkiFilterRow32f_16u_C3R, Rows, float, uint16_t, C3)
FLOAT_TAPS(q3_ovkiFilterRow32f_16u_C4R, Rows, float, uint16_t, C4)
FLOAT_TAPS(q3_ovkiFilterRow32f_16u_AC4R, Rows, float, uint16_t, AC4)
FLOAT_TAPS(q3_ovkiFilterColumn32f_8u_C1R, Columns, float, uint8_t, C1)
FLOAT_TAPS(q3_ovkiFilterColumn32f_8u_C3R, Columns, float, uint8_t, C3)
FLOAT_TAPS(q3_ovkiFilterColumn32f_8u_C4R, Columns, float, uint8_t, C4)
FLOAT_TAPS(q3_ovkiFilterColumn32f_8u_AC4R, Columns, float, uint8_t, AC4)
FLOAT_TAPS(q3_ovkiFilterColumn32f_16s_C1R, Columns, float, int16_t, C1)
FLOAT_TAPS(q3_ovkiFilterColumn32f_16s_C3R, Columns, float, int16_t, C3)
FLOAT_TAPS(q3_ovkiFilterColumn32f_16s_C4R, Columns, float, int16_t, C4)
FLOAT_TAPS(q3_ovkiFilterColumn32f_16s_AC4R, Columns, float, int16_t, AC4)
FLOAT_TAPS(q3_ovkiFilterColumn32f_16u_C1R, Columns, float, uint16_t, C1)
FLOAT_TAPS(q3_ovkiFilterColumn32f_16u_C3R, Columns, float, uint16_t, C3)
FLOAT_TAPS(q3_ovkiFilterColumn32f_16u_C4R, Columns, float, uint16_t, C4)
FLOAT_TAPS(q3_ovkiFilterColumn32f_16u_AC4R, Columns, float, uint16_t, AC4)

INTEGER_TAPS(q3_ovkiFilterRow_8u_C1R, Rows, uint8_t, C1)
INTEGER_TAPS(q3_ovkiFilterRow_8u_C3R, Rows, uint8_t, C3)
INTEGER_TAPS(q3_ovkiFilterRow_8u_C4R, Rows, uint8_t, C4)
INTEGER_TAPS(q3_ovkiFilterRow_8u_AC4R, Rows, uint8_t, AC4)
INTEGER_TAPS(q3_ovkiFilterRow_16s_C1R, Rows, int16_t, C1)
INTEGER_TAPS(q3_ovkiFilterRow_16s_C3R, Rows, int16_t, C3)
INTEGER_TAPS(q3_ovkiFilterRow_16s_C4R, Rows, int16_t, C4)
INTEGER_TAPS(q3_ovkiFilterRow_16s_AC4R, Rows, int16_t, AC4)
INTEGER_TAPS(q3_ovkiFilterRow_16u_C1R, Rows, uint16_t, C1)
INTEGER_TAPS(q3_ovkiFilterRow_16u_C3R, Rows, uint16_t, C3)
INTEGER_TAPS(q3_ovkiFilterRow_16u_C4R, Rows, uint16_t, C4)
INTEGER_TAPS(q3_ovkiFilterRow_16u_AC4R, Rows, uint16_t, AC4)
INTEGER_TAPS(q3_ovkiFilterColumn_8u_C1R, Columns, uint8_t, C1)
INTEGER_TAPS(q3_ovkiFilterColumn_8u_C3R, Columns, uint8_t, C3)
INTEGER_TAPS(q3_ovkiFilterColumn_8u_C4R, Columns, uint8_t, C4)
INTEGER_TAPS(q3_ovkiFilterColumn_8u_AC4R, Columns, uint8_t, AC4)
INTEGER_TAPS(q3_ovkiFilterColumn_16s_C1R, Columns, int16_t, C1)
INTEGER_TAPS(q3_ovkiFilterColumn_16s_C3R, Columns, int16_t, C3)
INTEGER_TAPS(q3_ovkiFilterColumn_16s_C4R, Columns, int16_t, C4)
INTEGER_TAPS(q3_ovkiFilterColumn_16s_AC4R, Columns, int16_t, AC4)
INTEGER_TAPS(q3_ovkiFilterColumn_16u_C1R, Columns, uint16_t, C1)
INTEGER_TAPS(q3_ovkiFilterColumn_16u_C3R, Columns, uint16_t, C3)
INTEGER_TAPS(q3_ovkiFilterColumn_16u_C4R, Columns, uint16_t, C4)
INTEGER_TAPS(q3_ovkiFilterColumn_16u_AC4R, Columns, uint16_t, AC4)
