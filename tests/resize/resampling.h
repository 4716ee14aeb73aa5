// A plain model of separable resampling, one element at a time, for the tests of the resizes.
#pragma once

#include <functional>
#include <numbers>
#include <string>

#include "tests/kit/brackets.h"
#include "tests/kit/exactmemory.h"
#include "tests/kit/pixels.h"

namespace resampling {

template <class T> using RealOf = std::conditional_t<sizeof(T) == 8, double, float>;

// The taps of one destination pixel in one direction.
template <class Real> struct Taps {
    std::vector<int> pixels;
    std::vector<Real> weights;
    double fraction;
    bool cutAtStart, cutAtEnd;
    bool inRim() const { return cutAtStart || cutAtEnd; }
};

template <class Real> using Filter = std::function<void(Real fraction, Real* weights)>;

template <class Real>
Taps<Real> tapsAt(double position, int count, int lowest, int highest, const Filter<Real>& filter) {
    const int first = int(std::floor(position)) + 1 - count / 2;
    const int last = first + count - 1;
    Taps<Real> taps{{}, std::vector<Real>(count), position - std::floor(position), first < lowest, highest < last};
    for (int k = 0; k < count; ++k) taps.pixels.push_back(std::clamp(first + k, lowest, highest));
    if (filter) filter(Real(taps.fraction), taps.weights.data());
    return taps;
}

// The order is one of brackets.h, or "merged", which first adds the weights that fall on one pixel.
template <class Real, class Sample> Real weigh(const Taps<Real>& taps, const char* order, const Sample& sample) {
    if (std::strcmp(order, "merged") != 0)
        return bracketed(order, Real{}, [&](int k) { return Real(sample(taps.pixels[k])) * taps.weights[k]; });
    Real sum = -0.0, weight = 0;
    for (std::size_t k = 0; k < taps.pixels.size(); ++k) {
        weight += taps.weights[k];
        if (k + 1 < taps.pixels.size() && taps.pixels[k + 1] == taps.pixels[k]) continue;
        sum += Real(sample(taps.pixels[k])) * weight, weight = 0;
    }
    return sum;
}

// sample(x, y) is an element of the source.
template <class Real, class Sample>
Real convolve(const Taps<Real>& x, const Taps<Real>& y, const char* alongRow, const char* downColumn,
              const Sample& sample) {
    return weigh(y, downColumn,
                 [&](int row) { return weigh(x, alongRow, [&](int column) { return sample(column, row); }); });
}

// Before the last rounding. Bytes are in units of 2^-14 in the rim, and integers inside.
template <class T, class Real, class Sample>
Real linear(const Taps<Real>& x, const Taps<Real>& y, const Sample& sample) {
    const auto blend = [](const Taps<Real>& taps, const auto& at) {
        const auto a = at(taps.pixels[0]), b = at(taps.pixels[1]);
        const int weight = int(taps.fraction * 16384 + 1e-7);
        if constexpr (sizeof(T) == 1) return a * (16384 - weight) + b * weight;
        else return Real(a) + (Real(b) - Real(a)) * Real(taps.fraction);
    };
    const auto alongRow = [&](int row) { return blend(x, [&](int column) { return sample(column, row); }); };
    if (y.inRim()) return alongRow(y.pixels[0]);
    if (x.inRim()) return blend(y, [&](int row) { return sample(x.pixels[0], row); });
    if constexpr (sizeof(T) > 1) return blend(y, alongRow);
    else return (blend(y, [&](int row) { return (alongRow(row) + 128) >> 8; }) + (1 << 19)) >> 20;
}

inline double cubic(double distance, double b, double c) {
    const double a = std::abs(distance);
    if (a < 1) return ((12 - 9 * b - 6 * c) * a * a * a + (12 * b + 6 * c - 18) * a * a + 6 - 2 * b) / 6;
    return a < 2 ? (-(b + 6 * c) * a * a * a + (6 * b + 30 * c) * a * a - (12 * b + 48 * c) * a + 8 * b + 24 * c) / 6
                 : 0;
}

// The polynomial through four pixels.
inline double lagrange(double distance) {
    const double a = std::abs(distance);
    return a < 1 ? (1 + a) * (1 - a) * (2 - a) / 2 : a < 2 ? (a - 1) * (a - 2) * (3 - a) / 6 : 0;
}

// The weight of a pixel at some distance, among those of its neighbours.
inline double lanczos(double distance, int lobes) {
    const auto window = [=](double d) {
        const double angle = d * std::numbers::pi;
        return d == 0 ? 1 : std::abs(d) < lobes ? lobes * std::sin(angle) * std::sin(angle / lobes) / angle / angle : 0;
    };
    double sum = 0;
    for (int k = -20; k <= 20; ++k) sum += window(distance + k);
    return window(distance) / sum;
}

}  // namespace resampling
