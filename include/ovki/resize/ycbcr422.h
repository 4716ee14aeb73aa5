/* Resizes a region of a 4:2:2 video frame to a given size, in one call. A row holds pairs of pixels as the bytes Y Cb Y Cr, as in
   YUY2; sizes count pixels. yuv422plan.h works in tiles, and yuv422.h by factors and with an area mean.

       int size;
       CHECK(ovkiResizeYCbCr422GetBufSize(srcRoi, dstSize, ovkInterpLanczos, &size));
       uint8_t* buffer = malloc(size);
       ovkiResizeYCbCr422_8u_C2R(src, srcSize, srcStep, srcRoi, dst, dstStep, dstSize, ovkInterpLanczos, buffer);

   The methods are ovkInterpNearest, ovkInterpLinear, ovkInterpCubic, ovkInterpCubicB0C05 and ovkInterpLanczos (three lobes). pSrc
   is the first byte of the frame, to which the region is cut. Steps may be negative.

   Y number i, pair i and row i lie at (i + 0.5) * regionLength / dstLength - 0.5 in the region. Of two samples that are equally
   near, the first is taken. The interpolations read the frame around the region, and beyond the frame its edge goes on. They sum in
   floats, where Lanczos can miss a half, and take halves to even, but upwards in the rows and pairs whose taps leave the frame.

   A region with an odd x starts one pixel to the left. Odd widths lose their last column; for the nearest sample the source keeps
   the Y of its own, and positions count both in full. Either gives ovkWarnOddSizeTrimmed with the work done: the resize looks at
   the frame, the cut region and the destination, the query at what it is given.

   The query returns ovkErrSize (a size below 2 x 1); ovkErrInterpolation; ovkErrNullPointer; ovkErrSize (a buffer beyond an int).
   The resize returns ovkErrNullPointer; ovkErrSize; ovkErrInterpolation; ovkWarnSrcRoiOutside (the region misses the frame, and
   nothing is written); ovkErrSize (a buffer beyond an int). */
#ifndef OVKI_RESIZE_YCBCR422_H
#define OVKI_RESIZE_YCBCR422_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

OvkResult ovkiResizeYCbCr422_8u_C2R(const uint8_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint8_t* pDst, int dstStep, OvkSize2D dstSize, OvkInterpolation interpolation, uint8_t* pBuffer);
OvkResult ovkiResizeYCbCr422GetBufSize(OvkRect2D srcRoi, OvkSize2D dstSize, OvkInterpolation interpolation, int* pBufferSize);

#ifdef __cplusplus
}
#endif

#endif
