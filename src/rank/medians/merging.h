// The median of some hundreds of integers, by merging sorted lists (sortedlists.h). The lanes are windows side by side,
// and windows above one another share their work:
//   - every row is sorted once, and merged once with its neighbour;
//   - a group of windows merges the rows that all of them hold, and keeps the samples that can still be a median;
//   - each half of the group adds the rows that its windows have in common and keeps fewer samples, and so on down to
//     two windows, each of which lacks one row.
#pragma once

#include "frame/ring.h"
#include "rank/medians/sortedlists.h"

namespace ovk {

// Whether it is faster than the engines for large masks. Those are slow for long masks, but less so in a region of
// fewer than eight rows, or eight elements in a row.
template <class T> bool paysToMerge(const WindowRegion<T>& region, OvkSize2D mask) {
    const int64_t area = areaOf(mask), fewest = std::min<int64_t>(region.length, region.height);
    const bool isLong = mask.width > 4 * int64_t{mask.height};
    const int64_t limit = isLong ? std::clamp<int64_t>(9000 * fewest / 8, 5000, 9000) : 5000;
    return mask.width <= 45 && area <= 750 && area * mask.width < limit;
}

template <class T> class MergingMedian {
public:
    using V = decltype(comparable(Vec<T>{}));
    using Memory = V;

    // The rows and their pairs; at most a window for the group of every size, and three for mergedRows.
    static int memoryFor(OvkSize2D mask) {
        return (2 * rowsKept(mask) + (std::bit_width(unsigned(mask.height)) + 3) * mask.height) * mask.width;
    }

    MergingMedian(V* memory, OvkSize2D mask)
        : mask(mask),
          rows{memory, mask.width, rowsKept(mask)},
          pairs{memory + rows.count * mask.width, 2 * mask.width, rows.count / 2},
          lists(memory + 2 * rows.count * mask.width) {}

    // In strips of a vector's width, the last of which overlaps the one before it.
    [[gnu::noinline]] void run(const WindowRegion<T>& region) {
        const std::ptrdiff_t last = std::max<std::ptrdiff_t>(region.length - lanes<T>, 0);
        for (std::ptrdiff_t x = 0; x < region.length; x += lanes<T>) {
            strip = region.part(std::min(x, last), 0, lanes<T>, region.height);
            runStrip();
        }
    }

private:
    using Lists = SortedLists<V>;
    using List = typename Lists::List;
    struct Rows {
        int first, count;
    };
    // What is left of the samples that a group has in common, and the rank of a median among these and those to come.
    struct Candidates {
        List list;
        int rank;
    };

    static int largestGroup(OvkSize2D mask) { return std::bit_floor(unsigned(mask.height)); }
    static int rowsKept(OvkSize2D mask) { return mask.height - 1 + std::max(largestGroup(mask), 2); }

    void runStrip() const {
        const int size = largestGroup(mask), middle = mask.width * mask.height / 2;
        if (mask.height == 1)
            for (int y = 0; y < strip.height; ++y) put(y, medianOfRow(y));
        else
            for (int y = 0, row = 0; y < strip.height; y += size) {
                for (; row < std::min(y + size, strip.height) + mask.height - 1; ++row) takeRow(row);
                runGroup({y, size}, {{}, middle}, {y + size - 1, mask.height - size + 1}, lists);
            }
    }

    V* loadRow(int y) const {
        V* const row = rows.slot(y);
        // Copies, which no store can be taken to change.
        const T* const samples = strip.windows.line(y);
        const std::ptrdiff_t width = mask.width, channels = strip.layout.channels, length = strip.length;
        const auto loadEach = [=](const auto& loadFrom) {
            for (std::ptrdiff_t x = 0; x < width; ++x) row[x] = comparable(loadFrom(samples + x * channels));
        };
        if (length == lanes<T>) loadEach([](const T* p) { return load(p); });
        else loadEach([=](const T* p) { return loadSome(p, length); });
        return row;
    }
    // Of a window of one row, which none shares with it, only the halves are sorted.
    V medianOfRow(int y) const {
        V* const row = loadRow(y);
        const int lower = mask.width / 2, upper = mask.width - lower;
        Lists::sort(row, upper, lists);
        Lists::sort(row + upper, lower, lists);
        return medianWith({row, row + upper}, {row + upper, row + mask.width});
    }

    // Pairs begin with the odd rows, as all that a group has in common does.
    void takeRow(int y) const {
        V* const row = loadRow(y);
        Lists::sort(row, mask.width, lists);
        if (y % 2 == 0 && y > 0) Lists::merge(sortedRow(y - 1), sortedRow(y), pairs.slot(y / 2 - 1));
    }
    List sortedRow(int y) const { return {rows.slot(y), std::size_t(mask.width)}; }

    // Some pairs as one list, at the start of `memory` if they are several. It takes up to three times their length.
    List mergedRows(Rows some, V* memory) const {
        return some.count == 2 ? List{pairs.slot(some.first / 2), std::size_t(2 * mask.width)}
                               : mergedHalves(some, memory);
    }
    [[gnu::noinline]] List mergedHalves(Rows some, V* memory) const {
        const int lower = some.count / 4 * 2, upper = some.count - lower;
        V* const halves = memory + some.count * mask.width;
        const List above = mergedRows({some.first, upper}, halves);
        return Lists::merge(above, mergedRows({some.first + upper, lower}, halves + above.size()), memory);
    }

    // The outputs of a group whose windows have the `added` rows in common besides what is `known`. A sample is dropped
    // if it lies above the rank already, or would stay below it though all that a window lacks were smaller.
    [[gnu::noinline]] void runGroup(Rows group, const Candidates& known, Rows added, V* memory) const {
        const int length = known.list.size() + added.count * mask.width, lacking = (group.count - 1) * mask.width;
        const int first = std::max(known.rank - lacking, 0), end = std::min(known.rank + 1, length);
        const List kept = known.list.empty()
                              ? mergedRows(added, memory).subspan(first, end - first)
                              : Lists::merge(known.list, mergedRows(added, memory + length), memory, first, end);
        const int y = group.first, half = group.count / 2;
        const bool hasLowerHalf = y + half < strip.height;
        if (half == 1) {
            put(y, medianWith(kept, sortedRow(y)));
            if (hasLowerHalf) put(y + 1, medianWith(kept, sortedRow(y + mask.height)));
        } else {
            const Candidates common{kept, known.rank - first};
            runGroup({y, half}, common, {y + half - 1, half}, memory + length);
            if (hasLowerHalf) runGroup({y + half, half}, common, {y + mask.height, half}, memory + length);
        }
    }

    // There is one candidate more than the row has samples.
    static V medianWith(List candidates, List row) {
        V median = candidates.back();
        for (std::size_t i = 0; i < row.size(); ++i) median = min(median, max(candidates[row.size() - 1 - i], row[i]));
        return median;
    }

    void put(int y, V medians) const {
        const Vec<T> results = fromComparable<T>(medians);
        if (strip.length == lanes<T> && !strip.layout.keepsAlpha) store(strip.dst.line(y), results);
        else putSome(y, results);
    }
    [[gnu::noinline]] void putSome(int y, Vec<T> results) const { strip.put(0, y, (const T*)&results, strip.length); }

    OvkSize2D mask;
    Ring<V> rows, pairs;
    V* lists;
    WindowRegion<T> strip{};
};

}  // namespace ovk
