/* Resizes one channel of bytes with a sinc of three lobes under a window, in integers. Where the image shrinks the filter widens,
   so that fine detail does not alias; the Lanczos filter of interpolate.h keeps its six taps. That manual compares all ways to
   resize.

       int size;
       CHECK(ovkiResizeFilterGetSize_8u_C1R(srcSize, dstSize, ovkWindowLanczos3, &size));
       OvkResizeFilterPlan* plan = malloc(size);
       CHECK(ovkiResizeFilterInit_8u_C1R(plan, srcSize, dstSize, ovkWindowLanczos3));
       ovkiResizeFilter_8u_C1R(src, srcStep, srcSize, dst, dstStep, dstSize, plan);

   The plan lies at any address and can't be moved or copied. Unlike other plans it is also the buffer that a resize works in, so
   threads may not share it.

   Destination pixel i lies at (i + 0.5) * srcLength / dstLength - 0.5, and beyond the source its edge goes on. The columns are
   filtered first, and then the rows; each pass rounds to bytes, halves upwards. The taps are multiples of 1 / 256, and the largest
   take what is missing from a sum of 1. That makes them coarse in strong reductions: at 10:1, smooth pictures can be 3 grey
   levels off and sharp detail 10, at 80:1 even 7 and 70. The Hann window finds its positions by a running sum in floats, unless
   that would stray by more than an eighth of a pixel.

   Where the image shrinks by r, the filter reaches 3 r pixels to either side, cut to whole ones: 4 at 4:3, but only 3 at 5:4. With
   ovkWindowLanczos3, sharp detail can be 10 grey levels off there, and 14 just below 4:3, where most is cut; at 4:3 it is 2.

   GetSize returns ovkErrSize (a width or height below 1); ovkErrNotSupported (the window); ovkErrNullPointer; ovkErrSize (a plan
   beyond an int). Init returns ovkErrNullPointer, and then the same. The resize returns ovkErrNullPointer; ovkErrStep (below 1) and
   ovkErrSize for the source, then for the destination; ovkErrObjectMismatch (no plan); ovkErrSize (not the plan's sizes). */
#ifndef OVKI_RESIZE_SINC_H
#define OVKI_RESIZE_SINC_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

typedef struct OvkResizeFilterPlan OvkResizeFilterPlan;

typedef int32_t OvkResizeFilterWindow;
enum {
    ovkWindowHannSinc = 0, /* sinc(d) (1 + cos(pi d / 3)) / 2 */
    ovkWindowLanczos3 = 1  /* sinc(d) sinc(d / 3) */
};

OvkResult ovkiResizeFilterGetSize_8u_C1R(OvkSize2D srcSize, OvkSize2D dstSize, OvkResizeFilterWindow window, int* pSize);
OvkResult ovkiResizeFilterInit_8u_C1R(OvkResizeFilterPlan* pSpec, OvkSize2D srcSize, OvkSize2D dstSize, OvkResizeFilterWindow window);
OvkResult ovkiResizeFilter_8u_C1R(const uint8_t* pSrc, int srcStep, OvkSize2D srcSize, uint8_t* pDst, int dstStep, OvkSize2D dstSize, OvkResizeFilterPlan* pSpec);

#ifdef __cplusplus
}
#endif

#endif
