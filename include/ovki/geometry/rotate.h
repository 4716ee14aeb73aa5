/* Rotates an image by an angle a in degrees, counter-clockwise on a screen: x' = x cos a + y sin a + xShift and
   y' = y cos a - x sin a + yShift. ovkiRotateCenter takes the shifts that leave a point in its place. An angle that is not finite
   gives ovkErrOutOfRange before any other check; apart from that, both are ovkiWarpAffine (affine.h) with these coefficients.
   There is no 16s: convert to 32f and back (exchange/convert.h).

   The exception: at exactly 90, 180 or 270 degrees, give or take whole turns, and with whole shifts, pixels are just moved.
   Then interpolation is not looked at, a region may have a side of 1, and the statuses are ovkErrNullPointer, ovkErrSize,
   ovkErrNullPointer for a plane, and ovkWarnSrcRoiOutside, also where the turned region misses dstRoi. To turn a whole image of
   w x h pixels by 90 degrees:

       ovkiRotate_8u_C1R(pSrc, size, srcStep, (OvkRect2D){0, 0, w, h}, pDst, dstStep, (OvkRect2D){0, 0, h, w}, 90, 0, w - 1,
                         ovkInterpNearest);

   At any angle, a whole image fits on a canvas of ceil(x1 - x0) + 1 by ceil(y1 - y0) + 1 pixels with the shifts -x0 and -y0, where
   {{x0, y0}, {x1, y1}} is what ovkiGetRotateBound gives for shifts of 0.

   ovkiGetRotateShift  the shifts of a rotation about a point
   ovkiAddRotateShift  adds them to *pxShift and *pyShift
   ovkiGetRotateQuad   ovkiGetAffineQuad of the rotation
   ovkiGetRotateBound  ovkiGetAffineBound of the rotation

   These return ovkErrNullPointer or ovkErrSize only: a flat quadrangle is no error, and an angle that is not finite gives NaN. */
#ifndef OVKI_ROTATE_H
#define OVKI_ROTATE_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

/* Solves the two rotation formulas for the shifts at which (xCenter, yCenter) maps to itself:
   xShift = xCenter (1 - cos a) - yCenter sin a and yShift = yCenter (1 - cos a) + xCenter sin a.
   For the centre (2, 1) and 90 degrees that is 1 and 3, and indeed x' = 1 + 1 = 2 and y' = -2 + 3
   = 1. The shifts then go to ovkiRotate, ovkiGetRotateQuad or ovkiGetRotateBound with the same
   angle; with another angle the point would move. */
OvkResult ovkiGetRotateShift(double xCenter, double yCenter, double angle, double* pxShift, double* pyShift);
/* Uses what *pxShift and *pyShift hold already, so both must be set before the call. This serves
   to turn about a point and move the result in one go: with 10 and 0 in them, the centre (2, 1)
   and 90 degrees leave 11 and 3, and the centre lands at (12, 1). A repeated call adds the
   rotation's shifts once more; to start afresh take ovkiGetRotateShift. */
OvkResult ovkiAddRotateShift(double xCenter, double yCenter, double angle, double* pxShift, double* pyShift);
/* The corners are the centres of the region's outermost pixels, so a side of w pixels spans w - 1,
   and a side of 1 gives the flat quadrangle. With 90 degrees and shifts of 0, the corners (0, 0),
   (3, 0), (3, 2) and (0, 2) of a 4 x 3 region go to (0, 0), (0, -3), (2, -3) and (2, 0). */
OvkResult ovkiGetRotateQuad(OvkRect2D srcRoi, double quad[4][2], double angle, double xShift, double yShift);
/* Takes the smallest and largest x' and y' of the four turned corners. A 4 x 3 region at (0, 0),
   turned by 30 degrees with shifts of 0, has its corners at (0, 0), (2.598, -1.5), (3.598, 0.232)
   and (1, 1.732), hence the bound {{0, -1.5}, {3.598, 1.732}}. The canvas is then ceil(3.598) + 1
   = 5 by ceil(3.232) + 1 = 5 pixels, with the shifts 0 and 1.5. */
OvkResult ovkiGetRotateBound(OvkRect2D srcRoi, double bound[2][2], double angle, double xShift, double yShift);

/* Angles of 0 and 360 degrees are not among the exact turns: they go through the warp, so there
   the interpolation is checked and used. The size of the destination is not passed, so the caller
   has to make sure that dstRoi lies within the buffer at pDst. */
OvkResult ovkiRotate_8u_C1R(const uint8_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint8_t* pDst, int dstStep, OvkRect2D dstRoi, double angle, double xShift, double yShift, OvkInterpolation interpolation);
/* The angle is not in radians: 1.5708 turns the image by about a degree and a half, and no status
   tells of the mix-up. */
OvkResult ovkiRotate_8u_C3R(const uint8_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint8_t* pDst, int dstStep, OvkRect2D dstRoi, double angle, double xShift, double yShift, OvkInterpolation interpolation);
/* Whole turns drop out, so -90 and 450 count as 270 and 90. To keep a whole image of w x h pixels
   on its canvas, 180 degrees need the shifts w - 1 and h - 1, and 270 degrees, where x' = -y +
   xShift and y' = x + yShift, need h - 1 and 0 on a canvas of h x w. */
OvkResult ovkiRotate_8u_C4R(const uint8_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint8_t* pDst, int dstStep, OvkRect2D dstRoi, double angle, double xShift, double yShift, OvkInterpolation interpolation);
OvkResult ovkiRotate_8u_AC4R(const uint8_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint8_t* pDst, int dstStep, OvkRect2D dstRoi, double angle, double xShift, double yShift, OvkInterpolation interpolation);
/* One step serves all three planes of an image, so they must share the same row layout. A null
   array and a null entry in it both give ovkErrNullPointer, but the entries are looked at later,
   after the size. */
OvkResult ovkiRotate_8u_P3R(const uint8_t* const pSrc[3], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint8_t* const pDst[3], int dstStep, OvkRect2D dstRoi, double angle, double xShift, double yShift, OvkInterpolation interpolation);
OvkResult ovkiRotate_8u_P4R(const uint8_t* const pSrc[4], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint8_t* const pDst[4], int dstStep, OvkRect2D dstRoi, double angle, double xShift, double yShift, OvkInterpolation interpolation);
OvkResult ovkiRotate_16u_C1R(const uint16_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint16_t* pDst, int dstStep, OvkRect2D dstRoi, double angle, double xShift, double yShift, OvkInterpolation interpolation);
OvkResult ovkiRotate_16u_C3R(const uint16_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint16_t* pDst, int dstStep, OvkRect2D dstRoi, double angle, double xShift, double yShift, OvkInterpolation interpolation);
OvkResult ovkiRotate_16u_C4R(const uint16_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint16_t* pDst, int dstStep, OvkRect2D dstRoi, double angle, double xShift, double yShift, OvkInterpolation interpolation);
OvkResult ovkiRotate_16u_AC4R(const uint16_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint16_t* pDst, int dstStep, OvkRect2D dstRoi, double angle, double xShift, double yShift, OvkInterpolation interpolation);
OvkResult ovkiRotate_16u_P3R(const uint16_t* const pSrc[3], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint16_t* const pDst[3], int dstStep, OvkRect2D dstRoi, double angle, double xShift, double yShift, OvkInterpolation interpolation);
OvkResult ovkiRotate_16u_P4R(const uint16_t* const pSrc[4], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint16_t* const pDst[4], int dstStep, OvkRect2D dstRoi, double angle, double xShift, double yShift, OvkInterpolation interpolation);
/* The way for 16s images leads through here: a float holds every 16-bit integer exactly, so
   widening to 32f loses nothing, and rounding happens on the way back. */
OvkResult ovkiRotate_32f_C1R(const float* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, float* pDst, int dstStep, OvkRect2D dstRoi, double angle, double xShift, double yShift, OvkInterpolation interpolation);
OvkResult ovkiRotate_32f_C3R(const float* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, float* pDst, int dstStep, OvkRect2D dstRoi, double angle, double xShift, double yShift, OvkInterpolation interpolation);
OvkResult ovkiRotate_32f_C4R(const float* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, float* pDst, int dstStep, OvkRect2D dstRoi, double angle, double xShift, double yShift, OvkInterpolation interpolation);
OvkResult ovkiRotate_32f_AC4R(const float* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, float* pDst, int dstStep, OvkRect2D dstRoi, double angle, double xShift, double yShift, OvkInterpolation interpolation);
OvkResult ovkiRotate_32f_P3R(const float* const pSrc[3], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, float* const pDst[3], int dstStep, OvkRect2D dstRoi, double angle, double xShift, double yShift, OvkInterpolation interpolation);
OvkResult ovkiRotate_32f_P4R(const float* const pSrc[4], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, float* const pDst[4], int dstStep, OvkRect2D dstRoi, double angle, double xShift, double yShift, OvkInterpolation interpolation);
OvkResult ovkiRotate_64f_C1R(const double* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, double* pDst, int dstStep, OvkRect2D dstRoi, double angle, double xShift, double yShift, OvkInterpolation interpolation);
OvkResult ovkiRotate_64f_C3R(const double* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, double* pDst, int dstStep, OvkRect2D dstRoi, double angle, double xShift, double yShift, OvkInterpolation interpolation);
OvkResult ovkiRotate_64f_C4R(const double* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, double* pDst, int dstStep, OvkRect2D dstRoi, double angle, double xShift, double yShift, OvkInterpolation interpolation);
OvkResult ovkiRotate_64f_AC4R(const double* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, double* pDst, int dstStep, OvkRect2D dstRoi, double angle, double xShift, double yShift, OvkInterpolation interpolation);
OvkResult ovkiRotate_64f_P3R(const double* const pSrc[3], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, double* const pDst[3], int dstStep, OvkRect2D dstRoi, double angle, double xShift, double yShift, OvkInterpolation interpolation);
OvkResult ovkiRotate_64f_P4R(const double* const pSrc[4], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, double* const pDst[4], int dstStep, OvkRect2D dstRoi, double angle, double xShift, double yShift, OvkInterpolation interpolation);

/* Gives the result of ovkiGetRotateShift followed by ovkiRotate. The last two doubles are a point
   here and shifts there, so code that changes from one function to the other still compiles but
   places the image elsewhere. */
OvkResult ovkiRotateCenter_8u_C1R(const uint8_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint8_t* pDst, int dstStep, OvkRect2D dstRoi, double angle, double xCenter, double yCenter, OvkInterpolation interpolation);
/* As pixel centres lie at whole numbers, the middle of a w x h image is ((w - 1) / 2, (h - 1) /
   2), which is (1.5, 1) for 4 x 3. Turned by 180 degrees about it, column 0 goes to 3; about (2,
   1.5) it would go to 4, off the canvas. */
OvkResult ovkiRotateCenter_8u_C3R(const uint8_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint8_t* pDst, int dstStep, OvkRect2D dstRoi, double angle, double xCenter, double yCenter, OvkInterpolation interpolation);
OvkResult ovkiRotateCenter_8u_C4R(const uint8_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint8_t* pDst, int dstStep, OvkRect2D dstRoi, double angle, double xCenter, double yCenter, OvkInterpolation interpolation);
OvkResult ovkiRotateCenter_8u_AC4R(const uint8_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint8_t* pDst, int dstStep, OvkRect2D dstRoi, double angle, double xCenter, double yCenter, OvkInterpolation interpolation);
OvkResult ovkiRotateCenter_8u_P3R(const uint8_t* const pSrc[3], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint8_t* const pDst[3], int dstStep, OvkRect2D dstRoi, double angle, double xCenter, double yCenter, OvkInterpolation interpolation);
OvkResult ovkiRotateCenter_8u_P4R(const uint8_t* const pSrc[4], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint8_t* const pDst[4], int dstStep, OvkRect2D dstRoi, double angle, double xCenter, double yCenter, OvkInterpolation interpolation);
/* Whether pixels are just moved depends on the derived shifts, not on the centre. At 90 degrees
   they are xCenter - yCenter and xCenter + yCenter: the centre (1.5, 1.5) gives 0 and 3, both
   whole, but (1.5, 1) gives 0.5 and 2.5, and the image is interpolated. */
OvkResult ovkiRotateCenter_16u_C1R(const uint16_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint16_t* pDst, int dstStep, OvkRect2D dstRoi, double angle, double xCenter, double yCenter, OvkInterpolation interpolation);
OvkResult ovkiRotateCenter_16u_C3R(const uint16_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint16_t* pDst, int dstStep, OvkRect2D dstRoi, double angle, double xCenter, double yCenter, OvkInterpolation interpolation);
OvkResult ovkiRotateCenter_16u_C4R(const uint16_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint16_t* pDst, int dstStep, OvkRect2D dstRoi, double angle, double xCenter, double yCenter, OvkInterpolation interpolation);
OvkResult ovkiRotateCenter_16u_AC4R(const uint16_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint16_t* pDst, int dstStep, OvkRect2D dstRoi, double angle, double xCenter, double yCenter, OvkInterpolation interpolation);
OvkResult ovkiRotateCenter_16u_P3R(const uint16_t* const pSrc[3], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint16_t* const pDst[3], int dstStep, OvkRect2D dstRoi, double angle, double xCenter, double yCenter, OvkInterpolation interpolation);
OvkResult ovkiRotateCenter_16u_P4R(const uint16_t* const pSrc[4], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint16_t* const pDst[4], int dstStep, OvkRect2D dstRoi, double angle, double xCenter, double yCenter, OvkInterpolation interpolation);
/* The centre keeps its coordinates in the destination, so on a canvas of the same size the corners
   can fall off. Turned by 45 degrees about its middle (50, 50), a 101 x 101 image reaches from
   about -20.7 to 120.7. To keep all of it, call ovkiRotate with the shifts from
   ovkiGetRotateBound. */
OvkResult ovkiRotateCenter_32f_C1R(const float* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, float* pDst, int dstStep, OvkRect2D dstRoi, double angle, double xCenter, double yCenter, OvkInterpolation interpolation);
OvkResult ovkiRotateCenter_32f_C3R(const float* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, float* pDst, int dstStep, OvkRect2D dstRoi, double angle, double xCenter, double yCenter, OvkInterpolation interpolation);
OvkResult ovkiRotateCenter_32f_C4R(const float* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, float* pDst, int dstStep, OvkRect2D dstRoi, double angle, double xCenter, double yCenter, OvkInterpolation interpolation);
OvkResult ovkiRotateCenter_32f_AC4R(const float* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, float* pDst, int dstStep, OvkRect2D dstRoi, double angle, double xCenter, double yCenter, OvkInterpolation interpolation);
OvkResult ovkiRotateCenter_32f_P3R(const float* const pSrc[3], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, float* const pDst[3], int dstStep, OvkRect2D dstRoi, double angle, double xCenter, double yCenter, OvkInterpolation interpolation);
OvkResult ovkiRotateCenter_32f_P4R(const float* const pSrc[4], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, float* const pDst[4], int dstStep, OvkRect2D dstRoi, double angle, double xCenter, double yCenter, OvkInterpolation interpolation);
/* To turn a part of an image about its own middle, add the place of srcRoi: a 4 x 3 region at
   (100, 50) has its middle at (101.5, 51). */
OvkResult ovkiRotateCenter_64f_C1R(const double* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, double* pDst, int dstStep, OvkRect2D dstRoi, double angle, double xCenter, double yCenter, OvkInterpolation interpolation);
OvkResult ovkiRotateCenter_64f_C3R(const double* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, double* pDst, int dstStep, OvkRect2D dstRoi, double angle, double xCenter, double yCenter, OvkInterpolation interpolation);
OvkResult ovkiRotateCenter_64f_C4R(const double* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, double* pDst, int dstStep, OvkRect2D dstRoi, double angle, double xCenter, double yCenter, OvkInterpolation interpolation);
OvkResult ovkiRotateCenter_64f_AC4R(const double* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, double* pDst, int dstStep, OvkRect2D dstRoi, double angle, double xCenter, double yCenter, OvkInterpolation interpolation);
OvkResult ovkiRotateCenter_64f_P3R(const double* const pSrc[3], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, double* const pDst[3], int dstStep, OvkRect2D dstRoi, double angle, double xCenter, double yCenter, OvkInterpolation interpolation);
OvkResult ovkiRotateCenter_64f_P4R(const double* const pSrc[4], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, double* const pDst[4], int dstStep, OvkRect2D dstRoi, double angle, double xCenter, double yCenter, OvkInterpolation interpolation);

#ifdef __cplusplus
}
#endif

#endif
