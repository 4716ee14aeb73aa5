// Complex elements in polar form: their magnitude, their phase, and the way back. These are functions of blocks for
// mapRow and mapImage, named by the type of the real elements, which is float, int16_t, int32_t or, but for the way
// back, uint16_t:
//
//     mapRow(dst, len, Magnitude<int16_t>(scaleFactor), Row<Ovk16sc>{src});
//     mapRow(dst, len, PolarToCartesian<float>(), Row<float>{magnitude}, Row<float>{phase});
//
// Integer phases and parts are rounded as the processor's rounding mode says. Integer magnitudes go to the nearest:
// they want RoundingMode::nearestEven around them.
#pragma once

#include <algorithm>
#include <cmath>
#include <limits>
#include <numbers>

#include "complex/squares.h"
#include "frame/rounding.h"
#include "simd/channels.h"
#include "vector/polynomial.h"
#include "vector/root.h"
#include "vector/sine.h"

namespace ovk {

namespace detail {

inline Vec<double> magnitudeOf(Vec<double> re, Vec<double> im) { return exactRoot(re * re + im * im); }

}  // namespace detail

// The square root of re^2 + im^2, times 2^-scaleFactor.
template <class T> class Magnitude {
public:
    explicit Magnitude(int scaleFactor) : scale(std::ldexp(1, -std::clamp(scaleFactor, -31, 33))) {}

    template <class B> auto operator()(const B& z) const {
        const auto parts = splitChannels<2>(convert<double>(z));
        Block<double, BlockOf<B>::count / 2> magnitude;
        constexpr int n = sizeof magnitude / 16;
        for (int i = 0; i < n; ++i)
            part(magnitude, i) = detail::magnitudeOf(part(parts, i), part(parts, i + n)) * scale;
        return convert<T>(magnitude);
    }

private:
    double scale;
};

template <> class Magnitude<float> {
public:
    Vec<float> operator()(const Parts<float, 8>& z) const {
        const SquaredMagnitude square(z);
        const Vec<int32_t> isExact = square.isNormal();
        if (allOf(isExact)) [[likely]]
            return exactRoot(square.sum);
        const Vec<int32_t> isZero = square.isOfZero();
        if (allOf(isZero)) return Vec<float>{};
        const Vec<float> root = exactRoot(square.sum);
        if (allOf(isExact | isZero)) return root;
        return isExact ? root : inDoubles(square.re, square.im);
    }

private:
    [[gnu::noinline]] static Vec<float> inDoubles(Vec<float> re, Vec<float> im) {
        return convert<float>(eachVector(convert<double>(re), convert<double>(im), detail::magnitudeOf));
    }
};

// The sum of two squares fits 32 bits but for one, 2^31. It counts as one less: no result tells them apart.
template <> class Magnitude<int16_t> {
public:
    explicit Magnitude(int scaleFactor) : root(std::clamp(scaleFactor, -15, 17)) {}

    Vec<int16_t> operator()(const Parts<int16_t, 16>& z) const {
        const auto square = [](Vec<int16_t> v) {
            const Vec<int32_t> sum = (Vec<int32_t>)_mm_madd_epi16(bits(v), bits(v));
            return sum ^ sum >> 31;
        };
        return convert<int16_t>(Parts<int32_t, 8>{root(square(part(z, 0))), root(square(part(z, 1)))});
    }

private:
    ScaledRoot root;
};

namespace detail {

// The phase of re + i im from `angle`, that of |re| + i |im|. 0 + 0i has the phase +0.
inline Vec<float> intoQuadrant(Vec<float> angle, Vec<float> re, Vec<float> im) {
    angle = re < 0 ? 3.14159274f - angle : angle;
    const Vec<int32_t> sign = (Vec<int32_t>)im & INT32_MIN;
    return (Vec<float>)(((Vec<int32_t>)angle | sign) & ((re != 0) | (im != 0)));
}

// The phase of numbers so large that |re| + |im| is infinite, and where a part is NaN.
inline float phaseOfLarge(float re, float im) {
    if (std::isnan(re) || std::isnan(im)) return std::abs(std::isnan(re) ? re : im);
    if (re > 0 && std::isinf(re) && std::isfinite(im)) return 0;
    return (float)std::atan2((double)im, (double)re);
}

template <class B> inline auto phaseOf(const B& z) {
    Block<float, BlockOf<B>::count / 2> slope, square, phase;
    constexpr int n = sizeof phase / 16;
    const B parts = splitChannels<2>(z);
    Vec<float> sum = {};
    for (int i = 0; i < n; ++i) {
        const Vec<float> x = magnitude(part(parts, i)), y = magnitude(part(parts, i + n));
        part(slope, i) = min(x, y) / max(x, y), part(square, i) = part(slope, i) * part(slope, i);
        sum += x + y;
    }
    const auto p = polynomial(square, 0.00856118929f, 0.280504555f, 1.12023401f, 1.f);
    const auto q = polynomial(square, 0.0490175895f, 0.565030992f, 1.45356715f, 1.f);
    for (int i = 0; i < n; ++i) {
        const Vec<float> re = part(parts, i), im = part(parts, i + n), angle = part(p, i) * part(slope, i) / part(q, i);
        const Vec<int32_t> steep = magnitude(im) > magnitude(re);
        part(phase, i) = intoQuadrant(steep ? 1.57079637f - angle : angle, re, im);
    }
    if (!allOf(sum < std::numeric_limits<float>::infinity())) [[unlikely]]
        for (int i = 0; i < 4 * n; ++i) {
            const float re = part(parts, i / 4)[i % 4], im = part(parts, i / 4 + n)[i % 4];
            if (!std::isfinite(std::abs(re) + std::abs(im))) part(phase, i / 4)[i % 4] = phaseOfLarge(re, im);
        }
    return phase;
}

// A quick phase that is up to 0.0711 off: within a quadrant it grows with the share of |im| in |re| + |im|. It is for
// whole radians, and gives a right angle as 2, which no rounding mode changes.
template <class B> inline auto roughPhaseOf(const B& z) {
    Block<float, BlockOf<B>::count / 2> phase;
    constexpr int n = sizeof phase / 16;
    const B parts = splitChannels<2>(z);
    for (int i = 0; i < n; ++i) {
        const Vec<float> re = part(parts, i), im = part(parts, i + n), x = magnitude(re), y = magnitude(im);
        part(phase, i) = intoQuadrant(re == 0 ? 2.f : y / (x + y) * 1.57079637f, re, im);
    }
    return phase;
}

// One piece of code for all integer types.
[[gnu::noinline, gnu::flatten]] inline Parts<float, 16> phaseOfIntegers(const Parts<float, 32>& z, bool isRough) {
    return isRough ? roughPhaseOf(z) : phaseOf(z);
}

// arctan(x) / x from x^2, by so many terms of its series.
template <int terms, class B> inline B arctangentSeries(const B& square) {
    constexpr auto coefficient = [](int k) { return (k % 2 ? -1.0 : 1.0) / (2 * k + 1); };
    const auto sum = [&]<int... k>(std::integer_sequence<int, k...>) {
        return polynomial(square, coefficient(terms - 1 - k)...);
    };
    return sum(std::make_integer_sequence<int, terms>());
}

// The phases of whole numbers, within 2^-47 of themselves: by the series of the arctangent, from the nearest multiple
// of pi / 4.
template <int n> inline Parts<double, n / 2> finePhaseOf(const Parts<double, n>& z) {
    constexpr double pi = std::numbers::pi, tanOfPiOver8 = std::numbers::sqrt2 - 1;
    constexpr int vectors = n / 4;
    const auto parts = splitChannels<2>(z);
    Parts<double, n / 2> slope, start, square, phase;
    for (int i = 0; i < vectors; ++i) {
        const Vec<double> x = magnitude(part(parts, i)), y = magnitude(part(parts, i + vectors));
        const Vec<double> low = min(x, y), high = max(max(x, y), all(1.0));
        const Vec<double> fromDiagonal = (Vec<double>)(low > high * tanOfPiOver8);
        const auto there = [=](Vec<double> v) { return select(fromDiagonal, v, Vec<double>{}); };
        part(slope, i) = (low - there(high)) / (high + there(low)), part(start, i) = there(all(pi / 4));
        part(square, i) = part(slope, i) * part(slope, i);
    }
    const auto series = arctangentSeries<17>(square);
    for (int i = 0; i < vectors; ++i) {
        const Vec<double> re = part(parts, i), im = part(parts, i + vectors);
        Vec<double> angle = part(start, i) + part(slope, i) * part(series, i);
        angle = magnitude(im) > magnitude(re) ? pi / 2 - angle : angle;
        angle = re < 0 ? pi - angle : angle;
        part(phase, i) = im < 0 ? -angle : angle;
    }
    return phase;
}

}  // namespace detail

// 2^-scaleFactor for phases. From 3 on every result is 0, under any rounding mode; below -64 none changes any more.
inline float phaseScale(int scaleFactor) { return scaleFactor >= 3 ? 0 : std::ldexp(1.f, -std::max(scaleFactor, -64)); }

// The phase in radians, from -pi to pi, times 2^-scaleFactor. Whole radians, which is what a scale factor of 0 asks
// for, come from a phase that can be 0.0711 off.
template <class T> class Phase {
public:
    static constexpr int atOnce = 16;
    explicit Phase(int scaleFactor) : scaleFactor(scaleFactor), scale(phaseScale(scaleFactor)) {}

    template <class B> auto operator()(const B& z) const {
        if constexpr (std::is_signed_v<T>)
            if (scaleFactor < lowestOfFloats) return inDouble(z);
        const auto phase = detail::phaseOfIntegers(convert<float>(z), scaleFactor == 0);
        return convert<T>(eachVector(phase, [&](auto v) { return v * scale; }));
    }

private:
    // Below, the result has more digits than a float. Unsigned phases are floats all the same.
    static constexpr int lowestOfFloats = sizeof(T) == 2 ? -28 : -20;

    // These go to the nearest, halves away from 0. The series serves unless a result is too near a half to be sure of.
    template <class B> [[gnu::noinline, gnu::flatten]] Block<T, atOnce> inDouble(const B& z) const {
        if constexpr (sizeof(T) == 4) {
            const auto scaled =
                eachVector(detail::finePhaseOf(convert<double>(z)), [&](auto v) { return v * (double)scale; });
            const auto rounded = [&](double half) {
                return cutOff(eachVector(scaled, [=](Vec<double> v) {
                    return min(v + select(all(-0.0), v, all(half)), all<double>(INT32_MAX));
                }));
            };
            const auto low = rounded(0.5 - 0x1p-15), high = rounded(0.5 + 0x1p-15);
            if (std::memcmp(&low, &high, sizeof low) == 0) [[likely]]
                return low;
        }
        return oneByOne(z);
    }

    template <class B> Block<T, atOnce> oneByOne(const B& z) const {
        constexpr int n = BlockOf<B>::count / 2;
        constexpr double lowest = std::numeric_limits<T>::min(), highest = std::numeric_limits<T>::max();
        T parts[2 * n], phase[n];
        storeBlock<T, 2 * n>(parts, z);
        for (int i = 0; i < n; ++i) {
            double angle = std::atan2((double)parts[2 * i + 1], (double)parts[2 * i]);
            if (sizeof(T) == 2) angle = (float)angle;
            phase[i] = (T)std::clamp(std::round(angle * scale), lowest, highest);
        }
        return loadBlock<T, n>(phase);
    }

    int scaleFactor;
    float scale;
};

// Within 5 * 10^-7. A phase has the sign of im; only 0 + 0i, and an infinite re above 0 with a finite im, have the
// phase +0.
template <> class Phase<float> {
public:
    static constexpr int atOnce = 16;
    explicit Phase(int = 0) {}
    template <class B> auto operator()(const B& z) const { return detail::phaseOf(z); }

    // The phase of (re, 0 - im) from that of z. The phases that have no sign of their own, +0 and NaN, get none.
    static Vec<float> ofConjugate(Vec<float> phase, const Parts<float, 8>& z) {
        const auto parts = splitChannels<2>(z);
        const Vec<int32_t> hasSign = (part(parts, 0) < std::numeric_limits<float>::infinity()) | (phase > 0);
        return (Vec<float>)((Vec<int32_t>)magnitude(phase) | ((part(parts, 1) > 0) & hasSign & INT32_MIN));
    }
};

// magnitude * (cos phase + i sin phase). An integer phase has `fractionBits` binary digits after the point. isToNearest
// says whether the caller's rounding mode is; directions are found to nearest in any case.
template <class T, bool isToNearest = true> class PolarToCartesian {
public:
    static constexpr int atOnce = std::is_same_v<T, int32_t> ? 8 : 16;  // doubles run out of registers sooner
    explicit PolarToCartesian(int fractionBits = 0) : unit(std::ldexp(1.f, -fractionBits)) {}

    template <class B> auto operator()(const B& magnitude, const B& phase) const {
        using Real = std::conditional_t<std::is_same_v<T, int32_t>, double, float>;
        const auto length = convert<Real>(magnitude);
        const auto angle = eachVector(convert<Real>(phase), [&](auto v) { return v * (Real)unit; });
        auto parts = [&] {
            if constexpr (isToNearest) return directions(angle);
            else return directionsToNearest(angle);
        }();
        constexpr int n = sizeof length / 16;
        for (int i = 0; i < 2 * n; ++i) part(parts, i) *= part(length, i % n);
        return convert<T>(joinChannels<2>(parts));
    }

private:
    template <class B> static auto directions(const B& angles) {
        if constexpr (std::is_same_v<T, float>) return cosinesAndSinesOfAny(angles);
        else return cosinesAndSines(angles);
    }
    // Inlined into the loop it takes more than twice as long.
    template <class B> [[gnu::noinline]] static auto directionsToNearest(const B& angles) {
        const RoundingMode mode(RoundingMode::nearestEven);
        return directions(angles);
    }

    float unit;  // of an integer phase, in radians
};

}  // namespace ovk
