/* Windows: an image of one channel fades out from its centre to its edges.

   With Sep, a pixel is multiplied by the weight of its row and by that of its column. A Bartlett window falls in a straight line
   from 1 in the middle to 0 at the ends, a Hamming window along a cosine from 1 to 0.08. Without Sep, the weight follows the
   distance from the centre, the same all along an ellipse that fits into the region; outside of the largest one, it is 0 or 0.08.
   With an odd width or height, the middle column or row has the weights of Sep instead, which lie half a pixel off the others: in
   small regions a bright cross shows.

   Integer results are rounded to nearest with halves to even.

   Returns ovkErrNullPointer, ovkErrSize (a width or height below 3), ovkErrStep (a step below 1) or ovkErrNoMemory. */
#ifndef OVKI_WINDOW_H
#define OVKI_WINDOW_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

OvkResult ovkiWinBartlett_8u_C1IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiWinBartlett_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiWinBartlett_16u_C1IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiWinBartlett_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiWinBartlett_32f_C1IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiWinBartlett_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);

OvkResult ovkiWinHamming_8u_C1IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiWinHamming_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiWinHamming_16u_C1IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiWinHamming_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiWinHamming_32f_C1IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiWinHamming_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);

OvkResult ovkiWinBartlettSep_8u_C1IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiWinBartlettSep_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiWinBartlettSep_16u_C1IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiWinBartlettSep_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiWinBartlettSep_32f_C1IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiWinBartlettSep_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);

OvkResult ovkiWinHammingSep_8u_C1IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiWinHammingSep_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiWinHammingSep_16u_C1IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiWinHammingSep_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiWinHammingSep_32f_C1IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiWinHammingSep_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);

#ifdef __cplusplus
}
#endif

#endif
