/*
 * Checks mirroring about either axis or both, for many sizes and layouts. For each size and axis,
 * check runs the function from one picture to another, then the in-place function, then the first
 * one with the same picture on both sides, and compares all three with coordinates computed
 * backwards. The other tests fix how steps are treated and in which order errors are reported.
 */
#include "tests/kit/contents.h"

namespace {

template <class T> using Mirror = OvkResult (*)(const T*, int, T*, int, OvkSize2D, OvkMirrorAxis);
template <class T> using InPlace = OvkResult (*)(T*, int, OvkSize2D, OvkMirrorAxis);

template <class T> void check(Layout layout, Mirror<T> mirror, InPlace<T> inPlace) {
    const int n = layout.channels;
    // No side is below 2, because a direction that is mirrored needs at least two rows or columns.
    // Odd sides have a middle that stays where it is.
    for (const OvkSize2D size :
         {OvkSize2D{2, 2}, {3, 3}, {5, 2}, {6, 3}, {16, 2}, {17, 3}, {21, 4}, {63, 2}, {64, 5}, {150, 3}, {2100, 2}})
        for (const OvkMirrorAxis axis : {ovkMirrorTopBottom, ovkMirrorLeftRight, ovkMirrorBoth}) {
            const Picture<T> src(size.width * n, size.height, 5), old(size.width * n, size.height);
            const Picture<T> dst(size.width * n, size.height, 3);
            // Holds references, so each call sees what dst and old contain at that moment.
            const auto compare = [&] {
                for (int y = 0; y < size.height; ++y)
                    for (int x = 0; x < src.width; ++x) {
                        // In a width of 5, column 1 comes from column 3. Only whole pixels move; x
                        // % n keeps the channels in order.
                        const int column = axis == ovkMirrorTopBottom ? x / n : size.width - 1 - x / n;
                        const int row = axis == ovkMirrorLeftRight ? y : size.height - 1 - y;
                        const T wanted =
                            layout.keepsAlpha && x % n == 3 ? old.at(x, y) : src.at(column * n + x % n, row);
                        ASSERT_TRUE(same(dst.at(x, y), wanted))
                            << x << ", " << y << " of " << size.width << " x " << size.height << ", axis " << axis;
                    }
            };
            old.copyFrom(dst);
            ASSERT_EQ(mirror(src, src.step, dst, dst.step, size, axis), ovkOk);
            compare();
            // From here on the destination starts as the source, so the fourth channel of AC4 must
            // keep the source's value at its own place, unmirrored.
            old.copyFrom(src);
            dst.copyFrom(src);
            ASSERT_EQ(inPlace(dst, dst.step, size, axis), ovkOk);
            compare();
            // The in-place run has changed dst, so it needs the source again.
            dst.copyFrom(src);
            ASSERT_EQ(mirror(dst, dst.step, dst, dst.step, size, axis), ovkOk);
            compare();
        }
}

TEST(Mirror, Images) {
#define CHECK(type, layout) check(layout, ovkiMirror_##type##_##layout##R, ovkiMirror_##type##_##layout##IR)
#define LAYOUTS(type) CHECK(type, C1), CHECK(type, C3), CHECK(type, C4), CHECK(type, AC4)
    LAYOUTS(8u);
    LAYOUTS(16u);
    LAYOUTS(16s);
    LAYOUTS(32s);
    LAYOUTS(32f);
}

TEST(Mirror, StepsOfASingleRowMeanNothing) {
    const Picture<uint8_t> image(4 * 60, 1), wanted(4 * 60, 1);
    ASSERT_EQ(ovkiMirror_8u_C4R(image, image.step, wanted, wanted.step, {60, 1}, ovkMirrorLeftRight), ovkOk);
    // A step of 1 is far below the 240 bytes of the row but is accepted, as no second row is ever
    // reached. The source is the destination here too.
    ASSERT_EQ(ovkiMirror_8u_C4R(image, 1, image, image.step, {60, 1}, ovkMirrorLeftRight), ovkOk);
    EXPECT_TRUE(areSame(image, wanted));
}

TEST(Mirror, BottomUp) {
    const uint8_t src[] = {1, 2, 3, 4};
    uint8_t dst[4];
    // Reading bottom up gives the rows 3, 4 and 1, 2; mirroring swaps them back into the order
    // they have in memory.
    EXPECT_EQ(ovkiMirror_8u_C1R(src + 2, -2, dst, 2, {2, 2}, ovkMirrorTopBottom), ovkOk);
    EXPECT_EQ(std::memcmp(dst, src, 4), 0);
}

TEST(Mirror, OrderOfChecks) {
    uint8_t a[4] = {}, b[4] = {};
    // Both functions must give the same answer, so each line below checks two.
    const auto mirror = [&](OvkSize2D size, OvkMirrorAxis axis) {
        const OvkResult result = ovkiMirror_8u_C1R(a, 2, b, 2, size, axis);
        EXPECT_EQ(ovkiMirror_8u_C1IR(a, 2, size, axis), result);
        return result;
    };
    // Pointer, size and axis are all wrong here, and the pointer wins; the next line shows size
    // before axis.
    EXPECT_EQ(ovkiMirror_8u_C1IR(nullptr, 2, {0, 0}, 3), ovkErrNullPointer);
    EXPECT_EQ(mirror({0, 1}, 3), ovkErrSize);
    EXPECT_EQ(mirror({1, 1}, 3), ovkErrMirrorAxis);
    EXPECT_EQ(mirror({1, 1}, -1), ovkErrMirrorAxis);
    // Only the mirrored direction needs two: one column will do for top to bottom, but not for
    // left to right or both.
    EXPECT_EQ(mirror({1, 2}, ovkMirrorTopBottom), ovkOk);
    EXPECT_EQ(mirror({2, 1}, ovkMirrorTopBottom), ovkErrSize);
    EXPECT_EQ(mirror({2, 1}, ovkMirrorLeftRight), ovkOk);
    EXPECT_EQ(mirror({1, 2}, ovkMirrorLeftRight), ovkErrSize);
    EXPECT_EQ(mirror({2, 1}, ovkMirrorBoth), ovkErrSize);
    EXPECT_EQ(mirror({1, 2}, ovkMirrorBoth), ovkErrSize);
}

}  // namespace
