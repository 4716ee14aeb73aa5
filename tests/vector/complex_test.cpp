/*
 * Checks complex products and quotients over rows, by constants and in packed spectra. Rows of
 * random parts go through the library under a range of scale factors, and each result is compared
 * with the formula worked out in a wider type, or in the same type for floats. A scale factor s
 * stands for a division by 2 to the power s, with integers held to their range. Division also
 * raises a flag when it meets a divisor of 0.
 */
#include "vector/complex.h"

#include "tests/kit/pixels.h"

namespace {

using ovk::Divide, ovk::Multiply;

template <class T> using Part = decltype(T::re);

// Rows of random parts, among them the four lowest integers and a divisor of 0.
template <class T> struct Rows {
    // Declared first because the vectors below take their size from it.
    const int len;
    std::vector<T> a, b, result;
    Rows() : len(301), a(len), b(len), result(len) {
        for (int i = 0; i < len; ++i)
            a[i] = {randomElement<Part<T>>(), randomElement<Part<T>>()},
            b[i] = {randomElement<Part<T>>(), randomElement<Part<T>>()};
        const Part<T> lowest = std::is_integral_v<Part<T>> ? std::numeric_limits<Part<T>>::min() : -1;
        // The imaginary part of this product is twice the square of the lowest integer: 2^31 for
        // 16 bits and 2^63 for 32 bits, one more than a signed integer of twice the width holds.
        a[9] = b[9] = {lowest, lowest};
        b[19] = {0, 0};
    }
    template <class Op> void run(int scaleFactor, Op op) {
        ovk::withScale<T>(scaleFactor, op, [&](auto scaled) {
            ovk::mapRow(result.data(), len, scaled, ovk::Row<T>{a.data()}, ovk::Row<T>{b.data()});
        });
    }
};

template <class T> void checkProducts() {
    Rows<T> rows;
    for (int s : {INT32_MIN, -32, -31, -16, -15, -1, 0, 1, 2, 16, 31, 32, 33, 62, 63, 64, INT32_MAX}) {
        rows.run(s, Multiply{});
        for (int i = 0; i < rows.len; ++i) {
            // Products of 32-bit parts add up to as much as 2^63, far more digits than the 53 bits
            // of a double keep.
            const long double ar = rows.a[i].re, ai = rows.a[i].im, br = rows.b[i].re, bi = rows.b[i].im;
            ASSERT_EQ(rows.result[i].re, scaled<Part<T>>(ar * br - ai * bi, s)) << i << ", scale factor " << s;
            ASSERT_EQ(rows.result[i].im, scaled<Part<T>>(ai * br + ar * bi, s)) << i << ", scale factor " << s;
        }
    }
}

TEST(Complex, IntegerProducts) {
    checkProducts<Ovk16sc>();
    checkProducts<Ovk32sc>();
}

TEST(Complex, IntegerQuotients) {
    Rows<Ovk16sc> rows;
    bool zeroDivisor = false;
    for (int s : {INT32_MIN, -33, -32, -17, -1, 0, 1, 3, 32, 33, INT32_MAX}) {
        // The flag is never cleared between the runs, so the check after the loop tells that at
        // least one of them raised it.
        rows.run(s, Divide{zeroDivisor});
        for (int i = 0; i < rows.len; ++i) {
            const double ar = rows.a[i].re, ai = rows.a[i].im, br = rows.b[i].re, bi = rows.b[i].im;
            // A divisor of 0 gives the factor 0 and thus the quotient 0. Otherwise the model
            // multiplies by the reciprocal instead of dividing.
            const double magnitude = br * br + bi * bi, factor = magnitude == 0 ? 0 : 1 / magnitude;
            // Below -32, the end of the range takes the place of everything but 0.
            const int scaleFactor = s < -32 ? -100 : s;
            // A part other than 0 is at least about 2^-31 in size, so 2^100 takes it past the
            // range, where 2^33 could leave it at 4.
            ASSERT_EQ(rows.result[i].re, scaled<int16_t>((ar * br + ai * bi) * factor, scaleFactor)) << i << ", " << s;
            ASSERT_EQ(rows.result[i].im, scaled<int16_t>((ai * br - ar * bi) * factor, scaleFactor)) << i << ", " << s;
        }
    }
    EXPECT_TRUE(zeroDivisor);
}

// By a constant, small quotients stay small under every scale factor.
TEST(Complex, IntegerQuotientsByAConstant) {
    Ovk16sc result, row = {1, -1};
    const Ovk16sc value = {32767, 32766};
    // The divisor's squared magnitude is 2147287045. The real part is (32767 - 32766) * 2^33 /
    // 2147287045, about 4.0004, and stays 4; the imaginary part starts from -65533 and ends at the
    // limit.
    ovk::mapRow(&result, 1, ovk::divideBy(value, -33), ovk::Row<Ovk16sc>{&row});
    EXPECT_EQ(result.re, 4);
    EXPECT_EQ(result.im, -32768);
    ovk::mapRow(&result, 1, ovk::divideBy(value, 0), ovk::Row<Ovk16sc>{&value});
    EXPECT_EQ(result.re, 1);
    EXPECT_EQ(result.im, 0);
}

template <class T> void checkFloats() {
    Rows<T> rows;
    rows.run(0, Multiply{});
    for (int i = 0; i < rows.len; ++i) {
        const T a = rows.a[i], b = rows.b[i];
        // Compared without tolerance, so the library has to round like this expression.
        ASSERT_EQ(rows.result[i].re, a.re * b.re - a.im * b.im);
        ASSERT_EQ(rows.result[i].im, a.im * b.re + a.re * b.im);
    }
    bool zeroDivisor = false;
    rows.run(0, Divide{zeroDivisor});
    EXPECT_TRUE(zeroDivisor);
    for (int i = 0; i < rows.len; ++i) {
        const T a = rows.a[i], b = rows.b[i];
        // For the divisor 0 this is infinity, and 0 times infinity is NaN, which never equals
        // itself; hence same() below.
        const Part<T> factor = 1 / (b.re * b.re + b.im * b.im);
        ASSERT_TRUE(same(rows.result[i].re, (a.re * b.re + a.im * b.im) * factor)) << i;
        ASSERT_TRUE(same(rows.result[i].im, (a.im * b.re - a.re * b.im) * factor)) << i;
    }
    // The run before left the flag raised. An imaginary part of 1 then keeps all divisors away
    // from 0.
    zeroDivisor = false;
    for (T& divisor : rows.b) divisor.im = 1;
    rows.run(0, Divide{zeroDivisor});
    EXPECT_FALSE(zeroDivisor);
}

TEST(Complex, Floats) {
    checkFloats<Ovk32fc>();
    checkFloats<Ovk64fc>();
}

TEST(Complex, Constants) {
    const Ovk32fc row[] = {{1, 2}, {3, 4}, {-5, 0}}, value = {0, 2};
    Ovk32fc result[3];
    ovk::multiplyByConstant(result, 3, row, value);
    EXPECT_EQ(result[1].re, -8);
    EXPECT_EQ(result[1].im, 6);
    ovk::multiplyByConstant(result, 3, result, ovk::reciprocal(value));
    // Comparing bytes also tells -0 from 0, which matters for the imaginary part of the last
    // element.
    EXPECT_EQ(std::memcmp(result, row, sizeof row), 0);
}

TEST(Complex, Spectra) {
    for (int len = 1; len <= 20; ++len) {
        const Picture<float> a(len, 1), b(len, 1), result(len, 1);
        result.copyFrom(a);
        ovk::multiplySpectrum(result, len, b);
        // An even length starts with two real terms, an odd one with a single one, and pairs of
        // real and imaginary parts follow. Length 6 has the pairs 2, 3 and 4, 5; length 5 has 1, 2
        // and 3, 4.
        const int realTerms = len % 2 == 0 ? 2 : 1;
        for (int i = 0; i < len; ++i) {
            const bool imaginary = (i - realTerms) % 2 != 0;
            // For a real term these may point outside the row, as -1 does for length 1, but then
            // they go unused.
            const int re = i - imaginary, im = re + 1;
            const float wanted = i < realTerms ? a.at(i, 0) * b.at(i, 0)
                                 : imaginary   ? a.at(im, 0) * b.at(re, 0) + a.at(re, 0) * b.at(im, 0)
                                               : a.at(re, 0) * b.at(re, 0) - a.at(im, 0) * b.at(im, 0);
            ASSERT_EQ(result.at(i, 0), wanted) << "term " << i << " of " << len;
        }
    }
}

}  // namespace
