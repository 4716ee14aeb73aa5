// Position in, pixel out: the engine of remap and of every warp.
//
//     Sampler<float> sampler(sampling);
//     sampler.sample<rules::Linear>(positions, x, y, count);
//
// A block of positions is first turned into places (places.h), which knows nothing of the pixels. Then a kernel
// (kernels.h), which knows nothing of the positions, computes the pixels. The few that remain are done one by one
// (oddpixels.h). No position, NaN included, makes it read outside the source image.
#pragma once

#include "geometry/kernels.h"

namespace ovk::geometry {

struct Sampling {
    Raster src, dst;
    OvkSize2D srcSize;
    Box region;               // within the source
    OvkInterpolation method;  // without flags, and one that fits the source
    Arithmetic arithmetic;
    bool clips;  // only positions in the region are sampled; otherwise all up to a pixel outside the image
};

// Whether the positions come with the half in them that makes truncating find the nearest pixel.
inline bool leadsByHalf(const Sampling& s) {
    return s.method == ovkInterpNearest && s.arithmetic == Arithmetic::affine && !s.src.format.holds<double>();
}

// The method that takes the place of one whose window is larger than the image.
OvkInterpolation methodThatFits(OvkInterpolation method, OvkSize2D size);

// Real is double for 64f, and float otherwise.
template <class Real> class Sampler {
public:
    explicit Sampler(const Sampling& sampling);

    // Up to blockSize pixels from (x, y) of the destination on. The rule has to be one for the method.
    template <class Rule, class Source> void sample(Source& positions, int64_t x, int64_t y, int count) {
        locator.template locate<Rule>(positions, count, places);
        fill(x, y, count);
    }
    bool hasSampled() const { return sampled; }

private:
    void fill(int64_t x, int64_t y, int count);
    void computePlane(int plane, int count);
    void computeFromOneColumn(Batch<Real> batch) const;

    const Sampling sampling;
    const Method<Real> method;
    const Locator<Real> locator;
    bool sampled = false;

    Places<Real> places;
    alignas(16) PerAxis<Real> weights[6];
    alignas(16) uint8_t pixels[blockSize * 4 * sizeof(Real) + 16];
};

}  // namespace ovk::geometry
