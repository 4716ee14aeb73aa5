/* Local binary patterns, which describe texture: the code of a pixel has a bit for each of some neighbours, set where the
   neighbour is not less than the pixel. Of floats it is set where 0 <= neighbour - pixel, so not for a NaN, nor for two equal
   infinities.

       3 x 3      5 x 5, 8 bits     5 x 5, 16 bits
                  . . 1 . .          .  2  3  4  .
       0 1 2      . 0 . 2 .          0  1  .  5  6
       7 . 3      7 . . . 3         15  .  .  .  7
       6 5 4      . 6 . 4 .         14 13  .  9  8
                  . . 5 . .          . 12 11 10  .

   Beyond the sides that borderType flags as in memory, and beyond all with ovkBorderInMemory, the source is read. Every other side
   repeats its edge, whatever the kind. pBorderValue is never read, but must not be null. Steps may be anything, the source must not
   lie on the destination, and nothing is allocated.

   Returns ovkErrNullPointer or ovkErrSize (a width or height below 1). */
#ifndef OVKI_PATTERNS_H
#define OVKI_PATTERNS_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

OvkResult ovkiLBPImage3x3_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkBorderKind borderType, const uint8_t* pBorderValue);
OvkResult ovkiLBPImage3x3_32f8u_C1R(const float* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkBorderKind borderType, const float* pBorderValue);

OvkResult ovkiLBPImage5x5_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkBorderKind borderType, const uint8_t* pBorderValue);
OvkResult ovkiLBPImage5x5_8u16u_C1R(const uint8_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, OvkBorderKind borderType, const uint8_t* pBorderValue);
OvkResult ovkiLBPImage5x5_32f8u_C1R(const float* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkBorderKind borderType, const float* pBorderValue);
OvkResult ovkiLBPImage5x5_32f16u_C1R(const float* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, OvkBorderKind borderType, const float* pBorderValue);

/* How many bits differ between 4 x 4 codes of the first image, from two columns and rows before the pixel to one after it, and
   those horShift columns further right in the second. The shift is held within the width, either way, and added before a column is
   replaced by the edge: on a side in memory the second image has to go on that much further. */
OvkResult ovkiLBPImageHorizCorr_8u_C1R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, OvkSize2D roiSize, int horShift, OvkBorderKind borderType, const uint8_t* pBorderValue);
OvkResult ovkiLBPImageHorizCorr_16u_C1R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, OvkSize2D roiSize, int horShift, OvkBorderKind borderType, const uint16_t* pBorderValue);

#ifdef __cplusplus
}
#endif

#endif
