/* Resizes by any factors and shifts: dst = src * factor + shift, where pixel k covers k to k + 1 in both images. They need no plan.
   To lay the corner pixels on one another, take (dstLength - 1) / (srcLength - 1) as factor and (1 - factor) / 2 as shift. To fit
   an image to a given size many times, take interpolate.h, which also compares all ways to resize.

       int size;
       CHECK(ovkiResizeGetBufSize(srcRoi, dstRoi, 3, ovkInterpCubicB0C05, &size));
       uint8_t* buffer = malloc(size);
       ovkiResizeSqrPixel_8u_C3R(src, srcSize, srcStep, srcRoi, dst, dstStep, dstRoi, 1.3, 1.3, 0, 0, ovkInterpCubicB0C05, buffer);

   pSrc and pDst are the first pixels of the whole images. Written are the pixels of dstRoi whose centres lie in srcRoi, cut to the
   source and mapped; a centre on a bound counts at both ends. Taps are taken from the whole source, also outside srcRoi, and its
   edge stands in for what lies beyond. Without an edge flag, parts of a destination, each its own dstRoi, give the bits of one
   call. AC4 keeps the destination's alpha. P3 and P4 take arrays of planes, which share a step. Steps are not checked; they may be
   negative, and are rounded down to whole elements.

       ovkInterpNearest   copies the bits of the pixel under the centre; of two, the left or upper one.
       ovkInterpLinear    a + (b - a) * t along the rows, then down the columns; 8u in the fixed point of interpolate.h. Integers
                          round halves away from zero.
       the four cubics    4 x 4 taps. With a source below 4 x 4 they become linear, the B-spline too.
       ovkInterpLanczos   6 x 6 taps. The function comes from a table and is up to 5e-5 off, but for 64f. With a source below
                          6 x 6 it becomes ovkInterpCubic.

   Sums are floats, for 64f doubles, and integers are held within their range. The pixels that have a tap beyond the source form
   the rim, which is not computed as a padded source would be. Linear interpolates there only along the edge, and rounds once.
   Cubics and Lanczos round halves away from zero there, and inside by the processor's mode, normally to even. In the rim's top
   rows, and in its sides, the weights of the taps beyond the edge are added to that of the edge before they multiply.

   These methods pass over source pixels when they shrink by much, so that fine patterns alias. The two below do not. With them, a
   part of a destination can differ in the last bit from one call.

       ovkInterpSuper     the mean of the area under each pixel, for factors up to 1; to a given size: supersampling.h, super.h.
                          Integers round halves away from zero, and have exact sums where both ratios are whole and the blocks
                          begin on pixels, within 1e-7, though their scaling can tip a half. Sums of floats are rounded, and can
                          overflow before they are scaled. Steps stay as they are.
       ovkInterpAntialias with linear, a cubic or Lanczos: the filter is stretched by 1 / factor where that is above 1, and its
                          weights add up to 1. Integers round by the processor's mode. Distances are measured to the start of a
                          source pixel, so the picture lies half a source pixel to the left of and above that of all other
                          methods, and a factor of 1 blurs. Half the factor, added to each shift, undoes this, but moves the written
                          pixels along: with a factor above 1, the first row and column then stay unwritten, above 3 the first two,
                          and so on. A NaN spreads over 2 * ceil(support) + 1 pixels, also those of weight 0.

   With ovkInterpSmoothEdge or ovkInterpSubpixelEdge, only pixels that are covered wholly are resized; if there is none, nothing is
   written. Each pixel of the ring around them that is covered by a part w, above 1e-10, then becomes old + (neighbour - old) * w
   with the first flag, and neighbour * w with the second, where the neighbour is the nearest resized pixel. A call draws the ring
   only around pixels that it has resized itself: where a destination is cut into parts between the ring and its neighbours, that
   side of the ring stays unwritten.

   The resizes return ovkErrNullPointer (also pBuffer, for every method); ovkErrSize (an empty source or region, or a region that
   begins below 0); ovkErrResizeFactor (not above 0, or not finite); ovkErrInterpolation (no method, or two flags);
   ovkErrResizeFactor (above 1 with ovkInterpSuper); ovkWarnSrcRoiOutside; ovkWarnNothingToDo (no pixel to write). ovkInterpSuper
   and ovkInterpAntialias then return ovkErrSize (a factor so small that an int can't count the weights, or the pixels under the
   rectangle) and ovkErrNoMemory: they allocate where a tiny factor needs more than the buffer has. With ovkInterpAntialias,
   ovkInterpNearest and ovkInterpSuper do their work and return ovkWarnAntialiasIgnored.

   GetBufSize takes the regions and the interpolation of the call, and 1, 3 or 4 channels or planes. It returns ovkErrNullPointer;
   ovkErrSize; ovkErrChannelCount; ovkErrInterpolation; ovkErrSize with a size of 0 (one beyond an int); ovkWarnAntialiasIgnored.

   GetResizeRect tells the pixels that a region covers, from 0 to INT_MAX; with an edge flag, the ring too. It returns
   ovkErrNullPointer; ovkErrSize; ovkErrResizeFactor; ovkErrInterpolation; ovkWarnNothingToDo. */
#ifndef OVKI_RESIZE_SQUAREPIXEL_H
#define OVKI_RESIZE_SQUAREPIXEL_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

OvkResult ovkiResizeGetBufSize(OvkRect2D srcRoi, OvkRect2D dstRoi, int nChannel, OvkInterpolation interpolation, int* pBufferSize);
OvkResult ovkiResizeGetBufSize_64f(OvkRect2D srcRoi, OvkRect2D dstRoi, int nChannel, OvkInterpolation interpolation, int* pBufferSize);

OvkResult ovkiGetResizeRect(OvkRect2D srcRoi, OvkRect2D* pDstRect, double xFactor, double yFactor, double xShift, double yShift, OvkInterpolation interpolation);

OvkResult ovkiResizeSqrPixel_8u_C1R(const uint8_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint8_t* pDst, int dstStep, OvkRect2D dstRoi, double xFactor, double yFactor, double xShift, double yShift, OvkInterpolation interpolation, uint8_t* pBuffer);
OvkResult ovkiResizeSqrPixel_8u_C3R(const uint8_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint8_t* pDst, int dstStep, OvkRect2D dstRoi, double xFactor, double yFactor, double xShift, double yShift, OvkInterpolation interpolation, uint8_t* pBuffer);
OvkResult ovkiResizeSqrPixel_8u_C4R(const uint8_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint8_t* pDst, int dstStep, OvkRect2D dstRoi, double xFactor, double yFactor, double xShift, double yShift, OvkInterpolation interpolation, uint8_t* pBuffer);
OvkResult ovkiResizeSqrPixel_8u_AC4R(const uint8_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint8_t* pDst, int dstStep, OvkRect2D dstRoi, double xFactor, double yFactor, double xShift, double yShift, OvkInterpolation interpolation, uint8_t* pBuffer);
OvkResult ovkiResizeSqrPixel_8u_P3R(const uint8_t* const pSrc[3], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint8_t* const pDst[3], int dstStep, OvkRect2D dstRoi, double xFactor, double yFactor, double xShift, double yShift, OvkInterpolation interpolation, uint8_t* pBuffer);
OvkResult ovkiResizeSqrPixel_8u_P4R(const uint8_t* const pSrc[4], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint8_t* const pDst[4], int dstStep, OvkRect2D dstRoi, double xFactor, double yFactor, double xShift, double yShift, OvkInterpolation interpolation, uint8_t* pBuffer);

OvkResult ovkiResizeSqrPixel_16u_C1R(const uint16_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint16_t* pDst, int dstStep, OvkRect2D dstRoi, double xFactor, double yFactor, double xShift, double yShift, OvkInterpolation interpolation, uint8_t* pBuffer);
OvkResult ovkiResizeSqrPixel_16u_C3R(const uint16_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint16_t* pDst, int dstStep, OvkRect2D dstRoi, double xFactor, double yFactor, double xShift, double yShift, OvkInterpolation interpolation, uint8_t* pBuffer);
OvkResult ovkiResizeSqrPixel_16u_C4R(const uint16_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint16_t* pDst, int dstStep, OvkRect2D dstRoi, double xFactor, double yFactor, double xShift, double yShift, OvkInterpolation interpolation, uint8_t* pBuffer);
OvkResult ovkiResizeSqrPixel_16u_AC4R(const uint16_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint16_t* pDst, int dstStep, OvkRect2D dstRoi, double xFactor, double yFactor, double xShift, double yShift, OvkInterpolation interpolation, uint8_t* pBuffer);
OvkResult ovkiResizeSqrPixel_16u_P3R(const uint16_t* const pSrc[3], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint16_t* const pDst[3], int dstStep, OvkRect2D dstRoi, double xFactor, double yFactor, double xShift, double yShift, OvkInterpolation interpolation, uint8_t* pBuffer);
OvkResult ovkiResizeSqrPixel_16u_P4R(const uint16_t* const pSrc[4], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint16_t* const pDst[4], int dstStep, OvkRect2D dstRoi, double xFactor, double yFactor, double xShift, double yShift, OvkInterpolation interpolation, uint8_t* pBuffer);

OvkResult ovkiResizeSqrPixel_16s_C1R(const int16_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, int16_t* pDst, int dstStep, OvkRect2D dstRoi, double xFactor, double yFactor, double xShift, double yShift, OvkInterpolation interpolation, uint8_t* pBuffer);
OvkResult ovkiResizeSqrPixel_16s_C3R(const int16_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, int16_t* pDst, int dstStep, OvkRect2D dstRoi, double xFactor, double yFactor, double xShift, double yShift, OvkInterpolation interpolation, uint8_t* pBuffer);
OvkResult ovkiResizeSqrPixel_16s_C4R(const int16_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, int16_t* pDst, int dstStep, OvkRect2D dstRoi, double xFactor, double yFactor, double xShift, double yShift, OvkInterpolation interpolation, uint8_t* pBuffer);
OvkResult ovkiResizeSqrPixel_16s_AC4R(const int16_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, int16_t* pDst, int dstStep, OvkRect2D dstRoi, double xFactor, double yFactor, double xShift, double yShift, OvkInterpolation interpolation, uint8_t* pBuffer);
OvkResult ovkiResizeSqrPixel_16s_P3R(const int16_t* const pSrc[3], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, int16_t* const pDst[3], int dstStep, OvkRect2D dstRoi, double xFactor, double yFactor, double xShift, double yShift, OvkInterpolation interpolation, uint8_t* pBuffer);
OvkResult ovkiResizeSqrPixel_16s_P4R(const int16_t* const pSrc[4], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, int16_t* const pDst[4], int dstStep, OvkRect2D dstRoi, double xFactor, double yFactor, double xShift, double yShift, OvkInterpolation interpolation, uint8_t* pBuffer);

OvkResult ovkiResizeSqrPixel_32f_C1R(const float* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, float* pDst, int dstStep, OvkRect2D dstRoi, double xFactor, double yFactor, double xShift, double yShift, OvkInterpolation interpolation, uint8_t* pBuffer);
OvkResult ovkiResizeSqrPixel_32f_C3R(const float* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, float* pDst, int dstStep, OvkRect2D dstRoi, double xFactor, double yFactor, double xShift, double yShift, OvkInterpolation interpolation, uint8_t* pBuffer);
OvkResult ovkiResizeSqrPixel_32f_C4R(const float* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, float* pDst, int dstStep, OvkRect2D dstRoi, double xFactor, double yFactor, double xShift, double yShift, OvkInterpolation interpolation, uint8_t* pBuffer);
OvkResult ovkiResizeSqrPixel_32f_AC4R(const float* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, float* pDst, int dstStep, OvkRect2D dstRoi, double xFactor, double yFactor, double xShift, double yShift, OvkInterpolation interpolation, uint8_t* pBuffer);
OvkResult ovkiResizeSqrPixel_32f_P3R(const float* const pSrc[3], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, float* const pDst[3], int dstStep, OvkRect2D dstRoi, double xFactor, double yFactor, double xShift, double yShift, OvkInterpolation interpolation, uint8_t* pBuffer);
OvkResult ovkiResizeSqrPixel_32f_P4R(const float* const pSrc[4], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, float* const pDst[4], int dstStep, OvkRect2D dstRoi, double xFactor, double yFactor, double xShift, double yShift, OvkInterpolation interpolation, uint8_t* pBuffer);

OvkResult ovkiResizeSqrPixel_64f_C1R(const double* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, double* pDst, int dstStep, OvkRect2D dstRoi, double xFactor, double yFactor, double xShift, double yShift, OvkInterpolation interpolation, uint8_t* pBuffer);
OvkResult ovkiResizeSqrPixel_64f_C3R(const double* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, double* pDst, int dstStep, OvkRect2D dstRoi, double xFactor, double yFactor, double xShift, double yShift, OvkInterpolation interpolation, uint8_t* pBuffer);
OvkResult ovkiResizeSqrPixel_64f_C4R(const double* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, double* pDst, int dstStep, OvkRect2D dstRoi, double xFactor, double yFactor, double xShift, double yShift, OvkInterpolation interpolation, uint8_t* pBuffer);
OvkResult ovkiResizeSqrPixel_64f_AC4R(const double* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, double* pDst, int dstStep, OvkRect2D dstRoi, double xFactor, double yFactor, double xShift, double yShift, OvkInterpolation interpolation, uint8_t* pBuffer);
OvkResult ovkiResizeSqrPixel_64f_P3R(const double* const pSrc[3], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, double* const pDst[3], int dstStep, OvkRect2D dstRoi, double xFactor, double yFactor, double xShift, double yShift, OvkInterpolation interpolation, uint8_t* pBuffer);
OvkResult ovkiResizeSqrPixel_64f_P4R(const double* const pSrc[4], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, double* const pDst[4], int dstStep, OvkRect2D dstRoi, double xFactor, double yFactor, double xShift, double yShift, OvkInterpolation interpolation, uint8_t* pBuffer);

#ifdef __cplusplus
}
#endif

#endif
