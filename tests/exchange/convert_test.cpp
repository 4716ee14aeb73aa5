/*
 * Holds the conversion functions to simple models of the same arithmetic, over many layouts,
 * rounding modes and scale factors. Conversions from integers go through checkPlain and
 * checkScaled, which hand a model for one element to checkImages. Conversions from floats go
 * through checkFromFloats, which fills its own pictures with delicateFloat and also watches the
 * processor's floating-point control register. Both scaled routes take their expectations from
 * rounded, so a change there moves both. The last tests use a few fixed values for NaN in place,
 * extreme scale factors and unusual steps.
 */
#include "tests/kit/pixels.h"

#include <tmmintrin.h>

namespace {

// The -1 equals neither mode that rounded and isHalfAway test for, so both expect it to act like
// ovkRoundHalfAway.
const int roundings[] = {ovkRoundTowardZero, ovkRoundNearestEven, ovkRoundHalfAway, -1};
const int scaleFactors[] = {INT32_MIN, -33, -16, -8, -7, -1, 0,  1,  2,  7,        8,
                            9,         15,  16,  17, 18, 31, 32, 33, 40, INT32_MAX};

// x * 2^-scaleFactor, rounded, held within T.
template <class T> T rounded(double x, int rounding, int scaleFactor) {
    // The clamp keeps the negation of INT32_MIN from overflowing. It changes no result: 2^400
    // takes the smallest float, 2^-149, far beyond every T, and 2^-400 takes the largest one to
    // almost nothing.
    const double exact = std::ldexp(x, -std::clamp(scaleFactor, -400, 400));
    // With x = 5 and scale factor 1 the exact value is 2.5, which gives 2 toward zero, 2 to even
    // and 3 away from zero. nearbyint follows the current rounding mode, so that must be the
    // default one here.
    const double whole = rounding == ovkRoundTowardZero    ? std::trunc(exact)
                         : rounding == ovkRoundNearestEven ? std::nearbyint(exact)
                                                           : std::round(exact);
    return held<T>(whole);
}

template <class S, class D> using Plain = OvkResult (*)(const S*, int, D*, int, OvkSize2D);
template <class S, class D> using Scaled = OvkResult (*)(const S*, int, D*, int, OvkSize2D, OvkRounding, int);

template <class S, class D> void checkPlain(Plain<S, D> f, Layout layout = C1) {
    checkImages(f, layout, [](S x) {
        if constexpr (std::is_integral_v<D>) return scaled<D>(x, 0);
        else return D(x);
    });
}
template <class S, class D> void checkScaled(Scaled<S, D> f) {
    for (int rounding : roundings)
        for (int scaleFactor : scaleFactors) {
            SCOPED_TRACE("rounding " + std::to_string(rounding) + ", scale factor " + std::to_string(scaleFactor));
            // From 32s to 16s, halves to even, 31 is the largest scale factor.
            const bool bounded = std::is_same_v<S, int32_t> && std::is_same_v<D, int16_t> && rounding == 1;
            // The limit shows at the ends of the range: INT32_MIN with scale factor 32 would be
            // -0.5 and round to 0, but with 31 it is -1.
            const int used = bounded ? std::min(scaleFactor, 31) : scaleFactor;
            // The function still receives the unlimited scaleFactor; only the model uses the
            // limited one.
            checkImages(
                f, C1, [=](S x) { return rounded<D>(x, rounding, used); }, rounding, scaleFactor);
            // A fatal failure only leaves the function it occurs in, so the loops have to stop by
            // themselves.
            if (testing::Test::HasFatalFailure()) return;
        }
}

#define EVERY_LAYOUT(pair)                    \
    checkPlain(ovkiConvert_##pair##_C1R, C1); \
    checkPlain(ovkiConvert_##pair##_C3R, C3); \
    checkPlain(ovkiConvert_##pair##_C4R, C4); \
    checkPlain(ovkiConvert_##pair##_AC4R, AC4)

TEST(ConvertImages, Plain) {
    EVERY_LAYOUT(8u16u);
    EVERY_LAYOUT(8u16s);
    EVERY_LAYOUT(8u32s);
    EVERY_LAYOUT(8s32s);
    EVERY_LAYOUT(8u32f);
    EVERY_LAYOUT(8s32f);
    EVERY_LAYOUT(16u32f);
    EVERY_LAYOUT(16s32f);
    EVERY_LAYOUT(16u32s);
    EVERY_LAYOUT(16s32s);
    EVERY_LAYOUT(16u8u);
    EVERY_LAYOUT(16s8u);
    EVERY_LAYOUT(32s8u);
    EVERY_LAYOUT(32s8s);
    checkPlain(ovkiConvert_8s8u_C1Rs);
    checkPlain(ovkiConvert_8s16u_C1Rs);
    checkPlain(ovkiConvert_8s16s_C1R);
    checkPlain(ovkiConvert_8s32u_C1Rs);
    checkPlain(ovkiConvert_16u32u_C1R);
    checkPlain(ovkiConvert_16s16u_C1Rs);
    checkPlain(ovkiConvert_16s32u_C1Rs);
    checkPlain(ovkiConvert_32u32f_C1R);
    checkPlain(ovkiConvert_32s32u_C1Rs);
    checkPlain(ovkiConvert_32s32f_C1R);
}

TEST(ConvertImages, IntegersWithAScaleFactor) {
    checkScaled(ovkiConvert_8u8s_C1RSfs);
    checkScaled(ovkiConvert_16u8s_C1RSfs);
    checkScaled(ovkiConvert_16u16s_C1RSfs);
    checkScaled(ovkiConvert_16s8s_C1RSfs);
    checkScaled(ovkiConvert_32u8u_C1RSfs);
    checkScaled(ovkiConvert_32u8s_C1RSfs);
    checkScaled(ovkiConvert_32u16u_C1RSfs);
    checkScaled(ovkiConvert_32u16s_C1RSfs);
    checkScaled(ovkiConvert_32u32s_C1RSfs);
    checkScaled(ovkiConvert_32s16u_C1RSfs);
    checkScaled(ovkiConvert_32s16s_C1RSfs);
}

// Floats at which a conversion may go wrong: halves and their neighbours, and any magnitude; or the ends of every
// range, infinities and NaN of either sign.
float delicateFloat(bool withExtremes) {
    // Runs from -299.5 to 299.5 and is never 0, so it passes both ends of the 8-bit types and
    // always has a sign to lend to end.
    const float half = int(randomBits()() % 600) - 300 + 0.5f;
    // The order matters: without extremes only the first four are drawn, which all fit into 32-bit
    // integers. 0x1p23f + 1 lies where floats have no fractions left.
    const float ends[] = {0x1p8f, 0x1p15f, 0x1p16f, 0x1p23f + 1, 0x1p31f, 0x1p32f, INFINITY, NAN};
    const float end = std::copysign(ends[randomBits()() % (withExtremes ? 8 : 4)], half);
    switch (randomBits()() % 6) {
        case 0: return half;
        // Just below 2.5 the nearest integer is 2 in either nearest mode, so adding 0.5 and
        // truncating must not carry it up to 3.
        case 1: return std::nextafter(half, 0.f);
        case 2: return std::nextafter(half, 1000.f);
        case 3: return end;
        case 4: return std::nextafter(end, 0.f);
        // Exponents run from -120 to 119, or only to 19 without extremes. The largest result,
        // 299.5 * 2^119, is still finite, and 299.5 * 2^19 stays below 2^31.
        default: return std::ldexp(half, int(randomBits()() % (withExtremes ? 240 : 140)) - 120);
    }
}

// What a NaN becomes depends on the function, and on its sign.
template <class D> struct FromNaN { D positive, negative; };

// Int is empty for functions that take only a rounding mode and a single int for those with a
// scale factor, so one body serves both.
template <class D, class... Int>
void checkFromFloats(OvkResult (*f)(const float*, int, D*, int, OvkSize2D, OvkRounding, Int...), Layout layout,
                     FromNaN<D> fromNaN, int rounding, Int... scaleFactor) {
    // The leading 0 gives the empty pack a value: no scale factor counts as 0.
    const int s = (0 + ... + scaleFactor);
    SCOPED_TRACE("rounding " + std::to_string(rounding) + ", scale factor " + std::to_string(s));
    const auto model = [=](float x) {
        // NaN has to be answered before rounded, which has no integer to give for it.
        if (std::isnan(x)) return std::signbit(x) ? fromNaN.negative : fromNaN.positive;
        return rounded<D>(x, rounding, s);
    };
    // Odd widths get the extremes and even ones do not, so 16 and 50 give pictures whose values
    // all fit into 32 bits before scaling.
    for (int width : {1, 3, 16, 50, 51, 333}) {
        Picture<float> source(width * layout.channels, 2, 1);
        for (int y = 0; y < source.height; ++y)
            for (int x = 0; x < source.width; ++x) source.at(x, y) = delicateFloat(width % 2);
        Picture<D> result(source.width, 2, 3), old(source.width, 2);
        // Taken before the call, so that compare can tell what the function had to leave alone,
        // such as the fourth channel of AC4.
        old.copyFrom(result);
        // The caller's own rounding mode plays no part, and no flag stays raised.
        const unsigned defaults = 0x1F80, control = defaults | randomBits()() % 4 << 13;
        // Bits 13 and 14 of this register choose the rounding mode, so any of the four may be in
        // force during the call.
        _mm_setcsr(control);
        const OvkResult status = f(source, source.step, result, result.step, {width, 2}, rounding, scaleFactor...);
        const unsigned after = _mm_getcsr();
        // The defaults must be back before compare, since the model's nearbyint depends on them.
        // The register is read first, so that nothing but the call can have raised a flag.
        _mm_setcsr(defaults);
        ASSERT_EQ(status, ovkOk);
        ASSERT_EQ(after, control);
        compare(layout, result, old, model, same<D>, source);
        if (testing::Test::HasFatalFailure()) return;
    }
}

bool isHalfAway(int rounding) { return rounding != ovkRoundTowardZero && rounding != ovkRoundNearestEven; }

template <class D> using Rounded = OvkResult (*)(const float*, int, D*, int, OvkSize2D, OvkRounding);
template <class D> void checkRounded(Rounded<D> c1, Rounded<D> c3, Rounded<D> c4, Rounded<D> ac4) {
    for (int rounding : roundings)
        for (auto [f, layout] : {std::pair{c1, C1}, {c3, C3}, {c4, C4}, {ac4, AC4}}) {
            // Only 16u in C1, C3 and C4 turns NaN into 0 when halves go away from zero; AC4 gives
            // 65535 there, like the other modes.
            const bool zero = std::is_same_v<D, uint16_t> && isHalfAway(rounding) && !layout.keepsAlpha;
            const D fromNaN = zero ? 0 : std::numeric_limits<D>::max();
            checkFromFloats(f, layout, {fromNaN, fromNaN}, rounding);
            if (testing::Test::HasFatalFailure()) return;
        }
}
#define ROUNDED(pair)                                                                          \
    checkRounded(ovkiConvert_##pair##_C1R, ovkiConvert_##pair##_C3R, ovkiConvert_##pair##_C4R, \
                 ovkiConvert_##pair##_AC4R)

TEST(ConvertImages, FloatsWithARoundingMode) {
    ROUNDED(32f8u);
    ROUNDED(32f8s);
    ROUNDED(32f16u);
    ROUNDED(32f16s);
}

// Unless told otherwise, NaN becomes 0 when rounding toward zero or to even. D is named by the
// callers, which lets a lambda without captures convert to the function pointer.
template <class D> void checkScaledFloats(Scaled<float, D> f, FromNaN<D> halfAway, FromNaN<D> otherwise = {0, 0}) {
    // The factors reach past the floats' own exponents: at 150 even the largest float, just under
    // 2^128, falls below 2^-21 and must give 0.
    for (int rounding : roundings)
        for (int scaleFactor : {-127, -31, -8, -1, 0, 1, 3, 16, 100, 126, 149, 150, INT32_MAX}) {
            checkFromFloats(f, C1, isHalfAway(rounding) ? halfAway : otherwise, rounding, scaleFactor);
            if (testing::Test::HasFatalFailure()) return;
        }
}

TEST(ConvertImages, FloatsWithAScaleFactor) {
    checkScaledFloats<uint8_t>(ovkiConvert_32f8u_C1RSfs, {255, 255});
    checkScaledFloats<int8_t>(ovkiConvert_32f8s_C1RSfs, {127, 127});
    checkScaledFloats<uint16_t>(ovkiConvert_32f16u_C1RSfs, {0, 0});
    checkScaledFloats<int16_t>(ovkiConvert_32f16s_C1RSfs, {32767, 32767});
    // The only type here for which the sign of a NaN matters, and only when halves go away from
    // zero.
    checkScaledFloats<int32_t>(ovkiConvert_32f32s_C1RSfs, {INT32_MAX, INT32_MIN});
    const FromNaN<uint32_t> highest{UINT32_MAX, UINT32_MAX};
    checkScaledFloats<uint32_t>(ovkiConvert_32f32u_C1RSfs, highest, highest);
    // Gives the in-place function the signature of the others: the rows are first copied bit by
    // bit into the destination, which works because both element types have four bytes.
    const auto inPlace = [](const float* src, int srcStep, uint32_t* dst, int dstStep, OvkSize2D roi,
                            OvkRounding rounding, int scaleFactor) {
        for (int y = 0; y < roi.height; ++y)
            std::memcpy((char*)dst + y * dstStep, (const char*)src + y * srcStep, roi.width * sizeof *src);
        return ovkiConvert_32f32u_C1IRSfs(dst, dstStep, roi, rounding, scaleFactor);
    };
    checkScaledFloats<uint32_t>(inPlace, highest, highest);
}

TEST(ConvertImages, FloatsBesideNaNBecomeIntegersInPlace) {
    std::vector<float> floats(100, 2.5f);
    // The NaN has ordinary numbers on both sides, which must still become 2, while it becomes 0
    // itself.
    floats[50] = NAN;
    std::vector<int32_t> wanted(100, 2), integers(100);
    wanted[50] = 0;
    auto* const image = (int32_t*)floats.data();
    ASSERT_EQ(ovkiConvert_32f32s_C1RSfs(floats.data(), 400, image, 400, {100, 1}, ovkRoundNearestEven, 0), ovkOk);
    // The integers now lie in storage declared as floats, so they are copied out rather than read
    // through the wrong type.
    std::memcpy(integers.data(), image, 400);
    EXPECT_EQ(integers, wanted);
}

TEST(ConvertImages, BlackStaysBlackUnderEveryScaleFactor) {
    // Scaling 0 by an infinite factor would give NaN instead of 0. For tiny the result is 2^-100 *
    // 2^130 = 2^30, although 2^130 is no float.
    const float black = 0, tiny = 0x1p-100f;
    uint8_t byte = 1;
    uint32_t integer = 0;
    EXPECT_EQ(ovkiConvert_32f8u_C1RSfs(&black, 4, &byte, 1, {1, 1}, ovkRoundNearestEven, INT32_MIN), ovkOk);
    EXPECT_EQ(byte, 0);
    EXPECT_EQ(ovkiConvert_32f32u_C1RSfs(&tiny, 4, &integer, 4, {1, 1}, ovkRoundNearestEven, -130), ovkOk);
    EXPECT_EQ(integer, 1u << 30);
}

TEST(ConvertImages, Steps) {
    const uint16_t source[] = {1, 2, 3, 4};
    int32_t wide[4];
    uint8_t narrow[4];
    EXPECT_EQ(ovkiConvert_16u8u_C1R(source, 0, narrow, 2, {2, 2}), ovkErrStep);
    // The size is judged before the step, which is still wrong here.
    EXPECT_EQ(ovkiConvert_16u8u_C1R(source, 0, narrow, 2, {0, 2}), ovkErrSize);
    // Some take any step: 0 repeats the first row, and a negative one goes up.
    EXPECT_EQ(ovkiConvert_16u32s_C1R(source, 0, wide + 2, -8, {2, 2}), ovkOk);
    // The first row went to wide + 2 and the second, 8 bytes lower, to wide; both read 1, 2.
    EXPECT_EQ(std::vector(wide, wide + 4), (std::vector<int32_t>{1, 2, 1, 2}));
    // Reading starts at 3, 4 and goes back 4 bytes to 1, 2.
    EXPECT_EQ(ovkiConvert_16u8s_C1RSfs(source + 2, -4, (int8_t*)narrow, 2, {2, 2}, ovkRoundNearestEven, 0), ovkOk);
    EXPECT_EQ(std::vector(narrow, narrow + 4), (std::vector<uint8_t>{3, 4, 1, 2}));
}

}  // namespace
