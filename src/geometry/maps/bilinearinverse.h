// The way back from a convex quadrangle onto the box of which it is the bilinear image. That is a quadratic equation,
// whose coefficients b, s and r are linear forms of the point.
#pragma once

#include "geometry/maps/bilinearmap.h"
#include "vector/root.h"

namespace ovk::geometry {

struct BilinearInverse {
    // Which opposite sides of the quadrangle are parallel.
    enum class Parallel { none, topAndBottom, leftAndRight, both, almost };

    BilinearInverse(Quad quad, const Box& whole);

    // The points of the box for these values of the forms.
    [[gnu::always_inline]] Positions<Doubles> solve(Doubles b, Doubles s, Doubles r) const {
        switch (parallel) {
            case Parallel::none: {
                const Doubles t = b + rootSign * root(b * b - s);
                return {t + box.left, slope * t + r};
            }
            case Parallel::topAndBottom: return {s / b + box.left, r};
            case Parallel::leftAndRight: return {s, r / b + box.top};
            case Parallel::both: return {s, r};
            default: {
                const Doubles j = rootSign * root((area - b) * (area - b) + slope * s);
                return {box.left + box.width() * ((s + s) / (area - b + j)),
                        box.top + box.height() * ((r + r) / (area + b + j))};
            }
        }
    }

    Parallel parallel;
    LinearForm b{}, s, r;

private:
    // Rounding may take a discriminant below 0.
    static Doubles root(Doubles v) {
        const auto half = [](Vec<double> x) { return exactRoot(max(Vec<double>{}, x)); };
        return {half(v.low), half(v.high)};
    }
    void prepareForAlmostParallel(const Quad& quad);

    Box box;
    double area, slope = 0, rootSign = 1;
};

// The way back, and with `onward` from there into another quadrangle.
struct InverseRow {
    const BilinearInverse* inverse;
    const BilinearMap* onward;
    SingleSums b, sAndR;

    [[gnu::always_inline]] Positions<Doubles> next() {
        const auto [s, r] = sAndR.next();
        const auto [x, y] = inverse->solve(b.next().x, s, r);
        if (!onward) return {x, y};
        if (inverse->parallel == BilinearInverse::Parallel::leftAndRight)
            return {onward->x.withRowTermLast(x, y), onward->y.withRowTermLast(x, y)};
        return {onward->x(x, y), onward->y(x, y)};
    }
};

// s and r run from row to row; b starts afresh in each.
class InverseRows {
public:
    InverseRows(const BilinearInverse& inverse, const BilinearMap* onward, int64_t row)
        : inverse(inverse), onward(onward), row(row), s(inverse.s, row), r(inverse.r, row) {}

    InverseRow along(Span span) const {
        const RunningForm b(inverse.b, row);
        return {&inverse,
                onward,
                {all(b.at(span.first)), all(b.step())},
                {Vec<double>{s.at(span.first), r.at(span.first)}, Vec<double>{s.step(), r.step()}}};
    }
    void advance() { ++row, s.advance(), r.advance(); }

private:
    const BilinearInverse& inverse;
    const BilinearMap* onward;
    int64_t row;
    RunningForm s, r;
};

}  // namespace ovk::geometry
