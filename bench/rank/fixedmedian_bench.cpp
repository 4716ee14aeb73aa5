/*
 * Times medians whose window has a fixed shape: a row, a column, a cross and a weighted 3x3.
 */
#include "bench/kit/inset.h"

BENCHMARK(fixedmedian) {
    measureOnWindows("median of a row of 5, 8u C1", ovkiFilterMedianHoriz_8u_C1R, roi, 1, 2, ovkMaskW5H1);
    measureOnWindows("median of a column of 5, 16u C1", ovkiFilterMedianVert_16u_C1R, roi, 1, 2, ovkMaskW1H5);
    measureOnWindows("median of a cross 3x3 8u C1", ovkiFilterMedianCross_8u_C1R, roi, 1, 1, ovkMaskW3H3);
    measureOnWindows("median of a cross 5x5 8u C1", ovkiFilterMedianCross_8u_C1R, roi, 1, 2, ovkMaskW5H5);
    // The margin is the second 1; the 3 after it goes on to the filter.
    measureOnWindows("weighted median 8u", ovkiFilterMedianWeightedCenter3x3_8u_C1R, roi, 1, 1, 3);
}
