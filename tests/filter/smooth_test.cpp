/*
 * Checks the smoothing, Laplace, high-pass and sharpening filters. Integer filters are compared
 * with a Mask, whose exact sum is divided and rounded once. Float filters need models that repeat
 * each addition in order, built on columnsFirst, addRows or carriedSum and varying with the layout
 * and the place in the row. Further tests run bright images under a downward rounding mode and fix
 * the order of the argument checks.
 */
#include <xmmintrin.h>

#include <array>

#include "maskmodel.h"
#include "tests/kit/nomemory.h"

namespace {

using namespace named;

Mask symmetric(const std::vector<int>& outer, const std::vector<int>& inner, const std::vector<int>& middle,
               int divisor) {
    Mask mask{{}, divisor};
    for (const auto& row : {outer, inner, middle, inner, outer})
        mask.weights.insert(mask.weights.end(), row.begin(), row.end());
    return mask;
}
const Mask gauss3{{1, 2, 1, 2, 4, 2, 1, 2, 1}, 16};
// The rows add up to 30, 128, 255, 128 and 30, together 571, so a flat image keeps its value.
const Mask gauss5 = symmetric({2, 7, 12, 7, 2}, {7, 31, 52, 31, 7}, {12, 52, 127, 52, 12}, 571);
// Parentheses matter: std::vector(9, 1) has nine ones, while braces would give the two elements 9
// and 1.
const Mask lowpass3{std::vector(9, 1), 9}, lowpass5{std::vector(25, 1), 25};
// The weights of laplace3 add up to 0 and those of sharpen to its divisor 8, so a flat image
// becomes 0 or stays as it is.
const Mask laplace3{{-1, -1, -1, -1, 8, -1, -1, -1, -1}}, sharpen{{-1, -1, -1, -1, 16, -1, -1, -1, -1}, 8};
const Mask laplace5 = symmetric({-1, -3, -4, -3, -1}, {-3, 0, 6, 0, -3}, {-4, 6, 20, 6, -4}, 1);
const Mask hipass5 = symmetric(std::vector(5, -1), std::vector(5, -1), {-1, -1, 24, -1, -1}, 1);

#define CHECK(name, mask, layout)                                    \
    {                                                                \
        SCOPED_TRACE(#name " " #layout " " #mask);                   \
        checkIntegers(ovkiFilter##name##_##layout##R, layout, mask); \
    }
// The layout stays the last parameter, because EACH_LAYOUT supplies it behind the other arguments.
#define CHECK_BOTH(name, small, large, layout) CHECK(name, small, layout) CHECK(name, large, layout)
#define CHECK_LOWPASS(name)                  \
    CHECK_BOTH(name, lowpass3, lowpass5, C1) \
    CHECK_BOTH(name, lowpass3, lowpass5, C3) CHECK_BOTH(name, lowpass3, lowpass5, AC4)

TEST(Smooth, Integers) {
    EACH_LAYOUT(CHECK_BOTH, Gauss_8u, gauss3, gauss5);
    EACH_LAYOUT(CHECK_BOTH, Gauss_16u, gauss3, gauss5);
    EACH_LAYOUT(CHECK_BOTH, Gauss_16s, gauss3, gauss5);
    CHECK_LOWPASS(Lowpass_8u);
    CHECK_LOWPASS(Lowpass_16u);
    CHECK_LOWPASS(Lowpass_16s);
    EACH_LAYOUT(CHECK_BOTH, Laplace_8u, laplace3, laplace5);
    EACH_LAYOUT(CHECK_BOTH, Laplace_16s, laplace3, laplace5);
    CHECK_BOTH(Laplace_8u16s, laplace3, laplace5, C1);
    CHECK_BOTH(Laplace_8s16s, laplace3, laplace5, C1);
    EACH_LAYOUT(CHECK_BOTH, Hipass_8u, laplace3, hipass5);
    EACH_LAYOUT(CHECK_BOTH, Hipass_16s, laplace3, hipass5);
    EACH_LAYOUT(CHECK, Sharpen_8u, sharpen);
    EACH_LAYOUT(CHECK, Sharpen_16s, sharpen);
}

// Bright images have the sums in which a division by a product is first wrong.
template <class T, class Filter> void checkQuotients(Filter filter, const Mask& mask) {
    const Footprint<T> src(C1, {400, 100}, {5, 5});
    // The spread grows downwards: bytes of row 0 are 254 or 255, lower rows reach further down.
    // For 16 bits a full sum is 571 * 65535 = 37420485, too large for a float to hold exactly.
    fill(src, [](int, int y) { return std::numeric_limits<T>::max() - randomBelow(2 + y); });
    const auto roundingDown = [&](auto... arguments) {
        // The mode is set inside the wrapper, around the filter alone, so the model does not run
        // under it. The check after the call demands that the filter leaves the caller's mode in
        // place.
        const CallersMode down(FE_DOWNWARD);
        const OvkResult result = filter(arguments..., ovkMaskW5H5);
        EXPECT_EQ(_mm_getcsr() & _MM_ROUND_MASK, unsigned{_MM_ROUND_DOWN});
        return result;
    };
    checkWindows<T>(src, roundingDown, [&](const auto& window) { return mask.of<T>(window); });
}

TEST(Smooth, LargeSumsAreRoundedToNearestInEveryMode) {
    checkQuotients<uint8_t>(ovkiFilterGauss_8u_C1R, gauss5);
    checkQuotients<uint16_t>(ovkiFilterGauss_16u_C1R, gauss5);
    checkQuotients<int16_t>(ovkiFilterGauss_16s_C1R, gauss5);
    checkQuotients<uint8_t>(ovkiFilterLowpass_8u_C1R, lowpass5);
    checkQuotients<uint16_t>(ovkiFilterLowpass_16u_C1R, lowpass5);
}

float lessTheBox(const FloatWindow& window, float weight) {
    // The box includes the centre, so a weight of 9 leaves 8 for it, as in laplace3, and 17 leaves
    // 16, as in sharpen.
    return columnsFirst(window, 3, ones, [&](Line x) {
        const float s = weight * window(1, 1), l = x[0], m = x[1], r = x[2];
        // Once single and group have returned below, a false isFirst can only mean the second
        // half.
        const bool isFirst = placeOf(window) == Place::firstHalf;
        if (window.layout.channels == 1 || placeOf(window) == Place::single) return s - l - m - r;
        if (placeOf(window) == Place::group) return s - (l + m + r);
        if (window.layout.channels == 3) return isFirst ? s - (l + m) - r : s - l - m - r;
        if (window.layout.keepsAlpha) return isFirst ? s - l - (m + r) : s - (l + m) - r;
        return isFirst ? s - (l + (m + r)) : s - (l + m + r);
    });
}

// shares(e, o, m) gives what a row adds as the outer, the inner and the middle one.
float addRows(const FloatWindow& window, auto shares) {
    const auto row = [&](int y) {
        return shares(window(0, y) + window(4, y), window(1, y) + window(3, y), window(2, y));
    };
    // Rows 0 and 4 take the outer share, 1 and 3 the inner one, which mirrors the mask from top to
    // bottom.
    return row(0)[0] + row(1)[1] + row(2)[2] + row(3)[1] + row(4)[0];
}
float gauss5Of(const FloatWindow& window) {
    const auto shares = [](float e, float o, float m) {
        return std::array{e + e + o * 7 + m * 12, e * 7 + o * 31 + m * 52, e * 12 + o * 52 + m * 127};
    };
    return addRows(window, shares) * (1.f / 571);
}
float laplace5Of(const FloatWindow& window) {
    return addRows(window, [&](float e, float o, float m) {
        // The parts rebuild the weights of laplace5 from multiples of 3: inner is 6m - 3e, and the
        // middle row is 20m + 6o - 4e in all three bracketings.
        const float n = 0 - e, m3 = m * 3, o3 = o * 3, inner = m3 + m3 + n * 3;
        if (window.layout.channels == 1) return std::array{n - o3 - m * 4, inner, m3 * 4 + m * 8 + (o3 * 2 + n * 4)};
        if (window.layout.channels == 3)
            return std::array{n - o3 - (m3 + m), inner, m3 * 4 + (m3 + m) * 2 + (o3 * 2 + (n * 3 + n))};
        return std::array{n - o3 - m - m3, inner, n * 3 + n + o3 * 2 + m * 20};
    });
}

float carriedSum(const FloatWindow& window) {
    const auto q = [&](int column) {
        const auto at = [&](int y) { return window(column, y - window.y); };
        float sum = at(0) + at(1) + at(2) + at(3) + at(4);
        // The sum starts at the top of the region and moves down, dropping one row and taking in
        // the next, so the rounding errors of all rows above are carried along. For window.y = 2
        // it covers rows 0 to 4, 1 to 5 and 2 to 6.
        for (int y = 0; y < window.y; ++y) sum = sum - at(y) + at(y + 5);
        return sum;
    };
    if (window.layout.channels == 4) {
        // Four channels carry the sum along the row as well, from the first pixel on: element 9
        // belongs to pixel 2, so first is -2.
        const int first = -window.x / 4;
        float sum = q(first) + q(first + 1) + q(first + 2) + q(first + 3) + q(first + 4);
        for (int column = first; column < 0; ++column) sum = sum - q(column) + q(column + 5);
        return sum;
    }
    const Place place = placeOf(window);
    if (window.layout.channels == 1 && place != Place::single) return q(0) + q(4) + (q(1) + q(2)) + q(3);
    if (window.layout.channels == 1 || place == Place::secondHalf) return q(0) + q(1) + q(2) + q(3) + q(4);
    if (place == Place::firstHalf) return q(0) + q(2) + q(1) + q(3) + q(4);
    // A rest above 4 means that a group of four comes before the single elements; without one they
    // use the order of the last line.
    if (place == Place::single && window.length % 8 > 4) return q(0) + q(1) + q(2) + q(4) + q(3);
    return q(0) + q(2) + q(1) + q(4) + q(3);
}

// The model is an expression in w that becomes the body of a lambda without captures, so it cannot
// use local variables.
#define CHECK_FLOATS(name, size, model, layout)                                                                    \
    {                                                                                                              \
        SCOPED_TRACE(#name " " #layout " " #size);                                                                 \
        checkFloats(ovkiFilter##name##_32f_##layout##R, layout, size, [](const FloatWindow& w) { return model; }); \
    }
#define CHECK_LOWPASS_OF_FLOATS(layout)                                               \
    CHECK_FLOATS(Lowpass, 3, columnsFirst(w, 3, ones, onesAt(w)) * (1.f / 9), layout) \
    CHECK_FLOATS(Lowpass, 5, carriedSum(w) * 0.04f, layout)

TEST(Smooth, FloatsAreAddedInTheirOrder) {
    EACH_LAYOUT(CHECK_FLOATS, Gauss, 3, columnsFirst(w, 3, smooth, smoothAt(w)) / 16);
    EACH_LAYOUT(CHECK_FLOATS, Gauss, 5, gauss5Of(w));
    EACH_LAYOUT(CHECK_FLOATS, Laplace, 3, lessTheBox(w, 9));
    EACH_LAYOUT(CHECK_FLOATS, Laplace, 5, laplace5Of(w));
    EACH_LAYOUT(CHECK_FLOATS, Hipass, 3, lessTheBox(w, 9));
    // Taking the whole box from 25 times the centre leaves the weight 24 of hipass5.
    EACH_LAYOUT(CHECK_FLOATS, Hipass, 5, 25 * w(2, 2) - carriedSum(w));
    EACH_LAYOUT(CHECK_FLOATS, Sharpen, 3, lessTheBox(w, 17) / 8);
    CHECK_LOWPASS_OF_FLOATS(C1);
    CHECK_LOWPASS_OF_FLOATS(C3);
    CHECK_LOWPASS_OF_FLOATS(AC4);
}

TEST(Smooth, Statuses) {
    float image[25] = {}, out = 7;
    // The mask size 44 is wrong in the first four calls, but it is reported last, after pointer,
    // size and step.
    EXPECT_EQ(ovkiFilterGauss_32f_C1R(image + 12, 0, nullptr, 4, {0, 1}, 44), ovkErrNullPointer);
    EXPECT_EQ(ovkiFilterGauss_32f_C1R(image + 12, 0, &out, 4, {0, 1}, 44), ovkErrSize);
    EXPECT_EQ(ovkiFilterGauss_32f_C1R(image + 12, 0, &out, 4, {1, 1}, 44), ovkErrStep);
    EXPECT_EQ(ovkiFilterGauss_32f_C1R(image + 12, 20, &out, 4, {1, 1}, 44), ovkErrMaskSize);
    const NoMemory none;
    // All arguments are valid here, so the status shows that this filter needs memory of its own;
    // out must stay untouched.
    EXPECT_EQ(ovkiFilterLowpass_32f_C1R(image + 12, 20, &out, 4, {1, 1}, ovkMaskW5H5), ovkErrNoMemory);
    EXPECT_EQ(out, 7);
}

}  // namespace
