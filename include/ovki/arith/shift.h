/* Shifts the bits of every element by a constant count.

   LShiftC shifts left: what leaves the element is lost, nothing is held within a range. RShiftC divides by 2^count and rounds
   down. Every count is allowed: one of the element's width or more gives 0, or -1 where a negative element is shifted right.

   Returns ovkErrNullPointer, ovkErrStep (a step below 1) or ovkErrSize (a width or height below 1). */
#ifndef OVKI_SHIFT_H
#define OVKI_SHIFT_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

/* The result keeps only the low 8 bits: 200 shifted by 1 is 400, and 400 - 256 leaves 144.
   ovkiMulC_8u_C1RSfs with value 2 and scaleFactor 0 gives 255 for the same element, so the two are
   interchangeable only while the product fits. */
OvkResult ovkiLShiftC_8u_C1R(const uint8_t* pSrc, int srcStep, unsigned int count, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
/* A repeated call adds the counts: shifting by 3 and then by 5 gives 0 for 8u, as one shift by 8
   does. Bits lost by a left shift do not come back with a right shift: 200 shifted left by 1 is
   144, and shifted right by 1 that is 72. */
OvkResult ovkiLShiftC_8u_C1IR(unsigned int count, uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
/* Each channel has its own count, in channel order; counts of 0, 1 and 2 turn a pixel of 10, 10,
   10 into 10, 20, 40. The length in the brackets is not enforced by the compiler, so the caller
   must supply three counts. */
OvkResult ovkiLShiftC_8u_C3R(const uint8_t* pSrc, int srcStep, const unsigned int pCounts[3], uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiLShiftC_8u_C3IR(const unsigned int pCounts[3], uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiLShiftC_8u_C4R(const uint8_t* pSrc, int srcStep, const unsigned int pCounts[4], uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiLShiftC_8u_C4IR(const unsigned int pCounts[4], uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
/* The array has three counts for a pixel of four channels, so alpha has none. The C4 form takes a
   fourth count. */
OvkResult ovkiLShiftC_8u_AC4R(const uint8_t* pSrc, int srcStep, const unsigned int pCounts[3], uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiLShiftC_8u_AC4IR(const unsigned int pCounts[3], uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
/* The width that empties an element is 16 here: a count of 8 turns 255 into 65280, where the 8u
   form gives 0. Overflow drops the high bits, so 40000 shifted by 1 is 80000 - 65536 = 14464. */
OvkResult ovkiLShiftC_16u_C1R(const uint16_t* pSrc, int srcStep, unsigned int count, uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiLShiftC_16u_C1IR(unsigned int count, uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiLShiftC_16u_C3R(const uint16_t* pSrc, int srcStep, const unsigned int pCounts[3], uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiLShiftC_16u_C3IR(const unsigned int pCounts[3], uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiLShiftC_16u_C4R(const uint16_t* pSrc, int srcStep, const unsigned int pCounts[4], uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiLShiftC_16u_C4IR(const unsigned int pCounts[4], uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiLShiftC_16u_AC4R(const uint16_t* pSrc, int srcStep, const unsigned int pCounts[3], uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiLShiftC_16u_AC4IR(const unsigned int pCounts[3], uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
/* The sign bit is shifted like the others, so a result can change its sign: 1073741824 shifted by
   1 gives -2147483648. Small negative elements are multiplied as expected: -1 shifted by 4 gives
   -16. A count of 32 gives 0 here, whereas the shift operator of C has no defined result for it on
   a 32-bit integer. */
OvkResult ovkiLShiftC_32s_C1R(const int32_t* pSrc, int srcStep, unsigned int count, int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiLShiftC_32s_C1IR(unsigned int count, int32_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiLShiftC_32s_C3R(const int32_t* pSrc, int srcStep, const unsigned int pCounts[3], int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiLShiftC_32s_C3IR(const unsigned int pCounts[3], int32_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiLShiftC_32s_C4R(const int32_t* pSrc, int srcStep, const unsigned int pCounts[4], int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiLShiftC_32s_C4IR(const unsigned int pCounts[4], int32_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiLShiftC_32s_AC4R(const int32_t* pSrc, int srcStep, const unsigned int pCounts[3], int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiLShiftC_32s_AC4IR(const unsigned int pCounts[3], int32_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
/* Rounding differs from the multiplying functions: 7 shifted by 1 gives 3, while
   ovkiMulC_8u_C1RSfs with value 1 and scaleFactor 1 rounds 3.5 to 4. As a count is unsigned, a
   negative number passed for it turns into a very large count and gives 0 instead of a left shift. */
OvkResult ovkiRShiftC_8u_C1R(const uint8_t* pSrc, int srcStep, unsigned int count, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiRShiftC_8u_C1IR(unsigned int count, uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
/* The channels are shifted independently: counts of 3, 2 and 3 turn 255, 255, 255 into 31, 63, 31. */
OvkResult ovkiRShiftC_8u_C3R(const uint8_t* pSrc, int srcStep, const unsigned int pCounts[3], uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiRShiftC_8u_C3IR(const unsigned int pCounts[3], uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiRShiftC_8u_C4R(const uint8_t* pSrc, int srcStep, const unsigned int pCounts[4], uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiRShiftC_8u_C4IR(const unsigned int pCounts[4], uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiRShiftC_8u_AC4R(const uint8_t* pSrc, int srcStep, const unsigned int pCounts[3], uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiRShiftC_8u_AC4IR(const unsigned int pCounts[3], uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
/* Right shifts also exist for 8s and 16s, which have no left shift here. Rounding down means
   towards minus infinity: -7 shifted by 1 is -3.5 and gives -4, whereas the division -7 / 2 in C
   gives -3. A negative element therefore never reaches 0, however large the count: -1 stays -1. */
OvkResult ovkiRShiftC_8s_C1R(const int8_t* pSrc, int srcStep, unsigned int count, int8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiRShiftC_8s_C1IR(unsigned int count, int8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiRShiftC_8s_C3R(const int8_t* pSrc, int srcStep, const unsigned int pCounts[3], int8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiRShiftC_8s_C3IR(const unsigned int pCounts[3], int8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiRShiftC_8s_C4R(const int8_t* pSrc, int srcStep, const unsigned int pCounts[4], int8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiRShiftC_8s_C4IR(const unsigned int pCounts[4], int8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiRShiftC_8s_AC4R(const int8_t* pSrc, int srcStep, const unsigned int pCounts[3], int8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiRShiftC_8s_AC4IR(const unsigned int pCounts[3], int8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
/* The top bit is part of the number and not a sign, so zeros come in from above: 65535 shifted by
   8 gives 255. The same bits read as 16s are -1 and would stay -1. */
OvkResult ovkiRShiftC_16u_C1R(const uint16_t* pSrc, int srcStep, unsigned int count, uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiRShiftC_16u_C1IR(unsigned int count, uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiRShiftC_16u_C3R(const uint16_t* pSrc, int srcStep, const unsigned int pCounts[3], uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiRShiftC_16u_C3IR(const unsigned int pCounts[3], uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiRShiftC_16u_C4R(const uint16_t* pSrc, int srcStep, const unsigned int pCounts[4], uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiRShiftC_16u_C4IR(const unsigned int pCounts[4], uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiRShiftC_16u_AC4R(const uint16_t* pSrc, int srcStep, const unsigned int pCounts[3], uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiRShiftC_16u_AC4IR(const unsigned int pCounts[3], uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
/* The sign is kept: -1000 shifted by 4 is -62.5 and gives -63, while 1000 gives 62. Results for a
   number and its negative thus need not be opposites. */
OvkResult ovkiRShiftC_16s_C1R(const int16_t* pSrc, int srcStep, unsigned int count, int16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiRShiftC_16s_C1IR(unsigned int count, int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiRShiftC_16s_C3R(const int16_t* pSrc, int srcStep, const unsigned int pCounts[3], int16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiRShiftC_16s_C3IR(const unsigned int pCounts[3], int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiRShiftC_16s_C4R(const int16_t* pSrc, int srcStep, const unsigned int pCounts[4], int16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiRShiftC_16s_C4IR(const unsigned int pCounts[4], int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiRShiftC_16s_AC4R(const int16_t* pSrc, int srcStep, const unsigned int pCounts[3], int16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiRShiftC_16s_AC4IR(const unsigned int pCounts[3], int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
/* Counts of 32 and more are covered as well: 5 shifted by 40 gives 0, and -5 gives -1. Code that
   calls this need not limit the count first. */
OvkResult ovkiRShiftC_32s_C1R(const int32_t* pSrc, int srcStep, unsigned int count, int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiRShiftC_32s_C1IR(unsigned int count, int32_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiRShiftC_32s_C3R(const int32_t* pSrc, int srcStep, const unsigned int pCounts[3], int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiRShiftC_32s_C3IR(const unsigned int pCounts[3], int32_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiRShiftC_32s_C4R(const int32_t* pSrc, int srcStep, const unsigned int pCounts[4], int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiRShiftC_32s_C4IR(const unsigned int pCounts[4], int32_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
/* As with the left shifts, the three counts leave none for alpha, though each pixel in memory has
   four elements. */
OvkResult ovkiRShiftC_32s_AC4R(const int32_t* pSrc, int srcStep, const unsigned int pCounts[3], int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiRShiftC_32s_AC4IR(const unsigned int pCounts[3], int32_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);

#ifdef __cplusplus
}
#endif

#endif
