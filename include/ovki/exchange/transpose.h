/* Transposes an image: row y becomes column y. roiSize is the size of the source; the destination is as wide as the source is high,
   and as high as it is wide.

   Elements are moved as bits. In place (I), and where source and destination are the very same image, it has to be square.
   Otherwise they may not overlap.

   Returns ovkErrNullPointer or ovkErrSize (a width or height below 1, or different ones in place). */
#ifndef OVKI_TRANSPOSE_H
#define OVKI_TRANSPOSE_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

OvkResult ovkiTranspose_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiTranspose_8u_C1IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiTranspose_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiTranspose_8u_C3IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiTranspose_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiTranspose_8u_C4IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiTranspose_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiTranspose_16u_C1IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiTranspose_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiTranspose_16u_C3IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiTranspose_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiTranspose_16u_C4IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiTranspose_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiTranspose_16s_C1IR(int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiTranspose_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiTranspose_16s_C3IR(int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiTranspose_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiTranspose_16s_C4IR(int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiTranspose_32s_C1R(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiTranspose_32s_C1IR(int32_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiTranspose_32s_C3R(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiTranspose_32s_C3IR(int32_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiTranspose_32s_C4R(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiTranspose_32s_C4IR(int32_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiTranspose_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiTranspose_32f_C1IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiTranspose_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiTranspose_32f_C3IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiTranspose_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiTranspose_32f_C4IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize);

#ifdef __cplusplus
}
#endif

#endif
