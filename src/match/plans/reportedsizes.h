// The paths of a convolution, and the buffer sizes that the queries report. Callers may have stored those, so they are
// formulas of their own, about tiles of their own: the engines live inside them.
#pragma once

#include "match/plans/placements.h"

namespace ovk::match {

// What every reported size has beyond the needs of its path.
inline constexpr int spareBytes = 64;

enum class Path { direct, byRows, tiles };

// The path decides between exact and rounded integers and the order of sums, so its thresholds are part of the result.
struct ConvolutionPlan {
    bool isFull;
    bool isSwapped;  // the first image is the kernel
    Placements placements;
    Path path = Path::direct;
    Size bytes = INT64_MAX;  // beyond an int also where there is no result

    ConvolutionPlan(OvkSize2D first, OvkSize2D second, int elementBytes, int channels, OvkMethodWord word);
};

// Beyond an int also where there is no result.
Size correlationBytes(OvkSize2D source, OvkSize2D pattern, OvkMethodWord word);
Size distanceBytes(OvkSize2D source, OvkSize2D pattern, OvkMethodWord word);

}  // namespace ovk::match
