// The minimum or maximum over a rectangle: along the rows into a ring, then down its columns.
#pragma once

#include "frame/buffer.h"
#include "frame/size.h"
#include "rank/extremes/foldrows.h"
#include "rank/nans.h"
#include "rank/networks.h"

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
    // Tells whether there was memory for it.
    [[gnu::noinline]] static bool run(const WindowRegion<T>& region, OvkSize2D mask, bool inPlace) {
        if constexpr (std::is_integral_v<T>) {
            if (!inPlace && mask.width == mask.height && (mask.width == 3 || mask.width == 5)) {
                if (mask.width == 3) mapStrips<SmallSquareExtreme<Pick, T>>(region);
                else mapStrips<SquareExtreme<Pick, T, 5>>(region);
                return true;
            }
        }
        const Size stride = roundUp(region.length, 64), spans = roundUp(region.covered(mask.width), 64);
        if (!(stride * mask.height).fits() || !spans.fits()) return false;
        const Buffer<T> memory((stride * (Size(mask.height) + 1) + spans * 2).value());
        if (!memory) return false;
        RectangleExtreme self(region, mask, memory, stride.value(), spans.value());
        if (self.takesSpans && mask.height > 3 && region.length >= lanes<T>) self.runInBlocks(inPlace);
        else self.runOverRing();
        return true;
    }

private:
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
