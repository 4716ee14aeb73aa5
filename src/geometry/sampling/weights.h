// The weights of the taps along one axis, as functions of the fraction. The order of their operations is part of the
// results, and another than that of the resizes (vector/cubic.h), which go by the distance of each tap.
#pragma once

#include <array>
#include <numbers>

#include "geometry/sampling/gather.h"
#include "vector/lanczos.h"
#include "vector/sine.h"

namespace ovk::geometry {

// The polynomial through four pixels, at `offset` from the first.
struct LagrangeFactored {
    template <class V> std::array<V, 4> operator()(V offset) const {
        using Real = Lane<V>;
        const V f = offset - Real(1), square = f * f;
        const V half = Real(0.5) * f, third = asWritten(Real(1. / 3) * f), sixth = asWritten(Real(1. / 6) * f);
        return {(Real(0.5) - sixth) * square - third, (half - Real(1)) * (square - Real(1)), half * (f - square) + f,
                (square - Real(1)) * sixth};
    }
};
struct LagrangeInPowers {
    std::array<Floats, 4> operator()(Floats offset) const {
        const Floats f = offset - 1, square = f * f, cube = f * square;
        const auto weight = [&](float c3, float c2, float c1, float c0) {
            return (cube * asWritten(all(c3)) + square * c2) + (f * asWritten(all(c1)) + c0);
        };
        return {weight(-1.f / 6, 0.5f, -1.f / 3, 0), weight(0.5f, -1, -0.5f, 1), weight(-0.5f, 0.5f, 1, 0),
                weight(1.f / 6, 0, -1.f / 6, 0)};
    }
};

// The others at t beyond the pixel before the middle of their windows.
struct CatmullRom {
    template <class V> std::array<V, 4> operator()(V t) const {
        using Real = Lane<V>;
        const V half = Real(0.5) * t, before = t - Real(1), threeSquares = asWritten(t * t * Real(3));
        return {-asWritten(before * half * before), (threeSquares - asWritten(t * Real(5))) * half + Real(1),
                (t * Real(4) - threeSquares + Real(1)) * half, t * (before * half)};
    }
};

// Rounded to Real. At -O3, g++ 11 and 12 drop this where it is not marked.
template <class Real> inline Vec<double> inPrecision(Vec<double> v) {
    return Vec<double>{asWritten(Real(v[0])), asWritten(Real(v[1]))};
}

// At the edge of the image they are doubles, and grouped in another way.
template <class Real> std::array<Vec<double>, 4> catmullRomAtEdge(Vec<double> t) {
    const double minusHalf = asWritten(-0.5), minusThreeHalves = asWritten(-1.5);
    const Vec<double> first = std::is_same_v<Real, float> ? (minusHalf * t * t - 0.5) * t + inPrecision<Real>(t * t)
                                                          : (minusHalf * t * t + t - 0.5) * t;
    return {first, (1.5 * t - 2.5) * t * t + 1, (minusThreeHalves * t * t + (t + t) + 0.5) * t, (t * t - t) * t * 0.5};
}

template <class V> inline std::array<V, 6> dividedByTheirSum(std::array<V, 6> weights) {
    V sum = weights[0];
    for (int k = 1; k < 6; ++k) sum = sum + weights[k];
    for (V& weight : weights) weight = weight / sum;
    return weights;
}

// Three lobes by the sine, for two fractions at once. The distances and their thirds are rounded to Real.
template <class Real> std::array<Vec<double>, 6> lanczosBySine(Vec<double> fractions) {
    const Vec<double> first = inPrecision<Real>(-2 - fractions);
    Block<double, 24> angles;
    for (int k = 0; k < 6; ++k) {
        const Vec<double> distance = inPrecision<Real>(first + double(k));
        part(angles, k) = distance * std::numbers::pi;
        part(angles, 6 + k) = inPrecision<Real>(distance / 3) * std::numbers::pi;
    }
    const auto sincs = eachVector(sine(angles), angles, [](Vec<double> sine, Vec<double> angle) {
        const Vec<double> oneAtZero = onlyWhere(angle == 0, all(1.0));
        return (sine + oneAtZero) / (angle + oneAtZero);
    });
    std::array<Vec<double>, 6> weights;
    for (int k = 0; k < 6; ++k) {
        const auto inWindow = magnitude(first + double(k)) < 3;
        weights[k] = onlyWhere(inWindow, part(sincs, k) * part(sincs, 6 + k));
    }
    return dividedByTheirSum(weights);
}

// The same for doubles with less work. Tap k at distance d has sin(pi d) sin(pi d / 3) / d^2. The first sine is the
// same for all taps but for its sign, and falls out in the division by the sum: t may stand in for it. The second
// repeats after three taps with the other sign.
inline std::array<Vec<double>, 6> lanczosByThreeSines(Vec<double> t) {
    constexpr double asGoodAsWhole = 0x1p-100;  // in place of 0, which would be divided by itself
    t = select((Vec<double>)(magnitude(t) < asGoodAsWhole), all(asGoodAsWhole), t);
    Block<double, 6> angles;
    for (int k = 1; k <= 3; ++k) part(angles, k - 1) = (double(k - 2) - t) * (std::numbers::pi / 3);
    const auto sines = sine(angles);
    constexpr double signs[] = {1, 1, -1, 1, 1, -1};
    std::array<Vec<double>, 6> weights;
    for (int k = 0; k < 6; ++k) {
        const Vec<double> distance = double(k - 2) - t;
        weights[k] = signs[k] * t * part(sines, (k + 2) % 3) / (distance * distance);
    }
    return dividedByTheirSum(weights);
}

// Within the image, floats take them from the table.
struct Lanczos {
    std::array<Floats, 6> operator()(Floats t) const {
        std::array<Floats, 6> weights;
        for (int k = 0; k < 6; ++k) {
            const Floats place = min(magnitude(float(k - 2) - t), all(3.f)) * float(lanczosResolution<3>);
            const Ints index = truncated(place);
            const auto pairs = lookUpPairs(lanczosTable<3>, index);
            const Floats entry = (Floats)pairs[0], next = (Floats)pairs[1];
            weights[k] = entry + (place - convert<float>(index)) * (next - entry);
        }
        return dividedByTheirSum(weights);
    }
    std::array<Doubles, 6> operator()(Doubles t) const {
        const auto low = lanczosByThreeSines(t.low), high = lanczosByThreeSines(t.high);
        std::array<Doubles, 6> weights;
        for (int k = 0; k < 6; ++k) weights[k] = {low[k], high[k]};
        return weights;
    }
};

}  // namespace ovk::geometry
