/*
 * Holds the general filters that round their quotient, with float taps and with integer taps over
 * a divisor, against the scalar model in kernelmodel.h. checkFloatTaps and checkIntegerTaps choose
 * the taps and the expected value, withBuffer adapts the function under test, and checkFilter runs
 * it over the shapes and compares. Float taps are held to an order of additions, integer taps to a
 * long double quotient. The last tests cover large divisors, buffer sizes and the order of
 * argument checks.
 */
#include "tests/filter/kernelmodel.h"
#include "tests/kit/exactmemory.h"

namespace kernelmodel {
namespace {

// The filter with a buffer of the size that its query reports, and with the arguments that follow the anchor.
auto withBuffer(auto filter, auto query, auto... more) {
    return [=](auto src, int srcStep, auto dst, int dstStep, OvkSize2D roi, auto kernel, OvkSize2D size,
               OvkPoint2D anchor) {
        int bytes = 0;
        // EXPECT, since ASSERT leaves without a value and cannot stand in a lambda that returns a
        // status. The filter thus runs even after a failed query.
        EXPECT_EQ(query(size, roi.width, &bytes), ovkOk);
        return filter(src, srcStep, dst, dstStep, roi, kernel, size, anchor, more..., ExactMemory(bytes));
    };
}

template <class T> double sumOfFloatTaps(const Spot<T, float>& at) {
    if (takesUsualOrder(at)) return inUsualOrder(at);
    if (at.layout.channels > 1 && sizeof(T) == 1) return at.template inSequence<float>();
    using AtTheEnd = std::conditional_t<std::is_signed_v<T>, double, float>;
    // With width 7, 7 / 4 * 4 is 4, so outputs 4 to 6 are at the end; below width 4 all are. Those
    // use four partial sums on blocks of 8 taps, the others two on pairs.
    const bool isAtTheEnd = at.layout.channels == 1 && at.x() >= at.width / 4 * 4;
    const double sum =
        isAtTheEnd ? at.template inPartialSums<double, AtTheEnd>(4, 8) : at.template inPartialSums<double, float>(2, 2);
    // Bytes have their double sum narrowed to float before rounding, which can move it onto a
    // half.
    return sizeof(T) == 1 ? float(sum) : sum;
}

template <class T> void checkFloatTaps(Layout layout, auto filter, auto query) {
    for (const OvkRounding rounding : {ovkRoundTowardZero, ovkRoundNearestEven, ovkRoundHalfAway})
        checkFilter<T, T, float>(layout, generalShapes(), tenth<float>, withBuffer(filter, query, rounding),
                                 [=](const auto& at) { return roundedTo<T>(sumOfFloatTaps(at), rounding); });
}

TEST(GeneralRound, FloatTapsKeepTheirOrder) {
#define CHECK(type, T, L) \
    checkFloatTaps<T>(L, ovkiFilter_Round32f_##type##_##L##R, ovkiFilterRoundGetBufSize32f_##type##_##L##R);
    EACH_LAYOUT(CHECK, 8u, uint8_t)
    EACH_LAYOUT(CHECK, 16s, int16_t)
    EACH_LAYOUT(CHECK, 16u, uint16_t)
#undef CHECK
}

template <class T, class Tap> void checkIntegerTaps(Layout layout, auto filter, auto query) {
    const std::vector<Shape> shapes = shapesFor({{1, 1}, {2, 1}, {3, 2}, {4, 5}});
    const auto check = [&](int divisor, const auto& makeTap) {
        SCOPED_TRACE(divisor);
        for (const OvkRounding rounding : {ovkRoundTowardZero, ovkRoundNearestEven, ovkRoundHalfAway})
            checkFilter<T, T, Tap>(layout, shapes, makeTap, withBuffer(filter, query, divisor, rounding),
                                   [=](const auto& at) {
                                       // 20 taps of 2^31 on pixels below 2^16 stay under 2^53, so
                                       // the sum is exact and only the division can round.
                                       return roundedTo<T>(at.template inSequence<long double>() / divisor, rounding);
                                   });
    };
    for (const int divisor : {1, 4, 14, -6}) check(divisor, upTo<Tap>(3));
    // 127 + 65 + 65 = 257, and 257 * 255 = 65535, the largest unsigned 16-bit value. It takes a
    // kernel of three taps or more.
    for (const int divisor : {2, 256, 512})  // sums that fill 16 bits
        check(divisor, [](int i) { return Tap(i == 0 ? 127 : i < 3 ? 65 : 0); });
    for (const int divisor : {1000, 4096}) check(divisor, upTo<Tap>(1000));
    // On the 1 x 1 kernel 32767 / 65534 is one half, so odd pixels give exact ties, where the
    // rounding modes differ.
    check(65534, [](int i) { return Tap(i % 3 == 1 ? -32768 : 32767); });
    check(-65536, [](int) { return Tap(-32768); });
    if (sizeof(Tap) == 4) check(INT32_MIN, [](int i) { return Tap(i % 2 ? 123456789 : INT32_MIN); });
}

TEST(GeneralRound, IntegerTapsGiveTheExactQuotient) {
#define CHECK(types, T, Tap, L) \
    checkIntegerTaps<T, Tap>(L, ovkiFilter_Round##types##_##L##R, ovkiFilterRoundGetBufSize##types##_##L##R);
    EACH_LAYOUT(CHECK, 16s_8u, uint8_t, int16_t)
    EACH_LAYOUT(CHECK, 32s_16s, int16_t, int32_t)
    EACH_LAYOUT(CHECK, 32s_16u, uint16_t, int32_t)
#undef CHECK
}

TEST(GeneralRound, CommonKernelsMeetLargeDivisorsInSinglePrecision) {
    const Picture<int16_t> src(18, 1), dst(16, 1);
    const Picture<uint8_t> src8(18, 1), dst8(16, 1);
    fill(src, 1 << 12), fill(src8, 255);
    // 4096 * 2048 = 2^23 over 2^24 + 1 is just under a half and rounds to 0. As a float the
    // divisor becomes 2^24, the quotient one half, and half away gives 1. Width 15 has to give the
    // first result, width 16 the second.
    const int32_t kernel[] = {0, 1 << 11, 0};
    // 65408 * 255 * 2 + 1 is 33358081, odd and above 2^24, so a float drops the 1 here too.
    const int16_t kernel8[] = {32766, 32642, 0};
    const ExactMemory buffer(200);
    for (const int width : {15, 16}) {
        // Just below a half.
        ovkiFilter_Round32s_16s_C1R(src, src.step, dst, dst.step, {width, 1}, kernel, {3, 1}, {2, 0}, (1 << 24) + 1,
                                    ovkRoundHalfAway, buffer);
        ovkiFilter_Round16s_8u_C1R(src8, src8.step, dst8, dst8.step, {width, 1}, kernel8, {3, 1}, {2, 0},
                                   2 * 255 * 65408 + 1, ovkRoundHalfAway, buffer);
        EXPECT_EQ(dst.at(0, 0), width == 16);
        EXPECT_EQ(dst8.at(0, 0), width == 16);
    }
}

TEST(GeneralRound, Sizes) {
    const auto check = [](auto query, int wanted) {
        int size = 0;
        EXPECT_EQ(query({3, 3}, 100, &size), ovkOk);
        EXPECT_EQ(query({0, 3}, 100, nullptr), ovkErrNullPointer);
        EXPECT_EQ(query({3, 3}, 0, &size), ovkErrSize);
        EXPECT_EQ(query({3, 3}, 1 << 29, &size), ovkErrSize);
        // Still the size from the first query, so the failing ones must leave it alone.
        EXPECT_EQ(size, wanted);
    };
#define CHECK(types, ofOne, ofThree, ofFour)                \
    check(ovkiFilterRoundGetBufSize##types##_C1R, ofOne);   \
    check(ovkiFilterRoundGetBufSize##types##_C3R, ofThree); \
    check(ovkiFilterRoundGetBufSize##types##_C4R, ofFour);  \
    check(ovkiFilterRoundGetBufSize##types##_AC4R, ofFour);
    CHECK(32f_8u, 987, 2587, 3359)
    CHECK(32f_16s, 987, 2587, 3359)
    CHECK(32f_16u, 987, 2587, 3359)
    CHECK(16s_8u, 559, 1359, 1759)
    CHECK(32s_16s, 575, 1375, 1775)
    CHECK(32s_16u, 987, 2587, 3387)
#undef CHECK
}

TEST(GeneralRound, Checks) {
    uint8_t p[4] = {};
    const int16_t k[1] = {};
    // Mending one reported fault uncovers the next, which pins the order of checks: divisor, step,
    // rounding mode, buffer pointer.
    EXPECT_EQ(ovkiFilter_Round16s_8u_C1R(p, 0, p, 1, {1, 1}, k, {1, 1}, {}, 0, 3, nullptr), ovkErrZeroDivisor);
    EXPECT_EQ(ovkiFilter_Round16s_8u_C1R(p, 0, p, 1, {1, 1}, k, {1, 1}, {}, 1, 3, nullptr), ovkErrStep);
    EXPECT_EQ(ovkiFilter_Round16s_8u_C1R(p, 1, p, 1, {1, 1}, k, {1, 1}, {}, 1, 3, nullptr), ovkErrRoundMode);
    EXPECT_EQ(ovkiFilter_Round16s_8u_C1R(p, 1, p, 1, {1, 1}, k, {1, 1}, {}, 1, -1, nullptr), ovkErrRoundMode);
    EXPECT_EQ(ovkiFilter_Round16s_8u_C1R(p, 1, p, 1, {1, 1}, k, {1, 1}, {}, 1, 0, nullptr), ovkErrNullPointer);
}

}  // namespace
}  // namespace kernelmodel
