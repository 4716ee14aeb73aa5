/*
 * Times thresholds that replace elements beyond a level, either by the level itself or by a given
 * value, for bytes, 16-bit integers and three-channel floats.
 */
#include "bench/kit/bench.h"

BENCHMARK(threshold) {
    Picture<uint8_t> a8(roi), d8(roi);
    measure("threshold 8u", [&] { ovkiThreshold_GT_8u_C1R(a8, a8.step, d8, d8.step, roi, 128); });
    measure("threshold 8u to a value", [&] { ovkiThreshold_GTVal_8u_C1R(a8, a8.step, d8, d8.step, roi, 128, 255); });
    // Each level is followed by its value: bytes below 64 become 0, those above 192 become 255,
    // and the rest stay.
    measure("threshold 8u to two values",
            [&] { ovkiThreshold_LTValGTVal_8u_C1R(a8, a8.step, d8, d8.step, roi, 64, 0, 192, 255); });
    Picture<uint16_t> a16(roi), d16(roi);
    measure("threshold 16u to a value", [&] { ovkiThreshold_LTVal_16u_C1R(a16, a16.step, d16, d16.step, roi, 99, 0); });
    Picture<float> a3(roi, 3), d3(roi, 3);
    // One level and one value per channel, so 120 becomes 2 in the second channel but stays in the
    // third.
    const float level[] = {50, 100, 150}, value[] = {1, 2, 3};
    measure("threshold 32f C3 to values",
            [&] { ovkiThreshold_GTVal_32f_C3R(a3, a3.step, d3, d3.step, roi, level, value); });
}
