/*
 * Times FFT deconvolution with a 5x5 kernel, for one and three channels.
 */
#include <bit>
#include <vector>

#include "bench/kit/bench.h"

BENCHMARK(deconvfft) {
    const Picture<float> src(roi, 3), dst(roi, 3);
    // Each set of 25 values sums to 1, as 25 x 0.04 does.
    const std::vector<float> kernel(3 * 25, 0.04f);
    // This is the smallest order with 2^order >= width + 4, the width plus kernel side less one:
    // 1920 gives 11, for 2048.
    const int order = std::bit_width(roi.width + 3u);
    OvkDeconvFftState *one, *three;
    ovkiDeconvFFTInitAlloc_32f_C1R(&one, kernel.data(), 5, order, 1e-4f);
    ovkiDeconvFFTInitAlloc_32f_C3R(&three, kernel.data(), 5, order, 1e-4f);
    measure("FFT deconvolution", [&] { ovkiDeconvFFT_32f_C1R(src, src.step, dst, dst.step, roi, one); });
    measure("FFT deconvolution C3", [&] { ovkiDeconvFFT_32f_C3R(src, src.step, dst, dst.step, roi, three); });
    ovkiDeconvFFTFree_32f_C1R(one);
    ovkiDeconvFFTFree_32f_C3R(three);
}
