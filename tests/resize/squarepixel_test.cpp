/*
 * Checks the resize by factors, element by element, against a slow model that spells out sums and
 * roundings. checkCase() finds where each destination pixel falls in the source, takes the taps
 * for that place and works out the wanted value, then compares the whole picture, including the
 * pixels that must stay as they were. Planar calls are compared with interleaved ones, and
 * checkRing() covers the two flags for faded edges. The other tests pin the filter formulas, the
 * order of the argument checks, extreme mappings, buffer sizes and destination rectangles.
 */
#include <climits>
#include <optional>

#include "resampling.h"
#include "tests/kit/contents.h"
#include "tests/kit/planes.h"
#include "vector/cubic.h"
#include "vector/lanczos.h"

namespace {
using namespace resampling;

template <class T>
using Resize = OvkResult (*)(const T*, OvkSize2D, int, OvkRect2D, T*, int, OvkRect2D, double, double, double, double,
                             OvkInterpolation, uint8_t*);

// `src` is the size of the image in pixels, and the source region may reach past it. With
// `bottomUp` the call gets the last row and a negative step, so row 0 of the image is the last one
// in memory.
struct Case {
    OvkSize2D src;
    OvkRect2D srcRoi, dstRoi;
    double xFactor, yFactor, xShift = 0, yShift = 0;
    bool bottomUp = false;
};
constexpr OvkRect2D everything{0, 0, INT_MAX, INT_MAX};
// Some images are too small for a filter on purpose: 5 x 9 has too few columns for the six taps of
// Lanczos, and 9 x 3 too few rows for the four of a cubic. Some destinations are larger than the
// result, such as 640 columns for 900 * 0.7 = 630, so that untouched pixels remain.
constexpr Case cases[] = {
    {{7, 6}, everything, {0, 0, 27, 21}, 3.3, 2.9, 1.2, 0.7},
    {{40, 30}, everything, {0, 0, 28, 21}, 0.7, 0.7, 0, 0, true},
    {{30, 8}, everything, {0, 0, 32, 9}, 1, 1, 0.5},  // many sums are halves
    {{30, 20}, {4, 3, 19, 30}, {2, 1, 30, 22}, 1.3, 1.1, -1.4, -0.25},
    {{30, 20}, everything, {9, 5, 11, 7}, 1.3, 0.9},
    {{5, 9}, everything, {0, 0, 12, 14}, 2.1, 1.4},
    {{9, 3}, everything, {0, 0, 12, 8}, 1.2, 2.5},
    {{1, 1}, everything, {0, 0, 5, 4}, 3.5, 3},
    {{900, 6}, everything, {0, 0, 640, 3}, 0.7, 0.5},
    {{70, 9}, everything, {0, 0, 35, 5}, 0.5, 0.5},
    {{400, 60}, everything, {0, 0, 21, 7}, 0.05, 0.11},
};

template <class T, class Call> void withBuffer(const Case& c, int channels, OvkInterpolation word, const Call& call) {
    int size = 0;
    // The size is asked for the whole image instead of the case's own region, which can be as
    // large as INT_MAX.
    const OvkRect2D srcRoi{0, 0, c.src.width, c.src.height};
    // Any status from 0 up is accepted for the size, but the resize itself has to return ovkOk.
    ASSERT_GE(
        (sizeof(T) == 8 ? ovkiResizeGetBufSize_64f : ovkiResizeGetBufSize)(srcRoi, c.dstRoi, channels, word, &size), 0);
    ASSERT_EQ(call(ExactMemory(size)), ovkOk);
}

template <class T>
void run(Resize<T> resize, Layout layout, const Case& c, OvkInterpolation word, const Picture<T>& src,
         const Picture<T>& dst) {
    withBuffer<T>(c, layout.channels, word, [&](uint8_t* buffer) {
        // The destination pointer is the picture's origin, not the corner of the region, which the
        // call finds from `dstRoi`.
        return resize(&src.at(0, c.bottomUp ? src.height - 1 : 0), c.src, c.bottomUp ? -src.step : src.step, c.srcRoi,
                      dst, dst.step, c.dstRoi, c.xFactor, c.yFactor, c.xShift, c.yShift, word, buffer);
    });
}

template <class T> T halvesAway(double x) {
    // Slightly more than a half is added, so 2.5 gives 3, -2.5 gives -3, and a sum that rounding
    // left just below a half still goes outwards.
    if constexpr (std::is_integral_v<T>) return held<T>(std::trunc(x + std::copysign(0.5000001, x)));
    else return T(x);
}

// The model takes the library's filters, which a test of their own holds against the formulas.
template <class Real> Taps<Real> modelTaps(OvkInterpolation method, int i, double factor, double shift, int length) {
    // Lanczos has to be asked for first, and the cubics are the other values from ovkInterpCubic
    // up. Nearest gets two taps here, which are replaced by one pixel at the end.
    const int count = method == ovkInterpLanczos ? 6 : method >= ovkInterpCubic ? 4 : 2;
    // Multiplying by the reciprocal can differ from a division in the last bit, so the form of
    // this expression matters to an exact comparison.
    const double product = (i + 0.5) * (1 / factor);
    // For a factor of 3.3 and a shift of 1.2, pixel 4 lies at 4.5 / 3.3 - 1.2 / 3.3 - 0.5 = 0.5,
    // halfway between source pixels 0 and 1.
    Taps<Real> taps = tapsAt<Real>(product + (-shift / factor - 0.5), count, 0, length - 1, [=](Real t, Real* weights) {
        if (count == 4) ovk::cubicWeights(t, weights, [=](double a) { return ovk::cubicOf(method, a); });
        if (count == 6) ovk::lanczosWeights(t, weights);
    });
    // A centre on the border of two pixels takes the lower one: at a factor of 0.5 without a
    // shift, pixel 0 lands on 1, and the small subtraction makes that pixel 0.
    if (method == ovkInterpNearest) taps.pixels = {int(product - shift / factor - 1e-10)};
    return taps;
}

template <class T, class Real, class Sample>
T modelElement(const Taps<Real>& x, const Taps<Real>& y, const Sample& sample) {
    // Both directions come from the same method, so the number of taps in `x` holds for `y` too.
    const bool inRim = x.inRim() || y.inRim(), six = x.pixels.size() == 6;
    if (x.pixels.size() == 1) return sample(x.pixels[0], y.pixels[0]);
    if (x.pixels.size() == 2) {
        const Real value = linear<T>(x, y, sample);
        // In the rim the value is in units of 1/16384, and adding 8192 rounds it to nearest: 9.5
        // is 155648, which gives 163840 / 16384 = 10. Elsewhere the fraction is simply cut off.
        if (sizeof(T) == 1) return inRim ? (int(value) + 8192) / 16384 : value;
        // The constant is a float just above one half, so halves of either sign go away from zero
        // when the conversion cuts the fraction.
        return inRim || !std::is_integral_v<T> ? halvesAway<T>(value) : T(value + std::copysign(0x1.000004p-1f, value));
    }
    if (inRim) {
        // Floating-point sums depend on the order of the additions, so the rim and the inside are
        // given their own orders.
        const char* const alongRow = !y.inRim() ? "merged" : six ? "012345" : "2130";
        return halvesAway<T>(convolve(x, y, alongRow, y.cutAtStart ? "merged" : six ? "012345" : "0123", sample));
    }
    const char* const pairs = six ? "(01)(23)(45)" : "(01)(23)";
    const Real sum = convolve(x, y, pairs, pairs, sample);
    // Inside, nearbyint() sends halves to the even neighbour in the default rounding mode, so 2.5
    // gives 2 and halvesAway() has nothing left to round. In the rim the same sum gives 3.
    return halvesAway<T>(std::is_integral_v<T> ? std::nearbyint(sum) : sum);
}

// Subtracts instead of adding x and width, which could overflow for a region as wide as INT_MAX.
bool holds(OvkRect2D r, int x, int y) { return x >= r.x && y >= r.y && x - r.x < r.width && y - r.y < r.height; }

template <class T> void checkCase(Resize<T> resize, Layout layout, const Case& c, OvkInterpolation method) {
    // The pictures start at the origin and not at the region, so writes to the left of it or above
    // it are found.
    const int n = layout.channels, width = c.dstRoi.x + c.dstRoi.width, height = c.dstRoi.y + c.dstRoi.height;
    const Picture<T> src(c.src.width * n, c.src.height), dst(width * n, height, 2), old(width * n, height);
    old.copyFrom(dst);
    // Infinity times 0 is NaN, whereas a tap that is left out adds nothing.
    if constexpr (std::is_floating_point_v<T>)
        src.at(0, src.height / 2) = INFINITY;  // tells a tap of weight 0 from none
    run(resize, layout, c, method, src, dst);

    OvkRect2D cut = c.srcRoi, covered;
    // Cuts the region to the image: rows 3 to 32 of an image of 20 rows become 17 rows from row 3.
    cut.width = std::min(cut.width, c.src.width - cut.x), cut.height = std::min(cut.height, c.src.height - cut.y);
    ASSERT_EQ(ovkiGetResizeRect(cut, &covered, c.xFactor, c.yFactor, c.xShift, c.yShift, method), ovkOk);
    const int smallest = std::min(c.src.width, c.src.height);
    // Has to follow the resize and the rectangle, which get the method as asked for. The two lines
    // work as a chain: Lanczos on 3 rows first becomes cubic and then linear.
    if (method == ovkInterpLanczos && smallest < 6) method = ovkInterpCubic;
    if (method >= ovkInterpCubic && smallest < 4) method = ovkInterpLinear;
    for (int y = 0; y < height; ++y) {
        const auto ys = modelTaps<RealOf<T>>(method, y, c.yFactor, c.yShift, c.src.height);
        for (int x = 0; x < width; ++x) {
            // The taps are limited by the whole image, not by the source region, so pixels outside
            // the region still count towards the result.
            const auto xs = modelTaps<RealOf<T>>(method, x, c.xFactor, c.xShift, c.src.width);
            for (int k = 0; k < n; ++k) {
                const auto sample = [&](int i, int j) {
                    return src.at(i * n + k, c.bottomUp ? src.height - 1 - j : j);
                };
                // Three things keep an element as it was: lying outside the mapped source region,
                // outside the destination region, or in a channel that isn't a colour.
                const bool isWritten = holds(covered, x, y) && holds(c.dstRoi, x, y) && k < layout.colours();
                const T wanted = isWritten ? modelElement<T>(xs, ys, sample) : old.at(x * n + k, y);
                ASSERT_PRED2(same<T>, dst.at(x * n + k, y), wanted) << "at " << x << ", " << y;
            }
        }
    }
}

// The region covers x from 1.25 to 8.5 and y from 0.75 to 5.625, so its weights are exact.
template <class T> void checkRing(Resize<T> resize, Layout layout, OvkInterpolation flag) {
    using Real = RealOf<T>;
    // The ends are 1.25 + 4 * 1.8125 = 8.5 and 0.75 + 3 * 1.625 = 5.625.
    const Case c{{4, 3}, everything, {0, 0, 10, 7}, 1.8125, 1.625, 1.25, 0.75};
    const int n = layout.channels;
    const Picture<T> src(4 * n, 3), dst(10 * n, 7), plain(10 * n, 7), old(10 * n, 7);
    old.copyFrom(dst);
    run(resize, layout, c, ovkInterpLinear, src, plain);
    run(resize, layout, c, ovkInterpLinear | flag, src, dst);
    // The share of each column and row that the region covers. A corner gets the product, such as
    // 0.75 * 0.25 = 0.1875 at column 1 of row 0.
    const double across[] = {0, 0.75, 1, 1, 1, 1, 1, 1, 0.5, 0}, down[] = {0.25, 1, 1, 1, 1, 0.625, 0};
    for (int y = 0; y < 7; ++y)
        for (int i = 0; i < 10 * n; ++i) {
            const Real w = across[i / n] * down[y], before = old.at(i, y);
            // A partly covered pixel takes its colour from the nearest one that is covered in
            // full, in columns 2 to 7 and rows 1 to 4.
            const Real neighbour = plain.at(std::clamp(i / n, 2, 7) * n + i % n, std::clamp(y, 1, 4));
            // With a neighbour of 200, an old value of 100 and a weight of 0.75, the smooth edge
            // gives 175 and the subpixel edge 150. Full weight is kept apart because taking
            // `before` away and adding it again could round.
            const Real value =
                w == 1 || flag == ovkInterpSubpixelEdge ? neighbour * w : before + (neighbour - before) * w;
            const bool isWritten = w > 0 && i % n < layout.colours();
            ASSERT_EQ(dst.at(i, y), isWritten ? halvesAway<T>(value) : old.at(i, y)) << "at " << i << ", " << y;
        }
}

TEST(ResizeByFactors, WhatEndsOnAPixelButForRoundingHasNoRing) {
    // The regions go from 0 to 100 and from 3 to 103.
    for (const double shift : {0, 3})
        for (int width = 1; width < 400; ++width) {
            const Picture<uint8_t> src(width, 1), dst(110, 1);
            fill(src, 100), fill(dst, 255);
            // 100.0 / width * width may miss 100 by a rounding error. Taken at its word, that
            // would leave a sliver of a pixel at the end, which this flag would darken from 255 to
            // almost 0.
            const Case c{{width, 1}, everything, {0, 0, 110, 1}, 100.0 / width, 1, shift};
            run(ovkiResizeSqrPixel_8u_C1R, C1, c, ovkInterpLinear | ovkInterpSubpixelEdge, src, dst);
            for (int x = 0; x < 110; ++x)
                ASSERT_EQ(dst.at(x, 0), x >= shift && x < shift + 100 ? 100 : 255) << x << " of " << width;
        }
}

template <class T> void check(Resize<T> resize, Layout layout) {
    // Must stay a reference into `cases`, as the case's number is worked out from its address.
    // That number also picks one of four cubics, so each of them gets at least two cases.
    for (const Case& c : cases)
        for (const int method : std::array<int, 4>{ovkInterpNearest, ovkInterpLinear,
                                                   ovkInterpCubic + int(&c - cases) % 4, ovkInterpLanczos}) {
            SCOPED_TRACE(testing::Message()
                         << "method " << method << ", C" << layout.channels << ", case " << &c - cases);
            checkCase(resize, layout, c, method);
        }
    checkRing(resize, layout, ovkInterpSmoothEdge);
    checkRing(resize, layout, ovkInterpSubpixelEdge);
}

// Planes give what their channels give side by side.
template <class T, class ResizePlanes> void checkPlanes(ResizePlanes resize, Resize<T> interleaved, Layout layout) {
    const Case& c = cases[0];
    const OvkInterpolation word = ovkInterpLanczos | ovkInterpSmoothEdge;
    const Picture<T> src(4 * c.src.width, c.src.height), dst(4 * c.dstRoi.width, c.dstRoi.height);
    // Built before the interleaved call writes to `dst`, so that both start from the same pixels.
    // The blended edge and the fourth channel of AC4 depend on them.
    const Planes<T> from(src), to(dst);
    run(interleaved, layout, c, word, src, dst);
    // The planar call needs a buffer for the colours only, which is 3 channels where the
    // interleaved layout is AC4.
    withBuffer<T>(c, layout.colours(), word, [&](uint8_t* buffer) {
        return resize((T* const*)from, c.src, from.step, c.srcRoi, to, to.step, c.dstRoi, c.xFactor, c.yFactor,
                      c.xShift, c.yShift, word, buffer);
    });
    for (int y = 0; y < dst.height; ++y)
        for (int x = 0; x < dst.width; ++x) ASSERT_EQ(to.at(x, y), dst.at(x, y));
}

#define CHECK(type, T, L) check<T>(ovkiResizeSqrPixel_##type##_##L##R, L);
#define CHECK_TYPE(type, T)                                                                 \
    EACH_LAYOUT(CHECK, type, T)                                                             \
    checkPlanes<T>(ovkiResizeSqrPixel_##type##_P3R, ovkiResizeSqrPixel_##type##_AC4R, AC4); \
    checkPlanes<T>(ovkiResizeSqrPixel_##type##_P4R, ovkiResizeSqrPixel_##type##_C4R, C4);

TEST(ResizeByFactors, Bytes) { CHECK_TYPE(8u, uint8_t); }
TEST(ResizeByFactors, Words) { CHECK_TYPE(16u, uint16_t); }
TEST(ResizeByFactors, SignedWords) { CHECK_TYPE(16s, int16_t); }
TEST(ResizeByFactors, Floats) { CHECK_TYPE(32f, float); }
TEST(ResizeByFactors, Doubles) { CHECK_TYPE(64f, double); }

TEST(ResizeByFactors, TopCornersOfAFadedEdgeOfDoublesAreMultipliedTwice) {
    // `before` is the part of pixel 0 that the region covers and `behind` that of pixel 2. Going
    // through 2 + shift keeps the rounding of that sum, so the result isn't quite 0.3.
    constexpr double value = 0.9, shift = 0.3, before = 1 - shift, behind = (2 + shift) - 2;
    const Picture<double> src(2, 2), dst(3, 3);
    for (int i = 0; i < 4; ++i) src.at(i % 2, i / 2) = value;
    run(ovkiResizeSqrPixel_64f_C1R, C1, {{2, 2}, everything, {0, 0, 3, 3}, 1, 1, shift, shift},
        ovkInterpNearest | ovkInterpSubpixelEdge, src, dst);
    // Makes sure that the two ways of multiplying differ for these numbers, or the test couldn't
    // tell them apart.
    static_assert(value * before * behind != value * (before * behind) &&
                  value * behind * before != value * (behind * before));
    EXPECT_EQ(dst.at(2, 0), value * before * behind);
    EXPECT_EQ(dst.at(0, 2), value * (behind * before));
}

TEST(ResizeByFactors, StepsAreRoundedDownToWholeElements) {
    const Picture<float> src(7, 6), dst(12, 12), wanted(12, 12);
    // The smooth edge blends with what is there, so both pictures have to start out the same.
    wanted.copyFrom(dst);
    const auto resize = [&](const Picture<float>& to, int extra) {
        // Three extra bytes are less than one float. For the negative step, down means away from
        // zero: -28 + 3 = -25 has to become -28, not -24.
        return ovkiResizeSqrPixel_32f_C1R(&src.at(0, 5), {7, 6}, extra - src.step, everything, to, to.step + extra,
                                          {0, 0, 12, 12}, 1.3, 1.3, 1.5, 2.5, ovkInterpCubic | ovkInterpSmoothEdge,
                                          ExactMemory(8192));
    };
    ASSERT_EQ(resize(wanted, 0), ovkOk);
    ASSERT_EQ(resize(dst, 3), ovkOk);
    for (int y = 0; y < 12; ++y)
        for (int x = 0; x < 12; ++x) ASSERT_PRED2(same<float>, dst.at(x, y), wanted.at(x, y));
}

// The rectangle is the middle row of three, and lies at an odd address.
template <class T> void checkRingAtAnOddStep(Resize<T> resize, OvkInterpolation edge) {
    constexpr int width = 5, rowBytes = width * sizeof(T);
    const Picture<T> src(8, 4), wanted(width, 3);
    const Picture<uint8_t> dst(rowBytes, 3, 1);
    // Copied row by row because the steps differ, and before the first call changes `wanted`.
    for (int y = 0; y < 3; ++y) std::memcpy(&dst.at(0, y), &wanted.at(0, y), rowBytes);
    const Case c{{8, 4}, everything, {0, 0, width, 3}, 0.5, 0.5, 0.3, 0.6};
    run(resize, C1, c, ovkInterpSuper | edge, src, wanted);
    withBuffer<T>(c, 1, ovkInterpSuper | edge, [&](uint8_t* buffer) {
        return resize(src, c.src, src.step, c.srcRoi, (T*)&dst.at(0, 0), dst.step, c.dstRoi, c.xFactor, c.yFactor,
                      c.xShift, c.yShift, ovkInterpSuper | edge, buffer);
    });
    // Compares bytes instead of values, as the rows in `dst` need not be aligned for T.
    for (int y = 0; y < 3; ++y) EXPECT_EQ(std::memcmp(&dst.at(0, y), &wanted.at(0, y), rowBytes), 0) << y;
}

TEST(ResizeByFactors, TheRingAroundMeansTakesAStepThatSplitsAnElement) {
    for (const OvkInterpolation edge : {ovkInterpSmoothEdge, ovkInterpSubpixelEdge}) {
        checkRingAtAnOddStep(ovkiResizeSqrPixel_16u_C1R, edge);
        checkRingAtAnOddStep(ovkiResizeSqrPixel_32f_C1R, edge);
        checkRingAtAnOddStep(ovkiResizeSqrPixel_64f_C1R, edge);
    }
}

// A bright column among dark ones is resized into the filter itself.
template <class T> void checkFilter(Resize<T> resize, OvkInterpolation method, double (*filter)(double), double error) {
    // Six rows are just enough for Lanczos to stay Lanczos, and as all rows are equal the vertical
    // pass changes nothing but rounding. The six dark columns on either side keep the filter clear
    // of the borders.
    const Picture<T> src(13, 6), dst(200, 1);
    fill(src, [](int x, int) { return x == 6; });
    run(resize, C1, {{13, 6}, everything, {0, 0, 200, 1}, 15.4, 1}, method, src, dst);
    // Gives the distance from the bright column's centre at 6.5: pixel 100 lies at 100.5 / 15.4 -
    // 6.5, or about 0.026, close to the peak.
    for (int x = 0; x < 200; ++x) ASSERT_NEAR(dst.at(x, 0), filter((x + 0.5) / 15.4 - 6.5), error) << method;
}

TEST(ResizeByFactors, WeightsFollowTheFormulas) {
    checkFilter(ovkiResizeSqrPixel_64f_C1R, ovkInterpCubic, lagrange, 1e-13);
    checkFilter(
        ovkiResizeSqrPixel_64f_C1R, ovkInterpCubicB1C0, [](double d) { return cubic(d, 1, 0); }, 1e-13);
    checkFilter(
        ovkiResizeSqrPixel_64f_C1R, ovkInterpCubicB0C05, [](double d) { return cubic(d, 0, 0.5); }, 1e-13);
    checkFilter(
        ovkiResizeSqrPixel_64f_C1R, ovkInterpCubicB05C03, [](double d) { return cubic(d, 0.5, 0.3); }, 1e-13);
    checkFilter(
        ovkiResizeSqrPixel_64f_C1R, ovkInterpLanczos, [](double d) { return lanczos(d, 3); }, 1e-13);
    checkFilter(
        ovkiResizeSqrPixel_32f_C1R, ovkInterpLanczos, [](double d) { return lanczos(d, 3); }, 6e-5);
}

// The shift goes to both directions, and so does the factor unless `yFactor` is given.
OvkResult call(OvkRect2D srcRoi, double xFactor, double shift, OvkInterpolation word,
               std::optional<double> yFactor = {}) {
    const Picture<uint8_t> src(8, 8), dst(8, 8);
    return ovkiResizeSqrPixel_8u_C1R(src, {8, 8}, 8, srcRoi, dst, 8, {0, 0, 8, 8}, xFactor, yFactor.value_or(xFactor),
                                     shift, shift, word, ExactMemory(8192));
}

TEST(ResizeByFactors, ChecksInTheirOrder) {
    constexpr OvkRect2D outside{8, 0, 1, 1};
    uint8_t pixel, *const planes[] = {&pixel, &pixel, &pixel, nullptr};
    // Most of these calls are wrong in several ways, and the status tells which check comes first.
    // Here the missing fourth plane wins over the empty sizes.
    EXPECT_EQ(ovkiResizeSqrPixel_8u_P4R(planes, {}, 0, {}, planes, 0, {}, 0, 0, 0, 0, 0, &pixel), ovkErrNullPointer);
    EXPECT_EQ(call({-1, 0, 1, 1}, 0, 0, 3), ovkErrSize);
    for (const double factor : {0.0, double(NAN), double(INFINITY)}) {
        EXPECT_EQ(call(outside, factor, 0, 3), ovkErrResizeFactor);
        EXPECT_EQ(call(outside, 1, 0, 3, factor), ovkErrResizeFactor);
    }
    // A method of 3 is reported before the region outside the image, which on its own is only a
    // warning further down.
    EXPECT_EQ(call(outside, 2, 0, 3), ovkErrInterpolation);
    EXPECT_EQ(call(outside, 2, 0, ovkInterpSuper | ovkInterpSmoothEdge | ovkInterpAntialias), ovkErrInterpolation);
    // Super accepts no enlarging, and the next line shows that one direction is enough to refuse
    // it.
    EXPECT_EQ(call(outside, 2, 0, ovkInterpSuper), ovkErrResizeFactor);
    EXPECT_EQ(call(outside, 1, 0, ovkInterpSuper, 2), ovkErrResizeFactor);
    EXPECT_EQ(call(outside, 2, 0, ovkInterpLinear), ovkWarnSrcRoiOutside);
    // The result spans 0.1 to 0.9. It holds the centre of pixel 0 but covers no pixel in full.
    EXPECT_EQ(call(everything, 0.1, 0.1, ovkInterpLinear | ovkInterpSmoothEdge), ovkWarnNothingToDo);
    EXPECT_EQ(call(everything, 1, 0, ovkInterpNearest | ovkInterpAntialias), ovkWarnAntialiasIgnored);
}

TEST(ResizeByFactors, WildMappingsStayInTheImages) {
    for (const OvkInterpolation method : {ovkInterpNearest, ovkInterpLinear, ovkInterpCubic, ovkInterpLanczos}) {
        for (const double shift : {1e10, -1e10, double(NAN), double(INFINITY)})
            EXPECT_EQ(call(everything, 1, shift, method), ovkWarnNothingToDo);
        // The whole image shrinks to a point within 5e-11 of the centre of pixel 0, which still
        // counts as covered. The reciprocal of the smallest factor is infinite, so positions can't
        // be turned into integers without a limit.
        for (const double factor : {1e-12, 1e-300, 5e-324})
            for (const double shift : {0.5 - 5e-11, 0.5, 0.5 + 5e-11})
                EXPECT_EQ(call(everything, factor, shift, method), ovkOk);
        // The image reaches from -1e300 to 7e300 and so covers the whole destination.
        EXPECT_EQ(call(everything, 1e300, -1e300, method), ovkOk);
    }
}

TEST(ResizeByFactors, BufferSizes) {
    const struct {
        OvkInterpolation word;
        int channels, floats, doubles;
    } examples[] = {{ovkInterpNearest, 4, 720, 720},       {ovkInterpLinear | ovkInterpSmoothEdge, 1, 2768, 4816},
                    {ovkInterpCubicB1C0, 3, 12496, 24272}, {ovkInterpLanczos, 3, 15696, 30672},
                    {ovkInterpSuper, 3, 6160, 12304},      {ovkInterpLinear | ovkInterpAntialias, 1, 24528, 45008}};
    for (const auto& e : examples) {
        int floats = 0, doubles = 0;
        EXPECT_EQ(ovkiResizeGetBufSize({0, 0, 250, 20}, {0, 0, 100, 50}, e.channels, e.word, &floats), ovkOk);
        EXPECT_EQ(ovkiResizeGetBufSize_64f({0, 0, 250, 20}, {0, 0, 100, 50}, e.channels, e.word, &doubles), ovkOk);
        EXPECT_EQ(std::pair(floats, doubles), std::pair(e.floats, e.doubles)) << e.word;
    }
    // The -1 shows whether a failing call writes the size: a wrong channel count or method leaves
    // it alone, while a size that is too large sets it to 0.
    int size = -1;
    EXPECT_EQ(ovkiResizeGetBufSize(everything, everything, 2, 3, &size), ovkErrChannelCount);
    EXPECT_EQ(ovkiResizeGetBufSize(everything, everything, 1, 3, &size), ovkErrInterpolation);
    EXPECT_EQ(size, -1);
    EXPECT_EQ(ovkiResizeGetBufSize(everything, {0, 0, 1 << 30, 1}, 1, ovkInterpNearest, &size), ovkErrSize);
    EXPECT_EQ(size, 0);
}

TEST(ResizeByFactors, Rectangles) {
    const auto columns = [](double factor, double shift, OvkInterpolation flag) {
        // Starts at -1 so that a rectangle left alone can be told from an empty one at 0.
        OvkRect2D r{-1, -1, -1, -1};
        const OvkResult status = ovkiGetResizeRect({0, 0, 10, 10}, &r, factor, 1, shift, 0, ovkInterpLinear | flag);
        return std::tuple(status, r.x, r.width);
    };
    // The image spans 0.3 to 5.3, which holds the centres of pixels 0 to 4. With the smooth edge,
    // pixel 5 counts as well because it is partly covered.
    EXPECT_EQ(columns(0.5, 0.3, 0), std::tuple(ovkOk, 0, 5));
    EXPECT_EQ(columns(0.5, 0.3, ovkInterpSmoothEdge), std::tuple(ovkOk, 0, 6));
    // From 2.5 to 7.5 both ends lie on a centre, and both pixels count, which makes 6.
    EXPECT_EQ(columns(0.5, 2.5, 0), std::tuple(ovkOk, 2, 6));
    EXPECT_EQ(columns(1e10, -3, 0), std::tuple(ovkOk, 0, INT_MAX));
    EXPECT_EQ(columns(1, -11, 0), std::tuple(ovkWarnNothingToDo, -1, -1));
    EXPECT_EQ(columns(1, NAN, 0), std::tuple(ovkWarnNothingToDo, -1, -1));
}

}  // namespace
