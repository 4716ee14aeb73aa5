/*
 * Tests multiplication of two images and of an image by constants, apart and in place, in every
 * layout. Integer products are scaled by a power of two and tried with a list of scale factors;
 * float products are plain. A last test makes sure that a channel isn't multiplied by another
 * channel's constant along the way, which only the exception flags would reveal.
 */
#include <cfenv>

#include "tests/kit/pixels.h"

namespace {

// Several factors lie where the largest product vanishes. For bytes, 255 * 255 = 65025 is almost 1
// after scaling by 16 and below a half by 17; unsigned words reach that point at 32 and 33. For
// signed words, -32768 * -32768 = 2^30 is 1 at 30 and exactly a half at 31.
const int scaleFactors[] = {INT32_MIN, -16, -15, -8, -7, -1, 0, 1, 2, 8, 16, 17, 18, 30, 31, 32, 33, INT32_MAX};

// The product is taken in double, which is exact for these types, while an int could overflow. A
// fatal failure in a called function doesn't leave the test by itself, so the return keeps one
// fault from being reported again for every further scale factor.
#define CHECK_LAYOUT(type, layout)                                                  \
    for (int s : scaleFactors) {                                                    \
        SCOPED_TRACE(#type "_" #layout ", scale factor " + std::to_string(s));      \
        const auto product = [=](T a, T b) { return scaled<T>(double(a) * b, s); }; \
        checkImages(ovkiMul_##type##_##layout##RSfs, layout, product, s);           \
        checkImages(ovkiMul_##type##_##layout##IRSfs, layout, product, s);          \
        const Constants<T> value(layout);                                           \
        const auto times = [&](T x, Channel c) { return product(x, value[c]); };    \
        checkImages(ovkiMulC_##type##_##layout##RSfs, layout, times, value, s);     \
        checkImages(ovkiMulC_##type##_##layout##IRSfs, layout, times, value, s);    \
        if (HasFatalFailure()) return;                                              \
    }
#define CHECK(type, T_)                 \
    {                                   \
        using T = T_;                   \
        EACH_LAYOUT(CHECK_LAYOUT, type) \
    }

TEST(Multiply, Bytes) { CHECK(8u, uint8_t); }
TEST(Multiply, UnsignedWords) { CHECK(16u, uint16_t); }
TEST(Multiply, SignedWords) { CHECK(16s, int16_t); }

#define CHECK_FLOATS(layout)                                                 \
    {                                                                        \
        SCOPED_TRACE(#layout);                                               \
        const auto product = [](float a, float b) { return a * b; };         \
        const Constants<float> value(layout);                                \
        const auto times = [&](float x, Channel c) { return x * value[c]; }; \
        checkImages(ovkiMul_32f_##layout##R, layout, product);               \
        checkImages(ovkiMul_32f_##layout##IR, layout, product);              \
        checkImages(ovkiMulC_32f_##layout##R, layout, times, value);         \
        checkImages(ovkiMulC_32f_##layout##IR, layout, times, value);        \
    }

TEST(Multiply, Floats) { EACH_LAYOUT(CHECK_FLOATS); }

// A caller may have unmasked the exception.
TEST(Multiply, OnlyTheChannelsOwnConstantCanOverflow) {
    // Paired rightly, no product exceeds 1e30. The third element times the first constant would be
    // 1e60, far above the float range.
    const float pixel[] = {1, 1, 1e30f}, constants[] = {1e30f, 1, 1};
    float product[3];
    // The flag stays set once raised, so a leftover from earlier code has to be cleared.
    std::feclearexcept(FE_OVERFLOW);
    ASSERT_EQ(ovkiMulC_32f_C3R(pixel, 12, constants, product, 12, {1, 1}), ovkOk);
    EXPECT_FALSE(std::fetestexcept(FE_OVERFLOW));
}

}  // namespace
