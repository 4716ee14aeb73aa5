// Sines and cosines.
#pragma once

#include <cmath>
#include <limits>

#include "simd/convert.h"
#include "vector/polynomial.h"

namespace ovk {

namespace detail {

// The sine of doubles with |x| below 2^31. Whole multiples of pi are taken off, in three parts, so that nothing is
// lost; an odd one turns the sign. What is left lies within pi / 2 under every rounding mode, and there the series ends
// soon.
template <class B> inline B sineOfModerate(B x) {
    constexpr int n = sizeof(B) / 16;
    B sign, square;
    for (int i = 0; i < n; ++i) {
        const Vec<double> size = magnitude(part(x, i));
        const __m128i whole = _mm_cvttpd_epi32((__m128d)(size * 0x1.45f306dc9c883p-2 + 0.5));
        part(sign, i) =
            (Vec<double>)(_mm_slli_epi64(_mm_unpacklo_epi32(whole, whole), 63) ^ bits(part(x, i)) ^ bits(size));
        part(x, i) = size;
        for (double pi : {0x1.921fbp1, 0x1.5110bp-21, 0x1.18469898cc517p-43})
            part(x, i) -= (Vec<double>)_mm_cvtepi32_pd(whole) * pi;
        part(square, i) = part(x, i) * part(x, i);
    }
    const B series = polynomial(square, 1 / 51090942171709440000.0, -1 / 121645100408832000.0, 1 / 355687428096000.0,
                                -1 / 1307674368000.0, 1 / 6227020800.0, -1 / 39916800.0, 1 / 362880.0, -1 / 5040.0,
                                1 / 120.0, -1 / 6.0);  // one over the factorials of 21, 19 ... 3
    for (int i = 0; i < n; ++i) {
        const Vec<double> sine = part(x, i) + part(x, i) * part(square, i) * part(series, i);
        part(x, i) = (Vec<double>)(bits(sine) ^ bits(part(sign, i)));
    }
    return x;
}

// The constants of the two precisions. Pi comes in parts so short that a multiple of the first ones is exact.
template <class Real> struct Circle;
template <> struct Circle<float> {
    static constexpr float unitsToLowestBit = 0x1.8p23f;
    static constexpr float pi[] = {0x1.92p1f, 0x1.fb4p-11f, 0x1.444p-23f, 0x1.68p-38f, 0x1.846988p-47f};
    template <class B> static B sine(const B& square) {
        return polynomial(square, 2.6300338e-06f, -0.000198206646f, 0.00833321549f, -0.166666657f);
    }
};
template <> struct Circle<double> {
    static constexpr double unitsToLowestBit = 0x1.8p52;
    static constexpr double pi[] = {0x1.922p1, -0x1.2aeef48p-17, -0x1.cf72cecp-44, -0x1.ccebd04p-73};
    template <class B> static B sine(const B& square) {
        return polynomial(square, 1.5480440752568836e-10, -2.5035221562081587e-08, 2.7557084648883274e-06,
                          -0.00019841268277096034, 0.00833333332890696, -0.166666666666295);
    }
};

}  // namespace detail

// The sine of doubles, to within a few units in the last place of 1.
template <class B> inline B sine(const B& x) {
    Vec<double> largest{};
    for (int i = 0; i < (int)sizeof(B) / 16; ++i) largest = max(largest, magnitude(part(x, i)));
    if (allOf(largest < 0x1p31)) [[likely]]
        return detail::sineOfModerate(x);
    return eachVector(x, [](Vec<double> v) { return Vec<double>{std::sin(v[0]), std::sin(v[1])}; });
}

// The cosines of a block of angles, and after them the sines, while the processor rounds to nearest. Both are sines of
// an angle near 0: the cosine is that of the distance to the nearest odd multiple of pi / 2.
template <class B> inline auto cosinesAndSines(const B& angles) {
    using Real = typename BlockOf<B>::Element;
    using Use = detail::Circle<Real>;
    using V = Vec<Real>;
    using Integers = Vec<Bits<Real>>;
    constexpr auto signBit = std::numeric_limits<Bits<Real>>::min();
    constexpr int n = sizeof(B) / 16;

    Block<Real, 2 * BlockOf<B>::count> halfTurns, x, square;
    B shifted;
    for (int i = 0; i < n; ++i) {
        const V angle = part(angles, i), exact = angle * (Real)0.3183098861837907;
        part(shifted, i) = exact + Use::unitsToLowestBit;
        const V nearest = part(shifted, i) - Use::unitsToLowestBit, size = magnitude(nearest);
        const V towardZero = size > magnitude(exact) ? size - 1 : size;
        part(halfTurns, i) = (V)((Integers)(towardZero + (Real)0.5) | ((Integers)angle & signBit));
        part(halfTurns, i + n) = nearest;
        part(x, i) = part(x, i + n) = angle;
    }
    for (Real pi : Use::pi)
        for (int i = 0; i < 2 * n; ++i) part(x, i) -= part(halfTurns, i) * pi;
    for (int i = 0; i < n; ++i) part(x, i) = magnitude(part(x, i));
    for (int i = 0; i < 2 * n; ++i) part(square, i) = part(x, i) * part(x, i);
    const auto p = Use::sine(square);
    for (int i = 0; i < 2 * n; ++i) {
        const V sine = part(p, i) * (part(square, i) * part(x, i)) + part(x, i);
        const Integers sign = (Integers)part(shifted, i % n)
                              << (8 * sizeof(Real) - 1);  // set by an odd number of half turns
        part(x, i) = (V)((Integers)sine ^ sign);
    }
    return x;
}

namespace detail {

// A float can't hold all digits of the multiple of pi next to such an angle. Doubles can beyond 2^31.
inline constexpr float firstLargeAngle = 0x1p17f;

template <class B> [[gnu::noinline]] auto cosinesAndSinesOfLarge(const B& angles) {
    constexpr int n = BlockOf<B>::count;
    auto inDoubles = cosinesAndSines(convert<double>(angles));
    for (int i = 0; i < n; ++i) {
        const double angle = part(angles, i / 4)[i % 4];
        if (std::abs(angle) < 0x1p31) continue;
        part(inDoubles, i / 2)[i % 2] = std::cos(angle);
        part(inDoubles, (n + i) / 2)[i % 2] = std::sin(angle);
    }
    const auto exact = convert<float>(inDoubles);
    auto result = cosinesAndSines(angles);
    for (int i = 0; i < n / 2; ++i) {
        const Vec<int32_t> isLarge = magnitude(part(angles, i % (n / 4))) >= firstLargeAngle;
        part(result, i) = isLarge ? part(exact, i) : part(result, i);
    }
    return result;
}

}  // namespace detail

// The same for floats of any size.
template <class B> inline auto cosinesAndSinesOfAny(const B& angles) {
    Vec<float> largest{};
    for (int i = 0; i < (int)sizeof(B) / 16; ++i) largest = max(magnitude(part(angles, i)), largest);
    if (allOf(largest < detail::firstLargeAngle)) [[likely]]
        return cosinesAndSines(angles);
    return detail::cosinesAndSinesOfLarge(angles);
}

// The cosine alone of an angle from 0 to pi, under every rounding mode.
inline Vec<float> cosineUpToPi(Vec<float> angle) {
    using Use = detail::Circle<float>;
    for (float pi : Use::pi) angle -= pi / 2;
    const Vec<float> x = magnitude(angle), square = x * x, sine = Use::sine(square) * (square * x) + x;
    return (Vec<float>)((Vec<int32_t>)sine | (~(Vec<int32_t>)angle & INT32_MIN));
}

}  // namespace ovk
