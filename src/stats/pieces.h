// Regions in pieces that are small enough for narrow sums.
#pragma once

#include <algorithm>

#include "frame/fold.h"

namespace ovk {

// Cuts a region into pieces of at most so many columns and rows, and calls use(piece, image...) for each, with the part
// of every image that begins there.
template <class Layout, class Use, class... T>
void forPieces(OvkSize2D roi, OvkSize2D most, const Use& use, const Image<T>&... image) {
    for (int64_t y = 0; y < roi.height; y += most.height)
        for (int64_t x = 0; x < roi.width; x += most.width) {
            const int width = std::min<int64_t>(most.width, roi.width - x),
                      height = std::min<int64_t>(most.height, roi.height - y);
            use(OvkRect2D{int(x), int(y), width, height}, image.from(x * Layout::channels, y)...);
        }
}

// Gathers every piece in a fold of its own, and adds what that tells of each channel in double precision.
template <class Layout, class F, class... T>
void foldPieces(double* result, OvkSize2D roi, OvkSize2D most, const Image<T>&... image) {
    std::fill_n(result, colours<Layout>, 0);
    const auto addPiece = [=](OvkRect2D piece, const Image<T>&... part) {
        F fold;
        foldImage<Layout>(fold, sizeOf(piece), part...);
        for (int c = 0; c < colours<Layout>; ++c) result[c] += fold.of(c);
    };
    forPieces<Layout>(roi, most, addPiece, image...);
}

// Single precision has lost the last places of a sum long before the widest rows end, so those are summed in parts.
inline int partOfRow(int width) { return width > 65536 ? 4096 : width; }

}  // namespace ovk
