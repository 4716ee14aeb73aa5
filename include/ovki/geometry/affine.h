/* Warps an image by an affine map: x' = c00 x + c01 y + c02, y' = c10 x + c11 y + c12. What this manual says of images, methods
   and statuses holds for all warps. Which to take:
       affine.h           parallel lines stay parallel; rotate.h and shear.h are the same by other arguments
       perspective.h      from any convex quadrangle to any other; straight lines stay straight
       bilinear.h         the same, but distances stay even along the sides, and slanted lines bend
       remap.h            any positions, from two maps
   To scale alone, a resize (resize/interpolate.h) is quicker. Only remap.h has 16s: for the others, convert to 32f and back
   (exchange/convert.h). 64f is served by remap.h, rotate.h, shear.h and ovkiWarpAffine alone.

   No warp takes two channels: split the U and V of NV12 into planes by a loop of your own. Where they lie in the middle of their
   2 x 2 pixels, each row c0, c1, c2 of the affine map for Y becomes c0, c1, (c2 + (c0 + c1 - 1) / 2) / 2 for U and V.

   ovkiWarpAffine      the map leads from the source to the destination
   ovkiWarpAffineBack  the map leads from the destination to the source
   ovkiWarpAffineQuad  the map takes the first three vertices of srcQuad to those of dstQuad; only srcQuad is warped

   pSrc and pDst point at pixel (0, 0) of whole images, which may not overlap, and the centres of pixels lie at whole numbers.
   srcRoi is cut to the source. The pixels of dstRoi whose centres lie in its image are written, the others stay as they are.
   A centre on the outline belongs to it, though on a slanted side, its ends included, rounding may decide otherwise. A side whose
   two ends lie near the same row, or the same column, lies on it. Near means within 2^-22 of the largest coordinate, but at least
   1e-10 and at most 1e-3; for an image thinner than half a pixel, 1e-10. So a warp onto the corners of an image writes all of it.
   With coefficients that were held in floats, it does so up to 4000 x 4000 pixels, as long as srcRoi begins no farther from 0 than
   its own size; at ten times that, half the images have unwritten pixels. The pixels around a position may be read anywhere in the
   source image, and for no map outside it. All planes of an image have the same step. The affine warps and rotation don't check
   steps, and take negative ones.

   The methods are ovkInterpNearest, ovkInterpLinear, ovkInterpCubic and, for ovkiWarpAffine and ovkiWarpPerspective,
   ovkInterpCubicB0C05: see remap.h. In affine warps linear always rounds, nearest takes halves to the even pixel for 64f, and
   ovkInterpCubicB0C05 serves images of any size. A NaN spoils every pixel whose window holds it, also with weight 0. Positions are
   running sums, so that the last bit of a result may depend on dstRoi.

   With ovkInterpSmoothEdge added, every pixel of dstRoi just outside a slanted edge is blended with its neighbour inside, if dstRoi
   holds that too: in tiles, some are left out. The Back form ignores the flag, and so does the Quad form where srcQuad reaches
   more than 1e-10 beyond the source region.

   Except for 64f, an underflow in the samples of ovkiWarpAffine neither traps nor sets the processor's underflow flag.

   The warps return ovkErrNullPointer, ovkErrSize (a width or height below 1, or a region at a negative place),
   ovkErrInterpolation, ovkErrNullPointer for a plane, ovkErrDegenerateTransform (a coefficient that is not finite, or c01 c10 /
   (c00 c11) within 1e-10 of 1; where c00 c11 is 0, c01 c10 within 1e-10 of it) or ovkErrBadQuad (one that is not convex and
   finite), ovkWarnSrcRoiOutside, ovkErrSrcRoiTooSmall (the forward form, for a side of 1), ovkErrDegenerateTransform (a flat image
   of the region; not the Quad form) or ovkWarnQuadOutsideDst; with all of these nothing is written. ovkWarnQuadNotAffine tells that
   the warp is done, but the fourth vertices don't match.

   A quadrangle has its vertices in the order of the corners top left, top right, bottom right, bottom left.

   ovkiGetAffineQuad       where the centres of a region's corner pixels land
   ovkiGetAffineBound      the least and the greatest coordinates of that: {{x, y}, {x, y}}
   ovkiGetAffineTransform  the map that takes the first three corners to the first three vertices

   To put a region into a parallelogram:

       double coeffs[2][3];
       CHECK(ovkiGetAffineTransform(srcRoi, quad, coeffs));
       ovkiWarpAffine_8u_C1R(pSrc, srcSize, srcStep, srcRoi, pDst, dstStep, dstRoi, (const double(*)[3])coeffs, ovkInterpLinear);

   The cast is for strict C before C23, which doesn't add const to an array of arrays. Declare quad const, or cast it likewise.

   The queries return ovkErrNullPointer or ovkErrSize; then the first two ovkErrDegenerateTransform, with the result written,
   where the quadrangle is not convex and finite; the third ovkErrBadQuad, ovkErrSrcRoiTooSmall, or with the result written
   ovkWarnQuadNotAffine for a quadrangle that is no parallelogram. */
#ifndef OVKI_AFFINE_H
#define OVKI_AFFINE_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

OvkResult ovkiGetAffineQuad(OvkRect2D srcRoi, double quad[4][2], const double coeffs[2][3]);
OvkResult ovkiGetAffineBound(OvkRect2D srcRoi, double bound[2][2], const double coeffs[2][3]);
OvkResult ovkiGetAffineTransform(OvkRect2D srcRoi, const double quad[4][2], double coeffs[2][3]);

OvkResult ovkiWarpAffine_8u_C1R(const uint8_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint8_t* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[2][3], OvkInterpolation interpolation);
OvkResult ovkiWarpAffine_8u_C3R(const uint8_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint8_t* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[2][3], OvkInterpolation interpolation);
OvkResult ovkiWarpAffine_8u_C4R(const uint8_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint8_t* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[2][3], OvkInterpolation interpolation);
OvkResult ovkiWarpAffine_8u_AC4R(const uint8_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint8_t* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[2][3], OvkInterpolation interpolation);
OvkResult ovkiWarpAffine_8u_P3R(const uint8_t* const pSrc[3], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint8_t* const pDst[3], int dstStep, OvkRect2D dstRoi, const double coeffs[2][3], OvkInterpolation interpolation);
OvkResult ovkiWarpAffine_8u_P4R(const uint8_t* const pSrc[4], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint8_t* const pDst[4], int dstStep, OvkRect2D dstRoi, const double coeffs[2][3], OvkInterpolation interpolation);
OvkResult ovkiWarpAffine_16u_C1R(const uint16_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint16_t* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[2][3], OvkInterpolation interpolation);
OvkResult ovkiWarpAffine_16u_C3R(const uint16_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint16_t* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[2][3], OvkInterpolation interpolation);
OvkResult ovkiWarpAffine_16u_C4R(const uint16_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint16_t* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[2][3], OvkInterpolation interpolation);
OvkResult ovkiWarpAffine_16u_AC4R(const uint16_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint16_t* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[2][3], OvkInterpolation interpolation);
OvkResult ovkiWarpAffine_16u_P3R(const uint16_t* const pSrc[3], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint16_t* const pDst[3], int dstStep, OvkRect2D dstRoi, const double coeffs[2][3], OvkInterpolation interpolation);
OvkResult ovkiWarpAffine_16u_P4R(const uint16_t* const pSrc[4], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint16_t* const pDst[4], int dstStep, OvkRect2D dstRoi, const double coeffs[2][3], OvkInterpolation interpolation);
OvkResult ovkiWarpAffine_32f_C1R(const float* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, float* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[2][3], OvkInterpolation interpolation);
OvkResult ovkiWarpAffine_32f_C3R(const float* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, float* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[2][3], OvkInterpolation interpolation);
OvkResult ovkiWarpAffine_32f_C4R(const float* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, float* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[2][3], OvkInterpolation interpolation);
OvkResult ovkiWarpAffine_32f_AC4R(const float* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, float* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[2][3], OvkInterpolation interpolation);
OvkResult ovkiWarpAffine_32f_P3R(const float* const pSrc[3], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, float* const pDst[3], int dstStep, OvkRect2D dstRoi, const double coeffs[2][3], OvkInterpolation interpolation);
OvkResult ovkiWarpAffine_32f_P4R(const float* const pSrc[4], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, float* const pDst[4], int dstStep, OvkRect2D dstRoi, const double coeffs[2][3], OvkInterpolation interpolation);
OvkResult ovkiWarpAffine_64f_C1R(const double* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, double* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[2][3], OvkInterpolation interpolation);
OvkResult ovkiWarpAffine_64f_C3R(const double* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, double* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[2][3], OvkInterpolation interpolation);
OvkResult ovkiWarpAffine_64f_C4R(const double* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, double* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[2][3], OvkInterpolation interpolation);
OvkResult ovkiWarpAffine_64f_AC4R(const double* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, double* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[2][3], OvkInterpolation interpolation);
OvkResult ovkiWarpAffine_64f_P3R(const double* const pSrc[3], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, double* const pDst[3], int dstStep, OvkRect2D dstRoi, const double coeffs[2][3], OvkInterpolation interpolation);
OvkResult ovkiWarpAffine_64f_P4R(const double* const pSrc[4], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, double* const pDst[4], int dstStep, OvkRect2D dstRoi, const double coeffs[2][3], OvkInterpolation interpolation);

OvkResult ovkiWarpAffineBack_8u_C1R(const uint8_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint8_t* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[2][3], OvkInterpolation interpolation);
OvkResult ovkiWarpAffineBack_8u_C3R(const uint8_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint8_t* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[2][3], OvkInterpolation interpolation);
OvkResult ovkiWarpAffineBack_8u_C4R(const uint8_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint8_t* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[2][3], OvkInterpolation interpolation);
OvkResult ovkiWarpAffineBack_8u_AC4R(const uint8_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint8_t* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[2][3], OvkInterpolation interpolation);
OvkResult ovkiWarpAffineBack_8u_P3R(const uint8_t* const pSrc[3], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint8_t* const pDst[3], int dstStep, OvkRect2D dstRoi, const double coeffs[2][3], OvkInterpolation interpolation);
OvkResult ovkiWarpAffineBack_8u_P4R(const uint8_t* const pSrc[4], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint8_t* const pDst[4], int dstStep, OvkRect2D dstRoi, const double coeffs[2][3], OvkInterpolation interpolation);
OvkResult ovkiWarpAffineBack_16u_C1R(const uint16_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint16_t* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[2][3], OvkInterpolation interpolation);
OvkResult ovkiWarpAffineBack_16u_C3R(const uint16_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint16_t* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[2][3], OvkInterpolation interpolation);
OvkResult ovkiWarpAffineBack_16u_C4R(const uint16_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint16_t* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[2][3], OvkInterpolation interpolation);
OvkResult ovkiWarpAffineBack_16u_AC4R(const uint16_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint16_t* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[2][3], OvkInterpolation interpolation);
OvkResult ovkiWarpAffineBack_16u_P3R(const uint16_t* const pSrc[3], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint16_t* const pDst[3], int dstStep, OvkRect2D dstRoi, const double coeffs[2][3], OvkInterpolation interpolation);
OvkResult ovkiWarpAffineBack_16u_P4R(const uint16_t* const pSrc[4], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint16_t* const pDst[4], int dstStep, OvkRect2D dstRoi, const double coeffs[2][3], OvkInterpolation interpolation);
OvkResult ovkiWarpAffineBack_32f_C1R(const float* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, float* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[2][3], OvkInterpolation interpolation);
OvkResult ovkiWarpAffineBack_32f_C3R(const float* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, float* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[2][3], OvkInterpolation interpolation);
OvkResult ovkiWarpAffineBack_32f_C4R(const float* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, float* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[2][3], OvkInterpolation interpolation);
OvkResult ovkiWarpAffineBack_32f_AC4R(const float* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, float* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[2][3], OvkInterpolation interpolation);
OvkResult ovkiWarpAffineBack_32f_P3R(const float* const pSrc[3], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, float* const pDst[3], int dstStep, OvkRect2D dstRoi, const double coeffs[2][3], OvkInterpolation interpolation);
OvkResult ovkiWarpAffineBack_32f_P4R(const float* const pSrc[4], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, float* const pDst[4], int dstStep, OvkRect2D dstRoi, const double coeffs[2][3], OvkInterpolation interpolation);

OvkResult ovkiWarpAffineQuad_8u_C1R(const uint8_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const double srcQuad[4][2], uint8_t* pDst, int dstStep, OvkRect2D dstRoi, const double dstQuad[4][2], OvkInterpolation interpolation);
OvkResult ovkiWarpAffineQuad_8u_C3R(const uint8_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const double srcQuad[4][2], uint8_t* pDst, int dstStep, OvkRect2D dstRoi, const double dstQuad[4][2], OvkInterpolation interpolation);
OvkResult ovkiWarpAffineQuad_8u_C4R(const uint8_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const double srcQuad[4][2], uint8_t* pDst, int dstStep, OvkRect2D dstRoi, const double dstQuad[4][2], OvkInterpolation interpolation);
OvkResult ovkiWarpAffineQuad_8u_AC4R(const uint8_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const double srcQuad[4][2], uint8_t* pDst, int dstStep, OvkRect2D dstRoi, const double dstQuad[4][2], OvkInterpolation interpolation);
OvkResult ovkiWarpAffineQuad_8u_P3R(const uint8_t* const pSrc[3], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const double srcQuad[4][2], uint8_t* const pDst[3], int dstStep, OvkRect2D dstRoi, const double dstQuad[4][2], OvkInterpolation interpolation);
OvkResult ovkiWarpAffineQuad_8u_P4R(const uint8_t* const pSrc[4], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const double srcQuad[4][2], uint8_t* const pDst[4], int dstStep, OvkRect2D dstRoi, const double dstQuad[4][2], OvkInterpolation interpolation);
OvkResult ovkiWarpAffineQuad_16u_C1R(const uint16_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const double srcQuad[4][2], uint16_t* pDst, int dstStep, OvkRect2D dstRoi, const double dstQuad[4][2], OvkInterpolation interpolation);
OvkResult ovkiWarpAffineQuad_16u_C3R(const uint16_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const double srcQuad[4][2], uint16_t* pDst, int dstStep, OvkRect2D dstRoi, const double dstQuad[4][2], OvkInterpolation interpolation);
OvkResult ovkiWarpAffineQuad_16u_C4R(const uint16_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const double srcQuad[4][2], uint16_t* pDst, int dstStep, OvkRect2D dstRoi, const double dstQuad[4][2], OvkInterpolation interpolation);
OvkResult ovkiWarpAffineQuad_16u_AC4R(const uint16_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const double srcQuad[4][2], uint16_t* pDst, int dstStep, OvkRect2D dstRoi, const double dstQuad[4][2], OvkInterpolation interpolation);
OvkResult ovkiWarpAffineQuad_16u_P3R(const uint16_t* const pSrc[3], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const double srcQuad[4][2], uint16_t* const pDst[3], int dstStep, OvkRect2D dstRoi, const double dstQuad[4][2], OvkInterpolation interpolation);
OvkResult ovkiWarpAffineQuad_16u_P4R(const uint16_t* const pSrc[4], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const double srcQuad[4][2], uint16_t* const pDst[4], int dstStep, OvkRect2D dstRoi, const double dstQuad[4][2], OvkInterpolation interpolation);
OvkResult ovkiWarpAffineQuad_32f_C1R(const float* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const double srcQuad[4][2], float* pDst, int dstStep, OvkRect2D dstRoi, const double dstQuad[4][2], OvkInterpolation interpolation);
OvkResult ovkiWarpAffineQuad_32f_C3R(const float* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const double srcQuad[4][2], float* pDst, int dstStep, OvkRect2D dstRoi, const double dstQuad[4][2], OvkInterpolation interpolation);
OvkResult ovkiWarpAffineQuad_32f_C4R(const float* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const double srcQuad[4][2], float* pDst, int dstStep, OvkRect2D dstRoi, const double dstQuad[4][2], OvkInterpolation interpolation);
OvkResult ovkiWarpAffineQuad_32f_AC4R(const float* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const double srcQuad[4][2], float* pDst, int dstStep, OvkRect2D dstRoi, const double dstQuad[4][2], OvkInterpolation interpolation);
OvkResult ovkiWarpAffineQuad_32f_P3R(const float* const pSrc[3], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const double srcQuad[4][2], float* const pDst[3], int dstStep, OvkRect2D dstRoi, const double dstQuad[4][2], OvkInterpolation interpolation);
OvkResult ovkiWarpAffineQuad_32f_P4R(const float* const pSrc[4], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const double srcQuad[4][2], float* const pDst[4], int dstStep, OvkRect2D dstRoi, const double dstQuad[4][2], OvkInterpolation interpolation);

#ifdef __cplusplus
}
#endif

#endif
