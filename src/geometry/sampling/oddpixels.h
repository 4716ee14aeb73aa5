// The pixels that are sampled one by one: those whose window reaches over the edge of the image, and those just outside
// the region.
#pragma once

#include <cfloat>

#include "geometry/sampling/sampler.h"
#include "geometry/sampling/weights.h"

namespace ovk::geometry {

// Destination pixel (x, y) from the window around `index`, in doubles. The edge of the image is repeated.
template <std::size_t n> void sumAtEdge(const Sampling& s, OvkPoint2D index, const std::array<double, n>& across,
                                        const std::array<double, n>& down, int64_t x, int64_t y) {
    const auto tap = [](int64_t index, int k, int size) {
        return std::clamp<int64_t>(index + k + 1 - int{n} / 2, 0, size - 1);
    };
    const auto sum = [](const std::array<double, n>& weights, const auto& value) {
        double total = value(0) * weights[0];
        for (std::size_t k = 1; k < n; ++k) total += value(k) * weights[k];
        return total;
    };
    const Format format = s.src.format;
    for (int c = 0; c < format.colours(); ++c) {
        double value = sum(down, [&](int r) {
            const int64_t row = tap(index.y, r, s.srcSize.height);
            return sum(across, [&](int k) { return s.src.read(tap(index.x, k, s.srcSize.width), row, c); });
        });
        if (format.isInteger()) value += value > 0 ? 0.5 : -0.5;
        else if (format.holds<float>() && std::abs(value) < FLT_MIN) value = 0;
        s.dst.write(x, y, c, value);
    }
}

template <class Real>
void sampleAtEdge(const Sampling& s, OvkPoint2D index, Real xFraction, Real yFraction, int64_t x, int64_t y) {
    if (s.method == ovkInterpCubicB0C05)
        return sumAtEdge(s, index, catmullRomAtEdge(xFraction), catmullRomAtEdge(yFraction), x, y);
    const auto both = lanczosBySine<Real>(Vec<double>{xFraction, yFraction});
    std::array<double, 6> across, down;
    for (int k = 0; k < 6; ++k) across[k] = both[k][0], down[k] = both[k][1];
    sumAtEdge(s, index, across, down, x, y);
}

// How a coordinate stands to the range from `first` to `last`.
template <class Real> struct Outside {
    int64_t nearest;  // the pixel at the end; within the range, the one below the coordinate
    Real distance;    // 0 within the range

    Outside(Real x, double first, double last)
        : nearest(int64_t(std::clamp<double>(x, first, last))),
          distance(x < Real(first)  ? Real(first) - x
                   : x > Real(last) ? x - Real(last)
                                    : 0) {}
};

// The smooth edge of remap: up to one pixel outside the region, its edge fades into what the destination holds.
template <class Real> void fadeOut(const Sampling& s, Real fromX, Real fromY, int64_t x, int64_t y) {
    const Box& box = s.region;
    const Outside<Real> column(fromX, box.left, box.right), row(fromY, box.top, box.bottom);
    if (column.distance > 1 || row.distance > 1) return;  // from 2^24 on, the fringe as floats may be wider
    const bool atCorner = column.distance > 0 && row.distance > 0;
    const Real ofEdge = (1 - column.distance) * (1 - row.distance);
    const Real ofOld = atCorner ? 1 - ofEdge : column.distance + row.distance;
    const Format format = s.src.format;
    const bool byWeights = format.holds<double>() && s.method == ovkInterpLanczos;
    for (int c = 0; c < format.colours(); ++c) {
        const Real edge = Real(s.src.read(column.nearest, row.nearest, c)), old = Real(s.dst.read(x, y, c));
        const Real value = byWeights ? edge * ofEdge + old * ofOld : edge + (old - edge) * ofOld;
        s.dst.write(x, y, c, format.isInteger() && format.planes == 1 ? std::nearbyint(value) : value);
    }
}

}  // namespace ovk::geometry
