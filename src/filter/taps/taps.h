// What all sums over taps are given: a kernel, and a WindowRegion whose source and destination don't overlap. The sums
// themselves are in floats.h, where their order is part of the result, and in integers.h, where they are exact.
#pragma once

#include <cmath>

#include "frame/windowregion.h"

namespace ovk {

// The kernel of a convolution, as the caller stores it.
template <class Tap> struct Taps {
    const Tap* data;
    OvkSize2D size;
    std::ptrdiff_t stride = size.width;  // from row to row, in taps

    // The tap that weighs the pixel in that column and row of a window: the last one lies on the first pixel.
    Tap operator()(int column, int row) const {
        return data[(size.height - 1 - row) * stride + size.width - 1 - column];
    }

    // The sum of the magnitudes, added as they are stored.
    template <class Sum> Sum weight() const {
        Sum sum = 0;
        for (int y = 0; y < size.height; ++y)
            for (int x = 0; x < size.width; ++x) sum += std::abs(Sum(data[y * stride + x]));
        return sum;
    }
};

}  // namespace ovk
