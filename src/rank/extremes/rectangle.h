// The minimum or maximum over a rectangle: along the rows into a ring, then down its columns.
#pragma once

#include "frame/buffer.h"
#include "frame/size.h"
#include "rank/extremes/combinerows.h"
#include "rank/nans.h"
#include "rank/networks.h"
#include "rank/widenedrows.h"

namespace ovk {

// Small squares of integers, as an operation of mapStrips.
template <class Pick, class T, int size> struct SquareExtreme : SquareWindow<T, size> {
    static auto along(WindowRow<T> row) {
        auto best = comparable(row(0));
        for (int x = 1; x < size; ++x) best = Pick::of(best, comparable(row(x)));
        return best;
    }
    static Vec<T> down(const auto& rows, bool isLower) {
        const int first = isLower ? 0 : 1;  // of the rows that two windows have in common
        auto best = Pick::of(rows[first], rows[first + 1]);
        if constexpr (size == 5) best = Pick::of(best, Pick::of(rows[first + 2], rows[first + 3]));
        return fromComparable<T>(Pick::of(best, rows[isLower ? size - 1 : 0]));
    }
};

// With so little to do for a vector, two at a time halve the cost of the loop.
template <class Pick, class T> using SmallSquareExtreme = ByTurns<SquareExtreme<Pick, T, 3>, SquareExtreme<Pick, T, 3>>;

// Every row of the source is in the ring before it is overwritten, so this works in place.
template <class Pick, class T> class RectangleExtreme {
public:
    // Tells whether there was memory for it. Only small squares of integers do without, though others need none either:
    // else it would hang on the size of an image whether a call can fail.
    [[gnu::noinline]] static bool run(const WindowRegion<T>& region, OvkSize2D mask, bool inPlace) {
        const bool isSmallSquare = !inPlace && (isSquare(mask, 3) || isSquare(mask, 5));
        const auto bySquares =
            mask.width == 3 ? mapStrips<SmallSquareExtreme<Pick, T>, T, T> : mapStrips<SquareExtreme<Pick, T, 5>, T, T>;
        if (std::is_integral_v<T> && isSmallSquare) return bySquares(region), true;

        constexpr int block = 4 * lanes<T>;
        const std::ptrdiff_t lacking = std::max<std::ptrdiff_t>(lanes<T> - region.length, 0);  // from short rows
        const Size stride = roundUp(region.length + lacking, block);
        const Size spans = roundUp(region.covered(mask.width) + lacking, block);
        if (!(stride * mask.height).fits() || !spans.fits()) return false;
        const Buffer<T> memory((stride * (Size(mask.height) + 1) + spans * 2).value());
        if (!memory) return false;
        const auto inOrder = [&](const WindowRegion<T>& piece) {
            runInOrder(piece, mask, inPlace, memory, stride.value(), spans.value());
            return true;
        };
        // The loop for squares compares in another order. To look floats through for what shows that pays only while
        // they are in the cache.
        if (isSmallSquare && region.length * region.height < 1 << 16 && !rowsOverlap(region.dst, region.length))
            return filterInPieces(region, mask, bySquares, inOrder);
        if (WidenedRows::take(region, mask, inPlace)) WidenedRows::run(region, mask, inOrder);
        else inOrder(region);
        return true;
    }

private:
    static void runInOrder(const WindowRegion<T>& region, OvkSize2D mask, bool inPlace, T* memory,
                           std::ptrdiff_t stride, std::ptrdiff_t spans) {
        const bool isShort = region.length < 8 * lanes<T>;
        if (!inPlace && areaOf(mask) <= (isShort || mask.height == 1 ? 9 : 4)) return runDirectly(region, mask);
        RectangleExtreme self(region, mask, memory, stride, spans);
        if (self.takesSpans && mask.height > 3 && region.length >= lanes<T>) self.runInBlocks(inPlace);
        else self.runOverRing();
    }

    // Every output from its whole window, whose rows are taken in the order in which the ring would hold them.
    static void runDirectly(const WindowRegion<T>& region, OvkSize2D mask) {
        const std::ptrdiff_t channels = region.layout.channels;
        for (int y = 0, first = 0; y < region.height; ++y, first = (first == 0 ? mask.height : first) - 1) {
            const Image<const T> window = region.windows.from(0, y);
            combineRows(OutputRow<T>{region.dst.line(y), region.length, region.layout.keepsAlpha}, [=](const auto& at) {
                const auto ofRow = [&](int row) {
                    const T* sample = window.line(row);
                    auto best = at(sample);
                    for (int x = 1; x < mask.width; ++x) best = eachVector(best, at(sample += channels), Pick{});
                    return best;
                };
                auto best = ofRow(first);
                for (int row = first + 1; row < mask.height; ++row) best = eachVector(best, ofRow(row), Pick{});
                for (int row = 0; row < first; ++row) best = eachVector(best, ofRow(row), Pick{});
                return best;
            });
        }
    }

    RectangleExtreme(const WindowRegion<T>& region, OvkSize2D mask, T* memory, std::ptrdiff_t stride,
                     std::ptrdiff_t spans)
        : region(region),
          mask(mask),
          takesSpans(std::is_integral_v<T> || (mask.width + mask.height > 14 && !has<NaN>(region, mask))),
          stride(stride),
          spanRows{memory, memory + spans},
          prefix(memory + 2 * spans),
          ring(prefix + stride) {}

    T* slot(int i) const { return ring + i * stride; }
    OutputRow<T> output(int y) const { return {region.dst.line(y), region.length, region.layout.keepsAlpha}; }

    struct Spans {
        const T* extremes;
        int span;
    };
    // The extremes of spans of which at most four cover the mask.
    Spans spansOf(int row) const {
        Spans spans{region.windows.line(row), 1};
        for (int i = 0; takesSpans && nextSpan(spans.span, mask.width) < mask.width; ++i) {
            const int wider = nextSpan(spans.span, mask.width);
            widenSpans<Pick, T>({spanRows[i % 2], region.covered(mask.width - wider + 1)}, spans.extremes,
                                region.layout.channels, spans.span, wider);
            spans = {spanRows[i % 2], wider};
        }
        return spans;
    }

    // The slots are taken in the order in which they lie, whichever holds the top row.
    void runOverRing() const {
        for (int row = 0; row < region.height + mask.height - 1; ++row) {
            const auto [extremes, span] = spansOf(row);
            widenSpans<Pick, T>({slot(row % mask.height), region.length}, extremes, region.layout.channels, span,
                                mask.width);
            if (row >= mask.height - 1)
                extremeOfRows<Pick>(output(row - mask.height + 1), ring, stride, slot(mask.height - 1));
        }
    }

    // The rows are cut into blocks as high as the mask (van Herk). A window is the end of one block, whose extremes
    // from every row to its last are in the ring, and the beginning of the next, whose extreme is `prefix`.
    void runInBlocks(bool inPlace) const {
        for (int row = 0; row < region.height + mask.height - 1; ++row) {
            Spans spans = spansOf(row);
            if (inPlace && spans.span == 1)
                spans.extremes = (T*)std::memcpy(spanRows[0], spans.extremes, region.covered(mask.width) * sizeof(T));
            const int i = row % mask.height, y = row - mask.height + 1;
            // A row that has nothing to add stands for itself, and outputs that are not due yet go nowhere.
            const T* const before = i == 0 ? slot(i) : prefix;
            const T* const rest = y < 0 || i == mask.height - 1 ? slot(i) : slot(i + 1);
            takeRow(spans, slot(i), before, rest, y < 0 ? OutputRow<T>{prefix, region.length} : output(y));
            if (i == mask.height - 1) makeSuffixes();
        }
    }

    [[gnu::noinline]] void takeRow(Spans spans, T* own, const T* before, const T* rest,
                                   const OutputRow<T>& output) const {
        const OutputRow<T> dst = output;
        const auto tap = [&](int k) {
            return spans.extremes + std::min<std::ptrdiff_t>(std::ptrdiff_t{k} * spans.span, mask.width - spans.span) *
                                        region.layout.channels;
        };
        const T *const a = tap(0), *const b = tap(1), *const c = tap(2), *const d = tap(3);
        T* const running = prefix;
        const auto step = [&](std::ptrdiff_t i) {
            const Vec<T> extreme = Pick::of(Pick::of(load(a + i), load(b + i)), Pick::of(load(c + i), load(d + i)));
            store(own + i, extreme);
            const Vec<T> sofar = Pick::of(load(before + i), extreme);
            store(running + i, sofar);
            dst.put(i, Pick::of(sofar, load(rest + i)));
        };
#pragma GCC unroll 2
        for (std::ptrdiff_t i = 0; i < dst.length - lanes<T>; i += lanes<T>) step(i);
        step(dst.length - lanes<T>);
    }

    void makeSuffixes() const {
        constexpr int n = 4 * lanes<T>;       // the slots have room for whole blocks
        const RectangleExtreme self = *this;  // a copy, which no store can be taken to change
        for (std::ptrdiff_t x = 0; x < self.region.length; x += n) {
            Block<T, n> best = loadBlock<T, n>(self.slot(self.mask.height - 1) + x);
            for (int i = self.mask.height - 2; i > 0; --i) {
                best = eachVector(loadBlock<T, n>(self.slot(i) + x), best, Pick{});
                storeBlock<T, n>(self.slot(i) + x, best);
            }
        }
    }

    WindowRegion<T> region;
    OvkSize2D mask;
    // After a NaN the search begins anew, so beside one every float is taken for itself. Without one, spans give the
    // same as long as they are taken in the order of the ring, which decides between two zeros.
    bool takesSpans;
    std::ptrdiff_t stride;
    T *spanRows[2], *prefix, *ring;
};

}  // namespace ovk
