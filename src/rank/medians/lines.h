// The medians along lines that reach too far for mapStrips (frame/strips.h), by a network in registers.
#pragma once

#include "rank/networks.h"
#include "rank/outputrow.h"
#include "rank/widenedrows.h"

namespace ovk {

// Rows of at least a vector, whose last block overlaps the one before it.
template <class T, int length>
[[gnu::noinline, gnu::flatten]] void walkLines(const WindowRegion<T>& rows, bool isColumn) {
    constexpr int middle = length / 2;
    const WindowRegion<T> region = rows;  // a copy, which no store can be taken to change
    const std::ptrdiff_t step = isColumn ? region.windows.step : region.layout.channels * std::ptrdiff_t{sizeof(T)};
    const auto output = [&](int y) {
        return OutputRow<T>{region.dst.line(y), region.length, region.layout.keepsAlpha};
    };
    const auto forEachBlock = [&](int y, const auto& use) {
        const std::ptrdiff_t last = region.length - lanes<T>;
        for (std::ptrdiff_t x = 0;; x = std::min(x + lanes<T>, last)) {
            const T* const first = region.windows.line(y) + x;
            use(x, [=](int i) { return comparable(load(offsetBytes(first, i * step))); });
            if (x == last) return;
        }
    };
    int y = 0;
    // Two columns above one another sort the samples that they have in common once.
    for (; isColumn && y < region.height - 1; y += 2)
        forEachBlock(y, [&, upper = output(y), lower = output(y + 1)](std::ptrdiff_t x, const auto& sample) {
            const auto common = sorted(arrayOfTerms<length - 1>([&](int i) { return sample(i + 1); }));
            const auto medianWith = [&](auto own) {
                return fromComparable<T>(min(max(common[middle - 1], own), common[middle]));
            };
            upper.put(x, medianWith(sample(0)));
            lower.put(x, medianWith(sample(length)));
        });
    for (; y < region.height; ++y)
        forEachBlock(y, [&, out = output(y)](std::ptrdiff_t x, const auto& sample) {
            out.put(x, fromComparable<T>(medianOf(arrayOfTerms<length>(sample))));
        });
}

template <class T, int width, int height> void lineMedian(const WindowRegion<T>& region) {
    const auto walk = [](const WindowRegion<T>& rows) { walkLines<T, std::max(width, height)>(rows, width == 1); };
    if (region.length >= lanes<T>) walk(region);
    else WidenedRows::run<T, void (*)(const WindowRegion<T>&)>(region, {width, height}, walk);
}

}  // namespace ovk
