/* The sum of maskSize neighbours in a row or in a column, for every channel of every pixel, as a float. The window begins `anchor`
   pixels to the left of its pixel, or above it; the source is read that far around the region, and may not overlap the
   destination. For the mean of a rectangle, see box.h.

   Sums are exact up to a maskSize of 65793 for 8u, 512 for 16s and 256 for 16u. Beyond that, 16u row sums are the exact sum rounded
   once; the others are running sums of floats, whose roundings are carried along the row or down the column.

   Returns ovkErrNullPointer, ovkErrMaskSize (below 1) or ovkErrAnchor (outside the window). An empty region gives
       ovkErrSize       from the 16u row sums, after ovkErrNullPointer, and from the 16u and 16s column sums of C3, first of all;
       ovkErrNoMemory   from the other column sums, last, where its width is below 1;
       ovkOk            otherwise. */
#ifndef OVKI_WINDOWSUM_H
#define OVKI_WINDOWSUM_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

OvkResult ovkiSumWindowRow_8u32f_C1R(const uint8_t* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D dstRoiSize, int maskSize, int anchor);
OvkResult ovkiSumWindowRow_8u32f_C3R(const uint8_t* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D dstRoiSize, int maskSize, int anchor);
OvkResult ovkiSumWindowRow_8u32f_C4R(const uint8_t* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D dstRoiSize, int maskSize, int anchor);

OvkResult ovkiSumWindowRow_16u32f_C1R(const uint16_t* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D dstRoiSize, int maskSize, int anchor);
OvkResult ovkiSumWindowRow_16u32f_C3R(const uint16_t* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D dstRoiSize, int maskSize, int anchor);
OvkResult ovkiSumWindowRow_16u32f_C4R(const uint16_t* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D dstRoiSize, int maskSize, int anchor);

OvkResult ovkiSumWindowRow_16s32f_C1R(const int16_t* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D dstRoiSize, int maskSize, int anchor);
OvkResult ovkiSumWindowRow_16s32f_C3R(const int16_t* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D dstRoiSize, int maskSize, int anchor);
OvkResult ovkiSumWindowRow_16s32f_C4R(const int16_t* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D dstRoiSize, int maskSize, int anchor);

OvkResult ovkiSumWindowColumn_8u32f_C1R(const uint8_t* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D dstRoiSize, int maskSize, int anchor);
OvkResult ovkiSumWindowColumn_8u32f_C3R(const uint8_t* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D dstRoiSize, int maskSize, int anchor);
OvkResult ovkiSumWindowColumn_8u32f_C4R(const uint8_t* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D dstRoiSize, int maskSize, int anchor);

OvkResult ovkiSumWindowColumn_16u32f_C1R(const uint16_t* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D dstRoiSize, int maskSize, int anchor);
OvkResult ovkiSumWindowColumn_16u32f_C3R(const uint16_t* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D dstRoiSize, int maskSize, int anchor);
OvkResult ovkiSumWindowColumn_16u32f_C4R(const uint16_t* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D dstRoiSize, int maskSize, int anchor);

OvkResult ovkiSumWindowColumn_16s32f_C1R(const int16_t* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D dstRoiSize, int maskSize, int anchor);
OvkResult ovkiSumWindowColumn_16s32f_C3R(const int16_t* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D dstRoiSize, int maskSize, int anchor);
OvkResult ovkiSumWindowColumn_16s32f_C4R(const int16_t* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D dstRoiSize, int maskSize, int anchor);

#ifdef __cplusplus
}
#endif

#endif
