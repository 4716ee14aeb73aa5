/* The box filter for a whole image: every pixel becomes the mean of a mask around it, and what the mask covers outside the region
   is supplied. (box.h has an anchor, needs no buffer, reads those pixels from memory, and rounds by other rules; smooth.h compares
   the ways to smooth.)

       int size;
       CHECK(ovkiFilterBoxBorderGetBufferSize(roi, mask, ovkType8u, 3, &size));  // AC4 counts as 4 channels
       uint8_t* buffer = malloc(size);
       ovkiFilterBoxBorder_8u_C3R(src, srcStep, dst, dstStep, roi, mask, ovkBorderReplicate, value, buffer);

   The mask reaches (width - 1) / 2 columns to the left and (height - 1) / 2 rows up, and the rest to the right and down. The border
   is ovkBorderConstant, with pBorderValue, or ovkBorderReplicate, each with flags for the sides that are read from memory; or
   ovkBorderInMemory. With all four flags the kind is not looked at. Where pSrc is pDst the call works in place, with dstStep. The
   buffer may lie at any address, and nothing is allocated.

   With S the sum and r the float 1 / area, 32f gives r * S, and 8u and 16u give r * S + 0.5 cut off, all computed in floats and
   held within the type. 16s gives the exact mean, cut off toward zero, and under a mask of more than 65535 cells r * S cut off.
   There are three exceptions:
   - 8u C1 rounds the mean of 3 x 3 down;
   - 16s C4 and AC4 then add 32768 to every sample and take it off the mean, which changes how the floats round;
   - 32f C1 adds up each 7 x 7 window by itself.
   In place these exceptions hold only in the bands along the sides, whose masks reach beyond the region, and in an interior that
   has no more rows than the longer side of the mask; and nowhere if all four sides are in memory.

   The sums of integers are exact: for 8u while (width + 1) * height of the mask is at most 65793, for 16u up to 32768 cells and
   for 16s up to 65535. Under larger masks and in 32f, S is a running sum of floats, which starts anew in the interior and in each
   of the four bands. In 32f the rounding of large values stays in it, and a NaN or an infinity spoils pixels to the right and below
   that it is far from; box.h names two filters without such a trace, which need the border in memory. A 1 x 1 mask copies.

   The filters return ovkErrNullPointer (pBorderValue too, with any border), ovkErrStep (a step below 1), ovkErrSize (a width or
   height below 1), ovkErrMaskSize (the same of the mask, or one that is not narrower and lower than the region) or
   ovkErrBorderType.
   The query returns ovkErrNullPointer, ovkErrSize, ovkErrMaskSize, ovkErrDataType, ovkErrChannelCount (not 1, 3 or 4), or
   ovkErrSize for a size beyond an int. */
#ifndef OVKI_BOXBORDER_H
#define OVKI_BOXBORDER_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

OvkResult ovkiFilterBoxBorderGetBufferSize(OvkSize2D roiSize, OvkSize2D maskSize, OvkDataTypeCode dataType, int numChannels, int* pBufferSize);

OvkResult ovkiFilterBoxBorder_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkBorderKind borderType, const uint8_t* pBorderValue, uint8_t* pBuffer);
OvkResult ovkiFilterBoxBorder_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkBorderKind borderType, const uint8_t pBorderValue[3], uint8_t* pBuffer);
OvkResult ovkiFilterBoxBorder_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkBorderKind borderType, const uint8_t pBorderValue[4], uint8_t* pBuffer);
OvkResult ovkiFilterBoxBorder_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkBorderKind borderType, const uint8_t pBorderValue[3], uint8_t* pBuffer);

OvkResult ovkiFilterBoxBorder_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkBorderKind borderType, const uint16_t* pBorderValue, uint8_t* pBuffer);
OvkResult ovkiFilterBoxBorder_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkBorderKind borderType, const uint16_t pBorderValue[3], uint8_t* pBuffer);
OvkResult ovkiFilterBoxBorder_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkBorderKind borderType, const uint16_t pBorderValue[4], uint8_t* pBuffer);
OvkResult ovkiFilterBoxBorder_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkBorderKind borderType, const uint16_t pBorderValue[3], uint8_t* pBuffer);

OvkResult ovkiFilterBoxBorder_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkBorderKind borderType, const int16_t* pBorderValue, uint8_t* pBuffer);
OvkResult ovkiFilterBoxBorder_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkBorderKind borderType, const int16_t pBorderValue[3], uint8_t* pBuffer);
OvkResult ovkiFilterBoxBorder_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkBorderKind borderType, const int16_t pBorderValue[4], uint8_t* pBuffer);
OvkResult ovkiFilterBoxBorder_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkBorderKind borderType, const int16_t pBorderValue[3], uint8_t* pBuffer);

OvkResult ovkiFilterBoxBorder_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkBorderKind borderType, const float* pBorderValue, uint8_t* pBuffer);
OvkResult ovkiFilterBoxBorder_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkBorderKind borderType, const float pBorderValue[3], uint8_t* pBuffer);
OvkResult ovkiFilterBoxBorder_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkBorderKind borderType, const float pBorderValue[4], uint8_t* pBuffer);
OvkResult ovkiFilterBoxBorder_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkBorderKind borderType, const float pBorderValue[3], uint8_t* pBuffer);

#ifdef __cplusplus
}
#endif

#endif
