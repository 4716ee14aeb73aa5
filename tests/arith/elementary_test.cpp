/*
 * Tests the elementwise square, root, exponential and logarithm functions against double
 * arithmetic and fixed bit patterns. The single-channel functions come first: 8 and 16 bit
 * integers over their whole range, floats by tolerance and then bit by bit. The layout checks
 * build on that, since they expect from an image what the single-channel function gives for one
 * element alone, so a fault in those functions is best looked for in the earlier tests. The rest
 * covers what a result for one element can't show: which warning a call returns, the caller's
 * floating-point settings and the order of argument checks.
 */
#include <fenv.h>

#include <bit>

#include "tests/kit/pixels.h"

namespace {

// Functions of two images and, in place, of one; integers with a scale factor.
template <class T, class... Scale> using Apart = OvkResult (*)(const T*, int, T*, int, OvkSize2D, Scale...);
// Scale is an empty pack for the float functions and a single int for the integer ones, so one
// pair of aliases serves both.
template <class T, class... Scale> using InPlace = OvkResult (*)(T*, int, OvkSize2D, Scale...);

// Every value of a type, in a single image.
template <class T>
void checkEveryValue(Apart<T, int> square, Apart<T, int> root, Apart<T, int> exponential, Apart<T, int> logarithm) {
    // For bytes count is 256, for 16 bits 65536. The shift is done in int, so a 32 bit T wouldn't
    // work here.
    constexpr int count = 1 << 8 * sizeof(T), lowest = std::numeric_limits<T>::min(),
                  highest = std::numeric_limits<T>::max();
    std::vector<T> src(count), dst(count);
    // For int16_t this runs from -32768 at index 0 to 32767 at index 65535.
    for (int i = 0; i < count; ++i) src[i] = T(lowest + i);
    // Runs one function over the whole row, then lets isRight judge each pair of input and output.
    // Results above ovkOk pass too, because the row holds 0 and, for signed types, negative
    // values, which make roots and logarithms warn. The ASSERT leaves only this lambda, so one
    // wrong function doesn't keep the others from being checked.
    const auto check = [&](const char* name, Apart<T, int> f, int scaleFactor, auto isRight) {
        EXPECT_GE(f(src.data(), count * sizeof(T), dst.data(), count * sizeof(T), {count, 1}, scaleFactor), ovkOk);
        for (int i = 0; i < count; ++i)
            ASSERT_TRUE(isRight(src[i], dst[i]))
                << name << " of " << +src[i] << " with scale factor " << scaleFactor << " is " << +dst[i];
    };
    // A result is multiplied by 2 to the power of -s. The extreme factors push the scale to
    // infinity and to 0, and the ones between lie around the widths of the types.
    for (int s : {INT32_MIN, -17, -16, -15, -9, -8, -4, -1, 0, 1, 2, 5, 9, 16, 17, 30, 33, 1030, INT32_MAX}) {
        // Converted to double before the sign changes, because -INT32_MIN overflows an int.
        const double scale = std::exp2(-double(s));
        // The product is formed in double, which holds 65535 * 65535 = 4294836225 exactly where an
        // int would overflow.
        check("square", square, s, [&](T x, T y) { return y == scaled<T>(double(x) * x, s); });
        // A negative input counts as 0, so its root is expected to be that of 0.
        check("root", root, s, [&](T x, T y) { return y == scaled<T>(std::sqrt(std::max<double>(x, 0)), s); });
        // With s = 1, the exponential of 0 is 1 * 0.5 = 0.5 and must give 1. The comparison is
        // written so that everything not below highest ends there: large values, infinity, and the
        // NaN of infinity * 0 that arises at INT32_MAX.
        check("exponential", exponential, s, [&](T x, T y) {  // halves upwards
            const double exact = std::exp(double(x)) * scale;
            return y == (exact < highest ? T(exact + 0.5) : highest);
        });
        // Inputs without a logarithm must give the lowest value, which is 0 for unsigned types.
        // Otherwise y may lie anywhere between the scaled ends of a small error band. Both ends
        // mostly round to the same integer; only when the exact value is very close to a rounding
        // boundary are two neighbours accepted. For x = 1 the band has no width.
        check("logarithm", logarithm, s, [&](T x, T y) {
            if (x <= 0) return y == lowest;
            const double exact = std::log(double(x)), error = exact * 0x1p-21;  // matters next to a half
            return scaled<T>(exact - error, s) <= y && y <= scaled<T>(exact + error, s);
        });
    }
}

TEST(Elementary, EveryInteger) {
    checkEveryValue<uint8_t>(ovkiSqr_8u_C1RSfs, ovkiSqrt_8u_C1RSfs, ovkiExp_8u_C1RSfs, ovkiLn_8u_C1RSfs);
    checkEveryValue<uint16_t>(ovkiSqr_16u_C1RSfs, ovkiSqrt_16u_C1RSfs, ovkiExp_16u_C1RSfs, ovkiLn_16u_C1RSfs);
    checkEveryValue<int16_t>(ovkiSqr_16s_C1RSfs, ovkiSqrt_16s_C1RSfs, ovkiExp_16s_C1RSfs, ovkiLn_16s_C1RSfs);
}

// Gives the result for one float as a 1 by 1 image. Warnings pass, as callers also hand in values
// that cause them.
float apply(Apart<float> f, float x) {
    float y = 0;
    EXPECT_GE(f(&x, sizeof x, &y, sizeof y, {1, 1}), ovkOk);
    return y;
}

TEST(Elementary, FloatsAreNearlyExact) {
    // The reference is computed from the float that the function really gets, not from the double
    // x, so rounding the argument doesn't count as an error. The tolerance is relative, about
    // 9.5e-7 or four float steps at an exact value of 2, but stops shrinking below 1e-3, where
    // logarithms of inputs near 1 would otherwise demand too much.
    const auto check = [](Apart<float> f, double (*exact)(double), double x) {
        const float value = float(x), y = apply(f, value);
        EXPECT_NEAR(y, exact(value), std::max(std::abs(exact(value)), 1e-3) * 0x1p-21) << "of " << value;
    };
    // Within these bounds the exponential is a normal float: about 1.6e-38 at -87 and still below
    // 3.4e38 at 88. Root and logarithm take the exponential of x as input, which gives them
    // positive values of nearly every magnitude.
    for (double x = -87; x < 88; x += 0.37) {
        check(
            ovkiSqr_32f_C1R, [](double x) { return x * x; }, x);
        check(ovkiExp_32f_C1R, std::exp, x);
        check(ovkiSqrt_32f_C1R, std::sqrt, std::exp(x));
        check(ovkiLn_32f_C1R, std::log, std::exp(x));
    }
}

TEST(Elementary, SquaresOfFloatsHaveTheirWholeRoots) {
    std::vector<float> x(4096);
    // The largest square, 4095 * 4095 = 16769025, is below 2^24, so every one is exact as a float
    // and its root has to be exact too.
    for (int i = 0; i < 4096; ++i) x[i] = i * i;
    ASSERT_EQ(ovkiSqrt_32f_C1IR(x.data(), 4 * 4096, {4096, 1}), ovkOk);
    for (int i = 0; i < 4096; ++i) ASSERT_EQ(x[i], i);
}

TEST(Elementary, FloatsToTheBit) {
    // Inputs and results are kept as bits, because a NaN is unequal to itself and -0 equals 0 when
    // compared as floats.
    struct Case {
        Apart<float> function;
        uint32_t x, y;
    };
    // minus alone is -0, and combined with another pattern it negates that one. nan carries extra
    // low bits to show that an incoming NaN comes out unchanged, while noNumber is the one made
    // for an invalid input. In the subnormal root below, the input 2 stands for 2 * 2^-149 =
    // 2^-148, whose root 2^-74 has the bits 0x1A800000.
    constexpr uint32_t one = 0x3F800000, infinity = 0x7F800000, minus = 0x80000000, nan = 0x7FC01234,
                       noNumber = 0xFFC00000;
    for (const Case& c : {
             Case{ovkiSqrt_32f_C1R, minus, minus},
             {ovkiSqrt_32f_C1R, infinity, infinity},
             {ovkiSqrt_32f_C1R, nan, nan},
             {ovkiSqrt_32f_C1R, minus | one, noNumber},
             {ovkiSqrt_32f_C1R, minus | 1, noNumber},
             {ovkiSqrt_32f_C1R, 2, 0x1A800000},  // subnormal
             {ovkiLn_32f_C1R, one, 0},
             {ovkiLn_32f_C1R, 0x40000000, 0x3F317218},
             {ovkiLn_32f_C1R, 0, minus | infinity},
             {ovkiLn_32f_C1R, minus, minus | infinity},
             {ovkiLn_32f_C1R, minus | infinity, noNumber},
             {ovkiLn_32f_C1R, infinity, infinity},
             {ovkiLn_32f_C1R, nan, nan},
             {ovkiLn_32f_C1R, 1, 0xC2CE8ED0},
             {ovkiExp_32f_C1R, 0, one},
             {ovkiExp_32f_C1R, one, 0x402DF854},
             {ovkiExp_32f_C1R, infinity, infinity},
             {ovkiExp_32f_C1R, minus | infinity, 0},
             {ovkiExp_32f_C1R, nan, nan},
             {ovkiExp_32f_C1R, 0x42B17217, 0x7F7FFF84},
             {ovkiExp_32f_C1R, 0x42B17218, infinity},  // the highest results
             {ovkiExp_32f_C1R, 0xC2AF0000, 0x6CB2BC},  // the highest subnormals
             {ovkiExp_32f_C1R, 0xC2C80000, 0x1B},
             {ovkiExp_32f_C1R, 0xC2CFF1B5, 0},  // and the lowest
         })
        EXPECT_EQ(std::bit_cast<uint32_t>(apply(c.function, std::bit_cast<float>(c.x))), c.y) << std::hex << c.x;
}

// Most floats take a quick way together. One among them that can't gets what it gets alone, and so do the others.
TEST(Elementary, SpecialFloatsAmongOthers) {
    constexpr float infinity = std::numeric_limits<float>::infinity();
    for (Apart<float> function : {ovkiSqrt_32f_C1R, ovkiExp_32f_C1R, ovkiLn_32f_C1R})
        for (float special : {0.f, -0.f, 1e-40f, -1e-40f, -1.f, 88.f, -88.f, 1e30f, infinity, -infinity})
            for (int place = 0; place < 40; ++place) {
                // The row is long enough for several groups of elements, and place moves the
                // special value through all 40 positions. The wanted values come from calls with
                // one element each.
                std::vector<float> x(40, 2), y(40), wanted(40, apply(function, 2));
                x[place] = special, wanted[place] = apply(function, special);
                // The result is ignored, since it may be a warning that depends on the special
                // value.
                function(x.data(), 160, y.data(), 160, {40, 1});
                // Compares bytes, so that NaNs match and the sign of a zero counts.
                ASSERT_EQ(std::memcmp(y.data(), wanted.data(), 160), 0) << special << " at " << place;
            }
}

// Every layout gives each element what it gets alone.
template <class T, class... Scale>
void checkLayout(Layout layout, Apart<T, Scale...> apart, InPlace<T, Scale...> inPlace, Apart<T, Scale...> alone,
                 Scale... scaleFactor) {
    // Expected value of one element, taken from the single-channel function and not from separate
    // arithmetic. Its result code is dropped because a warning is no failure here.
    const auto model = [&](T x) {
        T y{};
        alone(&x, sizeof x, &y, sizeof y, {1, 1}, scaleFactor...);
        return y;
    };
    // Lowers warnings, which lie above ovkOk, to ovkOk and leaves errors as they are, so random
    // negative or zero elements don't fail the layout check.
    const auto withoutWarning = [](OvkResult result) { return std::min<OvkResult>(result, ovkOk); };
    // A null apart skips this half. The float root in C4 uses that, as only its in-place form is
    // passed.
    if (apart)
        checkPixels<T, T>(
            layout,
            [&](auto& src, auto& dst, OvkSize2D roi) {
                return withoutWarning(apart(src, src.step, dst, dst.step, roi, scaleFactor...));
            },
            model);
    checkInPlace<T>(
        layout,
        [&](auto& image, OvkSize2D roi) { return withoutWarning(inPlace(image, image.step, roi, scaleFactor...)); },
        model);
}

// Pastes the names of three functions: LAYOUT(Sqr, 8u, C3, Sfs, s) passes ovkiSqr_8u_C3RSfs,
// ovkiSqr_8u_C3IRSfs and, as the reference, ovkiSqr_8u_C1RSfs. The layout is also used unpasted,
// as the object of that name. __VA_OPT__ drops the comma when there is no scale factor.
#define LAYOUT(function, type, layout, end, ...)                                                                 \
    checkLayout(layout, ovki##function##_##type##_##layout##R##end, ovki##function##_##type##_##layout##IR##end, \
                ovki##function##_##type##_C1R##end __VA_OPT__(, ) __VA_ARGS__)
// Three scale factors are enough here, as EveryInteger tries the wide range on the single-channel
// functions.
#define INTEGERS(function, layout)                                                     \
    for (int s : {0, -2, 3}) {                                                         \
        SCOPED_TRACE(#function " " #layout " with scale factor " + std::to_string(s)); \
        LAYOUT(function, 8u, layout, Sfs, s);                                          \
        LAYOUT(function, 16u, layout, Sfs, s);                                         \
        LAYOUT(function, 16s, layout, Sfs, s);                                         \
    }
// The empty last argument leaves the float names without the Sfs ending.
#define ALL_TYPES(function, layout) INTEGERS(function, layout) LAYOUT(function, 32f, layout, );

TEST(Elementary, Layouts) {
    EACH_LAYOUT(ALL_TYPES, Sqr)
    ALL_TYPES(Sqrt, C1)
    ALL_TYPES(Sqrt, C3) ALL_TYPES(Sqrt, AC4) checkLayout(C4, Apart<float>(), ovkiSqrt_32f_C4IR, ovkiSqrt_32f_C1R);
    ALL_TYPES(Exp, C1) ALL_TYPES(Exp, C3) ALL_TYPES(Ln, C1) ALL_TYPES(Ln, C3)
}

TEST(Elementary, RootsWarnOfNegativeColours) {
    // Takes the root of the same pixels as floats and as 16 bit integers and expects one common
    // result. The integers are copied first, because the float call overwrites its input.
    const auto sqrt = [](std::vector<float> pixels) {
        std::vector<int16_t> integers(pixels.begin(), pixels.end());
        const int width = pixels.size() / 4;
        const OvkResult result = ovkiSqrt_32f_AC4IR(pixels.data(), 4 * pixels.size(), {width, 1});
        EXPECT_EQ(ovkiSqrt_16s_AC4IRSfs(integers.data(), 2 * pixels.size(), {width, 1}, 0), result);
        return result;
    };
    // 36 elements are nine pixels of four channels. Negative values in the alpha places alone must
    // not cause a warning.
    std::vector<float> pixels(36, 1);
    for (int alpha = 3; alpha < 36; alpha += 4) pixels[alpha] = -1;
    EXPECT_EQ(sqrt(pixels), ovkOk);
    // Element 32 is the first colour of the last pixel, so a warning is also due when only the end
    // of the row has a reason for it.
    pixels[32] = -1;
    EXPECT_EQ(sqrt(pixels), ovkWarnSqrtOfNegative);
}

// The first row with a warning decides; in it, the first such integer, but the last such float.
TEST(Elementary, LogarithmsWarnOfOneElement) {
    constexpr OvkResult zero = ovkWarnLogOfZero, negative = ovkWarnLogOfNegative;
    // In the third case, the first row {1, -2, 0} gives negative for integers, which stop at -2,
    // and zero for floats, which go by the final 0. In the second, the first row is harmless and
    // {0, 5, -6} decides, the other way round.
    struct Case {
        int8_t element[2][3];
        OvkResult integers, floats;
    };
    for (const Case& c : {Case{{{1, 2, 3}, {4, 5, 6}}, ovkOk, ovkOk}, Case{{{1, 2, 3}, {0, 5, -6}}, zero, negative},
                          Case{{{1, -2, 0}, {0, -1, -1}}, negative, zero}, Case{{{0, 2, 3}, {-1, 5, 6}}, zero, zero}}) {
        for (int width : {3, 100}) {  // the elements end a row of ones
            std::vector<float> floats(2 * width, 1);
            // With width 100 the three elements land at 97 to 99 and 197 to 199; with width 3 they
            // are the whole row.
            for (int y : {0, 1}) std::copy_n(c.element[y], 3, &floats[(y + 1) * width - 3]);
            std::vector<int16_t> integers(floats.begin(), floats.end());
            EXPECT_EQ(ovkiLn_32f_C1IR(floats.data(), 4 * width, {width, 2}), c.floats);
            EXPECT_EQ(ovkiLn_16s_C1IRSfs(integers.data(), 2 * width, {width, 2}, 0), c.integers);
        }
    }
}

TEST(Elementary, FloatsNeitherTrapNorChangeTheCallersSettings) {
    fenv_t before;
    fegetenv(&before);
    // An unmasked exception raised inside a function would end the program with a signal. Inexact
    // stays masked, since almost any rounding raises it.
    feenableexcept(FE_ALL_EXCEPT & ~FE_INEXACT);
    fesetround(FE_TOWARDZERO);
    // The calls work on the same array in turn, so their order matters. The root turns -1 into a
    // NaN and keeps 0, the logarithm then warns of that 0 and makes it minus infinity, and the
    // exponential takes it back to 0 without a warning.
    float x[] = {-1, 0, 1e30f, 2};
    EXPECT_EQ(ovkiSqrt_32f_C1IR(x, sizeof x, {4, 1}), ovkWarnSqrtOfNegative);
    EXPECT_EQ(ovkiLn_32f_C1IR(x, sizeof x, {4, 1}), ovkWarnLogOfZero);
    EXPECT_EQ(ovkiExp_32f_C1IR(x, sizeof x, {4, 1}), ovkOk);
    int16_t nine = 9;
    // A scale factor of -1 doubles the root: 3 * 2 = 6.
    EXPECT_EQ(ovkiSqrt_16s_C1IRSfs(&nine, 2, {1, 1}, -1), ovkOk);
    EXPECT_EQ(fegetexcept(), FE_ALL_EXCEPT & ~FE_INEXACT);
    EXPECT_EQ(fegetround(), FE_TOWARDZERO);
    // The settings are compared before this line, which restores them so that later tests don't
    // inherit the traps and the rounding mode.
    fesetenv(&before);
    EXPECT_EQ(nine, 6);
}

// The first call has both an empty width and a zero step and must report the size. The others have
// a valid size, so that a zero or a negative step is what gets reported.
TEST(Elementary, ChecksTheStepLast) {
    float image[4] = {};
    EXPECT_EQ(ovkiLn_32f_C1R(image, 0, image, 4, {0, 1}), ovkErrSize);
    EXPECT_EQ(ovkiSqr_32f_C3IR(image, 0, {1, 1}), ovkErrStep);
    EXPECT_EQ(ovkiExp_32f_C1R(image, 4, image, -4, {1, 1}), ovkErrStep);
}

}  // namespace
