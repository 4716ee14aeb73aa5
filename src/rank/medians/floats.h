// The medians of floats and doubles over any rectangle. Their order is that of orderKey (rank/medians/orderkey.h).
#pragma once

#include <cmath>

#include "frame/buffer.h"
#include "rank/medians/merging.h"
#include "rank/medians/orderkey.h"
#include "rank/medians/slidinghistogram.h"
#include "rank/medians/small.h"
#include "rank/medians/tiles.h"

namespace ovk {

// A tile is sorted once, every sample is replaced by its rank in the tile, and the ranks are filtered as integers.
template <class T, class Rank> class MedianOfRanks {
public:
    // Tells whether there was memory for it.
    static bool run(const WindowRegion<T>& region, OvkSize2D mask, OvkSize2D tile, bool aroundNaNs) {
        const std::size_t samples = roundUp(samplesOf(tile, mask), 64).value();
        const Buffer<Sample> sorting(2 * samples);
        const Buffer<Rank> ranks(3 * samples);
        const Buffer<int32_t> counters(SlidingHistogram<Rank>::countersFor(samples));
        const Buffer<Merging::Memory> lists(paysToMerge(region, mask) ? Merging::memoryFor(mask) : 1);
        if (!sorting || !ranks || !counters || !lists) return false;
        MedianOfRanks self(mask, aroundNaNs, samples, sorting, ranks, counters, lists);
        forEachTile(region, tile, [&](const WindowRegion<T>& part, int channel) { self.runTile(part, channel); });
        return true;
    }

private:
    using Merging = MergingMedian<uint16_t>;
    struct Sample {
        OrderKey<T> key;
        Rank place;
    };

    MedianOfRanks(OvkSize2D mask, bool aroundNaNs, std::size_t samples, Sample* sorting, Rank* ranks, int32_t* counters,
                  Merging::Memory* lists)
        : mask(mask),
          aroundNaNs(aroundNaNs),
          samples{sorting, sorting + samples},
          ranks(ranks),
          medians(ranks + samples),
          numbersUpTo(medians + samples),
          histogram(counters, samples),
          lists(lists) {}

    void runTile(const WindowRegion<T>& tile, int channel) {
        const int width = tile.width(), columns = width + mask.width - 1;
        // Counted from -infinity on, the keys of all NaNs lie above those of the numbers.
        const OrderKey<T> firstKey = aroundNaNs ? orderKey(-std::numeric_limits<T>::infinity()) : 0;
        Sample* const unsorted = samples[0];
        int count = 0;
        forEachSample(tile, channel, mask, [&](int, int, T sample) {
            unsorted[count] = {orderKey(sample) - firstKey, Rank(count)}, ++count;
        });
        const Sample* const sorted = sortedByKey(unsorted, samples[1], count);
        for (int i = 0; i < count; ++i) ranks[sorted[i].place] = i;
        const auto valueOf = [=](int rank) { return ofOrderKey<T>(sorted[rank].key + firstKey); };

        const WindowRegion<Rank> ofRanks{
            {ranks, columns * int(sizeof(Rank))}, {medians, width * int(sizeof(Rank))}, width, tile.height};
        int numbers = count;
        while (aroundNaNs && numbers > 0 && std::isnan(valueOf(numbers - 1))) --numbers;
        if (numbers < count) filterAroundNaNs(ofRanks, numbers);
        else filter(ofRanks);

        for (int y = 0; y < tile.height; ++y) {
            T* const row = tile.dst.line(y) + channel;
            for (int x = 0; x < width; ++x)
                storeNumber(row + x * tile.layout.channels, valueOf(medians[y * width + x]));
        }
    }

    void filter(const WindowRegion<Rank>& tile) {
        if constexpr (sizeof(Rank) == 2)
            if (paysToMerge(tile, mask)) {
                if (const auto network = networkFor<Rank>(mask)) network(tile);
                else Merging(lists, mask).run(tile);
                return;
            }
        histogram.run(tile, mask);
    }

    // Every NaN keeps its place in the list of a window's samples, row by row, and the numbers are sorted around it. So
    // a window gives its middle sample if that is a NaN, and else the number before which there are as many as are
    // listed before the middle.
    void filterAroundNaNs(const WindowRegion<Rank>& tile, Rank numbers) {
        const int columns = tile.covered(mask.width);
        const auto eachOutput = [&](const auto& medianFor) {
            for (int y = 0; y < tile.height; ++y)
                for (int x = 0; x < tile.length; ++x) {
                    Rank& median = medians[y * tile.length + x];
                    median = medianFor(y * columns + x, median);
                }
        };
        Rank sum = 0;
        for (int i = 0; i < columns * (tile.height + mask.height - 1); ++i)
            numbersUpTo[i] = sum, sum += ranks[i] < numbers;
        eachOutput([&](int window, Rank) {
            const Rank* row = numbersUpTo + window;
            Rank before = 0;
            for (int i = mask.height / 2; i > 0; --i, row += columns) before += row[mask.width] - row[0];
            return before + row[mask.width / 2] - row[0];
        });
        histogram.run(tile, mask, [](const Rank* dst) { return int(*dst); });
        eachOutput([&](int window, Rank median) {
            const Rank middle = ranks[window + mask.height / 2 * columns + mask.width / 2];
            return middle < numbers ? median : middle;
        });
    }

    OvkSize2D mask;
    bool aroundNaNs;
    Sample* samples[2];
    Rank *ranks, *medians, *numbersUpTo;
    SlidingHistogram<Rank> histogram;
    Merging::Memory* lists;
};

// Tells whether there was memory for it.
template <class T> bool medianOfRanks(const WindowRegion<T>& region, OvkSize2D mask, bool aroundNaNs) {
    const OvkSize2D tile{int(std::min<std::ptrdiff_t>(std::max(128, mask.width), region.width())),
                         std::min(std::max(96, mask.height), region.height)};
    const Size samples = samplesOf(tile, mask);
    if (samples.value() <= 65536) return MedianOfRanks<T, uint16_t>::run(region, mask, tile, aroundNaNs);
    return samples.value() < INT_MAX / 2 && MedianOfRanks<T, uint32_t>::run(region, mask, tile, aroundNaNs);
}

// An element of a buffer that has no room for aligning it.
template <class T> struct [[gnu::packed]] AnywhereAligned { T value; };

template <class T> T selectMedian(AnywhereAligned<T>* window, int samples, bool aroundNaNs) {
    const auto isNaN = [](const auto& sample) { return std::isnan(T(sample.value)); };
    const auto isBefore = [](const auto& a, const auto& b) { return orderKey(T(a.value)) < orderKey(T(b.value)); };
    auto *median = window + samples / 2, *end = window + samples;
    if (aroundNaNs) {
        if (isNaN(*median)) return median->value;
        median -= std::count_if(window, median, isNaN);
        end = std::remove_if(window, end, isNaN);
    }
    std::nth_element(window, median, end, isBefore);
    return median->value;
}

// Window by window, in memory for the samples of one.
template <class T>
void selectMedians(const WindowRegion<T>& region, OvkSize2D mask, AnywhereAligned<T>* window, bool aroundNaNs) {
    for (int y = 0; y < region.height; ++y)
        for (std::ptrdiff_t x = 0; x < region.length; ++x) {
            AnywhereAligned<T>* next = window;
            for (int row = 0; row < mask.height; ++row)
                for (std::ptrdiff_t column = 0; column < mask.width; ++column)
                    (next++)->value = loadNumber(region.windows.line(y + row) + x + column * region.layout.channels);
            storeNumber(region.dst.line(y) + x, selectMedian(window, next - window, aroundNaNs));
        }
}

}  // namespace ovk
