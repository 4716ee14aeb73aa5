// How often each value of an integer type occurs in an image.
#pragma once

#include <algorithm>
#include <limits>

#include "frame/image.h"

namespace ovk {

// How many values a type has, and how many counters they take: neighbouring bytes are counted apart, because a counter
// that has just been written is slow to read.
template <class T> constexpr int valuesOf = 1 << 8 * sizeof(T);
template <class T> constexpr int countersOf = (sizeof(T) == 1 ? 4 : 1) * valuesOf<T>;

// Counts one channel of a region: the first counters get the values in ascending order, the others are working memory.
template <int channels, class T, class Count> void countValues(Image<const T> src, OvkSize2D roi, Count* counter) {
    constexpr int lowest = std::numeric_limits<T>::min(), values = valuesOf<T>, apart = countersOf<T> / values;
    std::fill_n(counter, countersOf<T>, 0);
    for (int y = 0; y < roi.height; ++y) {
        const T* pixel = src.line(y);
        int left = roi.width;
        for (; left >= apart; left -= apart)
            for (int i = 0; i < apart; ++i, pixel += channels) ++counter[i * values + *pixel - lowest];
        for (; left > 0; --left, pixel += channels) ++counter[*pixel - lowest];
    }
    for (int i = values; i < countersOf<T>; ++i) counter[i % values] += counter[i];
}

}  // namespace ovk
