/* Reduction by the area mean, through a plan (plan.h): a destination pixel is the mean of the source area under it, each source
   pixel counted with the part that is covered. There are three area means. Take this one for tiles; supersampling.h for one call,
   planes or AC4; and ovkInterpSuper of squarepixel.h for factors and shifts in place of sizes. Those two round halves away from
   zero, and the three can differ by one, or in the last bits of a float; squarepixel.h by some units for 16 bits, and by 1e-4 for
   floats. Without tiles the plan saves hardly any time on large images, and threads may run supersampling.h too, each with its own
   buffer. interpolate.h compares all ways to resize.

       int planSize, initSize, bufferSize;
       CHECK(ovkiResizeGetSize_8u(srcSize, dstSize, ovkInterpSuper, 0, &planSize, &initSize));
       OvkResizePlan* plan = malloc(planSize);
       CHECK(ovkiResizeSuperInit_8u(srcSize, dstSize, plan));
       CHECK(ovkiResizeGetBufferSize_8u(plan, dstSize, 3, &bufferSize));
       uint8_t* buffer = malloc(bufferSize);
       ovkiResizeSuper_8u_C3R(src, srcStep, dst, dstStep, (OvkPoint2D){0, 0}, dstSize, plan, buffer);

   One plan serves all four types. For a tile, pSrc points at the pixel that GetSrcOffset tells, and pDst at the tile's first pixel.
   A call reads the region that GetSrcRoi tells and nothing around it. The buffer can be large but is hardly touched: don't clear it,
   and keep it from call to call. Narrower tiles need less.

   All sums are floats, and the weights are good to about 1e-7 times srcLength / gcd(srcLength, dstLength): a flat image of 1.0 can
   give 0.99999994. Integers are rounded in the processor's mode, normally with halves to even. Some pixels take their last column
   once more with weight 0, so that an infinity there gives NaN.

   The order of the additions depends on the layout and, for widths in a ratio of small numbers such as 4:3, on the place in the
   tile's row, counted from its first whole period. So a cut between columns can change the last bit of a float, or an integer by
   one. It can't at 2:1, 3:1 and 3:2, where the width stays, or with one or four channels where the height stays or the ratio of
   the widths, in lowest terms, has a numerator above 10. A cut between rows changes nothing.

   The initialiser returns ovkErrNullPointer; ovkWarnNothingToDo (a width or height of 0); ovkErrSize (one below 0, a destination
   wider or higher than the source, or a plan beyond an int).

   A resize returns ovkErrNullPointer; ovkWarnNothingToDo; ovkErrObjectMismatch (no plan); ovkErrSize; ovkErrStep (no multiple of
   the element's size; steps may be negative); ovkErrOutOfRange (the offset); ovkErrObjectMismatch (a plan for another method); and,
   with the work done, ovkWarnSizeAdjusted as plan.h tells. With a plan for equal sizes it copies, and never gives that warning. */
#ifndef OVKI_RESIZE_SUPER_H
#define OVKI_RESIZE_SUPER_H

#include "plan.h"

#ifdef __cplusplus
extern "C" {
#endif

OvkResult ovkiResizeSuperInit_8u(OvkSize2D srcSize, OvkSize2D dstSize, OvkResizePlan* pSpec);
OvkResult ovkiResizeSuperInit_16u(OvkSize2D srcSize, OvkSize2D dstSize, OvkResizePlan* pSpec);
OvkResult ovkiResizeSuperInit_16s(OvkSize2D srcSize, OvkSize2D dstSize, OvkResizePlan* pSpec);
OvkResult ovkiResizeSuperInit_32f(OvkSize2D srcSize, OvkSize2D dstSize, OvkResizePlan* pSpec);

OvkResult ovkiResizeSuper_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkPoint2D dstOffset, OvkSize2D dstSize, const OvkResizePlan* pSpec, uint8_t* pBuffer);
OvkResult ovkiResizeSuper_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkPoint2D dstOffset, OvkSize2D dstSize, const OvkResizePlan* pSpec, uint8_t* pBuffer);
OvkResult ovkiResizeSuper_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkPoint2D dstOffset, OvkSize2D dstSize, const OvkResizePlan* pSpec, uint8_t* pBuffer);
OvkResult ovkiResizeSuper_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkPoint2D dstOffset, OvkSize2D dstSize, const OvkResizePlan* pSpec, uint8_t* pBuffer);
OvkResult ovkiResizeSuper_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkPoint2D dstOffset, OvkSize2D dstSize, const OvkResizePlan* pSpec, uint8_t* pBuffer);
OvkResult ovkiResizeSuper_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkPoint2D dstOffset, OvkSize2D dstSize, const OvkResizePlan* pSpec, uint8_t* pBuffer);
OvkResult ovkiResizeSuper_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkPoint2D dstOffset, OvkSize2D dstSize, const OvkResizePlan* pSpec, uint8_t* pBuffer);
OvkResult ovkiResizeSuper_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkPoint2D dstOffset, OvkSize2D dstSize, const OvkResizePlan* pSpec, uint8_t* pBuffer);
OvkResult ovkiResizeSuper_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkPoint2D dstOffset, OvkSize2D dstSize, const OvkResizePlan* pSpec, uint8_t* pBuffer);
OvkResult ovkiResizeSuper_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkPoint2D dstOffset, OvkSize2D dstSize, const OvkResizePlan* pSpec, uint8_t* pBuffer);
OvkResult ovkiResizeSuper_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkPoint2D dstOffset, OvkSize2D dstSize, const OvkResizePlan* pSpec, uint8_t* pBuffer);
OvkResult ovkiResizeSuper_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkPoint2D dstOffset, OvkSize2D dstSize, const OvkResizePlan* pSpec, uint8_t* pBuffer);

#ifdef __cplusplus
}
#endif

#endif
