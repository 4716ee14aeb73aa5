// The pixels that no kernel serves: those whose window reaches over the edge of the image, two at a time, and those
// just outside the region.
#pragma once

#include <cfloat>
#include <span>

#include "geometry/sampling/sampler.h"
#include "geometry/sampling/weights.h"

namespace ovk::geometry {

// Two pixels of the block from (x, y) on, in doubles. The edge of the image is repeated.
template <class T, std::size_t n>
void sumAtEdge(const Sampling& s, const OddPixel* const (&pixels)[2], const std::array<Vec<double>, n>& across,
               const std::array<Vec<double>, n>& down, int64_t x, int64_t y) {
    std::ptrdiff_t columns[n][2], rows[n][2];
    for (int k = 0; k < int{n}; ++k)
        for (int i = 0; i < 2; ++i) {
            const auto tap = [&](int64_t index, int size) {
                return std::clamp<int64_t>(index + k + 1 - int{n} / 2, 0, size - 1);
            };
            columns[k][i] = tap(pixels[i]->index.x, s.srcSize.width) * s.src.format.pixelBytes();
            rows[k][i] = tap(pixels[i]->index.y, s.srcSize.height) * s.src.step;
        }
    const auto sum = [](const std::array<Vec<double>, n>& weights, const auto& values) {
        Vec<double> total = values(0) * weights[0];
        for (std::size_t k = 1; k < n; ++k) total += values(k) * weights[k];
        return total;
    };
    for (int c = 0; c < s.src.format.colours(); ++c) {
        const uint8_t* origin = s.src.element(0, 0, c);
        const Vec<double> sums = sum(down, [&](int r) {
            const uint8_t* const row[] = {inRegister(origin + rows[r][0]), inRegister(origin + rows[r][1])};
            return sum(across, [&](int k) {
                const auto at = [&](int i) { return double(loadAs<T>(row[i] + columns[k][i])); };
                return Vec<double>{at(0), at(1)};
            });
        });
        for (int i = 0; i < 2; ++i) {
            double value = sums[i];
            if (std::is_integral_v<T>) value += value > 0 ? 0.5 : -0.5;
            else if (std::is_same_v<T, float> && std::abs(value) < FLT_MIN) value = 0;
            storeAs(s.dst.element(x + pixels[i]->first, y, c), inRangeOf<T>(value));
        }
    }
}

// The Lanczos weights of two pixels at a time, which cost more than the sums.
template <class Real> class LanczosAtEdge {
public:
    std::array<Vec<double>, 6> across, down;

    void weigh(Vec<double> right, Vec<double> below) {
        // Positions that are held at an edge have the same fraction.
        if (!allOf((Vec<double>)(right == lastRight))) across = lanczosBySine<Real>(right);
        if (!allOf((Vec<double>)(below == lastBelow))) down = lanczosBySine<Real>(below);
        lastRight = right, lastBelow = below;
    }
    // The last pixel of a block, where it is left over, takes one call for both axes.
    void weighLast(double right, double below) {
        const auto both = lanczosBySine<Real>(Vec<double>{right, below});
        for (int k = 0; k < 6; ++k) across[k] = all(both[k][0]), down[k] = all(both[k][1]);
    }

private:
    Vec<double> lastRight = all<double>(NAN), lastBelow = lastRight;
};

// All pixels of a block whose windows reach over the edge. One that is left over is its own neighbour.
template <class T>
void sampleAtEdge(const Sampling& s, std::span<const OddPixel> pixels, const PerAxis<RealOf<T>>& fractions, int64_t x,
                  int64_t y) {
    using Real = RealOf<T>;
    LanczosAtEdge<Real> lanczos;
    for (std::size_t i = 0; i < pixels.size(); i += 2) {
        const bool isLeftOver = i + 1 == pixels.size();
        const OddPixel* const pair[] = {&pixels[i], &pixels[isLeftOver ? i : i + 1]};
        const auto along = [&](const Real* ofAxis) {
            return Vec<double>{ofAxis[pair[0]->first], ofAxis[pair[1]->first]};
        };
        const Vec<double> right = along(fractions[0]), below = along(fractions[1]);
        if (s.method == ovkInterpCubicB0C05) {
            sumAtEdge<T>(s, pair, catmullRomAtEdge<Real>(right), catmullRomAtEdge<Real>(below), x, y);
            continue;
        }
        if (isLeftOver) lanczos.weighLast(right[0], below[0]);
        else lanczos.weigh(right, below);
        sumAtEdge<T>(s, pair, lanczos.across, lanczos.down, x, y);
    }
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
