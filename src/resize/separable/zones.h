// Resizes with four or six taps go zone by zone, each with the order of addition and the rounding that its manual
// states.
#pragma once

#include "resize/separable/resampler.h"

namespace ovk::resizing {

// The passes for each part of a destination. The corners belong to the top and to the bottom.
template <class T> struct Zones {
    Passes<T> inside, top, sides, bottom;
    RowPass<RealOf<T>> tail = nullptr;  // if there is one, for the inside's last columns, beyond a multiple of four
};

// Fills the destination. The columns of the inside are at most those of job.x.inside().
template <int taps, class T> void resampleZones(const Resampling<T>& job, const Zones<T>& zones, Range columns) {
    const Range rows = job.y.inside(), whole{0, job.x.count};
    const int tail = columns.end - (zones.tail ? columns.size() % 4 : 0);
    resampleRectangle<taps>(job, whole, {0, rows.begin}, zones.top);
    resampleRectangle<taps>(job, {0, columns.begin}, rows, zones.sides);
    resampleRectangle<taps>(job, {columns.begin, tail}, rows, zones.inside);
    resampleRectangle<taps>(job, {tail, columns.end}, rows, Passes<T>{zones.tail, zones.inside.column});
    resampleRectangle<taps>(job, {columns.end, whole.end}, rows, zones.sides);
    resampleRectangle<taps>(job, whole, {rows.end, job.y.count}, zones.bottom);
}

template <bool condition, class A, class B> using Either = std::conditional_t<condition, A, B>;

// With a plan (ovki/resize/interpolate.h).
template <class T, int taps, int channels, bool isCubic = false> constexpr Zones<T> plannedZones() {
    using Colours = Either<isCubic, OuterAndInner, InPairs>;
    using Inside = Either<channels == 1, FoldedInPairs, Either<channels == 2, EvenAndOdd, Colours>>;
    using RimOf4 = Either<channels == 4 && std::is_integral_v<T>, FirstToLast<4>, InOrder<0, 3, 1, 2>>;
    using RimOf6 = Either<channels == 1, InOrder<0, 5, 1, 4, 2, 3>, FirstToLast<6>>;

    const Passes<T> inside{filterRows<float, taps, channels, Inside>, blendRows<T, taps, InPairs>};
    const Passes<T> rim{filterRows<float, taps, channels, Either<taps == 4, RimOf4, RimOf6>, true>,
                        blendRows<T, taps, FirstToLast<taps>>};
    return {inside, rim, rim, rim, channels == 1 ? filterRows<float, taps, 1, FoldedEvenAndOdd> : nullptr};
}

// By factors (ovki/resize/squarepixel.h).
template <class T, int taps, int channels> constexpr Zones<T> squarePixelZones() {
    using Real = RealOf<T>;
    using AlongEdge = Either<taps == 4, InOrder<2, 1, 3, 0>, FirstToLast<6>>;
    const RowPass<Real> alongEdge = filterRows<Real, taps, channels, AlongEdge, true>;
    const ColumnPass<T> downRim = blendRows<T, taps, FirstToLast<taps>, HalvesAway<double>>;
    return {.inside = {filterRows<Real, taps, channels, InPairs>, blendRows<T, taps, InPairs>},
            .top = {alongEdge, blendRows<T, taps, Merged, HalvesAway<double>>},
            .sides = {filterRows<Real, taps, channels, Merged, true>, downRim},
            .bottom = {alongEdge, downRim}};
}

}  // namespace ovk::resizing
