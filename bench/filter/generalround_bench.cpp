/*
 * Times the filters that take a rounding mode, on float and integer taps. They all share one
 * scratch buffer, allocated once before the first measurement.
 */
#include "bench/filter/kernels.h"

BENCHMARK(generalRound) {
    int size = 0;
    // The query depends on the roi's width and the kernel, so a wider roi or a kernel above 5x5
    // below needs a new size here.
    ovkiFilterRoundGetBufSize32s_16u_C4R({5, 5}, roi.width, &size);  // the largest of them
    std::vector<uint8_t> memory(size);
    uint8_t* const buffer = memory.data();
    measureFilter("rounding filter 8u 3x3, float taps, halves away", ovkiFilter_Round32f_8u_C1R, roi, 1, 3, 0.1f,
                  ovkRoundHalfAway, buffer);
    measureFilter("rounding filter 16s 2x2, float taps", ovkiFilter_Round32f_16s_C1R, roi, 1, 2, 0.2f,
                  ovkRoundTowardZero, buffer);
    measureFilter("rounding filter 8u 3x3 / 9", ovkiFilter_Round16s_8u_C1R, roi, 1, 3, 1, 9, ovkRoundNearestEven,
                  buffer);
    // The taps add up to 18 over 16, whereas 9 / 9 above keeps brightness.
    measureFilter("rounding filter 8u 3x3 / 16, halves away", ovkiFilter_Round16s_8u_C1R, roi, 1, 3, 2, 16,
                  ovkRoundHalfAway, buffer);
    measureFilter("rounding filter 16s 3x3 / 900", ovkiFilter_Round32s_16s_C1R, roi, 1, 3, 100, 900, ovkRoundHalfAway,
                  buffer);
    measureFilter("rounding filter 16u 5x5 / 25", ovkiFilter_Round32s_16u_C1R, roi, 1, 5, 1, 25, ovkRoundTowardZero,
                  buffer);
}
