/* Measures an image (Norm), the difference of two images (NormDiff), or that difference relative to the second image (NormRel: the
   norm of pSrc1 - pSrc2 divided by the norm of pSrc2).

   Inf is the largest magnitude, L1 the sum of the magnitudes, L2 the root of the sum of the squares. pValue gets one double for
   every channel: one for C1, three for C3 and AC4 (whose alpha is not looked at), four for C4.

   Integers are gathered exactly; only the L2 norm of 8u images wider than 32768 pixels is rounded on the way. For the L1 and L2
   norms of 32f images the hint chooses: ovkPreferAccuracy adds in double precision; any other value, the fast way, in single
   precision, where images of more than 65536 pixels are added in pieces, and the pieces in double precision. Equal images give
   equal norms wherever they lie in memory.

   A NaN can hide any other element from the Inf norm of a 32f channel. ovkiMinIndx and ovkiMaxIndx pass over NaN.

   Returns ovkErrNullPointer, ovkErrSize (a width or height below 1) or ovkErrStep (a step below 1; the L1 norm of a 16u image
   checks it before the pointers, other 16u functions before the size). NormRel returns ovkWarnZeroDivisor where a channel of
   pSrc2 is all 0; pValue then has the norms of the difference, of all channels. */
#ifndef OVKI_NORM_H
#define OVKI_NORM_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

/* Measures pixels through plain C functions: a call reads one image, or two under the same
   roiSize, and writes one double per channel through pValue. With C linkage there is no
   overloading, so the name itself carries the measure, the norm, the element type and the
   channels, and thereby how many doubles the caller must have room for; no argument states that
   room. The L1 and L2 functions for 32f are the only ones with a hint. Look at the result before
   pValue, since a relative norm can come back undivided. */
OvkResult ovkiNorm_Inf_8u_C1R(const uint8_t* pSrc, int srcStep, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNorm_Inf_8u_C3R(const uint8_t* pSrc, int srcStep, OvkSize2D roiSize, double* pValue);
/* The fourth channel counts like the others and goes to pValue[3], so an array of three doubles,
   enough for AC4, is too short here. */
OvkResult ovkiNorm_Inf_8u_C4R(const uint8_t* pSrc, int srcStep, OvkSize2D roiSize, double* pValue);
/* An opaque alpha of 255 would make a fourth norm 255 whatever the colours are. Here only
   pValue[0] to pValue[2] carry results. */
OvkResult ovkiNorm_Inf_8u_AC4R(const uint8_t* pSrc, int srcStep, OvkSize2D roiSize, double* pValue);
/* The magnitude of -32768 is 32768, which an int16_t cannot hold, so don't cast the result back to
   the element type. */
OvkResult ovkiNorm_Inf_16s_C1R(const int16_t* pSrc, int srcStep, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNorm_Inf_16s_C3R(const int16_t* pSrc, int srcStep, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNorm_Inf_16s_C4R(const int16_t* pSrc, int srcStep, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNorm_Inf_16s_AC4R(const int16_t* pSrc, int srcStep, OvkSize2D roiSize, double* pValue);
/* The lowest element, -2147483648, has the magnitude 2147483648, one more than int32_t can hold; a
   double has it exactly. */
OvkResult ovkiNorm_Inf_32s_C1R(const int32_t* pSrc, int srcStep, OvkSize2D roiSize, double* pValue);
/* There is no hint because nothing is added up: the largest magnitude is one of the elements
   without its sign, and every float fits a double exactly. */
OvkResult ovkiNorm_Inf_32f_C1R(const float* pSrc, int srcStep, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNorm_Inf_32f_C3R(const float* pSrc, int srcStep, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNorm_Inf_32f_C4R(const float* pSrc, int srcStep, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNorm_Inf_32f_AC4R(const float* pSrc, int srcStep, OvkSize2D roiSize, double* pValue);
/* Distances count without their sign: 10 against 20 gives 10, not the 246 of a wrapped byte. A
   result of 0 means that the two regions are equal. */
OvkResult ovkiNormDiff_Inf_8u_C1R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNormDiff_Inf_8u_C3R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNormDiff_Inf_8u_C4R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNormDiff_Inf_8u_AC4R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
/* The difference can be twice as wide as the type: 32767 against -32768 gives 65535. */
OvkResult ovkiNormDiff_Inf_16s_C1R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNormDiff_Inf_16s_C3R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNormDiff_Inf_16s_C4R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNormDiff_Inf_16s_AC4R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
/* Infinity minus infinity is NaN, so two images that are infinite at the same pixel bring a NaN
   into the difference though neither of them contains one. */
OvkResult ovkiNormDiff_Inf_32f_C1R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNormDiff_Inf_32f_C3R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNormDiff_Inf_32f_C4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNormDiff_Inf_32f_AC4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
/* The two maxima are taken apart and may come from different pixels. For pSrc1 = {10, 20} and
   pSrc2 = {12, 10} the largest difference is 10 and the largest element of pSrc2 is 12, which
   gives 0.833, whereas the largest ratio at a single pixel would be 10 / 10 = 1. */
OvkResult ovkiNormRel_Inf_8u_C1R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
/* One empty channel changes the meaning of all three values. With difference norms of 5, 5, 5 and
   norms of pSrc2 of 0, 10, 20, pValue gets 5, 5, 5 together with ovkWarnZeroDivisor, not 0.5 and
   0.25 for the last two. */
OvkResult ovkiNormRel_Inf_8u_C3R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
/* A fourth channel of pSrc2 that is 0 throughout, such as an unused alpha, is enough to bring the
   warning and leave the colours undivided. Use the AC4 form for such images. */
OvkResult ovkiNormRel_Inf_8u_C4R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNormRel_Inf_8u_AC4R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
/* The ratio is not limited to 1: 100 against -50 differs by 150, and 150 / 50 gives 3. */
OvkResult ovkiNormRel_Inf_16s_C1R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNormRel_Inf_16s_C3R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNormRel_Inf_16s_C4R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNormRel_Inf_16s_AC4R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
/* Only a channel that is 0 throughout counts as a zero divisor. A tiny one is still divided by: 1
   against 1e-30 gives about 1e30 and no warning. */
OvkResult ovkiNormRel_Inf_32f_C1R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNormRel_Inf_32f_C3R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNormRel_Inf_32f_C4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNormRel_Inf_32f_AC4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
/* Bytes have no sign, so this is the plain sum of the channel, the same number that ovkiSum_8u_C1R
   gives. */
OvkResult ovkiNorm_L1_8u_C1R(const uint8_t* pSrc, int srcStep, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNorm_L1_8u_C3R(const uint8_t* pSrc, int srcStep, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNorm_L1_8u_C4R(const uint8_t* pSrc, int srcStep, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNorm_L1_8u_AC4R(const uint8_t* pSrc, int srcStep, OvkSize2D roiSize, double* pValue);
/* Signs are dropped before adding: {-3, 3} gives 6, whereas its sum in sum.h is 0. */
OvkResult ovkiNorm_L1_16s_C1R(const int16_t* pSrc, int srcStep, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNorm_L1_16s_C3R(const int16_t* pSrc, int srcStep, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNorm_L1_16s_C4R(const int16_t* pSrc, int srcStep, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNorm_L1_16s_AC4R(const int16_t* pSrc, int srcStep, OvkSize2D roiSize, double* pValue);
/* Single precision holds whole numbers without gaps only up to 16777216; adding 1 to that leaves
   it as it is. Small elements can thus vanish beside a large partial sum, which ovkPreferAccuracy
   avoids up to far larger sums. A NaN makes the sum NaN, so unlike in the Inf norm it shows. */
OvkResult ovkiNorm_L1_32f_C1R(const float* pSrc, int srcStep, OvkSize2D roiSize, double* pValue, OvkPrecisionHint hint);
OvkResult ovkiNorm_L1_32f_C3R(const float* pSrc, int srcStep, OvkSize2D roiSize, double* pValue, OvkPrecisionHint hint);
OvkResult ovkiNorm_L1_32f_C4R(const float* pSrc, int srcStep, OvkSize2D roiSize, double* pValue, OvkPrecisionHint hint);
OvkResult ovkiNorm_L1_32f_AC4R(const float* pSrc, int srcStep, OvkSize2D roiSize, double* pValue, OvkPrecisionHint hint);
/* This is not the difference of two norms: {1, 5} and {5, 1} both have the L1 norm 6, but differ
   by 4 + 4 = 8. Divide by the number of pixels for the mean absolute error. */
OvkResult ovkiNormDiff_L1_8u_C1R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNormDiff_L1_8u_C3R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNormDiff_L1_8u_C4R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNormDiff_L1_8u_AC4R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
/* Keep the result in a double: 32769 pixels that differ by 65535 add up to 2147516415, already
   more than an int32_t can hold. */
OvkResult ovkiNormDiff_L1_16s_C1R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNormDiff_L1_16s_C3R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNormDiff_L1_16s_C4R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNormDiff_L1_16s_AC4R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
/* The hint governs the adding, not the precision of the input. Floats near 300 lie about 0.00003
   apart, so differences of that size are steps of the elements themselves. */
OvkResult ovkiNormDiff_L1_32f_C1R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue, OvkPrecisionHint hint);
OvkResult ovkiNormDiff_L1_32f_C3R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue, OvkPrecisionHint hint);
OvkResult ovkiNormDiff_L1_32f_C4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue, OvkPrecisionHint hint);
OvkResult ovkiNormDiff_L1_32f_AC4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue, OvkPrecisionHint hint);
/* Both sums are complete before the division. With {10, 20} against {12, 10} that is (2 + 10) /
   (12 + 10) = 0.545, not 0.583, the mean of the ratios of the single pixels; bright pixels of
   pSrc2 weigh more. */
OvkResult ovkiNormRel_L1_8u_C1R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNormRel_L1_8u_C3R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNormRel_L1_8u_C4R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNormRel_L1_8u_AC4R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
/* The divisor adds magnitudes, so a pSrc2 of {-5, 5} counts as 10 and brings no warning, though
   its plain sum is 0. */
OvkResult ovkiNormRel_L1_16s_C1R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNormRel_L1_16s_C3R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNormRel_L1_16s_C4R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNormRel_L1_16s_AC4R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
/* A NaN in pSrc2 gets into the difference as well as into the divisor, so that channel's quotient
   is NaN; one in pSrc1 does the same through the difference alone. */
OvkResult ovkiNormRel_L1_32f_C1R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue, OvkPrecisionHint hint);
OvkResult ovkiNormRel_L1_32f_C3R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue, OvkPrecisionHint hint);
OvkResult ovkiNormRel_L1_32f_C4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue, OvkPrecisionHint hint);
OvkResult ovkiNormRel_L1_32f_AC4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue, OvkPrecisionHint hint);
/* A row of 32768 pixels of 255 has squares adding up to 2130739200, just below 2^31. For the
   deviation in sum.h, {1, 3} has L2 * L2 = 10 and the mean 2, so sqrt(10 / 2 - 4) = 1. */
OvkResult ovkiNorm_L2_8u_C1R(const uint8_t* pSrc, int srcStep, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNorm_L2_8u_C3R(const uint8_t* pSrc, int srcStep, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNorm_L2_8u_C4R(const uint8_t* pSrc, int srcStep, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNorm_L2_8u_AC4R(const uint8_t* pSrc, int srcStep, OvkSize2D roiSize, double* pValue);
/* Exact gathering does not make the root exact: two pixels of 1 give the double nearest to
   sqrt(2). The square of -32768 is 2^30, so two such pixels already reach 2^31. */
OvkResult ovkiNorm_L2_16s_C1R(const int16_t* pSrc, int srcStep, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNorm_L2_16s_C3R(const int16_t* pSrc, int srcStep, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNorm_L2_16s_C4R(const int16_t* pSrc, int srcStep, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNorm_L2_16s_AC4R(const int16_t* pSrc, int srcStep, OvkSize2D roiSize, double* pValue);
/* The deviation is a small difference of large numbers, which is why the hint matters here. At a
   mean of 1000 and a deviation of 0.1 the mean square is 1000000.01, but floats of that size lie
   0.0625 apart. Squares also outgrow single precision early: that of 2e19 is 4e38, above the
   largest float. */
OvkResult ovkiNorm_L2_32f_C1R(const float* pSrc, int srcStep, OvkSize2D roiSize, double* pValue, OvkPrecisionHint hint);
OvkResult ovkiNorm_L2_32f_C3R(const float* pSrc, int srcStep, OvkSize2D roiSize, double* pValue, OvkPrecisionHint hint);
OvkResult ovkiNorm_L2_32f_C4R(const float* pSrc, int srcStep, OvkSize2D roiSize, double* pValue, OvkPrecisionHint hint);
OvkResult ovkiNorm_L2_32f_AC4R(const float* pSrc, int srcStep, OvkSize2D roiSize, double* pValue, OvkPrecisionHint hint);
/* Squared and divided by the number of pixels, this is the mean squared error: {1, 2} against {4,
   6} gives 5, so 25 / 2 = 12.5, and a PSNR of 10 * log10(255 * 255 / 12.5) = 37.2 dB. Equal images
   give 0, so test for that before dividing. */
OvkResult ovkiNormDiff_L2_8u_C1R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNormDiff_L2_8u_C3R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNormDiff_L2_8u_C4R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNormDiff_L2_8u_AC4R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
/* One pixel can contribute 65535 * 65535 = 4294836225, nearly 2^32, so anyone who changes the
   adding needs more than 32 bits from the second pixel on. */
OvkResult ovkiNormDiff_L2_16s_C1R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNormDiff_L2_16s_C3R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNormDiff_L2_16s_C4R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNormDiff_L2_16s_AC4R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
/* Squaring lets outliers dominate: 99 differences of 1 and one of 100 give sqrt(10099) = 100.5,
   where L1 gives 199 and Inf 100. */
OvkResult ovkiNormDiff_L2_32f_C1R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue, OvkPrecisionHint hint);
OvkResult ovkiNormDiff_L2_32f_C3R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue, OvkPrecisionHint hint);
OvkResult ovkiNormDiff_L2_32f_C4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue, OvkPrecisionHint hint);
OvkResult ovkiNormDiff_L2_32f_AC4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue, OvkPrecisionHint hint);
/* A pSrc1 of zeros gives 1, since the difference then has the magnitudes of pSrc2. {6, 8} against
   {3, 4} also gives 1, as 5 / 5. */
OvkResult ovkiNormRel_L2_8u_C1R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNormRel_L2_8u_C3R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNormRel_L2_8u_C4R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNormRel_L2_8u_AC4R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNormRel_L2_16s_C1R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNormRel_L2_16s_C3R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNormRel_L2_16s_C4R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNormRel_L2_16s_AC4R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
/* The order of the images matters: 1 against 2 gives 0.5, but 2 against 1 gives 1. Pass the
   reference as pSrc2. */
OvkResult ovkiNormRel_L2_32f_C1R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue, OvkPrecisionHint hint);
OvkResult ovkiNormRel_L2_32f_C3R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue, OvkPrecisionHint hint);
OvkResult ovkiNormRel_L2_32f_C4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue, OvkPrecisionHint hint);
OvkResult ovkiNormRel_L2_32f_AC4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue, OvkPrecisionHint hint);
/* Without signs this is simply the largest element, at most 65535. */
OvkResult ovkiNorm_Inf_16u_C1R(const uint16_t* pSrc, int srcStep, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNorm_Inf_16u_C3R(const uint16_t* pSrc, int srcStep, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNorm_Inf_16u_C4R(const uint16_t* pSrc, int srcStep, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNorm_Inf_16u_AC4R(const uint16_t* pSrc, int srcStep, OvkSize2D roiSize, double* pValue);
/* A null pointer together with a step of 0 gives ovkErrStep here, but ovkErrNullPointer from the
   L2 and Inf functions for 16u. */
OvkResult ovkiNorm_L1_16u_C1R(const uint16_t* pSrc, int srcStep, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNorm_L1_16u_C3R(const uint16_t* pSrc, int srcStep, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNorm_L1_16u_C4R(const uint16_t* pSrc, int srcStep, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNorm_L1_16u_AC4R(const uint16_t* pSrc, int srcStep, OvkSize2D roiSize, double* pValue);
/* With a width of 0 and a step of 0 the answer is ovkErrStep, as the step is looked at before the
   size. */
OvkResult ovkiNorm_L2_16u_C1R(const uint16_t* pSrc, int srcStep, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNorm_L2_16u_C3R(const uint16_t* pSrc, int srcStep, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNorm_L2_16u_C4R(const uint16_t* pSrc, int srcStep, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNorm_L2_16u_AC4R(const uint16_t* pSrc, int srcStep, OvkSize2D roiSize, double* pValue);
/* As with bytes, the distance does not wrap: 10 against 20 gives 10, not 65526. */
OvkResult ovkiNormDiff_Inf_16u_C1R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNormDiff_Inf_16u_C3R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNormDiff_Inf_16u_C4R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNormDiff_Inf_16u_AC4R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNormDiff_L1_16u_C1R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNormDiff_L1_16u_C3R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNormDiff_L1_16u_C4R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNormDiff_L1_16u_AC4R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
/* Doubles hold whole numbers without gaps up to 2^53. At the full difference of 65535 the squares
   of some 2.1 million pixels reach that, so for larger images the total may have no exact double. */
OvkResult ovkiNormDiff_L2_16u_C1R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNormDiff_L2_16u_C3R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNormDiff_L2_16u_C4R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNormDiff_L2_16u_AC4R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
/* Compare the result with ovkWarnZeroDivisor before reading pValue as a ratio: 300 against 0
   leaves 300 there, which looks like a huge relative error. */
OvkResult ovkiNormRel_Inf_16u_C1R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNormRel_Inf_16u_C3R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNormRel_Inf_16u_C4R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNormRel_Inf_16u_AC4R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
/* For an unsigned pSrc2 the divisor is its plain sum, so a single element of 1 in a channel is
   enough to prevent the warning, and the quotient may then be very large. */
OvkResult ovkiNormRel_L1_16u_C1R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNormRel_L1_16u_C3R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNormRel_L1_16u_C4R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNormRel_L1_16u_AC4R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNormRel_L2_16u_C1R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNormRel_L2_16u_C3R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
OvkResult ovkiNormRel_L2_16u_C4R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);
/* A pSrc2 whose alpha is all 0 brings no warning here, whereas the C4 form would give one and
   divide nothing. */
OvkResult ovkiNormRel_L2_16u_AC4R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, OvkSize2D roiSize, double* pValue);

#ifdef __cplusplus
}
#endif

#endif
