/* Multiplies two images element by element and adds up the products of every channel (DotProd), or adds up rows with a
   coefficient for each (DotProdCol).

   DotProd gives one double for every channel: one for C1, three for C3 and AC4 (whose alpha is not looked at), four for C4. The
   products are added in double precision, pixel after pixel. pDp may not lie in the images. Returns ovkErrNullPointer or ovkErrSize
   (a width or height below 1, or a step of 0).

   DotProdCol gives pDst[x] = the sum of ppSrcRows[i][x] * pCoefs[i], for rowCount rows anywhere in memory, in the precision of the
   elements. A single row with a coefficient of 1 is copied, and the first of one or two rows with a coefficient of 0 counts as 0 even
   where it is infinite or NaN. pDst may not overlap the rows. Returns ovkErrNullPointer or ovkErrSize (a width or rowCount below 1;
   null pointers among the rows are told after it). */
#ifndef OVKI_DOTPRODUCT_H
#define OVKI_DOTPRODUCT_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

OvkResult ovkiDotProd_8u64f_C1R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pDp);
OvkResult ovkiDotProd_8u64f_C3R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pDp);
OvkResult ovkiDotProd_8u64f_C4R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pDp);
OvkResult ovkiDotProd_8u64f_AC4R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pDp);
OvkResult ovkiDotProd_8s64f_C1R(const int8_t* pSrc1, int src1Step, const int8_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pDp);
OvkResult ovkiDotProd_8s64f_C3R(const int8_t* pSrc1, int src1Step, const int8_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pDp);
OvkResult ovkiDotProd_8s64f_C4R(const int8_t* pSrc1, int src1Step, const int8_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pDp);
OvkResult ovkiDotProd_8s64f_AC4R(const int8_t* pSrc1, int src1Step, const int8_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pDp);
OvkResult ovkiDotProd_16u64f_C1R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pDp);
OvkResult ovkiDotProd_16u64f_C3R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pDp);
OvkResult ovkiDotProd_16u64f_C4R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pDp);
OvkResult ovkiDotProd_16u64f_AC4R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pDp);
OvkResult ovkiDotProd_16s64f_C1R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pDp);
OvkResult ovkiDotProd_16s64f_C3R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pDp);
OvkResult ovkiDotProd_16s64f_C4R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pDp);
OvkResult ovkiDotProd_16s64f_AC4R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pDp);
OvkResult ovkiDotProd_32u64f_C1R(const uint32_t* pSrc1, int src1Step, const uint32_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pDp);
OvkResult ovkiDotProd_32u64f_C3R(const uint32_t* pSrc1, int src1Step, const uint32_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pDp);
OvkResult ovkiDotProd_32u64f_C4R(const uint32_t* pSrc1, int src1Step, const uint32_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pDp);
OvkResult ovkiDotProd_32u64f_AC4R(const uint32_t* pSrc1, int src1Step, const uint32_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pDp);
OvkResult ovkiDotProd_32s64f_C1R(const int32_t* pSrc1, int src1Step, const int32_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pDp);
OvkResult ovkiDotProd_32s64f_C3R(const int32_t* pSrc1, int src1Step, const int32_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pDp);
OvkResult ovkiDotProd_32s64f_C4R(const int32_t* pSrc1, int src1Step, const int32_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pDp);
OvkResult ovkiDotProd_32s64f_AC4R(const int32_t* pSrc1, int src1Step, const int32_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pDp);
OvkResult ovkiDotProd_32f64f_C1R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, OvkSize2D roiSize, double* pDp);
OvkResult ovkiDotProd_32f64f_C3R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, OvkSize2D roiSize, double* pDp);
OvkResult ovkiDotProd_32f64f_C4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, OvkSize2D roiSize, double* pDp);
OvkResult ovkiDotProd_32f64f_AC4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, OvkSize2D roiSize, double* pDp);
OvkResult ovkiDotProdCol_32f_L2(const float* const* ppSrcRows, const float* pCoefs, int rowCount, float* pDst, int width);
OvkResult ovkiDotProdCol_64f_L2(const double* const* ppSrcRows, const double* pCoefs, int rowCount, double* pDst, int width);

#ifdef __cplusplus
}
#endif

#endif
