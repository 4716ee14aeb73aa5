/* Packs the spectrum of a real image, and unpacks it. Half of such a spectrum mirrors the other half: with u across and v down,
   F(u, v) is the conjugate of F((W - u) mod W, (H - v) mod H). So W x H real numbers hold all of it. The real Fourier transforms
   (transform/fourier.h) write and read this packed layout, each channel for itself:

       re F(0,0)   re F(1,0)   im F(1,0)   ...   re F(W/2,0)
       re F(0,1)   re F(1,1)   im F(1,1)   ...   re F(W/2,1)
       im F(0,1)   re F(1,2)   im F(1,2)   ...   im F(W/2,1)
       ...
       re F(0,H/2) re F(1,H-1) im F(1,H-1) ...   re F(W/2,H/2)

   Row v has F(1, v) to F((W - 1) / 2, v) from its second pixel on. The first column has F(0, 0) and then the pairs of F(0, 1) to
   F(0, (H - 1) / 2); only an even height leaves room for F(0, H/2) below them. Only an even width has the last column shown.

   CplxExtendToPack copies these values bit for bit, and reads no others. PackToCplxExtend writes all W x H complex values. It
   conjugates a float as 0 - im, so a mirrored zero is +0; the lowest integer becomes the highest. The images may not overlap.

   Returns ovkErrNullPointer, ovkErrSize (a width or height below 1) or ovkErrStep (a step below 1). */
#ifndef OVKI_COMPLEX_PACK_H
#define OVKI_COMPLEX_PACK_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

OvkResult ovkiCplxExtendToPack_16sc16s_C1R(const Ovk16sc* pSrc, int srcStep, OvkSize2D srcSize, int16_t* pDst, int dstStep);
OvkResult ovkiCplxExtendToPack_16sc16s_C3R(const Ovk16sc* pSrc, int srcStep, OvkSize2D srcSize, int16_t* pDst, int dstStep);
OvkResult ovkiCplxExtendToPack_32sc32s_C1R(const Ovk32sc* pSrc, int srcStep, OvkSize2D srcSize, int32_t* pDst, int dstStep);
OvkResult ovkiCplxExtendToPack_32sc32s_C3R(const Ovk32sc* pSrc, int srcStep, OvkSize2D srcSize, int32_t* pDst, int dstStep);
OvkResult ovkiCplxExtendToPack_32fc32f_C1R(const Ovk32fc* pSrc, int srcStep, OvkSize2D srcSize, float* pDst, int dstStep);
OvkResult ovkiCplxExtendToPack_32fc32f_C3R(const Ovk32fc* pSrc, int srcStep, OvkSize2D srcSize, float* pDst, int dstStep);

OvkResult ovkiPackToCplxExtend_32s32sc_C1R(const int32_t* pSrc, OvkSize2D srcSize, int srcStep, Ovk32sc* pDst, int dstStep);
OvkResult ovkiPackToCplxExtend_32f32fc_C1R(const float* pSrc, OvkSize2D srcSize, int srcStep, Ovk32fc* pDst, int dstStep);

#ifdef __cplusplus
}
#endif

#endif
