// The ring of pixels around a resized rectangle, which the source covers only in part.
#pragma once

#include <array>
#include <cmath>

#include "resize/factors/mapping.h"
#include "resize/separable/sums.h"
#include "simd/number.h"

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
    const auto isPart = [](double f) { return f > boundTolerance && f + boundTolerance < 1; };
    const bool hasBefore = isPart(low) && axis.low < axis.pixels.begin;
    const bool hasBehind = isPart(high) && axis.high > axis.pixels.end;
    const RingPart before{{-hasBefore, 0}, 1, 1 - low}, beside{{0, length}, 0, 1};
    const RingPart behind{{length, length + hasBehind}, -1, high};
    return {before, beside, behind};
}

// A smooth edge moves the old value towards the neighbour's; a subpixel edge fades the neighbour's.
template <class T> inline T ringElement(T old, T neighbour, RingPart x, RingPart y, bool isSmooth) {
    using Real = RealOf<T>;
    const Real covered = Real(y.covered * x.covered);
    if (isSmooth) return finishOne<T, HalvesAway<double>>(between<Real>(old, neighbour, covered));
    const bool roundsTwice = sizeof(T) == 8 && y.inward > 0;  // which shows in the top corners
    if (roundsTwice) return T(neighbour * y.covered * x.covered);
    return finishOne<T, HalvesAway<double>>(neighbour * covered);
}

// A side or a corner. The image begins at the rectangle's first pixel.
template <class T>
[[gnu::noinline]] void drawRingPart(Image<T> dst, RingPart x, RingPart y, PixelLayout layout, bool isSmooth) {
    for (int row = y.pixels.begin; row < y.pixels.end; ++row) {
        T* const ring = dst.line(row);
        const T* const neighbours = dst.line(row + y.inward) + x.inward * layout.channels;
        for (int c = 0; c < layout.colours(); ++c)
            for (std::ptrdiff_t i = x.pixels.begin; i < x.pixels.end; ++i) {
                const std::ptrdiff_t at = i * layout.channels + c;
                storeNumber(ring + at, ringElement(loadNumber(ring + at), loadNumber(neighbours + at), x, y, isSmooth));
            }
    }
}

template <class T> void drawEdgeRing(Image<T> dst, const Mapping& mapping, PixelLayout layout) {
    const bool isSmooth = mapping.word.flag == ovkInterpSmoothEdge;
    const auto columns = ringParts(mapping.x), rows = ringParts(mapping.y);
    for (const RingPart y : rows)
        for (const RingPart x : columns)
            if (x.inward != 0 || y.inward != 0) drawRingPart(dst, x, y, layout, isSmooth);
}

}  // namespace ovk::resizing
