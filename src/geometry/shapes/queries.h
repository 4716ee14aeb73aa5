// The questions about a map that all families answer alike.
#pragma once

#include "frame/arguments.h"
#include "frame/image.h"
#include "geometry/shapes/polygon.h"

namespace ovk::geometry {

// The image of a region, as a quadrangle or as the box around that.
enum class Answer { quad, bound };

template <class Map> OvkResult tellImage(Answer answer, OvkRect2D srcRoi, double (*out)[2], const Map& map) {
    if (!out) return ovkErrNullPointer;
    if (!isRegion(srcRoi)) return ovkErrSize;
    const Quad quad = imageOf(boxOf(srcRoi), map);
    const auto tell = [&](int i, Point p) { out[i][0] = p.x, out[i][1] = p.y; };
    if (answer == Answer::quad) {
        for (int i = 0; i < 4; ++i) tell(i, quad[i]);
    } else {
        const Box bound = boundOf(quad);
        tell(0, {bound.left, bound.top}), tell(1, {bound.right, bound.bottom});
    }
    return isConvex(quad) ? ovkOk : ovkErrDegenerateTransform;
}

// Map::of reads the caller's coefficients, Map::onto(box, quad) finds a map, and its tell() writes them.
template <class Map, int n>
OvkResult tellImage(Answer answer, OvkRect2D srcRoi, double (*out)[2], const double (*coeffs)[n]) {
    return coeffs ? tellImage(answer, srcRoi, out, Map::of(coeffs)) : ovkErrNullPointer;
}

template <class Map, int n> OvkResult tellTransform(OvkRect2D srcRoi, const double (*quad)[2], double (*coeffs)[n]) {
    if (anyNull(quad, coeffs)) return ovkErrNullPointer;
    if (!isRegion(srcRoi)) return ovkErrSize;
    if (!isConvex(quadOf(quad))) return ovkErrBadQuad;
    if (srcRoi.width < 2 || srcRoi.height < 2) return ovkErrSrcRoiTooSmall;
    Map::onto(boxOf(srcRoi), quadOf(quad)).tell(coeffs);
    return ovkOk;
}

}  // namespace ovk::geometry
