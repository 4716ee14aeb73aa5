/*
 * Compares the general filters with models that add the products in the same order, because
 * floating-point sums depend on it. The model functions take a Spot, which describes one output
 * element with its source, kernel and region, and choose the order by layout, kernel width and
 * position in the row. They are handed to checkFilter together with the filter under test. The
 * later tests use small hand-made inputs for saturation, NaN, rounding modes, lack of memory and
 * the order of argument checks.
 */
#include "tests/filter/kernelmodel.h"
#include "tests/kit/exactmemory.h"
#include "tests/kit/nomemory.h"

namespace kernelmodel {
namespace {

// By layout, and by the number of products less one.
const char* const brackets[][8] = {{"0+s", "0+s+1", "0+s+(1+2)", "0+3+(1+2)+s", "4+s+(0+3+(1+2))", "0+3+(1+2)+4+5+s",
                                    "0+3+(1+2)+4+5+(6+s)", "0+3+(1+2)+4+5+(6+(7+s))"},
                                   {"0+s", "0+s+1", "0+s+(1+2)", "0+s+3+(1+2)", "0+s+4+3+(1+2)", "0+s+3+(1+2)+4+5",
                                    "0+s+3+(1+2)+4+5+6", "s+0+3+(1+2)+4+5+(6+7)"},
                                   {"s+0", "s+0+1", "s+0+1+2", "s+0+1+(2+3)", "s+(0+1+(2+3))+4", "s+(0+1+(2+3))+(4+5)",
                                    "s+(0+1+(2+3))+6+(4+5)", "4+5+(6+(7+(0+1+(2+3)+s)))"}};

// Regions hardly wider than the kernel, and layouts that keep alpha, are summed in plain sequence.
// Elsewhere a row of the kernel is cut into pieces of eight products, and each piece is added by
// the formula for its length, in which s is the sum so far.
float ofFloats(const Spot<float, float>& at) {
    const int channels = at.layout.channels, inEights = at.kernelWidth / 8 * 8;
    if (at.layout.keepsAlpha || at.width <= at.kernelWidth + (channels == 1 ? 8 : 0)) return at.inSequence<float>();
    // Negative zero leaves the first product as it is, even if that is a negative zero itself.
    float sum = -0.f;
    const auto add = [&](int first, int row, int count) {
        // Halving maps 1, 3 and 4 channels to the three rows of the table.
        const char* const formula = brackets[channels / 2][count - 1];
        const auto p = [&](int k) { return at.product<float>(first + k, row); };
        // With three channels and an odd width, the last pixel adds each piece up on its own
        // before joining it to the sum. In an even width no pixel meets the condition.
        const bool isOddOneOut = channels == 3 && at.x() == at.width / 2 * 2;
        sum = isOddOneOut ? sum + bracketed(formula, -0.f, p) : bracketed(formula, sum, p);
    };
    // The whole eights of all rows come first, and what is left of the rows follows. A kernel 11
    // wide takes columns 0 to 7 of every row, then columns 8 to 10 of every row.
    for (int row = 0; row < at.kernelHeight; ++row)
        for (int first = 0; first < inEights; first += 8) add(first, row, 8);
    // The second condition also keeps add() from a count of 0, which would index the table at -1.
    for (int row = 0; row < at.kernelHeight && inEights < at.kernelWidth; ++row) add(inEights, row, at.kernelWidth % 8);
    return sum;
}

TEST(GeneralFilter, FloatsKeepTheirOrder) {
#define CHECK(L) checkFilter<float, float, float>(L, generalShapes(), tenth<float>, ovkiFilter_32f_##L##R, ofFloats);
    EACH_LAYOUT(CHECK)
#undef CHECK
}

double ofDoubles(const Spot<double, double>& at) {
    if (at.kernelWidth < 3 || at.width < 16) return at.inSequence<double>();
    // The last one to four pixels form the tail, and a full last group of four belongs to it:
    // width 16 has its tail at 12, width 17 at 16.
    if (at.x() >= (at.width - 1) / 4 * 4) {
        if (at.kernelWidth != 3 || at.kernelHeight != 3) return at.inSequence<double>();
        // The outer columns of the three rows are added in pairs, and the middle column comes
        // last.
        return bracketed("0+2+(3+5)+(6+8)+(1+s+(4+s)+(7+s))", 0.,
                         [&](int k) { return at.product<double>(k % 3, k / 3); });
    }
    // Even and odd columns have separate sums that run through all rows, and column parity starts
    // again with each row.
    double sums[2] = {};
    for (int row = 0; row < at.kernelHeight; ++row)
        for (int column = 0; column < at.kernelWidth; ++column) sums[column % 2] += at.product<double>(column, row);
    return sums[0] + sums[1];
}

TEST(GeneralFilter, DoublesKeepTheirOrder) {
    const auto call = [](auto src, int srcStep, auto dst, int dstStep, OvkSize2D roi, auto kernel, OvkSize2D size,
                         OvkPoint2D anchor) {
        // This filter takes a work buffer, whose size depends on the kernel and the width of the
        // region but not on its height.
        int bytes = 0;
        EXPECT_EQ(ovkiFilterGetBufSize_64f_C1R(size, roi.width, &bytes), ovkOk);
        return ovkiFilter_64f_C1R(src, srcStep, dst, dstStep, roi, kernel, size, anchor, ExactMemory(bytes));
    };
    checkFilter<double, double, double>(C1, generalShapes(), tenth<double>, call, ofDoubles);
}

template <class From, class To> To ofFloatTaps(const Spot<From, float>& at) {
    const bool isOneChannel = at.layout.channels == 1, isSignedByte = std::is_same_v<From, int8_t>;
    // Samples of 32 bits do not fit the 24-bit precision of a float, so these products are added
    // up in doubles.
    if (sizeof(From) == 4)
        return roundedTo<To>(at.template inPartialSums<double, double>(isOneChannel ? 4 : 2, isOneChannel ? 8 : 2));
    if (!isSignedByte && takesUsualOrder(at)) return roundedTo<To>(inUsualOrder(at));
    if (!isOneChannel) return roundedTo<To>(at.template inSequence<float>());
    // In one channel, pixels in whole groups of four use four partial sums if source and result
    // have the same type. In a uint8_t row of width 18 these are 0 to 15, while 16 and 17 use
    // eight. Signed bytes and mixed types use eight throughout.
    const int partials = std::is_same_v<From, To> && !isSignedByte && at.x() < at.width / 4 * 4 ? 4 : 8;
    return roundedTo<To>(at.template inPartialSums<float, float>(partials, partials));
}

TEST(GeneralFilter, FloatTapsOnIntegersKeepTheirOrder) {
#define CHECK(type, From, To, L)                                                                  \
    checkFilter<From, To, float>(L, generalShapes(), tenth<float>, ovkiFilter32f_##type##_##L##R, \
                                 ofFloatTaps<From, To>);
#define WITHOUT_ALPHA(...) CHECK(__VA_ARGS__, C1) CHECK(__VA_ARGS__, C3) CHECK(__VA_ARGS__, C4)
    EACH_LAYOUT(CHECK, 8u, uint8_t, uint8_t)
    EACH_LAYOUT(CHECK, 16s, int16_t, int16_t)
    EACH_LAYOUT(CHECK, 16u, uint16_t, uint16_t)
    WITHOUT_ALPHA(8s, int8_t, int8_t)
    WITHOUT_ALPHA(8s16s, int8_t, int16_t)
    WITHOUT_ALPHA(8u16s, uint8_t, int16_t)
    WITHOUT_ALPHA(32s, int32_t, int32_t)
#undef CHECK
}

TEST(GeneralFilter, HugeSumsSaturateAndNaNGivesZero) {
    const Picture<uint16_t> src(42, 1), dst(40, 1);
    const Picture<uint8_t> src8(42, 1), dst8(40, 1);
    fill(src, 9), fill(src8, 9);
    for (const auto& [tap, isHighest] : {std::pair{1e20f, true}, {INFINITY, true}, {-1e20f, false}, {NAN, false}}) {
        const float kernel[] = {1, tap, 1};
        // With the anchor at the last tap, the window of pixel x covers samples x to x + 2, so the
        // source pointer needs no offset and 42 samples serve 40 results.
        ovkiFilter32f_16u_C1R(src, src.step, dst, dst.step, {40, 1}, kernel, {3, 1}, {2, 0});
        ovkiFilter32f_8u_C1R(src8, src8.step, dst8, dst8.step, {40, 1}, kernel, {3, 1}, {2, 0});
        EXPECT_EQ(dst.at(7, 0), isHighest * 65535) << tap;
        EXPECT_EQ(dst8.at(7, 0), isHighest * 255) << tap;
    }
}

template <class T> T ofIntegerTaps(const Spot<T, int32_t>& at, int divisor) {
    // These types work with float taps: each tap is multiplied by the rounded reciprocal of the
    // divisor before anything is summed, so the rounding differs from that of dividing a whole
    // sum.
    if (std::is_same_v<T, uint16_t> || (sizeof(T) == 2 && at.layout.channels > 1)) {
        std::vector<float> taps;
        for (const int tap : at.kernel) taps.push_back(float(tap) * (1 / float(divisor)));
        return ofFloatTaps<T, T>(
            {at.src, taps, at.layout, at.width, at.height, at.kernelWidth, at.kernelHeight, at.element, at.y});
    }
    const int64_t sum = at.template inSequence<int64_t>();
    // A positive power of two divides the whole sum with a single rounding to the result. A
    // divisor such as -6 goes on to the rules below.
    if (divisor > 0 && (divisor & (divisor - 1)) == 0) return roundedTo<T>((long double)sum / divisor);
    const bool isCommon = at.kernelWidth >= 3 && at.width >= 16 && at.weight() <= 65534;
    // Bytes and common kernels multiply by a float reciprocal. The other one-channel int16_t cases
    // divide in double, though by a divisor that was first rounded to float.
    return roundedTo<T>(sizeof(T) == 1 || isCommon ? float(sum) * (1 / float(divisor)) : double(sum) / float(divisor));
}

template <class T> void checkIntegerTaps(Layout layout, const auto& filter) {
    std::vector<Shape> shapes = shapesFor({{1, 1}, {2, 3}, {3, 3}, {5, 4}});
    // One region much wider than the others, and one kernel much larger.
    shapes.push_back({{2053, 2}, {3, 3}});
    shapes.push_back({{17, 2}, {41, 41}});
    // Sums of 16, 32 and 64 bits; the last but one would wrap around in 32.
    const std::pair<int, int> cases[] = {{2, 1},  {7, 14},         {9, 32},          {127, 300},
                                         {9, -6}, {3000, 1 << 14}, {30000, 9000000}, {400000000, 1 << 30}};
    for (const auto& [largest, d] : cases) {
        const int divisor = d;
        SCOPED_TRACE(divisor);
        checkFilter<T, T, int32_t>(
            layout, shapes, upTo<int32_t>(largest), [&](auto... arguments) { return filter(arguments..., divisor); },
            [&](const auto& at) { return ofIntegerTaps(at, divisor); });
    }
}

TEST(GeneralFilter, IntegerTapsDivideByTheirRules) {
#define CHECK(type, T, L) checkIntegerTaps<T>(L, ovkiFilter_##type##_##L##R);
    EACH_LAYOUT(CHECK, 8u, uint8_t)
    EACH_LAYOUT(CHECK, 16s, int16_t)
    EACH_LAYOUT(CHECK, 16u, uint16_t)
#undef CHECK
}

TEST(GeneralFilter, WhiteStaysWhiteUnderHeavyTaps) {
    const Picture<uint8_t> src(36, 17), dst(20, 1);
    fill(src, 255);
    // The 289 taps weigh 9469374 together; times 255 that is 2414690370, more than a signed 32-bit
    // sum holds. The divisor equals the weight, so white must come out as 255.
    const std::vector<int32_t> kernel(17 * 17, 32766);
    ovkiFilter_8u_C1R(src, src.step, dst, dst.step, {20, 1}, kernel.data(), {17, 17}, {16, 16}, 17 * 17 * 32766);
    EXPECT_EQ(dst.at(0, 0), 255);
    // Together these two outgrow 16 bits by a little.
    const int32_t pair[] = {65, 64};
    // The sum is 129 * 255 = 32895, just above 32767.
    ovkiFilter_8u_C1R(src, src.step, dst, dst.step, {20, 1}, pair, {2, 1}, {1, 0}, 129);
    EXPECT_EQ(dst.at(0, 0), 255);
}

TEST(GeneralFilter, AnImpulseGivesTheKernelAtItsAnchor) {
    const Picture<float> src(24, 7), dst(20, 3);
    fill(src, 0);
    // This is pixel (9, 1) of the region, which starts at (2, 2).
    src.at(2 + 9, 2 + 1) = 1;
    const float kernel[] = {1, 2, 3, 4, 5, 6};
    ASSERT_EQ(ovkiFilter_32f_C1R(&src.at(2, 2), src.step, dst, dst.step, {20, 3}, kernel, {3, 2}, {2, 1}), ovkOk);
    // The taps appear in their own order, with the one at the anchor on the impulse. Seen from a
    // single output, the kernel is therefore applied mirrored in both directions.
    for (int i = 0; i < 6; ++i) EXPECT_EQ(dst.at(9 - 2 + i % 3, i / 3), kernel[i]);
}

TEST(GeneralFilter, NaNStaysWithinItsWindows) {
    const Picture<double> src(22, 1), dst(20, 1);
    src.at(7, 0) = NAN;
    const double kernel[] = {1, 2, 3};
    ovkiFilter_64f_C1R(src, src.step, dst, dst.step, {20, 1}, kernel, {3, 1}, {2, 0}, ExactMemory(91));
    // The window of x covers x to x + 2, so sample 7 belongs to outputs 5, 6 and 7 only. Any other
    // NaN would mean that a running sum or a neighbouring lane had carried it along.
    for (int x = 0; x < 20; ++x) EXPECT_EQ(std::isnan(dst.at(x, 0)), x >= 5 && x <= 7) << x;
}

TEST(GeneralFilter, TheCallersModeRoundsSumsButNotResults) {
    const Picture<float> floats(20, 1), sums(20, 1);
    const Picture<uint8_t> src(22, 1), dst(20, 1);
    fill(floats, 0), fill(src, 7);
    const float taps[] = {0.25f, 0, 0};
    const int32_t integers[] = {1, 1, 0};
    const CallersMode mode(FE_DOWNWARD);
    ovkiFilter_32f_C1R(floats, floats.step, sums, sums.step, {20, 1}, taps, {1, 1}, {0, 0});
    // When rounding downward, zeros of opposite sign add up to -0, so a sum that started from -0
    // would show its sign here.
    EXPECT_FALSE(std::signbit(sums.at(0, 0)));
    ovkiFilter32f_8u_C1R(src, src.step, dst, dst.step, {20, 1}, taps, {3, 1}, {2, 0});
    // 7 * 0.25 = 1.75 becomes 2, whereas the caller's mode would make it 1.
    EXPECT_EQ(dst.at(0, 0), 2);
    for (const int width : {15, 16}) {  // but for the quotients of common kernels
        ovkiFilter_8u_C1R(src, src.step, dst, dst.step, {width, 1}, integers, {3, 1}, {2, 0}, 3);
        // The sum 14 divided by 3 is 4.67. Width 15 rounds it to nearest, but from width 16 this
        // kernel counts as common and follows the caller's mode down to 4.
        EXPECT_EQ(dst.at(0, 0), width == 15 ? 5 : 4);
    }
    EXPECT_EQ(std::fegetround(), FE_DOWNWARD);
}

TEST(GeneralFilter, OnlyManyTapsThatBecomeFloatsNeedMemory) {
    const Picture<uint16_t> src(257, 1), dst(1, 1);
    const std::vector<int32_t> kernel(257, 1);
    // The pictures and the kernel need memory themselves, so they are made before this line.
    const NoMemory none;
    for (const int taps : {256, 257})
        EXPECT_EQ(ovkiFilter_16u_C1R(src, src.step, dst, dst.step, {1, 1}, kernel.data(), {taps, 1}, {taps - 1, 0}, 3),
                  taps == 256 ? ovkOk : ovkErrNoMemory);
}

TEST(GeneralFilter, LargeKernelsAlsoWorkWithoutMemory) {
    const OvkSize2D roi = {37, 3}, size = {81, 81};
    const Picture<uint8_t> src(roi.width + 80, roi.height + 80), dst(roi.width, 3), wanted(roi.width, 3);
    const std::vector<float> floats(81 * 81, 1.f / 6561);
    const std::vector<int32_t> integers(81 * 81, 3);
    const auto filter = [&](const Picture<uint8_t>& to, bool hasFloats) {
        if (hasFloats) ovkiFilter32f_8u_C1R(src, src.step, to, to.step, roi, floats.data(), size, {80, 80});
        else ovkiFilter_8u_C1R(src, src.step, to, to.step, roi, integers.data(), size, {80, 80}, 3 * 6561);
    };
    for (const bool hasFloats : {false, true}) {
        filter(wanted, hasFloats);
        // This ends with each pass, so the next `wanted` is computed with memory available again.
        const NoMemory none;
        filter(dst, hasFloats);
        EXPECT_TRUE(areSame(dst, wanted)) << hasFloats;
    }
}

TEST(GeneralFilter, Checks) {
    uint8_t bytes[64] = {};
    uint16_t words[64] = {};
    double doubles[8] = {};
    const int32_t k[4] = {};
    // The first three calls fix the order for bytes: pointers, size, divisor. The two-byte filter
    // further down reports a zero divisor ahead of a null pointer.
    EXPECT_EQ(ovkiFilter_8u_C3R(nullptr, 0, bytes, 0, {0, 1}, k, {2, 1}, {}, 0), ovkErrNullPointer);
    EXPECT_EQ(ovkiFilter_8u_C3R(bytes, 0, bytes, 0, {2, 1}, k, {2, 0}, {}, 0), ovkErrSize);
    EXPECT_EQ(ovkiFilter_8u_C3R(bytes, 0, bytes, 0, {2, 1}, k, {2, 1}, {}, 0), ovkErrZeroDivisor);
    // Two pixels under a kernel 2 wide read three, so a source row takes 9 bytes and a step of 8
    // is short. The destination row takes 6.
    EXPECT_EQ(ovkiFilter_8u_C3R(bytes, 8, bytes, 6, {2, 1}, k, {2, 1}, {}, 1), ovkErrStep);
    EXPECT_EQ(ovkiFilter_8u_C3R(bytes, 9, bytes, 5, {2, 1}, k, {2, 1}, {}, 1), ovkErrStep);
    // This row has 2^32 bytes, which would become 0 in 32 bits and pass for short.
    EXPECT_EQ(ovkiFilter_8u_C4R(bytes, 9, bytes, 9, {1 << 30, 1}, k, {1, 1}, {}, 1), ovkErrStep);
    EXPECT_EQ(ovkiFilter_16u_C1R(nullptr, 0, words, 0, {0, 1}, k, {2, 1}, {}, 0), ovkErrZeroDivisor);
    EXPECT_EQ(ovkiFilter_16u_C1R(nullptr, 0, words, 0, {0, 1}, k, {2, 1}, {}, 1), ovkErrNullPointer);
    EXPECT_EQ(ovkiFilter_64f_C1R(doubles, 7, doubles, 8, {1, 1}, doubles, {1, 1}, {}, nullptr), ovkErrStep);
    EXPECT_EQ(ovkiFilter_64f_C1R(doubles, 8, doubles, 8, {1, 1}, doubles, {1, 1}, {}, nullptr), ovkErrNullPointer);

    int size = 0;
    for (const auto& [kernel, wanted] : {std::pair{OvkSize2D{3, 3}, 243}, {{4, 2}, 239}, {{1, 1}, 51}}) {
        EXPECT_EQ(ovkiFilterGetBufSize_64f_C1R(kernel, 5, &size), ovkOk);
        EXPECT_EQ(size, wanted);
    }
    // As doubles, 2^30 taps would take 2^33 bytes, beyond what the int result can report.
    EXPECT_EQ(ovkiFilterGetBufSize_64f_C1R({1 << 15, 1 << 15}, 5, &size), ovkErrSize);
}

}  // namespace
}  // namespace kernelmodel
