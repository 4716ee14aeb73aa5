/* The convolution of general.h on 8u, 16s and 16u, with a rounding that you choose. The type behind Round is that of the taps.
   general.h tells what is read around the region, and which convolution to take.

       int size;
       CHECK(ovkiFilterRoundGetBufSize32f_8u_C1R(kernelSize, roi.width, &size));
       uint8_t* buffer = malloc(size);
       ovkiFilter_Round32f_8u_C1R(src, srcStep, dst, dstStep, roi, kernel, kernelSize, anchor, ovkRoundHalfAway, buffer);

   The buffer may lie at any address, and the filters allocate nothing. Results are held within the range of their type.

   The filters return ovkErrNullPointer (an image or the kernel), ovkErrSize, ovkErrZeroDivisor, ovkErrStep, all as in general.h;
   then ovkErrRoundMode, and ovkErrNullPointer for the buffer. The queries return ovkErrNullPointer or ovkErrSize (a side or the
   width below 1, a size beyond an int). */
#ifndef OVKI_GENERALROUND_H
#define OVKI_GENERALROUND_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

/* Float taps. The sums are those of ovkiFilter32f, and NaN gives 0. But they are added up in double precision (8u: with one channel
   only) under a kernel that is 1 or 2 wide, in a region narrower than 16 (C3: 6, C4 and AC4: 4), and where the magnitudes of the
   taps add up to more than the highest value of a 16-bit type. A sum can end just short of a whole number, which ovkRoundTowardZero
   then misses by 1, even in a flat picture; integer taps have exact sums. */
OvkResult ovkiFilter_Round32f_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, OvkSize2D kernelSize, OvkPoint2D anchor, OvkRounding roundMode, uint8_t* pBuffer);
OvkResult ovkiFilter_Round32f_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, OvkSize2D kernelSize, OvkPoint2D anchor, OvkRounding roundMode, uint8_t* pBuffer);
OvkResult ovkiFilter_Round32f_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, OvkSize2D kernelSize, OvkPoint2D anchor, OvkRounding roundMode, uint8_t* pBuffer);
OvkResult ovkiFilter_Round32f_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, OvkSize2D kernelSize, OvkPoint2D anchor, OvkRounding roundMode, uint8_t* pBuffer);
OvkResult ovkiFilterRoundGetBufSize32f_8u_C1R(OvkSize2D kernelSize, int roiWidth, int* pBufferSize);
OvkResult ovkiFilterRoundGetBufSize32f_8u_C3R(OvkSize2D kernelSize, int roiWidth, int* pBufferSize);
OvkResult ovkiFilterRoundGetBufSize32f_8u_C4R(OvkSize2D kernelSize, int roiWidth, int* pBufferSize);
OvkResult ovkiFilterRoundGetBufSize32f_8u_AC4R(OvkSize2D kernelSize, int roiWidth, int* pBufferSize);
OvkResult ovkiFilter_Round32f_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, OvkSize2D kernelSize, OvkPoint2D anchor, OvkRounding roundMode, uint8_t* pBuffer);
OvkResult ovkiFilter_Round32f_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, OvkSize2D kernelSize, OvkPoint2D anchor, OvkRounding roundMode, uint8_t* pBuffer);
OvkResult ovkiFilter_Round32f_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, OvkSize2D kernelSize, OvkPoint2D anchor, OvkRounding roundMode, uint8_t* pBuffer);
OvkResult ovkiFilter_Round32f_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, OvkSize2D kernelSize, OvkPoint2D anchor, OvkRounding roundMode, uint8_t* pBuffer);
OvkResult ovkiFilterRoundGetBufSize32f_16s_C1R(OvkSize2D kernelSize, int roiWidth, int* pBufferSize);
OvkResult ovkiFilterRoundGetBufSize32f_16s_C3R(OvkSize2D kernelSize, int roiWidth, int* pBufferSize);
OvkResult ovkiFilterRoundGetBufSize32f_16s_C4R(OvkSize2D kernelSize, int roiWidth, int* pBufferSize);
OvkResult ovkiFilterRoundGetBufSize32f_16s_AC4R(OvkSize2D kernelSize, int roiWidth, int* pBufferSize);
OvkResult ovkiFilter_Round32f_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, OvkSize2D kernelSize, OvkPoint2D anchor, OvkRounding roundMode, uint8_t* pBuffer);
OvkResult ovkiFilter_Round32f_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, OvkSize2D kernelSize, OvkPoint2D anchor, OvkRounding roundMode, uint8_t* pBuffer);
OvkResult ovkiFilter_Round32f_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, OvkSize2D kernelSize, OvkPoint2D anchor, OvkRounding roundMode, uint8_t* pBuffer);
OvkResult ovkiFilter_Round32f_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, OvkSize2D kernelSize, OvkPoint2D anchor, OvkRounding roundMode, uint8_t* pBuffer);
OvkResult ovkiFilterRoundGetBufSize32f_16u_C1R(OvkSize2D kernelSize, int roiWidth, int* pBufferSize);
OvkResult ovkiFilterRoundGetBufSize32f_16u_C3R(OvkSize2D kernelSize, int roiWidth, int* pBufferSize);
OvkResult ovkiFilterRoundGetBufSize32f_16u_C4R(OvkSize2D kernelSize, int roiWidth, int* pBufferSize);
OvkResult ovkiFilterRoundGetBufSize32f_16u_AC4R(OvkSize2D kernelSize, int roiWidth, int* pBufferSize);

/* Integer taps: the exact sum, divided and rounded once. Two exceptions concern large divisors that are no positive power of two,
   under a common kernel (general.h) whose magnitudes add up to 65534 at most. There 8u divides in single precision, which shows
   from divisors of 2^16 on; and 16s, in a region at least 16 wide, rounds the divisor to a float, which shows from 2^24 on. */
OvkResult ovkiFilter_Round16s_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D dstRoiSize, const int16_t* pKernel, OvkSize2D kernelSize, OvkPoint2D anchor, int divisor, OvkRounding roundMode, uint8_t* pBuffer);
OvkResult ovkiFilter_Round16s_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D dstRoiSize, const int16_t* pKernel, OvkSize2D kernelSize, OvkPoint2D anchor, int divisor, OvkRounding roundMode, uint8_t* pBuffer);
OvkResult ovkiFilter_Round16s_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D dstRoiSize, const int16_t* pKernel, OvkSize2D kernelSize, OvkPoint2D anchor, int divisor, OvkRounding roundMode, uint8_t* pBuffer);
OvkResult ovkiFilter_Round16s_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D dstRoiSize, const int16_t* pKernel, OvkSize2D kernelSize, OvkPoint2D anchor, int divisor, OvkRounding roundMode, uint8_t* pBuffer);
OvkResult ovkiFilterRoundGetBufSize16s_8u_C1R(OvkSize2D kernelSize, int roiWidth, int* pBufferSize);
OvkResult ovkiFilterRoundGetBufSize16s_8u_C3R(OvkSize2D kernelSize, int roiWidth, int* pBufferSize);
OvkResult ovkiFilterRoundGetBufSize16s_8u_C4R(OvkSize2D kernelSize, int roiWidth, int* pBufferSize);
OvkResult ovkiFilterRoundGetBufSize16s_8u_AC4R(OvkSize2D kernelSize, int roiWidth, int* pBufferSize);
OvkResult ovkiFilter_Round32s_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D dstRoiSize, const int32_t* pKernel, OvkSize2D kernelSize, OvkPoint2D anchor, int divisor, OvkRounding roundMode, uint8_t* pBuffer);
OvkResult ovkiFilter_Round32s_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D dstRoiSize, const int32_t* pKernel, OvkSize2D kernelSize, OvkPoint2D anchor, int divisor, OvkRounding roundMode, uint8_t* pBuffer);
OvkResult ovkiFilter_Round32s_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D dstRoiSize, const int32_t* pKernel, OvkSize2D kernelSize, OvkPoint2D anchor, int divisor, OvkRounding roundMode, uint8_t* pBuffer);
OvkResult ovkiFilter_Round32s_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D dstRoiSize, const int32_t* pKernel, OvkSize2D kernelSize, OvkPoint2D anchor, int divisor, OvkRounding roundMode, uint8_t* pBuffer);
OvkResult ovkiFilterRoundGetBufSize32s_16s_C1R(OvkSize2D kernelSize, int roiWidth, int* pBufferSize);
OvkResult ovkiFilterRoundGetBufSize32s_16s_C3R(OvkSize2D kernelSize, int roiWidth, int* pBufferSize);
OvkResult ovkiFilterRoundGetBufSize32s_16s_C4R(OvkSize2D kernelSize, int roiWidth, int* pBufferSize);
OvkResult ovkiFilterRoundGetBufSize32s_16s_AC4R(OvkSize2D kernelSize, int roiWidth, int* pBufferSize);
OvkResult ovkiFilter_Round32s_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D dstRoiSize, const int32_t* pKernel, OvkSize2D kernelSize, OvkPoint2D anchor, int divisor, OvkRounding roundMode, uint8_t* pBuffer);
OvkResult ovkiFilter_Round32s_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D dstRoiSize, const int32_t* pKernel, OvkSize2D kernelSize, OvkPoint2D anchor, int divisor, OvkRounding roundMode, uint8_t* pBuffer);
OvkResult ovkiFilter_Round32s_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D dstRoiSize, const int32_t* pKernel, OvkSize2D kernelSize, OvkPoint2D anchor, int divisor, OvkRounding roundMode, uint8_t* pBuffer);
OvkResult ovkiFilter_Round32s_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D dstRoiSize, const int32_t* pKernel, OvkSize2D kernelSize, OvkPoint2D anchor, int divisor, OvkRounding roundMode, uint8_t* pBuffer);
OvkResult ovkiFilterRoundGetBufSize32s_16u_C1R(OvkSize2D kernelSize, int roiWidth, int* pBufferSize);
OvkResult ovkiFilterRoundGetBufSize32s_16u_C3R(OvkSize2D kernelSize, int roiWidth, int* pBufferSize);
OvkResult ovkiFilterRoundGetBufSize32s_16u_C4R(OvkSize2D kernelSize, int roiWidth, int* pBufferSize);
OvkResult ovkiFilterRoundGetBufSize32s_16u_AC4R(OvkSize2D kernelSize, int roiWidth, int* pBufferSize);

#ifdef __cplusplus
}
#endif

#endif
