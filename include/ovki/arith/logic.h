/* Combines images bit by bit: and, or, exclusive or, and the complement.

   And, Or and Xor take two images; in place (I), pSrcDst takes the part of the second and of the destination. AndC, OrC and
   XorC take an image and a constant. Not inverts every bit. Elements are bit patterns: nothing is held within a range.

   Returns ovkErrNullPointer, ovkErrStep (a step below 1) or ovkErrSize (a width or height below 1); two images of C3 or C4, and
   their complement, have the size checked first. */
#ifndef OVKI_LOGIC_H
#define OVKI_LOGIC_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

/* A bit of the result is 1 only where it is 1 in both images, so 0xCC and 0xAA give 0x88. That
   makes one image usable as a mask: where it holds 255 the other element passes unchanged, where
   it holds 0 the result is 0. The sources can be swapped without changing the result, as long as
   each keeps its own step. Names carry the element type and channel count because functions with C
   linkage cannot be overloaded. */
OvkResult ovkiAnd_8u_C1R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
/* pSrc is read through a const pointer and the result replaces pSrcDst, so the former content of
   pSrcDst is lost. Repeating the call with the same pSrc changes nothing more, since the bits it
   clears are already 0. */
OvkResult ovkiAnd_8u_C1IR(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
/* With the size checked first, a call that has both a width of 0 and a null pointer reports
   ovkErrSize here, not ovkErrNullPointer. A caller that tells errors apart has to allow for this
   difference from the C1 form. */
OvkResult ovkiAnd_8u_C3R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiAnd_8u_C3IR(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiAnd_8u_C4R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiAnd_8u_C4IR(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
/* The parameters are the same as those of the C4 form, so the compiler accepts one name in place
   of the other. The choice between C4 and AC4 rests on the name alone. */
OvkResult ovkiAnd_8u_AC4R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiAnd_8u_AC4IR(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
/* No bit affects its neighbours, so a 16-bit element gives the same result as its two bytes taken
   separately: 0xF0F0 and 0xFF00 give 0xF000. A mask that is to keep a whole element must therefore
   be 0xFFFF; one of 0x00FF keeps the low byte and clears the high one. */
OvkResult ovkiAnd_16u_C1R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiAnd_16u_C1IR(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiAnd_16u_C3R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiAnd_16u_C3IR(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiAnd_16u_C4R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiAnd_16u_C4IR(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiAnd_16u_AC4R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiAnd_16u_AC4IR(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
/* The sign bit is combined like the others, so a result is negative only where both elements are.
   In two's complement, -8 and 13 give 8, and -1, which has all bits set, leaves the other element
   as it is. */
OvkResult ovkiAnd_32s_C1R(const int32_t* pSrc1, int src1Step, const int32_t* pSrc2, int src2Step, int32_t* pDst, int dstStep, OvkSize2D roiSize);
/* Unsigned 32-bit images can go through the 32s functions with a pointer cast, because the
   operation depends on the bits and not on the sign they stand for. */
OvkResult ovkiAnd_32s_C1IR(const int32_t* pSrc, int srcStep, int32_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiAnd_32s_C3R(const int32_t* pSrc1, int src1Step, const int32_t* pSrc2, int src2Step, int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiAnd_32s_C3IR(const int32_t* pSrc, int srcStep, int32_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiAnd_32s_C4R(const int32_t* pSrc1, int src1Step, const int32_t* pSrc2, int src2Step, int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiAnd_32s_C4IR(const int32_t* pSrc, int srcStep, int32_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiAnd_32s_AC4R(const int32_t* pSrc1, int src1Step, const int32_t* pSrc2, int src2Step, int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiAnd_32s_AC4IR(const int32_t* pSrc, int srcStep, int32_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
/* A bit of the result is 1 where it is 1 in at least one image, so 0xCC and 0xAA give 0xEE. This
   is not a sum: 200 and 100 are 0xC8 and 0x64 and give 0xEC, which is 236. The result is never
   below the larger of the two elements and cannot overflow. */
OvkResult ovkiOr_8u_C1R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
/* Repeated calls gather the bits of several images in pSrcDst, in whatever order the images come.
   A call can set bits but not clear them, so pSrcDst needs defined content, such as zeros, before
   the first one. */
OvkResult ovkiOr_8u_C1IR(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiOr_8u_C3R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiOr_8u_C3IR(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiOr_8u_C4R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiOr_8u_C4IR(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiOr_8u_AC4R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiOr_8u_AC4IR(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
/* Images whose set bits do not overlap are merged without loss: 0x1200 and 0x0034 give 0x1234.
   Where the bits do overlap, the result no longer tells which image a bit came from. */
OvkResult ovkiOr_16u_C1R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiOr_16u_C1IR(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiOr_16u_C3R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiOr_16u_C3IR(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiOr_16u_C4R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiOr_16u_C4IR(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiOr_16u_AC4R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiOr_16u_AC4IR(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
/* A result is negative where either element is, as one set sign bit is enough: -8 and 5 give -3.
   An element of 0 leaves the other unchanged, and -1 gives -1 whatever the other is. */
OvkResult ovkiOr_32s_C1R(const int32_t* pSrc1, int src1Step, const int32_t* pSrc2, int src2Step, int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiOr_32s_C1IR(const int32_t* pSrc, int srcStep, int32_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiOr_32s_C3R(const int32_t* pSrc1, int src1Step, const int32_t* pSrc2, int src2Step, int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiOr_32s_C3IR(const int32_t* pSrc, int srcStep, int32_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiOr_32s_C4R(const int32_t* pSrc1, int src1Step, const int32_t* pSrc2, int src2Step, int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiOr_32s_C4IR(const int32_t* pSrc, int srcStep, int32_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiOr_32s_AC4R(const int32_t* pSrc1, int src1Step, const int32_t* pSrc2, int src2Step, int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiOr_32s_AC4IR(const int32_t* pSrc, int srcStep, int32_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
/* A bit of the result is 1 where the two images differ, so 0xCC and 0xAA give 0x66. Equal elements
   give 0, which makes the result a map of the places where two images disagree. Its values are bit
   differences and not distances: 127 and 128 are neighbours, yet they give 255. */
OvkResult ovkiXor_8u_C1R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
/* A second call with the same pSrc restores pSrcDst, because each bit is flipped twice. Three
   calls with the roles changing each time therefore swap two separate images without a spare one:
   from 5 and 9, the first becomes 12, the second 12 xor 9 = 5, and the first 12 xor 5 = 9. */
OvkResult ovkiXor_8u_C1IR(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiXor_8u_C3R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiXor_8u_C3IR(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiXor_8u_C4R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiXor_8u_C4IR(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiXor_8u_AC4R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiXor_8u_AC4IR(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
/* Set bits in one image flip the bits at the same places in the other: 0x1234 and 0x00FF give
   0x12CB, with the high byte untouched. */
OvkResult ovkiXor_16u_C1R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiXor_16u_C1IR(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiXor_16u_C3R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiXor_16u_C3IR(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiXor_16u_C4R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiXor_16u_C4IR(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiXor_16u_AC4R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiXor_16u_AC4IR(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
/* A result is negative where the signs of the two elements differ: -8 and 13 give -11, while two
   negative elements give a result of 0 or more. */
OvkResult ovkiXor_32s_C1R(const int32_t* pSrc1, int src1Step, const int32_t* pSrc2, int src2Step, int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiXor_32s_C1IR(const int32_t* pSrc, int srcStep, int32_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiXor_32s_C3R(const int32_t* pSrc1, int src1Step, const int32_t* pSrc2, int src2Step, int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiXor_32s_C3IR(const int32_t* pSrc, int srcStep, int32_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiXor_32s_C4R(const int32_t* pSrc1, int src1Step, const int32_t* pSrc2, int src2Step, int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiXor_32s_C4IR(const int32_t* pSrc, int srcStep, int32_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiXor_32s_AC4R(const int32_t* pSrc1, int src1Step, const int32_t* pSrc2, int src2Step, int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiXor_32s_AC4IR(const int32_t* pSrc, int srcStep, int32_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
/* The constant is passed by value and applies to each element of the region. It works as a mask of
   the bits to keep: 0xF0 turns 0xB7 into 0xB0, which rounds 183 down to 176, a multiple of 16. */
OvkResult ovkiAndC_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t value, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
/* In the in-place forms with a constant, the constant comes first and the image after it. A value
   of 255 leaves the image as it is, and 0 clears the region. */
OvkResult ovkiAndC_8u_C1IR(uint8_t value, uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
/* pValue holds one constant for each channel. In a parameter list, [3] declares a plain pointer
   and the compiler need not check the length, so the caller has to supply at least three elements.
   With {255, 0, 255} the second channel is cleared and the other two are kept. */
OvkResult ovkiAndC_8u_C3R(const uint8_t* pSrc, int srcStep, const uint8_t pValue[3], uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiAndC_8u_C3IR(const uint8_t pValue[3], uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
/* Four constants are needed here. An array made for the C3 or AC4 form is one element short, and
   the declaration does not stop it from being passed. */
OvkResult ovkiAndC_8u_C4R(const uint8_t* pSrc, int srcStep, const uint8_t pValue[4], uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiAndC_8u_C4IR(const uint8_t pValue[4], uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
/* pValue has three elements although the pixel has four channels, so there is no constant for the
   fourth. To mask the fourth channel with a value of its own, use the C4 form. */
OvkResult ovkiAndC_8u_AC4R(const uint8_t* pSrc, int srcStep, const uint8_t pValue[3], uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiAndC_8u_AC4IR(const uint8_t pValue[3], uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
/* An int argument is reduced to its low 16 bits on the way in, so the mask ~0xFF arrives as 0xFF00
   and clears the low byte of each element: 0x1234 becomes 0x1200. */
OvkResult ovkiAndC_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t value, uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiAndC_16u_C1IR(uint16_t value, uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiAndC_16u_C3R(const uint16_t* pSrc, int srcStep, const uint16_t pValue[3], uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiAndC_16u_C3IR(const uint16_t pValue[3], uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiAndC_16u_C4R(const uint16_t* pSrc, int srcStep, const uint16_t pValue[4], uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiAndC_16u_C4IR(const uint16_t pValue[4], uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiAndC_16u_AC4R(const uint16_t* pSrc, int srcStep, const uint16_t pValue[3], uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiAndC_16u_AC4IR(const uint16_t pValue[3], uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
/* Clearing the sign bit with 0x7FFFFFFF does not give the absolute value in two's complement: -8
   becomes 2147483640, not 8. A mask with the sign bit set, such as -16, keeps the sign and rounds
   towards minus infinity: 21 becomes 16 and -21 becomes -32. */
OvkResult ovkiAndC_32s_C1R(const int32_t* pSrc, int srcStep, int32_t value, int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiAndC_32s_C1IR(int32_t value, int32_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiAndC_32s_C3R(const int32_t* pSrc, int srcStep, const int32_t pValue[3], int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiAndC_32s_C3IR(const int32_t pValue[3], int32_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiAndC_32s_C4R(const int32_t* pSrc, int srcStep, const int32_t pValue[4], int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiAndC_32s_C4IR(const int32_t pValue[4], int32_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiAndC_32s_AC4R(const int32_t* pSrc, int srcStep, const int32_t pValue[3], int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiAndC_32s_AC4IR(const int32_t pValue[3], int32_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
/* Sets the bits that are 1 in the constant and keeps the rest: 0x0F turns 0xB0 into 0xBF. A value
   of 0 changes nothing, and 255 fills the region with 255. The former state of a bit that was set
   cannot be recovered from the result. */
OvkResult ovkiOrC_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t value, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiOrC_8u_C1IR(uint8_t value, uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
/* A 0 in pValue leaves its channel as it is, so {0, 0, 255} fills the third channel and copies the
   other two. */
OvkResult ovkiOrC_8u_C3R(const uint8_t* pSrc, int srcStep, const uint8_t pValue[3], uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiOrC_8u_C3IR(const uint8_t pValue[3], uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
/* With {0, 0, 0, 255} the first three channels are copied and the fourth is filled with 255. The
   AC4 form cannot be asked for this, as its pValue has no fourth element. */
OvkResult ovkiOrC_8u_C4R(const uint8_t* pSrc, int srcStep, const uint8_t pValue[4], uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiOrC_8u_C4IR(const uint8_t pValue[4], uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiOrC_8u_AC4R(const uint8_t* pSrc, int srcStep, const uint8_t pValue[3], uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiOrC_8u_AC4IR(const uint8_t pValue[3], uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
/* The constant has to be chosen for the width of the element: 0x8000 sets the highest bit and
   turns 0x1234 into 0x9234, while 255 fills just the low byte and gives 0x12FF. */
OvkResult ovkiOrC_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t value, uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiOrC_16u_C1IR(uint16_t value, uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiOrC_16u_C3R(const uint16_t* pSrc, int srcStep, const uint16_t pValue[3], uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiOrC_16u_C3IR(const uint16_t pValue[3], uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiOrC_16u_C4R(const uint16_t* pSrc, int srcStep, const uint16_t pValue[4], uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiOrC_16u_C4IR(const uint16_t pValue[4], uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiOrC_16u_AC4R(const uint16_t* pSrc, int srcStep, const uint16_t pValue[3], uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiOrC_16u_AC4IR(const uint16_t pValue[3], uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
/* Setting the lowest bit with a value of 1 makes each element odd and never lowers it: 6 becomes
   7, and -8 becomes -7. A constant with the sign bit set makes each result negative. */
OvkResult ovkiOrC_32s_C1R(const int32_t* pSrc, int srcStep, int32_t value, int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiOrC_32s_C1IR(int32_t value, int32_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiOrC_32s_C3R(const int32_t* pSrc, int srcStep, const int32_t pValue[3], int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiOrC_32s_C3IR(const int32_t pValue[3], int32_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiOrC_32s_C4R(const int32_t* pSrc, int srcStep, const int32_t pValue[4], int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiOrC_32s_C4IR(const int32_t pValue[4], int32_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiOrC_32s_AC4R(const int32_t* pSrc, int srcStep, const int32_t pValue[3], int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiOrC_32s_AC4IR(const int32_t pValue[3], int32_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
/* Flips the bits that are 1 in the constant. A value of 255 gives the same result as
   ovkiNot_8u_C1R, so 200 becomes 55; 0x80 flips the highest bit alone and turns 200 into 72.
   Applying the same constant again brings the source back. */
OvkResult ovkiXorC_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t value, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiXorC_8u_C1IR(uint8_t value, uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
/* Channels can be inverted one by one: {255, 0, 0} inverts the first and copies the other two,
   which Not, having no constant, cannot do. */
OvkResult ovkiXorC_8u_C3R(const uint8_t* pSrc, int srcStep, const uint8_t pValue[3], uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiXorC_8u_C3IR(const uint8_t pValue[3], uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiXorC_8u_C4R(const uint8_t* pSrc, int srcStep, const uint8_t pValue[4], uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiXorC_8u_C4IR(const uint8_t pValue[4], uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiXorC_8u_AC4R(const uint8_t* pSrc, int srcStep, const uint8_t pValue[3], uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiXorC_8u_AC4IR(const uint8_t pValue[3], uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
/* Not is declared for 8-bit elements alone, so the complement of a 16-bit image is taken here with
   a value of 0xFFFF: 1000 becomes 64535. A value of 255 would invert just the low byte. */
OvkResult ovkiXorC_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t value, uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiXorC_16u_C1IR(uint16_t value, uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiXorC_16u_C3R(const uint16_t* pSrc, int srcStep, const uint16_t pValue[3], uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiXorC_16u_C3IR(const uint16_t pValue[3], uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiXorC_16u_C4R(const uint16_t* pSrc, int srcStep, const uint16_t pValue[4], uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiXorC_16u_C4IR(const uint16_t pValue[4], uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiXorC_16u_AC4R(const uint16_t* pSrc, int srcStep, const uint16_t pValue[3], uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiXorC_16u_AC4IR(const uint16_t pValue[3], uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
/* A value of -1 has all bits set and gives the complement of a 32-bit image, for which there is no
   Not. In two's complement that is -x - 1, so 5 becomes -6 and not -5. */
OvkResult ovkiXorC_32s_C1R(const int32_t* pSrc, int srcStep, int32_t value, int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiXorC_32s_C1IR(int32_t value, int32_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiXorC_32s_C3R(const int32_t* pSrc, int srcStep, const int32_t pValue[3], int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiXorC_32s_C3IR(const int32_t pValue[3], int32_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiXorC_32s_C4R(const int32_t* pSrc, int srcStep, const int32_t pValue[4], int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiXorC_32s_C4IR(const int32_t pValue[4], int32_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
/* As with the other AC4 forms that take a constant, pValue ends after three elements. The
   complement of the first three channels takes {-1, -1, -1}. */
OvkResult ovkiXorC_32s_AC4R(const int32_t* pSrc, int srcStep, const int32_t pValue[3], int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiXorC_32s_AC4IR(const int32_t pValue[3], int32_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
/* For an unsigned byte the complement equals 255 - x, so 200 becomes 55 and the result cannot
   leave the range. Inverting a mask this way and passing it to And clears the places that the mask
   marks instead of keeping them. */
OvkResult ovkiNot_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
/* One image and one step serve as both source and destination. A second call restores the image,
   so running it twice by mistake leaves no trace of the inversion. */
OvkResult ovkiNot_8u_C1IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiNot_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiNot_8u_C3IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
OvkResult ovkiNot_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiNot_8u_C4IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);
/* C4 and AC4 again share one parameter list, so mixing up the two names goes unnoticed by the
   compiler. */
OvkResult ovkiNot_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiNot_8u_AC4IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize);

#ifdef __cplusplus
}
#endif

#endif
