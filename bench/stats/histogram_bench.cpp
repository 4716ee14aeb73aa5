/*
 * Times histograms with even bins for integers and with given bin edges for floats, over whole
 * pictures and in tiles. The calls share the count arrays, so each result is lost to the next.
 */
#include <cmath>
#include <numeric>

#include "bench/kit/tiles.h"

BENCHMARK(histogram) {
    // A histogram of 256 bins has 257 edges, hence the longer arrays of levels.
    int count[4][256], levels[4][257], *counts[] = {count[0], count[1], count[2], count[3]};
    int* allLevels[] = {levels[0], levels[1], levels[2], levels[3]};
    const int numbers[] = {257, 257, 257, 257}, lower[4] = {}, upper[] = {256, 256, 256, 256};
    Picture<uint8_t> a8(roi), c8(roi, 3);
    measure("histogram 8u", [&] { ovkiHistogramEven_8u_C1R(a8, a8.step, roi, count[0], levels[0], 257, 0, 256); });
    measure("histogram 8u C3",
            [&] { ovkiHistogramEven_8u_C3R(c8, c8.step, roi, counts, allLevels, numbers, lower, upper); });
    Picture<uint16_t> a16(roi);
    // The same 256 bins now span 65536 values, so each is 256 values wide.
    measure("histogram 16u",
            [&] { ovkiHistogramEven_16u_C1R(a16, a16.step, roi, count[0], levels[0], 257, 0, 65536); });
    measureInTiles("histogram 8u in tiles", roi,
                   [&](auto at) { ovkiHistogramEven_8u_C1R(at(a8), a8.step, tile, count[0], levels[0], 257, 0, 256); });
    measureInTiles("histogram 16u in tiles", roi, [&](auto at) {
        ovkiHistogramEven_16u_C1R(at(a16), a16.step, tile, count[0], levels[0], 257, 0, 65536);
    });
    Picture<float> a32(roi);
    float steps[257];
    std::iota(steps, steps + 257, 0.f);
    // Seventeen edges, 0 to 16, bound 16 bins; the next row uses all 257.
    measure("histogram 32f, 16 bins", [&] { ovkiHistogramRange_32f_C1R(a32, a32.step, roi, count[0], steps, 17); });
    measure("histogram 32f, 256 bins", [&] { ovkiHistogramRange_32f_C1R(a32, a32.step, roi, count[0], steps, 257); });
    // The edges run from 0 to about 269, with bins that widen from about 0.02 to 5.9. The
    // measurements above are done with the even edges by now.
    for (int i = 0; i < 257; ++i) steps[i] = std::exp(i * 5.6f / 256) - 1;
    measure("histogram 32f, uneven bins",
            [&] { ovkiHistogramRange_32f_C1R(a32, a32.step, roi, count[0], steps, 257); });
}
