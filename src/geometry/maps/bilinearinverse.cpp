#include "geometry/maps/bilinearinverse.h"

namespace ovk::geometry {
namespace {

// How far two sides are from being parallel: their cross product, or 0.
double spreadOf(Point a, Point b) { return isCloseTo(a.y * b.x, a.x * b.y) ? 0 : cross(a, b); }

// Below this part of the area a spread is too much rounding noise to divide by.
constexpr double leastSpread = 1e-5;

}  // namespace

BilinearInverse::BilinearInverse(Quad quad, const Box& whole) : box(whole) {
    // The formulas start at the first corner, and divide by its area. Where a side has collapsed there, the opposite
    // one has some.
    if (std::abs(turnAt(quad, 0)) < leastSpread * std::abs(turnAt(quad, 2))) {
        std::rotate(quad.begin(), quad.begin() + 2, quad.end());
        box = {box.right, box.bottom, box.left, box.top};
    }
    const Point top = quad[1] - quad[0], right = quad[2] - quad[1], bottom = quad[3] - quad[2],
                left = quad[0] - quad[3];
    const double xSpread = spreadOf(bottom, top), ySpread = spreadOf(right, left);
    area = cross(left, top);
    const auto isNoise = [&](double spread) { return spread != 0 && std::abs(spread) < leastSpread * std::abs(area); };
    if (isNoise(xSpread) || isNoise(ySpread)) {
        prepareForAlmostParallel(quad);
        return;
    }

    const auto form = [&](double value, double perColumn, double perRow) {
        return formThrough(quad[0], asWritten(value), asWritten(perColumn), asWritten(perRow));
    };
    const Point e = bottom + top;
    const double width = box.width(), height = box.height(), ax = xSpread / width, ay = ySpread / height;
    if (xSpread != 0 && ySpread != 0) {
        parallel = Parallel::none;
        b = form(quotient(-area, ax + ax), quotient(-e.y, ax + ax), e.x / (ax + ax));
        s = form(0, left.y * width / ax, quotient(minusProduct(left.x, width), ax));
        r = form(box.top, quotient(-e.y, ay), e.x / ay);
        slope = quotient(-ax, ay);
        rootSign = (ax > 0) == isClockwise(quad) ? 1 : -1;
    } else if (ySpread != 0) {
        parallel = Parallel::topAndBottom;
        b = form(area, e.y, -e.x);
        s = form(0, minusProduct(left.y, width), width * left.x);
        r = form(box.top, quotient(-e.y, ay), e.x / ay);
    } else if (xSpread != 0) {
        parallel = Parallel::leftAndRight;
        b = form(-area, e.y, -e.x);
        s = form(box.left, quotient(-e.y, ax), e.x / ax);
        r = form(0, top.y * height, minusProduct(height, top.x));
    } else {
        parallel = Parallel::both;
        s = form(box.left, quotient(minusProduct(left.y, width), area), left.x * width / area);
        r = form(box.top, quotient(minusProduct(top.y, height), area), height * top.x / area);
    }
}

// The other formula for the roots, with the square root in the denominator. It holds for every convex quadrangle.
void BilinearInverse::prepareForAlmostParallel(const Quad& quad) {
    const Point along = quad[1] - quad[0], down = quad[3] - quad[0], twist = quad[0] - quad[1] + quad[2] - quad[3];
    const auto crossWith = [&](Point v) { return formThrough(quad[0], 0, v.y, -v.x); };
    parallel = Parallel::almost;
    b = crossWith(twist);
    s = crossWith(down);
    r = crossWith(quad[0] - quad[1]);
    slope = 4 * cross(along, twist);
    rootSign = area > 0 ? 1 : -1;
}

}  // namespace ovk::geometry
