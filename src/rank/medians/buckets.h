// The median of large windows, in a time that hardly grows with them. A tile of the image is sorted once, and dealt out
// into 256 buckets with equally many samples. The numbers of their buckets are an image of bytes, whose medians
// (columnhistograms.h) tell the bucket that holds the median of the samples, and its place among those samples of the
// bucket that lie in the window.
#pragma once

#include "rank/medians/columnhistograms.h"
#include "rank/medians/orderkey.h"

namespace ovk {

// `Place` takes the sides of a tile, and a place in a bucket.
template <class T, class Place> class BucketMedian {
    using Places = Vec<Place>;
    using Columns = ColumnHistograms<Place>;
    struct Sample {
        OrderKey<T> key;
        Place x, y;
    };
    static constexpr int mostColumns = sizeof(Place) == 1 ? 256 : 1024, mostRows = mostColumns / 16 * 15;
    static constexpr int most = mostColumns * mostRows, mostVectors = most / 256 / lanes<Place>;

public:
    struct Memory {
        Sample samples[2][most];
        uint8_t buckets[most];
        Place x[most], y[most];
        typename Columns::Memory columns[Columns::memoryForColumns(mostColumns + 1)];
    };
    static int memoryFor(OvkSize2D) { return 1; }

    // A sliding histogram is faster for long and narrow masks, the more so in small images.
    static bool takes(OvkSize2D mask) {
        const auto [shorter, longer] = std::minmax(mask.width, mask.height);
        return longer <= std::min(mostRows * 3 / 4, 4 * shorter);
    }

    BucketMedian(Memory* memory, OvkSize2D mask)
        : memory(*memory), mask(mask), columns(memory->columns, mask, mostColumns + 1) {}

    void run(const WindowRegion<T>& region) {
        const OvkSize2D outputs{std::min(64 + mask.width / 2, mostColumns + 1 - mask.width),
                                std::min(64 + mask.height / 2, mostRows + 1 - mask.height)};
        forEachTile(region, outputs, [&](const WindowRegion<T>& tile, int channel) { runTile(tile, channel); });
    }

private:
    void runTile(const WindowRegion<T>& tile, int channel) {
        const OvkSize2D outputs{int(tile.width()), tile.height};
        const int width = outputs.width + mask.width - 1;
        Sample* next = memory.samples[0];
        forEachSample(tile, channel, mask, [&](int x, int y, T sample) {
            *next++ = {orderKey(sample), Place(x), Place(y)};
        });
        fillBuckets(width, samplesOf(outputs, mask).value());
        columns.runStripe({memory.buckets, width}, 1, outputs, [&](int y) {
            T* const dst = tile.dst.line(y) + channel;
            return [=, this, channels = tile.layout.channels](int x, int bucket, int rank) {
                storeNumber(dst + x * channels, ofOrderKey<T>(sorted[find(bucket, rank, x, y)].key));
            };
        });
    }

    // A bucket has its samples' places in some vectors, and fills one lane of all of them after the other.
    void fillBuckets(int width, int count) {
        sorted = sortedByKey(memory.samples[0], memory.samples[1], count);
        vectors = dividedUp(count, 256 * lanes<Place>);
        const Sample *next = sorted, *const end = sorted + count;
        for (int bucket = 0; next != end; ++bucket)
            for (int lane = 0; lane < lanes<Place>; ++lane)
                for (int v = 0; v < vectors && next != end; ++v, ++next) {
                    const int place = (bucket * vectors + v) * lanes<Place> + lane;
                    memory.buckets[next->y * width + next->x] = bucket;
                    memory.x[place] = next->x, memory.y[place] = next->y;
                }
    }

    // Where the sample of some rank stands, among those of a bucket that lie in the window at (left, top).
    int find(int bucket, int rank, int left, int top) const {
        const int first = bucket * vectors * lanes<Place>;
        const Place *const x = memory.x + first, *const y = memory.y + first;
        const Places lastColumn = all<Place>(mask.width - 1), lastRow = all<Place>(mask.height - 1);
        const auto isInside = [=](int v) {
            const Places column = load(x + v * lanes<Place>) - Place(left);
            const Places row = load(y + v * lanes<Place>) - Place(top);
            return (subSat(column, lastColumn) | subSat(row, lastRow)) == 0;
        };
        Places upTo[mostVectors], inLane{};  // how many samples in the window a lane has, up to a vector and in all
        for (int v = 0; v < vectors; ++v) upTo[v] = inLane -= (Places)isInside(v);
        const Places before = runningSums(inLane) - inLane;
        Places passed{};  // samples before the one
        for (int v = 0; v < vectors; ++v) passed -= (Places)(subSat(upTo[v] + before, all<Place>(rank)) == 0);
        return first + runningSums(passed)[lanes<Place> - 1];
    }
    static Places runningSums(Places v) {
        constexpr uint64_t ones = UINT64_MAX / highest<Place>;  // a product with it adds to every lane those below
        const auto halves = (Vec<uint64_t>)v;
        const uint64_t lower = halves[0] * ones;
        return (Places)Vec<uint64_t>{lower, halves[1] * ones + (lower >> (64 - 8 * sizeof(Place))) * ones};
    }

    Memory& memory;
    OvkSize2D mask;
    Columns columns;
    const Sample* sorted = nullptr;
    int vectors = 0;
};

}  // namespace ovk
