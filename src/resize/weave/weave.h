// A weave is as many rows as a vector has lanes, laid side by side: vector i holds element i of each of them. What runs
// along a row is then plain vector code, in any order of operations and for any layout.
#pragma once

#include <algorithm>
#include <cstring>
#include <functional>

#include "frame/rows.h"
#include "simd/channels.h"

namespace ovk::resizing {

// The rows of a weave. Where an image has fewer left, its last row stands for the others too.
template <class T, int height> using WovenRows = std::array<T*, height>;
template <int height, class T> inline WovenRows<T, height> wovenRowsOf(Image<T> image, int count) {
    WovenRows<T, height> rows;
    for (int r = 0; r < height; ++r) rows[r] = image.line(std::min(r, count - 1));
    return rows;
}

// The channels of a pixel in a weave.
template <class V, int channels> struct WovenPixel {
    V channel[channels];

    // The pixel that has f(c) in channel c.
    template <class F> static WovenPixel of(const F& f) {
        WovenPixel pixel;
        for (int c = 0; c < channels; ++c) pixel.channel[c] = f(c);
        return pixel;
    }
    friend WovenPixel operator+(const WovenPixel& a, const WovenPixel& b) {
        return of([&](int c) { return a.channel[c] + b.channel[c]; });
    }
    void storeAt(V* to) const {
        for (int c = 0; c < channels; ++c) to[c] = channel[c];
    }
};

// How many rows are woven together.
template <class T> inline constexpr int weaveHeight = lanes<RealOf<T>>;

// Element from + i of all the rows, as vector i of a line. It writes at least lanes<T> vectors. Take gives
// what counts of a vector of elements.
template <class T, class Take = std::identity>
inline void weaveRows(Vec<RealOf<T>>* line, const T* const* rows, std::ptrdiff_t from, int count) {
    constexpr int height = weaveHeight<T>, n = lanes<T>;
    const auto weave = [&](int i, const auto& loadRow) {
        Parts<T, height * n> block;
        for (int r = 0; r < height; ++r) block.part[r] = Take{}(loadRow(rows[r] + from + i));
        const auto woven = convert<RealOf<T>>(joinChannels<height>(block));
        for (int k = 0; k < n; ++k) line[i + k] = woven.part[k];
    };
    if (count < n) return weave(0, [=](const T* p) { return loadSome(p, count); });
    for (int i = 0; i < count - n; i += n) weave(i, load<T>);
    weave(count - n, load<T>);
}

// Stores a vector from element i of a row of four channels, but not their alpha.
template <class T> inline void storeColours(T* row, int i, Vec<T> v) {
    if constexpr (lanes<T> >= 4) store(row + i, select(colourBits<T>(), v, load(row + i)));
    else if (i % 4 == 0) store(row + i, v);
    else storeFirst<sizeof(T)>(row + i, v);
}

// Makes the numbers of a weave elements of type T by finish(block), and writes `count` of them to each row. The weave
// has room for a whole vector of T in each row.
template <class T, class Real, class Finish>
[[gnu::noinline, gnu::flatten]] void storeWoven(WovenRows<T, lanes<Real>> rows, int count, bool keepsAlpha, Real* woven,
                                                Finish finish) {
    constexpr int height = lanes<Real>, n = lanes<T>;
    const auto rowsAt = [&](int i) {
        Parts<T, n * height> block;  // vector by vector, since all its numbers would not fit the registers
        for (int r = 0; r < height; ++r) block.part[r] = finish(loadBlock<Real, n>(woven + i * height + r * n));
        return splitChannels<height>(block);
    };
    if (count < n) {
        std::fill(woven + count * height, woven + n * height, Real{});
        const auto block = rowsAt(0);
        for (int r = 0; r < height; ++r)
            for (int i = 0; i < count; ++i)
                if (!keepsAlpha || i % 4 != 3) std::memcpy(rows[r] + i, (const T*)&block.part[r] + i, sizeof(T));
        return;
    }
    for (int next = 0; next < count; next += n) {
        const int i = std::min(next, count - n);
        const auto block = rowsAt(i);
        for (int r = 0; r < height; ++r) {
            if (keepsAlpha) storeColours(rows[r], i, block.part[r]);
            else store(rows[r] + i, block.part[r]);
        }
    }
}

}  // namespace ovk::resizing
