/* Fills every pixel of the destination from the position in the source that two maps give for it: pxMap the column, pyMap the
   row. The maps have the size of the destination region, at which pDst points. Where one formula gives all positions, a warp
   (affine.h, perspective.h, bilinear.h) needs no maps.

   pSrc points at pixel (0, 0) of the whole source image, and the centres of pixels lie at whole numbers. srcRoi, cut to the
   image, only selects: a position outside it by however little, or one that is NaN, leaves its pixel as it is. The pixels around
   a position may be read anywhere in the image. The destination may not overlap the source.

   To spread a whole image over the destination, fill pxMap with x * (srcSize.width - 1.0) / (dstRoiSize.width - 1), and pyMap
   likewise. With the ratio computed first, its rounding can put the last column outside.

   interpolation        window   at the edge of the image
   ovkInterpNearest     1 x 1    (halves go up)
   ovkInterpLinear      2 x 2    the window moves inward; for 8u, 16u and 32f at the edge of the region already
   ovkInterpCubic       4 x 4    the window moves inward
   ovkInterpCubicB0C05  4 x 4    the edge is repeated
   ovkInterpLanczos     6 x 6    the edge is repeated

   On an image with a side below 6 Lanczos becomes ovkInterpCubic, below 4 the cubics become linear, and with a side of 1 all
   become nearest.

   Sums are floats, doubles for 64f. Integer results follow the processor's rounding mode and are held within their range. Where
   the edge is repeated sums are doubles, halves go away from zero, and a 32f result below the smallest normal number is 0.
   8u has weights in fixed point for linear and ovkInterpCubic. Its linear result is cut off, so that halfway from 0 to 255 lies
   127, and the cubic one takes halves upwards. Lanczos weights come from a table of 100 entries a pixel, except for 64f and at the
   edge. Layouts may differ in the last bit.

   With ovkInterpSmoothEdge added to the method, the region fades into what the destination holds: a position d <= 1 outside it
   gives (1 - d) times the pixel on its edge plus d times the old pixel, rounded, but cut off in planes. With every method, that
   is the one pixel whose place along the edge is the position cut off to a whole number. Off a corner, 1 - d is (1 - dx) (1 - dy).
   Inside, linear and cubic are then computed in floating point and rounded for every type, and only the image holds the windows.

   Returns ovkErrNullPointer, ovkErrSize (a width or height below 1, or srcRoi at a negative place), ovkErrInterpolation,
   ovkErrStep (a step below 1), ovkWarnSrcRoiOutside (nothing is done) or ovkErrNullPointer for a plane. */
#ifndef OVKI_REMAP_H
#define OVKI_REMAP_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

OvkResult ovkiRemap_8u_C1R(const uint8_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const float* pxMap, int xMapStep, const float* pyMap, int yMapStep, uint8_t* pDst, int dstStep, OvkSize2D dstRoiSize, OvkInterpolation interpolation);
OvkResult ovkiRemap_8u_C3R(const uint8_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const float* pxMap, int xMapStep, const float* pyMap, int yMapStep, uint8_t* pDst, int dstStep, OvkSize2D dstRoiSize, OvkInterpolation interpolation);
OvkResult ovkiRemap_8u_C4R(const uint8_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const float* pxMap, int xMapStep, const float* pyMap, int yMapStep, uint8_t* pDst, int dstStep, OvkSize2D dstRoiSize, OvkInterpolation interpolation);
OvkResult ovkiRemap_8u_AC4R(const uint8_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const float* pxMap, int xMapStep, const float* pyMap, int yMapStep, uint8_t* pDst, int dstStep, OvkSize2D dstRoiSize, OvkInterpolation interpolation);
OvkResult ovkiRemap_8u_P3R(const uint8_t* const pSrc[3], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const float* pxMap, int xMapStep, const float* pyMap, int yMapStep, uint8_t* const pDst[3], int dstStep, OvkSize2D dstRoiSize, OvkInterpolation interpolation);
OvkResult ovkiRemap_8u_P4R(const uint8_t* const pSrc[4], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const float* pxMap, int xMapStep, const float* pyMap, int yMapStep, uint8_t* const pDst[4], int dstStep, OvkSize2D dstRoiSize, OvkInterpolation interpolation);
OvkResult ovkiRemap_16u_C1R(const uint16_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const float* pxMap, int xMapStep, const float* pyMap, int yMapStep, uint16_t* pDst, int dstStep, OvkSize2D dstRoiSize, OvkInterpolation interpolation);
OvkResult ovkiRemap_16u_C3R(const uint16_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const float* pxMap, int xMapStep, const float* pyMap, int yMapStep, uint16_t* pDst, int dstStep, OvkSize2D dstRoiSize, OvkInterpolation interpolation);
OvkResult ovkiRemap_16u_C4R(const uint16_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const float* pxMap, int xMapStep, const float* pyMap, int yMapStep, uint16_t* pDst, int dstStep, OvkSize2D dstRoiSize, OvkInterpolation interpolation);
OvkResult ovkiRemap_16u_AC4R(const uint16_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const float* pxMap, int xMapStep, const float* pyMap, int yMapStep, uint16_t* pDst, int dstStep, OvkSize2D dstRoiSize, OvkInterpolation interpolation);
OvkResult ovkiRemap_16u_P3R(const uint16_t* const pSrc[3], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const float* pxMap, int xMapStep, const float* pyMap, int yMapStep, uint16_t* const pDst[3], int dstStep, OvkSize2D dstRoiSize, OvkInterpolation interpolation);
OvkResult ovkiRemap_16u_P4R(const uint16_t* const pSrc[4], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const float* pxMap, int xMapStep, const float* pyMap, int yMapStep, uint16_t* const pDst[4], int dstStep, OvkSize2D dstRoiSize, OvkInterpolation interpolation);
OvkResult ovkiRemap_16s_C1R(const int16_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const float* pxMap, int xMapStep, const float* pyMap, int yMapStep, int16_t* pDst, int dstStep, OvkSize2D dstRoiSize, OvkInterpolation interpolation);
OvkResult ovkiRemap_16s_C3R(const int16_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const float* pxMap, int xMapStep, const float* pyMap, int yMapStep, int16_t* pDst, int dstStep, OvkSize2D dstRoiSize, OvkInterpolation interpolation);
OvkResult ovkiRemap_16s_C4R(const int16_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const float* pxMap, int xMapStep, const float* pyMap, int yMapStep, int16_t* pDst, int dstStep, OvkSize2D dstRoiSize, OvkInterpolation interpolation);
OvkResult ovkiRemap_16s_AC4R(const int16_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const float* pxMap, int xMapStep, const float* pyMap, int yMapStep, int16_t* pDst, int dstStep, OvkSize2D dstRoiSize, OvkInterpolation interpolation);
OvkResult ovkiRemap_16s_P3R(const int16_t* const pSrc[3], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const float* pxMap, int xMapStep, const float* pyMap, int yMapStep, int16_t* const pDst[3], int dstStep, OvkSize2D dstRoiSize, OvkInterpolation interpolation);
OvkResult ovkiRemap_16s_P4R(const int16_t* const pSrc[4], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const float* pxMap, int xMapStep, const float* pyMap, int yMapStep, int16_t* const pDst[4], int dstStep, OvkSize2D dstRoiSize, OvkInterpolation interpolation);
OvkResult ovkiRemap_32f_C1R(const float* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const float* pxMap, int xMapStep, const float* pyMap, int yMapStep, float* pDst, int dstStep, OvkSize2D dstRoiSize, OvkInterpolation interpolation);
OvkResult ovkiRemap_32f_C3R(const float* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const float* pxMap, int xMapStep, const float* pyMap, int yMapStep, float* pDst, int dstStep, OvkSize2D dstRoiSize, OvkInterpolation interpolation);
OvkResult ovkiRemap_32f_C4R(const float* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const float* pxMap, int xMapStep, const float* pyMap, int yMapStep, float* pDst, int dstStep, OvkSize2D dstRoiSize, OvkInterpolation interpolation);
OvkResult ovkiRemap_32f_AC4R(const float* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const float* pxMap, int xMapStep, const float* pyMap, int yMapStep, float* pDst, int dstStep, OvkSize2D dstRoiSize, OvkInterpolation interpolation);
OvkResult ovkiRemap_32f_P3R(const float* const pSrc[3], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const float* pxMap, int xMapStep, const float* pyMap, int yMapStep, float* const pDst[3], int dstStep, OvkSize2D dstRoiSize, OvkInterpolation interpolation);
OvkResult ovkiRemap_32f_P4R(const float* const pSrc[4], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const float* pxMap, int xMapStep, const float* pyMap, int yMapStep, float* const pDst[4], int dstStep, OvkSize2D dstRoiSize, OvkInterpolation interpolation);
OvkResult ovkiRemap_64f_C1R(const double* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const double* pxMap, int xMapStep, const double* pyMap, int yMapStep, double* pDst, int dstStep, OvkSize2D dstRoiSize, OvkInterpolation interpolation);
OvkResult ovkiRemap_64f_C3R(const double* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const double* pxMap, int xMapStep, const double* pyMap, int yMapStep, double* pDst, int dstStep, OvkSize2D dstRoiSize, OvkInterpolation interpolation);
OvkResult ovkiRemap_64f_C4R(const double* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const double* pxMap, int xMapStep, const double* pyMap, int yMapStep, double* pDst, int dstStep, OvkSize2D dstRoiSize, OvkInterpolation interpolation);
OvkResult ovkiRemap_64f_AC4R(const double* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const double* pxMap, int xMapStep, const double* pyMap, int yMapStep, double* pDst, int dstStep, OvkSize2D dstRoiSize, OvkInterpolation interpolation);
OvkResult ovkiRemap_64f_P3R(const double* const pSrc[3], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const double* pxMap, int xMapStep, const double* pyMap, int yMapStep, double* const pDst[3], int dstStep, OvkSize2D dstRoiSize, OvkInterpolation interpolation);
OvkResult ovkiRemap_64f_P4R(const double* const pSrc[4], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const double* pxMap, int xMapStep, const double* pyMap, int yMapStep, double* const pDst[4], int dstStep, OvkSize2D dstRoiSize, OvkInterpolation interpolation);

#ifdef __cplusplus
}
#endif

#endif
