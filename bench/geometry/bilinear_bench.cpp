/*
 * Times bilinear warps given by a backward map, a forward map and a pair of quadrangles.
 */
#include "warps.h"

BENCHMARK(bilinear) {
    // Both maps fill the whole destination.
    const OvkRect2D whole{0, 0, roi.width, roi.height};
    // The inner corners lie within the source for the backward map. Scaling by 1.2 puts the outer
    // ones beyond the destination, for instance 0.06 at 0.5 - 0.44 * 1.2 = -0.028.
    const Keystone inner(roi), outer(roi, 1.2);
    double back[2][4], forward[2][4];
    ovkiGetBilinearTransform(whole, inner.vertices, back);
    ovkiGetBilinearTransform(whole, outer.vertices, forward);
    timeWarp("bilinear back linear 8u C1", ovkiWarpBilinearBack_8u_C1R, 1, roi, ovkInterpLinear, back);
    timeWarp("bilinear back linear 8u C3", ovkiWarpBilinearBack_8u_C3R, 3, roi, ovkInterpLinear, back);
    timeWarp("bilinear linear 8u C1", ovkiWarpBilinear_8u_C1R, 1, roi, ovkInterpLinear, forward);
    timeWarp("bilinear linear 8u C3", ovkiWarpBilinear_8u_C3R, 3, roi, ovkInterpLinear, forward);
    Picture<uint8_t> src(roi), dst(roi);
    measure("bilinear between quadrangles, linear 8u C1", [&] {
        ovkiWarpBilinearQuad_8u_C1R(src, roi, src.step, whole, inner.vertices, dst, dst.step, whole, outer.vertices,
                                    ovkInterpLinear);
    });
}
