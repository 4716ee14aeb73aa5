/* The plan of a resize: all that follows from the size of the source, the size of the destination and the method. It lies in
   your memory, at any address, and holds addresses of its own parts, so it can't be moved or copied. After its initialiser it is
   only read: threads may share it, each with a buffer of its own. The initialisers and the resizes stand in interpolate.h and, for
   the area mean (ovkInterpSuper), in super.h. interpolate.h also tells which resize to take.

       int planSize, initSize, bufferSize;
       CHECK(ovkiResizeGetSize_8u(srcSize, dstSize, ovkInterpLinear, 0, &planSize, &initSize));
       OvkResizePlan* plan = malloc(planSize);
       CHECK(ovkiResizeLinearInit_8u(srcSize, dstSize, plan));
       CHECK(ovkiResizeGetBufferSize_8u(plan, tileSize, 1, &bufferSize));
       uint8_t* buffer = malloc(bufferSize);
       for (int y = 0; y < dstSize.height; y += tileSize.height)
           for (int x = 0; x < dstSize.width; x += tileSize.width) {
               OvkPoint2D at = {x, y}, from;
               CHECK(ovkiResizeGetSrcOffset_8u(plan, at, &from));
               ovkiResizeLinear_8u_C1R(src + from.y * srcStep + from.x, srcStep, dst + y * dstStep + x, dstStep, at, tileSize,
                                       ovkBorderReplicate, NULL, plan, buffer);
           }

   The whole image is the tile at (0, 0). Take few, high tiles: a call can take the time of many rows besides its own, with linear
   8u often that of 20 to 50.

   The functions for 8u, 16u, 16s and 32f are the same under four names; 64f has plans of its own, and the two kinds don't mix. The
   initialisers for cubic and Lanczos also take a buffer of initSize bytes, which is free again when they return. Buffers may lie at
   any address.

   GetSize takes ovkInterpNearest, ovkInterpLinear, ovkInterpCubicB0C05 (for every cubic), ovkInterpLanczos or ovkInterpSuper. It
   returns ovkErrNullPointer; ovkWarnNothingToDo (a width or height of 0); ovkErrSize (one below 0); ovkErrInterpolation;
   ovkErrNotSupported (interpolation 0, or antialiasing other than 0); ovkErrSize (a source below 2 x 2 for linear, below 4 x 4 for
   cubic and Lanczos, below the destination for the area mean; or a size beyond an int). It accepts sources that are too small for
   three lobes, and for 64f it answers for all methods, although only linear has an initialiser.

   GetBufferSize is for a tile of at most dstSize. It returns ovkErrNullPointer; ovkWarnNothingToDo; ovkErrObjectMismatch (no
   plan); ovkErrChannelCount (not 1, 3 or 4); ovkErrSize (a width or height below 0, or a size beyond an int).

   GetSrcOffset tells the source pixel at which pSrc has to point for a tile, and GetSrcRoi the region from there: for the nearest
   sample and the area mean to the last pixel read, else to the one at or before the tile's last position, so that its size can be
   0. A resize reads within that region, widened on every side by what GetBorderSize tells: 1 for linear, 2 for cubic, the lobes for
   Lanczos, else 0. They return ovkErrNullPointer; ovkErrSize (GetSrcRoi: a width or height below 1); ovkErrObjectMismatch;
   ovkErrOutOfRange (an offset outside the destination).

   A tile is cut to the plan's destination. One that is wider or higher than the whole destination gives ovkWarnSizeAdjusted; one
   that only overhangs because of its offset gives ovkOk. A query that returns anything else has written nothing. */
#ifndef OVKI_RESIZE_PLAN_H
#define OVKI_RESIZE_PLAN_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

typedef struct OvkResizePlan OvkResizePlan;
typedef struct { uint32_t left, top, right, bottom; } OvkBorderSize;

OvkResult ovkiResizeGetSize_8u(OvkSize2D srcSize, OvkSize2D dstSize, OvkInterpolation interpolation, int antialiasing, int* pSpecSize, int* pInitBufSize);
OvkResult ovkiResizeGetSize_16u(OvkSize2D srcSize, OvkSize2D dstSize, OvkInterpolation interpolation, int antialiasing, int* pSpecSize, int* pInitBufSize);
OvkResult ovkiResizeGetSize_16s(OvkSize2D srcSize, OvkSize2D dstSize, OvkInterpolation interpolation, int antialiasing, int* pSpecSize, int* pInitBufSize);
OvkResult ovkiResizeGetSize_32f(OvkSize2D srcSize, OvkSize2D dstSize, OvkInterpolation interpolation, int antialiasing, int* pSpecSize, int* pInitBufSize);
OvkResult ovkiResizeGetSize_64f(OvkSize2D srcSize, OvkSize2D dstSize, OvkInterpolation interpolation, int antialiasing, int* pSpecSize, int* pInitBufSize);

OvkResult ovkiResizeGetBufferSize_8u(const OvkResizePlan* pSpec, OvkSize2D dstSize, unsigned int numChannels, int* pBufSize);
OvkResult ovkiResizeGetBufferSize_16u(const OvkResizePlan* pSpec, OvkSize2D dstSize, unsigned int numChannels, int* pBufSize);
OvkResult ovkiResizeGetBufferSize_16s(const OvkResizePlan* pSpec, OvkSize2D dstSize, unsigned int numChannels, int* pBufSize);
OvkResult ovkiResizeGetBufferSize_32f(const OvkResizePlan* pSpec, OvkSize2D dstSize, unsigned int numChannels, int* pBufSize);
OvkResult ovkiResizeGetBufferSize_64f(const OvkResizePlan* pSpec, OvkSize2D dstSize, unsigned int numChannels, int* pBufSize);

OvkResult ovkiResizeGetBorderSize_8u(const OvkResizePlan* pSpec, OvkBorderSize* pBorderSize);
OvkResult ovkiResizeGetBorderSize_16u(const OvkResizePlan* pSpec, OvkBorderSize* pBorderSize);
OvkResult ovkiResizeGetBorderSize_16s(const OvkResizePlan* pSpec, OvkBorderSize* pBorderSize);
OvkResult ovkiResizeGetBorderSize_32f(const OvkResizePlan* pSpec, OvkBorderSize* pBorderSize);
OvkResult ovkiResizeGetBorderSize_64f(const OvkResizePlan* pSpec, OvkBorderSize* pBorderSize);

OvkResult ovkiResizeGetSrcOffset_8u(const OvkResizePlan* pSpec, OvkPoint2D dstOffset, OvkPoint2D* pSrcOffset);
OvkResult ovkiResizeGetSrcOffset_16u(const OvkResizePlan* pSpec, OvkPoint2D dstOffset, OvkPoint2D* pSrcOffset);
OvkResult ovkiResizeGetSrcOffset_16s(const OvkResizePlan* pSpec, OvkPoint2D dstOffset, OvkPoint2D* pSrcOffset);
OvkResult ovkiResizeGetSrcOffset_32f(const OvkResizePlan* pSpec, OvkPoint2D dstOffset, OvkPoint2D* pSrcOffset);
OvkResult ovkiResizeGetSrcOffset_64f(const OvkResizePlan* pSpec, OvkPoint2D dstOffset, OvkPoint2D* pSrcOffset);

OvkResult ovkiResizeGetSrcRoi_8u(const OvkResizePlan* pSpec, OvkPoint2D dstRoiOffset, OvkSize2D dstRoiSize, OvkPoint2D* pSrcRoiOffset, OvkSize2D* pSrcRoiSize);
OvkResult ovkiResizeGetSrcRoi_16u(const OvkResizePlan* pSpec, OvkPoint2D dstRoiOffset, OvkSize2D dstRoiSize, OvkPoint2D* pSrcRoiOffset, OvkSize2D* pSrcRoiSize);
OvkResult ovkiResizeGetSrcRoi_16s(const OvkResizePlan* pSpec, OvkPoint2D dstRoiOffset, OvkSize2D dstRoiSize, OvkPoint2D* pSrcRoiOffset, OvkSize2D* pSrcRoiSize);
OvkResult ovkiResizeGetSrcRoi_32f(const OvkResizePlan* pSpec, OvkPoint2D dstRoiOffset, OvkSize2D dstRoiSize, OvkPoint2D* pSrcRoiOffset, OvkSize2D* pSrcRoiSize);
OvkResult ovkiResizeGetSrcRoi_64f(const OvkResizePlan* pSpec, OvkPoint2D dstRoiOffset, OvkSize2D dstRoiSize, OvkPoint2D* pSrcRoiOffset, OvkSize2D* pSrcRoiSize);

#ifdef __cplusplus
}
#endif

#endif
