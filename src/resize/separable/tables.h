// The tables of an axis, made from the positions of its pixels in the source and from a filter.
#pragma once

#include "frame/workspace.h"
#include "resize/separable/axis.h"
#include "vector/cubic.h"
#include "vector/lanczos.h"

namespace ovk::resizing {

// The weights of linear resizes of bytes are whole multiples of 1 / fixedOne.
constexpr int fixedBits = 14, fixedOne = 1 << fixedBits;
template <class T> using LinearWeight = std::conditional_t<sizeof(T) == 1, int16_t, RealOf<T>>;

template <class Weight> inline void linearWeight(double fraction, Weight* weight) {
    *weight = Weight(std::is_integral_v<Weight> ? fraction * fixedOne + 1e-7 : fraction);
}

// A position held within two bounds; NaN gives the lower.
inline double heldWithin(double position, double low, double high) {
    return position > low ? std::min(position, high) : low;
}

// The source pixel that covers position(i), where pixel k lies between k and k + 1. Of two, it is the first.
template <class Position> void tableNearest(int32_t* index, int count, int srcLength, const Position& position) {
    for (int i = 0; i < count; ++i) index[i] = int(heldWithin(position(i) - 1e-10, 0, srcLength - 1));
}

// The source pixel at or before position(i), where pixel k lies at k, and the weights that filter(fraction, weights)
// writes for the rest of the way.
template <class Weight, class Position, class Filter>
void tableWeights(int32_t* index, Weight* weights, int count, int taps, int srcLength, const Position& position,
                  const Filter& filter) {
    for (int i = 0; i < count; ++i, weights += weightsFor(taps)) {
        const double at = heldWithin(position(i), -1, srcLength);
        index[i] = at < 0 ? -1 : std::min(int(at), srcLength - 1);
        filter(at - index[i], weights);
    }
}

// The same as an axis, whose tables are taken from `memory`.
template <class Weight, class Position, class Filter>
Axis weightedAxis(Workspace& memory, int count, int taps, int srcLength, const Position& position,
                  const Filter& filter) {
    int32_t* const index = memory.take<int32_t>(count);
    Weight* const weights = memory.take<Weight>(std::ptrdiff_t{count} * weightsFor(taps));
    tableWeights(index, weights, count, taps, srcLength, position, filter);
    return {index, weights, count, taps, 0, srcLength - 1};
}

// The filter of Lanczos or of one of the cubics, in the resizes without a plan.
template <class Real> auto filterOf(OvkInterpolation method) {
    return [=](double fraction, Real* weights) {
        if (method == ovkInterpLanczos) lanczosWeights(Real(fraction), weights);
        else cubicWeights(Real(fraction), weights, [=](double distance) { return cubicOf(method, distance); });
    };
}

}  // namespace ovk::resizing
