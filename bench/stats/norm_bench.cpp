/*
 * Times L1 and L2 norms of one picture, of the difference of two and relative to the second, all
 * writing to the same array.
 */
#include "bench/kit/tiles.h"

BENCHMARK(norm) {
    double value[4];
    Picture<uint8_t> a8(roi), b8(roi);
    measure("L1 norm 8u", [&] { ovkiNorm_L1_8u_C1R(a8, a8.step, roi, value); });
    // The lambda asks for the same tile in both pictures, so the differences are between matching
    // pixels.
    measureInTiles("L1 norm of differences 8u in tiles", roi,
                   [&](const auto& at) { ovkiNormDiff_L1_8u_C1R(at(a8), a8.step, at(b8), b8.step, tile, value); });
    measure("L2 norm of a difference 8u", [&] { ovkiNormDiff_L2_8u_C1R(a8, a8.step, b8, b8.step, roi, value); });
    measure("relative L2 norm 8u", [&] { ovkiNormRel_L2_8u_C1R(a8, a8.step, b8, b8.step, roi, value); });
    Picture<int16_t> a16(roi);
    measure("L2 norm 16s", [&] { ovkiNorm_L2_16s_C1R(a16, a16.step, roi, value); });
    Picture<float> a32(roi);
    // The two rows differ in the hint alone, which shows the cost of accuracy.
    measure("L2 norm 32f", [&] { ovkiNorm_L2_32f_C1R(a32, a32.step, roi, value, ovkPreferSpeed); });
    measure("L2 norm 32f, accurate", [&] { ovkiNorm_L2_32f_C1R(a32, a32.step, roi, value, ovkPreferAccuracy); });
}
