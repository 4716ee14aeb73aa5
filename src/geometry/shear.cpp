// Shear is an affine warp.
#include <q3/geometry/shear.h>

#include "geometry/shapes/queries.h"
#include "geometry/warps/affine.h"

namespace ovk::geometry {
namespace {

// Takes (x, y) to (x + xShear * y + xShift, yShear * x + y + yShift). The determinant is 1 -
// xShear * yShear, so shears of 2 and 0.5 press the plane onto a line, and such a map has no way
// back.
AffineMap shearMap(double xShear, double yShear, double xShift, double yShift) {
    return {{1, xShear, xShift}, {yShear, 1, yShift}};
}

// The steps are tested ahead of the checks in warpAffine, so a step below 1 in either image
// decides the result even if other arguments are bad too.
OvkResult shear(const Warp& warp, const AffineMap& map) {
    return warp.hasBadStep() ? ovkErrStep : warpAffine(warp, map);
}

}  // namespace
}  // namespace ovk::geometry

using namespace ovk;
using namespace ovk::geometry;

// The corners are written even when the result is ovkErrDegenerateTransform, as tellImage judges
// their shape last. A null pointer or a bad region returns before anything is written.
OvkResult q3_ovkiGetShearQuad(OvkRect2D srcRoi, double quad[4][2], double xShear, double yShear, double xShift,
                              double yShift) {
    return tellImage(Answer::quad, srcRoi, quad, shearMap(xShear, yShear, xShift, yShift));
}
// Row 0 takes the least x and y of the sheared corners and row 1 the greatest, so neither has to
// be a corner itself.
OvkResult q3_ovkiGetShearBound(OvkRect2D srcRoi, double bound[2][2], double xShear, double yShear, double xShift,
                               double yShift) {
    return tellImage(Answer::bound, srcRoi, bound, shearMap(xShear, yShear, xShift, yShift));
}

// L shapes the pointer parameters and, with T, the format that warpOf stores; from there on the
// variants share one shear().
#define SHEAR(name, T, L)                                                                                              \
    OvkResult name(AddressOf<L, const T> pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, AddressOf<L, T> pDst, \
                   int dstStep, OvkRect2D dstRoi, double xShear, double yShear, double xShift, double yShift,          \
                   OvkInterpolation interpolation) {                                                                   \
        return shear(warpOf<L, T>(pSrc, srcSize, srcStep, srcRoi, pDst, dstStep, dstRoi, interpolation),               \
                     shearMap(xShear, yShear, xShift, yShift));                                                        \
    }

SHEAR(q3_ovkiShear_8u_C1R, uint8_t, C1)
SHEAR(q3_ovkiShear_8u_C3R, uint8_t, C3)
SHEAR(q3_ovkiShear_8u_C4R, uint8_t, C4)
SHEAR(q3_ovkiShear_8u_AC4R, uint8_t, AC4)
SHEAR(q3_ovkiShear_8u_P3R, uint8_t, P3)
SHEAR(q3_ovkiShear_8u_P4R, uint8_t, P4)
SHEAR(q3_ovkiShear_16u_C1R, uint16_t, C1)
SHEAR(q3_ovkiShear_16u_C3R, uint16_t, C3)
SHEAR(q3_ovkiShear_16u_C4R, uint16_t, C4)
SHEAR(q3_ovkiShear_16u_AC4R, uint16_t, AC4)
SHEAR(q3_ovkiShear_16u_P3R, uint16_t, P3)
SHEAR(q3_ovkiShear_16u_P4R, uint16_t, P4)
SHEAR(q3_ovkiShear_32f_C1R, float, C1)
SHEAR(q3_ovkiShear_32f_C3R, float, C3)
SHEAR(q3_ovkiShear_32f_C4R, float, C4)
SHEAR(q3_ovkiShear_32f_AC4R, float, AC4)
SHEAR(q3_ovkiShear_32f_P3R, float, P3)
SHEAR(q3_ovkiShear_32f_P4R, float, P4)
SHEAR(q3_ovkiShear_64f_C1R, double, C1)
SHEAR(q3_ovkiShear_64f_C3R, double, C3)
SHEAR(q3_ovkiShear_64f_C4R, double, C4)
SHEAR(q3_ovkiShear_64f_AC4R, double, AC4)
SHEAR(q3_ovkiShear_64f_P3R, double, P3)
SHEAR(q3_ovkiShear_64f_P4R, double, P4)
