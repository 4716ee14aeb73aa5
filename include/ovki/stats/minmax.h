/* Finds the smallest and the largest element of every channel of an image.

   The results have the type of the image: one element for C1, three for C3 and AC4 (whose alpha is not looked at), four for C4.

   Of 32f images without NaN, the smallest element is never told above FLT_MAX nor the largest below -FLT_MAX, even where all are
   infinite. A NaN may come out or not, depending on its place, and can hide any other element: ovkiMinIndx and ovkiMaxIndx pass
   over NaN. Where both zeros are extreme, the sign depends on their places. Equal images give equal results.

   Returns ovkErrNullPointer or ovkErrSize (a width or height below 1). */
#ifndef OVKI_MINMAX_H
#define OVKI_MINMAX_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

OvkResult ovkiMin_8u_C1R(const uint8_t* pSrc, int srcStep, OvkSize2D roiSize, uint8_t* pMin);
OvkResult ovkiMin_8u_C3R(const uint8_t* pSrc, int srcStep, OvkSize2D roiSize, uint8_t* pMin);
OvkResult ovkiMin_8u_C4R(const uint8_t* pSrc, int srcStep, OvkSize2D roiSize, uint8_t* pMin);
OvkResult ovkiMin_8u_AC4R(const uint8_t* pSrc, int srcStep, OvkSize2D roiSize, uint8_t* pMin);
OvkResult ovkiMin_16u_C1R(const uint16_t* pSrc, int srcStep, OvkSize2D roiSize, uint16_t* pMin);
OvkResult ovkiMin_16u_C3R(const uint16_t* pSrc, int srcStep, OvkSize2D roiSize, uint16_t* pMin);
OvkResult ovkiMin_16u_C4R(const uint16_t* pSrc, int srcStep, OvkSize2D roiSize, uint16_t* pMin);
OvkResult ovkiMin_16u_AC4R(const uint16_t* pSrc, int srcStep, OvkSize2D roiSize, uint16_t* pMin);
OvkResult ovkiMin_16s_C1R(const int16_t* pSrc, int srcStep, OvkSize2D roiSize, int16_t* pMin);
OvkResult ovkiMin_16s_C3R(const int16_t* pSrc, int srcStep, OvkSize2D roiSize, int16_t* pMin);
OvkResult ovkiMin_16s_C4R(const int16_t* pSrc, int srcStep, OvkSize2D roiSize, int16_t* pMin);
OvkResult ovkiMin_16s_AC4R(const int16_t* pSrc, int srcStep, OvkSize2D roiSize, int16_t* pMin);
OvkResult ovkiMin_32f_C1R(const float* pSrc, int srcStep, OvkSize2D roiSize, float* pMin);
OvkResult ovkiMin_32f_C3R(const float* pSrc, int srcStep, OvkSize2D roiSize, float* pMin);
OvkResult ovkiMin_32f_C4R(const float* pSrc, int srcStep, OvkSize2D roiSize, float* pMin);
OvkResult ovkiMin_32f_AC4R(const float* pSrc, int srcStep, OvkSize2D roiSize, float* pMin);
OvkResult ovkiMax_8u_C1R(const uint8_t* pSrc, int srcStep, OvkSize2D roiSize, uint8_t* pMax);
OvkResult ovkiMax_8u_C3R(const uint8_t* pSrc, int srcStep, OvkSize2D roiSize, uint8_t* pMax);
OvkResult ovkiMax_8u_C4R(const uint8_t* pSrc, int srcStep, OvkSize2D roiSize, uint8_t* pMax);
OvkResult ovkiMax_8u_AC4R(const uint8_t* pSrc, int srcStep, OvkSize2D roiSize, uint8_t* pMax);
OvkResult ovkiMax_16u_C1R(const uint16_t* pSrc, int srcStep, OvkSize2D roiSize, uint16_t* pMax);
OvkResult ovkiMax_16u_C3R(const uint16_t* pSrc, int srcStep, OvkSize2D roiSize, uint16_t* pMax);
OvkResult ovkiMax_16u_C4R(const uint16_t* pSrc, int srcStep, OvkSize2D roiSize, uint16_t* pMax);
OvkResult ovkiMax_16u_AC4R(const uint16_t* pSrc, int srcStep, OvkSize2D roiSize, uint16_t* pMax);
OvkResult ovkiMax_16s_C1R(const int16_t* pSrc, int srcStep, OvkSize2D roiSize, int16_t* pMax);
OvkResult ovkiMax_16s_C3R(const int16_t* pSrc, int srcStep, OvkSize2D roiSize, int16_t* pMax);
OvkResult ovkiMax_16s_C4R(const int16_t* pSrc, int srcStep, OvkSize2D roiSize, int16_t* pMax);
OvkResult ovkiMax_16s_AC4R(const int16_t* pSrc, int srcStep, OvkSize2D roiSize, int16_t* pMax);
OvkResult ovkiMax_32f_C1R(const float* pSrc, int srcStep, OvkSize2D roiSize, float* pMax);
OvkResult ovkiMax_32f_C3R(const float* pSrc, int srcStep, OvkSize2D roiSize, float* pMax);
OvkResult ovkiMax_32f_C4R(const float* pSrc, int srcStep, OvkSize2D roiSize, float* pMax);
OvkResult ovkiMax_32f_AC4R(const float* pSrc, int srcStep, OvkSize2D roiSize, float* pMax);
OvkResult ovkiMinMax_8u_C1R(const uint8_t* pSrc, int srcStep, OvkSize2D roiSize, uint8_t* pMin, uint8_t* pMax);
OvkResult ovkiMinMax_8u_C3R(const uint8_t* pSrc, int srcStep, OvkSize2D roiSize, uint8_t* pMin, uint8_t* pMax);
OvkResult ovkiMinMax_8u_C4R(const uint8_t* pSrc, int srcStep, OvkSize2D roiSize, uint8_t* pMin, uint8_t* pMax);
OvkResult ovkiMinMax_8u_AC4R(const uint8_t* pSrc, int srcStep, OvkSize2D roiSize, uint8_t* pMin, uint8_t* pMax);
OvkResult ovkiMinMax_16u_C1R(const uint16_t* pSrc, int srcStep, OvkSize2D roiSize, uint16_t* pMin, uint16_t* pMax);
OvkResult ovkiMinMax_16u_C3R(const uint16_t* pSrc, int srcStep, OvkSize2D roiSize, uint16_t* pMin, uint16_t* pMax);
OvkResult ovkiMinMax_16u_C4R(const uint16_t* pSrc, int srcStep, OvkSize2D roiSize, uint16_t* pMin, uint16_t* pMax);
OvkResult ovkiMinMax_16u_AC4R(const uint16_t* pSrc, int srcStep, OvkSize2D roiSize, uint16_t* pMin, uint16_t* pMax);
OvkResult ovkiMinMax_16s_C1R(const int16_t* pSrc, int srcStep, OvkSize2D roiSize, int16_t* pMin, int16_t* pMax);
OvkResult ovkiMinMax_16s_C3R(const int16_t* pSrc, int srcStep, OvkSize2D roiSize, int16_t* pMin, int16_t* pMax);
OvkResult ovkiMinMax_16s_C4R(const int16_t* pSrc, int srcStep, OvkSize2D roiSize, int16_t* pMin, int16_t* pMax);
OvkResult ovkiMinMax_16s_AC4R(const int16_t* pSrc, int srcStep, OvkSize2D roiSize, int16_t* pMin, int16_t* pMax);
OvkResult ovkiMinMax_32f_C1R(const float* pSrc, int srcStep, OvkSize2D roiSize, float* pMin, float* pMax);
OvkResult ovkiMinMax_32f_C3R(const float* pSrc, int srcStep, OvkSize2D roiSize, float* pMin, float* pMax);
OvkResult ovkiMinMax_32f_C4R(const float* pSrc, int srcStep, OvkSize2D roiSize, float* pMin, float* pMax);
OvkResult ovkiMinMax_32f_AC4R(const float* pSrc, int srcStep, OvkSize2D roiSize, float* pMin, float* pMax);

#ifdef __cplusplus
}
#endif

#endif
