/* The colour median: of the 3 x 3 or 5 x 5 pixels around each, the one whose distances to all the others have the lowest sum. The
   distance is the sum of the differences of the three colours. Unlike the medians of median.h, it makes no colour that the window
   does not hold. Of equal sums the first in the order of the rows wins.

   No border is made: the source has to go on for one pixel beyond every side of the region, for two with ovkMaskW5H5, and must not
   lie on the destination. For a whole image, copy it into a larger one with a border first (exchange/border.h). Nothing is
   allocated.

   Integers are exact. The sums of floats are carried along the row, and their rounding decides between pixels that are nearly as
   good. A window with a NaN gives its first pixel; the next two or four windows after a NaN or an infinity may give any of theirs.

   Returns ovkErrNullPointer, ovkErrSize (a width or height below 1), ovkErrStep (a step below 1) or ovkErrMaskSize (neither
   ovkMaskW3H3 nor ovkMaskW5H5). */
#ifndef OVKI_COLORMEDIAN_H
#define OVKI_COLORMEDIAN_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

OvkResult ovkiFilterMedianColor_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterMedianColor_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterMedianColor_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterMedianColor_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterMedianColor_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterMedianColor_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);

#ifdef __cplusplus
}
#endif

#endif
