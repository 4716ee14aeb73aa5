/*
 * Holds gradient filters against models of their masks. Integer results are compared with the mask
 * itself, float results with a model that adds in a given order, by columns or by rows first. The
 * macros paste type and layout into the function names and open a trace, so that a failure names
 * its function. Roberts filters, which take the difference of two pixels, have their own check,
 * and a last test covers an unusual mask code.
 */
#include "maskmodel.h"

namespace {

using namespace named;

// The braces keep the trace to one check and let calls follow each other without semicolons, as in
// CHECK_TO_16S.
#define CHECK(name, mask, layout)                                    \
    {                                                                \
        SCOPED_TRACE(#name " " #layout);                             \
        checkIntegers(ovkiFilter##name##_##layout##R, layout, mask); \
    }
#define CHECK_TO_16S(name, mask) CHECK(name##_8u16s, mask, C1) CHECK(name##_8s16s, mask, C1)
#define CHECK_ALL(name, mask, layout) CHECK(name##_8u, mask, layout) CHECK(name##_16s, mask, layout)

TEST(Gradient, Integers) {
    EACH_LAYOUT(CHECK_ALL, PrewittVert, prewittVert);
    EACH_LAYOUT(CHECK_ALL, PrewittHoriz, prewittHoriz);
    EACH_LAYOUT(CHECK_ALL, SobelVert, sobelVert3);
    EACH_LAYOUT(CHECK_ALL, SobelHoriz, sobelHoriz3);
    CHECK_TO_16S(ScharrVert, scharrVert);
    CHECK_TO_16S(ScharrHoriz, scharrHoriz);
    CHECK_TO_16S(SobelVert, sobelVert3);
    // The same function as with sobelVert3, so the mask also has to settle the size that is asked
    // for.
    CHECK_TO_16S(SobelVert, sobelVert5);
    CHECK_TO_16S(SobelHoriz, sobelHoriz3);
    CHECK_TO_16S(SobelHoriz, sobelHoriz5);
    CHECK_TO_16S(SobelVertSecond, product({1, 2, 1}, {1, -2, 1}));
    CHECK_TO_16S(SobelVertSecond, product({1, 4, 6, 4, 1}, {1, 0, -2, 0, 1}));
    CHECK_TO_16S(SobelHorizSecond, product({1, -2, 1}, {1, 2, 1}));
    CHECK_TO_16S(SobelHorizSecond, product({1, 0, -2, 0, 1}, {1, 4, 6, 4, 1}));
    CHECK_TO_16S(SobelCross, product({-1, 0, 1}, {1, 0, -1}));
    CHECK_TO_16S(SobelCross, product({-1, -2, 0, 2, 1}, {1, 2, 0, -2, -1}));
}

// Second difference, zero on an even slope: 1, 2, 3 gives 1 + 3 - 2 * 2 = 0.
float bend(Line x) { return x[0] + x[2] - 2 * x[1]; }
float bend5(Line x) { return x[0] + x[4] - 2 * x[2]; }
// Single elements have the order in a column that the others have in a row.
auto smooth5At(const FloatWindow& window, bool isColumn) {
    // True for columns of all but single elements and for rows of single ones. The middle is then
    // added first, the ends last.
    const bool endsLast = (placeOf(window) == Place::single) != isColumn;
    return [=](Line x) { return endsLast ? 6 * x[2] + 4 * (x[1] + x[3]) + (x[0] + x[4]) : smooth5(x); };
}

// first and second are pasted into the lambda, so an argument such as smooth5At(w, true) can use
// its parameter w.
#define CHECK_FLOATS(name, order, size, first, second, layout)                           \
    {                                                                                    \
        SCOPED_TRACE(#name " " #layout " " #size);                                       \
        checkFloats(ovkiFilter##name##_32f_##layout##R, layout, size,                    \
                    [](const FloatWindow& w) { return order(w, size, first, second); }); \
    }

// Float sums depend on the order: 2^24 + 1 + 1 stays 2^24, but 2^24 + (1 + 1) gives 2^24 + 2.
TEST(Gradient, FloatsAreAddedInTheirOrder) {
    EACH_LAYOUT(CHECK_FLOATS, PrewittVert, columnsFirst, 3, ones, fall);
    EACH_LAYOUT(CHECK_FLOATS, PrewittHoriz, columnsFirst, 3, rise, onesAt(w));
    EACH_LAYOUT(CHECK_FLOATS, SobelVert, columnsFirst, 3, smooth, fall);
    EACH_LAYOUT(CHECK_FLOATS, SobelHoriz, columnsFirst, 3, rise, smoothAt(w));
    CHECK_FLOATS(ScharrVert, columnsFirst, 3, scharr, rise, C1);
    CHECK_FLOATS(ScharrHoriz, columnsFirst, 3, rise, scharr, C1);
    CHECK_FLOATS(SobelVertMask, columnsFirst, 3, smooth, fall, C1);
    CHECK_FLOATS(SobelHorizMask, columnsFirst, 3, rise, smoothAt(w), C1);
    CHECK_FLOATS(SobelVertSecond, columnsFirst, 3, smooth, bend, C1);
    CHECK_FLOATS(SobelHorizSecond, columnsFirst, 3, bend, smoothAt(w), C1);
    CHECK_FLOATS(SobelCross, columnsFirst, 3, rise, fall, C1);
    CHECK_FLOATS(SobelVertMask, rowsFirst, 5, fall5, smooth5At(w, true), C1);
    CHECK_FLOATS(SobelHorizMask, rowsFirst, 5, smooth5At(w, false), rise5, C1);
    CHECK_FLOATS(SobelVertSecond, rowsFirst, 5, bend5, smooth5At(w, true), C1);
    CHECK_FLOATS(SobelHorizSecond, rowsFirst, 5, smooth5At(w, false), bend5, C1);
    CHECK_FLOATS(SobelCross, rowsFirst, 5, fall5, rise5, C1);
}

// The source has a row above and a column on one side, no more.
template <class T> void checkRoberts(OvkResult (*f)(const T*, int, T*, int, OvkSize2D), Layout layout, int column) {
    for (const OvkSize2D roi : {OvkSize2D{1, 1}, {21, 3}})
        checkWindows<T>(Footprint<T>(layout, roi, {2, 2}, {column, 1}), f, [=](const auto& window) {
            // Column 1 takes bottom right minus top left, column 0 bottom left minus top right.
            const auto difference = window(column, 1) - window(1 - column, 0);
            // Bytes can give 10 - 200 = -190, which has no place in uint8_t, so integers pass
            // through held<T>.
            return std::is_integral_v<T> ? held<T>(difference) : T(difference);
        });
}
#define CHECK_ROBERTS(type, layout)                                      \
    checkRoberts(ovkiFilterRobertsDown_##type##_##layout##R, layout, 1); \
    checkRoberts(ovkiFilterRobertsUp_##type##_##layout##R, layout, 0);
#define CHECK_ROBERTS_TYPES(layout) CHECK_ROBERTS(8u, layout) CHECK_ROBERTS(16s, layout) CHECK_ROBERTS(32f, layout)

TEST(Gradient, Roberts) {
    CHECK_ROBERTS_TYPES(C1);
    CHECK_ROBERTS_TYPES(C3);
    CHECK_ROBERTS_TYPES(AC4);
}

TEST(Gradient, OnlyFloatsTakeAnyMaskCode) {
    // With code 77 the float filter has to give the 5 x 5 result; the byte filter has to refuse
    // it.
    checkWindows<float>(Footprint<float>(C1, {4, 2}, {5, 5}), withArguments(ovkiFilterSobelCross_32f_C1R, 77),
                        [](const FloatWindow& window) { return rowsFirst(window, 5, fall5, rise5); });
    const Footprint<uint8_t> src(C1, {1, 1}, {5, 5});
    int16_t out;
    EXPECT_EQ(ovkiFilterSobelCross_8u16s_C1R(src.origin, src.step, &out, 2, {1, 1}, 77), ovkErrMaskSize);
}

}  // namespace
