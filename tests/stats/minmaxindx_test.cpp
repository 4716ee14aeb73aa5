/*
 * Checks the functions that find an extreme element together with its column and row. `check`
 * fills pictures of many shapes so that ties or NaN are common, then searches each channel row by
 * row and expects the same value at the same place. The first of equal elements wins, and a NaN
 * gives way to any number. Separate tests cover images of infinities and one variable that
 * receives both places.
 */
#include <array>

#include "tests/kit/contents.h"

namespace {

template <class T> using Function = OvkResult (*)(const T*, int, OvkSize2D, T*, int*, int*);

// Few different values, so that the extreme one stands in several places.
template <class T> void makeEqualsLikely(const Picture<T>& src) {
    // Fifty values, 100 to 149, or -20 to 29 for signed types, so that both signs occur.
    for (int y = 0; y < src.height; ++y)
        for (int x = 0; x < src.width; ++x)
            src.at(x, y) = T(100 + randomBits()() / 16 % 50) - (std::is_signed_v<T> ? 120 : 0);
}

// Holes of NaN beside infinities or other floats, or nothing but one of these.
void makeHoles(const Picture<float>& src) {
    // Both kinds are drawn once for the picture, then each pixel takes one of the two. When they
    // are equal the picture is of one kind, such as NaN throughout.
    const int a = randomBelow(4), b = randomBelow(4);
    changeEach(src, [=](float old) { return std::array{NAN, INFINITY, -INFINITY, old}[randomBelow(2) ? a : b]; });
}

template <class T, class Better>
void check(Layout layout, Function<T> f, Better better, void (*prepare)(const Picture<T>&) = makeEqualsLikely) {
    forManyShapes(layout, [&](int elements, OvkSize2D roi, int padding) {
        const Picture<T> src(elements, roi.height, padding);
        // Shapes without padding keep the contents the picture was made with.
        if (padding) prepare(src);
        const int n = layout.colours();
        const Picture<T> best(n, 1);
        const Picture<int32_t> column(n, 1), row(n, 1);
        ASSERT_EQ(f(src, src.step, roi, best, column, row), ovkOk);
        for (int c = 0; c < n; ++c) {
            int bestX = 0, bestY = 0;
            const auto at = [&](int x, int y) { return src.at(x * layout.channels + c, y); };
            for (int y = 0; y < roi.height; ++y)
                for (int x = 0; x < roi.width; ++x) {
                    const T old = at(bestX, bestY), element = at(x, y);
                    // Only a strictly better element moves the place, which keeps the first of
                    // equals. `old != old` is true just for NaN, so the first number replaces it;
                    // a channel of NaN alone stays at 0, 0.
                    if (better(element, old) || (old != old && element == element)) bestX = x, bestY = y;
                }
            // A channel of NaN alone must give NaN, which == would reject.
            ASSERT_PRED2(same<T>, best.at(c, 0), at(bestX, bestY));
            ASSERT_EQ(column.at(c, 0), bestX) << "channel " << c << " of " << roi.width;
            ASSERT_EQ(row.at(c, 0), bestY) << "channel " << c << " of " << roi.width;
        }
    });
}

TEST(MinMaxIndx, FindsTheFirstOfEqualElements) {
#define CHECK(type, T, layout)                                          \
    check<T>(layout, ovkiMinIndx_##type##_##layout##R, std::less<T>()); \
    check<T>(layout, ovkiMaxIndx_##type##_##layout##R, std::greater<T>());
    EACH_LAYOUT(CHECK, 8u, uint8_t)
    EACH_LAYOUT(CHECK, 16u, uint16_t)
    EACH_LAYOUT(CHECK, 16s, int16_t)
    EACH_LAYOUT(CHECK, 32f, float)
}

TEST(MinMaxIndx, InfiniteElements) {
    // A search that starts from the largest finite float would find no place here, as +infinity is
    // not below it.
    const float infinite[] = {INFINITY, INFINITY, -INFINITY, -INFINITY};
    float best;
    int x, y;
    ASSERT_EQ(ovkiMinIndx_32f_C1R(infinite, 4, {1, 2}, &best, &x, &y), ovkOk);
    EXPECT_EQ(best, INFINITY);
    // Places are not negative, so a sum of 0 means that both are 0.
    EXPECT_EQ(x + y, 0);
    ASSERT_EQ(ovkiMaxIndx_32f_C1R(infinite + 2, 8, {2, 1}, &best, &x, &y), ovkOk);
    EXPECT_EQ(best, -INFINITY);
    EXPECT_EQ(x + y, 0);
    // Now the four values form two rows, and the minimum lies in the second.
    ASSERT_EQ(ovkiMinIndx_32f_C1R(infinite, 8, {2, 2}, &best, &x, &y), ovkOk);
    EXPECT_EQ(best, -INFINITY);
    EXPECT_EQ(y, 1);
}

// Who wants no place may give one variable for both.
TEST(MinMaxIndx, OneVariableForBothPlaces) {
    const Picture<float> src(99, 37);
    changeEach(src, [](float) { return 1; });
    // Column 8 and row 30 differ, so the expected 30 shows that the row is written after the
    // column.
    src.at(8, 30) = 5;
    float best;
    int place;
    ASSERT_EQ(ovkiMaxIndx_32f_C1R(src, src.step, {99, 37}, &best, &place, &place), ovkOk);
    EXPECT_EQ(best, 5);
    EXPECT_EQ(place, 30);
}

TEST(MinMaxIndx, PassesOverNaN) {
// Runs the same search on pictures with holes, where the NaN rule in `check` comes into play.
#define CHECK_HOLES(layout)                                                           \
    check<float>(layout, ovkiMinIndx_32f_##layout##R, std::less<float>(), makeHoles); \
    check<float>(layout, ovkiMaxIndx_32f_##layout##R, std::greater<float>(), makeHoles);
    EACH_LAYOUT(CHECK_HOLES)
}

}  // namespace
