// What the medians share that sort a tile of the image at a time.
#pragma once

#include <utility>

#include "frame/size.h"
#include "frame/windowregion.h"
#include "simd/number.h"

namespace ovk {

// Calls use(tile, channel) for tiles of so many outputs.
template <class T> void forEachTile(const WindowRegion<T>& region, OvkSize2D outputs, const auto& use) {
    const std::ptrdiff_t length = std::ptrdiff_t{outputs.width} * region.layout.channels;
    for (int y = 0; y < region.height; y += std::min(outputs.height, region.height - y))
        for (std::ptrdiff_t x = 0; x < region.length; x += length)
            for (int c = 0; c < region.layout.colours(); ++c) use(region.part(x, y, length, outputs.height), c);
}

// How many samples the windows of a tile cover.
inline Size samplesOf(OvkSize2D outputs, OvkSize2D mask) {
    return (Size(outputs.width) + mask.width - 1) * (Size(outputs.height) + mask.height - 1);
}
// Calls take(x, y, sample) for each of them, row by row.
template <class T> void forEachSample(const WindowRegion<T>& tile, int channel, OvkSize2D mask, const auto& take) {
    const int width = tile.width() + mask.width - 1;
    for (int y = 0; y < tile.height + mask.height - 1; ++y) {
        const T* const row = tile.windows.line(y) + channel;
        for (int x = 0; x < width; ++x) take(x, y, loadNumber(row + x * tile.layout.channels));
    }
}

// Sorts samples by their keys, byte by byte from the lowest, without those that are the same in all keys. They end up
// in one of the two places.
template <class Sample> Sample* sortedByKey(Sample* samples, Sample* spare, int count) {
    constexpr int bytes = sizeof samples->key;
    int start[bytes][256] = {};
    for (int i = 0; i < count; ++i)
        for (int byte = 0; byte < bytes; ++byte) ++start[byte][samples[i].key >> 8 * byte & 255];
    for (int byte = 0; byte < bytes; ++byte) {
        if (start[byte][samples[0].key >> 8 * byte & 255] == count) continue;
        for (int sum = 0; int& first : start[byte]) sum += std::exchange(first, sum);
        for (int i = 0; i < count; ++i) spare[start[byte][samples[i].key >> 8 * byte & 255]++] = samples[i];
        std::swap(samples, spare);
    }
    return samples;
}

}  // namespace ovk
