/* A convolution of a whole image with a kernel of your own; what the kernel covers outside the region is supplied. (general.h has
   an anchor, needs no plan, and reads those pixels from memory; it compares all ways to convolve.)

       int planSize, bufferSize;
       CHECK(ovkiFilterBorderGetSize(kernelSize, roi, ovkType8u, ovkType16s, 3, &planSize, &bufferSize));
       OvkFilterBorderPlan* plan = malloc(planSize);
       uint8_t* buffer = malloc(bufferSize);
       CHECK(ovkiFilterBorderInit_16s(kernel, kernelSize, divisor, ovkType8u, 3, ovkRoundNearestEven, plan));
       ovkiFilterBorder_8u_C3R(src, srcStep, dst, dstStep, roi, ovkBorderReplicate, value, plan, buffer);

   kernelType is the type of the taps, and of the initialiser that you call: ovkType16s or ovkType32f. Plan and buffer may lie at
   any address and serve smaller regions too; a plan stays where it was made, and threads may share it. Nothing is allocated.
   Source and destination may not overlap.

   The kernel is stored row by row, and its last tap lies on the top-left pixel of a window, which is width / 2 columns to the left
   and height / 2 rows up. The border is ovkBorderConstant, with pBorderValue, or ovkBorderReplicate, each with flags for the sides
   that are read from memory; or ovkBorderInMemory.

   Integer taps on 8u, and on 16s with a plan for one or two channels, give exact sums, which are divided and held within the type.
   roundMode counts only where the division is exact. Elsewhere it is quick: a divisor that is a positive power of two rounds halves
   to even, and for any other the sum as a float is multiplied by the float 1 / divisor and rounded in the processor's mode, as a
   rule to the nearest. The division is quick where all of this holds:
       the kernel is at least 3 wide, and no tap is -32768 or 32767;
       for 16s, the image has one channel and the magnitudes of the taps add up to 65534 at most;
       the pixel lies in a piece that is at least 16 wide, for 8u C3 and C4 at least 5.
   A piece is as wide as the region, but for the rows whose windows stay within its top and bottom: these are cut into the pixels
   whose windows reach out on the left, those that do on the right, and those between. (They are not cut with ovkBorderInMemory, nor
   in a region no wider than the kernel.) So the sides of an image may be rounded in another way than its middle.

   For 16u, and 16s of three or four channels, ovkiFilterBorderInit_16s makes float taps, tap * (1.0 / divisor). A plan of float
   taps serves every type and layout. Products and sums are floats, added row by row: one after another, but in eight partial sums
   for C1 with a kernel at least 8 wide, and in two for 32f C3. Integer results are rounded by roundMode and held within their
   type; NaN gives 0. A sum can end just short of a whole number, which ovkRoundTowardZero then misses by 1, even in a flat picture:
   ovkiFilter_Round32s_* (generalround.h) has exact sums.

   Steps are rounded down to whole elements, except where the source is read for the pixels near the sides.

   The query returns ovkErrSize (a width or height below 1), ovkErrDataType, ovkErrChannelRange (not 1 to 4), ovkErrNullPointer, or
   ovkErrSize for a size beyond an int. The initialisers return ovkErrNullPointer, ovkErrSize, ovkErrDataType (32f with integer taps
   too), ovkErrChannelRange, ovkErrRoundMode or ovkErrZeroDivisor. The filters return ovkErrNullPointer (pBorderValue too, with any
   border), ovkErrSize, ovkErrStep (srcStep below 1, or dstStep below the width times the size of one element), ovkErrBorderType, or
   ovkErrObjectMismatch (integer taps that were planned for another type). */
#ifndef OVKI_GENERALBORDER_H
#define OVKI_GENERALBORDER_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

typedef struct OvkFilterBorderPlan OvkFilterBorderPlan;

OvkResult ovkiFilterBorderGetSize(OvkSize2D kernelSize, OvkSize2D roiSize, OvkDataTypeCode dataType, OvkDataTypeCode kernelType, int numChannels, int* pSpecSize, int* pBufferSize);
OvkResult ovkiFilterBorderInit_16s(const int16_t* pKernel, OvkSize2D kernelSize, int divisor, OvkDataTypeCode dataType, int numChannels, OvkRounding roundMode, OvkFilterBorderPlan* pSpec);
OvkResult ovkiFilterBorderInit_32f(const float* pKernel, OvkSize2D kernelSize, OvkDataTypeCode dataType, int numChannels, OvkRounding roundMode, OvkFilterBorderPlan* pSpec);

OvkResult ovkiFilterBorder_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkBorderKind border, const uint8_t* pBorderValue, const OvkFilterBorderPlan* pSpec, uint8_t* pBuffer);
OvkResult ovkiFilterBorder_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkBorderKind border, const uint8_t pBorderValue[3], const OvkFilterBorderPlan* pSpec, uint8_t* pBuffer);
OvkResult ovkiFilterBorder_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkBorderKind border, const uint8_t pBorderValue[4], const OvkFilterBorderPlan* pSpec, uint8_t* pBuffer);

OvkResult ovkiFilterBorder_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, OvkBorderKind border, const uint16_t* pBorderValue, const OvkFilterBorderPlan* pSpec, uint8_t* pBuffer);
OvkResult ovkiFilterBorder_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, OvkBorderKind border, const uint16_t pBorderValue[3], const OvkFilterBorderPlan* pSpec, uint8_t* pBuffer);
OvkResult ovkiFilterBorder_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, OvkBorderKind border, const uint16_t pBorderValue[4], const OvkFilterBorderPlan* pSpec, uint8_t* pBuffer);

OvkResult ovkiFilterBorder_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkBorderKind border, const int16_t* pBorderValue, const OvkFilterBorderPlan* pSpec, uint8_t* pBuffer);
OvkResult ovkiFilterBorder_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkBorderKind border, const int16_t pBorderValue[3], const OvkFilterBorderPlan* pSpec, uint8_t* pBuffer);
OvkResult ovkiFilterBorder_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkBorderKind border, const int16_t pBorderValue[4], const OvkFilterBorderPlan* pSpec, uint8_t* pBuffer);

OvkResult ovkiFilterBorder_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, OvkBorderKind border, const float* pBorderValue, const OvkFilterBorderPlan* pSpec, uint8_t* pBuffer);
OvkResult ovkiFilterBorder_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, OvkBorderKind border, const float pBorderValue[3], const OvkFilterBorderPlan* pSpec, uint8_t* pBuffer);
OvkResult ovkiFilterBorder_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, OvkBorderKind border, const float pBorderValue[4], const OvkFilterBorderPlan* pSpec, uint8_t* pBuffer);

#ifdef __cplusplus
}
#endif

#endif
