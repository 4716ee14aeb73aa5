/*
 * Times image moments for several value types, with a state that keeps doubles and one that keeps
 * integers. Both states are allocated once, passed to every call of their kind and freed after the
 * last measurement.
 */
#include "bench/kit/tiles.h"

BENCHMARK(moments) {
    OvkMomentState *doubles, *integers;
    ovkiMomentInitAlloc_64f(&doubles, ovkPreferDefault);
    ovkiMomentInitAlloc_64s(&integers, ovkPreferDefault);
    Picture<uint8_t> a8(roi), c8(roi, 3);
    measure("moments 8u", [&] { ovkiMoments64f_8u_C1R(a8, a8.step, roi, doubles); });
    // The same function and state as above, now called once per tile.
    measureInTiles("moments 8u in tiles", roi,
                   [&](const auto& at) { ovkiMoments64f_8u_C1R(at(a8), a8.step, tile, doubles); });
    measure("moments 8u C3, integers", [&] { ovkiMoments64s_8u_C3R(c8, c8.step, roi, integers); });
    Picture<uint16_t> a16(roi);
    measure("moments 16u", [&] { ovkiMoments64f_16u_C1R(a16, a16.step, roi, doubles); });
    measure("moments 16u, integers", [&] { ovkiMoments64s_16u_C1R(a16, a16.step, roi, integers); });
    Picture<float> a32(roi), c32(roi, 3);
    measure("moments 32f", [&] { ovkiMoments64f_32f_C1R(a32, a32.step, roi, doubles); });
    measure("moments 32f C3", [&] { ovkiMoments64f_32f_C3R(c32, c32.step, roi, doubles); });
    // Each state has to be freed by the function that matches its allocation.
    ovkiMomentFree_64f(doubles);
    ovkiMomentFree_64s(integers);
}
