// What all warps share. Each is: its checks, a polygon in the destination, the spans of that polygon, the source
// positions along every span, a sampler, and perhaps a pass along the edges.
#pragma once

#include "geometry/sampling/sampler.h"
#include "geometry/shapes/spans.h"

namespace ovk::geometry {

// The checks in which the families of warps differ.
struct Checks {
    bool checksSteps = false;
    bool takesCatmullRom = false;
};

// The arguments that all warps have.
struct Warp {
    Raster src;
    OvkSize2D srcSize;
    OvkRect2D srcRoi;
    Raster dst;
    OvkRect2D dstRoi;
    OvkInterpolation interpolation;

    // The two regions; that of the source is cut to the image.
    Box from() const { return boxOf(srcRoi).cutTo(boxOf(srcSize)); }
    Box to() const { return boxOf(dstRoi); }
    OvkInterpolation method() const { return interpolation & ~ovkInterpSmoothEdge; }
    bool wantsSmoothEdge() const { return interpolation & ovkInterpSmoothEdge; }

    // Whether a source quadrangle lies in the source region, but for rounding.
    bool holdsWhole(const Quad& srcQuad) const { return liesWithin(srcQuad, from().grownBy(negligible)); }
    // Whether positions within a box are surely not sampled. They are tested as floats, which are coarse enough to take
    // some onto the sides of the region.
    bool missesRegion(const Box& positions) const {
        const double farthest = std::max({1.0, from().right, from().bottom});
        return positions.misses(from().grownBy(farthest * 1e-6));
    }

    bool hasBadStep() const { return src.step < 1 || dst.step < 1; }
    bool lacksPlane() const { return src.lacksPlane() || dst.lacksPlane(); }
    OvkResult checkPointersAndSizes() const;
    // Those, then the steps, the method and the planes.
    OvkResult check(Checks checks) const;
    // For the Quad forms: all that, the quadrangles, and whether there is a source region.
    OvkResult check(Checks checks, const double (*srcQuad)[2], const double (*dstQuad)[2]) const;
    // For the forward forms: the source region, and its image.
    OvkResult checkImageOfRegion(const Quad& image) const;

    Sampling sampling(Arithmetic arithmetic, bool clips) const {
        return {src, dst, srcSize, from(), methodThatFits(method(), srcSize), arithmetic, clips};
    }
};

template <class Layout, class T>
inline Warp warpOf(const void* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const void* pDst, int dstStep,
                   OvkRect2D dstRoi, OvkInterpolation interpolation) {
    return {{formatOf<Layout, T>, pSrc, srcStep}, srcSize, srcRoi,
            {formatOf<Layout, T>, pDst, dstStep}, dstRoi,  interpolation};
}

void smoothEdges(const Raster& image, const Box& region, const Polygon& whole, bool clockwise);

// Fills the part of a polygon that lies in the destination region by fill(spans).
template <class Fill>
OvkResult fillPolygon(const Warp& warp, const Polygon& given, bool clockwise, bool smooths, const Fill& fill) {
    const Polygon polygon = given.withSidesOnPixels();
    const Spans spans(polygon, clockwise, warp.to());
    if (spans.isEmpty()) return ovkWarnQuadOutsideDst;
    fill(spans);
    if (smooths && warp.wantsSmoothEdge()) smoothEdges(warp.dst, warp.to(), polygon, clockwise);
    return ovkOk;
}
template <class Fill> OvkResult fillQuad(const Warp& warp, const Quad& quad, bool smooths, const Fill& fill) {
    return fillPolygon(warp, quad, isClockwise(quad), smooths, fill);
}

// Samples all spans, and tells whether any position was accepted. `rows` stands at their first row; its
// along(span) gives the positions of that row, and advance() goes on to the next.
template <class Rule = AsStored, class Real = float, class Rows>
[[gnu::noinline]] bool sampleSpans(const Sampling& sampling, const Spans& spans, Rows rows) {
    Sampler<Real> sampler(sampling);
    for (int64_t y = spans.firstRow(); y <= spans.lastRow(); ++y, rows.advance()) {
        const Span span = spans.of(y);
        auto positions = rows.along(span);
        for (int64_t x = span.first, end = x + span.count; x < end; x += blockSize)
            sampler.template sample<Rule>(positions, x, y, int(std::min<int64_t>(end - x, blockSize)));
    }
    return sampler.hasSampled();
}

}  // namespace ovk::geometry

// The exports of the families that take coefficients, and of those that take two quadrangles.
#define WARP(name, T, L, run, columns)                                                                                 \
    OvkResult name(AddressOf<L, const T> pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, AddressOf<L, T> pDst, \
                   int dstStep, OvkRect2D dstRoi, const double(*coeffs)[columns], OvkInterpolation interpolation) {    \
        return run(warpOf<L, T>(pSrc, srcSize, srcStep, srcRoi, pDst, dstStep, dstRoi, interpolation), coeffs);        \
    }
#define WARP_QUAD(name, T, L, run)                                                                              \
    OvkResult name(AddressOf<L, const T> pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi,                \
                   const double srcQuad[4][2], AddressOf<L, T> pDst, int dstStep, OvkRect2D dstRoi,             \
                   const double dstQuad[4][2], OvkInterpolation interpolation) {                                \
        return run(warpOf<L, T>(pSrc, srcSize, srcStep, srcRoi, pDst, dstStep, dstRoi, interpolation), srcQuad, \
                   dstQuad);                                                                                    \
    }
