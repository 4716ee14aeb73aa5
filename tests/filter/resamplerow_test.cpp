/*
 * Compares a resampler of float rows with a cubic weighted mean worked out in double. Resampling
 * makes the calls in the order they need: it asks for the sizes, allocates plan and buffer,
 * initialises the plan and reads its border width. The tests then hand plan and buffer to the
 * filter. Places lie on one whole-numbered axis with source samples srcSpan apart and outputs
 * dstSpan apart, so no ratio needs a fraction. Other tests compare tiles with the whole row and
 * fix the sizes and statuses.
 */
#include "tests/kit/exactmemory.h"
#include "tests/kit/pixels.h"

namespace {

std::pair<int, int> sizesFor(int srcSpan, int dstSpan) {
    int plan = 0, buffer = 0;
    EXPECT_EQ(ovkiResampleRowGetSize_32f(srcSpan, dstSpan, &plan, &buffer), ovkOk);
    return {plan, buffer};
}

struct Resampling {
    const int srcSpan, dstSpan;
    // Members are initialised in the order of their declaration, so the spans must stay above plan
    // and buffer, which are sized from them.
    const ExactMemory plan{std::size_t(sizesFor(srcSpan, dstSpan).first)},
        buffer{std::size_t(sizesFor(srcSpan, dstSpan).second)};
    int border = 0;

    Resampling(int srcSpan, int dstSpan) : srcSpan(srcSpan), dstSpan(dstSpan) {
        int right = 0;
        EXPECT_EQ(ovkiResampleRowInit_32f(plan, 0, srcSpan, dstSpan), ovkOk);
        EXPECT_EQ(ovkiResampleRowGetBorderWidth_32f(plan, &border, &right), ovkOk);
        EXPECT_EQ(border, right);
    }
    // The number of the first sample at a place of the axis or behind it.
    int source(int64_t place) const { return int((place + srcSpan - 1) / srcSpan); }
    int output(int64_t place) const { return int((place + dstSpan - 1) / dstSpan); }

    double cubicMean(int k, const auto& sample) const {
        const int64_t place = int64_t{k} * dstSpan;
        double sum = 0, weights = 0;
        for (int j = source(place) - border - 1; j <= source(place) + border; ++j) {
            // The distance is measured in the larger span: in source steps when enlarging, in
            // output steps when shrinking, which widens the kernel to cover more samples.
            const double x = std::abs(double(j) * srcSpan - place) / std::max(srcSpan, dstSpan);
            // The weight is 1 at distance 0, and 0 at 1 and from 2 on. Halfway between two samples
            // the four weights are -0.0625, 0.5625, 0.5625 and -0.0625.
            const double weight = x < 1 ? (1.5 * x - 2.5) * x * x + 1 : x < 2 ? ((-0.5 * x + 2.5) * x - 4) * x + 2 : 0;
            sum += weight * sample(j), weights += weight;
        }
        // When shrinking, the weights add up to more than 1, for example to 3 at 1 : 3, so the sum
        // must be divided by them.
        return sum / weights;
    }
};
const std::pair<int, int> spans[] = {{1, 1}, {2, 1}, {1, 2}, {4, 6}, {3, 2}, {7, 17}, {160, 147}, {1, 9}};

TEST(ResampleRow, IsTheCubicMeanOfARowWithReplicatedEnds) {
    for (const auto& [srcSpan, dstSpan] : spans) {
        const Resampling r(srcSpan, dstSpan);
        for (const int origin : {0, 1001, INT32_MAX - 50})
            for (const int samples : {1, 4, 37, 2500}) {
                // The length is a stretch of the axis, not a count of samples; as a multiple of
                // the larger span it holds at least one source sample and one output.
                const int length = samples * std::max(srcSpan, dstSpan), first = r.source(origin),
                          firstOutput = r.output(origin);
                if (origin > 1001 && std::min(srcSpan, dstSpan) == 1) continue;  // the model counts samples in ints
                const int64_t end = int64_t{origin} + length;
                const Picture<float> src(r.source(end) - first, 2, 1), dst(r.output(end) - firstOutput, 2, 1);
                ASSERT_EQ(ovkiResampleRow_32f_C1(src, src.step, dst, dst.step, origin, {length, 2}, r.plan, r.buffer),
                          ovkOk);
                const auto sample = [&](int j) { return src.at(std::clamp(j - first, 0, src.width - 1), 1); };
                // With equal spans every output lies on a sample, whose weight is 1 while all
                // others are 0, so no deviation is allowed. Looking at row 1 tests the steps too.
                for (int k = 0; k < dst.width; ++k)
                    ASSERT_NEAR(dst.at(k, 1), r.cubicMean(firstOutput + k, sample), srcSpan == dstSpan ? 0 : 0.02)
                        << k << " of " << length << " at " << srcSpan << " : " << dstSpan;
            }
    }
}

TEST(ResampleRow, TilesWithTheirBordersGiveTheBitsOfTheWhole) {
    for (const auto& [srcSpan, dstSpan] : spans) {
        const Resampling r(srcSpan, dstSpan);
        const int length = 90 * srcSpan;
        const Picture<float> src(90 + 2 * r.border, 1), whole(r.output(length), 1), tiles(whole.width, 1);
        const auto run = [&](const Picture<float>& dst, int origin, int width) {
            return ovkiResampleRowReplicateBorder_32f_C1R(&src.at(r.border + r.source(origin), 0), 0,
                                                          &dst.at(r.output(origin), 0), 0, origin, {width, 1}, r.plan,
                                                          r.buffer);
        };
        ASSERT_EQ(run(whole, 0, length), ovkOk);
        // The widths 1, 2, 4 and so on start tiles at 0, 1, 3, 7. Some hold no output or no source
        // sample, as 1 to 2 does at 160 : 147, and must still succeed.
        for (int origin = 0, width = 1; origin < length; origin += width, width *= 2)
            ASSERT_EQ(run(tiles, origin, std::min(width, length - origin)), ovkOk);
        const auto sample = [&](int j) { return src.at(std::clamp(j + r.border, 0, src.width - 1), 0); };
        for (int k = 0; k < whole.width; ++k) {
            ASSERT_PRED2(same<float>, tiles.at(k, 0), whole.at(k, 0)) << k;
            ASSERT_NEAR(whole.at(k, 0), r.cubicMean(k, sample), 0.02) << k;
        }
    }
}

TEST(ResampleRow, LargeFactorsKeepAConstant) {
    const Resampling r(40009, 40013);
    // The product 50000 * 40009 is 2000450000, which still fits an int; it gives 49996 outputs.
    const Picture<float> src(50000, 1), dst(r.output(50000 * 40009), 1);
    std::fill_n(&src.at(0, 0), src.width, 5.f);
    ASSERT_EQ(ovkiResampleRow_32f_C1(src, 0, dst, 0, 0, {50000 * 40009, 1}, r.plan, r.buffer), ovkOk);
    for (int k = 0; k < dst.width; ++k) ASSERT_NEAR(dst.at(k, 0), 5, 1e-5) << k;
}

TEST(ResampleRow, Sizes) {
    EXPECT_EQ(sizesFor(1, 1), std::pair(148, 16864));
    EXPECT_EQ(sizesFor(2, 2), std::pair(188, 16928));
    EXPECT_EQ(sizesFor(1, 3), std::pair(212, 17152));
    EXPECT_EQ(sizesFor(1080, 719), std::pair(43308, 249328));
    // The kernel reaches two steps of the larger span: six source samples at 1 : 3, but two at 3 :
    // 1.
    EXPECT_EQ(Resampling(1, 3).border, 6);
    EXPECT_EQ(Resampling(3, 1).border, 2);
    int size = 0;
    EXPECT_EQ(ovkiResampleRowGetSize_32f(0, 1, &size, nullptr), ovkErrNullPointer);
    EXPECT_EQ(ovkiResampleRowGetSize_32f(0, 1, &size, &size), ovkErrSize);
    EXPECT_EQ(ovkiResampleRowGetSize_32f(1, 20000000, &size, &size), ovkErrSize);
    EXPECT_EQ(ovkiResampleRowGetSize_32f(INT32_MAX, INT32_MAX, &size, &size), ovkErrSize);
    EXPECT_EQ(size, 0);
}

TEST(ResampleRow, Checks) {
    const Resampling r(10, 1);
    const ExactMemory other(200);
    float p[8] = {};
    EXPECT_EQ(ovkiResampleRowInit_32f(other, 1, 0, 1), ovkErrSize);
    EXPECT_EQ(ovkiResampleRowInit_32f(other, 1, 1, 1), ovkErrBadArgument);
    EXPECT_EQ(ovkiResampleRowInit_32f(other, 0, 1, INT32_MAX), ovkErrSize);
    // Each call here breaks several rules, and the status shows which is tested first: null
    // buffer, empty region, negative origin, then the plan, which no call above has initialised.
    EXPECT_EQ(ovkiResampleRow_32f_C1(p, 0, p, 0, -1, {0, 1}, other, nullptr), ovkErrNullPointer);
    EXPECT_EQ(ovkiResampleRow_32f_C1(p, 0, p, 0, -1, {0, 1}, other, r.buffer), ovkErrSize);
    EXPECT_EQ(ovkiResampleRow_32f_C1(p, 0, p, 0, -1, {1, 1}, other, r.buffer), ovkErrOutOfRange);
    EXPECT_EQ(ovkiResampleRow_32f_C1(p, 0, p, 0, 0, {1, 1}, other, r.buffer), ovkErrObjectMismatch);
    // Source samples lie at 0 and 10, so the places 1 to 8 hold eight outputs but nothing to read.
    EXPECT_EQ(ovkiResampleRow_32f_C1(p, 0, p, 0, 1, {8, 1}, r.plan, r.buffer), ovkErrSize) << "no source sample";
    EXPECT_EQ(ovkiResampleRowInit_32f(other, 0, INT32_MAX, INT32_MAX), ovkOk);
}

}  // namespace
