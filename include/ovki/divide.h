/* Divides images by images and constants.

   Div gives pSrc2 / pSrc1: the first image holds the divisors. In place (I), pSrcDst takes the part of pSrc2 and of the
   destination. DivC gives pSrc / value: one channel takes its constant by value, several take an array with one for each channel,
   three for AC4.

   Integer results are the exact quotient times 2^-scaleFactor, held within the type's range, and rounded to nearest with halves to
   even, or as rndMode says (Round). With constants, 16s C1 and 16u multiply by the rounded value of 2^-scaleFactor / value, so that
   a quotient close to a half may go to either side of it. 16u AC4, and 16u with constants that differ, cut the quotient off after 16
   binary places and then round it, and an odd number goes up from 0x7FFF / 0x10000 on. 32f constants are multiplied by as 1 / value.

   By 0, integers give the end of their range on the dividend's side, floats infinity with the dividend's sign, and 0 gives 0, or
   NaN among floats. All the rest is computed, and ovkWarnZeroDivisor returned; only 16u AC4 without rndMode gives 0 and ovkOk for
   scale factors above 16, whatever the divisors.

   A destination may be the very same image as a source, and may not overlap it in another way. AC4 leaves the destination's alpha
   as it is.

   Returns ovkErrNullPointer, ovkErrSize (a width or height below 1), ovkErrStep (a step below 1), ovkErrRoundMode or
   ovkErrZeroConstDivisor, the first of them that applies. The functions for 16u without rndMode take every step; those for two
   images of C3 or C4 tell the size first. */
#ifndef OVKI_DIVIDE_H
#define OVKI_DIVIDE_H

#include "types.h"

#ifdef __cplusplus
extern "C" {
#endif

/* The divisors come first, and as both sources have the same type, swapping them still compiles
   and gives the inverse quotient. With the divisor 4 and a scale factor of 0, a dividend of 10
   gives 2.5 and so 2, while 14 gives 3.5 and so 4. At a scale factor of 1 the 10 becomes 1.25 and
   so 1. Negative factors enlarge: 60000 by 1 at -1 would be 120000 and is held at 65535. */
OvkResult ovkiDiv_16u_C1RSfs(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
/* The quotients replace the dividends in pSrcDst, so a second call divides again: 100 by 5 gives
   20 and then 4. Keep a copy if the dividends are needed later. */
OvkResult ovkiDiv_16u_C1IRSfs(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
/* Each channel is divided by the same channel of the divisor's pixel. A null pointer together with
   a width of 0 gives ovkErrSize here but ovkErrNullPointer in C1, so the result alone does not
   tell that the pointers were good. */
OvkResult ovkiDiv_16u_C3RSfs(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDiv_16u_C3IRSfs(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDiv_16u_C4RSfs(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDiv_16u_C4IRSfs(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
/* Cutting the quotient off can move a result by one. 60001 by 40001 is 1.4999875, whose fraction
   is cut to 0x7FFF / 0x10000; the whole part 1 is odd, so the result is 2, where the exact
   quotient would round to 1. From a scale factor of 17 on, even 65535 by 1 stays below a half, so
   0 is also the rounded result for divisors other than 0. What differs there is a divisor of 0,
   which goes unreported. */
OvkResult ovkiDiv_16u_AC4RSfs(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDiv_16u_AC4IRSfs(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
/* This may differ by one from ovkiDiv_16u_C1RSfs with an image full of the same value. 9 by 6 is
   exactly 1.5, which Div rounds to 2; here 9 is multiplied by a rounded 1/6, and a product
   slightly below 1.5 would give 1. */
OvkResult ovkiDivC_16u_C1RSfs(const uint16_t* pSrc, int srcStep, uint16_t value, uint16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDivC_16u_C1IRSfs(uint16_t value, uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
/* The constants decide together how the quotient is formed: {3, 3, 3} is multiplied by one rounded
   factor, while {3, 3, 5} takes the way that cuts off after 16 binary places. Changing one
   channel's constant can therefore move results close to a half in the other channels too. */
OvkResult ovkiDivC_16u_C3RSfs(const uint16_t* pSrc, int srcStep, const uint16_t value[3], uint16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDivC_16u_C3IRSfs(const uint16_t value[3], uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDivC_16u_C4RSfs(const uint16_t* pSrc, int srcStep, const uint16_t value[4], uint16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDivC_16u_C4IRSfs(const uint16_t value[4], uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
/* Three constants suffice, as the alpha is not divided. Equal constants do not lead back to the
   rounded factor here as they do in C3 and C4, so the same colours may differ by one between the
   layouts. */
OvkResult ovkiDivC_16u_AC4RSfs(const uint16_t* pSrc, int srcStep, const uint16_t value[3], uint16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDivC_16u_AC4IRSfs(const uint16_t value[3], uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
/* Among bytes the range is soon reached: 200 by 3 is 66.67 and gives 67, but at a scale factor of
   -2 it would be 267 and is held at 255. A divisor of 0 gives 255 for a dividend of 7 and 0 for
   one of 0. ovkWarnZeroDivisor still means that the whole image was written, so a caller that
   takes everything but ovkOk for a failure throws away a finished result. */
OvkResult ovkiDiv_8u_C1RSfs(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDiv_8u_C1IRSfs(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDiv_8u_C3RSfs(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDiv_8u_C3IRSfs(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDiv_8u_C4RSfs(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDiv_8u_C4IRSfs(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
/* The alpha is not taken over from either source. A newly allocated destination needs its alpha
   set separately, or it keeps whatever the memory held. */
OvkResult ovkiDiv_8u_AC4RSfs(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDiv_8u_AC4IRSfs(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
/* Halves go to the even neighbour on both sides of 0: -5 by 2 gives -2 and -7 by 2 gives -4. The
   one quotient of two 16s numbers that leaves the range at a scale factor of 0, apart from
   divisions by 0, is -32768 by -1, which is held at 32767. By 0, -7 gives -32768 and 7 gives
   32767. */
OvkResult ovkiDiv_16s_C1RSfs(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, int16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDiv_16s_C1IRSfs(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDiv_16s_C3RSfs(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, int16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDiv_16s_C3IRSfs(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDiv_16s_C4RSfs(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, int16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDiv_16s_C4IRSfs(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
/* Unlike 16u AC4, this rounds the exact quotient, and a divisor of 0 is reported at large scale
   factors as well. */
OvkResult ovkiDiv_16s_AC4RSfs(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, int16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDiv_16s_AC4IRSfs(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
/* There is neither a scale factor nor a range to hold the result in, so infinities and NaN stay in
   the destination and spread into later sums. 3 by 0 gives infinity, -3 by 0 its negative, and 0
   by 0 NaN; ovkWarnZeroDivisor is the sign to look for them. */
OvkResult ovkiDiv_32f_C1R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiDiv_32f_C1IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiDiv_32f_C3R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiDiv_32f_C3IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiDiv_32f_C4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiDiv_32f_C4IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiDiv_32f_AC4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiDiv_32f_AC4IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, OvkSize2D roiSize);
/* 8u constants divide exactly, so 9 by 6 gives 2 as it does with two images. The constant is
   converted to uint8_t before the call: an int of 256 arrives as 0, and one of 257 as 1. */
OvkResult ovkiDivC_8u_C1RSfs(const uint8_t* pSrc, int srcStep, uint8_t value, uint8_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDivC_8u_C1IRSfs(uint8_t value, uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
/* In a parameter, value[3] is no more than a pointer, and the compiler need not object to a
   shorter array. It has to hold one constant for each channel, in the order of the channels in a
   pixel. */
OvkResult ovkiDivC_8u_C3RSfs(const uint8_t* pSrc, int srcStep, const uint8_t value[3], uint8_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDivC_8u_C3IRSfs(const uint8_t value[3], uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDivC_8u_C4RSfs(const uint8_t* pSrc, int srcStep, const uint8_t value[4], uint8_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDivC_8u_C4IRSfs(const uint8_t value[4], uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDivC_8u_AC4RSfs(const uint8_t* pSrc, int srcStep, const uint8_t value[3], uint8_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDivC_8u_AC4IRSfs(const uint8_t value[3], uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
/* The constant may be negative: 7 by -2 is -3.5 and gives -4. Only C1 multiplies by a rounded
   factor among the 16s functions, so near a half it may differ by one from C3 or C4 with the same
   constant in every channel. */
OvkResult ovkiDivC_16s_C1RSfs(const int16_t* pSrc, int srcStep, int16_t value, int16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDivC_16s_C1IRSfs(int16_t value, int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDivC_16s_C3RSfs(const int16_t* pSrc, int srcStep, const int16_t value[3], int16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDivC_16s_C3IRSfs(const int16_t value[3], int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDivC_16s_C4RSfs(const int16_t* pSrc, int srcStep, const int16_t value[4], int16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDivC_16s_C4IRSfs(const int16_t value[4], int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDivC_16s_AC4RSfs(const int16_t* pSrc, int srcStep, const int16_t value[3], int16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDivC_16s_AC4IRSfs(const int16_t value[3], int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
/* Multiplying by 1 / value rounds twice, so the last bits may differ from those of
   ovkiDiv_32f_C1R, and a number divided by itself may miss 1 slightly. For powers of two such as 8
   the factor 0.125 is exact, and both agree. */
OvkResult ovkiDivC_32f_C1R(const float* pSrc, int srcStep, float value, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiDivC_32f_C1IR(float value, float* pSrcDst, int srcDstStep, OvkSize2D roiSize);
/* Each channel has its own factor: {2, 4, 8} turns the pixel (8, 8, 8) into (4, 2, 1). */
OvkResult ovkiDivC_32f_C3R(const float* pSrc, int srcStep, const float value[3], float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiDivC_32f_C3IR(const float value[3], float* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiDivC_32f_C4R(const float* pSrc, int srcStep, const float value[4], float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiDivC_32f_C4IR(const float value[4], float* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiDivC_32f_AC4R(const float* pSrc, int srcStep, const float value[3], float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiDivC_32f_AC4IR(const float value[3], float* pSrcDst, int srcDstStep, OvkSize2D roiSize);
/* The mode acts on the quotient after scaling. 10 by 4 is 2.5 at a scale factor of 0, where the
   mode chooses between 2 and 3; at -1 it is 5, and the mode has nothing to decide. An unknown mode
   is reported after faults in pointers, size and steps. */
OvkResult ovkiDiv_Round_8u_C1RSfs(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkRounding rndMode, int scaleFactor);
OvkResult ovkiDiv_Round_8u_C1IRSfs(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, OvkRounding rndMode, int scaleFactor);
OvkResult ovkiDiv_Round_8u_C3RSfs(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkRounding rndMode, int scaleFactor);
OvkResult ovkiDiv_Round_8u_C3IRSfs(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, OvkRounding rndMode, int scaleFactor);
OvkResult ovkiDiv_Round_8u_C4RSfs(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkRounding rndMode, int scaleFactor);
OvkResult ovkiDiv_Round_8u_C4IRSfs(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, OvkRounding rndMode, int scaleFactor);
OvkResult ovkiDiv_Round_8u_AC4RSfs(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkRounding rndMode, int scaleFactor);
OvkResult ovkiDiv_Round_8u_AC4IRSfs(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, OvkRounding rndMode, int scaleFactor);
/* With rndMode, 16u checks the steps too: a step of 0 that ovkiDiv_16u_C1RSfs accepts gives
   ovkErrStep here. */
OvkResult ovkiDiv_Round_16u_C1RSfs(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, OvkSize2D roiSize, OvkRounding rndMode, int scaleFactor);
OvkResult ovkiDiv_Round_16u_C1IRSfs(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, OvkRounding rndMode, int scaleFactor);
OvkResult ovkiDiv_Round_16u_C3RSfs(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, OvkSize2D roiSize, OvkRounding rndMode, int scaleFactor);
OvkResult ovkiDiv_Round_16u_C3IRSfs(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, OvkRounding rndMode, int scaleFactor);
OvkResult ovkiDiv_Round_16u_C4RSfs(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, OvkSize2D roiSize, OvkRounding rndMode, int scaleFactor);
OvkResult ovkiDiv_Round_16u_C4IRSfs(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, OvkRounding rndMode, int scaleFactor);
/* Large scale factors have no special case here. At 17, 5 by 0 still gives 65535 and
   ovkWarnZeroDivisor, where ovkiDiv_16u_AC4RSfs gives 0 and ovkOk. */
OvkResult ovkiDiv_Round_16u_AC4RSfs(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, OvkSize2D roiSize, OvkRounding rndMode, int scaleFactor);
OvkResult ovkiDiv_Round_16u_AC4IRSfs(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, OvkRounding rndMode, int scaleFactor);
/* For negative quotients the neighbours change places: -10 by 4 is -2.5, between -3 below and -2
   nearer to 0, so a mode that goes down and one that goes towards 0 part ways here. The range is
   held in every mode, and -32768 by -1 stays 32767. */
OvkResult ovkiDiv_Round_16s_C1RSfs(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkRounding rndMode, int scaleFactor);
OvkResult ovkiDiv_Round_16s_C1IRSfs(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, OvkRounding rndMode, int scaleFactor);
OvkResult ovkiDiv_Round_16s_C3RSfs(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkRounding rndMode, int scaleFactor);
OvkResult ovkiDiv_Round_16s_C3IRSfs(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, OvkRounding rndMode, int scaleFactor);
OvkResult ovkiDiv_Round_16s_C4RSfs(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkRounding rndMode, int scaleFactor);
OvkResult ovkiDiv_Round_16s_C4IRSfs(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, OvkRounding rndMode, int scaleFactor);
OvkResult ovkiDiv_Round_16s_AC4RSfs(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkRounding rndMode, int scaleFactor);
OvkResult ovkiDiv_Round_16s_AC4IRSfs(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, OvkRounding rndMode, int scaleFactor);

#ifdef __cplusplus
}
#endif

#endif
