// The sum and the sum of squares of every window in a row, carried down from row to row. A row is a run of samples
// here, in which those of a channel lie `channels` apart.
#pragma once

#include "frame/image.h"

namespace ovk::wiener {

template <class Sum> struct SumRows { Sum *values, *squares; };

template <class T> struct WindowRows {
    Image<const T> first;  // begins with the first window
    OvkSize2D mask;
    int channels;
    int length;  // in samples

    // From a sample that leaves a window on its way to the right, to the one that enters.
    std::ptrdiff_t span() const { return std::ptrdiff_t{mask.width} * channels; }
};

// sumRow(windows, y, sums, spare) makes `sums` those of row y; from row 1 on they have to be those of the row above.
// All four rows have room for three more samples, and with one channel for the width of the mask besides.

// Exactly, for masks up to that area.
inline constexpr int largestExactArea = INT_MAX / (255 * 255);
void sumRow(const WindowRows<uint8_t>& windows, int y, SumRows<int32_t> sums, SumRows<int32_t> spare);

// In floats, from 8u, 16s and 32f. The order of the additions is part of the result.
template <class T> void sumRow(const WindowRows<T>& windows, int y, SumRows<float> sums, SumRows<float> spare);

}  // namespace ovk::wiener
