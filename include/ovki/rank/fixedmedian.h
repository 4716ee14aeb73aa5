/* Medians of a fixed shape around the pixel, channel by channel. median.h has all rectangles.

   No border is made: the source has to go on beyond the region as far as the shape reaches, for a cross as far as its square. It
   must not lie on the destination. For a whole image, copy it into a larger one with a border first (exchange/border.h).

   Returns ovkErrNullPointer, ovkErrSize (a width or height below 1), ovkErrStep (a step below 1) or ovkErrMaskSize (not one of the
   two codes of the shape). */
#ifndef OVKI_FIXEDMEDIAN_H
#define OVKI_FIXEDMEDIAN_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

/* ovkMaskW3H1 or ovkMaskW5H1. */
OvkResult ovkiFilterMedianHoriz_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterMedianHoriz_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterMedianHoriz_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterMedianHoriz_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterMedianHoriz_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterMedianHoriz_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterMedianHoriz_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterMedianHoriz_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterMedianHoriz_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterMedianHoriz_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterMedianHoriz_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterMedianHoriz_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);

/* ovkMaskW1H3 or ovkMaskW1H5. */
OvkResult ovkiFilterMedianVert_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterMedianVert_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterMedianVert_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterMedianVert_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterMedianVert_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterMedianVert_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterMedianVert_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterMedianVert_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterMedianVert_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterMedianVert_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterMedianVert_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterMedianVert_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);

/* The middle row and the middle column of ovkMaskW3H3 or ovkMaskW5H5: 5 or 9 pixels. */
OvkResult ovkiFilterMedianCross_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterMedianCross_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterMedianCross_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterMedianCross_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterMedianCross_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterMedianCross_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterMedianCross_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterMedianCross_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterMedianCross_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);

/* The median of the eight neighbours and `weight` copies of the pixel; from 9 on that is the pixel. A weight below 1 gives
   ovkErrWeight; an even one is lowered by 1, with ovkWarnEvenWeightLowered. */
OvkResult ovkiFilterMedianWeightedCenter3x3_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, int weight);

/* The median of the three planes at every place. It takes any step, and tests the pointers of the planes after the size. */
OvkResult ovkiMedian_8u_P3C1R(const uint8_t* const pSrc[3], int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);

#ifdef __cplusplus
}
#endif

#endif
