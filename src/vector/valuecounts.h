// How often each value of an integer type occurs in an image.
#pragma once

#include <algorithm>
#include <limits>

#include "frame/image.h"
#include "simd/number.h"

namespace ovk {

// One channel of interleaved pixels.
template <class T, int channels> struct ChannelOf {
    Image<const T> image;
    OvkSize2D roi;
    template <class Use> void forEachRow(const Use& use) const {
        for (int y = 0; y < roi.height; ++y)
            use([row = image.line(y)](std::ptrdiff_t x) { return loadNumber(row + x * channels); });
    }
};

// Calls count(value, i) for every pixel. Neighbours differ in i, so that they can be counted apart: a counter that has
// just been written is slow to read.
constexpr int countedApart = 4;
template <class T, int channels, class Count> void countNeighbours(ChannelOf<T, channels> src, const Count& count) {
    src.forEachRow([=, width = src.roi.width](const auto& pixel) {
        int x = 0;
        for (; x <= width - countedApart; x += countedApart)
            for (int i = 0; i < countedApart; ++i) count(pixel(x + i), i);
        for (; x < width; ++x) count(pixel(x), 0);
    });
}

// How many values a type has, and how many counters they take.
template <class T> constexpr int valuesOf = 1 << 8 * sizeof(T);
template <class T> constexpr int countersOf = (sizeof(T) == 1 ? countedApart : 1) * valuesOf<T>;

// Counts one channel of a region: the first counters get the values in ascending order, the others are working memory
// for more than a few pixels.
template <int channels, class T, class Count> void countValues(Image<const T> src, OvkSize2D roi, Count* counter) {
    constexpr int lowest = std::numeric_limits<T>::min(), values = valuesOf<T>;
    const bool areApart = countersOf<T> > values && areaOf(roi) >= 4 * values;
    std::fill_n(counter, areApart ? countersOf<T> : values, 0);
    const auto count = [=](auto distance) {
        countNeighbours(ChannelOf<T, channels>{src, roi},
                        [=](int value, int i) { ++counter[i * distance + value - lowest]; });
    };
    if (!areApart) return count(std::integral_constant<int, 0>());
    count(std::integral_constant<int, values>());
    for (int i = values; i < countersOf<T>; i += values)
        for (int value = 0; value < values; ++value) counter[value] += counter[i + value];
}

}  // namespace ovk
