// Sums of rows of floats in single precision. The order of the additions is part of the result.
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
    void clear() { std::fill_n(sum, o.vectors, Vec<float>{}); }
};

// The dot products of rows, added up. Even and odd places stay apart; a single last element counts as even, but in rows
// of fewer than 16 as odd.
struct DotProducts : FloatSums<Order{4, {{2, 0}, {1, 0}}}> {
    float total = 0;
    bool areShort = false;

    void startRows(int len) { areShort = len < 16; }
    void take(int k, Vec<float> x, Vec<float> y) { add(k, x * y); }
    void takePart(int k, int count, Vec<float> x, Vec<float> y) {
        const Vec<float> terms = x * y;
        add(k, count == 1 && areShort ? shuffle<1, 0, 2, 3>(terms) : terms);
    }
    void endRow() {
        const Vec<float> t = (sum[0] + sum[1]) + (sum[2] + sum[3]);
        total += (t[1] + t[3]) + (t[0] + t[2]);
        clear();
    }
};

// The squares of the L2 norms of rows, added up.
struct SquaredNorms : FloatSums<Order{2, {{4, 0}, {2, 0}, {1, 0}}}> {
    float total = 0;

    void take(int k, Vec<float> x) { add(k, x * x); }
    void endRow() {
        const Vec<float> t = sum[0] + sum[1];
        const float norm = std::sqrt((t[0] + t[2]) + (t[1] + t[3]));
        total += norm * norm;
        clear();
    }
};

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
