// Position in, pixel out: the engine of remap and of every warp.
//
//     Sampler<float> sampler(sampling);
//     sampler.sampleAt(columns, rows, x, y, count);
//
// A block of positions is first turned into places (places.h), which knows nothing of the pixels. Then a kernel
// (kernels.h), which knows nothing of the positions, computes the pixels. The few that remain follow
// (oddpixels.h). No position, NaN included, makes it read outside the source image.
#pragma once

#include "geometry/sampling/kernels.h"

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

// In place of a rule: the positions are stored as Real, and then sampled like those of a map. Where each takes long to
// compute, the processor overlaps more of them in such a loop of their own.
struct AsStored {};

// Real is double for 64f, and float otherwise.
template <class Real> class Sampler {
public:
    explicit Sampler(const Sampling& sampling);

    // Up to blockSize pixels from (x, y) of the destination on. Coordinates are read up to a multiple of four.
    void sampleAt(const Real* columns, const Real* rows, int64_t x, int64_t y, int count);

    // The same from a source of positions, and by a rule that suits the method.
    template <class Rule, class Source> void sample(Source& source, int64_t x, int64_t y, int count) {
        if constexpr (std::is_same_v<Rule, AsStored>) {
            Source positions = source;  // a copy, which stays in registers
            for (std::ptrdiff_t i = 0; i < count; i += 4) {
                const auto [columns, rows] = positions.next();
                storeFour(coordinates[0] + i, columns), storeFour(coordinates[1] + i, rows);
            }
            source = positions;
            sampleAt(coordinates[0], coordinates[1], x, y, count);
        } else {
            locator.template locate<Rule>(source, count, places);
            fill(x, y, count);
        }
    }

    bool hasSampled() const { return sampled; }

private:
    void fill(int64_t x, int64_t y, int count);
    void fillPlane(int plane, uint8_t* dst, int count);
    void compute(int plane, uint8_t* out, int count) const;
    void computeFromOneColumn(const Batch<Real>& batch) const;

    const Sampling sampling;
    const Method<Real> method;
    const Locator<Real> locator;
    bool sampled = false;

    alignas(16) PerAxis<Real> coordinates;
    Places<Real> places;
    alignas(16) PerAxis<Real> weights[6];
    alignas(16) uint8_t pixels[blockSize * 4 * sizeof(Real)];
};

}  // namespace ovk::geometry
