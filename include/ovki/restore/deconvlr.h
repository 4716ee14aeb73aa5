/* Undoes a known blur step by step, after Lucy and Richardson. The first estimate is the image itself. Every iteration blurs the
   estimate, divides the image by that, blurs the quotient with the kernel turned by 180 degrees, and multiplies the estimate by the
   result. It bears noise better than deconvfft.h, and takes two general filters (filter/general.h) for every iteration.

       OvkDeconvLrState* state;
       OvkSize2D extended = {roi.width + kernelSize - 1, roi.height + kernelSize - 1};
       CHECK(ovkiDeconvLRInitAlloc_32f_C1R(&state, kernel, kernelSize, extended, 1e-4f));
       ovkiDeconvLR_32f_C1R(src, srcStep, dst, dstStep, roi, 20, state);
       ovkiDeconvLRFree_32f_C1R(state);

   The kernel is that of a convolution: kernelSize x kernelSize pixels without gaps, of three channels for C3, with the anchor at
   (kernelSize - 1) / 2. It is not normalised. Nothing is read around the region. It is extended by kernelSize - 1 pixels in both
   directions, with its edge pixels weighted by partial sums of the kernel: maxRoiSize is the largest size after that. The
   destination may be the source. The image has to be positive: leave its background in, or the noise around 0 outgrows the picture.
   A state serves one call at a time, and either Free releases it.

   That extension is only a guess, and so the edges ring, more and farther inwards with every iteration: after 20 with a box of
   5 x 5, the middle rows of a flat 100 begin 167, 151, 118, 67, and are off by more than 1 for 15 pixels. Deconvolve a larger
   region than you need, and leave its margin aside. Where the picture is all there is, make that margin: repeat the edge by twice
   kernelSize on every side (exchange/border.h). The same rows then begin 98, 103, 103, 100.

   A quotient is 0 where the magnitude of its divisor is not above the threshold, and so is a result whose magnitude is not above
   it, or that is NaN. The extension divides by 1 in place of a sum of taps that is below the threshold, or 0. An estimate becomes 0
   where it or its factor is not above 1.1754943e-15 in magnitude.

   InitAlloc returns ovkErrNullPointer, ovkErrSize (a kernelSize below 1 or above a side of maxRoiSize), ovkErrBadArgument (a
   threshold below 0) or ovkErrNoMemory (always for images of 2 GB).
   The deconvolution returns ovkErrNullPointer, ovkErrObjectMismatch (a state of another family or number of channels), ovkErrSize
   (a region that is empty or doesn't fit), ovkErrStep (a step from 0 to below a row; negative ones pass), ovkErrStepAlignment (no
   multiple of 4) or ovkErrBadArgument (numIter below 1).
   Free returns ovkErrNullPointer. */
#ifndef OVKI_DECONVLR_H
#define OVKI_DECONVLR_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

typedef struct OvkDeconvLrState OvkDeconvLrState;

OvkResult ovkiDeconvLRInitAlloc_32f_C1R(OvkDeconvLrState** ppState, const float* pKernel, int kernelSize, OvkSize2D maxRoiSize, float threshold);
OvkResult ovkiDeconvLRInitAlloc_32f_C3R(OvkDeconvLrState** ppState, const float* pKernel, int kernelSize, OvkSize2D maxRoiSize, float threshold);
OvkResult ovkiDeconvLR_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, int numIter, OvkDeconvLrState* pState);
OvkResult ovkiDeconvLR_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, int numIter, OvkDeconvLrState* pState);
OvkResult ovkiDeconvLRFree_32f_C1R(OvkDeconvLrState* pState);
OvkResult ovkiDeconvLRFree_32f_C3R(OvkDeconvLrState* pState);

#ifdef __cplusplus
}
#endif

#endif
