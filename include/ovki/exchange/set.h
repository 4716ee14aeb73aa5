/* Fills an image with a constant: every pixel with a value for each channel. C3C and C4C fill one channel of three or four, the
   one that pDst points at within the first pixel, and write nothing else. Floats are written as bits, so that every NaN and -0
   arrives as it is.

   Returns ovkErrNullPointer or ovkErrSize (a width or height below 1). */
#ifndef OVKI_SET_H
#define OVKI_SET_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

OvkResult ovkiSet_8u_C1R(uint8_t value, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiSet_8u_C3R(const uint8_t value[3], uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiSet_8u_C4R(const uint8_t value[4], uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiSet_8u_AC4R(const uint8_t value[3], uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiSet_8u_C3CR(uint8_t value, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiSet_8u_C4CR(uint8_t value, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiSet_16u_C1R(uint16_t value, uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiSet_16u_C3R(const uint16_t value[3], uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiSet_16u_C4R(const uint16_t value[4], uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiSet_16u_AC4R(const uint16_t value[3], uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiSet_16u_C3CR(uint16_t value, uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiSet_16u_C4CR(uint16_t value, uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiSet_16s_C1R(int16_t value, int16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiSet_16s_C3R(const int16_t value[3], int16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiSet_16s_C4R(const int16_t value[4], int16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiSet_16s_AC4R(const int16_t value[3], int16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiSet_16s_C3CR(int16_t value, int16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiSet_16s_C4CR(int16_t value, int16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiSet_32s_C1R(int32_t value, int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiSet_32s_C3R(const int32_t value[3], int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiSet_32s_C4R(const int32_t value[4], int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiSet_32s_AC4R(const int32_t value[3], int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiSet_32s_C3CR(int32_t value, int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiSet_32s_C4CR(int32_t value, int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiSet_32f_C1R(float value, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiSet_32f_C3R(const float value[3], float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiSet_32f_C4R(const float value[4], float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiSet_32f_AC4R(const float value[3], float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiSet_32f_C3CR(float value, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiSet_32f_C4CR(float value, float* pDst, int dstStep, OvkSize2D roiSize);

#ifdef __cplusplus
}
#endif

#endif
