/* Finds the smallest or the largest element of every channel of an image, and where it stands.

   For every channel the element itself goes to pMin or pMax, and its column and row to pIndexX and pIndexY, counted from the first
   pixel of the region: one entry each for C1, three for C3 and AC4 (whose alpha is not looked at), four for C4. Of equal elements
   the first one is told, in the order of the rows. NaNs are passed over; a 32f channel of nothing else gives NaN at (0, 0).

   Returns ovkErrNullPointer or ovkErrSize (a width or height below 1). */
#ifndef OVKI_MINMAXINDX_H
#define OVKI_MINMAXINDX_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

OvkResult ovkiMinIndx_8u_C1R(const uint8_t* pSrc, int srcStep, OvkSize2D roiSize, uint8_t* pMin, int* pIndexX, int* pIndexY);
OvkResult ovkiMinIndx_8u_C3R(const uint8_t* pSrc, int srcStep, OvkSize2D roiSize, uint8_t* pMin, int* pIndexX, int* pIndexY);
OvkResult ovkiMinIndx_8u_C4R(const uint8_t* pSrc, int srcStep, OvkSize2D roiSize, uint8_t* pMin, int* pIndexX, int* pIndexY);
OvkResult ovkiMinIndx_8u_AC4R(const uint8_t* pSrc, int srcStep, OvkSize2D roiSize, uint8_t* pMin, int* pIndexX, int* pIndexY);
OvkResult ovkiMinIndx_16u_C1R(const uint16_t* pSrc, int srcStep, OvkSize2D roiSize, uint16_t* pMin, int* pIndexX, int* pIndexY);
OvkResult ovkiMinIndx_16u_C3R(const uint16_t* pSrc, int srcStep, OvkSize2D roiSize, uint16_t* pMin, int* pIndexX, int* pIndexY);
OvkResult ovkiMinIndx_16u_C4R(const uint16_t* pSrc, int srcStep, OvkSize2D roiSize, uint16_t* pMin, int* pIndexX, int* pIndexY);
OvkResult ovkiMinIndx_16u_AC4R(const uint16_t* pSrc, int srcStep, OvkSize2D roiSize, uint16_t* pMin, int* pIndexX, int* pIndexY);
OvkResult ovkiMinIndx_16s_C1R(const int16_t* pSrc, int srcStep, OvkSize2D roiSize, int16_t* pMin, int* pIndexX, int* pIndexY);
OvkResult ovkiMinIndx_16s_C3R(const int16_t* pSrc, int srcStep, OvkSize2D roiSize, int16_t* pMin, int* pIndexX, int* pIndexY);
OvkResult ovkiMinIndx_16s_C4R(const int16_t* pSrc, int srcStep, OvkSize2D roiSize, int16_t* pMin, int* pIndexX, int* pIndexY);
OvkResult ovkiMinIndx_16s_AC4R(const int16_t* pSrc, int srcStep, OvkSize2D roiSize, int16_t* pMin, int* pIndexX, int* pIndexY);
OvkResult ovkiMinIndx_32f_C1R(const float* pSrc, int srcStep, OvkSize2D roiSize, float* pMin, int* pIndexX, int* pIndexY);
OvkResult ovkiMinIndx_32f_C3R(const float* pSrc, int srcStep, OvkSize2D roiSize, float* pMin, int* pIndexX, int* pIndexY);
OvkResult ovkiMinIndx_32f_C4R(const float* pSrc, int srcStep, OvkSize2D roiSize, float* pMin, int* pIndexX, int* pIndexY);
OvkResult ovkiMinIndx_32f_AC4R(const float* pSrc, int srcStep, OvkSize2D roiSize, float* pMin, int* pIndexX, int* pIndexY);
OvkResult ovkiMaxIndx_8u_C1R(const uint8_t* pSrc, int srcStep, OvkSize2D roiSize, uint8_t* pMax, int* pIndexX, int* pIndexY);
OvkResult ovkiMaxIndx_8u_C3R(const uint8_t* pSrc, int srcStep, OvkSize2D roiSize, uint8_t* pMax, int* pIndexX, int* pIndexY);
OvkResult ovkiMaxIndx_8u_C4R(const uint8_t* pSrc, int srcStep, OvkSize2D roiSize, uint8_t* pMax, int* pIndexX, int* pIndexY);
OvkResult ovkiMaxIndx_8u_AC4R(const uint8_t* pSrc, int srcStep, OvkSize2D roiSize, uint8_t* pMax, int* pIndexX, int* pIndexY);
OvkResult ovkiMaxIndx_16u_C1R(const uint16_t* pSrc, int srcStep, OvkSize2D roiSize, uint16_t* pMax, int* pIndexX, int* pIndexY);
OvkResult ovkiMaxIndx_16u_C3R(const uint16_t* pSrc, int srcStep, OvkSize2D roiSize, uint16_t* pMax, int* pIndexX, int* pIndexY);
OvkResult ovkiMaxIndx_16u_C4R(const uint16_t* pSrc, int srcStep, OvkSize2D roiSize, uint16_t* pMax, int* pIndexX, int* pIndexY);
OvkResult ovkiMaxIndx_16u_AC4R(const uint16_t* pSrc, int srcStep, OvkSize2D roiSize, uint16_t* pMax, int* pIndexX, int* pIndexY);
OvkResult ovkiMaxIndx_16s_C1R(const int16_t* pSrc, int srcStep, OvkSize2D roiSize, int16_t* pMax, int* pIndexX, int* pIndexY);
OvkResult ovkiMaxIndx_16s_C3R(const int16_t* pSrc, int srcStep, OvkSize2D roiSize, int16_t* pMax, int* pIndexX, int* pIndexY);
OvkResult ovkiMaxIndx_16s_C4R(const int16_t* pSrc, int srcStep, OvkSize2D roiSize, int16_t* pMax, int* pIndexX, int* pIndexY);
OvkResult ovkiMaxIndx_16s_AC4R(const int16_t* pSrc, int srcStep, OvkSize2D roiSize, int16_t* pMax, int* pIndexX, int* pIndexY);
OvkResult ovkiMaxIndx_32f_C1R(const float* pSrc, int srcStep, OvkSize2D roiSize, float* pMax, int* pIndexX, int* pIndexY);
OvkResult ovkiMaxIndx_32f_C3R(const float* pSrc, int srcStep, OvkSize2D roiSize, float* pMax, int* pIndexX, int* pIndexY);
OvkResult ovkiMaxIndx_32f_C4R(const float* pSrc, int srcStep, OvkSize2D roiSize, float* pMax, int* pIndexX, int* pIndexY);
OvkResult ovkiMaxIndx_32f_AC4R(const float* pSrc, int srcStep, OvkSize2D roiSize, float* pMax, int* pIndexX, int* pIndexY);

#ifdef __cplusplus
}
#endif

#endif
