/* Replaces the elements that lie below or above a level. For an image in black and white take ovkiCompareC (compare.h).

   Threshold_LT raises what is less than the level to the level, Threshold_GT lowers what is greater to it. Threshold_LTVal and
   Threshold_GTVal replace the same elements by a value of your choice, and Threshold_LTValGTVal does both at once with a pair
   of levels. Threshold and Threshold_Val have the side as an argument: ovkCompareLess or ovkCompareGreater. Elements that are
   not replaced, those equal to a level among them, are copied.

   NaN counts as less than every level, so that Threshold_LT, Threshold_LTVal and Threshold_LTValGTVal replace it;
   Threshold_GTVal keeps it, and Threshold_GT replaces it by the level too. To fill holes, Threshold_LTVal with the level -INFINITY
   replaces NaN and nothing else. With a level of NaN, Threshold_LT, Threshold_GT and Threshold_LTVal replace everything, and
   Threshold_GTVal nothing. Threshold_LT and Threshold_GT give a zero the sign of a level of 0.

   Returns ovkErrNullPointer for the images, ovkErrSize (a width or height below 1), ovkErrStep (a step below 1),
   ovkErrNullPointer for levels and values, ovkErrThresholdOrder (a lower level above the upper one) or ovkErrNotSupported
   (another side); Threshold_Val checks the side first. */
#ifndef OVKI_THRESHOLD_H
#define OVKI_THRESHOLD_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

/* Takes the side as an argument, so one function serves both. With the level 100, ovkCompareLess
   turns 40, 100, 200 into 100, 100, 200, and ovkCompareGreater turns them into 40, 100, 100. A
   level outside 0 to 255 is converted by the language before the call, without an error code: 300
   arrives as 44. */
OvkResult ovkiThreshold_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, uint8_t threshold, OvkCompareOp cmpOp);
/* One pointer and one step serve for reading and writing, so the replaced values are lost. A
   second run with the same level and side changes nothing, because a replaced element now equals
   the level. */
OvkResult ovkiThreshold_8u_C1IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, uint8_t threshold, OvkCompareOp cmpOp);
/* Channels are judged separately, each by the level with its index: under ovkCompareLess and
   levels of 50, 60, 70 the pixel (10, 120, 65) becomes (50, 120, 70). In C the [3] declares a
   plain pointer, so the caller must see to it that three elements are there. */
OvkResult ovkiThreshold_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t pThreshold[3], OvkCompareOp cmpOp);
OvkResult ovkiThreshold_8u_C3IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const uint8_t pThreshold[3], OvkCompareOp cmpOp);
/* A pixel has four channels here but there are three levels, since alpha is not compared. The
   array of a C3 call can therefore be passed unchanged. */
OvkResult ovkiThreshold_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t pThreshold[3], OvkCompareOp cmpOp);
OvkResult ovkiThreshold_8u_AC4IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const uint8_t pThreshold[3], OvkCompareOp cmpOp);
/* No element can lie beyond the ends of the type, so the level 0 with ovkCompareLess, or 65535
   with ovkCompareGreater, leaves the values as they are. */
OvkResult ovkiThreshold_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, uint16_t threshold, OvkCompareOp cmpOp);
OvkResult ovkiThreshold_16u_C1IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, uint16_t threshold, OvkCompareOp cmpOp);
OvkResult ovkiThreshold_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, const uint16_t pThreshold[3], OvkCompareOp cmpOp);
OvkResult ovkiThreshold_16u_C3IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const uint16_t pThreshold[3], OvkCompareOp cmpOp);
OvkResult ovkiThreshold_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, const uint16_t pThreshold[3], OvkCompareOp cmpOp);
OvkResult ovkiThreshold_16u_AC4IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const uint16_t pThreshold[3], OvkCompareOp cmpOp);
/* The comparison is signed: the level 0 with ovkCompareLess turns -300 into 0 and keeps 300.
   Unsigned 16-bit data belongs in the 16u functions, because 40000 read as int16_t is -25536 and
   would count as below 0. */
OvkResult ovkiThreshold_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, int16_t threshold, OvkCompareOp cmpOp);
OvkResult ovkiThreshold_16s_C1IR(int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int16_t threshold, OvkCompareOp cmpOp);
OvkResult ovkiThreshold_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, const int16_t pThreshold[3], OvkCompareOp cmpOp);
/* To leave a channel alone, give it the end of the range: -32768 for ovkCompareLess, 32767 for
   ovkCompareGreater. Levels of -32768, 0, -32768 with ovkCompareLess change the middle channel
   only. */
OvkResult ovkiThreshold_16s_C3IR(int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const int16_t pThreshold[3], OvkCompareOp cmpOp);
OvkResult ovkiThreshold_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, const int16_t pThreshold[3], OvkCompareOp cmpOp);
OvkResult ovkiThreshold_16s_AC4IR(int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const int16_t pThreshold[3], OvkCompareOp cmpOp);
/* NaN becomes the level whichever side is chosen, as in Threshold_LT and Threshold_GT. An image
   with NaN in it is therefore changed even where no number lies beyond the level. */
OvkResult ovkiThreshold_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, float threshold, OvkCompareOp cmpOp);
OvkResult ovkiThreshold_32f_C1IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize, float threshold, OvkCompareOp cmpOp);
OvkResult ovkiThreshold_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, const float pThreshold[3], OvkCompareOp cmpOp);
/* An infinite level does not switch a channel off completely: -INFINITY with ovkCompareLess keeps
   the numbers but turns NaN into -INFINITY. */
OvkResult ovkiThreshold_32f_C3IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize, const float pThreshold[3], OvkCompareOp cmpOp);
OvkResult ovkiThreshold_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, const float pThreshold[3], OvkCompareOp cmpOp);
/* The side is checked last here, so a null image together with an unsupported side gives
   ovkErrNullPointer. Threshold_Val answers the same mistake with ovkErrNotSupported. */
OvkResult ovkiThreshold_32f_AC4IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize, const float pThreshold[3], OvkCompareOp cmpOp);
/* The result is the larger of element and level: with the level 16, 5 becomes 16 and 120 stays.
   The side is fixed by the name, so there is no cmpOp to be refused. */
OvkResult ovkiThreshold_LT_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, uint8_t threshold);
/* Followed by ovkiThreshold_GT_8u_C1IR this limits an image to a range: levels 16 and 235 turn 5,
   120, 250 into 16, 120, 235. Neither call sees the other's level, so a pair in the wrong order is
   not reported: raising to 200 and then lowering to 100 makes everything 100. */
OvkResult ovkiThreshold_LT_8u_C1IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, uint8_t threshold);
/* A level of 0 leaves its channel alone, as no uint8_t is less. Levels of 0, 0, 64 raise the third
   channel and copy the other two. */
OvkResult ovkiThreshold_LT_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t pThreshold[3]);
OvkResult ovkiThreshold_LT_8u_C3IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const uint8_t pThreshold[3]);
OvkResult ovkiThreshold_LT_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t pThreshold[3]);
OvkResult ovkiThreshold_LT_8u_AC4IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const uint8_t pThreshold[3]);
/* Levels are in the units of the pixels and do not carry over from 8 bits. On a full 16-bit scale
   the 8-bit level 100 corresponds to 25700 (100 * 257), while a level of 100 reaches only values
   close to black. */
OvkResult ovkiThreshold_LT_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, uint16_t threshold);
OvkResult ovkiThreshold_LT_16u_C1IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, uint16_t threshold);
OvkResult ovkiThreshold_LT_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, const uint16_t pThreshold[3]);
OvkResult ovkiThreshold_LT_16u_C3IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const uint16_t pThreshold[3]);
OvkResult ovkiThreshold_LT_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, const uint16_t pThreshold[3]);
OvkResult ovkiThreshold_LT_16u_AC4IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const uint16_t pThreshold[3]);
/* With a negative level the values between it and 0 are kept: under the level -100, -300 becomes
   -100 but -50 stays, being the greater of the two. */
OvkResult ovkiThreshold_LT_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, int16_t threshold);
OvkResult ovkiThreshold_LT_16s_C1IR(int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int16_t threshold);
OvkResult ovkiThreshold_LT_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, const int16_t pThreshold[3]);
OvkResult ovkiThreshold_LT_16s_C3IR(int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const int16_t pThreshold[3]);
OvkResult ovkiThreshold_LT_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, const int16_t pThreshold[3]);
OvkResult ovkiThreshold_LT_16s_AC4IR(int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const int16_t pThreshold[3]);
/* Unless the level is itself NaN, the output holds no NaN, and its smallest value is at least the
   level. This makes it a fit first step before code that cannot deal with NaN. An element of
   -INFINITY is raised as well. */
OvkResult ovkiThreshold_LT_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, float threshold);
OvkResult ovkiThreshold_LT_32f_C1IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize, float threshold);
OvkResult ovkiThreshold_LT_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, const float pThreshold[3]);
/* NaN is filled channel by channel with that channel's level: under levels of 0, 0.5, 1 a pixel of
   three NaN becomes (0, 0.5, 1). */
OvkResult ovkiThreshold_LT_32f_C3IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize, const float pThreshold[3]);
OvkResult ovkiThreshold_LT_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, const float pThreshold[3]);
OvkResult ovkiThreshold_LT_32f_AC4IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize, const float pThreshold[3]);
/* The result is the smaller of element and level. The level 255 changes nothing, and the level 0
   makes every element 0. */
OvkResult ovkiThreshold_GT_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, uint8_t threshold);
OvkResult ovkiThreshold_GT_8u_C1IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, uint8_t threshold);
/* As channels are lowered separately, the proportions between them change, and with them the
   colour: levels of 200 turn (250, 240, 100) into (200, 200, 100). */
OvkResult ovkiThreshold_GT_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t pThreshold[3]);
OvkResult ovkiThreshold_GT_8u_C3IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const uint8_t pThreshold[3]);
OvkResult ovkiThreshold_GT_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t pThreshold[3]);
OvkResult ovkiThreshold_GT_8u_AC4IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const uint8_t pThreshold[3]);
/* Suits data that uses only part of the type: for 12-bit samples the level 4095 turns 5000 into
   4095 and keeps all valid values. */
OvkResult ovkiThreshold_GT_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, uint16_t threshold);
OvkResult ovkiThreshold_GT_16u_C1IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, uint16_t threshold);
OvkResult ovkiThreshold_GT_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, const uint16_t pThreshold[3]);
OvkResult ovkiThreshold_GT_16u_C3IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const uint16_t pThreshold[3]);
OvkResult ovkiThreshold_GT_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, const uint16_t pThreshold[3]);
OvkResult ovkiThreshold_GT_16u_AC4IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const uint16_t pThreshold[3]);
/* The level 0 turns positive values into 0 and keeps negative ones: 300 becomes 0, -300 stays.
   This is the counterpart of Threshold_LT with the same level. */
OvkResult ovkiThreshold_GT_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, int16_t threshold);
OvkResult ovkiThreshold_GT_16s_C1IR(int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int16_t threshold);
OvkResult ovkiThreshold_GT_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, const int16_t pThreshold[3]);
OvkResult ovkiThreshold_GT_16s_C3IR(int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const int16_t pThreshold[3]);
OvkResult ovkiThreshold_GT_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, const int16_t pThreshold[3]);
OvkResult ovkiThreshold_GT_16s_AC4IR(int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const int16_t pThreshold[3]);
/* When it is paired with Threshold_LT, the order decides what becomes of NaN. With the range 0 to
   1, Threshold_LT first turns NaN into 0; Threshold_GT first turns it into 1, which Threshold_LT
   then keeps. For numbers the order makes no difference as long as the lower level is not above
   the upper one. */
OvkResult ovkiThreshold_GT_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, float threshold);
OvkResult ovkiThreshold_GT_32f_C1IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize, float threshold);
OvkResult ovkiThreshold_GT_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, const float pThreshold[3]);
/* The level INFINITY keeps every number in its channel but turns NaN into INFINITY. Where NaN has
   to survive, take Threshold_GTVal. */
OvkResult ovkiThreshold_GT_32f_C3IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize, const float pThreshold[3]);
OvkResult ovkiThreshold_GT_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, const float pThreshold[3]);
OvkResult ovkiThreshold_GT_32f_AC4IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize, const float pThreshold[3]);
/* The level comes before the value, and as both have the same type the compiler cannot notice a
   swap. With ovkCompareLess, level 50 and value 200 turn 30 into 200 and keep 120; swapped, both
   30 and 120 become 50. */
OvkResult ovkiThreshold_Val_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, uint8_t threshold, uint8_t value, OvkCompareOp cmpOp);
OvkResult ovkiThreshold_Val_8u_C1IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, uint8_t threshold, uint8_t value, OvkCompareOp cmpOp);
/* Level and value are paired by index: an element of channel 1 is compared with pThreshold[1] and
   replaced by pValue[1]. Both arrays need three elements, and a null one is reported only after
   the images, the size and the steps have passed. */
OvkResult ovkiThreshold_Val_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t pThreshold[3], const uint8_t pValue[3], OvkCompareOp cmpOp);
OvkResult ovkiThreshold_Val_8u_C3IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const uint8_t pThreshold[3], const uint8_t pValue[3], OvkCompareOp cmpOp);
/* There is no value for alpha, and no C4 variant that takes the side as an argument. To replace in
   the fourth channel too, choose Threshold_LTVal or Threshold_GTVal in C4. */
OvkResult ovkiThreshold_Val_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t pThreshold[3], const uint8_t pValue[3], OvkCompareOp cmpOp);
OvkResult ovkiThreshold_Val_8u_AC4IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const uint8_t pThreshold[3], const uint8_t pValue[3], OvkCompareOp cmpOp);
/* Both sides are strict, so a test that includes the level is made by moving it by one: "up to
   1000" is ovkCompareLess with 1001, and "1000 or more" is ovkCompareGreater with 999. */
OvkResult ovkiThreshold_Val_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, uint16_t threshold, uint16_t value, OvkCompareOp cmpOp);
OvkResult ovkiThreshold_Val_16u_C1IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, uint16_t threshold, uint16_t value, OvkCompareOp cmpOp);
OvkResult ovkiThreshold_Val_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, const uint16_t pThreshold[3], const uint16_t pValue[3], OvkCompareOp cmpOp);
OvkResult ovkiThreshold_Val_16u_C3IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const uint16_t pThreshold[3], const uint16_t pValue[3], OvkCompareOp cmpOp);
OvkResult ovkiThreshold_Val_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, const uint16_t pThreshold[3], const uint16_t pValue[3], OvkCompareOp cmpOp);
OvkResult ovkiThreshold_Val_16u_AC4IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const uint16_t pThreshold[3], const uint16_t pValue[3], OvkCompareOp cmpOp);
/* The value may lie on either side of the level. With ovkCompareLess, level 0 and value 32767, -5
   becomes 32767, and a later call with ovkCompareGreater will take it for a large element. */
OvkResult ovkiThreshold_Val_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, int16_t threshold, int16_t value, OvkCompareOp cmpOp);
OvkResult ovkiThreshold_Val_16s_C1IR(int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int16_t threshold, int16_t value, OvkCompareOp cmpOp);
OvkResult ovkiThreshold_Val_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, const int16_t pThreshold[3], const int16_t pValue[3], OvkCompareOp cmpOp);
OvkResult ovkiThreshold_Val_16s_C3IR(int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const int16_t pThreshold[3], const int16_t pValue[3], OvkCompareOp cmpOp);
OvkResult ovkiThreshold_Val_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, const int16_t pThreshold[3], const int16_t pValue[3], OvkCompareOp cmpOp);
OvkResult ovkiThreshold_Val_16s_AC4IR(int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const int16_t pThreshold[3], const int16_t pValue[3], OvkCompareOp cmpOp);
/* Here the side also decides about NaN: ovkCompareLess replaces it by the value, ovkCompareGreater
   keeps it. Threshold without a value replaces it on both sides, so switching from one to the
   other can change the output even if value equals threshold. */
OvkResult ovkiThreshold_Val_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, float threshold, float value, OvkCompareOp cmpOp);
OvkResult ovkiThreshold_Val_32f_C1IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize, float threshold, float value, OvkCompareOp cmpOp);
OvkResult ovkiThreshold_Val_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, const float pThreshold[3], const float pValue[3], OvkCompareOp cmpOp);
OvkResult ovkiThreshold_Val_32f_C3IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize, const float pThreshold[3], const float pValue[3], OvkCompareOp cmpOp);
OvkResult ovkiThreshold_Val_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, const float pThreshold[3], const float pValue[3], OvkCompareOp cmpOp);
OvkResult ovkiThreshold_Val_32f_AC4IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize, const float pThreshold[3], const float pValue[3], OvkCompareOp cmpOp);
/* A level from ovkiComputeThreshold_Otsu_8u_C1R belongs to the dark class itself, but an element
   equal to the level is kept here. To replace the whole dark class, pass the next higher level: 91
   if the result was 90. */
OvkResult ovkiThreshold_LTVal_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, uint8_t threshold, uint8_t value);
/* Repeating the call changes nothing more, wherever the value lies: a value below the level is
   replaced by itself, and one at or above it is kept. */
OvkResult ovkiThreshold_LTVal_8u_C1IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, uint8_t threshold, uint8_t value);
/* Passing the same array as pThreshold and pValue gives the result of Threshold_LT, since what is
   below the level then becomes the level. */
OvkResult ovkiThreshold_LTVal_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t pThreshold[3], const uint8_t pValue[3]);
OvkResult ovkiThreshold_LTVal_8u_C3IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const uint8_t pThreshold[3], const uint8_t pValue[3]);
OvkResult ovkiThreshold_LTVal_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t pThreshold[3], const uint8_t pValue[3]);
OvkResult ovkiThreshold_LTVal_8u_AC4IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const uint8_t pThreshold[3], const uint8_t pValue[3]);
/* The fourth channel is treated like the others, so both arrays need four elements; those made for
   C3 or AC4 are too short. Levels of 0, 0, 0, 1 with values of 0, 0, 0, 255 turn a fourth channel
   of 0 into 255 and leave the rest alone. */
OvkResult ovkiThreshold_LTVal_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t pThreshold[4], const uint8_t pValue[4]);
OvkResult ovkiThreshold_LTVal_8u_C4IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const uint8_t pThreshold[4], const uint8_t pValue[4]);
/* Suits the removal of a noise floor: with level 64 and value 0, 63 becomes 0 and 64 stays, so
   nothing from 1 to 63 is left. Threshold_LT would lift 63 to 64 instead. */
OvkResult ovkiThreshold_LTVal_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, uint16_t threshold, uint16_t value);
OvkResult ovkiThreshold_LTVal_16u_C1IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, uint16_t threshold, uint16_t value);
OvkResult ovkiThreshold_LTVal_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, const uint16_t pThreshold[3], const uint16_t pValue[3]);
OvkResult ovkiThreshold_LTVal_16u_C3IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const uint16_t pThreshold[3], const uint16_t pValue[3]);
OvkResult ovkiThreshold_LTVal_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, const uint16_t pThreshold[3], const uint16_t pValue[3]);
OvkResult ovkiThreshold_LTVal_16u_AC4IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const uint16_t pThreshold[3], const uint16_t pValue[3]);
OvkResult ovkiThreshold_LTVal_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, const uint16_t pThreshold[4], const uint16_t pValue[4]);
OvkResult ovkiThreshold_LTVal_16u_C4IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const uint16_t pThreshold[4], const uint16_t pValue[4]);
/* A single marker at the lower end can be replaced by setting the level one above it: level -32767
   and value 0 turn -32768 into 0 and touch nothing else. */
OvkResult ovkiThreshold_LTVal_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, int16_t threshold, int16_t value);
OvkResult ovkiThreshold_LTVal_16s_C1IR(int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int16_t threshold, int16_t value);
OvkResult ovkiThreshold_LTVal_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, const int16_t pThreshold[3], const int16_t pValue[3]);
OvkResult ovkiThreshold_LTVal_16s_C3IR(int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const int16_t pThreshold[3], const int16_t pValue[3]);
OvkResult ovkiThreshold_LTVal_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, const int16_t pThreshold[3], const int16_t pValue[3]);
OvkResult ovkiThreshold_LTVal_16s_AC4IR(int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const int16_t pThreshold[3], const int16_t pValue[3]);
OvkResult ovkiThreshold_LTVal_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, const int16_t pThreshold[4], const int16_t pValue[4]);
OvkResult ovkiThreshold_LTVal_16s_C4IR(int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const int16_t pThreshold[4], const int16_t pValue[4]);
/* The level -FLT_MAX replaces -INFINITY along with NaN, but no finite number. With the level 0, a
   negative zero is kept, because it compares equal to 0. */
OvkResult ovkiThreshold_LTVal_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, float threshold, float value);
OvkResult ovkiThreshold_LTVal_32f_C1IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize, float threshold, float value);
/* Special levels work for single channels. Levels of -INFINITY, -INFINITY, NaN with values of 0,
   0, 1 fill the NaN of the first two channels with 0 and set the third to 1 throughout. */
OvkResult ovkiThreshold_LTVal_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, const float pThreshold[3], const float pValue[3]);
OvkResult ovkiThreshold_LTVal_32f_C3IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize, const float pThreshold[3], const float pValue[3]);
OvkResult ovkiThreshold_LTVal_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, const float pThreshold[3], const float pValue[3]);
OvkResult ovkiThreshold_LTVal_32f_AC4IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize, const float pThreshold[3], const float pValue[3]);
/* Holes in the fourth channel can be given a value of their own: levels of -INFINITY and values of
   0, 0, 0, 1 turn a pixel of four NaN into (0, 0, 0, 1). */
OvkResult ovkiThreshold_LTVal_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, const float pThreshold[4], const float pValue[4]);
OvkResult ovkiThreshold_LTVal_32f_C4IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize, const float pThreshold[4], const float pValue[4]);
/* A level from ovkiComputeThreshold_Otsu_8u_C1R fits as it is, because the light class begins just
   above it: for a result of 90, level 90 and value 255 turn 91 and more into 255 and keep the dark
   class in its shades. */
OvkResult ovkiThreshold_GTVal_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, uint8_t threshold, uint8_t value);
OvkResult ovkiThreshold_GTVal_8u_C1IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, uint8_t threshold, uint8_t value);
/* One channel above its level does not cause the whole pixel to be replaced: levels of 250 and
   values of 0 turn (255, 100, 30) into (0, 100, 30), not into black. */
OvkResult ovkiThreshold_GTVal_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t pThreshold[3], const uint8_t pValue[3]);
OvkResult ovkiThreshold_GTVal_8u_C3IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const uint8_t pThreshold[3], const uint8_t pValue[3]);
OvkResult ovkiThreshold_GTVal_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t pThreshold[3], const uint8_t pValue[3]);
OvkResult ovkiThreshold_GTVal_8u_AC4IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const uint8_t pThreshold[3], const uint8_t pValue[3]);
/* Needs four levels and four values. A level of 255 leaves its channel alone, so levels of 255,
   255, 255, 0 with a fourth value of 255 make every fourth element other than 0 full. */
OvkResult ovkiThreshold_GTVal_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t pThreshold[4], const uint8_t pValue[4]);
OvkResult ovkiThreshold_GTVal_8u_C4IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const uint8_t pThreshold[4], const uint8_t pValue[4]);
/* A marker at the upper end is replaced by setting the level one below it: level 65534 and value 0
   turn 65535 into 0 and nothing else. */
OvkResult ovkiThreshold_GTVal_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, uint16_t threshold, uint16_t value);
OvkResult ovkiThreshold_GTVal_16u_C1IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, uint16_t threshold, uint16_t value);
OvkResult ovkiThreshold_GTVal_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, const uint16_t pThreshold[3], const uint16_t pValue[3]);
OvkResult ovkiThreshold_GTVal_16u_C3IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const uint16_t pThreshold[3], const uint16_t pValue[3]);
OvkResult ovkiThreshold_GTVal_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, const uint16_t pThreshold[3], const uint16_t pValue[3]);
OvkResult ovkiThreshold_GTVal_16u_AC4IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const uint16_t pThreshold[3], const uint16_t pValue[3]);
OvkResult ovkiThreshold_GTVal_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, const uint16_t pThreshold[4], const uint16_t pValue[4]);
OvkResult ovkiThreshold_GTVal_16u_C4IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const uint16_t pThreshold[4], const uint16_t pValue[4]);
/* To include 0 among the replaced elements, use the level -1: 0 and 300 become the value, while -1
   and -300 stay. */
OvkResult ovkiThreshold_GTVal_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, int16_t threshold, int16_t value);
OvkResult ovkiThreshold_GTVal_16s_C1IR(int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int16_t threshold, int16_t value);
OvkResult ovkiThreshold_GTVal_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, const int16_t pThreshold[3], const int16_t pValue[3]);
OvkResult ovkiThreshold_GTVal_16s_C3IR(int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const int16_t pThreshold[3], const int16_t pValue[3]);
OvkResult ovkiThreshold_GTVal_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, const int16_t pThreshold[3], const int16_t pValue[3]);
OvkResult ovkiThreshold_GTVal_16s_AC4IR(int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const int16_t pThreshold[3], const int16_t pValue[3]);
OvkResult ovkiThreshold_GTVal_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, const int16_t pThreshold[4], const int16_t pValue[4]);
OvkResult ovkiThreshold_GTVal_16s_C4IR(int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const int16_t pThreshold[4], const int16_t pValue[4]);
/* With value equal to threshold this is an upper limit that lets NaN through, where Threshold_GT
   would turn NaN into the level. The level FLT_MAX replaces INFINITY and no finite number. */
OvkResult ovkiThreshold_GTVal_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, float threshold, float value);
OvkResult ovkiThreshold_GTVal_32f_C1IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize, float threshold, float value);
/* A level of INFINITY keeps its channel entirely, NaN included, as nothing is greater. */
OvkResult ovkiThreshold_GTVal_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, const float pThreshold[3], const float pValue[3]);
OvkResult ovkiThreshold_GTVal_32f_C3IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize, const float pThreshold[3], const float pValue[3]);
OvkResult ovkiThreshold_GTVal_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, const float pThreshold[3], const float pValue[3]);
OvkResult ovkiThreshold_GTVal_32f_AC4IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize, const float pThreshold[3], const float pValue[3]);
/* Levels of INFINITY, INFINITY, INFINITY, 1 with a fourth value of 1 limit the fourth channel to 1
   from above and leave the other three as they are. */
OvkResult ovkiThreshold_GTVal_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, const float pThreshold[4], const float pValue[4]);
OvkResult ovkiThreshold_GTVal_32f_C4IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize, const float pThreshold[4], const float pValue[4]);
/* The arguments go in pairs: lower level and its value, then upper level and its value. Each
   element is judged by its original value, which two calls in a row would not do. With 50, 255,
   200, 0 the element 10 becomes 255; Threshold_LTVal followed by Threshold_GTVal would turn it
   into 255 and then into 0. */
OvkResult ovkiThreshold_LTValGTVal_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, uint8_t thresholdLT, uint8_t valueLT, uint8_t thresholdGT, uint8_t valueGT);
/* Elements from thresholdLT to thresholdGT, both included, are kept. ovkiCountInRange_8u_C1R with
   these levels as bounds tells how many that is, but it has to run first, since replaced elements
   may land inside the range. */
OvkResult ovkiThreshold_LTValGTVal_8u_C1IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, uint8_t thresholdLT, uint8_t valueLT, uint8_t thresholdGT, uint8_t valueGT);
/* The levels of a pair belong together by channel. Lower levels of 10, 150, 10 go with upper
   levels of 50, 200, 50: the 150 is compared with the 200 of its own channel, not with the 50 of
   its neighbours. */
OvkResult ovkiThreshold_LTValGTVal_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t pThresholdLT[3], const uint8_t pValueLT[3], const uint8_t pThresholdGT[3], const uint8_t pValueGT[3]);
OvkResult ovkiThreshold_LTValGTVal_8u_C3IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const uint8_t pThresholdLT[3], const uint8_t pValueLT[3], const uint8_t pThresholdGT[3], const uint8_t pValueGT[3]);
OvkResult ovkiThreshold_LTValGTVal_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, const uint8_t pThresholdLT[3], const uint8_t pValueLT[3], const uint8_t pThresholdGT[3], const uint8_t pValueGT[3]);
OvkResult ovkiThreshold_LTValGTVal_8u_AC4IR(uint8_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const uint8_t pThresholdLT[3], const uint8_t pValueLT[3], const uint8_t pThresholdGT[3], const uint8_t pValueGT[3]);
/* The two levels may be equal, which leaves just that one value unreplaced: with both at 1000, 999
   becomes valueLT, 1001 becomes valueGT and 1000 stays 1000. The output is therefore not strictly
   two-valued. */
OvkResult ovkiThreshold_LTValGTVal_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, uint16_t thresholdLT, uint16_t valueLT, uint16_t thresholdGT, uint16_t valueGT);
/* Unlike the functions with one level, a second run can change the image again: if valueLT lies
   above thresholdGT, the elements it was written to become valueGT the next time. */
OvkResult ovkiThreshold_LTValGTVal_16u_C1IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, uint16_t thresholdLT, uint16_t valueLT, uint16_t thresholdGT, uint16_t valueGT);
OvkResult ovkiThreshold_LTValGTVal_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, const uint16_t pThresholdLT[3], const uint16_t pValueLT[3], const uint16_t pThresholdGT[3], const uint16_t pValueGT[3]);
OvkResult ovkiThreshold_LTValGTVal_16u_C3IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const uint16_t pThresholdLT[3], const uint16_t pValueLT[3], const uint16_t pThresholdGT[3], const uint16_t pValueGT[3]);
OvkResult ovkiThreshold_LTValGTVal_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, const uint16_t pThresholdLT[3], const uint16_t pValueLT[3], const uint16_t pThresholdGT[3], const uint16_t pValueGT[3]);
OvkResult ovkiThreshold_LTValGTVal_16u_AC4IR(uint16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const uint16_t pThresholdLT[3], const uint16_t pValueLT[3], const uint16_t pThresholdGT[3], const uint16_t pValueGT[3]);
/* Equal values on both sides remove outliers: with -100, 0, 100, 0 both -300 and 300 become 0,
   while 50 and -100 stay. */
OvkResult ovkiThreshold_LTValGTVal_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, int16_t thresholdLT, int16_t valueLT, int16_t thresholdGT, int16_t valueGT);
OvkResult ovkiThreshold_LTValGTVal_16s_C1IR(int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, int16_t thresholdLT, int16_t valueLT, int16_t thresholdGT, int16_t valueGT);
/* One side can be switched off for a channel by the end of the range: a lower level of -32768 or
   an upper level of 32767 matches nothing, and the value that goes with it is then not used. */
OvkResult ovkiThreshold_LTValGTVal_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, const int16_t pThresholdLT[3], const int16_t pValueLT[3], const int16_t pThresholdGT[3], const int16_t pValueGT[3]);
OvkResult ovkiThreshold_LTValGTVal_16s_C3IR(int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const int16_t pThresholdLT[3], const int16_t pValueLT[3], const int16_t pThresholdGT[3], const int16_t pValueGT[3]);
OvkResult ovkiThreshold_LTValGTVal_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, const int16_t pThresholdLT[3], const int16_t pValueLT[3], const int16_t pThresholdGT[3], const int16_t pValueGT[3]);
OvkResult ovkiThreshold_LTValGTVal_16s_AC4IR(int16_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, const int16_t pThresholdLT[3], const int16_t pValueLT[3], const int16_t pThresholdGT[3], const int16_t pValueGT[3]);
/* Can clear everything that is not finite in one call: with -FLT_MAX, 0, FLT_MAX, 0, NaN and both
   infinities become 0, and finite numbers are kept. */
OvkResult ovkiThreshold_LTValGTVal_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, float thresholdLT, float valueLT, float thresholdGT, float valueGT);
OvkResult ovkiThreshold_LTValGTVal_32f_C1IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize, float thresholdLT, float valueLT, float thresholdGT, float valueGT);
/* NaN shares valueLT with the small numbers. If it needs a value of its own, fill it first:
   Threshold_LTVal with the level -INFINITY and the value 0.5 makes it 0.5, which levels of 0 and 1
   then keep. */
OvkResult ovkiThreshold_LTValGTVal_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, const float pThresholdLT[3], const float pValueLT[3], const float pThresholdGT[3], const float pValueGT[3]);
OvkResult ovkiThreshold_LTValGTVal_32f_C3IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize, const float pThresholdLT[3], const float pValueLT[3], const float pThresholdGT[3], const float pValueGT[3]);
OvkResult ovkiThreshold_LTValGTVal_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize, const float pThresholdLT[3], const float pValueLT[3], const float pThresholdGT[3], const float pValueGT[3]);
/* Alpha has no levels here, and the form with two pairs has no C4 variant. To limit alpha from
   both sides, call ovkiThreshold_LTVal_32f_C4IR and ovkiThreshold_GTVal_32f_C4IR one after the
   other, keeping in mind that the second sees what the first has written. */
OvkResult ovkiThreshold_LTValGTVal_32f_AC4IR(float* pSrcDst, int srcDstStep, OvkSize2D roiSize, const float pThresholdLT[3], const float pValueLT[3], const float pThresholdGT[3], const float pValueGT[3]);

#ifdef __cplusplus
}
#endif

#endif
