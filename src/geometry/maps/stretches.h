// A running sum has to wait for one addition at every pixel. But between two powers of two all doubles are multiples of
// one unit, so that every addition rounds the step alike. Over such a stretch the sum is evenly spaced to the last bit,
// and four pixels can advance at once.
#pragma once

#include <utility>

#include "geometry/maps/sums.h"

namespace ovk::geometry {

// A source of evenly spaced positions. Between two powers of two the bits of a double count its units, so they advance
// as integers, which more of the processor's ports can add.
struct Stretch {
    using Units = Vec<uint64_t>;
    Positions<Doubles> four;
    Units xStride, yStride;  // from one four to the next
    int count;               // of the positions that are left

    Positions<Doubles> next() {
        const auto moved = [](Doubles v, Units by) {
            return Doubles{(Vec<double>)((Units)v.low + by), (Vec<double>)((Units)v.high + by)};
        };
        return std::exchange(four, {moved(four.x, xStride), moved(four.y, yStride)});
    }
};

// The positions along a row: first those of the stretch, then those of the sums, SingleSums or AlternatingSums.
template <class Sums> struct InStretches {
    explicit InStretches(const SingleSums& row) : sums(row) {}

    // Takes the next stretch off the sums, as far as it lies in a box above 0. One that is too short stays in them.
    void takeStretch(const Box& box);

    Stretch stretch{};
    Sums sums;
};
template <> void InStretches<SingleSums>::takeStretch(const Box& box);
template <> void InStretches<AlternatingSums>::takeStretch(const Box& box);

}  // namespace ovk::geometry
