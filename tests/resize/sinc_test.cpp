/*
 * Holds the resize with windowed sinc filters against a model that sums in integers. The library
 * wants three steps in order: ask for the size of a plan, initialise the plan for two sizes and a
 * window, then resize with it. Model builds the taps of one direction, and the comparison runs one
 * Model down the columns and another across the row that results. Further tests hold the model to
 * fixed taps, long rows to a sine wave, and wrong arguments to the status they should give.
 */
#include <climits>
#include <numeric>

#include "resampling.h"
#include "tests/kit/contents.h"

namespace {

constexpr OvkResizeFilterWindow hann = ovkWindowHannSinc, lanczos = ovkWindowLanczos3;

// The size is asked for with Hann, and resize() uses it for Lanczos plans as well.
int planSize(OvkSize2D srcSize, OvkSize2D dstSize) {
    int size = 0;
    ovkiResizeFilterGetSize_8u_C1R(srcSize, dstSize, hann, &size);
    return size;
}

void resize(const Picture<uint8_t>& src, const Picture<uint8_t>& dst, OvkResizeFilterWindow window) {
    const OvkSize2D from{src.width, src.height}, to{dst.width, dst.height};
    const ExactMemory plan(planSize(from, to));
    ASSERT_EQ(ovkiResizeFilterInit_8u_C1R(plan, from, to, window), ovkOk);
    ASSERT_EQ(ovkiResizeFilter_8u_C1R(src, src.step, from, dst, dst.step, to, plan), ovkOk);
}

// One direction in integers, with every rounding of the taps spelt out.
class Model {
public:
    Model(int from, int to, OvkResizeFilterWindow window)
        : length(from), m(from / std::gcd(from, to)), n(to / std::gcd(from, to)) {
        // For 48 to 32, m is 3 and n is 2. The step is 1.5 and the start 0.25, so the positions
        // are 0.25 and 1.75, and they repeat every 2 outputs, 3 pixels further on.
        const float step = float(m) / n, start = float(m) / (2.f * n) - 0.5f;
        float sum = start;
        for (int i = 0; i < n; ++i, sum += step)
            taps.push_back(tapsAt(window == hann ? sum : i * step + start, base(i), window));
    }
    // Taps count in 1/256, so the 128 rounds to nearest. For 3 to 2, output 5 has x / n = 2 and x
    // % n = 1: its centre is pixel 2 * 3 + 1 = 7 and it reads pixels 3 to 11, clamped to the
    // image.
    int operator()(int x, const auto& sample) const {
        int sum = 128;
        for (int t = 0; t <= 2 * h; ++t)
            sum += taps[x % n][t] * sample(std::clamp(x / n * m + base(x % n) - h + t, 0, length - 1));
        return std::clamp(sum >> 8, 0, 255);
    }

    // The reach h to either side grows when shrinking: 2 to 1 gives 6, and so 13 taps.
    const int length, m, n, h = m > n ? 3 * m / n : 3;
    std::vector<std::vector<int>> taps;

private:
    int base(int i) const { return int(std::floor(((2 * i + 1) * m - n) / (2.f * n))); }
    std::vector<int> tapsAt(float position, int b, OvkResizeFilterWindow window) const {
        // A position between two pixels uses 2 * h taps and leaves tap 0 at 0. One that falls on a
        // pixel uses all 2 * h + 1, centred on tap h.
        const int first = std::abs(position - b) > 1e-7;
        std::vector<float> w(2 * h + 1);
        for (int t = first; t <= 2 * h; ++t) {
            const float angle = float(((t - h) - position + b) * std::numbers::pi) * (m > n ? float(n) / m : 1);
            const double x = angle, third = angle / 3;
            w[t] = std::abs(x) < 1e-7
                       ? 1
                       : std::sin(x) / x * (window == hann ? (std::cos(third) + 1) / 2 : std::sin(third) / third);
        }
        std::vector<int> k;
        const float sum = std::accumulate(w.begin(), w.end(), 0.f);
        for (const float value : w) k.push_back(int(std::round(value * 256 / sum)));
        const bool isSymmetric = std::equal(k.begin() + first, k.end(), k.rbegin());
        // Taps that don't sum to 256 would change the brightness of a flat area. The first row of
        // 3 to 2 with Hann rounds to a sum of 255, and its largest tap then goes from 162 to 163.
        while (const int deficit = 256 - std::accumulate(k.begin(), k.end(), 0)) {
            if (!isSymmetric && !first) break;
            const int unit = deficit > 0 ? 1 : -1;
            const auto score = [&](int t) {
                // `w` is not yet scaled while `k` is in 1/256, so large positive taps score
                // lowest, and the lowest score wins.
                return w[t] >= k[t] + unit ? w[t] - (k[t] + unit) : -(w[t] + (k[t] + unit));
            };
            int best = first;
            for (int t = first; t < (isSymmetric ? first + h : 2 * h + 1); ++t)
                best = score(t) < score(best) ? t : best;
            // A symmetric row stays so: an odd deficit goes to the middle tap first, and the rest
            // is handed out in mirrored pairs.
            if (!isSymmetric) k[best] += unit;
            else if (deficit % 2) k[h] += unit;
            else k[best] += unit, k[2 * h + first - best] += unit;
        }
        return k;
    }
};

TEST(SincResize, TheModelHasTheKnownTaps) {
    using Row = std::vector<int>;
    EXPECT_EQ(Model(1, 2, hann).taps[0], (Row{0, 0, -12, 66, 227, -29, 4}));
    EXPECT_EQ(Model(1, 2, lanczos).taps[1], (Row{0, 8, -34, 228, 69, -17, 2}));
    EXPECT_EQ(Model(2, 1, hann).taps[0], (Row{0, 0, 2, -6, -15, 33, 114, 114, 33, -15, -6, 2, 0}));
    EXPECT_EQ(Model(2, 1, lanczos).taps[0], (Row{0, 1, 4, -9, -17, 35, 114, 114, 35, -17, -9, 4, 1}));
    EXPECT_EQ(Model(3, 2, hann).taps[0], (Row{0, 2, -18, 27, 163, 102, -16, -5, 1}));
    EXPECT_EQ(Model(5, 1, lanczos).taps[0][15], 52);
}

TEST(SincResize, FollowsTheModel) {
    const std::pair<int, int> lengths[] = {{1, 1},   {1, 3},   {17, 17}, {9, 18},   {38, 19}, {48, 32}, {45, 9},
                                           {61, 21}, {30, 35}, {97, 61}, {23, 100}, {700, 2}, {300, 1}};
    for (const auto& [fromWidth, toWidth] : lengths)
        for (const auto& [fromHeight, toHeight] : lengths)
            for (const OvkResizeFilterWindow window : {hann, lanczos}) {
                if (fromWidth * fromHeight > 20000) continue;
                const Picture<uint8_t> src(fromWidth, fromHeight, 1), dst(toWidth, toHeight, 2);
                resize(src, dst, window);
                const Model across(fromWidth, toWidth, window), down(fromHeight, toHeight, window);
                std::vector<int> row(fromWidth);
                for (int y = 0; y < toHeight; ++y) {
                    // The columns go first. Each pass rounds to 0 to 255, so the other order could
                    // give other results.
                    for (int x = 0; x < fromWidth; ++x) row[x] = down(y, [&](int r) { return src.at(x, r); });
                    for (int x = 0; x < toWidth; ++x)
                        ASSERT_EQ(dst.at(x, y), across(x, [&](int column) { return row[column]; }))
                            << x << ", " << y << " of " << fromWidth << " x " << fromHeight << " to " << toWidth
                            << " x " << toHeight;
                }
            }
}

// A running sum in floats would end 1.7 and 0.8 pixels off.
TEST(SincResize, HannKeepsItsPlaceInLongRows) {
    const auto wave = [](double x) { return 128 + 100 * std::sin(x / 4); };
    // Neither pair has a common divisor, so no position repeats within the row.
    for (const auto& [from, to] : {std::pair(7680, 15131), std::pair(6000, 9001)}) {
        const Picture<uint8_t> src(from, 1), dst(to, 1);
        fill(src, [&](int x, int) { return std::lround(wave(x)); });
        resize(src, dst, hann);
        // The wave climbs by up to 25 per pixel, so even 0.8 pixels of drift would show. The ends
        // are left out because taps there can reach past the row.
        for (int x = 8; x < to - 8; ++x) ASSERT_NEAR(dst.at(x, 0), wave((x + 0.5) * from / to - 0.5), 2) << x;
    }
}

TEST(SincResize, SizesAndStatuses) {
    EXPECT_EQ(planSize({4, 4}, {8, 8}), 4048);
    EXPECT_EQ(planSize({1, 1}, {1, 1}), 2224);
    EXPECT_EQ(planSize({640, 480}, {320, 240}), 630544);
    int size;
    // Several arguments are wrong at once here, which shows the order of the checks: sizes, then
    // the window, then the pointer.
    EXPECT_EQ(ovkiResizeFilterGetSize_8u_C1R({0, 4}, {4, 4}, 2, nullptr), ovkErrSize);
    EXPECT_EQ(ovkiResizeFilterGetSize_8u_C1R({4, 4}, {4, 4}, 2, nullptr), ovkErrNotSupported);
    EXPECT_EQ(ovkiResizeFilterGetSize_8u_C1R({INT_MAX, INT_MAX}, {1, 1}, hann, &size), ovkErrSize);
    EXPECT_EQ(ovkiResizeFilterInit_8u_C1R(nullptr, {4, 4}, {4, 4}, 2), ovkErrNullPointer);

    const ExactMemory plan(4048);
    uint8_t bytes[64] = {};
    EXPECT_EQ(ovkiResizeFilter_8u_C1R(bytes, 0, {0, 4}, bytes, 8, {8, 8}, plan), ovkErrStep);
    EXPECT_EQ(ovkiResizeFilter_8u_C1R(bytes, 4, {0, 4}, bytes, 0, {8, 8}, plan), ovkErrSize);
    // The plan has its full size but hasn't been initialised, so this must stay above the next
    // call.
    EXPECT_EQ(ovkiResizeFilter_8u_C1R(bytes, 4, {4, 4}, bytes, 8, {8, 8}, plan), ovkErrObjectMismatch);
    ASSERT_EQ(ovkiResizeFilterInit_8u_C1R(plan, {4, 4}, {8, 8}, lanczos), ovkOk);
    EXPECT_EQ(ovkiResizeFilter_8u_C1R(bytes, 4, {4, 4}, bytes, 8, {8, 7}, plan), ovkErrSize);
}

}  // namespace
