/* Complex elements in polar form: their magnitude sqrt(re^2 + im^2), their phase atan2(im, re) in radians, and the way back.

   Magnitude      Floats take the exact root of the rounded sum, or of one in double precision where that is too small or too
                  large for a float. Integers are the magnitude times 2^-scaleFactor, rounded to nearest with halves to even, and
                  held within the type's range.
   Phase          From -pi to pi with the sign of im, within 5 * 10^-7; that of 0 is 0. Integers are the phase times
                  2^-scaleFactor, rounded as the processor's mode says, and held within the type's range. At a scale factor of 0
                  they come from an estimate that may be 0.0711 off, and a real part of 0 gives 2 or -2 in every mode; from 3 on
                  they are 0. Below -28 (16sc) or -20 (32sc) they come from the phase in double precision and go to the nearest,
                  halves away from zero. Of 16uc, the last (width * channels) mod 4 elements of every row take the true phase: at a
                  scale factor of 0, (1000, 500) gives 0 there, and 1 elsewhere.
   MagnitudePack, The same for all W x H values of a packed spectrum (pack.h), as PackToCplxExtend gives them: a mirrored value
   PhasePack      with an imaginary part of 0 has the phase 0 or +pi. A mirrored magnitude is that of the stored value.
   PolarToCart    magnitude * (cos phase + i sin phase), from two planes of one step. Floats are off by up to 2 * 10^-7 * (1 +
                  |phase|) of the magnitude. An integer phase has phaseFixedPoint bits behind the point: 0 to 15 for 16sc, 0 to 31
                  for 32sc. Integer parts are computed in float (16sc) or double (32sc), rounded as the processor's mode says, and
                  held within their range.

   Source and destination may not overlap.

   Returns ovkErrNullPointer, ovkErrSize (a width or height below 1), ovkErrStep (a step below 1) or ovkErrSize
   (phaseFixedPoint). */
#ifndef OVKI_COMPLEX_POLAR_H
#define OVKI_COMPLEX_POLAR_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

OvkResult ovkiMagnitude_16sc16s_C1RSfs(const Ovk16sc* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMagnitude_16sc16s_C3RSfs(const Ovk16sc* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMagnitude_16uc16u_C1RSfs(const Ovk16uc* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMagnitude_16uc16u_C3RSfs(const Ovk16uc* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMagnitude_32sc32s_C1RSfs(const Ovk32sc* pSrc, int srcStep, int32_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMagnitude_32sc32s_C3RSfs(const Ovk32sc* pSrc, int srcStep, int32_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMagnitude_32fc32f_C1R(const Ovk32fc* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiMagnitude_32fc32f_C3R(const Ovk32fc* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);

OvkResult ovkiPhase_16sc16s_C1RSfs(const Ovk16sc* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiPhase_16sc16s_C3RSfs(const Ovk16sc* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiPhase_16uc16u_C1RSfs(const Ovk16uc* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiPhase_16uc16u_C3RSfs(const Ovk16uc* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiPhase_32sc32s_C1RSfs(const Ovk32sc* pSrc, int srcStep, int32_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiPhase_32sc32s_C3RSfs(const Ovk32sc* pSrc, int srcStep, int32_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiPhase_32fc32f_C1R(const Ovk32fc* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiPhase_32fc32f_C3R(const Ovk32fc* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);

OvkResult ovkiMagnitudePack_16s_C1RSfs(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMagnitudePack_16s_C3RSfs(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMagnitudePack_32s_C1RSfs(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMagnitudePack_32s_C3RSfs(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMagnitudePack_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiMagnitudePack_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);

OvkResult ovkiPhasePack_16s_C1RSfs(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiPhasePack_16s_C3RSfs(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiPhasePack_32s_C1RSfs(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiPhasePack_32s_C3RSfs(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiPhasePack_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiPhasePack_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);

OvkResult ovkiPolarToCart_16sc_C1R(const int16_t* pSrcMagn, const int16_t* pSrcPhase, int srcStep, int phaseFixedPoint, OvkSize2D roiSize, Ovk16sc* pDst, int dstStep);
OvkResult ovkiPolarToCart_16sc_C3R(const int16_t* pSrcMagn, const int16_t* pSrcPhase, int srcStep, int phaseFixedPoint, OvkSize2D roiSize, Ovk16sc* pDst, int dstStep);
OvkResult ovkiPolarToCart_32sc_C1R(const int32_t* pSrcMagn, const int32_t* pSrcPhase, int srcStep, int phaseFixedPoint, OvkSize2D roiSize, Ovk32sc* pDst, int dstStep);
OvkResult ovkiPolarToCart_32sc_C3R(const int32_t* pSrcMagn, const int32_t* pSrcPhase, int srcStep, int phaseFixedPoint, OvkSize2D roiSize, Ovk32sc* pDst, int dstStep);
OvkResult ovkiPolarToCart_32fc_C1R(const float* pSrcMagn, const float* pSrcPhase, int srcStep, OvkSize2D roiSize, Ovk32fc* pDst, int dstStep);
OvkResult ovkiPolarToCart_32fc_C3R(const float* pSrcMagn, const float* pSrcPhase, int srcStep, OvkSize2D roiSize, Ovk32fc* pDst, int dstStep);
OvkResult ovkiPolarToCart_32f32fc_P2C1R(const float* pSrcMagn, const float* pSrcPhase, int srcStep, Ovk32fc* pDst, int dstStep, OvkSize2D roiSize);

#ifdef __cplusplus
}
#endif

#endif
