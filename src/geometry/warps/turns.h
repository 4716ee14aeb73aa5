// Quarter and half turns, which only move pixels.
#pragma once

#include "geometry/sampling/raster.h"
#include "geometry/shapes/box.h"

namespace ovk::geometry {

// The pixels of one box into another, turned counter-clockwise by one, two or three quarters.
void turnExactly(const Raster& src, const Box& from, const Raster& dst, const Box& to, int quarters);

}  // namespace ovk::geometry
