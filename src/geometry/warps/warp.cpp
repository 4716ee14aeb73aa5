/*
 * Validates the arguments of a warp and answers with the first status that applies, so the order
 * of the tests decides what a caller sees when several things are wrong. The longer checks run the
 * shorter ones first and pass their errors on.
 */
#include "geometry/warps/warp.h"
#include "frame/arguments.h"

namespace ovk::geometry {

OvkResult Warp::checkPointersAndSizes() const {
    if (anyNull(src.address, dst.address)) return ovkErrNullPointer;
    return isEmpty(srcSize) || !isRegion(srcRoi) || !isRegion(dstRoi) ? ovkErrSize : ovkOk;
}

OvkResult Warp::check(Checks checks) const {
    if (const OvkResult error = checkPointersAndSizes()) return error;
    if (checks.checksSteps && hasBadStep()) return ovkErrStep;
    const bool isTakenByAll = method() == ovkInterpNearest || method() == ovkInterpLinear || method() == ovkInterpCubic;
    // method() has already dropped the smooth edge flag, so that never makes a method unknown.
    if (!isTakenByAll && !(checks.takesCatmullRom && method() == ovkInterpCubicB0C05)) return ovkErrInterpolation;
    return lacksPlane() ? ovkErrNullPointer : ovkOk;
}

OvkResult Warp::check(Checks checks, const double (*srcQuad)[2], const double (*dstQuad)[2]) const {
    if (anyNull(srcQuad, dstQuad)) return ovkErrNullPointer;
    if (const OvkResult error = check(checks)) return error;
    if (!isConvex(quadOf(srcQuad)) || !isConvex(quadOf(dstQuad))) return ovkErrBadQuad;
    // A bad quadrangle outranks an empty source region here, while checkImageOfRegion reports the
    // empty region first.
    return from().isEmpty() ? ovkWarnSrcRoiOutside : ovkOk;
}

OvkResult Warp::checkImageOfRegion(const Quad& image) const {
    if (from().isEmpty()) return ovkWarnSrcRoiOutside;
    if (from().width() < 1 || from().height() < 1) return ovkErrSrcRoiTooSmall;
    return isConvex(image) ? ovkOk : ovkErrDegenerateTransform;
}

}  // namespace ovk::geometry
