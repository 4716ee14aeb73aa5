/* Adds random numbers to an image in place: each channel value gets its own, in the order of the pixels; the alpha of AC4 gets none.

   AddRandUniform: evenly distributed from low to high, rounded to nearest for integers (toward zero where a C1 image is one pixel
   wide). AddRandGauss: normally distributed around mean with the standard deviation stdDev, cut off toward zero for integers, so
   that deviations of 1, 2 and 3 around 0 come out as 0.68, 1.64 and 2.63. Where that matters, add the noise to 32f and convert the
   sum. Integer results are held within the type's range.

   The numbers follow from *pSeed alone: the same seed gives the same noise. The call leaves a new seed there for the next one.

   Returns ovkErrNullPointer, ovkErrSize (a width or height below 1; of C3 and C4, the width is checked before the pointers) or
   ovkErrStep (a step below 1). */
#ifndef OVKI_NOISE_H
#define OVKI_NOISE_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

OvkResult ovkiAddRandUniform_Direct_8u_C1IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, uint8_t low, uint8_t high, unsigned int* pSeed);
OvkResult ovkiAddRandUniform_Direct_8u_C3IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, uint8_t low, uint8_t high, unsigned int* pSeed);
OvkResult ovkiAddRandUniform_Direct_8u_C4IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, uint8_t low, uint8_t high, unsigned int* pSeed);
OvkResult ovkiAddRandUniform_Direct_8u_AC4IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, uint8_t low, uint8_t high, unsigned int* pSeed);
OvkResult ovkiAddRandUniform_Direct_16u_C1IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, uint16_t low, uint16_t high, unsigned int* pSeed);
OvkResult ovkiAddRandUniform_Direct_16u_C3IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, uint16_t low, uint16_t high, unsigned int* pSeed);
OvkResult ovkiAddRandUniform_Direct_16u_C4IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, uint16_t low, uint16_t high, unsigned int* pSeed);
OvkResult ovkiAddRandUniform_Direct_16u_AC4IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, uint16_t low, uint16_t high, unsigned int* pSeed);
OvkResult ovkiAddRandUniform_Direct_16s_C1IR(int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int16_t low, int16_t high, unsigned int* pSeed);
OvkResult ovkiAddRandUniform_Direct_16s_C3IR(int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int16_t low, int16_t high, unsigned int* pSeed);
OvkResult ovkiAddRandUniform_Direct_16s_C4IR(int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int16_t low, int16_t high, unsigned int* pSeed);
OvkResult ovkiAddRandUniform_Direct_16s_AC4IR(int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int16_t low, int16_t high, unsigned int* pSeed);
OvkResult ovkiAddRandUniform_Direct_32f_C1IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize, float low, float high, unsigned int* pSeed);
OvkResult ovkiAddRandUniform_Direct_32f_C3IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize, float low, float high, unsigned int* pSeed);
OvkResult ovkiAddRandUniform_Direct_32f_C4IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize, float low, float high, unsigned int* pSeed);
OvkResult ovkiAddRandUniform_Direct_32f_AC4IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize, float low, float high, unsigned int* pSeed);

OvkResult ovkiAddRandGauss_Direct_8u_C1IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, uint8_t mean, uint8_t stdDev, unsigned int* pSeed);
OvkResult ovkiAddRandGauss_Direct_8u_C3IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, uint8_t mean, uint8_t stdDev, unsigned int* pSeed);
OvkResult ovkiAddRandGauss_Direct_8u_C4IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, uint8_t mean, uint8_t stdDev, unsigned int* pSeed);
OvkResult ovkiAddRandGauss_Direct_8u_AC4IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, uint8_t mean, uint8_t stdDev, unsigned int* pSeed);
OvkResult ovkiAddRandGauss_Direct_16u_C1IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, uint16_t mean, uint16_t stdDev, unsigned int* pSeed);
OvkResult ovkiAddRandGauss_Direct_16u_C3IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, uint16_t mean, uint16_t stdDev, unsigned int* pSeed);
OvkResult ovkiAddRandGauss_Direct_16u_C4IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, uint16_t mean, uint16_t stdDev, unsigned int* pSeed);
OvkResult ovkiAddRandGauss_Direct_16u_AC4IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, uint16_t mean, uint16_t stdDev, unsigned int* pSeed);
OvkResult ovkiAddRandGauss_Direct_16s_C1IR(int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int16_t mean, int16_t stdDev, unsigned int* pSeed);
OvkResult ovkiAddRandGauss_Direct_16s_C3IR(int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int16_t mean, int16_t stdDev, unsigned int* pSeed);
OvkResult ovkiAddRandGauss_Direct_16s_C4IR(int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int16_t mean, int16_t stdDev, unsigned int* pSeed);
OvkResult ovkiAddRandGauss_Direct_16s_AC4IR(int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int16_t mean, int16_t stdDev, unsigned int* pSeed);
OvkResult ovkiAddRandGauss_Direct_32f_C1IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize, float mean, float stdDev, unsigned int* pSeed);
OvkResult ovkiAddRandGauss_Direct_32f_C3IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize, float mean, float stdDev, unsigned int* pSeed);
OvkResult ovkiAddRandGauss_Direct_32f_C4IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize, float mean, float stdDev, unsigned int* pSeed);
OvkResult ovkiAddRandGauss_Direct_32f_AC4IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize, float mean, float stdDev, unsigned int* pSeed);

#ifdef __cplusplus
}
#endif

#endif
