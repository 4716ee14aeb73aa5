#include "bench/kit/bench.h"

BENCHMARK(transpose) {
    const OvkSize2D turned = {roi.height, roi.width}, square = {roi.height, roi.height};
    Picture<uint8_t> a(roi), b(turned), c(roi, 3), d(turned, 3);
    measure("transpose 8u C1", [&] { ovkiTranspose_8u_C1R(a, a.step, b, b.step, roi); });
    measure("transpose 8u C1, in place, square", [&] { ovkiTranspose_8u_C1IR(a, a.step, square); });
    measure("transpose 8u C3", [&] { ovkiTranspose_8u_C3R(c, c.step, d, d.step, roi); });
    Picture<uint16_t> e(roi), f(turned);
    measure("transpose 16u C1", [&] { ovkiTranspose_16u_C1R(e, e.step, f, f.step, roi); });
    Picture<float> g(roi), h(turned), i(roi, 3), j(turned, 3);
    measure("transpose 32f C1", [&] { ovkiTranspose_32f_C1R(g, g.step, h, h.step, roi); });
    measure("transpose 32f C3", [&] { ovkiTranspose_32f_C3R(i, i.step, j, j.step, roi); });
}
