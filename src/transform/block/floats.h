// The orthonormal cosine transform of 8 x 8 floats, and its inverse: rows first, then columns, four lines in the lanes
// of a vector. The order of every operation is part of the result. All is read before anything is written, so the
// destination may be the source.
#pragma once

#include <array>

#include "frame/image.h"
#include "simd/channels.h"

namespace ovk {

namespace blockfloat {

// Element k of four lines.
using Lines = std::array<Vec<float>, 8>;

// The flow graphs leave out one factor for each frequency. Those of both passes are applied at once.
using Factors = std::array<std::array<float, 8>, 8>;
constexpr Factors productsOf(const std::array<double, 8>& factor) {
    Factors products{};
    for (int v = 0; v < 8; ++v)
        for (int u = 0; u < 8; ++u) products[v][u] = float(factor[v] * factor[u]);
    return products;
}
alignas(16) inline constexpr Factors forwardFactors = productsOf({0.3535533906, 0.2354948506, 0.2705980501,
                                                                  0.2777851165, 0.3535533906, 0.4157348062,
                                                                  0.6532814824, 1.1839125629});
alignas(16) inline constexpr Factors inverseFactors = productsOf({0.3535533906, 0.9061274464, 0.4619397663,
                                                                  0.7681777567, 0.3535533906, 0.5132799672,
                                                                  0.1913417162, 0.1802399555});

// The numbers in these names are angles, in sixteenths of pi.
inline constexpr float cos4 = 0.707106769f, tan2 = 0.414213568f, twiceCos6 = 0.765366852f, overCos2 = 1.08239222f,
                       cos2LessCos6 = 0.541196108f, twiceCos4 = 1.41421354f;

inline Lines forward(const Lines& x) {
    const Vec<float> s07 = x[0] + x[7], s16 = x[1] + x[6], s25 = x[2] + x[5], s34 = x[3] + x[4];
    const Vec<float> d07 = x[0] - x[7], d16 = x[1] - x[6], d25 = x[2] - x[5], d34 = x[3] - x[4];

    const Vec<float> inner = s16 + s25, outer = s07 + s34, c = s07 - s34, z = (s16 - s25 + c) * cos4;

    const Vec<float> p = d34 + d25, r = d16 + d07, t1 = tan2 * p + r, t2 = p - asWritten(r * tan2);
    const Vec<float> g = (d25 + d16) * twiceCos6, h = d07 * overCos2, m1 = g + h, m2 = h - g;
    return {inner + outer, t1 + m1, z + c, m2 - t2, outer - inner, t2 + m2, c - z, m1 - t1};
}

// scaled(x, k) is x times the factor of frequency k. Frequencies 0 and 4 share theirs, and get it after their sum.
template <class Scaled> inline Lines inverse(const Lines& x, const Scaled& scaled) {
    const Vec<float> x1 = scaled(x[1], 1), x3 = scaled(x[3], 3), x5 = scaled(x[5], 5), x7 = scaled(x[7], 7);
    const Vec<float> a = x3 - x5, b = x5 + x3, c = x7 + x1, d = x1 - x7;
    const Vec<float> odd0 = (b + c) * cos2LessCos6, odd1 = tan2 * a + d - odd0;
    const Vec<float> odd2 = (c - b) * twiceCos6 - odd1, odd3 = d * tan2 - a - odd2;

    const Vec<float> sum = scaled(x[0] + x[4], 0), difference = scaled(x[0] - x[4], 0);
    const Vec<float> x2 = scaled(x[2], 2), x6 = scaled(x[6], 6), p = x6 + x2, q = (x2 - x6) * twiceCos4 - p;
    const Vec<float> even0 = p + sum, even1 = q + difference, even2 = difference - q, even3 = sum - p;
    return {odd0 + even0, odd1 + even1, odd2 + even2, odd3 + even3,
            even3 - odd3, even2 - odd2, even1 - odd1, even0 - odd0};
}

// Four vectors with rows and columns exchanged.
inline void transpose(const Vec<float>* from, Vec<float>* to) {
    const Block<float, 16> turned = joinChannels<4>(Block<float, 16>{from[0], from[1], from[2], from[3]});
    for (int i = 0; i < 4; ++i) to[i] = part(turned, i);
}

// Each pass is called with four lines and the number of the first.
template <class RowPass, class ColumnPass>
inline void transform(Image<const float> src, Image<float> dst, const RowPass& rowPass, const ColumnPass& columnPass) {
    Lines columns[2];
#pragma GCC unroll 2
    for (int top = 0; top < 8; top += 4) {
        Lines rows;
        for (int i = 0; i < 8; ++i) rows[i] = load(src.line(top + i % 4) + i / 4 * 4);
        transpose(&rows[0], &rows[0]), transpose(&rows[4], &rows[4]);
        rows = rowPass(rows, top);
        transpose(&rows[0], &columns[0][top]), transpose(&rows[4], &columns[1][top]);
    }
#pragma GCC unroll 2
    for (int left = 0; left < 8; left += 4) {
        const Lines done = columnPass(columns[left / 4], left);
        for (int y = 0; y < 8; ++y) store(dst.line(y) + left, done[y]);
    }
}

}  // namespace blockfloat

[[gnu::flatten]] inline void forwardDct8x8(Image<const float> src, Image<float> dst) {
    using namespace blockfloat;
    const auto rowPass = [](const Lines& rows, int) { return forward(rows); };
    const auto columnPass = [](const Lines& columns, int left) {
        Lines result = forward(columns);
        for (int v = 0; v < 8; ++v) result[v] *= load(&forwardFactors[v][left]);
        return result;
    };
    transform(src, dst, rowPass, columnPass);
}

[[gnu::flatten]] inline void inverseDct8x8(Image<const float> src, Image<float> dst) {
    using namespace blockfloat;
    const auto rowPass = [](const Lines& rows, int top) {
        return inverse(rows, [top](Vec<float> x, int u) { return x * load(&inverseFactors[u][top]); });
    };
    const auto columnPass = [](const Lines& columns, int) {
        return inverse(columns, [](Vec<float> x, int) { return x; });
    };
    transform(src, dst, rowPass, columnPass);
}

}  // namespace ovk
