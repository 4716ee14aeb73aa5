/*
 * Holds absolute values of 16-bit integers and floats against scalar models in each layout, into a
 * destination and in place. Direct calls then take up the sign of a NaN, steps that are no
 * multiple of the element size, and which error is returned first.
 */
#include "tests/kit/pixels.h"

namespace {

// The 16-bit model works in int, where -32768 has the absolute value 32768, and then holds it to
// 32767.
#define CHECK(layout)                                                         \
    {                                                                         \
        SCOPED_TRACE(#layout);                                                \
        const auto held = [](int x) { return std::min(std::abs(x), 32767); }; \
        const auto withoutSign = [](float x) { return std::abs(x); };         \
        checkImages(ovkiAbs_16s_##layout##R, layout, held);                   \
        checkImages(ovkiAbs_16s_##layout##IR, layout, held);                  \
        checkImages(ovkiAbs_32f_##layout##R, layout, withoutSign);            \
        checkImages(ovkiAbs_32f_##layout##IR, layout, withoutSign);           \
    }

TEST(Abs, Images) { EACH_LAYOUT(CHECK); }

TEST(Abs, NotANumberLosesItsSign) {
    float x = -std::numeric_limits<float>::quiet_NaN();
    EXPECT_EQ(ovkiAbs_32f_C1IR(&x, 4, {1, 1}), ovkOk);
    EXPECT_FALSE(std::signbit(x));
}

// One and three channels go from row to row by whole elements, four by the step as it is.
TEST(Abs, StepsThatSplitAnElement) {
    int16_t one[] = {-1, -2, -3};
    // A step of 5 bytes counts as two elements, so the second row is one[2].
    EXPECT_EQ(ovkiAbs_16s_C1IR(one, 5, {1, 2}), ovkOk);
    EXPECT_EQ(one[2], 3);
    alignas(2) char four[17] = {};
    for (char* row : {four, four + 9}) std::memset(row, 0xFF, 8);  // four elements of -1
    EXPECT_EQ(ovkiAbs_16s_C4IR((int16_t*)four, 9, {1, 2}), ovkOk);
    // The low byte of a 1 comes first. Had the step of 9 been cut to 8, byte 9 would be a high
    // byte, 0.
    EXPECT_EQ(four[0], 1);
    EXPECT_EQ(four[9], 1);
}

TEST(Abs, ChecksTheStepLast) {
    int16_t image[4] = {};
    // Width and step are both wrong here, and the size is reported.
    EXPECT_EQ(ovkiAbs_16s_C1R(image, 0, image, 2, {0, 1}), ovkErrSize);
    EXPECT_EQ(ovkiAbs_16s_C1R(image, 2, image, 0, {1, 1}), ovkErrStep);
    EXPECT_EQ(ovkiAbs_16s_AC4IR(image, -8, {1, 1}), ovkErrStep);
}

}  // namespace
