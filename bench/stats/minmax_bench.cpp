/*
 * Times the search for the smallest and largest value of a picture, for bytes and floats.
 */
#include "bench/kit/bench.h"

BENCHMARK(minmax) {
    Picture<uint8_t> a8(roi), c8(roi, 3);
    // There is one entry per channel; the one-channel call needs just the first.
    uint8_t low8[3], high8[3];
    measure("minimum and maximum 8u", [&] { ovkiMinMax_8u_C1R(a8, a8.step, roi, low8, high8); });
    measure("minimum and maximum 8u C3", [&] { ovkiMinMax_8u_C3R(c8, c8.step, roi, low8, high8); });
    Picture<float> a32(roi);
    float low, high;
    measure("minimum and maximum 32f", [&] { ovkiMinMax_32f_C1R(a32, a32.step, roi, &low, &high); });
}
