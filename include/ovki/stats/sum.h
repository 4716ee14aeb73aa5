/* Adds up the elements of every channel of an image, or gives their mean.

   pSum and pMean get one double for every channel: one for C1, three for C3 and AC4 (whose alpha is not looked at), four for C4.
   Sums of integers are exact. For 32f the hint chooses: ovkPreferAccuracy adds in double precision; any other value, the fast
   way, adds every row in single precision, or parts of it where it is wider than 65536 pixels, and the rows in double. Equal images
   give equal sums wherever they lie in memory. For the sums under a mask, multiply by an image of 0 and 1 with ovkiDotProd
   (dotproduct.h); those of integers are exact.

   Round a mean before you make it an integer: with several channels, that of a flat image can lie a hair below its level, as
   99.99999999999999 for 100.

   The standard deviation of n pixels is sqrt(fmax(0, L2 * L2 / n - mean * mean)), with their L2 norm (norm.h). Where all are equal,
   rounding may take the difference below 0 or above it, and leave a deviation of 0.001 for 16u: compare it with a small number, or
   ask minmax.h, before you divide by it. For 32f, get both with ovkPreferAccuracy.

   Returns ovkErrNullPointer or ovkErrSize (a width or height below 1). */
#ifndef OVKI_SUM_H
#define OVKI_SUM_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

OvkResult ovkiSum_8u_C1R(const uint8_t* pSrc, int srcStep, OvkSize2D roiSize, double* pSum);
OvkResult ovkiSum_8u_C3R(const uint8_t* pSrc, int srcStep, OvkSize2D roiSize, double* pSum);
OvkResult ovkiSum_8u_C4R(const uint8_t* pSrc, int srcStep, OvkSize2D roiSize, double* pSum);
OvkResult ovkiSum_8u_AC4R(const uint8_t* pSrc, int srcStep, OvkSize2D roiSize, double* pSum);
OvkResult ovkiSum_16u_C1R(const uint16_t* pSrc, int srcStep, OvkSize2D roiSize, double* pSum);
OvkResult ovkiSum_16u_C3R(const uint16_t* pSrc, int srcStep, OvkSize2D roiSize, double* pSum);
OvkResult ovkiSum_16u_C4R(const uint16_t* pSrc, int srcStep, OvkSize2D roiSize, double* pSum);
OvkResult ovkiSum_16u_AC4R(const uint16_t* pSrc, int srcStep, OvkSize2D roiSize, double* pSum);
OvkResult ovkiSum_16s_C1R(const int16_t* pSrc, int srcStep, OvkSize2D roiSize, double* pSum);
OvkResult ovkiSum_16s_C3R(const int16_t* pSrc, int srcStep, OvkSize2D roiSize, double* pSum);
OvkResult ovkiSum_16s_C4R(const int16_t* pSrc, int srcStep, OvkSize2D roiSize, double* pSum);
OvkResult ovkiSum_16s_AC4R(const int16_t* pSrc, int srcStep, OvkSize2D roiSize, double* pSum);
OvkResult ovkiSum_32f_C1R(const float* pSrc, int srcStep, OvkSize2D roiSize, double* pSum, OvkPrecisionHint hint);
OvkResult ovkiSum_32f_C3R(const float* pSrc, int srcStep, OvkSize2D roiSize, double* pSum, OvkPrecisionHint hint);
OvkResult ovkiSum_32f_C4R(const float* pSrc, int srcStep, OvkSize2D roiSize, double* pSum, OvkPrecisionHint hint);
OvkResult ovkiSum_32f_AC4R(const float* pSrc, int srcStep, OvkSize2D roiSize, double* pSum, OvkPrecisionHint hint);
OvkResult ovkiMean_8u_C1R(const uint8_t* pSrc, int srcStep, OvkSize2D roiSize, double* pMean);
OvkResult ovkiMean_8u_C3R(const uint8_t* pSrc, int srcStep, OvkSize2D roiSize, double* pMean);
OvkResult ovkiMean_8u_C4R(const uint8_t* pSrc, int srcStep, OvkSize2D roiSize, double* pMean);
OvkResult ovkiMean_8u_AC4R(const uint8_t* pSrc, int srcStep, OvkSize2D roiSize, double* pMean);
OvkResult ovkiMean_16u_C1R(const uint16_t* pSrc, int srcStep, OvkSize2D roiSize, double* pMean);
OvkResult ovkiMean_16u_C3R(const uint16_t* pSrc, int srcStep, OvkSize2D roiSize, double* pMean);
OvkResult ovkiMean_16u_C4R(const uint16_t* pSrc, int srcStep, OvkSize2D roiSize, double* pMean);
OvkResult ovkiMean_16u_AC4R(const uint16_t* pSrc, int srcStep, OvkSize2D roiSize, double* pMean);
OvkResult ovkiMean_16s_C1R(const int16_t* pSrc, int srcStep, OvkSize2D roiSize, double* pMean);
OvkResult ovkiMean_16s_C3R(const int16_t* pSrc, int srcStep, OvkSize2D roiSize, double* pMean);
OvkResult ovkiMean_16s_C4R(const int16_t* pSrc, int srcStep, OvkSize2D roiSize, double* pMean);
OvkResult ovkiMean_16s_AC4R(const int16_t* pSrc, int srcStep, OvkSize2D roiSize, double* pMean);
OvkResult ovkiMean_32f_C1R(const float* pSrc, int srcStep, OvkSize2D roiSize, double* pMean, OvkPrecisionHint hint);
OvkResult ovkiMean_32f_C3R(const float* pSrc, int srcStep, OvkSize2D roiSize, double* pMean, OvkPrecisionHint hint);
OvkResult ovkiMean_32f_C4R(const float* pSrc, int srcStep, OvkSize2D roiSize, double* pMean, OvkPrecisionHint hint);
OvkResult ovkiMean_32f_AC4R(const float* pSrc, int srcStep, OvkSize2D roiSize, double* pMean, OvkPrecisionHint hint);

#ifdef __cplusplus
}
#endif

#endif
