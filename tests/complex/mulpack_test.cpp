/*
 * Multiplies packed spectra with the library and compares the products with ones worked out from
 * unpacked complex values. check() runs a two-source function, then its in-place form, then the
 * in-place form with one picture as both operands, and expectProduct() judges each result. The
 * result picture is refilled between the calls, so a result has to be compared before the next
 * copyFrom().
 */
#include "complex/packed/product.h"
#include "frame/rounding.h"
#include "tests/complex/model.h"

namespace {

using namespace model;

template <class T> Number<T> roundedDown(Number<T> x, int scaleFactor) {
    // Integers are divided by two to the scale factor and rounded towards minus infinity: -3 at
    // scale factor 1 becomes -1.5 and then -2. The clamp also keeps the negation within int.
    if constexpr (std::is_floating_point_v<T>) return x;
    else return held<T>(std::floor(std::ldexp(x, -std::clamp(scaleFactor, -100, 100))));
}

// Every stored value of `result` is the product of those of a and b; an alpha is that of `old`.
template <class T>
void expectProduct(const Picture<T>& result, const Picture<T>& a, const Picture<T>& b, const Picture<T>& old,
                   Layout layout, bool conjugate, int scaleFactor) {
    const int n = layout.channels, width = a.width / n;
    for (int v = 0; v < a.height; ++v)
        for (int u = 0; u <= width / 2; ++u) {
            // In these columns the lower rows are the conjugates of upper ones and aren't stored.
            // Their rounding would differ too, as floor(-1.5) is -2 but -floor(1.5) is -1. With a
            // height of 4, row 2 is still compared and row 3 is left out.
            if ((u == 0 || 2 * u == width) && 2 * v > a.height) continue;
            for (int c = 0; c < n; ++c) {
                const auto second = unpacked(b, n, c, u, v), found = unpacked(result, n, c, u, v);
                auto wanted = unpacked(a, n, c, u, v) * (conjugate ? second.conjugate() : second);
                wanted = {roundedDown<T>(wanted.re, scaleFactor), roundedDown<T>(wanted.im, scaleFactor)};
                if (c == layout.colours()) wanted = unpacked(old, n, c, u, v);
                ASSERT_EQ(std::pair(found.re, found.im), std::pair(wanted.re, wanted.im))
                    << u << ", " << v << ", channel " << c << ", scale factor " << scaleFactor;
            }
        }
}

template <class T, class F, class InPlace> void check(F f, InPlace inPlace, Layout layout, bool conjugate = false) {
    const auto checkOne = [&](OvkSize2D size, int s, bool allLowest) {
        const int len = size.width * layout.channels;
        const Picture<T> a(len, size.height, 1), b(len, size.height), result(len, size.height, 2),
            old(len, size.height);
        // Squaring such a picture in the last call gives an imaginary part of 2 * 2^30 = 2^31 for
        // int16_t, one more than int32_t holds.
        if (allLowest) fill(a, std::numeric_limits<T>::min());
        result.copyFrom(old);
        ASSERT_EQ(callScaled(f, s, a, a.step, b, b.step, result, result.step, size), ovkOk);
        expectProduct(result, a, b, old, layout, conjugate, s);
        result.copyFrom(b);
        ASSERT_EQ(callScaled(inPlace, s, a, a.step, result, result.step, size), ovkOk);
        expectProduct(result, a, b, b, layout, conjugate, s);
        result.copyFrom(a);
        ASSERT_EQ(callScaled(inPlace, s, result, result.step, result, result.step, size), ovkOk);
        expectProduct(result, a, a, a, layout, conjugate, s);
    };
    // For int16_t this is a scale factor of 16, which brings products of about 2^31 back to about
    // 2^15, the range of the elements.
    forManySpectra([&](OvkSize2D size) { checkOne(size, 8 * sizeof(T), false); });
    for (int s : scaleFactorsOf<T>()) checkOne({20, 4}, s, false), checkOne({4, 4}, s, true);
}

#define INTEGERS(type, T, L) check<T>(ovkiMulPack_##type##_##L##RSfs, ovkiMulPack_##type##_##L##IRSfs, L);
#define FLOATS(Name, conjugate, L) check<float>(ovki##Name##_32f_##L##R, ovki##Name##_32f_##L##IR, L, conjugate);

TEST(MulPack, IntegersRoundDown) {
    EACH_LAYOUT(INTEGERS, 16s, int16_t);
    EACH_LAYOUT(INTEGERS, 32s, int32_t);
}

TEST(MulPack, Floats) {
    EACH_LAYOUT(FLOATS, MulPack, false);
    EACH_LAYOUT(FLOATS, MulPackConj, true);
}

// A negated factor would round its product the other way.
TEST(MulPack, ConjugatesUnderADirectedRoundingMode) {
    // The packed row holds the value i * (1 + 2^-23), whose squared magnitude is 1 + 2^-22 +
    // 2^-46. Rounded up that is 1 + 3 * 2^-23; the detour by a negated factor would end at 1 + 2 *
    // 2^-23.
    const float a[] = {0, 0, 1 + 0x1p-23f};
    float result[3];
    const ovk::RoundingMode mode(ovk::RoundingMode::up);
    ovkiMulPackConj_32f_C1R(a, 12, a, 12, result, 12, {3, 1});
    EXPECT_EQ(result[1], 1 + 0x3p-23f);
}

TEST(MulPack, Doubles) {
    forManySpectra([](OvkSize2D size) {
        const Picture<double> a(size.width, size.height), b(size.width, size.height), result(size.width, size.height);
        ovk::multiplySpectra<ovk::C1, double>({a, a.step}, {b, b.step}, {result, result.step}, size,
                                              ovk::ConjugateSpectrumProduct{});
        expectProduct(result, a, b, a, C1, true, 0);
    });
}

TEST(MulPack, StepsAreCheckedBeforeTheSize) {
    float p[1] = {};
    // The width of 0 is wrong as well, so the answer shows which check comes first.
    EXPECT_EQ(ovkiMulPack_32f_C1IR(p, 0, p, 4, {0, 1}), ovkErrStep);
    EXPECT_EQ(ovkiMulPack_16s_C3IRSfs((int16_t*)p, 6, (int16_t*)p, 0, {0, 1}, 0), ovkErrStep);
    EXPECT_EQ(ovkiMulPackConj_32f_C1IR(p, 4, p, 4, {0, 1}), ovkErrSize);
}

}  // namespace
