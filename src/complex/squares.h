// The squared magnitudes of four complex floats. They leave the range of a float long before the parts do: results come
// from doubles then.
#pragma once

#include "simd/channels.h"

namespace ovk {

struct SquaredMagnitude {
    Vec<float> re, im, sum;

    explicit SquaredMagnitude(const Parts<float, 8>& z) {
        const auto parts = splitChannels<2>(z);
        re = part(parts, 0), im = part(parts, 1), sum = re * re + im * im;
    }
    // Ones where the sum has all its digits: it is neither 0 nor tiny, infinite or NaN.
    Vec<int32_t> isNormal() const { return (Vec<int32_t>)((Vec<uint32_t>)sum + 0x00800000) >= 0x01000000; }
    Vec<int32_t> isOfZero() const { return ((Vec<uint32_t>)re | (Vec<uint32_t>)im) << 1 == 0; }
};

}  // namespace ovk
