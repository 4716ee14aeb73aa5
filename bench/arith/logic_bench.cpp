/*
 * Times bitwise operations on bytes: two pictures, a picture with one constant, the complement,
 * and three channels with their own constants.
 */
#include "bench/kit/bench.h"

BENCHMARK(logic) {
    Picture<uint8_t> a(roi), b(roi), dst(roi);
    measure("and 8u", [&] { ovkiAnd_8u_C1R(a, a.step, b, b.step, dst, dst.step, roi); });
    measure("and 8u with a constant", [&] { ovkiAndC_8u_C1R(a, a.step, 0xF0, dst, dst.step, roi); });
    measure("complement 8u", [&] { ovkiNot_8u_C1R(a, a.step, dst, dst.step, roi); });
    Picture<uint8_t> a3(roi, 3), dst3(roi, 3);
    // The first channel keeps its high four bits, the second its low four, and the third stays as
    // it is.
    const uint8_t constant[] = {0xF0, 0x0F, 0xFF};
    measure("and 8u C3 with constants", [&] { ovkiAndC_8u_C3R(a3, a3.step, constant, dst3, dst3.step, roi); });
}
