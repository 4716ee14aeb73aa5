// Divides images by images and constants.
#include <q3/arith/divide.h>

#include <bit>
#include <functional>

#include "frame/arguments.h"
#include "frame/rows.h"
#include "vector/divide.h"

namespace ovk {
namespace {

// dst = op(dividend, divisor), where op tells of a divisor of 0. An alpha that is kept is none.
template <class Layout, class T, class Op, class Divisor>
OvkResult mapQuotient(Image<const T> dividend, const Divisor& divisor, Image<T> dst, OvkSize2D roi, const Op& op,
                      const bool& zeroDivisor) {
    // A whole vector is divided at once, so the alphas go through the division too. Their divisors
    // are filled with ones: 0xFF for bytes, -1 for 16s, a NaN for floats. None of these equals 0,
    // so an alpha of 0 in the divisor does not lead to the warning.
    if constexpr (Layout::keepsAlpha) {
        const __m128i alpha = ~bits(colourBits<T>());
        mapImage<Layout>(
            dst, roi, [=](Vec<T> x, Vec<T> y) { return op(x, (Vec<T>)(bits(y) | alpha)); }, dividend, divisor);
    } else {
        mapImage<Layout>(dst, roi, op, dividend, divisor);
    }
    // The flag comes by reference and is read only after the rows are done, as a copy taken at the
    // call would still be false. The warning does not stop the work: the quotients have been
    // written by then.
    return zeroDivisor ? ovkWarnZeroDivisor : ovkOk;
}

// dst = dividend / divisor * 2^-scaleFactor
template <class Layout, class T, class Divisor>
OvkResult quotient(Image<const T> dividend, const Divisor& divisor, Image<T> dst, OvkSize2D roi, int scaleFactor,
                   OvkRounding rounding = ovkRoundNearestEven) {
    // Divide gets this flag to report a divisor of 0, and mapQuotient reads the same one at the
    // end, so it has to outlive both.
    bool zeroDivisor = false;
    OvkResult result = ovkOk;
    // The type of op is left to withScale, so the callback is generic, and it stores its result in
    // a captured variable instead of returning it.
    withScale<T>(scaleFactor, Divide{zeroDivisor, rounding},
                 [&](const auto& op) { result = mapQuotient<Layout>(dividend, divisor, dst, roi, op, zeroDivisor); });
    return result;
}

// The same for 16u where the channels are not alike: halves go to even, and what lies within 2^-16 of a half counts as
// one. The arithmetic has to round toward zero.
template <class Real> struct QuotientOf16Places {
    // A reference, so that copies of the functor, such as the one that the lambda in mapQuotient
    // captures, still set the flag of quotientOf16Places.
    bool& zeroDivisor;
    // This is 2^-scaleFactor. A power of two multiplies a 16-bit dividend without error, so only
    // the division after it is rounded.
    Real scale;
    // With a scale of 1, 5 / 2 = 2.5 becomes 2.99998 and 3.00002, cut off to 2 and 3, of which the
    // even 2 is taken. 7 / 2 = 3.5 gives 3 and 4, and so 4. 32768 / 65535 = 0.500008 also counts
    // as a half: it gives 0 and 1, and so 0, where plain rounding would give 1.
    Vec<uint16_t> operator()(Vec<uint16_t> dividend, Vec<uint16_t> divisor) const {
        // The quotient is held at 65535 before it becomes an integer, since 65535 scaled by 2^32
        // would not fit into 32 bits.
        const auto exact =
            eachVector(convert<Real>(dividend), convert<Real>(divisor),
                       [this](Vec<Real> x, Vec<Real> y) { return min(x * scale / y, all<Real>(65535)); });
        // Adds slightly less or slightly more than a half and drops the fraction, so the two
        // integers differ only near a half. If low is odd, low | ~1 has every bit set and high
        // stays. If low is even, the lowest bit of high is cleared, which turns low + 1 back into
        // low.
        const auto plus = [&](Real half) { return cutOff(eachVector(exact, [=](Vec<Real> x) { return x + half; })); };
        // Where the two differ, the even one.
        const auto even = eachVector(plus(0x7FFFp-16), plus(0x8001p-16),
                                     [](Vec<int32_t> low, Vec<int32_t> high) { return high & (low | ~1); });
        // byZero needs the operands as well as the quotients: 65535 / 0 has been held at 65535
        // above and can no longer be told from 65535 / 1.
        return byZero<uint16_t>(narrowSat(Widened<uint16_t>{part(even, 0), part(even, 1)}), dividend, divisor,
                                zeroDivisor);
    }
};
// Serves AC4, and also C3 and C4 when they are divided by constants that differ from each other.
template <class Layout, class Divisor>
OvkResult quotientOf16Places(Image<const uint16_t> dividend, const Divisor& divisor, Image<uint16_t> dst, OvkSize2D roi,
                             int scaleFactor) {
    bool zeroDivisor = false;
    // Beyond these limits the results no longer change. At -32 even the smallest quotient, 1 /
    // 65535, is scaled to 65537 and so held at 65535. At 17 the largest, 65535, becomes 0.49999
    // and gives 0.
    const double scale = std::ldexp(1, -std::clamp(scaleFactor, -32, 17));
    // Has to be in force before run is called. Rounded to nearest, a sum just below a whole number
    // could reach it, and cutting off would then give 1 too many. The object has a name so that it
    // lives until the function returns.
    const RoundingMode mode(RoundingMode::towardZero);
    const auto run = [&](auto op) { return mapQuotient<Layout>(dividend, divisor, dst, roi, op, zeroDivisor); };
    // Floats have 16 places below 256. Above, only a quotient that is scaled up further can be that near to a half.
    if (scaleFactor >= -4) return run(QuotientOf16Places<float>{zeroDivisor, (float)scale});
    // Here the scale is at least 32. A double has 53 significant bits, so even beside a quotient
    // of 65535, which takes 16, far more than 16 places are left.
    return run(QuotientOf16Places<double>{zeroDivisor, scale});
}

// The same by a constant, from its rounded reciprocal.
template <class Layout, class T>
OvkResult quotientByReciprocal(Image<const T> src, T value, Image<T> dst, OvkSize2D roi, int scaleFactor) {
    // The value must not be 0: divideByConstant has checked that, and divide passes 1. It can be
    // negative for 16s, which is why the size of the factor is tested below and not the factor
    // itself.
    const float factor = std::ldexp(1.f, -std::clamp(scaleFactor, -32, 17)) / value;
    const auto exact = [=](Vec<T> x) {
        return eachVector(convert<float>(x), [=](Vec<float> v) { return v * factor; });
    };
    // The largest element is 65535, and 65535 * 2^15 = 2147450880 is still below 2^31. A value of
    // 1 with a scaleFactor of -14 gives 16384 and passes; with -15 it gives 32768 and takes the
    // other branch.
    if (std::abs(factor) < 0x1p15f) {  // so that no quotient leaves 32 bits
        const auto rounded = [=](Vec<T> x) {
            const auto quotient = toIntegers(exact(x));
            // The integers can lie far outside the element type, so they have to be narrowed with
            // saturation, not by dropping their high bits.
            return narrowSat(Widened<T>{part(quotient, 0), part(quotient, 1)});
        };
        mapImage<Layout>(dst, roi, rounded, src);
    } else {
        mapImage<Layout>(
            dst, roi, [=](Vec<T> x) { return convert<T>(exact(x)); }, src);
    }
    // There is no warning to give, as the only divisor is a constant other than 0.
    return ovkOk;
}

// The divisor comes first here, as in the public functions, while quotient takes the dividend
// first. Both have the same type, so the compiler would not notice if they were swapped.
template <class Layout, class T>
OvkResult divideRounded(Image<const T> divisor, Image<const T> dividend, Image<T> dst, OvkSize2D roi,
                        OvkRounding rounding, int scaleFactor) {
    if (const OvkResult error = checkRegionFirst(roi, divisor, dividend, dst)) return error;
    // Tested after the region, so a call that is wrong in both reports the region. Both tests come
    // before anything is written.
    if (!isRounding(rounding)) return ovkErrRoundMode;
    return quotient<Layout>(dividend, divisor, dst, roi, scaleFactor, rounding);
}

// Floats use the default scaleFactor of 0, since their public functions have no such parameter.
template <class Layout, class T>
OvkResult divide(Image<const T> divisor, Image<const T> dividend, Image<T> dst, OvkSize2D roi, int scaleFactor = 0) {
    return divideRounded<Layout>(divisor, dividend, dst, roi, ovkRoundNearestEven, scaleFactor);
}

// For 16u this overload wins over the one above, because its template parameter is constrained.
// The functions with a rounding mode do not come here: they call divideRounded directly, for 16u
// too, and so have its checks.
template <class Layout, std::same_as<uint16_t> T>
OvkResult divide(Image<const T> divisor, Image<const T> dividend, Image<T> dst, OvkSize2D roi, int scaleFactor) {
    // Comes before the pointers are looked at, so for these layouts an empty region is reported as
    // such even if a pointer is null. For the others it is left to the next check.
    if (areAllAlike<Layout> && isEmpty(roi)) return ovkErrSize;
    // Only the addresses are handed over, so no step can be refused here.
    if (const OvkResult error = checkWithAnyStep(roi, divisor.data, dividend.data, dst.data)) return error;
    // An ordinary if, so the code below is compiled for every layout but reached only by those
    // that keep their alpha.
    if (!Layout::keepsAlpha) return quotient<Layout>(dividend, divisor, dst, roi, scaleFactor);
    // Above 16 every result is 0, and the divisors are not looked at.
    if (scaleFactor > 16) return quotientByReciprocal<Layout, T>(dividend, 1, dst, roi, scaleFactor);
    // From here scaleFactor is at most 16, so the upper limit in quotientOf16Places matters only
    // to divideByConstant.
    return quotientOf16Places<Layout>(dividend, divisor, dst, roi, scaleFactor);
}

// Bytes by constants, from reciprocals that are rounded up. The quotients have so many places after the point that
// their error is below the last one, and that only a half is so near to a half. Returns whether the constants allow for
// that.
template <class Layout>
bool divideBytes(Image<const uint8_t> src, const uint8_t* value, Image<uint8_t> dst, OvkSize2D roi) {
    // All channels share one number of places, so the smallest constant decides how many fit and
    // the largest how many are needed.
    const auto [least, most] = std::minmax_element(value, value + colours<Layout>);
    // For a least constant of 10, which has 4 bits, this gives 9 places. The quotients stay below
    // 2^15 as signed words: 255 * 2^places / least is at most 255 * 64 = 16320.
    const int places = 5 + std::bit_width(*least);
    // A quotient by v that is not a half is at least 1 / (2v) away from one, and that must not be
    // less than the last place. Constants of 1 and 40 fail, as 1 allows only 6 places and so at
    // most 32. A single constant always passes. Nothing has been written yet when this returns
    // false.
    if (*most > 1 << (places - 1)) return false;
    uint16_t reciprocal[colours<Layout>];
    // Adding value - 1 rounds the division up. For 10 and 9 places it is 131081 / 10 = 13108. The
    // largest possible reciprocal is 16384, so it fits into 16 bits.
    for (int c = 0; c < colours<Layout>; ++c) reciprocal[c] = ((256 << places) + value[c] - 1) / value[c];
    const auto divide = [rounded = ScaleDown<int16_t>(places)](Vec<uint8_t> x, const Block<uint16_t, 16>& reciprocals) {
        // The byte stands in the high half of its word, which is 256 times its value. With the 256
        // in the reciprocal this makes up for the 16 bits that multiplyHigh drops. For 25 / 10:
        // 6400 * 13108 / 65536 is 1280 after the cut, which is 2.5 * 2^9, an exact half.
        const auto quotient = [&](Vec<uint8_t> timesHigh, int i) {
            return rounded((Vec<int16_t>)multiplyHigh((Vec<uint16_t>)timesHigh, part(reciprocals, i)));
        };
        // The zeros go first in the interleaving, to become the low bytes. The low and high halves
        // of the vector each take their own part of the reciprocals.
        return narrowSat(Widened<uint8_t>{quotient(interleaveLow(Vec<uint8_t>{}, x), 0),
                                          quotient(interleaveHigh(Vec<uint8_t>{}, x), 1)});
    };
    mapImage<Layout>(dst, roi, divide, src, constantsOf<Layout>(reciprocal));
    return true;
}

// Looks at the constants of the colours only. For floats -0 counts as 0 too.
template <class Layout, class T> bool anyZero(const T* value) {
    return std::any_of(value, value + colours<Layout>, [](T x) { return x == 0; });
}

// A constant of 0 is an error and leaves the destination untouched, unlike a 0 in a divisor image,
// which is only warned of. The pointer has to be tested before the constants are read.
template <class Layout, class T>
OvkResult divideByConstant(Image<const T> src, const T* value, Image<T> dst, OvkSize2D roi, int scaleFactor) {
    if (anyNull(value)) return ovkErrNullPointer;
    if (const OvkResult error = checkRegionFirst(roi, src, dst)) return error;
    if (anyZero<Layout>(value)) return ovkErrZeroConstDivisor;
    if constexpr (std::is_same_v<T, int16_t> && Layout::channels == 1)
        return quotientByReciprocal<Layout>(src, *value, dst, roi, scaleFactor);
    // The reciprocals of divideBytes have no scale in them, so it is tried only without one. It
    // writes the image as part of this condition; if it returns false, the general division below
    // does the work.
    if constexpr (std::is_same_v<T, uint8_t>)
        if (scaleFactor == 0 && divideBytes<Layout>(src, value, dst, roi)) return ovkOk;
    return quotient<Layout>(src, constantsOf<Layout>(value), dst, roi, scaleFactor);
}

// The overload for 16u. The constants are checked together with the images, again without steps.
template <class Layout, std::same_as<uint16_t> T>
OvkResult divideByConstant(Image<const T> src, const T* value, Image<T> dst, OvkSize2D roi, int scaleFactor) {
    if (const OvkResult error = checkWithAnyStep(roi, src.data, value, dst.data)) return error;
    if (anyZero<Layout>(value)) return ovkErrZeroConstDivisor;
    // For C1 the compared range is empty and therefore equal, so C1 always goes this way. C3 goes
    // this way with 3, 3, 3 but not with 3, 3, 5. The two ways treat quotients near a half
    // differently, so moving a case from one to the other can change results.
    if (!Layout::keepsAlpha && std::equal(value + 1, value + colours<Layout>, value))
        return quotientByReciprocal<Layout>(src, *value, dst, roi, scaleFactor);
    return quotientOf16Places<Layout>(src, constantsOf<Layout>(value), dst, roi, scaleFactor);
}

// Floats are multiplied by reciprocals. As 1 / x is itself rounded, a result can differ in its
// last place from that of divide with an image full of x.
template <class Layout>
OvkResult divideByConstant(Image<const float> src, const float* value, Image<float> dst, OvkSize2D roi) {
    if (anyNull(value)) return ovkErrNullPointer;
    if (const OvkResult error = checkRegionFirst(roi, src, dst)) return error;
    if (anyZero<Layout>(value)) return ovkErrZeroConstDivisor;
    float reciprocal[colours<Layout>];
    // Relies on the test for 0 above, without which a reciprocal would be infinite.
    std::transform(value, value + colours<Layout>, reciprocal, [](float x) { return 1 / x; });
    mapImage<Layout>(dst, roi, std::multiplies<>{}, src, constantsOf<Layout, float>(reciprocal));
    return ovkOk;
}

}  // namespace
}  // namespace ovk

using namespace ovk;

// The first source is the divisor: pDst = pSrc2 / pSrc1.
#define IMAGES(name, T, L)                                                                                \
    OvkResult name(const T* pSrc1, int src1Step, const T* pSrc2, int src2Step, T* pDst, int dstStep,      \
                   OvkSize2D roiSize, int scaleFactor) {                                                  \
        return divide<L, T>({pSrc1, src1Step}, {pSrc2, src2Step}, {pDst, dstStep}, roiSize, scaleFactor); \
    }
// The image that is overwritten is the dividend, and pSrc is the divisor.
#define IN_PLACE(name, T, L)                                                                                      \
    OvkResult name(const T* pSrc, int srcStep, T* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor) {  \
        return divide<L, T>({pSrc, srcStep}, {pSrcDst, srcDstStep}, {pSrcDst, srcDstStep}, roiSize, scaleFactor); \
    }
#define FLOAT_IMAGES(name, L)                                                                                    \
    OvkResult name(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, float* pDst, int dstStep, \
                   OvkSize2D roiSize) {                                                                          \
        return divide<L, float>({pSrc1, src1Step}, {pSrc2, src2Step}, {pDst, dstStep}, roiSize);                 \
    }
#define FLOAT_IN_PLACE(name, L)                                                                          \
    OvkResult name(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, OvkSize2D roiSize) {  \
        return divide<L, float>({pSrc, srcStep}, {pSrcDst, srcDstStep}, {pSrcDst, srcDstStep}, roiSize); \
    }
// Calls divideRounded and not divide, which has no rounding mode to pass on.
#define ROUNDED(name, T, L)                                                                                 \
    OvkResult name(const T* pSrc1, int src1Step, const T* pSrc2, int src2Step, T* pDst, int dstStep,        \
                   OvkSize2D roiSize, OvkRounding rndMode, int scaleFactor) {                               \
        return divideRounded<L, T>({pSrc1, src1Step}, {pSrc2, src2Step}, {pDst, dstStep}, roiSize, rndMode, \
                                   scaleFactor);                                                            \
    }
#define ROUNDED_IN_PLACE(name, T, L)                                                                                \
    OvkResult name(const T* pSrc, int srcStep, T* pSrcDst, int srcDstStep, OvkSize2D roiSize, OvkRounding rndMode,  \
                   int scaleFactor) {                                                                               \
        return divideRounded<L, T>({pSrc, srcStep}, {pSrcDst, srcDstStep}, {pSrcDst, srcDstStep}, roiSize, rndMode, \
                                   scaleFactor);                                                                    \
    }
// arrayOf gives the pointer that divideByConstant expects, whatever form Constants has for the
// layout.
#define CONSTANT(name, T, L)                                                                                   \
    OvkResult name(const T* pSrc, int srcStep, Constants<L, T> value, T* pDst, int dstStep, OvkSize2D roiSize, \
                   int scaleFactor) {                                                                          \
        return divideByConstant<L, T>({pSrc, srcStep}, arrayOf(value), {pDst, dstStep}, roiSize, scaleFactor); \
    }
#define CONSTANT_IN_PLACE(name, T, L)                                                                        \
    OvkResult name(Constants<L, T> value, T* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor) {  \
        return divideByConstant<L, T>({pSrcDst, srcDstStep}, arrayOf(value), {pSrcDst, srcDstStep}, roiSize, \
                                      scaleFactor);                                                          \
    }
// Without a scaleFactor the call has four arguments, which only the float overload takes.
#define FLOAT_CONSTANT(name, L)                                                                         \
    OvkResult name(const float* pSrc, int srcStep, Constants<L, float> value, float* pDst, int dstStep, \
                   OvkSize2D roiSize) {                                                                 \
        return divideByConstant<L>({pSrc, srcStep}, arrayOf(value), {pDst, dstStep}, roiSize);          \
    }
#define FLOAT_CONSTANT_IN_PLACE(name, L)                                                                   \
    OvkResult name(Constants<L, float> value, float* pSrcDst, int srcDstStep, OvkSize2D roiSize) {         \
        return divideByConstant<L>({pSrcDst, srcDstStep}, arrayOf(value), {pSrcDst, srcDstStep}, roiSize); \
    }

// The layout and element type given here select the overloads and branches above, so an entry with
// a wrong type or layout would compute in another way, not just on other data.
IMAGES(q3_ovkiDiv_8u_C1RSfs, uint8_t, C1)
IMAGES(q3_ovkiDiv_8u_C3RSfs, uint8_t, C3)
IMAGES(q3_ovkiDiv_8u_C4RSfs, uint8_t, C4)
IMAGES(q3_ovkiDiv_8u_AC4RSfs, uint8_t, AC4)
IN_PLACE(q3_ovkiDiv_8u_C1IRSfs, uint8_t, C1)
IN_PLACE(q3_ovkiDiv_8u_C3IRSfs, uint8_t, C3)
IN_PLACE(q3_ovkiDiv_8u_C4IRSfs, uint8_t, C4)
IN_PLACE(q3_ovkiDiv_8u_AC4IRSfs, uint8_t, AC4)
IMAGES(q3_ovkiDiv_16u_C1RSfs, uint16_t, C1)
IMAGES(q3_ovkiDiv_16u_C3RSfs, uint16_t, C3)
IMAGES(q3_ovkiDiv_16u_C4RSfs, uint16_t, C4)
IMAGES(q3_ovkiDiv_16u_AC4RSfs, uint16_t, AC4)
IN_PLACE(q3_ovkiDiv_16u_C1IRSfs, uint16_t, C1)
IN_PLACE(q3_ovkiDiv_16u_C3IRSfs, uint16_t, C3)
IN_PLACE(q3_ovkiDiv_16u_C4IRSfs, uint16_t, C4)
IN_PLACE(q3_ovkiDiv_16u_AC4IRSfs, uint16_t, AC4)
IMAGES(q3_ovkiDiv_16s_C1RSfs, int16_t, C1)
IMAGES(q3_ovkiDiv_16s_C3RSfs, int16_t, C3)
IMAGES(q3_ovkiDiv_16s_C4RSfs, int16_t, C4)
IMAGES(q3_ovkiDiv_16s_AC4RSfs, int16_t, AC4)
IN_PLACE(q3_ovkiDiv_16s_C1IRSfs, int16_t, C1)
IN_PLACE(q3_ovkiDiv_16s_C3IRSfs, int16_t, C3)
IN_PLACE(q3_ovkiDiv_16s_C4IRSfs, int16_t, C4)
IN_PLACE(q3_ovkiDiv_16s_AC4IRSfs, int16_t, AC4)
FLOAT_IMAGES(q3_ovkiDiv_32f_C1R, C1)
FLOAT_IMAGES(q3_ovkiDiv_32f_C3R, C3)
FLOAT_IMAGES(q3_ovkiDiv_32f_C4R, C4)
FLOAT_IMAGES(q3_ovkiDiv_32f_AC4R, AC4)
FLOAT_IN_PLACE(q3_ovkiDiv_32f_C1IR, C1)
FLOAT_IN_PLACE(q3_ovkiDiv_32f_C3IR, C3)
FLOAT_IN_PLACE(q3_ovkiDiv_32f_C4IR, C4)
FLOAT_IN_PLACE(q3_ovkiDiv_32f_AC4IR, AC4)

ROUNDED(q3_ovkiDiv_Round_8u_C1RSfs, uint8_t, C1)
ROUNDED(q3_ovkiDiv_Round_8u_C3RSfs, uint8_t, C3)
ROUNDED(q3_ovkiDiv_Round_8u_C4RSfs, uint8_t, C4)
ROUNDED(q3_ovkiDiv_Round_8u_AC4RSfs, uint8_t, AC4)
ROUNDED_IN_PLACE(q3_ovkiDiv_Round_8u_C1IRSfs, uint8_t, C1)
ROUNDED_IN_PLACE(q3_ovkiDiv_Round_8u_C3IRSfs, uint8_t, C3)
ROUNDED_IN_PLACE(q3_ovkiDiv_Round_8u_C4IRSfs, uint8_t, C4)
ROUNDED_IN_PLACE(q3_ovkiDiv_Round_8u_AC4IRSfs, uint8_t, AC4)
ROUNDED(q3_ovkiDiv_Round_16u_C1RSfs, uint16_t, C1)
ROUNDED(q3_ovkiDiv_Round_16u_C3RSfs, uint16_t, C3)
ROUNDED(q3_ovkiDiv_Round_16u_C4RSfs, uint16_t, C4)
ROUNDED(q3_ovkiDiv_Round_16u_AC4RSfs, uint16_t, AC4)
ROUNDED_IN_PLACE(q3_ovkiDiv_Round_16u_C1IRSfs, uint16_t, C1)
ROUNDED_IN_PLACE(q3_ovkiDiv_Round_16u_C3IRSfs, uint16_t, C3)
ROUNDED_IN_PLACE(q3_ovkiDiv_Round_16u_C4IRSfs, uint16_t, C4)
ROUNDED_IN_PLACE(q3_ovkiDiv_Round_16u_AC4IRSfs, uint16_t, AC4)
ROUNDED(q3_ovkiDiv_Round_16s_C1RSfs, int16_t, C1)
ROUNDED(q3_ovkiDiv_Round_16s_C3RSfs, int16_t, C3)
ROUNDED(q3_ovkiDiv_Round_16s_C4RSfs, int16_t, C4)
ROUNDED(q3_ovkiDiv_Round_16s_AC4RSfs, int16_t, AC4)
ROUNDED_IN_PLACE(q3_ovkiDiv_Round_16s_C1IRSfs, int16_t, C1)
ROUNDED_IN_PLACE(q3_ovkiDiv_Round_16s_C3IRSfs, int16_t, C3)
ROUNDED_IN_PLACE(q3_ovkiDiv_Round_16s_C4IRSfs, int16_t, C4)
ROUNDED_IN_PLACE(q3_ovkiDiv_Round_16s_AC4IRSfs, int16_t, AC4)

CONSTANT(q3_ovkiDivC_8u_C1RSfs, uint8_t, C1)
CONSTANT(q3_ovkiDivC_8u_C3RSfs, uint8_t, C3)
CONSTANT(q3_ovkiDivC_8u_C4RSfs, uint8_t, C4)
CONSTANT(q3_ovkiDivC_8u_AC4RSfs, uint8_t, AC4)
CONSTANT_IN_PLACE(q3_ovkiDivC_8u_C1IRSfs, uint8_t, C1)
CONSTANT_IN_PLACE(q3_ovkiDivC_8u_C3IRSfs, uint8_t, C3)
CONSTANT_IN_PLACE(q3_ovkiDivC_8u_C4IRSfs, uint8_t, C4)
CONSTANT_IN_PLACE(q3_ovkiDivC_8u_AC4IRSfs, uint8_t, AC4)
CONSTANT(q3_ovkiDivC_16u_C1RSfs, uint16_t, C1)
CONSTANT(q3_ovkiDivC_16u_C3RSfs, uint16_t, C3)
CONSTANT(q3_ovkiDivC_16u_C4RSfs, uint16_t, C4)
CONSTANT(q3_ovkiDivC_16u_AC4RSfs, uint16_t, AC4)
CONSTANT_IN_PLACE(q3_ovkiDivC_16u_C1IRSfs, uint16_t, C1)
CONSTANT_IN_PLACE(q3_ovkiDivC_16u_C3IRSfs, uint16_t, C3)
CONSTANT_IN_PLACE(q3_ovkiDivC_16u_C4IRSfs, uint16_t, C4)
CONSTANT_IN_PLACE(q3_ovkiDivC_16u_AC4IRSfs, uint16_t, AC4)
CONSTANT(q3_ovkiDivC_16s_C1RSfs, int16_t, C1)
CONSTANT(q3_ovkiDivC_16s_C3RSfs, int16_t, C3)
CONSTANT(q3_ovkiDivC_16s_C4RSfs, int16_t, C4)
CONSTANT(q3_ovkiDivC_16s_AC4RSfs, int16_t, AC4)
CONSTANT_IN_PLACE(q3_ovkiDivC_16s_C1IRSfs, int16_t, C1)
CONSTANT_IN_PLACE(q3_ovkiDivC_16s_C3IRSfs, int16_t, C3)
CONSTANT_IN_PLACE(q3_ovkiDivC_16s_C4IRSfs, int16_t, C4)
CONSTANT_IN_PLACE(q3_ovkiDivC_16s_AC4IRSfs, int16_t, AC4)
FLOAT_CONSTANT(q3_ovkiDivC_32f_C1R, C1)
FLOAT_CONSTANT(q3_ovkiDivC_32f_C3R, C3)
FLOAT_CONSTANT(q3_ovkiDivC_32f_C4R, C4)
FLOAT_CONSTANT(q3_ovkiDivC_32f_AC4R, AC4)
FLOAT_CONSTANT_IN_PLACE(q3_ovkiDivC_32f_C1IR, C1)
FLOAT_CONSTANT_IN_PLACE(q3_ovkiDivC_32f_C3IR, C3)
FLOAT_CONSTANT_IN_PLACE(q3_ovkiDivC_32f_C4IR, C4)
FLOAT_CONSTANT_IN_PLACE(q3_ovkiDivC_32f_AC4IR, AC4)
