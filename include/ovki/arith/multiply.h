/* Multiplies images and constants.

   Mul gives pSrc1 * pSrc2; in place (I), pSrcDst takes the part of pSrc2 and of the destination. MulC gives pSrc * value.

   Integer results are the exact product times 2^-scaleFactor, rounded to nearest with halves to even, and held within the type's
   range; float results are neither scaled nor held. For bytes that stand for numbers from 0 to 1, see mulscale.h.

   Returns ovkErrNullPointer or ovkErrSize (a width or height below 1; where two images of C3 or C4 are multiplied, a width below 1,
   of 16u also a height, is told before a null pointer). */
#ifndef OVKI_MULTIPLY_H
#define OVKI_MULTIPLY_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

/* The product is formed exactly before it is scaled, so 200 * 200 = 40000 gives 156 at scaleFactor
   8 (156.25 rounded) and is held at 255 at scaleFactor 0. The largest product, 255 * 255 = 65025,
   gives 254 at scaleFactor 8, so from there upward nothing reaches the limit. Halves go to the
   even neighbour: at scaleFactor 1, 5 * 1 is 2.5 and gives 2, while 7 * 1 is 3.5 and gives 4. */
OvkResult ovkiMul_8u_C1RSfs(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
/* pSrc is only read, while the second factor in pSrcDst is lost to the result. A repeated call
   therefore multiplies again: 10 with a pSrc of 4 at scaleFactor 1 becomes 20, then 40. */
OvkResult ovkiMul_8u_C1IRSfs(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
/* With a null image and a width of 0 this returns ovkErrSize, but with a null image, a width of 4
   and a height of 0 it returns ovkErrNullPointer. The C1 form tells the null pointer first in both
   cases. */
OvkResult ovkiMul_8u_C3RSfs(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMul_8u_C3IRSfs(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
/* One scaleFactor serves all channels of the pixel; a different scale for each channel is not to
   be had in one call. */
OvkResult ovkiMul_8u_C4RSfs(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMul_8u_C4IRSfs(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMul_8u_AC4RSfs(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMul_8u_AC4IRSfs(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
/* The exact product can need all 32 bits of an unsigned number: 65535 * 65535 = 4294836225, which
   is more than a signed 32-bit integer holds. At scaleFactor 16 it gives 65534, so the limit of
   65535 is not reached from there upward. */
OvkResult ovkiMul_16u_C1RSfs(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMul_16u_C1IRSfs(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
/* Unlike the 8u form, a height below 1 also comes before a null pointer here, so a null image with
   a width of 4 and a height of 0 returns ovkErrSize. */
OvkResult ovkiMul_16u_C3RSfs(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMul_16u_C3IRSfs(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMul_16u_C4RSfs(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMul_16u_C4IRSfs(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMul_16u_AC4RSfs(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMul_16u_AC4IRSfs(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
/* Both ends of the range can be met. The product of -32768 and -32768 is 2^30, which at
   scaleFactor 15 is 32768 and is held at 32767; at scaleFactor 16 it is 16384 and fits. Negative
   halves also go to the even neighbour: at scaleFactor 1, -5 * 1 gives -2 and -7 * 1 gives -4. */
OvkResult ovkiMul_16s_C1RSfs(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, int16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
/* A negative scaleFactor makes the result larger, as the power of two is then above 1: 3 * 5 at
   scaleFactor -1 gives 30. */
OvkResult ovkiMul_16s_C1IRSfs(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMul_16s_C3RSfs(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, int16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMul_16s_C3IRSfs(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMul_16s_C4RSfs(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, int16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMul_16s_C4IRSfs(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMul_16s_AC4RSfs(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, int16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMul_16s_AC4IRSfs(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
/* There is no scaleFactor, and a product above 1 stays as it is: 1.5 * 2 gives 3. One too large
   for a float becomes infinite instead of stopping at the largest float. */
OvkResult ovkiMul_32f_C1R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiMul_32f_C1IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMul_32f_C3R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiMul_32f_C3IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMul_32f_C4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiMul_32f_C4IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMul_32f_AC4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiMul_32f_AC4IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, OvkSize2D roiSize);
/* The constant has the type of the image, so a fraction is made from value and scaleFactor
   together: value 3 with scaleFactor 2 multiplies by 0.75, and 101 becomes 75.75, which gives 76. */
OvkResult ovkiMulC_8u_C1RSfs(const uint8_t* pSrc, int srcStep, uint8_t value, uint8_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
/* In the in-place forms the constant comes first, and a single pointer and step serve for both
   reading and writing. */
OvkResult ovkiMulC_8u_C1IRSfs(uint8_t value, uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
/* The array holds one factor for each channel, in channel order. C and C++ treat the parameter as
   a plain pointer, so the compiler does not enforce the length; the caller must supply three
   elements. */
OvkResult ovkiMulC_8u_C3RSfs(const uint8_t* pSrc, int srcStep, const uint8_t value[3], uint8_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMulC_8u_C3IRSfs(const uint8_t value[3], uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMulC_8u_C4RSfs(const uint8_t* pSrc, int srcStep, const uint8_t value[4], uint8_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMulC_8u_C4IRSfs(const uint8_t value[4], uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
/* The pixel has four channels but the array three factors: there is none for alpha. Use the C4
   form where the fourth channel needs a factor of its own. */
OvkResult ovkiMulC_8u_AC4RSfs(const uint8_t* pSrc, int srcStep, const uint8_t value[3], uint8_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMulC_8u_AC4IRSfs(const uint8_t value[3], uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMulC_16u_C1RSfs(const uint16_t* pSrc, int srcStep, uint16_t value, uint16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMulC_16u_C1IRSfs(uint16_t value, uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMulC_16u_C3RSfs(const uint16_t* pSrc, int srcStep, const uint16_t value[3], uint16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMulC_16u_C3IRSfs(const uint16_t value[3], uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMulC_16u_C4RSfs(const uint16_t* pSrc, int srcStep, const uint16_t value[4], uint16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMulC_16u_C4IRSfs(const uint16_t value[4], uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMulC_16u_AC4RSfs(const uint16_t* pSrc, int srcStep, const uint16_t value[3], uint16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMulC_16u_AC4IRSfs(const uint16_t value[3], uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
/* A negative value turns the sign, and the lowest element has no positive counterpart: -32768 * -1
   at scaleFactor 0 is 32768 and is held at 32767. */
OvkResult ovkiMulC_16s_C1RSfs(const int16_t* pSrc, int srcStep, int16_t value, int16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMulC_16s_C1IRSfs(int16_t value, int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMulC_16s_C3RSfs(const int16_t* pSrc, int srcStep, const int16_t value[3], int16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMulC_16s_C3IRSfs(const int16_t value[3], int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMulC_16s_C4RSfs(const int16_t* pSrc, int srcStep, const int16_t value[4], int16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMulC_16s_C4IRSfs(const int16_t value[4], int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMulC_16s_AC4RSfs(const int16_t* pSrc, int srcStep, const int16_t value[3], int16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMulC_16s_AC4IRSfs(const int16_t value[3], int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
/* A fraction can be given directly, so a value of 0.75 does what the integer forms need a value
   and a scaleFactor for, and without rounding to a whole number. */
OvkResult ovkiMulC_32f_C1R(const float* pSrc, int srcStep, float value, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiMulC_32f_C1IR(float value, float* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMulC_32f_C3R(const float* pSrc, int srcStep, const float value[3], float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiMulC_32f_C3IR(const float value[3], float* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMulC_32f_C4R(const float* pSrc, int srcStep, const float value[4], float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiMulC_32f_C4IR(const float value[4], float* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMulC_32f_AC4R(const float* pSrc, int srcStep, const float value[3], float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiMulC_32f_AC4IR(const float value[3], float* pSrcDst, int srcDstStep, OvkSize2D roiSize);

#ifdef __cplusplus
}
#endif

#endif
