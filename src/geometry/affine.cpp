// The affine warps, and the questions about affine maps.
#include <q3/geometry/affine.h>

#include "geometry/shapes/queries.h"
#include "geometry/warps/affine.h"

namespace ovk::geometry {
namespace {

// The pointer is tested first because AffineMap::of needs the coefficients. Warp doesn't name the
// element type here, so all the exports below share this one body, and noinline keeps it from
// being repeated in each.
[[gnu::noinline]] OvkResult forward(const Warp& warp, const double (*coeffs)[3]) {
    return coeffs ? warpAffine(warp, AffineMap::of(coeffs)) : ovkErrNullPointer;
}
// Takes the same coefficients as leading the other way, from the destination to the source.
[[gnu::noinline]] OvkResult back(const Warp& warp, const double (*coeffs)[3]) {
    return coeffs ? warpAffineBack(warp, AffineMap::of(coeffs)) : ovkErrNullPointer;
}

// The first three vertices of one quadrangle onto those of another.
AffineMap mapBetween(const Quad& from, const Quad& to) {
    // Two sides that meet in vertex 1 determine the linear part: the map has to turn u into newU
    // and v into newV. The fourth vertices are not looked at.
    const Point u = from[1] - from[0], v = from[2] - from[1], newU = to[1] - to[0], newV = to[2] - to[1];
    // Divides by twice the area of the triangle, so the first three vertices of from must not lie
    // on one line. betweenQuads also calls this with the two quadrangles exchanged, so the same
    // goes for to.
    const double perArea = 1 / cross(u, v);
    // Solves two equations by Cramer's rule for the factors of x and y that give alongU along u
    // and alongV along v. With u = (4, 0), v = (0, 2) and the new x growing by 8 and 0, the area
    // is 8 and the factors are 2 * 8 / 8 = 2 and 0.
    const auto form = [&](double alongU, double alongV, double value) {
        return formThrough(from[2], value, (v.y * alongU - u.y * alongV) * perArea,
                           (u.x * alongV - v.x * alongU) * perArea);
    };
    // Both forms are anchored at vertex 2, one for the new x and one for the new y.
    return {form(newU.x, newV.x, to[2].x), form(newU.y, newV.y, to[2].y)};
}

// Whether a fourth vertex is where the other three want it. Near 0 the relative test fails by rounding alone.
bool fits(Point wanted, Point given) {
    // Either test is enough, and the two coordinates are judged separately.
    const auto agree = [](double a, double b) { return isCloseTo(a, b) || std::abs(a - b) <= negligible; };
    return agree(wanted.x, given.x) && agree(wanted.y, given.y);
}

// Fills the image of the source quadrangle and samples it through the inverse map. Three vertices
// decide on the map; a fourth one that doesn't fit is replaced, and the caller gets a warning with
// the finished image.
[[gnu::noinline]] OvkResult betweenQuads(const Warp& warp, const double (*srcQuad)[2], const double (*dstQuad)[2]) {
    if (const OvkResult status = warp.check({}, srcQuad, dstQuad)) return status;
    const Quad from = quadOf(srcQuad), to = quadOf(dstQuad);
    const AffineMap map = mapBetween(from, to);

    // The caller's fourth vertex is the better one where it fits: rounding has not moved it off its row or column.
    const Point fourth = map(from[3]);
    // Take the unit square from (0, 0) clockwise onto (0, 0), (2, 0), (2, 2). The map puts the
    // fourth vertex at (0, 2), so (0, 3) doesn't fit and (0, 2) is filled instead.
    const bool isAffine = fits(fourth, to[3]);
    const Quad image{to[0], to[1], to[2], isAffine ? to[3] : fourth};

    const bool isWhole = warp.holdsWhole(from);
    // A source quadrangle that sticks out of its region is cut in source coordinates, where the
    // region is a plain box. Only what remains has pixels to show.
    Polygon polygon = isWhole ? Polygon(image) : Polygon(from).cutTo(warp.from());
    // The cut polygon is still in source coordinates here. Moving its vertices is enough, as an
    // affine map keeps straight sides straight.
    if (!isWhole)
        for (Point& p : polygon) p = map(p);
    // The direction is that of the caller's quadrangle, not of the cut polygon. The map for
    // sampling is made the other way round, from to onto from, since each destination pixel asks
    // for its place in the source.
    const OvkResult status = fillPolygon(warp, polygon, isClockwise(to), isWhole,
                                         [&](const Spans& spans) { sampleAffine(warp, spans, mapBetween(to, from)); });
    // The warning replaces only ovkOk; whatever else fillPolygon reports goes first.
    return status == ovkOk && !isAffine ? ovkWarnQuadNotAffine : status;
}

// Almost along the axes the products are rounding noise, and near 0 a vertex given in a few digits doesn't fit.
bool isParallelogram(const Quad& quad) {
    // In a parallelogram the last side repeats the second one: (0, 0), (4, 0), (5, 2) want (0, 0)
    // + (1, 2) = (1, 2). Passing this test or the next is enough, since each covers cases where
    // the other fails through rounding.
    if (fits(quad[0] + (quad[2] - quad[1]), quad[3])) return true;
    // Two vectors are parallel when their cross product is 0. Its two products are compared with
    // each other, so that the tolerance grows with the size of the quadrangle.
    const auto areParallel = [](Point a, Point b) { return isCloseTo(a.x * b.y, b.x * a.y); };
    // Both pairs of opposite sides have to pass, or a trapezium would count as a parallelogram.
    return areParallel(quad[3] - quad[2], quad[1] - quad[0]) && areParallel(quad[2] - quad[1], quad[0] - quad[3]);
}

}  // namespace
}  // namespace ovk::geometry

using namespace ovk;
using namespace ovk::geometry;

// Shares its work with the bound below; the Answer tells which of the two is wanted, four vertices
// or two corners.
OvkResult q3_ovkiGetAffineQuad(OvkRect2D srcRoi, double quad[4][2], const double coeffs[2][3]) {
    return tellImage<AffineMap>(Answer::quad, srcRoi, quad, coeffs);
}
OvkResult q3_ovkiGetAffineBound(OvkRect2D srcRoi, double bound[2][2], const double coeffs[2][3]) {
    return tellImage<AffineMap>(Answer::bound, srcRoi, bound, coeffs);
}
// An affine map can't reach four free vertices, so a quadrangle that is no parallelogram gets a
// warning. tellTransform has finished by then, and its errors return before the quadrangle is
// looked at here.
OvkResult q3_ovkiGetAffineTransform(OvkRect2D srcRoi, const double quad[4][2], double coeffs[2][3]) {
    if (const OvkResult error = tellTransform<AffineMap>(srcRoi, quad, coeffs)) return error;
    return isParallelogram(quadOf(quad)) ? ovkOk : ovkWarnQuadNotAffine;
}

// The last argument is the number of coefficients in a row and has to match the parameter of
// forward and back.
WARP(q3_ovkiWarpAffine_8u_C1R, uint8_t, C1, forward, 3)
WARP(q3_ovkiWarpAffine_8u_C3R, uint8_t, C3, forward, 3)
WARP(q3_ovkiWarpAffine_8u_C4R, uint8_t, C4, forward, 3)
WARP(q3_ovkiWarpAffine_8u_AC4R, uint8_t, AC4, forward, 3)
WARP(q3_ovkiWarpAffine_8u_P3R, uint8_t, P3, forward, 3)
WARP(q3_ovkiWarpAffine_8u_P4R, uint8_t, P4, forward, 3)
WARP(q3_ovkiWarpAffine_16u_C1R, uint16_t, C1, forward, 3)
WARP(q3_ovkiWarpAffine_16u_C3R, uint16_t, C3, forward, 3)
WARP(q3_ovkiWarpAffine_16u_C4R, uint16_t, C4, forward, 3)
WARP(q3_ovkiWarpAffine_16u_AC4R, uint16_t, AC4, forward, 3)
WARP(q3_ovkiWarpAffine_16u_P3R, uint16_t, P3, forward, 3)
WARP(q3_ovkiWarpAffine_16u_P4R, uint16_t, P4, forward, 3)
WARP(q3_ovkiWarpAffine_32f_C1R, float, C1, forward, 3)
WARP(q3_ovkiWarpAffine_32f_C3R, float, C3, forward, 3)
WARP(q3_ovkiWarpAffine_32f_C4R, float, C4, forward, 3)
WARP(q3_ovkiWarpAffine_32f_AC4R, float, AC4, forward, 3)
WARP(q3_ovkiWarpAffine_32f_P3R, float, P3, forward, 3)
WARP(q3_ovkiWarpAffine_32f_P4R, float, P4, forward, 3)
WARP(q3_ovkiWarpAffine_64f_C1R, double, C1, forward, 3)
WARP(q3_ovkiWarpAffine_64f_C3R, double, C3, forward, 3)
WARP(q3_ovkiWarpAffine_64f_C4R, double, C4, forward, 3)
WARP(q3_ovkiWarpAffine_64f_AC4R, double, AC4, forward, 3)
WARP(q3_ovkiWarpAffine_64f_P3R, double, P3, forward, 3)
WARP(q3_ovkiWarpAffine_64f_P4R, double, P4, forward, 3)

WARP(q3_ovkiWarpAffineBack_8u_C1R, uint8_t, C1, back, 3)
WARP(q3_ovkiWarpAffineBack_8u_C3R, uint8_t, C3, back, 3)
WARP(q3_ovkiWarpAffineBack_8u_C4R, uint8_t, C4, back, 3)
WARP(q3_ovkiWarpAffineBack_8u_AC4R, uint8_t, AC4, back, 3)
WARP(q3_ovkiWarpAffineBack_8u_P3R, uint8_t, P3, back, 3)
WARP(q3_ovkiWarpAffineBack_8u_P4R, uint8_t, P4, back, 3)
WARP(q3_ovkiWarpAffineBack_16u_C1R, uint16_t, C1, back, 3)
WARP(q3_ovkiWarpAffineBack_16u_C3R, uint16_t, C3, back, 3)
WARP(q3_ovkiWarpAffineBack_16u_C4R, uint16_t, C4, back, 3)
WARP(q3_ovkiWarpAffineBack_16u_AC4R, uint16_t, AC4, back, 3)
WARP(q3_ovkiWarpAffineBack_16u_P3R, uint16_t, P3, back, 3)
WARP(q3_ovkiWarpAffineBack_16u_P4R, uint16_t, P4, back, 3)
WARP(q3_ovkiWarpAffineBack_32f_C1R, float, C1, back, 3)
WARP(q3_ovkiWarpAffineBack_32f_C3R, float, C3, back, 3)
WARP(q3_ovkiWarpAffineBack_32f_C4R, float, C4, back, 3)
WARP(q3_ovkiWarpAffineBack_32f_AC4R, float, AC4, back, 3)
WARP(q3_ovkiWarpAffineBack_32f_P3R, float, P3, back, 3)
WARP(q3_ovkiWarpAffineBack_32f_P4R, float, P4, back, 3)

WARP_QUAD(q3_ovkiWarpAffineQuad_8u_C1R, uint8_t, C1, betweenQuads)
WARP_QUAD(q3_ovkiWarpAffineQuad_8u_C3R, uint8_t, C3, betweenQuads)
WARP_QUAD(q3_ovkiWarpAffineQuad_8u_C4R, uint8_t, C4, betweenQuads)
WARP_QUAD(q3_ovkiWarpAffineQuad_8u_AC4R, uint8_t, AC4, betweenQuads)
WARP_QUAD(q3_ovkiWarpAffineQuad_8u_P3R, uint8_t, P3, betweenQuads)
WARP_QUAD(q3_ovkiWarpAffineQuad_8u_P4R, uint8_t, P4, betweenQuads)
WARP_QUAD(q3_ovkiWarpAffineQuad_16u_C1R, uint16_t, C1, betweenQuads)
WARP_QUAD(q3_ovkiWarpAffineQuad_16u_C3R, uint16_t, C3, betweenQuads)
WARP_QUAD(q3_ovkiWarpAffineQuad_16u_C4R, uint16_t, C4, betweenQuads)
WARP_QUAD(q3_ovkiWarpAffineQuad_16u_AC4R, uint16_t, AC4, betweenQuads)
WARP_QUAD(q3_ovkiWarpAffineQuad_16u_P3R, uint16_t, P3, betweenQuads)
WARP_QUAD(q3_ovkiWarpAffineQuad_16u_P4R, uint16_t, P4, betweenQuads)
WARP_QUAD(q3_ovkiWarpAffineQuad_32f_C1R, float, C1, betweenQuads)
WARP_QUAD(q3_ovkiWarpAffineQuad_32f_C3R, float, C3, betweenQuads)
WARP_QUAD(q3_ovkiWarpAffineQuad_32f_C4R, float, C4, betweenQuads)
WARP_QUAD(q3_ovkiWarpAffineQuad_32f_AC4R, float, AC4, betweenQuads)
WARP_QUAD(q3_ovkiWarpAffineQuad_32f_P3R, float, P3, betweenQuads)
WARP_QUAD(q3_ovkiWarpAffineQuad_32f_P4R, float, P4, betweenQuads)
