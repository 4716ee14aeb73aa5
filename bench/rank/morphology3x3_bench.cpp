/*
 * Times 3x3 dilation and erosion over types and layouts, with a margin of one pixel for the
 * windows at the edge.
 */
#include "bench/kit/inset.h"

BENCHMARK(morphology3x3) {
    const bench::Inset<uint8_t> image(roi, 1, 1);
    // Each repetition dilates the result of the one before, so the picture grows more even as the
    // runs go on.
    measure("dilate 3x3 8u C1 in place", [&] { ovkiDilate3x3_8u_C1IR(image.data, image.step, roi); });
    measureOnWindows("dilate 3x3 8u C1", ovkiDilate3x3_8u_C1R, roi, 1, 1);
    measureOnWindows("dilate 3x3 8u C3", ovkiDilate3x3_8u_C3R, roi, 3, 1);
    measureOnWindows("dilate 3x3 8u AC4", ovkiDilate3x3_8u_AC4R, roi, 4, 1);
    measureOnWindows("dilate 3x3 16u C1", ovkiDilate3x3_16u_C1R, roi, 1, 1);
    measureOnWindows("erode 3x3 32f C1", ovkiErode3x3_32f_C1R, roi, 1, 1);
    measureOnWindows("erode 3x3 32f C3", ovkiErode3x3_32f_C3R, roi, 3, 1);
    measureOnWindows("erode 3x3 32f C4", ovkiErode3x3_32f_C4R, roi, 4, 1);
    measureOnWindows("erode 3x3 64f C1", ovkiErode3x3_64f_C1R, roi, 1, 1);
}
