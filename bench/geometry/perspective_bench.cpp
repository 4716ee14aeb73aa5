/*
 * Times backward perspective warps whose map takes the whole destination to a Keystone inside the
 * source.
 */
#include "warps.h"

BENCHMARK(perspective) {
    double map[3][3];
    ovkiGetPerspectiveTransform({0, 0, roi.width, roi.height}, Keystone(roi).vertices, map);
    timeWarp("perspective back linear 8u C1", ovkiWarpPerspectiveBack_8u_C1R, 1, roi, ovkInterpLinear, map);
    timeWarp("perspective back linear 8u C3", ovkiWarpPerspectiveBack_8u_C3R, 3, roi, ovkInterpLinear, map);
}
