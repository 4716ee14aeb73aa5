// The median of large windows of integers: a histogram follows the window, which winds through the region, and the
// median moves from where it was (Huang).
#pragma once

#include <limits>

#include "frame/windowregion.h"

namespace ovk {

template <class T> class SlidingHistogram {
    // So many values have a counter in common too, so that empty stretches are passed fast.
    static constexpr int block = 32;

public:
    static constexpr int countersFor(int values) { return values + values / block + 1; }

    // All samples lie less than `values` above the lowest value of T.
    SlidingHistogram(int32_t* counters, int values) : count(counters), inBlock(counters + values) {
        std::fill_n(counters, countersFor(values), 0);
    }

    void run(const WindowRegion<T>& region, OvkSize2D mask) {
        run(region, mask, [middle = mask.width * mask.height / 2](const T*) { return middle; });
    }
    // rankOf(dst) tells which rank an output is to have, and may read it there.
    void run(const WindowRegion<T>& region, OvkSize2D mask, const auto& rankOf) {
        const int pixel = region.layout.channels * sizeof(T);
        Axis along{int(region.width()), mask.width, pixel, pixel};
        Axis across{region.height, mask.height, region.windows.step, region.dst.step};
        if (mask.height > 2 * int64_t{mask.width}) std::swap(along, across);  // fewer samples change with every step
        for (int c = 0; c < region.layout.colours(); ++c)
            runChannel(region.windows.data + c, region.dst.data + c, along, across, rankOf);
    }

private:
    static constexpr int lowest = std::numeric_limits<T>::min();
    struct Axis {
        int outputs, samples;          // of the region and of a window
        std::ptrdiff_t step, dstStep;  // in bytes
    };
    // Where the median was last, and how many samples lie below that.
    struct Cursor {
        int value = 0, below = 0;
    };

    void runChannel(const T* window, T* dst, Axis along, Axis across, const auto& rankOf) {
        Cursor cursor;
        const auto countWindow = [&](int change) {
            for (int i = 0; i < along.samples; ++i)
                countLine(cursor, offsetBytes(window, i * along.step), across, change);
        };
        // One step along an axis, forwards (1) or back (-1).
        const auto move = [&](const Axis& axis, int direction, const Axis& other) {
            const T* const next = offsetBytes(window, direction * axis.step);
            const std::ptrdiff_t end = (axis.samples - 1) * axis.step;
            countLine(cursor, offsetBytes(window, direction > 0 ? 0 : end), other, -1);
            countLine(cursor, offsetBytes(next, direction > 0 ? end : 0), other, 1);
            window = next, dst = offsetBytes(dst, direction * axis.dstStep);
        };
        countWindow(1);
        for (int line = 0; line < across.outputs; ++line) {
            if (line > 0) move(across, 1, along);
            for (int i = 0; i < along.outputs; ++i) {
                if (i > 0) move(along, line % 2 ? -1 : 1, across);
                cursor = seek(cursor, rankOf(dst));
                storeNumber(dst, T(cursor.value + lowest));
            }
        }
        countWindow(-1);
    }

    void countLine(Cursor& cursor, const T* p, const Axis& axis, int change) const {
        int below = 0;
        for (int i = axis.samples; i > 0; --i, p = offsetBytes(p, axis.step)) {
            const unsigned value = loadNumber(p) - lowest;
            count[value] += change, inBlock[value / block] += change;
            below += value < unsigned(cursor.value);
        }
        cursor.below += change * below;
    }

    // From the start of the cursor's block to the block of the rank, and within that from value to value.
    Cursor seek(Cursor from, int rank) const {
        int index = from.value / block, below = from.below - sumOfFirst(count + index * block, from.value % block);
        while (below > rank) below -= inBlock[--index];
        while (below + inBlock[index] <= rank) below += inBlock[index++];
        int value = index * block;
        while (below + count[value] <= rank) below += count[value++];
        return {value, below};
    }
    static int sumOfFirst(const int32_t* counters, int n) {
        Vec<int32_t> sum{};
        for (int i = 0; i < block; i += 4) sum += load(counters + i) & (Vec<int32_t>{0, 1, 2, 3} + i < n);
        return sum[0] + sum[1] + sum[2] + sum[3];
    }

    int32_t* const count;
    int32_t* const inBlock;
};

}  // namespace ovk
