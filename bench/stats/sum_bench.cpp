/*
 * Times sums for bytes and 16-bit integers and means for floats.
 */
#include "bench/kit/bench.h"

BENCHMARK(sum) {
    double result[4];
    Picture<uint8_t> a8(roi), c8(roi, 3);
    measure("sum 8u", [&] { ovkiSum_8u_C1R(a8, a8.step, roi, result); });
    measure("sum 8u C3", [&] { ovkiSum_8u_C3R(c8, c8.step, roi, result); });
    Picture<int16_t> a16(roi);
    measure("sum 16s", [&] { ovkiSum_16s_C1R(a16, a16.step, roi, result); });
    Picture<float> a32(roi);
    // Floats are timed with both hints, on the same picture, so that the rows can be compared.
    measure("mean 32f", [&] { ovkiMean_32f_C1R(a32, a32.step, roi, result, ovkPreferSpeed); });
    measure("mean 32f, accurate", [&] { ovkiMean_32f_C1R(a32, a32.step, roi, result, ovkPreferAccuracy); });
}
