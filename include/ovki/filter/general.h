/* Convolution with a two-dimensional kernel of your own, every channel by itself:

       dst(x, y) = sum of pKernel[j * kernelSize.width + i] * src(x + anchor.x - i, y + anchor.y - j)

   So the kernel lies on the image turned by 180 degrees, and the anchor tells how many pixels are read right of the region and
   below it; the rest of the window lies left of it and above. All of those have to be in memory. The anchor is not checked, and may
   lie outside the kernel: anywhere from INT_MIN plus the kernel's side on, below which it wraps. Source and destination may not
   overlap. Steps are rounded down to whole elements.

   Which convolution to take:
       general.h            any kernel and the most types, without a plan, where the pixels around the region exist
       generalround.h       the same on 8u, 16s and 16u, with a rounding that you choose
       generalborder.h      a whole image: the border is supplied
       separable.h          a kernel that is a row, a column or the product of the two; from 5 x 5 on that is quicker
       match/convolution.h  large kernels, with ovkMethodFft from some 15 x 15 on; a kernel for each channel; the full shape
       smooth.h, gradient.h and box.h have the usual masks ready made.

   Float sums are formed in the caller's rounding mode, in single precision but for 32s and 64f. Their order depends on the type,
   the layout, the size of the kernel, the size of the region and the place in it, but never on an address: the last bit of a sum
   may differ between an image and its tiles. A NaN or an infinity spoils every pixel that has it under its kernel, also under a tap
   of 0. Integer results are rounded to the nearest, halves to even, and held within their range; NaN gives 0.

   Returns ovkErrNullPointer, ovkErrSize (a side of the region or the kernel below 1), ovkErrZeroDivisor, ovkErrStep (a source
   step below dstRoiSize.width + kernelSize.width - 1 pixels, a destination step below dstRoiSize.width pixels). */
#ifndef OVKI_GENERAL_H
#define OVKI_GENERAL_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

/* Floats. */
OvkResult ovkiFilter_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, OvkSize2D kernelSize, OvkPoint2D anchor);
OvkResult ovkiFilter_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, OvkSize2D kernelSize, OvkPoint2D anchor);
OvkResult ovkiFilter_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, OvkSize2D kernelSize, OvkPoint2D anchor);
OvkResult ovkiFilter_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, OvkSize2D kernelSize, OvkPoint2D anchor);

/* Doubles, with a buffer of the size that the query reports for the kernel. A null buffer is the last error that is looked for.
   The query returns ovkErrNullPointer or ovkErrSize (a side or the width below 1, a size beyond an int). */
OvkResult ovkiFilterGetBufSize_64f_C1R(OvkSize2D kernelSize, int roiWidth, int* pSize);
OvkResult ovkiFilter_64f_C1R(const double* pSrc, int srcStep, double* pDst, int dstStep, OvkSize2D dstRoiSize, const double* pKernel, OvkSize2D kernelSize, OvkPoint2D anchor, uint8_t* pBuffer);

/* Float taps on integers. */
OvkResult ovkiFilter32f_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, OvkSize2D kernelSize, OvkPoint2D anchor);
OvkResult ovkiFilter32f_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, OvkSize2D kernelSize, OvkPoint2D anchor);
OvkResult ovkiFilter32f_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, OvkSize2D kernelSize, OvkPoint2D anchor);
OvkResult ovkiFilter32f_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, OvkSize2D kernelSize, OvkPoint2D anchor);
OvkResult ovkiFilter32f_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, OvkSize2D kernelSize, OvkPoint2D anchor);
OvkResult ovkiFilter32f_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, OvkSize2D kernelSize, OvkPoint2D anchor);
OvkResult ovkiFilter32f_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, OvkSize2D kernelSize, OvkPoint2D anchor);
OvkResult ovkiFilter32f_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, OvkSize2D kernelSize, OvkPoint2D anchor);
OvkResult ovkiFilter32f_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, OvkSize2D kernelSize, OvkPoint2D anchor);
OvkResult ovkiFilter32f_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, OvkSize2D kernelSize, OvkPoint2D anchor);
OvkResult ovkiFilter32f_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, OvkSize2D kernelSize, OvkPoint2D anchor);
OvkResult ovkiFilter32f_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, OvkSize2D kernelSize, OvkPoint2D anchor);
OvkResult ovkiFilter32f_32s_C1R(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, OvkSize2D kernelSize, OvkPoint2D anchor);
OvkResult ovkiFilter32f_32s_C3R(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, OvkSize2D kernelSize, OvkPoint2D anchor);
OvkResult ovkiFilter32f_32s_C4R(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, OvkSize2D kernelSize, OvkPoint2D anchor);
OvkResult ovkiFilter32f_8s_C1R(const int8_t* pSrc, int srcStep, int8_t* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, OvkSize2D kernelSize, OvkPoint2D anchor);
OvkResult ovkiFilter32f_8s_C3R(const int8_t* pSrc, int srcStep, int8_t* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, OvkSize2D kernelSize, OvkPoint2D anchor);
OvkResult ovkiFilter32f_8s_C4R(const int8_t* pSrc, int srcStep, int8_t* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, OvkSize2D kernelSize, OvkPoint2D anchor);
OvkResult ovkiFilter32f_8s16s_C1R(const int8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, OvkSize2D kernelSize, OvkPoint2D anchor);
OvkResult ovkiFilter32f_8s16s_C3R(const int8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, OvkSize2D kernelSize, OvkPoint2D anchor);
OvkResult ovkiFilter32f_8s16s_C4R(const int8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, OvkSize2D kernelSize, OvkPoint2D anchor);
OvkResult ovkiFilter32f_8u16s_C1R(const uint8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, OvkSize2D kernelSize, OvkPoint2D anchor);
OvkResult ovkiFilter32f_8u16s_C3R(const uint8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, OvkSize2D kernelSize, OvkPoint2D anchor);
OvkResult ovkiFilter32f_8u16s_C4R(const uint8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, OvkSize2D kernelSize, OvkPoint2D anchor);

/* Integer taps, and a divisor for their sum.

   8u, and 16s of one channel, sum exactly, and divide exactly by 1 and the positive powers of two. By other divisors 8u multiplies
   the sum by the reciprocal in single precision. So does 16s where the kernel is common and the magnitudes of its taps add up to
   65534 at most; else it divides in double precision, by the divisor rounded to a float. A common kernel is at least 3 wide, has
   taps from -32767 to 32766, and is used on a region at least 16 wide (C3: 5, C4 and AC4: 4); its products with the reciprocal are
   made integers in the caller's rounding mode.

   16u, and 16s of more channels, are ovkiFilter32f with the taps times the reciprocal of the divisor. They check the kernel, its
   size and the divisor before all else, and then may return ovkErrNoMemory for more than 256 taps. */
OvkResult ovkiFilter_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D dstRoiSize, const int32_t* pKernel, OvkSize2D kernelSize, OvkPoint2D anchor, int divisor);
OvkResult ovkiFilter_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D dstRoiSize, const int32_t* pKernel, OvkSize2D kernelSize, OvkPoint2D anchor, int divisor);
OvkResult ovkiFilter_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D dstRoiSize, const int32_t* pKernel, OvkSize2D kernelSize, OvkPoint2D anchor, int divisor);
OvkResult ovkiFilter_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D dstRoiSize, const int32_t* pKernel, OvkSize2D kernelSize, OvkPoint2D anchor, int divisor);
OvkResult ovkiFilter_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D dstRoiSize, const int32_t* pKernel, OvkSize2D kernelSize, OvkPoint2D anchor, int divisor);
OvkResult ovkiFilter_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D dstRoiSize, const int32_t* pKernel, OvkSize2D kernelSize, OvkPoint2D anchor, int divisor);
OvkResult ovkiFilter_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D dstRoiSize, const int32_t* pKernel, OvkSize2D kernelSize, OvkPoint2D anchor, int divisor);
OvkResult ovkiFilter_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D dstRoiSize, const int32_t* pKernel, OvkSize2D kernelSize, OvkPoint2D anchor, int divisor);
OvkResult ovkiFilter_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D dstRoiSize, const int32_t* pKernel, OvkSize2D kernelSize, OvkPoint2D anchor, int divisor);
OvkResult ovkiFilter_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D dstRoiSize, const int32_t* pKernel, OvkSize2D kernelSize, OvkPoint2D anchor, int divisor);
OvkResult ovkiFilter_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D dstRoiSize, const int32_t* pKernel, OvkSize2D kernelSize, OvkPoint2D anchor, int divisor);
OvkResult ovkiFilter_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D dstRoiSize, const int32_t* pKernel, OvkSize2D kernelSize, OvkPoint2D anchor, int divisor);

#ifdef __cplusplus
}
#endif

#endif
