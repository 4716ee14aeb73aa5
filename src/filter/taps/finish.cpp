/*
 * Turns rows of sums into outputs, either as they are or after a division. finishQuotients picks
 * the precision and the way to divide, and scaleAndFinish then rounds in one pass or hands blocks
 * of quotients to finishSums. Integer outputs end in storeRow, which leaves a kept alpha as it
 * was. Conversions follow the processor's rounding mode, so a RoundingMode must be alive before
 * the arithmetic that depends on it.
 */
#include "filter/taps/finish.h"

#include "frame/pixel.h"
#include "vector/convert.h"

namespace ovk {
namespace {

// dst = op(sum), but for an alpha that is kept.
template <class To, class Sum, class Op> void storeRow(To* dst, const Sum* sums, int count, bool keepsAlpha, Op op) {
    if constexpr (sizeof(To) <= 4) {
        if (keepsAlpha) {
            // The results take a detour through this array so that only colours reach dst. With a
            // kept alpha, count must therefore be no more than sumsAtMost<Sum>, and made of whole
            // pixels.
            To results[sumsAtMost<Sum>];
            mapRow(results, count, op, Row<Sum>{sums});
            return copyColours(dst, results, count / AC4::channels);
        }
    }
    mapRow(dst, count, op, Row<Sum>{sums});
}

// Rounds any float or double, in the mode that the processor is in.
template <class To, class Sum> struct CarefullyRounded {
    Vec<Sum> half, forNaN;

    explicit CarefullyRounded(SumRounding rounding)
        : half(all<Sum>(rounding.halfAway ? 0.5 : 0)), forNaN(all<Sum>(rounding.nanIsHighest ? highest<To> : 0)) {}

    auto operator()(const auto& sums) const {
        return convert<To>(eachVector(sums, [this](Vec<Sum> v) {
            // A NaN is unequal to itself and gets its replacement before anything is added. The
            // negated zero below has only its sign bit set, so the second select gives half the
            // sign of v: -2.5 becomes -3.0, which truncation turns into -3. Where half is 0, v
            // stays as it is.
            v = select((Vec<Sum>)(v == v), v, forNaN);
            return v + select(-Vec<Sum>{}, v, half);
        }));
    }
};

// The sums in the type of `number`, times it or divided by it.
template <class Real> struct Times {
    Real number;
    auto operator()(const auto& sums) const {
        return eachVector(convert<Real>(sums), [this](Vec<Real> v) { return v * number; });
    }
};
template <class Real> struct Over {
    Real number;
    auto operator()(const auto& sums) const {
        return eachVector(convert<Real>(sums), [this](Vec<Real> v) { return v / number; });
    }
};

template <class Real, class To, class Sum, class Scale>
void scaleAndFinish(To* dst, const Sum* sums, int count, bool keepsAlpha, Scale scale, SumRounding rounding) {
    // Integer sums with a plain conversion are scaled, rounded and stored in one pass, without an
    // array of quotients in between.
    if constexpr (std::is_same_v<Real, float> && std::is_integral_v<Sum>) {
        const auto scaledAndRounded = [scale](const auto& x) { return QuicklyRounded<To, false>{}(scale(x)); };
        if (rounding.isPlainConversion()) return storeRow(dst, sums, count, keepsAlpha, scaledAndRounded);
    }
    // The row may be longer than the array of quotients, so it goes block by block. With a kept
    // alpha each block has to begin at a pixel, so sumsAtMost<Real> must be a multiple of the
    // channels.
    for (int i = 0; i < count; i += sumsAtMost<Real>) {
        Real quotients[sumsAtMost<Real>];
        const int n = std::min(count - i, sumsAtMost<Real>);
        mapRow(quotients, n, scale, Row<Sum>{sums + i});
        finishSums(dst + i, quotients, n, keepsAlpha, rounding);
    }
}

// In the arithmetic of Real and the mode of the rounding.
template <class Real, class To, class Sum>
void divideAndFinish(To* dst, const Sum* sums, int count, bool keepsAlpha, const Division& division) {
    const Real divisor = Real(division.divisor);
    // Set before the scaling, so that the quotients are rounded in this mode too, and not only
    // their conversion to integers.
    const RoundingMode mode(division.rounding.mode);
    // The reciprocal of a power of two is exact, such as 0.125 for 8, so multiplying gives the
    // same quotient as dividing.
    if (isPowerOfTwo(int64_t(division.divisor)))
        scaleAndFinish<Real>(dst, sums, count, keepsAlpha, Times<Real>{1 / divisor}, division.rounding);
    else scaleAndFinish<Real>(dst, sums, count, keepsAlpha, Over<Real>{divisor}, division.rounding);
}

// Where a sum that is not held at the end of the range has 23 bits at most, no quotient is rounded across a half or a
// whole number in single precision. In double precision none ever is.
template <class To> bool floatsDivideExactly(double divisor) { return std::abs(divisor) * (highest<To> + 1) <= 0x1p23; }

}  // namespace

template <class To, class Sum>
void finishSums(To* dst, const Sum* sums, int count, bool keepsAlpha, SumRounding rounding) {
    if constexpr (std::is_floating_point_v<To>) {
        copyElements(dst, sums, count, keepsAlpha);
    } else {
        if constexpr (std::is_same_v<Sum, double> && sizeof(To) == 1) {
            // The sums are rounded to single precision first, and the call for floats does the
            // rest. That can turn a sum just below a half into the half itself.
            if (rounding.throughFloat) {
                float floats[sumsAtMost<Sum>];
                convertRow(floats, count, sums);
                return finishSums(dst, floats, count, keepsAlpha, rounding);
            }
        }
        const RoundingMode mode(rounding.mode);
        // Bounded floats need neither the replacement of NaN nor the added half, and take the
        // shorter conversion. The mode set above applies to both ways.
        if constexpr (std::is_same_v<Sum, float>) {
            if (rounding.isBounded && !rounding.halfAway)
                return storeRow(dst, sums, count, keepsAlpha, QuicklyRounded<To, false>{});
        }
        storeRow(dst, sums, count, keepsAlpha, CarefullyRounded<To, Sum>(rounding));
    }
}

template <class To, class Sum>
void finishQuotients(To* dst, const Sum* sums, int count, bool keepsAlpha, const Division& division) {
    const float divisor = float(division.divisor);
    if (division.kind == Division::byReciprocal) {
        // Both the reciprocal and the product are rounded, so a result can differ from that of a
        // true division.
        scaleAndFinish<float>(dst, sums, count, keepsAlpha, Times<float>{1 / divisor}, division.rounding);
    } else if (division.kind == Division::singlePrecision && division.rounding.halfAway) {
        const auto plusHalf = [over = Over<float>{divisor}](const auto& x) {
            return eachVector(over(x), addHalf<To, Vec<float>>);
        };
        // The half is already in the quotient, so what remains is to cut towards zero; passing on
        // division.rounding would ask for the half again.
        scaleAndFinish<float>(dst, sums, count, keepsAlpha, plusHalf, SumRounding::of(ovkRoundTowardZero));
    } else if (division.kind == Division::singlePrecision || floatsDivideExactly<To>(division.divisor)) {
        // For 8u the limit of 2^23 allows divisors up to 32768, for 16s up to 256 and for 16u up
        // to 128. An exact division by more goes on to doubles.
        divideAndFinish<float>(dst, sums, count, keepsAlpha, division);
    } else {
        divideAndFinish<double>(dst, sums, count, keepsAlpha, division);
    }
}

template void finishSums(float*, const float*, int, bool, SumRounding);
template void finishSums(uint8_t*, const float*, int, bool, SumRounding);
template void finishSums(int8_t*, const float*, int, bool, SumRounding);
template void finishSums(uint16_t*, const float*, int, bool, SumRounding);
template void finishSums(int16_t*, const float*, int, bool, SumRounding);
template void finishSums(double*, const double*, int, bool, SumRounding);
template void finishSums(uint8_t*, const double*, int, bool, SumRounding);
template void finishSums(uint16_t*, const double*, int, bool, SumRounding);
template void finishSums(int16_t*, const double*, int, bool, SumRounding);
template void finishSums(int32_t*, const double*, int, bool, SumRounding);

// Quotients are made from int32_t or double sums only; another pair of types needs its own line
// here.
template void finishQuotients(uint8_t*, const int32_t*, int, bool, const Division&);
template void finishQuotients(uint16_t*, const int32_t*, int, bool, const Division&);
template void finishQuotients(int16_t*, const int32_t*, int, bool, const Division&);
template void finishQuotients(uint8_t*, const double*, int, bool, const Division&);
template void finishQuotients(uint16_t*, const double*, int, bool, const Division&);
template void finishQuotients(int16_t*, const double*, int, bool, const Division&);

}  // namespace ovk
