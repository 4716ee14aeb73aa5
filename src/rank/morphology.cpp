// Dilation and erosion by any mask.
//   extremes/rectangle.h  integers under a mask without a hole
//   extremes/maskruns.h   all other masks, and floats
//   byElements            stretches near a NaN, and where there is no memory
#include <q3/rank/morphology.h>

#include "frame/sides.h"
#include "rank/checks.h"
#include "rank/extremes/maskruns.h"
#include "rank/extremes/rectangle.h"
#include "rank/widenedrows.h"
#include "simd/convert.h"

namespace ovk {
namespace {

template <class Pick> using Opposite = std::conditional_t<std::is_same_v<Pick, Highest>, Lowest, Highest>;

// A block of the value from which every extreme starts: for floats the end of the finite ones.
template <class Pick, class T, class B> B startLike(const B& block) {
    return eachVector(block, [](Vec<T>) { return all(Pick::template farthest<T>); });
}

// One row of outputs, byte by byte of the mask. Floats are held at the limit before they are compared: that makes
// infinities finite, and says what becomes of a NaN.
template <class Pick, class T>
void byElements(const OutputRow<T>& dst, Image<const T> windows, std::ptrdiff_t channels, MaskBytes mask) {
    combineRows(dst, [=](const auto& at) {
        const Vec<T> limit = all(Pick::template utmost<T>);
        auto best = startLike<Pick, T>(at(windows.data));
        for (int y = 0; y < mask.size.height; ++y)
            for (int x = 0; x < mask.size.width; ++x) {
                if (!mask.isSet(x, y)) continue;
                auto next = at(windows.line(y) + x * channels);
                if (std::is_floating_point_v<T> && channels == 3)
                    next = eachVector(next, [=](Vec<T> v) { return Opposite<Pick>::of(v, limit); });
                best = eachVector(best, next, Pick{});
            }
        return eachVector(best, [=](Vec<T> v) { return Opposite<Pick>::of(limit, v); });
    });
}

// The same from the taps of the runs, where there is no NaN.
template <class Pick, class T> void byTaps(const OutputRow<T>& dst, std::span<const T* const> taps) {
    combineRows(dst, [=](const auto& at) {
        auto best = at(taps[0]);
        for (const T* const tap : taps.subspan(1)) best = eachVector(best, at(tap), Pick{});
        if constexpr (std::is_integral_v<T>) return best;
        else return eachVector(best, [](Vec<T> x) { return min(max(x, all(-highest<T>)), all(highest<T>)); });
    });
}

// Where rows of a source have NaNs, in stretches as long as the blocks of combineRows.
template <class T> class NaNsOfRows {
public:
    explicit NaNsOfRows(std::ptrdiff_t covered) : covered(covered), lastRow(dividedUp(covered, stretch)) {
        if (*this) std::fill_n((int*)lastRow, dividedUp(covered, stretch), -1);
    }
    // Whether there was memory for it.
    explicit operator bool() const { return bool(lastRow); }

    void take(int row, const T* samples) {
        for (std::ptrdiff_t x = 0; x < covered; x += stretch)
            if (has<NaN>(samples + x, std::min(stretch, covered - x))) lastRow[x / stretch] = lastOfAll = row;
    }
    // Calls use(x, count) for those of `length` outputs whose windows may hold a NaN in this row or below.
    void forOutputsNear(int row, std::ptrdiff_t length, const auto& use) const {
        if (lastOfAll < row) return;
        for (std::ptrdiff_t x = 0; x < length; x += stretch) {
            const std::ptrdiff_t count = std::min(stretch, length - x), end = x + count + covered - length;
            if (*std::max_element(lastRow + x / stretch, lastRow + dividedUp(end, stretch)) >= row) use(x, count);
        }
    }

private:
    static constexpr std::ptrdiff_t stretch = 8 * lanes<T>;
    std::ptrdiff_t covered;    // elements of a row
    Scratch<int, 64> lastRow;  // with a NaN in a stretch
    int lastOfAll = -1;
};

// Tells whether there was memory for it.
template <class Pick, class T> bool byRuns(const WindowRegion<T>& region, MaskBytes mask, LateRows<T>& dst) {
    const MaskRuns runs(mask);
    if (!runs) return false;
    const int width = mask.size.width, height = mask.size.height;
    const Size stride = roundUp(region.covered(width), 64);
    const Scratch<T> memory((stride * height * (runs.levelCount() - 1) + 1).value());
    const Scratch<const T*> taps(runs.taps().size());
    NaNsOfRows<T> nans(region.covered(width));
    if (!memory || !taps || !nans) return false;
    // Every level but the source has a ring as high as the mask.
    Ring<T> ring{memory, stride.value(), height};
    const auto slot = [&](int level, int y) { return ring.line(y) + (level - 1) * ring.stride * height; };

    for (int row = 0; row < region.height + height - 1; ++row) {
        const int y = row - (height - 1);  // the outputs that are due, from whose top row `spans` counts
        const auto spans = [&](int level, int i) { return level == 0 ? region.windows.line(y + i) : slot(level, i); };
        ring = ring.from(0, 1);
        nans.take(row, region.windows.line(row));
        for (int level = 1; level < runs.levelCount(); ++level) {
            const OutputRow<T> wider{slot(level, height - 1), region.covered(width - runs.spanOf(level) + 1)};
            widenSpans<Pick>(wider, spans(level - 1, height - 1), region.layout.channels, runs.spanOf(level - 1),
                             runs.spanOf(level));
        }
        if (y < 0) continue;
        const OutputRow<T> out{dst.line(y), region.length, region.layout.keepsAlpha};
        const T** place = taps;
        for (const MaskRuns::Tap tap : runs.taps())
            *place++ = spans(tap.level, tap.y) + std::ptrdiff_t{tap.x} * region.layout.channels;
        byTaps<Pick, T>(out, {(const T**)taps, runs.taps().size()});
        nans.forOutputsNear(y, region.length, [&](std::ptrdiff_t x, std::ptrdiff_t count) {
            byElements<Pick, T>({out.data + x, count, out.keepsAlpha}, region.windows.from(x, y),
                                region.layout.channels, mask);
        });
    }
    return true;
}

// Memory makes it faster, but it needs none.
template <class Pick, class T> void byMask(const WindowRegion<T>& region, MaskBytes mask, LateRows<T>&& dst) {
    if (byRuns<Pick>(region, mask, dst)) return;
    for (int y = 0; y < region.height; ++y)
        byElements<Pick, T>({dst.line(y), region.length, region.layout.keepsAlpha}, region.windows.from(0, y),
                            region.layout.channels, mask);
}

template <class Pick, class T>
[[gnu::noinline]] OvkResult morphologyOfRegion(const WindowRegion<T>& region, MaskBytes mask, int rowsAbove,
                                               bool inPlace) {
    if constexpr (std::is_integral_v<T>)
        if (mask.countSet() == mask.area() && RectangleExtreme<Pick, T>::run(region, mask.size, inPlace)) return ovkOk;
    const bool hasShortRows = WidenedRows::take(region, mask.size, inPlace);
    const auto withTwoImages = [=](const WindowRegion<T>& rows) { byMask<Pick>(rows, mask, LateRows<T>(rows.dst)); };
    if (!inPlace) {
        if (hasShortRows) WidenedRows::run(region, mask.size, withTwoImages);
        else withTwoImages(region);
        return ovkOk;
    }
    // Short rows don't need the memory, but the status of a call without it doesn't depend on the width.
    const int rows = std::min(rowsAbove + 1, region.height);
    const Buffer<T> memory(region.length * rows);
    if (!memory) return ovkErrNoMemory;
    if (hasShortRows) WidenedRows::run(region, mask.size, withTwoImages);
    else byMask<Pick>(region, mask, lateRowsOf(region, Ring<T>{memory, region.length, rows}));
    return ovkOk;
}

template <class Pick, class Layout, class T>
OvkResult morphology(Image<const T> src, Image<T> dst, OvkSize2D roi, MaskBytes mask, OvkPoint2D anchor) {
    if (!mask.bytes) return ovkErrNullPointer;
    if (const OvkResult error = checkImages(roi, src, dst)) return error;
    if (isEmpty(mask.size)) return ovkErrMaskSize;
    if (mask.countSet() == 0) return ovkErrEmptyMask;
    if (!isInside(anchor, mask.size)) return ovkErrAnchor;
    if (const OvkResult error = checkRowsFit<Layout>(src, dst, roi, mask.size.width)) return error;
    const WindowRegion<T> region = windowRegion<Layout>(src, Margins::ofMask(mask.size, anchor), dst, roi);
    return morphologyOfRegion<Pick>(region, mask, anchor.y, isInPlace(src, dst) && !std::is_same_v<Layout, C4>);
}

}  // namespace
}  // namespace ovk

using namespace ovk;

#define MASKED(name, Pick, T, L)                                                                              \
    OvkResult name(const T* pSrc, int srcStep, T* pDst, int dstStep, OvkSize2D roiSize, const uint8_t* pMask, \
                   OvkSize2D maskSize, OvkPoint2D anchor) {                                                   \
        return morphology<Pick, L, T>({pSrc, srcStep}, {pDst, dstStep}, roiSize, {pMask, maskSize}, anchor);  \
    }
#define IN_PLACE(name, Pick, T, L)                                                                              \
    OvkResult name(T* pSrcDst, int srcDstStep, OvkSize2D roiSize, const uint8_t* pMask, OvkSize2D maskSize,     \
                   OvkPoint2D anchor) {                                                                         \
        return morphology<Pick, L, T>({pSrcDst, srcDstStep}, {pSrcDst, srcDstStep}, roiSize, {pMask, maskSize}, \
                                      anchor);                                                                  \
    }

MASKED(q3_ovkiDilate_8u_C1R, Highest, uint8_t, C1)
MASKED(q3_ovkiDilate_8u_C3R, Highest, uint8_t, C3)
MASKED(q3_ovkiDilate_8u_C4R, Highest, uint8_t, C4)
MASKED(q3_ovkiDilate_8u_AC4R, Highest, uint8_t, AC4)
IN_PLACE(q3_ovkiDilate_8u_C1IR, Highest, uint8_t, C1)
IN_PLACE(q3_ovkiDilate_8u_C3IR, Highest, uint8_t, C3)
IN_PLACE(q3_ovkiDilate_8u_AC4IR, Highest, uint8_t, AC4)
MASKED(q3_ovkiDilate_16u_C1R, Highest, uint16_t, C1)
MASKED(q3_ovkiDilate_16u_C3R, Highest, uint16_t, C3)
MASKED(q3_ovkiDilate_16u_C4R, Highest, uint16_t, C4)
MASKED(q3_ovkiDilate_16u_AC4R, Highest, uint16_t, AC4)
IN_PLACE(q3_ovkiDilate_16u_C1IR, Highest, uint16_t, C1)
IN_PLACE(q3_ovkiDilate_16u_C3IR, Highest, uint16_t, C3)
IN_PLACE(q3_ovkiDilate_16u_AC4IR, Highest, uint16_t, AC4)
MASKED(q3_ovkiDilate_32f_C1R, Highest, float, C1)
MASKED(q3_ovkiDilate_32f_C3R, Highest, float, C3)
MASKED(q3_ovkiDilate_32f_C4R, Highest, float, C4)
MASKED(q3_ovkiDilate_32f_AC4R, Highest, float, AC4)
IN_PLACE(q3_ovkiDilate_32f_C1IR, Highest, float, C1)
IN_PLACE(q3_ovkiDilate_32f_C3IR, Highest, float, C3)
IN_PLACE(q3_ovkiDilate_32f_AC4IR, Highest, float, AC4)

MASKED(q3_ovkiErode_8u_C1R, Lowest, uint8_t, C1)
MASKED(q3_ovkiErode_8u_C3R, Lowest, uint8_t, C3)
MASKED(q3_ovkiErode_8u_C4R, Lowest, uint8_t, C4)
MASKED(q3_ovkiErode_8u_AC4R, Lowest, uint8_t, AC4)
IN_PLACE(q3_ovkiErode_8u_C1IR, Lowest, uint8_t, C1)
IN_PLACE(q3_ovkiErode_8u_C3IR, Lowest, uint8_t, C3)
IN_PLACE(q3_ovkiErode_8u_AC4IR, Lowest, uint8_t, AC4)
MASKED(q3_ovkiErode_16u_C1R, Lowest, uint16_t, C1)
MASKED(q3_ovkiErode_16u_C3R, Lowest, uint16_t, C3)
MASKED(q3_ovkiErode_16u_C4R, Lowest, uint16_t, C4)
MASKED(q3_ovkiErode_16u_AC4R, Lowest, uint16_t, AC4)
IN_PLACE(q3_ovkiErode_16u_C1IR, Lowest, uint16_t, C1)
IN_PLACE(q3_ovkiErode_16u_C3IR, Lowest, uint16_t, C3)
IN_PLACE(q3_ovkiErode_16u_AC4IR, Lowest, uint16_t, AC4)
MASKED(q3_ovkiErode_32f_C1R, Lowest, float, C1)
MASKED(q3_ovkiErode_32f_C3R, Lowest, float, C3)
MASKED(q3_ovkiErode_32f_C4R, Lowest, float, C4)
MASKED(q3_ovkiErode_32f_AC4R, Lowest, float, AC4)
IN_PLACE(q3_ovkiErode_32f_C1IR, Lowest, float, C1)
IN_PLACE(q3_ovkiErode_32f_C3IR, Lowest, float, C3)
IN_PLACE(q3_ovkiErode_32f_AC4IR, Lowest, float, AC4)
