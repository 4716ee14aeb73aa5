// Bilinear maps, and the positions that they give along rows.
#pragma once

#include "geometry/maps/affinemap.h"
#include "geometry/maps/stretches.h"
#include "geometry/shapes/spans.h"

namespace ovk::geometry {

// The compiler may not move a sign into these or out of them: that shows under a directed rounding mode.
inline double quotient(double a, double b) { return asWritten(a) / asWritten(b); }
inline double minusProduct(double a, double b) { return asWritten(-asWritten(a * b)); }

// twist * x * y, plus a linear form.
struct BilinearForm {
    double twist;
    LinearForm linear;

    template <class V> V operator()(V x, V y) const {
        return (twist * y + linear.perColumn) * x + (linear.perRow * y + linear.constant);
    }
    // The same in two other groupings.
    double byColumns(Point p) const {
        return (twist * p.x + linear.perRow) * p.y + (linear.perColumn * p.x + linear.constant);
    }
    Doubles withRowTermLast(Doubles x, Doubles y) const {
        return (twist * y + linear.perColumn) * x + linear.constant + linear.perRow * y;
    }
};

struct BilinearMap {
    BilinearForm x, y;

    static BilinearMap of(const double (*c)[4]) { return {{c[0][0], formOf(c[0] + 1)}, {c[1][0], formOf(c[1] + 1)}}; }
    void tell(double (*c)[4]) const {
        c[0][0] = x.twist, tellForm(x.linear, c[0] + 1);
        c[1][0] = y.twist, tellForm(y.linear, c[1] + 1);
    }
    static BilinearMap onto(const Box& box, const Quad& q) {
        const double perArea = 1 / (box.width() * box.height());
        const auto form = [&](double a, double b, double c, double d) {
            const double twist = minusProduct((d - c) + (b - a), perArea);
            const double perColumn = ((b - a) * box.bottom + (d - c) * box.top) * perArea;
            const double perRow = (minusProduct(a - d, box.right) - (c - b) * box.left) * perArea;
            const double constant = (minusProduct(twist, box.top) - perColumn) * box.left + (a - perRow * box.top);
            return BilinearForm{twist, {perColumn, perRow, constant}};
        };
        return {form(q[0].x, q[1].x, q[2].x, q[3].x), form(q[0].y, q[1].y, q[2].y, q[3].y)};
    }

    Point operator()(Point p) const { return {x(p.x, p.y), y(p.x, p.y)}; }
    bool isAffine() const { return x.twist == 0 && y.twist == 0; }
    AffineMap linearPart() const { return {x.linear, y.linear}; }
};

// Along a row the map is linear. Even and odd pixels have a sum each through the whole blocks of eight; the rest of the
// row goes on from the even one.
struct BilinearRow {
    PairedSum x, y;
    Vec<double> step;
    int inBlocks;

    BilinearRow(const SingleSums& start, int count)
        : x(start.value[0], start.step[0]),
          y(start.value[1], start.step[1]),
          step(start.step),
          inBlocks(count / 8 * 8) {}

    Positions<Doubles> next() {
        if ((inBlocks -= 4) >= 0) [[likely]]
            return {x.next(), y.next()};
        SingleSums rest{interleaveLow(x.pair, y.pair), step};
        const Positions<Doubles> four = rest.next();
        x.pair = all(rest.value[0]), y.pair = all(rest.value[1]);
        return four;
    }
};

// Gives rows of type Along: BilinearRow, or InStretches<SingleSums>.
template <class Along> class BilinearRows {
public:
    BilinearRows(const BilinearMap& map, int64_t row)
        : twist{map.x.twist, map.y.twist},
          perRow{map.x.linear.perRow, map.y.linear.perRow},
          step(twist * double(row) + Vec<double>{map.x.linear.perColumn, map.y.linear.perColumn}),
          start(perRow * double(row) + Vec<double>{map.x.linear.constant, map.y.linear.constant}) {}

    Along along(Span span) const {
        const SingleSums sums{step * double(span.first) + start, step};
        if constexpr (ComesInStretches<Along>) return Along(sums);
        else return {sums, span.count};
    }
    void advance() { step += twist, start += perRow; }

private:
    Vec<double> twist, perRow, step, start;
};

}  // namespace ovk::geometry
