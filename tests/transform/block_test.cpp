/*
 * Checks the 8x8 cosine transforms and the zigzag order in two ways: against the formula in double
 * within a tolerance, and against scalar models that must match to the bit. The models are built
 * on turned, which runs a function over the rows and writes the results as columns, so two passes
 * cover both directions and restore the orientation. resultOf runs each function both from source
 * to destination and in place. The integer models repeat every narrowing and shift in order, since
 * each one affects the last bit.
 */
#include <ovki/transform/block.h>

#include <array>
#include <numbers>
#include <numeric>

#include "frame/rounding.h"
#include "tests/kit/pixels.h"

namespace {

template <class T> using Block = std::array<T, 64>;
using Words = Block<int16_t>;
template <class T> using Line = std::array<T, 8>;

double basis(int u, int x) { return (u ? 1 : std::sqrt(0.5)) * std::cos((2 * x + 1) * u * std::numbers::pi / 16); }

template <class T> double coefficient(const Block<T>& samples, int i) {
    // i / 8 is the vertical frequency and i % 8 the horizontal one. A block of ones gives 64 * 0.5
    // / 4 = 8 at i = 0 and nothing elsewhere.
    double sum = 0;
    for (int k = 0; k < 64; ++k) sum += samples[k] * basis(i / 8, k / 8) * basis(i % 8, k % 8) / 4;
    return sum;
}

// Values from -2^bits to 2^bits - 1.
Words randomWords(int bits) {
    Words block;
    for (int16_t& x : block) x = randomElement<int16_t>() >> (15 - bits);
    return block;
}

// The result of a function that writes n elements. Its form in place gives the same, and leaves the rest.
template <class T>
Block<T> resultOf(OvkResult (*f)(const T*, T*), OvkResult (*inPlace)(T*), const Block<T>& block, int n = 64) {
    const Picture<T> src(64, 1), dst(n, 1);
    std::copy_n(block.begin(), 64, (T*)src);
    EXPECT_EQ(f(src, dst), ovkOk);
    // Both copies start as the input, so when n is below 64 the comparison also shows that the
    // form in place left the elements from n on untouched.
    Block<T> result = block, same = block;
    std::copy_n((T*)dst, n, result.begin());
    EXPECT_EQ(inPlace(same.data()), ovkOk);
    EXPECT_EQ(same, result);
    return result;
}
// Variadic because the preprocessor splits a braced block such as Block<float>{0, 3} at its comma;
// it also lets the count n through.
#define RESULT(name, ...) resultOf(ovkiDCT8x8##name##_C1, ovkiDCT8x8##name##_C1I, __VA_ARGS__)

// f(line, its number) for every row, with the results as columns.
template <class T, class F> Block<T> turned(const Block<T>& block, F f) {
    Block<T> out;
    for (int y = 0; y < 8; ++y) {
        Line<T> line;
        std::copy_n(&block[8 * y], 8, line.begin());
        line = f(line, y);
        for (int x = 0; x < 8; ++x) out[8 * x + y] = line[x];
    }
    return out;
}
constexpr auto unchanged = [](auto line, int) { return line; };

// The integer transforms, one number at a time.
int16_t add(int a, int b) { return held<int16_t>(a + b); }
int16_t sub(int a, int b) { return held<int16_t>(a - b); }
// Multiplies by 13036 / 65536, about tan(pi / 16). The shift rounds down, not towards zero, so
// tan1(1) is 0 but tan1(-1) is -1.
int16_t tan1(int x) { return x * 13036 >> 16; }
int16_t tan2(int x) { return x * 27146 >> 16; }
// The factor is 1 - 21746 / 65536, about 0.668. Written as one product it would need 43790, which
// does not fit a signed 16-bit word; cos4 is split in the same way.
int16_t tan3(int x) { return add(x * -21746 >> 16, x); }
int16_t cos4(int x) { return add(x * -19195 >> 16, x); }
// The weight of coefficient u for output x, averaged over span neighbouring samples and scaled by
// 32768. Row v brings a further cosine: the digit's character code modulo 16 is the digit itself,
// so '4' gives 4. For example, weight(0, 0, 0) is 32768 * 0.7071 * 0.7071 = 16384.
int64_t weight(int v, int u, int x, int span = 1) {
    double sum = 0;
    for (int i = 0; i < span; ++i) sum += basis(u, x * span + i) / span;
    return std::lround(32768 * std::cos("41234321"[v] % 16 * std::numbers::pi / 16) * sum);
}

Words forwardModel(const Words& samples) {
    // The first turn just swaps rows and columns, so the lambda receives the columns of the
    // samples and its results land upright again.
    const Words columns = turned(turned(samples, unchanged), [](Line<int16_t> x, int) {
        // The products are stored in 16 bits and wrap there: a sum of 5000 becomes 40000 and is
        // kept as -25536. Wider variables would change the results for large input.
        const int16_t s07 = add(x[0], x[7]), s34 = add(x[3], x[4]), a = add(x[1], x[6]) * 8, b = add(x[2], x[5]) * 8;
        const int16_t c = sub(s07, s34) * 8, e = add(s07, s34) * 8, d07 = sub(x[0], x[7]) * 8;
        const int16_t d16 = sub(x[1], x[6]) * 16, d25 = sub(x[2], x[5]) * 16, d34 = sub(x[3], x[4]) * 8;
        // The | binds last, so it sets the lowest bit of p after the shift. 23170 / 65536 is half
        // of cos(pi / 4); the missing factor of two is in d16 and d25, which are scaled by 16
        // instead of 8.
        const int p = add(d16, d25) * 23170 >> 16 | 1, q = sub(d16, d25) * 23170 >> 16;
        const int r1 = add(d34, q), r2 = sub(d34, q), s1 = add(d07, p), s2 = sub(d07, p);
        Line<int16_t> y{add(e, add(a, b)), add(tan1(r1), s1), add(c, tan2(sub(a, b))), sub(s2, tan3(r2)),
                        sub(e, add(a, b)), add(tan3(s2), r2), sub(tan2(c), sub(a, b)), sub(tan1(s1), r1)};
        y[1] |= 1, y[2] |= 1, y[6] |= 1;
        return y;
    });
    Words out;
    for (int i = 0; i < 64; ++i) {
        const int16_t* z = &columns[i / 8 * 8];
        int64_t sum = 1 << 19;
        // Even frequencies are symmetric about the middle of the row and odd ones change sign, so
        // four weights serve eight values. For a block of ones each z is 64, and 4 * 16384 * 128
        // is 8 << 20, which gives 8.
        for (int k = 0; k < 4; ++k) sum += weight(i / 8, i % 8, k) * (i % 2 ? sub : add)(z[k], z[7 - k]);
        // The cast keeps the low 32 bits, so a sum that is too large wraps before the shift.
        out[i] = int32_t(sum) >> 20;
    }
    return out;
}

Words inverseModel(const Words& block, int rowShift, int span = 1) {
    // One rounding term per row of coefficients. The term of row 0 also rounds the final shift:
    // 65536 >> 11 is 32, half of the 64 that the last step divides by. With rowShift 12 it is 16,
    // half of 32.
    Line<int> rounder{65536, 2901, 2260, 1704, 1024, 455, 512, 373};
    if (rowShift == 12)
        rounder = {span == 1 ? 65536 : span == 2 ? 66560 : 67072, 5802, 4520, 3408, 2048, 910, 1024, 746};
    const Words rows = turned(block, [&](Line<int16_t> f, int v) {
        Line<int16_t> out;
        for (int x = 0; x < 8; ++x) {
            int64_t sum = rounder[v];
            for (int u = 0; u < 8; ++u) sum += weight(v, u, x, span) * f[u];
            out[x] = held<int16_t>(int32_t(sum) >> rowShift);
        }
        return out;
    });
    const Words sums = turned(rows, [&](Line<int16_t> r, int) -> Line<int16_t> {
        const int t1 = add(tan1(r[7]), r[1]), t2 = sub(tan1(r[1]), r[7]), t3 = add(tan3(r[5]), r[3]);
        const int t4 = sub(r[5], tan3(r[3])), t6 = add(tan2(r[6]), r[2]), t7 = sub(tan2(r[2]), r[6]);
        const int u = sub(t1, t3), w = sub(t2, t4), p = add(r[0], r[4]), m = sub(r[0], r[4]), twice = add(r[0], r[0]);
        const int b0 = add(t3, t1), b1 = cos4(add(u, w)), b2 = cos4(sub(u, w)), b3 = add(t2, t4);
        // The smaller outputs fill just the first 8 / span places of the line, and the rest become
        // zero. r[0] counts span times here, which the larger final shift makes up for.
        if (span == 4) {
            const int b = add(add(b0, b3), add(cos4(u), cos4(u)));
            return {add(add(twice, twice), b), sub(add(twice, twice), b)};
        }
        if (span == 2) {
            const int top = add(add(t7, t6), twice), bottom = sub(twice, add(t7, t6));
            return {add(add(b1, b0), top), add(add(b2, b3), bottom), sub(bottom, add(b2, b3)), sub(top, add(b1, b0))};
        }
        const int a0 = add(p, t6), a1 = add(m, t7), a2 = sub(m, t7), a3 = sub(p, t6);
        return {add(a0, b0), add(a1, b1), add(a2, b2), add(a3, b3), sub(a3, b3), sub(a2, b2), sub(a1, b1), sub(a0, b0)};
    });
    // Elements after the side * side results keep the input, as resultOf expects. The results are
    // packed, while sums still has eight to a row.
    Words out = block;
    const int side = 8 / span, shift = 17 - rowShift + span / 2;
    for (int i = 0; i < side * side; ++i) out[i] = sums[i / side * 8 + i % side] >> shift;
    return out;
}

TEST(Block, FloatsFollowTheFormulaAndComeBack) {
    Block<float> samples;
    for (float& x : samples) x = randomElement<float>() / 8;
    const Block<float> coefficients = RESULT(Fwd_32f, samples), back = RESULT(Inv_32f, coefficients);
    for (int i = 0; i < 64; ++i) {
        EXPECT_NEAR(coefficients[i], coefficient(samples, i), 1e-4);
        EXPECT_NEAR(back[i], samples[i], 1e-4);
    }
    samples.fill(1);
    EXPECT_EQ(RESULT(Fwd_32f, samples), Block<float>{8});
    EXPECT_EQ(RESULT(Inv_32f, Block<float>{8}), samples);
}

// The float transforms, one number at a time.
Line<float> forwardLine(Line<float> x, int) {
    const float s07 = x[0] + x[7], s16 = x[1] + x[6], s25 = x[2] + x[5], s34 = x[3] + x[4];
    const float d07 = x[0] - x[7], d16 = x[1] - x[6], d25 = x[2] - x[5], d34 = x[3] - x[4];
    const float b = s16 + s25, c = s07 - s34, e = s07 + s34, z = ((s16 - s25) + c) * 0.707106769f;
    const float p = d34 + d25, r = d16 + d07, t1 = 0.414213568f * p + r, t2 = p - r * 0.414213568f;
    const float g = (d25 + d16) * 0.765366852f, h = d07 * 1.08239222f;
    return {b + e, t1 + (g + h), z + c, (h - g) - t2, e - b, t2 + (h - g), c - z, (g + h) - t1};
}
Line<float> inverseLine(Line<float> x, Line<float> factor) {
    // These two must come before the loop, which overwrites x[0] and x[4]. Both use factor[0], so
    // factor[4] has to be equal to it, as it is in both calls.
    const float k0 = (x[0] + x[4]) * factor[0], k1 = (x[0] - x[4]) * factor[0];
    for (int u = 0; u < 8; ++u) x[u] *= factor[u];
    const float a = x[3] - x[5], b = x[5] + x[3], c = x[7] + x[1], d = x[1] - x[7];
    const float e = (b + c) * 0.541196108f, g = (0.414213568f * a + d) - e;
    const float f = (c - b) * 0.765366852f - g, h = (d * 0.414213568f - a) - f;
    const float p = x[6] + x[2], q = (x[2] - x[6]) * 1.41421354f - p;
    return {e + (p + k0), g + (q + k1), f + (k1 - q), h + (k0 - p),
            (k0 - p) - h, (k1 - q) - f, (q + k1) - g, (p + k0) - e};
}

TEST(Block, FloatsAreFixedToTheBit) {
    const double n[] = {0.3535533906, 0.2354948506, 0.2705980501, 0.2777851165,
                        0.3535533906, 0.4157348062, 0.6532814824, 1.1839125629};
    const double m[] = {0.3535533906, 0.9061274464, 0.4619397663, 0.7681777567,
                        0.3535533906, 0.5132799672, 0.1913417162, 0.1802399555};
    Block<float> block;
    for (float& x : block) x = randomElement<float>();
    Block<float> coefficients = turned(turned(block, forwardLine), forwardLine);
    // forwardLine leaves its results unscaled, so both directions are scaled here by one factor.
    // For a block of ones, 64 * 0.3535533906 squared gives 8.
    for (int i = 0; i < 64; ++i) coefficients[i] *= float(n[i / 8] * n[i % 8]);
    EXPECT_EQ(RESULT(Fwd_32f, block), coefficients);

    const Block<float> rows = turned(block, [&](Line<float> x, int v) {
        Line<float> factor;
        // The row pass applies the scale of both directions, which is why the column pass below
        // gets ones.
        for (int u = 0; u < 8; ++u) factor[u] = float(m[v] * m[u]);
        return inverseLine(x, factor);
    });
    EXPECT_EQ(RESULT(Inv_32f, block), turned(rows, [](Line<float> x, int) {
                  return inverseLine(x, {1, 1, 1, 1, 1, 1, 1, 1});
              }));
}

// Adding a negated product, as compilers like to, would round it the other way.
TEST(Block, FloatsSubtractUnderADirectedRoundingMode) {
    // The object needs a name: a temporary would be destroyed at the end of this statement, before
    // the transform runs.
    const ovk::RoundingMode mode(ovk::RoundingMode::up);
    EXPECT_EQ(RESULT(Fwd_32f, Block<float>{0, 3})[3], -0x1.a7c80cp-4f);
}

TEST(Block, IntegersFollowTheFormulaAndComeBack) {
    for (int round = 0; round < 20; ++round) {
        const Words samples = randomWords(8), coefficients = RESULT(Fwd_16s, samples);
        const Words back = RESULT(Inv_16s, coefficients), half = RESULT(To4x4Inv_16s, coefficients, 16);
        for (int i = 0; i < 64; ++i) {
            ASSERT_NEAR(coefficients[i], coefficient(samples, i), 1);
            ASSERT_NEAR(back[i], samples[i], 1);
        }
        for (int i = 0; i < 16; ++i) {
            // The top left of the 2x2 samples behind result i: i = 5 gives 18, which is row 2,
            // column 2.
            const int16_t* p = &samples[i / 4 * 16 + i % 4 * 2];
            ASSERT_NEAR(half[i], (p[0] + p[1] + p[8] + p[9]) / 4.0, 1);
        }
    }
}

TEST(Block, IntegersAreFixedToTheBitOverTheWholeRange) {
    for (int round = 0; round < 200; ++round) {
        // The widths cycle from 8 to 15 bits, and 15 covers every int16_t.
        const Words block = randomWords(8 + round % 8);
        ASSERT_EQ(RESULT(Fwd_16s, block), forwardModel(block));
        ASSERT_EQ(RESULT(Inv_16s, block), inverseModel(block, 11));
        ASSERT_EQ(RESULT(Inv_A10_16s, block), inverseModel(block, 12));
        ASSERT_EQ(RESULT(To4x4Inv_16s, block, 16), inverseModel(block, 12, 2));
        ASSERT_EQ(RESULT(To2x2Inv_16s, block, 4), inverseModel(block, 12, 4));
        // Clears all but the n x n lowest frequencies, to show that the 2x2 and 4x4 forms ignore
        // the others.
        const auto corner = [&](int n) {
            Words kept{};
            for (int y = 0; y < n; ++y) std::copy_n(&block[8 * y], n, &kept[8 * y]);
            return kept;
        };
        ASSERT_EQ(RESULT(Inv_2x2_16s, block), RESULT(Inv_16s, corner(2)));
        ASSERT_EQ(RESULT(Inv_4x4_16s, block), RESULT(Inv_16s, corner(4)));
    }
}

// One wave in a row of coefficients, just so high that a sample lies next to where the row is rounded.
TEST(Block, EveryRowHasItsOwnRounding) {
    // For row 4 and height 26 the first sample is 22725 * 26 + 1024 = 591874, just 2 above 289 *
    // 2048. A rounding term of 1021 would already give 288 instead of 289.
    for (const auto& [row, height] : {std::pair{1, 336},
                                      {1, 609},
                                      {2, 289},
                                      {2, 201},
                                      {3, 203},
                                      {3, 344},
                                      {4, 26},
                                      {5, 130},
                                      {5, 498},
                                      {6, 1150},
                                      {6, 1018},
                                      {7, 268},
                                      {7, 62}}) {
        Words block{};
        block[8 * row + 1] = height;
        EXPECT_EQ(RESULT(Inv_16s, block), inverseModel(block, 11)) << "row " << row;
    }
}

TEST(Block, KnownValues) {
    const auto eight = [](const Words& block, int distance) {
        Line<int> line;
        for (int i = 0; i < 8; ++i) line[i] = block[i * distance];
        return line;
    };
    const Words flat{100}, wave{0, 0, 0, 0, 0, 0, 0, 0, 0, 3000};
    // 100 / 8 is 12.5, right between two results. Row 0 comes to 832, which is 13 * 64, but the
    // rounding terms of rows 1 and 2 leave a 1 each, and these pull the middle two sums down to
    // 831 and so to 12.
    EXPECT_EQ(eight(RESULT(Inv_16s, flat), 8), (Line<int>{13, 13, 13, 12, 12, 13, 13, 13}));
    EXPECT_EQ(eight(RESULT(To4x4Inv_16s, flat, 16), 2), (Line<int>{13, 13, 12, 12, 12, 12, 13, 13}));
    EXPECT_EQ(RESULT(To2x2Inv_16s, flat, 4), (Words{13, 13, 12, 12}));
    EXPECT_EQ(RESULT(To2x2Inv_16s, Words{2047}, 4), (Words{255, 255, 255, 255}));
    // The formula gives about 721 for the first sample. The final shift of 6 limits a 16-bit sum
    // to -512 to 511, while the shift of 5 in the A10 form leaves room for it.
    EXPECT_EQ(eight(RESULT(Inv_16s, wave), 1), (Line<int>{511, 511, 409, 144, -143, -409, -512, -512}));
    EXPECT_EQ(eight(RESULT(Inv_A10_16s, wave), 1), (Line<int>{722, 612, 409, 144, -143, -409, -612, -721}));
}

template <class T> Words wordsOf(const Picture<T>& picture, int level = 0) {
    Words block;
    // The sum is cut to 16 bits: 255 + 32700 = 32955 is stored as -32581. The level 32700 below
    // relies on this for bytes from 68 up.
    for (int i = 0; i < 64; ++i) block[i] = picture.at(i % 8, i / 8) + level;
    return block;
}

TEST(Block, SamplesComeFromPictures) {
    const Picture<int16_t> words(8, 8, 3);
    const Picture<uint8_t> bytes(8, 8, 3);
    Words out;
    EXPECT_EQ(ovkiDCT8x8Fwd_16s_C1R(words, words.step, out.data()), ovkOk);
    EXPECT_EQ(out, forwardModel(wordsOf(words)));
    EXPECT_EQ(ovkiDCT8x8Fwd_8u16s_C1R(bytes, bytes.step, out.data()), ovkOk);
    EXPECT_EQ(out, forwardModel(wordsOf(bytes)));
    for (int16_t level : {-128, 32700}) {
        EXPECT_EQ(ovkiDCT8x8FwdLS_8u16s_C1R(bytes, bytes.step, out.data(), level), ovkOk);
        EXPECT_EQ(out, forwardModel(wordsOf(bytes, level)));
    }
    EXPECT_EQ(ovkiDCT8x8Fwd_8u16s_C1R(bytes, 0, out.data()), ovkErrStep);
    // With both faults present, the null pointer is reported before the step.
    EXPECT_EQ(ovkiDCT8x8Fwd_8u16s_C1R(bytes, 0, nullptr), ovkErrNullPointer);
}

TEST(Block, SamplesGoIntoPictures) {
    const Picture<int16_t> words(8, 8, 3);
    const Picture<uint8_t> bytes(8, 8, 3);
    const Words block = randomWords(9), samples = inverseModel(block, 11);
    const auto clipped = [&](int level, int down, int up) {
        Words out = samples;
        // The upper bound is applied last and wins when the bounds are crossed: down = 200 and up
        // = 100 turn every sample into 100. std::clamp does not allow such bounds.
        for (int16_t& x : out) x = std::min(std::max(x + level, down), up);
        return out;
    };
    EXPECT_EQ(ovkiDCT8x8Inv_16s_C1R(block.data(), words, words.step), ovkOk);
    EXPECT_EQ(wordsOf(words), samples);
    EXPECT_EQ(ovkiDCT8x8Inv_16s8u_C1R(block.data(), bytes, bytes.step), ovkOk);
    EXPECT_EQ(wordsOf(bytes), clipped(0, 0, 255));
    for (auto [level, down, up] : {std::array{128, 16, 235}, {32767, 0, 255}, {-32768, 0, 255}, {0, 200, 100}}) {
        EXPECT_EQ(ovkiDCT8x8InvLSClip_16s8u_C1R(block.data(), bytes, bytes.step, level, down, up), ovkOk);
        EXPECT_EQ(wordsOf(bytes), clipped(level, down, up)) << level;
    }
    EXPECT_EQ(ovkiDCT8x8Inv_16s_C1R(block.data(), words, -16), ovkErrStep);
    EXPECT_EQ(ovkiDCT8x8Inv_16s8u_C1R(block.data(), bytes, 0), ovkErrStep);
}

TEST(Block, ZigzagAlsoInPlace) {
    Words natural, block;
    // Each value is its own index, so the reordered block shows directly where each element came
    // from.
    std::iota(natural.begin(), natural.end(), 0);
    EXPECT_EQ(ovkiZigzagFwd8x8_16s_C1(natural.data(), block.data()), ovkOk);
    EXPECT_EQ(block, (Words{0,  1,  8,  16, 9,  2,  3,  10, 17, 24, 32, 25, 18, 11, 4,  5,  12, 19, 26, 33, 40, 48,
                            41, 34, 27, 20, 13, 6,  7,  14, 21, 28, 35, 42, 49, 56, 57, 50, 43, 36, 29, 22, 15, 23,
                            30, 37, 44, 51, 58, 59, 52, 45, 38, 31, 39, 46, 53, 60, 61, 54, 47, 55, 62, 63}));
    EXPECT_EQ(ovkiZigzagInv8x8_16s_C1(block.data(), block.data()), ovkOk);
    EXPECT_EQ(block, natural);
}

}  // namespace
