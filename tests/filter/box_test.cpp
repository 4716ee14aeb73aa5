
/*
 * Predicts box filter results by repeating the sums and means in a set order of additions and with
 * set rounding, then compares whole pictures. check picks an anchor, sumsOf chooses how window
 * sums are formed for the type, layout and region, and meanOf turns each sum into a pixel by rules
 * that depend on the same Call. The prediction must be finished before the filter runs, because in
 * place the filter overwrites its source. Smaller tests pin known means, the rounding mode, the
 * handling of steps and the order of error checks.
 */
#include "boxmodel.h"
#include "tests/kit/nomemory.h"
#include "tests/kit/rounding.h"

namespace {

using namespace boxmodel;

struct Call {
    Layout layout;
    OvkSize2D roi, mask;
    bool inPlace;

    int area() const { return mask.width * mask.height; }
    bool is(int side) const { return mask.width == side && mask.height == side; }
    bool isC4() const { return layout.colours() == 4; }
    bool isLowInPlace() const { return inPlace && mask.height < roi.height; }
    bool isSmallC4() const { return isC4() && !isLowInPlace() && (is(3) || is(5)); }
};

// Bytes have several rules for the mean, and the first that fits wins. Some truncate and some
// round, so the same sum over the same area can give different bytes under masks of different
// shape.
int meanOfBytes(const Call& call, int64_t sum) {
    const int n = call.area(), channels = call.layout.channels;
    // 65793 * 255 = 16777215 = 2^24 - 1, so up to this area a float holds any sum of bytes
    // exactly; above it the division is done in integers.
    if (n > 65793 || call.isSmallC4()) return sum / n;
    // The small addend makes up for a product that lands just under a whole number: 254.999985 +
    // 0.000009 rounds to 255 as a float, where truncation alone would give 254.
    if (n > 8100) return 1.f / n * sum + 9e-06f;
    if (call.is(3) && !call.isC4() && (!call.inPlace || call.isLowInPlace())) return sum / 9;
    if (call.is(5) && channels == 1 && call.isLowInPlace()) return sum * 2622 >> 16;
    if (!call.inPlace && ((call.is(5) && channels < 4) || (call.is(7) && channels == 1))) return (sum + n / 2) / n;
    if (n == 1) return sum;
    int shift = 12;
    // The reciprocal is doubled until its top bit is set, then its upper 12 bits plus one become
    // the factor. For n = 13 that takes three doublings, so shift = 15 and the factor is 2520 + 1.
    uint32_t fraction = 1.f / n * 4294967295.0;
    for (; fraction >> 31 == 0; fraction *= 2) ++shift;
    return (sum * ((fraction >> 20) + 1) + (channels == 1 || call.isC4() ? 1 << (shift - 1) : 0)) >> shift;
}

// The sums of one row of floats or doubles, for the filters that sum rows first.
template <class T> std::vector<T> rowSums(const Call& call, const Samples& samples, int y) {
    // Groups of four samples are summed apart from the rest: a width of 11 gives k = 8 and rest =
    // 3. The brackets below matter, because floats are not associative: (16777216 + 1) + 1 stays
    // 16777216, while 16777216 + (1 + 1) is 16777218.
    const int width = call.roi.width, w = call.mask.width, k = w / 4 * 4, rest = w % 4;
    const bool last = y == call.roi.height + call.mask.height - 2, isFloat = sizeof(T) == 4;
    const bool plain = call.mask.height == 1 || (isFloat ? width <= 4 || call.roi.height == 1 : w < 3);
    const int lanes = plain ? 1 : 16 / sizeof(T);
    // base[x] is the part of the sum that window x - lanes hands on; the extra entries let the
    // last windows write theirs without leaving the vector.
    std::vector<T> sums, base(width + lanes);
    for (int x = 0; x < width; ++x) {
        // Moving on by a lane asks for samples past the last window, so whatever lies beyond the
        // row counts as 0 and is not read from the picture.
        const auto s = [&](int i) { return x + i < width + w - 1 ? T(samples(x + i, y)) : T(0); };
        const auto quad = [&](int i) { return (s(i) + s(i + 1)) + (s(i + 2) + s(i + 3)); };
        const bool atEnd = x >= width / 4 * 4, single = x == width - 1 && width % 2;
        T &b = base[x], &next = base[x + lanes], sum;
        if (w == 1 && isFloat) {
            sum = s(0);
        } else if (!plain && w == 3) {
            sum = isFloat && last && atEnd ? (s(1) + s(2)) + s(0) : (s(0) + s(1)) + s(2);
        } else if (!plain && w == 5) {
            sum = !isFloat || single ? quad(0) + s(4) : (s(0) + s(1)) + ((s(2) + s(3)) + s(4));
        } else if (plain || !isFloat) {
            for (int i = 0; x < lanes && i < w - 1; ++i) b = i > 0 ? b + s(i) : s(0);
            sum = b + s(w - 1);
            next = plain ? sum - s(0) : (sum + s(w)) - (s(0) + s(1));
        } else if (w == 7) {
            sum = (x < 4 ? quad(0) : s(0) + s(1) + s(2) + s(3)) +
                  (last && single ? s(4) + (s(5) + s(6)) : s(4) + s(5) + s(6));
        } else if (rest == 1 && last) {
            // For w = 9 base holds s(0) to s(4) and the other four are added crosswise. Taking
            // quad(0) off the sum leaves the five samples with which window x + 4 begins.
            for (int i = 0; x < 4 && i < k; i += 4) b += i < k - 4 ? quad(i) : s(i);
            sum = b + ((s(k - 3) + s(k)) + (s(k - 2) + s(k - 1)));
            next = sum - quad(0);
        } else {
            for (int i = 0; x < 4 && i < k; i += 4) b += quad(i);
            // In this branch base holds the first k samples of the window, and e[rest] is the sum
            // of the remaining ones.
            const T u0 = s(k), u1 = s(k + 1), u2 = s(k + 2), u3 = s(k + 3), e[] = {0, u0, u0 + u1, u0 + u1 + u2};
            // Adding the rest and taking it away again can change the rounding of b, so this must
            // not be simplified.
            if (single && width % 4 == 3) b = (b + e[rest]) - e[rest];
            sum = rest == 3 && (!atEnd || (single && last)) ? (b + u2) + (u0 + u1) : b + e[rest];
            const T moved[] = {sum - quad(0) + quad(k), sum - quad(0) + (u2 + u3 + u1), sum + (u2 + u3) - quad(0),
                               sum + u3 - quad(0)};
            next = moved[rest];
        }
        sums.push_back(sum);
    }
    return sums;
}

template <class T> Sums sumsRowsFirst(const Call& call, const Samples& samples) {
    std::vector<std::vector<T>> rows;
    for (int y = 0; y < call.roi.height + call.mask.height - 1; ++y) rows.push_back(rowSums<T>(call, samples, y));
    Sums sums(call.roi.height);
    for (int x = 0; x < call.roi.width; ++x) {
        // Starting from negative zero leaves a first row of -0 unchanged, whereas 0 + -0 would
        // give 0.
        T sum = -T(0);
        for (int y = 0; y < call.mask.height - 1; ++y) sum += rows[y][x];
        for (int y = 0; y < call.roi.height; sum -= rows[y++][x]) {
            sum = call.mask.height == 1 ? rows[y][x] : sum + rows[y + call.mask.height - 1][x];
            sums[y].push_back(sum);
        }
    }
    return sums;
}

template <class T> Sums sumsOf(const Call& call, const Samples& s) {
    if constexpr (std::is_integral_v<T>) {
        // Counting from the lowest value makes all samples non-negative: -32768 becomes 0 and
        // 32767 becomes 65535. meanOf adds the lowest value back.
        const Samples biased = [&](int x, int y) { return s(x, y) - std::numeric_limits<T>::min(); };
        if (std::is_signed_v<T> && call.isC4() && call.area() > 32768)
            return runningSums(biased, call.roi, call.mask, First::fromLeft, false);
        return exactSums(biased, call.roi, call.mask);
    } else {
        const bool afresh = sizeof(T) == 4 && (call.is(1) || (call.is(3) && call.isSmallC4()));
        if (!afresh && call.layout.channels == 1 && !call.inPlace) return sumsRowsFirst<T>(call, s);
        const First order = call.isC4()                 ? First::fromLeft
                            : call.layout.channels == 1 ? First::inLanes
                                                        : First::inEights;
        Sums sums = runningSums(s, call.roi, call.mask, order, call.isC4());
        const auto three = [&](int x, int y) { return float(s(x, y)) + float(s(x + 1, y)) + float(s(x + 2, y)); };
        for (int y = 0; afresh && y < call.roi.height; ++y)
            for (int x = 0; x < call.roi.width; ++x)
                sums[y][x] = call.is(1) ? s(x, y) : three(x, y) + three(x, y + 1) + three(x, y + 2);
        return sums;
    }
}

template <class T> T meanOf(const Call& call, double sum) {
    if constexpr (std::is_floating_point_v<T>) return T(sum) * (1 / T(call.area()));
    else if constexpr (sizeof(T) == 1) return meanOfBytes(call, sum);
    else {
        const int lowest = std::numeric_limits<T>::min();
        // Truncating the biased mean rounds towards the lowest value, not towards 0: a mean of
        // -1.5 is 32766.5 with the bias and becomes -2.
        if (lowest < 0 && call.isSmallC4()) return int(sum) / call.area() + lowest;
        if (call.area() > 32768 && !(lowest < 0 && call.isC4())) return std::nearbyint(sum / call.area()) + lowest;
        return held<T>(std::nearbyint(float(sum) * (1.f / call.area())) + lowest);
    }
}

template <class T> using Box = OvkResult (*)(const T*, int, T*, int, OvkSize2D, OvkSize2D, OvkPoint2D);
template <class T> using BoxInPlace = OvkResult (*)(T*, int, OvkSize2D, OvkSize2D, OvkPoint2D);

template <class T> void check(Box<T> box, BoxInPlace<T> boxInPlace, const Call& call) {
    const auto [layout, roi, mask, inPlace] = call;
    const int channels = layout.channels;
    const OvkPoint2D anchor{randomBelow(mask.width), randomBelow(mask.height)};
    const Picture<T> src((roi.width + mask.width - 1) * channels, roi.height + mask.height - 1, 1);
    const Picture<T> dst(roi.width * channels, roi.height, 2);
    makeTelling(src, mask);
    const Picture<T>& result = inPlace ? src : dst;
    // This starts as a copy of the whole result, so that pixels and channels which the filter
    // should leave alone are compared too.
    const Picture<T> wanted(result.width, result.height);
    wanted.copyFrom(result);
    for (int c = 0; c < layout.colours(); ++c) {
        const Sums sums = sumsOf<T>(call, [&](int x, int y) { return src.at(x * channels + c, y); });
        for (int y = 0; y < roi.height; ++y)
            for (int x = 0; x < roi.width; ++x)
                wanted.at((x + inPlace * anchor.x) * channels + c, y + inPlace * anchor.y) =
                    meanOf<T>(call, sums[y][x]);
    }
    // The first window starts at element (0, 0) of src whatever the anchor is. In place its mean
    // therefore lands on the pixel under the anchor, which is why `wanted` is shifted by the
    // anchor above.
    T* const region = &src.at(anchor.x * channels, anchor.y);
    ASSERT_EQ(inPlace ? boxInPlace(region, src.step, roi, mask, anchor)
                      : box(region, src.step, dst, dst.step, roi, mask, anchor),
              ovkOk);
    ASSERT_TRUE(areSame(result, wanted)) << describe(roi, mask, layout, inPlace);
}

template <class T> void checkMember(Box<T> box, BoxInPlace<T> boxInPlace, Layout layout) {
    const OvkSize2D masks[] = {{1, 1},  {2, 1},  {1, 2},   {3, 1},   {2, 2},   {3, 3},   {4, 3},
                               {5, 5},  {5, 2},  {6, 2},   {7, 7},   {8, 2},   {9, 9},   {11, 3},
                               {13, 1}, {14, 2}, {15, 16}, {16, 16}, {257, 1}, {3, 129}, {77, 6}};
    const OvkSize2D regions[] = {{1, 1}, {4, 3}, {5, 2}, {6, 5}, {7, 18}, {19, 1}, {32, 9}, {139, 6}};
    // These areas lie on both sides of the limits in the rules: 8100 and 8200, 32768 and 40000,
    // 65792 and 69000.
    const OvkSize2D largeMasks[] = {{90, 90}, {100, 82}, {2, 4100}, {256, 128}, {200, 200}, {256, 257}, {300, 230}};
    for (const bool inPlace : {false, true}) {
        if (inPlace && !boxInPlace) return;
        for (const OvkSize2D mask : masks)
            for (const OvkSize2D roi : regions)
                ASSERT_NO_FATAL_FAILURE(check(box, boxInPlace, {layout, roi, mask, inPlace}));
    }
    if (std::is_floating_point_v<T> || layout.keepsAlpha) return;
    for (const OvkSize2D mask : largeMasks) check(box, boxInPlace, {layout, {270, 3}, mask, layout.channels == 3});
}

#define CHECK_BOX(type, T, L) checkMember<T>(ovkiFilterBox_##type##_##L##R, ovkiFilterBox_##type##_##L##IR, L);
TEST(Box, BytesFollowTheirRules) { EACH_LAYOUT(CHECK_BOX, 8u, uint8_t); }
TEST(Box, UnsignedWordsAreRoundedProducts) { EACH_LAYOUT(CHECK_BOX, 16u, uint16_t); }
TEST(Box, SignedWordsAreSummedWithABias) { EACH_LAYOUT(CHECK_BOX, 16s, int16_t); }
TEST(Box, FloatsKeepTheirOrders) { EACH_LAYOUT(CHECK_BOX, 32f, float); }
TEST(Box, DoublesKeepTheirOrders) { checkMember<double>(ovkiFilterBox_64f_C1R, nullptr, C1); }

// The mean of a single window whose bytes have this sum.
int meanOfSum(int sum, OvkSize2D mask) {
    const Picture<uint8_t> src(mask.width, mask.height), dst(1, 1);
    changeEach(src, [&](int) { return std::exchange(sum, std::max(sum - 255, 0)) - sum; });
    EXPECT_EQ(ovkiFilterBox_8u_C1R(src, src.step, dst, dst.step, {1, 1}, mask, {0, 0}), ovkOk);
    return dst.at(0, 0);
}

TEST(Box, BytesGiveKnownMeans) {
    // (3282 * 2521 + 16384) >> 15 is 8290306 >> 15 = 253: the factor that was taken up by one
    // lifts the mean over the half.
    EXPECT_EQ(meanOfSum(3282, {13, 1}), 253);  // of 252.46
    EXPECT_EQ(meanOfSum(2362, {25, 1}), 95);   // of 94.48
    // The area is 25 again, but the square mask gives (2362 + 12) / 25 = 94, while the long one
    // gives (2362 * 2622 + 32768) >> 16 = 95.
    EXPECT_EQ(meanOfSum(2362, {5, 5}), 94);
    EXPECT_EQ(meanOfSum(17, {3, 3}), 1);
    for (const OvkSize2D mask : {OvkSize2D{257, 1}, {17, 17}, {64, 128}, {90, 90}, {241, 273}, {1000, 700}})
        EXPECT_EQ(meanOfSum(255 * mask.width * mask.height, mask), 255);
}

TEST(Box, WordsFollowTheRoundingMode) {
    const uint16_t src[] = {2, 3};
    uint16_t mean = 0;
    // The mean is exactly 2.5, which rounding to nearest would take to the even 2.
    inMode(FE_UPWARD, [&] { ovkiFilterBox_16u_C1R(src, 4, &mean, 2, {1, 1}, {2, 1}, {0, 0}); });
    EXPECT_EQ(mean, 3);
}

TEST(Box, StepsAreCutToWholeElements) {
    const Picture<uint16_t> src(24, 6), dst(16, 4), wanted(16, 4);
    ovkiFilterBox_16u_C4R(src, src.step, wanted, wanted.step, {4, 4}, {3, 3}, {0, 0});
    ovkiFilterBox_16u_C4R(src, src.step + 1, dst, dst.step + 1, {4, 4}, {3, 3}, {0, 0});
    EXPECT_TRUE(areSame(dst, wanted));
}

TEST(Box, ChecksInOrder) {
    const Picture<float> src(8, 8), dst(4, 4);
    const auto box = ovkiFilterBox_32f_C1R;
    EXPECT_EQ(box(nullptr, 0, dst, 0, {}, {}, {-1, 0}), ovkErrNullPointer);
    EXPECT_EQ(box(src, 1, dst, 0, {}, {}, {-1, 0}), ovkErrStep);
    EXPECT_EQ(box(src, 1, dst, 1, {4, 0}, {}, {-1, 0}), ovkErrSize);
    EXPECT_EQ(box(src, 1, dst, 1, {4, 4}, {0, 3}, {-1, 0}), ovkErrMaskSize);
    EXPECT_EQ(box(src, 1, dst, 1, {4, 4}, {3, 3}, {0, 3}), ovkErrAnchor);
    // The source step must hold roi.width + mask.width - 1 floats, here 6 * 4 = 24 bytes. This is
    // checked after the anchor, while the step of 1 above got past the first check.
    EXPECT_EQ(box(src, 23, dst, 16, {4, 4}, {3, 3}, {0, 0}), ovkErrStep);
    EXPECT_EQ(box(src, 24, dst, 15, {4, 4}, {3, 3}, {0, 0}), ovkErrStep);
    EXPECT_EQ(box(src, 24, dst, 16, {4, 4}, {INT32_MAX, 3}, {0, 0}), ovkErrStep);
    const NoMemory none;
    EXPECT_EQ(box(src, 24, dst, 16, {4, 4}, {3, 3}, {0, 0}), ovkOk);
    EXPECT_EQ(box(src, 32, src, 32, {4, 4}, {3, 3}, {0, 0}), ovkErrNoMemory);
}

TEST(Box, DoublesTakeAnyAnchor) {
    const double src[] = {1, 2, 4, 8};
    double mean = 0;
    EXPECT_EQ(ovkiFilterBox_64f_C1R(src, 0, &mean, 8, {1, 1}, {0, 1}, {0, 0}), ovkErrSize);
    EXPECT_EQ(ovkiFilterBox_64f_C1R(src, 15, &mean, 8, {1, 1}, {2, 1}, {0, 0}), ovkErrStep);
    // An anchor of -2 moves the window two samples to the right, onto 4 and 8.
    EXPECT_EQ(ovkiFilterBox_64f_C1R(src, 16, &mean, 8, {1, 1}, {2, 1}, {-2, 0}), ovkOk);
    EXPECT_EQ(mean, 6);
}

}  // namespace
