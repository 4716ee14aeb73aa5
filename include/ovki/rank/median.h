/* The median of a rectangle of pixels, channel by channel: it removes specks and keeps edges. fixedmedian.h has crosses and a
   weighted median, colormedian.h one that makes no new colours; filter/smooth.h compares the ways to smooth.

   Both sides of the mask are odd, and its anchor lies on the pixel. No border is made: the source has to go on for anchor.x pixels
   to the left of the region, for maskSize.width - 1 - anchor.x to the right, and likewise above and below. It must not lie on the
   destination. For a whole image, copy it into a larger one with a border first (exchange/border.h).

   The fastest masks are lines of up to 15, 3 x 3, 3 x 5, 3 x 7, 5 x 5, and for integers all with sides up to 7. Most of them take
   longer where there is a NaN or a -0.

   Floats and doubles round their steps down to whole elements. A median is always one of the values of its window, and a NaN
   changes only those of the windows that hold it. Squares of 3 and 5 and lines of 3 and 5 may give any of the values then, and
   either of two zeros. Other masks order -0 before +0 and NaNs at the ends by their sign; but with 32f of three and four channels,
   and in columns of fewer than 625 floats, every NaN keeps its place in the window, listed row by row, and the numbers are sorted
   around it.

   Returns ovkErrNullPointer, ovkErrSize (a width or height below 1), ovkErrStep (a step below 1), ovkErrMaskSize, ovkErrAnchor
   (outside the mask), ovkErrStep (32f with three and four channels: a source step too short for the windows of a row) or
   ovkErrNoMemory (16 bits with other than the fastest masks, large masks of 32f without a buffer, a mask of more pixels than an
   int holds). */
#ifndef OVKI_MEDIAN_H
#define OVKI_MEDIAN_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

OvkResult ovkiFilterMedian_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiFilterMedian_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiFilterMedian_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiFilterMedian_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiFilterMedian_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiFilterMedian_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiFilterMedian_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiFilterMedian_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiFilterMedian_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiFilterMedian_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiFilterMedian_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiFilterMedian_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiFilterMedian_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor);
OvkResult ovkiFilterMedian_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor, uint8_t* pBuffer);
OvkResult ovkiFilterMedian_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor, uint8_t* pBuffer);
OvkResult ovkiFilterMedian_64f_C1R(const double* pSrc, int srcStep, double* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor, uint8_t* pBuffer);

/* The size of pBuffer. Of 32f, only C3 and C4 have one, which may be null; that of 64f may not, whatever the mask. Returns
   ovkErrNullPointer, ovkErrSize, ovkErrMaskSize, ovkErrChannelCount (not 1, 3 or 4) or ovkErrSize (a size beyond an int). */
OvkResult ovkiFilterMedianGetBufferSize_32f(OvkSize2D roiSize, OvkSize2D maskSize, int numChannels, int* pBufferSize);
OvkResult ovkiFilterMedianGetBufferSize_64f(OvkSize2D roiSize, OvkSize2D maskSize, int numChannels, int* pBufferSize);

#ifdef __cplusplus
}
#endif

#endif
