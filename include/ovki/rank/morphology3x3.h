/* Dilation and erosion by a square: the maximum or the minimum of the 3 x 3 pixels around each, channel by channel. Take it for
   this size, where on floats of one channel it is the quickest of three families: extremes.h has any rectangle, and 16s too;
   morphology.h has any shape.

   No border is made: the source has to go on for one pixel beyond every side of the region, also in place. For a whole image, copy
   it into a larger one with a border first (exchange/border.h). Two images with the same pointer and step are filtered in place,
   except 64f, which also rounds its steps down to whole elements.

   A NaN can hide any other element of its window. Which NaN or zero comes out of a window of floats depends on the layout and on
   the place in the region, but not on addresses.

   Returns ovkErrNullPointer, ovkErrStep (a step below 1), ovkErrSize (a width or height below 1), ovkErrStepTooShort (for a row, in
   the source with its two neighbours) or, in place, ovkErrNoMemory. */
#ifndef OVKI_MORPHOLOGY3X3_H
#define OVKI_MORPHOLOGY3X3_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

OvkResult ovkiDilate3x3_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiDilate3x3_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiDilate3x3_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiDilate3x3_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiDilate3x3_8u_C1IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiDilate3x3_8u_C3IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiDilate3x3_8u_C4IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiDilate3x3_8u_AC4IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiDilate3x3_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiDilate3x3_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiDilate3x3_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiDilate3x3_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiDilate3x3_16u_C1IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiDilate3x3_16u_C3IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiDilate3x3_16u_C4IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiDilate3x3_16u_AC4IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiDilate3x3_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiDilate3x3_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiDilate3x3_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiDilate3x3_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiDilate3x3_32f_C1IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiDilate3x3_32f_C3IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiDilate3x3_32f_C4IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiDilate3x3_32f_AC4IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiDilate3x3_64f_C1R(const double* pSrc, int srcStep, double* pDst, int dstStep, OvkSize2D roiSize);

OvkResult ovkiErode3x3_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiErode3x3_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiErode3x3_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiErode3x3_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiErode3x3_8u_C1IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiErode3x3_8u_C3IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiErode3x3_8u_C4IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiErode3x3_8u_AC4IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiErode3x3_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiErode3x3_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiErode3x3_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiErode3x3_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiErode3x3_16u_C1IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiErode3x3_16u_C3IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiErode3x3_16u_C4IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiErode3x3_16u_AC4IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiErode3x3_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiErode3x3_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiErode3x3_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiErode3x3_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiErode3x3_32f_C1IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiErode3x3_32f_C3IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiErode3x3_32f_C4IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiErode3x3_32f_AC4IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiErode3x3_64f_C1R(const double* pSrc, int srcStep, double* pDst, int dstStep, OvkSize2D roiSize);

#ifdef __cplusplus
}
#endif

#endif
