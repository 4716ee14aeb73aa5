/*
 * Checks a deconvolution that divides spectra against a slow model that sums each frequency
 * directly. deconvolve() takes a picture through init, run and free of the library, while
 * divided() works out from the same source and kernel what should come out, one channel at a time.
 * Two tests do without the model: one blurs a known plane and expects it back, the other uses a
 * kernel of one tap. The last test passes several wrong arguments at once to pin down which error
 * is reported first.
 */
#include <complex>

#include "blurmodel.h"
#include "tests/kit/nomemory.h"

namespace restoring {
namespace {

void deconvolve(const Picture<float>& src, const Picture<float>& dst, const Picture<float>& kernel, int order,
                float threshold) {
    // The kernel is square in pixels but its width counts elements, so 9 by 3 means 3 channels and
    // 3 by 3 means 1.
    const int channels = kernel.width / kernel.height;
    const auto init = channels == 1 ? ovkiDeconvFFTInitAlloc_32f_C1R : ovkiDeconvFFTInitAlloc_32f_C3R;
    const auto run = channels == 1 ? ovkiDeconvFFT_32f_C1R : ovkiDeconvFFT_32f_C3R;
    OvkDeconvFftState* state;
    ASSERT_EQ(init(&state, kernel, kernel.height, order, threshold), ovkOk);
    EXPECT_EQ(run(src, src.step, dst, dst.step, {src.width / channels, src.height}, state), ovkOk);
    EXPECT_EQ(ovkiDeconvFFTFree_32f_C1R(state), ovkOk);
}

// One tap outweighs all others, so that no frequency is lost.
void makeInvertible(const Picture<float>& kernel) {
    fill(kernel, [&](int, int) { return (randomFraction() - 0.2) / (kernel.height * kernel.height); });
    const int channels = kernel.width / kernel.height;
    std::fill_n(&kernel.at(kernel.height / 3 * channels, kernel.height / 2), channels, 1.5f);
}

std::complex<double> wave(int phase, int n) { return std::polar(1., 2 * M_PI * phase / n); }

std::complex<double> frequency(const Plane& plane, int u, int v, int n) {
    std::complex<double> sum;
    for (int y = 0; y < plane.height; ++y)
        for (int x = 0; x < plane.width; ++x) sum += plane(x, y) * wave(-u * x - v * y, n);
    return sum;
}

Plane divided(const Plane& image, const Plane& kernel, int n, double threshold) {
    const auto kept = [=](double x) { return std::abs(x) > threshold ? x : 0; };
    const Plane grid = extended(image, kernel, threshold);
    const Plane taps = Plane::from({kernel.width, kernel.height}, [&](int x, int y) { return kept(kernel(x, y)); });
    std::vector<std::complex<double>> spectrum;
    for (int i = 0; i < n * n; ++i) {
        // Real and imaginary parts are cut separately: with a threshold of 0.03, 0.5 + 0.01i
        // becomes 0.5. Only if both are gone is the divisor 0, and 1 then takes its place, so the
        // frequency passes undivided.
        const std::complex<double> whole = frequency(taps, i % n, i / n, n),
                                   divisor{kept(whole.real()), kept(whole.imag())};
        spectrum.push_back(frequency(grid, i % n, i / n, n) / (divisor == 0. ? 1 : divisor));
    }
    return Plane::from({image.width, image.height}, [&](int x, int y) {
        std::complex<double> sum;
        for (int i = 0; i < n * n; ++i) sum += spectrum[i] * wave(i % n * x + i / n * y, n);
        return kept(sum.real() / (n * n));
    });
}

TEST(FftDeconvolution, DividesTheSpectrumOfTheExtendedRegion) {
    // Region and kernel together have to fit the transform: 13 + 4 - 1 is just the 16 of order 4.
    struct Case {
        int order, side;
        OvkSize2D roi;
    };
    for (const auto [order, side, roi] :
         {Case{0, 1, {1, 1}}, {1, 2, {1, 1}}, {2, 3, {2, 1}}, {4, 4, {13, 9}}, {4, 5, {3, 12}}, {5, 3, {21, 10}}})
        for (const int channels : {1, 3})
            for (const float threshold : {0.f, 0.03f}) {
                const Picture<float> kernel(side * channels, side), src(roi.width * channels, roi.height),
                    dst(src.width, src.height, 1);
                makeInvertible(kernel);
                deconvolve(src, dst, kernel, order, threshold);
                for (int c = 0; c < channels; ++c) {
                    const Plane wanted =
                        divided(channelOf(src, channels, c), channelOf(kernel, channels, c), 1 << order, threshold);
                    EXPECT_LT(largestDifference(channelOf(dst, channels, c), wanted), 0.01)
                        << "order " << order << ", side " << side;
                }
            }
}

TEST(FftDeconvolution, FrequenciesThatTheKernelLosesPass) {
    const Picture<float> kernel(2, 2), src(7, 6), dst(7, 6);
    // At u = 4 of 8 the taps cancel in pairs, 0.25 - 0.25, so the kernel loses that frequency. The
    // threshold of 0.01 also removes what rounding leaves of it in the model.
    fill(kernel, [](int, int) { return 0.25; });
    deconvolve(src, dst, kernel, 3, 0.01f);
    EXPECT_LT(largestDifference(channelOf(dst, 1, 0), divided(channelOf(src, 1, 0), channelOf(kernel, 1, 0), 8, 0.01)),
              0.05);
}

TEST(FftDeconvolution, ABlurredImageComesBackInPlace) {
    for (const auto& [side, order] : {std::pair{5, 7}, {6, 11}}) {
        const Picture<float> kernel(side, side), image(100, 70, 3);
        makeInvertible(kernel);
        // The margin of six zeros is wider than the reach of either kernel, so the blur loses
        // nothing at the edges.
        const Plane sharp = Plane::from(
            {100, 70}, [](int x, int y) { return x > 5 && x < 94 && y > 5 && y < 64 ? 100 * randomFraction() : 0; });
        fill(image, convolved(sharp, channelOf(kernel, 1, 0), side / 2));
        deconvolve(image, image, kernel, order, 0);
        EXPECT_LT(largestDifference(channelOf(image, 1, 0), sharp), 1e-3) << side;
    }
}

TEST(FftDeconvolution, KernelsThatDoNotBlurKeepTheSource) {
    const Picture<float> kernel(4, 4), src(9, 5), dst(9, 5);
    fill(kernel, [](int x, int y) { return x == 2 && y == 2; });  // some divisors of the margins are 0
    deconvolve(src, dst, kernel, 4, 0);
    EXPECT_LT(largestDifference(channelOf(dst, 1, 0), channelOf(src, 1, 0)), 1e-3);

    // -300 lies on the threshold, not above it, so it has to become 0. The taps are at most 1 and
    // drop too, which leaves each divisor at 1.
    src.at(1, 1) = -300;
    deconvolve(src, dst, kernel, 4, 300);  // no tap counts
    const Plane above =
        Plane::from({9, 5}, [&](int x, int y) { return std::abs(src.at(x, y)) > 300 ? src.at(x, y) : 0; });
    EXPECT_EQ(channelOf(dst, 1, 0).numbers, above.numbers);
}

TEST(FftDeconvolution, ChecksInOrder) {
    const float kernel[12] = {1};
    OvkDeconvFftState* state = nullptr;
    const auto init = [&](int side, int order, float threshold) {
        return ovkiDeconvFFTInitAlloc_32f_C3R(&state, kernel, side, order, threshold);
    };
    EXPECT_EQ(init(0, 2, -1), ovkErrSize);
    EXPECT_EQ(init(1, -1, -1), ovkErrSize);
    // A side of 2 does not fit a transform of length 1. Such sizes are reported before a negative
    // threshold, and that in turn before an order that is too high.
    EXPECT_EQ(init(2, 0, -1), ovkErrSize);
    EXPECT_EQ(init(2, 29, -1), ovkErrBadArgument);
    for (const int order : {29, 31, 64}) EXPECT_EQ(init(2, order, 0), ovkErrFftOrder);
    for (const int order : {14, 28}) EXPECT_EQ(init(2, order, 0), ovkErrNoMemory);
    {
        const NoMemory none;
        EXPECT_EQ(init(2, 2, 0), ovkErrNoMemory);
    }
    EXPECT_EQ(state, nullptr);

    ASSERT_EQ(init(2, 2, 0), ovkOk);
    const Picture<float> image(9, 3);
    EXPECT_EQ(ovkiDeconvFFT_32f_C1R(image, 0, image, 0, {0, 0}, state), ovkErrObjectMismatch);
    EXPECT_EQ(ovkiDeconvLR_32f_C3R(image, 0, image, 0, {0, 0}, 1, (OvkDeconvLrState*)state), ovkErrObjectMismatch);
    // A region 4 wide needs 4 + 2 - 1 = 5 of the 4 columns. One 3 wide fits, and its rows take 3 *
    // 3 * 4 = 36 bytes: 34 is too short, 38 is no multiple of a float.
    EXPECT_EQ(ovkiDeconvFFT_32f_C3R(image, 36, image, 34, {4, 3}, state), ovkErrSize);
    EXPECT_EQ(ovkiDeconvFFT_32f_C3R(image, 36, image, 34, {3, 3}, state), ovkErrStep);
    EXPECT_EQ(ovkiDeconvFFT_32f_C3R(image, 36, image, 38, {3, 3}, state), ovkErrStepAlignment);
    ovkiDeconvFFTFree_32f_C3R(state);
}

}  // namespace
}  // namespace restoring
