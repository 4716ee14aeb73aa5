/*
 * Times resizes that are called once per tile instead of once per picture, where the fixed cost of
 * a call weighs more. The super-sampling calls need only a buffer, while the nearest and linear
 * ones share one block of memory for their plans, so each plan is used up before the next is
 * initialised.
 */
#include <vector>

#include "bench/kit/tiles.h"

BENCHMARK(resizeTiles) {
    constexpr OvkSize2D half = {tile.width / 2, tile.height / 2}, twice = {2 * tile.width, 2 * tile.height};
    // A doubled tile reaches one tile further right and down than its source, so one tile of
    // margin takes in the writes of the last ones.
    const OvkSize2D withMargin = {roi.width + tile.width, roi.height + tile.height};  // for tiles that grow
    const Picture<uint8_t> src8(roi), dst8(withMargin);
    const Picture<float> src32(roi), dst32(withMargin);
    // These sizes are fixed, not queried: 16 KiB must be enough for a plan or a buffer for one
    // tile.
    std::vector<uint8_t> memory(1 << 14), buffer(1 << 14);
    OvkResizePlan* const plan = (OvkResizePlan*)memory.data();

    const auto timeMeans = [&](const char* name, OvkSize2D size) {
        measureInTiles(name, roi, [&](auto at) {
            ovkiSuperSampling_8u_C1R(at(src8), src8.step, tile, at(dst8), dst8.step, size, buffer.data());
        });
    };
    timeMeans("super-sampling 8u 2:1 in tiles", half);
    timeMeans("super-sampling 8u 2:1 in tiles, only the width", {half.width, tile.height});
    timeMeans("super-sampling 8u 2:1 in tiles, only the height", {tile.width, half.height});

    // One plan serves every tile, as they all have the same size.
    ovkiResizeNearestInit_8u(tile, twice, plan);
    measureInTiles("nearest 8u at 1:2 in tiles", roi, [&](auto at) {
        ovkiResizeNearest_8u_C1R(at(src8), src8.step, at(dst8), dst8.step, {0, 0}, twice, plan, buffer.data());
    });
    // This overwrites the nearest plan, so it must stay after the measurement above.
    ovkiResizeLinearInit_32f(tile, twice, plan);
    measureInTiles("linear 32f at 1:2 in tiles", roi, [&](auto at) {
        ovkiResizeLinear_32f_C1R(at(src32), src32.step, at(dst32), dst32.step, {0, 0}, twice, ovkBorderReplicate,
                                 nullptr, plan, buffer.data());
    });
}
