/* Puts every pixel together anew from the channels of its source pixel: channel k receives source channel dstOrder[k].

   C3, AC4    three colours from three colours, entries 0 to 2; AC4 leaves the destination's alpha as it is
   C4 (IR)    four channels from four, entries 0 to 3
   C4C3       three channels out of four, entries 0 to 3
   C3C4       four channels out of three: entries 0 to 2 name a source channel, 3 stands for val, and where the entry is
              higher, the destination keeps what it has

   A channel may be taken more than once. Elements are moved as bits. An 8u C3 image may be swapped into itself; other
   sources and destinations may not overlap.

   Returns ovkErrNullPointer, ovkErrSize (a width or height below 1), ovkErrStep (a step below 1; not for C4C3 and C3C4, which
   use steps as they are) or ovkErrChannelOrder (an entry below 0 or, but for C3C4, above the last channel). 8u C4IR looks at
   the step before the size. */
#ifndef OVKI_SWAPCHANNELS_H
#define OVKI_SWAPCHANNELS_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

OvkResult ovkiSwapChannels_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, const int dstOrder[3]);
OvkResult ovkiSwapChannels_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, const int dstOrder[3]);
OvkResult ovkiSwapChannels_8u_C4C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, const int dstOrder[3]);
OvkResult ovkiSwapChannels_8u_C3C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, const int dstOrder[4], uint8_t val);
OvkResult ovkiSwapChannels_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, const int dstOrder[3]);
OvkResult ovkiSwapChannels_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, const int dstOrder[3]);
OvkResult ovkiSwapChannels_16u_C4C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, const int dstOrder[3]);
OvkResult ovkiSwapChannels_16u_C3C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, const int dstOrder[4], uint16_t val);
OvkResult ovkiSwapChannels_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, const int dstOrder[3]);
OvkResult ovkiSwapChannels_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, const int dstOrder[3]);
OvkResult ovkiSwapChannels_16s_C4C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, const int dstOrder[3]);
OvkResult ovkiSwapChannels_16s_C3C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, const int dstOrder[4], int16_t val);
OvkResult ovkiSwapChannels_32s_C3R(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, OvkSize2D roiSize, const int dstOrder[3]);
OvkResult ovkiSwapChannels_32s_AC4R(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, OvkSize2D roiSize, const int dstOrder[3]);
OvkResult ovkiSwapChannels_32s_C4C3R(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, OvkSize2D roiSize, const int dstOrder[3]);
OvkResult ovkiSwapChannels_32s_C3C4R(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, OvkSize2D roiSize, const int dstOrder[4], int32_t val);
OvkResult ovkiSwapChannels_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, const int dstOrder[3]);
OvkResult ovkiSwapChannels_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, const int dstOrder[3]);
OvkResult ovkiSwapChannels_32f_C4C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, const int dstOrder[3]);
OvkResult ovkiSwapChannels_32f_C3C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, const int dstOrder[4], float val);
OvkResult ovkiSwapChannels_8u_C3IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const int dstOrder[3]);
OvkResult ovkiSwapChannels_8u_C4IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const int dstOrder[4]);

#ifdef __cplusplus
}
#endif

#endif
