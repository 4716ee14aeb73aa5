// Counts of pixels between levels.
#include <q3/stats/histogram.h>

#include <algorithm>
#include <cfloat>
#include <climits>
#include <limits>
#include <numeric>

#include "frame/buffer.h"
#include "simd/number.h"
#include "vector/valuecounts.h"

namespace ovk {
namespace {

// The levels of a channel, and the counts between them. Those may pass INT_MAX before they are held there.
template <class Level> struct Bins {
    unsigned* count;
    const Level* level;
    int bins;
};

// Counts every value by itself, which suits all levels.
template <class T, int channels> void countByValue(ChannelOf<T, channels> src, Bins<int> bins, int* counter) {
    countValues<channels>(src.image, src.roi, counter);
    constexpr int lowest = std::numeric_limits<T>::min();
    const auto place = [=](int level) { return std::clamp(level, lowest, lowest + valuesOf<T>) - lowest; };
    for (int k = 0; k < bins.bins; ++k) {
        const int from = place(bins.level[k]), to = place(bins.level[k + 1]);
        if (from < to) bins.count[k] += std::accumulate(counter + from, counter + to, 0);
    }
}

// Adds 1 to count[place(distance)] for every value that lies within levels that rise, by its distance from the first.
// Neighbouring pixels are counted apart if there are many.
template <class T, int channels, class Place>
void countPlaces(ChannelOf<T, channels> src, Bins<int> bins, const Place& place) {
    constexpr int apart = countedApart, most = 1024;
    unsigned counter[apart * most], *table[apart];
    const bool areApart = bins.bins <= most && bins.bins < areaOf(src.roi) / 4;
    if (areApart) std::fill_n(counter, apart * bins.bins, 0);
    for (int i = 0; i < apart; ++i) table[i] = areApart ? counter + i * bins.bins : bins.count;

    const unsigned first = bins.level[0], range = bins.level[bins.bins] - first;
    countNeighbours(src, [=](int value, int i) {
        const unsigned distance = value - first;
        if (distance < range) ++table[i][place(distance)];
    });
    for (int i = 0; areApart && i < apart; ++i)
        for (int k = 0; k < bins.bins; ++k) bins.count[k] += table[i][k];
}

// Between levels that rise by equal steps within the values of T, which need no search. The division is a
// multiplication, exact for numbers of 16 bits.
template <class T, int channels> void countByDivision(ChannelOf<T, channels> src, Bins<int> bins, int step) {
    const uint64_t scale = (uint64_t{1} << 32) / step + 1;
    if (step == 1) countPlaces(src, bins, [](unsigned distance) { return distance; });
    else countPlaces(src, bins, [=](unsigned distance) { return distance * scale >> 32; });
}

// The range between two levels in equal parts: tells in which of them a value lies, the first or last if beyond.
template <class Level> class Parts {
public:
    Parts(Level from, Level to, int parts) {
        if constexpr (isFloat) from = std::max(from, -FLT_MAX / 2), to = std::min(to, FLT_MAX / 2);
        const Distance range = to - Distance{from};
        if (range > 0) this->from = from, this->to = to, scale = std::min<Distance>(unit * parts / range, highest);
    }
    int operator()(Level x) const { return int((std::clamp(x, from, to) - Distance{from}) * scale / unit); }

private:
    static constexpr bool isFloat = std::is_floating_point_v<Level>;
    using Distance = std::conditional_t<isFloat, float, int64_t>;
    static constexpr Distance unit = isFloat ? 1 : int64_t{1} << 32, highest = std::numeric_limits<Distance>::max();
    Level from{}, to{};
    Distance scale = 0;
};

// Finds the bin of every pixel, between levels that rise. The range of the inner levels is divided into equal parts,
// and it is known how many levels lie before each of them: only those within the part are left to search. For very few
// pixels a single part is prepared sooner.
template <class T, int channels, class Level>
[[gnu::noinline]] void countBySearch(ChannelOf<T, channels> src, Bins<Level> bins) {
    constexpr int most = 4096;
    const int parts = areaOf(src.roi) < bins.bins / 16 ? 0 : std::min(2 * bins.bins, most);
    const Parts<Level> partOf(bins.level[bins.bins > 1], bins.level[bins.bins - 1], parts);
    int before[most + 2], mostWithin = 0;
    std::fill_n(before, parts + 2, 0);
    if (parts == 0) {  // everything is in the first one
        before[1] = mostWithin = bins.bins - 1;
    } else {
        for (int k = 1; k < bins.bins; ++k) mostWithin = std::max(mostWithin, ++before[partOf(bins.level[k]) + 1]);
        std::partial_sum(before, before + parts + 2, before);
    }
    const Level first = bins.level[0], last = bins.level[bins.bins];
    src.forEachRow([&, bins](const auto& pixel) {
        for (int x = 0; x < src.roi.width; ++x) {
            const Level value = pixel(x);
            if (!(first <= value && value < last)) continue;
            const int part = partOf(value);
            int k = before[part];
            if (mostWithin > 1) {
                for (int left = before[part + 1] - k, half; left > 1; left -= half) {
                    half = left / 2;
                    k += bins.level[k + half] <= value ? half : 0;
                }
            }
            k += bins.level[k + 1] <= value;  // the last step can't leave the levels
            ++bins.count[k];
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
    int falls = 0;
    for (int k = 0; k < bins.bins; ++k) falls |= !(bins.level[k] < bins.level[k + 1]);
    return !falls;
}

// The distance from each level to the next one, or 0 where it isn't always the same. It may have wrapped around.
int equalStep(const int* level, int bins) {
    const auto distance = [=](int k) { return unsigned(level[k + 1]) - level[k]; };
    unsigned difference = 0;
    for (int k = 0; k < bins; ++k) difference |= distance(k) ^ distance(0);
    return difference ? 0 : distance(0);
}
int equalStep(const float*, int) { return 0; }

// Integers can be counted by value where there are counters for it, as there always are for bytes. Clearing these and
// going through them takes as long as dividing a few pixels by an equal step, or searching a sixteenth of those.
template <class T, int channels, class Level>
void countChannel(ChannelOf<T, channels> src, Bins<Level> bins, int step, int* counter) {
    const int64_t pixels = areaOf(src.roi), few = (sizeof(T) == 1 ? 1024 : 24576) + int64_t{16} * bins.bins;
    if constexpr (std::is_integral_v<T>) {
        using Limits = std::numeric_limits<T>;
        const int64_t first = bins.level[0], last = first + int64_t{step} * bins.bins;
        const bool areWithin = step > 0 && first >= Limits::min() && last <= Limits::max() + 1;
        if (areWithin && pixels < few) return countByDivision(src, bins, step);
    }
    const bool rises = rise(bins);
    if constexpr (std::is_integral_v<T>)
        if (counter && !(rises && pixels < few / 16)) return countByValue(src, bins, counter);
    if (rises) countBySearch(src, bins);
    else countByComparison(src, bins);
}

// stepOf(c) is the equal step between the levels of a channel, or 0.
template <class Layout, class T, class Level, class StepOf>
OvkResult histogram(Image<const T> src, OvkSize2D roi, int* const* pHist, const Level* const* pLevels,
                    const int* nLevels, const StepOf& stepOf) {
    // Counts are held at INT_MAX after every part of so many pixels at most.
    const int64_t most = INT_MAX / roi.width;
    const auto count = [&](int* counter) {
        for (int c = 0; c < colours<Layout>; ++c) {
            const Bins<Level> bins{(unsigned*)pHist[c], pLevels[c], nLevels[c] - 1};
            // In an array that several channels share, the last one stays, but few pixels of 16 bits and floats add up.
            for (int i = 0; counter && i < c; ++i)
                if (shareMemory(pHist[c], pHist[c] + bins.bins, pHist[i], pHist[i] + (nLevels[i] - 1)))
                    std::fill_n(pHist[c], bins.bins, 0);
            for (int64_t y = 0; y < roi.height; y += most) {
                const OvkSize2D part{roi.width, int(std::min(most, roi.height - y))};
                countChannel(ChannelOf<T, Layout::channels>{src.from(c, y), part}, bins, stepOf(c), counter);
                if (part.height == roi.height) continue;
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

// Levels from `lower` to `upper`, the first steps longer by 1 where they can't all be equal. Returns the step if they
// are.
int spreadLevels(int* level, int bins, int64_t lower, int64_t upper) {
    const int64_t step = (upper - lower) / bins, rest = (upper - lower) % bins;
    const int longer = step >= 0 ? std::max<int64_t>(rest, 0) : -rest, one = step >= 0 ? 1 : -1;
    const auto write = [=](int from, int to, unsigned next, unsigned step) {
        for (int k = from; k < to; ++k, next += step) level[k] = next;
    };
    write(0, longer, lower, step + one);
    write(longer, bins + 1, lower + longer * (step + one), step);
    return longer == 0 ? step : 0;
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
    return histogram<Layout>(src, roi, pHist, pLevels, nLevels,
                             [=](int c) { return equalStep(pLevels[c], nLevels[c] - 1); });
}

template <class Layout, class T>
OvkResult histogramEven(Image<const T> src, OvkSize2D roi, int* const* pHist, int* const* pLevels, const int* nLevels,
                        const int* lower, const int* upper) {
    if (anyNull(lower, upper)) return ovkErrNullPointer;
    if (const OvkResult error = check<Layout>(src, roi, pHist, pLevels, nLevels)) return error;
    int step[colours<Layout>];
    for (int c = 0; c < colours<Layout>; ++c) step[c] = spreadLevels(pLevels[c], nLevels[c] - 1, lower[c], upper[c]);
    // The step is looked for only in levels that lie on those of another channel or on counts, which have since been
    // written over: it takes as long as to spread them.
    const auto stepOf = [&](int c) {
        const auto areOn = [&](const int* array, int size) {
            return shareMemory(pLevels[c], pLevels[c] + nLevels[c], array, array + size);
        };
        bool areShared = false;
        for (int i = 0; i < colours<Layout>; ++i)
            areShared |= areOn(pHist[i], nLevels[i] - 1) || (i != c && areOn(pLevels[i], nLevels[i]));
        return areShared ? equalStep(pLevels[c], nLevels[c] - 1) : step[c];
    };
    return histogram<Layout, T, int>(src, roi, pHist, pLevels, nLevels, stepOf);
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
