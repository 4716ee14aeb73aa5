/*
 * Runs the row operations for magnitudes, phases and Cartesian values directly through mapRow,
 * without the image functions around them. Random numbers of many sizes are compared with double
 * arithmetic, and tables of chosen numbers fix ties, extremes, infinities and NaNs. Several tests
 * mix ordinary and special elements in one row, because a special element may not change what its
 * neighbours get.
 */
#include "complex/polar.h"

#include "frame/rows.h"
#include "tests/kit/pixels.h"

namespace {

// What `op` gives for a row of elements.
template <class D, class Op, class... S> std::vector<D> mapped(const Op& op, const std::vector<S>&... source) {
    // The shortest source sets the length, so no row is read past its end.
    std::vector<D> result(std::min({source.size()...}));
    ovk::mapRow(result.data(), (std::ptrdiff_t)result.size(), op, ovk::Row<S>{source.data()}...);
    return result;
}

// Complex elements of all sizes and in all directions, on the axes too.
template <class Z> std::vector<Z> randomNumbers() {
    using T = decltype(Z::re);
    const auto part = [] {
        const T x = randomElement<T>();
        // Shifting by a random number of places makes small values as likely to appear as large
        // ones. The longest shift leaves 0 or -1, and a part of 0 puts the number on an axis.
        if constexpr (std::is_integral_v<T>) return T(x >> randomBits()() % (8 * sizeof(T)));
        else return x;
    };
    // The odd count leaves a rest after work in blocks.
    std::vector<Z> numbers(2001);
    for (Z& z : numbers) z = {part(), part()};
    return numbers;
}

// The ends of the int range are included because negating INT32_MIN overflows; the checks below
// clamp a factor before they negate it.
const int scaleFactors[] = {INT32_MIN, -31, -29, -28, -21, -20, -15, -14, -8, -1,
                            0,         1,   2,   3,   15,  16,  17,  32,  33, INT32_MAX};

template <class Z> void checkIntegers() {
    using T = decltype(Z::re);
    const std::vector<Z> numbers = randomNumbers<Z>();
    for (int s : scaleFactors) {
        SCOPED_TRACE("scale factor " + std::to_string(s));
        const auto magnitudes = mapped<T>(ovk::Magnitude<T>(s), numbers), phases = mapped<T>(ovk::Phase<T>(s), numbers);
        // How far a phase may be off: whole radians are rough, others come from floats.
        const double error = s == 0 ? 0.0712 : std::ldexp(5e-7, -std::clamp(s, -40, 40));
        for (std::size_t i = 0; i < numbers.size(); ++i) {
            const double re = numbers[i].re, im = numbers[i].im, phase = std::atan2(im, re);
            ASSERT_EQ(magnitudes[i], scaled<T>(std::sqrt(re * re + im * im), s)) << re << " + i " << im;
            // The phase is scaled here and the leeway added afterwards, so scaled() only has to
            // round and gets a factor of 0.
            const double exact = std::ldexp(phase, -std::clamp(s, -100, 100));
            ASSERT_GE(phases[i], scaled<T>(exact - error, 0)) << re << " + i " << im;
            ASSERT_LE(phases[i], scaled<T>(exact + error, 0)) << re << " + i " << im;
        }
    }
}

TEST(Polar, Integers) {
    checkIntegers<Ovk16sc>();
    checkIntegers<Ovk32sc>();
    const std::vector<Ovk16sc> numbers = {{INT16_MIN, INT16_MIN}, {3, 4}, {5, 0}, {7, 0}, {0, 0}};
    // Halves go to the even neighbour: 5 / 2 = 2.5 becomes 2 and 7 / 2 = 3.5 becomes 4. The lowest
    // parts give 46340.95 / 2, which rounds to 23170.
    EXPECT_EQ(mapped<int16_t>(ovk::Magnitude<int16_t>(1), numbers), (std::vector<int16_t>{23170, 2, 2, 4, 0}));
    const std::vector<Ovk32sc> directions = {{1, 0},  {-1, 0}, {1, 1}, {-1, -1}, {0, 5},
                                             {0, -5}, {0, 0},  {2, 1}, {3, 1}};
    // The phase of 2 + i is 0.4636, yet the result is 1: whole radians are rough, and this fixes
    // which way it goes. For 3 + i, 0.3217 gives 0.
    EXPECT_EQ(mapped<int32_t>(ovk::Phase<int32_t>(0), directions), (std::vector<int32_t>{0, 3, 1, -2, 2, -2, 0, 1, 0}));
}

TEST(Polar, Floats) {
    const auto numbers = randomNumbers<Ovk32fc>();
    const auto magnitudes = mapped<float>(ovk::Magnitude<float>(), numbers);
    const auto phases = mapped<float>(ovk::Phase<float>(), numbers);
    const auto back = mapped<Ovk32fc>(ovk::PolarToCartesian<float>(), magnitudes, phases);
    for (std::size_t i = 0; i < numbers.size(); ++i) {
        const auto [re, im] = numbers[i];
        // Squares of floats fit a double, so this reference neither overflows nor vanishes.
        const double magnitude = std::hypot((double)re, (double)im);
        ASSERT_NEAR(magnitudes[i], magnitude, magnitude * 0x1p-20);
        ASSERT_NEAR(phases[i], magnitude == 0 ? 0 : std::atan2((double)im, (double)re), 5e-7) << re << " + i " << im;
        // The leeway follows the magnitude and not the part itself, since a small error of the
        // phase moves a part by up to that error times the magnitude.
        ASSERT_NEAR(back[i].re, re, magnitude * 2e-6);
        ASSERT_NEAR(back[i].im, im, magnitude * 2e-6);
    }
}

TEST(Polar, MagnitudesWhoseSquaresFitNoFloat) {
    // With s = 2^64 the square of 3s is 9 * 2^128, above the largest float. With 2^-70 squares are
    // subnormal and lose digits, and with 2^-149 they vanish. The results 5s still fit.
    for (const float s : {0x1p64f, 0x1p125f, 0x1p-70f, 0x1p-149f})
        EXPECT_EQ(
            mapped<float>(ovk::Magnitude<float>(), std::vector<Ovk32fc>{{3 * s, -4 * s}, {1.9f, 1}, {0, 0}, {0, s}}),
            (std::vector<float>{5 * s, 2.14709091f, 0, s}));  // the second one as it is without the others
}

TEST(Polar, SpecialPhases) {
    constexpr float infinity = std::numeric_limits<float>::infinity(), nan = std::numeric_limits<float>::quiet_NaN(),
                    pi = 3.14159274f;
    struct Case {
        float re, im, phase;
    };
    // Some results differ from std::atan2, which gives -0 for infinity - i and -pi for two
    // negative zeros; both are plain 0 here. Other cases have quotients that overflow or are
    // infinity over infinity.
    for (const Case& c : {Case{-1, 0, pi},
                          {-1, -0.f, -pi},
                          {0, 0, 0},
                          {-0.f, -0.f, 0},
                          {1, -0.f, -0.f},
                          {-0.f, -3, -pi / 2},
                          {infinity, -1, 0},
                          {-infinity, -1, -pi},
                          {infinity, -infinity, -pi / 4},
                          {-infinity, infinity, 2.3561945f},
                          {2, -infinity, -pi / 2},
                          {3e38f, 3e38f, pi / 4},
                          {1e-45f, 0, 0},
                          {1e-45f, 1e38f, pi / 2},
                          {1, -nan, nan},
                          {-nan, 1, nan}}) {
        std::vector<Ovk32fc> numbers(20, {1, 1});  // the others don't change
        numbers[7] = {c.re, c.im};
        const auto phases = mapped<float>(ovk::Phase<float>(), numbers);
        EXPECT_TRUE(same(phases[7], c.phase)) << c.re << " + i " << c.im << ": " << phases[7];
        // Needed besides same(), as 0 and -0 compare equal. It also asks for a NaN without its
        // sign bit.
        EXPECT_EQ(std::signbit(phases[7]), std::signbit(c.phase)) << c.re << " + i " << c.im;
        EXPECT_EQ(phases[6], phases[19]);
    }
}

// type_identity_t keeps the numbers out of deduction, so T comes from Z and literals such as 1000
// are converted to it.
template <class Z, class T = decltype(Z::re)>
void checkCartesian(int fractionBits, std::type_identity_t<T> magnitude, std::type_identity_t<T> phase, Z wanted) {
    const Z z = mapped<Z>(ovk::PolarToCartesian<T>(fractionBits), std::vector{magnitude}, std::vector{phase})[0];
    EXPECT_EQ(z.re, wanted.re);
    EXPECT_EQ(z.im, wanted.im);
}

TEST(Polar, ToCartesian) {
    const auto floats = mapped<Ovk32fc>(ovk::PolarToCartesian<float>(), std::vector<float>{2, 1, 1, 1},
                                        std::vector<float>{0, 3.14159274f, 3, -100});
    EXPECT_EQ(floats[0].re, 1.99999988f);  // the cosine of 0 is a unit in the last place below 1
    // The float nearest to pi lies 8.74e-8 above it, and the sine shows that difference.
    EXPECT_EQ(floats[1].im, -8.74227766e-08f);
    EXPECT_FLOAT_EQ(floats[2].re, std::cos(3.f));
    EXPECT_NEAR(floats[3].im, std::sin(-100.), 1e-6);
    // The three large phases must give the rounded double results. The 0 beside them must give
    // what it gives in a row of small phases.
    const std::vector<float> large = {0x1p17f, -1e9f, 3e38f, 0};
    const auto there = mapped<Ovk32fc>(ovk::PolarToCartesian<float>(), std::vector<float>{1, 1, 1, 2}, large);
    for (int i = 0; i < 3; ++i) {
        EXPECT_EQ(there[i].re, (float)std::cos((double)large[i]));
        EXPECT_EQ(there[i].im, (float)std::sin((double)large[i]));
    }
    EXPECT_EQ(there[3].re, floats[0].re);
    checkCartesian(0, 1000, -1, Ovk16sc{540, -841});
    // The phase is 25736 / 2^13, just over pi, so the real part would be 32768 and is limited to
    // 32767. The imaginary part of 0.29 rounds to 0.
    checkCartesian(13, INT16_MIN, 25736, Ovk16sc{INT16_MAX, 0});
    checkCartesian(0, INT32_MAX, 1, Ovk32sc{1160290366, 1807045179});
    // With 31 fraction bits the largest integer is just under one radian.
    checkCartesian(31, 1000000, INT32_MAX, Ovk32sc{540302, 841471});
}

}  // namespace
