/*
 * Checks histograms with given levels and with levels that the function spreads itself. The main
 * checks compare with `countsOf`, which tests every pixel against every bin, so it holds for
 * levels in any order; `call` lets one check serve functions of one channel and of several.
 * Further tests compare tiles with the whole image, and cover bins that outnumber pixels, a count
 * past the range of int, arrays shared between channels, the order of error checks and a lack of
 * memory.
 */
#include <climits>

#include "tests/kit/nomemory.h"
#include "tests/kit/pixels.h"

namespace {

// Levels that rise evenly and unevenly, few and many; levels that don't rise, and such as no pixel reaches.
template <class Level> std::vector<std::vector<Level>> manyLevels() {
    // In the second list the bins overlap: a pixel of 7 lies in 0 to 10 and also in 5 to 200, so
    // it counts twice, while 10 to 5 holds nothing.
    std::vector<std::vector<Level>> all = {
        {0, 100}, {0, 10, 5, 200, 200, 3}, {7, 7, 7}, {500, 30, -4}, {-100000000, 0, 30000, 65536}};
    // Levels at and beside the limits of 8 and 16 bits, where a level converted to the pixel type
    // would change its value.
    all.push_back({std::numeric_limits<Level>::lowest(), -32768, -1, 0, 1, 2, 3, 4, 5, 250, 255, 256, 32767, 65535,
                   std::numeric_limits<Level>::max()});
    // `fine` has a level at each integer from -300 to 300. `dense` has a hundred neighbouring
    // levels between two very wide bins, whose outer ends lie beyond 16 bits.
    std::vector<Level> fine, dense = {-70000};
    for (int i = -300; i <= 300; ++i) fine.push_back(i);
    for (int i = 0; i < 100; ++i) dense.push_back(100 + i);
    dense.push_back(70000);
    all.push_back(fine), all.push_back(dense);
    if constexpr (std::is_same_v<Level, float>) {
        const float infinity = std::numeric_limits<float>::infinity();
        all.push_back({-infinity, -0.f, 1e-40f, 5, infinity});
        // This bin holds nothing but -infinity, and the one in the next list nothing but the
        // largest finite float.
        all.push_back({-infinity, -std::numeric_limits<float>::max()});
        all.push_back({std::numeric_limits<float>::max(), infinity});
        // Comparisons with NaN are false, so the two bins that touch it stay empty and just 5 to
        // 100 counts.
        all.push_back({0, NAN, 5, 100});
    } else {
        // The second bin falls from 0x40000005 to INT_MIN + 5 and stays empty, though the wrapped
        // difference looks like any other step. The last one takes pixels from -0x3FFFFFFB up to
        // 4.
        all.push_back({5, 0x40000005, INT_MIN + 5, -0x3FFFFFFB, 5});  // equal steps that wrap around
    }
    return all;
}

// A bin includes its lower level and excludes its upper one, so equal or falling levels give 0.
// `channel` is the offset of the first element, and `layout.channels` the distance to the next of
// the same channel.
template <class T, class Level>
std::vector<int> countsOf(const Picture<T>& src, Layout layout, int channel, const std::vector<Level>& levels) {
    std::vector<int> counts(levels.size() - 1);
    for (int y = 0; y < src.height; ++y)
        for (int x = channel; x < src.width; x += layout.channels)
            for (int k = 0; k < (int)counts.size(); ++k)
                counts[k] += levels[k] <= src.at(x, y) && src.at(x, y) < levels[k + 1];
    return counts;
}

// Functions of one channel take what functions of several take an array of.
template <class T, class H, class L, class N, class... Limits>
OvkResult call(OvkResult (*f)(const T*, int, OvkSize2D, H, L, N, Limits...), const Picture<T>& src, OvkSize2D roi,
               int* const* counts, auto* const* levels, const int* numbers, const auto*... limits) {
    // The type of the level count tells the two kinds apart: a plain int means one channel, which
    // gets the first entry of each array.
    if constexpr (std::is_same_v<N, int>) return f(src, src.step, roi, *counts, *levels, *numbers, *limits...);
    else return f(src, src.step, roi, counts, levels, numbers, limits...);
}

// Every channel has levels of its own.
template <class T, class Level, class H, class L, class N>
void checkRange(Layout layout, OvkResult (*f)(const T*, int, OvkSize2D, H, L, N)) {
    const auto all = manyLevels<Level>();
    const int channels = layout.colours();
    // One pixel, 185 pixels and 3050 pixels, so that bins outnumber pixels in some cases and not
    // in others.
    for (OvkSize2D roi : {OvkSize2D{1, 1}, {37, 5}, {61, 50}}) {
        Picture<T> src(roi.width * layout.channels, roi.height, 3);
        if constexpr (std::is_same_v<T, float>) {
            // The middle row gets values at and beyond the ends of levels, the same for each
            // channel of a pixel. In the 1 x 1 image that leaves nothing but NaN, which no bin may
            // count.
            const float special[] = {NAN, INFINITY, -INFINITY, std::numeric_limits<float>::max(), 100, 101, 199, 5};
            for (int x = 0; x < src.width; ++x) src.at(x, roi.height / 2) = special[x / layout.channels % 8];
        }
        // Channel c takes list `first + c`, wrapping at the end, so each list comes to each
        // channel, beside different neighbours.
        for (int first = 0; first < (int)all.size(); ++first) {
            std::vector<std::vector<int>> counts;
            int *pCounts[4], numbers[4];
            const Level* pLevels[4];
            for (int c = 0; c < channels; ++c) {
                const auto& levels = all[(first + c) % all.size()];
                // Counts start at -1 to reveal a bin that is not written. `pCounts` stays valid
                // while `counts` grows, because moving a vector keeps its buffer.
                counts.emplace_back(levels.size() - 1, -1);
                pCounts[c] = counts[c].data(), pLevels[c] = levels.data(), numbers[c] = levels.size();
            }
            ASSERT_EQ(call(f, src, roi, pCounts, pLevels, numbers), ovkOk);
            for (int c = 0; c < channels; ++c)
                ASSERT_EQ(counts[c], countsOf(src, layout, c, all[(first + c) % all.size()]))
                    << "levels " << first << ", channel " << c << " of " << roi.width << " x " << roi.height;
        }
    }
}

TEST(Histogram, CountsBetweenLevels) {
#define LAYOUTS(type, T, Level)                                \
    checkRange<T, Level>(C1, ovkiHistogramRange_##type##_C1R); \
    checkRange<T, Level>(C3, ovkiHistogramRange_##type##_C3R); \
    checkRange<T, Level>(C4, ovkiHistogramRange_##type##_C4R); \
    checkRange<T, Level>(AC4, ovkiHistogramRange_##type##_AC4R);
    LAYOUTS(8u, uint8_t, int)
    LAYOUTS(16u, uint16_t, int)
    LAYOUTS(16s, int16_t, int)
    LAYOUTS(32f, float, float)
#undef LAYOUTS
}

// A range to be divided, and the levels expected from it; there is one bin fewer than levels.
struct Even {
    int lower, upper;
    std::vector<int> levels;
};
// When the range doesn't divide evenly, the first bin gets the extra one: 10 over three bins gives
// widths 4, 3, 3, rising or falling. From 10 to 8 the levels all stay 10. The last range is 2^32 -
// 1 wide, more than an int holds.
const Even evens[] = {{0, 256, {0, 64, 128, 192, 256}},
                      {0, 10, {0, 4, 7, 10}},
                      {10, 0, {10, 6, 3, 0}},
                      {10, 8, {10, 10, 10, 10}},
                      {INT32_MIN, INT32_MAX, {INT32_MIN, 0, INT32_MAX}}};

template <class T, class H, class L, class N, class Limit>
void checkEven(Layout layout, OvkResult (*f)(const T*, int, OvkSize2D, H, L, N, Limit, Limit)) {
    const int channels = layout.colours();
    const OvkSize2D roi{61, 50};
    const Picture<T> src(roi.width * layout.channels, roi.height);
    // The 5 here and in `% 5` is the length of `evens`; a new entry needs both changed, and larger
    // arrays below if it has more than five levels.
    for (int first = 0; first < 5; ++first) {
        int counts[4][4], levels[4][5], *pCounts[4], *pLevels[4], numbers[4], lower[4], upper[4];
        for (int c = 0; c < channels; ++c) {
            const Even& even = evens[(first + c) % 5];
            pCounts[c] = counts[c], pLevels[c] = levels[c], numbers[c] = even.levels.size();
            lower[c] = even.lower, upper[c] = even.upper;
        }
        ASSERT_EQ(call(f, src, roi, pCounts, pLevels, numbers, lower, upper), ovkOk);
        for (int c = 0; c < channels; ++c) {
            const std::vector<int>& wanted = evens[(first + c) % 5].levels;
            // The function writes the levels itself, so they are compared first; the counts are
            // then checked against the expected levels.
            EXPECT_EQ(std::vector<int>(levels[c], levels[c] + numbers[c]), wanted);
            EXPECT_EQ(std::vector<int>(counts[c], counts[c] + (numbers[c] - 1)), countsOf(src, layout, c, wanted));
        }
    }
}

TEST(Histogram, SpreadsLevelsEvenly) {
#define LAYOUTS(type, T)                              \
    checkEven<T>(C1, ovkiHistogramEven_##type##_C1R); \
    checkEven<T>(C3, ovkiHistogramEven_##type##_C3R); \
    checkEven<T>(C4, ovkiHistogramEven_##type##_C4R); \
    checkEven<T>(AC4, ovkiHistogramEven_##type##_AC4R);
    LAYOUTS(8u, uint8_t)
    LAYOUTS(16u, uint16_t)
    LAYOUTS(16s, int16_t)
}

// Small images are counted in other ways than large ones.
template <class T, class Level> void checkTiles(OvkResult (*f)(const T*, int, OvkSize2D, int*, const Level*, int)) {
    constexpr int bins = 64, width = 300, height = 200;
    const Picture<T> src(width, height);
    // Bins are 4 wide for bytes and 1024 for the others, so 64 of them span the whole range of the
    // integer types.
    const Level lowest = std::is_same_v<T, int16_t> ? -32768 : 0, step = (sizeof(T) == 1 ? 256 : 65536) / bins;
    for (const bool isEven : {true, false}) {
        Level levels[bins + 1];
        // The uneven levels have the same ends as the even ones, because both halves of the sum
        // reach 32 steps at k = 64. For bytes their widths grow from 2 to 6.
        for (int k = 0; k <= bins; ++k)
            levels[k] = lowest + (isEven ? k * step : k * step / 2 + k * k * step / 2 / bins);
        int whole[bins];
        ASSERT_EQ(f(src, src.step, {width, height}, whole, levels, bins + 1), ovkOk);
        // Each side divides both 300 and 200, so the tiles cover every pixel exactly once. They
        // hold 100, 2500 and 10000 pixels for 64 bins.
        for (const int side : {10, 50, 100}) {
            int sum[bins] = {}, count[bins];
            for (int y = 0; y < height; y += side)
                for (int x = 0; x < width; x += side) {
                    ASSERT_EQ(f(&src.at(x, y), src.step, {side, side}, count, levels, bins + 1), ovkOk);
                    for (int k = 0; k < bins; ++k) sum[k] += count[k];
                }
            EXPECT_TRUE(std::equal(sum, sum + bins, whole)) << "tiles of " << side << ", even levels: " << isEven;
        }
    }
}
TEST(Histogram, TilesAddUpToTheWhole) {
    checkTiles(ovkiHistogramRange_8u_C1R);
    checkTiles(ovkiHistogramRange_16u_C1R);
    checkTiles(ovkiHistogramRange_16s_C1R);
    checkTiles(ovkiHistogramRange_32f_C1R);
}

// Fewer pixels than bins, between levels with equal steps and with others.
TEST(Histogram, CountsFewPixelsBetweenManyLevels) {
    // 2000 pixels for 40000 bins.
    const Picture<int16_t> src(50, 40);
    std::vector<int> levels(40001);
    // With bend 0 all steps are 1. With 5000 the first 5000 steps are 2 and the rest 1. A first
    // level of INT_MIN widens the first bin to take in everything below -29998.
    for (const auto& [bend, first] : {std::pair{0, -30000}, {5000, -30000}, {5000, INT_MIN}}) {
        for (int k = 0; k <= 40000; ++k) levels[k] = k - 30000 + std::min(k, bend);
        levels[0] = first;
        std::vector<int> counts(40000, -1);
        ASSERT_EQ(ovkiHistogramRange_16s_C1R(src, src.step, {50, 40}, counts.data(), levels.data(), 40001), ovkOk);
        EXPECT_EQ(counts, countsOf(src, C1, 0, levels));
    }
}

// Rows that overlap, so that 2^31 pixels fit in 96 KB.
TEST(Histogram, HoldsACountThatIsTooLarge) {
    // All pixels are zero and each row starts one byte after the last, so the first bin would get
    // 2^31, one more than an int holds. The count has to stop at INT_MAX instead of turning
    // negative.
    const std::vector<uint8_t> pixels(65536 + 32768);
    const int levels[] = {0, 1, 2};
    int counts[2];
    ASSERT_EQ(ovkiHistogramRange_8u_C1R(pixels.data(), 1, {65536, 32768}, counts, levels, 3), ovkOk);
    EXPECT_EQ(counts[0], INT_MAX);
    EXPECT_EQ(counts[1], 0);
}

// Who wants only the last channel may give one array for all.
TEST(Histogram, LastChannelOfBytesStaysInSharedCounts) {
    // The first two channels would each add one to the first bin. The expected 0 and 1 show that
    // nothing of theirs is left once the last channel is written.
    const uint8_t pixel[] = {0, 0, 1};
    const int levels[] = {0, 1, 2}, numbers[] = {3, 3, 3}, *const pLevels[] = {levels, levels, levels};
    int counts[2], *const pCounts[] = {counts, counts, counts};
    ASSERT_EQ(ovkiHistogramRange_8u_C3R(pixel, 3, {1, 1}, pCounts, pLevels, numbers), ovkOk);
    EXPECT_EQ(counts[0], 0);
    EXPECT_EQ(counts[1], 1);
}

// Who has no use for the levels may give one array for all. Then those of the last channel count, and no others.
TEST(Histogram, ChannelsMayShareTheirLevels) {
    const Picture<uint16_t> src(3 * 8, 8);
    const Picture<int32_t> counts[] = {{16, 1}, {16, 1}, {16, 1}};  // nothing is written beyond them
    std::vector<int> levels(17);
    int *const pCounts[] = {counts[0], counts[1], counts[2]}, *const pLevels[] = {&levels[0], &levels[0], &levels[0]};
    // The first two channels ask for steps of 256 and the last for 4096. `levels` is read after
    // the call, when it holds the steps of 4096, and all three counts must agree with those.
    const int numbers[] = {17, 17, 17}, lower[] = {0, 0, 0}, upper[] = {4096, 4096, 65536};
    ASSERT_EQ(ovkiHistogramEven_16u_C3R(src, src.step, {8, 8}, pCounts, pLevels, numbers, lower, upper), ovkOk);
    for (int c = 0; c < 3; ++c)
        EXPECT_EQ(std::vector<int>(pCounts[c], pCounts[c] + 16), countsOf(src, C3, c, levels)) << "channel " << c;
    // Here levels and counts share one array: 16 levels fill it exactly, and the 15 counts need
    // less.
    EXPECT_EQ(ovkiHistogramEven_16u_C1R(src, src.step, {24, 8}, counts[0], counts[0], 16, 64000, 64015), ovkOk);
}

TEST(Histogram, ChecksLevelsOfSeveralChannelsFirst) {
    const uint8_t pixel[3] = {};
    int levels[2] = {}, counts[1] = {7}, *pCounts[] = {counts, counts, nullptr};
    const int* pLevels[] = {levels, levels, levels};
    // With one channel, size is checked before step, and step before the number of levels: each
    // call puts right the error that the one before reported.
    EXPECT_EQ(ovkiHistogramRange_8u_C1R(pixel, 0, {0, 1}, counts, levels, 1), ovkErrSize);
    EXPECT_EQ(ovkiHistogramRange_8u_C1R(pixel, 0, {1, 1}, counts, levels, 1), ovkErrStep);
    EXPECT_EQ(ovkiHistogramRange_8u_C1R(pixel, 1, {1, 1}, counts, levels, 1), ovkErrHistogramLevels);
    // With several channels the number of levels comes first, ahead of the null pointer and the
    // empty size. A single level in any channel is too few, as it bounds no bin.
    const int few[] = {2, 1, 2}, enough[] = {2, 2, 2};
    EXPECT_EQ(ovkiHistogramRange_8u_C3R(pixel, 0, {0, 1}, pCounts, pLevels, few), ovkErrHistogramLevels);
    EXPECT_EQ(ovkiHistogramRange_8u_C3R(pixel, 0, {0, 1}, pCounts, pLevels, enough), ovkErrNullPointer);
    // Refused calls leave the counts as they were.
    EXPECT_EQ(counts[0], 7);
}

TEST(Histogram, CountsOnlyFewPixelsWithoutMemory) {
    // The pixels are allocated before `none`, as they need memory themselves.
    const std::vector<uint16_t> pixels(5000, 5);
    const int levels[] = {0, 10};
    int count = 7;
    const NoMemory none;
    EXPECT_EQ(ovkiHistogramRange_16u_C1R(pixels.data(), 10000, {5000, 1}, &count, levels, 2), ovkErrNoMemory);
    // The failed call doesn't leave the old 7 but sets the count to zero.
    EXPECT_EQ(count, 0);
    EXPECT_EQ(ovkiHistogramRange_16u_C1R(pixels.data(), 10000, {3, 1}, &count, levels, 2), ovkOk);
    EXPECT_EQ(count, 3);
}

}  // namespace
