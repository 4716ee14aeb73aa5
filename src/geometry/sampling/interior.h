// Where in the source a sampler may look, and the part of that in which it needs no care.
#pragma once

#include <cmath>

#include "geometry/sampling/fours.h"
#include "geometry/shapes/box.h"

namespace ovk::geometry {

// What may be sampled. Whatever the positions are, no index leaves these limits.
struct Limits {
    Box accepted;                // other positions are not sampled
    bool hasFringe;              // of one pixel on every side, the smooth edge
    OvkPoint2D lowest, highest;  // of the indices
    bool repeatsEdge;            // beyond them the window stays where it is; otherwise it moves inward
    float largestFraction;       // if not 0, fractions are held between 0 and this
    int pixelBytes, step;

    std::ptrdiff_t offsetOf(OvkPoint2D index) const { return int64_t{index.y} * step + int64_t{index.x} * pixelBytes; }
};

// The indices that need no second look: their positions are accepted under every rule, nothing has to be held, none is
// 0, they fit 16 bits and their offsets 32. They come as four columns and four rows.
class Interior {
public:
    explicit Interior(const Limits& limits) {
        const Box indices = indicesWithin(limits);
        if (indices.isEmpty()) return;
        inside = {indices.left + 1, indices.top + 1, indices.right, indices.bottom};
        const auto both = [](double column, double row) {
            return narrowSat(Widened<int16_t>{all(int(column)), all(int(row))});
        };
        const Vec<int16_t> lowest = both(indices.left, indices.top);
        shift = 0x8000 - (Vec<uint16_t>)lowest;
        end += both(indices.right, indices.bottom) - lowest + 1;
        const int16_t lowStep = int16_t(limits.step), highStep = int16_t((int64_t{limits.step} - lowStep) >> 16);
        lowStrides = interleaveLow(all(int16_t(limits.pixelBytes)), all(lowStep));
        highStrides = interleaveLow(Vec<int16_t>{}, all(highStep));
    }

    bool holds(Vec<int16_t> indices) const { return allOf((Vec<int16_t>)((Vec<uint16_t>)indices + shift) < end); }
    Ints offsetsOf(Vec<int16_t> indices) const {
        const Vec<int16_t> pairs = shuffle<0, 4, 1, 5, 2, 6, 3, 7>(indices);
        return multiplyPairs(pairs, lowStrides) + (Ints)((Vec<uint16_t>)pairs * (Vec<uint16_t>)highStrides);
    }

    Box inside{0, 0, -1, -1};  // positions that have such indices under every rule

private:
    static Box indicesWithin(const Limits& limits) {
        const Box& box = limits.accepted;
        const double lastNearRow = 0x1p29 / (std::abs(double(limits.step)) + 1);
        return Box{box.left + 1, box.top + 1, box.right - 2, box.bottom - 2}
            .cutTo(
                {double(limits.lowest.x), double(limits.lowest.y), double(limits.highest.x), double(limits.highest.y)})
            .cutTo({1, 1, INT16_MAX - 1, std::floor(std::min(INT16_MAX - 1.0, lastNearRow))});
    }

    Vec<uint16_t> shift{};  // takes the lowest index to -2^15, so that one comparison tests both ends
    Vec<int16_t> end = all<int16_t>(INT16_MIN);
    Vec<int16_t> lowStrides{}, highStrides{};  // the halves of the pixel's size and of the step, by turns
};

}  // namespace ovk::geometry
