/*
 * Times division of pictures by pictures and by constants for 8-bit and 16-bit integers, and of
 * floats by floats. The integer calls pass a scale factor of 0.
 */
#include "bench/kit/bench.h"

BENCHMARK(divide) {
    Picture<uint8_t> a8(roi), b8(roi), d8(roi);
    measure("divide 8u", [&] { ovkiDiv_8u_C1RSfs(a8, a8.step, b8, b8.step, d8, d8.step, roi, 0); });
    measure("divide 8u by a constant", [&] { ovkiDivC_8u_C1RSfs(a8, a8.step, 3, d8, d8.step, roi, 0); });
    Picture<int16_t> a16(roi), b16(roi), d16(roi);
    measure("divide 16s", [&] { ovkiDiv_16s_C1RSfs(a16, a16.step, b16, b16.step, d16, d16.step, roi, 0); });
    measure("divide 16s by a constant", [&] { ovkiDivC_16s_C1RSfs(a16, a16.step, 3, d16, d16.step, roi, 0); });
    // The one-channel calls below use these four-channel pictures too, but cover only the first
    // roi.width elements of a row, a quarter of what the AC4 calls pass over.
    Picture<uint16_t> a(roi, 4), b(roi, 4), d(roi, 4);
    // Three divisors for the AC4 call, one for each colour channel and none for alpha.
    const uint16_t divisors[] = {3, 5, 7};
    measure("divide 16u", [&] { ovkiDiv_16u_C1RSfs(a, a.step, b, b.step, d, d.step, roi, 0); });
    measure("divide 16u AC4", [&] { ovkiDiv_16u_AC4RSfs(a, a.step, b, b.step, d, d.step, roi, 0); });
    measure("divide 16u by a constant", [&] { ovkiDivC_16u_C1RSfs(a, a.step, 3, d, d.step, roi, 0); });
    measure("divide 16u AC4 by constants", [&] { ovkiDivC_16u_AC4RSfs(a, a.step, divisors, d, d.step, roi, 0); });
    Picture<float> a32(roi), b32(roi), d32(roi);
    measure("divide 32f", [&] { ovkiDiv_32f_C1R(a32, a32.step, b32, b32.step, d32, d32.step, roi); });
}
