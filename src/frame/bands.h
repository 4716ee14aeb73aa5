// Any filter as a filter with border: it runs unchanged on the interior, straight from the image, and on four bands
// around that, whose windows are written out into the caller's buffer.
//
//     const ExtendedSource source(C3{}, src, roi, border, pBorderValue);
//     filterWithBorder(source, margins, dst, cutIntoBands(roi, margins), memory,
//                      [&](Image<const T> windows, Image<D> out, OvkSize2D size) { ... });
#pragma once

#include <array>

#include "frame/extended.h"
#include "frame/margins.h"
#include "frame/workspace.h"

namespace ovk {

// Rectangles that cover a region; any of them may be empty. A family whose results depend on the cut makes its own.
struct Bands {
    OvkRect2D interior;
    std::array<OvkRect2D, 4> around;  // top, bottom, left, right
};

// The top and bottom bands take whole rows. All are as thick as is asked, which is at least the margins, or as is left
// of the region. Sides of a vector's width spare the filter its slow way through short rows.
inline Bands cutIntoBands(OvkSize2D roi, Margins thickness) {
    const int top = std::min(thickness.top, roi.height), bottom = std::min(thickness.bottom, roi.height - top);
    const int left = std::min(thickness.left, roi.width), right = std::min(thickness.right, roi.width - left);
    const int height = roi.height - top - bottom;
    return {{left, top, roi.width - left - right, height},
            {{{0, 0, roi.width, top},
              {0, roi.height - bottom, roi.width, bottom},
              {0, top, left, height},
              {roi.width - right, top, right, height}}}};
}

inline OvkSize2D sizeOf(OvkRect2D rect) { return {rect.width, rect.height}; }

// Calls filter(first window, destination, size) for one rectangle, whose windows are written out. `memory` holds at
// least those of one row, and the filter is called for as many rows at a time as there is room for.
template <class T, int channels, class D, class Filter>
[[gnu::noinline]] void filterWrittenOut(const ExtendedSource<T, channels>& source, Margins margins, Image<D> dst,
                                        OvkRect2D rect, Workspace memory, const Filter& filter) {
    if (isEmpty(sizeOf(rect))) return;
    const Image<D> out = dst.from(std::ptrdiff_t{rect.x} * channels, rect.y);
    const std::ptrdiff_t room = memory.room<T>(sizeof(T));
    T* const copy = memory.take<T>(room, sizeof(T));
    const int atOnce = room / channels / margins.around(rect).width - margins.top - margins.bottom;
    for (int y = 0; y < rect.height; y += atOnce) {
        const OvkRect2D piece{rect.x, rect.y + y, rect.width, std::min(atOnce, rect.height - y)};
        filter(source.write(copy, margins.around(piece)), out.from(0, y), sizeOf(piece));
    }
}

// The same, but straight from the image where that holds the windows.
template <class T, int channels, class D, class Filter>
void filterRectangle(const ExtendedSource<T, channels>& source, Margins margins, Image<D> dst, OvkRect2D rect,
                     Workspace memory, const Filter& filter) {
    const OvkRect2D covered = margins.around(rect);
    if (isEmpty(sizeOf(rect)) || !source.holds(covered))
        return filterWrittenOut(source, margins, dst, rect, memory, filter);
    filter(source.from(covered.x, covered.y), dst.from(std::ptrdiff_t{rect.x} * channels, rect.y), sizeOf(rect));
}

template <class T, int channels, class D, class Filter>
void filterWithBorder(const ExtendedSource<T, channels>& source, Margins margins, Image<D> dst, const Bands& bands,
                      Workspace memory, const Filter& filter) {
    filterRectangle(source, margins, dst, bands.interior, memory, filter);
    for (const OvkRect2D band : bands.around) filterRectangle(source, margins, dst, band, memory, filter);
}

// In place, `memory` holds the windows of all four bands, which are saved before anything is written. The interior has
// a filter of its own, which writes late (laterows.h).
template <class T, int channels, class InPlaceFilter, class Filter>
void filterWithBorderInPlace(const ExtendedSource<T, channels>& source, Margins margins, Image<T> dst,
                             const Bands& bands, Workspace memory, const InPlaceFilter& filterInterior,
                             const Filter& filter) {
    const auto outputOf = [&](OvkRect2D rect) { return dst.from(std::ptrdiff_t{rect.x} * channels, rect.y); };
    std::array<Image<const T>, 4> saved{};
    for (int i = 0; i < 4; ++i) {
        if (isEmpty(sizeOf(bands.around[i]))) continue;
        const OvkRect2D covered = margins.around(bands.around[i]);
        const std::ptrdiff_t count = std::ptrdiff_t{covered.width} * covered.height * channels;
        saved[i] = source.write(memory.take<T>(count, sizeof(T)), covered);
    }
    const OvkRect2D covered = margins.around(bands.interior);
    if (!isEmpty(sizeOf(bands.interior)))
        filterInterior(source.from(covered.x, covered.y), outputOf(bands.interior), sizeOf(bands.interior));
    for (int i = 0; i < 4; ++i)
        if (saved[i].data) filter(saved[i], outputOf(bands.around[i]), sizeOf(bands.around[i]));
}

}  // namespace ovk
