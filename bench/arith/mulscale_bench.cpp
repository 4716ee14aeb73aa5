/*
 * Times the product of two unsigned pictures as shares, for 8-bit and 16-bit elements; these calls
 * take no scale factor.
 */
#include "bench/kit/bench.h"

BENCHMARK(mulscale) {
    Picture<uint8_t> a8(roi), b8(roi), d8(roi);
    measure("multiply 8u as shares", [&] { ovkiMulScale_8u_C1R(a8, a8.step, b8, b8.step, d8, d8.step, roi); });
    Picture<uint16_t> a16(roi), b16(roi), d16(roi);
    measure("multiply 16u as shares", [&] { ovkiMulScale_16u_C1R(a16, a16.step, b16, b16.step, d16, d16.step, roi); });
}
