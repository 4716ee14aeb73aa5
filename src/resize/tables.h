// The tables of an axis, made from the positions of its pixels in the source and from a filter.
#pragma once

#include "resize/axis.h"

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

}  // namespace ovk::resizing
