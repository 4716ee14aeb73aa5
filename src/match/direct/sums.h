// Convolution by direct sums. Unlike that of a filter, the kernel has taps of its own for every channel, and it may
// hang over the sides of the source.
//
// The orders of additions (floats.cpp, integers.cpp) are formulas of the terms in terms.h. loops.h makes a formula the
// loops over a row, and parts.h takes those over the result.
#pragma once

#include "filter/taps/taps.h"
#include "match/plans/placements.h"

namespace ovk::match {

template <class T> struct Convolution {
    Image<const T> src, kernel;
    Image<T> dst;
    Placements placements;
    bool isFull;
    PixelLayout layout;
    int divisor;

    float scale() const { return 1 / float(divisor); }

    // A rectangle of results that have all their terms, as a filter sees it.
    WindowRegion<T> asRegion(OvkRect2D rect) const {
        const std::ptrdiff_t c = layout.channels;
        const Image<const T> windows = src.from((rect.x - placements.anchor.x) * c, rect.y - placements.anchor.y);
        return {windows, dst.from(rect.x * c, rect.y), rect.width * c, rect.height, layout};
    }
    WindowRegion<T> asRegion() const { return asRegion({0, 0, placements.result.width, placements.result.height}); }
};

// Every layout has its order of additions, except that one channel of the valid shape is left to the general filters.
void convolveDirectly(const Convolution<uint8_t>& call);
void convolveDirectly(const Convolution<int16_t>& call);
void convolveDirectly(const Convolution<float>& call);

// Writes as much of the inside of a full convolution of one channel as it can do quickly, and tells which part.
OvkRect2D convolveInSlabs(const Convolution<float>& call);

// One channel in the valid shape, every row of the kernel summed by itself.
void convolveByRows(const Convolution<int16_t>& call);
void convolveByRows(const Convolution<float>& call);

}  // namespace ovk::match
