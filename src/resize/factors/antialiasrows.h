// The pass along the rows of an antialiased resize, on a weave of rows (weave/weave.h).
#pragma once

#include "resize/factors/antialiasfilter.h"
#include "simd/vec.h"

namespace ovk::resizing {

// Some destination columns, and the source columns from `left` to `right` that their slots reach.
template <class Real> struct FilterStrip {
    const FilterWindow* windows;
    const Real* weights;
    int count, slots;
    int place;  // of the first among the columns that are filtered alike
    const Vec<Real>* woven;
    int64_t left, right;
};
template <class Real> using StripPass = void (*)(Vec<Real>* sums, const FilterStrip<Real>& strip);

// The columns whose slots leave the source take `edge`. Those between them take `inSteps`, as far as they make whole
// steps, and the last ones `alone`: the three add in different orders.
template <class Real> struct StripPasses {
    StripPass<Real> edge, inSteps, alone;
    int step;
};

// `isFloat` tells a source of floats from one of integers.
template <class Real> StripPasses<Real> stripPasses(PixelLayout layout, int slots, bool isFloat);

}  // namespace ovk::resizing
