// Affine maps.
#pragma once

#include "geometry/maps/sums.h"
#include "geometry/shapes/polygon.h"

namespace ovk::geometry {

// Holds linear maps of the plane as two linear forms, one for each output coordinate. Coefficients
// come in from plain rows of three doubles and go back out in the same order: slope per column,
// slope per row, constant. A map can also be built from a box and a quadrangle by fixing each
// form's slopes and then its value at one corner.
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
    // The two products of the determinant are compared with each other, so the test doesn't hang
    // on an exact 0 after rounding.
    bool isSingular() const { return isCloseTo(x.perColumn * y.perRow, x.perRow * y.perColumn); }
};

inline AffineMap AffineMap::onto(const Box& box, const Quad& quad) {
    const Point along = quad[1] - quad[0], down = quad[2] - quad[1], corner{box.left, box.top};
    // The box needs a width and a height other than 0. With a width of 10 and quad[1].x -
    // quad[0].x of 20, x grows by 2 per column. The fourth vertex plays no part.
    const double perWidth = 1 / box.width(), perHeight = 1 / box.height();
    return {formThrough(corner, quad[0].x, along.x * perWidth, down.x * perHeight),
            formThrough(corner, quad[0].y, along.y * perWidth, down.y * perHeight)};
}

}  // namespace ovk::geometry
