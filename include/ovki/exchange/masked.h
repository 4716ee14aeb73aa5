/* Sets or copies the pixels that a mask selects, and leaves the others as they are. The mask has one byte for each pixel; every
   value but 0 selects. AC4 writes the three colours of a selected pixel and leaves its alpha as it is.

   Pixels that are not selected may be read and written back with the value they had: nobody else may write into the region
   meanwhile.

   Returns ovkErrNullPointer or ovkErrSize (a width or height below 1). */
#ifndef OVKI_MASKED_H
#define OVKI_MASKED_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

/* Writes a constant (Set) or the pixels of a second image (Copy) into those places of a
   destination region that a byte mask picks out. Each call takes its whole state from its
   arguments: roiSize counts pixels and holds for destination, mask and, in Copy, source alike,
   while every image brings a step of its own. The functions have C linkage and so can't be
   overloaded, which is why element type and channel layout are part of each name. Two calls with
   complementary masks on one region have to run one after the other, since either may write back
   pixels the other has just changed. */
OvkResult ovkiSet_8u_C1MR(uint8_t value, uint8_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* pMask, int maskStep);
/* value is a pointer here: C doesn't enforce the [3], so the caller has to supply three readable
   elements, one for each channel. The mask still has one byte for the whole pixel, so channels
   can't be selected separately. */
OvkResult ovkiSet_8u_C3MR(const uint8_t value[3], uint8_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* pMask, int maskStep);
/* The fourth element is written like the others, so a selected pixel loses its old fourth channel;
   AC4 is the call that keeps it. */
OvkResult ovkiSet_8u_C4MR(const uint8_t value[4], uint8_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* pMask, int maskStep);
/* Three values, yet pixels lie four elements apart: where mask byte 5 of a row is set, elements 20
   to 22 of that row are written and 23 stays. */
OvkResult ovkiSet_8u_AC4MR(const uint8_t value[3], uint8_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* pMask, int maskStep);
/* A single value is converted to the element type at the call, without an error: -1 arrives as
   65535, and 65536 as 0. The mask stays one of bytes, whatever the element type. */
OvkResult ovkiSet_16u_C1MR(uint16_t value, uint16_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* pMask, int maskStep);
OvkResult ovkiSet_16u_C3MR(const uint16_t value[3], uint16_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* pMask, int maskStep);
OvkResult ovkiSet_16u_C4MR(const uint16_t value[4], uint16_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* pMask, int maskStep);
OvkResult ovkiSet_16u_AC4MR(const uint16_t value[3], uint16_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* pMask, int maskStep);
OvkResult ovkiSet_16s_C1MR(int16_t value, int16_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* pMask, int maskStep);
OvkResult ovkiSet_16s_C3MR(const int16_t value[3], int16_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* pMask, int maskStep);
OvkResult ovkiSet_16s_C4MR(const int16_t value[4], int16_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* pMask, int maskStep);
OvkResult ovkiSet_16s_AC4MR(const int16_t value[3], int16_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* pMask, int maskStep);
OvkResult ovkiSet_32s_C1MR(int32_t value, int32_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* pMask, int maskStep);
OvkResult ovkiSet_32s_C3MR(const int32_t value[3], int32_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* pMask, int maskStep);
OvkResult ovkiSet_32s_C4MR(const int32_t value[4], int32_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* pMask, int maskStep);
OvkResult ovkiSet_32s_AC4MR(const int32_t value[3], int32_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* pMask, int maskStep);
/* An integer passed here becomes a float first, which is exact only up to 2^24 in general:
   16777217 arrives as 16777216. The 32s calls keep such values. */
OvkResult ovkiSet_32f_C1MR(float value, float* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* pMask, int maskStep);
OvkResult ovkiSet_32f_C3MR(const float value[3], float* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* pMask, int maskStep);
OvkResult ovkiSet_32f_C4MR(const float value[4], float* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* pMask, int maskStep);
OvkResult ovkiSet_32f_AC4MR(const float value[3], float* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* pMask, int maskStep);
/* A selected pixel goes to the same position in the destination, with no shift and no change of
   type. To copy from one place to another, let pSrc and pDst start at different pixels; pMask is
   laid over both. */
OvkResult ovkiCopy_8u_C1MR(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* pMask, int maskStep);
/* To move the region 10 pixels to the right, advance pSrc and pDst by 30 elements but pMask by 10. */
OvkResult ovkiCopy_8u_C3MR(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* pMask, int maskStep);
OvkResult ovkiCopy_8u_C4MR(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* pMask, int maskStep);
/* The source's alpha is not carried over, even for selected pixels; C4 copies it along with the
   colours. */
OvkResult ovkiCopy_8u_AC4MR(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* pMask, int maskStep);
OvkResult ovkiCopy_16u_C1MR(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* pMask, int maskStep);
OvkResult ovkiCopy_16u_C3MR(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* pMask, int maskStep);
OvkResult ovkiCopy_16u_C4MR(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* pMask, int maskStep);
OvkResult ovkiCopy_16u_AC4MR(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* pMask, int maskStep);
OvkResult ovkiCopy_16s_C1MR(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* pMask, int maskStep);
OvkResult ovkiCopy_16s_C3MR(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* pMask, int maskStep);
OvkResult ovkiCopy_16s_C4MR(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* pMask, int maskStep);
OvkResult ovkiCopy_16s_AC4MR(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* pMask, int maskStep);
OvkResult ovkiCopy_32s_C1MR(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* pMask, int maskStep);
OvkResult ovkiCopy_32s_C3MR(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* pMask, int maskStep);
OvkResult ovkiCopy_32s_C4MR(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* pMask, int maskStep);
OvkResult ovkiCopy_32s_AC4MR(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* pMask, int maskStep);
OvkResult ovkiCopy_32f_C1MR(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* pMask, int maskStep);
OvkResult ovkiCopy_32f_C3MR(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* pMask, int maskStep);
OvkResult ovkiCopy_32f_C4MR(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* pMask, int maskStep);
OvkResult ovkiCopy_32f_AC4MR(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* pMask, int maskStep);

#ifdef __cplusplus
}
#endif

#endif
