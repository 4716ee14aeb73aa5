/* Images of one bit per pixel (1u), and negative numbers as sign and magnitude.

   Convert makes bits into bytes, 255 for a set bit and 0 for a clear one. The first pixel of a row is srcBitOffset bits after the
   highest bit of the row's first byte, and the next one is the next lower bit.

   BinToGray gives hiVal for a set bit and loVal for a clear one, and GrayToBin a set bit for every pixel above the threshold. Here
   the lowest bit of a byte comes first. BinToGray always begins in the row's first byte, at bit srcBitOffset % 8: to begin further
   right, move pSrc. GrayToBin begins dstBitOffset bits after the lowest bit of the row's first byte. GrayToBin keeps the bits
   around the region, but rewrites the bytes that hold them.

   Complement turns negative 32s numbers from two's complement into a sign bit with the magnitude, and such numbers back again.

   Returns ovkErrNullPointer, ovkErrSize (a width or height below 1), ovkErrStep (a step below 1), and then ovkErrSize for a
   negative bit offset. Complement checks the step before the size. */
#ifndef OVKI_BITS_H
#define OVKI_BITS_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

OvkResult ovkiConvert_1u8u_C1R(const uint8_t* pSrc, int srcStep, int srcBitOffset, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiBinToGray_1u8u_C1R(const uint8_t* pSrc, int srcStep, int srcBitOffset, uint8_t* pDst, int dstStep, OvkSize2D roiSize, uint8_t loVal, uint8_t hiVal);
OvkResult ovkiBinToGray_1u16u_C1R(const uint8_t* pSrc, int srcStep, int srcBitOffset, uint16_t* pDst, int dstStep, OvkSize2D roiSize, uint16_t loVal, uint16_t hiVal);
OvkResult ovkiBinToGray_1u16s_C1R(const uint8_t* pSrc, int srcStep, int srcBitOffset, int16_t* pDst, int dstStep, OvkSize2D roiSize, int16_t loVal, int16_t hiVal);
OvkResult ovkiBinToGray_1u32f_C1R(const uint8_t* pSrc, int srcStep, int srcBitOffset, float* pDst, int dstStep, OvkSize2D roiSize, float loVal, float hiVal);
OvkResult ovkiGrayToBin_8u1u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, int dstBitOffset, OvkSize2D roiSize, uint8_t threshold);
OvkResult ovkiGrayToBin_16u1u_C1R(const uint16_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, int dstBitOffset, OvkSize2D roiSize, uint16_t threshold);
OvkResult ovkiGrayToBin_16s1u_C1R(const int16_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, int dstBitOffset, OvkSize2D roiSize, int16_t threshold);
OvkResult ovkiGrayToBin_32f1u_C1R(const float* pSrc, int srcStep, uint8_t* pDst, int dstStep, int dstBitOffset, OvkSize2D roiSize, float threshold);
OvkResult ovkiComplement_32s_C1IR(int32_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);

#ifdef __cplusplus
}
#endif

#endif
