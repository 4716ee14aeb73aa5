/* Shrinks an image along its rows or its columns by a fixed fraction, through a low-pass filter of 7 to 10 pixels. The sums are
   exact; halves are rounded up, and results are held within 0 to 255. For any other size, see resize/interpolate.h, which compares
   the ways to resize.

   The size is that of the source. Every whole group of it gives its share of the destination, 3 pixels for 5, say; pixels that are
   left over give none, and where no group fits, nothing is read or written. Source and destination may not overlap. The pixels lie
   where those of a resize do, but with ovkKeep3of5 1/6 of a source pixel nearer to the origin. Along the axis, so many pixels are
   read around the groups:

                ovkKeep1of2   ovkKeep3of5   the others
       before   4             4             3
       behind   4             3             3

   Returns ovkErrNullPointer, ovkErrStep (a step below 1), ovkErrSize (a width or height below 1) or ovkErrDecimateFraction. */
#ifndef OVKI_DECIMATE_H
#define OVKI_DECIMATE_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

typedef int32_t OvkDecimateFraction;
enum { ovkKeep1of2 = 0, ovkKeep3of5 = 1, ovkKeep2of3 = 2, ovkKeep7of10 = 3, ovkKeep3of4 = 4 };

OvkResult ovkiDecimateFilterRow_8u_C1R(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, uint8_t* pDst, int dstStep, OvkDecimateFraction fraction);
OvkResult ovkiDecimateFilterColumn_8u_C1R(const uint8_t* pSrc, int srcStep, OvkSize2D srcRoiSize, uint8_t* pDst, int dstStep, OvkDecimateFraction fraction);

#ifdef __cplusplus
}
#endif

#endif
