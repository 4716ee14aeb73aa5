/* Blocks of 8 x 8 as a codec transforms them: the orthonormal cosine transform and its inverse, and the zigzag scan. cosine.h
   transforms a whole image of any size.

       F(v, u) = C(v) C(u) / 4 * the sum of f(y, x) cos((2y + 1) v pi / 16) cos((2x + 1) u pi / 16)

   with C(0) = 1 / sqrt(2) and C(k) = 1 otherwise, so that F(0, 0) is an eighth of the sum of the samples. A block is 64 elements,
   row by row, at any address; in the functions with R the rows of the samples lie a step apart. All is read before anything is
   written, and rows are written from the top. Every result is the same to the last bit on every machine.

   Fwd, Inv 32f     within the rounding of floats.
   Fwd 16s, 8u16s   within 1 of F for samples from -256 to 255. Others are not refused, and give nonsense.
   FwdLS            adds `level` to every sample first.
   Inv 16s, 16s8u   samples from -361 to 361; as bytes they are held within 0 and 255. The rows don't round alike: F(0, 0) = 100
                    alone gives 13, 13, 13, 12, 12, 13, 13, 13 from top to bottom.
   Inv_A10          samples from -723 to 723, with one bit less between the two passes.
   InvLSClip        adds addVal, raises the sum to clipDown, then lowers it to clipUp.
   Inv_2x2, _4x4    read only so many coefficients at the top left, and give what Inv gives where all others are 0.
   To4x4Inv         the means of 2 x 2 samples: writes only 16 elements.
   To2x2Inv         the means of 4 x 4 samples, from -256 to 255: writes only 4 elements.
   ZigzagFwd        lists the coefficients by diagonals, from the lowest frequency on: 0, 1, 8, 16, 9, 2, 3, 10 and so on.
   ZigzagInv        puts them back.

   Returns ovkErrNullPointer or ovkErrStep (a step below 1). */
#ifndef OVKI_TRANSFORM_BLOCK_H
#define OVKI_TRANSFORM_BLOCK_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

OvkResult ovkiDCT8x8Fwd_32f_C1(const float* pSrc, float* pDst);
OvkResult ovkiDCT8x8Fwd_32f_C1I(float* pSrcDst);
OvkResult ovkiDCT8x8Inv_32f_C1(const float* pSrc, float* pDst);
OvkResult ovkiDCT8x8Inv_32f_C1I(float* pSrcDst);

OvkResult ovkiDCT8x8Fwd_16s_C1(const int16_t* pSrc, int16_t* pDst);
OvkResult ovkiDCT8x8Fwd_16s_C1I(int16_t* pSrcDst);
OvkResult ovkiDCT8x8Fwd_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst);
OvkResult ovkiDCT8x8Fwd_8u16s_C1R(const uint8_t* pSrc, int srcStep, int16_t* pDst);
OvkResult ovkiDCT8x8FwdLS_8u16s_C1R(const uint8_t* pSrc, int srcStep, int16_t* pDst, int16_t level);

OvkResult ovkiDCT8x8Inv_16s_C1(const int16_t* pSrc, int16_t* pDst);
OvkResult ovkiDCT8x8Inv_16s_C1I(int16_t* pSrcDst);
OvkResult ovkiDCT8x8Inv_A10_16s_C1(const int16_t* pSrc, int16_t* pDst);
OvkResult ovkiDCT8x8Inv_A10_16s_C1I(int16_t* pSrcDst);
OvkResult ovkiDCT8x8Inv_16s_C1R(const int16_t* pSrc, int16_t* pDst, int dstStep);
OvkResult ovkiDCT8x8Inv_16s8u_C1R(const int16_t* pSrc, uint8_t* pDst, int dstStep);
OvkResult ovkiDCT8x8InvLSClip_16s8u_C1R(const int16_t* pSrc, uint8_t* pDst, int dstStep, int16_t addVal, uint8_t clipDown, uint8_t clipUp);

OvkResult ovkiDCT8x8Inv_2x2_16s_C1(const int16_t* pSrc, int16_t* pDst);
OvkResult ovkiDCT8x8Inv_2x2_16s_C1I(int16_t* pSrcDst);
OvkResult ovkiDCT8x8Inv_4x4_16s_C1(const int16_t* pSrc, int16_t* pDst);
OvkResult ovkiDCT8x8Inv_4x4_16s_C1I(int16_t* pSrcDst);
OvkResult ovkiDCT8x8To4x4Inv_16s_C1(const int16_t* pSrc, int16_t* pDst);
OvkResult ovkiDCT8x8To4x4Inv_16s_C1I(int16_t* pSrcDst);
OvkResult ovkiDCT8x8To2x2Inv_16s_C1(const int16_t* pSrc, int16_t* pDst);
OvkResult ovkiDCT8x8To2x2Inv_16s_C1I(int16_t* pSrcDst);

OvkResult ovkiZigzagFwd8x8_16s_C1(const int16_t* pSrc, int16_t* pDst);
OvkResult ovkiZigzagInv8x8_16s_C1(const int16_t* pSrc, int16_t* pDst);

#ifdef __cplusplus
}
#endif

#endif
