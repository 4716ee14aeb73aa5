// Which of the zeros in a window an exchange sort leaves in the middle. There every sample in turn changes places with
// each later one that is less, which keeps zeros in their order, but for one thing: each negative number sends the
// first of the zeros before it behind the others.
#pragma once

#include "frame/buffer.h"
#include "frame/ring.h"
#include "rank/medians/tiles.h"
#include "rank/nans.h"

namespace ovk {

template <class T> class ZerosByExchanges {
public:
    // Gives the medians of zero the sign of that one. Memory makes it faster, but it needs none.
    static void run(const WindowRegion<T>& region, OvkSize2D mask) {
        if (!hasMinusZero(region, mask)) return;
        const int width = std::min<std::ptrdiff_t>(region.width(), 256), columns = width + mask.width;
        const Buffer<Counts> memory(std::size_t(columns) * mask.height);
        forEachTile(region, {width, region.height}, [&](const WindowRegion<T>& tile, int channel) {
            ZerosByExchanges{tile, mask, channel, {memory, columns, mask.height}}.runTile();
        });
    }

private:
    struct Counts {
        int numbers = 0, negatives = 0, zeros = 0;
        void take(T x) { numbers += x == x, negatives += x < 0, zeros += x == 0; }
        Counts operator-(const Counts& other) const {
            return {numbers - other.numbers, negatives - other.negatives, zeros - other.zeros};
        }
    };

    ZerosByExchanges(const WindowRegion<T>& tile, OvkSize2D mask, int channel, Ring<Counts> upTo)
        : tile(tile), mask(mask), channel(channel), upTo(upTo) {}

    void runTile() const {
        int lastWithMinusZero = -1, counted = 0;  // rows of the source
        for (int row = 0; row < tile.height + mask.height - 1; ++row) {
            if (hasMinusZero(tile.windows.line(row), tile.covered(mask.width))) lastWithMinusZero = row;
            const int y = row - (mask.height - 1);
            if (y < 0 || lastWithMinusZero < y) continue;
            counted = std::max(counted, y);
            const Ring<Counts> sums = upTo.from(0, y);
            for (int x = 0; x < tile.width(); ++x) {
                T* const median = tile.dst.line(y) + x * tile.layout.channels + channel;
                if (loadNumber(median) != 0) continue;
                while (counted <= row) countRow(counted++);
                storeNumber(median, middleZero(x, y, sums));
            }
        }
    }

    T sample(int x, int y) const { return loadNumber(tile.windows.line(y) + x * tile.layout.channels + channel); }
    void countRow(int row) const {
        if (!upTo.data) return;
        Counts sum, *next = upTo.slot(row);
        for (int x = 0; x < tile.width() + mask.width - 1; ++x) *next++ = sum, sum.take(sample(x, row));
        *next = sum;
    }

    // `sums` begins with the top row of the window.
    T middleZero(int left, int top, const Ring<Counts>& sums) const {
        const auto countsOf = [&](int y, int samples) {
            if (sums.data) return sums.line(y)[left + samples] - sums.line(y)[left];
            Counts sum;
            for (int x = 0; x < samples; ++x) sum.take(sample(left + x, top + y));
            return sum;
        };
        int zeros = 0, place = countsOf(mask.height / 2, mask.width / 2).numbers;  // among the zeros
        for (int y = 0; y < mask.height; ++y) {
            const Counts row = countsOf(y, mask.width);
            zeros += row.zeros, place += (y < mask.height / 2 ? row.numbers : 0) - row.negatives;
        }
        // Back to where it comes from, past so many zeros and negative numbers.
        int toPass = zeros - 1 - place;
        for (int y = mask.height - 1;; --y) {
            const Counts row = countsOf(y, mask.width);
            if (toPass >= row.zeros + row.negatives) {
                toPass -= row.zeros + row.negatives, zeros -= row.zeros;
                continue;
            }
            for (int x = mask.width - 1; x >= 0; --x) {
                const T value = sample(left + x, top + y);
                zeros -= value == 0, toPass -= value <= 0;
                if (toPass >= 0) continue;
                if (value == 0) return value;
                toPass = zeros - 1;
            }
        }
    }

    const WindowRegion<T>& tile;
    OvkSize2D mask;
    int channel;
    Ring<Counts> upTo;  // of the samples of a row before each
};

}  // namespace ovk
