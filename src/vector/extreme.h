// The smallest and the largest element of every channel, as a fold (frame/fold.h).
#pragma once

#include <bit>
#include <limits>

#include "frame/fold.h"

namespace ovk {

// Which of two elements is kept. Of floats it is the second one where they are equal or one is NaN, so that the order
// in which elements meet tells which zero or NaN comes out.
struct Lowest {
    template <class T> static constexpr T farthest = std::numeric_limits<T>::max();
    template <class T>
    static constexpr T infinite = std::is_integral_v<T> ? farthest<T> : std::numeric_limits<T>::infinity();
    template <class T> static constexpr T utmost = std::numeric_limits<T>::lowest();
    template <class T> static bool isBetter(T a, T b) { return a < b; }
    template <class V> static V of(V a, V b) { return min(a, b); }
    template <class V> V operator()(V a, V b) const { return of(a, b); }
};
struct Highest {
    template <class T> static constexpr T farthest = std::numeric_limits<T>::lowest();
    template <class T>
    static constexpr T infinite = std::is_integral_v<T> ? farthest<T> : -std::numeric_limits<T>::infinity();
    template <class T> static constexpr T utmost = std::numeric_limits<T>::max();
    template <class T> static bool isBetter(T a, T b) { return a > b; }
    template <class V> static V of(V a, V b) { return max(a, b); }
    template <class V> V operator()(V a, V b) const { return of(a, b); }
};

// The best element of a vector, and of a row. Where there are NaNs, one of them or any other element comes out.
template <class Pick, class T, int channels> inline Vec<T> bestOfPixels(Vec<T> v) {
    constexpr int pixel = channels * sizeof(T);
    if constexpr (pixel <= 8) v = Pick::of(v, (Vec<T>)_mm_srli_si128(bits(v), 8));
    if constexpr (pixel <= 4) v = Pick::of(v, (Vec<T>)_mm_srli_si128(bits(v), 4));
    if constexpr (pixel <= 2) v = Pick::of(v, (Vec<T>)_mm_srli_si128(bits(v), 2));
    if constexpr (pixel == 1) v = Pick::of(v, (Vec<T>)_mm_srli_si128(bits(v), 1));
    return v;
}
template <class Pick, class T> inline T bestOf(Vec<T> v) { return bestOfPixels<Pick, T, 1>(v)[0]; }
template <class Pick, class T> inline T bestOf(const T* row, int count) {
    if (count < lanes<T>) return *std::min_element(row, row + count, Pick::template isBetter<T>);
    const T* const last = row + count - lanes<T>;
    Vec<T> best = load(row), other = load(last);  // by turns, so that none waits for the one before it
    while ((row += lanes<T>) < last) {
        best = Pick::of(best, load(row)), row += lanes<T>;
        other = Pick::of(other, load(std::min(row, last)));
    }
    return bestOf<Pick, T>(Pick::of(best, other));
}

template <class T, int channels> constexpr Order extremeOrder() {
    if (std::is_integral_v<T> || channels == 3) return {3};
    return channels == 1 ? Order{2, {{4, 0}, {2, 0}, {1, 0}}} : Order{2};
}

// The best element at every place of a group, and of a channel.
template <class Pick, class T, int channels> struct Extreme {
    Vec<T> best[extremeOrder<T, channels>().vectors];
    Vec<T> start;

    explicit Extreme(T farthest = Pick::template farthest<T>) : start(all(farthest)) {
        for (Vec<T>& place : best) place = start;
    }
    void take(int k, Vec<T> x) { best[k] = Pick::of(best[k], x); }
    void takePart(int k, int count, Vec<T> x) { take(k, fillPart<T>(x, count, start)); }

    T of(int channel) const {
        const auto at = [&](int place) { return best[place / lanes<T>][place % lanes<T>]; };
        if constexpr (std::is_integral_v<T>) {
            if constexpr (channels != 3)
                return bestOfPixels<Pick, T, channels>(Pick::of(Pick::of(best[0], best[1]), best[2]))[channel];
            T result = at(channel);
            for (int place = channel; place < 3 * lanes<T>; place += channels) result = Pick::of(result, at(place));
            return result;
        } else if constexpr (channels == 1) {
            const Vec<T> both = Pick::of(best[0], best[1]);
            return Pick::of(Pick::of(both[1], both[3]), Pick::of(both[0], both[2]));
        } else if constexpr (channels == 3) {
            const auto pixel = [&](int i) { return at(i % 4 * 3 + channel); };
            return Pick::of(Pick::of(pixel(channel + 1), pixel(channel + 3)),
                            Pick::of(pixel(channel + 2), pixel(channel)));
        } else {
            return Pick::of(at(channel), at(channel + 4));
        }
    }
};

// One or both of them from a single pass.
template <class T, int channels, class... Pick> struct Extremes : Fold, Extreme<Pick, T, channels>... {
    static constexpr Order order = extremeOrder<T, channels>();
    using Extreme<Pick, T, channels>::Extreme...;
    void take(int k, Vec<T> x) { (Extreme<Pick, T, channels>::take(k, x), ...); }
    void takePart(int k, int count, Vec<T> x) { (Extreme<Pick, T, channels>::takePart(k, count, x), ...); }
    template <class P> T best(int channel) const { return Extreme<P, T, channels>::of(channel); }
};

// Where a value stands first in a channel of a row; `width` if it doesn't.
template <int channels, class T> inline int firstPlace(const T* row, int width, int channel, T value) {
    constexpr int vectors = channels == 3 ? 3 : 1, pixel = channels * sizeof(T), group = vectors * 16 / pixel;
    constexpr uint64_t firstChannel = [] {
        uint64_t bytes = 0;
        for (int i = 0; i < group; ++i) bytes |= uint64_t{1} << i * pixel;
        return bytes;
    }();
    int x = 0;
    // Groups of pixels by a bit for each byte. One that fills a vector is as quick by itself.
    for (; group > 1 && x <= width - group; x += group) {
        uint64_t equal = 0;
        for (int v = 0; v < vectors; ++v)
            equal |= uint64_t(byteMask(load(row + std::ptrdiff_t{x} * channels + v * lanes<T>) == value)) << 16 * v;
        if (const uint64_t found = equal >> channel * sizeof(T) & firstChannel)
            return x + std::countr_zero(found) / pixel;
    }
    while (x < width && row[std::ptrdiff_t{x} * channels + channel] != value) ++x;
    return x;
}

}  // namespace ovk
