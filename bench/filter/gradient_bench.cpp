/*
 * Times the Sobel, Scharr, Prewitt and Roberts filters that read real pixels around the roi
 * instead of making up a border. Each line gives measureOnWindows the filter, the roi, the channel
 * count, the reach of the mask and any further argument of the filter.
 */
#include "bench/kit/inset.h"

BENCHMARK(gradient) {
    // The second 1 is the reach of a 3x3 mask from its centre, (3 - 1) / 2.
    measureOnWindows("Sobel vert 3x3 8u16s C1", ovkiFilterSobelVert_8u16s_C1R, roi, 1, 1, ovkMaskW3H3);
    measureOnWindows("Sobel vert 3x3 8s16s C1", ovkiFilterSobelVert_8s16s_C1R, roi, 1, 1, ovkMaskW3H3);
    measureOnWindows("Sobel vert 3x3 32f C1", ovkiFilterSobelVertMask_32f_C1R, roi, 1, 1, ovkMaskW3H3);
    // A 5x5 mask reaches 2 pixels from its centre, so this number has to change together with the
    // mask size.
    measureOnWindows("Sobel vert 5x5 8u16s C1", ovkiFilterSobelVert_8u16s_C1R, roi, 1, 2, ovkMaskW5H5);
    measureOnWindows("Sobel vert 5x5 8s16s C1", ovkiFilterSobelVert_8s16s_C1R, roi, 1, 2, ovkMaskW5H5);
    measureOnWindows("Sobel vert 5x5 32f C1", ovkiFilterSobelVertMask_32f_C1R, roi, 1, 2, ovkMaskW5H5);
    measureOnWindows("Sobel horiz 3x3 8u16s C1", ovkiFilterSobelHoriz_8u16s_C1R, roi, 1, 1, ovkMaskW3H3);
    measureOnWindows("Sobel horiz 3x3 8s16s C1", ovkiFilterSobelHoriz_8s16s_C1R, roi, 1, 1, ovkMaskW3H3);
    measureOnWindows("Sobel horiz 3x3 32f C1", ovkiFilterSobelHorizMask_32f_C1R, roi, 1, 1, ovkMaskW3H3);
    measureOnWindows("Sobel horiz 5x5 8u16s C1", ovkiFilterSobelHoriz_8u16s_C1R, roi, 1, 2, ovkMaskW5H5);
    measureOnWindows("Sobel horiz 5x5 8s16s C1", ovkiFilterSobelHoriz_8s16s_C1R, roi, 1, 2, ovkMaskW5H5);
    measureOnWindows("Sobel horiz 5x5 32f C1", ovkiFilterSobelHorizMask_32f_C1R, roi, 1, 2, ovkMaskW5H5);
    // No mask size follows from here on, as these filters are called without one.
    measureOnWindows("Scharr vert 3x3 8u16s C1", ovkiFilterScharrVert_8u16s_C1R, roi, 1, 1);
    measureOnWindows("Scharr vert 3x3 32f C1", ovkiFilterScharrVert_32f_C1R, roi, 1, 1);
    measureOnWindows("Prewitt horiz 3x3 8u C3", ovkiFilterPrewittHoriz_8u_C3R, roi, 3, 1);
    measureOnWindows("Prewitt horiz 3x3 16s C1", ovkiFilterPrewittHoriz_16s_C1R, roi, 1, 1);
    measureOnWindows("Prewitt horiz 3x3 32f C4", ovkiFilterPrewittHoriz_32f_C4R, roi, 4, 1);
    measureOnWindows("Roberts 8u C1", ovkiFilterRobertsDown_8u_C1R, roi, 1, 1);
}
