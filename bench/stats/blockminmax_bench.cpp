/*
 * Times the search for the minimum and maximum of each block and of the whole picture.
 */
#include "bench/kit/bench.h"

template <class T> static void measureBlocks(const char* name, OvkSize2D roi, int side, auto f) {
    // The result pictures are as large as the source, more than one value per block needs: 16 x 16
    // blocks of 1920 x 1080 fill only 120 x 68.
    Picture<T> src(roi), low(roi), high(roi);
    T all[2];
    measure(name, [&] { f(src, src.step, roi, low, low.step, high, high.step, OvkSize2D{side, side}, all, all + 1); });
}

BENCHMARK(blockminmax) {
    measureBlocks<uint8_t>("block minimum and maximum 8u, 16 x 16", roi, 16, ovkiBlockMinMax_8u_C1R);
    measureBlocks<uint8_t>("block minimum and maximum 8u, 4 x 4", roi, 4, ovkiBlockMinMax_8u_C1R);
    measureBlocks<float>("block minimum and maximum 32f, 16 x 16", roi, 16, ovkiBlockMinMax_32f_C1R);
}
