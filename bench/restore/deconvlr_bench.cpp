/*
 * Times three rounds of Lucy-Richardson deconvolution with an even 5x5 kernel, for one and three
 * channels.
 */
#include <vector>

#include "bench/kit/bench.h"

BENCHMARK(deconvlr) {
    const Picture<float> src(roi), dst(roi), src3(roi, 3), dst3(roi, 3);
    const std::vector<float> kernel(3 * 25, 0.04f);
    // The grid adds the kernel side less one: 1920 x 1080 becomes 1924 x 1084.
    const OvkSize2D grid{roi.width + 4, roi.height + 4};
    OvkDeconvLrState *one, *three;
    ovkiDeconvLRInitAlloc_32f_C1R(&one, kernel.data(), 5, grid, 1e-4f);
    ovkiDeconvLRInitAlloc_32f_C3R(&three, kernel.data(), 5, grid, 1e-4f);
    measure("Lucy-Richardson 5x5, 3 rounds", [&] { ovkiDeconvLR_32f_C1R(src, src.step, dst, dst.step, roi, 3, one); });
    measure("Lucy-Richardson 5x5 C3, 3 rounds",
            [&] { ovkiDeconvLR_32f_C3R(src3, src3.step, dst3, dst3.step, roi, 3, three); });
    // Each state goes back through the function for its own channel count.
    ovkiDeconvLRFree_32f_C1R(one);
    ovkiDeconvLRFree_32f_C3R(three);
}
