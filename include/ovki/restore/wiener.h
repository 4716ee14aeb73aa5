/* Takes noise out where an image is flat, and leaves it alone where it is busy. With the mean m and the variance v of the window
   of a sample s, and the variance n of the noise, the result is m + (s - m) (v - n) / v, or m where v is below n. Where both v and
   n are 0 it is s. `noise` takes n / (range * range), not n itself. Integers are rounded in the processor's mode. To smooth right
   up to an edge, see bilateral.h; filter/smooth.h compares the ways to smooth.

       int size;
       float noise[1] = {0};
       CHECK(ovkiFilterWienerGetBufferSize(roi, mask, 1, &size));
       uint8_t* buffer = malloc(size);
       ovkiFilterWiener_8u_C1R(src, srcStep, dst, dstStep, roi, mask, anchor, noise, buffer);

   `noise` has a level for every channel. The range is that of the type for integers, as 255 for 8u, and for floats the largest less
   the smallest of all samples which are read (stats/minmax.h), in all channels together (alpha counts in C4, not in AC4). If one
   level is below 2^-23 (for 16s that of a deviation of 22.6), all are estimated, as the mean of v over the region, and written
   back; for floats without a range they are 0. The estimate takes texture for noise, and NaNs can make it too small, 0 or NaN.

   The anchor is that of a convolution: a window reaches anchor.x pixels to the right and anchor.y down, and the rest of the mask to
   the left and up. The source is read that far around the region. Source and destination may not overlap. AC4 takes a buffer for 4
   channels.

   The sums of 8u windows are exact up to 33025 pixels. All others are floats that are carried from window to window, so that their
   rounding errors, and a NaN or an infinity, travel on downwards and to the right; with a given noise an infinity spoils all
   results, and a NaN may. Take a high common level, as of thermal images, off first, or the variances drown in that rounding.

   GetBufferSize returns ovkErrNullPointer, ovkErrSize (an empty region), ovkErrChannelCount (not 1, 3 or 4), ovkErrMaskSize (a side
   below 2) or ovkErrSize (a size beyond int).
   The filters return ovkErrNullPointer, ovkErrSize, ovkErrMaskSize, ovkErrAnchor (outside the mask), ovkErrStep (a step below 1),
   ovkErrNoiseRange (a level that is not from 0 to below 1) or ovkErrSize (a region for which there is no buffer). */
#ifndef OVKI_WIENER_H
#define OVKI_WIENER_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

OvkResult ovkiFilterWienerGetBufferSize(OvkSize2D dstRoiSize, OvkSize2D maskSize, int channels, int* pBufferSize);
OvkResult ovkiFilterWiener_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D dstRoiSize, OvkSize2D maskSize, OvkPoint2D anchor, float noise[1], uint8_t* pBuffer);
OvkResult ovkiFilterWiener_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D dstRoiSize, OvkSize2D maskSize, OvkPoint2D anchor, float noise[3], uint8_t* pBuffer);
OvkResult ovkiFilterWiener_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D dstRoiSize, OvkSize2D maskSize, OvkPoint2D anchor, float noise[4], uint8_t* pBuffer);
OvkResult ovkiFilterWiener_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D dstRoiSize, OvkSize2D maskSize, OvkPoint2D anchor, float noise[3], uint8_t* pBuffer);
OvkResult ovkiFilterWiener_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D dstRoiSize, OvkSize2D maskSize, OvkPoint2D anchor, float noise[1], uint8_t* pBuffer);
OvkResult ovkiFilterWiener_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D dstRoiSize, OvkSize2D maskSize, OvkPoint2D anchor, float noise[3], uint8_t* pBuffer);
OvkResult ovkiFilterWiener_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D dstRoiSize, OvkSize2D maskSize, OvkPoint2D anchor, float noise[4], uint8_t* pBuffer);
OvkResult ovkiFilterWiener_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D dstRoiSize, OvkSize2D maskSize, OvkPoint2D anchor, float noise[3], uint8_t* pBuffer);
OvkResult ovkiFilterWiener_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D dstRoiSize, OvkSize2D maskSize, OvkPoint2D anchor, float noise[1], uint8_t* pBuffer);
OvkResult ovkiFilterWiener_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D dstRoiSize, OvkSize2D maskSize, OvkPoint2D anchor, float noise[3], uint8_t* pBuffer);
OvkResult ovkiFilterWiener_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D dstRoiSize, OvkSize2D maskSize, OvkPoint2D anchor, float noise[4], uint8_t* pBuffer);
OvkResult ovkiFilterWiener_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D dstRoiSize, OvkSize2D maskSize, OvkPoint2D anchor, float noise[3], uint8_t* pBuffer);

#ifdef __cplusplus
}
#endif

#endif
