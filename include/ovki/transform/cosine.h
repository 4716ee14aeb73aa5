/* The orthonormal cosine transform of an image of any size, and its inverse. For W columns and H rows,

       C(u, v) = a(u, W) a(v, H) * sum over x and y of f(x, y) cos(pi (2 x + 1) u / 2 W) cos(pi (2 y + 1) v / 2 H)

   with a(0, N) = sqrt(1 / N) and a(u, N) = sqrt(2 / N) otherwise. Every channel is transformed by itself, and AC4 leaves
   alpha alone. A plan of 8 x 8 gives the bits of the float transform in block.h, which needs no plan.

       OvkDctPlan2D* plan;
       int bufferSize;
       CHECK(ovkiDCTFwdInitAlloc_32f(&plan, size, ovkPreferDefault));
       CHECK(ovkiDCTFwdGetBufSize_32f(plan, &bufferSize));
       uint8_t* buffer = malloc(bufferSize);
       ovkiDCTFwd_32f_C1R(image, imageStep, result, resultStep, plan, buffer);
       ovkiDCTFwdFree_32f(plan);

   A plan serves one direction. It is only read, so threads may share it. With a null pBuffer a transform allocates its own.
   The precision hint changes nothing. The destination is either the source, with the same step, or apart from it.

   InitAlloc returns ovkErrNullPointer, ovkErrSize (a side below 1, one from 2^25 on that is no power of two, or a buffer that
   no int holds) or ovkErrNoMemory. The others return ovkErrNullPointer and ovkErrObjectMismatch (no plan of their direction),
   and the transforms after that ovkErrNullPointer for an image, ovkErrStep (a step below 1) or ovkErrNoMemory. */
#ifndef OVKI_COSINE_H
#define OVKI_COSINE_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

typedef struct OvkDctPlan2D OvkDctPlan2D;

OvkResult ovkiDCTFwdInitAlloc_32f(OvkDctPlan2D** ppDctSpec, OvkSize2D roiSize, OvkPrecisionHint hint);
OvkResult ovkiDCTFwdFree_32f(OvkDctPlan2D* pDctSpec);
OvkResult ovkiDCTFwdGetBufSize_32f(const OvkDctPlan2D* pDctSpec, int* pBufferSize);
OvkResult ovkiDCTFwd_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, const OvkDctPlan2D* pDctSpec, uint8_t* pBuffer);
OvkResult ovkiDCTFwd_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, const OvkDctPlan2D* pDctSpec, uint8_t* pBuffer);
OvkResult ovkiDCTFwd_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, const OvkDctPlan2D* pDctSpec, uint8_t* pBuffer);
OvkResult ovkiDCTFwd_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, const OvkDctPlan2D* pDctSpec, uint8_t* pBuffer);

OvkResult ovkiDCTInvInitAlloc_32f(OvkDctPlan2D** ppDctSpec, OvkSize2D roiSize, OvkPrecisionHint hint);
OvkResult ovkiDCTInvFree_32f(OvkDctPlan2D* pDctSpec);
OvkResult ovkiDCTInvGetBufSize_32f(const OvkDctPlan2D* pDctSpec, int* pBufferSize);
OvkResult ovkiDCTInv_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, const OvkDctPlan2D* pDctSpec, uint8_t* pBuffer);
OvkResult ovkiDCTInv_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, const OvkDctPlan2D* pDctSpec, uint8_t* pBuffer);
OvkResult ovkiDCTInv_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, const OvkDctPlan2D* pDctSpec, uint8_t* pBuffer);
OvkResult ovkiDCTInv_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, const OvkDctPlan2D* pDctSpec, uint8_t* pBuffer);

#ifdef __cplusplus
}
#endif

#endif
