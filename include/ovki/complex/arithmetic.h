/* Adds, subtracts, multiplies and divides images of complex elements, and such images and constants.

   Sub gives pSrc2 - pSrc1 and Div gives pSrc2 / pSrc1: the first image is the one taken away, or the divisor. In place (I),
   pSrcDst takes the part of pSrc2 and of the destination. SubC gives pSrc - value, DivC gives pSrc / value.

   Each part of an integer result is that of the exact sum, difference or product, or of the quotient in double precision, times
   2^-scaleFactor, rounded to nearest with halves to even (of quotients nearly all), and held within the type's range. Only AddC,
   SubC and MulC of 32sc round halves away from zero in C3 and AC4. Below a scale factor of -32, every part of a 16sc quotient that
   is not 0 is at an end of the range, except by a constant in C1. The quotients of 16sc follow the processor's rounding mode.

   Of floats, every product is rounded, and then their sum or difference. A quotient is the product with the conjugate divisor,
   times 1 / (re^2 + im^2) of the divisor; where this sum is too small or too large for a float, all is done in double precision.
   DivC of 32sc and 32fc multiplies by the rounded reciprocal of the constant, which counts as 0 where a float holds nothing of
   re^2 + im^2, as of 10^-30. An element divided by 0 becomes 0, of 32fc NaN.

   Returns ovkErrNullPointer, ovkErrSize (a width or height below 1), ovkErrStep (a step below 1) or ovkErrZeroConstDivisor; where
   two images of C3 are added, subtracted or multiplied, a width below 1 is told first. Div returns ovkWarnZeroDivisor when it has
   met a divisor of 0, which an alpha never is. */
#ifndef OVKI_COMPLEX_ARITHMETIC_H
#define OVKI_COMPLEX_ARITHMETIC_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

/* Scaling comes before the result is held in range, so a factor can keep a sum that would else be
   cut off. Parts of 30000 and 10000 make 40000, which is held at 32767 at a scale factor of 0 but
   gives 20000 at 1. A part of 3 at a factor of 1 is 1.5 and becomes 2, and 5 is 2.5 and becomes 2
   as well. A negative factor multiplies: 3 at -3 gives 24. */
OvkResult ovkiAdd_16sc_C1RSfs(const Ovk16sc* pSrc1, int src1Step, const Ovk16sc* pSrc2, int src2Step, Ovk16sc* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
/* With a null pSrc1 and a width of 0 the answer is ovkErrSize, not ovkErrNullPointer, so a caller
   that tells the faults apart can't take it as proof that the pointers were good. */
OvkResult ovkiAdd_16sc_C3RSfs(const Ovk16sc* pSrc1, int src1Step, const Ovk16sc* pSrc2, int src2Step, Ovk16sc* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
/* There is no form for four channels of data. Such images can go through C1 with four times the
   width and the same steps, since it takes each element by itself: 5 pixels across become a
   roiSize width of 20. */
OvkResult ovkiAdd_16sc_AC4RSfs(const Ovk16sc* pSrc1, int src1Step, const Ovk16sc* pSrc2, int src2Step, Ovk16sc* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
/* A sum is the same in either order, so it makes no difference which image is overwritten, except
   that its old values are lost. In Sub and Div of the same shape it decides the result. */
OvkResult ovkiAdd_16sc_C1IRSfs(const Ovk16sc* pSrc, int srcStep, Ovk16sc* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiAdd_16sc_C3IRSfs(const Ovk16sc* pSrc, int srcStep, Ovk16sc* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiAdd_16sc_AC4IRSfs(const Ovk16sc* pSrc, int srcStep, Ovk16sc* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
/* Two parts of 32 bits can need 33 for their sum, and it isn't wrapped: 2147483647 twice is
   4294967294, which gives exactly 2147483647 at a scale factor of 1. */
OvkResult ovkiAdd_32sc_C1RSfs(const Ovk32sc* pSrc1, int src1Step, const Ovk32sc* pSrc2, int src2Step, Ovk32sc* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiAdd_32sc_C3RSfs(const Ovk32sc* pSrc1, int src1Step, const Ovk32sc* pSrc2, int src2Step, Ovk32sc* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiAdd_32sc_AC4RSfs(const Ovk32sc* pSrc1, int src1Step, const Ovk32sc* pSrc2, int src2Step, Ovk32sc* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
/* When images are summed up in place, the scale factor applies to the running total too. Adding 8
   three times to 0 at a factor of 1 leaves 4, 6 and then 7, not half of 24. For a plain total keep
   the factor at 0, and mind that a total once held at the end of the range has lost the excess for
   good. */
OvkResult ovkiAdd_32sc_C1IRSfs(const Ovk32sc* pSrc, int srcStep, Ovk32sc* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiAdd_32sc_C3IRSfs(const Ovk32sc* pSrc, int srcStep, Ovk32sc* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiAdd_32sc_AC4IRSfs(const Ovk32sc* pSrc, int srcStep, Ovk32sc* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
/* Floats take no scale factor and aren't held in a range, but a small part can vanish beside a
   large one: 16777216 + 1 is again 16777216. */
OvkResult ovkiAdd_32fc_C1R(const Ovk32fc* pSrc1, int src1Step, const Ovk32fc* pSrc2, int src2Step, Ovk32fc* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiAdd_32fc_C3R(const Ovk32fc* pSrc1, int src1Step, const Ovk32fc* pSrc2, int src2Step, Ovk32fc* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiAdd_32fc_AC4R(const Ovk32fc* pSrc1, int src1Step, const Ovk32fc* pSrc2, int src2Step, Ovk32fc* pDst, int dstStep, OvkSize2D roiSize);
/* The order of calls matters when floats are summed up in place. Two images of 1 added one after
   the other to 16777216 change nothing, while their own sum of 2, added once, gives 16777218. */
OvkResult ovkiAdd_32fc_C1IR(const Ovk32fc* pSrc, int srcStep, Ovk32fc* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiAdd_32fc_C3IR(const Ovk32fc* pSrc, int srcStep, Ovk32fc* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiAdd_32fc_AC4IR(const Ovk32fc* pSrc, int srcStep, Ovk32fc* pSrcDst, int srcDstStep, OvkSize2D roiSize);

/* With 5 + 2i in pSrc1 and 8 + i in pSrc2 the result is 3 - i. Swapping the sources isn't quite
   the same as changing the sign of the result: 32767 - (-1) is held at 32767, while -1 - 32767 is
   -32768 and fits. */
OvkResult ovkiSub_16sc_C1RSfs(const Ovk16sc* pSrc1, int src1Step, const Ovk16sc* pSrc2, int src2Step, Ovk16sc* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiSub_16sc_C3RSfs(const Ovk16sc* pSrc1, int src1Step, const Ovk16sc* pSrc2, int src2Step, Ovk16sc* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiSub_16sc_AC4RSfs(const Ovk16sc* pSrc1, int src1Step, const Ovk16sc* pSrc2, int src2Step, Ovk16sc* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
/* To take a background out of an image in place, pass the background as pSrc and the image as
   pSrcDst. The opposite difference, pSrc - pSrcDst, has no form in place and needs the one with a
   destination of its own, with the two images swapped. */
OvkResult ovkiSub_16sc_C1IRSfs(const Ovk16sc* pSrc, int srcStep, Ovk16sc* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiSub_16sc_C3IRSfs(const Ovk16sc* pSrc, int srcStep, Ovk16sc* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiSub_16sc_AC4IRSfs(const Ovk16sc* pSrc, int srcStep, Ovk16sc* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
/* The widest difference also needs 33 bits: -2147483648 - 2147483647 is -4294967295. At a scale
   factor of 1 that is -2147483647.5, a half, which goes to the even -2147483648. */
OvkResult ovkiSub_32sc_C1RSfs(const Ovk32sc* pSrc1, int src1Step, const Ovk32sc* pSrc2, int src2Step, Ovk32sc* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiSub_32sc_C3RSfs(const Ovk32sc* pSrc1, int src1Step, const Ovk32sc* pSrc2, int src2Step, Ovk32sc* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiSub_32sc_AC4RSfs(const Ovk32sc* pSrc1, int src1Step, const Ovk32sc* pSrc2, int src2Step, Ovk32sc* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiSub_32sc_C1IRSfs(const Ovk32sc* pSrc, int srcStep, Ovk32sc* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiSub_32sc_C3IRSfs(const Ovk32sc* pSrc, int srcStep, Ovk32sc* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiSub_32sc_AC4IRSfs(const Ovk32sc* pSrc, int srcStep, Ovk32sc* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
/* A part too large for a float becomes infinite instead of stopping at the largest value, and
   infinity minus infinity is NaN. */
OvkResult ovkiSub_32fc_C1R(const Ovk32fc* pSrc1, int src1Step, const Ovk32fc* pSrc2, int src2Step, Ovk32fc* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiSub_32fc_C3R(const Ovk32fc* pSrc1, int src1Step, const Ovk32fc* pSrc2, int src2Step, Ovk32fc* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiSub_32fc_AC4R(const Ovk32fc* pSrc1, int src1Step, const Ovk32fc* pSrc2, int src2Step, Ovk32fc* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiSub_32fc_C1IR(const Ovk32fc* pSrc, int srcStep, Ovk32fc* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiSub_32fc_C3IR(const Ovk32fc* pSrc, int srcStep, Ovk32fc* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiSub_32fc_AC4IR(const Ovk32fc* pSrc, int srcStep, Ovk32fc* pSrcDst, int srcDstStep, OvkSize2D roiSize);

/* The real part is re1 * re2 - im1 * im2, the imaginary part re1 * im2 + im1 * re2. So (1 + 2i)(3
   + 4i) is -5 + 10i, and at a scale factor of 1 it gives -2 + 5i, as -2.5 goes to the even side.
   With all four parts at -32768 the imaginary part is 2^31, one more than 32 signed bits hold. */
OvkResult ovkiMul_16sc_C1RSfs(const Ovk16sc* pSrc1, int src1Step, const Ovk16sc* pSrc2, int src2Step, Ovk16sc* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMul_16sc_C3RSfs(const Ovk16sc* pSrc1, int src1Step, const Ovk16sc* pSrc2, int src2Step, Ovk16sc* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMul_16sc_AC4RSfs(const Ovk16sc* pSrc1, int src1Step, const Ovk16sc* pSrc2, int src2Step, Ovk16sc* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
/* A scale factor of 15 lets parts stand for fractions of 32768, so that a product keeps the scale
   of its sources: 16384 times 16384 gives 8192, as a half times a half is a quarter. Repeated
   products in place then keep the same scale. */
OvkResult ovkiMul_16sc_C1IRSfs(const Ovk16sc* pSrc, int srcStep, Ovk16sc* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMul_16sc_C3IRSfs(const Ovk16sc* pSrc, int srcStep, Ovk16sc* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMul_16sc_AC4IRSfs(const Ovk16sc* pSrc, int srcStep, Ovk16sc* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
/* With all four parts at -2^31 the imaginary part is 2^63, one more than a signed 64-bit integer
   holds, so an exact product needs more than that. At a scale factor of 32 it is 2^31, and is held
   at 2147483647. */
OvkResult ovkiMul_32sc_C1RSfs(const Ovk32sc* pSrc1, int src1Step, const Ovk32sc* pSrc2, int src2Step, Ovk32sc* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMul_32sc_C3RSfs(const Ovk32sc* pSrc1, int src1Step, const Ovk32sc* pSrc2, int src2Step, Ovk32sc* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMul_32sc_AC4RSfs(const Ovk32sc* pSrc1, int src1Step, const Ovk32sc* pSrc2, int src2Step, Ovk32sc* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMul_32sc_C1IRSfs(const Ovk32sc* pSrc, int srcStep, Ovk32sc* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMul_32sc_C3IRSfs(const Ovk32sc* pSrc, int srcStep, Ovk32sc* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMul_32sc_AC4IRSfs(const Ovk32sc* pSrc, int srcStep, Ovk32sc* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
/* As each product is rounded before the sum, a finite element times its own conjugate has an
   imaginary part of exactly 0: the two products have the same size and opposite signs. A fused
   multiply-add would leave the rounding error of one of them there. */
OvkResult ovkiMul_32fc_C1R(const Ovk32fc* pSrc1, int src1Step, const Ovk32fc* pSrc2, int src2Step, Ovk32fc* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiMul_32fc_C3R(const Ovk32fc* pSrc1, int src1Step, const Ovk32fc* pSrc2, int src2Step, Ovk32fc* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiMul_32fc_AC4R(const Ovk32fc* pSrc1, int src1Step, const Ovk32fc* pSrc2, int src2Step, Ovk32fc* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiMul_32fc_C1IR(const Ovk32fc* pSrc, int srcStep, Ovk32fc* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMul_32fc_C3IR(const Ovk32fc* pSrc, int srcStep, Ovk32fc* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMul_32fc_AC4IR(const Ovk32fc* pSrc, int srcStep, Ovk32fc* pSrcDst, int srcDstStep, OvkSize2D roiSize);

/* With 1 + 2i in pSrc1 and -5 + 10i in pSrc2, the product with the conjugate 1 - 2i is 15 + 20i,
   and divided by 5 it gives 3 + 4i. Small quotients need a negative scale factor to keep their
   fraction: 3 / 4 gives 1 at 0, but 12 at -4, which stands for 12 / 16. */
OvkResult ovkiDiv_16sc_C1RSfs(const Ovk16sc* pSrc1, int src1Step, const Ovk16sc* pSrc2, int src2Step, Ovk16sc* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDiv_16sc_C3RSfs(const Ovk16sc* pSrc1, int src1Step, const Ovk16sc* pSrc2, int src2Step, Ovk16sc* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
/* The choice between this and C1 with four times the width shows in the return value too: an alpha
   of 0 in pSrc1 passes without a warning here, but is a divisor like the others there. */
OvkResult ovkiDiv_16sc_AC4RSfs(const Ovk16sc* pSrc1, int src1Step, const Ovk16sc* pSrc2, int src2Step, Ovk16sc* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
/* The divisor is pSrc, and pSrcDst holds the dividend until the quotient replaces it. Where pSrc
   is 0 the dividend is replaced by 0 as well, so the warning comes too late to get it back; keep a
   copy if it is needed. */
OvkResult ovkiDiv_16sc_C1IRSfs(const Ovk16sc* pSrc, int srcStep, Ovk16sc* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDiv_16sc_C3IRSfs(const Ovk16sc* pSrc, int srcStep, Ovk16sc* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDiv_16sc_AC4IRSfs(const Ovk16sc* pSrc, int srcStep, Ovk16sc* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
/* The squares of a large divisor can add up to 2^63, more than the 53 bits a double holds exactly.
   That is why a quotient very close to a half may fall to the other side. */
OvkResult ovkiDiv_32sc_C1RSfs(const Ovk32sc* pSrc1, int src1Step, const Ovk32sc* pSrc2, int src2Step, Ovk32sc* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDiv_32sc_C3RSfs(const Ovk32sc* pSrc1, int src1Step, const Ovk32sc* pSrc2, int src2Step, Ovk32sc* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDiv_32sc_AC4RSfs(const Ovk32sc* pSrc1, int src1Step, const Ovk32sc* pSrc2, int src2Step, Ovk32sc* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDiv_32sc_C1IRSfs(const Ovk32sc* pSrc, int srcStep, Ovk32sc* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDiv_32sc_C3IRSfs(const Ovk32sc* pSrc, int srcStep, Ovk32sc* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDiv_32sc_AC4IRSfs(const Ovk32sc* pSrc, int srcStep, Ovk32sc* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
/* A divisor of 10^-30 has a square of 10^-60, below the smallest float, and one of 10^25 has
   10^50, above the largest. In floats the reciprocal would be infinite or 0; a double holds both
   sums, so 2 * 10^-30 / 10^-30 still comes out as about 2. */
OvkResult ovkiDiv_32fc_C1R(const Ovk32fc* pSrc1, int src1Step, const Ovk32fc* pSrc2, int src2Step, Ovk32fc* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiDiv_32fc_C3R(const Ovk32fc* pSrc1, int src1Step, const Ovk32fc* pSrc2, int src2Step, Ovk32fc* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiDiv_32fc_AC4R(const Ovk32fc* pSrc1, int src1Step, const Ovk32fc* pSrc2, int src2Step, Ovk32fc* pDst, int dstStep, OvkSize2D roiSize);
/* A NaN written for a divisor of 0 stays NaN through later sums and products, so look at the
   warning before the image is used further. */
OvkResult ovkiDiv_32fc_C1IR(const Ovk32fc* pSrc, int srcStep, Ovk32fc* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiDiv_32fc_C3IR(const Ovk32fc* pSrc, int srcStep, Ovk32fc* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiDiv_32fc_AC4IR(const Ovk32fc* pSrc, int srcStep, Ovk32fc* pSrcDst, int srcDstStep, OvkSize2D roiSize);

/* The constant is added before scaling, so it counts in the units of the source, not of the
   result: 10 with a constant of 6 at a scale factor of 1 gives 8, not 11. */
OvkResult ovkiAddC_16sc_C1RSfs(const Ovk16sc* pSrc, int srcStep, Ovk16sc value, Ovk16sc* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
/* C takes the array as a plain pointer and doesn't check its length. It must have three elements,
   one for each channel in order, even where all three are equal. */
OvkResult ovkiAddC_16sc_C3RSfs(const Ovk16sc* pSrc, int srcStep, const Ovk16sc value[3], Ovk16sc* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiAddC_16sc_AC4RSfs(const Ovk16sc* pSrc, int srcStep, const Ovk16sc value[3], Ovk16sc* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiAddC_16sc_C1IRSfs(Ovk16sc value, Ovk16sc* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
/* The constants come before the image in the forms in place. Both are pointers to the same element
   type, so if the array isn't const, swapping the two still compiles. */
OvkResult ovkiAddC_16sc_C3IRSfs(const Ovk16sc value[3], Ovk16sc* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiAddC_16sc_AC4IRSfs(const Ovk16sc value[3], Ovk16sc* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiAddC_32sc_C1RSfs(const Ovk32sc* pSrc, int srcStep, Ovk32sc value, Ovk32sc* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
/* A three-channel image sent through C1 need not match this form: a sum of 5 at a scale factor of
   1 gives 3 here and 2 there, and -5 gives -3 here and -2 there. */
OvkResult ovkiAddC_32sc_C3RSfs(const Ovk32sc* pSrc, int srcStep, const Ovk32sc value[3], Ovk32sc* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiAddC_32sc_AC4RSfs(const Ovk32sc* pSrc, int srcStep, const Ovk32sc value[3], Ovk32sc* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiAddC_32sc_C1IRSfs(Ovk32sc value, Ovk32sc* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiAddC_32sc_C3IRSfs(const Ovk32sc value[3], Ovk32sc* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiAddC_32sc_AC4IRSfs(const Ovk32sc value[3], Ovk32sc* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiAddC_32fc_C1R(const Ovk32fc* pSrc, int srcStep, Ovk32fc value, Ovk32fc* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiAddC_32fc_C3R(const Ovk32fc* pSrc, int srcStep, const Ovk32fc value[3], Ovk32fc* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiAddC_32fc_AC4R(const Ovk32fc* pSrc, int srcStep, const Ovk32fc value[3], Ovk32fc* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiAddC_32fc_C1IR(Ovk32fc value, Ovk32fc* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiAddC_32fc_C3IR(const Ovk32fc value[3], Ovk32fc* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiAddC_32fc_AC4IR(const Ovk32fc value[3], Ovk32fc* pSrcDst, int srcDstStep, OvkSize2D roiSize);

/* The order is the reverse of Sub, where the first image is taken away: to get the same from Sub,
   the constant belongs in pSrc1. Adding the negated constant with AddC can't always stand in,
   since a part of -32768 has no negative in 16 bits. */
OvkResult ovkiSubC_16sc_C1RSfs(const Ovk16sc* pSrc, int srcStep, Ovk16sc value, Ovk16sc* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiSubC_16sc_C3RSfs(const Ovk16sc* pSrc, int srcStep, const Ovk16sc value[3], Ovk16sc* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiSubC_16sc_AC4RSfs(const Ovk16sc* pSrc, int srcStep, const Ovk16sc value[3], Ovk16sc* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiSubC_16sc_C1IRSfs(Ovk16sc value, Ovk16sc* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiSubC_16sc_C3IRSfs(const Ovk16sc value[3], Ovk16sc* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiSubC_16sc_AC4IRSfs(const Ovk16sc value[3], Ovk16sc* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiSubC_32sc_C1RSfs(const Ovk32sc* pSrc, int srcStep, Ovk32sc value, Ovk32sc* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
/* With a pixel of 2 and a constant of 7 the difference is -5, which at a scale factor of 1 gives
   -3. The same values as two images in ovkiSub_32sc_C3RSfs give -2. */
OvkResult ovkiSubC_32sc_C3RSfs(const Ovk32sc* pSrc, int srcStep, const Ovk32sc value[3], Ovk32sc* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiSubC_32sc_AC4RSfs(const Ovk32sc* pSrc, int srcStep, const Ovk32sc value[3], Ovk32sc* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiSubC_32sc_C1IRSfs(Ovk32sc value, Ovk32sc* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiSubC_32sc_C3IRSfs(const Ovk32sc value[3], Ovk32sc* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiSubC_32sc_AC4IRSfs(const Ovk32sc value[3], Ovk32sc* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
/* For floats, unlike integers, this equals AddC with the negated constant, since changing the sign
   of a float is exact. */
OvkResult ovkiSubC_32fc_C1R(const Ovk32fc* pSrc, int srcStep, Ovk32fc value, Ovk32fc* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiSubC_32fc_C3R(const Ovk32fc* pSrc, int srcStep, const Ovk32fc value[3], Ovk32fc* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiSubC_32fc_AC4R(const Ovk32fc* pSrc, int srcStep, const Ovk32fc value[3], Ovk32fc* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiSubC_32fc_C1IR(Ovk32fc value, Ovk32fc* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiSubC_32fc_C3IR(const Ovk32fc value[3], Ovk32fc* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiSubC_32fc_AC4IR(const Ovk32fc value[3], Ovk32fc* pSrcDst, int srcDstStep, OvkSize2D roiSize);

/* A constant can turn the elements. With a constant of i, a + bi becomes -b + ai, exact at a scale
   factor of 0 except that a b of -32768 is held at 32767. For an eighth of a turn use 23170 +
   23170i at a factor of 15: 1000 becomes 707 + 707i. */
OvkResult ovkiMulC_16sc_C1RSfs(const Ovk16sc* pSrc, int srcStep, Ovk16sc value, Ovk16sc* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
/* The three constants share one scale factor, so gains that are fractions must all be written to
   the same power of two. */
OvkResult ovkiMulC_16sc_C3RSfs(const Ovk16sc* pSrc, int srcStep, const Ovk16sc value[3], Ovk16sc* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMulC_16sc_AC4RSfs(const Ovk16sc* pSrc, int srcStep, const Ovk16sc value[3], Ovk16sc* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMulC_16sc_C1IRSfs(Ovk16sc value, Ovk16sc* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMulC_16sc_C3IRSfs(const Ovk16sc value[3], Ovk16sc* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMulC_16sc_AC4IRSfs(const Ovk16sc value[3], Ovk16sc* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMulC_32sc_C1RSfs(const Ovk32sc* pSrc, int srcStep, Ovk32sc value, Ovk32sc* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMulC_32sc_C3RSfs(const Ovk32sc* pSrc, int srcStep, const Ovk32sc value[3], Ovk32sc* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMulC_32sc_AC4RSfs(const Ovk32sc* pSrc, int srcStep, const Ovk32sc value[3], Ovk32sc* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMulC_32sc_C1IRSfs(Ovk32sc value, Ovk32sc* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMulC_32sc_C3IRSfs(const Ovk32sc value[3], Ovk32sc* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMulC_32sc_AC4IRSfs(const Ovk32sc value[3], Ovk32sc* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiMulC_32fc_C1R(const Ovk32fc* pSrc, int srcStep, Ovk32fc value, Ovk32fc* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiMulC_32fc_C3R(const Ovk32fc* pSrc, int srcStep, const Ovk32fc value[3], Ovk32fc* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiMulC_32fc_AC4R(const Ovk32fc* pSrc, int srcStep, const Ovk32fc value[3], Ovk32fc* pDst, int dstStep, OvkSize2D roiSize);
/* Turning an image again and again in place gathers rounding errors, and a constant such as 0.6 +
   0.8i isn't exactly of length 1 in floats, so the magnitudes drift. One call with the whole turn
   in the constant avoids this. */
OvkResult ovkiMulC_32fc_C1IR(Ovk32fc value, Ovk32fc* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMulC_32fc_C3IR(const Ovk32fc value[3], Ovk32fc* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiMulC_32fc_AC4IR(const Ovk32fc value[3], Ovk32fc* pSrcDst, int srcDstStep, OvkSize2D roiSize);

/* With 4 + 6i and a constant of 2i the product with the conjugate is 12 - 8i, and divided by 4 it
   gives 3 - 2i. A constant of 0 is an error, while Div meets single divisors of 0 with a warning
   and goes on. */
OvkResult ovkiDivC_16sc_C1RSfs(const Ovk16sc* pSrc, int srcStep, Ovk16sc value, Ovk16sc* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDivC_16sc_C3RSfs(const Ovk16sc* pSrc, int srcStep, const Ovk16sc value[3], Ovk16sc* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDivC_16sc_AC4RSfs(const Ovk16sc* pSrc, int srcStep, const Ovk16sc value[3], Ovk16sc* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
/* A program that has changed the rounding with fesetround gets other quotients here: 5 / 2 gives 2
   when rounding to nearest, but 3 when rounding upward. */
OvkResult ovkiDivC_16sc_C1IRSfs(Ovk16sc value, Ovk16sc* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDivC_16sc_C3IRSfs(const Ovk16sc value[3], Ovk16sc* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDivC_16sc_AC4IRSfs(const Ovk16sc value[3], Ovk16sc* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
/* The reciprocal is itself rounded, as for a constant of 3, so the result can differ slightly from
   that of Div with an image filled with the constant. It is exact where re^2 + im^2 is a power of
   two, such as 4 for a constant of 2. */
OvkResult ovkiDivC_32sc_C1RSfs(const Ovk32sc* pSrc, int srcStep, Ovk32sc value, Ovk32sc* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDivC_32sc_C3RSfs(const Ovk32sc* pSrc, int srcStep, const Ovk32sc value[3], Ovk32sc* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDivC_32sc_AC4RSfs(const Ovk32sc* pSrc, int srcStep, const Ovk32sc value[3], Ovk32sc* pDst, int dstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDivC_32sc_C1IRSfs(Ovk32sc value, Ovk32sc* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDivC_32sc_C3IRSfs(const Ovk32sc value[3], Ovk32sc* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
OvkResult ovkiDivC_32sc_AC4IRSfs(const Ovk32sc value[3], Ovk32sc* pSrcDst, int srcDstStep, OvkSize2D roiSize, int scaleFactor);
/* Div copes with an element of 10^-30 by going over to double precision, but here such a constant
   counts as 0. Multiply image and constant by the same large factor first: with 10^20 the constant
   is 10^-10, and its square of 10^-20 fits a float. */
OvkResult ovkiDivC_32fc_C1R(const Ovk32fc* pSrc, int srcStep, Ovk32fc value, Ovk32fc* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiDivC_32fc_C3R(const Ovk32fc* pSrc, int srcStep, const Ovk32fc value[3], Ovk32fc* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiDivC_32fc_AC4R(const Ovk32fc* pSrc, int srcStep, const Ovk32fc value[3], Ovk32fc* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiDivC_32fc_C1IR(Ovk32fc value, Ovk32fc* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiDivC_32fc_C3IR(const Ovk32fc value[3], Ovk32fc* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiDivC_32fc_AC4IR(const Ovk32fc value[3], Ovk32fc* pSrcDst, int srcDstStep, OvkSize2D roiSize);

#ifdef __cplusplus
}
#endif

#endif
