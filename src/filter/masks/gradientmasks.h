// The masks that find edges, which the filters with and without border share (namedmask.h). With border, floats have
// two orders of their own: `NearBorder`, and `Interior` for the windows that lie in memory.
#pragma once

#include "filter/masks/namedmask.h"

namespace ovk::gradient {

using Floats = WindowRegion<float>;
// The formulas stand in the order in which they are applied, so the column's comes first here and
// the row's comes first in Rows3 and Rows5. Swapping them turns a mask on its side.
template <auto ofColumn, auto ofRow> using Columns3 = ColumnsFirst<float, 3, ofColumn, ofRow>;
template <auto ofRow, auto ofColumn> using Rows3 = RowsFirst<float, 3, ofRow, ofColumn>;
template <auto ofRow, auto ofColumn> using Rows5 = RowsFirst<float, 5, ofRow, ofColumn>;
// As in Columns3 the column's formula comes before the row's. A size of 3 passes 2 on as the
// second argument, a size of 5 passes 1.
template <int size, auto ofColumn, auto ofRow>
using Shared = SharedColumnsFirst<size, size == 3 ? 2 : 1, ofColumn, ofRow>;
// The columns that a block shares with the next are formed twice. Scharr has the most to do for them.
template <auto ofColumn, auto ofRow> using SharedByFour = SharedColumnsFirst<3, 4, ofColumn, ofRow>;

// The left column less the right one: with 10 on the left and 4 on the right the result is 3 * (10
// - 4) = 18.
struct PrewittVert {
    // The column of weights, then the row. The mask is their product, so each of its rows is 1 0
    // -1.
    static constexpr FixedMask weights{3, {{{1, 1, 1}, {1, 0, -1}}}};
    static void onFloats(const Floats& region) { mapStrips<Columns3<line::sum, line::fall>>(region); }
    using NearBorder = Rows3<line::fall, line::sumEndsFirst>;
    using Interior = Shared<3, line::sum, line::fall>;
};
// The last row less the first.
struct PrewittHoriz {
    static constexpr FixedMask weights{3, {{{-1, 0, 1}, {1, 1, 1}}}};
    // The column's formula is fixed and the row's left open, so that mapWithRowOfOnes can vary the
    // order of the sum by place.
    template <auto row> using With = Columns3<line::rise, row>;
    static void onFloats(const Floats& region) { mapWithRowOfOnes<With>(region); }
    using NearBorder = Rows3<line::sum, line::rise>;
    using Interior = With<line::sum>;
};

// The right column less the left, the opposite sign to PrewittVert and SobelVert3. A step of 1
// gives 3 + 10 + 3 = 16.
struct ScharrVert {
    static constexpr FixedMask weights{3, {{{3, 10, 3}, {-1, 0, 1}}}};
    using NearBorder = Rows3<line::rise, line::scharr>;
    using Interior = SharedByFour<line::scharr, line::rise>;
    // The same order as `Interior`, so a change to that alias changes the results without border
    // too.
    static void onFloats(const Floats& region) { mapStrips<Interior>(region); }
};
struct ScharrHoriz {
    static constexpr FixedMask weights{3, {{{-1, 0, 1}, {3, 10, 3}}}};
    using NearBorder = Rows3<line::scharr, line::rise>;
    using Interior = SharedByFour<line::rise, line::scharr>;
    static void onFloats(const Floats& region) { mapStrips<Interior>(region); }
};

// Both branches of `onFloats` use the same two formulas. `NearBorder` adds 1 2 1 from the left
// instead, which can differ in the last bits.
struct SobelVert3 {
    static constexpr FixedMask weights{3, {{{1, 2, 1}, {1, 0, -1}}}};
    static void onFloats(const Floats& region) {
        if (region.layout.channels == 1) mapStrips<Interior>(region);
        else mapStrips<Columns3<line::smooth, line::fall>>(region);
    }
    using NearBorder = Rows3<line::fall, line::smoothFromLeft>;
    using Interior = Shared<3, line::smooth, line::fall>;
};
struct SobelHoriz3 {
    static constexpr FixedMask weights{3, {{{-1, 0, 1}, {1, 2, 1}}}};
    template <auto row> using With = Columns3<line::rise, row>;
    static void onFloats(const Floats& region) { mapWithSmoothRow<With>(region); }
    using NearBorder = Rows3<line::smooth, line::rise>;
    using Interior = With<line::smooth>;
};
// A row of 1 2 3 gives (1 + 3) - 2 * 2 = 0, so an even slope vanishes and only a bend remains.
// There is neither `NearBorder` nor `Interior`, so code that names them cannot take this mask.
struct SobelVertSecond3 {
    static constexpr FixedMask weights{3, {{{1, 2, 1}, {1, -2, 1}}}};
    static void onFloats(const Floats& region) { mapStrips<Shared<3, line::smooth, line::bend>>(region); }
};
struct SobelHorizSecond3 {
    static constexpr FixedMask weights{3, {{{1, -2, 1}, {1, 2, 1}}}};
    template <auto row> using With = Columns3<line::bend, row>;
    static void onFloats(const Floats& region) { mapWithSmoothRow<With>(region); }
};
// What the left column rises by from the first row to the last, less what the right one does.
struct SobelCross3 {
    static constexpr FixedMask weights{3, {{{-1, 0, 1}, {1, 0, -1}}}};
    static void onFloats(const Floats& region) { mapStrips<Columns3<line::rise, line::fall>>(region); }
};

// The places of the line 1 4 6 4 1, where it is the column and where it is the row.
template <auto ofRow> void mapWithSmoothColumn5(const Floats& region) {
    // Groups of four add the ends last and single elements the inner two. mapWithSmoothRow5 has it
    // the other way round, so the two cannot share one pair of formulas.
    mapByPlace<Rows5<ofRow, line::smooth5EndsLast>, Rows5<ofRow, line::smooth5InnerLast>>(region);
}
template <auto ofColumn> void mapWithSmoothRow5(const Floats& region) {
    mapByPlace<Rows5<line::smooth5InnerLast, ofColumn>, Rows5<line::smooth5EndsLast, ofColumn>>(region);
}

// A step of 1 gives (1 + 2) * 16 = 48. The integers follow `weights` and the floats the formulas,
// so the two must be changed together.
struct SobelVert5 {
    static constexpr FixedMask weights{5, {{{1, 4, 6, 4, 1}, {1, 2, 0, -2, -1}}}};
    static void onFloats(const Floats& region) { mapWithSmoothColumn5<line::fall5>(region); }
    using NearBorder = Rows5<line::fall5InSteps, line::smooth5MiddleLast>;
    using Interior = Shared<5, line::smooth5InnerLast, line::fall5>;
};
struct SobelHoriz5 {
    static constexpr FixedMask weights{5, {{{-1, -2, 0, 2, 1}, {1, 4, 6, 4, 1}}}};
    static void onFloats(const Floats& region) { mapWithSmoothRow5<line::rise5>(region); }
    using NearBorder = Rows5<line::smooth5MiddleLast, line::rise5InSteps>;
    using Interior = Shared<5, line::rise5, line::smooth5InnerLast>;
};
// bend5 passes over the second and fourth columns, whose weight is 0.
struct SobelVertSecond5 {
    static constexpr FixedMask weights{5, {{{1, 4, 6, 4, 1}, {1, 0, -2, 0, 1}}}};
    static void onFloats(const Floats& region) { mapWithSmoothColumn5<line::bend5>(region); }
};
struct SobelHorizSecond5 {
    static constexpr FixedMask weights{5, {{{1, 0, -2, 0, 1}, {1, 4, 6, 4, 1}}}};
    static void onFloats(const Floats& region) { mapWithSmoothRow5<line::bend5>(region); }
};
// Each row is reduced by fall5 first, then the five results are joined by rise5.
struct SobelCross5 {
    static constexpr FixedMask weights{5, {{{-1, -2, 0, 2, 1}, {1, 2, 0, -2, -1}}}};
    static void onFloats(const Floats& region) { mapStrips<Rows5<line::fall5, line::rise5>>(region); }
};

// A pixel less its neighbour in the row above, one column to the left (-1) or to the right (1).
template <int side> struct Roberts {
    static constexpr int neighbour = side;
    // One row above and one column on the side of the neighbour: {1, 1, 0, 0} for -1 and {0, 1, 1,
    // 0} for 1.
    static constexpr Margins margins{side == -1, 1, side == 1, 0};
};
using RobertsDown = Roberts<-1>;
using RobertsUp = Roberts<1>;

template <class Layout, class S, class D>
void subtractImages(Image<const S> pixels, Image<const S> neighbours, Image<D> dst, OvkSize2D roi) {
    // Both are converted before they are subtracted, so that 3 - 10 from 8u to 16s is -7 and does
    // not wrap.
    const auto difference = [](Vec<S> a, Vec<S> b) {
        return eachVector(convert<D>(a), convert<D>(b), [](Vec<D> x, Vec<D> y) { return subSat(x, y); });
    };
    // `pixels` must come before `neighbours`, as the difference is taken in that order.
    mapImage<Layout>(dst, roi, difference, pixels, neighbours);
}

}  // namespace ovk::gradient
