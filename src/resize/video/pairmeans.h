// The area mean of rows Y U Y V by two factors of at most 1.
#pragma once

#include "frame/image.h"

namespace ovk::resizing {

// A position that misses the edge of a sample by no more than this counts as lying on it.
constexpr double positionTolerance = 1e-7;

// The widths count pixels, and are even. What a destination sample covers beyond the source counts as 0.
struct PairShrinking {
    Image<const uint8_t> src;
    OvkSize2D srcSize;
    Image<uint8_t> dst;
    OvkSize2D dstSize;
    double xFactor, yFactor;
};

// Returns ovkOk or, with nothing written, ovkErrNoMemory.
OvkResult shrinkPairs(const PairShrinking& job);

}  // namespace ovk::resizing
