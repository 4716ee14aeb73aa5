/* Tells how similar two images are.

   QualityIndex gives one number for every channel (AC4: three), 1 for equal images and less the more they differ in structure,
   brightness and contrast: 4 * covariance * mean1 * mean2 / ((variance1 + variance2) * (mean1^2 + mean2^2)). Where the divisor
   is 0 but for rounding, as for two images of a single value each, the channel gets NaN and the result is ovkErrConstantImage; the
   other channels are still right.

   The region is one window, in which blur hardly shows: after a motion blur of 13 pixels, a scene can still have 0.97. For what the
   eye sees, take the mean of SSIM (0.7 there), or that over blocks of 8 x 8 (0.5), without those that get NaN.

   SSIM gives the structural similarity of every pixel, from images of local averages: pSrc1 and pSrc2 those of the two images,
   pSrc3 and pSrc4 those of their squares, pSrc5 that of their product. With m1, m2, s1, s2 and p for a pixel of each, it is
   (2 m1 m2 + c1) (2 (p - m1 m2) + c2) / ((m1^2 + m2^2 + c1) (s1 + s2 - m1^2 - m2^2 + c2)). The constants keep the divisor away from
   0. With ovkPreferAccuracy it is computed in double precision. The averages themselves are floats, which lose the variance of
   small differences on a high level, as of temperatures in kelvins: take the level off both images first.

   Returns ovkErrNullPointer, ovkErrSize (a width or height below 1) or ovkErrStep (below 1). QualityIndex: ovkErrNoMemory.
   SSIM: ovkErrBadArgument (c1 or c2 at most 2^-23, or a hint other than the three). */
#ifndef OVKI_QUALITY_H
#define OVKI_QUALITY_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

OvkResult ovkiQualityIndex_32f_C1R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, OvkSize2D roiSize, float* pQualityIndex);
OvkResult ovkiQualityIndex_32f_C3R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, OvkSize2D roiSize, float* pQualityIndex);
OvkResult ovkiQualityIndex_32f_AC4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, OvkSize2D roiSize, float* pQualityIndex);
OvkResult ovkiQualityIndex_8u32f_C1R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, OvkSize2D roiSize, float* pQualityIndex);
OvkResult ovkiQualityIndex_8u32f_C3R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, OvkSize2D roiSize, float* pQualityIndex);
OvkResult ovkiQualityIndex_8u32f_AC4R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, OvkSize2D roiSize, float* pQualityIndex);
OvkResult ovkiQualityIndex_16u32f_C1R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, OvkSize2D roiSize, float* pQualityIndex);
OvkResult ovkiQualityIndex_16u32f_C3R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, OvkSize2D roiSize, float* pQualityIndex);
OvkResult ovkiQualityIndex_16u32f_AC4R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, OvkSize2D roiSize, float* pQualityIndex);
OvkResult ovkiSSIM_32f_C1R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, const float* pSrc3, int src3Step, const float* pSrc4, int src4Step, const float* pSrc5, int src5Step, float* pDst, int dstStep, OvkSize2D roiSize, float c1, float c2, OvkPrecisionHint hint);

#ifdef __cplusplus
}
#endif

#endif
