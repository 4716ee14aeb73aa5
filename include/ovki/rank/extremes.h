/* The maximum or the minimum of a rectangle of pixels, channel by channel: dilation and erosion by a rectangle of any size. The
   time hardly grows with the mask, unless there is a NaN among the floats. For 3 x 3 take morphology3x3.h, which is quicker on
   floats of one channel, and for shapes other than rectangles morphology.h. The three give the same values, but for NaNs,
   infinities and the signs of zeros. On a single row of up to some 500 floats, for masks up to 3 x 3, ovkiMaxEvery and ovkiMinEvery
   (arith/maxevery.h) with shifted rows are quicker.

   The anchor of the mask lies on the pixel, and its sides may be even. No border is made: the source has to go on for anchor.x
   pixels to the left of the region, for maskSize.width - 1 - anchor.x to the right, and likewise above and below. For a whole
   image, copy it into a larger one with a border first (exchange/border.h). pDst may be pSrc, with equal steps. Steps are rounded
   down to whole elements, but not under a mask of 1 x 1.

   To open or close, put the anchor of the second step at (width - 1 - x, height - 1 - y), or an even mask shifts the picture.

   Of two floats that are equal, or of which one is NaN, the later is kept. Each row of a window is gone through from left to
   right. Then its rows are taken in the order of y mod maskSize.height, where y is 0 for the first row that the call reads.

   Returns ovkErrNullPointer, ovkErrSize (a width or height below 1), ovkErrStep (a step below 1), ovkErrMaskSize (a side below 1),
   ovkErrAnchor (outside the mask) or ovkErrNoMemory. */
#ifndef OVKI_EXTREMES_H
#define OVKI_EXTREMES_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

OvkResult ovkiFilterMax_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiFilterMax_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiFilterMax_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiFilterMax_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiFilterMax_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiFilterMax_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiFilterMax_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiFilterMax_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiFilterMax_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiFilterMax_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiFilterMax_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiFilterMax_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiFilterMax_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiFilterMax_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiFilterMax_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiFilterMax_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);

OvkResult ovkiFilterMin_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiFilterMin_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiFilterMin_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiFilterMin_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiFilterMin_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiFilterMin_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiFilterMin_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiFilterMin_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiFilterMin_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiFilterMin_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiFilterMin_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiFilterMin_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiFilterMin_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiFilterMin_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiFilterMin_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiFilterMin_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);

#ifdef __cplusplus
}
#endif

#endif
