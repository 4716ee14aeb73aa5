/*
 * Checks sums and differences of two images, and of an image and constants, against models that
 * work on one element. Integers go through a scale factor, floats do without. Each TEST names an
 * element type or the floats, EACH_LAYOUT repeats the check macro for the channel layouts, and the
 * integer macro repeats it again for each scale factor. The last test passes wrong arguments in
 * pairs to fix which error wins.
 */
#include "tests/kit/pixels.h"

namespace {

// The ends of int ask for shifts far beyond the width of any element, and negative factors enlarge
// a result instead of reducing it.
const int scaleFactors[] = {INT32_MIN, -16, -15, -8, -7, -1, 0, 1, 2, 7, 8, 9, 10, 15, 16, 17, 18, 31, INT32_MAX};

// The first image is what is taken away: a = 3 and b = 10 give 7 before scaling. With constants
// the image is the minuend, so less() passes value[c] first. Sums are formed in double, where
// 65535 + 65535 is exact. A fatal failure inside checkImages ends that function alone, hence the
// return that leaves the test.
#define CHECK_LAYOUT(type, layout)                                                     \
    for (int s : scaleFactors) {                                                       \
        SCOPED_TRACE(#type "_" #layout ", scale factor " + std::to_string(s));         \
        const auto sum = [=](T a, T b) { return scaled<T>(double(a) + b, s); };        \
        const auto difference = [=](T a, T b) { return scaled<T>(double(b) - a, s); }; \
        checkImages(ovkiAdd_##type##_##layout##RSfs, layout, sum, s);                  \
        checkImages(ovkiAdd_##type##_##layout##IRSfs, layout, sum, s);                 \
        checkImages(ovkiSub_##type##_##layout##RSfs, layout, difference, s);           \
        checkImages(ovkiSub_##type##_##layout##IRSfs, layout, difference, s);          \
        const Constants<T> value(layout);                                              \
        const auto more = [&](T x, Channel c) { return sum(x, value[c]); };            \
        const auto less = [&](T x, Channel c) { return difference(value[c], x); };     \
        checkImages(ovkiAddC_##type##_##layout##RSfs, layout, more, value, s);         \
        checkImages(ovkiAddC_##type##_##layout##IRSfs, layout, more, value, s);        \
        checkImages(ovkiSubC_##type##_##layout##RSfs, layout, less, value, s);         \
        checkImages(ovkiSubC_##type##_##layout##IRSfs, layout, less, value, s);        \
        if (HasFatalFailure()) return;                                                 \
    }
// CHECK_LAYOUT uses T without having it as a parameter, so it is set here, in a scope of its own.
// The parameter is T_ because one called T would be replaced in the alias too.
#define CHECK(type, T_)                 \
    {                                   \
        using T = T_;                   \
        EACH_LAYOUT(CHECK_LAYOUT, type) \
    }

TEST(Add, Bytes) { CHECK(8u, uint8_t); }
TEST(Add, UnsignedWords) { CHECK(16u, uint16_t); }
TEST(Add, SignedWords) { CHECK(16s, int16_t); }

// In place, alpha has 0 added or taken away: that makes +0 of a -0 where it is added.
#define CHECK_FLOATS(layout)                                                                                     \
    {                                                                                                            \
        SCOPED_TRACE(#layout);                                                                                   \
        const auto sum = [](float a, float b) { return a + b; };                                                 \
        const auto difference = [](float a, float b) { return b - a; };                                          \
        const Constants<float> value(layout);                                                                    \
        const auto more = [&](float x, Channel c) { return x + value[c]; };                                      \
        const auto less = [&](float x, Channel c) { return x - value[c]; };                                      \
        const auto isAlpha = [](Channel c) { return layout.keepsAlpha && c.index == 3; };                        \
        const ::Layout all{layout.channels};                                                                     \
        checkImages(ovkiAdd_32f_##layout##R, layout, sum);                                                       \
        checkImages(ovkiSub_32f_##layout##R, layout, difference);                                                \
        checkImages(ovkiAddC_32f_##layout##R, layout, more, value);                                              \
        checkImages(ovkiSubC_32f_##layout##R, layout, less, value);                                              \
        checkImages(ovkiAdd_32f_##layout##IR, all,                                                               \
                    [=](float a, float b, Channel c) { return isAlpha(c) ? b + 0 : a + b; });                    \
        checkImages(ovkiSub_32f_##layout##IR, layout, difference);                                               \
        checkImages(                                                                                             \
            ovkiAddC_32f_##layout##IR, all, [&](float x, Channel c) { return isAlpha(c) ? x + 0 : more(x, c); }, \
            value);                                                                                              \
        checkImages(ovkiSubC_32f_##layout##IR, layout, less, value);                                             \
    }

// For additions in place the macro describes the image by its number of channels alone, so that
// the fourth channel counts as a result: -0 + 0 is +0. Subtraction in place can keep the layout,
// since -0 - 0 is still -0.
TEST(Add, Floats) { EACH_LAYOUT(CHECK_FLOATS); }

TEST(Add, ChecksTheWidthOfSeveralChannelsBeforePointers) {
    // With one channel the null pointer is found before the width of 0, with three channels the
    // width comes first.
    EXPECT_EQ(ovkiAdd_8u_C1RSfs(nullptr, 0, nullptr, 0, nullptr, 0, {0, 1}, 0), ovkErrNullPointer);
    EXPECT_EQ(ovkiAdd_8u_C3RSfs(nullptr, 0, nullptr, 0, nullptr, 0, {0, 1}, 0), ovkErrSize);
    // A height of 0 does not come before the pointers for bytes, but it does for 16-bit words,
    // unless a constant is added.
    EXPECT_EQ(ovkiAdd_8u_C3RSfs(nullptr, 0, nullptr, 0, nullptr, 0, {1, 0}, 0), ovkErrNullPointer);
    EXPECT_EQ(ovkiAdd_16u_C3RSfs(nullptr, 0, nullptr, 0, nullptr, 0, {1, 0}, 0), ovkErrSize);
    EXPECT_EQ(ovkiAddC_16u_C3RSfs(nullptr, 0, nullptr, nullptr, 0, {0, 0}, 0), ovkErrNullPointer);
    uint8_t pixel[3] = {};  // three times this width is 2 in 32 bits
    // Both the width and the product cut to 32 bits are positive, so a test for values below 1
    // would let this size pass.
    EXPECT_EQ(ovkiAdd_8u_C3RSfs(pixel, 3, pixel, 3, pixel, 3, {0x55555556, 1}, 0), ovkErrSize);
}

}  // namespace
