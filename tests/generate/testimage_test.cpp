/*
 * Compares the drawn test images, ramps and rings, with formulas evaluated pixel by pixel.
 * checkDrawn runs a drawing call over many shapes and asks a value function for each expected
 * pixel, while alpha must keep its old content. Ramps have to match exactly, but rings may differ
 * by one because they depend on the sine in use. Further tests cover large coordinates, rounding
 * modes, overlapping rows and the order of the checks.
 */
#include <numbers>

#include "frame/rounding.h"
#include "tests/kit/cachesize.h"
#include "tests/kit/nomemory.h"

namespace {

// Checks call(image, step, roi), which gives every channel of a pixel value(x, y, roi).
template <class T, class Call, class Value, class Equal>
void checkDrawn(Layout layout, Call call, Value value, Equal equal) {
    forManyShapes(layout, [&](int elements, OvkSize2D roi, int padding) {
        // The copy is taken before the call, as the only record of the alpha values that have to
        // survive.
        const Picture<T> image(elements, roi.height, padding), old(elements, roi.height);
        old.copyFrom(image);
        ASSERT_EQ(call(image, image.step, roi), ovkOk);
        for (int y = 0; y < roi.height; ++y)
            for (int x = 0; x < elements; ++x) {
                const bool isAlpha = layout.keepsAlpha && x % 4 == 3;
                const T wanted = isAlpha ? old.at(x, y) : value(x / layout.channels, y, roi);
                ASSERT_PRED2(equal, image.at(x, y), wanted)
                    << "element " << x << ", " << y << " of " << roi.width << " x " << roi.height;
            }
    });
}

// A number of single precision as an element of the image.
template <class T> T element(float v) {
    using Limits = std::numeric_limits<T>;
    if constexpr (std::is_same_v<T, float>) return v;
    // Not-a-number has to be caught first, since it fails both comparisons below and its
    // conversion to an integer is undefined.
    if (std::isnan(v)) return sizeof(T) == 4 ? Limits::min() : 0;
    if (v >= Limits::max() - 0.5) return Limits::max();
    if (v < Limits::min()) return Limits::min();
    // Halves go away from zero, and the sum itself is rounded to single precision. So 0.49999997f
    // + 0.5f becomes 1, and 8388609 becomes 8388610.
    return T(v > 0 ? v + 0.5f : v - 0.5f);
}

template <class T> void checkRamp(Layout layout, OvkResult (*f)(T*, int, OvkSize2D, float, float, OvkRampAxis)) {
    // The pairs are offset and slope. They include halves, sums that round up, values beyond the
    // integer types, an infinite slope and an offset that is not a number.
    const float infinite = INFINITY,
                numbers[][2] = {{10, 20},         {0, 0.5f},          {0, -0.5f},    {254.5f, 0},
                                {0.49999997f, 0}, {8388609, 1},       {-3e9f, 1e8f}, {126.5f, -1.5f},
                                {3e9f, 0},        {-40000, 123.456f}, {1, infinite}, {NAN, 1}};
    for (const auto& [first, rise] : numbers)
        for (OvkRampAxis axis : {ovkRampAlongX, ovkRampAlongY, ovkRampAlongXY}) {
            const float offset = first, slope = rise;
            SCOPED_TRACE("axis " + std::to_string(axis) + ", " + std::to_string(offset) + " + t * " +
                         std::to_string(slope));
            const auto call = [&](T* image, int step, OvkSize2D roi) {
                return f(image, step, roi, offset, slope, axis);
            };
            const auto value = [&](int x, int y, OvkSize2D) {
                const float t = axis == ovkRampAlongX ? x : axis == ovkRampAlongY ? y : x * y;
                // The first row of floats is the offset itself.
                if (std::is_same_v<T, float> && layout.channels == 1 && axis == ovkRampAlongY && y == 0)
                    return T(offset);
                // With an infinite slope, t = 0 gives not-a-number here, which is why the row that
                // equals the offset is handled before.
                return element<T>(t * slope + offset);
            };
            checkDrawn<T>(layout, call, value, same<T>);
        }
}

// sin(pi r^2 / (2 height)), spread over the range of the type.
template <class T> T ring(int x, int y, OvkSize2D roi) {
    const double dx = x - 0.5 * (roi.width - 1), dy = y - 0.5 * (roi.height - 1);
    const double sine = std::sin((dx * dx + dy * dy) * (2 * std::numbers::pi) / (4 * roi.height));
    if (std::is_same_v<T, float>) return T((sine + 1) * 0.49999);
    // Staying just below a power of two keeps the cut-off result in range. For uint8_t, half is
    // 127.99999, so a sine of 1 gives 255.99998 and then 255.
    const double half = std::ldexp(1, 8 * sizeof(T) - 1) - 0.00001;
    return T(std::is_signed_v<T> ? sine * half : (sine + 1) * half);
}
// Another sine may end up on the other side of an integer.
template <class T> bool close(T a, T b) { return std::abs(double(a) - b) <= (std::is_same_v<T, float> ? 1e-7 : 1); }

#define CHECK(type, T, layout)                                                          \
    {                                                                                   \
        SCOPED_TRACE(#type "_" #layout);                                                \
        checkRamp<T>(layout, ovkiImageRamp_##type##_##layout##R);                       \
        checkDrawn<T>(layout, ovkiImageJaehne_##type##_##layout##R, ring<T>, close<T>); \
    }

TEST(TestImage, Bytes) {
    EACH_LAYOUT(CHECK, 8u, uint8_t);
    EACH_LAYOUT(CHECK, 8s, int8_t);
}
TEST(TestImage, Words) {
    EACH_LAYOUT(CHECK, 16u, uint16_t);
    EACH_LAYOUT(CHECK, 16s, int16_t);
}
TEST(TestImage, LongWords) {
    EACH_LAYOUT(CHECK, 32s, int32_t);
    EACH_LAYOUT(CHECK, 32f, float);
}

TEST(TestImage, RingsInNumbers) {
    uint8_t image[9];
    ASSERT_EQ(ovkiImageJaehne_8u_C1R(image, 3, {3, 3}), ovkOk);
    // In the corner r^2 is 2, the sine of pi / 3 is 0.866, and 1.866 * 128 is cut off to 238. The
    // centre has a sine of 0 and gives 127.
    EXPECT_EQ(std::vector<int>(image, image + 5), (std::vector<int>{238, 191, 238, 191, 127}));
    int8_t row[5];
    ASSERT_EQ(ovkiImageJaehne_8s_C1R(row, 5, {5, 1}), ovkOk);
    EXPECT_EQ(std::vector<int>(row, row + 5), (std::vector<int>{0, 127, 0, 127, 0}));
}

TEST(TestImage, RingsFarFromTheCentre) {
    const OvkSize2D roi{262144, 1};
    const Picture<int32_t> row(roi.width, 1);
    ASSERT_EQ(ovkiImageJaehne_32s_C1R(row, row.step, roi), ovkOk);
    // At the ends the angle is about 2.7e10, where neighbouring doubles lie 2^-18 apart. One such
    // step can move the result by up to 2^31 / 2^18 = 8192, far more than close allows.
    for (int x = 0; x < roi.width; ++x) ASSERT_PRED2(close<int32_t>, row.at(x, 0), ring<int32_t>(x, 0, roi)) << x;
}

TEST(TestImage, RingsKeepTheirDigitsUnderADirectedRoundingMode) {
    const OvkSize2D roi{640, 480};
    const Picture<int32_t> image(roi.width, roi.height);
    // The object lives to the end of the test, so the expected values are computed during its
    // lifetime too.
    const ovk::RoundingMode mode(ovk::RoundingMode::up);
    ASSERT_EQ(ovkiImageJaehne_32s_C1R(image, image.step, roi), ovkOk);
    int different = 0;
    for (int y = 0; y < roi.height; ++y)
        for (int x = 0; x < roi.width; ++x) different += image.at(x, y) != ring<int32_t>(x, y, roi);
    EXPECT_LE(different, 8);  // a value next to a whole number may fall to either side, in all its mirror images
}

TEST(TestImage, LaterRowsOverwriteEarlierOnes) {
    uint8_t rows[5][6], overlapping[14], expected[14];
    ASSERT_EQ(ovkiImageJaehne_8u_C1R(rows[0], 6, {6, 5}), ovkOk);
    ASSERT_EQ(ovkiImageJaehne_8u_C1R(overlapping, 2, {6, 5}), ovkOk);
    // With a step of 2 bytes, each row covers the last four bytes of the row before. Copying from
    // the top down leaves the same bytes as drawing in that order, and 4 * 2 + 6 = 14 bytes hold
    // everything.
    for (int y = 0; y < 5; ++y) std::copy_n(rows[y], 6, expected + 2 * y);
    EXPECT_TRUE(std::equal(expected, expected + 14, overlapping));
}

TEST(TestImage, ColumnsThatNoFloatHolds) {
    // A step of one float shifts each of the four rows by one element, so three more than the
    // width are enough.
    std::vector<float> row((1 << 24) + 2 + 3);
    ASSERT_EQ(ovkiImageRamp_32f_C1R(row.data(), 4, {(1 << 24) + 2, 4}, 0, 1, ovkRampAlongXY), ovkOk);
    // The product 50331651 rounds to 50331652. Converting the column to float first would lose its
    // last 1 and give 50331648.
    EXPECT_EQ(row[3 + (1 << 24) + 1], float(3 * ((1 << 24) + 1)));
}

TEST(TestImage, RampsPastTheCache) {
    const auto ramp = [](auto& dst) {
        return ovkiImageRamp_32f_C1R(dst, dst.step, {5000, 30}, 10, 0.5f, ovkRampAlongXY);
    };
    checkPastCache<float>(5000, 30, ramp);
}

TEST(TestImage, ChecksTheStepFirst) {
    uint16_t image[] = {7, 7, 7, 7};
    EXPECT_EQ(ovkiImageRamp_16u_C1R(image, 0, {0, 1}, 0, 0, ovkRampAlongX), ovkErrStep);
    EXPECT_EQ(ovkiImageJaehne_16u_C1R(image, -2, {0, 1}), ovkErrStep);
    // An axis of 3 is accepted but draws nothing, so the 7 stays where a ramp would have written
    // 0.
    EXPECT_EQ(ovkiImageRamp_16u_C1R(image, 2, {2, 1}, 0, 0, 3), ovkOk);
    EXPECT_EQ(image[0], 7);
    // 5 bytes count as two elements of 2 bytes, so the second row starts at image[2] with the
    // offset 1.
    EXPECT_EQ(ovkiImageRamp_16u_C1R(image, 5, {2, 2}, 1, 1, ovkRampAlongX), ovkOk);  // a step of two elements
    EXPECT_EQ(image[2], 1);
    const NoMemory none;
    EXPECT_EQ(ovkiImageRamp_16u_C1R(image, 8, {4, 1}, 0, 0, ovkRampAlongX), ovkErrNoMemory);
    // A ramp would have written 0 here, so the failed call has left the image as it was.
    EXPECT_EQ(image[0], 1);
}

}  // namespace
