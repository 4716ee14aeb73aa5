/* Resizes a region of a 4:2:2 video frame by two factors, in one call that allocates its own memory. A row holds pairs of pixels as
   the bytes Y U Y V, as in YUY2; sizes count pixels. To reach a given size, take ycbcr422.h or yuv422plan.h.

   pSrc is the first byte of the frame, to which the region is cut. Steps may be negative. The result has the region's size times
   the factors, rounded down, and whole pairs; a width from 1.5 on is raised to 2, and a height from 0.5 on to 1. A smaller
   dstRoiSize crops it, and what a larger one has beyond it stays as it is. Halves are rounded upwards.

   ovkInterpNearest  the sample under the centre; of two, the second.
   ovkInterpLinear   sample i lies at i * (length - 1) / (length * factor - 1) in a region of `length` samples, or at 0 where the
                     divisor is not positive. U and V count pairs, and so have a scale of their own. The first sample lies on that
                     of the region; the last does only where the result has length * factor of them, with nothing rounded off.
                     Weights are multiples of 2^-14, and the rows are rounded to multiples of 1 / 64 first.
   ovkInterpCubic    the same positions, and the polynomial through four samples in floats. It reads the frame around the region; at
                     the edge of the frame the four move inwards.
   ovkInterpSuper    the mean over 1 / factor samples, for factors up to 1. What lies beyond the region counts as 0, so a size that
                     was raised comes out darker.

   In a frame below 8 x 4 cubic becomes linear, and in one below 4 x 2 both become the nearest sample.

   It returns ovkErrNullPointer; ovkErrSize (a width or height below 1, a dstRoiSize narrower than 2, or an odd srcSize.width,
   srcRoi.width or srcRoi.x); ovkWarnSrcRoiOutside (the region misses the frame, and nothing is written); ovkErrResizeFactor (not
   above 0, or NaN); ovkErrInterpolation; ovkErrEmptyDstRegion (too small to be raised); ovkErrResizeFactor (an area mean that
   enlarges); ovkErrNoMemory. */
#ifndef OVKI_RESIZE_YUV422_H
#define OVKI_RESIZE_YUV422_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

OvkResult ovkiResizeYUV422_8u_C2R(const uint8_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint8_t* pDst, int dstStep, OvkSize2D dstRoiSize, double xFactor, double yFactor, OvkInterpolation interpolation);

#ifdef __cplusplus
}
#endif

#endif
