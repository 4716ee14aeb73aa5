/* Smoothing and sharpening with fixed masks of 3 x 3 or 5 x 5 weights. gradient.h has the masks that find edges.

   Which smoothing to take:
       Gauss, here          a slight blur; for a wider one, give separable.h the taps of a Gaussian
       Lowpass, here        the mean of 3 x 3 or 5 x 5 pixels, with integers rounded to the nearest
       box.h                the mean of any rectangle, also in place; slower below some 150 x 150 pixels, and
                            always for 3 x 3 of 32f C3; 8u can be one off
       boxborder.h          that mean for a whole image: the border is supplied
       rank/median.h        removes specks, and keeps edges
       restore/bilateral.h  removes noise from 8u, and keeps edges
       restore/wiener.h     removes noise from flat areas, and can estimate its level

   Every output is the weighted sum of the pixels around its own, channel by channel. No border is made: the source has to go on for
   one pixel beyond every side of the region, for two with ovkMaskW5H5, and must not lie on the destination. For a whole image, copy
   it into a larger one with a border first (exchange/border.h).

   Integers are the exact sum, divided to nearest with halves to even and held within the range of the type, whatever the rounding
   mode: a negative response of 8u is 0. Floats are added in an order that depends on the layout and on the place in the row, but
   not on addresses, and then multiplied by the reciprocal of the divisor.

   The low-pass and the high-pass of 5 x 5 floats carry the sums of their columns down the image, and with four channels their whole
   sum along the row. Rounding errors drift with them, and one NaN or infinity spoils all outputs below it, with four channels also
   those to its right.

   Returns ovkErrNullPointer, ovkErrSize (a width or height below 1), ovkErrStep (a step below 1), ovkErrMaskSize (neither
   ovkMaskW3H3 nor ovkMaskW5H5) or, from those two filters of floats, ovkErrNoMemory. */
#ifndef OVKI_SMOOTH_H
#define OVKI_SMOOTH_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

/* 1 2 1              2   7  12   7   2
   2 4 2  / 16        7  31  52  31   7
   1 2 1             12  52 127  52  12  / 571
                      7  31  52  31   7
                      2   7  12   7   2 */
OvkResult ovkiFilterGauss_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterGauss_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterGauss_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterGauss_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterGauss_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterGauss_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterGauss_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterGauss_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterGauss_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterGauss_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterGauss_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterGauss_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterGauss_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterGauss_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterGauss_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterGauss_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);

/* The mean of 9 or 25 pixels. */
OvkResult ovkiFilterLowpass_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterLowpass_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterLowpass_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterLowpass_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterLowpass_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterLowpass_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterLowpass_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterLowpass_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterLowpass_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterLowpass_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterLowpass_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterLowpass_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);

/* -1 -1 -1          -1 -3 -4 -3 -1
   -1  8 -1          -3  0  6  0 -3
   -1 -1 -1          -4  6 20  6 -4
                     -3  0  6  0 -3
                     -1 -3 -4 -3 -1 */
OvkResult ovkiFilterLaplace_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterLaplace_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterLaplace_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterLaplace_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterLaplace_8u16s_C1R(const uint8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterLaplace_8s16s_C1R(const int8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterLaplace_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterLaplace_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterLaplace_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterLaplace_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterLaplace_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterLaplace_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterLaplace_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterLaplace_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);

/* 8 or 24 times the pixel, less all the others. That of 3 x 3 is the Laplace filter. */
OvkResult ovkiFilterHipass_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterHipass_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterHipass_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterHipass_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterHipass_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterHipass_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterHipass_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterHipass_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterHipass_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterHipass_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterHipass_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterHipass_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);

/* 16 times the pixel less its eight neighbours, divided by 8. */
OvkResult ovkiFilterSharpen_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterSharpen_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterSharpen_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterSharpen_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterSharpen_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterSharpen_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterSharpen_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterSharpen_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterSharpen_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterSharpen_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterSharpen_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterSharpen_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);

#ifdef __cplusplus
}
#endif

#endif
