/* The box filter: every pixel becomes the mean of the pixels under a mask, whose cell `anchor` lies on it. The time it takes
   grows only slowly with the size of the mask. smooth.h compares the ways to smooth, and rounds the means of 3 x 3 and 5 x 5 to
   the nearest.

   The source is read around the region: anchor.x columns to the left, anchor.y rows above, and the rest of the mask to the right
   and below. Where those pixels don't exist, take boxborder.h, or copy the image into a larger one with a border first
   (exchange/border.h). A call whose pSrc is its pDst is the call in place, with dstStep; 64f has none.

   How a mean is rounded depends on the call. With S the sum, n the area of the mask and r the float 1 / n:

   8u   Up to n = 8100, r is rounded up to 12 significant bits, and r * S is cut off; C1 and C4 add a half first. That is the mean
        rounded down (C1, C4: half up), or one more. Small squares have rules of their own:

                                               C1              C3              AC4        C4
        two images                      3 x 3  down            down            down       down
                                        5 x 5  nearest         nearest                    down
                                        7 x 7  nearest
        in place, mask lower than       3 x 3  down            down            down
        the region                      5 x 5  S * 2622 >> 16
        in place otherwise       3 x 3, 5 x 5                                             down

        Up to n = 65793, r * S + 0.000009 in floats, cut off; beyond that the mean rounded down.
   16u  r * S in floats, rounded in the processor's mode. Beyond n = 32768, the integer nearest to the mean.
   16s  As 16u, with 32768 added to every sample and taken off the mean, but not for 7 x 7 in C1 with two images. C4 rounds 3 x 3
        and 5 x 5 down where 8u C4 does, and beyond n = 32768 its sums are running sums of floats.
   32f, 64f  r * S, where S is a running sum: what enters the mask is added and what leaves it is taken away. So the rounding of
        large values stays in the sums, and a NaN or an infinity spoils pixels to the right and below that it is far from. In a
        field of stars, variances from the means of values and of squares are worthless. ovkiFilterRow and ovkiFilterColumn
        (separable.h) with taps of 1 / width and 1 / height leave no such trace, and take 3 to 4 times as long for 15 x 15, and 13
        to 15 times for 61 x 61. Whole numbers have exact sums while a window and one more row or column of it add up to 2^24 at
        most: squares of bytes, as for a local variance, up to 15 x 15. The order of the additions differs between layouts, and in
        C1 between one image and two. In 32f, a 1 x 1 mask copies, and C4 adds up every 3 x 3 window by itself in the cases of the
        table.

   A step is rounded down to whole elements, except by 16s C4, by 16s C1 7 x 7 and 32f C1 1 x 1 with two images, and by 32f C4
   (where only 3 x 3 does it, in the cases of the table). In place, under a mask no lower than the region, 16s and 32f always read
   by the step as given, also where they write by the rounded one.

   Returns ovkErrNullPointer, ovkErrStep (a step below 1), ovkErrSize (a width or height below 1), ovkErrMaskSize (the same of the
   mask), ovkErrAnchor (outside the mask) or ovkErrNoMemory. 32f C1 with two images needs no memory, but returns ovkErrStep last
   where a step is shorter than its row, that of the source with both margins. 64f returns ovkErrNullPointer, ovkErrSize (also for
   the mask) or that ovkErrStep, and takes an anchor outside the mask too, as general.h does. */
#ifndef OVKI_BOX_H
#define OVKI_BOX_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

OvkResult ovkiFilterBox_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiFilterBox_8u_C1IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiFilterBox_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiFilterBox_8u_C3IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiFilterBox_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiFilterBox_8u_C4IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiFilterBox_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiFilterBox_8u_AC4IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);

OvkResult ovkiFilterBox_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiFilterBox_16u_C1IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiFilterBox_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiFilterBox_16u_C3IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiFilterBox_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiFilterBox_16u_C4IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiFilterBox_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiFilterBox_16u_AC4IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);

OvkResult ovkiFilterBox_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiFilterBox_16s_C1IR(int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiFilterBox_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiFilterBox_16s_C3IR(int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiFilterBox_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiFilterBox_16s_C4IR(int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiFilterBox_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiFilterBox_16s_AC4IR(int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);

OvkResult ovkiFilterBox_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiFilterBox_32f_C1IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiFilterBox_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiFilterBox_32f_C3IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiFilterBox_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiFilterBox_32f_C4IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiFilterBox_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiFilterBox_32f_AC4IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);

OvkResult ovkiFilterBox_64f_C1R(const double* pSrc, int srcStep, double* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);

#ifdef __cplusplus
}
#endif

#endif
