// Warps by affine maps, on which rotation, shear and the bilinear warps stand too.
#pragma once

#include "geometry/maps/affinemap.h"
#include "geometry/warps/warp.h"

namespace ovk::geometry {

// By a map from the source to the destination, and by one that leads back. Both begin with all their checks.
OvkResult warpAffine(const Warp& warp, const AffineMap& map);
OvkResult warpAffineBack(const Warp& warp, const AffineMap& back);

// Fills spans from the positions that `back` gives.
void sampleAffine(const Warp& warp, const Spans& spans, const AffineMap& back);

}  // namespace ovk::geometry
