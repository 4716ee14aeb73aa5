/*
 * Times the absolute value of 16-bit signed and float pictures, each writing to a separate
 * destination.
 */
#include "bench/kit/bench.h"

BENCHMARK(abs) {
    Picture<int16_t> a16(roi), d16(roi);
    measure("absolute value 16s", [&] { ovkiAbs_16s_C1R(a16, a16.step, d16, d16.step, roi); });
    Picture<float> a32(roi), d32(roi);
    measure("absolute value 32f", [&] { ovkiAbs_32f_C1R(a32, a32.step, d32, d32.step, roi); });
}
