/*
 * Times the maximum filter over window sizes, element types and layouts, on whole regions and in
 * tiles. The last two arguments are the window's size and its anchor in the middle.
 */
#include "bench/kit/inset.h"

BENCHMARK(extremes) {
    measureOnTiles("maximum 3x3 32f C1 in tiles", ovkiFilterMax_32f_C1R, roi, 1, {3, 3}, {1, 1});
    // measureOnTiles takes no channel count, so the 3 is the margin: half of the 7 columns.
    measureOnTiles("maximum 7x1 8u C1 in tiles", ovkiFilterMax_8u_C1R, roi, 3, {7, 1}, {3, 0});
    measureOnWindows("maximum 5x5 8u C1", ovkiFilterMax_8u_C1R, roi, 1, 2, {5, 5}, {2, 2});
    measureOnWindows("maximum 7x7 8u C1", ovkiFilterMax_8u_C1R, roi, 1, 3, {7, 7}, {3, 3});
    measureOnWindows("maximum 15x15 8u C1", ovkiFilterMax_8u_C1R, roi, 1, 7, {15, 15}, {7, 7});
    // A window of 51 reaches 51 / 2 = 25 pixels to each side, which the margin has to cover; less
    // would let the filter read outside the picture.
    measureOnWindows("maximum 51x51 8u C1", ovkiFilterMax_8u_C1R, roi, 1, 25, {51, 51}, {25, 25});
    measureOnWindows("maximum 15x15 8u C3", ovkiFilterMax_8u_C3R, roi, 3, 7, {15, 15}, {7, 7});
    measureOnWindows("maximum 15x15 8u AC4", ovkiFilterMax_8u_AC4R, roi, 4, 7, {15, 15}, {7, 7});
    measureOnWindows("maximum 15x15 16u C1", ovkiFilterMax_16u_C1R, roi, 1, 7, {15, 15}, {7, 7});
    measureOnWindows("maximum 15x15 16s C1", ovkiFilterMax_16s_C1R, roi, 1, 7, {15, 15}, {7, 7});
    measureOnWindows("maximum 15x15 32f C1", ovkiFilterMax_32f_C1R, roi, 1, 7, {15, 15}, {7, 7});
    measureOnWindows("maximum 51x51 32f C1", ovkiFilterMax_32f_C1R, roi, 1, 25, {51, 51}, {25, 25});
}
