/*
 * Checks the functions that stretch 8-bit values over the range of another type and back. For
 * integers, check covers the way up and both precisions of the way down, with the type's own
 * limits as the range. For floats the caller gives the range, so further tests cover ranges far
 * from zero, values outside the range and NaN. The last test fixes the order of error checks under
 * several rounding modes.
 */
#include <tmmintrin.h>

#include <cfloat>

#include "tests/kit/pixels.h"

namespace {

// A double holds the limits of 32-bit integers exactly, and their difference cannot overflow.
template <class T> constexpr double lowest = std::numeric_limits<T>::min();
template <class T> constexpr double highest = std::numeric_limits<T>::max();

template <class D> using Up = OvkResult (*)(const uint8_t*, int, D*, int, OvkSize2D);
template <class S> using Down = OvkResult (*)(const S*, int, uint8_t*, int, OvkSize2D, OvkPrecisionHint);

template <class T> void check(Layout layout, Up<T> up, Down<T> down) {
    SCOPED_TRACE("channels " + std::to_string(layout.channels));
    // The factor is whole for all three types; for 16u it is 65535 / 255 = 257, so 255 gives
    // exactly 65535.
    checkImages(up, layout, [](uint8_t x) { return lowest<T> + x * ((highest<T> - lowest<T>) / 255); });
    // For 16u, 128 gives 0.498 and so 0, while 129 gives 0.502 and so 1.
    const auto nearest = [](T x) { return std::nearbyint((x - lowest<T>)*255 / (highest<T> - lowest<T>)); };
    checkImages(down, layout, nearest, ovkPreferAccuracy);
    // The fast way rounds down the centred value times 255 / 256, but in steps of its own.
    constexpr int bits = 8 * sizeof(T);
    // For 16u, 65535 is centred to 32767; less 127 that is 32640, which shifts to 127 and gives
    // 255. For 0, -32640 shifts down to -128 and gives 0.
    const auto fast = [](T x) {
        const int64_t centred = int64_t(x) - int64_t((lowest<T> + highest<T> + 1) / 2);
        return 128 + ((centred - (centred >> 8)) >> (bits - 8));
    };
    checkImages(down, layout, fast, ovkPreferSpeed);
    // A hint of 7 has to act like ovkPreferSpeed.
    checkImages(down, layout, fast, 7);
}

#define EVERY_LAYOUT(type)                                         \
    check(C1, ovkiScale_8u##type##_C1R, ovkiScale_##type##8u_C1R); \
    check(C3, ovkiScale_8u##type##_C3R, ovkiScale_##type##8u_C3R); \
    check(C4, ovkiScale_8u##type##_C4R, ovkiScale_##type##8u_C4R); \
    check(AC4, ovkiScale_8u##type##_AC4R, ovkiScale_##type##8u_AC4R)

TEST(ScaleRanges, Integers) {
    EVERY_LAYOUT(16u);
    EVERY_LAYOUT(16s);
    EVERY_LAYOUT(32s);
}

TEST(ScaleRanges, Floats) {
    const float low = -300, high = 500.5f;
    const auto up = [=](uint8_t x) {
        // Dividing first and keeping every step in float matters, since another order could round
        // the last bit differently.
        const float step = (high - low) / 255, product = x * step;
        return product + low;
    };
    checkImages(ovkiScale_8u32f_C1R, C1, up, low, high);
    checkImages(ovkiScale_8u32f_C3R, C3, up, low, high);
    checkImages(ovkiScale_8u32f_C4R, C4, up, low, high);
    checkImages(ovkiScale_8u32f_AC4R, AC4, up, low, high);
    const auto down = [=](float x) {
        // Clamping comes first, so values outside end at 0 or 255. For 100 the product is about
        // 31.86 and the offset 95.57, together 127.42, which gives 127.
        const float scale = 255 / (high - low), offset = 0 - scale * low, product = std::clamp(x, low, high) * scale;
        return std::nearbyint(product + offset);
    };
    checkImages(ovkiScale_32f8u_C1R, C1, down, low, high);
    checkImages(ovkiScale_32f8u_C3R, C3, down, low, high);
    checkImages(ovkiScale_32f8u_C4R, C4, down, low, high);
    checkImages(ovkiScale_32f8u_AC4R, AC4, down, low, high);
}

TEST(ScaleRanges, FloatsInARangeFarFromZero) {
    for (const float low : {1e7f, 101325.f, -828263200.f, 16450.f}) {
        // The range is just two float steps wide, so middle lies at 127.5 and rounds to 128. From
        // 1e7 the products would be near 1.3e9, where floats are 128 apart, too coarse for a
        // product plus an offset.
        const float middle = std::nextafter(low, INFINITY), high = middle + (middle - low);
        const float source[] = {-INFINITY, low, middle, high, INFINITY, NAN};
        uint8_t result[6];
        ASSERT_EQ(ovkiScale_32f8u_C1R(source, sizeof source, result, 6, {6, 1}, low, high), ovkOk);
        EXPECT_EQ(std::vector(result, result + 6), (std::vector<uint8_t>{0, 0, 128, 255, 255, 255})) << low;
    }
}

TEST(ScaleRanges, FloatsOutsideTheRange) {
    const float source[] = {-1, 0, 0.5f, 1, 2, NAN, INFINITY, -INFINITY};
    uint8_t result[8];
    ASSERT_EQ(ovkiScale_32f8u_C1R(source, sizeof source, result, 8, {8, 1}, 0, 1), ovkOk);
    EXPECT_EQ(std::vector(result, result + 8), (std::vector<uint8_t>{0, 0, 128, 255, 255, 255, 255, 0}));
    // With NaN as the lower end every value becomes 0, even the infinities and NaN, which gave 255
    // just before.
    ASSERT_EQ(ovkiScale_32f8u_C1R(source, sizeof source, result, 8, {8, 1}, NAN, 1), ovkOk);
    EXPECT_EQ(std::vector(result, result + 8), std::vector<uint8_t>(8));
}

TEST(ScaleRanges, OrderOfChecks) {
    uint8_t byte;
    const float number = 0;
    const unsigned control = _mm_getcsr();
    _mm_setcsr(0x1F80 | _MM_ROUND_UP);
    // An empty range and a reversed one are both refused, before the null pointers and the zero
    // size.
    for (const float high : {1.f, 0.f}) {
        EXPECT_EQ(ovkiScale_32f8u_C1R(nullptr, 0, nullptr, 0, {0, 0}, 1, high), ovkErrScaleRange);
        EXPECT_EQ(ovkiScale_8u32f_C1R(nullptr, 0, nullptr, 0, {0, 0}, 1, high), ovkErrScaleRange);
    }
    // The width of the first range overflows to infinity, except when rounding down, where it
    // becomes FLT_MAX. The answer must not depend on that.
    for (const unsigned mode : {_MM_ROUND_NEAREST, _MM_ROUND_DOWN, _MM_ROUND_UP}) {  // a range beyond all floats
        _mm_setcsr(0x1F80 | mode);
        EXPECT_EQ(ovkiScale_32f8u_C1R(&number, 4, &byte, 1, {1, 1}, -FLT_MAX, FLT_MAX), ovkErrScaleRange);
        EXPECT_EQ(ovkiScale_8u32f_C1R(nullptr, 0, nullptr, 0, {0, 0}, 0, INFINITY), ovkErrScaleRange);
        EXPECT_EQ(ovkiScale_8u32f_C1R(nullptr, 0, nullptr, 0, {0, 0}, 0, FLT_MAX), ovkErrNullPointer);
    }
    // A NaN bound passes the range check, so the pointers are the next thing to be refused.
    EXPECT_EQ(ovkiScale_8u32f_C1R(nullptr, 0, nullptr, 0, {0, 0}, NAN, 1), ovkErrNullPointer);
    EXPECT_EQ(ovkiScale_32f8u_C1R(&number, 0, &byte, 0, {0, 1}, 0, 1), ovkErrSize);
    EXPECT_EQ(ovkiScale_32f8u_C1R(&number, 0, &byte, 1, {1, 1}, 0, 1), ovkErrStep);
    // The loop ended with rounding up, and the functions must have left that in place.
    EXPECT_EQ(_mm_getcsr() & _MM_ROUND_MASK, unsigned(_MM_ROUND_UP));
    _mm_setcsr(control);
}

}  // namespace
