// What all sums over taps are given: a kernel, and the windows and outputs of a region. The sums themselves are in
// tapfloats.h, where their order is part of the result, and in tapintegers.h, where they are exact.
#pragma once

#include <cmath>

#include "frame/margins.h"

namespace ovk {

// The kernel of a convolution, as the caller stores it.
template <class Tap> struct Taps {
    const Tap* data;
    OvkSize2D size;
    std::ptrdiff_t stride = size.width;  // from row to row, in taps

    // The tap that weighs the pixel in that column and row of a window: the last one lies on the first pixel.
    Tap operator()(int column, int row) const {
        return data[(size.height - 1 - row) * stride + size.width - 1 - column];
    }

    // The sum of the magnitudes, added as they are stored.
    template <class Sum> Sum weight() const {
        Sum sum = 0;
        for (int y = 0; y < size.height; ++y)
            for (int x = 0; x < size.width; ++x) sum += std::abs(Sum(data[y * stride + x]));
        return sum;
    }
};

// Rows of `length` outputs each. The columns of a window lie `channels` elements apart; nothing else is known of
// pixels. Source and destination don't overlap. For exact sums the step of the source is a whole number of elements.
template <class From, class To = From> struct Filtering {
    Image<const From> windows;  // begins with the first element of the first window
    Image<To> dst;
    std::ptrdiff_t length;
    int height;
    int channels;
    bool keepsAlpha;

    // Steps are cut to whole elements.
    template <class Layout> static Filtering of(Image<const From> windows, Image<To> dst, OvkSize2D roi) {
        return {inWholeElements<C1>(windows),
                inWholeElements<C1>(dst),
                std::ptrdiff_t{roi.width} * Layout::channels,
                roi.height,
                Layout::channels,
                Layout::keepsAlpha};
    }

    std::ptrdiff_t width() const { return length / channels; }

    // The first `count` outputs of every row, and those behind them. Where alpha is kept, they are whole pixels.
    Filtering head(std::ptrdiff_t count) const { return {windows, dst, count, height, channels, keepsAlpha}; }
    Filtering behind(std::ptrdiff_t count) const {
        return {windows.from(count, 0), dst.from(count, 0), length - count, height, channels, keepsAlpha};
    }
    // The first `rows` rows, and those below them.
    Filtering top(int rows) const { return {windows, dst, length, rows, channels, keepsAlpha}; }
    Filtering below(int rows) const {
        return {windows.from(0, rows), dst.from(0, rows), length, height - rows, channels, keepsAlpha};
    }
};

}  // namespace ovk
