// The medians of floats and doubles over any rectangle. Their order is that of orderKey (vector/orderkey.h).
#pragma once

#include <cmath>

#include "frame/buffer.h"
#include "rank/medians/merging.h"
#include "rank/medians/slidinghistogram.h"
#include "rank/medians/small.h"
#include "rank/medians/tiles.h"
#include "rank/nans.h"
#include "vector/orderkey.h"

namespace ovk {

// An element at any address: in the caller's images, or in a buffer that has no room for aligning it.
template <class T> struct [[gnu::packed]] AnywhereAligned { T value; };
template <class T> inline AnywhereAligned<T>* elementsOf(Image<T> image, int y) {
    return (AnywhereAligned<T>*)image.line(y);
}

// A tile is sorted once, every sample is replaced by its rank in the tile, and the ranks are filtered as integers.
template <class T, class Rank> class MedianOfRanks {
public:
    // Tells whether there was memory for it.
    static bool run(const WindowRegion<T>& region, OvkSize2D mask, OvkSize2D tile, bool byExchanges) {
        const std::size_t samples = roundUp(samplesOf(tile, mask), 64).value();
        const Buffer<Sample> sorting(2 * samples);
        const Buffer<Rank> ranks(3 * samples);
        const Buffer<int32_t> counters(SlidingHistogram<Rank>::countersFor(samples));
        const Buffer<Merging::Memory> lists(paysToMerge(mask) ? Merging::memoryFor(mask) : 1);
        if (!sorting || !ranks || !counters || !lists) return false;
        MedianOfRanks self(mask, byExchanges, samples, sorting, ranks, counters, lists);
        forEachTile(region, tile, [&](const WindowRegion<T>& part, int channel) { self.runTile(part, channel); });
        return true;
    }

private:
    using Merging = MergingMedian<uint16_t>;
    struct Sample {
        OrderKey<T> key;
        Rank place;
    };

    MedianOfRanks(OvkSize2D mask, bool byExchanges, std::size_t samples, Sample* sorting, Rank* ranks,
                  int32_t* counters, Merging::Memory* lists)
        : mask(mask),
          byExchanges(byExchanges),
          samples{sorting, sorting + samples},
          ranks(ranks),
          medians(ranks + samples),
          numbersUpTo(medians + samples),
          histogram(counters, samples),
          lists(lists) {}

    // Counted from -infinity on, the keys of all NaNs lie above those of the numbers.
    OrderKey<T> firstKey() const { return byExchanges ? orderKey(-std::numeric_limits<T>::infinity()) : 0; }

    void runTile(const WindowRegion<T>& tile, int channel) {
        const int width = tile.width(), columns = width + mask.width - 1;
        int count = 0;
        forEachSample(tile, channel, mask, [&](int, int, T sample) {
            samples[0][count] = {orderKey(sample) - firstKey(), Rank(count)}, ++count;
        });
        const Sample* const sorted = sortedByKey(samples[0], samples[1], count);
        for (int i = 0; i < count; ++i) ranks[sorted[i].place] = i;
        const auto valueOf = [&](int rank) { return ofOrderKey<T>(sorted[rank].key + firstKey()); };

        const WindowRegion<Rank> ofRanks{
            {ranks, columns * int(sizeof(Rank))}, {medians, width * int(sizeof(Rank))}, width, tile.height};
        int numbers = count;
        while (byExchanges && numbers > 0 && std::isnan(valueOf(numbers - 1))) --numbers;
        if (numbers < count) filterAroundNaNs(ofRanks, numbers);
        else filter(ofRanks);

        for (int y = 0; y < tile.height; ++y) {
            auto* const row = elementsOf(tile.dst, y) + channel;
            for (int x = 0; x < width; ++x) row[x * tile.layout.channels].value = valueOf(medians[y * width + x]);
        }
    }

    void filter(const WindowRegion<Rank>& tile) {
        if constexpr (sizeof(Rank) == 2)
            if (paysToMerge(mask)) {
                if (!smallMedian(tile, mask)) Merging(lists, mask).run(tile);
                return;
            }
        histogram.run(tile, mask);
    }

    // An exchange sort leaves every NaN at its place and sorts the numbers around it. So a window gives its middle
    // sample if that is a NaN, and else the number before which there are as many as are listed before the middle.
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
    bool byExchanges;
    Sample* samples[2];
    Rank *ranks, *medians, *numbersUpTo;
    SlidingHistogram<Rank> histogram;
    Merging::Memory* lists;
};

// Tells whether there was memory for it.
template <class T> bool medianOfRanks(const WindowRegion<T>& region, OvkSize2D mask, bool byExchanges) {
    const OvkSize2D tile{int(std::min<std::ptrdiff_t>(std::max(128, mask.width), region.width())),
                         std::min(std::max(96, mask.height), region.height)};
    const Size samples = samplesOf(tile, mask);
    if (samples.value() <= 65536) return MedianOfRanks<T, uint16_t>::run(region, mask, tile, byExchanges);
    return samples.value() < INT_MAX / 2 && MedianOfRanks<T, uint32_t>::run(region, mask, tile, byExchanges);
}

// Medians window by window, in memory for the samples of one.
template <class T> struct GatheredWindows {
    const WindowRegion<T>& region;
    OvkSize2D mask;
    AnywhereAligned<T>* window;

    void selectAll(bool byExchanges) const {
        for (int y = 0; y < region.height; ++y)
            for (std::ptrdiff_t x = 0; x < region.length; ++x) {
                gather(x, y);
                elementsOf(region.dst, y)[x].value = select(byExchanges);
            }
    }

    // Gives the medians of zero the sign that an exchange sort would leave in the middle of their windows.
    void redoZeros() const {
        int lastWithMinusZero = -1;  // row of the source
        for (int row = 0; row < region.height + mask.height - 1; ++row) {
            if (hasMinusZero(row)) lastWithMinusZero = row;
            const int y = row - (mask.height - 1);
            if (y < 0 || lastWithMinusZero < y) continue;
            for (std::ptrdiff_t x = 0; x < region.length; ++x) {
                AnywhereAligned<T>& median = elementsOf(region.dst, y)[x];
                if (median.value != 0) continue;
                gather(x, y);
                median.value = middleZero();
            }
        }
    }

private:
    static bool isNaN(const AnywhereAligned<T>& sample) { return std::isnan(T(sample.value)); }
    int area() const { return mask.width * mask.height; }

    void gather(std::ptrdiff_t x, int y) const {
        AnywhereAligned<T>* next = window;
        for (int row = 0; row < mask.height; ++row)
            for (std::ptrdiff_t column = 0; column < mask.width; ++column)
                (next++)->value = elementsOf(region.windows, y + row)[x + column * region.layout.channels].value;
    }
    bool hasMinusZero(int row) const {
        const auto* const first = elementsOf(region.windows, row);
        return std::count_if(first, first + region.covered(mask.width),
                             [](auto x) { return orderKey(T(x.value)) == orderKey(-T{}); }) > 0;
    }

    T select(bool byExchanges) const {
        AnywhereAligned<T>*median = window + area() / 2, *end = window + area();
        if (byExchanges) {
            if (isNaN(*median)) return median->value;
            median -= std::count_if(window, median, isNaN);
            end = std::remove_if(window, end, isNaN);
        }
        std::nth_element(window, median, end,
                         [](const auto& a, const auto& b) { return orderKey(T(a.value)) < orderKey(T(b.value)); });
        return median->value;
    }

    // The sort keeps zeros in their order, but for those that a later negative number is exchanged for: each sends the
    // first of the zeros before it behind the others.
    T middleZero() const {
        int zeros = 0, place = 0;  // of the one in the middle, among them
        for (int i = 0; i < area(); ++i) {
            const T x = window[i].value;
            zeros += x == 0, place += (i < area() / 2 && !std::isnan(x)) - (x < 0);
        }
        int left = zeros - 1 - place;  // how many zeros and negative numbers stand between it and the last one
        for (int i = area() - 1;; --i) {
            const T x = window[i].value;
            zeros -= x == 0, left -= x <= 0;
            if (left >= 0) continue;
            if (x == 0) return x;
            left = zeros - 1;
        }
    }
};

}  // namespace ovk
