// The median of large windows of bytes, in a time that does not grow with them (Perreault and Hebert). Every column has
// a histogram, which moves down by one sample; that of a window moves on by one column. A histogram has two levels, for
// the upper and the lower four bits, and the lower one is brought up to date only where the median lies.
#pragma once

#include <bit>

#include "frame/windowregion.h"

namespace ovk {

class ColumnHistograms {
public:
    // Counter k of a level tells how many samples have k or less in its four bits.
    using Counts = Vec<uint8_t>;
    using Memory = Counts;

    static bool takes(OvkSize2D mask) {
        return mask.height <= UINT8_MAX && mask.width > 1 && mask.width <= INT16_MAX / mask.height;
    }
    // A column has the upper level, and a lower one for each of its 16 values.
    static std::size_t memoryFor(OvkSize2D mask) { return 17 * std::size_t(columnsFor(mask)); }

    ColumnHistograms(Counts* memory, OvkSize2D mask)
        : mask(mask), columns(columnsFor(mask)), upper(memory), lower(memory + columns) {}

    void run(const WindowRegion<uint8_t>& region) const {
        const std::ptrdiff_t stripe = (columns - mask.width + 1) * region.layout.channels;
        for (std::ptrdiff_t x = 0; x < region.length; x += stripe)
            for (int c = 0; c < region.layout.colours(); ++c) runStripe(region.part(x, 0, stripe, region.height), c);
    }

private:
    // The counts of a level for a whole window.
    struct Sums {
        Vec<int16_t> lo{}, hi{};
        void add(Counts column) { lo += widen(column).lo, hi += widen(column).hi; }
        void subtract(Counts column) { lo -= widen(column).lo, hi -= widen(column).hi; }
        int firstAbove(int16_t rank) const {
            return std::countr_zero(unsigned(byteMask(narrowSat(Widened<int8_t>{lo > rank, hi > rank}))));
        }
    };

    // Of a stripe: enough to pay for the start of its rows, and few enough for the cache. An odd number keeps the
    // counters of a column from competing for one place there.
    static int columnsFor(OvkSize2D mask) { return (256 + 4 * mask.width) | 1; }

    void runStripe(const WindowRegion<uint8_t>& stripe, int channel) const {
        const int width = stripe.width(), covered = width + mask.width - 1;
        std::fill_n(upper, memoryFor(mask), Counts{});
        for (int y = 0; y < mask.height - 1; ++y)
            countRow<1>(stripe.windows.line(y) + channel, stripe.layout.channels, covered);
        for (int y = 0; y < stripe.height; ++y) {
            countRow<1>(stripe.windows.line(y + mask.height - 1) + channel, stripe.layout.channels, covered);
            findRow(stripe.dst.line(y) + channel, stripe.layout.channels, width);
            countRow<-1>(stripe.windows.line(y) + channel, stripe.layout.channels, covered);
        }
    }

    template <int change> void countRow(const uint8_t* row, std::ptrdiff_t channels, int covered) const {
        static constexpr uint8_t zerosThenOnes[32] = {0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0,
                                                      1, 1, 1, 1, 1, 1, 1, 1, 1, 1, 1, 1, 1, 1, 1, 1};
        const auto count = [](Counts& counts, std::ptrdiff_t value) {
            const Counts ones = load(zerosThenOnes + 16 - value);
            counts = change > 0 ? counts + ones : counts - ones;
        };
        const ColumnHistograms self = *this;  // a copy, which no store can be taken to change
        for (std::ptrdiff_t x = 0; x < covered; ++x) {
            const std::size_t sample = row[x * channels];
            count(self.upper[x], sample / 16);
            count(self.lower[sample / 16 * self.columns + x], sample % 16);
        }
    }

    void findRow(uint8_t* dst, std::ptrdiff_t channels, int width) const {
        const ColumnHistograms self = *this;
        const int span = mask.width, middle = span * mask.height / 2;
        Sums ofUpper, ofLower[16];
        int windowOf[16];  // at which each of the lower ones stands
        std::fill_n(windowOf, 16, -span);
        int16_t before[17] = {};  // how many samples lie below each value of the upper bits
        for (int x = 0; x < span - 1; ++x) ofUpper.add(self.upper[x]);
        for (int x = 0; x < width; ++x) {
            ofUpper.add(self.upper[x + span - 1]);
            store(before + 1, ofUpper.lo), store(before + 9, ofUpper.hi);
            const int high = ofUpper.firstAbove(middle);
            ofUpper.subtract(self.upper[x]);

            const Sums sums = moved(ofLower[high], self.lower + high * self.columns, span, windowOf[high], x);
            ofLower[high] = sums, windowOf[high] = x;
            dst[x * channels] = 16 * high + sums.firstAbove(middle - before[high]);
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
