/* Shears an image: x' = x + xShear y + xShift, y' = yShear x + y + yShift. It is ovkiWarpAffine (affine.h) with these
   coefficients, but first of all returns ovkErrStep for a step below 1.

   ovkiGetShearQuad and ovkiGetShearBound are ovkiGetAffineQuad and ovkiGetAffineBound with the same coefficients. */
#ifndef OVKI_SHEAR_H
#define OVKI_SHEAR_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

/* Both formulas take the old x and y, so this is one step and not a shear along x followed by one
   along y. With both shears at 0.5 the corner (2, 2) goes to (3, 3); in two steps y' would be 0.5
   * 3 + 2 = 3.5. The shears stand before the shifts and all four are doubles, so a mix-up compiles
   unnoticed. */
OvkResult ovkiGetShearQuad(OvkRect2D srcRoi, double quad[4][2], double xShear, double yShear, double xShift, double yShift);
/* Shows which shifts bring the sheared region onto a canvas that starts at 0. For a 4 x 3 region
   at (0, 0) with xShear = -0.5 and the rest 0, row 2 moves by -1, so the bound is {{-1, 0}, {3,
   2}}. An xShift of 1 then puts it in columns 0 to 4, and the canvas needs 5 x 3 pixels. */
OvkResult ovkiGetShearBound(OvkRect2D srcRoi, double bound[2][2], double xShear, double yShear, double xShift, double yShift);

/* xShear is the number of columns by which the image moves for each row down, the tangent of the
   slant: at 0.5, row 10 moves by 5. Row 0 stays in place when the shifts are 0; to hold row 10
   instead, pass xShift = -5, the shear times the row with its sign turned. */
OvkResult ovkiShear_8u_C1R(const uint8_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint8_t* pDst, int dstStep, OvkRect2D dstRoi, double xShear, double yShear, double xShift, double yShift, OvkInterpolation interpolation);
OvkResult ovkiShear_8u_C3R(const uint8_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint8_t* pDst, int dstStep, OvkRect2D dstRoi, double xShear, double yShear, double xShift, double yShift, OvkInterpolation interpolation);
OvkResult ovkiShear_8u_C4R(const uint8_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint8_t* pDst, int dstStep, OvkRect2D dstRoi, double xShear, double yShear, double xShift, double yShift, OvkInterpolation interpolation);
OvkResult ovkiShear_8u_AC4R(const uint8_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint8_t* pDst, int dstStep, OvkRect2D dstRoi, double xShear, double yShear, double xShift, double yShift, OvkInterpolation interpolation);
/* The three planes get the same coefficients and share one step for the source and one for the
   destination, so the channels stay aligned. */
OvkResult ovkiShear_8u_P3R(const uint8_t* const pSrc[3], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint8_t* const pDst[3], int dstStep, OvkRect2D dstRoi, double xShear, double yShear, double xShift, double yShift, OvkInterpolation interpolation);
OvkResult ovkiShear_8u_P4R(const uint8_t* const pSrc[4], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint8_t* const pDst[4], int dstStep, OvkRect2D dstRoi, double xShear, double yShear, double xShift, double yShift, OvkInterpolation interpolation);
/* The product of the shears must not be 1, or the image falls onto a line and no position in it
   can be traced back. With 2 and 0.5, x' = x + 2y and y' = 0.5x + y, so y' is half of x' for every
   pixel. */
OvkResult ovkiShear_16u_C1R(const uint16_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint16_t* pDst, int dstStep, OvkRect2D dstRoi, double xShear, double yShear, double xShift, double yShift, OvkInterpolation interpolation);
OvkResult ovkiShear_16u_C3R(const uint16_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint16_t* pDst, int dstStep, OvkRect2D dstRoi, double xShear, double yShear, double xShift, double yShift, OvkInterpolation interpolation);
OvkResult ovkiShear_16u_C4R(const uint16_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint16_t* pDst, int dstStep, OvkRect2D dstRoi, double xShear, double yShear, double xShift, double yShift, OvkInterpolation interpolation);
OvkResult ovkiShear_16u_AC4R(const uint16_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint16_t* pDst, int dstStep, OvkRect2D dstRoi, double xShear, double yShear, double xShift, double yShift, OvkInterpolation interpolation);
OvkResult ovkiShear_16u_P3R(const uint16_t* const pSrc[3], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint16_t* const pDst[3], int dstStep, OvkRect2D dstRoi, double xShear, double yShear, double xShift, double yShift, OvkInterpolation interpolation);
OvkResult ovkiShear_16u_P4R(const uint16_t* const pSrc[4], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint16_t* const pDst[4], int dstStep, OvkRect2D dstRoi, double xShear, double yShear, double xShift, double yShift, OvkInterpolation interpolation);
/* With one shear at 0 the area is kept. With both set it changes by the factor |1 - xShear *
   yShear|, so 0.5 and 0.5 shrink it to 0.75; a pure turn is therefore a matter for rotate.h. */
OvkResult ovkiShear_32f_C1R(const float* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, float* pDst, int dstStep, OvkRect2D dstRoi, double xShear, double yShear, double xShift, double yShift, OvkInterpolation interpolation);
OvkResult ovkiShear_32f_C3R(const float* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, float* pDst, int dstStep, OvkRect2D dstRoi, double xShear, double yShear, double xShift, double yShift, OvkInterpolation interpolation);
OvkResult ovkiShear_32f_C4R(const float* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, float* pDst, int dstStep, OvkRect2D dstRoi, double xShear, double yShear, double xShift, double yShift, OvkInterpolation interpolation);
OvkResult ovkiShear_32f_AC4R(const float* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, float* pDst, int dstStep, OvkRect2D dstRoi, double xShear, double yShear, double xShift, double yShift, OvkInterpolation interpolation);
OvkResult ovkiShear_32f_P3R(const float* const pSrc[3], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, float* const pDst[3], int dstStep, OvkRect2D dstRoi, double xShear, double yShear, double xShift, double yShift, OvkInterpolation interpolation);
OvkResult ovkiShear_32f_P4R(const float* const pSrc[4], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, float* const pDst[4], int dstStep, OvkRect2D dstRoi, double xShear, double yShear, double xShift, double yShift, OvkInterpolation interpolation);
/* As the steps come first, a call with a null pSrc and a srcStep of 0 gives ovkErrStep, while the
   pointer is reported once the steps are valid. */
OvkResult ovkiShear_64f_C1R(const double* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, double* pDst, int dstStep, OvkRect2D dstRoi, double xShear, double yShear, double xShift, double yShift, OvkInterpolation interpolation);
OvkResult ovkiShear_64f_C3R(const double* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, double* pDst, int dstStep, OvkRect2D dstRoi, double xShear, double yShear, double xShift, double yShift, OvkInterpolation interpolation);
OvkResult ovkiShear_64f_C4R(const double* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, double* pDst, int dstStep, OvkRect2D dstRoi, double xShear, double yShear, double xShift, double yShift, OvkInterpolation interpolation);
OvkResult ovkiShear_64f_AC4R(const double* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, double* pDst, int dstStep, OvkRect2D dstRoi, double xShear, double yShear, double xShift, double yShift, OvkInterpolation interpolation);
OvkResult ovkiShear_64f_P3R(const double* const pSrc[3], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, double* const pDst[3], int dstStep, OvkRect2D dstRoi, double xShear, double yShear, double xShift, double yShift, OvkInterpolation interpolation);
OvkResult ovkiShear_64f_P4R(const double* const pSrc[4], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, double* const pDst[4], int dstStep, OvkRect2D dstRoi, double xShear, double yShear, double xShift, double yShift, OvkInterpolation interpolation);

#ifdef __cplusplus
}
#endif

#endif
