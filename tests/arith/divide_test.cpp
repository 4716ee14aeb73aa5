/*
 * Checks division of images by images and by constants, where the first image holds the divisors
 * and the second the dividends. Three integer models reflect three ways of rounding: the exact
 * quotient, one cut to 16 binary places, and a product with a rounded reciprocal. checkDivision
 * also expects a warning when a divisor that counts is 0. After the random pictures come complete
 * runs over bytes, 16-bit dividends next to halves, and the order in which wrong arguments are
 * reported.
 */
#include "tests/kit/pixels.h"

namespace {

// A quotient by 0 is the end of the range on the dividend's side.
template <class T> T byZero(T dividend) {
    using Limits = std::numeric_limits<T>;
    // As int16_t, 5 / 0 is 32767, -5 / 0 is -32768 and 0 / 0 is 0. Floats give the infinities, and
    // NaN for 0 / 0 or a NaN dividend.
    if constexpr (std::is_integral_v<T>) return dividend > 0 ? Limits::max() : dividend < 0 ? Limits::min() : 0;
    else return dividend > 0 ? Limits::infinity() : dividend < 0 ? -Limits::infinity() : Limits::quiet_NaN();
}

// 64 bits of precision keep every quotient on its side of a half.
template <class T> T quotient(T dividend, T divisor, int scaleFactor, OvkRounding rounding = ovkRoundNearestEven) {
    // A divisor of 0 is settled before scaling, so the scale factor has no say in that result.
    if (divisor == 0) return byZero(dividend);
    // A positive factor s divides by 2^s: 100 / 3 with s = 1 is 16.67. Clamping keeps INT32_MIN
    // from being negated, which would overflow. It changes no integer result, as 2^100 already
    // takes any quotient but 0 out of range and 2^-100 makes any quotient vanish.
    const long double exact = std::ldexp((long double)dividend / divisor, -std::clamp(scaleFactor, -100, 100));
    if (rounding == ovkRoundTowardZero) return held<T>(std::trunc(exact));
    // nearbyint follows the current rounding mode, by default to even, and makes 2 of 2.5. round
    // makes 3 of it.
    return held<T>(rounding == ovkRoundNearestEven ? std::nearbyint(exact) : std::round(exact));
}

// 16u where the channels are not alike: cut off after 16 binary places before it is rounded.
uint16_t quotientOf16Places(uint16_t dividend, uint16_t divisor, int scaleFactor) {
    if (divisor == 0) return byZero(dividend);
    // The quotient has 48 binary places at first, and the shift by 32 + s leaves 16 of them after
    // scaling. The clamp keeps the shift between 0 and 49. At -32 even 1 / 65535 exceeds the
    // range, and at 17 even 65535 / 1 stays below a half, so factors further out change nothing.
    const __int128 places = (__int128{dividend} << 48) / divisor >> (32 + std::clamp(scaleFactor, -32, 17));
    // Halves go to even: 2.5 is 0x28000, plus 0x7FFF is 0x2FFFF, so 2. After an odd whole part 2
    // more are added: 3.5 becomes 0x40001, so 4. That also lifts a fraction of 0x7FFF, just below
    // a half, when the whole part is odd.
    return uint16_t(std::min<__int128>((places + 0x7FFF + 2 * (places >> 16 & 1)) >> 16, 65535));
}

template <class T> T quotientByReciprocal(T dividend, T divisor, int scaleFactor) {
    // Both the reciprocal and the product are rounded to float before the result is rounded to a
    // whole number, so a quotient that is exactly a half can land beside it.
    const float factor = std::ldexp(1.0f, -std::clamp(scaleFactor, -100, 100)) / divisor;
    return held<T>(std::nearbyint(dividend * factor));
}

template <class T> bool anyZero(Layout layout, const Picture<T>& divisors) {
    for (int y = 0; y < divisors.height; ++y)
        for (int x = 0; x < divisors.width; ++x)
            if (divisors.at(x, y) == 0 && !(layout.keepsAlpha && x % 4 == 3)) return true;
    return false;
}

template <class T, class... More>
using Images = OvkResult (*)(const T*, int, const T*, int, T*, int, OvkSize2D, More...);
template <class T, class... More> using InPlace = OvkResult (*)(const T*, int, T*, int, OvkSize2D, More...);

// Checks both forms of a division against model(dividend, divisor), and whether they tell of a divisor of 0.
template <class T, class Model, class... More>
void checkDivision(Layout layout, Images<T, More...> images, InPlace<T, More...> inPlace, Model model, More... more) {
    // The expected status depends on the random divisors, so it is worked out for each picture.
    const auto rightResult = [=](const Picture<T>& divisors) {
        return anyZero(layout, divisors) ? ovkWarnZeroDivisor : ovkOk;
    };
    const auto callImages = [=](auto& divisor, auto& dividend, auto& dst, OvkSize2D roi) {
        // The divisors are searched before the call, so that what it writes cannot affect the
        // expectation. The difference of the two statuses is 0 when the call returned the right
        // one.
        const OvkResult right = rightResult(divisor);
        return images(divisor, divisor.step, dividend, dividend.step, dst, dst.step, roi, more...) - right;
    };
    const auto callInPlace = [=](auto& divisor, auto& dst, OvkSize2D roi) {
        const OvkResult right = rightResult(divisor);
        return inPlace(divisor, divisor.step, dst, dst.step, roi, more...) - right;
    };
    // The functions take the divisor first, the models the dividend.
    const auto swapped = [=](T divisor, T dividend) -> T { return model(dividend, divisor); };
    checkPixels<T, T, T>(layout, callImages, swapped);
    checkPixels<T, T>(layout, callInPlace, swapped);
}

const int scaleFactors[] = {INT32_MIN, -31, -30, -15, -5, -4, -1, 0, 1, 8, 9, 15, 16, 17, INT32_MAX};

// 16-bit words with alpha skip factors above 16, where no divisor is looked at and the warning
// expected by checkDivision would not come. The functions with a rounding mode follow the exact
// quotient in all types and layouts. Setting bit i in constant i rules out 0, which would be
// refused. By constants, one channel of 16 bits goes by the reciprocal, several channels of
// uint16_t by 16 places, and the rest by the exact quotient.
#define CHECK_LAYOUT(type, T, layout)                                                                               \
    for (int s : scaleFactors) {                                                                                    \
        SCOPED_TRACE(#type "_" #layout ", scale factor " + std::to_string(s));                                      \
        const bool words = std::is_same_v<T, uint16_t>, inOneWay = layout.channels == 1;                            \
        const auto model = [=](T dividend, T divisor) -> T {                                                        \
            if (words && layout.keepsAlpha) return quotientOf16Places(dividend, divisor, s);                        \
            return quotient(dividend, divisor, s);                                                                  \
        };                                                                                                          \
        if (!words || !layout.keepsAlpha || s <= 16)                                                                \
            checkDivision<T>(layout, ovkiDiv_##type##_##layout##RSfs, ovkiDiv_##type##_##layout##IRSfs, model, s);  \
        for (OvkRounding r : {ovkRoundTowardZero, ovkRoundNearestEven, ovkRoundHalfAway}) {                         \
            const auto rounded = [=](T dividend, T divisor) { return quotient(dividend, divisor, s, r); };          \
            checkDivision<T>(layout, ovkiDiv_Round_##type##_##layout##RSfs, ovkiDiv_Round_##type##_##layout##IRSfs, \
                             rounded, r, s);                                                                        \
        }                                                                                                           \
        const Constants<T> value(layout);                                                                           \
        for (int i = 0; i < layout.colours(); ++i) value[Channel{i}] |= 1 << i;                                     \
        const auto byConstant = [&](T x, Channel c) -> T {                                                          \
            if (inOneWay && sizeof(T) == 2) return quotientByReciprocal(x, value[c], s);                            \
            return words ? quotientOf16Places(x, value[c], s) : quotient(x, value[c], s);                           \
        };                                                                                                          \
        checkImages(ovkiDivC_##type##_##layout##RSfs, layout, byConstant, value, s);                                \
        checkImages(ovkiDivC_##type##_##layout##IRSfs, layout, byConstant, value, s);                               \
        if (HasFatalFailure()) return;                                                                              \
    }
#define CHECK(type, T) \
    { EACH_LAYOUT(CHECK_LAYOUT, type, T) }

TEST(Divide, Bytes) { CHECK(8u, uint8_t); }
TEST(Divide, UnsignedWords) { CHECK(16u, uint16_t); }
TEST(Divide, SignedWords) { CHECK(16s, int16_t); }

// A divisor of -0 counts as plain 0: 1 / -0 is +infinity here, while the bare operator would give
// -infinity. Constants of 0 are raised to 1, as they would be refused. Division by a constant
// multiplies by its rounded reciprocal, which can differ from x / value in the last bit.
#define CHECK_FLOATS(layout)                                                                    \
    {                                                                                           \
        SCOPED_TRACE(#layout);                                                                  \
        const auto model = [](float x, float y) { return y == 0 ? byZero(x) : x / y; };         \
        checkDivision<float>(layout, ovkiDiv_32f_##layout##R, ovkiDiv_32f_##layout##IR, model); \
        const Constants<float> value(layout);                                                   \
        for (int i = 0; i < layout.colours(); ++i) value[Channel{i}] += value[Channel{i}] == 0; \
        const auto byConstant = [&](float x, Channel c) { return x * (1 / value[c]); };         \
        checkImages(ovkiDivC_32f_##layout##R, layout, byConstant, value);                       \
        checkImages(ovkiDivC_32f_##layout##IR, layout, byConstant, value);                      \
    }

TEST(Divide, Floats) { EACH_LAYOUT(CHECK_FLOATS); }

// Every byte by every byte: the halves and whole numbers among the quotients are exact.
TEST(Divide, EveryPairOfBytes) {
    uint8_t row[256], divisors[256], result[256];
    for (int i = 0; i < 256; ++i) row[i] = uint8_t(i);
    // 17 factors, 3 rounding modes and 255 divisors make 13005 calls of 256 quotients each.
    // Divisor 0 is left out, so each call must return ovkOk without a warning.
    for (int s = -8; s <= 8; ++s)
        for (OvkRounding r : {ovkRoundTowardZero, ovkRoundNearestEven, ovkRoundHalfAway})
            for (int value = 1; value < 256; ++value) {
                std::fill_n(divisors, 256, uint8_t(value));
                ASSERT_EQ(ovkiDiv_Round_8u_C1RSfs(divisors, 256, row, 256, result, 256, {256, 1}, r, s), ovkOk);
                for (int i = 0; i < 256; ++i)
                    ASSERT_EQ(result[i], quotient<uint8_t>(i, value, s, r)) << i << " / " << value << ", " << s;
            }
}

// Every byte by every constant, beside others that are near to it or far from it.
TEST(Divide, EveryByteByConstants) {
    uint8_t row[256][3], result[256][3];
    for (int i = 0; i < 256; ++i) std::fill_n(row[i], 3, uint8_t(i));
    for (int value = 1; value < 256; ++value)
        for (int other : {1, value / 2 + 1, 255}) {
            // The outer channels share a constant and the middle one varies. With value 1 and
            // other 1, or both 255, all three are equal.
            const uint8_t values[] = {uint8_t(value), uint8_t(other), uint8_t(value)};
            ASSERT_EQ(ovkiDivC_8u_C3RSfs(row[0], sizeof row, values, result[0], sizeof row, {256, 1}, 0), ovkOk);
            for (int i = 0; i < 256; ++i)
                for (int c = 0; c < 3; ++c)
                    ASSERT_EQ(result[i][c], quotient<uint8_t>(i, values[c], 0)) << i << " / " << int(values[c]);
        }
}

TEST(Divide, UnsignedWordsByEqualConstants) {
    // Three equal constants give the result of the reciprocal, as one channel does. The exact
    // quotient and the one of 16 places are both 2.5, which would go to 2.
    const uint16_t value[] = {30, 30, 30}, row[] = {75, 75, 75};
    uint16_t result[3];
    ASSERT_EQ(ovkiDivC_16u_C3RSfs(row, 6, value, result, 6, {1, 1}, 0), ovkOk);
    EXPECT_EQ(result[2], 3);  // 2.5000002 after the reciprocal is rounded
}

TEST(Divide, UnsignedWordsWithAlphaDoNotLookAtDivisorsWhenEveryResultIsZero) {
    const uint16_t zeros[4] = {}, dividend[] = {1, 2, 3, 4};
    uint16_t result[] = {5, 6, 7, 8};
    // With a factor of 17 even 65535 / 1 comes to less than a half. The divisors of 0 then bring
    // neither a warning nor 65535, and alpha keeps its 8.
    EXPECT_EQ(ovkiDiv_16u_AC4RSfs(zeros, 8, dividend, 8, result, 8, {1, 1}, 17), ovkOk);
    const uint16_t wanted[] = {0, 0, 0, 8};
    EXPECT_EQ(std::memcmp(result, wanted, sizeof wanted), 0);
}

// Dividends on both sides of a half, for every divisor.
TEST(Divide, UnsignedWordsNextToHalves) {
    // All four vectors start as zeros, which the check of the untouched alpha relies on.
    std::vector<uint16_t> dividend(4 * 65535), divisor(dividend), result(dividend), withAlpha(dividend);
    for (int scaleFactor : {-9, -4, 0, 3})
        for (double half : {0.5, 1.5, 20.5, 255.5, 256.5, 40001.5}) {
            for (int i = 0; i < 4 * 65535; ++i) {
                // Each divisor from 1 to 65535 fills four elements in a row, one pixel of the call
                // with alpha.
                divisor[i] = i / 4 + 1;
                // Multiplying by 2^scaleFactor cancels the scaling of the call. For half 1.5,
                // divisor 10 and factor 0 the dividends are 14, 15, 16 and 17, so the quotients
                // 1.4 to 1.7 surround 1.5. Dividends beyond the type are held at 65535.
                dividend[i] = held<uint16_t>(std::ldexp(half * divisor[i], scaleFactor) + i % 4 - 1);
            }
            // A single row never needs its step, so 0 is passed. The statuses are not looked at,
            // but a refused call would leave zeros that the comparison finds.
            ovkiDiv_16u_C1RSfs(divisor.data(), 0, dividend.data(), 0, result.data(), 0, {4 * 65535, 1}, scaleFactor);
            ovkiDiv_16u_AC4RSfs(divisor.data(), 0, dividend.data(), 0, withAlpha.data(), 0, {65535, 1}, scaleFactor);
            for (int i = 0; i < 4 * 65535; ++i) {
                const uint16_t x = dividend[i], y = divisor[i];
                ASSERT_EQ(result[i], quotient(x, y, scaleFactor)) << x << " / " << y << " * 2^" << -scaleFactor;
                // Every fourth element is alpha and still 0. The other three take the model of 16
                // places, which can differ from the exact one close to a half.
                ASSERT_EQ(withAlpha[i], i % 4 == 3 ? 0 : quotientOf16Places(x, y, scaleFactor))
                    << x << " / " << y << " * 2^" << -scaleFactor << ", with alpha";
            }
        }
}

TEST(Divide, OrderOfChecks) {
    uint8_t image[4] = {};
    uint16_t words[4] = {};
    const uint8_t zero[] = {1, 0, 1};
    // Among the byte functions a null pointer comes before the size, the size before the step, and
    // the step before the rounding mode.
    EXPECT_EQ(ovkiDiv_8u_C3RSfs(nullptr, 1, image, 1, image, 1, {0, 1}, 0), ovkErrNullPointer);
    EXPECT_EQ(ovkiDiv_8u_C3RSfs(image, 0, image, 1, image, 1, {0, 1}, 0), ovkErrSize);
    EXPECT_EQ(ovkiDiv_Round_8u_C1RSfs(image, 0, image, 1, image, 1, {1, 1}, 3, 0), ovkErrStep);
    // 3 and -1 lie just outside the three rounding modes.
    EXPECT_EQ(ovkiDiv_Round_8u_C1RSfs(image, 1, image, 1, image, 1, {1, 1}, 3, 0), ovkErrRoundMode);
    EXPECT_EQ(ovkiDiv_Round_8u_C1RSfs(image, 1, image, 1, image, 1, {1, 1}, -1, 0), ovkErrRoundMode);
    // A step of 0 is reported before a constant of 0, and a 0 in one channel is enough for the
    // error.
    EXPECT_EQ(ovkiDivC_8u_C3RSfs(image, 1, zero, image, 0, {1, 1}, 0), ovkErrStep);
    EXPECT_EQ(ovkiDivC_8u_C3RSfs(image, 1, zero, image, 1, {1, 1}, 0), ovkErrZeroConstDivisor);
    // -0 compares equal to 0 and is refused like it.
    EXPECT_EQ(ovkiDivC_32f_C1IR(-0.0f, (float*)words, 4, {1, 1}), ovkErrZeroConstDivisor);
    // For 16-bit words a height of 0 comes before the null pointer with three channels, and after
    // it with one.
    EXPECT_EQ(ovkiDiv_16u_C3RSfs(nullptr, 0, words, 0, words, 0, {1, 0}, 0), ovkErrSize);
    EXPECT_EQ(ovkiDiv_16u_C1RSfs(nullptr, 0, words, 0, words, 0, {1, 0}, 0), ovkErrNullPointer);
    // Here the constant of 0 decides, whatever the step of 0 and the large scale factor.
    EXPECT_EQ(ovkiDivC_16u_C1IRSfs(0, words, 0, {1, 1}, 99), ovkErrZeroConstDivisor);
}

}  // namespace
