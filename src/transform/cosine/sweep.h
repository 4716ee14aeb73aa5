// The cosine transform of columns where they lie, on the sweeps of the Fourier transform (fourier/sweep.h). Two real
// columns of one channel are the parts of a complex one; the transform is linear, so they come out as its parts again.
#pragma once

#include "transform/cosine/line.h"
#include "transform/fourier/sweep.h"

namespace ovk::fourier {

// A plan for columns. Those that can't be swept go in bundles, and their complex plan is that of a single point.
struct CosineColumnPlan : CosinePlan {
    ComplexPlan<float> complex;

    CosineColumnPlan(int height, Direction direction, Workspace& tables)
        : CosinePlan(height, direction, tables), complex(complexLength(height), tables) {}

    static int complexLength(int height) { return canBeSwept(height) ? height : 1; }
    static Size tableBytes(int height) {
        return CosinePlan::tableBytes(height) + ComplexPlan<float>::tableBytes(complexLength(height));
    }
};

// Transforms the first of `width` columns of pixels, and returns how many.
int sweepCosineColumns(const CosineColumnPlan& plan, Direction direction, Image<float> image, int width,
                       PixelLayout layout, Workspace work);

}  // namespace ovk::fourier
