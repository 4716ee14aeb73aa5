// Any filter as a filter with border: it runs unchanged on the interior, straight from the image, and on four bands
// around that, whose windows are written out into the caller's buffer.
//
//     const ExtendedSource source(C1{}, src, roi, border, pBorderValue);
//     for (const OvkRect2D band : cutIntoBands(roi, margins).around)
//         filterWrittenOut(source, margins, dst.from(band.x, band.y), band, memory,
//                          [&](Image<const T> windows, Image<D> out, OvkSize2D size) { ... });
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

// Up to so many outputs a region is filtered faster in one piece, all of whose windows are written out, than in five.
inline constexpr int64_t smallRegion = 16384;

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

// Calls filter(first window, destination, size) for one rectangle, with which `dst` begins. Its windows are written
// out: `memory` holds at least those of one row, and the filter is called for as many rows at a time as there is room
// for.
template <class T, int channels, class D, class Filter>
[[gnu::noinline]] void filterWrittenOut(const ExtendedSource<T, channels>& source, Margins margins, Image<D> dst,
                                        OvkRect2D rect, Workspace memory, const Filter& filter) {
    if (isEmpty(sizeOf(rect))) return;
    const std::ptrdiff_t room = memory.room<T>(sizeof(T));
    T* const copy = memory.take<T>(room, sizeof(T));
    const int atOnce = room / channels / margins.around(rect).width - margins.top - margins.bottom;
    for (int y = 0; y < rect.height; y += atOnce) {
        const OvkRect2D piece{rect.x, rect.y + y, rect.width, std::min(atOnce, rect.height - y)};
        filter(source.write(copy, margins.around(piece)), dst.from(0, y), sizeOf(piece));
    }
}

// In place, the bands are filtered first, and their results wait here until the interior has read what they replace.
template <class T> class WaitingBands {
public:
    WaitingBands(const Bands& bands, int channels, Workspace& memory) : around(bands.around) {
        for (int i = 0; i < 4; ++i) {
            const std::ptrdiff_t length = std::ptrdiff_t{around[i].width} * channels;
            results[i] = {memory.take<T>(length * around[i].height, sizeof(T)), int(length * sizeof(T))};
        }
    }
    Image<T> operator[](int band) const { return results[band]; }

    template <class Layout> void sendHome(Layout, Image<T> image) const {
        for (int i = 0; i < 4; ++i) {
            const auto home = asPixels<Layout>(image).from(around[i].x, around[i].y);
            for (int y = 0; around[i].width > 0 && y < around[i].height; ++y)
                copyPixels(home.line(y), asPixels<Layout>(results[i]).line(y), around[i].width);
        }
    }

private:
    std::array<OvkRect2D, 4> around;
    Image<T> results[4];
};

}  // namespace ovk
