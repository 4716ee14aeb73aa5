// The outputs of a filter in any layout, and the first of their windows: what the engines of filters are given.
#pragma once

#include "frame/copyrows.h"
#include "frame/margins.h"
#include "frame/pixel.h"

namespace ovk {

// The columns of a window lie `channels` elements apart; nothing else is known of pixels.
template <class S, class D = S> struct WindowRegion {
    Image<const S> windows;
    Image<D> dst;
    std::ptrdiff_t length;  // of a row of outputs, in elements
    int height;
    PixelLayout layout = {};
    bool mayAllocate = false;  // for a large kernel; without memory it takes longer

    // So many elements and rows from there on, or as many as there are. Copied as a whole, a layout that has just been
    // written would be read in other pieces, which has to wait.
    WindowRegion part(std::ptrdiff_t x, int y, std::ptrdiff_t elements, int rows) const {
        return {windows.from(x, y),
                dst.from(x, y),
                std::min(elements, length - x),
                std::min(rows, height - y),
                {layout.channels, layout.keepsAlpha},
                mayAllocate};
    }
    // Splits off the beginning of the rows, for filters whose order of operations depends on the place in the row.
    WindowRegion take(std::ptrdiff_t elements) {
        const WindowRegion taken = part(0, 0, elements, height);
        *this = part(elements, 0, length, height);
        return taken;
    }
    WindowRegion takeBlocksOf(int elements) { return take(length / elements * elements); }
    // The same with the first rows.
    WindowRegion takeRows(int rows) {
        const WindowRegion taken = part(0, 0, length, rows);
        *this = part(0, rows, length, height);
        return taken;
    }

    std::ptrdiff_t width() const { return length / layout.channels; }
    // How many elements of a row the windows of some width cover.
    std::ptrdiff_t covered(int width) const { return length + (width - std::ptrdiff_t{1}) * layout.channels; }
    // Makes `count` results the outputs of row y from element x on.
    void put(std::ptrdiff_t x, int y, const D* results, std::ptrdiff_t count) const {
        copyElements(dst.line(y) + x, results, count, layout.keepsAlpha);
    }
    // The same with all outputs.
    void put(Image<const D> results) const {
        if (!layout.keepsAlpha) return copyRows(results, dst, length, height);
        for (int y = 0; y < height; ++y) put(0, y, results.line(y), length);
    }
    // The filter of a window of one pixel.
    void copyFirstOfWindows() const {
        for (int y = 0; y < height; ++y) put(0, y, windows.line(y), length);
    }
};

template <class Layout, class S, class D>
WindowRegion<S, D> windowRegion(Image<const S> src, Margins margins, Image<D> dst, OvkSize2D roi) {
    const std::ptrdiff_t length = std::ptrdiff_t{roi.width} * Layout::channels;
    return {firstWindow<Layout>(src, margins), dst, length, roi.height, layoutOf<Layout>};
}

// Calls filter(region) for rows of at least `wanted` outputs. Shorter ones are copied, unless they touch already, and
// run as one long row; the outputs whose windows straddle two of them are dropped. So the filter may not depend on the
// place.
template <class S, class D, class Filter>
[[gnu::noinline]] void withLongRows(const WindowRegion<S, D>& region, OvkSize2D window, int wanted,
                                    const Filter& filter) {
    constexpr int room = 4096 / sizeof(S);
    const std::ptrdiff_t stride = region.covered(window.width), rowsOfWindows = room / stride;
    if (region.length >= wanted || rowsOfWindows < window.height + std::min(region.height - 1, 3))
        return filter(region);
    S windows[room];
    D results[room];
    for (int y = 0, rows; y < region.height; y += rows) {
        rows = std::min(int(rowsOfWindows) - (window.height - 1), region.height - y);
        const WindowRegion<S, D> slab = region.part(0, y, region.length, rows);
        const Image<S> copy{windows, int(stride * sizeof(S))};
        const bool rowsTouch = slab.windows.step == copy.step;
        if (!rowsTouch) copyRows(slab.windows, copy, stride, rows + window.height - 1);
        filter(WindowRegion<S, D>{rowsTouch ? slab.windows : toRead(copy),
                                  {results, 0},
                                  (rows - 1) * stride + region.length,
                                  1,
                                  {region.layout.channels}});
        slab.put({results, int(stride * sizeof(D))});
    }
}

}  // namespace ovk
