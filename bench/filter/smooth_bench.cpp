/*
 * Times smoothing, low-pass, Laplace, high-pass and sharpening filters over the roi. Each line
 * gives measureOnWindows the filter, the channel count, the reach of the mask and, where the
 * filter takes one, the mask size. The lines share no picture or buffer declared here, so their
 * order does not matter. Channel count and reach are plain numbers that have to be kept in step
 * with the filter's name and mask by hand.
 */
#include "bench/kit/inset.h"

BENCHMARK(smooth) {
    // A 3x3 mask reaches (3 - 1) / 2 = 1 pixel from its centre, which is the last number before
    // the mask.
    measureOnWindows("Gauss 3x3 8u C1", ovkiFilterGauss_8u_C1R, roi, 1, 1, ovkMaskW3H3);
    measureOnWindows("Gauss 3x3 8u C3", ovkiFilterGauss_8u_C3R, roi, 3, 1, ovkMaskW3H3);
    // AC4 pixels have four channels in memory, so 4 is passed just as for C4.
    measureOnWindows("Gauss 3x3 8u AC4", ovkiFilterGauss_8u_AC4R, roi, 4, 1, ovkMaskW3H3);
    measureOnWindows("Gauss 3x3 16u C1", ovkiFilterGauss_16u_C1R, roi, 1, 1, ovkMaskW3H3);
    measureOnWindows("Gauss 3x3 16s C1", ovkiFilterGauss_16s_C1R, roi, 1, 1, ovkMaskW3H3);
    measureOnWindows("Gauss 3x3 32f C1", ovkiFilterGauss_32f_C1R, roi, 1, 1, ovkMaskW3H3);
    measureOnWindows("Gauss 3x3 32f C4", ovkiFilterGauss_32f_C4R, roi, 4, 1, ovkMaskW3H3);
    // From here the reach is 2, as a 5x5 mask takes in 25 pixels instead of 9.
    measureOnWindows("Gauss 5x5 8u C1", ovkiFilterGauss_8u_C1R, roi, 1, 2, ovkMaskW5H5);
    measureOnWindows("Gauss 5x5 8u C3", ovkiFilterGauss_8u_C3R, roi, 3, 2, ovkMaskW5H5);
    measureOnWindows("Gauss 5x5 8u AC4", ovkiFilterGauss_8u_AC4R, roi, 4, 2, ovkMaskW5H5);
    measureOnWindows("Gauss 5x5 16u C1", ovkiFilterGauss_16u_C1R, roi, 1, 2, ovkMaskW5H5);
    measureOnWindows("Gauss 5x5 16s C1", ovkiFilterGauss_16s_C1R, roi, 1, 2, ovkMaskW5H5);
    measureOnWindows("Gauss 5x5 32f C1", ovkiFilterGauss_32f_C1R, roi, 1, 2, ovkMaskW5H5);
    measureOnWindows("Gauss 5x5 32f C4", ovkiFilterGauss_32f_C4R, roi, 4, 2, ovkMaskW5H5);
    // The 32f low-pass filters run with one, three and four channels at both mask sizes, so the
    // cost of channels and of the mask can be told apart.
    measureOnWindows("low-pass 3x3 8u C1", ovkiFilterLowpass_8u_C1R, roi, 1, 1, ovkMaskW3H3);
    measureOnWindows("low-pass 3x3 16s C1", ovkiFilterLowpass_16s_C1R, roi, 1, 1, ovkMaskW3H3);
    measureOnWindows("low-pass 3x3 32f C1", ovkiFilterLowpass_32f_C1R, roi, 1, 1, ovkMaskW3H3);
    measureOnWindows("low-pass 3x3 32f C3", ovkiFilterLowpass_32f_C3R, roi, 3, 1, ovkMaskW3H3);
    measureOnWindows("low-pass 3x3 32f AC4", ovkiFilterLowpass_32f_AC4R, roi, 4, 1, ovkMaskW3H3);
    measureOnWindows("low-pass 5x5 8u C1", ovkiFilterLowpass_8u_C1R, roi, 1, 2, ovkMaskW5H5);
    measureOnWindows("low-pass 5x5 16s C1", ovkiFilterLowpass_16s_C1R, roi, 1, 2, ovkMaskW5H5);
    measureOnWindows("low-pass 5x5 32f C1", ovkiFilterLowpass_32f_C1R, roi, 1, 2, ovkMaskW5H5);
    measureOnWindows("low-pass 5x5 32f C3", ovkiFilterLowpass_32f_C3R, roi, 3, 2, ovkMaskW5H5);
    measureOnWindows("low-pass 5x5 32f AC4", ovkiFilterLowpass_32f_AC4R, roi, 4, 2, ovkMaskW5H5);
    // These lines mirror the low-pass ones in types, channels and masks, which makes the two
    // families comparable line by line.
    measureOnWindows("Laplace 3x3 8u C1", ovkiFilterLaplace_8u_C1R, roi, 1, 1, ovkMaskW3H3);
    measureOnWindows("Laplace 3x3 16s C1", ovkiFilterLaplace_16s_C1R, roi, 1, 1, ovkMaskW3H3);
    measureOnWindows("Laplace 3x3 32f C1", ovkiFilterLaplace_32f_C1R, roi, 1, 1, ovkMaskW3H3);
    measureOnWindows("Laplace 3x3 32f C3", ovkiFilterLaplace_32f_C3R, roi, 3, 1, ovkMaskW3H3);
    measureOnWindows("Laplace 3x3 32f AC4", ovkiFilterLaplace_32f_AC4R, roi, 4, 1, ovkMaskW3H3);
    measureOnWindows("Laplace 5x5 8u C1", ovkiFilterLaplace_8u_C1R, roi, 1, 2, ovkMaskW5H5);
    measureOnWindows("Laplace 5x5 16s C1", ovkiFilterLaplace_16s_C1R, roi, 1, 2, ovkMaskW5H5);
    measureOnWindows("Laplace 5x5 32f C1", ovkiFilterLaplace_32f_C1R, roi, 1, 2, ovkMaskW5H5);
    measureOnWindows("Laplace 5x5 32f C3", ovkiFilterLaplace_32f_C3R, roi, 3, 2, ovkMaskW5H5);
    measureOnWindows("Laplace 5x5 32f AC4", ovkiFilterLaplace_32f_AC4R, roi, 4, 2, ovkMaskW5H5);
    measureOnWindows("high-pass 5x5 8u C1", ovkiFilterHipass_8u_C1R, roi, 1, 2, ovkMaskW5H5);
    // Sharpening is called without a mask size, but its 3x3 window still needs the reach of 1.
    measureOnWindows("sharpen 3x3 8u C1", ovkiFilterSharpen_8u_C1R, roi, 1, 1);
}
