// Affine maps, and the warps by them, on which rotation, shear and the bilinear warps stand too.
#pragma once

#include "geometry/maps/sums.h"
#include "geometry/warps/warp.h"

namespace ovk::geometry {

inline LinearForm formOf(const double* row) { return {row[0], row[1], row[2]}; }
inline void tellForm(const LinearForm& form, double* row) {
    row[0] = form.perColumn, row[1] = form.perRow, row[2] = form.constant;
}
inline bool isFinite(const LinearForm& form) {
    return std::isfinite(form.perColumn) && std::isfinite(form.perRow) && std::isfinite(form.constant);
}

// The form with these slopes that has `value` at a point.
inline LinearForm formThrough(Point p, double value, double perColumn, double perRow) {
    return {perColumn, perRow, value - perColumn * p.x - perRow * p.y};
}

struct AffineMap {
    LinearForm x, y;

    static AffineMap of(const double (*c)[3]) { return {formOf(c[0]), formOf(c[1])}; }
    void tell(double (*c)[3]) const { tellForm(x, c[0]), tellForm(y, c[1]); }
    // The first three corners of a box onto the first three vertices.
    static AffineMap onto(const Box& box, const Quad& quad);

    Point operator()(Point p) const { return {x(p), y(p)}; }
    bool isSingular() const { return isCloseTo(x.perColumn * y.perRow, x.perRow * y.perColumn); }
};

// By a map from the source to the destination, and by one that leads back. Both begin with all their checks.
OvkResult warpAffine(const Warp& warp, const AffineMap& map);
OvkResult warpAffineBack(const Warp& warp, const AffineMap& back);

// Fills spans from the positions that `back` gives.
void sampleAffine(const Warp& warp, const Spans& spans, const AffineMap& back);

}  // namespace ovk::geometry
