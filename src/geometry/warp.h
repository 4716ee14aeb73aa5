// What all warps share. Each is: its checks, a polygon in the destination, the spans of that polygon, the source
// positions along every span, a sampler, and perhaps a pass along the edges.
#pragma once

#include "geometry/sampler.h"
#include "geometry/spans.h"

namespace ovk::geometry {

// What a family checks and takes, beside what all do.
struct Manners {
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

    bool hasBadStep() const { return src.step < 1 || dst.step < 1; }
    bool lacksPlane() const { return src.lacksPlane() || dst.lacksPlane(); }
    OvkResult checkPointersAndSizes() const;
    // Those, then the steps, the method and the planes.
    OvkResult check(Manners manners) const;
    // For the Quad forms: all that, the quadrangles, and whether there is a source region.
    OvkResult check(Manners manners, const double (*srcQuad)[2], const double (*dstQuad)[2]) const;
    // For the forward forms: the source region, and its image.
    OvkResult checkImageOfRegion(const Quad& image) const;

    Sampling sampling(Arithmetic arithmetic, bool clips) const {
        return {src, dst, srcSize, from(), methodThatFits(method(), srcSize), arithmetic, clips};
    }
};

template <class Layout, class T> inline Warp warpOf(const void* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi,
                                                    const void* pDst, int dstStep, OvkRect2D dstRoi,
                                                    OvkInterpolation interpolation) {
    return {{formatOf<Layout, T>, pSrc, srcStep}, srcSize, srcRoi,
            {formatOf<Layout, T>, pDst, dstStep}, dstRoi,  interpolation};
}

void smoothEdges(const Raster& image, const Box& region, const Quad& quad, bool clockwise);

// Fills the part of a quadrangle that lies in the destination region by fill(spans).
template <class Fill> OvkResult fillQuad(const Warp& warp, const Quad& quad, bool smooths, const Fill& fill) {
    const Spans spans(quad, isClockwise(quad), warp.to());
    if (spans.isEmpty()) return ovkWarnQuadOutsideDst;
    fill(spans);
    if (smooths && warp.wantsSmoothEdge()) smoothEdges(warp.dst, warp.to(), quad, isClockwise(quad));
    return ovkOk;
}

// Samples all spans, and tells whether any position was accepted. `rows` stands at their first row; its
// along(span) gives the positions of that row, and advance() goes on to the next.
//
// A band of rows is done in strips: unless the map is nearly upright, its rows then share what they fetch.
template <class Rule = AsStored, class Real = float, class Rows>
[[gnu::noinline]] bool sampleSpans(const Sampling& sampling, const Spans& spans, Rows rows) {
    constexpr int band = 16;
    Sampler<Real> sampler(sampling);
    for (int64_t top = spans.firstRow(); top <= spans.lastRow(); top += band) {
        const int height = int(std::min<int64_t>(band, spans.lastRow() - top + 1));
        Span span[band];
        decltype(rows.along(Span{})) positions[band];
        int widest = 0;
        for (int i = 0; i < height; ++i, rows.advance()) {
            span[i] = spans.of(top + i);
            positions[i] = rows.along(span[i]);
            widest = std::max(widest, span[i].count);
        }
        for (int64_t done = 0; done < widest; done += blockSize)
            for (int i = 0; i < height; ++i)
                if (const int64_t left = span[i].count - done; left > 0)
                    sampler.template sample<Rule>(positions[i], span[i].first + done, top + i,
                                                  int(std::min<int64_t>(left, blockSize)));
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
