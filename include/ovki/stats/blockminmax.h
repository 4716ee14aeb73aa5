/* Cuts an image into blocks and finds the smallest and the largest element of each, and of the whole image.

   blockSize tells the size of a block; where the image is no multiple of it, the last blocks of a row and of a column hold what is
   left. The results for the blocks are two small images, pBlockMin and pBlockMax, with one element for each block. They may not
   overlap. Of 32f elements, which NaN or which sign of 0 comes out depends on their places; equal images give equal results. A NaN
   can hide any other element of its block and of the image: ovkiMinIndx and ovkiMaxIndx pass over NaN.

   For the bounding rectangle of a mask, take blocks of {1, height} and of {width, 1}: pBlockMax tells which columns and which rows
   have anything set.

   Returns ovkErrNullPointer, ovkErrSize (a width or height of image or block below 1) or ovkErrStep (a step shorter than the row
   that it has to hold). */
#ifndef OVKI_BLOCKMINMAX_H
#define OVKI_BLOCKMINMAX_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

OvkResult ovkiBlockMinMax_8u_C1R(const uint8_t* pSrc, int srcStep, OvkSize2D srcSize, uint8_t* pBlockMin, int blockMinStep, uint8_t* pBlockMax, int blockMaxStep, OvkSize2D blockSize, uint8_t* pMin, uint8_t* pMax);
OvkResult ovkiBlockMinMax_16u_C1R(const uint16_t* pSrc, int srcStep, OvkSize2D srcSize, uint16_t* pBlockMin, int blockMinStep, uint16_t* pBlockMax, int blockMaxStep, OvkSize2D blockSize, uint16_t* pMin, uint16_t* pMax);
OvkResult ovkiBlockMinMax_16s_C1R(const int16_t* pSrc, int srcStep, OvkSize2D srcSize, int16_t* pBlockMin, int blockMinStep, int16_t* pBlockMax, int blockMaxStep, OvkSize2D blockSize, int16_t* pMin, int16_t* pMax);
OvkResult ovkiBlockMinMax_32f_C1R(const float* pSrc, int srcStep, OvkSize2D srcSize, float* pBlockMin, int blockMinStep, float* pBlockMax, int blockMaxStep, OvkSize2D blockSize, float* pMin, float* pMax);

#ifdef __cplusplus
}
#endif

#endif
