// The loop of filters with any window: an operation is handed one, from which it loads the neighbours of its outputs.
// A small window whose size is known at compile time is faster with mapStrips (strips.h).
//
//     const auto op = [](const auto& window) { return max(window(0, 0), window(1, 1)); };
//     mapWindows<C3>(dst, roi, op, windowsOn<C3>(firstWindow<C3>(src, margins)));
//
// The lanes of a vector are neighbouring outputs, so one operation serves all layouts. It may name
//   atOnce      how many elements of a row it wants at a time (rows.h), and
//   rowsAtOnce  how many rows, which are a slab. Then it is called as op.slab<rows>(window...), with that number or
//               with 1, and returns a std::array of so many blocks, which share what they load and form from the rows
//               of their windows.
#pragma once

#include <array>

#include "frame/margins.h"
#include "frame/rows.h"

namespace ovk {

// The windows of n neighbouring elements. Those of a row that is shorter than n are not `whole`, and nothing is read
// for the elements that it lacks.
template <class T, int channels, int n, bool whole> struct Window {
    Image<const T> rows;
    int present = n;

    // From every window the element so many pixels right of its top-left one and so many rows below.
    Block<T, n> operator()(std::ptrdiff_t column, int row) const {
        Block<T, n> block;
        for (int v = 0; v < n / lanes<T>; ++v) part(block, v) = vector(v, column, row);
        return block;
    }
    // One vector of that block.
    Vec<T> vector(int v, std::ptrdiff_t column, int row) const {
        const T* const p = rows.line(row) + column * channels;
        const int first = v * lanes<T>;
        if constexpr (whole) {
            return load(p + first);
        } else {
            const int begin = first < present ? first : 0;
            return (Vec<T>)ShortRow<sizeof(T)>(p + begin, (present - begin) * sizeof(T)).template vector<0>();
        }
    }
};

// The windows of a region, or of one of its rows, as an operand (operand.h).
template <class T, int channels> struct Windows {
    using Element = T;
    Image<const T> rows;

    template <int n> Window<T, channels, n, true> at(std::ptrdiff_t i) const { return {rows.from(i, 0)}; }
    template <int n> Window<T, channels, n, false> head(int count) const { return {rows, count}; }
    Windows from(std::ptrdiff_t i) const { return {rows.from(i, 0)}; }
    void moveDown() { rows = rows.from(0, 1); }
    Windows row(int y) const { return {rows.from(0, y)}; }
    bool isDense(std::ptrdiff_t) const { return false; }
};

// `rows` begin with the first window. An operation that counts its columns in elements takes C1 for every layout.
template <class Layout, class T> inline Windows<T, Layout::channels> windowsOn(Image<const T> rows) { return {rows}; }

template <class Op> constexpr int wantedRows() {
    if constexpr (requires { Op::rowsAtOnce; }) return Op::rowsAtOnce;
    else return 1;
}

namespace detail {

template <int rows, class Op, class... W> inline auto slab(const Op& op, const W&... window) {
    if constexpr (requires { Op::rowsAtOnce; }) return op.template slab<rows>(window...);
    else return std::array<decltype(op(window...)), 1>{op(window...)};
}

// Some rows of at least n elements. The last block overlaps the one before it; unlike mapRow, the loop holds the
// operation only once, since those of filters are large.
template <int n, class T, std::size_t rows, class Op, class... Sources>
[[gnu::noinline, gnu::flatten]] void mapSlab(std::array<T*, rows> dst, std::ptrdiff_t len, Op op, Sources... source) {
    for (std::ptrdiff_t i = 0;; i = std::min(i + n, len - n)) {
        const auto blocks = slab<rows>(op, source.template at<n>(i)...);
#pragma GCC unroll 16
        for (std::size_t row = 0; row < rows; ++row) storeBlock<T, n>(dst[row] + i, blocks[row]);
        if (i == len - n) return;
    }
}

// The same for rows of fewer than n.
template <int n, class T, std::size_t rows, class Op, class... Sources>
[[gnu::noinline, gnu::flatten]] void mapShortSlab(std::array<T*, rows> dst, int len, Op op, Sources... source) {
    const auto blocks = slab<rows>(op, source.template head<n>(len)...);
#pragma GCC unroll 16
    for (std::size_t row = 0; row < rows; ++row) storeShortBlock<T, n>(dst[row], len, blocks[row]);
}

}  // namespace detail

// dst = op(source...) for every element of a region, from the top down. The sources are windows or other operands, none
// of which lies on the destination: that is an Image or, in place, LateRows (laterows.h). The last slab of rows
// overlaps the one before it.
template <class Layout, class Destination, class Op, RegionOperand... Sources>
void mapWindows(Destination&& dst, OvkSize2D roi, const Op& op, const Sources&... source) {
    static_assert(!Layout::keepsAlpha, "LateRows keeps an alpha");
    using T = std::remove_pointer_t<decltype(dst.line(0))>;
    constexpr int n = std::max(
        {wantedAtOnce<Op>(), lanes<T>, lanes<typename std::remove_cvref_t<decltype(source.row(0))>::Element>...});
    constexpr int rows = wantedRows<Op>();
    const std::ptrdiff_t len = std::ptrdiff_t{roi.width} * Layout::channels;
    if (len < 1) return;
    const auto mapRows = [&](const auto& lines, int y) {
        if (len < n) detail::mapShortSlab<n>(lines, len, op, source.row(y)...);
        else detail::mapSlab<n>(lines, len, op, source.row(y)...);
    };
    if (rows == 1 || roi.height < rows) {
        for (int y = 0; y < roi.height; ++y) mapRows(std::array{dst.line(y)}, y);
    } else {
        for (int y = 0;; y = std::min(y + rows, roi.height - rows)) {
            std::array<T*, rows> lines;
            for (int row = 0; row < rows; ++row) lines[row] = dst.line(y + row);
            mapRows(lines, y);
            if (y == roi.height - rows) return;
        }
    }
}

}  // namespace ovk
