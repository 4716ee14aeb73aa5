// The mean, the L2 norm and the dot product of rows of floats. The order of the additions is part of the result.
#pragma once

#include <cmath>

#include "frame/fold.h"
#include "simd/block.h"

namespace ovk {

// Terms of single precision, added up at every place of a group.
template <Order o> struct FloatSums : Fold {
    static constexpr Order order = o;
    Vec<float> sum[o.vectors]{};
    void add(int k, Vec<float> term) { sum[k] += term; }
};

inline float dotProduct(const float* a, const float* b, int len) {
    if (len < 16) {  // even and odd places apart, but a single last one counts as odd
        float even = 0, odd = 0;
        for (int i = 0; i < len - 1; i += 2) even += a[i] * b[i], odd += a[i + 1] * b[i + 1];
        if (len % 2) odd += a[len - 1] * b[len - 1];
        return odd + even;
    }
    struct Products : FloatSums<Order{4, {{2, 0}, {1, 0}}}> {
        void take(int k, Vec<float> x, Vec<float> y) { add(k, x * y); }
    } products;
    foldRow(products, len, a, b);
    const Vec<float> t = (products.sum[0] + products.sum[1]) + (products.sum[2] + products.sum[3]);
    return (t[1] + t[3]) + (t[0] + t[2]);
}

inline float normL2(const float* row, int len) {
    struct Squares : FloatSums<Order{2, {{4, 0}, {2, 0}, {1, 0}}}> {
        void take(int k, Vec<float> x) { add(k, x * x); }
    } squares;
    foldRow(squares, len, row);
    const Vec<float> t = squares.sum[0] + squares.sum[1];
    return std::sqrt((t[0] + t[2]) + (t[1] + t[3]));
}

// Elements are added in single precision, so many at a time that none is lost, and their sums in double.
inline float fastMean(const float* row, int len) {
    struct Values : FloatSums<Order{4}> {
        void take(int k, Vec<float> x) { add(k, x); }
    };
    struct Rest : FloatSums<Order{1, {{2, 0}, {1, 0}}}> {
        void take(int k, Vec<float> x) { add(k, x); }
    };
    constexpr int most = 32768;
    double even = 0, odd = 0;
    for (int left = len; left > 0; row += most, left -= most) {
        const int n = std::min(left, most), whole = n / 16 * 16;
        Values values;
        foldRow(values, whole, row);
        Rest rest;
        rest.sum[0] = (values.sum[0] + values.sum[2]) + (values.sum[1] + values.sum[3]);
        foldRow(rest, n - whole, row + whole);
        even += rest.sum[0][0] + rest.sum[0][2], odd += rest.sum[0][1] + rest.sum[0][3];
    }
    return double(float(even + odd)) / len;
}

// The channels of an image: rows are summed in single precision, and their sums in double.
template <int channels> struct FastSum : Fold {
    static constexpr Order order = channels == 1   ? Order{4, {{8, 0}, {4, 2}, {2, 3}, {1, 2}}}
                                   : channels == 3 ? Order{3}
                                                   : Order{2};
    Vec<float> sums[order.vectors]{};
    Vec<double> total[2]{};

    void take(int k, Vec<float> x) { sums[k] += x; }
    void endRow() {
        Vec<float> row;
        if constexpr (channels == 1) {
            row = (sums[0] + sums[1]) + (sums[2] + sums[3]);
            row = row + shuffle<2, 3, 4, 5>(row, Vec<float>{});
        } else if constexpr (channels == 3) {  // pixels 0 and 2, 1 and 3
            row = (sums[0] + shuffle<2, 3, 4, 5>(sums[1], sums[2])) +
                  (shuffle<3, 4, 5, 6>(sums[0], sums[1]) + shuffle<1, 2, 3, 3>(sums[2]));
        } else {
            row = sums[0] + sums[1];
        }
        const Widened<float> inDouble = widen(row);
        total[0] += inDouble.lo, total[1] += inDouble.hi;  // of one channel, the second pair doesn't count
        std::fill_n(sums, order.vectors, Vec<float>{});
    }
    double of(int channel) const { return channels == 1 ? total[0][0] + total[0][1] : total[channel / 2][channel % 2]; }
};

}  // namespace ovk
