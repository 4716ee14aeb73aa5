// What the two engines of the bilateral filter are given.
#pragma once

#include "frame/image.h"

namespace ovk::bilateral {

inline constexpr int tableLength = 256;

// The neighbours that take part: those up to the radii whose offsets are multiples of the step.
struct Reach {
    int radiusX, radiusY, step;
};

struct Plan {
    static constexpr uint32_t gauss = 0x434d416c, gaussFast = 0x434d416d;

    uint32_t id;
    Reach reach;
    float byDifference[tableLength];  // the two factors of a weight
    float byDistance[tableLength];
};

struct Region {
    Image<const uint8_t> src;  // begins with the centre of the first window
    Image<uint8_t> dst;
    OvkSize2D size;
};

// The usual windows, with weights in fixed point (fixed.cpp).
bool goesInFixedPoint(OvkSize2D size, Reach reach);
void filterInFixedPoint(const Region& region, Reach reach, const Plan& plan);

// Any window (floats.cpp).
void filterInFloats(const Region& region, Reach reach, const Plan& plan);

}  // namespace ovk::bilateral
