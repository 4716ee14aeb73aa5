// Specks, noise and blur are put in, and taken out again.
#include <random>

#include "sheet.h"

namespace {

// A speck is a lone extreme among the nine values under the window, so the median passes over it
// unless specks crowd together.
void showSpecks(Sheet& sheet) {
    Picture specked = scene(), out(tile);
    // The default seed puts the specks in the same places on every run.
    std::minstd_rand random;
    for (int i = 0; i < 1500; ++i) {
        const int x = random() % tile.width, y = random() % tile.height;
        const uint8_t level = i % 2 ? 255 : 0, speck[3] = {level, level, level};
        check(ovkiSet_8u_C3R(speck, specked.at(x, y), specked.step, {1, 1}));
    }
    sheet.show(specked, "ovkiSet", "specks put in");

    check(ovkiFilterMedian_8u_C3R(specked, specked.step, out, out.step, tile, {3, 3}, {1, 1}));
    sheet.show(out, "ovkiFilterMedian", "and taken out");
}

// The 7 x 7 window reads three pixels beyond the tile, which the margin kept by channel provides.
// The noise starts at the first pixel of the tile, so the margin stays without it.
void showNoise(Sheet& sheet) {
    Grey noisy = channel(scene(), 1), out(tile);
    unsigned int seed = 1;
    check(ovkiAddRandGauss_Direct_8u_C1IR(noisy, noisy.step, tile, 0, 14, &seed));
    sheet.show(noisy, "ovkiAddRandGauss_Direct", "noise put in");

    const OvkSize2D window{7, 7};
    int planSize;
    // The plan lives in memory of the caller: its size is asked for, then it is filled in, and
    // only then can the filter use it.
    check(ovkiFilterBilateralGetBufSize_8u_C1R(ovkBilateralGauss, tile, window, &planSize));
    Bytes plan(planSize);
    check(ovkiFilterBilateralInit_8u_C1R(ovkBilateralGauss, window, 30 * 30, 2 * 2, 1, plan.data()));
    check(ovkiFilterBilateral_8u_C1R(noisy, noisy.step, out, out.step, tile, window, plan.data()));
    sheet.show(out, "ovkiFilterBilateral", "and taken out");
}

void showBlur(Sheet& sheet) {
    constexpr int side = 5;
    // The weights add up to 12 and their products to 12 * 12, so the division brings the sum of
    // the kernel to 1 and the brightness stays. The centre gets 16 / 144, a corner 1 / 144.
    const float bell[side] = {1, 3, 4, 3, 1};
    float kernel[side * side];
    for (int i = 0; i < side * side; ++i) kernel[i] = bell[i / side] * bell[i % side] / (12 * 12);

    // The deconvolution has to guess what lies around its region, and rings at the edges: these stay out of sight.
    const Floats sharp = toFloats(channel(scene(), 1));
    // The blur reads two pixels around each one, so it can fill all but the outer two of the
    // margin: 24 - 5 / 2 = 22.
    const int margin = sharp.margin - side / 2;
    Floats image(tile, margin);
    const OvkSize2D size = image.sizeWithMargin();
    check(ovkiFilter_32f_C1R(sharp.at(-margin, -margin), sharp.step, image.corner(), image.step, size, kernel,
                             {side, side}, {side / 2, side / 2}));
    sheet.show(rounded(image), "ovkiFilter", "blur put in");

    OvkDeconvLrState* state;
    check(ovkiDeconvLRInitAlloc_32f_C1R(&state, kernel, side, {size.width + side - 1, size.height + side - 1}, 1e-4f));
    // The result replaces its source, so the blurred image has to be shown before this call.
    check(ovkiDeconvLR_32f_C1R(image.corner(), image.step, image.corner(), image.step, size, 100, state));
    check(ovkiDeconvLRFree_32f_C1R(state));
    sheet.show(rounded(image), "ovkiDeconvLR", "and taken out");
}

}  // namespace

// The row must be started first, since show draws into the last row.
void showCleaning(Sheet& sheet) {
    sheet.startRow("cleaned");
    showSpecks(sheet);
    showNoise(sheet);
    showBlur(sheet);
}
