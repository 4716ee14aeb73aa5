/*
 * Checks an iterative deconvolution against a model of the same rounds in double precision.
 * iterated() blurs the estimate, divides the observed picture by it, spreads the quotients back
 * with the turned kernel and multiplies the estimate by the result. checkAgainstModel() compares
 * library and model channel by channel, with one state for several regions. The other tests follow
 * the error over growing numbers of rounds and fix the order in which wrong arguments are
 * reported.
 */
#include <utility>

#include "blurmodel.h"
#include "tests/kit/nomemory.h"

namespace restoring {
namespace {

Plane iterated(const Plane& image, const Plane& kernel, double threshold, int rounds) {
    // For an odd side both margins are equal, for side 4 right is 1 and left is 2. The turned
    // kernel needs the other margin, and the image starts at left in the extended plane.
    const int right = (kernel.width - 1) / 2, left = kernel.width - 1 - right;
    const Plane observed = extended(image, kernel, threshold);
    const Plane turned{kernel.width, kernel.height, {kernel.numbers.rbegin(), kernel.numbers.rend()}};
    Plane estimate = observed;
    for (; rounds > 0; --rounds) {
        const Plane blurred = convolved(estimate, kernel, right);
        const Plane quotients = Plane::from({observed.width, observed.height}, [&](int x, int y) {
            // A blurred value that is not above the threshold gives a quotient of 0, which also
            // keeps a blurred 0 from being divided by.
            return std::abs(blurred(x, y)) > threshold ? observed(x, y) / blurred(x, y) : 0;
        });
        const Plane correction = convolved(quotients, turned, left);
        estimate = Plane::from({observed.width, observed.height},
                               [&](int x, int y) { return estimate(x, y) * correction(x, y); });
    }
    return Plane::from({image.width, image.height}, [&](int x, int y) {
        return std::abs(estimate(x + left, y + left)) > threshold ? estimate(x + left, y + left) : 0;
    });
}

// One state serves several regions, the last of them in place.
void checkAgainstModel(int channels, const Picture<float>& kernel, float threshold) {
    const auto init = channels == 1 ? ovkiDeconvLRInitAlloc_32f_C1R : ovkiDeconvLRInitAlloc_32f_C3R;
    const auto deconvolve = channels == 1 ? ovkiDeconvLR_32f_C1R : ovkiDeconvLR_32f_C3R;
    const int side = kernel.height;
    OvkDeconvLrState* state;
    // The size includes the margins: side 8 asks for 47 by 19. The largest region comes first, so
    // that the smaller ones meet a state already used.
    ASSERT_EQ(init(&state, kernel, side, {40 + side - 1, 12 + side - 1}, threshold), ovkOk);
    for (const OvkSize2D roi : {OvkSize2D{40, 12}, {1, 1}, {2, 9}, {11, 3}}) {
        const Picture<float> src(roi.width * channels, roi.height, 1), dst(src.width, src.height, 2);
        fill(src, [](int, int) { return 100 * randomFraction(); });
        // Only the region 11 wide runs in place, from the copy in dst; src stays as it was for the
        // model.
        const Picture<float>& from = roi.width == 11 ? dst : src;
        dst.copyFrom(src);
        ASSERT_EQ(deconvolve(from, from.step, dst, dst.step, roi, 6, state), ovkOk);
        for (int c = 0; c < channels; ++c) {
            const Plane wanted = iterated(channelOf(src, channels, c), channelOf(kernel, channels, c), threshold, 6);
            EXPECT_LT(largestDifference(channelOf(dst, channels, c), wanted), 1e-3)
                << "side " << side << ", width " << roi.width << ", threshold " << threshold;
        }
    }
    EXPECT_EQ(ovkiDeconvLRFree_32f_C3R(state), ovkOk);
}

TEST(LucyRichardson, IteratesOnTheExtendedRegion) {
    for (const int channels : {1, 3})
        for (const int side : {1, 2, 3, 4, 5, 8})
            for (const float threshold : {0.f, 0.2f, 15.f}) {
                const Picture<float> kernel(side * channels, side);
                fill(kernel, [&](int, int) { return 2 * randomFraction() / (side * side); });
                checkAgainstModel(channels, kernel, threshold);
            }
}

TEST(LucyRichardson, ComesCloserToWhatAMotionBlurred) {
    const Picture<float> kernel(5, 5), src(32, 24), dst(32, 24);
    // The taps 1/15 to 5/15 add up to 1 and are not symmetric, so the turned kernel differs from
    // the given one.
    fill(kernel, [](int x, int y) { return y == 2 ? (x + 1) / 15. : 0; });
    const Plane sharp = Plane::from(
        {32, 24}, [](int x, int y) { return x > 5 && x < 26 && y > 5 && y < 18 ? 100 * randomFraction() : 0; });
    fill(src, convolved(sharp, channelOf(kernel, 1, 0), 2));
    OvkDeconvLrState* state;
    ASSERT_EQ(ovkiDeconvLRInitAlloc_32f_C1R(&state, kernel, 5, {36, 28}, 0), ovkOk);
    double error = largestDifference(channelOf(src, 1, 0), sharp);
    for (const int rounds : {5, 50, 500}) {
        ASSERT_EQ(ovkiDeconvLR_32f_C1R(src, src.step, dst, dst.step, {32, 24}, rounds, state), ovkOk);
        // error takes the new value while before gets the last one, so each count of rounds has to
        // beat the previous.
        const double before = std::exchange(error, largestDifference(channelOf(dst, 1, 0), sharp));
        EXPECT_LT(error, before) << rounds;
    }
    EXPECT_LT(error, 5);
    ovkiDeconvLRFree_32f_C1R(state);
}

TEST(LucyRichardson, ChecksInOrder) {
    const float kernel[12] = {1};
    OvkDeconvLrState* state = nullptr;
    EXPECT_EQ(ovkiDeconvLRInitAlloc_32f_C1R(&state, kernel, 2, {4, 1}, -1), ovkErrSize);
    EXPECT_EQ(ovkiDeconvLRInitAlloc_32f_C1R(&state, kernel, 2, {4, 3}, -1), ovkErrBadArgument);
    EXPECT_EQ(ovkiDeconvLRInitAlloc_32f_C3R(&state, kernel, 2, {14000, 14000}, 0), ovkErrNoMemory);
    {
        const NoMemory none;
        EXPECT_EQ(ovkiDeconvLRInitAlloc_32f_C1R(&state, kernel, 2, {4, 3}, 0), ovkErrNoMemory);
    }
    EXPECT_EQ(state, nullptr);

    // NAN is not below 0 and so passes the check. No value compares as above it, which is why the
    // image ends as six zeros.
    ASSERT_EQ(ovkiDeconvLRInitAlloc_32f_C1R(&state, kernel, 2, {4, 3}, NAN), ovkOk);
    const Picture<float> image(3, 2);
    // Starts at the lower row so that a step of -12, three floats backwards, stays within the
    // image.
    const auto call = [&](OvkSize2D roi, int step, int rounds) {
        return ovkiDeconvLR_32f_C1R(&image.at(0, 1), step, image, image.step, roi, rounds, state);
    };
    EXPECT_EQ(ovkiDeconvLR_32f_C3R(image, 0, image, 0, {0, 0}, 0, state), ovkErrObjectMismatch);
    EXPECT_EQ(call({4, 2}, 10, 0), ovkErrSize);
    EXPECT_EQ(call({3, 3}, 10, 0), ovkErrSize);
    EXPECT_EQ(call({3, 2}, 10, 0), ovkErrStep);
    EXPECT_EQ(call({3, 2}, 14, 0), ovkErrStepAlignment);
    EXPECT_EQ(call({3, 2}, -12, 0), ovkErrBadArgument);
    EXPECT_EQ(call({3, 2}, -12, 1), ovkOk);
    EXPECT_EQ(channelOf(image, 1, 0).numbers, std::vector<double>(6));
    ovkiDeconvLRFree_32f_C1R(state);
}

}  // namespace
}  // namespace restoring
