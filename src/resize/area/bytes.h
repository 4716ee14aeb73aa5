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

    // Whether the ratios and the processor's rounding mode are among its own.
    bool hasLoop() const;

    // Reduces whole periods of columns, and rows from row `place` of a period on. It reads no pixel beyond those under
    // `size`.
    void reduce(Image<const uint8_t> src, Image<uint8_t> dst, OvkSize2D size, int place) const;
};

}  // namespace ovk::resizing
