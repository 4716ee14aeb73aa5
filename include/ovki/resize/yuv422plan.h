/* Resizes 4:2:2 video frames through a plan, whole or tile by tile: to the nearest sample, or by linear interpolation. A row holds
   pairs of pixels as the bytes Y U Y V, as in YUY2; sizes and offsets count pixels. ycbcr422.h has more methods and a source
   region, and yuv422.h goes by factors; the three differ in positions or in rounding.

       int planSize, initSize, bufferSize;
       CHECK(ovkiResizeYUV422GetSize(srcSize, dstSize, ovkInterpLinear, 0, &planSize, &initSize));
       OvkResizePlan* plan = malloc(planSize);
       CHECK(ovkiResizeYUV422LinearInit(srcSize, dstSize, plan));
       CHECK(ovkiResizeYUV422GetBufSize(plan, tileSize, &bufferSize));
       uint8_t* buffer = malloc(bufferSize);
       for (int y = 0; y < dstSize.height; y += tileSize.height)
           for (int x = 0; x < dstSize.width; x += tileSize.width) {
               OvkPoint2D at = {x, y}, from;  // x has to be even
               CHECK(ovkiResizeYUV422GetSrcOffset(plan, at, &from));
               ovkiResizeYUV422Linear_8u_C2R(src + from.y * srcStep + 2 * from.x, srcStep, dst + y * dstStep + 2 * x, dstStep,
                                             at, tileSize, ovkBorderReplicate, NULL, plan, buffer);
           }

   Plans behave as those of plan.h, but serve only the functions here. Tiles give the bytes of one call. Steps may be negative.

   Y number i, pair i and row i lie at (i + 0.5) * srcLength / dstLength - 0.5, with the width in pixels for pairs too. Of two
   samples that are equally near, the first is taken. Linear is a + (b - a) t in floats, along the rows and then down the columns,
   with halves to even; the pairs at both ends of a row add the same terms in another order. With ovkBorderInMemory the frame goes
   on by what GetBorderSize tells: a pair or a row where a tap leaves the frame, else 0.

   An odd width counts in full for the positions, but the last column of the destination is not written, and U and V end with the
   last whole pair of the source. That, or a tile wider or higher than the whole destination, gives ovkWarnSizeAdjusted with the
   work done; but where only the source is odd, GetSize and the initialiser alone return it. A tile that overhangs because of its
   offset is cut without a warning.

   Where sizes are checked, a width or height of 0 gives ovkWarnNothingToDo, and a size below 2 x 1 ovkErrSize. In their order:
   GetSize        ovkErrNullPointer; the sizes; ovkErrInterpolation; ovkErrNotSupported (0, antialiasing, or another method of
                  plan.h); ovkErrSize (a source below 4 x 2 for linear; a plan beyond an int)
   initialisers   ovkErrNullPointer; the sizes; ovkErrSize (as before)
   GetBufSize     ovkErrNullPointer; ovkWarnNothingToDo; ovkErrObjectMismatch (no plan); ovkErrSize
   GetBorderSize  ovkErrNullPointer; ovkErrObjectMismatch
   GetSrcOffset   ovkErrNullPointer; ovkErrObjectMismatch; ovkErrOutOfRange (an offset outside the destination); ovkErrOddOffset (x)
   resizes        the size; then as GetSrcOffset; ovkErrObjectMismatch (a plan for the other method); ovkErrBorderType (kinds from 8
                  on, unknown bits); ovkErrNotSupported (all but ovkBorderReplicate and ovkBorderInMemory without flags) */
#ifndef OVKI_RESIZE_YUV422PLAN_H
#define OVKI_RESIZE_YUV422PLAN_H

#include "plan.h"

#ifdef __cplusplus
extern "C" {
#endif

OvkResult ovkiResizeYUV422GetSize(OvkSize2D srcSize, OvkSize2D dstSize, OvkInterpolation interpolation, int antialiasing, int* pSpecSize, int* pInitBufSize);
OvkResult ovkiResizeYUV422NearestInit(OvkSize2D srcSize, OvkSize2D dstSize, OvkResizePlan* pSpec);
OvkResult ovkiResizeYUV422LinearInit(OvkSize2D srcSize, OvkSize2D dstSize, OvkResizePlan* pSpec);
OvkResult ovkiResizeYUV422GetBufSize(const OvkResizePlan* pSpec, OvkSize2D dstSize, int* pBufSize);
OvkResult ovkiResizeYUV422GetBorderSize(const OvkResizePlan* pSpec, OvkBorderSize* pBorderSize);
OvkResult ovkiResizeYUV422GetSrcOffset(const OvkResizePlan* pSpec, OvkPoint2D dstOffset, OvkPoint2D* pSrcOffset);
OvkResult ovkiResizeYUV422Nearest_8u_C2R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkPoint2D dstOffset, OvkSize2D dstSize, const OvkResizePlan* pSpec, uint8_t* pBuffer);
OvkResult ovkiResizeYUV422Linear_8u_C2R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkPoint2D dstOffset, OvkSize2D dstSize, OvkBorderKind border, const uint8_t* pBorderValue, const OvkResizePlan* pSpec, uint8_t* pBuffer);

#ifdef __cplusplus
}
#endif

#endif
