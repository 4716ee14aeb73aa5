/* Finds the level that separates dark from light.

   ComputeThreshold_Otsu writes to pThreshold the grey value that splits the pixels into the two classes with the largest variance
   between them (Otsu's method): those up to and including it, and those above. Of values that make the same classes it is the
   lowest; of different classes with the same variance, either may win. A class of fewer than 1 in 2^23 pixels is not seen. Where
   all pixels are equal, it is 0. ovkiCompareC with ovkCompareGreater then makes the dark class black and the other white.

   Returns ovkErrNullPointer, ovkErrSize (a width or height below 1) or ovkErrStep (a step shorter than a row). */
#ifndef OVKI_OTSU_H
#define OVKI_OTSU_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

OvkResult ovkiComputeThreshold_Otsu_8u_C1R(const uint8_t* pSrc, int srcStep, OvkSize2D roiSize, uint8_t* pThreshold);

#ifdef __cplusplus
}
#endif

#endif
