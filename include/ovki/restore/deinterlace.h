/* Makes one picture of the two fields of an interlaced frame. The even rows are copied. A pixel of an odd row, with s[k] for the
   pixel k rows below it, becomes

       (s[-3] + 7 s[-1] + 7 s[1] + s[3] + detail) / 16,   where detail = 8 s[0] - 4 s[-2] - 4 s[2],

   with halves rounded up, and held within 0 to 255. Where |detail| is below the threshold it is also held between s[-1] and s[1]:
   never with a threshold of 0, always with one above 2040.

   Nothing is read around the region: the nearest row of the same field stands for one that is missing. Source and destination may
   not overlap.

   Returns ovkErrNullPointer or ovkErrSize (a width below 1, a height that is odd or below 8). */
#ifndef OVKI_DEINTERLACE_H
#define OVKI_DEINTERLACE_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

OvkResult ovkiDeinterlaceFilterCAVT_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, uint16_t threshold, OvkSize2D roiSize);

#ifdef __cplusplus
}
#endif

#endif
