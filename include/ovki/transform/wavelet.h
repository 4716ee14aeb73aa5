/* One level of a wavelet transform: an image of 2 W x 2 H pixels is split into four bands of W x H, or put together from them.
   The size that the functions take is that of a band. A plan holds a low and a high filter, each with an anchor among its taps.
   The first letter of a band names the filter g along the rows, the second the filter f along the columns.

       const float low[9] = {0.026748757, -0.016864118, -0.078223267, 0.266864118, 0.602949018,
                             0.266864118, -0.078223267, -0.016864118, 0.026748757};
       const float high[7] = {0.091271763, -0.057543526, -0.591271763, 1.115087052, -0.591271763, -0.057543526, 0.091271763};
       OvkWaveletPlan* plan;
       int bufferSize;
       CHECK(ovkiWTFwdInitAlloc_32f_C1R(&plan, low, 9, 4, high, 7, 4));
       CHECK(ovkiWTFwdGetBufSize_C1R(plan, &bufferSize));
       uint8_t* buffer = malloc(bufferSize);
       ovkiWTFwd_32f_C1R(src, srcStep, ll, step, lh, step, hl, step, hh, step, bandSize, plan, buffer);
       ovkiWTFwdFree_32f_C1R(plan);

   This usual pair of 9 and 7 taps has to be centred like this, on even and on odd pixels, or there is no way back. The way back is
   ovkiWTInvInitAlloc_32f_C1R(&plan, high, 7, 3, low, 9, 3), with the signs of every other tap changed, but not of the middle one.

   With these taps, noise of standard deviation s, independent in every pixel, comes out as 0.52 s in LL, 1.01 s in LH and HL, and
   1.97 s in HH, and thresholds against it have to follow. Every further level roughly halves these figures.

   A plan serves only the direction and the layout it was made for. It keeps its own copy of the taps, and threads may share it.
   The buffer may lie at any address, and serves images of every size. No image may overlap another.

   Both directions are convolutions: the taps run backwards from the anchor.

       Fwd   band(y, x) = the sum of f[i] g[j] src(2y + anchorF - i, 2x + anchorG - j)
       Inv   dst(y, x) = the sum over the four bands of f[i] g[j] band((y + anchorF - i) / 2, (x + anchorG - j) / 2),
             where both halves are whole numbers

   No border is made up: what the filters reach around the region has to be there. Fwd reads len - anchor - 1 rows and columns
   before the image and anchor - 1 behind it, by whichever filter reaches further; so with both anchors 0, the last row and column
   are not read. Inv reads (len - anchor - 1) / 2 before a band and (anchor + 1) / 2 behind it, by that band's own filters. A NaN
   or an infinity reaches only the sums that it is a term of.

   For the edge to come back too, put a border of 4 pixels around the image with ovkiCopyWrapBorder (exchange/border.h), and one
   around each of the four bands before the way back. Levels of 0 to 255 are then within 0.0002 of what they were. With
   ovkiCopyReplicateBorder, the outer four rows and columns can be 100 levels off.

   InitAlloc returns ovkErrNullPointer, ovkErrSize (fewer than 2 taps), ovkErrAnchor, ovkErrSize (so many taps that the size of the
   buffer is no int) or ovkErrNoMemory; only the last sets *ppSpec to null.
   The others return ovkErrNullPointer (the plan; the buffer), ovkErrObjectMismatch (a plan of another kind), ovkErrNullPointer
   (the images; pSize), ovkErrSize (a width or height below 1) or ovkErrStep (a step below 1). ovkiWTFwd_32f_C1R alone looks at
   the kind of its plan before its buffer. */
#ifndef OVKI_TRANSFORM_WAVELET_H
#define OVKI_TRANSFORM_WAVELET_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

typedef struct OvkWaveletPlan OvkWaveletPlan;

OvkResult ovkiWTFwdInitAlloc_32f_C1R(OvkWaveletPlan** ppSpec, const float* pTapsLow, int lenLow, int anchorLow, const float* pTapsHigh, int lenHigh, int anchorHigh);
OvkResult ovkiWTFwdFree_32f_C1R(OvkWaveletPlan* pSpec);
OvkResult ovkiWTFwdGetBufSize_C1R(const OvkWaveletPlan* pSpec, int* pSize);
OvkResult ovkiWTFwd_32f_C1R(const float* pSrc, int srcStep, float* pDstLL, int dstStepLL, float* pDstLH, int dstStepLH, float* pDstHL, int dstStepHL, float* pDstHH, int dstStepHH, OvkSize2D dstRoiSize, const OvkWaveletPlan* pSpec, uint8_t* pBuffer);

OvkResult ovkiWTFwdInitAlloc_32f_C3R(OvkWaveletPlan** ppSpec, const float* pTapsLow, int lenLow, int anchorLow, const float* pTapsHigh, int lenHigh, int anchorHigh);
OvkResult ovkiWTFwdFree_32f_C3R(OvkWaveletPlan* pSpec);
OvkResult ovkiWTFwdGetBufSize_C3R(const OvkWaveletPlan* pSpec, int* pSize);
OvkResult ovkiWTFwd_32f_C3R(const float* pSrc, int srcStep, float* pDstLL, int dstStepLL, float* pDstLH, int dstStepLH, float* pDstHL, int dstStepHL, float* pDstHH, int dstStepHH, OvkSize2D dstRoiSize, const OvkWaveletPlan* pSpec, uint8_t* pBuffer);

OvkResult ovkiWTInvInitAlloc_32f_C1R(OvkWaveletPlan** ppSpec, const float* pTapsLow, int lenLow, int anchorLow, const float* pTapsHigh, int lenHigh, int anchorHigh);
OvkResult ovkiWTInvFree_32f_C1R(OvkWaveletPlan* pSpec);
OvkResult ovkiWTInvGetBufSize_C1R(const OvkWaveletPlan* pSpec, int* pSize);
OvkResult ovkiWTInv_32f_C1R(const float* pSrcLL, int srcStepLL, const float* pSrcLH, int srcStepLH, const float* pSrcHL, int srcStepHL, const float* pSrcHH, int srcStepHH, OvkSize2D srcRoiSize, float* pDst, int dstStep, const OvkWaveletPlan* pSpec, uint8_t* pBuffer);

OvkResult ovkiWTInvInitAlloc_32f_C3R(OvkWaveletPlan** ppSpec, const float* pTapsLow, int lenLow, int anchorLow, const float* pTapsHigh, int lenHigh, int anchorHigh);
OvkResult ovkiWTInvFree_32f_C3R(OvkWaveletPlan* pSpec);
OvkResult ovkiWTInvGetBufSize_C3R(const OvkWaveletPlan* pSpec, int* pSize);
OvkResult ovkiWTInv_32f_C3R(const float* pSrcLL, int srcStepLL, const float* pSrcLH, int srcStepLH, const float* pSrcHL, int srcStepHL, const float* pSrcHH, int srcStepHH, OvkSize2D srcRoiSize, float* pDst, int dstStep, const OvkWaveletPlan* pSpec, uint8_t* pBuffer);

#ifdef __cplusplus
}
#endif

#endif
