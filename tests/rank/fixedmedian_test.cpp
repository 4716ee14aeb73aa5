/*
 * Checks the medians whose window has a fixed shape: lines, crosses, a square with a weighted
 * centre, and three planes taken pixel by pixel. The models collect the samples that take part
 * into a list and leave the rest to medianOf. The lists have odd lengths, so there is a single
 * middle value.
 */
#include "rankmodel.h"

namespace {

using namespace ranks;

// The middle row and the middle column of the window, which for a line is all of it.
template <class T>
void checkShape(OvkResult (*f)(const T*, int, T*, int, OvkSize2D, OvkMaskSizeCode), Layout layout, int mask) {
    // The tens are the width and the ones the height, so 31 is a line of three columns and 13 one
    // of three rows.
    const OvkSize2D size{mask / 10, mask % 10};
    for (const OvkSize2D roi : manyRegions())
        checkWindows<T>(Footprint<T>(layout, roi, size), withArguments(f, mask), [=](const auto& window) {
            std::vector<T> values;
            // A 5x5 cross gives 5 + 5 - 1 = 9 values, as the centre is taken once.
            for (int y = 0; y < size.height; ++y)
                for (int x = 0; x < size.width; ++x)
                    if (x == size.width / 2 || y == size.height / 2) values.push_back(window(x, y));
            return medianOf(values);
        });
}
#define CHECK(shape, small, large, layout)                                   \
    for (const int mask : {small, large}) {                                  \
        SCOPED_TRACE(#shape " " #layout);                                    \
        checkShape(ovkiFilterMedian##shape##_8u_##layout##R, layout, mask);  \
        checkShape(ovkiFilterMedian##shape##_16u_##layout##R, layout, mask); \
        checkShape(ovkiFilterMedian##shape##_16s_##layout##R, layout, mask); \
    }

TEST(FixedMedian, LinesAndCrosses) {
    EACH_LAYOUT(CHECK, Horiz, 31, 51);
    EACH_LAYOUT(CHECK, Vert, 13, 15);
    CHECK(Cross, 33, 55, C1);
    CHECK(Cross, 33, 55, C3);
    CHECK(Cross, 33, 55, AC4);
    uint8_t pixel = 0;
    EXPECT_EQ(ovkiFilterMedianHoriz_8u_C1R(&pixel, 0, &pixel, 1, {1, 1}, 13), ovkErrStep);
    EXPECT_EQ(ovkiFilterMedianHoriz_8u_C1R(&pixel, 1, &pixel, 1, {1, 1}, 13), ovkErrMaskSize);
}

TEST(FixedMedian, WeightedMiddle) {
    for (int weight = 1; weight <= 12; ++weight) {
        const auto call = [=](auto... images) {
            // The difference is 0 if the status is the expected one, which for an even weight is a
            // warning and not ovkOk.
            return ovkiFilterMedianWeightedCenter3x3_8u_C1R(images..., weight) -
                   (weight % 2 ? ovkOk : ovkWarnEvenWeightLowered);
        };
        checkWindows<uint8_t>(Footprint<uint8_t>(C1, {50, 20}, {3, 3}), call, [=](const auto& window) {
            std::vector<uint8_t> values = window.values();
            // The window already holds the centre once. A weight of 5 adds four copies for 13
            // values, and a weight of 4 is lowered to 3 and adds two for 11.
            values.resize(9 + (weight - 1) / 2 * 2, window(1, 1));
            return medianOf(values);
        });
    }
    uint8_t pixel = 0;
    EXPECT_EQ(ovkiFilterMedianWeightedCenter3x3_8u_C1R(&pixel, 0, &pixel, 1, {1, 1}, 0), ovkErrStep);
    EXPECT_EQ(ovkiFilterMedianWeightedCenter3x3_8u_C1R(&pixel, 1, &pixel, 1, {1, 1}, 0), ovkErrWeight);
}

TEST(FixedMedian, ThreePlanes) {
    for (const int width : {1, 37}) {
        const Picture<uint8_t> a(width, 3), b(width, 3), c(width, 3), dst(width, 3, 2);
        // The planes are walked from their last row upwards, hence the negative steps below.
        const uint8_t* planes[] = {&a.at(0, 2), &b.at(0, 2), &c.at(0, 2)};
        ASSERT_EQ(ovkiMedian_8u_P3C1R(planes, -a.step, &dst.at(0, 2), -dst.step, {width, 3}), ovkOk);
        compare(
            C1, dst, dst,
            [](int x, int y, int z) {
                return medianOf<int>({x, y, z});
            },
            same<uint8_t>, a, b, c);
        // The missing plane goes unreported while the region is empty, since the size is checked
        // first.
        planes[2] = nullptr;
        EXPECT_EQ(ovkiMedian_8u_P3C1R(planes, 1, dst, 1, {0, 1}), ovkErrSize);
        EXPECT_EQ(ovkiMedian_8u_P3C1R(planes, 1, dst, 1, {1, 1}), ovkErrNullPointer);
    }
}

}  // namespace
