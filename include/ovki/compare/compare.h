/* Compares images into a mask of one byte for each pixel: 255 where all channels hold to the relation, 0 elsewhere.

   Compare sets pSrc1 against pSrc2, CompareC an image against a constant, under any of the five relations of OvkCompareOp; with
   another number in its place, they return ovkOk and write nothing. CompareEqualEps and CompareEqualEpsC test whether two elements
   differ by eps at most. AC4 leaves alpha out.

   A relation never holds where an element is NaN, and +0 equals -0. The difference is taken in single precision; that of two equal
   infinities is NaN.

   Returns ovkErrNullPointer, ovkErrStep (a step below 1), ovkErrSize (a width or height below 1) or ovkErrNegativeEps. */
#ifndef OVKI_COMPARE_H
#define OVKI_COMPARE_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

/* The order of the images matters for a relation such as less-than, with pSrc1 on the left: 3
   against 5 holds, 5 against 3 does not. Check cmpOp before the call if it comes from outside the
   enumeration, since ovkOk does not prove that the mask was written; pDst then keeps what it held. */
OvkResult ovkiCompare_8u_C1R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkCompareOp cmpOp);
/* The mask has one channel whatever the images have, so a row of 100 pixels reads 300 elements
   from each image and writes 100 bytes. A 0 means that at least one channel fails, not that all
   do: 1, 9, 1 against 5, 5, 5 gives 0 for less-than and also for greater-than. */
OvkResult ovkiCompare_8u_C3R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkCompareOp cmpOp);
OvkResult ovkiCompare_8u_C4R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkCompareOp cmpOp);
/* Two pixels that differ only in alpha count as equal here, while the C4 form tells them apart. */
OvkResult ovkiCompare_8u_AC4R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkCompareOp cmpOp);
/* The element stands on the left of the relation and the constant on the right: under less-than,
   an element of 3 with a value of 5 gives 255. */
OvkResult ovkiCompareC_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t value, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkCompareOp cmpOp);
/* Each channel is set against its own constant, and the results are joined into one byte. The
   caller must supply three values, as the compiler does not enforce the length. */
OvkResult ovkiCompareC_8u_C3R(const uint8_t* pSrc, int srcStep, const uint8_t pValue[3], uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkCompareOp cmpOp);
OvkResult ovkiCompareC_8u_C4R(const uint8_t* pSrc, int srcStep, const uint8_t pValue[4], uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkCompareOp cmpOp);
OvkResult ovkiCompareC_8u_AC4R(const uint8_t* pSrc, int srcStep, const uint8_t pValue[3], uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkCompareOp cmpOp);
/* The source elements are 16 bits wide but the mask stays at 8, so the source and destination
   steps usually differ. */
OvkResult ovkiCompare_16u_C1R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkCompareOp cmpOp);
OvkResult ovkiCompare_16u_C3R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkCompareOp cmpOp);
OvkResult ovkiCompare_16u_C4R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkCompareOp cmpOp);
OvkResult ovkiCompare_16u_AC4R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkCompareOp cmpOp);
OvkResult ovkiCompareC_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t value, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkCompareOp cmpOp);
OvkResult ovkiCompareC_16u_C3R(const uint16_t* pSrc, int srcStep, const uint16_t pValue[3], uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkCompareOp cmpOp);
OvkResult ovkiCompareC_16u_C4R(const uint16_t* pSrc, int srcStep, const uint16_t pValue[4], uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkCompareOp cmpOp);
OvkResult ovkiCompareC_16u_AC4R(const uint16_t* pSrc, int srcStep, const uint16_t pValue[3], uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkCompareOp cmpOp);
/* Elements are compared as signed numbers: -1 is less than 1, though the same bits read as 16u are
   65535 and greater. */
OvkResult ovkiCompare_16s_C1R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkCompareOp cmpOp);
OvkResult ovkiCompare_16s_C3R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkCompareOp cmpOp);
OvkResult ovkiCompare_16s_C4R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkCompareOp cmpOp);
OvkResult ovkiCompare_16s_AC4R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkCompareOp cmpOp);
OvkResult ovkiCompareC_16s_C1R(const int16_t* pSrc, int srcStep, int16_t value, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkCompareOp cmpOp);
OvkResult ovkiCompareC_16s_C3R(const int16_t* pSrc, int srcStep, const int16_t pValue[3], uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkCompareOp cmpOp);
OvkResult ovkiCompareC_16s_C4R(const int16_t* pSrc, int srcStep, const int16_t pValue[4], uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkCompareOp cmpOp);
OvkResult ovkiCompareC_16s_AC4R(const int16_t* pSrc, int srcStep, const int16_t pValue[3], uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkCompareOp cmpOp);
/* An image compared with itself for equality gives 0 wherever a channel is NaN. For the same
   reason the inverse of a less-than mask is not a greater-or-equal mask: a NaN gives 0 under both. */
OvkResult ovkiCompare_32f_C1R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkCompareOp cmpOp);
OvkResult ovkiCompare_32f_C3R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkCompareOp cmpOp);
OvkResult ovkiCompare_32f_C4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkCompareOp cmpOp);
OvkResult ovkiCompare_32f_AC4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkCompareOp cmpOp);
OvkResult ovkiCompareC_32f_C1R(const float* pSrc, int srcStep, float value, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkCompareOp cmpOp);
OvkResult ovkiCompareC_32f_C3R(const float* pSrc, int srcStep, const float pValue[3], uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkCompareOp cmpOp);
OvkResult ovkiCompareC_32f_C4R(const float* pSrc, int srcStep, const float pValue[4], uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkCompareOp cmpOp);
OvkResult ovkiCompareC_32f_AC4R(const float* pSrc, int srcStep, const float pValue[3], uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkCompareOp cmpOp);
/* The limit itself still passes: with eps 0.5, 1.0 against 1.5 gives 255 and 1.0 against 1.75
   gives 0. Rounding of the difference can let a pair through that lies just beyond: 1 and -2^-30
   are slightly more than 1 apart, but the difference rounds to 1 and passes an eps of 1. Two equal
   infinities give 0 even with a large eps, as their difference is NaN. */
OvkResult ovkiCompareEqualEps_32f_C1R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, uint8_t* pDst, int dstStep, OvkSize2D roiSize, float eps);
/* One eps serves all channels, and each must lie within it by itself; the differences are not
   added up. With eps 0.5, differences of 0.5, 0.5 and 0.5 pass, while 0, 0 and 0.75 fail. */
OvkResult ovkiCompareEqualEps_32f_C3R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, uint8_t* pDst, int dstStep, OvkSize2D roiSize, float eps);
OvkResult ovkiCompareEqualEps_32f_C4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, uint8_t* pDst, int dstStep, OvkSize2D roiSize, float eps);
OvkResult ovkiCompareEqualEps_32f_AC4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, uint8_t* pDst, int dstStep, OvkSize2D roiSize, float eps);
/* An infinite value matches no finite element under a finite eps, and not an equal infinity
   either; to find infinities, use ovkiCompareC_32f_C1R. */
OvkResult ovkiCompareEqualEpsC_32f_C1R(const float* pSrc, int srcStep, float value, uint8_t* pDst, int dstStep, OvkSize2D roiSize, float eps);
OvkResult ovkiCompareEqualEpsC_32f_C3R(const float* pSrc, int srcStep, const float value[3], uint8_t* pDst, int dstStep, OvkSize2D roiSize, float eps);
OvkResult ovkiCompareEqualEpsC_32f_C4R(const float* pSrc, int srcStep, const float value[4], uint8_t* pDst, int dstStep, OvkSize2D roiSize, float eps);
/* Three constants are given and alpha is not tested, so a pixel whose colours lie within eps gives
   255 even if its alpha is NaN. */
OvkResult ovkiCompareEqualEpsC_32f_AC4R(const float* pSrc, int srcStep, const float value[3], uint8_t* pDst, int dstStep, OvkSize2D roiSize, float eps);

#ifdef __cplusplus
}
#endif

#endif
