/* Counts how many pixels lie between given levels.

   Of nLevels levels, pHist gets nLevels - 1 counts: count k is the number of pixels with pLevels[k] <= pixel < pLevels[k + 1]. So a
   pixel at the last level or above is not counted, nor is NaN: to count all bytes singly takes 257 levels, from 0 to 256. Levels
   need not rise: every count keeps to its own two, and is 0 where the second is not above the first. A count stops at 2^31 - 1.
   pHist and pLevels may not overlap.

   HistogramRange takes the levels from the caller. HistogramEven writes them first: from lowerLevel to upperLevel in equal steps,
   of which the first are longer by 1 where the distance can't be divided evenly. (Where upperLevel lies below lowerLevel by less
   than the number of steps, all levels are lowerLevel.)

   Of several channels each has its own counts, levels and limits: the arguments are arrays with one entry for every channel, three
   for AC4, whose alpha is not counted.

   Returns ovkErrNullPointer, ovkErrSize (a width or height below 1), ovkErrStep (below 1) or ovkErrHistogramLevels (less than 2
   levels); several channels have their pointers and numbers of levels checked first, one channel after the other. Counting 16u
   and 16s takes memory, except in small images: without it the result is ovkErrNoMemory, and all counts are 0. */
#ifndef OVKI_HISTOGRAM_H
#define OVKI_HISTOGRAM_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

OvkResult ovkiHistogramRange_8u_C1R(const uint8_t* pSrc, int srcStep, OvkSize2D roiSize, int* pHist, const int* pLevels, int nLevels);
OvkResult ovkiHistogramRange_8u_C3R(const uint8_t* pSrc, int srcStep, OvkSize2D roiSize, int* const pHist[3], const int* const pLevels[3], const int nLevels[3]);
OvkResult ovkiHistogramRange_8u_C4R(const uint8_t* pSrc, int srcStep, OvkSize2D roiSize, int* const pHist[4], const int* const pLevels[4], const int nLevels[4]);
OvkResult ovkiHistogramRange_8u_AC4R(const uint8_t* pSrc, int srcStep, OvkSize2D roiSize, int* const pHist[3], const int* const pLevels[3], const int nLevels[3]);
OvkResult ovkiHistogramRange_16u_C1R(const uint16_t* pSrc, int srcStep, OvkSize2D roiSize, int* pHist, const int* pLevels, int nLevels);
OvkResult ovkiHistogramRange_16u_C3R(const uint16_t* pSrc, int srcStep, OvkSize2D roiSize, int* const pHist[3], const int* const pLevels[3], const int nLevels[3]);
OvkResult ovkiHistogramRange_16u_C4R(const uint16_t* pSrc, int srcStep, OvkSize2D roiSize, int* const pHist[4], const int* const pLevels[4], const int nLevels[4]);
OvkResult ovkiHistogramRange_16u_AC4R(const uint16_t* pSrc, int srcStep, OvkSize2D roiSize, int* const pHist[3], const int* const pLevels[3], const int nLevels[3]);
OvkResult ovkiHistogramRange_16s_C1R(const int16_t* pSrc, int srcStep, OvkSize2D roiSize, int* pHist, const int* pLevels, int nLevels);
OvkResult ovkiHistogramRange_16s_C3R(const int16_t* pSrc, int srcStep, OvkSize2D roiSize, int* const pHist[3], const int* const pLevels[3], const int nLevels[3]);
OvkResult ovkiHistogramRange_16s_C4R(const int16_t* pSrc, int srcStep, OvkSize2D roiSize, int* const pHist[4], const int* const pLevels[4], const int nLevels[4]);
OvkResult ovkiHistogramRange_16s_AC4R(const int16_t* pSrc, int srcStep, OvkSize2D roiSize, int* const pHist[3], const int* const pLevels[3], const int nLevels[3]);
OvkResult ovkiHistogramRange_32f_C1R(const float* pSrc, int srcStep, OvkSize2D roiSize, int* pHist, const float* pLevels, int nLevels);
OvkResult ovkiHistogramRange_32f_C3R(const float* pSrc, int srcStep, OvkSize2D roiSize, int* const pHist[3], const float* const pLevels[3], const int nLevels[3]);
OvkResult ovkiHistogramRange_32f_C4R(const float* pSrc, int srcStep, OvkSize2D roiSize, int* const pHist[4], const float* const pLevels[4], const int nLevels[4]);
OvkResult ovkiHistogramRange_32f_AC4R(const float* pSrc, int srcStep, OvkSize2D roiSize, int* const pHist[3], const float* const pLevels[3], const int nLevels[3]);
OvkResult ovkiHistogramEven_8u_C1R(const uint8_t* pSrc, int srcStep, OvkSize2D roiSize, int* pHist, int* pLevels, int nLevels, int lowerLevel, int upperLevel);
OvkResult ovkiHistogramEven_8u_C3R(const uint8_t* pSrc, int srcStep, OvkSize2D roiSize, int* const pHist[3], int* const pLevels[3], const int nLevels[3], const int lowerLevel[3], const int upperLevel[3]);
OvkResult ovkiHistogramEven_8u_C4R(const uint8_t* pSrc, int srcStep, OvkSize2D roiSize, int* const pHist[4], int* const pLevels[4], const int nLevels[4], const int lowerLevel[4], const int upperLevel[4]);
OvkResult ovkiHistogramEven_8u_AC4R(const uint8_t* pSrc, int srcStep, OvkSize2D roiSize, int* const pHist[3], int* const pLevels[3], const int nLevels[3], const int lowerLevel[3], const int upperLevel[3]);
OvkResult ovkiHistogramEven_16u_C1R(const uint16_t* pSrc, int srcStep, OvkSize2D roiSize, int* pHist, int* pLevels, int nLevels, int lowerLevel, int upperLevel);
OvkResult ovkiHistogramEven_16u_C3R(const uint16_t* pSrc, int srcStep, OvkSize2D roiSize, int* const pHist[3], int* const pLevels[3], const int nLevels[3], const int lowerLevel[3], const int upperLevel[3]);
OvkResult ovkiHistogramEven_16u_C4R(const uint16_t* pSrc, int srcStep, OvkSize2D roiSize, int* const pHist[4], int* const pLevels[4], const int nLevels[4], const int lowerLevel[4], const int upperLevel[4]);
OvkResult ovkiHistogramEven_16u_AC4R(const uint16_t* pSrc, int srcStep, OvkSize2D roiSize, int* const pHist[3], int* const pLevels[3], const int nLevels[3], const int lowerLevel[3], const int upperLevel[3]);
OvkResult ovkiHistogramEven_16s_C1R(const int16_t* pSrc, int srcStep, OvkSize2D roiSize, int* pHist, int* pLevels, int nLevels, int lowerLevel, int upperLevel);
OvkResult ovkiHistogramEven_16s_C3R(const int16_t* pSrc, int srcStep, OvkSize2D roiSize, int* const pHist[3], int* const pLevels[3], const int nLevels[3], const int lowerLevel[3], const int upperLevel[3]);
OvkResult ovkiHistogramEven_16s_C4R(const int16_t* pSrc, int srcStep, OvkSize2D roiSize, int* const pHist[4], int* const pLevels[4], const int nLevels[4], const int lowerLevel[4], const int upperLevel[4]);
OvkResult ovkiHistogramEven_16s_AC4R(const int16_t* pSrc, int srcStep, OvkSize2D roiSize, int* const pHist[3], int* const pLevels[3], const int nLevels[3], const int lowerLevel[3], const int upperLevel[3]);

#ifdef __cplusplus
}
#endif

#endif
