/*
 * Times products of two pictures for bytes, 16-bit unsigned integers and floats, and of a float
 * picture with a constant.
 */
#include "bench/kit/bench.h"

BENCHMARK(multiply) {
    Picture<uint8_t> a8(roi), b8(roi), d8(roi);
    measure("multiply 8u", [&] { ovkiMul_8u_C1RSfs(a8, a8.step, b8, b8.step, d8, d8.step, roi, 0); });
    // A product of two bytes reaches 255 * 255 = 65025, which needs 16 bits, so the scale factor
    // decides how much of it survives in the result.
    measure("multiply 8u, scale factor 8", [&] { ovkiMul_8u_C1RSfs(a8, a8.step, b8, b8.step, d8, d8.step, roi, 8); });
    Picture<uint16_t> a16(roi), b16(roi), d16(roi);
    measure("multiply 16u, scale factor 16",
            [&] { ovkiMul_16u_C1RSfs(a16, a16.step, b16, b16.step, d16, d16.step, roi, 16); });
    Picture<float> a32(roi), b32(roi), d32(roi);
    measure("multiply 32f", [&] { ovkiMul_32f_C1R(a32, a32.step, b32, b32.step, d32, d32.step, roi); });
    measure("multiply 32f by a constant", [&] { ovkiMulC_32f_C1R(a32, a32.step, 3, d32, d32.step, roi); });
}
