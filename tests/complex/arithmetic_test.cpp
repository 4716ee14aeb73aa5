/*
 * Checks addition, subtraction, multiplication and division of complex images by an image or a
 * constant, beside the operands and in place. Rule computes the wanted parts of one element,
 * including the differences in rounding between types, layouts and kinds of operand. Scene holds
 * the pictures of one call and plants the awkward values in them; its expect() compares every part
 * of both results with the Rule. check() ties them together for a range of scale factors and
 * widths, and the macros at the end produce the tests. Special quotients, rounding and errors are
 * tested directly.
 */
#include <array>

#include "frame/rounding.h"
#include "tests/complex/model.h"

namespace {

using namespace model;

// The names matter: OPERATION uses each as the name of a test, as a value for Rule and as a piece
// of the function names.
enum Operation { Add, Sub, Mul, Div };

// What a member computes from a and b, which is a constant or an element of the first image.
template <class T> struct Rule {
    // check() fills these four fields from a braced list, so their order counts.
    Operation operation;
    Layout layout;
    bool isConstant;
    int scaleFactor;
    using V = Value<Number<T>>;

    // expect() passes the second image as a and the first image or the constant as b, so the
    // results are second - first and second / first.
    std::array<T, 2> operator()(V a, V b) const {
        if (operation == Add) return finished(V{a.re + b.re, a.im + b.im});
        if (operation == Sub) return finished(V{a.re - b.re, a.im - b.im});
        return operation == Mul ? finished(a * b) : quotient(a, b);
    }

private:
    std::array<T, 2> quotient(V dividend, V divisor) const {
        using Real = std::conditional_t<std::is_integral_v<T>, double, float>;
        const Value<Real> a{(Real)dividend.re, (Real)dividend.im}, b{(Real)divisor.re, (Real)divisor.im};
        // For a zero divisor the factor is infinite, but the next line returns before it is used.
        const Real square = b.re * b.re + b.im * b.im, factor = 1 / square;
        if (square == 0) return {std::numeric_limits<T>::quiet_NaN(), std::numeric_limits<T>::quiet_NaN()};  // or 0
        // Constants of 32-bit parts are inverted first and then multiplied. For floats this rounds
        // differently from scaling the finished product, so the two ways can't be merged.
        if (isConstant && sizeof(T) == 4) return finished(a * Value<Real>{b.re * factor, b.im * factor}.conjugate());
        // -b.im makes -0 of 0, whereas conjugate() computes 0 - im and gives +0.
        const Value<Real> z = a * Value<Real>{b.re, -b.im};
        // For 16-bit parts at scale factors below -32 any non-zero part goes to the end of the
        // range. Computed exactly, 1 over a square of 2^30 would come to just 8 at factor -33;
        // multiplied by 2^64 instead, it lands far outside. A constant with one channel is exempt.
        const bool allAtTheEnds = sizeof(T) == 2 && scaleFactor < -32 && !(isConstant && layout.channels == 1);
        const Real scale = allAtTheEnds ? 0x1p64f : factor;
        return finished(Value<Real>{z.re * scale, z.im * scale});
    }
    template <class N> std::array<T, 2> finished(Value<N> z) const { return {finished(z.re), finished(z.im)}; }
    // Floats are not scaled. Sums, differences and products of 32-bit integers with a constant of
    // several channels round halves away from zero, so 2.5 becomes 3, where the last branch makes
    // 2 of it. The clamp keeps the negation of INT32_MIN from overflowing, and 100 binary places
    // are beyond any result anyway.
    T finished(long double x) const {
        if constexpr (std::is_floating_point_v<T>) return T(x);
        else if (sizeof(T) == 4 && isConstant && layout.channels > 1 && operation != Div)
            return held<T>(std::round(std::ldexp(x, -std::clamp(scaleFactor, -100, 100))));
        else return scaled<T>(x, scaleFactor);
    }
};

// The operands of one call, and its result twice: beside them and in place.
template <class T> struct Scene {
    const Layout layout;
    const OvkSize2D roi;
    // Counts single numbers in a row, two for each complex element. It is computed from layout and
    // roi and sizes the pictures, so it must stay declared between them.
    const int padding, parts = 2 * roi.width * layout.channels;
    const Picture<T> first{parts, 2, padding}, second{parts, 2, padding}, constants{2 * layout.colours(), 1};
    // old keeps what result held before the call, to show that an alpha channel is left alone.
    const Picture<T> result{parts, 2, padding}, old{parts, 2}, inPlace{parts, 2, padding};

    Scene(Layout layout, int width) : layout(layout), roi{width, 2}, padding(width % 2 * 3) {
        // With -32768 in all four parts the imaginary part of a product is 2 * 2^30 = 2^31, one
        // more than an int32_t holds.
        if constexpr (std::is_integral_v<T>)  // the one product that outgrows the next wider type
            for (const Picture<T>* picture : {&first, &second, &constants})
                picture->at(0, 0) = picture->at(1, 0) = std::numeric_limits<T>::min();
        // No real part stays 0, so no constant is a zero divisor. At width 22 they become 3, 5, 7,
        // and the extreme value above remains only for the narrower widths.
        for (int i = 0; i < constants.width; i += 2)
            if (constants.at(i, 0) == 0 || width > 5) constants.at(i, 0) = T(3 + i);
        // Steps over the real parts. In AC4 the parts 6 and 7 of every 8 are alpha; as 0 they
        // would cause a warning if a division looked at them. Other zeros become 1.
        for (int i = 0; i < parts; i += 2)
            for (int y = 0; y < 2; ++y)
                if (layout.keepsAlpha && i % 8 == 6) first.at(i, y) = first.at(i + 1, y) = 0;
                else if (first.at(i, y) == 0) first.at(i, y) = 1;
        // Plants one zero divisor in the first channel of the last pixel of the second row.
        if (hasZero()) first.at(parts - 2 * layout.channels, 1) = first.at(parts - 2 * layout.channels + 1, 1) = 0;
        // Has to come last, when the contents are final: expect() computes both results from
        // second.
        old.copyFrom(result), inPlace.copyFrom(second);
    }
    bool hasZero() const { return roi.width == 5; }

    void expect(const Rule<T>& rule) const {
        for (int y = 0; y < 2; ++y)
            for (int x = 0; x < parts; ++x) {
                const int i = x / 2, channel = i % layout.channels;
                // Alpha is expected to stay as it was, in each destination with its own former
                // contents.
                T wanted = old.at(x, y), wantedInPlace = second.at(x, y);
                if (channel < layout.colours())
                    wanted = wantedInPlace =
                        rule(elementAt(second, i, y),
                             rule.isConstant ? elementAt(constants, channel, 0) : elementAt(first, i, y))[x % 2];
                ASSERT_PRED2(same<T>, result.at(x, y), wanted) << "part " << x << ", scale factor " << rule.scaleFactor;
                ASSERT_PRED2(same<T>, inPlace.at(x, y), wantedInPlace) << "part " << x << " in place";
            }
    }
};

// The four functions of an operation, a type and a layout.
template <class Z>
void check(Operation operation, Layout layout, auto images, auto inPlace, auto constant, auto constantInPlace) {
    using T = decltype(Z::re);
    const auto z = [](const Picture<T>& parts) { return (Z*)(T*)parts; };
    for (int s : scaleFactorsOf<T>())
        for (int width : {1, 5, 22}) {
            // The calls with images and those with constants need a scene each, since both
            // overwrite result and inPlace.
            const Scene<T> a(layout, width), b(layout, width);
            const int step = a.first.step;
            // The warning is due only for the planted zero, that is at width 5, and the other
            // elements must still be right.
            const OvkResult status = operation == Div && a.hasZero() ? ovkWarnZeroDivisor : ovkOk;
            ASSERT_EQ(callScaled(images, s, z(a.first), step, z(a.second), step, z(a.result), step, a.roi), status);
            ASSERT_EQ(callScaled(inPlace, s, z(a.first), step, z(a.inPlace), step, a.roi), status);
            // A failed ASSERT leaves only expect() itself; this wrapper makes check() stop too.
            ASSERT_NO_FATAL_FAILURE(a.expect({operation, layout, false, s}));

            // Converts to a value for C1 and to a pointer for the other layouts, so one call
            // expression fits both signatures.
            const struct {
                const Z* values;
                operator Z() const { return *values; }
                operator const Z*() const { return values; }
            } value{z(b.constants)};
            ASSERT_EQ(callScaled(constant, s, z(b.second), step, value, z(b.result), step, b.roi), ovkOk);
            ASSERT_EQ(callScaled(constantInPlace, s, value, z(b.inPlace), step, b.roi), ovkOk);
            ASSERT_NO_FATAL_FAILURE(b.expect({operation, layout, true, s}));
        }
}

// Sfs is empty for 32fc, whose functions take no scale factor; callScaled() then leaves it out.
#define CHECK(Op, type, Sfs, L)                                                                    \
    {                                                                                              \
        SCOPED_TRACE(#type " " #L);                                                                \
        check<Ovk##type>(Op, L, ovki##Op##_##type##_##L##R##Sfs, ovki##Op##_##type##_##L##IR##Sfs, \
                         ovki##Op##C_##type##_##L##R##Sfs, ovki##Op##C_##type##_##L##IR##Sfs);     \
    }
#define LAYOUTS(...) CHECK(__VA_ARGS__, C1) CHECK(__VA_ARGS__, C3) CHECK(__VA_ARGS__, AC4)
#define OPERATION(Op) \
    TEST(ComplexArithmetic, Op) { LAYOUTS(Op, 16sc, Sfs) LAYOUTS(Op, 32sc, Sfs) LAYOUTS(Op, 32fc, ) }

OPERATION(Add)
OPERATION(Sub)
OPERATION(Mul)
OPERATION(Div)

TEST(ComplexArithmetic, HalvesOfLongsDependOnTheLayout) {
    // 4 + 1 and -6 + 1 halved are 2.5 and -2.5: one channel rounds them to even, three round them
    // away from zero.
    const Ovk32sc src[] = {{4, -6}, {4, -6}, {4, -6}}, value[] = {{1, 1}, {1, 1}, {1, 1}};
    Ovk32sc one, three[3];
    ovkiAddC_32sc_C1RSfs(src, 24, value[0], &one, 24, {1, 1}, 1);
    ovkiAddC_32sc_C3RSfs(src, 24, value, three, 24, {1, 1}, 1);
    EXPECT_EQ(std::pair(one.re, one.im), std::pair(2, -2));
    EXPECT_EQ(std::pair(three[2].re, three[2].im), std::pair(3, -3));
}

// Beside them, a usual quotient keeps its rounding: that of 1 / 5 is a unit in the last place too small.
TEST(ComplexArithmetic, QuotientsOfFloatsWhoseSquaresFitNoFloat) {
    // The square of (s, s) is 2 * s * s: 2^129 for the first s, too large for a float, and 0 for
    // 2^-100. The quotient (3 + 4i) / (1 + i) = 3.5 + 0.5i must come out exactly all the same.
    for (const float s : {0x1p64f, 0x1p125f, 0x1p-70f, 0x1p-100f, 0x1p-149f}) {
        const Ovk32fc dividend[] = {{3 * s, 4 * s}, {1, 0}, {1, 1}, {3 * s, 4 * s}};
        const Ovk32fc divisor[] = {{s, s}, {5, 0}, {0, 0}, {0, -s}};
        Ovk32fc quotient[4];
        // Two elements stop short of the zero divisor; four include it, and the element behind it
        // must still be right.
        EXPECT_EQ(ovkiDiv_32fc_C1R(divisor, 32, dividend, 32, quotient, 32, {2, 1}), ovkOk);
        EXPECT_EQ(ovkiDiv_32fc_C1R(divisor, 32, dividend, 32, quotient, 32, {4, 1}), ovkWarnZeroDivisor);
        EXPECT_EQ(std::pair(quotient[0].re, quotient[0].im), std::pair(3.5f, 0.5f)) << s;
        EXPECT_EQ(quotient[1].re, 0.199999988f) << s;
        EXPECT_TRUE(std::isnan(quotient[2].re) && std::isnan(quotient[2].im)) << s;
        EXPECT_EQ(std::pair(quotient[3].re, quotient[3].im), std::pair(-4.f, 3.f)) << s;
        // At 2^-70 the square is 2^-139, which a float can still hold as a subnormal; for the
        // smaller two it vanishes.
        if (s < 0x1p-70f) continue;  // such a constant is taken for 0
        EXPECT_EQ(ovkiDivC_32fc_C1R(dividend, 32, divisor[0], quotient, 32, {1, 1}), ovkOk);
        EXPECT_EQ(std::pair(quotient[0].re, quotient[0].im), std::pair(3.5f, 0.5f)) << s;
    }
}

TEST(ComplexArithmetic, VanishingQuotientsIgnoreTheRoundingMode) {
    const Ovk16sc one = {1, 0};
    Ovk16sc byImage = {5, 0}, byConstant = {5, 0};
    const ovk::RoundingMode mode(ovk::RoundingMode::up);
    // 5 / 2^33, and 5 / 2^16 below, would become 1 if rounded up, but 0 is wanted.
    ovkiDiv_16sc_C1IRSfs(&one, 4, &byImage, 4, {1, 1}, 33);
    ovkiDivC_16sc_C1IRSfs(one, &byConstant, 4, {1, 1}, 16);
    // The plus signs promote the parts to int, so that both pairs have the same type.
    EXPECT_EQ(std::pair(+byImage.re, +byConstant.re), std::pair(0, 0));
}

TEST(ComplexArithmetic, Checks) {
    Ovk32fc p[4] = {{1, 0}, {0, 1}, {1e-30f, 0}, {1, 1}};
    // Add with C3 reports an empty width before a null pointer, but the null pointer before an
    // empty height. AC4 and Div look at the pointers first.
    EXPECT_EQ(ovkiAdd_32fc_C3R(nullptr, 24, p, 24, p, 24, {0, 1}), ovkErrSize);
    EXPECT_EQ(ovkiAdd_32fc_C3R(nullptr, 24, p, 24, p, 24, {1, 0}), ovkErrNullPointer);
    EXPECT_EQ(ovkiAdd_32fc_AC4R(nullptr, 32, p, 32, p, 32, {0, 1}), ovkErrNullPointer);
    EXPECT_EQ(ovkiDiv_32fc_C3R(nullptr, 24, p, 24, p, 24, {0, 1}), ovkErrNullPointer);
    EXPECT_EQ(ovkiDiv_32fc_C3R(p, 24, p, 24, p, 24, {INT32_MIN, 1}), ovkErrSize);
    EXPECT_EQ(ovkiMul_32fc_C1IR(p, 0, p, 8, {1, 0}), ovkErrSize);
    EXPECT_EQ(ovkiMul_32fc_C1IR(p, -8, p, 8, {1, 1}), ovkErrStep);
    EXPECT_EQ(ovkiMulC_32fc_C3IR(nullptr, p, 24, {0, 1}), ovkErrNullPointer);
    EXPECT_EQ(ovkiDivC_32fc_C3IR(p, p, 0, {1, 1}), ovkErrStep);
    // The third constant, 1e-30, is not 0, but its square of 1e-60 is too small for a float, so it
    // counts as a zero divisor.
    EXPECT_EQ(ovkiDivC_32fc_C3IR(p, p, 24, {1, 1}), ovkErrZeroConstDivisor);
    EXPECT_EQ(ovkiDivC_16sc_C1IRSfs({0, 0}, (Ovk16sc*)p, 4, {1, 1}, 0), ovkErrZeroConstDivisor);
    EXPECT_EQ(ovkiDivC_32sc_C1IRSfs({0, 0}, (Ovk32sc*)p, 8, {1, 1}, 0), ovkErrZeroConstDivisor);
    EXPECT_EQ(p[0].re, 1);
}

}  // namespace
