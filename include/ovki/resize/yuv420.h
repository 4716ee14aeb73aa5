/* Resizes a whole 4:2:0 video frame in one call: by ovkInterpLanczos with three lobes or, downwards, by the area mean,
   ovkInterpSuper. A frame is a plane of Y, and a plane with a pair U V for every 2 x 2 pixels, as in NV12; sizes count pixels. For
   tiles take yuv420plan.h, whose results can differ by one. Where U and V have a plane each, resize the three planes one by one,
   with interpolate.h or super.h.

       int size;
       CHECK(ovkiResizeYUV420GetBufSize(srcSize, dstSize, ovkInterpLanczos, &size));
       uint8_t* buffer = malloc(size);
       ovkiResizeYUV420_8u_P2R(srcY, srcStep, srcUV, srcStep, srcSize, dstY, dstStep, dstUV, dstStep, dstSize,
                               ovkInterpLanczos, buffer);

   Each plane is resized by itself, and nothing around it is read. Steps may be negative. Lanczos puts sample i at
   (i + 0.5) * srcLength / dstLength - 0.5. Its sums are floats, and can miss a half. Halves go to even, but upwards where a tap
   leaves the plane and the edge stands in for it. The area mean is that of supersampling.h, with halves upwards. Equal sizes copy.

   Odd widths and heights lose their last column or row, and give ovkWarnOddSizeTrimmed with the work done.

   The query returns ovkErrSize (a width or height below 2); ovkErrInterpolation; ovkErrNullPointer; ovkErrSize (an area mean that
   enlarges the even sizes, or a buffer beyond an int). The resize returns ovkErrNullPointer (a plane); ovkErrSize;
   ovkErrInterpolation; ovkErrSize (an area mean that enlarges the sizes as they are given); ovkErrNullPointer (the buffer);
   ovkErrSize (a buffer beyond an int). */
#ifndef OVKI_RESIZE_YUV420_H
#define OVKI_RESIZE_YUV420_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

OvkResult ovkiResizeYUV420_8u_P2R(const uint8_t* pSrcY, int srcYStep, const uint8_t* pSrcUV, int srcUVStep, OvkSize2D srcSize, uint8_t* pDstY, int dstYStep, uint8_t* pDstUV, int dstUVStep, OvkSize2D dstSize, OvkInterpolation interpolation, uint8_t* pBuffer);
OvkResult ovkiResizeYUV420GetBufSize(OvkSize2D srcSize, OvkSize2D dstSize, OvkInterpolation interpolation, int* pBufSize);

#ifdef __cplusplus
}
#endif

#endif
