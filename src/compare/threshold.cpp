// Replaces the elements that lie below or above a level.
#include <q3/compare/threshold.h>

#include "frame/rows.h"

namespace ovk {
namespace {

// What an element becomes: itself, or the level, or a value of its own. How a comparison is written decides on NaN.
struct Below {
    // Raising to the level is the same as replacing what lies below it by the level: with level
    // 10, 7 becomes 10 and 12 stays.
    template <class V> V operator()(V x, V level) const { return max(x, level); }
    // An element equal to the level is kept: with level 10 and value 0, 10 stays 10 and 9 becomes
    // 0. A NaN fails level <= x and so becomes the value. Writing the test as x < level would keep
    // the NaN instead.
    template <class V> V operator()(V x, V level, V value) const { return level <= x ? x : value; }
};
// The mirror image of Below, with the same two call forms, so replace() can take either as its
// Side.
struct Above {
    // With level 200, 230 becomes 200 and 150 stays.
    template <class V> V operator()(V x, V level) const { return min(x, level); }
    // The comparison is strict, so an element equal to the level is kept. A NaN fails it too and
    // passes through unchanged, unlike in Below, where it is replaced.
    template <class V> V operator()(V x, V level, V value) const { return level < x ? value : x; }
};
// Handles both sides in one pass. It relies on low not exceeding high, which replaceOutside()
// verifies first; otherwise an element could lie beyond both levels and the order of the tests
// would decide.
struct Outside {
    // Each level is followed by its value, and callers must pass them in this order because all
    // four have the same type and a swap would still compile.
    template <class V> V operator()(V x, V low, V lowValue, V high, V highValue) const {
        // With low 10 becoming 0 and high 200 becoming 255, 201 gives 255, 9 gives 0, and 10 and
        // 200 are kept. A NaN is not above high, so it reaches Below and becomes lowValue. Both
        // tests look at the original x, so a replacement is never tested against the other level.
        return high < x ? highValue : Below()(x, low, lowValue);
    }
    // The form for values that equal their levels: with levels 10 and 200, 5 becomes 10 and 250
    // becomes 200. The number of arguments tells it apart from the form with values.
    template <class V> V operator()(V x, V low, V high) const { return min(max(x, low), high); }
};

// Shared by all the functions here, so they agree on which error wins when several arguments are
// wrong. It takes any number of level and value pointers.
template <class T, class... Levels>
OvkResult check(Image<const T> src, Image<T> dst, OvkSize2D roi, const Levels*... levels) {
    // Images and region come before the levels, so a null level is reported only once these have
    // passed.
    if (const OvkResult error = checkRegionFirst(roi, src, dst)) return error;
    // One null pointer among the levels and values is enough to fail, and it must be caught here
    // because constantsOf is given these pointers next.
    return anyNull(levels...) ? ovkErrNullPointer : ovkOk;
}

// The levels are a level alone, or a level and a value.
template <class Side, class Layout, class T, class... Levels>
OvkResult replace(Image<const T> src, Image<T> dst, OvkSize2D roi, const Levels*... levels) {
    // Nothing is written to the destination unless every check passes.
    if (const OvkResult error = check(src, dst, roi, levels...)) return error;
    // Each pointer becomes a repeating pixel constant, and their number picks the call operator of
    // the side: one for a level, two for a level and a value, and three or four for Outside. The
    // order of the pointers is the order of the operator's parameters after x.
    mapImage<Layout>(dst, roi, Side(), src, constantsOf<Layout>(levels)...);
    return ovkOk;
}

// The same with the side as an argument. It is checked first where there is a value, and last where there is none.
template <class Layout, class T, class... Levels>
OvkResult replaceAt(OvkCompareOp side, Image<const T> src, Image<T> dst, OvkSize2D roi, const Levels*... levels) {
    // Only strictly less and strictly greater are supported. The side is settled once per image,
    // and replace() then does its own checks, so none are needed before these two returns.
    if (side == ovkCompareLess) return replace<Below, Layout>(src, dst, roi, levels...);
    if (side == ovkCompareGreater) return replace<Above, Layout>(src, dst, roi, levels...);
    // Reached only for an unsupported side. With a level alone the other arguments are still
    // checked, so a null image is reported rather than the side. With a level and a value the
    // checks are skipped and the side is reported whatever the images are.
    const OvkResult error = sizeof...(levels) == 1 ? check(src, dst, roi, levels...) : ovkOk;
    // Either way the call fails and leaves the destination as it was. The test relies on ovkOk
    // converting to false, as do the checks written as an if with a declaration.
    return error ? error : ovkErrNotSupported;
}

// Replaces elements below low by lowValue and those above high by highValue in a single pass. Two
// passes would not do, since a lowValue that is greater than high would be replaced again by the
// second.
template <class Layout, class T>
OvkResult replaceOutside(Image<const T> src, Image<T> dst, OvkSize2D roi, const T* low, const T* lowValue,
                         const T* high, const T* highValue) {
    // Has to come before the loop and the comparisons below, which read all four arrays.
    if (const OvkResult error = check(src, dst, roi, low, lowValue, high, highValue)) return error;
    // Each colour has its own pair of levels, and one pair in the wrong order rejects the whole
    // call. Equal levels are accepted: with both at 100, only elements of exactly 100 are kept.
    // The loop covers the colours alone, so a further channel has no levels to compare.
    for (int i = 0; i < colours<Layout>; ++i)
        if (low[i] > high[i]) return ovkErrThresholdOrder;
    // Most callers clip to the levels, which takes a fraction of the time. Of floats it could change the sign of a
    // zero.
    const auto isLevel = [](const T* value, const T* level) {
        // True only if the values match the levels in every colour. For levels {10, 20, 30} the
        // values {10, 20, 31} do not qualify, and the whole image takes the general path.
        return std::equal(value, value + colours<Layout>, level);
    };
    // Both sides must match, since the clipping form has no room for a separate value. Floats are
    // kept out because -0.0 == 0.0: with low 0.0 and lowValue -0.0 the arrays compare equal, yet
    // an element of -1 has to become -0.0 and clipping could give 0.0.
    if (std::is_integral_v<T> && isLevel(lowValue, low) && isLevel(highValue, high))
        return replace<Outside, Layout>(src, dst, roi, low, high);
    // The values follow their levels here as Outside expects them. In both calls replace() repeats
    // the checks on arguments that have already passed them.
    return replace<Outside, Layout>(src, dst, roi, low, lowValue, high, highValue);
}

}  // namespace
}  // namespace ovk

using namespace ovk;

// Side is fixed by the name of the function, so no unsupported side can occur. The template
// arguments are spelled out because the braced images give the compiler nothing to deduce T from,
// while the types of the level pointers are deduced.
#define LEVEL(name, Side, T, L)                                                                                  \
    OvkResult name(const T* pSrc, int srcStep, T* pDst, int dstStep, OvkSize2D roiSize, Constants<L, T> level) { \
        return replace<Side, L, T>({pSrc, srcStep}, {pDst, dstStep}, roiSize, arrayOf(level));                   \
    }
// The same memory is passed as source and as destination, once as const and once as writable. Each
// result depends only on the element in the same place and on the constants.
#define LEVEL_IN_PLACE(name, Side, T, L)                                                                   \
    OvkResult name(T* pSrcDst, int srcDstStep, OvkSize2D roiSize, Constants<L, T> level) {                 \
        return replace<Side, L, T>({pSrcDst, srcDstStep}, {pSrcDst, srcDstStep}, roiSize, arrayOf(level)); \
    }
// The second constant makes replace() call the side with a level and a value. The level has to
// come first, as both have the same type.
#define VALUE(name, Side, T, L)                                                                                \
    OvkResult name(const T* pSrc, int srcStep, T* pDst, int dstStep, OvkSize2D roiSize, Constants<L, T> level, \
                   Constants<L, T> value) {                                                                    \
        return replace<Side, L, T>({pSrc, srcStep}, {pDst, dstStep}, roiSize, arrayOf(level), arrayOf(value)); \
    }
// Source and destination are one image again, with the value written only where the element lies
// beyond the level.
#define VALUE_IN_PLACE(name, Side, T, L)                                                                          \
    OvkResult name(T* pSrcDst, int srcDstStep, OvkSize2D roiSize, Constants<L, T> level, Constants<L, T> value) { \
        return replace<Side, L, T>({pSrcDst, srcDstStep}, {pSrcDst, srcDstStep}, roiSize, arrayOf(level),         \
                                   arrayOf(value));                                                               \
    }
// The side arrives at run time, as the last parameter here but the first argument of replaceAt(),
// where the levels must come last because their number varies.
#define LEVEL_AT(name, T, L)                                                                                   \
    OvkResult name(const T* pSrc, int srcStep, T* pDst, int dstStep, OvkSize2D roiSize, Constants<L, T> level, \
                   OvkCompareOp side) {                                                                        \
        return replaceAt<L, T>(side, {pSrc, srcStep}, {pDst, dstStep}, roiSize, arrayOf(level));               \
    }
// An unsupported side leaves the caller's image untouched, which matters here because there is no
// other copy of it.
#define LEVEL_AT_IN_PLACE(name, T, L)                                                                         \
    OvkResult name(T* pSrcDst, int srcDstStep, OvkSize2D roiSize, Constants<L, T> level, OvkCompareOp side) { \
        return replaceAt<L, T>(side, {pSrcDst, srcDstStep}, {pSrcDst, srcDstStep}, roiSize, arrayOf(level));  \
    }
// Since two pointers are passed, replaceAt() reports an unsupported side before it looks at the
// images or the region.
#define VALUE_AT(name, T, L)                                                                                     \
    OvkResult name(const T* pSrc, int srcStep, T* pDst, int dstStep, OvkSize2D roiSize, Constants<L, T> level,   \
                   Constants<L, T> value, OvkCompareOp side) {                                                   \
        return replaceAt<L, T>(side, {pSrc, srcStep}, {pDst, dstStep}, roiSize, arrayOf(level), arrayOf(value)); \
    }
// Differs from the form with two images only in naming one image twice, so the order of its errors
// is the same.
#define VALUE_AT_IN_PLACE(name, T, L)                                                                           \
    OvkResult name(T* pSrcDst, int srcDstStep, OvkSize2D roiSize, Constants<L, T> level, Constants<L, T> value, \
                   OvkCompareOp side) {                                                                         \
        return replaceAt<L, T>(side, {pSrcDst, srcDstStep}, {pSrcDst, srcDstStep}, roiSize, arrayOf(level),     \
                               arrayOf(value));                                                                 \
    }
// The parameters run low, lowValue, high, highValue, and the same order is kept through
// replaceOutside() down to Outside.
#define TWO_VALUES(name, T, L)                                                                                  \
    OvkResult name(const T* pSrc, int srcStep, T* pDst, int dstStep, OvkSize2D roiSize, Constants<L, T> low,    \
                   Constants<L, T> lowValue, Constants<L, T> high, Constants<L, T> highValue) {                 \
        return replaceOutside<L, T>({pSrc, srcStep}, {pDst, dstStep}, roiSize, arrayOf(low), arrayOf(lowValue), \
                                    arrayOf(high), arrayOf(highValue));                                         \
    }
// Works on a single image in one pass, so an element that has received lowValue is not read again
// and tested against high.
#define TWO_VALUES_IN_PLACE(name, T, L)                                                                          \
    OvkResult name(T* pSrcDst, int srcDstStep, OvkSize2D roiSize, Constants<L, T> low, Constants<L, T> lowValue, \
                   Constants<L, T> high, Constants<L, T> highValue) {                                            \
        return replaceOutside<L, T>({pSrcDst, srcDstStep}, {pSrcDst, srcDstStep}, roiSize, arrayOf(low),         \
                                    arrayOf(lowValue), arrayOf(high), arrayOf(highValue));                       \
    }

// Each line defines one public function. The type and layout in its arguments have to agree with
// its name, since nothing else ties the two together. The C4 layout appears only where a side
// fixed by the name is combined with a value; the other groups offer C1, C3 and AC4.
LEVEL(q3_ovkiThreshold_LT_8u_C1R, Below, uint8_t, C1)
LEVEL(q3_ovkiThreshold_LT_8u_C3R, Below, uint8_t, C3)
LEVEL(q3_ovkiThreshold_LT_8u_AC4R, Below, uint8_t, AC4)
LEVEL_IN_PLACE(q3_ovkiThreshold_LT_8u_C1IR, Below, uint8_t, C1)
LEVEL_IN_PLACE(q3_ovkiThreshold_LT_8u_C3IR, Below, uint8_t, C3)
LEVEL_IN_PLACE(q3_ovkiThreshold_LT_8u_AC4IR, Below, uint8_t, AC4)
LEVEL(q3_ovkiThreshold_LT_16u_C1R, Below, uint16_t, C1)
LEVEL(q3_ovkiThreshold_LT_16u_C3R, Below, uint16_t, C3)
LEVEL(q3_ovkiThreshold_LT_16u_AC4R, Below, uint16_t, AC4)
LEVEL_IN_PLACE(q3_ovkiThreshold_LT_16u_C1IR, Below, uint16_t, C1)
LEVEL_IN_PLACE(q3_ovkiThreshold_LT_16u_C3IR, Below, uint16_t, C3)
LEVEL_IN_PLACE(q3_ovkiThreshold_LT_16u_AC4IR, Below, uint16_t, AC4)
LEVEL(q3_ovkiThreshold_LT_16s_C1R, Below, int16_t, C1)
LEVEL(q3_ovkiThreshold_LT_16s_C3R, Below, int16_t, C3)
LEVEL(q3_ovkiThreshold_LT_16s_AC4R, Below, int16_t, AC4)
LEVEL_IN_PLACE(q3_ovkiThreshold_LT_16s_C1IR, Below, int16_t, C1)
LEVEL_IN_PLACE(q3_ovkiThreshold_LT_16s_C3IR, Below, int16_t, C3)
LEVEL_IN_PLACE(q3_ovkiThreshold_LT_16s_AC4IR, Below, int16_t, AC4)
LEVEL(q3_ovkiThreshold_LT_32f_C1R, Below, float, C1)
LEVEL(q3_ovkiThreshold_LT_32f_C3R, Below, float, C3)
LEVEL(q3_ovkiThreshold_LT_32f_AC4R, Below, float, AC4)
LEVEL_IN_PLACE(q3_ovkiThreshold_LT_32f_C1IR, Below, float, C1)
LEVEL_IN_PLACE(q3_ovkiThreshold_LT_32f_C3IR, Below, float, C3)
LEVEL_IN_PLACE(q3_ovkiThreshold_LT_32f_AC4IR, Below, float, AC4)

LEVEL(q3_ovkiThreshold_GT_8u_C1R, Above, uint8_t, C1)
LEVEL(q3_ovkiThreshold_GT_8u_C3R, Above, uint8_t, C3)
LEVEL(q3_ovkiThreshold_GT_8u_AC4R, Above, uint8_t, AC4)
LEVEL_IN_PLACE(q3_ovkiThreshold_GT_8u_C1IR, Above, uint8_t, C1)
LEVEL_IN_PLACE(q3_ovkiThreshold_GT_8u_C3IR, Above, uint8_t, C3)
LEVEL_IN_PLACE(q3_ovkiThreshold_GT_8u_AC4IR, Above, uint8_t, AC4)
LEVEL(q3_ovkiThreshold_GT_16u_C1R, Above, uint16_t, C1)
LEVEL(q3_ovkiThreshold_GT_16u_C3R, Above, uint16_t, C3)
LEVEL(q3_ovkiThreshold_GT_16u_AC4R, Above, uint16_t, AC4)
LEVEL_IN_PLACE(q3_ovkiThreshold_GT_16u_C1IR, Above, uint16_t, C1)
LEVEL_IN_PLACE(q3_ovkiThreshold_GT_16u_C3IR, Above, uint16_t, C3)
LEVEL_IN_PLACE(q3_ovkiThreshold_GT_16u_AC4IR, Above, uint16_t, AC4)
LEVEL(q3_ovkiThreshold_GT_16s_C1R, Above, int16_t, C1)
LEVEL(q3_ovkiThreshold_GT_16s_C3R, Above, int16_t, C3)
LEVEL(q3_ovkiThreshold_GT_16s_AC4R, Above, int16_t, AC4)
LEVEL_IN_PLACE(q3_ovkiThreshold_GT_16s_C1IR, Above, int16_t, C1)
LEVEL_IN_PLACE(q3_ovkiThreshold_GT_16s_C3IR, Above, int16_t, C3)
LEVEL_IN_PLACE(q3_ovkiThreshold_GT_16s_AC4IR, Above, int16_t, AC4)
LEVEL(q3_ovkiThreshold_GT_32f_C1R, Above, float, C1)
LEVEL(q3_ovkiThreshold_GT_32f_C3R, Above, float, C3)
LEVEL(q3_ovkiThreshold_GT_32f_AC4R, Above, float, AC4)
LEVEL_IN_PLACE(q3_ovkiThreshold_GT_32f_C1IR, Above, float, C1)
LEVEL_IN_PLACE(q3_ovkiThreshold_GT_32f_C3IR, Above, float, C3)
LEVEL_IN_PLACE(q3_ovkiThreshold_GT_32f_AC4IR, Above, float, AC4)

VALUE(q3_ovkiThreshold_LTVal_8u_C1R, Below, uint8_t, C1)
VALUE(q3_ovkiThreshold_LTVal_8u_C3R, Below, uint8_t, C3)
VALUE(q3_ovkiThreshold_LTVal_8u_C4R, Below, uint8_t, C4)
VALUE(q3_ovkiThreshold_LTVal_8u_AC4R, Below, uint8_t, AC4)
VALUE_IN_PLACE(q3_ovkiThreshold_LTVal_8u_C1IR, Below, uint8_t, C1)
VALUE_IN_PLACE(q3_ovkiThreshold_LTVal_8u_C3IR, Below, uint8_t, C3)
VALUE_IN_PLACE(q3_ovkiThreshold_LTVal_8u_C4IR, Below, uint8_t, C4)
VALUE_IN_PLACE(q3_ovkiThreshold_LTVal_8u_AC4IR, Below, uint8_t, AC4)
VALUE(q3_ovkiThreshold_LTVal_16u_C1R, Below, uint16_t, C1)
VALUE(q3_ovkiThreshold_LTVal_16u_C3R, Below, uint16_t, C3)
VALUE(q3_ovkiThreshold_LTVal_16u_C4R, Below, uint16_t, C4)
VALUE(q3_ovkiThreshold_LTVal_16u_AC4R, Below, uint16_t, AC4)
VALUE_IN_PLACE(q3_ovkiThreshold_LTVal_16u_C1IR, Below, uint16_t, C1)
VALUE_IN_PLACE(q3_ovkiThreshold_LTVal_16u_C3IR, Below, uint16_t, C3)
VALUE_IN_PLACE(q3_ovkiThreshold_LTVal_16u_C4IR, Below, uint16_t, C4)
VALUE_IN_PLACE(q3_ovkiThreshold_LTVal_16u_AC4IR, Below, uint16_t, AC4)
VALUE(q3_ovkiThreshold_LTVal_16s_C1R, Below, int16_t, C1)
VALUE(q3_ovkiThreshold_LTVal_16s_C3R, Below, int16_t, C3)
VALUE(q3_ovkiThreshold_LTVal_16s_C4R, Below, int16_t, C4)
VALUE(q3_ovkiThreshold_LTVal_16s_AC4R, Below, int16_t, AC4)
VALUE_IN_PLACE(q3_ovkiThreshold_LTVal_16s_C1IR, Below, int16_t, C1)
VALUE_IN_PLACE(q3_ovkiThreshold_LTVal_16s_C3IR, Below, int16_t, C3)
VALUE_IN_PLACE(q3_ovkiThreshold_LTVal_16s_C4IR, Below, int16_t, C4)
VALUE_IN_PLACE(q3_ovkiThreshold_LTVal_16s_AC4IR, Below, int16_t, AC4)
VALUE(q3_ovkiThreshold_LTVal_32f_C1R, Below, float, C1)
VALUE(q3_ovkiThreshold_LTVal_32f_C3R, Below, float, C3)
VALUE(q3_ovkiThreshold_LTVal_32f_C4R, Below, float, C4)
VALUE(q3_ovkiThreshold_LTVal_32f_AC4R, Below, float, AC4)
VALUE_IN_PLACE(q3_ovkiThreshold_LTVal_32f_C1IR, Below, float, C1)
VALUE_IN_PLACE(q3_ovkiThreshold_LTVal_32f_C3IR, Below, float, C3)
VALUE_IN_PLACE(q3_ovkiThreshold_LTVal_32f_C4IR, Below, float, C4)
VALUE_IN_PLACE(q3_ovkiThreshold_LTVal_32f_AC4IR, Below, float, AC4)

VALUE(q3_ovkiThreshold_GTVal_8u_C1R, Above, uint8_t, C1)
VALUE(q3_ovkiThreshold_GTVal_8u_C3R, Above, uint8_t, C3)
VALUE(q3_ovkiThreshold_GTVal_8u_C4R, Above, uint8_t, C4)
VALUE(q3_ovkiThreshold_GTVal_8u_AC4R, Above, uint8_t, AC4)
VALUE_IN_PLACE(q3_ovkiThreshold_GTVal_8u_C1IR, Above, uint8_t, C1)
VALUE_IN_PLACE(q3_ovkiThreshold_GTVal_8u_C3IR, Above, uint8_t, C3)
VALUE_IN_PLACE(q3_ovkiThreshold_GTVal_8u_C4IR, Above, uint8_t, C4)
VALUE_IN_PLACE(q3_ovkiThreshold_GTVal_8u_AC4IR, Above, uint8_t, AC4)
VALUE(q3_ovkiThreshold_GTVal_16u_C1R, Above, uint16_t, C1)
VALUE(q3_ovkiThreshold_GTVal_16u_C3R, Above, uint16_t, C3)
VALUE(q3_ovkiThreshold_GTVal_16u_C4R, Above, uint16_t, C4)
VALUE(q3_ovkiThreshold_GTVal_16u_AC4R, Above, uint16_t, AC4)
VALUE_IN_PLACE(q3_ovkiThreshold_GTVal_16u_C1IR, Above, uint16_t, C1)
VALUE_IN_PLACE(q3_ovkiThreshold_GTVal_16u_C3IR, Above, uint16_t, C3)
VALUE_IN_PLACE(q3_ovkiThreshold_GTVal_16u_C4IR, Above, uint16_t, C4)
VALUE_IN_PLACE(q3_ovkiThreshold_GTVal_16u_AC4IR, Above, uint16_t, AC4)
VALUE(q3_ovkiThreshold_GTVal_16s_C1R, Above, int16_t, C1)
VALUE(q3_ovkiThreshold_GTVal_16s_C3R, Above, int16_t, C3)
VALUE(q3_ovkiThreshold_GTVal_16s_C4R, Above, int16_t, C4)
VALUE(q3_ovkiThreshold_GTVal_16s_AC4R, Above, int16_t, AC4)
VALUE_IN_PLACE(q3_ovkiThreshold_GTVal_16s_C1IR, Above, int16_t, C1)
VALUE_IN_PLACE(q3_ovkiThreshold_GTVal_16s_C3IR, Above, int16_t, C3)
VALUE_IN_PLACE(q3_ovkiThreshold_GTVal_16s_C4IR, Above, int16_t, C4)
VALUE_IN_PLACE(q3_ovkiThreshold_GTVal_16s_AC4IR, Above, int16_t, AC4)
VALUE(q3_ovkiThreshold_GTVal_32f_C1R, Above, float, C1)
VALUE(q3_ovkiThreshold_GTVal_32f_C3R, Above, float, C3)
VALUE(q3_ovkiThreshold_GTVal_32f_C4R, Above, float, C4)
VALUE(q3_ovkiThreshold_GTVal_32f_AC4R, Above, float, AC4)
VALUE_IN_PLACE(q3_ovkiThreshold_GTVal_32f_C1IR, Above, float, C1)
VALUE_IN_PLACE(q3_ovkiThreshold_GTVal_32f_C3IR, Above, float, C3)
VALUE_IN_PLACE(q3_ovkiThreshold_GTVal_32f_C4IR, Above, float, C4)
VALUE_IN_PLACE(q3_ovkiThreshold_GTVal_32f_AC4IR, Above, float, AC4)

LEVEL_AT(q3_ovkiThreshold_8u_C1R, uint8_t, C1)
LEVEL_AT(q3_ovkiThreshold_8u_C3R, uint8_t, C3)
LEVEL_AT(q3_ovkiThreshold_8u_AC4R, uint8_t, AC4)
LEVEL_AT_IN_PLACE(q3_ovkiThreshold_8u_C1IR, uint8_t, C1)
LEVEL_AT_IN_PLACE(q3_ovkiThreshold_8u_C3IR, uint8_t, C3)
LEVEL_AT_IN_PLACE(q3_ovkiThreshold_8u_AC4IR, uint8_t, AC4)
LEVEL_AT(q3_ovkiThreshold_16u_C1R, uint16_t, C1)
LEVEL_AT(q3_ovkiThreshold_16u_C3R, uint16_t, C3)
LEVEL_AT(q3_ovkiThreshold_16u_AC4R, uint16_t, AC4)
LEVEL_AT_IN_PLACE(q3_ovkiThreshold_16u_C1IR, uint16_t, C1)
LEVEL_AT_IN_PLACE(q3_ovkiThreshold_16u_C3IR, uint16_t, C3)
LEVEL_AT_IN_PLACE(q3_ovkiThreshold_16u_AC4IR, uint16_t, AC4)
LEVEL_AT(q3_ovkiThreshold_16s_C1R, int16_t, C1)
LEVEL_AT(q3_ovkiThreshold_16s_C3R, int16_t, C3)
LEVEL_AT(q3_ovkiThreshold_16s_AC4R, int16_t, AC4)
LEVEL_AT_IN_PLACE(q3_ovkiThreshold_16s_C1IR, int16_t, C1)
LEVEL_AT_IN_PLACE(q3_ovkiThreshold_16s_C3IR, int16_t, C3)
LEVEL_AT_IN_PLACE(q3_ovkiThreshold_16s_AC4IR, int16_t, AC4)
LEVEL_AT(q3_ovkiThreshold_32f_C1R, float, C1)
LEVEL_AT(q3_ovkiThreshold_32f_C3R, float, C3)
LEVEL_AT(q3_ovkiThreshold_32f_AC4R, float, AC4)
LEVEL_AT_IN_PLACE(q3_ovkiThreshold_32f_C1IR, float, C1)
LEVEL_AT_IN_PLACE(q3_ovkiThreshold_32f_C3IR, float, C3)
LEVEL_AT_IN_PLACE(q3_ovkiThreshold_32f_AC4IR, float, AC4)

VALUE_AT(q3_ovkiThreshold_Val_8u_C1R, uint8_t, C1)
VALUE_AT(q3_ovkiThreshold_Val_8u_C3R, uint8_t, C3)
VALUE_AT(q3_ovkiThreshold_Val_8u_AC4R, uint8_t, AC4)
VALUE_AT_IN_PLACE(q3_ovkiThreshold_Val_8u_C1IR, uint8_t, C1)
VALUE_AT_IN_PLACE(q3_ovkiThreshold_Val_8u_C3IR, uint8_t, C3)
VALUE_AT_IN_PLACE(q3_ovkiThreshold_Val_8u_AC4IR, uint8_t, AC4)
VALUE_AT(q3_ovkiThreshold_Val_16u_C1R, uint16_t, C1)
VALUE_AT(q3_ovkiThreshold_Val_16u_C3R, uint16_t, C3)
VALUE_AT(q3_ovkiThreshold_Val_16u_AC4R, uint16_t, AC4)
VALUE_AT_IN_PLACE(q3_ovkiThreshold_Val_16u_C1IR, uint16_t, C1)
VALUE_AT_IN_PLACE(q3_ovkiThreshold_Val_16u_C3IR, uint16_t, C3)
VALUE_AT_IN_PLACE(q3_ovkiThreshold_Val_16u_AC4IR, uint16_t, AC4)
VALUE_AT(q3_ovkiThreshold_Val_16s_C1R, int16_t, C1)
VALUE_AT(q3_ovkiThreshold_Val_16s_C3R, int16_t, C3)
VALUE_AT(q3_ovkiThreshold_Val_16s_AC4R, int16_t, AC4)
VALUE_AT_IN_PLACE(q3_ovkiThreshold_Val_16s_C1IR, int16_t, C1)
VALUE_AT_IN_PLACE(q3_ovkiThreshold_Val_16s_C3IR, int16_t, C3)
VALUE_AT_IN_PLACE(q3_ovkiThreshold_Val_16s_AC4IR, int16_t, AC4)
VALUE_AT(q3_ovkiThreshold_Val_32f_C1R, float, C1)
VALUE_AT(q3_ovkiThreshold_Val_32f_C3R, float, C3)
VALUE_AT(q3_ovkiThreshold_Val_32f_AC4R, float, AC4)
VALUE_AT_IN_PLACE(q3_ovkiThreshold_Val_32f_C1IR, float, C1)
VALUE_AT_IN_PLACE(q3_ovkiThreshold_Val_32f_C3IR, float, C3)
VALUE_AT_IN_PLACE(q3_ovkiThreshold_Val_32f_AC4IR, float, AC4)

TWO_VALUES(q3_ovkiThreshold_LTValGTVal_8u_C1R, uint8_t, C1)
TWO_VALUES(q3_ovkiThreshold_LTValGTVal_8u_C3R, uint8_t, C3)
TWO_VALUES(q3_ovkiThreshold_LTValGTVal_8u_AC4R, uint8_t, AC4)
TWO_VALUES_IN_PLACE(q3_ovkiThreshold_LTValGTVal_8u_C1IR, uint8_t, C1)
TWO_VALUES_IN_PLACE(q3_ovkiThreshold_LTValGTVal_8u_C3IR, uint8_t, C3)
TWO_VALUES_IN_PLACE(q3_ovkiThreshold_LTValGTVal_8u_AC4IR, uint8_t, AC4)
TWO_VALUES(q3_ovkiThreshold_LTValGTVal_16u_C1R, uint16_t, C1)
TWO_VALUES(q3_ovkiThreshold_LTValGTVal_16u_C3R, uint16_t, C3)
TWO_VALUES(q3_ovkiThreshold_LTValGTVal_16u_AC4R, uint16_t, AC4)
TWO_VALUES_IN_PLACE(q3_ovkiThreshold_LTValGTVal_16u_C1IR, uint16_t, C1)
TWO_VALUES_IN_PLACE(q3_ovkiThreshold_LTValGTVal_16u_C3IR, uint16_t, C3)
TWO_VALUES_IN_PLACE(q3_ovkiThreshold_LTValGTVal_16u_AC4IR, uint16_t, AC4)
TWO_VALUES(q3_ovkiThreshold_LTValGTVal_16s_C1R, int16_t, C1)
TWO_VALUES(q3_ovkiThreshold_LTValGTVal_16s_C3R, int16_t, C3)
TWO_VALUES(q3_ovkiThreshold_LTValGTVal_16s_AC4R, int16_t, AC4)
TWO_VALUES_IN_PLACE(q3_ovkiThreshold_LTValGTVal_16s_C1IR, int16_t, C1)
TWO_VALUES_IN_PLACE(q3_ovkiThreshold_LTValGTVal_16s_C3IR, int16_t, C3)
TWO_VALUES_IN_PLACE(q3_ovkiThreshold_LTValGTVal_16s_AC4IR, int16_t, AC4)
TWO_VALUES(q3_ovkiThreshold_LTValGTVal_32f_C1R, float, C1)
TWO_VALUES(q3_ovkiThreshold_LTValGTVal_32f_C3R, float, C3)
TWO_VALUES(q3_ovkiThreshold_LTValGTVal_32f_AC4R, float, AC4)
TWO_VALUES_IN_PLACE(q3_ovkiThreshold_LTValGTVal_32f_C1IR, float, C1)
TWO_VALUES_IN_PLACE(q3_ovkiThreshold_LTValGTVal_32f_C3IR, float, C3)
TWO_VALUES_IN_PLACE(q3_ovkiThreshold_LTValGTVal_32f_AC4IR, float, AC4)
