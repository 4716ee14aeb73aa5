/* Warps an image by a perspective map, or homography: x' = (c00 x + c01 y + c02) / w and y' = (c10 x + c11 y + c12) / w, with
   w = c20 x + c21 y + c22. The three forms, the queries, the images, the methods and the smooth edge are those of affine.h;
   the Quad form and ovkiGetPerspectiveTransform match all four vertices.

   Positions are rounded to floats and sampled as in remap.h, so linear cuts off its 8u results. Nearest takes halves to the even
   pixel. Where srcQuad reaches beyond the source region, every position is tested against that region, and counts as 0 from -1e-6
   on. The same holds in the Back form for a source region with a side of 1, or one that crosses the horizon.

   A source region may end on the horizon, as the ground does in the view of a level camera. The Back form takes every such region;
   the forward form only those to which rounding leaves a convex image.

   The warps return ovkErrNullPointer, ovkErrSize, ovkErrStep (a step below 1), ovkErrInterpolation, ovkErrNullPointer for a
   plane, ovkErrDegenerateTransform (a coefficient that is not finite; c22 = 0; c01 c10 as near to c00 c11 as in affine.h, and the
   rest of the determinant below 1e-10) or ovkErrBadQuad, ovkWarnSrcRoiOutside, in the forward form ovkErrSrcRoiTooSmall and
   ovkErrDegenerateTransform (the region has no convex image), or ovkWarnQuadOutsideDst, which the Quad form also gives where the
   bound of srcQuad misses the source region. With all of these nothing is written. */
#ifndef OVKI_PERSPECTIVE_H
#define OVKI_PERSPECTIVE_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

/* Sends the corners of srcRoi through the map. The columns of coeffs follow x, y and 1, without
   the xy column that comes first in bilinear.h, so a shift by (5,-3) is
   {{1,0,5},{0,1,-3},{0,0,1}}. The division by w makes scale vary over the image: with a third row
   of {0.001,0,1} over an otherwise unit matrix, (1000,500) has w = 2 and goes to (500,250), while
   (500,500) has w = 1.5 and goes to about (333,333). */
OvkResult ovkiGetPerspectiveQuad(OvkRect2D srcRoi, double quad[4][2], const double coeffs[3][3]);
/* The vertices bound the whole image only while w keeps one sign over the region, for then
   straight sides stay straight and the inside stays inside. Where w reaches 0 the image runs off
   to infinity, and no finite box can hold it. */
OvkResult ovkiGetPerspectiveBound(OvkRect2D srcRoi, double bound[2][2], const double coeffs[3][3]);
/* The matrix has nine entries but only eight degrees of freedom, as many as four vertices supply,
   because a common factor cancels in the division by w. Coefficients taken to
   ovkiGetPerspectiveQuad and back may therefore differ from the first ones by such a factor;
   compare the points they give, not the entries. */
OvkResult ovkiGetPerspectiveTransform(OvkRect2D srcRoi, const double quad[4][2], double coeffs[3][3]);

/* coeffs lead from source to destination. The inverse of a homography is one too, so unlike the
   bilinear case the same geometry can be had from ovkiWarpPerspectiveBack with the inverse matrix.
   For {{1,0,0},{0,1,0},{0.001,0,1}} that is {{1,0,0},{0,1,0},{-0.001,0,1}}: the first takes
   (1000,500) to (500,250), and the second, with w = 0.5, takes it back. */
OvkResult ovkiWarpPerspective_8u_C1R(const uint8_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint8_t* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[3][3], OvkInterpolation interpolation);
OvkResult ovkiWarpPerspective_8u_C3R(const uint8_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint8_t* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[3][3], OvkInterpolation interpolation);
/* With c22 = 0 the point (0,0) has w = 0 and no finite image. Such a matrix is refused even if the
   region lies far from the origin and the matrix could be inverted, so a caller who composes maps
   has to look at c22 as well as at the determinant. */
OvkResult ovkiWarpPerspective_8u_C4R(const uint8_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint8_t* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[3][3], OvkInterpolation interpolation);
/* Equal products c00 c11 and c01 c10 are not enough for a degenerate map, since the third row can
   still make the matrix invertible. In {{1,1,0},{1,1,1},{1,0,1}} both products are 1, yet the
   determinant is 1, all of it from the remaining terms. This is why both conditions have to hold. */
OvkResult ovkiWarpPerspective_8u_AC4R(const uint8_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint8_t* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[3][3], OvkInterpolation interpolation);
/* The planes share a single map, size and pair of steps, so they stay in register with each other.
   A null entry is reported only after the checks of size, step and method, but before the
   coefficients are judged: a null plane with a singular matrix gives ovkErrNullPointer. */
OvkResult ovkiWarpPerspective_8u_P3R(const uint8_t* const pSrc[3], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint8_t* const pDst[3], int dstStep, OvkRect2D dstRoi, const double coeffs[3][3], OvkInterpolation interpolation);
OvkResult ovkiWarpPerspective_8u_P4R(const uint8_t* const pSrc[4], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint8_t* const pDst[4], int dstStep, OvkRect2D dstRoi, const double coeffs[3][3], OvkInterpolation interpolation);
/* Halves go to the even pixel under nearest, so 2.5 picks pixel 2 and 3.5 picks pixel 4. A map
   that puts positions exactly on halves thus does not lean to one side, but its steps between
   pixels are uneven. */
OvkResult ovkiWarpPerspective_16u_C1R(const uint16_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint16_t* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[3][3], OvkInterpolation interpolation);
OvkResult ovkiWarpPerspective_16u_C3R(const uint16_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint16_t* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[3][3], OvkInterpolation interpolation);
OvkResult ovkiWarpPerspective_16u_C4R(const uint16_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint16_t* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[3][3], OvkInterpolation interpolation);
OvkResult ovkiWarpPerspective_16u_AC4R(const uint16_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint16_t* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[3][3], OvkInterpolation interpolation);
OvkResult ovkiWarpPerspective_16u_P3R(const uint16_t* const pSrc[3], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint16_t* const pDst[3], int dstStep, OvkRect2D dstRoi, const double coeffs[3][3], OvkInterpolation interpolation);
OvkResult ovkiWarpPerspective_16u_P4R(const uint16_t* const pSrc[4], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint16_t* const pDst[4], int dstStep, OvkRect2D dstRoi, const double coeffs[3][3], OvkInterpolation interpolation);
/* Linear results stay fractional here. In the 8u form a value of 99.9 is stored as 99, so repeated
   8u warps tend to darken an image slightly. */
OvkResult ovkiWarpPerspective_32f_C1R(const float* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, float* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[3][3], OvkInterpolation interpolation);
OvkResult ovkiWarpPerspective_32f_C3R(const float* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, float* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[3][3], OvkInterpolation interpolation);
OvkResult ovkiWarpPerspective_32f_C4R(const float* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, float* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[3][3], OvkInterpolation interpolation);
OvkResult ovkiWarpPerspective_32f_AC4R(const float* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, float* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[3][3], OvkInterpolation interpolation);
OvkResult ovkiWarpPerspective_32f_P3R(const float* const pSrc[3], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, float* const pDst[3], int dstStep, OvkRect2D dstRoi, const double coeffs[3][3], OvkInterpolation interpolation);
OvkResult ovkiWarpPerspective_32f_P4R(const float* const pSrc[4], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, float* const pDst[4], int dstStep, OvkRect2D dstRoi, const double coeffs[3][3], OvkInterpolation interpolation);

/* coeffs lead from destination to source and are used without being inverted by the caller. A
   matrix made by ovkiGetPerspectiveTransform for the forward form must be inverted first, or made
   anew with the destination rectangle as srcRoi and the source vertices as quad. */
OvkResult ovkiWarpPerspectiveBack_8u_C1R(const uint8_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint8_t* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[3][3], OvkInterpolation interpolation);
OvkResult ovkiWarpPerspectiveBack_8u_C3R(const uint8_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint8_t* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[3][3], OvkInterpolation interpolation);
/* The horizon is the line where w = 0. With a third row of {0,-0.01,1} it lies at y = 100: y = 50
   has w = 0.5, y = 99 has w = 0.01 and is enlarged a hundredfold, and beyond 100 w is negative.
   For the source region of the Back form the third row of the inverse matrix decides, not that of
   coeffs. */
OvkResult ovkiWarpPerspectiveBack_8u_C4R(const uint8_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint8_t* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[3][3], OvkInterpolation interpolation);
OvkResult ovkiWarpPerspectiveBack_8u_AC4R(const uint8_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint8_t* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[3][3], OvkInterpolation interpolation);
OvkResult ovkiWarpPerspectiveBack_8u_P3R(const uint8_t* const pSrc[3], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint8_t* const pDst[3], int dstStep, OvkRect2D dstRoi, const double coeffs[3][3], OvkInterpolation interpolation);
OvkResult ovkiWarpPerspectiveBack_8u_P4R(const uint8_t* const pSrc[4], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint8_t* const pDst[4], int dstStep, OvkRect2D dstRoi, const double coeffs[3][3], OvkInterpolation interpolation);
/* The small margin at 0 catches rounding where positions are tested: -5e-7 counts as 0 and still
   gives a pixel, while -2e-6 is outside. Without it, a map meant to hit the first row or column
   exactly could lose it to a tiny negative error. */
OvkResult ovkiWarpPerspectiveBack_16u_C1R(const uint16_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint16_t* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[3][3], OvkInterpolation interpolation);
OvkResult ovkiWarpPerspectiveBack_16u_C3R(const uint16_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint16_t* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[3][3], OvkInterpolation interpolation);
OvkResult ovkiWarpPerspectiveBack_16u_C4R(const uint16_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint16_t* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[3][3], OvkInterpolation interpolation);
OvkResult ovkiWarpPerspectiveBack_16u_AC4R(const uint16_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint16_t* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[3][3], OvkInterpolation interpolation);
OvkResult ovkiWarpPerspectiveBack_16u_P3R(const uint16_t* const pSrc[3], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint16_t* const pDst[3], int dstStep, OvkRect2D dstRoi, const double coeffs[3][3], OvkInterpolation interpolation);
OvkResult ovkiWarpPerspectiveBack_16u_P4R(const uint16_t* const pSrc[4], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint16_t* const pDst[4], int dstStep, OvkRect2D dstRoi, const double coeffs[3][3], OvkInterpolation interpolation);
/* Positions are rounded to floats although coeffs are doubles. Between 16384 and 32768
   neighbouring floats are about 0.002 apart, so a finer difference in the coefficients cannot show
   in the weights there. */
OvkResult ovkiWarpPerspectiveBack_32f_C1R(const float* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, float* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[3][3], OvkInterpolation interpolation);
OvkResult ovkiWarpPerspectiveBack_32f_C3R(const float* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, float* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[3][3], OvkInterpolation interpolation);
OvkResult ovkiWarpPerspectiveBack_32f_C4R(const float* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, float* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[3][3], OvkInterpolation interpolation);
OvkResult ovkiWarpPerspectiveBack_32f_AC4R(const float* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, float* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[3][3], OvkInterpolation interpolation);
OvkResult ovkiWarpPerspectiveBack_32f_P3R(const float* const pSrc[3], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, float* const pDst[3], int dstStep, OvkRect2D dstRoi, const double coeffs[3][3], OvkInterpolation interpolation);
OvkResult ovkiWarpPerspectiveBack_32f_P4R(const float* const pSrc[4], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, float* const pDst[4], int dstStep, OvkRect2D dstRoi, const double coeffs[3][3], OvkInterpolation interpolation);

/* Straight lines stay straight, so the crossing of the diagonals of srcQuad goes to the crossing
   of those of dstQuad. With srcQuad (0,0), (100,0), (100,100), (0,100) and dstQuad (0,0), (200,0),
   (100,100), (0,100) the centre (50,50) goes to about (66.7,66.7), not to (75,50) as in the
   bilinear form. The vertices agree in both forms; the inside does not. */
OvkResult ovkiWarpPerspectiveQuad_8u_C1R(const uint8_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const double srcQuad[4][2], uint8_t* pDst, int dstStep, OvkRect2D dstRoi, const double dstQuad[4][2], OvkInterpolation interpolation);
OvkResult ovkiWarpPerspectiveQuad_8u_C3R(const uint8_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const double srcQuad[4][2], uint8_t* pDst, int dstStep, OvkRect2D dstRoi, const double dstQuad[4][2], OvkInterpolation interpolation);
/* srcQuad may be larger than srcRoi or only touch it, since it sets the map and not the pixels
   that may be read. If their bounds do not meet there is nothing to draw, and the caller gets the
   same ovkWarnQuadOutsideDst as for a dstQuad that misses dstRoi; the status alone does not tell
   which side was at fault. */
OvkResult ovkiWarpPerspectiveQuad_8u_C4R(const uint8_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const double srcQuad[4][2], uint8_t* pDst, int dstStep, OvkRect2D dstRoi, const double dstQuad[4][2], OvkInterpolation interpolation);
OvkResult ovkiWarpPerspectiveQuad_8u_AC4R(const uint8_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const double srcQuad[4][2], uint8_t* pDst, int dstStep, OvkRect2D dstRoi, const double dstQuad[4][2], OvkInterpolation interpolation);
OvkResult ovkiWarpPerspectiveQuad_8u_P3R(const uint8_t* const pSrc[3], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const double srcQuad[4][2], uint8_t* const pDst[3], int dstStep, OvkRect2D dstRoi, const double dstQuad[4][2], OvkInterpolation interpolation);
OvkResult ovkiWarpPerspectiveQuad_8u_P4R(const uint8_t* const pSrc[4], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const double srcQuad[4][2], uint8_t* const pDst[4], int dstStep, OvkRect2D dstRoi, const double dstQuad[4][2], OvkInterpolation interpolation);
/* Vertices are paired by index. Reversing the order in both quads keeps the map, while reversing
   it in one of them mirrors the picture. */
OvkResult ovkiWarpPerspectiveQuad_16u_C1R(const uint16_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const double srcQuad[4][2], uint16_t* pDst, int dstStep, OvkRect2D dstRoi, const double dstQuad[4][2], OvkInterpolation interpolation);
OvkResult ovkiWarpPerspectiveQuad_16u_C3R(const uint16_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const double srcQuad[4][2], uint16_t* pDst, int dstStep, OvkRect2D dstRoi, const double dstQuad[4][2], OvkInterpolation interpolation);
OvkResult ovkiWarpPerspectiveQuad_16u_C4R(const uint16_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const double srcQuad[4][2], uint16_t* pDst, int dstStep, OvkRect2D dstRoi, const double dstQuad[4][2], OvkInterpolation interpolation);
OvkResult ovkiWarpPerspectiveQuad_16u_AC4R(const uint16_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const double srcQuad[4][2], uint16_t* pDst, int dstStep, OvkRect2D dstRoi, const double dstQuad[4][2], OvkInterpolation interpolation);
OvkResult ovkiWarpPerspectiveQuad_16u_P3R(const uint16_t* const pSrc[3], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const double srcQuad[4][2], uint16_t* const pDst[3], int dstStep, OvkRect2D dstRoi, const double dstQuad[4][2], OvkInterpolation interpolation);
OvkResult ovkiWarpPerspectiveQuad_16u_P4R(const uint16_t* const pSrc[4], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const double srcQuad[4][2], uint16_t* const pDst[4], int dstStep, OvkRect2D dstRoi, const double dstQuad[4][2], OvkInterpolation interpolation);
/* After any status listed above, the warnings included, dstRoi still holds what it held before. A
   caller who goes on to use the destination has to fill it beforehand, or treat the warnings as a
   result without pixels. */
OvkResult ovkiWarpPerspectiveQuad_32f_C1R(const float* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const double srcQuad[4][2], float* pDst, int dstStep, OvkRect2D dstRoi, const double dstQuad[4][2], OvkInterpolation interpolation);
OvkResult ovkiWarpPerspectiveQuad_32f_C3R(const float* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const double srcQuad[4][2], float* pDst, int dstStep, OvkRect2D dstRoi, const double dstQuad[4][2], OvkInterpolation interpolation);
OvkResult ovkiWarpPerspectiveQuad_32f_C4R(const float* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const double srcQuad[4][2], float* pDst, int dstStep, OvkRect2D dstRoi, const double dstQuad[4][2], OvkInterpolation interpolation);
OvkResult ovkiWarpPerspectiveQuad_32f_AC4R(const float* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const double srcQuad[4][2], float* pDst, int dstStep, OvkRect2D dstRoi, const double dstQuad[4][2], OvkInterpolation interpolation);
/* srcQuad stands between srcRoi and pDst, and dstQuad between dstRoi and the method, so each quad
   follows the region of its own side. Both have the same type, and the compiler does not object if
   they are exchanged; the map would then run the wrong way. */
OvkResult ovkiWarpPerspectiveQuad_32f_P3R(const float* const pSrc[3], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const double srcQuad[4][2], float* const pDst[3], int dstStep, OvkRect2D dstRoi, const double dstQuad[4][2], OvkInterpolation interpolation);
OvkResult ovkiWarpPerspectiveQuad_32f_P4R(const float* const pSrc[4], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const double srcQuad[4][2], float* const pDst[4], int dstStep, OvkRect2D dstRoi, const double dstQuad[4][2], OvkInterpolation interpolation);

#ifdef __cplusplus
}
#endif

#endif
