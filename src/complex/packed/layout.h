// The packed spectrum of a real image: as many real numbers as the image has pixels, since the other half of the
// spectrum is the conjugate of this one. Of 4 x 4 pixels, with F(u, v) for u across and v down:
//
//     re F(0,0)   re F(1,0)   im F(1,0)   re F(2,0)
//     re F(0,1)   re F(1,1)   im F(1,1)   re F(2,1)
//     im F(0,1)   re F(1,2)   im F(1,2)   im F(2,1)
//     re F(0,2)   re F(1,3)   im F(1,3)   re F(2,2)
//
// Every row has a run of pairs from its second pixel on: a pixel of real parts, then one of imaginary parts. The edges,
// which are the first column and the last of an even width, have their pairs one above the other, between real values
// in the first row and the last of an even height.
#pragma once

#include "frame/pixelrows.h"

namespace ovk::packed {

// In the run of a row of this length, or in an edge of this height.
inline int pairsIn(int length) { return (length - 1) / 2; }

// Calls edge(column, u) for the one or two edges.
template <class Edge> inline void forEachEdge(int width, const Edge& edge) {
    edge(0, 0);
    if (width % 2 == 0) edge(width - 1, width / 2);
}

// Calls real(x, y, u, v) for the pixels that are real values F(u, v), pair(x, y, u, v) for the upper pixel of the pairs
// in the edges, and run(y) for the rows if they have pairs.
template <class Real, class Pair, class Run>
inline void walk(OvkSize2D size, const Real& real, const Pair& pair, const Run& run) {
    for (int y = 0; y < size.height; ++y) {
        const int v = (y + 1) / 2;
        forEachEdge(size.width, [&](int x, int u) {
            if (y == 0 || 2 * v == size.height) real(x, y, u, v);
            else if (y % 2 == 1) pair(x, y, u, v);
        });
        if (size.width > 2) run(y);
    }
}

// One channel of a pixel. Steps may put it at any address.
template <int channels, class T> inline T read(Image<const T> image, int x, int y, int channel) {
    return loadNumber(image.line(y) + std::ptrdiff_t{x} * channels + channel);
}
template <int channels, class T> inline void write(Image<T> image, int x, int y, int channel, T value) {
    storeNumber(image.line(y) + std::ptrdiff_t{x} * channels + channel, value);
}

// A run, or as many complex pixels, for mapPixelRow.
template <int channels, class T> inline PixelRow<T, 2 * channels> runAt(T* first) { return {{first}}; }

// Copies pairs as complex pixels, in which both parts of a channel lie side by side; and back.
template <int channels, class T> void pairsToPixels(T* pixels, int count, const T* pairs) {
    const auto reordered = [](const Block<T, 2 * channels * lanes<T>>& x) {
        constexpr auto source = [](int i) { return i - i % (2 * channels) + i % 2 * channels + i / 2 % channels; };
        return reorder<2 * channels * lanes<T>, source>(x);
    };
    mapPixelRow(runAt<channels>(pixels), count, reordered, runAt<channels>(pairs));
}
template <int channels, class T> void pixelsToPairs(T* pairs, int count, const T* pixels) {
    const auto reordered = [](const Block<T, 2 * channels * lanes<T>>& x) {
        constexpr auto source = [](int i) { return i - i % (2 * channels) + i % channels * 2 + i / channels % 2; };
        return reorder<2 * channels * lanes<T>, source>(x);
    };
    mapPixelRow(runAt<channels>(pairs), count, reordered, runAt<channels>(pixels));
}

}  // namespace ovk::packed
