/*
 * Times colour medians on 8-bit and float pictures, with a margin of half the mask's side so that
 * windows at the edge stay inside the allocation.
 */
#include "bench/kit/inset.h"

BENCHMARK(colormedian) {
    measureOnWindows("colour median 3x3 8u C3", ovkiFilterMedianColor_8u_C3R, roi, 3, 1, ovkMaskW3H3);
    measureOnWindows("colour median 5x5 8u C3", ovkiFilterMedianColor_8u_C3R, roi, 3, 2, ovkMaskW5H5);
    measureOnWindows("colour median 3x3 32f C3", ovkiFilterMedianColor_32f_C3R, roi, 3, 1, ovkMaskW3H3);
    measureOnWindows("colour median 5x5 32f C3", ovkiFilterMedianColor_32f_C3R, roi, 3, 2, ovkMaskW5H5);
}
