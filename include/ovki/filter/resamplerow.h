/* Changes the sampling rate of every row by any ratio, with the Catmull-Rom cubic, which is widened where the rate goes down. For
   both directions at once, see resize/interpolate.h, which compares the ways to resize.

   Both grids lie on one axis: source sample j at j * srcSampleSpan, destination sample k at k * dstSampleSpan. A call takes the
   part of the axis that begins at axisOrigin and is roiSize.width long. These two count units of the axis, not samples; pSrc and
   pDst point to the first sample of their grid in that part. From 1920 samples to 1280:

       int planSize, bufferSize;
       CHECK(ovkiResampleRowGetSize_32f(2, 3, &planSize, &bufferSize));
       OvkResampleRowPlan* plan = malloc(planSize);
       uint8_t* buffer = malloc(bufferSize);
       CHECK(ovkiResampleRowInit_32f(plan, 0, 2, 3));
       OvkSize2D roi = {1920 * 2, height};
       ovkiResampleRow_32f_C1(src, srcStep, dst, dstStep, 0, roi, plan, buffer);

   Plan and buffer may lie at any address, and threads may share a plan. Source and destination may not overlap. A NaN spoils every
   sample whose window holds it, also with weight 0. */
#ifndef OVKI_RESAMPLEROW_H
#define OVKI_RESAMPLEROW_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

typedef struct OvkResampleRowPlan OvkResampleRowPlan;

/* Returns ovkErrNullPointer or ovkErrSize (a span below 1, a size beyond an int). */
OvkResult ovkiResampleRowGetSize_32f(int srcSampleSpan, int dstSampleSpan, int* pPlanSize, int* pBufSize);

/* The cubic is the only filterKind, 0. Returns ovkErrNullPointer, ovkErrSize (a span below 1), ovkErrBadArgument (another kind), or
   ovkErrSize where the plan is beyond an int even for the spans in their lowest terms. */
OvkResult ovkiResampleRowInit_32f(OvkResampleRowPlan* pPlan, int filterKind, int srcSampleSpan, int dstSampleSpan);

/* How many samples a window reaches beyond a row. Returns ovkErrNullPointer or ovkErrObjectMismatch. */
OvkResult ovkiResampleRowGetBorderWidth_32f(const OvkResampleRowPlan* pPlan, int* pLeftWidth, int* pRightWidth);

/* Mind the names: the plain one reads only the samples in its part of the axis, and replicates the first and the last of them.
   ReplicateBorder reads the border from memory, so that the parts of a row give the same bits as the whole.

   Returns ovkErrNullPointer, ovkErrSize (a width or height below 1), ovkErrOutOfRange (axisOrigin below 0), ovkErrObjectMismatch;
   and the plain one ovkErrSize where its part of the axis holds a sample of the destination but none of the source. */
OvkResult ovkiResampleRow_32f_C1(const float* pSrc, int srcStep, float* pDst, int dstStep, int axisOrigin, OvkSize2D roiSize, const OvkResampleRowPlan* pPlan, uint8_t* pBuffer);
OvkResult ovkiResampleRowReplicateBorder_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, int axisOrigin, OvkSize2D roiSize, const OvkResampleRowPlan* pPlan, uint8_t* pBuffer);

#ifdef __cplusplus
}
#endif

#endif
