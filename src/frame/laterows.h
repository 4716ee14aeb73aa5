// The destination of a filter that works in place. No filter has a twin for that: it writes its rows into a ring, and
// each goes home once no window needs what it replaces.
//
//     const int count = rowsHeldBack(margins, roi, wantedRows<Op>());
//     const Buffer<T> memory(count * length);
//     mapWindows<C4>(LateRows<T>(AC4{}, image, roi, {memory, length, count}), roi, op, windows);
#pragma once

#include "frame/margins.h"
#include "frame/pixel.h"
#include "frame/ring.h"

namespace ovk {

// How many rows the ring needs for a filter that computes so many at once.
inline int rowsHeldBack(Margins margins, OvkSize2D roi, int rowsAtOnce = 1) {
    return std::min<int64_t>(int64_t{std::max(margins.top, 0)} + rowsAtOnce, roi.height);
}

template <class T> class LateRows {
public:
    // A kept alpha is kept on the way home: the filter need not care.
    template <class Layout>
    LateRows(Layout, Image<T> home, OvkSize2D roi, Ring<T> ring)
        : home(home), width(roi.width), ring(ring), copy(copyRow<PixelOf<Layout, T>>) {}
    // For a filter with two images, which then needs no second loop: every row is at home from the start.
    explicit LateRows(Image<T> home) : home(home) {}
    ~LateRows() { sendHomeAbove(begun); }
    LateRows(const LateRows&) = delete;

    // Where row y is to be written. The rows of the image that lie a whole ring above it, or more, are overwritten now.
    T* line(int y) {
        if (!ring.data) return home.line(y);
        sendHomeAbove(y + 1 - ring.count);
        begun = std::max(begun, y + 1);
        return ring.slot(y);
    }

private:
    template <class P> static void copyRow(T* dst, const T* src, int width) {
        copyPixels(reinterpret_cast<P*>(dst), reinterpret_cast<const P*>(src), width);
    }
    void sendHomeAbove(int y) {
        for (; atHome < y; ++atHome) copy(home.line(atHome), ring.slot(atHome), width);
    }

    Image<T> home;
    int width = 0;
    Ring<T> ring{};
    void (*copy)(T*, const T*, int) = nullptr;
    int atHome = 0, begun = 0;  // counts of rows
};

}  // namespace ovk
