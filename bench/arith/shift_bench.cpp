/*
 * Times shifts of bytes to the left and of signed elements to the right, by one count or by one
 * for each channel.
 */
#include "bench/kit/bench.h"

BENCHMARK(shift) {
    Picture<uint8_t> a8(roi), d8(roi);
    measure("shift 8u left", [&] { ovkiLShiftC_8u_C1R(a8, a8.step, 2, d8, d8.step, roi); });
    Picture<int16_t> a16(roi), d16(roi);
    measure("shift 16s right", [&] { ovkiRShiftC_16s_C1R(a16, a16.step, 2, d16, d16.step, roi); });
    Picture<int8_t> a3(roi, 3), d3(roi, 3);
    // One count per channel, each below the 8 bits of an element.
    const unsigned counts[] = {1, 2, 3};
    measure("shift 8s C3 right by counts", [&] { ovkiRShiftC_8s_C3R(a3, a3.step, counts, d3, d3.step, roi); });
}
