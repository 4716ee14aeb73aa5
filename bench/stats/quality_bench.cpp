/*
 * Times the quality index of two pictures and a structural similarity measure, for bytes and
 * floats.
 */
#include "bench/kit/tiles.h"

BENCHMARK(quality) {
    // The index has one entry per channel, three at most.
    float index[3];
    Picture<uint8_t> a8(roi), b8(roi), a83(roi, 3), b83(roi, 3);
    measure("quality index 8u", [&] { ovkiQualityIndex_8u32f_C1R(a8, a8.step, b8, b8.step, roi, index); });
    measureInTiles("quality index 8u in tiles", roi,
                   [&](const auto& at) { ovkiQualityIndex_8u32f_C1R(at(a8), a8.step, at(b8), b8.step, tile, index); });
    measure("quality index 8u C3", [&] { ovkiQualityIndex_8u32f_C3R(a83, a83.step, b83, b83.step, roi, index); });
    Picture<float> a(roi), b(roi), c(roi), d(roi), e(roi), dst(roi);
    measure("quality index 32f", [&] { ovkiQualityIndex_32f_C1R(a, a.step, b, b.step, roi, index); });
    // The similarity call takes five inputs and writes a picture of results. Wrapping it leaves
    // the hint as the only difference between its two measurements.
    const auto ssim = [&](OvkPrecisionHint hint) {
        ovkiSSIM_32f_C1R(a, a.step, b, b.step, c, c.step, d, d.step, e, e.step, dst, dst.step, roi, 6.5f, 58.5f, hint);
    };
    measure("similarity 32f", [&] { ssim(ovkPreferSpeed); });
    measure("similarity 32f, accurate", [&] { ssim(ovkPreferAccuracy); });
}
