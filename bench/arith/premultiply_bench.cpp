/*
 * Times the multiplication of colours by alpha, taken from each pixel or given as a constant. The
 * constant run covers only the first roi.width bytes of each four-channel row.
 */
#include "bench/kit/bench.h"

BENCHMARK(premultiply) {
    Picture<uint8_t> a8(roi, 4), d8(roi, 4);
    measure("premultiply 8u AC4", [&] { ovkiAlphaPremul_8u_AC4R(a8, a8.step, d8, d8.step, roi); });
    measure("premultiply 8u C1 by a constant", [&] { ovkiAlphaPremulC_8u_C1R(a8, a8.step, 99, d8, d8.step, roi); });
    Picture<uint16_t> a16(roi, 4), d16(roi, 4);
    measure("premultiply 16u AC4", [&] { ovkiAlphaPremul_16u_AC4R(a16, a16.step, d16, d16.step, roi); });
}
