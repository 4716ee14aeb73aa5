/* Undoes a known blur in one go, by dividing the spectrum of the image by that of the kernel. That gives the scene back, whatever
   the size of the kernel, on three conditions:
   - the image has faded to 0 before its edges, as that of a scene with a black margin of kernelSize pixels has. Otherwise the guess
     at what lies beyond them can spread over the whole result, and leave it ten times farther from the scene than the blur did;
   - the spectrum of the kernel stays above the threshold. A frequency at which it doesn't is not restored;
   - there is no noise, which grows by as much as the kernel has weakened its frequency.
   For photographs, see deconvlr.h.

       OvkDeconvFftState* state;
       CHECK(ovkiDeconvFFTInitAlloc_32f_C1R(&state, kernel, kernelSize, 9, 1e-4f));
       ovkiDeconvFFT_32f_C1R(src, srcStep, dst, dstStep, roi, state);
       ovkiDeconvFFTFree_32f_C1R(state);

   The kernel is that of a convolution: kernelSize x kernelSize pixels without gaps, of three channels for C3, with the anchor at
   kernelSize / 2. Nothing is read around the region. It is extended by kernelSize - 1 pixels in both directions, with its edge
   pixels weighted by partial sums of the kernel, and has to fit into 2^fftOrder x 2^fftOrder then. The destination may be the
   source. A state serves one call at a time, and either Free releases it.

   What is small beside the threshold is left out:
   - taps and results whose magnitude is not above it are 0, and so are results that are NaN: a single NaN in the image makes its
     channel 0;
   - so are real and imaginary parts below it in the kernel's spectrum, taken with the kernel in the top-left corner;
   - a frequency without a part above it passes as it is, and without a tap above it the whole image does;
   - the extension divides by 1 in place of a sum of taps that is below it, or 0.

   InitAlloc returns ovkErrNullPointer, ovkErrSize (a kernelSize below 1 or above 2^fftOrder), ovkErrBadArgument (a threshold below
   0), ovkErrFftOrder (above 28) or ovkErrNoMemory (always above order 13).
   The deconvolution returns ovkErrNullPointer, ovkErrObjectMismatch (a state of another family or number of channels), ovkErrSize
   (a region that is empty or doesn't fit), ovkErrStep (a step from 0 to below a row; negative ones pass) or ovkErrStepAlignment
   (no multiple of 4).
   Free returns ovkErrNullPointer. */
#ifndef OVKI_DECONVFFT_H
#define OVKI_DECONVFFT_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

typedef struct OvkDeconvFftState OvkDeconvFftState;

OvkResult ovkiDeconvFFTInitAlloc_32f_C1R(OvkDeconvFftState** ppState, const float* pKernel, int kernelSize, int fftOrder, float threshold);
OvkResult ovkiDeconvFFTInitAlloc_32f_C3R(OvkDeconvFftState** ppState, const float* pKernel, int kernelSize, int fftOrder, float threshold);
OvkResult ovkiDeconvFFT_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, OvkDeconvFftState* pState);
OvkResult ovkiDeconvFFT_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, OvkDeconvFftState* pState);
OvkResult ovkiDeconvFFTFree_32f_C1R(OvkDeconvFftState* pState);
OvkResult ovkiDeconvFFTFree_32f_C3R(OvkDeconvFftState* pState);

#ifdef __cplusplus
}
#endif

#endif
