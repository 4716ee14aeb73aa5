/*
 * Checks comparison masks against a plain model, for images with one another and with constants.
 * check() fills two pictures and a set of constants from a few given values, runs both forms of a
 * function and recomputes the mask pixel by pixel with holds(), whose overload follows from the
 * criterion, a relation or a tolerance. CHECK repeats this for four layouts. Two tests call the
 * functions directly, for the overflow flag and for calls that must leave the mask alone.
 */
#include <cfenv>

#include "tests/kit/pixels.h"

namespace {

// The relation serves as the index, so the results must stay in the order of the enumerators. With
// a NaN on either side all five are false.
template <class T> bool holds(T a, T b, OvkCompareOp relation) {
    const bool results[] = {a<b, a <= b, a == b, a >= b, a> b};
    return results[relation];
}
// Infinity minus infinity is NaN, so two equal infinities do not hold, not even with an infinite
// eps.
bool holds(float a, float b, float eps) { return std::abs(a - b) <= eps; }

// Compares images that hold only the given values, with one another and with constants.
template <class T, class Images, class Constant, class Criterion>
void check(Layout layout, Images compare, Constant compareConstant, const std::vector<T>& values, Criterion criterion) {
    const int colours = layout.colours();
    const auto anyValue = [&] { return values[randomBits()() / 16 % values.size()]; };
    const Constants<T> constants(layout);
    for (int c = 0; c < colours; ++c) constants[Channel{c}] = anyValue();

    const auto checkShape = [&](int elements, OvkSize2D roi, Gaps gaps) {
        const Picture<T> a(elements, roi.height, gaps.next()), b(elements, roi.height, gaps.next());
        const Picture<uint8_t> mask(roi.width, roi.height, gaps.next());
        for (int y = 0; y < roi.height; ++y)
            for (int x = 0; x < elements; ++x) a.at(x, y) = anyValue(), b.at(x, y) = anyValue();
        const auto expectMask = [&](auto other) {
            for (int y = 0; y < roi.height; ++y)
                for (int x = 0; x < roi.width; ++x) {
                    // One failing colour clears the pixel: (0, 127, 128) against (0, 127, 255)
                    // gives 255 for less or equal, but 0 for equal.
                    bool all = true;
                    for (int c = 0; c < colours; ++c) {
                        const int i = x * layout.channels + c;
                        all = all && holds(a.at(i, y), other(i, y), criterion);
                    }
                    ASSERT_EQ(mask.at(x, y), all ? 255 : 0) << "pixel " << x << ", " << y << " of " << roi.width;
                }
        };
        ASSERT_EQ(compare(a, a.step, b, b.step, mask, mask.step, roi, criterion), ovkOk);
        expectMask([&](int i, int y) { return b.at(i, y); });
        ASSERT_EQ(compareConstant(a, a.step, constants, mask, mask.step, roi, criterion), ovkOk);
        // (x * channels + c) % channels gives back c, the channel whose constant counts.
        expectMask([&](int i, int) { return constants[Channel{i % layout.channels}]; });
    };
    forManyShapes(layout, checkShape);
    checkShape(2100 * layout.channels, {2100, 1}, Gaps(0));
}

// The values have to come in parentheses, since the commas in their braces would split the macro
// argument.
#define CHECK(function, type, values, criterion)                                                 \
    check(C1, ovki##function##_##type##_C1R, ovki##function##C_##type##_C1R, values, criterion); \
    check(C3, ovki##function##_##type##_C3R, ovki##function##C_##type##_C3R, values, criterion); \
    check(C4, ovki##function##_##type##_C4R, ovki##function##C_##type##_C4R, values, criterion); \
    check(AC4, ovki##function##_##type##_AC4R, ovki##function##C_##type##_AC4R, values, criterion);

const float nan = std::nanf(""), infinity = std::numeric_limits<float>::infinity();

TEST(Compare, Relations) {
    for (OvkCompareOp relation = ovkCompareLess; relation <= ovkCompareGreater; ++relation) {
        SCOPED_TRACE("relation " + std::to_string(relation));
        // Read as a signed byte, 128 is -128 and sorts below 127, so values from both sides of the
        // middle reveal a wrong signedness.
        CHECK(Compare, 8u, (std::vector<uint8_t>{0, 127, 128, 255}), relation)
        CHECK(Compare, 16u, (std::vector<uint16_t>{0, 32767, 32768, 65535}), relation)
        CHECK(Compare, 16s, (std::vector<int16_t>{-32768, -1, 0, 32767}), relation)
        CHECK(Compare, 32f, (std::vector<float>{-infinity, -0.f, 0.f, 1.f}), relation)
        CHECK(Compare, 32f, (std::vector<float>{1.f, nan}), relation)
    }
}

TEST(Compare, WithinATolerance) {
    // An eps of -0 equals 0 and is no error. Neither is NaN, but no pair holds with it.
    for (float eps : {0.f, -0.f, 0.5f, infinity, nan}) {
        SCOPED_TRACE("eps " + std::to_string(eps));
        // 1 and 1.5 differ by exactly 0.5 and must still hold at that eps; 1 and 1.75 must not.
        CHECK(CompareEqualEps, 32f, (std::vector<float>{1.f, 1.5f, 1.75f}), eps)
        CHECK(CompareEqualEps, 32f, (std::vector<float>{-0.f, 0.f, infinity, nan}), eps)
    }
}

// A caller may have unmasked the exception.
TEST(Compare, OnlyTheDifferenceFromTheChannelsOwnConstantCanOverflow) {
    // The differences within the channels are 3e38, 0 and 3e38, which fit a float. The last
    // element less the first constant would be 6e38 and raise the flag.
    const float pixel[] = {0, 0, 3e38f}, constants[] = {-3e38f, 0, 0};
    uint8_t isEqual = 1;
    std::feclearexcept(FE_OVERFLOW);
    ASSERT_EQ(ovkiCompareEqualEpsC_32f_C3R(pixel, 12, constants, &isEqual, 1, {1, 1}, 1), ovkOk);
    EXPECT_EQ(isEqual, 0);
    EXPECT_FALSE(std::fetestexcept(FE_OVERFLOW));
}

TEST(Compare, WritesNothing) {
    const float image[4] = {};
    uint8_t mask = 7;
    // The relations run from 0 to 4, so 5 and -1 name none: the calls succeed, yet leave the mask
    // as it is.
    EXPECT_EQ(ovkiCompare_32f_C3R(image, 12, image, 12, &mask, 1, {1, 1}, 5), ovkOk);
    EXPECT_EQ(ovkiCompareC_32f_C1R(image, 4, 0, &mask, 1, {1, 1}, -1), ovkOk);
    // From here on calls have several faults at once, and the result tells which check comes
    // first: null pointer, step, size, then eps.
    EXPECT_EQ(ovkiCompareC_32f_C3R(image, 0, nullptr, &mask, 1, {0, 1}, 0), ovkErrNullPointer);
    EXPECT_EQ(ovkiCompareC_32f_C3R(image, 0, image, &mask, 1, {0, 1}, 0), ovkErrStep);
    EXPECT_EQ(ovkiCompareEqualEps_32f_C1R(image, 4, image, 4, &mask, 1, {0, 1}, -1), ovkErrSize);
    EXPECT_EQ(ovkiCompareEqualEps_32f_C1R(image, 4, image, 4, &mask, 1, {1, 1}, -1), ovkErrNegativeEps);
    EXPECT_EQ(mask, 7);
}

}  // namespace
