/*
 * Compares the ovkiSum and ovkiMean functions with models that add up one channel element by
 * element. checkNumbers receives a wrapped library call and its model, and the mean models divide
 * the sum model's result in meanOf. Integer totals are exact, so a plain int64_t sum serves them.
 * Float totals depend on the order of the additions, so fastSum and accurateSum repeat that order,
 * and the precision hint chooses between them.
 */
#include "tests/kit/numbers.h"

namespace {

// One channel of a row.
std::vector<float> channelOf(const Picture<float>& src, Layout layout, Channel channel, int y) {
    std::vector<float> row;
    // The width counts elements, not pixels: channel 1 of three reads x = 1, 4, 7.
    for (int x = channel.index; x < src.width; x += layout.channels) row.push_back(src.at(x, y));
    return row;
}

template <class T> using Function = OvkResult (*)(const T*, int, OvkSize2D, double*);
using FloatFunction = OvkResult (*)(const float*, int, OvkSize2D, double*, OvkPrecisionHint);

// The two branches are not interchangeable, because the reciprocal is rounded first: 49 * (1 /
// 49.0) falls just short of 1.
double meanOf(double sum, Layout layout, double pixels) {
    return layout.channels == 1 ? sum / pixels : sum * (1 / pixels);
}

template <class T> void checkIntegers(Layout layout, Function<T> sum, Function<T> mean) {
    const auto model = [=](Channel channel, const Picture<T>& src) {
        int64_t total = 0;
        forChannel(
            layout, channel, [&](T x) { total += x; }, src);
        return double(total);
    };
    const auto meanModel = [=](Channel channel, const Picture<T>& src) {
        return meanOf(model(channel, src), layout, src.width / layout.channels * src.height);
    };
    const auto call = [](auto f) {
        return [=](auto& src, OvkSize2D roi, double* result) { return f(src, src.step, roi, result); };
    };
    checkNumbers<double, T>(layout, call(sum), model);
    checkNumbers<double, T>(layout, call(mean), meanModel);
}

TEST(Sum, Integers) {
#define LAYOUTS(type, T)                                               \
    checkIntegers<T>(C1, ovkiSum_##type##_C1R, ovkiMean_##type##_C1R); \
    checkIntegers<T>(C3, ovkiSum_##type##_C3R, ovkiMean_##type##_C3R); \
    checkIntegers<T>(C4, ovkiSum_##type##_C4R, ovkiMean_##type##_C4R); \
    checkIntegers<T>(AC4, ovkiSum_##type##_AC4R, ovkiMean_##type##_AC4R);
    LAYOUTS(8u, uint8_t)
    LAYOUTS(16u, uint16_t)
    LAYOUTS(16s, int16_t)
}

// Extreme values in rows much longer than any narrow sum could hold.
template <class T> void checkLongRow(Layout layout, Function<T> sum, T value) {
    // One row of 65535s comes to 26214065535, far beyond 32 bits. Step 0 makes all three rows read
    // the same vector. The leading 3.0 keeps the expected product in double, as width * value
    // would overflow an int.
    const int width = 400'001;
    const std::vector<T> row(width * layout.channels, value);
    double result[4];
    ASSERT_EQ(sum(row.data(), 0, {width, 3}, result), ovkOk);
    for (int c = 0; c < layout.colours(); ++c) EXPECT_EQ(result[c], 3.0 * width * value);
}

TEST(Sum, LongRowsAreExact) {
    checkLongRow<uint8_t>(C1, ovkiSum_8u_C1R, 255);
    checkLongRow<uint8_t>(C3, ovkiSum_8u_C3R, 255);
    checkLongRow<uint8_t>(C4, ovkiSum_8u_C4R, 255);
    checkLongRow<uint16_t>(C1, ovkiSum_16u_C1R, 65535);
    checkLongRow<uint16_t>(AC4, ovkiSum_16u_AC4R, 65535);
    checkLongRow<int16_t>(C1, ovkiSum_16s_C1R, -32768);
    checkLongRow<int16_t>(C3, ovkiSum_16s_C3R, 32767);
}

TEST(Sum, MeanOfMorePixelsThanAnIntCounts) {
    const std::vector<uint8_t> row(65536, 200);
    double mean = 0;
    // 65536 * 32769 is 2147549184, just above the int limit of 2147483647.
    ASSERT_EQ(ovkiMean_8u_C1R(row.data(), 0, {65536, 32769}, &mean), ovkOk);
    EXPECT_EQ(mean, 200);
}

// The order of the additions of floats, as it is promised: every element goes to one of several partial sums.

double fastSumC1(const std::vector<std::vector<float>>& rows) {
    double even = 0, odd = 0;
    for (const auto& row : rows) {
        float r[16] = {};
        const int n = row.size();
        int i = 0;
        for (; n - i >= 16; i += 16)
            for (int k = 0; k < 16; ++k) r[k] += row[i + k];
        // The rest of a row goes to fixed places. With n = 31, fifteen elements remain: eight go
        // to r[0] to r[7], four to r[8] to r[11], two to r[12] and r[13], and the last to r[8]
        // again.
        if (n - i >= 8)
            for (int k = 0; k < 8; ++k) r[k] += row[i++];
        if (n - i >= 4)
            for (int k = 8; k < 12; ++k) r[k] += row[i++];
        if (n - i >= 2) r[12] += row[i++], r[13] += row[i++];
        if (n - i >= 1) r[8] += row[i++];
        float t[4];
        // Keep the brackets, since float additions grouped in another way can round differently.
        for (int k = 0; k < 4; ++k) t[k] = (r[k] + r[k + 4]) + (r[k + 8] + r[k + 12]);
        even += t[0] + t[2], odd += t[1] + t[3];
    }
    return even + odd;
}

double fastSum(const std::vector<std::vector<float>>& rows, Layout layout) {
    if (layout.channels == 1) return fastSumC1(rows);
    // With two turns p[2] and p[3] stay zero and add nothing.
    const int turns = layout.channels == 3 ? 4 : 2;
    double total = 0;
    for (const auto& row : rows) {
        float p[4] = {};
        for (int i = 0; i < (int)row.size(); ++i) p[i % turns] += row[i];
        total += (p[0] + p[2]) + (p[1] + p[3]);
    }
    return total;
}

double accurateSumC1(const std::vector<std::vector<float>>& rows) {
    double evens = 0, odds = 0;
    for (const auto& row : rows) {
        const int n = row.size();
        // The first element of each array takes the total carried from earlier rows and the others
        // start at zero, so the carried total takes part in this row's rounding.
        double e[8] = {evens}, o[2] = {odds};
        int i = 0;
        for (; n - i >= 16; i += 16)
            for (int k = 0; k < 8; ++k) e[k] += row[i + 2 * k], o[k % 2] += row[i + 2 * k + 1];
        evens = ((e[0] + e[2]) + (e[4] + e[6])) + ((e[1] + e[3]) + (e[5] + e[7])), odds = o[0] + o[1];
        // i is a multiple of 16 at the start, so its parity still tells even places from odd ones.
        for (; i < n; ++i) (i % 2 ? odds : evens) += row[i];
    }
    return odds + evens;
}

double accurateSum(const std::vector<std::vector<float>>& rows, Layout layout) {
    if (layout.channels == 1) return accurateSumC1(rows);
    // Whole runs alternate between the running total and a fresh sum for the row. With n = 13 and
    // run = 8, eight elements alternate and the last five go straight to the total; with run = 2
    // just the last one does.
    const int run = layout.channels == 4 && !layout.keepsAlpha ? 2 : 8;
    double total = 0;
    for (const auto& row : rows) {
        double other = 0;
        const int n = row.size(), whole = n - n % run;
        for (int i = 0; i < whole; ++i) (i % 2 ? other : total) += row[i];
        total += other;
        for (int i = whole; i < n; ++i) total += row[i];
    }
    return total;
}

void checkFloats(Layout layout, FloatFunction sum, FloatFunction mean) {
    for (int hint : {-1, 0, 1, 2, 3}) {
        const auto model = [=](Channel channel, const Picture<float>& src) {
            std::vector<std::vector<float>> rows;
            for (int y = 0; y < src.height; ++y) rows.push_back(channelOf(src, layout, channel, y));
            // Every hint other than ovkPreferAccuracy is expected to add in the fast order.
            return hint == ovkPreferAccuracy ? accurateSum(rows, layout) : fastSum(rows, layout);
        };
        const auto meanModel = [=](Channel channel, const Picture<float>& src) {
            return meanOf(model(channel, src), layout, src.width / layout.channels * src.height);
        };
        const auto call = [=](auto f) {
            return [=](auto& src, OvkSize2D roi, double* result) {
                spreadOut(src);
                return f(src, src.step, roi, result, hint);
            };
        };
        SCOPED_TRACE("hint " + std::to_string(hint));
        checkNumbers<double, float>(layout, call(sum), model);
        checkNumbers<double, float>(layout, call(mean), meanModel);
    }
}

TEST(Sum, FloatsInTheirOrder) {
    checkFloats(C1, ovkiSum_32f_C1R, ovkiMean_32f_C1R);
    checkFloats(C3, ovkiSum_32f_C3R, ovkiMean_32f_C3R);
    checkFloats(C4, ovkiSum_32f_C4R, ovkiMean_32f_C4R);
    checkFloats(AC4, ovkiSum_32f_AC4R, ovkiMean_32f_AC4R);
}

// A sum that single precision would miss by some thousandths.
TEST(Sum, FloatsOfLongRows) {
    const int width = 300'001;
    const std::vector<float> row(4 * width, 0.7f);
    double mean[4];
#define LONG_ROW(layout)                                                                           \
    ASSERT_EQ(ovkiMean_32f_##layout##R(row.data(), 0, {width, 2}, mean, ovkPreferDefault), ovkOk); \
    for (int c = 0; c < layout.colours(); ++c) EXPECT_NEAR(mean[c], 0.7, 1e-4);
    EACH_LAYOUT(LONG_ROW)
    // The longest that is added in one piece.
    ASSERT_EQ(ovkiSum_32f_C1R(row.data(), 0, {65536, 1}, mean, ovkPreferDefault), ovkOk);
    // 65536 times 0.7f is about 45875.2. The expected value is nearly 2 lower because it includes
    // the rounding of the float partial sums.
    EXPECT_EQ(mean[0], 45873.34375);
}

}  // namespace
