/* Multiplies images and constants whose elements stand for numbers from 0 to 1: the highest value of the type, 255 or 65535, is 1.

   MulScale gives pSrc1 * pSrc2 / highest value, rounded down; in place (I), pSrcDst takes the part of pSrc2 and of the
   destination. MulCScale gives pSrc * value / highest value. The highest value leaves the other factor as it is.

   Returns ovkErrNullPointer, ovkErrStep (a step below 1) or ovkErrSize (a width or height below 1); where two images of C3 or
   C4 are multiplied, the size is told first. */
#ifndef OVKI_MULSCALE_H
#define OVKI_MULSCALE_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

/* The product is divided by 255 and not by 256, which is why 255 times 255 gives 255 again. With
   200 and 100 the quotient is 78.4 and the result 78. It is never above the smaller factor, so
   nothing has to be held within the range, though the product before the division can reach 65025
   and needs more than 8 bits. */
OvkResult ovkiMulScale_8u_C1R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
/* Rounding down adds up over repeated calls, and an image multiplied by itself darkens unless it
   holds 0 or 255: 254 times 254 gives 253. */
OvkResult ovkiMulScale_8u_C1IR(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMulScale_8u_C3R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiMulScale_8u_C3IR(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMulScale_8u_C4R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiMulScale_8u_C4IR(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMulScale_8u_AC4R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiMulScale_8u_AC4IR(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
/* The divisor is 65535 here: 40000 times 30000 gives 18310. The product can reach 4294836225,
   which fits an unsigned 32-bit number but not a signed one. */
OvkResult ovkiMulScale_16u_C1R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiMulScale_16u_C1IR(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMulScale_16u_C3R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiMulScale_16u_C3IR(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMulScale_16u_C4R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiMulScale_16u_C4IR(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMulScale_16u_AC4R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiMulScale_16u_AC4IR(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
/* The constant is a fraction of 255 and not a plain factor: 51 stands for one fifth and turns 200
   into 40. A value of 1 nearly blackens the image, and 0 does so entirely. */
OvkResult ovkiMulCScale_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t value, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiMulCScale_8u_C1IR(uint8_t value, uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
/* Each channel has its own factor: {255, 51, 0} keeps the first, takes a fifth of the second and
   clears the third. The caller must supply three elements, as the array length is not enforced. */
OvkResult ovkiMulCScale_8u_C3R(const uint8_t* pSrc, int srcStep, const uint8_t pValue[3], uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiMulCScale_8u_C3IR(const uint8_t pValue[3], uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMulCScale_8u_C4R(const uint8_t* pSrc, int srcStep, const uint8_t pValue[4], uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiMulCScale_8u_C4IR(const uint8_t pValue[4], uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
/* There are factors for three channels and none for the fourth; the C4 form takes one for each of
   the four. */
OvkResult ovkiMulCScale_8u_AC4R(const uint8_t* pSrc, int srcStep, const uint8_t pValue[3], uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiMulCScale_8u_AC4IR(const uint8_t pValue[3], uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
/* Constants do not carry over from the 8-bit forms: one fifth is 13107 here, not 51. A value of
   255 would divide by 257 and turn 25700 into 100. */
OvkResult ovkiMulCScale_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t value, uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiMulCScale_16u_C1IR(uint16_t value, uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMulCScale_16u_C3R(const uint16_t* pSrc, int srcStep, const uint16_t pValue[3], uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiMulCScale_16u_C3IR(const uint16_t pValue[3], uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMulCScale_16u_C4R(const uint16_t* pSrc, int srcStep, const uint16_t pValue[4], uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiMulCScale_16u_C4IR(const uint16_t pValue[4], uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMulCScale_16u_AC4R(const uint16_t* pSrc, int srcStep, const uint16_t pValue[3], uint16_t* pDst, int dstStep, OvkSize2D roiSize);
/* The constants come before the image, as in the other in-place forms, and 65535 is the value that
   leaves a channel unchanged. */
OvkResult ovkiMulCScale_16u_AC4IR(const uint16_t pValue[3], uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);

#ifdef __cplusplus
}
#endif

#endif
