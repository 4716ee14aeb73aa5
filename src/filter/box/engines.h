// The engines of the box filters that keep a row of column sums. The families choose one, and the rule for the mean.
#pragma once

#include "filter/box/mean.h"
#include "frame/cases.h"
#include "frame/laterows.h"
#include "frame/workspace.h"

namespace ovk::box {

// A rectangle to be filtered. The engines treat a kept alpha like the colours; it is dropped on the way home.
template <class T> struct Job {
    Image<const T> windows;  // from the first one on
    Image<T> dst;
    OvkSize2D roi, mask;
    PixelLayout layout;
    int heldBack;      // rows, in place; else 0
    Workspace memory;  // at least for ringRows(1) and for sumsLength() + 2 floats

    std::ptrdiff_t length() const { return std::ptrdiff_t{roi.width} * layout.channels; }
    std::ptrdiff_t windowsLength() const { return sumsLength() - layout.channels; }
    // A row of column sums has a spare pixel.
    std::ptrdiff_t sumsLength() const { return length() + std::ptrdiff_t{mask.width} * layout.channels; }

    // The rows that destination() takes from the memory.
    int ringRows(int rowsAtOnce) const {
        return heldBack > 0 || layout.keepsAlpha ? std::max(heldBack, rowsAtOnce) : 0;
    }
    [[gnu::noinline]] LateRows<T> destination(int rowsAtOnce = 1) {
        const int count = ringRows(rowsAtOnce);
        if (count == 0) return LateRows<T>(dst);
        const Ring<T> ring{memory.take<T>(count * length(), sizeof(T)), length(), count};
        return withLayout(layout, [&](auto fixed) { return LateRows<T>(fixed, dst, roi, ring); });
    }
    // The last piece of the memory. If there is room for that, the sum at index `first` lies on a boundary.
    template <class Sum> Sum* takeSums(std::ptrdiff_t count, int first = 0) {
        const int skipped = -first & (lanes<Sum> - 1);
        Sum* const aligned = memory.take<Sum>(skipped + count);
        return aligned ? aligned + skipped : memory.take<Sum>(count, sizeof(Sum));
    }
};

// Exact sums (exact.cpp). They have to fit 31 bits, and 32 once a FixedMean has multiplied them. Its multiplier has
// 15 bits at most, or 16 for 3 to 257 cells.
void filterByExactSums(Job<uint8_t> job, FixedMean mean);
template <class T> void filterByExactSums(Job<T> job, FloatMean mean);
void filterByExactSums(Job<int16_t> job, DoubleMean mean);
// For any larger mask, with a true division: bytes are rounded down, 16 bits to the nearest. It needs
// sumsLength() + 1 doubles.
template <class T> void filterHugeMask(Job<T> job);

// Running sums of floats, down the columns and then along each row (running.cpp). With room for as many rows of
// sums, several rows run side by side.
inline constexpr int rowsSideBySide = 4;
enum class FirstSum { fromLeft, inPartialSums };
template <class T> void filterByRunningSums(Job<T> job, FloatMean mean, FirstSum order);

// Two masks whose floats are summed afresh for every pixel (running.cpp).
void filter3x3OfFourChannels(Job<float> job);
void filter7x7OfOneChannel(Job<float> job);

}  // namespace ovk::box
