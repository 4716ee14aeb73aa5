/* Copies images into another layout of channels. The layouts stand in the name, the source's first:

   C1C3, C1C4   one channel into one of several; pDst points at that channel of the first pixel
   C3C1, C4C1   one channel of several out; pSrc points at that channel of the first pixel
   C3C, C4C     one channel of several into one of several; both pointers do
   AC4C3        the colours without the alpha
   C3AC4        the colours into an image with alpha, which stays as it is
   C3P3, C4P4   all channels, each into a plane of its own; pDst holds the planes' addresses, and all have the same step
   P3C3, P4C4   planes into the channels of one image
   Dup          one channel into every channel of several: a grey image becomes a colour image. It is for 8u alone; for other types,
                give P3C3 or P4C4 the same plane for every channel

   Grey from RGB takes two calls: a row filter (filter/separable.h) weighs every three neighbours, and a copy keeps one sum for each
   pixel. That gives 0.299 R + 0.587 G + 0.114 B, rounded, or one off. The sums need as much room as the source.

       const int32_t taps[3] = {15, 75, 38};  // for B, G and R: a convolution turns its kernel
       ovkiFilterRow_8u_C1R(rgb, rgbStep, sums, sumsStep, (OvkSize2D){3 * width - 2, height}, taps, 3, 2, 128);
       ovkiCopy_8u_C3C1R(sums, sumsStep, grey, greyStep, (OvkSize2D){width, height});

   Elements are moved as bits, so that every NaN and -0 stays what it is. Channels that are not named are not written, except that
   C1C3 of 8u and C3AC4 write them back with the value they had: no other thread may fill them meanwhile. P3C3 fills all three in
   one call. Source and destination may not overlap.

   Returns ovkErrNullPointer (for a plane too) or ovkErrSize (a width or height below 1). */
#ifndef OVKI_LAYOUT_H
#define OVKI_LAYOUT_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

OvkResult ovkiCopy_8u_C1C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_8u_C3C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_8u_C1C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_8u_C4C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_8u_C3CR(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_8u_C4CR(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_8u_AC4C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_8u_C3AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_16u_C1C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_16u_C3C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_16u_C1C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_16u_C4C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_16u_C3CR(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_16u_C4CR(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_16u_AC4C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_16u_C3AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_16s_C1C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_16s_C3C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_16s_C1C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_16s_C4C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_16s_C3CR(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_16s_C4CR(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_16s_AC4C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_16s_C3AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_32s_C1C3R(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_32s_C3C1R(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_32s_C1C4R(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_32s_C4C1R(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_32s_C3CR(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_32s_C4CR(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_32s_AC4C3R(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_32s_C3AC4R(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_32f_C1C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_32f_C3C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_32f_C1C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_32f_C4C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_32f_C3CR(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_32f_C4CR(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_32f_AC4C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_32f_C3AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);

OvkResult ovkiCopy_8u_C3P3R(const uint8_t* pSrc, int srcStep, uint8_t* const pDst[3], int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_8u_C4P4R(const uint8_t* pSrc, int srcStep, uint8_t* const pDst[4], int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_8u_P3C3R(const uint8_t* const pSrc[3], int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_8u_P4C4R(const uint8_t* const pSrc[4], int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_16u_C3P3R(const uint16_t* pSrc, int srcStep, uint16_t* const pDst[3], int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_16u_C4P4R(const uint16_t* pSrc, int srcStep, uint16_t* const pDst[4], int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_16u_P3C3R(const uint16_t* const pSrc[3], int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_16u_P4C4R(const uint16_t* const pSrc[4], int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_16s_C3P3R(const int16_t* pSrc, int srcStep, int16_t* const pDst[3], int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_16s_C4P4R(const int16_t* pSrc, int srcStep, int16_t* const pDst[4], int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_16s_P3C3R(const int16_t* const pSrc[3], int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_16s_P4C4R(const int16_t* const pSrc[4], int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_32s_C3P3R(const int32_t* pSrc, int srcStep, int32_t* const pDst[3], int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_32s_C4P4R(const int32_t* pSrc, int srcStep, int32_t* const pDst[4], int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_32s_P3C3R(const int32_t* const pSrc[3], int srcStep, int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_32s_P4C4R(const int32_t* const pSrc[4], int srcStep, int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_32f_C3P3R(const float* pSrc, int srcStep, float* const pDst[3], int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_32f_C4P4R(const float* pSrc, int srcStep, float* const pDst[4], int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_32f_P3C3R(const float* const pSrc[3], int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_32f_P4C4R(const float* const pSrc[4], int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);

OvkResult ovkiDup_8u_C1C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiDup_8u_C1C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);

#ifdef __cplusplus
}
#endif

#endif
