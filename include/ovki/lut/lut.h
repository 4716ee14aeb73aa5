/* Lookup tables: every channel value is replaced by a function of it, which the caller gives by levels and the values that belong
   to them. A value v between two levels, pLevels[k] <= v < pLevels[k + 1], becomes

   LUT         pValues[k]; the last value is never read
   LUT_Linear  the point at v on the straight line from (pLevels[k], pValues[k]) to (pLevels[k + 1], pValues[k + 1])
   LUT_Cubic   the point at v on the cubic curve through the four points nearest to the interval; where a channel has fewer than
               four levels, the whole call is that of LUT_Linear

   A value below the first level, or at or above the last one, stays as it is: white bytes need a level of 256. For a table of 256
   bytes take palette.h. Integer results are rounded to nearest, nearly all halves upwards, and held within the type's range; the
   levels of integer images may lie beyond it.

   One channel takes its levels, its values and their number; several take arrays with one of each for every channel, three for
   AC4, which leaves the destination's alpha as it is. Levels may be equal, with no interval between them, but those of LUT_Cubic
   have to rise. None should fall; which of several intervals that hold a value would count depends on the type and on the size
   of the image.

   Levels of floats may be infinite. Of two finite values LUT_Linear then gives the one at the finite level, but NaN between two
   infinite levels and for a pixel at -infinity; LUT_Cubic gives NaN where one of its four levels is infinite.

   Returns ovkErrNullPointer, ovkErrSize (a width or height below 1), ovkErrStep (a step below 1), ovkErrLutLevels (fewer than two
   levels; of several channels, this is checked before the size, for each channel after its pointers) or ovkErrNoMemory, which 8u
   and LUT_32f never need. */
#ifndef OVKI_LUT_H
#define OVKI_LUT_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

/* With the levels {0, 128, 256} and the values {10, 200, 0}, the bytes 0 to 127 become 10 and 128
   to 255 become 200; the 0 only fills the place of the last level. The values stand before the
   levels in the parameter list and have the same type, so swapped arrays compile unnoticed. */
OvkResult ovkiLUT_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, const int32_t* pValues, const int32_t* pLevels, int nLevels);
/* The channels are independent and may differ in their number of levels; to treat them alike, put
   the same pointers into every place. In C an array of const int32_t* can be passed as it is,
   while one of plain int32_t* needs a cast. */
OvkResult ovkiLUT_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, const int32_t* const pValues[3], const int32_t* const pLevels[3], const int nLevels[3]);
OvkResult ovkiLUT_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, const int32_t* const pValues[4], const int32_t* const pLevels[4], const int nLevels[4]);
/* As alpha is not written, a new destination buffer keeps whatever its fourth channel held. Fill
   it beforehand, or use the AC4IR form on a copy of the image, where the old alpha is the wanted
   one. */
OvkResult ovkiLUT_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, const int32_t* const pValues[3], const int32_t* const pLevels[3], const int nLevels[3]);
/* Each result depends on the old value of the same pixel alone, so source and destination can be
   one image. Levels that cover part of the range change just that part: {100, 200} with a first
   value of 0 blackens 100 to 199 and leaves the other bytes. */
OvkResult ovkiLUT_8u_C1IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const int32_t* pValues, const int32_t* pLevels, int nLevels);
/* The order of the checks shows when several things are wrong. A width of 0 together with a
   channel of one level gives ovkErrLutLevels here but ovkErrSize in the C1 form. Between channels
   the first one wins: too few levels in channel 0 are reported before a null pointer in channel 1. */
OvkResult ovkiLUT_8u_C3IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const int32_t* const pValues[3], const int32_t* const pLevels[3], const int nLevels[3]);
OvkResult ovkiLUT_8u_C4IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const int32_t* const pValues[4], const int32_t* const pLevels[4], const int nLevels[4]);
OvkResult ovkiLUT_8u_AC4IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const int32_t* const pValues[3], const int32_t* const pLevels[3], const int nLevels[3]);
/* Infinite levels open the table at its ends. With {-infinity, 0, +infinity} and the values {-1,
   1, 0}, every pixel below 0, -infinity included, becomes -1, and every finite one from 0 up
   becomes 1. A pixel of +infinity is at the last level and stays. */
OvkResult ovkiLUT_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, const float* pValues, const float* pLevels, int nLevels);
OvkResult ovkiLUT_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, const float* const pValues[3], const float* const pLevels[3], const int nLevels[3]);
OvkResult ovkiLUT_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, const float* const pValues[4], const float* const pLevels[4], const int nLevels[4]);
OvkResult ovkiLUT_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, const float* const pValues[3], const float* const pLevels[3], const int nLevels[3]);
OvkResult ovkiLUT_32f_C1IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize, const float* pValues, const float* pLevels, int nLevels);
OvkResult ovkiLUT_32f_C3IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize, const float* const pValues[3], const float* const pLevels[3], const int nLevels[3]);
OvkResult ovkiLUT_32f_C4IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize, const float* const pValues[4], const float* const pLevels[4], const int nLevels[4]);
OvkResult ovkiLUT_32f_AC4IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize, const float* const pValues[3], const float* const pLevels[3], const int nLevels[3]);
/* The levels are 32 bits wide because the one that takes in the largest pixel, 32768 for 32767,
   does not fit into 16. To cover the whole type, start at -32768, as a table that begins at 0
   leaves all negative pixels alone. */
OvkResult ovkiLUT_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, const int32_t* pValues, const int32_t* pLevels, int nLevels);
OvkResult ovkiLUT_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, const int32_t* const pValues[3], const int32_t* const pLevels[3], const int nLevels[3]);
OvkResult ovkiLUT_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, const int32_t* const pValues[4], const int32_t* const pLevels[4], const int nLevels[4]);
OvkResult ovkiLUT_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, const int32_t* const pValues[3], const int32_t* const pLevels[3], const int nLevels[3]);
OvkResult ovkiLUT_16s_C1IR(int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const int32_t* pValues, const int32_t* pLevels, int nLevels);
OvkResult ovkiLUT_16s_C3IR(int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const int32_t* const pValues[3], const int32_t* const pLevels[3], const int nLevels[3]);
OvkResult ovkiLUT_16s_C4IR(int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const int32_t* const pValues[4], const int32_t* const pLevels[4], const int nLevels[4]);
OvkResult ovkiLUT_16s_AC4IR(int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const int32_t* const pValues[3], const int32_t* const pLevels[3], const int nLevels[3]);
/* The level above the largest pixel is 65536 here. A last level of 65535 would leave pixels of
   65535 unchanged while 65534 is still replaced. */
OvkResult ovkiLUT_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, const int32_t* pValues, const int32_t* pLevels, int nLevels);
OvkResult ovkiLUT_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, const int32_t* const pValues[3], const int32_t* const pLevels[3], const int nLevels[3]);
OvkResult ovkiLUT_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, const int32_t* const pValues[4], const int32_t* const pLevels[4], const int nLevels[4]);
OvkResult ovkiLUT_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, const int32_t* const pValues[3], const int32_t* const pLevels[3], const int nLevels[3]);
OvkResult ovkiLUT_16u_C1IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const int32_t* pValues, const int32_t* pLevels, int nLevels);
OvkResult ovkiLUT_16u_C3IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const int32_t* const pValues[3], const int32_t* const pLevels[3], const int nLevels[3]);
OvkResult ovkiLUT_16u_C4IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const int32_t* const pValues[4], const int32_t* const pLevels[4], const int nLevels[4]);
OvkResult ovkiLUT_16u_AC4IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const int32_t* const pValues[3], const int32_t* const pLevels[3], const int nLevels[3]);

/* Here the last value counts, as the end of the last line, though no pixel reaches it. To invert
   bytes take the levels {0, 256} and the values {255, -1}: the slope is -1, so 0 gives 255 and 255
   gives 0. With {0, 255} and {255, 0}, white would stay white. */
OvkResult ovkiLUT_Linear_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, const int32_t* pValues, const int32_t* pLevels, int nLevels);
/* Rounding comes after the line has been evaluated: with the levels {0, 3} and the values {0, 10},
   a 1 gives 3.33 and becomes 3, and a 2 gives 6.67 and becomes 7. */
OvkResult ovkiLUT_Linear_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, const int32_t* const pValues[3], const int32_t* const pLevels[3], const int nLevels[3]);
OvkResult ovkiLUT_Linear_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, const int32_t* const pValues[4], const int32_t* const pLevels[4], const int nLevels[4]);
OvkResult ovkiLUT_Linear_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, const int32_t* const pValues[3], const int32_t* const pLevels[3], const int nLevels[3]);
/* Two equal levels make a jump in the curve. With the levels {0, 128, 128, 256} and the values {0,
   0, 255, 255}, 127 lies on the first line and becomes 0, while 128 lies on the last one and
   becomes 255; the empty interval between them holds no pixel. */
OvkResult ovkiLUT_Linear_8u_C1IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const int32_t* pValues, const int32_t* pLevels, int nLevels);
OvkResult ovkiLUT_Linear_8u_C3IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const int32_t* const pValues[3], const int32_t* const pLevels[3], const int nLevels[3]);
OvkResult ovkiLUT_Linear_8u_C4IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const int32_t* const pValues[4], const int32_t* const pLevels[4], const int nLevels[4]);
OvkResult ovkiLUT_Linear_8u_AC4IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const int32_t* const pValues[3], const int32_t* const pLevels[3], const int nLevels[3]);
/* The open upper end matters for images from 0 to 1. With the levels {0, 1} and the values {0,
   255}, 0.5 becomes 127.5 but 1 stays 1. With {0, 1, +infinity} and {0, 255, 255}, 1 and all
   finite values above it become 255. */
OvkResult ovkiLUT_Linear_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, const float* pValues, const float* pLevels, int nLevels);
OvkResult ovkiLUT_Linear_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, const float* const pValues[3], const float* const pLevels[3], const int nLevels[3]);
OvkResult ovkiLUT_Linear_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, const float* const pValues[4], const float* const pLevels[4], const int nLevels[4]);
OvkResult ovkiLUT_Linear_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, const float* const pValues[3], const float* const pLevels[3], const int nLevels[3]);
/* Unlike LUT_32f, this may return ovkErrNoMemory, so a caller that moves from steps to lines has
   one more status to handle. */
OvkResult ovkiLUT_Linear_32f_C1IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize, const float* pValues, const float* pLevels, int nLevels);
OvkResult ovkiLUT_Linear_32f_C3IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize, const float* const pValues[3], const float* const pLevels[3], const int nLevels[3]);
OvkResult ovkiLUT_Linear_32f_C4IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize, const float* const pValues[4], const float* const pLevels[4], const int nLevels[4]);
OvkResult ovkiLUT_Linear_32f_AC4IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize, const float* const pValues[3], const float* const pLevels[3], const int nLevels[3]);
/* Values may lie beyond the pixel type as well as levels. The levels {-32768, 0, 32768} with the
   values {32768, 0, 32768} give the absolute value: -100 becomes 100, and -32768 gives 32768,
   which is held at 32767. */
OvkResult ovkiLUT_Linear_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, const int32_t* pValues, const int32_t* pLevels, int nLevels);
OvkResult ovkiLUT_Linear_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, const int32_t* const pValues[3], const int32_t* const pLevels[3], const int nLevels[3]);
OvkResult ovkiLUT_Linear_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, const int32_t* const pValues[4], const int32_t* const pLevels[4], const int nLevels[4]);
OvkResult ovkiLUT_Linear_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, const int32_t* const pValues[3], const int32_t* const pLevels[3], const int nLevels[3]);
OvkResult ovkiLUT_Linear_16s_C1IR(int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const int32_t* pValues, const int32_t* pLevels, int nLevels);
OvkResult ovkiLUT_Linear_16s_C3IR(int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const int32_t* const pValues[3], const int32_t* const pLevels[3], const int nLevels[3]);
OvkResult ovkiLUT_Linear_16s_C4IR(int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const int32_t* const pValues[4], const int32_t* const pLevels[4], const int nLevels[4]);
OvkResult ovkiLUT_Linear_16s_AC4IR(int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const int32_t* const pValues[3], const int32_t* const pLevels[3], const int nLevels[3]);
/* To spread 12 bits over 16, take the levels {0, 4096} and the values {0, 65536}, a slope of 16:
   4095 becomes 65520. Pixels of 4096 and more are not touched, so a stray one ends up darker than
   its neighbours. */
OvkResult ovkiLUT_Linear_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, const int32_t* pValues, const int32_t* pLevels, int nLevels);
OvkResult ovkiLUT_Linear_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, const int32_t* const pValues[3], const int32_t* const pLevels[3], const int nLevels[3]);
OvkResult ovkiLUT_Linear_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, const int32_t* const pValues[4], const int32_t* const pLevels[4], const int nLevels[4]);
OvkResult ovkiLUT_Linear_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, const int32_t* const pValues[3], const int32_t* const pLevels[3], const int nLevels[3]);
OvkResult ovkiLUT_Linear_16u_C1IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const int32_t* pValues, const int32_t* pLevels, int nLevels);
OvkResult ovkiLUT_Linear_16u_C3IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const int32_t* const pValues[3], const int32_t* const pLevels[3], const int nLevels[3]);
OvkResult ovkiLUT_Linear_16u_C4IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const int32_t* const pValues[4], const int32_t* const pLevels[4], const int nLevels[4]);
OvkResult ovkiLUT_Linear_16u_AC4IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const int32_t* const pValues[3], const int32_t* const pLevels[3], const int nLevels[3]);

/* At either end of the table the four points cannot lie evenly around the interval. With the
   levels {0, 64, 128, 192, 256}, the first two intervals use the points at 0 to 192 and the last
   two those at 64 to 256. The curve passes through all points, but its slope may jump at 128,
   where the four change. */
OvkResult ovkiLUT_Cubic_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, const int32_t* pValues, const int32_t* pLevels, int nLevels);
/* One short channel changes the others too: with 5, 3 and 5 levels all three are done with
   straight lines. To keep the curves, give the short channel a fourth level. */
OvkResult ovkiLUT_Cubic_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, const int32_t* const pValues[3], const int32_t* const pLevels[3], const int nLevels[3]);
OvkResult ovkiLUT_Cubic_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, const int32_t* const pValues[4], const int32_t* const pLevels[4], const int nLevels[4]);
OvkResult ovkiLUT_Cubic_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, const int32_t* const pValues[3], const int32_t* const pLevels[3], const int nLevels[3]);
/* The levels must differ because the cubic divides by their distances. With the levels {0, 10, 20,
   30} and the values {0, 1, 8, 27}, the curve is (v / 10) cubed: 15 gives 3.375 and becomes 3, and
   25 gives 15.625 and becomes 16. */
OvkResult ovkiLUT_Cubic_8u_C1IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const int32_t* pValues, const int32_t* pLevels, int nLevels);
OvkResult ovkiLUT_Cubic_8u_C3IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const int32_t* const pValues[3], const int32_t* const pLevels[3], const int nLevels[3]);
OvkResult ovkiLUT_Cubic_8u_C4IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const int32_t* const pValues[4], const int32_t* const pLevels[4], const int nLevels[4]);
OvkResult ovkiLUT_Cubic_8u_AC4IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const int32_t* const pValues[3], const int32_t* const pLevels[3], const int nLevels[3]);
/* The curve can leave the range of its values. With the levels {0, 64, 128, 192} and the values
   {0, 0, 255, 255}, a pixel of 32 gives -0.25 * 255 = -63.75, so -64, and one of 160 gives 1.25 *
   255 = 318.75, so 319. Where that must not happen, use LUT_Linear. */
OvkResult ovkiLUT_Cubic_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, const int32_t* pValues, const int32_t* pLevels, int nLevels);
OvkResult ovkiLUT_Cubic_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, const int32_t* const pValues[3], const int32_t* const pLevels[3], const int nLevels[3]);
OvkResult ovkiLUT_Cubic_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, const int32_t* const pValues[4], const int32_t* const pLevels[4], const int nLevels[4]);
OvkResult ovkiLUT_Cubic_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, const int32_t* const pValues[3], const int32_t* const pLevels[3], const int nLevels[3]);
OvkResult ovkiLUT_Cubic_16s_C1IR(int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const int32_t* pValues, const int32_t* pLevels, int nLevels);
OvkResult ovkiLUT_Cubic_16s_C3IR(int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const int32_t* const pValues[3], const int32_t* const pLevels[3], const int nLevels[3]);
OvkResult ovkiLUT_Cubic_16s_C4IR(int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const int32_t* const pValues[4], const int32_t* const pLevels[4], const int nLevels[4]);
OvkResult ovkiLUT_Cubic_16s_AC4IR(int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const int32_t* const pValues[3], const int32_t* const pLevels[3], const int nLevels[3]);
/* With the same table as for 16s, the dip below 0 is held at 0 here, but the peak of 319 remains,
   since it is well within 16 bits. Being held within the type is thus no guard against overshoot. */
OvkResult ovkiLUT_Cubic_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, const int32_t* pValues, const int32_t* pLevels, int nLevels);
OvkResult ovkiLUT_Cubic_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, const int32_t* const pValues[3], const int32_t* const pLevels[3], const int nLevels[3]);
OvkResult ovkiLUT_Cubic_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, const int32_t* const pValues[4], const int32_t* const pLevels[4], const int nLevels[4]);
OvkResult ovkiLUT_Cubic_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, const int32_t* const pValues[3], const int32_t* const pLevels[3], const int nLevels[3]);
OvkResult ovkiLUT_Cubic_16u_C1IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const int32_t* pValues, const int32_t* pLevels, int nLevels);
OvkResult ovkiLUT_Cubic_16u_C3IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const int32_t* const pValues[3], const int32_t* const pLevels[3], const int nLevels[3]);
OvkResult ovkiLUT_Cubic_16u_C4IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const int32_t* const pValues[4], const int32_t* const pLevels[4], const int nLevels[4]);
OvkResult ovkiLUT_Cubic_16u_AC4IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const int32_t* const pValues[3], const int32_t* const pLevels[3], const int nLevels[3]);
/* Nothing is rounded or held here, so that table gives -63.75 and 318.75 as they are. The open
   ends of LUT_Linear do not carry over: an infinite level spoils every interval that has it among
   its four points, so choose finite levels beyond the largest pixels. */
OvkResult ovkiLUT_Cubic_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, const float* pValues, const float* pLevels, int nLevels);
OvkResult ovkiLUT_Cubic_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, const float* const pValues[3], const float* const pLevels[3], const int nLevels[3]);
OvkResult ovkiLUT_Cubic_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, const float* const pValues[4], const float* const pLevels[4], const int nLevels[4]);
OvkResult ovkiLUT_Cubic_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, const float* const pValues[3], const float* const pLevels[3], const int nLevels[3]);
/* A repeated call works on replaced values, not on the first ones, so trying out several curves
   needs the form with a separate destination. */
OvkResult ovkiLUT_Cubic_32f_C1IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize, const float* pValues, const float* pLevels, int nLevels);
OvkResult ovkiLUT_Cubic_32f_C3IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize, const float* const pValues[3], const float* const pLevels[3], const int nLevels[3]);
OvkResult ovkiLUT_Cubic_32f_C4IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize, const float* const pValues[4], const float* const pLevels[4], const int nLevels[4]);
/* Three entries are read from each array, so the arrays of a C4 call can be passed too; their
   fourth entry is then without effect. */
OvkResult ovkiLUT_Cubic_32f_AC4IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize, const float* const pValues[3], const float* const pLevels[3], const int nLevels[3]);

#ifdef __cplusplus
}
#endif

#endif
