/*
 * Checks the computed Otsu level on small rows whose answer is known, then on a patterned picture
 * against a search over all levels. That search splits the pixels at each level and keeps the one
 * with the largest variance between the two classes. A last test covers the step and the size.
 */
#include <algorithm>

#include "tests/kit/picture.h"

namespace {

int levelOf(const std::vector<uint8_t>& pixels) {
    // Starts at a value that no test expects, so a call that writes nothing is noticed.
    uint8_t level = 77;
    EXPECT_EQ(ovkiComputeThreshold_Otsu_8u_C1R(pixels.data(), pixels.size(), {int(pixels.size()), 1}, &level), ovkOk);
    return level;
}

TEST(Otsu, KnownLevels) {
    std::vector<uint8_t> pixels(100, 200);
    EXPECT_EQ(levelOf(pixels), 0);
    // Any level from 10 to 199 separates these pixels equally well, and the lowest of them is
    // wanted.
    std::fill_n(pixels.begin(), 30, 10);
    EXPECT_EQ(levelOf(pixels), 10);
    std::fill_n(pixels.begin(), 50, 10);
    EXPECT_EQ(levelOf(pixels), 10);
    EXPECT_EQ(levelOf({5, 6}), 5);
    EXPECT_EQ(levelOf({9}), 0);
    // Level 100 gives 2 * 1 * (55 - 200)^2 = 42050, level 10 only 1 * 2 * (10 - 150)^2 = 39200.
    EXPECT_EQ(levelOf({200, 10, 100}), 100);
}

// The variance between the classes, from the pixels themselves.
TEST(Otsu, SeparatesBest) {
    const Picture<uint8_t> image(37, 11, 3);
    for (int y = 0; y < image.height; ++y)
        for (int x = 0; x < image.width; ++x) image.at(x, y) = (x * x + 7 * y) % (x % 3 ? 90 : 256);
    const auto variance = [&](int level) {
        double count[2] = {}, sum[2] = {};
        for (int y = 0; y < image.height; ++y)
            for (int x = 0; x < image.width; ++x)
                ++count[image.at(x, y) > level], sum[image.at(x, y) > level] += image.at(x, y);
        // With an empty class this is NaN, which the next line replaces by 0.
        const double difference = sum[0] / count[0] - sum[1] / count[1];
        return count[0] && count[1] ? count[0] * count[1] * difference * difference : 0;
    };
    int best = 0;
    // The margin keeps rounding errors from moving a tie to a higher level.
    for (int level = 1; level < 256; ++level)
        if (variance(level) > variance(best) * (1 + 1e-12)) best = level;
    uint8_t found;
    EXPECT_EQ(ovkiComputeThreshold_Otsu_8u_C1R(image, image.step, {image.width, image.height}, &found), ovkOk);
    EXPECT_EQ(found, best);
}

TEST(Otsu, ChecksTheStepAgainstTheWidth) {
    const uint8_t image[4] = {};
    uint8_t level;
    EXPECT_EQ(ovkiComputeThreshold_Otsu_8u_C1R(image, 3, {4, 1}, &level), ovkErrStep);
    EXPECT_EQ(ovkiComputeThreshold_Otsu_8u_C1R(image, -1, {0, 1}, &level), ovkErrSize);
}

}  // namespace
