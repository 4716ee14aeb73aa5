/* Palettes: every channel value selects an entry of the caller's table by its nBitSize lowest bits; the others count for nothing.

   One channel takes one table of 2^nBitSize entries. An entry is a pixel of the destination; those of 24 bits are three bytes, one
   after another without gaps. Several channels take an array with a table for each, three for AC4, which leaves the destination's
   alpha as it is.

   C3A0C4 makes pixels of four channels from three: alpha, then the three colours; LUTPaletteSwap: the colours in reverse order,
   then alpha. An alphaValue that the channel cannot hold, such as -1, leaves the destination's alpha as it is.

   A destination may be the very same image as its source where the pixels are of one size, and may not overlap it in another way.

   Returns ovkErrNullPointer, ovkErrSize (a width or height below 1, checked before the pointers in an array), ovkErrOutOfRange (an
   nBitSize below 1, or above the bits of a source element) or ovkErrStep (a step shorter than its row). */
#ifndef OVKI_PALETTE_H
#define OVKI_PALETTE_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

OvkResult ovkiLUTPalette_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* pTable, int nBitSize);
OvkResult ovkiLUTPalette_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* const pTable[3], int nBitSize);
OvkResult ovkiLUTPalette_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* const pTable[4], int nBitSize);
OvkResult ovkiLUTPalette_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* const pTable[3], int nBitSize);
OvkResult ovkiLUTPalette_8u_C3A0C4R(const uint8_t* pSrc, int srcStep, int alphaValue, uint8_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* const pTable[3], int nBitSize);
OvkResult ovkiLUTPaletteSwap_8u_C3A0C4R(const uint8_t* pSrc, int srcStep, int alphaValue, uint8_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* const pTable[3], int nBitSize);
OvkResult ovkiLUTPalette_8u24u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* pTable, int nBitSize);
OvkResult ovkiLUTPalette_8u32u_C1R(const uint8_t* pSrc, int srcStep, uint32_t* pDst, int dstStep, OvkSize2D roiSize, const uint32_t* pTable, int nBitSize);
OvkResult ovkiLUTPalette_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, const uint16_t* pTable, int nBitSize);
OvkResult ovkiLUTPalette_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, const uint16_t* const pTable[3], int nBitSize);
OvkResult ovkiLUTPalette_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, const uint16_t* const pTable[4], int nBitSize);
OvkResult ovkiLUTPalette_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, const uint16_t* const pTable[3], int nBitSize);
OvkResult ovkiLUTPalette_16u_C3A0C4R(const uint16_t* pSrc, int srcStep, int alphaValue, uint16_t* pDst, int dstStep, OvkSize2D roiSize, const uint16_t* const pTable[3], int nBitSize);
OvkResult ovkiLUTPaletteSwap_16u_C3A0C4R(const uint16_t* pSrc, int srcStep, int alphaValue, uint16_t* pDst, int dstStep, OvkSize2D roiSize, const uint16_t* const pTable[3], int nBitSize);
OvkResult ovkiLUTPalette_16u8u_C1R(const uint16_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* pTable, int nBitSize);
OvkResult ovkiLUTPalette_16u24u_C1R(const uint16_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* pTable, int nBitSize);
OvkResult ovkiLUTPalette_16u32u_C1R(const uint16_t* pSrc, int srcStep, uint32_t* pDst, int dstStep, OvkSize2D roiSize, const uint32_t* pTable, int nBitSize);

#ifdef __cplusplus
}
#endif

#endif
