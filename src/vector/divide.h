// Division of whole vectors. withScale gives integer quotients a scale factor:
//
//     bool zeroDivisor = false;
//     withScale<uint8_t>(scaleFactor, Divide{zeroDivisor}, [&](auto op) { mapRow(dst, len, op, dividend, divisor); });
#pragma once

#include <cmath>

#include "vector/convert.h"
#include "vector/scale.h"

namespace ovk {

struct Divide {
    bool& zeroDivisor;  // becomes true when a divisor is 0
    OvkRounding rounding = ovkRoundNearestEven;

    // By a zero of either sign, floats become infinite with the dividend's sign, or NaN.
    Vec<float> saturated(Vec<float> dividend, Vec<float> divisor) const {
        const Vec<int32_t> zero = divisor == 0;
        if (!anyOf(zero)) [[likely]]
            return dividend / divisor;
        zeroDivisor = true;
        const Vec<float> quotient = dividend / (Vec<float>)((Vec<int32_t>)divisor & ~zero);
        return (zero & (quotient != quotient)) ? all(std::numeric_limits<float>::quiet_NaN()) : quotient;
    }
};

// The quotients of integers with those by 0 set right: everything but 0 goes to the end of the range.
template <class T> inline Vec<T> byZero(Vec<T> quotient, Vec<T> dividend, Vec<T> divisor, bool& zeroDivisor) {
    const Vec<T> zero = (Vec<T>)(divisor == 0);
    if (!anyOf(zero)) [[likely]]
        return quotient;
    zeroDivisor = true;
    const Vec<T> end = ((Vec<T>)(dividend > 0) & std::numeric_limits<T>::max()) |
                       ((Vec<T>)(dividend < 0) & std::numeric_limits<T>::min());
    return (quotient & ~zero) | (end & zero);
}

namespace detail {

// The elements of a vector as floats, in such an order and so much larger as is quickest: the quotient of two vectors
// that went the same way does not see it, and inOrder puts it right again.
template <class T> inline Parts<float, lanes<T>> toDivide(Vec<T> v) {
    constexpr int width = 8 * sizeof(T), count = 32 / width;
    const Vec<uint32_t> x = (Vec<uint32_t>)v;
    Parts<float, lanes<T>> out;
    for (int i = 0; i < count; ++i) {
        const Vec<uint32_t> inPlace = x & (std::make_unsigned_t<T>(-1) << i * width);
        const bool top = i == count - 1;
        if constexpr (std::is_signed_v<T>) part(out, i) = convert<float>((Vec<int32_t>)(top ? inPlace : x << width));
        else part(out, i) = convert<float>((Vec<int32_t>)(top ? x >> i * width : inPlace));
    }
    return out;
}
template <class T> inline Vec<T> inOrder(Vec<T> v) {
    if constexpr (sizeof(T) == 1)
        return shuffleBytes(v, _mm_setr_epi8(0, 4, 8, 12, 1, 5, 9, 13, 2, 6, 10, 14, 3, 7, 11, 15));
    else return shuffleBytes(v, _mm_setr_epi8(0, 1, 8, 9, 2, 3, 10, 11, 4, 5, 12, 13, 6, 7, 14, 15));
}

// A quotient of bytes from the reciprocal estimate, which is right to 11 bits. Rounded to 10 bits, halves and whole
// numbers are exact, and every other quotient of two bytes is far enough from them to stay on its side.
inline Vec<float> quotientByEstimate(Vec<float> dividend, Vec<float> divisor) {
    const Vec<float> quotient = dividend * (Vec<float>)_mm_rcp_ps((__m128)divisor);
    return (Vec<float>)(((Vec<int32_t>)quotient + 0x2000) & ~0x3FFF);
}

// dividend / divisor * scale in the arithmetic of Real. It is never rounded across a half or a whole number, so that
// the conversion sees what the exact quotient would give.
template <class T, class Real> struct Quotient {
    bool& zeroDivisor;
    bool halfAway;
    Real scale;
    bool isDone = scale == 1 && !halfAway;  // by the division; a single test is quicker than two

    Vec<T> operator()(Vec<T> dividend, Vec<T> divisor) const {
        Vec<T> result;
        if constexpr (std::is_same_v<Real, float>) {
            result = inOrder<T>(convert<T>(toIntegers(exact(toDivide<T>(dividend), toDivide<T>(divisor)))));
        } else {
            result = convert<T>(exact(convert<Real>(dividend), convert<Real>(divisor)));
        }
        return byZero<T>(result, dividend, divisor, zeroDivisor);
    }

private:
    template <class B> B exact(B dividend, const B& divisor) const {
        for (int i = 1; i < (int)(sizeof(B) / 16); ++i) part(dividend, i) /= part(divisor, i);
        if constexpr (sizeof(T) == 1) {
            if (isDone) {  // one estimate among four spares bytes some waiting for the divider
                part(dividend, 0) = quotientByEstimate(part(dividend, 0), part(divisor, 0));
                return dividend;
            }
        }
        part(dividend, 0) /= part(divisor, 0);
        if (isDone) return dividend;
        dividend = eachVector(dividend, [=, this](Vec<Real> x) { return x * scale; });
        if (halfAway) dividend = eachVector(dividend, [](Vec<Real> x) { return addHalf<T>(x); });
        return dividend;
    }
};

}  // namespace detail

template <std::integral T, class Run> void withScale(int scaleFactor, Divide op, Run run) {
    const int lowest = -16 * (int)sizeof(T), highest = 17;  // beyond, no result changes any more
    const double scale = std::ldexp(1, -std::clamp(scaleFactor, lowest, highest));
    const bool halfAway = isHalfAway(op.rounding);
    const RoundingMode mode(modeFor(op.rounding));
    if (sizeof(T) == 1 || scaleFactor >= -4) run(detail::Quotient<T, float>{op.zeroDivisor, halfAway, (float)scale});
    else if constexpr (sizeof(T) > 1) run(detail::Quotient<T, double>{op.zeroDivisor, halfAway, scale});
}

}  // namespace ovk
