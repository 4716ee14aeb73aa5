// Regions whose rows are shorter than a vector, for filters that take whole ones.
#pragma once

#include "frame/windowregion.h"

namespace ovk {

class WidenedRows {
    static constexpr int mostRows = 16, mostMargins = 14;
    // Pieces begin in rows that are multiples of the mask's height.
    static int rowsAtOnce(OvkSize2D mask) { return mostRows / mask.height * mask.height; }

public:
    // In place only what is a single piece.
    template <class T> static bool take(const WindowRegion<T>& region, OvkSize2D mask, bool inPlace) {
        return region.length < lanes<T> && std::max(mask.width, mask.height) <= mostMargins + 1 &&
               (!inPlace || region.height <= rowsAtOnce(mask));
    }

    // Calls filter(piece) for pieces whose windows are written out and filled up, and puts the outputs in their place.
    template <class T, class Filter>
    [[gnu::noinline]] static void run(const WindowRegion<T>& region, OvkSize2D mask, const Filter& filter) {
        T results[mostRows][lanes<T>], windows[mostRows + mostMargins][lanes<T> + 4 * mostMargins] = {};
        const Image<T> copy{windows[0], sizeof windows[0]}, outputs{results[0], sizeof results[0]};
        for (int y = 0; y < region.height; y += rowsAtOnce(mask)) {
            const WindowRegion<T> piece = region.part(0, y, region.length, rowsAtOnce(mask));
            copyRows(piece.windows, copy, piece.covered(mask.width), piece.height + mask.height - 1);
            filter(WindowRegion<T>{toRead(copy), outputs, lanes<T>, piece.height, {piece.layout.channels}});
            piece.put(toRead(outputs));
        }
    }
};

}  // namespace ovk
