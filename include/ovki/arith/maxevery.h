/* Combines two images to the larger or the smaller of both elements at every place.

   MaxEvery leaves in pSrcDst the larger of pSrc and pSrcDst, MinEvery the smaller. Of floats, the element of pSrcDst stays
   where either is NaN or both are 0.

   Returns ovkErrNullPointer, ovkErrSize (a width or height below 1) or ovkErrStep (a step below 1). */
#ifndef OVKI_MAXEVERY_H
#define OVKI_MAXEVERY_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

OvkResult ovkiMaxEvery_8u_C1IR(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMaxEvery_8u_C3IR(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMaxEvery_8u_C4IR(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMaxEvery_8u_AC4IR(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMaxEvery_16u_C1IR(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMaxEvery_16u_C3IR(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMaxEvery_16u_C4IR(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMaxEvery_16u_AC4IR(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMaxEvery_16s_C1IR(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMaxEvery_16s_C3IR(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMaxEvery_16s_C4IR(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMaxEvery_16s_AC4IR(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMaxEvery_32f_C1IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMaxEvery_32f_C3IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMaxEvery_32f_C4IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMaxEvery_32f_AC4IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMinEvery_8u_C1IR(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMinEvery_8u_C3IR(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMinEvery_8u_C4IR(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMinEvery_8u_AC4IR(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMinEvery_16u_C1IR(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMinEvery_16u_C3IR(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMinEvery_16u_C4IR(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMinEvery_16u_AC4IR(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMinEvery_16s_C1IR(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMinEvery_16s_C3IR(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMinEvery_16s_C4IR(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMinEvery_16s_AC4IR(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMinEvery_32f_C1IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMinEvery_32f_C3IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMinEvery_32f_C4IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMinEvery_32f_AC4IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, OvkSize2D roiSize);

#ifdef __cplusplus
}
#endif

#endif
