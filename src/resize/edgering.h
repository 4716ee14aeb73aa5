// The ring of pixels around a resized rectangle, which the source covers only in part.
#pragma once

#include <array>
#include <cmath>

#include "resize/mapping.h"
#include "resize/sums.h"

namespace ovk::resizing {

// The part of the ring before, beside or behind the rectangle, in one direction.
struct RingPart {
    Range pixels;  // counted from the rectangle's first
    int inward;    // from there to the neighbour in the rectangle
    double covered;
};

inline std::array<RingPart, 3> ringParts(const MappedAxis& axis) {
    const double low = axis.low - std::floor(axis.low), high = axis.high - std::floor(axis.high);
    const int length = axis.pixels.size();
    const bool hasBefore = low > boundTolerance && axis.low < axis.pixels.begin;
    const bool hasBehind = high > 0 && high + boundTolerance < 1 && axis.high > axis.pixels.end;
    return {{{{-hasBefore, 0}, 1, 1 - low}, {{0, length}, 0, 1}, {{length, length + hasBehind}, -1, high}}};
}

// A smooth edge moves the old value towards the neighbour's; a subpixel edge fades the neighbour's.
template <class T> inline T ringElement(T old, T neighbour, RingPart x, RingPart y, bool isSmooth) {
    using Real = RealOf<T>;
    const Real covered = Real(y.covered * x.covered);
    if (isSmooth) return finishOne<T, HalvesAway<double>>(between<Real>(old, neighbour, covered));
    if (sizeof(T) == 8 && y.inward > 0) return T(neighbour * y.covered * x.covered);  // twice, at the top corners
    return finishOne<T, HalvesAway<double>>(neighbour * covered);
}

// The image begins at the rectangle's first pixel.
template <class T> void drawEdgeRing(Image<T> dst, const Mapping& mapping, int channels, int colours) {
    const bool isSmooth = mapping.word.flag == ovkInterpSmoothEdge;
    const auto drawRow = [&](T* row, const T* neighbours, RingPart x, RingPart y) {
        for (std::ptrdiff_t i = x.pixels.begin; i < x.pixels.end; ++i)
            for (std::ptrdiff_t e = i * channels; e < i * channels + colours; ++e)
                row[e] = ringElement(row[e], neighbours[e + x.inward * channels], x, y, isSmooth);
    };
    for (const RingPart y : ringParts(mapping.y))
        for (const RingPart x : ringParts(mapping.x)) {
            if (x.inward == 0 && y.inward == 0) continue;
            for (int row = y.pixels.begin; row < y.pixels.end; ++row)
                drawRow(dst.line(row), dst.line(row + y.inward), x, y);
        }
}

}  // namespace ovk::resizing
