// How exact the functions of a row are is tested in polarrows_test.cpp.
#include "frame/rounding.h"
#include "tests/complex/model.h"

namespace {

using namespace model;

// The macros below paste these names into those of the functions under test, so they have to be
// spelled as they are there.
enum Kind { Magnitude, Phase };

// Integer magnitudes have to match exactly after scaling, while phases may lie anywhere between
// two scaled bounds. The assertions are fatal but leave only this function, which is why callers
// wrap it in ASSERT_NO_FATAL_FAILURE.
template <class T> void expectResult(T found, Kind kind, Value<Number<T>> z, int scaleFactor) {
    const double re = z.re, im = z.im, magnitude = std::sqrt(re * re + im * im);
    // Zero needs its own case, since atan2(0, -0.0) is pi and not 0.
    const double phase = magnitude == 0 ? 0 : std::atan2(im, re);
    if constexpr (std::is_floating_point_v<T>) {
        if (kind == Magnitude) ASSERT_EQ(found, std::sqrt(z.re * z.re + z.im * z.im));
        else ASSERT_NEAR(found, phase, 5e-7) << re << " + i " << im;
    } else if (kind == Magnitude) {
        ASSERT_EQ(found, scaled<T>(magnitude, scaleFactor)) << re << " + i " << im << ", " << scaleFactor;
    } else {
        // Whole radians are allowed a rough phase. At scale factor 0 a phase of 0.45 gives bounds
        // of 0.3788 and 0.5212, so both 0 and 1 pass, but for a phase of 1 only 1 does. A phase of
        // exactly 0 has no leeway.
        const double error = phase == 0 ? 0 : scaleFactor == 0 ? 0.0712 : 5e-7;
        ASSERT_GE(found, scaled<T>(phase - error, scaleFactor)) << re << " + i " << im << ", " << scaleFactor;
        ASSERT_LE(found, scaled<T>(phase + error, scaleFactor)) << re << " + i " << im << ", " << scaleFactor;
    }
}

// The pack Scale is one int for functions with a scale factor and empty for the float ones, so one
// check serves both.
template <class Z, class T, class... Scale>
void check(OvkResult (*f)(const Z*, int, T*, int, OvkSize2D, Scale...), Kind kind, int channels) {
    for (int s : scaleFactorsOf<T>())
        for (int width : {2, 43}) {
            const Picture<T> src(2 * width * channels, 2), dst(width * channels, 2);
            ASSERT_EQ(callScaled(f, s, (Z*)(T*)src, src.step, dst, dst.step, OvkSize2D{width, 2}), ovkOk);
            for (int y = 0; y < 2; ++y)
                for (int i = 0; i < dst.width; ++i)
                    ASSERT_NO_FATAL_FAILURE(expectResult(dst.at(i, y), kind, elementAt(src, i, y), s));
        }
}

template <class T, class... Scale>
void checkPacked(OvkResult (*f)(const T*, int, T*, int, OvkSize2D, Scale...), Kind kind, int channels) {
    // Both factors keep results within int16_t: the largest magnitude, 46341, is halved to 23170,
    // and pi * 2^12 is 12868.
    const int scaleFactor = kind == Magnitude ? 1 : -12;
    forManySpectra([&](OvkSize2D size) {
        const Picture<T> src(size.width * channels, size.height, 1), dst(size.width * channels, size.height, 3);
        ASSERT_EQ(callScaled(f, scaleFactor, src, src.step, dst, dst.step, size), ovkOk);
        for (int v = 0; v < size.height; ++v)
            for (int i = 0; i < dst.width; ++i) {
                auto z = unpacked(src, channels, i % channels, i / channels, v);
                // Unpacking can turn an imaginary part of -32768 into 32768. Phases are expected
                // from the value limited to 32767, magnitudes from the unlimited one.
                if (kind == Phase) z.im = std::min<Number<T>>(z.im, std::numeric_limits<T>::max());
                ASSERT_NO_FATAL_FAILURE(expectResult(dst.at(i, v), kind, z, scaleFactor)) << i << ", " << v;
            }
    });
}

// Sfs is left empty for float functions, which pastes nothing after _C1R or _C3R.
#define BOTH_LAYOUTS(check, kind, name, Sfs) \
    check(ovki##kind##name##_C1R##Sfs, kind, 1), check(ovki##kind##name##_C3R##Sfs, kind, 3)
#define BOTH_KINDS(check, name, Sfs) BOTH_LAYOUTS(check, Magnitude, name, Sfs), BOTH_LAYOUTS(check, Phase, name, Sfs)

TEST(PolarImages, MagnitudesAndPhases) {
    BOTH_KINDS(check, _16sc16s, Sfs);
    BOTH_KINDS(check, _16uc16u, Sfs);
    BOTH_KINDS(check, _32sc32s, Sfs);
    BOTH_KINDS(check, _32fc32f, );
}

TEST(PolarImages, PackedSpectra) {
    BOTH_KINDS(checkPacked, Pack_16s, Sfs);
    BOTH_KINDS(checkPacked, Pack_32s, Sfs);
    BOTH_KINDS(checkPacked, Pack_32f, );
}

TEST(PolarImages, UnsignedRowsEndWithTruePhases) {
    const std::vector<Ovk16uc> src(12, {1000, 500});
    std::vector<uint16_t> dst(12);
    ovkiPhase_16uc16u_C3RSfs(src.data(), 24, dst.data(), 12, {2, 2}, 0);
    // The phase of 1000 + 500i is 0.4636, whose nearest integer is 0. Each row has six elements:
    // the first four come out as the rough 1, the two left over as the true 0. Both lie within the
    // leeway of expectResult().
    EXPECT_EQ(dst, (std::vector<uint16_t>{1, 1, 1, 1, 0, 0, 1, 1, 1, 1, 0, 0}));
}

TEST(PolarImages, MagnitudesIgnoreTheRoundingMode) {
    const Ovk16uc src = {3, 0};
    uint16_t dst;
    const ovk::RoundingMode mode(ovk::RoundingMode::down);
    ovkiMagnitude_16uc16u_C1RSfs(&src, 4, &dst, 2, {1, 1}, 1);
    // The magnitude 3 halved is 1.5, which rounds to 2; rounding down would give 1.
    EXPECT_EQ(dst, 2);
}

TEST(PolarImages, WholeRightAnglesAndVanishingPhasesIgnoreTheRoundingMode) {
    const Ovk16sc src[] = {{0, 7}, {0, -7}};
    // Five elements make a block of four and one left over, the two cases that the test of
    // unsigned rows tells apart.
    const std::vector<Ovk16uc> upright(5, {0, 7});
    std::vector<int16_t> dst(2);
    std::vector<uint16_t> unsignedDst(5);
    for (const auto field : {ovk::RoundingMode::down, ovk::RoundingMode::up})
        for (const auto& [scaleFactor, wanted] : {std::pair<int, int16_t>{0, 2}, {3, 0}}) {
            const ovk::RoundingMode mode(field);
            ovkiPhase_16sc16s_C1RSfs(src, 8, dst.data(), 4, {2, 1}, scaleFactor);
            ovkiPhase_16uc16u_C1RSfs(upright.data(), 20, unsignedDst.data(), 10, {5, 1}, scaleFactor);
            EXPECT_EQ(dst, (std::vector{wanted, int16_t(-wanted)}));
            EXPECT_EQ(unsignedDst, std::vector<uint16_t>(5, wanted));
        }
}

TEST(PolarImages, PhasesOfManyPlacesHaveAllTheirDigits) {
    const Picture<int32_t> src(2 * 50000, 1), dst(50000, 1);
    // At scale factor -30 a unit is about 1e-9 radians, finer than a float phase resolves, and the
    // results must equal rounded double phases. Phases from 2 radians on reach 2^31 and leave the
    // range of int32_t, hence held() below.
    ASSERT_EQ(ovkiPhase_32sc32s_C1RSfs((Ovk32sc*)(int32_t*)src, src.step, dst, dst.step, {dst.width, 1}, -30), ovkOk);
    for (int x = 0; x < dst.width; ++x)
        ASSERT_EQ(dst.at(x, 0), held<int32_t>(std::round(std::atan2(src.at(2 * x + 1, 0), src.at(2 * x, 0)) * 0x1p30)));
}

TEST(PolarImages, MirroredPhasesAreThoseOfTheUnpackedValues) {
    const float special[] = {0, -0.f, 1, -1, 1e-45f, 3e38f, INFINITY, -INFINITY, NAN};
    for (float re : special)
        for (float im : special) {
            // A packed row of three holds a real value and one complex value; the third value is
            // the conjugate of the second.
            const float spectrum[] = {1, re, im};
            Ovk32fc values[3];
            float found[3], wanted[3];
            ovkiPhasePack_32f_C1R(spectrum, 12, found, 12, {3, 1});
            ovkiPackToCplxExtend_32f32fc_C1R(spectrum, {3, 1}, 12, values, 24);
            ovkiPhase_32fc32f_C1R(values, 24, wanted, 12, {3, 1});
            // Comparing bytes tells 0 from -0 and lets equal NaNs match, neither of which == would
            // do.
            EXPECT_EQ(std::memcmp(found, wanted, sizeof found), 0) << re << " + i " << im;
        }
}

// call(magnitudes, phases, step, roi, dst, dstStep)
template <class Z, class Call> void checkCartesian(const Call& call, int channels, int fractionBits, double tolerance) {
    using T = decltype(Z::re);
    // Magnitudes and phases get the same padding because the functions take a single step for
    // both.
    const Picture<T> magnitudes(19 * channels, 2, 1), phases(19 * channels, 2, 1), dst(2 * 19 * channels, 2);
    ASSERT_EQ(call(magnitudes, phases, phases.step, OvkSize2D{19, 2}, (Z*)(T*)dst, dst.step), ovkOk);
    for (int y = 0; y < 2; ++y)
        for (int x = 0; x < dst.width; ++x) {
            // Phases are fixed-point radians: with 13 fraction bits, 25736 stands for 25736 / 8192
            // = 3.1416.
            const double angle = std::ldexp((double)phases.at(x / 2, y), -fractionBits);
            const double wanted = magnitudes.at(x / 2, y) * (x % 2 ? std::sin(angle) : std::cos(angle));
            // Only the upper end needs a limit: -32768 times a cosine of -1 is 32768, but no
            // product falls below -32768.
            ASSERT_NEAR(dst.at(x, y), std::min<double>(wanted, std::numeric_limits<T>::max()), tolerance) << x;
        }
}
template <class T, class Z>
void checkFixedPoint(OvkResult (*f)(const T*, const T*, int, int, OvkSize2D, Z*, int), int channels) {
    constexpr int bits = 8 * sizeof(T);
    // Three bits remain above the fraction, so phases reach from -4 to 4 radians and cover the
    // whole circle. The lambda slips the fraction bits in between the step and the size.
    checkCartesian<Z>([=](const T* magnitude, const T* phase, int step,
                          auto... rest) { return f(magnitude, phase, step, bits - 3, rest...); },
                      channels, bits - 3, 0.51);
    const T src[3] = {};
    Z dst[3];
    // Fraction bits are valid from 0 to one less than the width of the type, so 0 to 15 for
    // int16_t.
    for (int fractionBits : {-1, 0, bits - 1, bits})
        EXPECT_EQ(f(src, src, 1, fractionBits, {1, 1}, dst, 1),
                  fractionBits < 0 || fractionBits == bits ? ovkErrSize : ovkOk);
    // Here the fraction bits are wrong too, but the step is reported first.
    EXPECT_EQ(f(src, src, 0, bits, {1, 1}, dst, 1), ovkErrStep);
}

TEST(PolarImages, ToCartesian) {
    checkFixedPoint(ovkiPolarToCart_16sc_C1R, 1), checkFixedPoint(ovkiPolarToCart_16sc_C3R, 3);
    checkFixedPoint(ovkiPolarToCart_32sc_C1R, 1), checkFixedPoint(ovkiPolarToCart_32sc_C3R, 3);
    checkCartesian<Ovk32fc>(ovkiPolarToCart_32fc_C1R, 1, 0, 1e-3);
    checkCartesian<Ovk32fc>(ovkiPolarToCart_32fc_C3R, 3, 0, 1e-3);
    // The planar function wants the size last, so the destination and its step are gathered in a
    // pack and passed before it.
    const auto fromPlanes = [](const float* magnitude, const float* phase, int step, OvkSize2D roi, auto... dst) {
        return ovkiPolarToCart_32f32fc_P2C1R(magnitude, phase, step, dst..., roi);
    };
    checkCartesian<Ovk32fc>(fromPlanes, 1, 0, 1e-3);
}

TEST(PolarImages, TheRoundingModeTurnsNoDirection) {
    const int16_t shorts[] = {1000, 1};
    const int32_t integers[] = {1000, 1};
    const float floats[] = {1000, 1};
    Ovk16sc z16;
    Ovk32sc z32;
    Ovk32fc z;
    const ovk::RoundingMode mode(ovk::RoundingMode::up);
    ovkiPolarToCart_16sc_C1R(shorts, shorts + 1, 2, 0, {1, 1}, &z16, 4);
    ovkiPolarToCart_32sc_C1R(integers, integers + 1, 4, 0, {1, 1}, &z32, 8);
    ovkiPolarToCart_32fc_C1R(floats, floats + 1, 4, {1, 1}, &z, 8);
    // The exact values are 540.30 and 841.47. The mode may round these products up to 541 and 842,
    // but it may not change the angle they come from, as the float results show.
    EXPECT_TRUE(z16.re == 541 && z16.im == 842) << z16.re << " + i " << z16.im;
    EXPECT_TRUE(z32.re == 541 && z32.im == 842) << z32.re << " + i " << z32.im;
    EXPECT_NEAR(z.re, 540.3023, 1e-3);
    EXPECT_NEAR(z.im, 841.4710, 1e-3);
}

}  // namespace
