/*
 * Times transposition for one and three channels of various element sizes, and in place for a
 * square. The last one-channel runs compare two row distances on the same area.
 */
#include "bench/kit/bench.h"

BENCHMARK(transpose) {
    // A destination needs width and height exchanged. The square takes its side from the height,
    // so the picture must be at least as wide as it is high.
    const OvkSize2D turned = {roi.height, roi.width}, square = {roi.height, roi.height};
    Picture<uint8_t> a(roi), b(turned), c(roi, 3), d(turned, 3);
    measure("transpose 8u C1", [&] { ovkiTranspose_8u_C1R(a, a.step, b, b.step, roi); });
    measure("transpose 8u C1, in place, square", [&] { ovkiTranspose_8u_C1IR(a, a.step, square); });
    measure("transpose 8u C3", [&] { ovkiTranspose_8u_C3R(c, c.step, d, d.step, roi); });
    Picture<uint16_t> e(roi), f(turned);
    measure("transpose 16u C1", [&] { ovkiTranspose_16u_C1R(e, e.step, f, f.step, roi); });
    Picture<float> g(roi), h(turned), i(roi, 3), j(turned, 3);
    measure("transpose 32f C1", [&] { ovkiTranspose_32f_C1R(g, g.step, h, h.step, roi); });
    // Rows 4096 bytes apart compete for the same places in the cache.
    const OvkSize2D part = {roi.height / 2, roi.height / 2};
    // Rows of 1024 floats take 4096 bytes and rows of 1040 take 4160. The part must fit into 1024
    // columns and 1080 rows.
    Picture<float> k({1024, 1080}), l({1024, 1080}), m({1040, 1080}), o({1040, 1080});
    // The step is given as a number and not taken from the picture, which fixes the distance even
    // if the picture pads its rows.
    measure("transpose 32f C1, part, rows 4096 bytes apart", [&] { ovkiTranspose_32f_C1R(k, 4096, l, 4096, part); });
    measure("transpose 32f C1, part, rows 4160 bytes apart", [&] { ovkiTranspose_32f_C1R(m, 4160, o, 4160, part); });
    measure("transpose 32f C3", [&] { ovkiTranspose_32f_C3R(i, i.step, j, j.step, roi); });
}
