// The medians of floats and doubles over any rectangle. Their order is that of orderKey (vector/orderkey.h).
#pragma once

#include <cmath>

#include "frame/buffer.h"
#include "frame/size.h"
#include "rank/medians/merging.h"
#include "rank/medians/slidinghistogram.h"
#include "rank/medians/small.h"
#include "vector/orderkey.h"

namespace ovk {

// An element at any address: in the caller's images, or in a buffer that has no room for aligning it.
template <class T> struct [[gnu::packed]] AnywhereAligned { T value; };
template <class T> inline AnywhereAligned<T>* elementsOf(Image<T> image, int y) {
    return (AnywhereAligned<T>*)image.line(y);
}

// A tile is sorted once, every sample is replaced by its rank in the tile, and the ranks are filtered as 16u.
template <class T> class MedianOfRanks {
public:
    // Tells whether there was memory for it, and the mask small enough.
    static bool run(const WindowRegion<T>& region, OvkSize2D mask) {
        const OvkSize2D tile = tileFor(mask, {int(region.width()), region.height});
        if (isEmpty(tile)) return false;
        const int samples = roundUp(samplesOf(tile, mask), 64).value();
        const Buffer<Sample> sorting(2 * samples);
        const Buffer<uint16_t> ranks(2 * samples);
        const Buffer<int32_t> counters(SlidingHistogram<uint16_t>::countersFor(samples));
        const Buffer<Merging::Memory> lists(paysToMerge(mask) ? Merging::memoryFor(mask) : 1);
        if (!sorting || !ranks || !counters || !lists) return false;
        MedianOfRanks self(mask, samples, sorting, ranks, counters, lists);
        const int length = tile.width * region.layout.channels;
        for (int y = 0; y < region.height; y += std::min(tile.height, region.height - y))
            for (std::ptrdiff_t x = 0; x < region.length; x += length)
                for (int c = 0; c < region.layout.channels; ++c)
                    self.runTile(region.part(x, y, length, tile.height), c);
        return true;
    }

private:
    using Merging = MergingMedian<uint16_t>;
    struct Sample {
        OrderKey<T> key;
        uint16_t place;
    };

    MedianOfRanks(OvkSize2D mask, int count, Sample* sorting, uint16_t* ranks, int32_t* counters,
                  Merging::Memory* lists)
        : mask(mask),
          samples(sorting),
          spare(sorting + count),
          ranks(ranks),
          medians(ranks + count),
          histogram(counters, count),
          lists(lists) {}

    static Size samplesOf(OvkSize2D tile, OvkSize2D mask) {
        return (Size(tile.width) + mask.width - 1) * (Size(tile.height) + mask.height - 1);
    }
    // The outputs of a tile, whose ranks have to fit 16 bits.
    static OvkSize2D tileFor(OvkSize2D mask, OvkSize2D roi) {
        OvkSize2D tile{std::min(std::max(128, mask.width), roi.width), std::min(std::max(96, mask.height), roi.height)};
        while (!isEmpty(tile) && samplesOf(tile, mask).value() > 65536)
            (tile.width > tile.height ? tile.width : tile.height) /= 2;
        return tile;
    }

    void runTile(const WindowRegion<T>& tile, int channel) {
        const int width = tile.width(), columns = width + mask.width - 1;
        int count = 0;
        for (int y = 0; y < tile.height + mask.height - 1; ++y) {
            const auto* const row = elementsOf(tile.windows, y) + channel;
            for (int x = 0; x < columns; ++x, ++count)
                samples[count] = {orderKey(row[x * tile.layout.channels].value), uint16_t(count)};
        }
        sortByKey(count);
        for (int i = 0; i < count; ++i) ranks[samples[i].place] = i;

        const WindowRegion<uint16_t> ofRanks{{ranks, 2 * columns}, {medians, 2 * width}, width, tile.height};
        if (!paysToMerge(mask)) histogram.run(ofRanks, mask);
        else if (!smallMedian(ofRanks, mask)) Merging(lists, mask).run(ofRanks);

        for (int y = 0; y < tile.height; ++y) {
            auto* const row = elementsOf(tile.dst, y) + channel;
            for (int x = 0; x < width; ++x)
                row[x * tile.layout.channels].value = ofOrderKey<T>(samples[medians[y * width + x]].key);
        }
    }

    // Byte by byte from the lowest, without those that are the same in all keys.
    void sortByKey(int count) {
        int start[sizeof(T)][256] = {};
        for (int i = 0; i < count; ++i)
            for (std::size_t byte = 0; byte < sizeof(T); ++byte) ++start[byte][samples[i].key >> 8 * byte & 255];
        for (std::size_t byte = 0; byte < sizeof(T); ++byte) {
            if (start[byte][samples[0].key >> 8 * byte & 255] == count) continue;
            for (int sum = 0; int& first : start[byte]) sum += std::exchange(first, sum);
            for (int i = 0; i < count; ++i) spare[start[byte][samples[i].key >> 8 * byte & 255]++] = samples[i];
            std::swap(samples, spare);
        }
    }

    OvkSize2D mask;
    Sample *samples, *spare;
    uint16_t *ranks, *medians;
    SlidingHistogram<uint16_t> histogram;
    Merging::Memory* lists;
};

// Medians window by window, in memory for the samples of one.
template <class T> struct GatheredWindows {
    const WindowRegion<T>& region;
    OvkSize2D mask;
    AnywhereAligned<T>* window;

    void selectAll() const {
        const auto isBefore = [](const auto& a, const auto& b) { return orderKey(T(a.value)) < orderKey(T(b.value)); };
        for (int y = 0; y < region.height; ++y)
            for (std::ptrdiff_t x = 0; x < region.length; ++x) {
                gather(x, y);
                std::nth_element(window, window + area() / 2, window + area(), isBefore);
                elementsOf(region.dst, y)[x] = window[area() / 2];
            }
    }

    // Gives the windows in which an exchange sort can end otherwise than the keys, those with a NaN or with a median of
    // zero beside a -0, the result of that sort.
    void redoByExchanges() const {
        int lastWithNaN = -1, lastWithMinusZero = -1;  // rows of the source
        for (int row = 0; row < region.height + mask.height - 1; ++row) {
            if (anyInRow(row, [](T x) { return std::isnan(x); })) lastWithNaN = row;
            if (anyInRow(row, [](T x) { return orderKey(x) == orderKey(-T{}); })) lastWithMinusZero = row;
            const int y = row - (mask.height - 1);
            if (y < 0 || std::max(lastWithNaN, lastWithMinusZero) < y) continue;
            for (std::ptrdiff_t x = 0; x < region.length; ++x) {
                AnywhereAligned<T>& median = elementsOf(region.dst, y)[x];
                if (median.value != 0 && lastWithNaN < y) continue;
                gather(x, y);
                const auto isNaN = [](const auto& sample) { return std::isnan(T(sample.value)); };
                if (median.value == 0 || std::any_of(window, window + area(), isNaN)) median.value = byExchanges();
            }
        }
    }

private:
    int area() const { return mask.width * mask.height; }

    void gather(std::ptrdiff_t x, int y) const {
        AnywhereAligned<T>* next = window;
        for (int row = 0; row < mask.height; ++row)
            for (std::ptrdiff_t column = 0; column < mask.width; ++column)
                (next++)->value = elementsOf(region.windows, y + row)[x + column * region.layout.channels].value;
    }
    bool anyInRow(int row, const auto& test) const {
        const auto* const first = elementsOf(region.windows, row);
        return std::count_if(first, first + region.covered(mask.width), [&](auto x) { return test(x.value); }) > 0;
    }
    T byExchanges() const {
        for (int i = 0; i <= area() / 2; ++i)
            for (int j = i + 1; j < area(); ++j)
                if (window[i].value > window[j].value) std::swap(window[i], window[j]);
        return window[area() / 2].value;
    }
};

}  // namespace ovk
