/*
 * Times the general filters, whose kernel comes from the caller, by passing each one to
 * measureFilter with a channel count, a kernel side and one value for all taps. Integer taps are
 * followed by a divisor, and the 64f filter by a scratch buffer. The three groups cover
 * floating-point pixels, float taps on integer pixels, and integer taps of growing weight.
 */
#include "bench/filter/kernels.h"

BENCHMARK(generalFloats) {
    uint8_t buffer[1024];
    measureFilter("filter 32f 3x3", ovkiFilter_32f_C1R, roi, 1, 3, 0.1f);
    measureFilter("filter 32f 5x5", ovkiFilter_32f_C1R, roi, 1, 5, 0.1f);
    measureFilter("filter 32f 7x7", ovkiFilter_32f_C1R, roi, 1, 7, 0.1f);
    measureFilter("filter 32f 9x9", ovkiFilter_32f_C1R, roi, 1, 9, 0.1f);
    measureFilter("filter 32f C3 3x3", ovkiFilter_32f_C3R, roi, 3, 3, 0.1f);
    measureFilter("filter 32f C3 5x5", ovkiFilter_32f_C3R, roi, 3, 5, 0.1f);
    measureFilter("filter 32f C4 5x5", ovkiFilter_32f_C4R, roi, 4, 5, 0.1f);
    measureFilter("filter 32f AC4 3x3", ovkiFilter_32f_AC4R, roi, 4, 3, 0.1f);
    // The tap is a double here, as the filter's pointer type decides, and the buffer is passed on
    // as the last argument.
    measureFilter("filter 64f 3x3", ovkiFilter_64f_C1R, roi, 1, 3, 0.1, buffer);
}

BENCHMARK(generalFloatTaps) {
    // 25 taps of 0.04 add up to 1, so brightness is kept; 9 taps of 0.1 give 0.9.
    measureFilter("filter 8u 5x5, float taps", ovkiFilter32f_8u_C1R, roi, 1, 5, 0.04f);
    measureFilter("filter 8u C3 3x3, float taps", ovkiFilter32f_8u_C3R, roi, 3, 3, 0.1f);
    measureFilter("filter 8u AC4 3x3, float taps", ovkiFilter32f_8u_AC4R, roi, 4, 3, 0.1f);
    measureFilter("filter 16u 3x3, float taps", ovkiFilter32f_16u_C1R, roi, 1, 3, 0.1f);
    measureFilter("filter 16s 4x4, float taps", ovkiFilter32f_16s_C1R, roi, 1, 4, 0.1f);
    measureFilter("filter 8s 3x3, float taps", ovkiFilter32f_8s_C1R, roi, 1, 3, 0.1f);
    measureFilter("filter 8s to 16s 9x9, float taps", ovkiFilter32f_8s16s_C1R, roi, 1, 9, 0.1f);
    measureFilter("filter 32s 3x3, float taps", ovkiFilter32f_32s_C1R, roi, 1, 3, 0.1f);
    // On the two sides of what the stack has room for.
    const OvkSize2D part = {roi.width / 8, roi.height / 16};
    // 79 * 79 = 6241 taps and 81 * 81 = 6561 are read for each pixel, so the roi is cut to 1/128
    // of its area.
    measureFilter("filter 8u 79x79, float taps, part", ovkiFilter32f_8u_C1R, part, 1, 79, 1e-4f);
    measureFilter("filter 8u 81x81, float taps, part", ovkiFilter32f_8u_C1R, part, 1, 81, 1e-4f);
}

BENCHMARK(generalIntegerTaps) {
    // 9 taps of 2 add up to 18, a little more than the divisor of 16.
    measureFilter("filter 8u C3 3x3, integer taps / 16", ovkiFilter_8u_C3R, roi, 3, 3, 2, 16);
    measureFilter("filter 8u 5x5, integer taps / 125", ovkiFilter_8u_C1R, roi, 1, 5, 5, 125);
    // The divisor grows with the taps, 25 * 500 = 12500, so the result stays in range while the
    // taps no longer fit 8 bits.
    measureFilter("filter 8u 5x5, taps of 16 bits", ovkiFilter_8u_C1R, roi, 1, 5, 500, 12500);
    measureFilter("filter 8u 3x3, taps of 32 bits", ovkiFilter_8u_C1R, roi, 1, 3, 100000, 900000);
    measureFilter("filter 8u 7x7, taps of 32 bits", ovkiFilter_8u_C1R, roi, 1, 7, 100000, 4900000);
    measureFilter("filter 16s 3x3, integer taps / 16", ovkiFilter_16s_C1R, roi, 1, 3, 2, 16);
    measureFilter("filter 16s 3x3, heavy integer taps", ovkiFilter_16s_C1R, roi, 1, 3, 20000, 180000);
    measureFilter("filter 8u 5x5, integer taps, 40 wide", ovkiFilter_8u_C1R, {40, roi.height}, 1, 5, 5, 125);
    const OvkSize2D part = {roi.width / 4, roi.height / 8};
    // Here too the divisor is the sum of the taps: 39 * 39 * 3 = 4563, and 41 * 41 * 3 = 5043
    // below.
    measureFilter("filter 8u 39x39, integer taps, part", ovkiFilter_8u_C1R, part, 1, 39, 3, 4563);
    measureFilter("filter 8u 41x41, integer taps, part", ovkiFilter_8u_C1R, part, 1, 41, 3, 5043);
}
