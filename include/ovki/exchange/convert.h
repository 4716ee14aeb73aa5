/* Converts images to another element type.

   Every value stays what it is; one outside the destination's range becomes the nearest end of the range (it saturates), so that a
   negative value gives 0 where the destination has no sign. A 32f result of a 32-bit integer is the nearest float.

   From 32f to integers, roundMode says how: ovkRoundTowardZero (it truncates), ovkRoundNearestEven, and with every other value
   to nearest with halves away from zero, as ovkRoundHalfAway. NaN gives the highest value; but to 16u, with halves away from zero,
   it gives 0 in the layouts other than AC4.

   With a scale factor (Sfs), the result is the value times 2^-scaleFactor, rounded as roundMode says. There NaN gives 0, but the
   highest value where halves go away from zero (to 16u it is 0 even then, to 32s the lowest value if its sign is set) and to
   32u. From 32s to 16s with ovkRoundNearestEven a scale factor above 31 acts as 31.

   The images may not overlap; the function with I takes an image of 32f and leaves 32u in its place.

   Returns ovkErrNullPointer, ovkErrSize (a width or height below 1) or, in the first group below, ovkErrStep (a step below 1;
   the conversions from 16u and 16s to 32s take any step). The second group uses every step as it is, negative ones too. */
#ifndef OVKI_CONVERT_H
#define OVKI_CONVERT_H

#include "../types.h"

#ifdef __cplusplus
extern "C" {
#endif

/* All layouts. */
OvkResult ovkiConvert_8u16u_C1R(const uint8_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize);
/* No rounding mode or error for lost precision is needed: 0 to 255 fits 16u whole, so 255 arrives
   as 255 and is not stretched to 65535. */
OvkResult ovkiConvert_8u16u_C3R(const uint8_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiConvert_8u16u_C4R(const uint8_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiConvert_8u16u_AC4R(const uint8_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize);
/* 16s reaches 32767, so the high half of 8u stays positive: 200 gives 200, where a detour through
   8s would end at 127. */
OvkResult ovkiConvert_8u16s_C1R(const uint8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiConvert_8u16s_C3R(const uint8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiConvert_8u16s_C4R(const uint8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiConvert_8u16s_AC4R(const uint8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize);
/* Exact for every input, since 0 to 255 lies well inside 32s; only the checks of pointers, size
   and steps can make the call fail. */
OvkResult ovkiConvert_8u32s_C1R(const uint8_t* pSrc, int srcStep, int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiConvert_8u32s_C3R(const uint8_t* pSrc, int srcStep, int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiConvert_8u32s_C4R(const uint8_t* pSrc, int srcStep, int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiConvert_8u32s_AC4R(const uint8_t* pSrc, int srcStep, int32_t* pDst, int dstStep, OvkSize2D roiSize);
/* The sign must be carried into the wider element: -1 gives -1, not 255, which is what the same
   byte means when it is read as 8u. */
OvkResult ovkiConvert_8s32s_C1R(const int8_t* pSrc, int srcStep, int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiConvert_8s32s_C3R(const int8_t* pSrc, int srcStep, int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiConvert_8s32s_C4R(const int8_t* pSrc, int srcStep, int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiConvert_8s32s_AC4R(const int8_t* pSrc, int srcStep, int32_t* pDst, int dstStep, OvkSize2D roiSize);
/* A float holds every integer up to 2^24 exactly, so no result is rounded here, and 32f8u brings
   the same value back in each rounding mode. */
OvkResult ovkiConvert_8u32f_C1R(const uint8_t* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiConvert_8u32f_C3R(const uint8_t* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiConvert_8u32f_C4R(const uint8_t* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiConvert_8u32f_AC4R(const uint8_t* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
/* Negative values keep their sign, -128 giving -128.0; nothing is normalised to the range from -1
   to 1. */
OvkResult ovkiConvert_8s32f_C1R(const int8_t* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiConvert_8s32f_C3R(const int8_t* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiConvert_8s32f_C4R(const int8_t* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiConvert_8s32f_AC4R(const int8_t* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
/* 65535 is below 2^24, so each result is exact. That no longer holds from 32-bit integers, which
   is why only those are described as giving the nearest float. */
OvkResult ovkiConvert_16u32f_C1R(const uint16_t* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiConvert_16u32f_C3R(const uint16_t* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiConvert_16u32f_C4R(const uint16_t* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiConvert_16u32f_AC4R(const uint16_t* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
/* Exact over the whole range, from -32768.0 to 32767.0. */
OvkResult ovkiConvert_16s32f_C1R(const int16_t* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiConvert_16s32f_C3R(const int16_t* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiConvert_16s32f_C4R(const int16_t* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiConvert_16s32f_AC4R(const int16_t* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
/* This and the seven declarations after it are the ones in this group that do not refuse a step
   below 1, so a caller can't count on ovkErrStep to catch a wrong step here. */
OvkResult ovkiConvert_16u32s_C1R(const uint16_t* pSrc, int srcStep, int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiConvert_16u32s_C3R(const uint16_t* pSrc, int srcStep, int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiConvert_16u32s_C4R(const uint16_t* pSrc, int srcStep, int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiConvert_16u32s_AC4R(const uint16_t* pSrc, int srcStep, int32_t* pDst, int dstStep, OvkSize2D roiSize);
/* Sign extension matters as it does from 8s: -2 stays -2 and does not become 65534. */
OvkResult ovkiConvert_16s32s_C1R(const int16_t* pSrc, int srcStep, int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiConvert_16s32s_C3R(const int16_t* pSrc, int srcStep, int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiConvert_16s32s_C4R(const int16_t* pSrc, int srcStep, int32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiConvert_16s32s_AC4R(const int16_t* pSrc, int srcStep, int32_t* pDst, int dstStep, OvkSize2D roiSize);
/* Saturates and does not scale: 255 stays 255, while 256 and 65535 both give 255. Keeping the low
   byte would turn 256 into 0. A caller who wants the full 16-bit range spread over 8 bits has to
   scale the values first. */
OvkResult ovkiConvert_16u8u_C1R(const uint16_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiConvert_16u8u_C3R(const uint16_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiConvert_16u8u_C4R(const uint16_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiConvert_16u8u_AC4R(const uint16_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
/* Both ends can be hit: -5 gives 0, 100 stays 100 and 300 gives 255. The source must be compared
   as a signed number, for -5 read as 16u is 65531 and would end at 255. */
OvkResult ovkiConvert_16s8u_C1R(const int16_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiConvert_16s8u_C3R(const int16_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiConvert_16s8u_C4R(const int16_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiConvert_16s8u_AC4R(const int16_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
/* The range has to be judged on the full 32-bit value. 65536 must give 255; cutting it to 16 bits
   first would leave 0. */
OvkResult ovkiConvert_32s8u_C1R(const int32_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiConvert_32s8u_C3R(const int32_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiConvert_32s8u_C4R(const int32_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiConvert_32s8u_AC4R(const int32_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
/* Saturates at -128 and 127: 200 gives 127, -200 gives -128, and -128 itself passes unchanged. */
OvkResult ovkiConvert_32s8s_C1R(const int32_t* pSrc, int srcStep, int8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiConvert_32s8s_C3R(const int32_t* pSrc, int srcStep, int8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiConvert_32s8s_C4R(const int32_t* pSrc, int srcStep, int8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiConvert_32s8s_AC4R(const int32_t* pSrc, int srcStep, int8_t* pDst, int dstStep, OvkSize2D roiSize);
/* The modes part on fractions: 2.5 gives 2 toward zero, 2 to nearest even and 3 with halves away
   from zero, while 3.5 gives 3, 4 and 4. An unknown roundMode is no error, it acts as
   ovkRoundHalfAway. Saturation covers the rest, so that 300.7 gives 255 and -4.0 gives 0 in each
   mode. */
OvkResult ovkiConvert_32f8u_C1R(const float* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkRounding roundMode);
OvkResult ovkiConvert_32f8u_C3R(const float* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkRounding roundMode);
OvkResult ovkiConvert_32f8u_C4R(const float* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkRounding roundMode);
OvkResult ovkiConvert_32f8u_AC4R(const float* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkRounding roundMode);
/* Halves away from zero goes by magnitude, so -2.5 gives -3, while truncation and nearest even
   both give -2. 127.5 gives 127 in each mode, either by truncation or because 128 saturates. */
OvkResult ovkiConvert_32f8s_C1R(const float* pSrc, int srcStep, int8_t* pDst, int dstStep, OvkSize2D roiSize, OvkRounding roundMode);
OvkResult ovkiConvert_32f8s_C3R(const float* pSrc, int srcStep, int8_t* pDst, int dstStep, OvkSize2D roiSize, OvkRounding roundMode);
OvkResult ovkiConvert_32f8s_C4R(const float* pSrc, int srcStep, int8_t* pDst, int dstStep, OvkSize2D roiSize, OvkRounding roundMode);
OvkResult ovkiConvert_32f8s_AC4R(const float* pSrc, int srcStep, int8_t* pDst, int dstStep, OvkSize2D roiSize, OvkRounding roundMode);
/* NaN depends on the mode here: 65535 with ovkRoundTowardZero or ovkRoundNearestEven, 0 with
   halves away from zero. The C3 and C4 forms do the same. */
OvkResult ovkiConvert_32f16u_C1R(const float* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, OvkRounding roundMode);
OvkResult ovkiConvert_32f16u_C3R(const float* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, OvkRounding roundMode);
OvkResult ovkiConvert_32f16u_C4R(const float* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, OvkRounding roundMode);
/* Unlike its three neighbours, this one gives 65535 for NaN in each mode, so code that moves
   between layouts can see a different result for the same pixel. */
OvkResult ovkiConvert_32f16u_AC4R(const float* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, OvkRounding roundMode);
/* NaN gives 32767 in each mode and layout; the exception for 16u has no counterpart here. */
OvkResult ovkiConvert_32f16s_C1R(const float* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkRounding roundMode);
OvkResult ovkiConvert_32f16s_C3R(const float* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkRounding roundMode);
OvkResult ovkiConvert_32f16s_C4R(const float* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkRounding roundMode);
OvkResult ovkiConvert_32f16s_AC4R(const float* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkRounding roundMode);

/* One channel. */
OvkResult ovkiConvert_8u8s_C1RSfs(const uint8_t* pSrc, int srcStep, int8_t* pDst, int dstStep, OvkSize2D roiSize, OvkRounding roundMode, int scaleFactor);
/* The s after R stands on the functions of this group that can saturate but take no scale factor.
   Here only the lower end is ever reached: -1 gives 0, and 127 stays 127. Steps are not checked
   from here on, so a wrong one is not reported. */
OvkResult ovkiConvert_8s8u_C1Rs(const int8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiConvert_8s16u_C1Rs(const int8_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize);
/* No s in the name, since every 8s value fits 16s and nothing has to saturate. */
OvkResult ovkiConvert_8s16s_C1R(const int8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize);
/* -1 gives 0, not 4294967295 as a plain C conversion to uint32_t would. */
OvkResult ovkiConvert_8s32u_C1Rs(const int8_t* pSrc, int srcStep, uint32_t* pDst, int dstStep, OvkSize2D roiSize);
/* Scaling comes before saturation: with scaleFactor 9, 65535 becomes 127.998, which gives 127
   truncated, and 127 again when rounded to 128 and saturated. With 0 every source above 127 ends
   at 127. */
OvkResult ovkiConvert_16u8s_C1RSfs(const uint16_t* pSrc, int srcStep, int8_t* pDst, int dstStep, OvkSize2D roiSize, OvkRounding roundMode, int scaleFactor);
/* A scaleFactor of 1 fits the whole source range: 65535 becomes 32767.5, and 5 becomes 2.5, which
   gives 2, 2 or 3 by mode. A negative factor multiplies, so -1 turns 100 into 200. */
OvkResult ovkiConvert_16u16s_C1RSfs(const uint16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkRounding roundMode, int scaleFactor);
OvkResult ovkiConvert_16u32u_C1R(const uint16_t* pSrc, int srcStep, uint32_t* pDst, int dstStep, OvkSize2D roiSize);
/* With scaleFactor 8, -640 becomes -2.5 and gives -2 toward zero, -2 to nearest even and -3 with
   halves away. A plain arithmetic shift would round down to -3 and so does not match truncation. */
OvkResult ovkiConvert_16s8s_C1RSfs(const int16_t* pSrc, int srcStep, int8_t* pDst, int dstStep, OvkSize2D roiSize, OvkRounding roundMode, int scaleFactor);
OvkResult ovkiConvert_16s16u_C1Rs(const int16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiConvert_16s32u_C1Rs(const int16_t* pSrc, int srcStep, uint32_t* pDst, int dstStep, OvkSize2D roiSize);
/* With scaleFactor 24, 4294967295 becomes just under 256: truncation gives 255, and rounding gives
   256, which saturates to 255. Adding a rounding half to the source in 32 bits would wrap for such
   values. */
OvkResult ovkiConvert_32u8u_C1RSfs(const uint32_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkRounding roundMode, int scaleFactor);
OvkResult ovkiConvert_32u8s_C1RSfs(const uint32_t* pSrc, int srcStep, int8_t* pDst, int dstStep, OvkSize2D roiSize, OvkRounding roundMode, int scaleFactor);
OvkResult ovkiConvert_32u16u_C1RSfs(const uint32_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, OvkRounding roundMode, int scaleFactor);
OvkResult ovkiConvert_32u16s_C1RSfs(const uint32_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkRounding roundMode, int scaleFactor);
/* With scaleFactor 0 only the upper half of the source saturates, 3000000000 giving 2147483647.
   With 1 it becomes 1500000000 and fits. */
OvkResult ovkiConvert_32u32s_C1RSfs(const uint32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, OvkSize2D roiSize, OvkRounding roundMode, int scaleFactor);
/* Above 2^24 neighbouring integers share a float: 16777217 gives 16777216.0, and 4294967295 gives
   4294967296.0, one more than the source type can hold. */
OvkResult ovkiConvert_32u32f_C1R(const uint32_t* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
/* A negative source gives 0 whatever the scale factor, while 98304 with scaleFactor 16 becomes 1.5
   and gives 1 truncated, otherwise 2. */
OvkResult ovkiConvert_32s16u_C1RSfs(const int32_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, OvkRounding roundMode, int scaleFactor);
/* The limit of 31 shows in results: with ovkRoundNearestEven and scaleFactor 40, 2000000000 is
   divided by 2^31, which makes 0.93 and gives 1. The true quotient by 2^40 would give 0, as the
   other modes do. */
OvkResult ovkiConvert_32s16s_C1RSfs(const int32_t* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkRounding roundMode, int scaleFactor);
OvkResult ovkiConvert_32s32u_C1Rs(const int32_t* pSrc, int srcStep, uint32_t* pDst, int dstStep, OvkSize2D roiSize);
OvkResult ovkiConvert_32s32f_C1R(const int32_t* pSrc, int srcStep, float* pDst, int dstStep, OvkSize2D roiSize);
/* A scaleFactor of 0 is not quite the plain 32f8u_C1R: for NaN that one gives 255 in each mode,
   this one only with halves away from zero and 0 otherwise. */
OvkResult ovkiConvert_32f8u_C1RSfs(const float* pSrc, int srcStep, uint8_t* pDst, int dstStep, OvkSize2D roiSize, OvkRounding roundMode, int scaleFactor);
OvkResult ovkiConvert_32f8s_C1RSfs(const float* pSrc, int srcStep, int8_t* pDst, int dstStep, OvkSize2D roiSize, OvkRounding roundMode, int scaleFactor);
OvkResult ovkiConvert_32f16u_C1RSfs(const float* pSrc, int srcStep, uint16_t* pDst, int dstStep, OvkSize2D roiSize, OvkRounding roundMode, int scaleFactor);
OvkResult ovkiConvert_32f16s_C1RSfs(const float* pSrc, int srcStep, int16_t* pDst, int dstStep, OvkSize2D roiSize, OvkRounding roundMode, int scaleFactor);
/* 2147483647 has no float of its own: the largest float below 2^31 is 2147483520, and 2147483648.0
   already saturates. With halves away from zero NaN gives 2147483647, or -2147483648 if its sign
   is set. */
OvkResult ovkiConvert_32f32s_C1RSfs(const float* pSrc, int srcStep, int32_t* pDst, int dstStep, OvkSize2D roiSize, OvkRounding roundMode, int scaleFactor);
OvkResult ovkiConvert_32f32u_C1RSfs(const float* pSrc, int srcStep, uint32_t* pDst, int dstStep, OvkSize2D roiSize, OvkRounding roundMode, int scaleFactor);
/* The caller passes its float buffer as uint32_t*, and the elements are read as floats. Both types
   take four bytes, so each result fits where its source stood, and the floats are lost. A second
   call would misread the results: 3.0 becomes the integer 3, whose bits as a float are almost
   zero. */
OvkResult ovkiConvert_32f32u_C1IRSfs(uint32_t* pSrcDst, int srcDstStep, OvkSize2D roiSize, OvkRounding roundMode, int scaleFactor);

#ifdef __cplusplus
}
#endif

#endif
