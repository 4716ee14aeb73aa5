// Transposes images in square blocks that fit the registers.
#pragma once

#include <algorithm>

#include "frame/pixel.h"

namespace ovk {

namespace detail {

// A pixel takes room for 1, 2, 4, 8 or 16 bytes in a vector, and a block has as many rows as a vector has pixels.
template <int size> inline constexpr int room = size == 3 ? 4 : size == 6 ? 8 : size == 12 ? 16 : size;
template <int size> inline constexpr int side = 16 / room<size>;

// Where pixels take more room than they have bytes, every row reads and writes some bytes behind its last.
template <int size> inline void transposeBlock(Image<const Pixel<size>> src, Image<Pixel<size>> dst) {
    constexpr int n = side<size>;
    constexpr bool spread = room<size> != size && n > 1;
    uint8_t apart[16], together[16];
    for (int i = 0; i < 16; ++i) {
        apart[i] = i / room<size> * size + i % room<size>;
        together[i] = i / size * room<size> + i % size;
    }
    using Slot = ElementOf<room<size>>;
    Vec<Slot> rows[n], mixed[n];
    for (int i = 0; i < n; ++i) {
        rows[i] = (Vec<Slot>)loadBits(src.line(i));
        if (spread) rows[i] = shuffleBytes(rows[i], loadBits(apart));
    }
    // Taking pixels by turns from the first and the second half of the rows, as often as n can be halved, transposes
    // them.
    for (int halves = 1; halves < n; halves *= 2) {
        for (int i = 0; i < n / 2; ++i) {
            mixed[2 * i] = interleaveLow(rows[i], rows[i + n / 2]);
            mixed[2 * i + 1] = interleaveHigh(rows[i], rows[i + n / 2]);
        }
        std::copy_n(mixed, n, rows);
    }
    for (int i = 0; i < n; ++i) {
        if (spread) rows[i] = shuffleBytes(rows[i], loadBits(together));
        storeBits(dst.line(i), bits(rows[i]));
    }
}

}  // namespace detail

// Whether the rows of an image begin in so few sets of the cache that they push one another out of it.
inline bool areRowsInConflict(int step) { return step % 2048 == 0; }

// Goes through src in stripes whose columns fill lines of the cache in dst. What comes next is asked for in time:
// always in the source, and in the destination where a line holds so few pixels that the next one is soon needed.
//
// High stripes are for a dst whose rows are in conflict: they write several lines of each at once. If those of src are
// too, their lines wait in a buffer until all their blocks are turned.
template <int size, bool isHigh>
[[gnu::noinline]] void transposeInStripes(Image<const Pixel<size>> src, Image<Pixel<size>> dst, OvkSize2D roi) {
    constexpr int n = detail::side<size>, span = (15 + size) / size, line = 64 / detail::room<size>;  // in pixels
    constexpr int stripe = isHigh ? 128 : std::max(line, 8);
    const int width = std::max(roi.width - span + n, 0) / n * n, height = std::max(roi.height - span + n, 0) / n * n;
    for (int top = 0; top < height; top += stripe)
        for (int left = 0; left < width; left += line) {
            const int bottom = std::min(top + stripe, height), right = std::min(left + line, width);
            for (int y = top; y < bottom; ++y) _mm_prefetch((const char*)(src.line(y) + left) + 512, _MM_HINT_T0);
            for (int x = left; x < right && size >= 8; ++x)
                for (int y = top; y < bottom; y += line) _mm_prefetch((const char*)(dst.line(x + 32) + y), _MM_HINT_T0);
            const auto turn = [&](Image<const Pixel<size>> tile) {
                for (int x = left; x < right; x += n)
                    for (int y = top; y < bottom; y += n)
                        detail::transposeBlock(tile.from(x - left, y - top), dst.from(y, x));
            };
            if (isHigh && areRowsInConflict(src.step)) {
                Pixel<size> held[stripe][line + span];
                for (int y = top; y < bottom; ++y) copyPixels(held[y - top], src.line(y) + left, right - left);
                turn({held[0], sizeof held[0]});
            } else {
                turn(src.from(left, top));
            }
        }
    // What is left at the right and at the bottom.
    for (int x = 0; x < roi.width; ++x)
        for (int y = x < width ? height : 0; y < roi.height; ++y) dst.line(x)[y] = src.line(y)[x];
}

template <int size> void transpose(Image<const Pixel<size>> src, Image<Pixel<size>> dst, OvkSize2D roi) {
    constexpr int n = detail::side<size>;
    if constexpr (n > 1) {  // larger pixels would gain nothing
        // Rows 2048 bytes apart share two sets, which hold the few that blocks of 2 x 2 write at once.
        const bool fitsTwoSets = n == 2 && dst.step % 4096 != 0;
        if (areRowsInConflict(dst.step) && !fitsTwoSets) return transposeInStripes<size, true>(src, dst, roi);
    }
    transposeInStripes<size, false>(src, dst, roi);
}

}  // namespace ovk
