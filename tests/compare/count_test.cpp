/*
 * Counts the elements of each colour channel that lie within two bounds, and compares the counts
 * with those of a simple loop. check() draws the elements from a short list of values, counts
 * while it fills the picture and then calls the function once for the whole shape. The other tests
 * call the functions directly, for a total beyond int and for the order of the error checks.
 */
#include <array>
#include <climits>

#include "tests/kit/pixels.h"

namespace {

const float nan = std::nanf("");

template <class T, class Count>
void check(Layout layout, Count count, const std::vector<T>& values, const std::array<T, 3>& low,
           const std::array<T, 3>& high) {
    // Of four channels only the first three are counted, so the last one may hold anything without
    // changing a result.
    const int colours = std::min(layout.channels, 3);
    const Constants<T> lowest(layout), highest(layout);
    for (int c = 0; c < colours; ++c) lowest[Channel{c}] = low[c], highest[Channel{c}] = high[c];
    const auto checkShape = [&](int elements, OvkSize2D roi, int padding) {
        const Picture<T> image(elements, roi.height, padding);
        int wanted[3] = {}, counts[3] = {};
        for (int y = 0; y < roi.height; ++y)
            for (int x = 0; x < elements; ++x) {
                T& element = image.at(x, y);
                element = values[randomBits()() / 16 % values.size()];
                const int c = x % layout.channels;
                // The two halves treat NaN differently: a NaN element fails the second one, a NaN
                // low bound excludes nothing, and a NaN high bound excludes everything.
                if (c < colours) wanted[c] += !(element < low[c]) && element <= high[c];
            }
        ASSERT_EQ(count(image, image.step, roi, counts, lowest, highest), ovkOk);
        for (int c = 0; c < colours; ++c) ASSERT_EQ(counts[c], wanted[c]) << "channel " << c << ", width " << roi.width;
    };
    forManyShapes(layout, checkShape);
    checkShape(20000 * layout.channels, {20000, 1}, 0);
}

TEST(CountInRange, Pixels) {
    const auto check8u = [](std::array<uint8_t, 3> low, std::array<uint8_t, 3> high) {
        const std::vector<uint8_t> values{0, 1, 127, 128, 254, 255};
        check(C1, ovkiCountInRange_8u_C1R, values, low, high);
        check(C3, ovkiCountInRange_8u_C3R, values, low, high);
        check(AC4, ovkiCountInRange_8u_AC4R, values, low, high);
    };
    check8u({0, 0, 0}, {255, 255, 255});
    // The first channel counts 1 and 127, the second only 128, the third all but 255.
    check8u({1, 128, 0}, {127, 128, 254});
    const auto check32f = [](std::array<float, 3> low, std::array<float, 3> high) {
        const std::vector<float> values{-1, -0.f, 0.f, 1, 2, nan};
        check(C1, ovkiCountInRange_32f_C1R, values, low, high);
        check(C3, ovkiCountInRange_32f_C3R, values, low, high);
        check(AC4, ovkiCountInRange_32f_AC4R, values, low, high);
    };
    // Zeros of either sign are equal, so a low bound of 0 lets -0 in, and a high bound of -0 lets
    // 0 in.
    check32f({0.f, -1, 1}, {1, -0.f, 1});
    // The first channel counts -1, both zeros and 1; the other two count nothing.
    check32f({nan, 0, nan}, {1, nan, nan});
}

TEST(CountInRange, HoldsWhatAnIntDoesNot) {
    const std::vector<uint8_t> row(1 << 17);  // rows that overlap take no more memory than one
    int count = 0;
    // Rows of 65536 pixels start one byte apart, so the last ends at byte 98303 of the 131072. All
    // 2^31 pixels are in range, one more than INT_MAX, where the count has to stop.
    ASSERT_EQ(ovkiCountInRange_8u_C1R(row.data(), 1, {1 << 16, 1 << 15}, &count, 0, 0), ovkOk);
    EXPECT_EQ(count, INT_MAX);
}

TEST(CountInRange, OrderOfChecks) {
    // Only the third channel has its bounds reversed, 3 above 2. The calls mend one fault after
    // the other, so each result shows the next check in line.
    const uint8_t image[3] = {}, low[] = {1, 2, 3}, high[] = {1, 2, 2};
    int counts[3] = {7, 7, 7};
    EXPECT_EQ(ovkiCountInRange_8u_C3R(image, 0, {0, 1}, counts, low, nullptr), ovkErrNullPointer);
    EXPECT_EQ(ovkiCountInRange_8u_C3R(image, 0, {0, 1}, counts, low, high), ovkErrStep);
    EXPECT_EQ(ovkiCountInRange_8u_C3R(image, 3, {0, 1}, counts, low, high), ovkErrSize);
    EXPECT_EQ(ovkiCountInRange_8u_C3R(image, 3, {1, 1}, counts, low, high), ovkErrBoundsOrder);
    EXPECT_EQ(counts[0] + counts[1] + counts[2], 21);
}

}  // namespace
