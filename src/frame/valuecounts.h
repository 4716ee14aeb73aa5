// How often each value of an integer type occurs in an image.
#pragma once

#include <algorithm>
#include <limits>

#include "frame/image.h"
#include "simd/number.h"

namespace ovk {

// How many values a type has, and how many counters they take: neighbouring bytes are counted apart, because a counter
// that has just been written is slow to read.
template <class T> constexpr int valuesOf = 1 << 8 * sizeof(T);
template <class T> constexpr int countersOf = (sizeof(T) == 1 ? 4 : 1) * valuesOf<T>;

// Counts one channel of a region: the first counters get the values in ascending order, the others are working memory
// for more than a few pixels.
template <int channels, class T, class Count> void countValues(Image<const T> src, OvkSize2D roi, Count* counter) {
    constexpr int lowest = std::numeric_limits<T>::min(), values = valuesOf<T>, apart = countersOf<T> / values;
    const bool areApart = apart > 1 && areaOf(roi) >= 4 * values;
    std::fill_n(counter, areApart ? countersOf<T> : values, 0);
    for (int y = 0; y < roi.height; ++y) {
        const T* pixel = src.line(y);
        int left = roi.width;
        for (; areApart && left >= apart; left -= apart)
            for (int i = 0; i < apart; ++i, pixel += channels) ++counter[i * values + loadNumber(pixel) - lowest];
        for (; left > 0; --left, pixel += channels) ++counter[loadNumber(pixel) - lowest];
    }
    for (int part = 1; areApart && part < apart; ++part)
        for (int i = 0; i < values; ++i) counter[i] += counter[part * values + i];
}

}  // namespace ovk
