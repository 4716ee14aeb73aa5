/* Multiplies colours by their opacity: AlphaPremul by each pixel's own alpha, AlphaPremulC by one alpha for the whole image. The
   highest value of the type stands for opaque, and products are rounded down: colour * alpha / 255 for 8u.

   AC4 has its alpha in the fourth channel and AP4 in the fourth plane. A destination gets the alpha that its colours were
   multiplied by: its pixel's own, or the constant. C4 has four channels of colour.

   An array of planes holds the first pixel of each, and all of them have the same step.

   Returns ovkErrNullPointer (also for a plane) or ovkErrSize (a width or height below 1). */
#ifndef OVKI_PREMULTIPLY_H
#define OVKI_PREMULTIPLY_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

OvkResult ovkiAlphaPremul_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiAlphaPremul_8u_AC4IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiAlphaPremul_8u_AP4R(const uint8_t* const pSrc[4], int srcStep, uint8_t* const pDst[4], int dstStep, OvkSize2D roiSize);
OvkResult ovkiAlphaPremul_8u_AP4IR(uint8_t* const pSrcDst[4], int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiAlphaPremul_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiAlphaPremul_16u_AC4IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiAlphaPremul_16u_AP4R(const uint16_t* const pSrc[4], int srcStep, uint16_t* const pDst[4], int dstStep, OvkSize2D roiSize);
OvkResult ovkiAlphaPremul_16u_AP4IR(uint16_t* const pSrcDst[4], int srcDstStep, OvkSize2D roiSize);

OvkResult ovkiAlphaPremulC_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t alpha, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiAlphaPremulC_8u_C1IR(uint8_t alpha, uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiAlphaPremulC_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t alpha, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiAlphaPremulC_8u_C3IR(uint8_t alpha, uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiAlphaPremulC_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t alpha, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiAlphaPremulC_8u_C4IR(uint8_t alpha, uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiAlphaPremulC_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t alpha, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiAlphaPremulC_8u_AC4IR(uint8_t alpha, uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiAlphaPremulC_8u_AP4R(const uint8_t* const pSrc[4], int srcStep, uint8_t alpha, uint8_t* const pDst[4], int dstStep, OvkSize2D roiSize);
OvkResult ovkiAlphaPremulC_8u_AP4IR(uint8_t alpha, uint8_t* const pSrcDst[4], int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiAlphaPremulC_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t alpha, uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiAlphaPremulC_16u_C1IR(uint16_t alpha, uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiAlphaPremulC_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t alpha, uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiAlphaPremulC_16u_C3IR(uint16_t alpha, uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiAlphaPremulC_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t alpha, uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiAlphaPremulC_16u_C4IR(uint16_t alpha, uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiAlphaPremulC_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t alpha, uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiAlphaPremulC_16u_AC4IR(uint16_t alpha, uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiAlphaPremulC_16u_AP4R(const uint16_t* const pSrc[4], int srcStep, uint16_t alpha, uint16_t* const pDst[4], int dstStep, OvkSize2D roiSize);
OvkResult ovkiAlphaPremulC_16u_AP4IR(uint16_t alpha, uint16_t* const pSrcDst[4], int srcDstStep, OvkSize2D roiSize);

#ifdef __cplusplus
}
#endif

#endif
