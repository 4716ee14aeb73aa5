/* Dilation and erosion by any mask: the maximum or the minimum of the pixels under its bytes that are not 0, channel by channel.
   For a full rectangle no mask is needed: take morphology3x3.h (3 x 3) or extremes.h (any size).

   The rows of the mask follow one another without a gap. It lies on the image as it is written, for dilation too, with its anchor
   on the pixel. No border is made: the source has to go on for anchor.x pixels to the left of the region, for maskSize.width - 1 -
   anchor.x to the right, and likewise above and below. For a whole image, copy it into a larger one with a border first
   (exchange/border.h). Two images with the same pointer and step are filtered in place, except C4.

   To open or close, turn the mask by 180 degrees for the second step, with its anchor at (width - 1 - x, height - 1 - y). Otherwise
   an even or lopsided mask shifts the picture.

   Infinities come out as FLT_MAX or -FLT_MAX, and of two zeros the later one in the order of the mask. In C3 a NaN under a set byte
   wins, as FLT_MAX in a dilation and -FLT_MAX in an erosion. In the other layouts it makes the search start again with the value
   after it, which may come out as an infinity then, and comes out itself if it is under the last set byte.

   Returns ovkErrNullPointer, ovkErrStep (a step below 1), ovkErrSize (a width or height below 1), ovkErrMaskSize (a side below 1),
   ovkErrEmptyMask, ovkErrAnchor (outside the mask), ovkErrStepTooShort (for a row, in the source with all that its windows cover)
   or, in place, ovkErrNoMemory. */
#ifndef OVKI_MORPHOLOGY_H
#define OVKI_MORPHOLOGY_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

OvkResult ovkiDilate_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* pMask, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiDilate_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* pMask, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiDilate_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* pMask, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiDilate_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* pMask, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiDilate_8u_C1IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const uint8_t* pMask, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiDilate_8u_C3IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const uint8_t* pMask, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiDilate_8u_AC4IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const uint8_t* pMask, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiDilate_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* pMask, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiDilate_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* pMask, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiDilate_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* pMask, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiDilate_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* pMask, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiDilate_16u_C1IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const uint8_t* pMask, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiDilate_16u_C3IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const uint8_t* pMask, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiDilate_16u_AC4IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const uint8_t* pMask, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiDilate_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* pMask, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiDilate_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* pMask, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiDilate_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* pMask, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiDilate_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* pMask, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiDilate_32f_C1IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize, const uint8_t* pMask, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiDilate_32f_C3IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize, const uint8_t* pMask, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiDilate_32f_AC4IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize, const uint8_t* pMask, OvkSize2D maskSize, OvkPoint2D anchor);

OvkResult ovkiErode_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* pMask, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiErode_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* pMask, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiErode_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* pMask, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiErode_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* pMask, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiErode_8u_C1IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const uint8_t* pMask, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiErode_8u_C3IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const uint8_t* pMask, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiErode_8u_AC4IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const uint8_t* pMask, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiErode_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* pMask, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiErode_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* pMask, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiErode_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* pMask, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiErode_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* pMask, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiErode_16u_C1IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const uint8_t* pMask, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiErode_16u_C3IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const uint8_t* pMask, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiErode_16u_AC4IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const uint8_t* pMask, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiErode_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* pMask, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiErode_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* pMask, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiErode_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* pMask, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiErode_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* pMask, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiErode_32f_C1IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize, const uint8_t* pMask, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiErode_32f_C3IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize, const uint8_t* pMask, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiErode_32f_AC4IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize, const uint8_t* pMask, OvkSize2D maskSize, OvkPoint2D anchor);

#ifdef __cplusplus
}
#endif

#endif
