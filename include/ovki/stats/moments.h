/* Measures where the brightness of an image lies, and how it is spread: moments up to the third order.

   Moments fills a state with the sums of x^m * y^n * pixel over a region, for every channel (AC4: all but alpha) and m + n up to 3.
   x and y count from the region's first pixel. The Get functions then read from the state, for one channel:

   Spatial     the moment of the order (mOrd, nOrd), the powers of x and y, as if the region lay at roiOffset in a larger image
   Central     the moment about the centre of brightness, which stays the same when the picture moves
   Normalized  either of them times M^(-(mOrd + nOrd + 2) / 2), where M is the moment of order (0, 0): the central one then also
               stays the same when the picture grows
   Hu          seven numbers made of the normalized central moments, which stay the same when the picture turns as well

   States of kind 64f hold doubles. States of kind 64s, for 8u and 16u, hold exact integers, or the nearest double of those from
   2^63 on; what is read from them is computed in doubles: the result times 2^-scaleFactor, cut to an integer, or -2^63 where that
   is beyond the type's range. A normalized moment of theirs is made of the plain one, cut to an integer.

   MomentInitAlloc makes a state, which MomentFree of the same kind releases. MomentInit makes one of kind 64s in the caller's own
   memory: as many bytes as MomentGetStateSize tells, at any address. The hint makes no difference.

   Returns, in this order: ovkErrNullPointer; ovkErrObjectMismatch (a state of the other kind). Moments: ovkErrStep (below 1),
   ovkErrSize (a width or height below 1), ovkErrStepTooShort (a step shorter than a row). Get: ovkErrSize (a negative order, or a
   sum of both above 3), ovkErrChannelRange (a channel that the image didn't have; all of them, before the first image),
   ovkErrZeroMoment (M is 0, or for 64f no further from it than 2^-52, as in very faint images of floats: all but the plain spatial
   moments need it; the normalized spatial one of 64f then leaves the plain one in pValue). MomentInitAlloc: ovkErrNoMemory. */
#ifndef OVKI_MOMENTS_H
#define OVKI_MOMENTS_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

typedef struct OvkMomentState OvkMomentState;

OvkResult ovkiMomentInitAlloc_64f(OvkMomentState** ppState, OvkPrecisionHint hint);
OvkResult ovkiMomentInitAlloc_64s(OvkMomentState** ppState, OvkPrecisionHint hint);
OvkResult ovkiMomentFree_64f(OvkMomentState* pState);
OvkResult ovkiMomentFree_64s(OvkMomentState* pState);
OvkResult ovkiMomentGetStateSize_64s(OvkPrecisionHint hint, int* pSize);
OvkResult ovkiMomentInit_64s(OvkMomentState* pState, OvkPrecisionHint hint);
OvkResult ovkiMoments64f_8u_C1R(const uint8_t* pSrc, int srcStep, OvkSize2D roiSize, OvkMomentState* pState);
OvkResult ovkiMoments64f_8u_C3R(const uint8_t* pSrc, int srcStep, OvkSize2D roiSize, OvkMomentState* pState);
OvkResult ovkiMoments64f_8u_AC4R(const uint8_t* pSrc, int srcStep, OvkSize2D roiSize, OvkMomentState* pState);
OvkResult ovkiMoments64f_16u_C1R(const uint16_t* pSrc, int srcStep, OvkSize2D roiSize, OvkMomentState* pState);
OvkResult ovkiMoments64f_16u_C3R(const uint16_t* pSrc, int srcStep, OvkSize2D roiSize, OvkMomentState* pState);
OvkResult ovkiMoments64f_16u_AC4R(const uint16_t* pSrc, int srcStep, OvkSize2D roiSize, OvkMomentState* pState);
OvkResult ovkiMoments64f_32f_C1R(const float* pSrc, int srcStep, OvkSize2D roiSize, OvkMomentState* pState);
OvkResult ovkiMoments64f_32f_C3R(const float* pSrc, int srcStep, OvkSize2D roiSize, OvkMomentState* pState);
OvkResult ovkiMoments64f_32f_AC4R(const float* pSrc, int srcStep, OvkSize2D roiSize, OvkMomentState* pState);
OvkResult ovkiMoments64s_8u_C1R(const uint8_t* pSrc, int srcStep, OvkSize2D roiSize, OvkMomentState* pState);
OvkResult ovkiMoments64s_8u_C3R(const uint8_t* pSrc, int srcStep, OvkSize2D roiSize, OvkMomentState* pState);
OvkResult ovkiMoments64s_8u_AC4R(const uint8_t* pSrc, int srcStep, OvkSize2D roiSize, OvkMomentState* pState);
OvkResult ovkiMoments64s_16u_C1R(const uint16_t* pSrc, int srcStep, OvkSize2D roiSize, OvkMomentState* pState);
OvkResult ovkiMoments64s_16u_C3R(const uint16_t* pSrc, int srcStep, OvkSize2D roiSize, OvkMomentState* pState);
OvkResult ovkiMoments64s_16u_AC4R(const uint16_t* pSrc, int srcStep, OvkSize2D roiSize, OvkMomentState* pState);
OvkResult ovkiGetSpatialMoment_64f(const OvkMomentState* pState, int mOrd, int nOrd, int nChannel, OvkPoint2D roiOffset, double* pValue);
OvkResult ovkiGetCentralMoment_64f(const OvkMomentState* pState, int mOrd, int nOrd, int nChannel, double* pValue);
OvkResult ovkiGetNormalizedSpatialMoment_64f(const OvkMomentState* pState, int mOrd, int nOrd, int nChannel, OvkPoint2D roiOffset, double* pValue);
OvkResult ovkiGetNormalizedCentralMoment_64f(const OvkMomentState* pState, int mOrd, int nOrd, int nChannel, double* pValue);
OvkResult ovkiGetHuMoments_64f(const OvkMomentState* pState, int nChannel, double* pHm);
OvkResult ovkiGetSpatialMoment_64s(const OvkMomentState* pState, int mOrd, int nOrd, int nChannel, OvkPoint2D roiOffset, int64_t* pValue, int scaleFactor);
OvkResult ovkiGetCentralMoment_64s(const OvkMomentState* pState, int mOrd, int nOrd, int nChannel, int64_t* pValue, int scaleFactor);
OvkResult ovkiGetNormalizedSpatialMoment_64s(const OvkMomentState* pState, int mOrd, int nOrd, int nChannel, OvkPoint2D roiOffset, int64_t* pValue, int scaleFactor);
OvkResult ovkiGetNormalizedCentralMoment_64s(const OvkMomentState* pState, int mOrd, int nOrd, int nChannel, int64_t* pValue, int scaleFactor);
OvkResult ovkiGetHuMoments_64s(const OvkMomentState* pState, int nChannel, int64_t* pHm, int scaleFactor);

#ifdef __cplusplus
}
#endif

#endif
