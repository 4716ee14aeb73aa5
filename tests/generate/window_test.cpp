/*
 * Compares windows that fade an image towards its edges with their formulas in double precision. A
 * shape gives the weight at a distance from the centre, and separable or radial turns it into the
 * weight of a pixel. The weights of a single row are tested first, then whole images, both into a
 * second image and in place. The remaining tests fix exact results, including the order of
 * multiplication and the effect of the rounding mode.
 */
#include "generate/fade.h"

#include <numbers>

#include "frame/rounding.h"
#include "tests/kit/nomemory.h"
#include "tests/kit/rounding.h"

namespace {

using Shape = double(double fromCentre);  // 0 in the centre, 1 at the edge
double bartlett(double r) { return r < 1 ? 1 - r : 0; }
// Corners can lie up to 1.41 from the centre. The weight stays at 0.08 there, which is also 0.54 -
// 0.46, the value of the cosine formula at r = 1.
double hamming(double r) { return r < 1 ? 0.54 + 0.46 * std::cos(std::numbers::pi * r) : 0.08; }

// The weight of element i of n.
double weight(Shape shape, int i, int n) { return shape(std::abs(2.0 * i / (n - 1) - 1)); }

double separable(Shape shape, int x, int y, OvkSize2D roi) {
    return weight(shape, x, roi.width) * weight(shape, y, roi.height);
}
// The centre row and column have weights of their own; others lie around the corner of the pixels next to the centre.
double radial(Shape shape, int x, int y, OvkSize2D roi) {
    // Only an odd length has a centre. On it, places are measured over n - 1, elsewhere over the
    // whole length: column 1 of 5 lies at 0.5 in the centre row, but has a dx of 0.6 in the
    // others.
    if (2 * y + 1 == roi.height) return weight(shape, x, roi.width);
    if (2 * x + 1 == roi.width) return weight(shape, y, roi.height);
    // Counting from the nearer edge makes the window symmetric. In a 4 x 4 image, pixel (1, 1) has
    // dx = dy = 0.5 and a distance of 0.707.
    const double dx = 1 - std::min(x, roi.width - 1 - x) * 2.0 / roi.width;
    const double dy = 1 - std::min(y, roi.height - 1 - y) * 2.0 / roi.height;
    return shape(std::hypot(dx, dy));
}

// Each window against its formula, for lengths on both sides of every step in which the weights are computed.
TEST(ImageWindow, WeightsOfARow) {
    for (int len : {3, 4, 5, 6, 7, 8, 9, 10, 15, 16, 17, 18, 19, 1000, 1001}) {
        const Picture<float> bartlett(len, 1), hamming(len, 1);
        ovk::bartlettWindow(bartlett, len);
        ovk::hammingWindow(hamming, len);
        for (int i = 0; i < len; ++i) {
            // The distance to the nearer end, as a share of the row, runs from 0 to at most 0.5.
            const double place = double(std::min(i, len - 1 - i)) / (len - 1);
            ASSERT_NEAR(bartlett.at(i, 0), 2 * place, 1e-5) << i << " of " << len;
            ASSERT_NEAR(hamming.at(i, 0), 0.54 - 0.46 * std::cos(2 * std::numbers::pi * place), 1e-7)
                << i << " of " << len;
        }
    }
}

template <class T>
void check(OvkResult (*f)(const T*, int, T*, int, OvkSize2D), OvkResult (*inPlace)(T*, int, OvkSize2D),
           double (*window)(Shape, int, int, OvkSize2D), Shape shape) {
    for (int width : {3, 4, 7, 16, 33, 150})
        for (int height : {3, 4, 21}) {
            const OvkSize2D roi{width, height};
            const Picture<T> src(width, height, 3), dst(width, height, 1);
            ASSERT_EQ(f(src, src.step, dst, dst.step, roi), ovkOk);
            for (int y = 0; y < height; ++y)
                for (int x = 0; x < width; ++x) {
                    const double wanted = src.at(x, y) * window(shape, x, y, roi);
                    // Integers may be off by half a unit from rounding, plus a small share for the
                    // error of the weight.
                    const double error = std::is_same_v<T, float> ? 0.002 : 0.5 + 0.00001 * src.at(x, y);
                    ASSERT_NEAR(dst.at(x, y), wanted, error) << x << ", " << y << " of " << width << " x " << height;
                }
            // This overwrites src, so it has to come after the comparison with the formula. It
            // must then equal dst exactly.
            ASSERT_EQ(inPlace(src, src.step, roi), ovkOk);
            for (int y = 0; y < height; ++y)
                for (int x = 0; x < width; ++x) ASSERT_PRED2(same<T>, src.at(x, y), dst.at(x, y));
        }
}

#define CHECK(name, window, shape)                             \
    {                                                          \
        SCOPED_TRACE(#name);                                   \
        check(name##_8u_C1R, name##_8u_C1IR, window, shape);   \
        check(name##_16u_C1R, name##_16u_C1IR, window, shape); \
        check(name##_32f_C1R, name##_32f_C1IR, window, shape); \
    }

TEST(ImageWindow, FadesOut) {
    CHECK(ovkiWinBartlettSep, separable, bartlett);
    CHECK(ovkiWinHammingSep, separable, hamming);
    CHECK(ovkiWinBartlett, radial, bartlett);
    CHECK(ovkiWinHamming, radial, hamming);
}

TEST(ImageWindow, InNumbers) {
    const auto faded = [](OvkResult (*f)(uint8_t*, int, OvkSize2D), int size, int pixel) {
        std::vector<uint8_t> image(size * size, 100);
        EXPECT_EQ(f(image.data(), size, {size, size}), ovkOk);
        return image[pixel];
    };
    // The separable corner is 0.08 * 0.08 * 100 = 0.64, which rounds to 1, while the radial corner
    // is 0.08 * 100 = 8.
    EXPECT_EQ(faded(ovkiWinHammingSep_8u_C1IR, 3, 0), 1);
    EXPECT_EQ(faded(ovkiWinHamming_8u_C1IR, 3, 0), 8);
    // Pixel 5 is (1, 1), where 1 - 0.707 leaves 29 of 100.
    EXPECT_EQ(faded(ovkiWinBartlett_8u_C1IR, 4, 5), 29);
    EXPECT_EQ(faded(ovkiWinHamming_8u_C1IR, 4, 5), 26);
    // The exact value is about 26.14, so rounding upwards gives 27.
    EXPECT_EQ(inMode(FE_UPWARD, [&] { return faded(ovkiWinHamming_8u_C1IR, 4, 5); }), 27);
    EXPECT_EQ(faded(ovkiWinBartlett_8u_C1IR, 5, 6), 15);
    std::vector<float> ones(3 * 14, 1);
    ASSERT_EQ(ovkiWinBartlettSep_32f_C1IR(ones.data(), 4 * 14, {14, 3}), ovkOk);
    // This is column 6 of the middle row. The middle of three rows has a weight of 1, which leaves
    // the column's weight of 12 / 13.
    EXPECT_EQ(ones[14 + 6], 0.923076928f);  // the last of several steps; 6 steps at once would give more
}

// In single precision, the weight of the row comes first but in the columns left over from groups of four.
TEST(ImageWindow, OrderOfFactors) {
    const Picture<float> src(23, 17), dst(23, 17);
    float ofColumns[23], ofRows[17];
    ovk::hammingWindow(ofColumns, 23), ovk::hammingWindow(ofRows, 17);
    ASSERT_EQ(ovkiWinHammingSep_32f_C1R(src, src.step, dst, dst.step, {23, 17}), ovkOk);
    for (int y = 0; y < 17; ++y)
        for (int x = 0; x < 23; ++x) {
            const float v = src.at(x, y);
            // Float products depend on their order, so equality shows which factor came first. 23
            // columns make five groups of four, up to column 19, and three left over.
            ASSERT_EQ(dst.at(x, y), x < 20 ? v * ofRows[y] * ofColumns[x] : v * ofColumns[x] * ofRows[y]);
        }
}

TEST(ImageWindow, SubtractsUnderADirectedRoundingMode) {
    const auto corner = [](auto* fade, int mode) {
        // In an image of ones the corner becomes the weight itself, about 0.08 radially and 0.0064
        // as a product. The exact last digits then show how it was computed in each mode.
        std::vector<float> image(16, 1);
        EXPECT_EQ(inMode(mode, [&] { return fade(image.data(), 16, {4, 4}); }), ovkOk);
        return image[0];
    };
    EXPECT_EQ(corner(ovkiWinHamming_32f_C1IR, FE_DOWNWARD), 0x1.47ae20p-4f);
    EXPECT_EQ(corner(ovkiWinHammingSep_32f_C1IR, FE_UPWARD), 0x1.a36e34p-8f);
}

TEST(ImageWindow, OrderOfChecks) {
    uint8_t image[9] = {1, 2, 3, 4, 5, 6, 7, 8, 9};
    // Sides below 3 are refused before the step is looked at, and the step before memory is
    // requested.
    EXPECT_EQ(ovkiWinBartlett_8u_C1IR(image, 0, {2, 3}), ovkErrSize);
    EXPECT_EQ(ovkiWinBartlett_8u_C1IR(image, 0, {3, 2}), ovkErrSize);
    EXPECT_EQ(ovkiWinBartlett_8u_C1IR(image, 0, {3, 3}), ovkErrStep);
    const NoMemory none;
    EXPECT_EQ(ovkiWinBartlett_8u_C1IR(image, 3, {3, 3}), ovkErrNoMemory);
    EXPECT_EQ(ovkiWinHammingSep_8u_C1IR(image, 3, {3, 3}), ovkErrNoMemory);
    EXPECT_EQ(image[0], 1);
}

}  // namespace
