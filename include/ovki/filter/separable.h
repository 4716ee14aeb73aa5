/* Convolution along the rows or along the columns, every channel by itself:

       rows     dst(x, y) = sum of pKernel[k] * src(x + xAnchor - k, y)
       columns  dst(x, y) = sum of pKernel[k] * src(x, y + yAnchor - k)

   Where a kernel is the product of a row and a column, one after the other is quicker than general.h from 5 x 5 on, and the more
   so the larger it is; integers are rounded twice then. To cut off the sums of integers instead, give generalround.h a kernel of
   one row or column. For a wide Gaussian on 8u, take integer taps that add up to a divisor of 256: they need less than half the
   time of float taps.

   The anchor tells how many pixels are read behind the region, and kernelSize - 1 - anchor are read before it. All of those have to
   be in memory: for a whole image, copy it into a larger one with a border first (exchange/border.h). The anchor is not checked,
   and may lie outside the kernel: anywhere from INT_MIN + kernelSize on, below which it wraps. Source and destination may not
   overlap. Steps are rounded down to whole elements.

   Float sums are formed in the caller's rounding mode, in single precision but for 64f. Their order depends on the type, the
   layout, the size of the kernel, the width of the region and the place in it, but never on an address; it is not that of
   general.h.

   Returns ovkErrNullPointer, ovkErrSize (a side of the region or kernelSize below 1), ovkErrZeroDivisor, ovkErrStep (a step below
   the width of the region, for the source of a row filter plus kernelSize - 1 pixels). The column filters of C3 and C4 return
   ovkErrSize for a width below 1 before all else. */
#ifndef OVKI_SEPARABLE_H
#define OVKI_SEPARABLE_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

/* Floats and doubles. */
OvkResult ovkiFilterRow_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, int kernelSize, int xAnchor);
OvkResult ovkiFilterRow_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, int kernelSize, int xAnchor);
OvkResult ovkiFilterRow_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, int kernelSize, int xAnchor);
OvkResult ovkiFilterRow_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, int kernelSize, int xAnchor);
OvkResult ovkiFilterColumn_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, int kernelSize, int yAnchor);
OvkResult ovkiFilterColumn_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, int kernelSize, int yAnchor);
OvkResult ovkiFilterColumn_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, int kernelSize, int yAnchor);
OvkResult ovkiFilterColumn_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, int kernelSize, int yAnchor);
OvkResult ovkiFilterRow_64f_C1R(const double* pSrc, int srcStep, double* pDst, int dstStep, OvkSize2D roiSize, const double* pKernel, int kernelSize, int anchor);
OvkResult ovkiFilterColumn_64f_C1R(const double* pSrc, int srcStep, double* pDst, int dstStep, OvkSize2D dstRoiSize, const double* pKernel, int kernelSize, int yAnchor);

/* Float taps on integers. Results are rounded to the nearest, halves to even, and held within their range; NaN gives 0.

   There are exceptions for kernels of at least 3 taps; on 16 bits only where the magnitudes of the taps add up to no more than the
   highest value of the type:
   - rows of at least 16 pixels are rounded in the caller's rounding mode;
   - so are columns of 16 bits, where at least 16 elements lie side by side;
   - in columns of 8u that are as wide, NaN gives 255. */
OvkResult ovkiFilterRow32f_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, int kernelSize, int xAnchor);
OvkResult ovkiFilterRow32f_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, int kernelSize, int xAnchor);
OvkResult ovkiFilterRow32f_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, int kernelSize, int xAnchor);
OvkResult ovkiFilterRow32f_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, int kernelSize, int xAnchor);
OvkResult ovkiFilterRow32f_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, int kernelSize, int xAnchor);
OvkResult ovkiFilterRow32f_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, int kernelSize, int xAnchor);
OvkResult ovkiFilterRow32f_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, int kernelSize, int xAnchor);
OvkResult ovkiFilterRow32f_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, int kernelSize, int xAnchor);
OvkResult ovkiFilterRow32f_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, int kernelSize, int xAnchor);
OvkResult ovkiFilterRow32f_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, int kernelSize, int xAnchor);
OvkResult ovkiFilterRow32f_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, int kernelSize, int xAnchor);
OvkResult ovkiFilterRow32f_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, int kernelSize, int xAnchor);
OvkResult ovkiFilterColumn32f_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, int kernelSize, int yAnchor);
OvkResult ovkiFilterColumn32f_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, int kernelSize, int yAnchor);
OvkResult ovkiFilterColumn32f_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, int kernelSize, int yAnchor);
OvkResult ovkiFilterColumn32f_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, int kernelSize, int yAnchor);
OvkResult ovkiFilterColumn32f_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, int kernelSize, int yAnchor);
OvkResult ovkiFilterColumn32f_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, int kernelSize, int yAnchor);
OvkResult ovkiFilterColumn32f_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, int kernelSize, int yAnchor);
OvkResult ovkiFilterColumn32f_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, int kernelSize, int yAnchor);
OvkResult ovkiFilterColumn32f_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, int kernelSize, int yAnchor);
OvkResult ovkiFilterColumn32f_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, int kernelSize, int yAnchor);
OvkResult ovkiFilterColumn32f_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, int kernelSize, int yAnchor);
OvkResult ovkiFilterColumn32f_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D dstRoiSize, const float* pKernel, int kernelSize, int yAnchor);

/* Integer taps, and a divisor for their sum.

   8u sums exactly, and divides exactly by 1 and the positive powers of two; by other divisors it multiplies the sum by the
   reciprocal in single precision. Halves go to even.

   16s and 16u are the filters with float taps, where a float tap is the integer one times the reciprocal of the divisor. They
   check the kernel, its size and the divisor before the images, and in between may return ovkErrNoMemory for more than 256
   taps. */
OvkResult ovkiFilterRow_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D dstRoiSize, const int32_t* pKernel, int kernelSize, int xAnchor, int divisor);
OvkResult ovkiFilterRow_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D dstRoiSize, const int32_t* pKernel, int kernelSize, int xAnchor, int divisor);
OvkResult ovkiFilterRow_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D dstRoiSize, const int32_t* pKernel, int kernelSize, int xAnchor, int divisor);
OvkResult ovkiFilterRow_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D dstRoiSize, const int32_t* pKernel, int kernelSize, int xAnchor, int divisor);
OvkResult ovkiFilterRow_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D dstRoiSize, const int32_t* pKernel, int kernelSize, int xAnchor, int divisor);
OvkResult ovkiFilterRow_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D dstRoiSize, const int32_t* pKernel, int kernelSize, int xAnchor, int divisor);
OvkResult ovkiFilterRow_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D dstRoiSize, const int32_t* pKernel, int kernelSize, int xAnchor, int divisor);
OvkResult ovkiFilterRow_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D dstRoiSize, const int32_t* pKernel, int kernelSize, int xAnchor, int divisor);
OvkResult ovkiFilterRow_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D dstRoiSize, const int32_t* pKernel, int kernelSize, int xAnchor, int divisor);
OvkResult ovkiFilterRow_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D dstRoiSize, const int32_t* pKernel, int kernelSize, int xAnchor, int divisor);
OvkResult ovkiFilterRow_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D dstRoiSize, const int32_t* pKernel, int kernelSize, int xAnchor, int divisor);
OvkResult ovkiFilterRow_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D dstRoiSize, const int32_t* pKernel, int kernelSize, int xAnchor, int divisor);
OvkResult ovkiFilterColumn_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D dstRoiSize, const int32_t* pKernel, int kernelSize, int yAnchor, int divisor);
OvkResult ovkiFilterColumn_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D dstRoiSize, const int32_t* pKernel, int kernelSize, int yAnchor, int divisor);
OvkResult ovkiFilterColumn_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D dstRoiSize, const int32_t* pKernel, int kernelSize, int yAnchor, int divisor);
OvkResult ovkiFilterColumn_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D dstRoiSize, const int32_t* pKernel, int kernelSize, int yAnchor, int divisor);
OvkResult ovkiFilterColumn_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D dstRoiSize, const int32_t* pKernel, int kernelSize, int yAnchor, int divisor);
OvkResult ovkiFilterColumn_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D dstRoiSize, const int32_t* pKernel, int kernelSize, int yAnchor, int divisor);
OvkResult ovkiFilterColumn_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D dstRoiSize, const int32_t* pKernel, int kernelSize, int yAnchor, int divisor);
OvkResult ovkiFilterColumn_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D dstRoiSize, const int32_t* pKernel, int kernelSize, int yAnchor, int divisor);
OvkResult ovkiFilterColumn_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D dstRoiSize, const int32_t* pKernel, int kernelSize, int yAnchor, int divisor);
OvkResult ovkiFilterColumn_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D dstRoiSize, const int32_t* pKernel, int kernelSize, int yAnchor, int divisor);
OvkResult ovkiFilterColumn_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D dstRoiSize, const int32_t* pKernel, int kernelSize, int yAnchor, int divisor);
OvkResult ovkiFilterColumn_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D dstRoiSize, const int32_t* pKernel, int kernelSize, int yAnchor, int divisor);

#ifdef __cplusplus
}
#endif

#endif
