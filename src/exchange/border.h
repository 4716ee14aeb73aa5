// Images continued beyond their edges, for the functions that add a border and for the filters that read one.
#pragma once

#include <algorithm>

#include "../frame/pixel.h"

namespace ovk {

// The kinds of border. Each knows the pixels beside a row, and what stands in row y above or below an image: the row of
// the image that it names, or a row of the constant.
struct ReplicatedBorder {
    template <class P> void addSides(P* row, std::ptrdiff_t width, std::ptrdiff_t left, std::ptrdiff_t right) const {
        std::fill_n(row - left, left, row[0]);
        std::fill_n(row + width, right, row[width - 1]);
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
        std::fill_n(row - left, left, value);
        std::fill_n(row + width, right, value);
    }
};

// Writes row y of an image, which may be a row outside it, to dst, with so many pixels more on the left and on the
// right. A row that is there already is only continued.
template <class P, class Border> void writeRowWithBorder(P* dst, Image<const P> image, OvkSize2D size, int y,
                                                         std::ptrdiff_t left, std::ptrdiff_t right,
                                                         const Border& border) {
    if constexpr (requires { border.value; }) {
        if (y < 0 || y >= size.height) {
            std::fill_n(dst, left + size.width + right, border.value);
            return;
        }
    } else {
        y = border.rowFor(y, size.height);
    }
    P* inside = dst + left;
    if (inside != image.line(y)) copyPixels(inside, image.line(y), size.width);
    border.addSides(inside, size.width, left, right);
}

}  // namespace ovk
