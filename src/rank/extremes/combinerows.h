// A row made of any number of other rows, element by element.
#pragma once

#include "rank/outputrow.h"
#include "vector/extreme.h"

namespace ovk {

// dst = fold(at), where at(row) gives the block of any row at the place of the outputs. The blocks are as large as a
// row allows, since the fold is a loop itself. None of the rows lies on the destination. The loops use copies of the
// arguments, which no store can be taken to change.
template <class T, class Fold>
[[gnu::noinline, gnu::flatten]] void combineRows(const OutputRow<T>& output, const Fold& foldBlocks) {
    const OutputRow<T> dst = output;
    const Fold fold = foldBlocks;
    const auto inBlocksOf = [&]<int vectors>(std::integral_constant<int, vectors>) {
        constexpr int n = vectors * lanes<T>;
        for (std::ptrdiff_t i = 0;; i = std::min(i + n, dst.length - n)) {
            const Block<T, n> block = fold([&](const T* row) { return loadBlock<T, n>(row + i); });
#pragma GCC unroll 8
            for (int v = 0; v < vectors; ++v) dst.put(i + v * lanes<T>, part(block, v));
            if (i == dst.length - n) return;
        }
    };
    if (dst.length >= 4 * lanes<T>) return inBlocksOf(std::integral_constant<int, 4>());
    if (dst.length >= lanes<T>) return inBlocksOf(std::integral_constant<int, 1>());
    T few[lanes<T>] = {};
    std::memcpy(few, dst.data, dst.length * sizeof(T));
    const Vec<T> results = fold([&](const T* row) { return loadSome(row, dst.length); });
    OutputRow<T>{few, lanes<T>, dst.keepsAlpha}.put(0, results);
    std::memcpy(dst.data, few, dst.length * sizeof(T));
}

// The extreme of the rows from `first` to `last`, in their order. They are `stride` elements apart, the last one maybe
// less.
template <class Pick, class T>
void extremeOfRows(const OutputRow<T>& dst, const T* first, std::ptrdiff_t stride, const T* last) {
    combineRows(dst, [=](const auto& at) {
        auto best = at(first);
        for (const T* row = first + stride; row < last; row += stride) best = eachVector(best, at(row), Pick{});
        return first == last ? best : eachVector(best, at(last), Pick{});
    });
}

// From the extremes of every `span` neighbouring pixels of a row, those of every `wider`. The spans may overlap.
template <class Pick, class T>
void widenSpans(const OutputRow<T>& dst, const T* spans, std::ptrdiff_t channels, int span, int wider) {
    extremeOfRows<Pick>(dst, spans, span * channels, spans + (wider - span) * channels);
}

// Four loads for one store are the best bargain.
inline int nextSpan(int span, int wanted) { return std::min<int64_t>(4 * int64_t{span}, wanted); }

}  // namespace ovk
