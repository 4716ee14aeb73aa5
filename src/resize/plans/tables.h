// A plan's tables for the interpolations: how they are written, and how a tile finds its part of them.
#pragma once

#include "frame/extended.h"
#include "resize/plans/plan.h"
#include "resize/separable/tables.h"
#include "vector/lanczos.h"

namespace ovk::resizing {

// Whether a border word has no bits but those of a kind and of the sides in memory.
inline bool isBorderWord(OvkBorderKind border) { return (border & ~(7 | allSidesInMemory)) == 0; }

inline void planNearest(Workspace& memory, PlannedAxis& axis) {
    const double ratio = double(axis.srcLength) / axis.dstLength;
    axis.index = memory.take<int32_t>(axis.dstLength, alignof(int32_t));
    tableNearest(axis.index, axis.dstLength, axis.srcLength, [=](int i) { return (i + 0.5) * ratio; });
}

template <class Weight, class Filter>
void planWeights(Workspace& memory, PlannedAxis& axis, int taps, const Filter& filter) {
    axis.index = memory.take<int32_t>(axis.dstLength, alignof(int32_t));
    Weight* const weights = memory.take<Weight>(std::ptrdiff_t{axis.dstLength} * weightsFor(taps));
    axis.weights = weights;
    const auto position = [ratio = axis.ratio()](int i) { return (i + 0.5) * ratio - 0.5; };
    tableWeights(axis.index, weights, axis.dstLength, taps, axis.srcLength, position, filter);
}

// The first four weights are multiplied by the reciprocal of the sum, after a step of Newton's; the others are divided.
template <int lobes> void plannedLanczosWeights(double fraction, float* weights) {
    const float sum = sampleLanczos<lobes>(float(fraction), weights), guess = 1 / sum;
    const float reciprocal = (guess + guess) - sum * guess * guess;
    for (int k = 0; k < 2 * lobes; ++k) weights[k] = k < 4 ? weights[k] * reciprocal : weights[k] / sum;
}

// `count` pixels from `offset` on. Beyond a side in memory, the source goes on.
template <class Weight>
Axis axisOfTile(const PlannedAxis& planned, int taps, int offset, int count, bool startInMemory = false,
                bool endInMemory = false) {
    const Weight* weights = static_cast<const Weight*>(planned.weights);
    if (weights) weights += std::ptrdiff_t{offset} * weightsFor(taps);
    return {planned.index + offset,
            weights,
            count,
            taps,
            startInMemory ? INT_MIN : 0,
            endInMemory ? INT_MAX : planned.srcLength - 1};
}

}  // namespace ovk::resizing
