/*
 * Checks transposition of images with one, three and four channels against the rule that pixel (x,
 * y) of the result is pixel (y, x) of the source. check runs each function over many sizes, then
 * with rows 4096 bytes apart, then in place on squares, where a second transposition must restore
 * the source. Regions that are not square are refused in place.
 */
#include "tests/kit/pixels.h"

namespace {

template <class T> using Transpose = OvkResult (*)(const T*, int, T*, int, OvkSize2D);
template <class T> using InPlace = OvkResult (*)(T*, int, OvkSize2D);

template <class T> void compare(const Picture<T>& result, const Picture<T>& src, int channels) {
    // Columns count elements, not pixels: with three channels, element 7 of result row 4 is
    // channel 1 of pixel 2, so it comes from element 4 * 3 + 1 = 13 of source row 2.
    for (int y = 0; y < result.height; ++y)
        for (int x = 0; x < result.width; ++x)
            ASSERT_TRUE(same(result.at(x, y), src.at(y * channels + x % channels, x / channels)))
                << x << ", " << y << " from " << src.width / channels << " x " << src.height;
}

template <class T> void check(Layout layout, Transpose<T> transpose, InPlace<T> inPlace) {
    const int n = layout.channels;
    for (const OvkSize2D size : {OvkSize2D{1, 1},
                                 {1, 9},
                                 {40, 1},
                                 {2, 3},
                                 {4, 4},
                                 {6, 5},
                                 {7, 16},
                                 {16, 16},
                                 {17, 33},
                                 {64, 64},
                                 {70, 150},
                                 {129, 65}}) {
        const Picture<T> src(size.width * n, size.height, 5), dst(size.height * n, size.width, 3);
        ASSERT_EQ(transpose(src, src.step, dst, dst.step, size), ovkOk);
        compare(dst, src, n);
    }
    // Rows that share sets of the cache go another way.
    const int step = 4096, elements = step / sizeof(T);
    const OvkSize2D region = {130, 150};
    const Picture<T> from(elements, region.height), to(elements, region.width), wanted(region.height * n, region.width);
    ASSERT_EQ(transpose(from, step, to, step, region), ovkOk);
    // The same region is also written to a narrower picture, whose rows are packed more closely,
    // to serve as the reference for the wide one.
    ASSERT_EQ(transpose(from, step, wanted, wanted.step, region), ovkOk);
    for (int x = 0; x < region.width; ++x)
        ASSERT_EQ(std::memcmp(&to.at(0, x), &wanted.at(0, x), region.height * n * sizeof(T)), 0) << "column " << x;
    for (const int side : {1, 2, 7, 32, 33, 64, 70, 131}) {
        const Picture<T> src(side * n, side), dst(side * n, side, 3);
        dst.copyFrom(src);
        ASSERT_EQ(inPlace(dst, dst.step, {side, side}), ovkOk);
        compare(dst, src, n);
        // The ordinary function accepts equal pointers here because the region is square.
        ASSERT_EQ(transpose(dst, dst.step, dst, dst.step, {side, side}), ovkOk);
        for (int y = 0; y < side; ++y) ASSERT_EQ(std::memcmp(&dst.at(0, y), &src.at(0, y), side * n * sizeof(T)), 0);
    }
}

TEST(Transpose, Images) {
#define CHECK(type, layout) check(layout, ovkiTranspose_##type##_##layout##R, ovkiTranspose_##type##_##layout##IR)
#define LAYOUTS(type) CHECK(type, C1), CHECK(type, C3), CHECK(type, C4)
    LAYOUTS(8u);
    LAYOUTS(16u);
    LAYOUTS(16s);
    LAYOUTS(32s);
    LAYOUTS(32f);
}

TEST(Transpose, NeedsASquareInPlace) {
    uint8_t a[4] = {};
    EXPECT_EQ(ovkiTranspose_8u_C1IR(a, 2, {2, 1}), ovkErrSize);
    // Equal pointers put the ordinary function under the same rule as the in-place one.
    EXPECT_EQ(ovkiTranspose_8u_C1R(a, 2, a, 2, {1, 2}), ovkErrSize);
}

}  // namespace
