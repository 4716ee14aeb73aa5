/* Divides images by images and constants.

   Div gives pSrc2 / pSrc1: the first image holds the divisors. In place (I), pSrcDst takes the part of pSrc2 and of the
   destination. DivC gives pSrc / value.

   Integer results are the exact quotient times 2^-scaleFactor, rounded to nearest with halves to even, or as rndMode says
   (Div_Round), and held within the type's range. Where the quotient lies close to a half, it may go to the wrong side of it in
   three cases: 16s C1 by a constant, 16u by constants, and 16u AC4 without rndMode. 32f is divided by constants as it is multiplied
   by 1 / value.

   By a 0 in an image, integers give the end of their range on the dividend's side, and floats infinity with the dividend's sign;
   0 / 0 gives 0 and NaN. All other elements are computed, and the function returns ovkWarnZeroDivisor. Only 16u AC4 without rndMode
   does not look at the divisors for scale factors above 16, where every result is 0.

   Returns ovkErrNullPointer, ovkErrSize (a width or height below 1), ovkErrStep (a step below 1), ovkErrRoundMode or
   ovkErrZeroConstDivisor. 16u without rndMode takes every step, and tells the size first where two images of C3 or C4 are
   divided. */
#ifndef OVKI_DIVIDE_H
#define OVKI_DIVIDE_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

/* The quotient is scaled before its only rounding, so nothing is lost in between: with pSrc1 = 4,
   pSrc2 = 11 and scaleFactor = 1, 2.75 / 2 = 1.375 gives 1, where rounding to 3 first would have
   led to 1.5 and then 2. With scaleFactor = 0, 10 / 4 = 2.5 gives 2 and 14 / 4 = 3.5 gives 4, both
   even. */
OvkResult ovkiDiv_8u_C1RSfs(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
/* pSrc is still the divisor here, so a pSrcDst element of 200 with 8 in pSrc becomes 25, not 0.
   The dividend is overwritten, and a second call divides the result of the first. */
OvkResult ovkiDiv_8u_C1IRSfs(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
/* A negative scaleFactor enlarges the result and so keeps digits after the point that an integer
   would lose: 1 / 3 with scaleFactor = -6 is 21.33 and is stored as 21, to be read as 21 / 64.
   Each channel is divided by the same channel of the other image. */
OvkResult ovkiDiv_8u_C3RSfs(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDiv_8u_C3IRSfs(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
/* The fourth channel is divided like the others, which matters when it holds an alpha: 255 over
   255 becomes 1. A large result stops at 255, so 200 / 1 with scaleFactor = -1 gives 255 instead
   of 400. */
OvkResult ovkiDiv_8u_C4RSfs(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDiv_8u_C4IRSfs(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDiv_8u_AC4RSfs(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDiv_8u_AC4IRSfs(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
/* A divisor of 0 under a dividend of 7 gives 65535, and 0 / 0 gives 0. The destination is complete
   in both cases, so a caller must not take ovkWarnZeroDivisor for a failure that left it
   unwritten. Since a step is not refused here, the caller has to make sure that all three suit
   their images. */
OvkResult ovkiDiv_16u_C1RSfs(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDiv_16u_C1IRSfs(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
/* When a call has both a null pointer and a width of 0, the answer is ovkErrSize, because the size
   is looked at before the pointers. The same holds in place and for C4, but not for C1 and AC4. */
OvkResult ovkiDiv_16u_C3RSfs(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDiv_16u_C3IRSfs(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDiv_16u_C4RSfs(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDiv_16u_C4IRSfs(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
/* Above a scale factor of 16 even the largest quotient vanishes: 65535 / 2^17 is just below 0.5
   and rounds to 0, while 65535 / 2^16 still rounds to 1. A divisor of 0 therefore gives 0 there
   instead of 65535, and no ovkWarnZeroDivisor tells of it. */
OvkResult ovkiDiv_16u_AC4RSfs(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDiv_16u_AC4IRSfs(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
/* Signs follow ordinary division, and halves go to the even neighbour on both sides of 0: -5 / 2 =
   -2.5 gives -2, and -7 / 2 = -3.5 gives -4. The one unscaled quotient that leaves the range is
   -32768 / -1, which is held at 32767. By 0, -5 gives -32768 and 5 gives 32767. */
OvkResult ovkiDiv_16s_C1RSfs(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, int16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDiv_16s_C1IRSfs(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDiv_16s_C3RSfs(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, int16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDiv_16s_C3IRSfs(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDiv_16s_C4RSfs(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, int16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDiv_16s_C4IRSfs(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDiv_16s_AC4RSfs(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, int16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDiv_16s_AC4IRSfs(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
/* There is no scaleFactor, as a float keeps the fraction itself. A divisor of 0 still yields
   ovkWarnZeroDivisor beside the infinity or NaN that it leaves in the image, and a NaN goes on
   through later arithmetic. */
OvkResult ovkiDiv_32f_C1R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiDiv_32f_C1IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiDiv_32f_C3R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiDiv_32f_C3IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiDiv_32f_C4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiDiv_32f_C4IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiDiv_32f_AC4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiDiv_32f_AC4IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, OvkSize2D roiSize);
/* rndMode stands before scaleFactor. C can convert between an enum and an int without complaint,
   so a swapped pair may compile. The mode is applied to the quotient after scaling, and decides
   for instance whether 2.5 becomes 2 or 3. */
OvkResult ovkiDiv_Round_8u_C1RSfs(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkRounding rndMode, int scaleFactor);
OvkResult ovkiDiv_Round_8u_C1IRSfs(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, OvkRounding rndMode, int scaleFactor);
OvkResult ovkiDiv_Round_8u_C3RSfs(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkRounding rndMode, int scaleFactor);
OvkResult ovkiDiv_Round_8u_C3IRSfs(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, OvkRounding rndMode, int scaleFactor);
OvkResult ovkiDiv_Round_8u_C4RSfs(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkRounding rndMode, int scaleFactor);
OvkResult ovkiDiv_Round_8u_C4IRSfs(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, OvkRounding rndMode, int scaleFactor);
OvkResult ovkiDiv_Round_8u_AC4RSfs(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkRounding rndMode, int scaleFactor);
OvkResult ovkiDiv_Round_8u_AC4IRSfs(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, OvkRounding rndMode, int scaleFactor);
/* Unlike the 16u functions without rndMode, this one refuses a step below 1, so code that moves
   from those to this one can meet ovkErrStep for the first time. */
OvkResult ovkiDiv_Round_16u_C1RSfs(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, OvkSize2D roiSize, OvkRounding rndMode, int scaleFactor);
OvkResult ovkiDiv_Round_16u_C1IRSfs(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, OvkRounding rndMode, int scaleFactor);
OvkResult ovkiDiv_Round_16u_C3RSfs(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, OvkSize2D roiSize, OvkRounding rndMode, int scaleFactor);
OvkResult ovkiDiv_Round_16u_C3IRSfs(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, OvkRounding rndMode, int scaleFactor);
OvkResult ovkiDiv_Round_16u_C4RSfs(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, OvkSize2D roiSize, OvkRounding rndMode, int scaleFactor);
OvkResult ovkiDiv_Round_16u_C4IRSfs(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, OvkRounding rndMode, int scaleFactor);
/* The divisors are looked at for every scaleFactor, so a 0 is reported even above 16, where the
   function without rndMode is silent. Quotients close to a half also go to their proper side. */
OvkResult ovkiDiv_Round_16u_AC4RSfs(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, OvkSize2D roiSize, OvkRounding rndMode, int scaleFactor);
OvkResult ovkiDiv_Round_16u_AC4IRSfs(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, OvkRounding rndMode, int scaleFactor);
/* The direction of rounding matters below 0 too: -7 / 2 = -3.5 becomes -4 or -3, depending on
   rndMode. */
OvkResult ovkiDiv_Round_16s_C1RSfs(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkRounding rndMode, int scaleFactor);
OvkResult ovkiDiv_Round_16s_C1IRSfs(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, OvkRounding rndMode, int scaleFactor);
OvkResult ovkiDiv_Round_16s_C3RSfs(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkRounding rndMode, int scaleFactor);
OvkResult ovkiDiv_Round_16s_C3IRSfs(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, OvkRounding rndMode, int scaleFactor);
OvkResult ovkiDiv_Round_16s_C4RSfs(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkRounding rndMode, int scaleFactor);
OvkResult ovkiDiv_Round_16s_C4IRSfs(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, OvkRounding rndMode, int scaleFactor);
OvkResult ovkiDiv_Round_16s_AC4RSfs(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkRounding rndMode, int scaleFactor);
OvkResult ovkiDiv_Round_16s_AC4IRSfs(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, OvkRounding rndMode, int scaleFactor);
/* One divisor serves the whole image: by a value of 8, 100 is 12.5 and becomes 12. A value of 0 is
   answered with ovkErrZeroConstDivisor, not with results at the end of the range as a 0 in a
   divisor image would be. */
OvkResult ovkiDivC_8u_C1RSfs(const uint8_t* pSrc, int srcStep, uint8_t value, uint8_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
/* The divisor comes first and the image after it, the reverse of the order in the function with a
   separate destination. */
OvkResult ovkiDivC_8u_C1IRSfs(uint8_t value, uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
/* Each channel has its own divisor: {2, 4, 5} turns a pixel of (100, 100, 100) into (50, 25, 20).
   The [3] is only a note to the reader, as C passes a pointer; the caller must see to it that
   three elements are there. */
OvkResult ovkiDivC_8u_C3RSfs(const uint8_t* pSrc, int srcStep, const uint8_t value[3], uint8_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDivC_8u_C3IRSfs(const uint8_t value[3], uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
/* A fourth divisor of 1 keeps the fourth channel only while scaleFactor is 0, since the scaling
   applies to it as well: 255 / 1 with scaleFactor = 1 is 127.5 and becomes 128. */
OvkResult ovkiDivC_8u_C4RSfs(const uint8_t* pSrc, int srcStep, const uint8_t value[4], uint8_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDivC_8u_C4IRSfs(const uint8_t value[4], uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
/* Only three divisors are taken, for the colours; there is none for the fourth channel. */
OvkResult ovkiDivC_8u_AC4RSfs(const uint8_t* pSrc, int srcStep, const uint8_t value[3], uint8_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDivC_8u_AC4IRSfs(const uint8_t value[3], uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
/* Close to a half, the result can be one away from that of ovkiDiv_16u_C1RSfs with an image filled
   with value, so the two should not be compared for exact equality. */
OvkResult ovkiDivC_16u_C1RSfs(const uint16_t* pSrc, int srcStep, uint16_t value, uint16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDivC_16u_C1IRSfs(uint16_t value, uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDivC_16u_C3RSfs(const uint16_t* pSrc, int srcStep, const uint16_t value[3], uint16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDivC_16u_C3IRSfs(const uint16_t value[3], uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDivC_16u_C4RSfs(const uint16_t* pSrc, int srcStep, const uint16_t value[4], uint16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDivC_16u_C4IRSfs(const uint16_t value[4], uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDivC_16u_AC4RSfs(const uint16_t* pSrc, int srcStep, const uint16_t value[3], uint16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDivC_16u_AC4IRSfs(const uint16_t value[3], uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
/* The same value given to C1 and to a channel of C3 can yield results that differ by one close to
   a half, because of these only C1 may miss the proper side. A value of -1 negates the image,
   except that -32768 becomes 32767. */
OvkResult ovkiDivC_16s_C1RSfs(const int16_t* pSrc, int srcStep, int16_t value, int16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDivC_16s_C1IRSfs(int16_t value, int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
/* Divisors may differ in sign between channels: {2, -2, 1} turns (-5, -5, -5) into (-2, 2, -5), as
   -2.5 and 2.5 both go to the even neighbour. */
OvkResult ovkiDivC_16s_C3RSfs(const int16_t* pSrc, int srcStep, const int16_t value[3], int16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDivC_16s_C3IRSfs(const int16_t value[3], int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDivC_16s_C4RSfs(const int16_t* pSrc, int srcStep, const int16_t value[4], int16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDivC_16s_C4IRSfs(const int16_t value[4], int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDivC_16s_AC4RSfs(const int16_t* pSrc, int srcStep, const int16_t value[3], int16_t* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDivC_16s_AC4IRSfs(const int16_t value[3], int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
/* Because the reciprocal is rounded before the product is, the last bits can differ from those of
   ovkiDiv_32f_C1R. Powers of two have an exact reciprocal: a value of 4 multiplies by 0.25 and
   gives what a division would. */
OvkResult ovkiDivC_32f_C1R(const float* pSrc, int srcStep, float value, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiDivC_32f_C1IR(float value, float* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiDivC_32f_C3R(const float* pSrc, int srcStep, const float value[3], float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiDivC_32f_C3IR(const float value[3], float* pSrcDst, int srcDstStep, OvkSize2D roiSize);
/* With no scaling, a fourth divisor of 1 leaves the fourth channel as it was, its reciprocal being
   exactly 1. */
OvkResult ovkiDivC_32f_C4R(const float* pSrc, int srcStep, const float value[4], float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiDivC_32f_C4IR(const float value[4], float* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiDivC_32f_AC4R(const float* pSrc, int srcStep, const float value[3], float* pDst, int dstStep, OvkSize2D roiSize);
/* Repeated calls add up, as each one starts from the colours that the last one left: two calls
   with {2, 2, 2} divide them by 4. */
OvkResult ovkiDivC_32f_AC4IR(const float value[3], float* pSrcDst, int srcDstStep, OvkSize2D roiSize);

#ifdef __cplusplus
}
#endif

#endif
