/*
 * Times filters that are called once per tile instead of once per picture, which brings out the
 * fixed cost of a call. measureInTiles hands each body a function that turns a picture into a
 * pointer to the current tile. Plan, taps and buffer are set up once and used again for every
 * tile.
 */
#include <algorithm>
#include <vector>

#include "bench/kit/tiles.h"

BENCHMARK(filtersInTiles) {
    constexpr OvkSize2D window = {3, 3};
    constexpr OvkPoint2D middle = {1, 1};
    // A window of 3 that starts on the last pixel of the roi reads 2 pixels past it, which this
    // margin covers.
    const OvkSize2D withMargin = {roi.width + window.width, roi.height + window.height};
    const Picture<uint8_t> src8(withMargin), dst8(roi);
    const Picture<int16_t> src16(withMargin), dst16(roi);
    const Picture<float> src32(withMargin), dst32(roi);
    const std::vector<float> taps(9, 0.1f);

    int planSize, bufferSize, boxSize;
    // Both sizes are asked for a tile, not for the roi, since a single call never handles more.
    ovkiFilterBorderGetSize(window, tile, ovkType32f, ovkType32f, 1, &planSize, &bufferSize);
    ovkiFilterBoxBorderGetBufferSize(tile, window, ovkType8u, 1, &boxSize);
    // One buffer serves both filters with a border, so it takes the larger of the two sizes.
    std::vector<uint8_t> planMemory(planSize), buffer(std::max(bufferSize, boxSize));
    auto* const plan = reinterpret_cast<OvkFilterBorderPlan*>(planMemory.data());
    ovkiFilterBorderInit_32f(taps.data(), window, ovkType32f, 1, ovkRoundNearestEven, plan);
    const uint8_t black = 0;
    const float zero = 0;

    // Those without a border read what lies right of a tile and below it.
    measureInTiles("box 3x3 8u in tiles", roi, [&](auto at) {
        ovkiFilterBox_8u_C1R(at(src8), src8.step, at(dst8), dst8.step, tile, window, {0, 0});
    });
    measureInTiles("box with border 3x3 8u in tiles", roi, [&](auto at) {
        ovkiFilterBoxBorder_8u_C1R(at(src8), src8.step, at(dst8), dst8.step, tile, window, ovkBorderReplicate, &black,
                                   buffer.data());
    });
    // Only the first 4 of the 9 taps are used here, and the first 3 by the column filter below.
    measureInTiles("filter 32f 2x2 in tiles", roi, [&](auto at) {
        ovkiFilter_32f_C1R(at(src32), src32.step, at(dst32), dst32.step, tile, taps.data(), {2, 2}, middle);
    });
    measureInTiles("filter with border 3x3 32f in tiles", roi, [&](auto at) {
        ovkiFilterBorder_32f_C1R(at(src32), src32.step, at(dst32), dst32.step, tile, ovkBorderReplicate, &zero, plan,
                                 buffer.data());
    });
    measureInTiles("column of 3 taps 16s in tiles", roi, [&](auto at) {
        ovkiFilterColumn32f_16s_C1R(at(src16), src16.step, at(dst16), dst16.step, tile, taps.data(), 3, 2);
    });
}
