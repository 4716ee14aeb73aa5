// Rotation is an affine warp, unless every pixel lands on a pixel.
//   warps/turns.h   by 90, 180 or 270 degrees, with whole shifts
//   warps/affine.h  all others
#include <q3/geometry/rotate.h>

#include <numbers>

#include "geometry/shapes/queries.h"
#include "geometry/warps/affine.h"
#include "geometry/warps/turns.h"

namespace ovk::geometry {
namespace {

// An angle brought into one turn, with its sine and cosine. Right angles are kept apart, with
// exact values, so that whole coordinates stay whole and pixels can be moved without
// interpolation.
class Rotation {
public:
    // The remainder is exact, so 450 becomes precisely 90 and the comparisons below can do without
    // a tolerance.
    explicit Rotation(double angle) : degrees(std::fmod(angle, 360)) {
        // fmod keeps the sign of the angle: -90 stays -90 and becomes 270 here.
        if (degrees < 0) degrees += 360;
        if (degrees == 90 || degrees == 180 || degrees == 270) {
            quarters = int(degrees) / 90;
            // For 1, 2 and 3 quarters the sine is 1, 0 and -1. std::sin and std::cos would miss
            // some of these zeros by a tiny amount, as pi itself is rounded.
            sine = 2 - quarters, cosine = quarters == 2 ? -1 : 0;
        } else {
            // 0 degrees comes this way too and still gets exactly 0 and 1, with quarters left at
            // 0.
            const double radians = degrees / 180 * std::numbers::pi;
            sine = std::sin(radians), cosine = std::cos(radians);
        }
    }

    // Turns about the origin first and shifts afterwards. With rows counted downwards a positive
    // angle turns anticlockwise: 90 degrees take (1, 0) to (0, -1). Writing 0 - sine avoids a
    // negative zero.
    AffineMap shiftedBy(Point shift) const { return {{cosine, sine, shift.x}, {0 - sine, cosine, shift.y}}; }

    // The shift that leaves a point in its place.
    Point shiftAbout(Point centre) const {
        // The shift is the centre minus its turned self. For (10, 4) and 90 degrees the turned
        // point is (4, -10), so the shift is (6, 14).
        const auto [x, y] = centre;
        // Holds for any centre, even an infinite one, where the last formula would give NaN.
        if (degrees == 0) return {0, 0};
        // Right angles need only sums and differences, so a whole centre gives a whole shift, and
        // rotate can then move pixels. So does (1.5, 1.5), with (0, 3).
        if (quarters == 1) return {0 - (y - x), y + x};
        if (quarters == 2) return {x + x, y + y};
        if (quarters == 3) return {x + y, y - x};
        return {x - x * cosine - y * sine, y - y * cosine + x * sine};
    }

    // Zero stands for all other angles, 0 degrees included.
    int quarters = 0;  // 1, 2 or 3 for these exact angles

private:
    // The angle after reduction, and the values that both branches of the constructor set.
    double degrees, sine, cosine;
};

// Needs 1, 2 or 3 quarters and a whole shift, which rotate has made sure of. The source region is
// carried forward and cut to the destination region, then what is left is carried back, so that
// both boxes cover the same pixels.
OvkResult movePixels(const Warp& warp, const Rotation& rotation, Point shift) {
    if (const OvkResult error = warp.checkPointersAndSizes()) return error;
    if (warp.lacksPlane()) return ovkErrNullPointer;
    if (warp.from().isEmpty()) return ovkWarnSrcRoiOutside;
    // For 90 degrees and a shift of (0, 3), source columns 0 to 3 and rows 0 to 1 land on columns
    // 0 to 1 and rows 0 to 3.
    const Box to = boundOf(imageOf(warp.from(), rotation.shiftedBy(shift))).cutTo(warp.to());
    if (to.isEmpty()) return ovkWarnSrcRoiOutside;
    // The opposite turn, without a shift because the next line takes that off first. One quarter
    // gives -90, which the constructor makes 270.
    const AffineMap back = Rotation(-90 * rotation.quarters).shiftedBy({0, 0});
    // If the cut leaves rows 2 to 3 in the example above, they lead back to source columns 0 to 1.
    const Box from = boundOf(imageOf(to, [&](Point p) { return back(p - shift); }));
    turnExactly(warp.src, from, warp.dst, to, rotation.quarters);
    return ovkOk;
}

// Chooses between moving pixels and the affine warp. The angle is tested first, so a bad one is
// reported ahead of any fault in the other arguments.
[[gnu::noinline]] OvkResult rotate(const Warp& warp, double angle, Point shift) {
    if (!std::isfinite(angle)) return ovkErrOutOfRange;
    const Rotation rotation(angle);
    // A shift such as 0.5 puts pixels between pixels, which calls for interpolation even at a
    // right angle.
    const bool isWhole = shift.x == std::floor(shift.x) && shift.y == std::floor(shift.y);
    // An angle of 0 goes to the affine warp even with a whole shift, as its quarters are 0.
    return rotation.quarters && isWhole ? movePixels(warp, rotation, shift)
                                        : warpAffine(warp, rotation.shiftedBy(shift));
}

// Here the shift is computed before the angle is tested. An infinite angle only makes it NaN, and
// rotate returns its error without using it.
[[gnu::noinline]] OvkResult rotateAbout(const Warp& warp, double angle, Point centre) {
    return rotate(warp, angle, Rotation(angle).shiftAbout(centre));
}

// A flat image of the region is no error here.
OvkResult tellRotated(Answer answer, OvkRect2D srcRoi, double (*out)[2], double angle, Point shift) {
    const OvkResult result = tellImage(answer, srcRoi, out, Rotation(angle).shiftedBy(shift));
    // Only this one result is turned into success; all others pass through.
    return result == ovkErrDegenerateTransform ? ovkOk : result;
}

}  // namespace
}  // namespace ovk::geometry

using namespace ovk;
using namespace ovk::geometry;

// The array arrives in tellRotated as a mere pointer to rows of two, so the Answer has to match
// its length: four corners here, two for the bound.
OvkResult q3_ovkiGetRotateQuad(OvkRect2D srcRoi, double quad[4][2], double angle, double xShift, double yShift) {
    return tellRotated(Answer::quad, srcRoi, quad, angle, {xShift, yShift});
}
OvkResult q3_ovkiGetRotateBound(OvkRect2D srcRoi, double bound[2][2], double angle, double xShift, double yShift) {
    return tellRotated(Answer::bound, srcRoi, bound, angle, {xShift, yShift});
}
// Gives the shift with which rotate does the same as rotateAbout does with the centre, since both
// use shiftAbout.
OvkResult q3_ovkiGetRotateShift(double xCenter, double yCenter, double angle, double* pxShift, double* pyShift) {
    if (anyNull(pxShift, pyShift)) return ovkErrNullPointer;
    const Point shift = Rotation(angle).shiftAbout({xCenter, yCenter});
    *pxShift = shift.x, *pyShift = shift.y;
    return ovkOk;
}
// Adds to the values already there, which the caller must have set. With (5, 0) in place, a centre
// of (10, 4) and 90 degrees leave (11, 14).
OvkResult q3_ovkiAddRotateShift(double xCenter, double yCenter, double angle, double* pxShift, double* pyShift) {
    if (anyNull(pxShift, pyShift)) return ovkErrNullPointer;
    const Point shift = Rotation(angle).shiftAbout({xCenter, yCenter});
    *pxShift += shift.x, *pyShift += shift.y;
    return ovkOk;
}

// `run` settles what x and y mean: a shift for rotate, a centre for rotateAbout. Pixel type and
// layout go into the Warp, so all entry points share these two functions.
#define ROTATE(name, T, L, run)                                                                                        \
    OvkResult name(AddressOf<L, const T> pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, AddressOf<L, T> pDst, \
                   int dstStep, OvkRect2D dstRoi, double angle, double x, double y, OvkInterpolation interpolation) {  \
        return run(warpOf<L, T>(pSrc, srcSize, srcStep, srcRoi, pDst, dstStep, dstRoi, interpolation), angle, {x, y}); \
    }

// The first 24 take a shift, and the 24 RotateCenter ones after them a centre, for the same types
// and layouts.
ROTATE(q3_ovkiRotate_8u_C1R, uint8_t, C1, rotate)
ROTATE(q3_ovkiRotate_8u_C3R, uint8_t, C3, rotate)
ROTATE(q3_ovkiRotate_8u_C4R, uint8_t, C4, rotate)
ROTATE(q3_ovkiRotate_8u_AC4R, uint8_t, AC4, rotate)
ROTATE(q3_ovkiRotate_8u_P3R, uint8_t, P3, rotate)
ROTATE(q3_ovkiRotate_8u_P4R, uint8_t, P4, rotate)
ROTATE(q3_ovkiRotate_16u_C1R, uint16_t, C1, rotate)
ROTATE(q3_ovkiRotate_16u_C3R, uint16_t, C3, rotate)
ROTATE(q3_ovkiRotate_16u_C4R, uint16_t, C4, rotate)
ROTATE(q3_ovkiRotate_16u_AC4R, uint16_t, AC4, rotate)
ROTATE(q3_ovkiRotate_16u_P3R, uint16_t, P3, rotate)
ROTATE(q3_ovkiRotate_16u_P4R, uint16_t, P4, rotate)
ROTATE(q3_ovkiRotate_32f_C1R, float, C1, rotate)
ROTATE(q3_ovkiRotate_32f_C3R, float, C3, rotate)
ROTATE(q3_ovkiRotate_32f_C4R, float, C4, rotate)
ROTATE(q3_ovkiRotate_32f_AC4R, float, AC4, rotate)
ROTATE(q3_ovkiRotate_32f_P3R, float, P3, rotate)
ROTATE(q3_ovkiRotate_32f_P4R, float, P4, rotate)
ROTATE(q3_ovkiRotate_64f_C1R, double, C1, rotate)
ROTATE(q3_ovkiRotate_64f_C3R, double, C3, rotate)
ROTATE(q3_ovkiRotate_64f_C4R, double, C4, rotate)
ROTATE(q3_ovkiRotate_64f_AC4R, double, AC4, rotate)
ROTATE(q3_ovkiRotate_64f_P3R, double, P3, rotate)
ROTATE(q3_ovkiRotate_64f_P4R, double, P4, rotate)

ROTATE(q3_ovkiRotateCenter_8u_C1R, uint8_t, C1, rotateAbout)
ROTATE(q3_ovkiRotateCenter_8u_C3R, uint8_t, C3, rotateAbout)
ROTATE(q3_ovkiRotateCenter_8u_C4R, uint8_t, C4, rotateAbout)
ROTATE(q3_ovkiRotateCenter_8u_AC4R, uint8_t, AC4, rotateAbout)
ROTATE(q3_ovkiRotateCenter_8u_P3R, uint8_t, P3, rotateAbout)
ROTATE(q3_ovkiRotateCenter_8u_P4R, uint8_t, P4, rotateAbout)
ROTATE(q3_ovkiRotateCenter_16u_C1R, uint16_t, C1, rotateAbout)
ROTATE(q3_ovkiRotateCenter_16u_C3R, uint16_t, C3, rotateAbout)
ROTATE(q3_ovkiRotateCenter_16u_C4R, uint16_t, C4, rotateAbout)
ROTATE(q3_ovkiRotateCenter_16u_AC4R, uint16_t, AC4, rotateAbout)
ROTATE(q3_ovkiRotateCenter_16u_P3R, uint16_t, P3, rotateAbout)
ROTATE(q3_ovkiRotateCenter_16u_P4R, uint16_t, P4, rotateAbout)
ROTATE(q3_ovkiRotateCenter_32f_C1R, float, C1, rotateAbout)
ROTATE(q3_ovkiRotateCenter_32f_C3R, float, C3, rotateAbout)
ROTATE(q3_ovkiRotateCenter_32f_C4R, float, C4, rotateAbout)
ROTATE(q3_ovkiRotateCenter_32f_AC4R, float, AC4, rotateAbout)
ROTATE(q3_ovkiRotateCenter_32f_P3R, float, P3, rotateAbout)
ROTATE(q3_ovkiRotateCenter_32f_P4R, float, P4, rotateAbout)
ROTATE(q3_ovkiRotateCenter_64f_C1R, double, C1, rotateAbout)
ROTATE(q3_ovkiRotateCenter_64f_C3R, double, C3, rotateAbout)
ROTATE(q3_ovkiRotateCenter_64f_C4R, double, C4, rotateAbout)
ROTATE(q3_ovkiRotateCenter_64f_AC4R, double, AC4, rotateAbout)
ROTATE(q3_ovkiRotateCenter_64f_P3R, double, P3, rotateAbout)
ROTATE(q3_ovkiRotateCenter_64f_P4R, double, P4, rotateAbout)
