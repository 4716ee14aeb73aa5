/* The absolute value of every element. That of the lowest 16s value, -32768, is 32767; of a float only the sign is cleared.

   C1 and C3 round a step down to whole elements.

   Returns ovkErrNullPointer, ovkErrSize (a width or height below 1) or ovkErrStep (a step below 1). */
#ifndef OVKI_ABS_H
#define OVKI_ABS_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

OvkResult ovkiAbs_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiAbs_16s_C1IR(int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiAbs_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiAbs_16s_C3IR(int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiAbs_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiAbs_16s_C4IR(int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiAbs_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiAbs_16s_AC4IR(int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiAbs_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiAbs_32f_C1IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiAbs_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiAbs_32f_C3IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiAbs_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiAbs_32f_C4IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiAbs_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiAbs_32f_AC4IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize);

#ifdef __cplusplus
}
#endif

#endif
