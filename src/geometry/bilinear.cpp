// The bilinear warps, and the questions about bilinear maps.
//   warps/affine.h          a map without a term in x y
//   maps/bilinearmap.h      the Back form, and a quadrangle onto a box: the map leads to the source
//   maps/bilinearinverse.h  the forward form, and other quadrangles: the map has to be solved
#include <q3/geometry/bilinear.h>

#include "geometry/maps/bilinearinverse.h"
#include "geometry/shapes/queries.h"
#include "geometry/warps/affine.h"

namespace ovk::geometry {
namespace {

// Passed to warp.check by all three warps of this file, so that steps are among the things it
// examines.
constexpr Checks checks{.checksSteps = true};

// All pixels of a box, by a map that leads back.
bool sampleBack(const Warp& warp, const Spans& spans, const BilinearMap& map, bool clips) {
    // clips says that source points may lie outside of the region. The result tells whether any
    // pixel was hit, which back needs for its status.
    const Sampling sampling = warp.sampling(Arithmetic::otherWarps, clips);
    // Nearest neighbour takes rows of its own, but only while no source point can leave the
    // region; with clipping it goes the common way below.
    if (sampling.method == ovkInterpNearest && !clips)
        return sampleSpans<rules::Rounded>(sampling, spans,
                                           BilinearRows<InStretches<SingleSums>>(map, spans.firstRow()));
    return sampleSpans(sampling, spans, BilinearRows<BilinearRow>(map, spans.firstRow()));
}

// A quadrangle by way of the box of which it is the image.
OvkResult sampleInverse(const Warp& warp, const Quad& quad, const Box& box, const BilinearMap* onward, bool clips,
                        bool smooths) {
    // The inverse leads from a destination pixel to a place in the box. When the box is not in
    // source coordinates, onward takes that place further into the source; a null pointer means
    // that it already is the source.
    const BilinearInverse inverse(quad, box);
    return fillQuad(warp, quad, smooths, [&](const Spans& spans) {
        sampleSpans(warp.sampling(Arithmetic::otherWarps, clips), spans,
                    InverseRows(inverse, onward, spans.firstRow()));
    });
}

// The map leads from source to destination, so it gives the outline to fill, and has to be solved
// for every pixel within it.
[[gnu::noinline]] OvkResult forward(const Warp& warp, const double (*coeffs)[4]) {
    if (!coeffs) return ovkErrNullPointer;
    const BilinearMap map = BilinearMap::of(coeffs);
    // Without a term in x y the affine warp does the work. This way bypasses the check below, so
    // the steps are tested here.
    if (map.isAffine()) return warp.hasBadStep() ? ovkErrStep : warpAffine(warp, map.linearPart());
    if (const OvkResult error = warp.check(checks)) return error;
    const Quad quad = imageOf(warp.from(), map);
    // Ends the call with an error or a warning before anything is drawn.
    if (const OvkResult status = warp.checkImageOfRegion(quad)) return status;
    // The box is the source region itself, so nothing has to lead onward, and what is solved for a
    // pixel inside the quadrangle lies within the region and needs no clipping.
    return sampleInverse(warp, quad, warp.from(), nullptr, false, true);
}

// The map leads from destination to source, so each pixel of the destination region can be looked
// up without solving anything. Most of the code decides which status to return.
[[gnu::noinline]] OvkResult back(const Warp& warp, const double (*coeffs)[4]) {
    if (!coeffs) return ovkErrNullPointer;
    const BilinearMap map = BilinearMap::of(coeffs);
    if (map.isAffine()) return warpAffineBack(warp, map.linearPart());
    if (const OvkResult error = warp.check(checks)) return error;
    // Comes before the test for an empty source, so a degenerate map is reported even when there
    // is nothing to read.
    if (map.linearPart().isSingular()) return ovkErrDegenerateTransform;
    if (warp.from().isEmpty()) return ovkWarnSrcRoiOutside;
    // Here the corners of the destination are mapped into the source, the opposite of what forward
    // does.
    Quad corners = imageOf(warp.to(), map);
    const Point topRight = cornersOf(warp.to())[1];
    // The second corner is worked out once more by byColumns and replaces the one from imageOf.
    // This must happen before the tests below, which all judge the corners.
    corners[1] = {map.x.byColumns(topRight), map.y.byColumns(topRight)};
    // When the image of the region is not convex, the map folds or turns over somewhere.
    if (!isConvex(corners)) return ovkErrDegenerateTransform;
    const Box bound = boundOf(corners);
    if (warp.missesRegion(bound)) return ovkWarnQuadOutsideDst;
    // Over a box a bilinear map yields weighted means of its four corner values. If all corners
    // lie within the source region, so does every point between them, and clipping can be left
    // out.
    const bool hit = sampleBack(warp, Spans(warp.to()), map, !liesWithin(corners, warp.from()));
    // Hitting no pixel is not enough for the warning: the bound of the corners must miss the
    // source region too.
    return !hit && bound.misses(warp.from()) ? ovkWarnQuadOutsideDst : ovkOk;
}

// Rectangles along the axes: with a level first side, with an upright one, and in the order of cornersOf.
bool beginsLevel(const Quad& q) {
    // Holds for (0, 0), (4, 0), (4, 2), (0, 2), and just as well when that is mirrored, as only
    // equal coordinates are asked for.
    return isCloseTo(q[0].x, q[3].x) && isCloseTo(q[1].x, q[2].x) && isCloseTo(q[0].y, q[1].y) &&
           isCloseTo(q[2].y, q[3].y);
}
// The same rectangle begun along its upright side: (0, 0), (0, 2), (4, 2), (4, 0).
bool beginsUpright(const Quad& q) {
    return isCloseTo(q[0].y, q[3].y) && isCloseTo(q[1].y, q[2].y) && isCloseTo(q[0].x, q[1].x) &&
           isCloseTo(q[2].x, q[3].x);
}
// Adds the direction and the starting corner, so mirrored or turned rectangles are refused. They
// would need a map that a Box can't express, having no order of vertices.
bool isBox(const Quad& q) { return beginsLevel(q) && isClockwise(q) && q[1].x > q[0].x && q[3].y > q[0].y; }
// Reads only two opposite vertices, so it is right only for a quadrangle that has passed isBox.
Box asBox(const Quad& q) { return {q[0].x, q[0].y, q[2].x, q[2].y}; }

// Where one of the quadrangles is a box, a single map does; otherwise the way leads through the unit square.
[[gnu::noinline]] OvkResult betweenQuads(const Warp& warp, const double (*srcQuad)[2], const double (*dstQuad)[2]) {
    if (const OvkResult status = warp.check(checks, srcQuad, dstQuad)) return status;
    const Quad from = quadOf(srcQuad), to = quadOf(dstQuad);
    constexpr double farthestMove = 2;  // of a vertex whose side goes to a row or column
    // The destination region is widened because a side can still be moved by the filling: a
    // quadrangle that lies just outside may yet reach a pixel.
    if (boundOf(from).misses(warp.from()) || boundOf(to).misses(warp.to().grownBy(farthestMove)))
        return ovkWarnQuadOutsideDst;
    // A source quadrangle within its region can't lead outside of it, by the same weighted means
    // as in back.
    const bool clips = !liesWithin(from, warp.from());
    if (isBox(to)) {
        // The sides are moved to pixels before the box is cut to the region, so a side made by the
        // cut is not taken for one of the caller's.
        const Spans spans(withSidesOnPixels(asBox(to)).cutTo(warp.to()));
        if (spans.isEmpty()) return ovkWarnQuadOutsideDst;
        // Uses the box as the caller gave it, not the moved one. Moving the sides changes which
        // pixels are drawn, not where they are sampled.
        sampleBack(warp, spans, BilinearMap::onto(asBox(to), from), clips);
        return ovkOk;
    }
    // Edges are smoothed only when the source has all of the quadrangle and the sides are slanted.
    // Boxes have been dealt with above, so the last two tests are for mirrored and turned
    // rectangles.
    const bool smooths = (!clips || warp.holdsWhole(from)) && !beginsLevel(to) && !beginsUpright(to);
    // The source is a box as well, so the solution is already a place in the source and no second
    // map is needed.
    if (isBox(from) && !clips) return sampleInverse(warp, to, asBox(from), nullptr, clips, smooths);
    constexpr Box unitSquare{0, 0, 1, 1};
    // The centre of the unit square, (0.5, 0.5), goes to the mean of the source vertices: for (0,
    // 0), (4, 0), (6, 4), (0, 2) that is (2.5, 1.5).
    const BilinearMap onward = BilinearMap::onto(unitSquare, from);
    return sampleInverse(warp, to, unitSquare, &onward, clips, smooths);
}

}  // namespace
}  // namespace ovk::geometry

using namespace ovk;
using namespace ovk::geometry;

OvkResult q3_ovkiGetBilinearQuad(OvkRect2D srcRoi, double quad[4][2], const double coeffs[2][4]) {
    return tellImage<BilinearMap>(Answer::quad, srcRoi, quad, coeffs);
}
OvkResult q3_ovkiGetBilinearBound(OvkRect2D srcRoi, double bound[2][2], const double coeffs[2][4]) {
    return tellImage<BilinearMap>(Answer::bound, srcRoi, bound, coeffs);
}
// Needs no test for a parallelogram, unlike the affine one: with four coefficients per coordinate
// the corners of a box can go to any four vertices.
OvkResult q3_ovkiGetBilinearTransform(OvkRect2D srcRoi, const double quad[4][2], double coeffs[2][4]) {
    return tellTransform<BilinearMap>(srcRoi, quad, coeffs);
}

// The 4 is the number of coefficients per row, one more than for the affine warps because of the
// term in x y.
WARP(q3_ovkiWarpBilinear_8u_C1R, uint8_t, C1, forward, 4)
WARP(q3_ovkiWarpBilinear_8u_C3R, uint8_t, C3, forward, 4)
WARP(q3_ovkiWarpBilinear_8u_C4R, uint8_t, C4, forward, 4)
WARP(q3_ovkiWarpBilinear_8u_AC4R, uint8_t, AC4, forward, 4)
WARP(q3_ovkiWarpBilinear_8u_P3R, uint8_t, P3, forward, 4)
WARP(q3_ovkiWarpBilinear_8u_P4R, uint8_t, P4, forward, 4)
WARP(q3_ovkiWarpBilinear_16u_C1R, uint16_t, C1, forward, 4)
WARP(q3_ovkiWarpBilinear_16u_C3R, uint16_t, C3, forward, 4)
WARP(q3_ovkiWarpBilinear_16u_C4R, uint16_t, C4, forward, 4)
WARP(q3_ovkiWarpBilinear_16u_AC4R, uint16_t, AC4, forward, 4)
WARP(q3_ovkiWarpBilinear_16u_P3R, uint16_t, P3, forward, 4)
WARP(q3_ovkiWarpBilinear_16u_P4R, uint16_t, P4, forward, 4)
WARP(q3_ovkiWarpBilinear_32f_C1R, float, C1, forward, 4)
WARP(q3_ovkiWarpBilinear_32f_C3R, float, C3, forward, 4)
WARP(q3_ovkiWarpBilinear_32f_C4R, float, C4, forward, 4)
WARP(q3_ovkiWarpBilinear_32f_AC4R, float, AC4, forward, 4)
WARP(q3_ovkiWarpBilinear_32f_P3R, float, P3, forward, 4)
WARP(q3_ovkiWarpBilinear_32f_P4R, float, P4, forward, 4)

WARP(q3_ovkiWarpBilinearBack_8u_C1R, uint8_t, C1, back, 4)
WARP(q3_ovkiWarpBilinearBack_8u_C3R, uint8_t, C3, back, 4)
WARP(q3_ovkiWarpBilinearBack_8u_C4R, uint8_t, C4, back, 4)
WARP(q3_ovkiWarpBilinearBack_8u_AC4R, uint8_t, AC4, back, 4)
WARP(q3_ovkiWarpBilinearBack_8u_P3R, uint8_t, P3, back, 4)
WARP(q3_ovkiWarpBilinearBack_8u_P4R, uint8_t, P4, back, 4)
WARP(q3_ovkiWarpBilinearBack_16u_C1R, uint16_t, C1, back, 4)
WARP(q3_ovkiWarpBilinearBack_16u_C3R, uint16_t, C3, back, 4)
WARP(q3_ovkiWarpBilinearBack_16u_C4R, uint16_t, C4, back, 4)
WARP(q3_ovkiWarpBilinearBack_16u_AC4R, uint16_t, AC4, back, 4)
WARP(q3_ovkiWarpBilinearBack_16u_P3R, uint16_t, P3, back, 4)
WARP(q3_ovkiWarpBilinearBack_16u_P4R, uint16_t, P4, back, 4)
WARP(q3_ovkiWarpBilinearBack_32f_C1R, float, C1, back, 4)
WARP(q3_ovkiWarpBilinearBack_32f_C3R, float, C3, back, 4)
WARP(q3_ovkiWarpBilinearBack_32f_C4R, float, C4, back, 4)
WARP(q3_ovkiWarpBilinearBack_32f_AC4R, float, AC4, back, 4)
WARP(q3_ovkiWarpBilinearBack_32f_P3R, float, P3, back, 4)
WARP(q3_ovkiWarpBilinearBack_32f_P4R, float, P4, back, 4)

WARP_QUAD(q3_ovkiWarpBilinearQuad_8u_C1R, uint8_t, C1, betweenQuads)
WARP_QUAD(q3_ovkiWarpBilinearQuad_8u_C3R, uint8_t, C3, betweenQuads)
WARP_QUAD(q3_ovkiWarpBilinearQuad_8u_C4R, uint8_t, C4, betweenQuads)
WARP_QUAD(q3_ovkiWarpBilinearQuad_8u_AC4R, uint8_t, AC4, betweenQuads)
WARP_QUAD(q3_ovkiWarpBilinearQuad_8u_P3R, uint8_t, P3, betweenQuads)
WARP_QUAD(q3_ovkiWarpBilinearQuad_8u_P4R, uint8_t, P4, betweenQuads)
WARP_QUAD(q3_ovkiWarpBilinearQuad_16u_C1R, uint16_t, C1, betweenQuads)
WARP_QUAD(q3_ovkiWarpBilinearQuad_16u_C3R, uint16_t, C3, betweenQuads)
WARP_QUAD(q3_ovkiWarpBilinearQuad_16u_C4R, uint16_t, C4, betweenQuads)
WARP_QUAD(q3_ovkiWarpBilinearQuad_16u_AC4R, uint16_t, AC4, betweenQuads)
WARP_QUAD(q3_ovkiWarpBilinearQuad_16u_P3R, uint16_t, P3, betweenQuads)
WARP_QUAD(q3_ovkiWarpBilinearQuad_16u_P4R, uint16_t, P4, betweenQuads)
WARP_QUAD(q3_ovkiWarpBilinearQuad_32f_C1R, float, C1, betweenQuads)
WARP_QUAD(q3_ovkiWarpBilinearQuad_32f_C3R, float, C3, betweenQuads)
WARP_QUAD(q3_ovkiWarpBilinearQuad_32f_C4R, float, C4, betweenQuads)
WARP_QUAD(q3_ovkiWarpBilinearQuad_32f_AC4R, float, AC4, betweenQuads)
WARP_QUAD(q3_ovkiWarpBilinearQuad_32f_P3R, float, P3, betweenQuads)
WARP_QUAD(q3_ovkiWarpBilinearQuad_32f_P4R, float, P4, betweenQuads)
