/*
 * Checks the threshold functions against models that give the wanted value of one element from its
 * channel's levels. The macros build the function names from family, type and layout, and
 * checkBoth() hands the form with a separate result and the one in place to checkImages() with the
 * same model. Each test defines its own CHECK, lets EACH_TYPE or EACH_MEMBER expand it, and
 * undefines it for the next. NaN, signed zeros and the order of errors have tables of their own.
 */
#include <array>

#include "tests/kit/pixels.h"

namespace {

// The same function apart and in place.
#define BOTH(family, type, layout) \
    ovkiThreshold_##family##type##_##layout##R, ovkiThreshold_##family##type##_##layout##IR

// BOTH expands to two arguments, function and inPlace. They need separate template types, since
// the form in place takes one image less.
template <class F, class G, class Model, class... Levels>
void checkBoth(Layout layout, F function, G inPlace, Model model, const Levels&... levels) {
    checkImages(function, layout, model, levels...);
    checkImages(inPlace, layout, model, levels...);
}

#define EACH_TYPE(CHECK, layout) \
    CHECK(8u, uint8_t, layout)   \
    CHECK(16u, uint16_t, layout) \
    CHECK(16s, int16_t, layout)  \
    CHECK(32f, float, layout)
// C4 is left out here, as only the families LTVal and GTVal are tested with it, at the end of
// ToAValue.
#define EACH_MEMBER(CHECK) EACH_TYPE(CHECK, C1) EACH_TYPE(CHECK, C3) EACH_TYPE(CHECK, AC4)

TEST(Threshold, ToTheLevel){
// The level has to come first in std::max and std::min, which return their first argument when
// neither is smaller. So a NaN element becomes the level, and -0 at level 0 becomes 0, as
// NanAndZeros wants too. The last two calls reach the same results through the function that takes
// a relation.
#define CHECK(type, T, layout)                                                      \
    {                                                                               \
        SCOPED_TRACE(#type "_" #layout);                                            \
        const Constants<T> level(layout);                                           \
        const auto raised = [&](T x, Channel c) { return std::max(level[c], x); };  \
        const auto lowered = [&](T x, Channel c) { return std::min(level[c], x); }; \
        checkBoth(layout, BOTH(LT_, type, layout), raised, level);                  \
        checkBoth(layout, BOTH(GT_, type, layout), lowered, level);                 \
        checkBoth(layout, BOTH(, type, layout), raised, level, ovkCompareLess);     \
        checkBoth(layout, BOTH(, type, layout), lowered, level, ovkCompareGreater); \
    }
    // Expands to twelve blocks, four types times three layouts. Their braces let each declare its
    // own level.
    EACH_MEMBER(CHECK)
#undef CHECK
}

TEST(Threshold, ToAValue) {
// Has no braces, so that level, value, below and above stay visible to the CHECK around it. Both
// comparisons are strict: an element equal to the level is kept.
#define CHECK_ONE_SIDE(type, T, layout)                                             \
    const Constants<T> level(layout), value(layout);                                \
    const auto below = [&](T x, Channel c) { return x < level[c] ? value[c] : x; }; \
    const auto above = [&](T x, Channel c) { return x > level[c] ? value[c] : x; }; \
    checkBoth(layout, BOTH(LTVal_, type, layout), below, level, value);             \
    checkBoth(layout, BOTH(GTVal_, type, layout), above, level, value);
// Adds the functions that take a relation to the one-sided ones; the later CHECK for C4 goes
// without them.
#define CHECK(type, T, layout)                                                               \
    {                                                                                        \
        SCOPED_TRACE(#type "_" #layout);                                                     \
        CHECK_ONE_SIDE(type, T, layout)                                                      \
        checkBoth(layout, BOTH(Val_, type, layout), below, level, value, ovkCompareLess);    \
        checkBoth(layout, BOTH(Val_, type, layout), above, level, value, ovkCompareGreater); \
    }
    EACH_MEMBER(CHECK)
#undef CHECK
#define CHECK(type, T, layout)           \
    {                                    \
        SCOPED_TRACE(#type "_" #layout); \
        CHECK_ONE_SIDE(type, T, layout)  \
    }
    EACH_TYPE(CHECK, C4)
#undef CHECK
}

TEST(Threshold, ToTwoValues){
// The two levels are made independently, so low may come out above high, which the functions
// refuse with ovkErrThresholdOrder. Swapping them channel by channel, at most three, makes each
// pair valid. Note the order of the arguments: each level is followed by its value.
#define CHECK(type, T, layout)                                                                        \
    {                                                                                                 \
        SCOPED_TRACE(#type "_" #layout);                                                              \
        const Constants<T> low(layout), lowValue(layout), high(layout), highValue(layout);            \
        for (int i = 0; i < 3 && i < layout.channels; ++i)                                            \
            if (low[Channel{i}] > high[Channel{i}]) std::swap(low[Channel{i}], high[Channel{i}]);     \
        const auto replaced = [&](T x, Channel c) {                                                   \
            return x < low[c] ? lowValue[c] : x > high[c] ? highValue[c] : x;                         \
        };                                                                                            \
        checkBoth(layout, BOTH(LTValGTVal_, type, layout), replaced, low, lowValue, high, highValue); \
    }
    EACH_MEMBER(CHECK)
#undef CHECK
}

TEST(Threshold, NanAndZeros) {
    const float nan = std::nanf("");
    const float image[] = {nan, -0.f, 0.f, -1.f, 1.f};
    // Five floats take 20 bytes, hence both steps. The results go through same(), because == would
    // reject a NaN even where one is wanted.
    const auto check = [&](const char* name, std::array<float, 5> wanted, auto function, auto... levels) {
        float result[5];
        EXPECT_EQ(function(image, 20, result, 20, {5, 1}, levels...), ovkOk);
        for (int i = 0; i < 5; ++i)
            EXPECT_TRUE(same(result[i], wanted[i])) << name << " makes " << result[i] << " of " << image[i];
    };
    // Replacing by the level itself turns NaN and -0 into 0, for LT and GT alike.
    check("LT", {0.f, 0.f, 0.f, 0.f, 1.f}, ovkiThreshold_LT_32f_C1R, 0.f);
    check("GT", {0.f, 0.f, 0.f, -1.f, 0.f}, ovkiThreshold_GT_32f_C1R, 0.f);
    // With a separate value zeros keep their sign, as they are not below the level. NaN counts as
    // below it here and in LTValGTVal, while GTVal keeps it.
    check("LTVal", {7.f, -0.f, 0.f, 7.f, 1.f}, ovkiThreshold_LTVal_32f_C1R, 0.f, 7.f);
    check("GTVal", {nan, -0.f, 0.f, -1.f, 7.f}, ovkiThreshold_GTVal_32f_C1R, 0.f, 7.f);
    check("LTValGTVal", {7.f, -0.f, 0.f, 7.f, 9.f}, ovkiThreshold_LTValGTVal_32f_C1R, 0.f, 7.f, 0.f, 9.f);
    // With a NaN as the level, LT and LTVal replace everything, but GTVal nothing.
    check("LT NaN", {nan, nan, nan, nan, nan}, ovkiThreshold_LT_32f_C1R, nan);
    check("LTVal NaN", {7.f, 7.f, 7.f, 7.f, 7.f}, ovkiThreshold_LTVal_32f_C1R, nan, 7.f);
    check("GTVal NaN", {nan, -0.f, 0.f, -1.f, 1.f}, ovkiThreshold_GTVal_32f_C1R, nan, 7.f);
}

TEST(Threshold, OrderOfChecks) {
    const int other = ovkCompareEqual;
    uint8_t a[3] = {10, 200, 10}, b[3] = {20, 100, 20}, image[3] = {1, 2, 3};
    // Without a separate value, null pointers are reported before the unsupported relation; in the
    // Val form below it is the other way round.
    EXPECT_EQ(ovkiThreshold_8u_C1R(nullptr, 1, image, 1, {1, 1}, 0, other), ovkErrNullPointer);
    EXPECT_EQ(ovkiThreshold_8u_C3R(image, 3, image, 3, {1, 1}, nullptr, other), ovkErrNullPointer);
    EXPECT_EQ(ovkiThreshold_8u_C1R(image, 1, image, 1, {1, 1}, 0, other), ovkErrNotSupported);
    EXPECT_EQ(ovkiThreshold_Val_8u_C1R(nullptr, 1, image, 1, {1, 1}, 0, 0, other), ovkErrNotSupported);
    // For LT the size comes first, then the step, and only then the missing levels.
    EXPECT_EQ(ovkiThreshold_LT_8u_C3R(image, 0, image, 1, {0, 1}, nullptr), ovkErrSize);
    EXPECT_EQ(ovkiThreshold_LT_8u_C3R(image, 0, image, 1, {1, 1}, nullptr), ovkErrStep);
    // Only the second channel is out of order, with a low level of 200 and a high one of 100. That
    // is enough to refuse the call.
    EXPECT_EQ(ovkiThreshold_LTValGTVal_8u_C3IR(image, 3, {1, 1}, a, b, b, a), ovkErrThresholdOrder);
    EXPECT_EQ(image[0] + image[1] + image[2], 6);
}

}  // namespace
