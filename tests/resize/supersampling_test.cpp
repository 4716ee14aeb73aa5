/*
 * Checks the area-mean shrinking that needs no plan, only a work buffer whose size is queried.
 * bufferSizeFor asks for that size, sample allocates it exactly and runs one reduction, and
 * checkSampling holds the result against expectAreaMean over many ratios, lengths and layouts.
 * Further tests cover separate planes, infinities, rounding modes, buffer sizes and the order of
 * the argument checks.
 */
#include <array>

#include "areakit.h"
#include "tests/kit/exactmemory.h"
#include "tests/kit/planes.h"
#include "tests/kit/rounding.h"

namespace {

// An error status takes the place of the size, so one comparison can expect either.
int bufferSizeFor(OvkSize2D from, OvkSize2D to, int channels) {
    int size = 0;
    const OvkResult status = ovkiSuperSamplingGetBufSize(from, to, channels, &size);
    return status == ovkOk ? size : status;
}

template <class T, class F> void sample(F reduce, Layout layout, const Picture<T>& src, const Picture<T>& dst) {
    // Picture widths count samples, while the functions take their sizes in pixels.
    const OvkSize2D from{src.width / layout.channels, src.height}, to{dst.width / layout.channels, dst.height};
    const ExactMemory buffer(bufferSizeFor(from, to, layout.channels));
    ASSERT_EQ(reduce(src, src.step, from, dst, dst.step, to, buffer), ovkOk);
}

template <class T, class F> void checkSampling(F reduce, Layout layout) {
    for (const SizeRatio width : widthRatios)
        for (const SizeRatio height : {SizeRatio{1, 1}, {2, 1}, {3, 2}, {17, 3}})
            for (const int periods : {1, 2, 5, width.from > 20 ? 3 : 12, width.from > 20 ? 4 : 35}) {
                const int padding = periods != 5;  // without it, no read behind the source goes unnoticed
                const Picture<T> src(width.from * periods * layout.channels, height.from * 3, padding);
                const Picture<T> dst(width.to * periods * layout.channels, height.to * 3, 2),
                    old(dst.width, dst.height);
                // The old contents are kept to show that sample 3 of every four, the alpha, is not
                // written in layouts with keepsAlpha.
                old.copyFrom(dst);
                sample(reduce, layout, src, dst);
                expectAreaMean(src, dst, layout);
                for (int y = 0; y < dst.height && layout.keepsAlpha; ++y)
                    for (int x = 3; x < dst.width; x += 4) ASSERT_EQ(dst.at(x, y), old.at(x, y));
            }
}

TEST(SuperSampling, GivesTheMeanOfTheArea) {
#define CHECK(type, T, L) checkSampling<T>(ovkiSuperSampling_##type##_##L##R, L);
    EACH_LAYOUT(CHECK, 8u, uint8_t)
    EACH_LAYOUT(CHECK, 16u, uint16_t)
    EACH_LAYOUT(CHECK, 16s, int16_t)
    EACH_LAYOUT(CHECK, 32f, float)
}

template <class T> void checkPlanes(auto reduceThree, auto reduceFour, auto reduceOne) {
    const OvkSize2D from{72, 7}, to{9, 3};
    const Picture<T> pixels(4 * from.width, from.height), old(4 * to.width, to.height), alone(to.width, to.height);
    // Both results start with the contents of old, so the fourth plane of three can be shown to
    // stay as it was.
    const Planes<T> src(pixels), three(old), four(old);
    // Sized for four channels, it also serves the calls for three planes and for one.
    const ExactMemory buffer(bufferSizeFor(from, to, 4));
    ASSERT_EQ(reduceThree(src, src.step, from, three, three.step, to, buffer), ovkOk);
    ASSERT_EQ(reduceFour(src, src.step, from, four, four.step, to, buffer), ovkOk);
    for (int c = 0; c < 4; ++c) {
        reduceOne(&src.at(c, 0), src.step, from, alone, alone.step, to, buffer);
        for (int y = 0; y < to.height; ++y)
            for (int x = 0; x < to.width; ++x) {
                EXPECT_EQ(four.at(4 * x + c, y), alone.at(x, y));
                EXPECT_EQ(three.at(4 * x + c, y), c < 3 ? alone.at(x, y) : old.at(4 * x + c, y));
            }
    }
}

TEST(SuperSampling, PlanesAreImagesOfOneChannel) {
#define CHECK_PLANES(type, T) \
    checkPlanes<T>(ovkiSuperSampling_##type##_P3R, ovkiSuperSampling_##type##_P4R, ovkiSuperSampling_##type##_C1R)
    CHECK_PLANES(8u, uint8_t);
    CHECK_PLANES(16u, uint16_t);
    CHECK_PLANES(16s, int16_t);
    CHECK_PLANES(32f, float);
}

TEST(SuperSampling, LongPeriodsKeepTheirLastColumnAndRow) {
    // Lengths without a common factor form a single period. The last result covers 4094.9998 to
    // 4096, which is the last source sample and a sliver of the one before.
    const Picture<uint16_t> wide(4096, 1), narrower(4095, 1), tall(1, 4096), lower(1, 4095);
    sample(ovkiSuperSampling_16u_C1R, C1, wide, narrower);
    expectAreaMean(wide, narrower, C1);
    sample(ovkiSuperSampling_16u_C1R, C1, tall, lower);
    expectAreaMean(tall, lower, C1);
}

TEST(SuperSampling, AnInfinityStaysUnderItsPixel) {
    const Picture<float> src(7, 2), dst(4, 1);
    // One result covers 1.75 source pixels, so pixel 0 lies only under result 0 and pixel 6 only
    // under result 3. The middle results must not touch them even with a weight of 0, since 0
    // times infinity is NaN.
    src.at(0, 0) = src.at(6, 0) = INFINITY;
    sample(ovkiSuperSampling_32f_C1R, C1, src, dst);
    EXPECT_TRUE(std::isinf(dst.at(0, 0)) && std::isinf(dst.at(3, 0)));
    EXPECT_TRUE(std::isfinite(dst.at(1, 0)) && std::isfinite(dst.at(2, 0)));
}

TEST(SuperSampling, HalvesGoAwayFromZeroInEveryRoundingMode) {
    const Picture<int16_t> src(4, 1), dst(2, 1);
    // The means are 2.5 and -2.5. Rounding to even would give 2 and -2, and the directed modes
    // would each differ from the expected values somewhere.
    fill(src, [](int x, int) { return std::array{2, 3, -2, -3}[x]; });
    for (const int mode : {FE_TONEAREST, FE_DOWNWARD, FE_UPWARD, FE_TOWARDZERO}) {
        inMode(mode, [&] { sample(ovkiSuperSampling_16s_C1R, C1, src, dst); });
        EXPECT_EQ(dst.at(0, 0), 3) << mode;
        EXPECT_EQ(dst.at(1, 0), -3) << mode;
    }
}

TEST(SuperSampling, ReportsItsBuffer) {
    EXPECT_EQ(bufferSizeFor({10, 10}, {10, 10}, 1), 216);
    EXPECT_EQ(bufferSizeFor({640, 480}, {320, 240}, 3), 7848);
    EXPECT_EQ(bufferSizeFor({640, 480}, {480, 360}, 1), 7928);
    EXPECT_EQ(bufferSizeFor({7, 7}, {2, 2}, 4), 784);
    // From here on the calls fix the order of the checks: an empty size, a null pointer, an
    // enlargement, the channel count, and last the limit on large sizes.
    EXPECT_EQ(bufferSizeFor({50000, 20001}, {100, 20000}, 1), ovkErrSize);
    EXPECT_EQ(bufferSizeFor({50000, 20001}, {100, 20000}, 2), ovkErrChannelCount);
    EXPECT_EQ(bufferSizeFor({4, 4}, {5, 2}, 2), ovkErrSize);
    EXPECT_EQ(ovkiSuperSamplingGetBufSize({0, 4}, {2, 2}, 1, nullptr), ovkErrSize);
    EXPECT_EQ(ovkiSuperSamplingGetBufSize({4, 4}, {5, 2}, 1, nullptr), ovkErrNullPointer);
}

TEST(SuperSampling, ChecksItsArguments) {
    uint8_t image[16] = {}, buffer[300];
    uint8_t* const planes[] = {image, image, image, nullptr};
    // Null pointers are reported before bad steps, and bad steps before bad sizes.
    EXPECT_EQ(ovkiSuperSampling_8u_C1R(image, 0, {4, 4}, image, 4, {4, 4}, nullptr), ovkErrNullPointer);
    EXPECT_EQ(ovkiSuperSampling_8u_P4R(planes, 0, {4, 4}, planes, 4, {4, 4}, buffer), ovkErrNullPointer);
    // The null fourth plane does not matter here, as only three planes are used.
    EXPECT_EQ(ovkiSuperSampling_8u_P3R(planes, 4, {0, 4}, planes, 0, {4, 4}, buffer), ovkErrStep);
    EXPECT_EQ(ovkiSuperSampling_8u_C1R(image, 4, {4, 4}, image, 4, {0, 4}, buffer), ovkErrSize);
    EXPECT_EQ(ovkiSuperSampling_8u_C1R(image, 4, {4, 4}, image, 4, {2, 5}, buffer), ovkErrSize);
}

}  // namespace
