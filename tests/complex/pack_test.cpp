/*
 * Converts between packed spectra and full complex images and compares both directions with the
 * model's unpacked(). Unpacking is checked for every complex value; packing starts from complex
 * values made out of a known packed picture and has to give that picture back. A spectrum of four
 * by four written out by hand pins the layout itself, independently of the model.
 */
#include "tests/complex/model.h"

namespace {

using namespace model;

template <class T> T asElement(Number<T> x) {
    // The conjugate of a lowest integer doesn't fit its type: -(-32768) is 32768 for int16_t, so
    // integers go through held() first.
    if constexpr (std::is_integral_v<T>) return held<T>(x);
    else return x;
}

template <class T, class Z> void checkUnpacking(OvkResult (*f)(const T*, OvkSize2D, int, Z*, int)) {
    forManySpectra([&](OvkSize2D size) {
        const Picture<T> src(size.width, size.height, 1), dst(2 * size.width, size.height, 3);
        ASSERT_EQ(f(src, size, src.step, (Z*)(T*)dst, dst.step), ovkOk);
        for (int v = 0; v < size.height; ++v)
            for (int x = 0; x < dst.width; ++x) {
                // One complex value covers two elements of dst, so x / 2 is its column, and odd x
                // are imaginary parts.
                const auto wanted = unpacked(src, 1, 0, x / 2, v);
                ASSERT_PRED2(same<T>, dst.at(x, v), asElement<T>(x % 2 ? wanted.im : wanted.re)) << x << ", " << v;
            }
    });
}

TEST(Pack, UnpacksAllValues) {
    checkUnpacking(ovkiPackToCplxExtend_32f32fc_C1R);
    checkUnpacking(ovkiPackToCplxExtend_32s32sc_C1R);
}

template <class T, class Z> void checkPacking(OvkResult (*f)(const Z*, int, OvkSize2D, T*, int), int channels) {
    forManySpectra([&](OvkSize2D size) {
        const int len = size.width * channels;
        const Picture<T> wanted(len, size.height), src(2 * len, size.height, 1), dst(len, size.height, 3);
        for (int v = 0; v < size.height; ++v)
            for (int i = 0; i < (size.width / 2 + 1) * channels; ++i) {  // the other half stays random
                const auto z = unpacked(wanted, channels, i % channels, i / channels, v);
                src.at(2 * i, v) = asElement<T>(z.re), src.at(2 * i + 1, v) = asElement<T>(z.im);
            }
        ASSERT_EQ(f((Z*)(T*)src, src.step, size, dst, dst.step), ovkOk);
        compare(
            C1, dst, dst, [](T x) { return x; }, same<T>, wanted);
    });
}

TEST(Pack, PackingIsTheWayBack) {
    checkPacking(ovkiCplxExtendToPack_16sc16s_C1R, 1), checkPacking(ovkiCplxExtendToPack_16sc16s_C3R, 3);
    checkPacking(ovkiCplxExtendToPack_32sc32s_C1R, 1), checkPacking(ovkiCplxExtendToPack_32sc32s_C3R, 3);
    checkPacking(ovkiCplxExtendToPack_32fc32f_C1R, 1), checkPacking(ovkiCplxExtendToPack_32fc32f_C3R, 3);
}

TEST(Pack, TheLayoutOfFourByFour) {
    Ovk16sc spectrum[16];
    for (int16_t i = 0; i < 16; ++i) spectrum[i] = {i, int16_t(-i)};
    std::vector<int16_t> packed(16);
    EXPECT_EQ(ovkiCplxExtendToPack_16sc16s_C1R(spectrum, 16, {4, 4}, packed.data(), 8), ovkOk);
    // Element i is i - i*i', with i' the imaginary unit, so a negative number marks an imaginary
    // part. The first column reads 0, 4, -4, 8: the real part of row 0, both parts of row 1, the
    // real part of row 2. The last column does the same with 2, 6, -6, 10, and the columns between
    // hold pairs such as 5, -5.
    EXPECT_EQ(packed, (std::vector<int16_t>{0, 1, -1, 2, 4, 5, -5, 6, -4, 9, -9, -6, 8, 13, -13, 10}));
    // The step of 0 is wrong too, yet the size is reported: the order is the reverse of that of
    // the MulPack functions.
    EXPECT_EQ(ovkiCplxExtendToPack_16sc16s_C1R(spectrum, 0, {0, 4}, packed.data(), 8), ovkErrSize);
    EXPECT_EQ(ovkiCplxExtendToPack_16sc16s_C1R(spectrum, 0, {4, 4}, packed.data(), 8), ovkErrStep);
}

}  // namespace
