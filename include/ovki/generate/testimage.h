/* Test images. All channels of a pixel receive the same value.

   ImageRamp gives every pixel offset + slope * t in single precision, where t is its column, its row, or the product of both. To
   integers the value is rounded by adding 0.5 away from zero, in single precision: 32s can be one off above 2^23. It is held within
   the type's range; NaN becomes 0, or the lowest value of 32s. Another axis than these three writes nothing.

   ImageJaehne gives rings around the centre that become finer to the outside: sin(pi r^2 / (2 height)) at a distance of r pixels,
   spread over the type's range; floats lie between 0 and 1.

   A step counts in whole elements for ImageRamp, and as it is for ImageJaehne.

   Returns ovkErrNullPointer, ovkErrStep (a step below 1), ovkErrSize (a width or height below 1) or, for a ramp along x,
   ovkErrNoMemory. */
#ifndef OVKI_TESTIMAGE_H
#define OVKI_TESTIMAGE_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

/* What a ramp rises with. */
typedef int32_t OvkRampAxis;
enum { ovkRampAlongX = 0, ovkRampAlongY = 1, ovkRampAlongXY = 2 };

OvkResult ovkiImageRamp_8u_C1R(uint8_t* pDst, int dstStep, OvkSize2D roiSize, float offset, float slope, OvkRampAxis axis);
OvkResult ovkiImageRamp_8u_C3R(uint8_t* pDst, int dstStep, OvkSize2D roiSize, float offset, float slope, OvkRampAxis axis);
OvkResult ovkiImageRamp_8u_C4R(uint8_t* pDst, int dstStep, OvkSize2D roiSize, float offset, float slope, OvkRampAxis axis);
OvkResult ovkiImageRamp_8u_AC4R(uint8_t* pDst, int dstStep, OvkSize2D roiSize, float offset, float slope, OvkRampAxis axis);
OvkResult ovkiImageRamp_8s_C1R(int8_t* pDst, int dstStep, OvkSize2D roiSize, float offset, float slope, OvkRampAxis axis);
OvkResult ovkiImageRamp_8s_C3R(int8_t* pDst, int dstStep, OvkSize2D roiSize, float offset, float slope, OvkRampAxis axis);
OvkResult ovkiImageRamp_8s_C4R(int8_t* pDst, int dstStep, OvkSize2D roiSize, float offset, float slope, OvkRampAxis axis);
OvkResult ovkiImageRamp_8s_AC4R(int8_t* pDst, int dstStep, OvkSize2D roiSize, float offset, float slope, OvkRampAxis axis);
OvkResult ovkiImageRamp_16u_C1R(uint16_t* pDst, int dstStep, OvkSize2D roiSize, float offset, float slope, OvkRampAxis axis);
OvkResult ovkiImageRamp_16u_C3R(uint16_t* pDst, int dstStep, OvkSize2D roiSize, float offset, float slope, OvkRampAxis axis);
OvkResult ovkiImageRamp_16u_C4R(uint16_t* pDst, int dstStep, OvkSize2D roiSize, float offset, float slope, OvkRampAxis axis);
OvkResult ovkiImageRamp_16u_AC4R(uint16_t* pDst, int dstStep, OvkSize2D roiSize, float offset, float slope, OvkRampAxis axis);
OvkResult ovkiImageRamp_16s_C1R(int16_t* pDst, int dstStep, OvkSize2D roiSize, float offset, float slope, OvkRampAxis axis);
OvkResult ovkiImageRamp_16s_C3R(int16_t* pDst, int dstStep, OvkSize2D roiSize, float offset, float slope, OvkRampAxis axis);
OvkResult ovkiImageRamp_16s_C4R(int16_t* pDst, int dstStep, OvkSize2D roiSize, float offset, float slope, OvkRampAxis axis);
OvkResult ovkiImageRamp_16s_AC4R(int16_t* pDst, int dstStep, OvkSize2D roiSize, float offset, float slope, OvkRampAxis axis);
OvkResult ovkiImageRamp_32s_C1R(int32_t* pDst, int dstStep, OvkSize2D roiSize, float offset, float slope, OvkRampAxis axis);
OvkResult ovkiImageRamp_32s_C3R(int32_t* pDst, int dstStep, OvkSize2D roiSize, float offset, float slope, OvkRampAxis axis);
OvkResult ovkiImageRamp_32s_C4R(int32_t* pDst, int dstStep, OvkSize2D roiSize, float offset, float slope, OvkRampAxis axis);
OvkResult ovkiImageRamp_32s_AC4R(int32_t* pDst, int dstStep, OvkSize2D roiSize, float offset, float slope, OvkRampAxis axis);
OvkResult ovkiImageRamp_32f_C1R(float* pDst, int dstStep, OvkSize2D roiSize, float offset, float slope, OvkRampAxis axis);
OvkResult ovkiImageRamp_32f_C3R(float* pDst, int dstStep, OvkSize2D roiSize, float offset, float slope, OvkRampAxis axis);
OvkResult ovkiImageRamp_32f_C4R(float* pDst, int dstStep, OvkSize2D roiSize, float offset, float slope, OvkRampAxis axis);
OvkResult ovkiImageRamp_32f_AC4R(float* pDst, int dstStep, OvkSize2D roiSize, float offset, float slope, OvkRampAxis axis);

OvkResult ovkiImageJaehne_8u_C1R(uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiImageJaehne_8u_C3R(uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiImageJaehne_8u_C4R(uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiImageJaehne_8u_AC4R(uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiImageJaehne_8s_C1R(int8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiImageJaehne_8s_C3R(int8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiImageJaehne_8s_C4R(int8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiImageJaehne_8s_AC4R(int8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiImageJaehne_16u_C1R(uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiImageJaehne_16u_C3R(uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiImageJaehne_16u_C4R(uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiImageJaehne_16u_AC4R(uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiImageJaehne_16s_C1R(int16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiImageJaehne_16s_C3R(int16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiImageJaehne_16s_C4R(int16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiImageJaehne_16s_AC4R(int16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiImageJaehne_32s_C1R(int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiImageJaehne_32s_C3R(int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiImageJaehne_32s_C4R(int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiImageJaehne_32s_AC4R(int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiImageJaehne_32f_C1R(float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiImageJaehne_32f_C3R(float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiImageJaehne_32f_C4R(float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiImageJaehne_32f_AC4R(float* pDst, int dstStep, OvkSize2D roiSize);

#ifdef __cplusplus
}
#endif

#endif
