/* Mirrors an image: reverses the order of its rows, of the pixels in every row, or of both. The order of the channels in a pixel
   stays.

   Elements are moved as bits. AC4 moves the colours and leaves the destination's alpha as it is; in place, every pixel keeps
   its alpha.

   Returns ovkErrNullPointer, ovkErrSize (a width or height below 1), ovkErrMirrorAxis, or ovkErrSize for a height of 1 where
   the order of the rows is reversed and for a width of 1 where the order of the pixels is. */
#ifndef OVKI_MIRROR_H
#define OVKI_MIRROR_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

/* What is reversed. */
typedef int32_t OvkMirrorAxis;
enum {
    ovkMirrorTopBottom = 0, /* the order of the rows: the image turns upside down */
    ovkMirrorLeftRight = 1, /* the order of the pixels in every row */
    ovkMirrorBoth = 2       /* both: the image turns by 180 degrees */
};

OvkResult ovkiMirror_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkMirrorAxis axis);
OvkResult ovkiMirror_8u_C1IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, OvkMirrorAxis axis);
OvkResult ovkiMirror_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkMirrorAxis axis);
OvkResult ovkiMirror_8u_C3IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, OvkMirrorAxis axis);
OvkResult ovkiMirror_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkMirrorAxis axis);
OvkResult ovkiMirror_8u_C4IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, OvkMirrorAxis axis);
OvkResult ovkiMirror_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkMirrorAxis axis);
OvkResult ovkiMirror_8u_AC4IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, OvkMirrorAxis axis);
OvkResult ovkiMirror_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMirrorAxis axis);
OvkResult ovkiMirror_16u_C1IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, OvkMirrorAxis axis);
OvkResult ovkiMirror_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMirrorAxis axis);
OvkResult ovkiMirror_16u_C3IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, OvkMirrorAxis axis);
OvkResult ovkiMirror_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMirrorAxis axis);
OvkResult ovkiMirror_16u_C4IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, OvkMirrorAxis axis);
OvkResult ovkiMirror_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMirrorAxis axis);
OvkResult ovkiMirror_16u_AC4IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, OvkMirrorAxis axis);
OvkResult ovkiMirror_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMirrorAxis axis);
OvkResult ovkiMirror_16s_C1IR(int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, OvkMirrorAxis axis);
OvkResult ovkiMirror_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMirrorAxis axis);
OvkResult ovkiMirror_16s_C3IR(int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, OvkMirrorAxis axis);
OvkResult ovkiMirror_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMirrorAxis axis);
OvkResult ovkiMirror_16s_C4IR(int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, OvkMirrorAxis axis);
OvkResult ovkiMirror_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkMirrorAxis axis);
OvkResult ovkiMirror_16s_AC4IR(int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, OvkMirrorAxis axis);
OvkResult ovkiMirror_32s_C1R(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, OvkSize2D roiSize, OvkMirrorAxis axis);
OvkResult ovkiMirror_32s_C1IR(int32_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, OvkMirrorAxis axis);
OvkResult ovkiMirror_32s_C3R(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, OvkSize2D roiSize, OvkMirrorAxis axis);
OvkResult ovkiMirror_32s_C3IR(int32_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, OvkMirrorAxis axis);
OvkResult ovkiMirror_32s_C4R(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, OvkSize2D roiSize, OvkMirrorAxis axis);
OvkResult ovkiMirror_32s_C4IR(int32_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, OvkMirrorAxis axis);
OvkResult ovkiMirror_32s_AC4R(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, OvkSize2D roiSize, OvkMirrorAxis axis);
OvkResult ovkiMirror_32s_AC4IR(int32_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, OvkMirrorAxis axis);
OvkResult ovkiMirror_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, OvkMirrorAxis axis);
OvkResult ovkiMirror_32f_C1IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize, OvkMirrorAxis axis);
OvkResult ovkiMirror_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, OvkMirrorAxis axis);
OvkResult ovkiMirror_32f_C3IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize, OvkMirrorAxis axis);
OvkResult ovkiMirror_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, OvkMirrorAxis axis);
OvkResult ovkiMirror_32f_C4IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize, OvkMirrorAxis axis);
OvkResult ovkiMirror_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, OvkMirrorAxis axis);
OvkResult ovkiMirror_32f_AC4IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize, OvkMirrorAxis axis);

#ifdef __cplusplus
}
#endif

#endif
