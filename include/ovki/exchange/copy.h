/* Copies an image into another of the same type and layout. Elements are moved as bits, so that every NaN and -0 stays what it
   is.

   A large copy is written past the cache, which keeps what the cache holds. CopyManaged leaves that choice to the caller: with
   ovkCopyNonTemporal in flags it writes past the cache whatever the size, without it never; other bits of flags mean nothing.

   Returns ovkErrNullPointer or ovkErrSize (a width or height below 1). */
#ifndef OVKI_COPY_H
#define OVKI_COPY_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

/* How CopyManaged writes. */
typedef int32_t OvkCopyFlags;
enum { ovkCopyNonTemporal = 1 };

OvkResult ovkiCopy_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_32s_C1R(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_32s_C3R(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_32s_C4R(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_32s_AC4R(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiCopy_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);

OvkResult ovkiCopyManaged_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkCopyFlags flags);

#ifdef __cplusplus
}
#endif

#endif
