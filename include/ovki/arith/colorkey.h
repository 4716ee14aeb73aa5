/* Puts a second image in the place of a key colour. CompColorKey takes every pixel of the first image that has the key colour
   from the second image instead; a pixel has it when all its channels are equal to the key's, the fourth of C4 too.

   AlphaCompColorKey does the same for the colours, and composes all other pixels of the two images by composeOp, one of the
   operators from ovkComposeOver to ovkComposePlus (compose.h), with alpha1 as the opacity of the first image and alpha2 as that
   of the second. The key has four values, which are compared with the first image's alpha too. The destination's alpha stays as
   it is.

   CompColorKey returns ovkErrNullPointer, ovkErrSize (a width or height below 1) or ovkErrStep (a step below 1);
   AlphaCompColorKey returns ovkErrNullPointer, ovkErrSize or ovkErrComposeOp. */
#ifndef OVKI_COLORKEY_H
#define OVKI_COLORKEY_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

OvkResult ovkiCompColorKey_8u_C1R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, OvkSize2D roiSize, uint8_t colorKey);
OvkResult ovkiCompColorKey_16u_C1R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, OvkSize2D roiSize, uint16_t colorKey);
OvkResult ovkiCompColorKey_16s_C1R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, int16_t* pDst, int dstStep, OvkSize2D roiSize, int16_t colorKey);
OvkResult ovkiCompColorKey_8u_C3R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t pColorKey[3]);
OvkResult ovkiCompColorKey_16u_C3R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, OvkSize2D roiSize, const uint16_t pColorKey[3]);
OvkResult ovkiCompColorKey_16s_C3R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, int16_t* pDst, int dstStep, OvkSize2D roiSize, const int16_t pColorKey[3]);
OvkResult ovkiCompColorKey_8u_C4R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t pColorKey[4]);
OvkResult ovkiCompColorKey_16u_C4R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, OvkSize2D roiSize, const uint16_t pColorKey[4]);
OvkResult ovkiCompColorKey_16s_C4R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, int16_t* pDst, int dstStep, OvkSize2D roiSize, const int16_t pColorKey[4]);
OvkResult ovkiAlphaCompColorKey_8u_AC4R(const uint8_t* pSrc1, int src1Step, uint8_t alpha1, const uint8_t* pSrc2, int src2Step, uint8_t alpha2, uint8_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t pColorKey[4], OvkComposeOp composeOp);

#ifdef __cplusplus
}
#endif

#endif
