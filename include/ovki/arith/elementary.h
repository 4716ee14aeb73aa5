/* Elementary functions of every element: its square (Sqr), its square root (Sqrt), the exponential e^x (Exp) and the natural
   logarithm (Ln).

   Integer results are multiplied by 2^-scaleFactor, rounded to nearest and held within the type's range. Halves go to even, those
   of the exponential upwards; a logarithm that comes so near to a half that a float cannot tell may go either way.

   The square root of a negative value is 0, of a float NaN. Zero and negative values have no logarithm: they give the lowest value
   of an integer type; of floats, 0 gives -infinity and a negative value NaN. Roots of floats are the nearest float;
   exponentials and logarithms give up their last bits for speed, and are within a few units in the last place.

   The squares and roots of C1 and C3 round a step down to whole elements.

   Returns ovkErrNullPointer, ovkErrSize (a width or height below 1) or ovkErrStep (a step below 1). After all the work is done,
   roots return ovkWarnSqrtOfNegative when there was a negative value, and logarithms ovkWarnLogOfZero or
   ovkWarnLogOfNegative: when there were both, the first row with one of them decides, by its first such element for integers, by
   its last for floats. */
#ifndef OVKI_ELEMENTARY_H
#define OVKI_ELEMENTARY_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

OvkResult ovkiSqr_8u_C1RSfs(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiSqr_8u_C1IRSfs(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiSqr_8u_C3RSfs(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiSqr_8u_C3IRSfs(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiSqr_8u_C4RSfs(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiSqr_8u_C4IRSfs(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiSqr_8u_AC4RSfs(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiSqr_8u_AC4IRSfs(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiSqr_16u_C1RSfs(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiSqr_16u_C1IRSfs(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiSqr_16u_C3RSfs(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiSqr_16u_C3IRSfs(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiSqr_16u_C4RSfs(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiSqr_16u_C4IRSfs(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiSqr_16u_AC4RSfs(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiSqr_16u_AC4IRSfs(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiSqr_16s_C1RSfs(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiSqr_16s_C1IRSfs(int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiSqr_16s_C3RSfs(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiSqr_16s_C3IRSfs(int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiSqr_16s_C4RSfs(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiSqr_16s_C4IRSfs(int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiSqr_16s_AC4RSfs(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiSqr_16s_AC4IRSfs(int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiSqr_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiSqr_32f_C1IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiSqr_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiSqr_32f_C3IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiSqr_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiSqr_32f_C4IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiSqr_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiSqr_32f_AC4IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiSqrt_8u_C1RSfs(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiSqrt_8u_C1IRSfs(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiSqrt_8u_C3RSfs(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiSqrt_8u_C3IRSfs(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiSqrt_8u_AC4RSfs(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiSqrt_8u_AC4IRSfs(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiSqrt_16u_C1RSfs(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiSqrt_16u_C1IRSfs(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiSqrt_16u_C3RSfs(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiSqrt_16u_C3IRSfs(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiSqrt_16u_AC4RSfs(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiSqrt_16u_AC4IRSfs(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiSqrt_16s_C1RSfs(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiSqrt_16s_C1IRSfs(int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiSqrt_16s_C3RSfs(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiSqrt_16s_C3IRSfs(int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiSqrt_16s_AC4RSfs(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiSqrt_16s_AC4IRSfs(int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiSqrt_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiSqrt_32f_C1IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiSqrt_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiSqrt_32f_C3IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiSqrt_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiSqrt_32f_AC4IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiSqrt_32f_C4IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiExp_8u_C1RSfs(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiExp_8u_C1IRSfs(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiExp_8u_C3RSfs(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiExp_8u_C3IRSfs(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiExp_16u_C1RSfs(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiExp_16u_C1IRSfs(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiExp_16u_C3RSfs(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiExp_16u_C3IRSfs(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiExp_16s_C1RSfs(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiExp_16s_C1IRSfs(int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiExp_16s_C3RSfs(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiExp_16s_C3IRSfs(int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiExp_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiExp_32f_C1IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiExp_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiExp_32f_C3IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiLn_8u_C1RSfs(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiLn_8u_C1IRSfs(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiLn_8u_C3RSfs(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiLn_8u_C3IRSfs(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiLn_16u_C1RSfs(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiLn_16u_C1IRSfs(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiLn_16u_C3RSfs(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiLn_16u_C3IRSfs(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiLn_16s_C1RSfs(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiLn_16s_C1IRSfs(int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiLn_16s_C3RSfs(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiLn_16s_C3IRSfs(int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiLn_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiLn_32f_C1IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiLn_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiLn_32f_C3IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize);

#ifdef __cplusplus
}
#endif

#endif
