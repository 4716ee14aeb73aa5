// A running sum has to wait for one addition at every pixel. But between two powers of two all doubles are multiples of
// one unit, so that every addition rounds the step alike. Over such a stretch the sum is evenly spaced to the last bit,
// and four pixels can advance at once.
#pragma once

#include <utility>

#include "geometry/sums.h"

namespace ovk::geometry {

// Between two powers of two the bits of a double count its units.
using Units = Vec<uint64_t>;
inline Vec<double> plusUnits(Vec<double> v, Units units) { return (Vec<double>)((Units)v + units); }

// A source of evenly spaced positions.
struct Stretch {
    Positions<Doubles> four;
    Units xStride{}, yStride{};  // from one four to the next
    int count = 0;               // of the positions that are left
    bool isInside = false;       // whether they all lie in the box for which the stretch was made

    Positions<Doubles> next() {
        const auto moved = [](Doubles v, Units by) { return Doubles{plusUnits(v.low, by), plusUnits(v.high, by)}; };
        return std::exchange(four, {moved(four.x, xStride), moved(four.y, yStride)});
    }
};

// The positions along a row from one running sum, or from two that take the even and the odd pixels.
template <int sums> class InStretches {
public:
    explicit InStretches(const SingleSums& row);

    // What is left of the present stretch, or else the next one. One that begins in the box, which lies above 0, ends
    // in it.
    Stretch& stretch(const Box& box) {
        if (present.count == 0) begin(box);
        return present;
    }

private:
    void begin(const Box& box);

    Vec<double> values[sums], step;  // behind the present stretch
    Stretch present{};
};

}  // namespace ovk::geometry
