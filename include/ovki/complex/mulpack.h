/* Multiplies two packed spectra (pack.h), value by value: real values as real numbers, pairs as complex ones. Transformed back,
   the product is the circular convolution of the two images. The region is the whole spectrum, never a part of one.

   MulPackConj multiplies the first spectrum by the conjugate of the second, which gives the circular correlation. In place (I),
   pSrcDst is the second. The destination may be either source, or both.

   To find how far an image has moved against another, by phase correlation: MulPackConj of their spectra, PhasePack and PolarToCart
   with magnitudes of 1 (polar.h), the complex inverse transform, and Magnitude. The largest element (stats/minmaxindx.h) stands at
   the shift of the first image against the second, where a negative one counts from the far side.

   Before the transforms, subtract from each image its mean, and apply ovkiWinHammingSep (generate/window.h); otherwise the edges of
   soft images can hide the motion. Hot pixels, which stand still in both images, pull the largest element to (0, 0): remove them
   first, with a median of 3 x 3 (rank/median.h). But don't smooth images of floats: from a sigma of 2 on, what is left of their
   fine detail is rounding, and most shifts are missed.

   Of floats, every product is rounded, and then their sum or difference. Integer results are the exact product times
   2^-scaleFactor, held within the type's range; unlike other results with a scale factor, they are rounded down, so that -3 at a
   scale factor of 1 gives -2, and no negative product ever gives 0.

   Returns ovkErrNullPointer, ovkErrStep (a step below 1) or ovkErrSize (a width or height below 1). */
#ifndef OVKI_COMPLEX_MULPACK_H
#define OVKI_COMPLEX_MULPACK_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

OvkResult ovkiMulPack_16s_C1RSfs(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, int16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMulPack_16s_C3RSfs(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, int16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMulPack_16s_C4RSfs(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, int16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMulPack_16s_AC4RSfs(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, int16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMulPack_16s_C1IRSfs(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMulPack_16s_C3IRSfs(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMulPack_16s_C4IRSfs(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMulPack_16s_AC4IRSfs(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMulPack_32s_C1RSfs(const int32_t* pSrc1, int src1Step, const int32_t* pSrc2, int src2Step, int32_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMulPack_32s_C3RSfs(const int32_t* pSrc1, int src1Step, const int32_t* pSrc2, int src2Step, int32_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMulPack_32s_C4RSfs(const int32_t* pSrc1, int src1Step, const int32_t* pSrc2, int src2Step, int32_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMulPack_32s_AC4RSfs(const int32_t* pSrc1, int src1Step, const int32_t* pSrc2, int src2Step, int32_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMulPack_32s_C1IRSfs(const int32_t* pSrc, int srcStep, int32_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMulPack_32s_C3IRSfs(const int32_t* pSrc, int srcStep, int32_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMulPack_32s_C4IRSfs(const int32_t* pSrc, int srcStep, int32_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMulPack_32s_AC4IRSfs(const int32_t* pSrc, int srcStep, int32_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMulPack_32f_C1R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiMulPack_32f_C3R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiMulPack_32f_C4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiMulPack_32f_AC4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiMulPack_32f_C1IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMulPack_32f_C3IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMulPack_32f_C4IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMulPack_32f_AC4IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, OvkSize2D roiSize);

OvkResult ovkiMulPackConj_32f_C1R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiMulPackConj_32f_C3R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiMulPackConj_32f_C4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiMulPackConj_32f_AC4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiMulPackConj_32f_C1IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMulPackConj_32f_C3IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMulPackConj_32f_C4IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMulPackConj_32f_AC4IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, OvkSize2D roiSize);

#ifdef __cplusplus
}
#endif

#endif
