// The second stage of sampling: the windows at the places of a block are fetched and weighed.
#pragma once

#include "geometry/sampling/places.h"
#include "geometry/sampling/raster.h"

namespace ovk::geometry {

// One number for each axis and each pixel of a block: a fraction, or the weight of one tap.
template <class Real> using PerAxis = Real[2][blockSize];

// A block in one plane. Kernels may compute and write pixels up to a multiple of four, and they write the alpha too.
// They work on a copy of the batch, which their stores cannot change.
template <class Real> struct Batch {
    const uint8_t* origin;  // the first tap of the window at offset 0
    std::ptrdiff_t step;
    const std::ptrdiff_t* offsets;
    const PerAxis<Real>* weights;  // one for each tap; the fractions where the method has no Weigher
    int count;
    uint8_t* out;
    bool mayLookLeft = false;  // at a pixel before every window
};
template <class Real> using Kernel = void (*)(const Batch<Real>&);
template <class Real> using Weigher = void (*)(const PerAxis<Real>& fractions, int count, PerAxis<Real>* weights);

// The families differ in how they round and in which order they add.
enum class Arithmetic {
    remap,
    smoothRemap,  // with the smooth edge
    affine,       // the affine warps, rotation and shear
    otherWarps,   // perspective and bilinear
};

// A method's weights and kernel for one format. Real is double for 64f, and float otherwise.
template <class Real> struct Method {
    Kernel<Real> kernel;
    Weigher<Real> weigher = nullptr;
    float largestFraction = 0;  // for the kernels in fixed point, which take none outside of 0 and this
};
template <class Real> Method<Real> methodFor(OvkInterpolation method, Format format, Arithmetic arithmetic);

// The methods for bytes with weights of 14 bits.
Method<float> linearInFixedPoint(int channels, bool rounds);
Method<float> cubicInFixedPoint(int channels);

}  // namespace ovk::geometry
