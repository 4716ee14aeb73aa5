/* Resizes 4:2:0 video frames through a plan, whole or tile by tile: by Lanczos interpolation or, downwards, by the area mean. A
   frame is a plane of Y, and a plane with a pair U V for every 2 x 2 pixels, as in NV12. Sizes and offsets count pixels. yuv420.h
   does the same in one call; its results can differ by one. Where U and V have a plane each, resize the three planes one by one,
   with interpolate.h or super.h.

       int planSize, initSize, bufferSize;
       CHECK(ovkiResizeYUV420GetSize(srcSize, dstSize, ovkInterpLanczos, 0, &planSize, &initSize));
       OvkResizePlan* plan = malloc(planSize);
       uint8_t* initBuffer = malloc(initSize);
       CHECK(ovkiResizeYUV420LanczosInit(srcSize, dstSize, 3, plan, initBuffer));
       CHECK(ovkiResizeYUV420GetBufferSize(plan, tileSize, &bufferSize));
       uint8_t* buffer = malloc(bufferSize);
       for (int y = 0; y < dstSize.height; y += tileSize.height)
           for (int x = 0; x < dstSize.width; x += tileSize.width) {
               OvkPoint2D at = {x, y}, from;  // x and y have to be even
               CHECK(ovkiResizeYUV420GetSrcOffset(plan, at, &from));
               ovkiResizeYUV420Lanczos_8u_P2R(srcY + from.y * srcStep + from.x, srcStep,
                                              srcUV + from.y / 2 * srcStep + from.x, srcStep,
                                              dstY + y * dstStep + x, dstStep, dstUV + y / 2 * dstStep + x, dstStep,
                                              at, tileSize, ovkBorderReplicate, NULL, plan, buffer);
           }

   Plans behave as those of plan.h, but serve only the functions here. Each plane is resized by itself, as interpolate.h and super.h
   tell. Strips of whole rows give the same bytes as one tile; a cut between columns can change a few by one. Steps may be negative.
   With ovkBorderInMemory the planes go on beyond the frame by what GetBorderSize tells: the lobes where a tap leaves the frame,
   else 0. For U and V that counts pairs, and rows of their plane.

   Odd widths and heights lose their last column or row. That, or a tile wider or higher than the whole destination, gives
   ovkWarnSizeAdjusted with the work done; but where only the source is odd, GetSize and the initialiser alone return it. A tile
   that overhangs because of its offset is cut without a warning.

   Where sizes are checked, a width or height of 0 gives ovkWarnNothingToDo, and one below 2 ovkErrSize. In their order:
   GetSize        ovkErrNullPointer; the sizes; ovkErrInterpolation; ovkErrNotSupported (0, antialiasing, or another method of
                  plan.h); ovkErrSize (a source below 8 x 8 for Lanczos or below the destination for the area mean; a plan beyond an
                  int)
   initialisers   ovkErrNullPointer; the sizes; ovkErrNotSupported (not 2 or 3 lobes); ovkErrSize (as before; 3 lobes: 12 x 12)
   GetBufferSize  ovkErrNullPointer; ovkWarnNothingToDo; ovkErrObjectMismatch (no plan); ovkErrSize
   GetBorderSize  ovkErrNullPointer; ovkErrObjectMismatch
   GetSrcOffset   ovkErrNullPointer; ovkErrObjectMismatch; ovkErrOutOfRange (an offset outside the destination); ovkErrOddOffset
   resizes        the size; then as GetSrcOffset; ovkErrObjectMismatch (a plan for the other method); ovkErrBorderType (kinds from 8
                  on, unknown bits); ovkErrNotSupported (all but ovkBorderReplicate and ovkBorderInMemory without flags) */
#ifndef OVKI_RESIZE_YUV420PLAN_H
#define OVKI_RESIZE_YUV420PLAN_H

#include "plan.h"

#ifdef __cplusplus
extern "C" {
#endif

OvkResult ovkiResizeYUV420GetSize(OvkSize2D srcSize, OvkSize2D dstSize, OvkInterpolation interpolation, int antialiasing, int* pSpecSize, int* pInitBufSize);
OvkResult ovkiResizeYUV420LanczosInit(OvkSize2D srcSize, OvkSize2D dstSize, unsigned int numLobes, OvkResizePlan* pSpec, uint8_t* pInitBuf);
OvkResult ovkiResizeYUV420SuperInit(OvkSize2D srcSize, OvkSize2D dstSize, OvkResizePlan* pSpec);
OvkResult ovkiResizeYUV420GetBufferSize(const OvkResizePlan* pSpec, OvkSize2D dstSize, int* pBufSize);
OvkResult ovkiResizeYUV420GetBorderSize(const OvkResizePlan* pSpec, OvkBorderSize* pBorderSize);
OvkResult ovkiResizeYUV420GetSrcOffset(const OvkResizePlan* pSpec, OvkPoint2D dstOffset, OvkPoint2D* pSrcOffset);
OvkResult ovkiResizeYUV420Lanczos_8u_P2R(const uint8_t* pSrcY, int srcYStep, const uint8_t* pSrcUV, int srcUVStep, uint8_t* pDstY, int dstYStep, uint8_t* pDstUV, int dstUVStep, OvkPoint2D dstOffset, OvkSize2D dstSize, OvkBorderKind border, const uint8_t* pBorderValue, const OvkResizePlan* pSpec, uint8_t* pBuffer);
OvkResult ovkiResizeYUV420Super_8u_P2R(const uint8_t* pSrcY, int srcYStep, const uint8_t* pSrcUV, int srcUVStep, uint8_t* pDstY, int dstYStep, uint8_t* pDstUV, int dstUVStep, OvkPoint2D dstOffset, OvkSize2D dstSize, const OvkResizePlan* pSpec, uint8_t* pBuffer);

#ifdef __cplusplus
}
#endif

#endif
