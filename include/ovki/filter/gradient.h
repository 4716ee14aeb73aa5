/* Edges by fixed masks: first and second derivatives. gradientborder.h has the first derivatives for a whole image, with the
   border supplied. For directions take Scharr where edges are soft, as in most photographs: on fine detail Sobel can be some
   degrees off. Where they are sharp to the pixel, as in drawings, take Sobel with ovkMaskW5H5.

   A mask is given as a column, from the top down, times a row, from left to right, and lies on the image as it is written. Vert
   finds vertical edges, Horiz horizontal ones. No border is made: the source has to go on for one pixel beyond every side of the
   region, for two with ovkMaskW5H5, and must not lie on the destination. For a whole image that gradientborder.h doesn't take, copy
   it into a larger one with a border first (exchange/border.h).

   Integers are the exact sum, held within the range of the destination: a negative response of 8u is 0, so take 8u16s for both
   signs. Floats are added in an order that depends on the layout and on the place in the row, but not on addresses.

   Returns ovkErrNullPointer, ovkErrSize (a width or height below 1), ovkErrStep (a step below 1) or ovkErrMaskSize (neither
   ovkMaskW3H3 nor ovkMaskW5H5). The filters of floats take every mask other than ovkMaskW3H3 for ovkMaskW5H5. */
#ifndef OVKI_GRADIENT_H
#define OVKI_GRADIENT_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

/* 1 1 1 times 1 0 -1: left minus right. */
OvkResult ovkiFilterPrewittVert_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterPrewittVert_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterPrewittVert_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterPrewittVert_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterPrewittVert_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterPrewittVert_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterPrewittVert_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterPrewittVert_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterPrewittVert_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterPrewittVert_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterPrewittVert_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterPrewittVert_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);

/* -1 0 1 times 1 1 1: below minus above. */
OvkResult ovkiFilterPrewittHoriz_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterPrewittHoriz_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterPrewittHoriz_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterPrewittHoriz_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterPrewittHoriz_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterPrewittHoriz_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterPrewittHoriz_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterPrewittHoriz_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterPrewittHoriz_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterPrewittHoriz_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterPrewittHoriz_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterPrewittHoriz_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);

/* 1 2 1 times 1 0 -1, or 1 4 6 4 1 times 1 2 0 -2 -1: left minus right. */
OvkResult ovkiFilterSobelVert_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterSobelVert_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterSobelVert_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterSobelVert_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterSobelVert_8u16s_C1R(const uint8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterSobelVert_8s16s_C1R(const int8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterSobelVert_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterSobelVert_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterSobelVert_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterSobelVert_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterSobelVert_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterSobelVert_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterSobelVert_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterSobelVert_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterSobelVertMask_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);

/* -1 0 1 times 1 2 1, or -1 -2 0 2 1 times 1 4 6 4 1: below minus above. */
OvkResult ovkiFilterSobelHoriz_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterSobelHoriz_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterSobelHoriz_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterSobelHoriz_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterSobelHoriz_8u16s_C1R(const uint8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterSobelHoriz_8s16s_C1R(const int8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterSobelHoriz_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterSobelHoriz_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterSobelHoriz_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterSobelHoriz_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterSobelHoriz_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterSobelHoriz_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterSobelHoriz_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterSobelHoriz_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterSobelHorizMask_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);

/* 1 2 1 times 1 -2 1, or 1 4 6 4 1 times 1 0 -2 0 1. */
OvkResult ovkiFilterSobelVertSecond_8u16s_C1R(const uint8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterSobelVertSecond_8s16s_C1R(const int8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterSobelVertSecond_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);

/* 1 -2 1 times 1 2 1, or 1 0 -2 0 1 times 1 4 6 4 1. */
OvkResult ovkiFilterSobelHorizSecond_8u16s_C1R(const uint8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterSobelHorizSecond_8s16s_C1R(const int8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterSobelHorizSecond_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);

/* -1 0 1 times 1 0 -1, or -1 -2 0 2 1 times 1 2 0 -2 -1. */
OvkResult ovkiFilterSobelCross_8u16s_C1R(const uint8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterSobelCross_8s16s_C1R(const int8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);
OvkResult ovkiFilterSobelCross_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask);

/* 3 10 3 times -1 0 1: right minus left, unlike Prewitt and Sobel. */
OvkResult ovkiFilterScharrVert_8u16s_C1R(const uint8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterScharrVert_8s16s_C1R(const int8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterScharrVert_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);

/* -1 0 1 times 3 10 3: below minus above. */
OvkResult ovkiFilterScharrHoriz_8u16s_C1R(const uint8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterScharrHoriz_8s16s_C1R(const int8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterScharrHoriz_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);

/* The pixel less the one above and left of it. Nothing is read below the region or right of it. */
OvkResult ovkiFilterRobertsDown_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterRobertsDown_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterRobertsDown_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterRobertsDown_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterRobertsDown_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterRobertsDown_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterRobertsDown_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterRobertsDown_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterRobertsDown_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);

/* The pixel less the one above and right of it. Nothing is read below the region or left of it. */
OvkResult ovkiFilterRobertsUp_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterRobertsUp_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterRobertsUp_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterRobertsUp_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterRobertsUp_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterRobertsUp_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterRobertsUp_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterRobertsUp_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiFilterRobertsUp_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);

#ifdef __cplusplus
}
#endif

#endif
