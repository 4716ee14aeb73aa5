// The loop of filters whose window is small and known at compile time. It cuts the region into slabs of a few rows, and
// goes down each in strips that are a block wide, so that what an operation makes of a row stays in registers for all
// the windows that hold the row.
//
//     struct Widest {
//         static constexpr OvkSize2D window = {3, 3};
//         static constexpr int atOnce = 16;
//         static auto along(WindowRow<uint8_t> row) { return max(max(row(0), row(1)), row(2)); }
//         static auto down(const auto& rows) { return max(max(rows[0], rows[1]), rows[2]); }
//     };
//     mapStrips<Widest>(windowRegion<C3>(src, margins, dst, roi));
//
// `down` gives a block of `atOnce` outputs. It may take a second argument, which is true in every other row: two rows
// that form the same value from the rows they have in common form it once. The layout is known only at run time, so an
// operation is in the library once.
//
// stripformulas.h makes such operations of two formulas, and sides.h adds a border. For a window whose size is an
// argument take mapWindows (window.h).
#pragma once

#include <array>

#include "frame/windowregion.h"

namespace ovk {

// One row of the windows of neighbouring elements.
template <class T> struct WindowRow {
    const T* first;
    std::ptrdiff_t channels;

    // From a vector of windows, the element so many pixels right of the first.
    Vec<T> operator()(int column) const { return load(first + column * channels); }
    // The windows that lie so many elements further.
    WindowRow from(int elements) const { return {first + elements, channels}; }
};

namespace detail {

template <class Op, class Rows> inline auto down(const Rows& rows, bool isOdd) {
    if constexpr (requires { Op::down(rows, isOdd); }) return Op::down(rows, isOdd);
    else return Op::down(rows);
}

// Four rows a turn let the rows of a window change their roles without being moved.
template <class Op, class S, class D> inline void walkStrip(const WindowRegion<S, D>& slab, std::ptrdiff_t x) {
    constexpr int height = Op::window.height;
    WindowRow<S> row{slab.windows.data + x, slab.layout.channels};
    std::array<decltype(Op::along(row)), height> rows{};
    const auto advance = [&] {
#pragma GCC unroll 8
        for (int i = 1; i < height; ++i) rows[i - 1] = rows[i];
        rows[height - 1] = Op::along(row);
        row.first = inRegister(offsetBytes(row.first, slab.windows.step));
    };
#pragma GCC unroll 8
    for (int i = 1; i < height; ++i) advance();
    D* out = slab.dst.data + x;
    for (int left = slab.height;; left -= 4) {
#pragma GCC unroll 4
        for (int i = 0; i < 4; ++i) {
            advance();
            storeBlock<D, Op::atOnce>(out, down<Op>(rows, i % 2));
            if (left == i + 1) return;
            out = inRegister(offsetBytes(out, slab.dst.step));
        }
    }
}

// Asks for what the next slab has below a strip. Strips that share a line of the cache share its rows out.
template <int bytes, class T> inline void fetchBelow(Image<T> image, std::ptrdiff_t x, int first, int rows) {
    constexpr int strips = std::max(64 / bytes, 1);
    const std::ptrdiff_t offset = x * sizeof(T);
    for (int y = std::size_t(offset) / bytes % strips; y < rows; y += strips)
        _mm_prefetch((const char*)offsetBytes(image.line(first + y), offset), _MM_HINT_T1);
}

// Rows of at least a block, without a kept alpha. The last strip overlaps the one before it.
template <class Op, class S, class D>
[[gnu::noinline, gnu::flatten]] void walkStrips(const WindowRegion<S, D>& rows, bool isFar) {
    const WindowRegion<S, D> slab = rows;  // a copy, which no store can be taken to change
    const std::ptrdiff_t last = slab.length - Op::atOnce;
    for (std::ptrdiff_t x = 0;; x = std::min(x + Op::atOnce, last)) {
        if (isFar) {
            fetchBelow<Op::atOnce * sizeof(S)>(slab.windows, x, slab.height + Op::window.height - 1, slab.height);
            fetchBelow<Op::atOnce * sizeof(D)>(slab.dst, x, slab.height, slab.height);
        }
        walkStrip<Op>(slab, x);
        if (x == last) return;
    }
}

// An operation as the part of the loop knows it that all operations share.
template <class S, class D> struct StripWalker {
    static constexpr int mostRows = 24, largestWindow = 7, mostAtOnce = 32;

    void (*walk)(const WindowRegion<S, D>&, bool isFar);
    OvkSize2D window;
    int atOnce;

    [[gnu::noinline]] void run(const WindowRegion<S, D>& region) const {
        if (region.length < 1) return;
        const int rows = rowsOfSlab(region);
        // The processor does not foresee so many rows at once, which matters once they come from beyond its caches.
        const bool isFar = region.length * region.height > std::ptrdiff_t{24 << 20} / int(sizeof(S) + sizeof(D));
        for (int y = 0; y < region.height; y += std::min(rows, region.height - y)) {
            const WindowRegion<S, D> slab = region.part(0, y, region.length, rows);
            if (slab.length >= atOnce && !slab.layout.keepsAlpha) walk(slab, isFar);
            else runThroughTile(slab, isFar);
        }
    }

private:
    // Higher windows take longer to get going, but many long rows at once are slow to come from memory. Rows a multiple
    // of 4 KB apart compete for the same few places in the cache.
    int rowsOfSlab(const WindowRegion<S, D>& region) const {
        if (region.windows.step % 4096 == 0) return 8;
        return window.height > 3 ? mostRows : sizeof(S) == 1 ? 16 : 8;
    }

    // The outputs are computed aside, and only what belongs to the destination goes there.
    [[gnu::noinline]] void runThroughTile(const WindowRegion<S, D>& slab, bool isFar) const {
        constexpr int tileLength = 768 / sizeof(D);
        D tile[mostRows][tileLength];
        const int length = tileLength / atOnce * atOnce;
        for (std::ptrdiff_t x = 0; x < slab.length; x += length) {
            const WindowRegion<S, D> piece = slab.part(x, 0, length, slab.height);
            WindowRegion<S, D> aside = piece;
            aside.dst = {tile[0], sizeof tile[0]};
            if (piece.length >= atOnce) walk(aside, isFar);
            else walkShortRows(aside);
            piece.put(toRead(aside.dst));
        }
    }

    // Behind a row that ends too early the windows go on into the next one.
    void walkShortRows(WindowRegion<S, D> piece) const {
        S windows[(mostRows + largestWindow - 1) * (mostAtOnce + 4 * (largestWindow - 1))];
        const int covered = piece.covered(window.width), rows = piece.height + window.height - 1;
        const Image<S> copy{windows, covered * int(sizeof(S))};
        copyRows(piece.windows, copy, covered, rows);
        std::fill_n(copy.line(rows), atOnce - piece.length, 0);
        piece.windows = toRead(copy);
        piece.length = atOnce;
        walk(piece, false);
    }
};

}  // namespace detail

// The source does not lie on the destination. In a row of fewer elements than a block, or of whole blocks, every
// element has the place in its block that it has in the row.
template <class Op, class S, class D> void mapStrips(const WindowRegion<S, D>& region) {
    using Walker = detail::StripWalker<S, D>;
    static_assert(std::max(Op::window.width, Op::window.height) <= Walker::largestWindow);
    static_assert(Op::atOnce <= Walker::mostAtOnce);
    Walker{detail::walkStrips<Op, S, D>, Op::window, Op::atOnce}.run(region);
}

}  // namespace ovk
