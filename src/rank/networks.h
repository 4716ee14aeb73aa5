// Sorting networks, whose lanes are different windows, and the medians of small rectangles as operations of mapStrips
// (frame/strips.h). A network is written whole: the compiler drops the comparisons that lead to no rank that is used.
#pragma once

#include "frame/stripformulas.h"

namespace ovk {

// 16u has no instructions for minimum and maximum, so it is compared as 16s with its top bit turned over.
template <class V> inline V comparable(V x) { return x; }
inline Vec<int16_t> comparable(Vec<uint16_t> x) { return (Vec<int16_t>)(x ^ 0x8000); }
template <class T, class V> inline Vec<T> fromComparable(V x) { return (Vec<T>)comparable((Vec<T>)x); }

// So many of the values, every `stride`-th from the `first` on.
template <int count, int first, int stride, class V, std::size_t n>
inline std::array<V, count> slice(const std::array<V, n>& values) {
    return arrayOfTerms<count>([&](int i) { return values[first + i * stride]; });
}

// Two ascending sequences as one, by Batcher's odd-even merge.
template <class V, std::size_t m, std::size_t n>
inline std::array<V, m + n> merged(const std::array<V, m>& a, const std::array<V, n>& b) {
    if constexpr (m == 0) {
        return b;
    } else if constexpr (n == 0) {
        return a;
    } else if constexpr (m + n == 2) {
        return {min(a[0], b[0]), max(a[0], b[0])};
    } else {
        const auto even = merged(slice<(m + 1) / 2, 0, 2>(a), slice<(n + 1) / 2, 0, 2>(b));
        const auto odd = merged(slice<m / 2, 1, 2>(a), slice<n / 2, 1, 2>(b));
        return arrayOfTerms<m + n>([&](std::size_t i) {
            const std::size_t pair = (i + 1) / 2;  // of odd[pair - 1] and even[pair]
            if (pair == 0 || pair > odd.size()) return even[pair];
            if (pair == even.size()) return odd[pair - 1];
            return i % 2 ? min(odd[pair - 1], even[pair]) : max(odd[pair - 1], even[pair]);
        });
    }
}

template <class V, std::size_t n> inline std::array<V, n> sorted(const std::array<V, n>& values) {
    if constexpr (n == 1) return values;
    else return merged(sorted(slice<n / 2, 0, 1>(values)), sorted(slice<n - n / 2, n / 2, 1>(values)));
}

// Of 5 and 9 values some parts are sorted. Then only the largest low, the middle one and the smallest high are left.
template <class V, std::size_t n> inline V medianOf(const std::array<V, n>& values) {
    if constexpr (n == 5) {
        const auto a = sorted(slice<2, 0, 1>(values)), b = sorted(slice<2, 2, 1>(values));
        return medianOf(std::array{max(a[0], b[0]), values[4], min(a[1], b[1])});
    } else if constexpr (n == 9) {
        const auto a = sorted(slice<3, 0, 1>(values)), b = sorted(slice<3, 3, 1>(values)),
                   c = sorted(slice<3, 6, 1>(values));
        return medianOf(
            std::array{max(max(a[0], b[0]), c[0]), medianOf(std::array{a[1], b[1], c[1]}), min(min(a[2], b[2]), c[2])});
    } else {
        return sorted(values)[n / 2];
    }
}

// Every row is sorted once. Two windows above one another merge the rows that they have in common once, and each finds
// its median between these and its own row.
template <class T, int width, int height> struct NetworkMedian {
    static constexpr OvkSize2D window = {width, height};
    static constexpr int atOnce = lanes<T>, middle = width * height / 2;

    static auto along(WindowRow<T> row) {
        return sorted(arrayOfTerms<width>([&](int x) { return comparable(row(x)); }));
    }
    static Vec<T> down(const auto& rows, bool isLower) {
        if constexpr (height == 1) {
            return fromComparable<T>(rows[0][middle]);
        } else {
            const auto common = mergedRows<height - 1>(rows, isLower ? 0 : 1);
            const auto& own = rows[isLower ? height - 1 : 0];
            auto median = common[middle];
#pragma GCC unroll 8
            for (int i = 0; i < width; ++i) median = min(median, max(common[middle - 1 - i], own[i]));
            return fromComparable<T>(median);
        }
    }

private:
    template <int count> static auto mergedRows(const auto& rows, int first) {
        if constexpr (count == 2) return merged(rows[first], rows[first + 1]);
        else return merged(mergedRows<count - 2>(rows, first), mergedRows<2>(rows, first + count - 2));
    }
};

}  // namespace ovk
