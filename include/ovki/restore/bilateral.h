/* Smooths an image and keeps its edges: every pixel becomes a mean of its window, in which a neighbour counts the less the
   further away it lies and the more it differs from the pixel. For noise whose level is unknown, see wiener.h; filter/smooth.h
   compares the ways to smooth.

       int size;
       CHECK(ovkiFilterBilateralGetBufSize_8u_C1R(ovkBilateralGauss, roi, kernelSize, &size));
       uint8_t* plan = malloc(size);
       CHECK(ovkiFilterBilateralInit_8u_C1R(ovkBilateralGauss, kernelSize, 900, 9, 1, plan));
       ovkiFilterBilateral_8u_C1R(src, srcStep, dst, dstStep, roi, kernelSize, plan);

   A neighbour that differs by d and lies at the distance k = max(|dx|, |dy|) has the weight
   exp(-d^2 / (2 valSquareSigma)) * exp(-k^2 / (2 posSquareSigma)). It is 0 where d or k is above
   sqrt(1.42 valSquareSigma (ln(width * height) + 6.3)), for the kernel of the initialiser; and where a variance is NaN. Only
   neighbours whose dx and dy are multiples of stepInKernel take part.

   The radii of a window are half the sides of its kernel, rounded down to a multiple of the step, and the source is read that far
   around the region. A plan serves every window whose radii are no larger than its own. Mind even sides: the initialiser takes
   4 x 4 for 3 x 3, and the filter takes it for 5 x 5. The filter only reads its plan, although the pointer is not const. Source
   and destination may not overlap.

   The two kinds differ only in regions at least 16 wide with a square window of radius 1 to 4 at step 1, or of radius 2 or 4 at
   step 2. These are the quickest, and have their weights rounded: to 1/16384 by ovkBilateralGauss, to 1/16 by
   ovkBilateralGaussFast. All other weights are floats. Results are rounded in the processor's mode; in regions narrower than 16,
   halves go up.

   GetBufSize returns ovkErrNullPointer, ovkErrSize (an empty region), ovkErrMaskSize (an empty kernel), ovkErrNotSupported (the
   kind) or ovkErrSize (a size beyond int).
   Init returns ovkErrNullPointer, ovkErrMaskSize (an empty kernel), ovkErrBadArgument (a variance or step not above 0),
   ovkErrNotSupported or ovkErrMaskSize (a radius above 255).
   The filter returns ovkErrNullPointer, ovkErrSize, ovkErrStep (a step below 1), ovkErrMaskSize (an empty kernel),
   ovkErrObjectMismatch or ovkErrMaskSize (a radius above that of the plan). */
#ifndef OVKI_BILATERAL_H
#define OVKI_BILATERAL_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

typedef int32_t OvkBilateralKind;
enum { ovkBilateralGauss = 100, ovkBilateralGaussFast = 101 };

OvkResult ovkiFilterBilateralGetBufSize_8u_C1R(OvkBilateralKind kind, OvkSize2D maxDstRoiSize, OvkSize2D maxKernelSize, int* pBufferSize);
OvkResult ovkiFilterBilateralInit_8u_C1R(OvkBilateralKind kind, OvkSize2D kernelSize, float valSquareSigma, float posSquareSigma, int stepInKernel, uint8_t* pSpec);
OvkResult ovkiFilterBilateral_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D dstRoiSize, OvkSize2D kernelSize, uint8_t* pSpec);

#ifdef __cplusplus
}
#endif

#endif
