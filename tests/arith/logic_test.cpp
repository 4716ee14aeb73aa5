/*
 * Tests the bitwise functions on pairs of images and on an image with constants, apart and in
 * place, by comparing each element with a standard function object. CHECK fixes the element type
 * and the model, then expands CHECK_LAYOUT once per layout. The complement has one operand and is
 * listed by hand. The last test pins which error wins when several arguments are wrong.
 */
#include <functional>

#include "tests/kit/pixels.h"

namespace {

// Relies on T and model from the enclosing CHECK, so it can't be used alone. withConstant turns
// the model of two elements into one of an element and its channel's constant.
#define CHECK_LAYOUT(op, type, layout)                                                    \
    {                                                                                     \
        SCOPED_TRACE(#op "_" #type "_" #layout);                                          \
        const Constants<T> constants(layout);                                             \
        constants[Channel{0}] |= 1; /* 0 would make Or, Xor and a copy the same */        \
        const auto withConstant = [&](T x, Channel c) { return model(x, constants[c]); }; \
        checkImages(ovki##op##_##type##_##layout##R, layout, model);                      \
        checkImages(ovki##op##_##type##_##layout##IR, layout, model);                     \
        checkImages(ovki##op##C_##type##_##layout##R, layout, withConstant, constants);   \
        checkImages(ovki##op##C_##type##_##layout##IR, layout, withConstant, constants);  \
    }
#define CHECK(op, type, T_, model_)         \
    {                                       \
        using T = T_;                       \
        const auto model = model_;          \
        EACH_LAYOUT(CHECK_LAYOUT, op, type) \
    }

TEST(Logic, ImagesAndConstants) {
    // Without a type argument these objects accept any operands, so each serves all three element
    // types.
    const std::bit_and<> both;
    const std::bit_or<> either;
    const std::bit_xor<> differs;
    CHECK(And, 8u, uint8_t, both)
    CHECK(And, 16u, uint16_t, both)
    CHECK(And, 32s, int32_t, both)
    CHECK(Or, 8u, uint8_t, either)
    CHECK(Or, 16u, uint16_t, either)
    CHECK(Or, 32s, int32_t, either)
    CHECK(Xor, 8u, uint8_t, differs)
    CHECK(Xor, 16u, uint16_t, differs)
    CHECK(Xor, 32s, int32_t, differs)
}

TEST(Logic, Complement) {
    // 255 - x flips the bits of a byte yet stays within 0 to 255: for 1 it gives 254, where ~x
    // would be the int -2.
    const auto inverse = [](uint8_t x) { return 255 - x; };
    checkImages(ovkiNot_8u_C1R, C1, inverse);
    checkImages(ovkiNot_8u_C3R, C3, inverse);
    checkImages(ovkiNot_8u_C4R, C4, inverse);
    checkImages(ovkiNot_8u_AC4R, AC4, inverse);
    checkImages(ovkiNot_8u_C1IR, C1, inverse);
    checkImages(ovkiNot_8u_C3IR, C3, inverse);
    checkImages(ovkiNot_8u_C4IR, C4, inverse);
    checkImages(ovkiNot_8u_AC4IR, AC4, inverse);
}

// The order isn't the same for all functions. And in C1 reports a null pointer or a zero step
// before an empty width, while And in C3 and Not in C4 report the empty size before the null
// pointer. AndC in C3 looks at the constants first, then at the step, then at the width.
TEST(Logic, OrderOfChecks) {
    uint8_t image[4] = {}, constants[4] = {};
    EXPECT_EQ(ovkiAnd_8u_C1R(nullptr, 1, image, 1, image, 1, {0, 1}), ovkErrNullPointer);
    EXPECT_EQ(ovkiAnd_8u_C1R(image, 1, image, 0, image, 1, {0, 1}), ovkErrStep);
    EXPECT_EQ(ovkiAnd_8u_C3R(nullptr, 1, image, 1, image, 1, {1, 0}), ovkErrSize);
    EXPECT_EQ(ovkiNot_8u_C4R(nullptr, 1, image, 1, {0, 1}), ovkErrSize);
    EXPECT_EQ(ovkiAndC_8u_C3R(image, 0, nullptr, image, 1, {0, 1}), ovkErrNullPointer);
    EXPECT_EQ(ovkiAndC_8u_C3R(image, 0, constants, image, 1, {0, 1}), ovkErrStep);
}

}  // namespace
