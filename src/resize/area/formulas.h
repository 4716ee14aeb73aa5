// Sixteen ratios of widths have formulas of their own for a whole period. Their weights and groupings are not those of
// the coverage table, and differ between layouts: halves are frequent at these ratios, and the last bit decides which
// way they fall.
#pragma once

#include <array>

#include "simd/vec.h"

namespace ovk::resizing {

// Reduces the sums of a weave (weave/weave.h), for a multiple of the pixels that the formula gives at a time.
using Formula = void (*)(Vec<float>* means, int pixels, int channels, const Vec<float>* sums);

// The whole periods of a row go through up to three stages: each takes as many blocks of its length as are left.
struct Stage {
    int periods = 0;
    Formula formula = nullptr;
};
using Stages = std::array<Stage, 3>;

// No stage has a formula where the ratio has none.
Stages stagesFor(int srcPeriod, int dstPeriod, int channels);

}  // namespace ovk::resizing
