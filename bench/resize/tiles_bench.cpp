// What small images take: a picture in tiles of 24 x 18 pixels, with a call for each.
#include <vector>

#include "bench/kit/bench.h"

namespace {

constexpr OvkSize2D tile = {24, 18}, half = {12, 9}, twice = {48, 36};

// Calls resize(pSrc, srcStep, pDst, dstStep) for every tile and one of that size in the destination.
template <class T> void measureTiles(const char* name, OvkSize2D roi, OvkSize2D size, const auto& resize) {
    const int columns = roi.width / tile.width, rows = roi.height / tile.height;
    const Picture<T> src(roi), dst({columns * size.width, rows * size.height});
    const auto at = [](const Picture<T>& picture, int x, int y) {
        return (T*)((char*)picture.data + std::ptrdiff_t{y} * picture.step) + x;
    };
    measure(name, [&] {
        for (int y = 0; y < rows; ++y)
            for (int x = 0; x < columns; ++x)
                resize(at(src, x * tile.width, y * tile.height), src.step, at(dst, x * size.width, y * size.height),
                       dst.step);
    });
}

}  // namespace

BENCHMARK(resizeTiles) {
    std::vector<uint8_t> memory(1 << 14), buffer(1 << 14);
    OvkResizePlan* const plan = (OvkResizePlan*)memory.data();
    const auto timeMeans = [&](const char* name, OvkSize2D size) {
        measureTiles<uint8_t>(name, roi, size, [&](const uint8_t* src, int srcStep, uint8_t* dst, int dstStep) {
            ovkiSuperSampling_8u_C1R(src, srcStep, tile, dst, dstStep, size, buffer.data());
        });
    };
    timeMeans("tiles: super-sampling 8u 2:1", half);
    timeMeans("tiles: super-sampling 8u 2:1, only the width", {half.width, tile.height});
    timeMeans("tiles: super-sampling 8u 2:1, only the height", {tile.width, half.height});

    ovkiResizeNearestInit_8u(tile, twice, plan);
    measureTiles<uint8_t>("tiles: nearest 8u at 1:2", roi, twice, [&](auto... images) {
        ovkiResizeNearest_8u_C1R(images..., {0, 0}, twice, plan, buffer.data());
    });
    ovkiResizeLinearInit_32f(tile, twice, plan);
    measureTiles<float>("tiles: linear 32f at 1:2", roi, twice, [&](auto... images) {
        ovkiResizeLinear_32f_C1R(images..., {0, 0}, twice, ovkBorderReplicate, nullptr, plan, buffer.data());
    });
}
