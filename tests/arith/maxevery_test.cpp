/*
 * Tests the functions that keep the larger or smaller of two elements in the destination. Random
 * layouts are checked against a plain comparison, and a fixed row covers the pairs where the
 * comparison is false both ways.
 */
#include "tests/kit/pixels.h"

namespace {

// The second parameter is the destination's former element. It is also the result when the
// comparison fails, which settles ties and NaNs.
#define CHECK(type, T, layout)                                                                                 \
    {                                                                                                          \
        SCOPED_TRACE(#type "_" #layout);                                                                       \
        checkImages(ovkiMaxEvery_##type##_##layout##IR, layout, [](T x, T old) { return x > old ? x : old; }); \
        checkImages(ovkiMinEvery_##type##_##layout##IR, layout, [](T x, T old) { return x < old ? x : old; }); \
    }

TEST(MaxEvery, LargerAndSmallerElements) {
    EACH_LAYOUT(CHECK, 8u, uint8_t);
    EACH_LAYOUT(CHECK, 16u, uint16_t);
    EACH_LAYOUT(CHECK, 16s, int16_t);
    EACH_LAYOUT(CHECK, 32f, float);
}

TEST(MaxEvery, KeepsTheDestinationWhereNeitherIsLarger) {
    const float nan = std::numeric_limits<float>::quiet_NaN();
    // 0 equals -0 and nothing compares with a NaN, so the destination must stay as it was in every
    // place.
    const float src[] = {0.0f, -0.0f, nan, 1};
    for (const auto f : {ovkiMaxEvery_32f_C1IR, ovkiMinEvery_32f_C1IR}) {
        const float old[] = {-0.0f, 0.0f, 1, nan};
        float dst[4];
        std::memcpy(dst, old, sizeof old);
        ASSERT_EQ(f(src, 16, dst, 16, {4, 1}), ovkOk);
        // Compares bytes, as == would miss a changed sign of zero and reject the kept NaN.
        EXPECT_EQ(std::memcmp(dst, old, sizeof old), 0);
    }
}

// Each call mends the fault reported by the one before: the null pointer comes first, then the
// size, then the step.
TEST(MaxEvery, OrderOfChecks) {
    uint8_t image[4] = {};
    EXPECT_EQ(ovkiMaxEvery_8u_C1IR(nullptr, 0, image, 1, {0, 1}), ovkErrNullPointer);
    EXPECT_EQ(ovkiMaxEvery_8u_C1IR(image, 0, image, 1, {0, 1}), ovkErrSize);
    EXPECT_EQ(ovkiMaxEvery_8u_C1IR(image, 0, image, 1, {1, 1}), ovkErrStep);
}

}  // namespace
