/* The Fourier transform of an image of bytes into a packed spectrum of integers, and its inverse. It is the real transform
   of fourier.h, computed in floats on a copy of the image; then every result is multiplied by 2^-scaleFactor, rounded (halves
   to even) and held within the range of its type. AC4 leaves alpha alone.

       OvkFftPlan2D_32s* plan;
       int bufferSize;
       CHECK(ovkiFFTInitAlloc_R_32s(&plan, orderX, orderY, ovkFftScaleInv, ovkPreferDefault));
       CHECK(ovkiFFTGetBufSize_R_32s(plan, &bufferSize));
       uint8_t* buffer = malloc(bufferSize);
       ovkiFFTFwd_RToPack_8u32s_C1RSfs(image, imageStep, spectrum, spectrumStep, plan, 0, buffer);
       ovkiFFTFree_R_32s(plan);

   Here F(0, 0) is the sum of the pixels, and saturates from 2^31 on, as for 4096 x 4096 bright ones: take a scale factor of 1 then,
   and -1 on the way back.

   The buffer has more than 16 bytes for every pixel, whatever the number of channels; with a null pBuffer a transform
   allocates it. The statuses are those of fourier.h. */
#ifndef OVKI_FOURIERSCALED_H
#define OVKI_FOURIERSCALED_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

typedef struct OvkDftPlan2D_32s OvkDftPlan2D_32s;
typedef struct OvkFftPlan2D_32s OvkFftPlan2D_32s;

/* Sides that are powers of two. */
OvkResult ovkiFFTInitAlloc_R_32s(OvkFftPlan2D_32s** ppSpec, int orderX, int orderY, OvkFftScaleFlag flag, OvkPrecisionHint hint);
OvkResult ovkiFFTFree_R_32s(OvkFftPlan2D_32s* pSpec);
OvkResult ovkiFFTGetBufSize_R_32s(const OvkFftPlan2D_32s* pSpec, int* pSize);
OvkResult ovkiFFTFwd_RToPack_8u32s_C1RSfs(const uint8_t* pSrc, int srcStep, int32_t* pDst, int dstStep, const OvkFftPlan2D_32s* pSpec, int scaleFactor, uint8_t* pBuffer);
OvkResult ovkiFFTInv_PackToR_32s8u_C1RSfs(const int32_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, const OvkFftPlan2D_32s* pSpec, int scaleFactor, uint8_t* pBuffer);
OvkResult ovkiFFTFwd_RToPack_8u32s_C3RSfs(const uint8_t* pSrc, int srcStep, int32_t* pDst, int dstStep, const OvkFftPlan2D_32s* pSpec, int scaleFactor, uint8_t* pBuffer);
OvkResult ovkiFFTInv_PackToR_32s8u_C3RSfs(const int32_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, const OvkFftPlan2D_32s* pSpec, int scaleFactor, uint8_t* pBuffer);
OvkResult ovkiFFTFwd_RToPack_8u32s_C4RSfs(const uint8_t* pSrc, int srcStep, int32_t* pDst, int dstStep, const OvkFftPlan2D_32s* pSpec, int scaleFactor, uint8_t* pBuffer);
OvkResult ovkiFFTInv_PackToR_32s8u_C4RSfs(const int32_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, const OvkFftPlan2D_32s* pSpec, int scaleFactor, uint8_t* pBuffer);
OvkResult ovkiFFTFwd_RToPack_8u32s_AC4RSfs(const uint8_t* pSrc, int srcStep, int32_t* pDst, int dstStep, const OvkFftPlan2D_32s* pSpec, int scaleFactor, uint8_t* pBuffer);
OvkResult ovkiFFTInv_PackToR_32s8u_AC4RSfs(const int32_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, const OvkFftPlan2D_32s* pSpec, int scaleFactor, uint8_t* pBuffer);

/* Any size. */
OvkResult ovkiDFTInitAlloc_R_32s(OvkDftPlan2D_32s** ppSpec, OvkSize2D roiSize, OvkFftScaleFlag flag, OvkPrecisionHint hint);
OvkResult ovkiDFTFree_R_32s(OvkDftPlan2D_32s* pSpec);
OvkResult ovkiDFTGetBufSize_R_32s(const OvkDftPlan2D_32s* pSpec, int* pBufSize);
OvkResult ovkiDFTFwd_RToPack_8u32s_C1RSfs(const uint8_t* pSrc, int srcStep, int32_t* pDst, int dstStep, const OvkDftPlan2D_32s* pSpec, int scaleFactor, uint8_t* pBuffer);
OvkResult ovkiDFTInv_PackToR_32s8u_C1RSfs(const int32_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, const OvkDftPlan2D_32s* pSpec, int scaleFactor, uint8_t* pBuffer);
OvkResult ovkiDFTFwd_RToPack_8u32s_C3RSfs(const uint8_t* pSrc, int srcStep, int32_t* pDst, int dstStep, const OvkDftPlan2D_32s* pSpec, int scaleFactor, uint8_t* pBuffer);
OvkResult ovkiDFTInv_PackToR_32s8u_C3RSfs(const int32_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, const OvkDftPlan2D_32s* pSpec, int scaleFactor, uint8_t* pBuffer);
OvkResult ovkiDFTFwd_RToPack_8u32s_C4RSfs(const uint8_t* pSrc, int srcStep, int32_t* pDst, int dstStep, const OvkDftPlan2D_32s* pSpec, int scaleFactor, uint8_t* pBuffer);
OvkResult ovkiDFTInv_PackToR_32s8u_C4RSfs(const int32_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, const OvkDftPlan2D_32s* pSpec, int scaleFactor, uint8_t* pBuffer);
OvkResult ovkiDFTFwd_RToPack_8u32s_AC4RSfs(const uint8_t* pSrc, int srcStep, int32_t* pDst, int dstStep, const OvkDftPlan2D_32s* pSpec, int scaleFactor, uint8_t* pBuffer);
OvkResult ovkiDFTInv_PackToR_32s8u_AC4RSfs(const int32_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, const OvkDftPlan2D_32s* pSpec, int scaleFactor, uint8_t* pBuffer);

#ifdef __cplusplus
}
#endif

#endif
