// The median of large windows of bytes, in a time that does not grow with them (Perreault and Hebert). Every column has
// a histogram, which moves down by one sample; that of a window moves on by one column. A histogram has two levels, for
// the upper and the lower four bits, and the lower one is brought up to date only where the median lies.
#pragma once

#include <bit>
#include <functional>

#include "rank/medians/tiles.h"
#include "simd/convert.h"

namespace ovk {

// `Count` takes the height of the mask, and the next wider type its area.
template <class Count> class ColumnHistograms {
public:
    // Counter k of a level tells how many samples have k or less in its four bits.
    using Counts = Block<Count, 16>;
    using Memory = Counts;

    static bool takes(OvkSize2D mask) {
        return mask.height <= highest<Count> && mask.width > 1 && mask.width <= highest<Sum> / mask.height;
    }
    static std::size_t memoryFor(OvkSize2D mask) { return memoryForColumns(columnsFor(mask)); }
    // A column has the upper level, and a lower one for each of its 16 values.
    static constexpr std::size_t memoryForColumns(std::size_t columns) { return 17 * columns; }

    ColumnHistograms(Counts* memory, OvkSize2D mask) : ColumnHistograms(memory, mask, columnsFor(mask)) {}
    ColumnHistograms(Counts* memory, OvkSize2D mask, int columns)
        : mask(mask), columns(columns), upper(memory), lower(memory + columns) {}

    void run(const WindowRegion<uint8_t>& region) const {
        const int outputs = columns - mask.width + 1;
        forEachTile(region, {outputs, region.height}, [&](const WindowRegion<uint8_t>& stripe, int channel) {
            const std::ptrdiff_t channels = stripe.layout.channels;
            const auto takeRow = [&](int y) {
                uint8_t* const dst = stripe.dst.line(y) + channel;
                return [=](int x, int median, int) { dst[x * channels] = median; };
            };
            runStripe(stripe.windows.from(channel, 0), channels, {int(stripe.width()), stripe.height}, takeRow);
        });
    }

    // The windows of one channel, as many side by side as there are columns for. takeRow(y) gives what takes the
    // outputs of a row: (x, median, rank), where the rank is that among the samples of the same value.
    void runStripe(Image<const uint8_t> windows, std::ptrdiff_t channels, OvkSize2D outputs,
                   const auto& takeRow) const {
        const int covered = outputs.width + mask.width - 1;
        std::fill_n(upper, memoryForColumns(columns), Counts{});
        for (int y = 0; y < mask.height - 1; ++y) countRow<1>(windows.line(y), channels, covered);
        for (int y = 0; y < outputs.height; ++y) {
            countRow<1>(windows.line(y + mask.height - 1), channels, covered);
            findRow(outputs.width, takeRow(y));
            countRow<-1>(windows.line(y), channels, covered);
        }
    }

private:
    using Sum = Wide<Count>;
    // The counts of a level for a whole window.
    struct Sums {
        Block<Sum, 16> upTo{};
        void add(const Counts& column) { upTo = eachVector(upTo, convert<Sum>(column), std::plus{}); }
        void subtract(const Counts& column) { upTo = eachVector(upTo, convert<Sum>(column), std::minus{}); }
        int firstAbove(Sum rank) const {
            const auto isAbove = eachVector(upTo, [=](Vec<Sum> v) { return (Vec<Sum>)(v > rank); });
            return std::countr_zero(unsigned(byteMask(convert<int8_t>(isAbove))));
        }
        int below(int value) const {
            Sum counts[17] = {};
            storeBlock<Sum, 16>(counts + 1, upTo);
            return counts[value];
        }
    };

    // Of a stripe: enough to pay for the start of its rows, and few enough for the cache. An odd number keeps the
    // counters of a column from competing for one place there.
    static int columnsFor(OvkSize2D mask) { return (256 + 4 * mask.width) | 1; }

    template <int change> void countRow(const uint8_t* row, std::ptrdiff_t channels, int covered) const {
        static constexpr Count zerosThenOnes[32] = {0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0,
                                                    1, 1, 1, 1, 1, 1, 1, 1, 1, 1, 1, 1, 1, 1, 1, 1};
        const auto count = [](Counts& counts, std::ptrdiff_t value) {
            const Counts ones = loadBlock<Count, 16>(zerosThenOnes + 16 - value);
            if constexpr (change > 0) counts = eachVector(counts, ones, std::plus{});
            else counts = eachVector(counts, ones, std::minus{});
        };
        const ColumnHistograms self = *this;  // a copy, which no store can be taken to change
        for (std::ptrdiff_t x = 0; x < covered; ++x) {
            const std::size_t sample = row[x * channels];
            count(self.upper[x], sample / 16);
            count(self.lower[sample / 16 * self.columns + x], sample % 16);
        }
    }

    void findRow(int width, const auto take) const {
        const ColumnHistograms self = *this;
        const int span = mask.width, middle = span * mask.height / 2;
        Sums ofUpper, ofLower[16];
        int windowOf[16];  // at which each of the lower ones stands
        std::fill_n(windowOf, 16, -span);
        for (int x = 0; x < span - 1; ++x) ofUpper.add(self.upper[x]);
        for (int x = 0; x < width; ++x) {
            ofUpper.add(self.upper[x + span - 1]);
            const int high = ofUpper.firstAbove(middle), rank = middle - ofUpper.below(high);
            ofUpper.subtract(self.upper[x]);

            const Sums sums = moved(ofLower[high], self.lower + high * self.columns, span, windowOf[high], x);
            ofLower[high] = sums, windowOf[high] = x;
            const int low = sums.firstAbove(rank);
            take(x, 16 * high + low, rank - sums.below(low));
        }
    }

    static Sums moved(Sums sums, const Counts* column, int span, int from, int to) {
        if (2 * (to - from) > span) {
            sums = {};
            for (int x = to; x < to + span; ++x) sums.add(column[x]);
        } else {
            for (int x = from; x < to; ++x) sums.add(column[x + span]), sums.subtract(column[x]);
        }
        return sums;
    }

    OvkSize2D mask;
    std::ptrdiff_t columns;
    Counts *upper, *lower;  // for every column; the lower ones of one value of the upper bits lie together
};

}  // namespace ovk
