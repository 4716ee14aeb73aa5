/*
 * Compares norms of one picture, of the difference of two and of that difference relative to the
 * second with models built from each channel's terms. Integers are summed exactly, so their order
 * is irrelevant, while floats are replayed in the library's own order because each order rounds
 * differently. check joins both sides: termsOf collects the terms, gathered picks the model, and
 * root finishes the result. The flag strangeFloats steers how check fills float pictures and has
 * to be reset after use. Further tests cover long rows, zero divisors and the order of argument
 * checks.
 */
#include "tests/kit/numbers.h"
#include "tests/kit/rounding.h"

namespace {

// Inf takes the largest magnitude, L1 adds magnitudes, and L2 adds squares and takes the root at
// the end.
enum Kind { Inf, L1, L2 };

// The models return sums before the root, so that a relative norm can divide either before or
// after it.
double root(Kind kind, double sum) { return kind == L2 ? std::sqrt(sum) : sum; }

// What a norm gathers of a channel: a row of terms for each row of the picture, or of the difference of two.
template <class Term, class... T>
std::vector<std::vector<Term>> termsOf(Kind kind, Layout layout, Channel c, const Picture<T>&... src) {
    std::vector<std::vector<Term>> rows;
    // The default y = 0 lets one lambda serve a single picture and a pair. Term sets the
    // precision: in int64_t the difference of 16-bit values can't overflow, and in float the
    // difference is rounded before it is squared.
    const auto term = [=](Term x, Term y = 0) {
        const Term d = x - y;
        return kind == L2 ? d * d : std::abs(d);
    };
    const auto& first = std::get<0>(std::tie(src...));
    for (int y = 0; y < first.height; ++y) {
        rows.emplace_back();
        // Starts at the channel's own sample and steps over the others, so row[i] belongs to pixel
        // i. The size comes from the first picture, and the second must have at least as many
        // samples.
        for (int x = c.index; x < first.width; x += layout.channels) rows.back().push_back(term(src.at(x, y)...));
    }
    return rows;
}

double integerModel(Kind kind, const std::vector<std::vector<int64_t>>& rows) {
    uint64_t result = 0;
    // The terms are never negative, so reading them as unsigned is harmless. Even squares of 65535
    // leave room for 2^32 of them in 64 bits.
    for (const auto& row : rows)
        for (uint64_t x : row) result = kind == Inf ? std::max(result, x) : result + x;
    return double(result);
}

// Floats go to partial sums by turns (to one for each channel of four); the last of three pixels left at the end of a
// row goes to the first one.
double fastModel(Kind kind, Layout layout, Channel c, const std::vector<std::vector<float>>& rows) {
    // The order of the operands matters for Inf. A comparison with NaN is false and yields b, so a
    // NaN already in the partial result is dropped by the next term, while a NaN term is taken.
    // std::max would behave differently.
    const auto join = [=](float a, float b) { return kind != Inf ? a + b : a > b ? a : b; };
    float p[4] = {};
    for (const auto& row : rows) {
        const int n = row.size(), left = layout.channels == 4 ? 0 : n % 4;
        for (int i = 0; i < n; ++i) {
            // In a row of 7, places 0 to 3 go to p[0] to p[3], 4 and 5 to p[0] and p[1], and the
            // last one back to p[0].
            const int k = layout.channels == 4 || (left == 3 && i == n - 1) ? 0 : i % 4;
            p[k] = join(p[k], row[i]);
            // A zero meets the rest of a vector that a row doesn't fill.
            const bool endsPair = left >= 2 && i == n / 4 * 4 + 1, endsRow = left % 2 && i == n - 1;
            // Joining with 0 matters for Inf alone, where it turns a NaN in the partial result
            // into 0. Sums are not negative and stay as they are.
            if (layout.channels == 1 && endsPair) p[2] = join(p[2], 0), p[3] = join(p[3], 0);
            if (layout.channels == 3 && endsPair && c.index < 2) p[2] = join(p[2], 0);
            if (layout.channels == 3 && endsRow && c.index < 1) p[1] = join(p[1], 0);
        }
    }
    if (layout.channels == 4) return p[0];
    // Sums of one channel join neighbours first, (0 + 1) + (2 + 3); the line below joins places
    // two apart.
    if (layout.channels == 1 && kind != Inf) return join(join(p[0], p[1]), join(p[2], p[3]));
    // Swapping p[1] and p[3] leaves a sum unchanged, but for Inf the second operand wins if either
    // is NaN.
    return join(join(p[0], p[2]), layout.channels == 1 || c.index == 0 ? join(p[1], p[3]) : join(p[3], p[1]));
}

// Adds a row to a total: `whole` terms go to `slots` sums by turns, which are then joined, and the others follow.
void addInTurn(double& total, const std::vector<double>& row, int whole, int slots) {
    // The running total enters through the first slot, so it takes part in the rounding of that
    // slot and not of the others.
    double sum[4] = {total};
    for (int i = 0; i < whole; ++i) sum[i % slots] += row[i];
    // With two slots, sum[2] and sum[3] are still 0 and this is sum[0] + sum[1]. With whole = 0
    // the total passes through unchanged and the row is added term by term.
    total = (sum[0] + sum[2]) + (sum[1] + sum[3]);
    for (int i = whole; i < (int)row.size(); ++i) total += row[i];
}

// Adds in double, with a grouping that depends on layout, kind and operation. `odds` is filled in
// the last branch only and otherwise adds 0 at the end.
double accurateModel(Kind kind, Layout layout, bool isDifference, bool isRelative,
                     const std::vector<std::vector<double>>& rows) {
    double total = 0, odds = 0;
    for (const auto& row : rows) {
        const int n = row.size();
        const auto whole = [=](int run) { return n / run * run; };
        if (layout.channels > 1) {
            const bool fourChannels = layout.channels == 4 && !layout.keepsAlpha;
            // For L1 of three channels and 23 pixels, whole(8) is 16: sixteen terms alternate
            // between two sums and seven follow singly. An L1 difference has no whole groups here.
            addInTurn(total, row, kind == L2 ? whole(2) : isDifference ? 0 : whole(fourChannels ? 2 : 8), 2);
        } else if (isRelative) {
            addInTurn(total, row, whole(kind == L2 ? 2 : 8), kind == L1 && isDifference ? 4 : 2);
        } else if (kind == L2 && isDifference) {
            addInTurn(total, row, whole(8), 4);
        } else {
            std::vector<double> even, odd;
            for (int i = 0; i < n; ++i) (i % 2 ? odd : even).push_back(row[i]);
            // A plain norm of 23 pixels has 12 even and 11 odd places. whole(16) / 2 is 8, so
            // eight of each go by turns, the even ones to four sums and the odd ones to two, and
            // the remaining 4 and 3 follow.
            const int half = whole(isDifference ? 4 : 16) / 2;
            addInTurn(total, even, half, isDifference ? 2 : 4);
            addInTurn(odds, odd, half, 2);
        }
    }
    return odds + total;
}

// The largest or the sum, without the root.
template <class T, class... Src>
double gathered(Kind kind, Layout layout, int hint, bool isRelative, Channel c, const Src&... src) {
    // Integers ignore the hint, and so does Inf. The double model applies to float L1 and L2 with
    // ovkPreferAccuracy; other hints use single precision.
    if constexpr (std::is_integral_v<T>) return integerModel(kind, termsOf<int64_t>(kind, layout, c, src...));
    else if (kind != Inf && hint == ovkPreferAccuracy)
        return accurateModel(kind, layout, sizeof...(src) == 2, isRelative, termsOf<double>(kind, layout, c, src...));
    else return fastModel(kind, layout, c, termsOf<float>(kind, layout, c, src...));
}

// Whether the sources hold NaN, infinities and zeros of both signs.
bool strangeFloats = false;

template <class T> void prepare(const Picture<T>& src) {
    if constexpr (std::is_same_v<T, float>) strangeFloats ? makeStrange(src) : spreadOut(src);
}

template <class T> void check(Kind kind, Layout layout, auto norm, auto difference, auto relative, int hint = 0) {
    SCOPED_TRACE("kind " + std::to_string(kind) + ", hint " + std::to_string(hint));
    const auto call = [=](auto f, auto... arguments) {
        // Passes the hint only to functions that accept it, so one check serves both signatures.
        if constexpr (requires { f(arguments..., hint); }) return f(arguments..., hint);
        else return f(arguments...);
    };
    const auto of = [=](bool isRelative, Channel c, const auto&... src) {
        return gathered<T>(kind, layout, hint, isRelative, c, src...);
    };
    checkNumbers<double, T>(
        layout,
        [=](auto& a, OvkSize2D roi, double* result) {
            // The contents are set inside the call, so the model, which reads the same picture,
            // has to be evaluated afterwards.
            prepare(a);
            return call(norm, (const T*)a, a.step, roi, result);
        },
        [=](Channel c, auto& a) { return root(kind, of(false, c, a)); });
    checkNumbers<double, T, T>(
        layout,
        [=](auto& a, auto& b, OvkSize2D roi, double* result) {
            prepare(a), prepare(b);
            return call(difference, (const T*)a, a.step, (const T*)b, b.step, roi, result);
        },
        [=](Channel c, auto& a, auto& b) { return root(kind, of(false, c, a, b)); });
    checkNumbers<double, T, T>(
        layout,
        [=](auto& a, auto& b, OvkSize2D roi, double* result) {
            std::fill_n((T*)b, layout.channels, T(1));  // no channel is all 0
            return call(relative, (const T*)a, a.step, (const T*)b, b.step, roi, result);
        },
        [=](Channel c, auto& a, auto& b) {
            // sqrt(a / b) and sqrt(a) / sqrt(b) can differ in the last bit, so the model has to
            // follow the library's choice for each layout.
            const bool oneRoot =
                layout.channels == 1 || (layout.channels == 4 && std::is_same_v<T, float> && hint != ovkPreferAccuracy);
            const bool isRelative = layout.channels == 1;
            const double numerator = of(isRelative, c, a, b), divisor = of(isRelative, c, b);
            return oneRoot ? root(kind, numerator / divisor) : root(kind, numerator) / root(kind, divisor);
        });
}

// Builds the three function names by pasting: L1, 8u and C3 give ovkiNorm_L1_8u_C3R and its
// NormDiff and NormRel siblings. __VA_OPT__ adds the comma only when a hint follows.
#define KIND(kind, type, T, layout, ...)                                                                       \
    check<T>(kind, layout, ovkiNorm_##kind##_##type##_##layout##R, ovkiNormDiff_##kind##_##type##_##layout##R, \
             ovkiNormRel_##kind##_##type##_##layout##R __VA_OPT__(, ) __VA_ARGS__);
#define LAYOUTS(kind, type, T, ...)                    \
    KIND(kind, type, T, C1 __VA_OPT__(, ) __VA_ARGS__) \
    KIND(kind, type, T, C3 __VA_OPT__(, ) __VA_ARGS__) \
    KIND(kind, type, T, C4 __VA_OPT__(, ) __VA_ARGS__) \
    KIND(kind, type, T, AC4 __VA_OPT__(, ) __VA_ARGS__)
#define INTEGERS(type, T) \
    LAYOUTS(Inf, type, T) \
    LAYOUTS(L1, type, T)  \
    LAYOUTS(L2, type, T)

// The 32-bit case has 64-bit terms because the magnitude of INT32_MIN, 2^31, doesn't fit an
// int32_t.
TEST(Norm, Integers) {
    INTEGERS(8u, uint8_t)
    INTEGERS(16u, uint16_t)
    INTEGERS(16s, int16_t)
    checkNumbers<double, int32_t>(
        C1, [](auto& a, OvkSize2D roi, double* result) { return ovkiNorm_Inf_32s_C1R(a, a.step, roi, result); },
        [](Channel c, auto& a) { return integerModel(Inf, termsOf<int64_t>(Inf, C1, c, a)); });
}

// When rounding downward, x - x is -0, so a result that ends in a subtraction could carry the
// wrong sign. The initial 1 shows that the norm was written.
TEST(Norm, NoDifferenceIsPlusZeroInEveryRoundingMode) {
    const uint8_t pixel = 7;
    for (int mode : {FE_TONEAREST, FE_UPWARD, FE_DOWNWARD, FE_TOWARDZERO}) {
        double norm = 1;
        ASSERT_EQ(inMode(mode, [&] { return ovkiNormDiff_L1_8u_C1R(&pixel, 1, &pixel, 1, {1, 1}, &norm); }), ovkOk);
        EXPECT_PRED2(same<double>, norm, 0.0);
    }
}

TEST(Norm, FloatsInTheirOrder) {
    LAYOUTS(Inf, 32f, float)
    for (int hint : {0, 2, 3}) {
        LAYOUTS(L1, 32f, float, hint)
        LAYOUTS(L2, 32f, float, hint)
    }
}

TEST(Norm, LargestOfStrangeFloats) {
    // prepare reads this flag whenever check fills float pictures for plain and difference norms.
    // It must be false again before another test relies on ordinary floats.
    strangeFloats = true;
    for (int i = 0; i < 10; ++i) {
        LAYOUTS(Inf, 32f, float)
    }
    strangeFloats = false;
}

// Extreme values in rows much longer than any narrow sum could hold.
template <class T> void checkLongRow(Layout layout, auto norm, auto difference, T a, T b) {
    // Bytes get 39 rows and 16-bit types 2. A single row of 399,999 differences of 65535 already
    // adds up to about 2.6e10, more than 32 bits hold.
    const int width = std::is_same_v<T, uint8_t> ? 30'001 : 400'001, height = 1'200'000 / width;
    const std::vector<T> first(width * layout.channels, a), second(first.size(), b);
    double sum[4], root[4];
    // Each row starts one element after the last. This shifts the channels against each other,
    // which is harmless because all elements of a picture are equal. Taking `height` off the width
    // keeps the last row inside the vector.
    const int step = sizeof(T);  // rows may overlap
    ASSERT_EQ(norm(first.data(), step, second.data(), step, {width - height, height}, sum), ovkOk);
    ASSERT_EQ(difference(first.data(), step, second.data(), step, {width - height, height}, root), ovkOk);
    // d is 64 bits wide so that 65535 * 65535 in the expected sum doesn't overflow an int.
    const int64_t pixels = int64_t{width - height} * height, d = std::abs(a - b);
    for (int c = 0; c < layout.colours(); ++c) {
        EXPECT_EQ(sum[c], double(pixels * d));
        EXPECT_EQ(root[c], std::sqrt(double(pixels * d * d)));
    }
}

TEST(Norm, LongRowsAreExact) {
    checkLongRow<uint8_t>(C1, ovkiNormDiff_L1_8u_C1R, ovkiNormDiff_L2_8u_C1R, 255, 0);
    checkLongRow<uint8_t>(C3, ovkiNormDiff_L1_8u_C3R, ovkiNormDiff_L2_8u_C3R, 0, 255);
    checkLongRow<uint16_t>(C4, ovkiNormDiff_L1_16u_C4R, ovkiNormDiff_L2_16u_C4R, 65535, 0);
    checkLongRow<int16_t>(C1, ovkiNormDiff_L1_16s_C1R, ovkiNormDiff_L2_16s_C1R, -32768, 32767);
    checkLongRow<int16_t>(AC4, ovkiNormDiff_L1_16s_AC4R, ovkiNormDiff_L2_16s_AC4R, 32767, -32768);
}

// Sums that single precision would miss by some percent.
TEST(Norm, FloatsOfLargeImages) {
    const OvkSize2D roi{5000, 500};
    const std::vector<float> src(4 * roi.width + roi.height, 0.7f), zeros(src.size());  // rows may overlap
    // Dividing by the pixels, or for L2 by their root, brings each result back to the constant
    // 0.7.
    const double pixels = roi.width * roi.height;
    double value[4];
#define LARGE(layout)                                                                                              \
    ASSERT_EQ(ovkiNorm_L1_32f_##layout##R(src.data(), 4, roi, value, ovkPreferDefault), ovkOk);                    \
    for (int c = 0; c < layout.colours(); ++c) EXPECT_NEAR(value[c] / pixels, 0.7, 1e-4);                          \
    ASSERT_EQ(ovkiNormDiff_L2_32f_##layout##R(zeros.data(), 4, src.data(), 4, roi, value, ovkPreferSpeed), ovkOk); \
    for (int c = 0; c < layout.colours(); ++c) EXPECT_NEAR(value[c] / std::sqrt(pixels), 0.7, 1e-4);
    EACH_LAYOUT(LARGE)
    // The largest that is added in one piece.
    ASSERT_EQ(ovkiNorm_L1_32f_C1R(src.data(), 4, {256, 256}, value, ovkPreferDefault), ovkOk);
    // The exact sum is about 45875.2. The surplus of some 7.4 is the rounding of single precision,
    // so the literal pins the way in which this size is added.
    EXPECT_EQ(value[0], 45882.62109375);
}

TEST(Norm, WideBytesAreRootedInStrips) {
    const std::vector<uint8_t> ones(3 * 32769, 1), zeros(ones.size());
    double value[3];
    ASSERT_EQ(ovkiNorm_L2_8u_C1R(ones.data(), 32769, {32769, 1}, value), ovkOk);
    // The root of 32769 ones, compared exactly. Its last digits depend on how partial results are
    // rooted and joined, so std::sqrt(32769) need not be the same double.
    EXPECT_EQ(value[0], 181.0220980985471);
    ASSERT_EQ(ovkiNormDiff_L2_8u_C3R(zeros.data(), 1, ones.data(), 1, {32769, 1}, value), ovkOk);
    EXPECT_EQ(value[2], 181.0220980985471);
    ASSERT_EQ(ovkiNormRel_L2_8u_C1R(zeros.data(), 1, ones.data(), 1, {32769, 1}, value), ovkOk);
    EXPECT_EQ(value[0], 1);
    // A zero divisor gives a warning, not an error, and leaves the undivided norm of the
    // difference.
    ASSERT_EQ(ovkiNormRel_L2_8u_C1R(ones.data(), 1, zeros.data(), 1, {32769, 1}, value), ovkWarnZeroDivisor);
    EXPECT_EQ(value[0], std::sqrt(32769));
}

TEST(Norm, DividesNoChannelWhereOneDivisorIsZero) {
    const float a[] = {5, 6, 7, 8}, b[] = {1, 2, 0, 4};
    std::vector<double> value(4);
    // The plain differences |5 - 1|, |6 - 2|, |7 - 0| and |8 - 4|. Dividing the channels that
    // allow it would have turned the second into 2 and the last into 1.
    const std::vector<double> differences{4, 4, 7, 4};
    ASSERT_EQ(ovkiNormRel_L1_32f_C4R(a, 16, b, 16, {1, 1}, value.data(), ovkPreferAccuracy), ovkWarnZeroDivisor);
    EXPECT_EQ(value, differences);
    ASSERT_EQ(ovkiNormRel_L2_32f_C4R(a, 16, b, 16, {1, 1}, value.data(), ovkPreferSpeed), ovkWarnZeroDivisor);
    EXPECT_EQ(value, differences);
    const int16_t c[] = {5, 6, 7}, d[] = {1, 0, 2};
    ASSERT_EQ(ovkiNormRel_Inf_16s_C3R(c, 6, d, 6, {1, 1}, value.data()), ovkWarnZeroDivisor);
    EXPECT_EQ(value[0], 4);
}

TEST(Norm, ChecksInTheOrderOfTheType) {
    const int16_t s[4]{};
    const uint16_t u[4]{};
    double value;
    // For 16s a null pointer is reported before an empty size, and that before a bad step. For 16u
    // the step comes first, then the null pointer, then the size, as the calls with two faults
    // show.
    EXPECT_EQ(ovkiNorm_Inf_16s_C1R(s, 0, {0, 1}, nullptr), ovkErrNullPointer);
    EXPECT_EQ(ovkiNorm_Inf_16s_C1R(s, 0, {0, 1}, &value), ovkErrSize);
    EXPECT_EQ(ovkiNorm_Inf_16s_C1R(s, -2, {1, 1}, &value), ovkErrStep);
    EXPECT_EQ(ovkiNorm_Inf_16u_C1R(u, 0, {0, 1}, &value), ovkErrStep);
    EXPECT_EQ(ovkiNormDiff_L1_16u_C1R(u, 2, u, 0, {1, 0}, &value), ovkErrStep);
    EXPECT_EQ(ovkiNorm_L1_16u_C1R(nullptr, 0, {1, 1}, &value), ovkErrStep);
    EXPECT_EQ(ovkiNorm_L1_16u_C1R(nullptr, 2, {0, 1}, &value), ovkErrNullPointer);
}

}  // namespace
