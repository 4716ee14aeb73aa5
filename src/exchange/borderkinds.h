// Images continued beyond their edges, for the functions that add a border. Filters have borders of their own
// (frame/extended.h): those mirror but never wrap, may have sides in memory, and are made for any part of a row.
#pragma once

#include "frame/pixel.h"

namespace ovk {

// The kinds of border. Each knows the pixels on both sides of a row, and which row of an image of some height stands in
// row y above or below it: -1 where it is all border.
struct ReplicatedBorder {
    template <class P> void addSides(P* row, std::ptrdiff_t width, std::ptrdiff_t left, std::ptrdiff_t right) const {
        fillPixels(row - left, left, row[0]);
        fillPixels(row + width, right, row[width - 1]);
    }
    int rowFor(int y, int height) const { return std::clamp(y, 0, height - 1); }
};

struct WrappedBorder {  // the image repeats like a tile
    template <class P> void addSides(P* row, std::ptrdiff_t width, std::ptrdiff_t left, std::ptrdiff_t right) const {
        for (std::ptrdiff_t i = 0; i < left; i += width) {
            const std::ptrdiff_t count = std::min(width, left - i);
            copyPixels(row - i - count, row + width - count, count);
        }
        for (std::ptrdiff_t i = 0; i < right; i += width) copyPixels(row + width + i, row, std::min(width, right - i));
    }
    int rowFor(int y, int height) const { return y % height + (y % height < 0 ? height : 0); }
};

template <class P> struct ConstantBorder {
    P value;
    void addSides(P* row, std::ptrdiff_t width, std::ptrdiff_t left, std::ptrdiff_t right) const {
        fillPixels(row - left, left, value);
        fillPixels(row + width, right, value);
    }
    int rowFor(int y, int height) const { return y >= 0 && y < height ? y : -1; }
};

// Writes row y of an image, or of what lies above or below it, to dst: so many pixels of border on the left, the row,
// and so many on the right. A row that is there already only gets its sides.
template <class P, class Border>
void writeRowWithBorder(P* dst, Image<const P> image, OvkSize2D size, int y, std::ptrdiff_t left, std::ptrdiff_t right,
                        const Border& border) {
    const int source = border.rowFor(y, size.height);
    if (source < 0) return border.addSides(dst, 0, 0, left + size.width + right);
    P* row = dst + left;
    if (row != image.line(source)) copyPixels(row, image.line(source), size.width);
    border.addSides(row, size.width, left, right);
}

}  // namespace ovk
