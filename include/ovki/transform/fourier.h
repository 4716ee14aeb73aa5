/* The Fourier transform of an image of floats, and its inverse. For W columns and H rows,

       F(u, v) = sum over x and y of f(x, y) * exp(-2 pi i (u x / W + v y / H))

   and the inverse has +2 pi i. The flag of the plan says which of the two is scaled. The FFT takes sides of 2^orderX, up to 2^28
   (real images: 2^26), and 2^orderY, up to 2^24. The DFT takes any size; it is as fast as the FFT and gives the same bits where
   both apply. Fastest are sides that are multiples of 4 with no prime factor above 5. A side with a large prime factor is several
   times slower. A real image of odd width takes nearly twice as long, and two to four times if it is wider than 1024 and than
   twice its height. fourierscaled.h has the same for images of bytes. The folder complex/ multiplies spectra, unpacks them, and
   finds their magnitude and phase; to convolve with a large kernel, match/convolution.h does all the steps.

       OvkDftPlan2D* plan;
       int bufferSize;
       CHECK(ovkiDFTInitAlloc_R_32f(&plan, size, ovkFftScaleInv, ovkPreferDefault));
       CHECK(ovkiDFTGetBufSize_R_32f(plan, &bufferSize));
       uint8_t* buffer = malloc(bufferSize);
       ovkiDFTFwd_RToPack_32f_C1R(image, imageStep, spectrum, spectrumStep, plan, buffer);
       ovkiDFTFree_R_32f(plan);

   Or, without the heap: GetSize, then Init in memory of the reported sizes at any address. That memory is then the plan:
   cast its address, and don't move it. pMemInit is not used after Init, and may be null where its size is 0. Free of such a
   plan only makes it invalid. A plan is only read, so threads may share it. With a null pBuffer a transform allocates its
   own. The precision hint changes nothing. The destination is either the source, with the same step, or apart from it.

   The spectrum of a real image is packed into as many floats as the image has, every channel by itself; AC4
   leaves alpha alone. Columns 2 u - 1 and 2 u hold Re F(u, v) and Im F(u, v) in row v, for 0 < u < W / 2. Column 0 holds
   F(0, v), and the last column of an even W holds F(W / 2, v), packed downwards: the real value for v = 0, then Re and Im
   for 0 < v < H / 2, and in the last row of an even H the real value for v = H / 2. All else follows from
   F(W - u, H - v) being the conjugate of F(u, v). For 4 x 4:

       Re F(0,0)   Re F(1,0)   Im F(1,0)   Re F(2,0)
       Re F(0,1)   Re F(1,1)   Im F(1,1)   Re F(2,1)
       Im F(0,1)   Re F(1,2)   Im F(1,2)   Im F(2,1)
       Re F(0,2)   Re F(1,3)   Im F(1,3)   Re F(2,2)

   On noise the error is below 1e-6 of the largest result.

   GetSize, Init and InitAlloc return, in this order:
     ovkErrNullPointer    (the FFT's Init tests for orders outside 0 .. 30 first)
     ovkErrFftOrder       for an order outside 0 .. 30 (GetSize tests orderY after the flag); ovkErrSize for a side below 1
     ovkErrFftScaleFlag
     then for the width and for the height: ovkErrFftOrder for a power of two above 2^28; ovkErrSize for any other side from
     2^27 on, or from 2^26 on with a large prime factor; from Init, ovkErrNullPointer if the side needs pMemInit
     ovkErrFftOrder (FFT) or ovkErrSize (DFT) for a size in bytes that no int holds
     ovkErrNoMemory.
   The others return ovkErrNullPointer and ovkErrObjectMismatch (no valid plan of their kind), and the transforms after that
   ovkErrNullPointer for an image, ovkErrStep (a step below 1; it is not compared with the width) or ovkErrNoMemory. */
#ifndef OVKI_FOURIER_H
#define OVKI_FOURIER_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

typedef struct OvkDftPlan2D OvkDftPlan2D;
typedef struct OvkFftPlan2D OvkFftPlan2D;

/* Sides that are powers of two: complex images. */
OvkResult ovkiFFTGetSize_C_32fc(int orderX, int orderY, OvkFftScaleFlag flag, OvkPrecisionHint hint, int* pSpecSize, int* pInitSize, int* pBufSize);
OvkResult ovkiFFTInit_C_32fc(int orderX, int orderY, OvkFftScaleFlag flag, OvkPrecisionHint hint, uint8_t* pMemSpec, uint8_t* pMemInit);
OvkResult ovkiFFTInitAlloc_C_32fc(OvkFftPlan2D** ppSpec, int orderX, int orderY, OvkFftScaleFlag flag, OvkPrecisionHint hint);
OvkResult ovkiFFTFree_C_32fc(OvkFftPlan2D* pSpec);
OvkResult ovkiFFTGetBufSize_C_32fc(const OvkFftPlan2D* pSpec, int* pSize);
OvkResult ovkiFFTFwd_CToC_32fc_C1R(const Ovk32fc* pSrc, int srcStep, Ovk32fc* pDst, int dstStep, const OvkFftPlan2D* pSpec, uint8_t* pBuffer);
OvkResult ovkiFFTFwd_CToC_32fc_C1IR(Ovk32fc* pSrcDst, int srcDstStep, const OvkFftPlan2D* pSpec, uint8_t* pBuffer);
OvkResult ovkiFFTInv_CToC_32fc_C1R(const Ovk32fc* pSrc, int srcStep, Ovk32fc* pDst, int dstStep, const OvkFftPlan2D* pSpec, uint8_t* pBuffer);
OvkResult ovkiFFTInv_CToC_32fc_C1IR(Ovk32fc* pSrcDst, int srcDstStep, const OvkFftPlan2D* pSpec, uint8_t* pBuffer);

/* Sides that are powers of two: real images. */
OvkResult ovkiFFTGetSize_R_32f(int orderX, int orderY, OvkFftScaleFlag flag, OvkPrecisionHint hint, int* pSpecSize, int* pInitSize, int* pBufSize);
OvkResult ovkiFFTInit_R_32f(int orderX, int orderY, OvkFftScaleFlag flag, OvkPrecisionHint hint, uint8_t* pMemSpec, uint8_t* pMemInit);
OvkResult ovkiFFTInitAlloc_R_32f(OvkFftPlan2D** ppSpec, int orderX, int orderY, OvkFftScaleFlag flag, OvkPrecisionHint hint);
OvkResult ovkiFFTFree_R_32f(OvkFftPlan2D* pSpec);
OvkResult ovkiFFTGetBufSize_R_32f(const OvkFftPlan2D* pSpec, int* pSize);
OvkResult ovkiFFTFwd_RToPack_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, const OvkFftPlan2D* pSpec, uint8_t* pBuffer);
OvkResult ovkiFFTFwd_RToPack_32f_C1IR(float* pSrcDst, int srcDstStep, const OvkFftPlan2D* pSpec, uint8_t* pBuffer);
OvkResult ovkiFFTFwd_RToPack_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, const OvkFftPlan2D* pSpec, uint8_t* pBuffer);
OvkResult ovkiFFTFwd_RToPack_32f_C3IR(float* pSrcDst, int srcDstStep, const OvkFftPlan2D* pSpec, uint8_t* pBuffer);
OvkResult ovkiFFTFwd_RToPack_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, const OvkFftPlan2D* pSpec, uint8_t* pBuffer);
OvkResult ovkiFFTFwd_RToPack_32f_C4IR(float* pSrcDst, int srcDstStep, const OvkFftPlan2D* pSpec, uint8_t* pBuffer);
OvkResult ovkiFFTFwd_RToPack_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, const OvkFftPlan2D* pSpec, uint8_t* pBuffer);
OvkResult ovkiFFTFwd_RToPack_32f_AC4IR(float* pSrcDst, int srcDstStep, const OvkFftPlan2D* pSpec, uint8_t* pBuffer);
OvkResult ovkiFFTInv_PackToR_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, const OvkFftPlan2D* pSpec, uint8_t* pBuffer);
OvkResult ovkiFFTInv_PackToR_32f_C1IR(float* pSrcDst, int srcDstStep, const OvkFftPlan2D* pSpec, uint8_t* pBuffer);
OvkResult ovkiFFTInv_PackToR_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, const OvkFftPlan2D* pSpec, uint8_t* pBuffer);
OvkResult ovkiFFTInv_PackToR_32f_C3IR(float* pSrcDst, int srcDstStep, const OvkFftPlan2D* pSpec, uint8_t* pBuffer);
OvkResult ovkiFFTInv_PackToR_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, const OvkFftPlan2D* pSpec, uint8_t* pBuffer);
OvkResult ovkiFFTInv_PackToR_32f_C4IR(float* pSrcDst, int srcDstStep, const OvkFftPlan2D* pSpec, uint8_t* pBuffer);
OvkResult ovkiFFTInv_PackToR_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, const OvkFftPlan2D* pSpec, uint8_t* pBuffer);
OvkResult ovkiFFTInv_PackToR_32f_AC4IR(float* pSrcDst, int srcDstStep, const OvkFftPlan2D* pSpec, uint8_t* pBuffer);

/* Any size: complex images. */
OvkResult ovkiDFTGetSize_C_32fc(OvkSize2D roiSize, OvkFftScaleFlag flag, OvkPrecisionHint hint, int* pSizeSpec, int* pSizeInit, int* pSizeBuf);
OvkResult ovkiDFTInit_C_32fc(OvkSize2D roiSize, OvkFftScaleFlag flag, OvkPrecisionHint hint, uint8_t* pSpec, uint8_t* pMemInit);
OvkResult ovkiDFTInitAlloc_C_32fc(OvkDftPlan2D** ppSpec, OvkSize2D roiSize, OvkFftScaleFlag flag, OvkPrecisionHint hint);
OvkResult ovkiDFTFree_C_32fc(OvkDftPlan2D* pSpec);
OvkResult ovkiDFTGetBufSize_C_32fc(const OvkDftPlan2D* pSpec, int* pBufSize);
OvkResult ovkiDFTFwd_CToC_32fc_C1R(const Ovk32fc* pSrc, int srcStep, Ovk32fc* pDst, int dstStep, const OvkDftPlan2D* pSpec, uint8_t* pBuffer);
OvkResult ovkiDFTFwd_CToC_32fc_C1IR(Ovk32fc* pSrcDst, int srcDstStep, const OvkDftPlan2D* pSpec, uint8_t* pBuffer);
OvkResult ovkiDFTInv_CToC_32fc_C1R(const Ovk32fc* pSrc, int srcStep, Ovk32fc* pDst, int dstStep, const OvkDftPlan2D* pSpec, uint8_t* pBuffer);
OvkResult ovkiDFTInv_CToC_32fc_C1IR(Ovk32fc* pSrcDst, int srcDstStep, const OvkDftPlan2D* pSpec, uint8_t* pBuffer);

/* Any size: real images. */
OvkResult ovkiDFTGetSize_R_32f(OvkSize2D roiSize, OvkFftScaleFlag flag, OvkPrecisionHint hint, int* pSizeSpec, int* pSizeInit, int* pSizeBuf);
OvkResult ovkiDFTInit_R_32f(OvkSize2D roiSize, OvkFftScaleFlag flag, OvkPrecisionHint hint, uint8_t* pSpec, uint8_t* pMemInit);
OvkResult ovkiDFTInitAlloc_R_32f(OvkDftPlan2D** ppSpec, OvkSize2D roiSize, OvkFftScaleFlag flag, OvkPrecisionHint hint);
OvkResult ovkiDFTFree_R_32f(OvkDftPlan2D* pSpec);
OvkResult ovkiDFTGetBufSize_R_32f(const OvkDftPlan2D* pSpec, int* pBufSize);
OvkResult ovkiDFTFwd_RToPack_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, const OvkDftPlan2D* pSpec, uint8_t* pBuffer);
OvkResult ovkiDFTFwd_RToPack_32f_C1IR(float* pSrcDst, int srcDstStep, const OvkDftPlan2D* pSpec, uint8_t* pBuffer);
OvkResult ovkiDFTFwd_RToPack_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, const OvkDftPlan2D* pSpec, uint8_t* pBuffer);
OvkResult ovkiDFTFwd_RToPack_32f_C3IR(float* pSrcDst, int srcDstStep, const OvkDftPlan2D* pSpec, uint8_t* pBuffer);
OvkResult ovkiDFTFwd_RToPack_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, const OvkDftPlan2D* pSpec, uint8_t* pBuffer);
OvkResult ovkiDFTFwd_RToPack_32f_C4IR(float* pSrcDst, int srcDstStep, const OvkDftPlan2D* pSpec, uint8_t* pBuffer);
OvkResult ovkiDFTFwd_RToPack_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, const OvkDftPlan2D* pSpec, uint8_t* pBuffer);
OvkResult ovkiDFTFwd_RToPack_32f_AC4IR(float* pSrcDst, int srcDstStep, const OvkDftPlan2D* pSpec, uint8_t* pBuffer);
OvkResult ovkiDFTInv_PackToR_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, const OvkDftPlan2D* pSpec, uint8_t* pBuffer);
OvkResult ovkiDFTInv_PackToR_32f_C1IR(float* pSrcDst, int srcDstStep, const OvkDftPlan2D* pSpec, uint8_t* pBuffer);
OvkResult ovkiDFTInv_PackToR_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, const OvkDftPlan2D* pSpec, uint8_t* pBuffer);
OvkResult ovkiDFTInv_PackToR_32f_C3IR(float* pSrcDst, int srcDstStep, const OvkDftPlan2D* pSpec, uint8_t* pBuffer);
OvkResult ovkiDFTInv_PackToR_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, const OvkDftPlan2D* pSpec, uint8_t* pBuffer);
OvkResult ovkiDFTInv_PackToR_32f_C4IR(float* pSrcDst, int srcDstStep, const OvkDftPlan2D* pSpec, uint8_t* pBuffer);
OvkResult ovkiDFTInv_PackToR_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, const OvkDftPlan2D* pSpec, uint8_t* pBuffer);
OvkResult ovkiDFTInv_PackToR_32f_AC4IR(float* pSrcDst, int srcDstStep, const OvkDftPlan2D* pSpec, uint8_t* pBuffer);

#ifdef __cplusplus
}
#endif

#endif
