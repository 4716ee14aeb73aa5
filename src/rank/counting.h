// The median of up to some two hundred integers, bit by bit from the top: a bit is set if more than half of the window
// lies at or above what has been found with it. The lanes are different windows, and the counters are bytes.
#pragma once

#include "frame/window.h"
#include "rank/networks.h"
#include "simd/convert.h"

namespace ovk {

// An operation of mapWindows (frame/window.h).
template <class T> struct CountingMedian {
    static constexpr int atOnce = 64;
    static constexpr int largestArea = sizeof(T) == 1 ? 90 : 225;  // histograms are faster from there on

    OvkSize2D mask;
    std::ptrdiff_t channels;
    int upperBits;

    // The upper byte of 16-bit samples lies less than 2^upperBits above its lowest value.
    static void run(const WindowRegion<T>& region, OvkSize2D mask, int upperBits = 8) {
        const CountingMedian op{mask, region.channels, upperBits};
        const auto windows = windowsOn<C1>(region.windows);
        if (region.keepsAlpha) mapWindows<AC4>(region.dst, {int(region.length / 4), region.height}, op, windows);
        else mapWindows<C1>(region.dst, {int(region.length), region.height}, op, windows);
    }

    // Of 16 bits the upper byte is found first. Then the samples are held within the values that have it.
    Block<T, atOnce> operator()(const auto& window) const {
        Block<T, atOnce> medians;
        if constexpr (sizeof(T) == 1) {
            const Bytes found = medianOfBytes(window, 8, [](auto at, int v) { return (Vec<int8_t>)(at(v) ^ 0x80); });
            for (int v = 0; v < vectors; ++v) part(medians, v) = (Vec<T>)part(found, v) ^ 0x80;
        } else {
            const Bytes upper = medianOfBytes(window, upperBits, [](auto at, int v) {
                return narrowSat(Widened<int8_t>{comparable(at(2 * v)) >> 8, comparable(at(2 * v + 1)) >> 8});
            });
            const auto middle = eachVector(convert<int16_t>(upper), [](Vec<int16_t> x) { return x * 256 + 128; });
            const auto lower = convert<int16_t>(medianOfBytes(window, 8, [&](auto at, int v) {
                const auto fromMiddle = [&](int i) { return subSat(comparable(at(i)), part(middle, i)); };
                return narrowSat(Widened<int8_t>{fromMiddle(2 * v), fromMiddle(2 * v + 1)});
            }));
            for (int v = 0; v < 2 * vectors; ++v)
                part(medians, v) = fromComparable<T>(part(middle, v) + part(lower, v));
        }
        return medians;
    }

private:
    static constexpr int vectors = atOnce / 16;
    using Bytes = Block<int8_t, atOnce>;

    // byteOf(at, v) makes vector v of the bytes from the vectors at(0), at(1), ... of a sample.
    Bytes medianOfBytes(const auto& window, int bitCount, const auto& byteOf) const {
        Bytes samples[largestArea];
        int count = 0;
        for (int y = 0; y < mask.height; ++y)
            for (int x = 0; x < mask.width; ++x, ++count) {
                const auto at = [&](int v) { return window.vector(v, x * channels, y); };
                for (int v = 0; v < vectors; ++v) part(samples[count], v) = byteOf(at, v);
            }
        return find(samples, count, bitCount);
    }

    [[gnu::noinline]] static Bytes find(const Bytes* samples, int count, int bitCount) {
        Bytes found = eachVector(Bytes{}, [](auto) { return all<int8_t>(INT8_MIN); });
        for (int bit = (1 << bitCount) / 2; bit > 0; bit /= 2) {
            const Bytes below = eachVector(found, [&](auto x) { return x + all<int8_t>(bit - 1); });
            Bytes surplus = eachVector(found, [&](auto) { return all<int8_t>(-count / 2); });
            for (int i = 0; i < count; ++i)
                for (int v = 0; v < vectors; ++v) part(surplus, v) -= part(samples[i], v) > part(below, v);
            found = eachVector(found, surplus, [&](auto x, auto more) { return x ^ ((more > 0) & all<int8_t>(bit)); });
        }
        return found;
    }
};

}  // namespace ovk
