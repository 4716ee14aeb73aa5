// Perspective maps, and the positions that they give along rows.
#pragma once

#include "geometry/maps/affinemap.h"
#include "geometry/shapes/spans.h"

namespace ovk::geometry {

// Two numerators over one denominator. All multiples are the same map, and none is preferred.
struct PerspectiveMap {
    LinearForm x, y, w;

    static PerspectiveMap of(const double (*c)[3]) { return {formOf(c[0]), formOf(c[1]), formOf(c[2])}; }
    void tell(double (*c)[3]) const { tellForm(x, c[0]), tellForm(y, c[1]), tellForm(w, c[2]); }

    static PerspectiveMap unitSquareOnto(const Quad& q) {
        // The corners (0,0), (1,0), (1,1) and (0,1) go to q[0] to q[3] in that order. In a
        // parallelogram right and left cancel, so twist, g and h are 0 and the map is affine. If
        // the sides at q[2] are parallel, the cross product is 0 and the coefficients aren't
        // finite.
        const Point right = q[2] - q[1], bottom = q[3] - q[2], left = q[0] - q[3], twist = right + left;
        const double perArea = 1 / cross(bottom, right);
        const double g = cross(twist, bottom) * perArea, h = cross(twist, right) * perArea;
        return {{q[1].x * g + (q[1].x - q[0].x), q[3].x * h - left.x, q[0].x},
                {q[1].y * g + (q[1].y - q[0].y), q[3].y * h - left.y, q[0].y},
                {g, h, 1}};
    }
    static PerspectiveMap onto(const Box& box, const Quad& quad) {
        // Puts (x - left) / width and (y - top) / height into a form of the unit square. With left
        // 10, width 20, slope 40 and constant 5, the new slope is 2 and the column part of the new
        // constant is 5 - 2 * 10 = -15.
        const auto fromBox = [&](const LinearForm& f) {
            return formThrough({box.left, box.top}, f.constant, f.perColumn * (1 / box.width()),
                               f.perRow * (1 / box.height()));
        };
        const PerspectiveMap unit = unitSquareOnto(quad);
        return {fromBox(unit.x), fromBox(unit.y), fromBox(unit.w)};
    }

    Point operator()(Point p) const { return {x(p) / w(p), y(p) / w(p)}; }

    // The adjugate.
    PerspectiveMap inverse() const {
        // This is the inverse times the determinant. The factor cancels when x and y are divided
        // by w, so nothing is divided here, but the sign of w may be flipped.
        const auto [a, b, c] = x;
        const auto [d, e, f] = y;
        const auto [g, h, i] = w;
        return {{e * i - f * h, h * c - b * i, b * f - e * c},
                {f * g - d * i, a * i - c * g, c * d - a * f},
                {d * h - e * g, b * g - a * h, a * e - b * d}};
    }
    // The matrix product with `first` on the right: the result applies `first`, then this map.
    PerspectiveMap after(const PerspectiveMap& first) const {
        const auto row = [&](const LinearForm& f) {
            const auto entry = [&](double LinearForm::*term) {
                return f.perColumn * (first.x.*term) + f.perRow * (first.y.*term) + f.constant * (first.w.*term);
            };
            return LinearForm{entry(&LinearForm::perColumn), entry(&LinearForm::perRow), entry(&LinearForm::constant)};
        };
        return {row(x), row(y), row(w)};
    }

    bool isDegenerate() const {
        // The last test looks at the denominator at the origin, so a map whose horizon runs
        // through the origin counts as degenerate too.
        if (!isFinite(x) || !isFinite(y) || !isFinite(w) || std::abs(w.constant) <= asGoodAsZero) return true;
        const PerspectiveMap minors = inverse();
        // The determinant is expanded along w. These are the terms with w's slopes; the term with
        // its constant is covered by isSingular(), and both parts have to vanish.
        const double restOfDeterminant = minors.x.constant * w.perColumn + minors.y.constant * w.perRow;
        return AffineMap{x, y}.isSingular() && std::abs(restOfDeterminant) < negligible;
    }
};

// One reciprocal serves a pair of pixels: that of the product of their denominators.
struct PerspectiveRow {
    // The three sums must advance together, once per four pixels, or numerators and denominators
    // would belong to different pixels.
    PairedSum x, y, w;
    int left;       // of its pixels
    int careBelow;  // with fewer left, a pixel may have no partner, or one on the horizon

    Positions<Doubles> next() {
        const Doubles denominators = w.next();
        // Of pixels 0 to 3, even gets 0 and 2, odd gets 1 and 3, so that each lane holds a pair of
        // neighbours.
        Vec<double> even = interleaveLow(denominators.low, denominators.high);
        Vec<double> odd = interleaveHigh(denominators.low, denominators.high);
        if (left < careBelow) [[unlikely]] {
            if (left == 1) odd = all(1.0);
            if (left == 3) odd[1] = 1;
            // A single 0 would make the product 0 and spoil the partner as well, as infinity times
            // 0 is NaN.
            const auto offHorizon = [](Vec<double> v) { return select((Vec<double>)(v == 0), all(asGoodAsZero), v); };
            even = offHorizon(even), odd = offHorizon(odd);
            // The block at the horizon is done; from here on only an incomplete last block needs
            // care.
            careBelow = 4;
        }
        left -= 4;
        // With denominators 2 and 4, shared is 1/8, which gives 4/8 = 1/2 for the even pixel and
        // 2/8 = 1/4 for the odd one.
        const Vec<double> shared = 1 / (even * odd), ofEven = shared * odd, ofOdd = shared * even;
        const Doubles reciprocals{interleaveLow(ofEven, ofOdd), interleaveHigh(ofEven, ofOdd)};
        return {reciprocals * x.next(), reciprocals * y.next()};
    }
};

class PerspectiveRows {
public:
    PerspectiveRows(const PerspectiveMap& map, int64_t row) : x(map.x, row), y(map.y, row), w(map.w, row) {}

    PerspectiveRow along(Span span) const {
        const auto sum = [&](const RunningForm& form) { return PairedSum(form.at(span.first), form.step()); };
        // If the denominator is constant along the row, this is infinite or NaN, and both
        // comparisons below fail as they should.
        const double horizon = 0.5 - w.at(span.first) / w.step();  // the pixel on it or next to it, once cut off
        const bool crossesHorizon = horizon >= 0 && horizon < span.count;
        // With 20 pixels and the horizon at 9.7, its block starts at pixel 8 and careBelow is 13.
        // That block begins with 12 left and gets the care; the one before begins with 16 and
        // doesn't.
        const int careBelow = crossesHorizon ? span.count - int(horizon) / 4 * 4 + 1 : 4;
        return {sum(x), sum(y), sum(w), span.count, careBelow};
    }
    void advance() { x.advance(), y.advance(), w.advance(); }

private:
    RunningForm x, y, w;
};

}  // namespace ovk::geometry
