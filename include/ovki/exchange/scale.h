/* Scales the range of one element type to that of another: the lowest value becomes the lowest, the highest becomes the highest,
   and everything between lies on the straight line. The range of 32f is vMin to vMax.

   To 8u from 16u, 16s and 32s, ovkPreferAccuracy gives the nearest value, and every other hint a faster result that differs from it
   by 1 at most. From 32f, results are rounded to the nearest, halves to even; what is outside vMin to vMax becomes the nearer end,
   and NaN becomes vMax.

   To show a part of the range as bytes (window and level), convert to 32f (convert.h) and scale with its ends as vMin and vMax,
   such as -160 and 240 for 16s.

   The images may not overlap.

   Returns ovkErrScaleRange (32f only, and before anything else: vMax is not above vMin, or farther than the largest float; NaN
   passes), ovkErrNullPointer, ovkErrSize (a width or height below 1) or ovkErrStep (a step below 1). */
#ifndef OVKI_SCALE_H
#define OVKI_SCALE_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

OvkResult ovkiScale_8u16u_C1R(const uint8_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiScale_8u16u_C3R(const uint8_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiScale_8u16u_C4R(const uint8_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiScale_8u16u_AC4R(const uint8_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiScale_8u16s_C1R(const uint8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiScale_8u16s_C3R(const uint8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiScale_8u16s_C4R(const uint8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiScale_8u16s_AC4R(const uint8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiScale_8u32s_C1R(const uint8_t* pSrc, int srcStep, int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiScale_8u32s_C3R(const uint8_t* pSrc, int srcStep, int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiScale_8u32s_C4R(const uint8_t* pSrc, int srcStep, int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiScale_8u32s_AC4R(const uint8_t* pSrc, int srcStep, int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiScale_8u32f_C1R(const uint8_t* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, float vMin, float vMax);
OvkResult ovkiScale_8u32f_C3R(const uint8_t* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, float vMin, float vMax);
OvkResult ovkiScale_8u32f_C4R(const uint8_t* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, float vMin, float vMax);
OvkResult ovkiScale_8u32f_AC4R(const uint8_t* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, float vMin, float vMax);
OvkResult ovkiScale_16u8u_C1R(const uint16_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkPrecisionHint hint);
OvkResult ovkiScale_16u8u_C3R(const uint16_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkPrecisionHint hint);
OvkResult ovkiScale_16u8u_C4R(const uint16_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkPrecisionHint hint);
OvkResult ovkiScale_16u8u_AC4R(const uint16_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkPrecisionHint hint);
OvkResult ovkiScale_16s8u_C1R(const int16_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkPrecisionHint hint);
OvkResult ovkiScale_16s8u_C3R(const int16_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkPrecisionHint hint);
OvkResult ovkiScale_16s8u_C4R(const int16_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkPrecisionHint hint);
OvkResult ovkiScale_16s8u_AC4R(const int16_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkPrecisionHint hint);
OvkResult ovkiScale_32s8u_C1R(const int32_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkPrecisionHint hint);
OvkResult ovkiScale_32s8u_C3R(const int32_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkPrecisionHint hint);
OvkResult ovkiScale_32s8u_C4R(const int32_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkPrecisionHint hint);
OvkResult ovkiScale_32s8u_AC4R(const int32_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkPrecisionHint hint);
OvkResult ovkiScale_32f8u_C1R(const float* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, float vMin, float vMax);
OvkResult ovkiScale_32f8u_C3R(const float* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, float vMin, float vMax);
OvkResult ovkiScale_32f8u_C4R(const float* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, float vMin, float vMax);
OvkResult ovkiScale_32f8u_AC4R(const float* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, float vMin, float vMax);

#ifdef __cplusplus
}
#endif

#endif
