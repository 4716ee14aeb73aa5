/*
 * Times dot products of two pictures for three value types; each call overwrites the same double,
 * so only the last result remains.
 */
#include "bench/kit/bench.h"

BENCHMARK(dotproduct) {
    double result;
    Picture<uint8_t> a8(roi), b8(roi);
    measure("dot product 8u", [&] { ovkiDotProd_8u64f_C1R(a8, a8.step, b8, b8.step, roi, &result); });
    Picture<int16_t> a16(roi), b16(roi);
    measure("dot product 16s", [&] { ovkiDotProd_16s64f_C1R(a16, a16.step, b16, b16.step, roi, &result); });
    Picture<float> a32(roi), b32(roi);
    measure("dot product 32f", [&] { ovkiDotProd_32f64f_C1R(a32, a32.step, b32, b32.step, roi, &result); });
}
