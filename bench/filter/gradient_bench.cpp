#include "bench/kit/inset.h"

BENCHMARK(gradient) {
    measureFilter("Sobel vert 3x3 8u16s C1", ovkiFilterSobelVert_8u16s_C1R, roi, 1, 1, ovkMaskW3H3);
    measureFilter("Sobel vert 3x3 8s16s C1", ovkiFilterSobelVert_8s16s_C1R, roi, 1, 1, ovkMaskW3H3);
    measureFilter("Sobel vert 3x3 32f C1", ovkiFilterSobelVertMask_32f_C1R, roi, 1, 1, ovkMaskW3H3);
    measureFilter("Sobel vert 5x5 8u16s C1", ovkiFilterSobelVert_8u16s_C1R, roi, 1, 2, ovkMaskW5H5);
    measureFilter("Sobel vert 5x5 8s16s C1", ovkiFilterSobelVert_8s16s_C1R, roi, 1, 2, ovkMaskW5H5);
    measureFilter("Sobel vert 5x5 32f C1", ovkiFilterSobelVertMask_32f_C1R, roi, 1, 2, ovkMaskW5H5);
    measureFilter("Sobel horiz 3x3 8u16s C1", ovkiFilterSobelHoriz_8u16s_C1R, roi, 1, 1, ovkMaskW3H3);
    measureFilter("Sobel horiz 3x3 8s16s C1", ovkiFilterSobelHoriz_8s16s_C1R, roi, 1, 1, ovkMaskW3H3);
    measureFilter("Sobel horiz 3x3 32f C1", ovkiFilterSobelHorizMask_32f_C1R, roi, 1, 1, ovkMaskW3H3);
    measureFilter("Sobel horiz 5x5 8u16s C1", ovkiFilterSobelHoriz_8u16s_C1R, roi, 1, 2, ovkMaskW5H5);
    measureFilter("Sobel horiz 5x5 8s16s C1", ovkiFilterSobelHoriz_8s16s_C1R, roi, 1, 2, ovkMaskW5H5);
    measureFilter("Sobel horiz 5x5 32f C1", ovkiFilterSobelHorizMask_32f_C1R, roi, 1, 2, ovkMaskW5H5);
    measureFilter("Scharr vert 3x3 8u16s C1", ovkiFilterScharrVert_8u16s_C1R, roi, 1, 1);
    measureFilter("Scharr vert 3x3 32f C1", ovkiFilterScharrVert_32f_C1R, roi, 1, 1);
    measureFilter("Prewitt horiz 3x3 8u C3", ovkiFilterPrewittHoriz_8u_C3R, roi, 3, 1);
    measureFilter("Prewitt horiz 3x3 16s C1", ovkiFilterPrewittHoriz_16s_C1R, roi, 1, 1);
    measureFilter("Prewitt horiz 3x3 32f C4", ovkiFilterPrewittHoriz_32f_C4R, roi, 4, 1);
    measureFilter("Roberts 8u C1", ovkiFilterRobertsDown_8u_C1R, roi, 1, 1);
}
