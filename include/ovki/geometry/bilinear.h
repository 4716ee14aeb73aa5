/* Warps an image by a bilinear map: x' = c00 x y + c01 x + c02 y + c03, y' = c10 x y + c11 x + c12 y + c13. The three forms, the
   queries, the images and the smooth edge are those of affine.h. ovkiGetBilinearTransform matches all four vertices, and the Quad
   form takes the point that divides the sides of srcQuad in two ratios to the point that divides those of dstQuad in the same.

   The methods are ovkInterpNearest, ovkInterpLinear and ovkInterpCubic, sampled as in perspective.h. Where srcQuad, or in the Back
   form the image of dstRoi, reaches beyond the source region, every position is tested against that region; coefficients that were
   held in floats may then miss its last row or column. A dstQuad that is a rectangle along the axes is not smoothed; in the order
   of the corners it is the fastest, as fast as the Back form.

   With c00 = c10 = 0 a call is ovkiWarpAffine or ovkiWarpAffineBack, in results, methods and statuses; only the forward form
   returns ovkErrStep first.

   Otherwise the warps return ovkErrNullPointer, ovkErrSize, ovkErrStep (a step below 1), ovkErrInterpolation, ovkErrNullPointer
   for a plane, and then, all with nothing written:

   forward  ovkWarnSrcRoiOutside, ovkErrSrcRoiTooSmall, ovkErrDegenerateTransform (the region has no convex and finite image),
            ovkWarnQuadOutsideDst
   Back     ovkErrDegenerateTransform (c02 c11 as near to c01 c12 as c01 c10 to c00 c11 in affine.h), ovkWarnSrcRoiOutside,
            ovkErrDegenerateTransform (dstRoi has no convex and finite image, as with a side of 1), ovkWarnQuadOutsideDst (its bound
            misses the source region)
   Quad     ovkErrBadQuad, ovkWarnSrcRoiOutside, ovkWarnQuadOutsideDst (also where the bound of srcQuad misses the source region) */
#ifndef OVKI_BILINEAR_H
#define OVKI_BILINEAR_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

/* Sends the corners of srcRoi through the map, one vertex to a row of quad. The columns of coeffs
   follow the terms xy, x, y and 1, so an offset stands in the last: {{0,1,0,5},{0,0,1,-3}} takes
   (10,10) to (15,7). With y fixed the map is linear in x, and with x fixed it is linear in y, so
   the sides of the region stay straight and four vertices describe its outline, though slanted
   lines inside it may bend. quad is the output although it comes before coeffs; only the const
   tells them apart. */
OvkResult ovkiGetBilinearQuad(OvkRect2D srcRoi, double quad[4][2], const double coeffs[2][4]);
/* A bilinear function has its extremes over a rectangle at the corners, so the bound of the four
   vertices also holds every point inside. With x' = 0.001 x y + x the corners (0,0), (200,0),
   (0,200) and (200,200) give x' = 0, 200, 0 and 240, and nothing between them leaves 0 to 240. */
OvkResult ovkiGetBilinearBound(OvkRect2D srcRoi, double bound[2][2], const double coeffs[2][4]);
/* Four vertices give eight equations for the eight coefficients. The quad of ovkiGetBilinearQuad,
   with the same srcRoi, leads back to its coefficients up to rounding when the corners are
   distinct. The result runs from srcRoi to quad and so suits the forward warps. For the Back warps
   the roles change: the destination rectangle goes in as srcRoi and the source vertices as quad.
   Here coeffs is the output and quad the input, the reverse of the query for the vertices. */
OvkResult ovkiGetBilinearTransform(OvkRect2D srcRoi, const double quad[4][2], double coeffs[2][4]);

/* coeffs lead from source to destination: with {{0.001,1,0,0},{0,0,1,0}} the source point
   (100,200) lands on (120,200). A destination pixel needs the opposite way, here x = x' / (1 +
   0.001 y'), and that is not a bilinear map. So in general no set of coefficients makes
   ovkiWarpBilinearBack repeat a forward warp. */
OvkResult ovkiWarpBilinear_8u_C1R(const uint8_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint8_t* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[2][4], OvkInterpolation interpolation);
/* There is a srcSize but no dstSize, here and in the other forms. The function cannot tell where
   the destination ends, so the caller must make sure that dstRoi lies within the memory that pDst
   and dstStep describe. */
OvkResult ovkiWarpBilinear_8u_C3R(const uint8_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint8_t* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[2][4], OvkInterpolation interpolation);
OvkResult ovkiWarpBilinear_8u_C4R(const uint8_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint8_t* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[2][4], OvkInterpolation interpolation);
/* C1R, C3R, C4R and AC4R of one pixel type have the same parameter types, and the channel layout
   is carried by the name alone. One function pointer type can hold all four, but the compiler will
   not notice when the wrong one is called. */
OvkResult ovkiWarpBilinear_8u_AC4R(const uint8_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint8_t* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[2][4], OvkInterpolation interpolation);
/* pSrc and pDst are arrays of plane pointers. One srcSize, one step for each side and one pair of
   regions serve all the planes, so planes of different sizes or steps, such as subsampled chroma,
   need C1R calls of their own. */
OvkResult ovkiWarpBilinear_8u_P3R(const uint8_t* const pSrc[3], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint8_t* const pDst[3], int dstStep, OvkRect2D dstRoi, const double coeffs[2][4], OvkInterpolation interpolation);
/* The 4 in the brackets is not part of the parameter type, which is a plain pointer to plane
   pointers as in P3R. An array of three pointers compiles here too, and the fourth would then be
   read from beyond its end. */
OvkResult ovkiWarpBilinear_8u_P4R(const uint8_t* const pSrc[4], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint8_t* const pDst[4], int dstStep, OvkRect2D dstRoi, const double coeffs[2][4], OvkInterpolation interpolation);
/* The pixel type is part of the name because functions with C linkage cannot be overloaded. A new
   pixel type therefore needs its own full set of declarations in each of the three forms. */
OvkResult ovkiWarpBilinear_16u_C1R(const uint16_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint16_t* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[2][4], OvkInterpolation interpolation);
OvkResult ovkiWarpBilinear_16u_C3R(const uint16_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint16_t* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[2][4], OvkInterpolation interpolation);
OvkResult ovkiWarpBilinear_16u_C4R(const uint16_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint16_t* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[2][4], OvkInterpolation interpolation);
OvkResult ovkiWarpBilinear_16u_AC4R(const uint16_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint16_t* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[2][4], OvkInterpolation interpolation);
OvkResult ovkiWarpBilinear_16u_P3R(const uint16_t* const pSrc[3], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint16_t* const pDst[3], int dstStep, OvkRect2D dstRoi, const double coeffs[2][4], OvkInterpolation interpolation);
OvkResult ovkiWarpBilinear_16u_P4R(const uint16_t* const pSrc[4], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint16_t* const pDst[4], int dstStep, OvkRect2D dstRoi, const double coeffs[2][4], OvkInterpolation interpolation);
/* Float pixels keep the fraction of an interpolated value: linear at 0.9 of the way from 10 to 11
   gives about 10.9, where the 8u form stores 10. */
OvkResult ovkiWarpBilinear_32f_C1R(const float* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, float* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[2][4], OvkInterpolation interpolation);
OvkResult ovkiWarpBilinear_32f_C3R(const float* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, float* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[2][4], OvkInterpolation interpolation);
OvkResult ovkiWarpBilinear_32f_C4R(const float* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, float* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[2][4], OvkInterpolation interpolation);
OvkResult ovkiWarpBilinear_32f_AC4R(const float* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, float* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[2][4], OvkInterpolation interpolation);
OvkResult ovkiWarpBilinear_32f_P3R(const float* const pSrc[3], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, float* const pDst[3], int dstStep, OvkRect2D dstRoi, const double coeffs[2][4], OvkInterpolation interpolation);
OvkResult ovkiWarpBilinear_32f_P4R(const float* const pSrc[4], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, float* const pDst[4], int dstStep, OvkRect2D dstRoi, const double coeffs[2][4], OvkInterpolation interpolation);

/* coeffs lead from destination to source, so they say where each destination pixel takes its value
   from. The shift {{0,1,0,5},{0,0,1,-3}} fills destination (10,10) from source (15,7), while the
   forward form moves source (10,10) to (15,7); the same numbers shift the picture in opposite
   directions. */
OvkResult ovkiWarpBilinearBack_8u_C1R(const uint8_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint8_t* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[2][4], OvkInterpolation interpolation);
OvkResult ovkiWarpBilinearBack_8u_C3R(const uint8_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint8_t* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[2][4], OvkInterpolation interpolation);
/* The first degenerate test concerns the map at the origin, where its Jacobian is c01 c12 - c02
   c11, wherever dstRoi may lie. x' = 0.01 x y, y' = y is refused since both products are 0,
   although for y from 100 to 200 it is one to one. */
OvkResult ovkiWarpBilinearBack_8u_C4R(const uint8_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint8_t* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[2][4], OvkInterpolation interpolation);
OvkResult ovkiWarpBilinearBack_8u_AC4R(const uint8_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint8_t* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[2][4], OvkInterpolation interpolation);
/* Null is looked for in two places: the arrays themselves come first, their entries only after the
   sizes, steps and method. A call with a null plane and a step of 0 therefore returns ovkErrStep,
   not ovkErrNullPointer, unless the map is affine. */
OvkResult ovkiWarpBilinearBack_8u_P3R(const uint8_t* const pSrc[3], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint8_t* const pDst[3], int dstStep, OvkRect2D dstRoi, const double coeffs[2][4], OvkInterpolation interpolation);
OvkResult ovkiWarpBilinearBack_8u_P4R(const uint8_t* const pSrc[4], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint8_t* const pDst[4], int dstStep, OvkRect2D dstRoi, const double coeffs[2][4], OvkInterpolation interpolation);
OvkResult ovkiWarpBilinearBack_16u_C1R(const uint16_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint16_t* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[2][4], OvkInterpolation interpolation);
OvkResult ovkiWarpBilinearBack_16u_C3R(const uint16_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint16_t* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[2][4], OvkInterpolation interpolation);
OvkResult ovkiWarpBilinearBack_16u_C4R(const uint16_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint16_t* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[2][4], OvkInterpolation interpolation);
OvkResult ovkiWarpBilinearBack_16u_AC4R(const uint16_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint16_t* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[2][4], OvkInterpolation interpolation);
OvkResult ovkiWarpBilinearBack_16u_P3R(const uint16_t* const pSrc[3], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint16_t* const pDst[3], int dstStep, OvkRect2D dstRoi, const double coeffs[2][4], OvkInterpolation interpolation);
OvkResult ovkiWarpBilinearBack_16u_P4R(const uint16_t* const pSrc[4], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, uint16_t* const pDst[4], int dstStep, OvkRect2D dstRoi, const double coeffs[2][4], OvkInterpolation interpolation);
/* Float pixels do not make the positions finer, since these are floats for every pixel type.
   Between 4096 and 8192 neighbouring floats are about 0.0005 apart, which limits the weights of
   linear and cubic in large images. */
OvkResult ovkiWarpBilinearBack_32f_C1R(const float* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, float* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[2][4], OvkInterpolation interpolation);
OvkResult ovkiWarpBilinearBack_32f_C3R(const float* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, float* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[2][4], OvkInterpolation interpolation);
OvkResult ovkiWarpBilinearBack_32f_C4R(const float* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, float* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[2][4], OvkInterpolation interpolation);
OvkResult ovkiWarpBilinearBack_32f_AC4R(const float* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, float* pDst, int dstStep, OvkRect2D dstRoi, const double coeffs[2][4], OvkInterpolation interpolation);
OvkResult ovkiWarpBilinearBack_32f_P3R(const float* const pSrc[3], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, float* const pDst[3], int dstStep, OvkRect2D dstRoi, const double coeffs[2][4], OvkInterpolation interpolation);
OvkResult ovkiWarpBilinearBack_32f_P4R(const float* const pSrc[4], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, float* const pDst[4], int dstStep, OvkRect2D dstRoi, const double coeffs[2][4], OvkInterpolation interpolation);

/* The map comes from the two quads, vertex by vertex, and no coefficients are passed. Take srcQuad
   (0,0), (100,0), (100,100), (0,100) and dstQuad (0,0), (200,0), (100,100), (0,100): the source
   centre (50,50) halves all the sides, so it goes to the mean of the destination vertices,
   (75,50). The perspective form sends it elsewhere. */
OvkResult ovkiWarpBilinearQuad_8u_C1R(const uint8_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const double srcQuad[4][2], uint8_t* pDst, int dstStep, OvkRect2D dstRoi, const double dstQuad[4][2], OvkInterpolation interpolation);
OvkResult ovkiWarpBilinearQuad_8u_C3R(const uint8_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const double srcQuad[4][2], uint8_t* pDst, int dstStep, OvkRect2D dstRoi, const double dstQuad[4][2], OvkInterpolation interpolation);
/* srcQuad and srcRoi have separate tasks: srcQuad fixes the map, srcRoi limits which source pixels
   may be used. Making srcRoi smaller therefore takes away part of the picture but does not move or
   scale the rest. */
OvkResult ovkiWarpBilinearQuad_8u_C4R(const uint8_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const double srcQuad[4][2], uint8_t* pDst, int dstStep, OvkRect2D dstRoi, const double dstQuad[4][2], OvkInterpolation interpolation);
OvkResult ovkiWarpBilinearQuad_8u_AC4R(const uint8_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const double srcQuad[4][2], uint8_t* pDst, int dstStep, OvkRect2D dstRoi, const double dstQuad[4][2], OvkInterpolation interpolation);
OvkResult ovkiWarpBilinearQuad_8u_P3R(const uint8_t* const pSrc[3], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const double srcQuad[4][2], uint8_t* const pDst[3], int dstStep, OvkRect2D dstRoi, const double dstQuad[4][2], OvkInterpolation interpolation);
OvkResult ovkiWarpBilinearQuad_8u_P4R(const uint8_t* const pSrc[4], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const double srcQuad[4][2], uint8_t* const pDst[4], int dstStep, OvkRect2D dstRoi, const double dstQuad[4][2], OvkInterpolation interpolation);
/* What counts is which vertices share an index. Starting both quads one vertex later leaves the
   map as it is, while doing so in one quad only turns the picture by a quarter within dstQuad. */
OvkResult ovkiWarpBilinearQuad_16u_C1R(const uint16_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const double srcQuad[4][2], uint16_t* pDst, int dstStep, OvkRect2D dstRoi, const double dstQuad[4][2], OvkInterpolation interpolation);
OvkResult ovkiWarpBilinearQuad_16u_C3R(const uint16_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const double srcQuad[4][2], uint16_t* pDst, int dstStep, OvkRect2D dstRoi, const double dstQuad[4][2], OvkInterpolation interpolation);
OvkResult ovkiWarpBilinearQuad_16u_C4R(const uint16_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const double srcQuad[4][2], uint16_t* pDst, int dstStep, OvkRect2D dstRoi, const double dstQuad[4][2], OvkInterpolation interpolation);
OvkResult ovkiWarpBilinearQuad_16u_AC4R(const uint16_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const double srcQuad[4][2], uint16_t* pDst, int dstStep, OvkRect2D dstRoi, const double dstQuad[4][2], OvkInterpolation interpolation);
OvkResult ovkiWarpBilinearQuad_16u_P3R(const uint16_t* const pSrc[3], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const double srcQuad[4][2], uint16_t* const pDst[3], int dstStep, OvkRect2D dstRoi, const double dstQuad[4][2], OvkInterpolation interpolation);
OvkResult ovkiWarpBilinearQuad_16u_P4R(const uint16_t* const pSrc[4], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const double srcQuad[4][2], uint16_t* const pDst[4], int dstStep, OvkRect2D dstRoi, const double dstQuad[4][2], OvkInterpolation interpolation);
/* Exchanging two neighbouring vertices of a convex quad makes its sides cross, so that it is no
   longer convex. The order must run around the outline, not row by row. */
OvkResult ovkiWarpBilinearQuad_32f_C1R(const float* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const double srcQuad[4][2], float* pDst, int dstStep, OvkRect2D dstRoi, const double dstQuad[4][2], OvkInterpolation interpolation);
OvkResult ovkiWarpBilinearQuad_32f_C3R(const float* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const double srcQuad[4][2], float* pDst, int dstStep, OvkRect2D dstRoi, const double dstQuad[4][2], OvkInterpolation interpolation);
OvkResult ovkiWarpBilinearQuad_32f_C4R(const float* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const double srcQuad[4][2], float* pDst, int dstStep, OvkRect2D dstRoi, const double dstQuad[4][2], OvkInterpolation interpolation);
OvkResult ovkiWarpBilinearQuad_32f_AC4R(const float* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const double srcQuad[4][2], float* pDst, int dstStep, OvkRect2D dstRoi, const double dstQuad[4][2], OvkInterpolation interpolation);
OvkResult ovkiWarpBilinearQuad_32f_P3R(const float* const pSrc[3], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const double srcQuad[4][2], float* const pDst[3], int dstStep, OvkRect2D dstRoi, const double dstQuad[4][2], OvkInterpolation interpolation);
OvkResult ovkiWarpBilinearQuad_32f_P4R(const float* const pSrc[4], OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, const double srcQuad[4][2], float* const pDst[4], int dstStep, OvkRect2D dstRoi, const double dstQuad[4][2], OvkInterpolation interpolation);

#ifdef __cplusplus
}
#endif

#endif
