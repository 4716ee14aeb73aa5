// The colour median: the pixel of a window that is nearest to all the others.
#include <q3/rank/colormedian.h>

#include "frame/windowregion.h"
#include "rank/medians/colorscores.h"

namespace ovk {
namespace {

// The scores of 8u fit 16 bits, and those of 16s are exact in a float.
template <class T> using ScoreOf = std::conditional_t<sizeof(T) == 1, int16_t, float>;

// So many columns of a slab from pixel x on. The lanes below a short slab repeat its last row.
template <class T, int n>
void readColumns(const WindowRegion<T>& slab, std::ptrdiff_t x, int count, ColourColumn<ScoreOf<T>, n>* columns) {
    for (int y = 0; y < ColourColumn<ScoreOf<T>, n>::rows; ++y) {
        // Windows of h outputs reach over h + n - 1 source rows, and the clamp stops at the last
        // of them, so nothing below is read. With n = 3 and two rows of output, lanes 0 to 3 hold
        // rows 0 to 3 and any further lanes hold row 3 again.
        const T* pixel = slab.windows.line(std::min(y, slab.height + n - 2)) + x * slab.layout.channels;
        for (int i = 0; i < count; ++i, pixel += slab.layout.channels)
            for (int c = 0; c < 3; ++c) columns[i].channel[c][y] = loadNumber(pixel + c);
    }
}

// As many rows as a vector has scores, or fewer.
template <class T, int n> [[gnu::noinline]] void medianOfSlab(const WindowRegion<T> slab) {
    constexpr int atOnce = 64;
    const std::ptrdiff_t width = slab.width();
    // Output i of a block needs columns i to i + n - 1, hence the n - 1 beyond the 64.
    ColourColumn<ScoreOf<T>, n> columns[atOnce + n - 1];
    readColumns(slab, 0, n - 1, columns);
    ColourScores<ScoreOf<T>, n> scores(columns);
    for (std::ptrdiff_t first = 0; first < width; first += atOnce) {
        const int count = std::min<std::ptrdiff_t>(atOnce, width - first);
        // The n - 1 columns before these are in place already, from the read above the loop or
        // from the move at its end, so no column is read twice.
        readColumns(slab, first + n - 1, count, columns + n - 1);
        Bits<ScoreOf<T>> places[atOnce][lanes<ScoreOf<T>>];
        for (int i = 0; i < count; ++i) store(places[i], scores.step(columns + i));
        for (int y = 0; y < slab.height; ++y)
            for (int i = 0; i < count; ++i) {
                // A place counts the pixels of a window row by row.
                const int row = places[i][y] / placesInRow, column = places[i][y] % placesInRow;
                const T* const chosen = slab.windows.line(y + row) + (first + i + column) * slab.layout.channels;
                // The pixel comes from the source and not from the scores, so no rounding of a
                // score alters it. Only three channels are written, which leaves the alpha of AC4
                // as it was.
                std::memcpy(slab.dst.line(y) + (first + i) * slab.layout.channels, chosen, 3 * sizeof(T));
            }
        // A short last block makes the two ranges overlap, so this can't be memcpy: with n = 5 and
        // one column, columns 1 to 4 move onto 0 to 3.
        std::memmove(columns, columns + count, (n - 1) * sizeof columns[0]);
    }
}

template <class Layout, class T>
OvkResult colourMedian(Image<const T> src, Image<T> dst, OvkSize2D roi, OvkMaskSizeCode mask) {
    if (const OvkResult error = checkRegionFirst(roi, src, dst)) return error;
    if (mask != ovkMaskW3H3 && mask != ovkMaskW5H5) return ovkErrMaskSize;
    const int size = mask == ovkMaskW3H3 ? 3 : 5, rows = lanes<ScoreOf<T>>;
    const WindowRegion<T> region = windowRegion<Layout>(src, centred({size, size}), dst, roi);
    // The step is cut to the rows that are left, so y ends exactly at the height and can't
    // overflow.
    for (int y = 0; y < roi.height; y += std::min(rows, roi.height - y))
        (size == 3 ? medianOfSlab<T, 3> : medianOfSlab<T, 5>)(region.part(0, y, region.length, rows));
    return ovkOk;
}

}  // namespace
}  // namespace ovk

using namespace ovk;

#define COLOUR_MEDIAN(name, T, L)                                                                               \
    OvkResult name(const T* pSrc, int srcStep, T* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask) { \
        return colourMedian<L, T>({pSrc, srcStep}, {pDst, dstStep}, roiSize, mask);                             \
    }

COLOUR_MEDIAN(q3_ovkiFilterMedianColor_8u_C3R, uint8_t, C3)
COLOUR_MEDIAN(q3_ovkiFilterMedianColor_8u_AC4R, uint8_t, AC4)
COLOUR_MEDIAN(q3_ovkiFilterMedianColor_16s_C3R, int16_t, C3)
COLOUR_MEDIAN(q3_ovkiFilterMedianColor_16s_AC4R, int16_t, AC4)
COLOUR_MEDIAN(q3_ovkiFilterMedianColor_32f_C3R, float, C3)
COLOUR_MEDIAN(q3_ovkiFilterMedianColor_32f_AC4R, float, AC4)
