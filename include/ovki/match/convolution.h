/* The convolution of two images, every channel with the same channel of the other. One is the source (sw x sh), the other the
   kernel (kw x kh):

       full    (sw + kw - 1) x (sh + kh - 1)   dst(x, y) = sum of kernel(i, j) * src(x - i, y - j), as far as the source goes
       valid   (sw - kw + 1) x (sh - kh + 1)   the part of that in which the whole kernel lies on the source

   The first image is the source unless it is narrower than the second or, in the valid shape, lower. Nothing is read around either,
   and the destination may overlap neither. ovkShapeSame is refused: for a result as large as the source, take
   filter/generalborder.h with a constant border of 0. Take this family for large kernels, for a kernel for each channel, or for the
   full shape; filter/general.h compares all ways to convolve. To find a pattern, see matching.h.

       OvkMethodWord word = ovkMethodAuto | ovkShapeValid;
       int size;
       CHECK(ovkiConvGetBufferSize(imageSize, kernelSize, ovkType32f, 1, word, &size));
       uint8_t* buffer = malloc(size);
       ovkiConv_32f_C1R(image, imageStep, imageSize, kernel, kernelStep, kernelSize, dst, dstStep, word, buffer);

   ovkMethodDirect sums the products. ovkMethodFft goes through tiles of floats: its sums are right up to a rounding that follows
   the largest values nearby, so an integer may miss the exact one, and a NaN or an infinity can spoil its tile. ovkMethodAuto takes
   the tiles where kernel and result have at least so many pixels:

                8u          16s         32f
       full     121, 4897   121, 4425   121, 2961
       valid    361, 121    400, 144    225, 144

   Integer sums are made floats, multiplied by 1.0f / divisor (which may be negative), rounded, and held within their range.
   Direct sums of 8u are exact; so are those of 16s while the magnitudes of the taps add up to 512 at most, and beyond that they are
   added as floats. The order of float additions depends on method, layout, shape, sizes and the place in a row, never on an
   address. Direct sums are rounded in the caller's mode; tiles, and 16s of one channel in the valid shape, round halves to even.

   Oddities of the direct sums:
   - In the full shape, a source narrower than 4 rounds halves up for 8u, and to even for 16s.
   - In the full shape, 32f of one channel may take the source for 0 to its left and right, where an infinite tap then gives a NaN.
   - In the valid shape, 8u adds the sums of the kernel's rows as floats if there is one channel or the source is narrower than 11.
     That can show only with more than 258 taps.
   - In the valid shape, 16s of one channel divides its taps instead of its sums; except under ovkMethodAuto with 400 taps or more.

   Returns ovkErrNullPointer, ovkErrSize (a side below 1), ovkErrStep (a step below 1), ovkErrNullPointer (the buffer, needed or
   not), ovkErrZeroDivisor, ovkErrMethodWord, ovkErrSize (in the valid shape neither image holds the other; a side of the result or
   the size of the buffer is beyond an int), ovkErrNoMemory, ovkErrStep. That last one is for a step shorter than its row, and only
   direct sums of one channel in the valid shape look for it: under ovkMethodAuto with a kernel as large as in the table, 32f in
   its source; else 16s and 32f in source and destination. */
#ifndef OVKI_CONVOLUTION_H
#define OVKI_CONVOLUTION_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

/* The size of the buffer for 1, 3 or 4 channels of ovkType8u, ovkType16s or ovkType32f. It may lie at any address. Ask for each
   size of image, as a smaller one can need a larger buffer: in the full shape with a kernel of 128 x 128, 1920 x 256 pixels need
   0.5 MB, and 1920 x 56 need 4.3 MB.

   Returns ovkErrNullPointer, ovkErrSize, ovkErrMethodWord (the method) or ovkErrChannelCount and stores nothing; or
   ovkErrMethodWord (the shape), ovkErrDataType or ovkErrSize (no result, or beyond an int) and stores 0. */
OvkResult ovkiConvGetBufferSize(OvkSize2D src1Size, OvkSize2D src2Size, OvkDataTypeCode dataType, int numChannels, OvkMethodWord methodWord, int* pBufferSize);

/* With a method, and ovkShapeFull or ovkShapeValid; a normalisation and the top byte are ignored. These allocate nothing. */
OvkResult ovkiConv_8u_C1R(const uint8_t* pSrc1, int src1Step, OvkSize2D src1Size, const uint8_t* pSrc2, int src2Step, OvkSize2D src2Size, uint8_t* pDst, int dstStep, int divisor, OvkMethodWord methodWord, uint8_t* pBuffer);
OvkResult ovkiConv_8u_C3R(const uint8_t* pSrc1, int src1Step, OvkSize2D src1Size, const uint8_t* pSrc2, int src2Step, OvkSize2D src2Size, uint8_t* pDst, int dstStep, int divisor, OvkMethodWord methodWord, uint8_t* pBuffer);
OvkResult ovkiConv_8u_C4R(const uint8_t* pSrc1, int src1Step, OvkSize2D src1Size, const uint8_t* pSrc2, int src2Step, OvkSize2D src2Size, uint8_t* pDst, int dstStep, int divisor, OvkMethodWord methodWord, uint8_t* pBuffer);
OvkResult ovkiConv_16s_C1R(const int16_t* pSrc1, int src1Step, OvkSize2D src1Size, const int16_t* pSrc2, int src2Step, OvkSize2D src2Size, int16_t* pDst, int dstStep, int divisor, OvkMethodWord methodWord, uint8_t* pBuffer);
OvkResult ovkiConv_16s_C3R(const int16_t* pSrc1, int src1Step, OvkSize2D src1Size, const int16_t* pSrc2, int src2Step, OvkSize2D src2Size, int16_t* pDst, int dstStep, int divisor, OvkMethodWord methodWord, uint8_t* pBuffer);
OvkResult ovkiConv_16s_C4R(const int16_t* pSrc1, int src1Step, OvkSize2D src1Size, const int16_t* pSrc2, int src2Step, OvkSize2D src2Size, int16_t* pDst, int dstStep, int divisor, OvkMethodWord methodWord, uint8_t* pBuffer);
OvkResult ovkiConv_32f_C1R(const float* pSrc1, int src1Step, OvkSize2D src1Size, const float* pSrc2, int src2Step, OvkSize2D src2Size, float* pDst, int dstStep, OvkMethodWord methodWord, uint8_t* pBuffer);
OvkResult ovkiConv_32f_C3R(const float* pSrc1, int src1Step, OvkSize2D src1Size, const float* pSrc2, int src2Step, OvkSize2D src2Size, float* pDst, int dstStep, OvkMethodWord methodWord, uint8_t* pBuffer);
OvkResult ovkiConv_32f_C4R(const float* pSrc1, int src1Step, OvkSize2D src1Size, const float* pSrc2, int src2Step, OvkSize2D src2Size, float* pDst, int dstStep, OvkMethodWord methodWord, uint8_t* pBuffer);

/* The same under ovkMethodAuto, with memory of their own. */
OvkResult ovkiConvFull_8u_C1R(const uint8_t* pSrc1, int src1Step, OvkSize2D src1Size, const uint8_t* pSrc2, int src2Step, OvkSize2D src2Size, uint8_t* pDst, int dstStep, int divisor);
OvkResult ovkiConvFull_8u_C3R(const uint8_t* pSrc1, int src1Step, OvkSize2D src1Size, const uint8_t* pSrc2, int src2Step, OvkSize2D src2Size, uint8_t* pDst, int dstStep, int divisor);
OvkResult ovkiConvFull_8u_AC4R(const uint8_t* pSrc1, int src1Step, OvkSize2D src1Size, const uint8_t* pSrc2, int src2Step, OvkSize2D src2Size, uint8_t* pDst, int dstStep, int divisor);
OvkResult ovkiConvFull_16s_C1R(const int16_t* pSrc1, int src1Step, OvkSize2D src1Size, const int16_t* pSrc2, int src2Step, OvkSize2D src2Size, int16_t* pDst, int dstStep, int divisor);
OvkResult ovkiConvFull_16s_C3R(const int16_t* pSrc1, int src1Step, OvkSize2D src1Size, const int16_t* pSrc2, int src2Step, OvkSize2D src2Size, int16_t* pDst, int dstStep, int divisor);
OvkResult ovkiConvFull_16s_AC4R(const int16_t* pSrc1, int src1Step, OvkSize2D src1Size, const int16_t* pSrc2, int src2Step, OvkSize2D src2Size, int16_t* pDst, int dstStep, int divisor);
OvkResult ovkiConvFull_32f_C1R(const float* pSrc1, int src1Step, OvkSize2D src1Size, const float* pSrc2, int src2Step, OvkSize2D src2Size, float* pDst, int dstStep);
OvkResult ovkiConvFull_32f_C3R(const float* pSrc1, int src1Step, OvkSize2D src1Size, const float* pSrc2, int src2Step, OvkSize2D src2Size, float* pDst, int dstStep);
OvkResult ovkiConvFull_32f_AC4R(const float* pSrc1, int src1Step, OvkSize2D src1Size, const float* pSrc2, int src2Step, OvkSize2D src2Size, float* pDst, int dstStep);

/* With fewer than 361 taps in at least 3 columns and a result at least 16 wide, ovkiConvValid_8u_C1R keeps its whole sum exact,
   and divides it exactly by a positive power of two, halves to even. */
OvkResult ovkiConvValid_8u_C1R(const uint8_t* pSrc1, int src1Step, OvkSize2D src1Size, const uint8_t* pSrc2, int src2Step, OvkSize2D src2Size, uint8_t* pDst, int dstStep, int divisor);
OvkResult ovkiConvValid_8u_C3R(const uint8_t* pSrc1, int src1Step, OvkSize2D src1Size, const uint8_t* pSrc2, int src2Step, OvkSize2D src2Size, uint8_t* pDst, int dstStep, int divisor);
OvkResult ovkiConvValid_8u_AC4R(const uint8_t* pSrc1, int src1Step, OvkSize2D src1Size, const uint8_t* pSrc2, int src2Step, OvkSize2D src2Size, uint8_t* pDst, int dstStep, int divisor);
OvkResult ovkiConvValid_16s_C1R(const int16_t* pSrc1, int src1Step, OvkSize2D src1Size, const int16_t* pSrc2, int src2Step, OvkSize2D src2Size, int16_t* pDst, int dstStep, int divisor);
OvkResult ovkiConvValid_16s_C3R(const int16_t* pSrc1, int src1Step, OvkSize2D src1Size, const int16_t* pSrc2, int src2Step, OvkSize2D src2Size, int16_t* pDst, int dstStep, int divisor);
OvkResult ovkiConvValid_16s_AC4R(const int16_t* pSrc1, int src1Step, OvkSize2D src1Size, const int16_t* pSrc2, int src2Step, OvkSize2D src2Size, int16_t* pDst, int dstStep, int divisor);
OvkResult ovkiConvValid_32f_C1R(const float* pSrc1, int src1Step, OvkSize2D src1Size, const float* pSrc2, int src2Step, OvkSize2D src2Size, float* pDst, int dstStep);
OvkResult ovkiConvValid_32f_C3R(const float* pSrc1, int src1Step, OvkSize2D src1Size, const float* pSrc2, int src2Step, OvkSize2D src2Size, float* pDst, int dstStep);
OvkResult ovkiConvValid_32f_AC4R(const float* pSrc1, int src1Step, OvkSize2D src1Size, const float* pSrc2, int src2Step, OvkSize2D src2Size, float* pDst, int dstStep);

#ifdef __cplusplus
}
#endif

#endif
