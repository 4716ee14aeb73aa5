/*
 * Checks the composition of two images by their alphas against scalar models for each of twelve
 * operators. The first six take plain colours, the next six are the same operators for
 * premultiplied ones: op % 6 picks the formula, and op < 6 tells whether a colour is first
 * multiplied by its own alpha. multiply sets the rounding for integers, and floats have
 * specialisations of both models. Alpha may come from an image of its own, from the fourth channel
 * or from constants. Planes are held against the interleaved functions instead of the models.
 */
#include <climits>

#include "tests/kit/planes.h"

namespace {

// Opacity as each type counts it: what stands for opaque, x * y / opaque, and a result brought back into the type.
using Number = __int128;
// This is 255 for uint8_t and 127 for int8_t. In 128 bits the product of two 32-bit values is
// exact, even unsigned ones.
template <class T> constexpr Number opaque = std::numeric_limits<T>::max();

template <class T> Number multiply(Number x, Number y) {
    // Unsigned products are cut off: 200 * 100 / 255 is 78.
    if (std::is_unsigned_v<T>) return x * y / opaque<T>;
    // Of signed types, alphas below 0 can take the product beyond the range of the arithmetic: it wraps.
    using Exact = std::conditional_t<sizeof(T) == 4, int64_t, int32_t>;
    // The cast is where a product wraps. For int16_t, -32768 of alpha -32768 is 32769, and that
    // times a rest of 65535 no longer fits 32 bits.
    const Exact product = Exact(x * y);
    // Negative products of 32 bits are rounded toward 0, those of the shorter types down.
    if (sizeof(T) == 4 && product < 0) return product / opaque<T>;
    constexpr int digits = std::numeric_limits<T>::digits;
    // A division by 2^digits - 1 without dividing, rounded down. For int8_t, 127 * 127 = 16129
    // gives (16129 + 126 + 1) >> 7 = 127; without the 1 it would be 126, and opaque times opaque
    // would lose opacity. A product of -1 gives -1, not 0.
    return Exact(Number(product) + (product >> digits) + 1) >> digits;
}

// The operators by their names: shares of A and B as functions of the other's alpha.
template <class T> T composedColour(int op, T a, T alphaA, T b, T alphaB) {
    // Over in bytes, with a = 200 of alpha 128 on b = 100 of alpha 255: p is 100, q is 100, the
    // rest of A is 127, q's share is 49 and the sum 149. Each step is cut off by itself, so
    // merging two multiplications would change results.
    const auto m = multiply<T>;
    const Number restA = opaque<T> - alphaA, restB = opaque<T> - alphaB;
    const Number p = op < 6 ? m(a, alphaA) : a, q = op < 6 ? m(b, alphaB) : b;
    // A negative alpha makes the sums of shares wrap instead of stopping at the ends of the range.
    // Plus is exempt and is held in either case.
    const bool wraps = op < 6 && (alphaA < 0 || alphaB < 0);
    const auto sum = [=](Number x, Number y) { return wraps ? T(x + y) : held<T>(x + y); };
    switch (op % 6) {
        case ovkComposeOver: return sum(p, m(q, restA));
        case ovkComposeIn: return T(m(p, alphaB));
        case ovkComposeOut: return T(m(p, restB));
        case ovkComposeAtop: return sum(m(p, alphaB), m(q, restA));
        case ovkComposeXor: return sum(m(p, restB), m(q, restA));
        default: return held<T>(p + q);
    }
}
// Alpha never counts as premultiplied or not, so both halves of the operators share these
// formulas. Atop returns b untouched, without the rounding of a product.
template <class T> T composedAlpha(int op, T a, T b) {
    const auto m = multiply<T>;
    switch (op % 6) {
        case ovkComposeOver: return T(a + m(b, opaque<T> - a));
        case ovkComposeIn: return T(m(a, b));
        case ovkComposeOut: return T(m(a, opaque<T> - b));
        case ovkComposeAtop: return b;
        case ovkComposeXor: return T(m(a, opaque<T> - b) + m(b, opaque<T> - a));
        default: return held<T>(Number(a) + b);
    }
}

// Floats: what is multiplied by 1 - alpha is so in double precision, and a sum with it is rounded once.
template <> float composedColour(int op, float a, float alphaA, float b, float alphaB) {
    // In float, 1 - alpha would be 1 for an alpha of 1e-10.
    const double restA = 1 - double(alphaA), restB = 1 - double(alphaB);
    const float p = op < 6 ? a * alphaA : a, q = op < 6 ? b * alphaB : b;
    // The alphas are multiplied with each other before the colour. The product (a * alphaA) *
    // alphaB can differ in its last bit.
    const float inside = a * (op < 6 ? alphaA * alphaB : alphaB);
    switch (op % 6) {
        case ovkComposeOver: return float(p + q * restA);
        case ovkComposeIn: return inside;
        case ovkComposeOut: return float(p * restB);
        case ovkComposeAtop: return float(inside + q * restA);
        case ovkComposeXor: return float(p * restB + q * restA);
        default: return p + q;
    }
}
template <> float composedAlpha(int op, float a, float b) {
    // Alpha follows the colour formula with itself as the colour. Adding 6 picks the premultiplied
    // form, which keeps a from being multiplied by a. Atop is taken out because a * b + b * (1 -
    // a) need not round to b.
    return op % 6 == ovkComposeAtop ? b : composedColour(op % 6 + 6, a, a, b, b);
}

template <class F> void forEveryOperator(F check) {
    for (int op = ovkComposeOver; op <= ovkComposePlusPremul; ++op) {
        SCOPED_TRACE("operator " + std::to_string(op));
        check(op);
        // An ASSERT leaves only the function it stands in, so the loop has to look for the failure
        // itself to stop at the first bad operator.
        if (testing::Test::HasFatalFailure()) return;
    }
}

template <class T> using Composition = OvkResult (*)(const T*, int, const T*, int, T*, int, OvkSize2D, OvkComposeOp);
template <class T>
using ConstantComposition = OvkResult (*)(const T*, int, T, const T*, int, T, T*, int, OvkSize2D, OvkComposeOp);

// These images hold nothing but alphas, one to a pixel, so both sources and the result are single
// channels.
template <class T> void checkAlphas(Composition<T> f) {
    forEveryOperator([=](int op) {
        checkImages(
            f, C1, [=](T a, T b) { return composedAlpha(op, a, b); }, op);
    });
}

// Pixels that each have an alpha in their fourth channel.
template <class T> void checkPixels(Composition<T> f) {
    forEveryOperator([=](int op) {
        forManyShapes(C4, [=](int elements, OvkSize2D roi, int padding) {
            const Picture<T> a(elements, roi.height, padding), b(elements, roi.height, padding);
            const auto check = [&](const Picture<T>& first, const Picture<T>& dst) {
                ASSERT_EQ(f(first, first.step, b, b.step, dst, dst.step, roi, op), ovkOk);
                for (int y = 0; y < roi.height; ++y)
                    for (int x = 0; x < elements; ++x) {
                        // x | 3 is the alpha of the pixel that element x belongs to: 4, 5 and 6
                        // all lead to 7. Rows hold whole pixels of four, so it stays inside the
                        // row.
                        const T alphaA = a.at(x | 3, y), alphaB = b.at(x | 3, y);
                        const T wanted = x % 4 == 3 ? composedAlpha(op, alphaA, alphaB)
                                                    : composedColour(op, a.at(x, y), alphaA, b.at(x, y), alphaB);
                        // The unary plus in the message prints bytes as numbers, not as
                        // characters.
                        ASSERT_PRED2(same<T>, dst.at(x, y), wanted)
                            << "element " << x << ", " << y << ": " << +a.at(x, y) << " of " << +alphaA << " and "
                            << +b.at(x, y) << " of " << +alphaB;
                    }
            };
            // The call in place gets a copy, because the expected values are still read from a
            // afterwards. The separate result has twice the padding, so a function that mixes up
            // the steps of source and destination shows.
            const Picture<T> result(elements, roi.height, 2 * padding), inPlace(elements, roi.height, padding);
            inPlace.copyFrom(a);
            check(a, result);
            check(inPlace, inPlace);
        });
    });
}

template <class T> void checkConstant(ConstantComposition<T> f, Layout layout) {
    forEveryOperator([=](int op) {
        for (int i = 0; i < 4; ++i) {
            // Four random pairs of alphas for each operator. The alphas belong to the whole image,
            // so the model treats a fourth channel that is composed like any colour.
            const T alphaA = randomElement<T>(), alphaB = randomElement<T>();
            const auto call = [=](auto& a, auto& b, auto& dst, OvkSize2D roi) {
                return f(a, a.step, alphaA, b, b.step, alphaB, dst, dst.step, roi, op);
            };
            checkPixels<T, T, T>(layout, call, [=](T a, T b) { return composedColour(op, a, alphaA, b, alphaB); });
        }
    });
}

// Planes give what interleaved pixels give, apart and in the place of a source.
template <class T, class Compose, class ComposePlanes> void checkPlanes(Compose compose, ComposePlanes composePlanes) {
    forEveryOperator([=](int op) {
        forManyShapes(C4, [=](int elements, OvkSize2D roi, int padding) {
            const Picture<T> a(elements, roi.height), b(elements, roi.height, padding), dst(elements, roi.height);
            const Planes<T> planesA(a), planesB(b), planesDst(dst);
            const auto check = [&](const Picture<T>& pixels, const Planes<T>& planes) {
                // The same operator runs on pixels and on planes, and the results must agree
                // exactly, in the fourth channel too.
                ASSERT_EQ(compose(a, b, pixels, roi, op), ovkOk);
                ASSERT_EQ(composePlanes(planesA, planesB, planes, roi, op), ovkOk);
                for (int y = 0; y < roi.height; ++y)
                    for (int x = 0; x < elements; ++x)
                        ASSERT_EQ(planes.at(x, y), pixels.at(x, y)) << "element " << x << ", " << y;
            };
            check(dst, planesDst);
            // This run writes over b and its planes, so nothing that needs them may follow.
            check(b, planesB);
        });
    });
}
// T(-1) is the highest value of these unsigned types, so the constant alphas are a third and a
// fifth of opaque: 85 and 51 for bytes.
#define CHECK_PLANES(type, T)                                                                                        \
    checkPlanes<T>([](auto& a, auto& b, auto& dst, OvkSize2D roi,                                                    \
                      int op) { return ovkiAlphaComp_##type##_AC4R(a, a.step, b, b.step, dst, dst.step, roi, op); }, \
                   [](auto& a, auto& b, auto& dst, OvkSize2D roi, int op) {                                          \
                       return ovkiAlphaComp_##type##_AP4R(a, a.step, b, b.step, dst, dst.step, roi, op);             \
                   });                                                                                               \
    checkPlanes<T>(                                                                                                  \
        [](auto& a, auto& b, auto& dst, OvkSize2D roi, int op) {                                                     \
            return ovkiAlphaCompC_##type##_AC4R(a, a.step, T(-1) / 3, b, b.step, T(-1) / 5, dst, dst.step, roi, op); \
        },                                                                                                           \
        [](auto& a, auto& b, auto& dst, OvkSize2D roi, int op) {                                                     \
            return ovkiAlphaCompC_##type##_AP4R(a, a.step, T(-1) / 3, b, b.step, T(-1) / 5, dst, dst.step, roi, op); \
        })

// The element type appears twice, as the part of the function names and as the C++ type, and the
// two must agree.
#define CHECK(type, T)                           \
    checkAlphas<T>(ovkiAlphaComp_##type##_AC1R); \
    checkPixels<T>(ovkiAlphaComp_##type##_AC4R); \
    checkConstant<T>(ovkiAlphaCompC_##type##_C1R, C1)
#define CHECK_LAYOUTS(type, T)                         \
    CHECK(type, T);                                    \
    checkConstant<T>(ovkiAlphaCompC_##type##_C3R, C3); \
    checkConstant<T>(ovkiAlphaCompC_##type##_C4R, C4); \
    checkConstant<T>(ovkiAlphaCompC_##type##_AC4R, AC4)

TEST(Compose, Planes) {
    CHECK_PLANES(8u, uint8_t);
    CHECK_PLANES(16u, uint16_t);
}
TEST(Compose, UnsignedBytes) { CHECK_LAYOUTS(8u, uint8_t); }
TEST(Compose, UnsignedWords) { CHECK_LAYOUTS(16u, uint16_t); }
TEST(Compose, SignedBytes) { CHECK(8s, int8_t); }
TEST(Compose, SignedWords) { CHECK(16s, int16_t); }
TEST(Compose, SignedLongs) { CHECK(32s, int32_t); }
TEST(Compose, UnsignedLongs) { CHECK(32u, uint32_t); }
TEST(Compose, Floats) { CHECK(32f, float); }

// Each share of the lowest value is rounded down, which must not bring their sum round to the highest.
TEST(Compose, TheLowestValueOverItself) {
    for (int alpha = 0; alpha <= 127; ++alpha)
        for (int op : {ovkComposeOver, ovkComposeAtop}) {
            // At alpha 64 the shares are -8192 / 127, down to -65, and -128 * 63 / 127, down to
            // -64. Their sum of -129 would wrap to 127 in a byte, and has to be held at -128.
            const int8_t colour = -128, a[] = {-128, 0, 127, int8_t(alpha)}, b[] = {-128, 0, 127, 127};
            int8_t composed, pixel[4];
            ASSERT_EQ(ovkiAlphaCompC_8s_C1R(&colour, 1, alpha, &colour, 1, 127, &composed, 1, {1, 1}, op), ovkOk);
            ASSERT_EQ(ovkiAlphaComp_8s_AC4R(a, 4, b, 4, pixel, 4, {1, 1}, op), ovkOk);
            EXPECT_EQ(composed, -128);
            EXPECT_EQ(pixel[0], -128);
        }
}

// What In and Out don't need of a second image, and Atop of a first one, may lie in memory that can't be read.
TEST(Compose, ReadsOnlyWhatItNeeds) {
    // A read from this address ends the test with a fault, so that the call returns at all is the
    // main check.
    const auto* unreadable = (const uint8_t*)64;
    uint8_t image[40] = {}, alpha[40] = {}, dst[40];
    for (int op : {ovkComposeIn, ovkComposeOut, ovkComposeInPremul, ovkComposeOutPremul})
        for (int width : {3, 40}) {
            // The alphas are constants here, so nothing of the second image is needed.
            EXPECT_EQ(ovkiAlphaCompC_8u_C1R(image, 40, 9, unreadable, 40, 9, dst, 40, {width, 1}, op), ovkOk);
            // With an alpha for each pixel, In and Out still need that of b: its three colour
            // planes are unreadable, its fourth is not.
            const uint8_t *const a[] = {image, image, image, alpha}, *const b[] = {unreadable, unreadable, unreadable,
                                                                                   alpha};
            uint8_t* const planes[] = {dst, dst, dst, dst};
            EXPECT_EQ(ovkiAlphaComp_8u_AP4R(a, 40, b, 40, planes, 40, {width, 1}, op), ovkOk);
            // The alpha of Atop is that of b, which leaves the first image unread.
            EXPECT_EQ(ovkiAlphaComp_8u_AC1R(unreadable, 40, alpha, 40, dst, 40, {width, 1}, ovkComposeAtop), ovkOk);
        }
}

TEST(Compose, ChecksTheOperatorLast) {
    uint8_t pixel = 7;
    uint8_t *const planes[] = {&pixel, &pixel, &pixel, &pixel}, *const missing[] = {&pixel, &pixel, &pixel, nullptr};
    // Both neighbours of the valid range from 0 to 11, and the ends of int.
    for (int op : {-1, 12, INT_MIN, INT_MAX}) {
        EXPECT_EQ(ovkiAlphaComp_8u_AC1R(&pixel, 1, &pixel, 1, &pixel, 1, {0, 1}, op), ovkErrSize);
        EXPECT_EQ(ovkiAlphaComp_8u_AC1R(&pixel, 1, &pixel, 1, &pixel, 1, {1, 1}, op), ovkErrComposeOp);
        // One missing plane out of four is found even before the width of 0.
        EXPECT_EQ(ovkiAlphaCompC_8u_AP4R(planes, 1, 0, missing, 1, 0, planes, 1, {0, 1}, op), ovkErrNullPointer);
        EXPECT_EQ(ovkiAlphaCompC_8u_AP4R(planes, 1, 0, planes, 1, 0, planes, 1, {1, 1}, op), ovkErrComposeOp);
    }
    // None of the refused calls has written to the destination.
    EXPECT_EQ(pixel, 7);
}

}  // namespace
