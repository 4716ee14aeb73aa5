/* Counts the pixels whose value lies in a range.

   CountInRange writes to pCounts, for each channel, how many pixels lie between lowerBound and upperBound, both included. There is
   one count and one pair of bounds for one channel, and an array with one for each channel otherwise. AC4 leaves alpha out. A count
   beyond an int is held at INT_MAX.

   NaN is never counted. A lower bound of NaN is no bound, and under an upper bound of NaN nothing is counted.

   Returns ovkErrNullPointer, ovkErrStep (a step below 1), ovkErrSize (a width or height below 1) or ovkErrBoundsOrder (a lower
   bound above the upper one). */
#ifndef OVKI_COUNT_H
#define OVKI_COUNT_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

OvkResult ovkiCountInRange_8u_C1R(const uint8_t* pSrc, int srcStep, OvkSize2D roiSize, int* pCounts, uint8_t lowerBound, uint8_t upperBound);
OvkResult ovkiCountInRange_8u_C3R(const uint8_t* pSrc, int srcStep, OvkSize2D roiSize, int* pCounts, const uint8_t lowerBound[3], const uint8_t upperBound[3]);
OvkResult ovkiCountInRange_8u_AC4R(const uint8_t* pSrc, int srcStep, OvkSize2D roiSize, int* pCounts, const uint8_t lowerBound[3], const uint8_t upperBound[3]);
OvkResult ovkiCountInRange_32f_C1R(const float* pSrc, int srcStep, OvkSize2D roiSize, int* pCounts, float lowerBound, float upperBound);
OvkResult ovkiCountInRange_32f_C3R(const float* pSrc, int srcStep, OvkSize2D roiSize, int* pCounts, const float lowerBound[3], const float upperBound[3]);
OvkResult ovkiCountInRange_32f_AC4R(const float* pSrc, int srcStep, OvkSize2D roiSize, int* pCounts, const float lowerBound[3], const float upperBound[3]);

#ifdef __cplusplus
}
#endif

#endif
