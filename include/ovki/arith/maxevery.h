/* Combines two images to the larger or the smaller of both elements at every place.

   MaxEvery leaves in pSrcDst the larger of pSrc and pSrcDst, MinEvery the smaller. Of floats, the element of pSrcDst stays
   where either is NaN or both are 0.

   Together they find the median of several images. This sorts the images in place, pixel by pixel, up to the middle one:

       for (int i = 0; i <= count / 2; ++i)
           for (int j = i + 1; j < count; ++j) {
               ovkiCopy_8u_C1R(image[i], step, spare, step, size);
               ovkiMinEvery_8u_C1IR(image[j], step, image[i], step, size);
               ovkiMaxEvery_8u_C1IR(spare, step, image[j], step, size);
           }

   Then image[count / 2] is the median; of an even count, the upper of the middle two. Eight images take 25 pairs this way, and 19
   in a sorting network.

   Returns ovkErrNullPointer, ovkErrSize (a width or height below 1) or ovkErrStep (a step below 1). */
#ifndef OVKI_MAXEVERY_H
#define OVKI_MAXEVERY_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

OvkResult ovkiMaxEvery_8u_C1IR(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMaxEvery_8u_C3IR(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMaxEvery_8u_C4IR(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMaxEvery_8u_AC4IR(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMaxEvery_16u_C1IR(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMaxEvery_16u_C3IR(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMaxEvery_16u_C4IR(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMaxEvery_16u_AC4IR(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMaxEvery_16s_C1IR(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMaxEvery_16s_C3IR(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMaxEvery_16s_C4IR(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMaxEvery_16s_AC4IR(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMaxEvery_32f_C1IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMaxEvery_32f_C3IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMaxEvery_32f_C4IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMaxEvery_32f_AC4IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMinEvery_8u_C1IR(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMinEvery_8u_C3IR(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMinEvery_8u_C4IR(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMinEvery_8u_AC4IR(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMinEvery_16u_C1IR(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMinEvery_16u_C3IR(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMinEvery_16u_C4IR(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMinEvery_16u_AC4IR(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMinEvery_16s_C1IR(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMinEvery_16s_C3IR(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMinEvery_16s_C4IR(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMinEvery_16s_AC4IR(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMinEvery_32f_C1IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMinEvery_32f_C3IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMinEvery_32f_C4IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMinEvery_32f_AC4IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, OvkSize2D roiSize);

#ifdef __cplusplus
}
#endif

#endif
