/* Lays one image over another, as far as their opacity lets them show. alphaType is the operator; A is the first image and B the
   second, each with a colour and an alpha from 0, transparent, to 1, opaque:

       ovkComposeOver   A over B             A + (1 - alphaA) B
       ovkComposeIn     A where B is         alphaB A
       ovkComposeOut    A where B isn't      (1 - alphaB) A
       ovkComposeAtop   A on B, within B     alphaB A + (1 - alphaA) B
       ovkComposeXor    each without the     (1 - alphaB) A + (1 - alphaA) B
                        other
       ovkComposePlus   the sum              A + B

   In the formulas, A and B stand for colours multiplied by their alpha, and that is what results. The operators named so take
   colours that are not multiplied yet; those with Premul behind their name take colours that are. A result that isn't opaque goes
   on with the latter, and the other image through premultiply.h first, or stacked layers darken. The alphas are composed by the
   same formulas, except that Atop gives B's alpha unchanged.

   AlphaComp takes each pixel's own alpha: the fourth channel of AC4, the fourth plane of AP4, the only channel of AC1, which has
   no colour. The destination gets the composed alpha there. AlphaCompC takes alpha1 for all pixels of A and alpha2 for all of B
   and composes only colours; C4 has four channels of them, and AC4 and AP4 leave the destination's alpha as it is. Its In and Out
   don't read B.

   The highest value of an integer type stands for 1, and 1 itself for floats. Products of 8u, 16u and 32u are rounded down,
   those of 32s towards 0, and results are held within the range. Alphas below 0 are not refused: with them, only Plus and the
   colours of OverPremul, AtopPremul and XorPremul are held, and other results keep their lowest bits. Floats are not held.

   An array of planes holds the first pixel of each, and all of them have the same step.

   Returns ovkErrNullPointer (also for a plane), ovkErrSize (a width or height below 1) or ovkErrComposeOp. */
#ifndef OVKI_COMPOSE_H
#define OVKI_COMPOSE_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

OvkResult ovkiAlphaComp_8u_AC4R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkComposeOp alphaType);
OvkResult ovkiAlphaComp_8u_AC1R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkComposeOp alphaType);
OvkResult ovkiAlphaComp_8u_AP4R(const uint8_t* const pSrc1[4], int src1Step, const uint8_t* const pSrc2[4], int src2Step, uint8_t* const pDst[4], int dstStep, OvkSize2D roiSize, OvkComposeOp alphaType);
OvkResult ovkiAlphaComp_16u_AC4R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, OvkSize2D roiSize, OvkComposeOp alphaType);
OvkResult ovkiAlphaComp_16u_AC1R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, OvkSize2D roiSize, OvkComposeOp alphaType);
OvkResult ovkiAlphaComp_16u_AP4R(const uint16_t* const pSrc1[4], int src1Step, const uint16_t* const pSrc2[4], int src2Step, uint16_t* const pDst[4], int dstStep, OvkSize2D roiSize, OvkComposeOp alphaType);
OvkResult ovkiAlphaComp_8s_AC4R(const int8_t* pSrc1, int src1Step, const int8_t* pSrc2, int src2Step, int8_t* pDst, int dstStep, OvkSize2D roiSize, OvkComposeOp alphaType);
OvkResult ovkiAlphaComp_8s_AC1R(const int8_t* pSrc1, int src1Step, const int8_t* pSrc2, int src2Step, int8_t* pDst, int dstStep, OvkSize2D roiSize, OvkComposeOp alphaType);
OvkResult ovkiAlphaComp_16s_AC4R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkComposeOp alphaType);
OvkResult ovkiAlphaComp_16s_AC1R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkComposeOp alphaType);
OvkResult ovkiAlphaComp_32s_AC4R(const int32_t* pSrc1, int src1Step, const int32_t* pSrc2, int src2Step, int32_t* pDst, int dstStep, OvkSize2D roiSize, OvkComposeOp alphaType);
OvkResult ovkiAlphaComp_32s_AC1R(const int32_t* pSrc1, int src1Step, const int32_t* pSrc2, int src2Step, int32_t* pDst, int dstStep, OvkSize2D roiSize, OvkComposeOp alphaType);
OvkResult ovkiAlphaComp_32u_AC4R(const uint32_t* pSrc1, int src1Step, const uint32_t* pSrc2, int src2Step, uint32_t* pDst, int dstStep, OvkSize2D roiSize, OvkComposeOp alphaType);
OvkResult ovkiAlphaComp_32u_AC1R(const uint32_t* pSrc1, int src1Step, const uint32_t* pSrc2, int src2Step, uint32_t* pDst, int dstStep, OvkSize2D roiSize, OvkComposeOp alphaType);
OvkResult ovkiAlphaComp_32f_AC4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, float* pDst, int dstStep, OvkSize2D roiSize, OvkComposeOp alphaType);
OvkResult ovkiAlphaComp_32f_AC1R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, float* pDst, int dstStep, OvkSize2D roiSize, OvkComposeOp alphaType);

OvkResult ovkiAlphaCompC_8u_C1R(const uint8_t* pSrc1, int src1Step, uint8_t alpha1, const uint8_t* pSrc2, int src2Step, uint8_t alpha2, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkComposeOp alphaType);
OvkResult ovkiAlphaCompC_8u_C3R(const uint8_t* pSrc1, int src1Step, uint8_t alpha1, const uint8_t* pSrc2, int src2Step, uint8_t alpha2, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkComposeOp alphaType);
OvkResult ovkiAlphaCompC_8u_C4R(const uint8_t* pSrc1, int src1Step, uint8_t alpha1, const uint8_t* pSrc2, int src2Step, uint8_t alpha2, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkComposeOp alphaType);
OvkResult ovkiAlphaCompC_8u_AC4R(const uint8_t* pSrc1, int src1Step, uint8_t alpha1, const uint8_t* pSrc2, int src2Step, uint8_t alpha2, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkComposeOp alphaType);
OvkResult ovkiAlphaCompC_8u_AP4R(const uint8_t* const pSrc1[4], int src1Step, uint8_t alpha1, const uint8_t* const pSrc2[4], int src2Step, uint8_t alpha2, uint8_t* const pDst[4], int dstStep, OvkSize2D roiSize, OvkComposeOp alphaType);
OvkResult ovkiAlphaCompC_16u_C1R(const uint16_t* pSrc1, int src1Step, uint16_t alpha1, const uint16_t* pSrc2, int src2Step, uint16_t alpha2, uint16_t* pDst, int dstStep, OvkSize2D roiSize, OvkComposeOp alphaType);
OvkResult ovkiAlphaCompC_16u_C3R(const uint16_t* pSrc1, int src1Step, uint16_t alpha1, const uint16_t* pSrc2, int src2Step, uint16_t alpha2, uint16_t* pDst, int dstStep, OvkSize2D roiSize, OvkComposeOp alphaType);
OvkResult ovkiAlphaCompC_16u_C4R(const uint16_t* pSrc1, int src1Step, uint16_t alpha1, const uint16_t* pSrc2, int src2Step, uint16_t alpha2, uint16_t* pDst, int dstStep, OvkSize2D roiSize, OvkComposeOp alphaType);
OvkResult ovkiAlphaCompC_16u_AC4R(const uint16_t* pSrc1, int src1Step, uint16_t alpha1, const uint16_t* pSrc2, int src2Step, uint16_t alpha2, uint16_t* pDst, int dstStep, OvkSize2D roiSize, OvkComposeOp alphaType);
OvkResult ovkiAlphaCompC_16u_AP4R(const uint16_t* const pSrc1[4], int src1Step, uint16_t alpha1, const uint16_t* const pSrc2[4], int src2Step, uint16_t alpha2, uint16_t* const pDst[4], int dstStep, OvkSize2D roiSize, OvkComposeOp alphaType);
OvkResult ovkiAlphaCompC_8s_C1R(const int8_t* pSrc1, int src1Step, int8_t alpha1, const int8_t* pSrc2, int src2Step, int8_t alpha2, int8_t* pDst, int dstStep, OvkSize2D roiSize, OvkComposeOp alphaType);
OvkResult ovkiAlphaCompC_16s_C1R(const int16_t* pSrc1, int src1Step, int16_t alpha1, const int16_t* pSrc2, int src2Step, int16_t alpha2, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkComposeOp alphaType);
OvkResult ovkiAlphaCompC_32s_C1R(const int32_t* pSrc1, int src1Step, int32_t alpha1, const int32_t* pSrc2, int src2Step, int32_t alpha2, int32_t* pDst, int dstStep, OvkSize2D roiSize, OvkComposeOp alphaType);
OvkResult ovkiAlphaCompC_32u_C1R(const uint32_t* pSrc1, int src1Step, uint32_t alpha1, const uint32_t* pSrc2, int src2Step, uint32_t alpha2, uint32_t* pDst, int dstStep, OvkSize2D roiSize, OvkComposeOp alphaType);
OvkResult ovkiAlphaCompC_32f_C1R(const float* pSrc1, int src1Step, float alpha1, const float* pSrc2, int src2Step, float alpha2, float* pDst, int dstStep, OvkSize2D roiSize, OvkComposeOp alphaType);

#ifdef __cplusplus
}
#endif

#endif
