/* Resizes of a whole image to a given size, in one call or tile by tile: by the nearest pixel, or by linear, cubic or Lanczos
   interpolation. They need a plan; plan.h shows the calls in their order. They pass over source pixels when they shrink by much,
   so that fine patterns alias.

   Which resize to take:
       interpolate.h    to a given size: to enlarge, or to shrink a little; with a plan, in tiles if you like
       super.h          to shrink to a given size without aliasing, by the area mean; with the same kind of plan
       supersampling.h  that area mean in one call; also for planes and AC4
       sinc.h           one channel of 8u to any size, without aliasing and sharper than the area mean
       squarepixel.h    by factors and shifts, from region to region, in one call; every method, also antialiased; planes and AC4
       yuv420plan.h     4:2:0 video with a plan; yuv420.h in one call
       yuv422plan.h     4:2:2 video with a plan; ycbcr422.h in one call, with more methods; yuv422.h by factors
   To turn or shear as well, see geometry/affine.h.

   Destination pixel i lies at x = (i + 0.5) * srcLength / dstLength - 0.5 in the source, where pixel k lies at k.

       Nearest   copies the bits of the pixel nearest to x; of two, the first.
       Linear    has 2 x 2 taps, and a + (b - a) * t along the rows, then down the columns. 8u has t in multiples of 2^-14, and
                 rounds to 1/64 after the rows and to an integer after the columns, both with halves upwards.
       Cubic     has 4 x 4 taps, weighed by the cubic with the parameters B and C: (0, 0.5) is Catmull-Rom, (1, 0) the B-spline.
       Lanczos   has 4 x 4 or 6 x 6 taps for 2 or 3 lobes. Its function comes from a table and is up to 5e-5 off.

   Sums are floats, for 64f doubles. A NaN spoils every pixel that has it among its taps, also with weight 0. Integers are rounded
   by the processor's mode, normally halves to even, and held within their range. All four channels of C4 are treated alike.

   The border is ovkBorderReplicate, with any of the flags for sides in memory, or ovkBorderInMemory. A side is one of the whole
   source, not of a tile. Beyond a side in memory, up to as many pixels are read as GetBorderSize tells, also where their weight is
   0. pBorderValue is never read.

   The pixels that have a tap beyond a replicated side form the rim, which is not computed as a padded source would be. Linear
   interpolates there only along the edge. 8u then rounds once, halves upwards; where the integer part is odd, a fraction 2^-14
   short of a half goes up too. Cubic and Lanczos add their products, p0 to p5, in other orders than inside:

       taps  channels  along a row, inside                          along a row, in the rim
       4     1         (p0+p1)+(p2+p3)                              0, 3, 1, 2
       4     3, 4      the same; cubic (p0+p3)+(p1+p2)              0, 3, 1, 2; four channels of integers 0, 1, 2, 3
       6     1         ((p0+p4)+(p1+p5))+(p2+p3), never -0          0, 5, 1, 4, 2, 3
       6     3, 4      ((p0+p1)+(p2+p3))+(p4+p5)                    0 to 5

   Down a column they are added in pairs inside, and from top to bottom in the rim. Tiles give the bits of one call, but for cubic
   and Lanczos with one channel: where the inside of a tile is no multiple of 4 wide, its last 1 to 3 columns take (p0+p2)+(p1+p3)
   or ((p0+p4)+p2)+((p1+p5)+p3), and may differ in the last bit, integers rarely by 1. Cuts between rows change nothing.

   The initialisers return ovkErrNullPointer; ovkWarnNothingToDo (a width or height of 0); ovkErrSize (one below 0);
   ovkErrNotSupported (lobes other than 2 or 3); ovkErrSize (a source smaller than the taps, or a plan beyond an int). Then they
   have written nothing. A plan serves 8u, 16u, 16s and 32f alike, but linear 8u has plans of its own, and so has 64f.

   The resizes return ovkErrNullPointer; ovkWarnNothingToDo (a width or height of 0); ovkErrObjectMismatch (no plan); ovkErrSize;
   ovkErrStep (no multiple of an element; steps may be 0 or negative); ovkErrOutOfRange (an offset outside the destination);
   ovkErrObjectMismatch (a plan of another method, or a linear one for other types); ovkErrBorderType (kinds from 8 on, unknown
   bits); ovkErrNotSupported (another kind, even with all four flags); and after their work, ovkWarnSizeAdjusted as plan.h tells. */
#ifndef OVKI_RESIZE_INTERPOLATE_H
#define OVKI_RESIZE_INTERPOLATE_H

#include "plan.h"

#ifdef __cplusplus
extern "C" {
#endif

OvkResult ovkiResizeNearestInit_8u(OvkSize2D srcSize, OvkSize2D dstSize, OvkResizePlan* pSpec);
OvkResult ovkiResizeNearestInit_16u(OvkSize2D srcSize, OvkSize2D dstSize, OvkResizePlan* pSpec);
OvkResult ovkiResizeNearestInit_16s(OvkSize2D srcSize, OvkSize2D dstSize, OvkResizePlan* pSpec);
OvkResult ovkiResizeNearestInit_32f(OvkSize2D srcSize, OvkSize2D dstSize, OvkResizePlan* pSpec);

OvkResult ovkiResizeNearest_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkPoint2D dstOffset, OvkSize2D dstSize, const OvkResizePlan* pSpec, uint8_t* pBuffer);
OvkResult ovkiResizeNearest_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkPoint2D dstOffset, OvkSize2D dstSize, const OvkResizePlan* pSpec, uint8_t* pBuffer);
OvkResult ovkiResizeNearest_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkPoint2D dstOffset, OvkSize2D dstSize, const OvkResizePlan* pSpec, uint8_t* pBuffer);
OvkResult ovkiResizeNearest_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkPoint2D dstOffset, OvkSize2D dstSize, const OvkResizePlan* pSpec, uint8_t* pBuffer);
OvkResult ovkiResizeNearest_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkPoint2D dstOffset, OvkSize2D dstSize, const OvkResizePlan* pSpec, uint8_t* pBuffer);
OvkResult ovkiResizeNearest_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkPoint2D dstOffset, OvkSize2D dstSize, const OvkResizePlan* pSpec, uint8_t* pBuffer);
OvkResult ovkiResizeNearest_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkPoint2D dstOffset, OvkSize2D dstSize, const OvkResizePlan* pSpec, uint8_t* pBuffer);
OvkResult ovkiResizeNearest_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkPoint2D dstOffset, OvkSize2D dstSize, const OvkResizePlan* pSpec, uint8_t* pBuffer);
OvkResult ovkiResizeNearest_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkPoint2D dstOffset, OvkSize2D dstSize, const OvkResizePlan* pSpec, uint8_t* pBuffer);
OvkResult ovkiResizeNearest_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkPoint2D dstOffset, OvkSize2D dstSize, const OvkResizePlan* pSpec, uint8_t* pBuffer);
OvkResult ovkiResizeNearest_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkPoint2D dstOffset, OvkSize2D dstSize, const OvkResizePlan* pSpec, uint8_t* pBuffer);
OvkResult ovkiResizeNearest_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkPoint2D dstOffset, OvkSize2D dstSize, const OvkResizePlan* pSpec, uint8_t* pBuffer);

OvkResult ovkiResizeLinearInit_8u(OvkSize2D srcSize, OvkSize2D dstSize, OvkResizePlan* pSpec);
OvkResult ovkiResizeLinearInit_16u(OvkSize2D srcSize, OvkSize2D dstSize, OvkResizePlan* pSpec);
OvkResult ovkiResizeLinearInit_16s(OvkSize2D srcSize, OvkSize2D dstSize, OvkResizePlan* pSpec);
OvkResult ovkiResizeLinearInit_32f(OvkSize2D srcSize, OvkSize2D dstSize, OvkResizePlan* pSpec);
OvkResult ovkiResizeLinearInit_64f(OvkSize2D srcSize, OvkSize2D dstSize, OvkResizePlan* pSpec);

OvkResult ovkiResizeLinear_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkPoint2D dstOffset, OvkSize2D dstSize, OvkBorderKind border, const uint8_t* pBorderValue, const OvkResizePlan* pSpec, uint8_t* pBuffer);
OvkResult ovkiResizeLinear_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkPoint2D dstOffset, OvkSize2D dstSize, OvkBorderKind border, const uint8_t* pBorderValue, const OvkResizePlan* pSpec, uint8_t* pBuffer);
OvkResult ovkiResizeLinear_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkPoint2D dstOffset, OvkSize2D dstSize, OvkBorderKind border, const uint8_t* pBorderValue, const OvkResizePlan* pSpec, uint8_t* pBuffer);
OvkResult ovkiResizeLinear_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkPoint2D dstOffset, OvkSize2D dstSize, OvkBorderKind border, const uint16_t* pBorderValue, const OvkResizePlan* pSpec, uint8_t* pBuffer);
OvkResult ovkiResizeLinear_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkPoint2D dstOffset, OvkSize2D dstSize, OvkBorderKind border, const uint16_t* pBorderValue, const OvkResizePlan* pSpec, uint8_t* pBuffer);
OvkResult ovkiResizeLinear_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkPoint2D dstOffset, OvkSize2D dstSize, OvkBorderKind border, const uint16_t* pBorderValue, const OvkResizePlan* pSpec, uint8_t* pBuffer);
OvkResult ovkiResizeLinear_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkPoint2D dstOffset, OvkSize2D dstSize, OvkBorderKind border, const int16_t* pBorderValue, const OvkResizePlan* pSpec, uint8_t* pBuffer);
OvkResult ovkiResizeLinear_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkPoint2D dstOffset, OvkSize2D dstSize, OvkBorderKind border, const int16_t* pBorderValue, const OvkResizePlan* pSpec, uint8_t* pBuffer);
OvkResult ovkiResizeLinear_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkPoint2D dstOffset, OvkSize2D dstSize, OvkBorderKind border, const int16_t* pBorderValue, const OvkResizePlan* pSpec, uint8_t* pBuffer);
OvkResult ovkiResizeLinear_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkPoint2D dstOffset, OvkSize2D dstSize, OvkBorderKind border, const float* pBorderValue, const OvkResizePlan* pSpec, uint8_t* pBuffer);
OvkResult ovkiResizeLinear_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkPoint2D dstOffset, OvkSize2D dstSize, OvkBorderKind border, const float* pBorderValue, const OvkResizePlan* pSpec, uint8_t* pBuffer);
OvkResult ovkiResizeLinear_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkPoint2D dstOffset, OvkSize2D dstSize, OvkBorderKind border, const float* pBorderValue, const OvkResizePlan* pSpec, uint8_t* pBuffer);
OvkResult ovkiResizeLinear_64f_C1R(const double* pSrc, int srcStep, double* pDst, int dstStep, OvkPoint2D dstOffset, OvkSize2D dstSize, OvkBorderKind border, const double* pBorderValue, const OvkResizePlan* pSpec, uint8_t* pBuffer);
OvkResult ovkiResizeLinear_64f_C3R(const double* pSrc, int srcStep, double* pDst, int dstStep, OvkPoint2D dstOffset, OvkSize2D dstSize, OvkBorderKind border, const double* pBorderValue, const OvkResizePlan* pSpec, uint8_t* pBuffer);
OvkResult ovkiResizeLinear_64f_C4R(const double* pSrc, int srcStep, double* pDst, int dstStep, OvkPoint2D dstOffset, OvkSize2D dstSize, OvkBorderKind border, const double* pBorderValue, const OvkResizePlan* pSpec, uint8_t* pBuffer);

OvkResult ovkiResizeCubicInit_8u(OvkSize2D srcSize, OvkSize2D dstSize, float valueB, float valueC, OvkResizePlan* pSpec, float* pInitBuf);
OvkResult ovkiResizeCubicInit_16u(OvkSize2D srcSize, OvkSize2D dstSize, float valueB, float valueC, OvkResizePlan* pSpec, float* pInitBuf);
OvkResult ovkiResizeCubicInit_16s(OvkSize2D srcSize, OvkSize2D dstSize, float valueB, float valueC, OvkResizePlan* pSpec, float* pInitBuf);
OvkResult ovkiResizeCubicInit_32f(OvkSize2D srcSize, OvkSize2D dstSize, float valueB, float valueC, OvkResizePlan* pSpec, float* pInitBuf);

OvkResult ovkiResizeCubic_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkPoint2D dstOffset, OvkSize2D dstSize, OvkBorderKind border, const uint8_t* pBorderValue, const OvkResizePlan* pSpec, uint8_t* pBuffer);
OvkResult ovkiResizeCubic_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkPoint2D dstOffset, OvkSize2D dstSize, OvkBorderKind border, const uint8_t* pBorderValue, const OvkResizePlan* pSpec, uint8_t* pBuffer);
OvkResult ovkiResizeCubic_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkPoint2D dstOffset, OvkSize2D dstSize, OvkBorderKind border, const uint8_t* pBorderValue, const OvkResizePlan* pSpec, uint8_t* pBuffer);
OvkResult ovkiResizeCubic_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkPoint2D dstOffset, OvkSize2D dstSize, OvkBorderKind border, const uint16_t* pBorderValue, const OvkResizePlan* pSpec, uint8_t* pBuffer);
OvkResult ovkiResizeCubic_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkPoint2D dstOffset, OvkSize2D dstSize, OvkBorderKind border, const uint16_t* pBorderValue, const OvkResizePlan* pSpec, uint8_t* pBuffer);
OvkResult ovkiResizeCubic_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkPoint2D dstOffset, OvkSize2D dstSize, OvkBorderKind border, const uint16_t* pBorderValue, const OvkResizePlan* pSpec, uint8_t* pBuffer);
OvkResult ovkiResizeCubic_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkPoint2D dstOffset, OvkSize2D dstSize, OvkBorderKind border, const int16_t* pBorderValue, const OvkResizePlan* pSpec, uint8_t* pBuffer);
OvkResult ovkiResizeCubic_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkPoint2D dstOffset, OvkSize2D dstSize, OvkBorderKind border, const int16_t* pBorderValue, const OvkResizePlan* pSpec, uint8_t* pBuffer);
OvkResult ovkiResizeCubic_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkPoint2D dstOffset, OvkSize2D dstSize, OvkBorderKind border, const int16_t* pBorderValue, const OvkResizePlan* pSpec, uint8_t* pBuffer);
OvkResult ovkiResizeCubic_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkPoint2D dstOffset, OvkSize2D dstSize, OvkBorderKind border, const float* pBorderValue, const OvkResizePlan* pSpec, uint8_t* pBuffer);
OvkResult ovkiResizeCubic_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkPoint2D dstOffset, OvkSize2D dstSize, OvkBorderKind border, const float* pBorderValue, const OvkResizePlan* pSpec, uint8_t* pBuffer);
OvkResult ovkiResizeCubic_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkPoint2D dstOffset, OvkSize2D dstSize, OvkBorderKind border, const float* pBorderValue, const OvkResizePlan* pSpec, uint8_t* pBuffer);

OvkResult ovkiResizeLanczosInit_8u(OvkSize2D srcSize, OvkSize2D dstSize, unsigned int numLobes, OvkResizePlan* pSpec, float* pInitBuf);
OvkResult ovkiResizeLanczosInit_16u(OvkSize2D srcSize, OvkSize2D dstSize, unsigned int numLobes, OvkResizePlan* pSpec, float* pInitBuf);
OvkResult ovkiResizeLanczosInit_16s(OvkSize2D srcSize, OvkSize2D dstSize, unsigned int numLobes, OvkResizePlan* pSpec, float* pInitBuf);
OvkResult ovkiResizeLanczosInit_32f(OvkSize2D srcSize, OvkSize2D dstSize, unsigned int numLobes, OvkResizePlan* pSpec, float* pInitBuf);

OvkResult ovkiResizeLanczos_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkPoint2D dstOffset, OvkSize2D dstSize, OvkBorderKind border, const uint8_t* pBorderValue, const OvkResizePlan* pSpec, uint8_t* pBuffer);
OvkResult ovkiResizeLanczos_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkPoint2D dstOffset, OvkSize2D dstSize, OvkBorderKind border, const uint8_t* pBorderValue, const OvkResizePlan* pSpec, uint8_t* pBuffer);
OvkResult ovkiResizeLanczos_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkPoint2D dstOffset, OvkSize2D dstSize, OvkBorderKind border, const uint8_t* pBorderValue, const OvkResizePlan* pSpec, uint8_t* pBuffer);
OvkResult ovkiResizeLanczos_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkPoint2D dstOffset, OvkSize2D dstSize, OvkBorderKind border, const uint16_t* pBorderValue, const OvkResizePlan* pSpec, uint8_t* pBuffer);
OvkResult ovkiResizeLanczos_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkPoint2D dstOffset, OvkSize2D dstSize, OvkBorderKind border, const uint16_t* pBorderValue, const OvkResizePlan* pSpec, uint8_t* pBuffer);
OvkResult ovkiResizeLanczos_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkPoint2D dstOffset, OvkSize2D dstSize, OvkBorderKind border, const uint16_t* pBorderValue, const OvkResizePlan* pSpec, uint8_t* pBuffer);
OvkResult ovkiResizeLanczos_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkPoint2D dstOffset, OvkSize2D dstSize, OvkBorderKind border, const int16_t* pBorderValue, const OvkResizePlan* pSpec, uint8_t* pBuffer);
OvkResult ovkiResizeLanczos_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkPoint2D dstOffset, OvkSize2D dstSize, OvkBorderKind border, const int16_t* pBorderValue, const OvkResizePlan* pSpec, uint8_t* pBuffer);
OvkResult ovkiResizeLanczos_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkPoint2D dstOffset, OvkSize2D dstSize, OvkBorderKind border, const int16_t* pBorderValue, const OvkResizePlan* pSpec, uint8_t* pBuffer);
OvkResult ovkiResizeLanczos_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkPoint2D dstOffset, OvkSize2D dstSize, OvkBorderKind border, const float* pBorderValue, const OvkResizePlan* pSpec, uint8_t* pBuffer);
OvkResult ovkiResizeLanczos_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkPoint2D dstOffset, OvkSize2D dstSize, OvkBorderKind border, const float* pBorderValue, const OvkResizePlan* pSpec, uint8_t* pBuffer);
OvkResult ovkiResizeLanczos_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkPoint2D dstOffset, OvkSize2D dstSize, OvkBorderKind border, const float* pBorderValue, const OvkResizePlan* pSpec, uint8_t* pBuffer);

#ifdef __cplusplus
}
#endif

#endif
