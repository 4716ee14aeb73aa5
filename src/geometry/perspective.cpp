// The perspective warps, and the questions about perspective maps.
#include <q3/geometry/perspective.h>

#include "geometry/maps/perspectivemap.h"
#include "geometry/shapes/queries.h"
#include "geometry/warps/warp.h"

namespace ovk::geometry {
namespace {

// Warps images through perspective maps, given either as coefficients in one of the two directions
// or as a pair of quadrangles, and answers what such a map does to a region. The public functions
// at the end pair each pixel format with one of three drivers. A driver first checks its
// arguments, then finds the quadrangle to fill in the destination, and hands fillQuad a callback
// that samples the source along spans. Sampling needs the map from destination to source, so each
// driver has to bring its map into that direction first.
bool sample(const Warp& warp, const Spans& spans, const PerspectiveMap& back, bool clips) {
    return sampleSpans(warp.sampling(Arithmetic::otherWarps, clips), spans, PerspectiveRows(back, spans.firstRow()));
}

OvkResult check(const Warp& warp, Checks checks, const double (*coeffs)[3]) {
    // The pointer is tested before anything reads the coefficients. A degenerate map is reported
    // only when the warp's own checks have passed.
    if (!coeffs) return ovkErrNullPointer;
    if (const OvkResult error = warp.check(checks)) return error;
    return PerspectiveMap::of(coeffs).isDegenerate() ? ovkErrDegenerateTransform : ovkOk;
}

[[gnu::noinline]] OvkResult forward(const Warp& warp, const double (*coeffs)[3]) {
    // This is the one driver here that sets takesCatmullRom.
    if (const OvkResult error = check(warp, {.checksSteps = true, .takesCatmullRom = true}, coeffs)) return error;
    const PerspectiveMap map = PerspectiveMap::of(coeffs);
    const Quad quad = imageOf(warp.from(), map);
    if (const OvkResult status = warp.checkImageOfRegion(quad)) return status;
    // The coefficients lead from source to destination, so the region is mapped with them and the
    // pixels are fetched with the inverse. The quadrangle is the image of the source region
    // itself, so the sampling isn't asked to clip.
    return fillQuad(warp, quad, true, [&](const Spans& spans) { sample(warp, spans, map.inverse(), false); });
}

// Whether the denominator is 0 anywhere in a box.
bool meetsHorizon(const PerspectiveMap& map, const Box& box) {
    // The denominator is linear, so over a box its extremes lie at the corners. If all four have
    // the same strict sign, it is 0 nowhere inside. A corner at exactly 0 counts for neither side:
    // values 2, 1, 0 and 1 give above = 3 and below = 0, and the box meets the horizon.
    int above = 0, below = 0;
    for (const Point corner : cornersOf(box)) above += map.w(corner) > 0, below += map.w(corner) < 0;
    return above < 4 && below < 4;
}

// For a source region that has no convex image, the whole destination region is gone through.
OvkResult backWithoutQuad(const Warp& warp, const PerspectiveMap& map) {
    // Here the map leads from destination to source, so these corners and their bound lie in the
    // source.
    const Quad corners = imageOf(warp.to(), map);
    const Box bound = boundOf(corners);
    // The corners enclose the image of the box only as long as the denominator keeps its sign.
    // Across the horizon the image runs through infinity, and the corners say nothing about what
    // lies between them.
    const bool cornersTell = !meetsHorizon(map, warp.to());
    if (cornersTell && warp.missesRegion(bound)) return ovkWarnQuadOutsideDst;
    // Clipping can be left out only if the corners can be relied on and all lie within the source
    // region.
    const bool hit = sample(warp, Spans(warp.to()), map, !cornersTell || !liesWithin(corners, warp.from()));
    // The warning needs both: no pixel was hit, and the bound misses the source region too. If the
    // bound overlaps the region but no pixel was hit, the result is still ovkOk.
    return !hit && bound.misses(warp.from()) ? ovkWarnQuadOutsideDst : ovkOk;
}

[[gnu::noinline]] OvkResult back(const Warp& warp, const double (*coeffs)[3]) {
    if (const OvkResult error = check(warp, {.checksSteps = true}, coeffs)) return error;
    // Comes after the checks, so that wrong arguments are reported even when the source region is
    // empty.
    if (warp.from().isEmpty()) return ovkWarnSrcRoiOutside;
    const PerspectiveMap map = PerspectiveMap::of(coeffs);
    // The coefficients already lead from destination to source. The inverse serves only to find
    // the quadrangle; the sampling below takes the map as it is.
    const Quad quad = imageOf(warp.from(), map.inverse());
    // When the source region reaches across the horizon its image may not be convex, and then
    // there is no quadrangle to fill.
    if (!isConvex(quad)) return backWithoutQuad(warp, map);
    return fillQuad(warp, quad, false, [&](const Spans& spans) { sample(warp, spans, map, false); });
}

[[gnu::noinline]] OvkResult betweenQuads(const Warp& warp, const double (*srcQuad)[2], const double (*dstQuad)[2]) {
    // Both quadrangles are passed to the checks before quadOf reads them.
    if (const OvkResult status = warp.check({.checksSteps = true}, srcQuad, dstQuad)) return status;
    const Quad from = quadOf(srcQuad), to = quadOf(dstQuad);
    if (boundOf(from).misses(warp.from())) return ovkWarnQuadOutsideDst;
    // A source quadrangle that sticks out of the source region has to be clipped while sampling.
    // Smoothing is then asked for only if holdsWhole accepts the quadrangle.
    const bool clips = !liesWithin(from, warp.from()), smooths = !clips || warp.holdsWhole(from);
    // Reads from right to left: from the destination quadrangle back to the unit square, then on
    // to the source quadrangle. Vertex 2 of `to` goes to the corner (1,1) and from there to vertex
    // 2 of `from`. The inverse may be off by a factor, which cancels in the final division.
    const PerspectiveMap map = PerspectiveMap::unitSquareOnto(from).after(PerspectiveMap::unitSquareOnto(to).inverse());
    return fillQuad(warp, to, smooths, [&](const Spans& spans) { sample(warp, spans, map, clips); });
}

}  // namespace
}  // namespace ovk::geometry

using namespace ovk;
using namespace ovk::geometry;

// Differs from the bound below only in the Answer it passes and in the room needed for the result:
// four points here, two there.
OvkResult q3_ovkiGetPerspectiveQuad(OvkRect2D srcRoi, double quad[4][2], const double coeffs[3][3]) {
    return tellImage<PerspectiveMap>(Answer::quad, srcRoi, quad, coeffs);
}
OvkResult q3_ovkiGetPerspectiveBound(OvkRect2D srcRoi, double bound[2][2], const double coeffs[3][3]) {
    return tellImage<PerspectiveMap>(Answer::bound, srcRoi, bound, coeffs);
}
// The other direction: the quadrangle is read and the coefficients are written.
OvkResult q3_ovkiGetPerspectiveTransform(OvkRect2D srcRoi, const double quad[4][2], double coeffs[3][3]) {
    return tellTransform<PerspectiveMap>(srcRoi, quad, coeffs);
}

// Name, sample type, channel layout and driver are separate arguments, so a new line must keep
// them in agreement: 8u with uint8_t, 16u with uint16_t, 32f with float. Functions with Back in
// their name must get `back`, as its coefficients are taken in the opposite direction to those of
// `forward`.
WARP(q3_ovkiWarpPerspective_8u_C1R, uint8_t, C1, forward, 3)
WARP(q3_ovkiWarpPerspective_8u_C3R, uint8_t, C3, forward, 3)
WARP(q3_ovkiWarpPerspective_8u_C4R, uint8_t, C4, forward, 3)
WARP(q3_ovkiWarpPerspective_8u_AC4R, uint8_t, AC4, forward, 3)
WARP(q3_ovkiWarpPerspective_8u_P3R, uint8_t, P3, forward, 3)
WARP(q3_ovkiWarpPerspective_8u_P4R, uint8_t, P4, forward, 3)
WARP(q3_ovkiWarpPerspective_16u_C1R, uint16_t, C1, forward, 3)
WARP(q3_ovkiWarpPerspective_16u_C3R, uint16_t, C3, forward, 3)
WARP(q3_ovkiWarpPerspective_16u_C4R, uint16_t, C4, forward, 3)
WARP(q3_ovkiWarpPerspective_16u_AC4R, uint16_t, AC4, forward, 3)
WARP(q3_ovkiWarpPerspective_16u_P3R, uint16_t, P3, forward, 3)
WARP(q3_ovkiWarpPerspective_16u_P4R, uint16_t, P4, forward, 3)
WARP(q3_ovkiWarpPerspective_32f_C1R, float, C1, forward, 3)
WARP(q3_ovkiWarpPerspective_32f_C3R, float, C3, forward, 3)
WARP(q3_ovkiWarpPerspective_32f_C4R, float, C4, forward, 3)
WARP(q3_ovkiWarpPerspective_32f_AC4R, float, AC4, forward, 3)
WARP(q3_ovkiWarpPerspective_32f_P3R, float, P3, forward, 3)
WARP(q3_ovkiWarpPerspective_32f_P4R, float, P4, forward, 3)

WARP(q3_ovkiWarpPerspectiveBack_8u_C1R, uint8_t, C1, back, 3)
WARP(q3_ovkiWarpPerspectiveBack_8u_C3R, uint8_t, C3, back, 3)
WARP(q3_ovkiWarpPerspectiveBack_8u_C4R, uint8_t, C4, back, 3)
WARP(q3_ovkiWarpPerspectiveBack_8u_AC4R, uint8_t, AC4, back, 3)
WARP(q3_ovkiWarpPerspectiveBack_8u_P3R, uint8_t, P3, back, 3)
WARP(q3_ovkiWarpPerspectiveBack_8u_P4R, uint8_t, P4, back, 3)
WARP(q3_ovkiWarpPerspectiveBack_16u_C1R, uint16_t, C1, back, 3)
WARP(q3_ovkiWarpPerspectiveBack_16u_C3R, uint16_t, C3, back, 3)
WARP(q3_ovkiWarpPerspectiveBack_16u_C4R, uint16_t, C4, back, 3)
WARP(q3_ovkiWarpPerspectiveBack_16u_AC4R, uint16_t, AC4, back, 3)
WARP(q3_ovkiWarpPerspectiveBack_16u_P3R, uint16_t, P3, back, 3)
WARP(q3_ovkiWarpPerspectiveBack_16u_P4R, uint16_t, P4, back, 3)
WARP(q3_ovkiWarpPerspectiveBack_32f_C1R, float, C1, back, 3)
WARP(q3_ovkiWarpPerspectiveBack_32f_C3R, float, C3, back, 3)
WARP(q3_ovkiWarpPerspectiveBack_32f_C4R, float, C4, back, 3)
WARP(q3_ovkiWarpPerspectiveBack_32f_AC4R, float, AC4, back, 3)
WARP(q3_ovkiWarpPerspectiveBack_32f_P3R, float, P3, back, 3)
WARP(q3_ovkiWarpPerspectiveBack_32f_P4R, float, P4, back, 3)

WARP_QUAD(q3_ovkiWarpPerspectiveQuad_8u_C1R, uint8_t, C1, betweenQuads)
WARP_QUAD(q3_ovkiWarpPerspectiveQuad_8u_C3R, uint8_t, C3, betweenQuads)
WARP_QUAD(q3_ovkiWarpPerspectiveQuad_8u_C4R, uint8_t, C4, betweenQuads)
WARP_QUAD(q3_ovkiWarpPerspectiveQuad_8u_AC4R, uint8_t, AC4, betweenQuads)
WARP_QUAD(q3_ovkiWarpPerspectiveQuad_8u_P3R, uint8_t, P3, betweenQuads)
WARP_QUAD(q3_ovkiWarpPerspectiveQuad_8u_P4R, uint8_t, P4, betweenQuads)
WARP_QUAD(q3_ovkiWarpPerspectiveQuad_16u_C1R, uint16_t, C1, betweenQuads)
WARP_QUAD(q3_ovkiWarpPerspectiveQuad_16u_C3R, uint16_t, C3, betweenQuads)
WARP_QUAD(q3_ovkiWarpPerspectiveQuad_16u_C4R, uint16_t, C4, betweenQuads)
WARP_QUAD(q3_ovkiWarpPerspectiveQuad_16u_AC4R, uint16_t, AC4, betweenQuads)
WARP_QUAD(q3_ovkiWarpPerspectiveQuad_16u_P3R, uint16_t, P3, betweenQuads)
WARP_QUAD(q3_ovkiWarpPerspectiveQuad_16u_P4R, uint16_t, P4, betweenQuads)
WARP_QUAD(q3_ovkiWarpPerspectiveQuad_32f_C1R, float, C1, betweenQuads)
WARP_QUAD(q3_ovkiWarpPerspectiveQuad_32f_C3R, float, C3, betweenQuads)
WARP_QUAD(q3_ovkiWarpPerspectiveQuad_32f_C4R, float, C4, betweenQuads)
WARP_QUAD(q3_ovkiWarpPerspectiveQuad_32f_AC4R, float, AC4, betweenQuads)
WARP_QUAD(q3_ovkiWarpPerspectiveQuad_32f_P3R, float, P3, betweenQuads)
WARP_QUAD(q3_ovkiWarpPerspectiveQuad_32f_P4R, float, P4, betweenQuads)
