/*
 * Times sums over 15 neighbouring pixels along rows or columns, written as floats.
 */
#include "bench/kit/bench.h"

namespace {

template <class T> using WindowSum = OvkResult (*)(const T*, int, float*, int, OvkSize2D, int, int);

template <class T> void measureSum(const char* name, WindowSum<T> sum, int channels, OvkSize2D roi) {
    constexpr int mask = 15;
    // The spare room lies on both axes because row and column sums share this helper.
    Picture<T> src({roi.width + mask, roi.height + mask}, channels);
    Picture<float> dst(roi, channels);
    // The anchor is 0, so the window starts at the pixel itself and reaches 14 further.
    measure(name, [&] { sum(src, src.step, dst, dst.step, roi, mask, 0); });
}

}  // namespace

BENCHMARK(windowsum) {
    measureSum("row sums of 15, 8u", ovkiSumWindowRow_8u32f_C1R, 1, roi);
    measureSum("row sums of 15, 16u C3", ovkiSumWindowRow_16u32f_C3R, 3, roi);
    measureSum("row sums of 15, 16s C4", ovkiSumWindowRow_16s32f_C4R, 4, roi);
    measureSum("column sums of 15, 8u", ovkiSumWindowColumn_8u32f_C1R, 1, roi);
    measureSum("column sums of 15, 16s", ovkiSumWindowColumn_16s32f_C1R, 1, roi);
}
