// What a filter of mapStrips (strips.h) needs to make its own border, and to work in place. Unlike bands.h it
// writes the windows out on the stack: the buffers of these filters are too small for that, or they have none.
#pragma once

#include "frame/bands.h"
#include "frame/laterows.h"
#include "frame/size.h"
#include "frame/windowregion.h"

namespace ovk {

// The bands of a region whose windows reach beyond a side that is not in memory.
inline Bands bandsWithBorder(OvkSize2D roi, Margins margins, OvkBorderKind border) {
    const auto unless = [&](OvkBorderKind side, int margin) { return isInMemory(border, side) ? 0 : margin; };
    return cutIntoBands(roi,
                        {unless(ovkBorderInMemLeft, margins.left), unless(ovkBorderInMemTop, margins.top),
                         unless(ovkBorderInMemRight, margins.right), unless(ovkBorderInMemBottom, margins.bottom)});
}

// Calls filter(WindowRegion) for a rectangle of one channel. Windows of up to 5 x 5 pixels that are not in memory are
// written out on the stack, a tile at a time. `dst` begins with the rectangle.
template <class S, class D, class Filter>
[[gnu::noinline]] void filterInTiles(const ExtendedSource<S, 1>& source, Margins margins, Image<D> dst, OvkRect2D rect,
                                     const Filter& filter) {
    constexpr int mostMargins = 4, tileWidth = 512, tileSize = (2 + mostMargins) * (tileWidth + mostMargins);
    if (isEmpty(sizeOf(rect))) return;
    if (const OvkRect2D covered = margins.around(rect); source.holds(covered))
        return filter(WindowRegion<S, D>{source.from(covered.x, covered.y), dst, rect.width, rect.height});
    S tile[tileSize];
    for (int x = 0, width; x < rect.width; x += width) {
        width = std::min(tileWidth, rect.width - x);
        const int rows = tileSize / (width + mostMargins) - mostMargins;
        for (int y = 0, height; y < rect.height; y += height) {
            height = std::min(rows, rect.height - y);
            const Image<const S> windows = source.write(tile, margins.around({rect.x + x, rect.y + y, width, height}));
            filter(WindowRegion<S, D>{windows, dst.from(x, y), width, height});
        }
    }
}

// Filters a region with two images. The bands may be larger than they need to be, where that is faster: the interior
// comes after them, and writes over what they have too much. So the sides are widened to a block, and the whole of a
// small region is one band.
template <class S, class D, class Filter>
void filterWithBands(const ExtendedSource<S, 1>& source, Margins margins, Image<D> dst, OvkSize2D roi, Bands bands,
                     int block, const Filter& ofBands, const Filter& ofInterior) {
    auto& [top, bottom, left, right] = bands.around;
    const bool mayBeOneBand = areaOf(sizeOf(bands.interior)) < areaOf(roi) && !rowsOverlap(dst, roi.width);
    const bool isOneFilter = ofInterior == ofBands;
    if (mayBeOneBand && areaOf(roi) <= (isOneFilter ? smallRegion : smallRegion / 16)) {
        filterInTiles(source, margins, dst, {0, 0, roi.width, roi.height}, ofBands);
        if (isOneFilter) return;
    } else {
        if (left.width > 0) left.width = std::min(block, roi.width);
        if (right.width > 0) right.width = std::min(block, roi.width);
        right.x = roi.width - right.width;
        for (const OvkRect2D band : bands.around)
            filterInTiles(source, margins, dst.from(band.x, band.y), band, ofBands);
    }
    filterInTiles(source, margins, dst.from(bands.interior.x, bands.interior.y), bands.interior, ofInterior);
}

template <class T> LateRows<T> lateRowsOf(const WindowRegion<T>& region, Ring<T> ring) {
    if (region.layout.keepsAlpha) return LateRows<T>(AC4{}, region.dst, {int(region.length / 4), region.height}, ring);
    return LateRows<T>(C1{}, region.dst, {int(region.length), region.height}, ring);
}

// How many rows of memory filterInPlace takes to filter so many at a time.
inline int rowsForInPlace(Margins margins, int atOnce) { return (dividedUp(margins.top, atOnce) + 1) * atOnce; }

// Calls filter(WindowRegion) for a region whose windows lie on its outputs, so many rows at a time, and writes them
// late.
template <class T, class Filter>
void filterInPlace(const WindowRegion<T>& region, Ring<T> ring, int atOnce, const Filter& filter) {
    LateRows<T> late = lateRowsOf(region, ring);
    for (int y = 0; y < region.height; y += atOnce) {
        WindowRegion<T> slab = region.part(0, y, region.length, atOnce);
        late.line(y + slab.height - 1);  // frees the slots of the slab, which follow one another
        slab.dst = {late.line(y), int(ring.stride * sizeof(T))};
        filter(slab);
    }
}

}  // namespace ovk
