// The area mean.
//   halves.h  sides of 2:1 and 1:1, but for bytes whose width is halved
//   bytes.h   whole periods of bytes at the other frequent ratios
//   mean.cpp  all others, by coverage tables
// By the tables, the weighted source rows under a destination row are added in floats, from top to bottom; the sums
// under each destination pixel are added in their turn, multiplied once, and rounded.
#pragma once

#include "frame/image.h"
#include "resize/plans/plan.h"

namespace ovk::resizing {

// The two interfaces differ in the last bits: in some orders of addition, and in what is named here.
enum class AreaRules {
    planned,  // rounds in the processor's mode; a tap of weight 0 is multiplied like any other
    oneCall,  // rounds halves away from zero; a tap of weight 0 counts for nothing
};

struct AreaMean {
    const PlannedAxis &x, &y;  // with their tables (coverage.h)
    AreaRules rules;
    PixelLayout layout;  // of 1 to 4 channels

    // Writes the tile at `at`, which lies within the destination. `src` begins with the first pixel under the tile.
    // For 8u, 16u, 16s and 32f; it needs no memory but its stack.
    template <class T> void reduce(Image<const T> src, Image<T> dst, OvkPoint2D at, OvkSize2D tile) const;
};

}  // namespace ovk::resizing
