/* Reduction to any smaller or equal size in one call: a destination pixel is the mean of the source area under it, each source
   pixel counted with the part that is covered. Nothing is read around the source region. There are three area means. Take this one
   for one call, planes or AC4; super.h for tiles; and ovkInterpSuper of squarepixel.h for factors and shifts in place of sizes.
   They can differ by one, or in the last bits of a float; squarepixel.h by some units for 16 bits, and by 1e-4 for floats. For many
   large images of one size the plan of super.h saves hardly any time, and threads may run this one too, each with its own buffer.
   interpolate.h compares all ways to resize.

       int bufferSize;
       CHECK(ovkiSuperSamplingGetBufSize(srcSize, dstSize, 3, &bufferSize));
       uint8_t* buffer = malloc(bufferSize);
       ovkiSuperSampling_8u_C3R(src, srcStep, srcSize, dst, dstStep, dstSize, buffer);

   nChannels is 4 for AC4, and the number of planes for P3 and P4, each of which is reduced like an image of one channel. The buffer
   may lie at any address; equal sizes, which are a copy, need one too. Where the heights have no large common divisor, it is large
   but hardly touched: from 1920 x 1080 to 1279 x 719, three channels ask for 16.6 MB and write 48 KB. So don't clear it, and keep
   it from call to call.

   All sums are floats, and the weights are good to about 1e-7 times srcLength / gcd(srcLength, dstLength): at ratios such as
   3000:1999 a flat image of 16 bits can be some units off. Integers are rounded with halves away from zero. A mean that lies within
   a few bits of a half can fall either way: that depends on the layout and, for widths in a ratio of small numbers such as 8:3, on
   the channel and the place in the row.

   GetBufSize returns ovkErrSize (a width or height below 1); ovkErrNullPointer; ovkErrSize (a destination wider or higher than the
   source); ovkErrChannelCount (not 1, 3 or 4); ovkErrSize (a size beyond an int).

   A reduction returns ovkErrNullPointer (also for a plane); ovkErrStep (below 1); ovkErrSize (as the query). */
#ifndef OVKI_RESIZE_SUPERSAMPLING_H
#define OVKI_RESIZE_SUPERSAMPLING_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

OvkResult ovkiSuperSamplingGetBufSize(OvkSize2D srcRoiSize, OvkSize2D dstRoiSize, int nChannels, int* pBufSize);

OvkResult ovkiSuperSampling_8u_C1R(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, uint8_t* pDst, int dstStep, OvkSize2D dstRoiSize, uint8_t* pBuffer);
OvkResult ovkiSuperSampling_8u_C3R(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, uint8_t* pDst, int dstStep, OvkSize2D dstRoiSize, uint8_t* pBuffer);
OvkResult ovkiSuperSampling_8u_C4R(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, uint8_t* pDst, int dstStep, OvkSize2D dstRoiSize, uint8_t* pBuffer);
OvkResult ovkiSuperSampling_8u_AC4R(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, uint8_t* pDst, int dstStep, OvkSize2D dstRoiSize, uint8_t* pBuffer);
OvkResult ovkiSuperSampling_8u_P3R(const uint8_t* const pSrc[3], int srcStep, OvkSize2D srcRoiSize, uint8_t* const pDst[3], int dstStep, OvkSize2D dstRoiSize, uint8_t* pBuffer);
OvkResult ovkiSuperSampling_8u_P4R(const uint8_t* const pSrc[4], int srcStep, OvkSize2D srcRoiSize, uint8_t* const pDst[4], int dstStep, OvkSize2D dstRoiSize, uint8_t* pBuffer);

OvkResult ovkiSuperSampling_16u_C1R(const uint16_t* pSrc, int srcStep, OvkSize2D srcRoiSize, uint16_t* pDst, int dstStep, OvkSize2D dstRoiSize, uint8_t* pBuffer);
OvkResult ovkiSuperSampling_16u_C3R(const uint16_t* pSrc, int srcStep, OvkSize2D srcRoiSize, uint16_t* pDst, int dstStep, OvkSize2D dstRoiSize, uint8_t* pBuffer);
OvkResult ovkiSuperSampling_16u_C4R(const uint16_t* pSrc, int srcStep, OvkSize2D srcRoiSize, uint16_t* pDst, int dstStep, OvkSize2D dstRoiSize, uint8_t* pBuffer);
OvkResult ovkiSuperSampling_16u_AC4R(const uint16_t* pSrc, int srcStep, OvkSize2D srcRoiSize, uint16_t* pDst, int dstStep, OvkSize2D dstRoiSize, uint8_t* pBuffer);
OvkResult ovkiSuperSampling_16u_P3R(const uint16_t* const pSrc[3], int srcStep, OvkSize2D srcRoiSize, uint16_t* const pDst[3], int dstStep, OvkSize2D dstRoiSize, uint8_t* pBuffer);
OvkResult ovkiSuperSampling_16u_P4R(const uint16_t* const pSrc[4], int srcStep, OvkSize2D srcRoiSize, uint16_t* const pDst[4], int dstStep, OvkSize2D dstRoiSize, uint8_t* pBuffer);

OvkResult ovkiSuperSampling_16s_C1R(const int16_t* pSrc, int srcStep, OvkSize2D srcRoiSize, int16_t* pDst, int dstStep, OvkSize2D dstRoiSize, uint8_t* pBuffer);
OvkResult ovkiSuperSampling_16s_C3R(const int16_t* pSrc, int srcStep, OvkSize2D srcRoiSize, int16_t* pDst, int dstStep, OvkSize2D dstRoiSize, uint8_t* pBuffer);
OvkResult ovkiSuperSampling_16s_C4R(const int16_t* pSrc, int srcStep, OvkSize2D srcRoiSize, int16_t* pDst, int dstStep, OvkSize2D dstRoiSize, uint8_t* pBuffer);
OvkResult ovkiSuperSampling_16s_AC4R(const int16_t* pSrc, int srcStep, OvkSize2D srcRoiSize, int16_t* pDst, int dstStep, OvkSize2D dstRoiSize, uint8_t* pBuffer);
OvkResult ovkiSuperSampling_16s_P3R(const int16_t* const pSrc[3], int srcStep, OvkSize2D srcRoiSize, int16_t* const pDst[3], int dstStep, OvkSize2D dstRoiSize, uint8_t* pBuffer);
OvkResult ovkiSuperSampling_16s_P4R(const int16_t* const pSrc[4], int srcStep, OvkSize2D srcRoiSize, int16_t* const pDst[4], int dstStep, OvkSize2D dstRoiSize, uint8_t* pBuffer);

OvkResult ovkiSuperSampling_32f_C1R(const float* pSrc, int srcStep, OvkSize2D srcRoiSize, float* pDst, int dstStep, OvkSize2D dstRoiSize, uint8_t* pBuffer);
OvkResult ovkiSuperSampling_32f_C3R(const float* pSrc, int srcStep, OvkSize2D srcRoiSize, float* pDst, int dstStep, OvkSize2D dstRoiSize, uint8_t* pBuffer);
OvkResult ovkiSuperSampling_32f_C4R(const float* pSrc, int srcStep, OvkSize2D srcRoiSize, float* pDst, int dstStep, OvkSize2D dstRoiSize, uint8_t* pBuffer);
OvkResult ovkiSuperSampling_32f_AC4R(const float* pSrc, int srcStep, OvkSize2D srcRoiSize, float* pDst, int dstStep, OvkSize2D dstRoiSize, uint8_t* pBuffer);
OvkResult ovkiSuperSampling_32f_P3R(const float* const pSrc[3], int srcStep, OvkSize2D srcRoiSize, float* const pDst[3], int dstStep, OvkSize2D dstRoiSize, uint8_t* pBuffer);
OvkResult ovkiSuperSampling_32f_P4R(const float* const pSrc[4], int srcStep, OvkSize2D srcRoiSize, float* const pDst[4], int dstStep, OvkSize2D dstRoiSize, uint8_t* pBuffer);

#ifdef __cplusplus
}
#endif

#endif
