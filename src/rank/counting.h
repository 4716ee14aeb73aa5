// The median of a few dozen integers, bit by bit from the top: a bit is set if more than half of the window lies at or
// above what has been found with it. The lanes are different windows, and nothing but counters is needed.
#pragma once

#include "frame/size.h"
#include "frame/strips.h"

namespace ovk {

template <class T> class CountingMedian {
public:
    static constexpr int largestArea = 121;  // histograms are faster from there on

    // All samples lie less than 2^bitCount above the lowest value of T.
    static void run(const WindowRegion<T>& region, OvkSize2D mask, int bitCount = 8 * sizeof(T)) {
        CountingMedian counter(region, mask);
        const int rows = tileSize / counter.pitch - (mask.height - 1);
        for (int y = 0; y < region.height; y += std::min(rows, region.height - y))
            for (std::ptrdiff_t x = 0; x < region.length; x += atOnce)
                counter.runTile(region.part(x, y, atOnce, rows), bitCount);
    }

private:
    using Signed = std::make_signed_t<T>;  // as the comparisons take them
    static constexpr int vectors = 4, atOnce = vectors * lanes<T>, tileSize = 16384 / sizeof(T);
    static constexpr Signed lowest = std::numeric_limits<Signed>::min(), flip = std::is_signed_v<T> ? 0 : lowest;

    CountingMedian(const WindowRegion<T>& region, OvkSize2D mask)
        : mask(mask),
          area(mask.width * mask.height),
          pitch(roundUp(atOnce + (mask.width - 1) * region.channels, lanes<T>).value()) {
        for (int i = 0; i < area; ++i) offset[i] = i / mask.width * pitch + i % mask.width * region.channels;
    }

    void runTile(const WindowRegion<T>& part, int bitCount) {
        const std::ptrdiff_t covered = part.covered(mask.width);
        for (int y = 0; y < part.height + mask.height - 1; ++y) {
            const Row<Signed> source{(const Signed*)part.windows.line(y)};
            mapRow(
                tile + y * pitch, covered, [](Vec<Signed> x) { return x ^ flip; }, source);
        }
        for (int y = 0; y < part.height; ++y) {
            T medians[atOnce];
            find(tile + y * pitch, bitCount, medians);
            part.put(0, y, medians, part.length);
        }
    }

    void find(const Signed* windows, int bitCount, T* medians) const {
        Vec<Signed> found[vectors];
        for (auto& median : found) median = all(lowest);
        for (unsigned bit = 1u << (bitCount - 1); bit > 0; bit /= 2) {
            Vec<Signed> below[vectors], surplus[vectors];
            for (int v = 0; v < vectors; ++v)
                below[v] = found[v] + all<Signed>(bit - 1), surplus[v] = all<Signed>(-area / 2);
            for (int i = 0; i < area; ++i)
                for (int v = 0; v < vectors; ++v) surplus[v] -= load(windows + offset[i] + v * lanes<T>) > below[v];
            for (int v = 0; v < vectors; ++v) found[v] ^= (surplus[v] > 0) & all<Signed>(bit);
        }
        for (int v = 0; v < vectors; ++v) store(medians + v * lanes<T>, (Vec<T>)(found[v] ^ flip));
    }

    const OvkSize2D mask;
    const int area, pitch;
    int offset[largestArea];  // of every sample of a window in the tile
    alignas(16) Signed tile[tileSize] = {};
};

}  // namespace ovk
