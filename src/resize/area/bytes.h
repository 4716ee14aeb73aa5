// The most used reductions of bytes, in integers of 16 bits. Where the weights add up to a power of two every step in
// floats is exact, and where they add up to 9 no mean comes near a half: so these are the results of every area mean.
#pragma once

#include "frame/image.h"

namespace ovk::resizing {

struct Ratio {
    int from, to;  // without a common divisor
    bool operator==(const Ratio&) const = default;
};

struct ByteMeans {
    Ratio x, y;
    PixelLayout layout;
    bool halvesToEven;      // else upwards
    bool arePairs = false;  // the four channels are Y U Y V; only for whole ratios, and with halves upwards

    // Reduces whole periods of columns, and rows from row `place` of a period on. It reads no pixel beyond those under
    // `size`, and returns how many columns it has written: a multiple of 16 or all of them, and none where the ratios
    // or the processor's rounding mode are not its own.
    int reduce(Image<const uint8_t> src, Image<uint8_t> dst, OvkSize2D size, int place) const;
};

}  // namespace ovk::resizing
