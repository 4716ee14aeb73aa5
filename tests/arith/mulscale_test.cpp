/*
 * Tests multiplication that divides the product by the type's highest value, so that this value
 * acts as 1. Images and constants are compared with integer arithmetic in every layout, then all
 * pairs of bytes are tried, and at last the order of argument checks.
 */
#include "tests/kit/pixels.h"

namespace {

// T(-1) is the highest value, 255 or 65535. Widening to uint32_t suffices, as 65535 * 65535 is
// still below 2^32. The division cuts off the fraction: for bytes, 200 * 100 = 20000 gives 78.
#define CHECK(type, T, layout)                                                         \
    {                                                                                  \
        SCOPED_TRACE(#type "_" #layout);                                               \
        const auto model = [](T a, T b) { return uint32_t{a} * b / T(-1); };           \
        const Constants<T> value(layout);                                              \
        const auto withConstant = [&](T x, Channel c) { return model(x, value[c]); };  \
        checkImages(ovkiMulScale_##type##_##layout##R, layout, model);                 \
        checkImages(ovkiMulScale_##type##_##layout##IR, layout, model);                \
        checkImages(ovkiMulCScale_##type##_##layout##R, layout, withConstant, value);  \
        checkImages(ovkiMulCScale_##type##_##layout##IR, layout, withConstant, value); \
    }

TEST(MulScale, ImagesAndConstants) {
    EACH_LAYOUT(CHECK, 8u, uint8_t);
    EACH_LAYOUT(CHECK, 16u, uint16_t);
}

TEST(MulScale, EveryPairOfBytes) {
    uint8_t row[256], result[256];
    for (int i = 0; i < 256; ++i) row[i] = uint8_t(i);
    // The output goes to a separate row, so the source row still holds 0 to 255 for the next
    // constant.
    for (int value = 0; value < 256; ++value) {
        ASSERT_EQ(ovkiMulCScale_8u_C1R(row, 256, uint8_t(value), result, 256, {256, 1}), ovkOk);
        for (int i = 0; i < 256; ++i) ASSERT_EQ(result[i], i * value / 255) << i << " * " << value;
    }
}

// In C1 a null pointer and a zero step are reported before an empty width, but in C3 an empty
// height wins over the null pointer. Null constants win over both a zero step and an empty width.
TEST(MulScale, OrderOfChecks) {
    uint8_t image[4] = {};
    EXPECT_EQ(ovkiMulScale_8u_C1R(nullptr, 0, image, 1, image, 1, {0, 1}), ovkErrNullPointer);
    EXPECT_EQ(ovkiMulScale_8u_C1R(image, 0, image, 1, image, 1, {0, 1}), ovkErrStep);
    EXPECT_EQ(ovkiMulScale_8u_C3R(nullptr, 0, image, 1, image, 1, {1, 0}), ovkErrSize);
    EXPECT_EQ(ovkiMulCScale_8u_C3R(image, 0, nullptr, image, 1, {0, 1}), ovkErrNullPointer);
}

}  // namespace
