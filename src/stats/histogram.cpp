// Counts of pixels between levels.
#include <q3/stats/histogram.h>

#include <algorithm>
#include <bit>
#include <cfloat>
#include <climits>
#include <limits>
#include <numeric>

#include "frame/buffer.h"
#include "frame/valuecounts.h"
#include "simd/vec.h"

namespace ovk {
namespace {

// One channel of interleaved pixels.
template <class T, int channels> struct ChannelOf {
    Image<const T> image;
    OvkSize2D roi;
    template <class Use> void forEachRow(const Use& use) const {
        for (int y = 0; y < roi.height; ++y) use([row = image.line(y)](std::ptrdiff_t x) { return row[x * channels]; });
    }
};

// The levels of a channel, and the counts between them. Those may pass INT_MAX before they are held there.
template <class Level> struct Bins {
    unsigned* count;
    const Level* level;
    int bins;
    bool areBegun;  // by an earlier part of the image
};

// Counts every value by itself, which suits all levels.
template <class T, int channels> void countByValue(ChannelOf<T, channels> src, Bins<int> bins, int* counter) {
    countValues<channels>(src.image, src.roi, counter);
    constexpr int lowest = std::numeric_limits<T>::min();
    const auto place = [=](int level) { return std::clamp(level, lowest, lowest + valuesOf<T>) - lowest; };
    for (int k = 0; k < bins.bins; ++k) {
        const int from = place(bins.level[k]), to = place(bins.level[k + 1]);
        if (from < to)
            bins.count[k] = (bins.areBegun ? bins.count[k] : 0) + std::accumulate(counter + from, counter + to, 0);
    }
}

// Finds the bin of every pixel, between levels that rise. The range of the levels is divided into equal parts, and it
// is known how many levels lie before each of them: a search has to step over those within the part at most.
template <class T, int channels, class Level> void countBySearch(ChannelOf<T, channels> src, Bins<Level> bins) {
    constexpr int parts = 1024;
    const Level first = bins.level[0], last = bins.level[bins.bins];
    const double start = std::max<double>(first, -FLT_MAX), scale = parts / (std::min<double>(last, FLT_MAX) - start);
    const auto partOf = [=](Level x) {  // of -infinity, and of what can't be divided, the first one
        return std::max(_mm_cvttsd_si32(_mm_set_sd((x - start) * scale)), 0);
    };
    int before[parts + 2]{};
    for (int k = 1; k < bins.bins; ++k) ++before[partOf(bins.level[k]) + 1];
    const int longestStep = std::bit_floor<unsigned>(*std::max_element(before, before + parts + 2));
    std::partial_sum(before, before + parts + 2, before);

    src.forEachRow([&](const auto& pixel) {
        for (int x = 0; x < src.roi.width; ++x) {
            const Level value = pixel(x);
            if (!(first <= value && value < last)) continue;
            int k = before[partOf(value)];
            for (int step = longestStep; step > 1; step /= 2)
                k += bins.level[std::min(k + step, bins.bins)] <= value ? step : 0;
            k += bins.level[k + 1] <= value;  // the last step can't leave the levels
            ++bins.count[k];
        }
    });
}

// The place of `value` among rising levels, from a guess. One step as long as the levels are apart there comes near
// it. They rise by 1 at least, so that it is no more places away then than the value is from the level.
int placeNear(int64_t guess, int value, Bins<int> bins) {
    const int64_t from = bins.level[guess], to = bins.level[guess + 1];
    if (from <= value && value < to) return guess;
    const int64_t step = (value - (value < from ? to - 1 : from)) / (to - from);
    const int64_t near = std::clamp<int64_t>(guess + step, 0, bins.bins - 1), away = value - int64_t{bins.level[near]};
    const int* const begin = bins.level + std::max<int64_t>(near + std::min<int64_t>(away, 0), 0);
    const int* const end = bins.level + std::min<int64_t>(near + std::max<int64_t>(away, 0) + 1, bins.bins);
    return std::upper_bound(begin, end, value) - bins.level - 1;
}

// The same for so few pixels that preparing a search takes longer. Most are near where they would be if all steps were
// equal. Integers find that place, since floats would leave the processor's flag of an inexact result.
template <class T, int channels> void countFewPixels(ChannelOf<T, channels> src, Bins<int> bins) {
    const int64_t first = bins.level[0], last = bins.level[bins.bins];
    const uint64_t scale = (uint64_t(bins.bins) << 32) / (last - first);
    src.forEachRow([&](const auto& pixel) {
        for (int x = 0; x < src.roi.width; ++x) {
            const int value = pixel(x);
            if (value < first || value >= last) continue;
            const int64_t guess = (2 * (value - first) + 1) * scale >> 33;  // for the middle of the value
            ++bins.count[placeNear(guess, value, bins)];
        }
    });
}

// Compares every pixel with all levels.
template <class T, int channels, class Level> void countByComparison(ChannelOf<T, channels> src, Bins<Level> bins) {
    src.forEachRow([&](const auto& pixel) {
        for (int k = 0; k < bins.bins; ++k) {
            const Level from = bins.level[k], to = bins.level[k + 1];
            int count = 0;
            for (int x = 0; x < src.roi.width; ++x) {
                const T value = pixel(x);
                count += (from <= value) & (value < to);
            }
            bins.count[k] += count;
        }
    });
}

template <class Level> bool rise(Bins<Level> bins) {
    for (int k = 0; k < bins.bins; ++k)
        if (!(bins.level[k] < bins.level[k + 1])) return false;
    return true;
}

// Integers are counted by value where there are counters for it, as there always are for bytes. A few of them are not
// worth clearing the counters and going through many levels.
template <class T, int channels, class Level>
void countChannel(ChannelOf<T, channels> src, Bins<Level> bins, int* counter) {
    if constexpr (std::is_integral_v<T>) {
        if (sizeof(T) > 1 && areaOf(src.roi) < bins.bins / 8 && rise(bins)) return countFewPixels(src, bins);
        if (sizeof(T) == 1 || counter) return countByValue(src, bins, counter);
    }
    if (rise(bins)) countBySearch(src, bins);
    else countByComparison(src, bins);
}

template <class Layout, class T, class Level>
OvkResult histogram(Image<const T> src, OvkSize2D roi, int* const* pHist, const Level* const* pLevels,
                    const int* nLevels) {
    // Counts are held at INT_MAX after every part of so many pixels at most.
    const int64_t most = INT_MAX / roi.width;
    const auto count = [&](int* counter) {
        for (int c = 0; c < colours<Layout>; ++c) {
            for (int64_t y = 0; y < roi.height; y += most) {
                const Bins<Level> bins{(unsigned*)pHist[c], pLevels[c], nLevels[c] - 1, y > 0};
                const OvkSize2D part{roi.width, int(std::min(most, roi.height - y))};
                countChannel(ChannelOf<T, Layout::channels>{src.from(c, y), part}, bins, counter);
                if (!bins.areBegun) continue;
                for (int k = 0; k < bins.bins; ++k) bins.count[k] = std::min<unsigned>(bins.count[k], INT_MAX);
            }
        }
        return ovkOk;
    };
    for (int c = 0; c < colours<Layout>; ++c) std::fill_n(pHist[c], nLevels[c] - 1, 0);
    if constexpr (std::is_floating_point_v<T>) {
        return count(nullptr);
    } else if constexpr (sizeof(T) == 1) {
        int counter[countersOf<T>];
        return count(counter);
    } else {
        constexpr int few = 1024;  // pixels, which are compared sooner than all counters are cleared
        if (areaOf(roi) < few) return count(nullptr);
        const Buffer<int> counter(countersOf<T>);
        return counter ? count(counter) : ovkErrNoMemory;
    }
}

// Levels from `lower` to `upper`, the first steps longer by 1 where they can't all be equal.
void spreadLevels(int* level, int bins, int64_t lower, int64_t upper) {
    const int64_t step = (upper - lower) / bins, rest = (upper - lower) % bins;
    const int longer = step >= 0 ? std::max<int64_t>(rest, 0) : -rest, one = step >= 0 ? 1 : -1;
    uint32_t next = lower;  // which may be out of range after the last
    for (int k = 0; k < longer; ++k, next += step + one) level[k] = next;
    for (int k = longer; k <= bins; ++k, next += step) level[k] = next;
}

// Several channels have their levels checked before the region.
template <class Layout, class T, class Level>
OvkResult check(Image<const T> src, OvkSize2D roi, int* const* pHist, const Level* const* pLevels, const int* nLevels) {
    if (anyNull(src.data, pHist, pLevels, nLevels)) return ovkErrNullPointer;
    for (int c = 0; c < colours<Layout>; ++c) {
        if (anyNull(pHist[c], pLevels[c])) return ovkErrNullPointer;
        if (Layout::channels > 1 && nLevels[c] < 2) return ovkErrHistogramLevels;
    }
    if (const OvkResult error = checkRegionFirst(roi, src)) return error;
    return nLevels[0] < 2 ? ovkErrHistogramLevels : ovkOk;
}

template <class Layout, class T, class Level>
OvkResult histogramRange(Image<const T> src, OvkSize2D roi, int* const* pHist, const Level* const* pLevels,
                         const int* nLevels) {
    if (const OvkResult error = check<Layout>(src, roi, pHist, pLevels, nLevels)) return error;
    return histogram<Layout>(src, roi, pHist, pLevels, nLevels);
}
template <class Layout, class T>
OvkResult histogramEven(Image<const T> src, OvkSize2D roi, int* const* pHist, int* const* pLevels, const int* nLevels,
                        const int* lower, const int* upper) {
    if (anyNull(lower, upper)) return ovkErrNullPointer;
    if (const OvkResult error = check<Layout>(src, roi, pHist, pLevels, nLevels)) return error;
    for (int c = 0; c < colours<Layout>; ++c) spreadLevels(pLevels[c], nLevels[c] - 1, lower[c], upper[c]);
    return histogram<Layout, T, int>(src, roi, pHist, pLevels, nLevels);
}

}  // namespace
}  // namespace ovk

using namespace ovk;

#define RANGE_C1(name, T, Level)                                                                                   \
    OvkResult name(const T* pSrc, int srcStep, OvkSize2D roiSize, int* pHist, const Level* pLevels, int nLevels) { \
        return histogramRange<C1, T, Level>({pSrc, srcStep}, roiSize, &pHist, &pLevels, &nLevels);                 \
    }
#define RANGE(name, T, Level, L)                                                                                  \
    OvkResult name(const T* pSrc, int srcStep, OvkSize2D roiSize, int* const* pHist, const Level* const* pLevels, \
                   const int* nLevels) {                                                                          \
        return histogramRange<L, T, Level>({pSrc, srcStep}, roiSize, pHist, pLevels, nLevels);                    \
    }
#define EVEN_C1(name, T)                                                                                             \
    OvkResult name(const T* pSrc, int srcStep, OvkSize2D roiSize, int* pHist, int* pLevels, int nLevels,             \
                   int lowerLevel, int upperLevel) {                                                                 \
        return histogramEven<C1, T>({pSrc, srcStep}, roiSize, &pHist, &pLevels, &nLevels, &lowerLevel, &upperLevel); \
    }
#define EVEN(name, T, L)                                                                                       \
    OvkResult name(const T* pSrc, int srcStep, OvkSize2D roiSize, int* const* pHist, int* const* pLevels,      \
                   const int* nLevels, const int* lowerLevel, const int* upperLevel) {                         \
        return histogramEven<L, T>({pSrc, srcStep}, roiSize, pHist, pLevels, nLevels, lowerLevel, upperLevel); \
    }

RANGE_C1(q3_ovkiHistogramRange_8u_C1R, uint8_t, int)
RANGE(q3_ovkiHistogramRange_8u_C3R, uint8_t, int, C3)
RANGE(q3_ovkiHistogramRange_8u_C4R, uint8_t, int, C4)
RANGE(q3_ovkiHistogramRange_8u_AC4R, uint8_t, int, AC4)
RANGE_C1(q3_ovkiHistogramRange_16u_C1R, uint16_t, int)
RANGE(q3_ovkiHistogramRange_16u_C3R, uint16_t, int, C3)
RANGE(q3_ovkiHistogramRange_16u_C4R, uint16_t, int, C4)
RANGE(q3_ovkiHistogramRange_16u_AC4R, uint16_t, int, AC4)
RANGE_C1(q3_ovkiHistogramRange_16s_C1R, int16_t, int)
RANGE(q3_ovkiHistogramRange_16s_C3R, int16_t, int, C3)
RANGE(q3_ovkiHistogramRange_16s_C4R, int16_t, int, C4)
RANGE(q3_ovkiHistogramRange_16s_AC4R, int16_t, int, AC4)
RANGE_C1(q3_ovkiHistogramRange_32f_C1R, float, float)
RANGE(q3_ovkiHistogramRange_32f_C3R, float, float, C3)
RANGE(q3_ovkiHistogramRange_32f_C4R, float, float, C4)
RANGE(q3_ovkiHistogramRange_32f_AC4R, float, float, AC4)
EVEN_C1(q3_ovkiHistogramEven_8u_C1R, uint8_t)
EVEN(q3_ovkiHistogramEven_8u_C3R, uint8_t, C3)
EVEN(q3_ovkiHistogramEven_8u_C4R, uint8_t, C4)
EVEN(q3_ovkiHistogramEven_8u_AC4R, uint8_t, AC4)
EVEN_C1(q3_ovkiHistogramEven_16u_C1R, uint16_t)
EVEN(q3_ovkiHistogramEven_16u_C3R, uint16_t, C3)
EVEN(q3_ovkiHistogramEven_16u_C4R, uint16_t, C4)
EVEN(q3_ovkiHistogramEven_16u_AC4R, uint16_t, AC4)
EVEN_C1(q3_ovkiHistogramEven_16s_C1R, int16_t)
EVEN(q3_ovkiHistogramEven_16s_C3R, int16_t, C3)
EVEN(q3_ovkiHistogramEven_16s_C4R, int16_t, C4)
EVEN(q3_ovkiHistogramEven_16s_AC4R, int16_t, AC4)
