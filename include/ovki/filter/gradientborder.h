/* The first derivatives of gradient.h for one channel, with the border supplied, so that a whole image can be filtered.

       int size;
       CHECK(ovkiFilterSobelVertBorderGetBufferSize(roi, ovkMaskW3H3, ovkType8u, ovkType16s, 1, &size));
       uint8_t* buffer = malloc(size);
       ovkiFilterSobelVertBorder_8u16s_C1R(src, srcStep, dst, dstStep, roi, ovkMaskW3H3, ovkBorderReplicate, 0, buffer);

   Sobel and Prewitt are left minus right (Vert), but below minus above (Horiz): atan2(horiz, -vert) is the direction in which it
   gets brighter, clockwise from the right. For Scharr it is atan2(horiz, vert).

   The border is ovkBorderConstant (borderValue), ovkBorderReplicate, one of the two mirrors or ovkBorderInMemory, with any of the
   flags of the sides that go on in memory. The row of a pixel beyond the region is found first, then its column. What a mirror
   throws beyond the opposite side is mirrored again, unless that side is in memory: then it is read there.

   Steps may be negative. 16s and 32f work in place where pDst is pSrc and the steps are equal, with the same results. Nothing is
   allocated. Integer results are those of gradient.h. Floats may differ from its results in the last bits: they are added row by
   row where a window reaches into the border, and column by column elsewhere. They are added row by row everywhere if srcStep is
   below 16, or if a border is supplied and a side of the region is below 2 (with ovkMaskW5H5, below 4).

   Returns ovkErrNullPointer (pBuffer too), ovkErrSize (a width or height below 1), ovkErrStepAlignment (a step that splits an
   element), ovkErrMaskSize (not ovkMaskW3H3; Sobel takes ovkMaskW5H5 too) or ovkErrBadArgument (another border). */
#ifndef OVKI_GRADIENTBORDER_H
#define OVKI_GRADIENTBORDER_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

OvkResult ovkiFilterSobelHorizBorder_8u16s_C1R(const uint8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask, OvkBorderKind borderType, uint8_t borderValue, uint8_t* pBuffer);
OvkResult ovkiFilterSobelHorizBorder_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask, OvkBorderKind borderType, int16_t borderValue, uint8_t* pBuffer);
OvkResult ovkiFilterSobelHorizBorder_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask, OvkBorderKind borderType, float borderValue, uint8_t* pBuffer);
OvkResult ovkiFilterSobelVertBorder_8u16s_C1R(const uint8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask, OvkBorderKind borderType, uint8_t borderValue, uint8_t* pBuffer);
OvkResult ovkiFilterSobelVertBorder_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask, OvkBorderKind borderType, int16_t borderValue, uint8_t* pBuffer);
OvkResult ovkiFilterSobelVertBorder_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask, OvkBorderKind borderType, float borderValue, uint8_t* pBuffer);

OvkResult ovkiFilterScharrHorizMaskBorder_8u16s_C1R(const uint8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask, OvkBorderKind borderType, uint8_t borderValue, uint8_t* pBuffer);
OvkResult ovkiFilterScharrHorizMaskBorder_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask, OvkBorderKind borderType, int16_t borderValue, uint8_t* pBuffer);
OvkResult ovkiFilterScharrHorizMaskBorder_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask, OvkBorderKind borderType, float borderValue, uint8_t* pBuffer);
OvkResult ovkiFilterScharrVertMaskBorder_8u16s_C1R(const uint8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask, OvkBorderKind borderType, uint8_t borderValue, uint8_t* pBuffer);
OvkResult ovkiFilterScharrVertMaskBorder_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask, OvkBorderKind borderType, int16_t borderValue, uint8_t* pBuffer);
OvkResult ovkiFilterScharrVertMaskBorder_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask, OvkBorderKind borderType, float borderValue, uint8_t* pBuffer);

OvkResult ovkiFilterPrewittHorizBorder_8u16s_C1R(const uint8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask, OvkBorderKind borderType, uint8_t borderValue, uint8_t* pBuffer);
OvkResult ovkiFilterPrewittHorizBorder_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask, OvkBorderKind borderType, int16_t borderValue, uint8_t* pBuffer);
OvkResult ovkiFilterPrewittHorizBorder_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask, OvkBorderKind borderType, float borderValue, uint8_t* pBuffer);
OvkResult ovkiFilterPrewittVertBorder_8u16s_C1R(const uint8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask, OvkBorderKind borderType, uint8_t borderValue, uint8_t* pBuffer);
OvkResult ovkiFilterPrewittVertBorder_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask, OvkBorderKind borderType, int16_t borderValue, uint8_t* pBuffer);
OvkResult ovkiFilterPrewittVertBorder_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask, OvkBorderKind borderType, float borderValue, uint8_t* pBuffer);

OvkResult ovkiFilterRobertsDownBorder_8u16s_C1R(const uint8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask, OvkBorderKind borderType, uint8_t borderValue, uint8_t* pBuffer);
OvkResult ovkiFilterRobertsDownBorder_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask, OvkBorderKind borderType, int16_t borderValue, uint8_t* pBuffer);
OvkResult ovkiFilterRobertsDownBorder_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask, OvkBorderKind borderType, float borderValue, uint8_t* pBuffer);
OvkResult ovkiFilterRobertsUpBorder_8u16s_C1R(const uint8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask, OvkBorderKind borderType, uint8_t borderValue, uint8_t* pBuffer);
OvkResult ovkiFilterRobertsUpBorder_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask, OvkBorderKind borderType, int16_t borderValue, uint8_t* pBuffer);
OvkResult ovkiFilterRobertsUpBorder_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask, OvkBorderKind borderType, float borderValue, uint8_t* pBuffer);

/* The size of the buffer. Returns ovkErrNullPointer, ovkErrSize, ovkErrMaskSize, ovkErrDataType (not 8u or 16s to 16s, nor 32f to
   32f), ovkErrChannelCount (not 1) or ovkErrSize (a size beyond an int). All but those of Sobel test the mask first. */
OvkResult ovkiFilterPrewittHorizBorderGetBufferSize(OvkSize2D roiSize, OvkMaskSizeCode mask, OvkDataTypeCode srcDataType, OvkDataTypeCode dstDataType, int numChannels, int* pBufferSize);
OvkResult ovkiFilterPrewittVertBorderGetBufferSize(OvkSize2D roiSize, OvkMaskSizeCode mask, OvkDataTypeCode srcDataType, OvkDataTypeCode dstDataType, int numChannels, int* pBufferSize);
OvkResult ovkiFilterRobertsDownBorderGetBufferSize(OvkSize2D roiSize, OvkMaskSizeCode mask, OvkDataTypeCode srcDataType, OvkDataTypeCode dstDataType, int numChannels, int* pBufferSize);
OvkResult ovkiFilterRobertsUpBorderGetBufferSize(OvkSize2D roiSize, OvkMaskSizeCode mask, OvkDataTypeCode srcDataType, OvkDataTypeCode dstDataType, int numChannels, int* pBufferSize);
OvkResult ovkiFilterScharrHorizMaskBorderGetBufferSize(OvkSize2D roiSize, OvkMaskSizeCode mask, OvkDataTypeCode srcDataType, OvkDataTypeCode dstDataType, int numChannels, int* pBufferSize);
OvkResult ovkiFilterScharrVertMaskBorderGetBufferSize(OvkSize2D roiSize, OvkMaskSizeCode mask, OvkDataTypeCode srcDataType, OvkDataTypeCode dstDataType, int numChannels, int* pBufferSize);
OvkResult ovkiFilterSobelHorizBorderGetBufferSize(OvkSize2D roiSize, OvkMaskSizeCode mask, OvkDataTypeCode srcDataType, OvkDataTypeCode dstDataType, int numChannels, int* pBufferSize);
OvkResult ovkiFilterSobelVertBorderGetBufferSize(OvkSize2D roiSize, OvkMaskSizeCode mask, OvkDataTypeCode srcDataType, OvkDataTypeCode dstDataType, int numChannels, int* pBufferSize);

/* The same for Sobel with the types in the name. */
OvkResult ovkiFilterSobelHorizGetBufferSize_8u16s_C1R(OvkSize2D roiSize, OvkMaskSizeCode mask, int* pBufferSize);
OvkResult ovkiFilterSobelHorizGetBufferSize_32f_C1R(OvkSize2D roiSize, OvkMaskSizeCode mask, int* pBufferSize);
OvkResult ovkiFilterSobelVertGetBufferSize_8u16s_C1R(OvkSize2D roiSize, OvkMaskSizeCode mask, int* pBufferSize);
OvkResult ovkiFilterSobelVertGetBufferSize_32f_C1R(OvkSize2D roiSize, OvkMaskSizeCode mask, int* pBufferSize);

#ifdef __cplusplus
}
#endif

#endif
