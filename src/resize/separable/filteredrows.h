// The source rows that the next destination rows need, filtered along their length. Each is filtered once, `batch` at a
// time, and rows that no tap falls on are passed over. So unlike in a Ring, the number of a row doesn't tell its slot.
#pragma once

#include "resize/separable/axis.h"

namespace ovk::resizing {

template <class V, int taps, int batch> class FilteredRows {
public:
    static constexpr int count = taps + batch - 1;

    // For the destination rows `wanted`, in memory for `count` rows that lie `stride` apart.
    FilteredRows(const Axis& axis, Range wanted, V* memory, int stride)
        : axis(axis), ahead(wanted.begin), end(wanted.end) {
        for (int i = 0; i < count; ++i) rows[i] = memory + i * stride, numbers[i] = INT_MIN;
    }

    // The rows from the first to the last pixel of destination row y, which never falls from one call to the next.
    // filter(to, numbers) has to fill the rows `to` from the source rows of those numbers.
    template <class Filter> V* const* tapsOf(int y, const Filter& filter) {
        while (numbers[count - 1] < axis.lastPixel(y)) {
            V* oldest[batch];
            for (int i = 0; i < batch; ++i) oldest[i] = rows[i];
            for (int i = 0; i < kept; ++i) rows[i] = rows[i + batch], numbers[i] = numbers[i + batch];
            for (int i = kept; i < count; ++i) rows[i] = oldest[i - kept], numbers[i] = nextAfter(numbers[i - 1]);
            filter(rows + kept, numbers + kept);
        }
        return rows + (std::find(numbers, numbers + count, axis.firstPixel(y)) - numbers);
    }

private:
    static constexpr int kept = count - batch;

    // The next source row that a tap falls on; at the end, the same again.
    int nextAfter(int row) {
        while (ahead < end && axis.lastPixel(ahead) <= row) ++ahead;
        return ahead < end ? std::max(row + 1, axis.firstPixel(ahead)) : row;
    }

    const Axis axis;
    int ahead;  // the taps of the destination rows before it are filtered
    const int end;
    V* rows[count];  // from the oldest to the newest
    int numbers[count];
};

}  // namespace ovk::resizing
