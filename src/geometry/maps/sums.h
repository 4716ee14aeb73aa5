// Positions as running sums in double. They are never multiples of a step: the way they are added up, from row to row
// and from the first pixel of a span on, is part of the results.
#pragma once

#include "geometry/sampling/places.h"

namespace ovk::geometry {

// perColumn * x + perRow * y + constant.
struct LinearForm {
    double perColumn, perRow, constant;
    double operator()(Point p) const { return perColumn * p.x + perRow * p.y + constant; }
};

// A form on its way down the rows.
class RunningForm {
public:
    RunningForm(const LinearForm& form, int64_t row) : form(form), ofRow(form.perRow * double(row) + form.constant) {}
    double at(int64_t column) const { return form.perColumn * double(column) + ofRow; }
    double step() const { return form.perColumn; }
    void advance() { ofRow += form.perRow; }

private:
    LinearForm form;
    double ofRow;
};

// Of four pixels, each given as x and y.
inline Positions<Doubles> positionsOf(Vec<double> a, Vec<double> b, Vec<double> c, Vec<double> d) {
    return {{interleaveLow(a, b), interleaveLow(c, d)}, {interleaveHigh(a, b), interleaveHigh(c, d)}};
}

// Two values along a row, each of which is the one before it plus a step.
struct SingleSums {
    Vec<double> value, step;

    Positions<Doubles> next() {
        const Vec<double> a = value, b = a + step, c = b + step, d = c + step;
        value = d + step;
        return positionsOf(a, b, c, d);
    }
};

// The same with one sum for the even pixels and one for the odd.
struct AlternatingSums {
    SingleSums even, odd;

    explicit AlternatingSums(const SingleSums& row)
        : even{row.value, row.step + row.step}, odd{row.value + row.step, even.step} {}
    Positions<Doubles> next() {
        const Vec<double> a = even.value, b = odd.value, c = a + even.step, d = b + even.step;
        even.value = c + even.step, odd.value = d + even.step;
        return positionsOf(a, b, c, d);
    }
};

// One value along a row, with a sum for the even pixels and one for the odd.
struct PairedSum {
    Vec<double> pair, twoSteps;

    PairedSum(double first, double step) : pair{first, first + step}, twoSteps(all(step + step)) {}
    Doubles next() {
        const Doubles four{pair, pair + twoSteps};
        pair = four.high + twoSteps;
        return four;
    }
};

}  // namespace ovk::geometry
