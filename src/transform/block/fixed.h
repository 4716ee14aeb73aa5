// The fixed-point arithmetic that the integer transforms of 8 x 8 blocks share. Along the columns they are flow graphs
// in 16 bits, which multiply by tangents and so leave out one cosine in each row. Along the rows they are plain sums of
// products in 32 bits, whose weights make up for that cosine. The order of every operation is part of the result.
#pragma once

#include <array>

#include "simd/channels.h"

namespace ovk::fixedblock {

using Rows = std::array<Vec<int16_t>, 8>;

// Angles are in sixteenths of pi.
constexpr double cosine(int angle) {
    constexpr double quarter[] = {1,
                                  0.9807852804032304,
                                  0.9238795325112867,
                                  0.8314696123025452,
                                  0.7071067811865476,
                                  0.5555702330196022,
                                  0.3826834323650898,
                                  0.1950903220161283,
                                  0};
    const int folded = std::min(angle % 32, 32 - angle % 32);
    return folded <= 8 ? quarter[folded] : -quarter[16 - folded];
}
constexpr double tangent(int angle) { return cosine(8 - angle) / cosine(angle); }
constexpr int nearest(double x) { return int(x < 0 ? x - 0.5 : x + 0.5); }

// The factors of the flow graphs, in 65536ths.
inline constexpr int tan1 = nearest(65536 * tangent(1)), tan2 = nearest(65536 * tangent(2)),
                     tan3 = nearest(65536 * tangent(3)), cos4 = nearest(65536 * cosine(4)),
                     halfCos4 = nearest(32768 * cosine(4));

// One value of the flow graph for each column; sums are held within 16 bits. What is known to be zero while the
// graph is compiled costs nothing.
struct Columns {
    Vec<int16_t> value{};
    bool isZero = false;

    friend Columns operator+(Columns a, Columns b) {
        return b.isZero ? a : a.isZero ? b : Columns{addSat(a.value, b.value)};
    }
    friend Columns operator-(Columns a, Columns b) { return b.isZero ? a : Columns{subSat(a.value, b.value)}; }
    // Rounds down. A factor of a half or more is no 16-bit number, but one less than it is.
    friend Columns operator*(Columns x, int factor) {
        if (x.isZero) return x;
        const Columns product{multiplyHigh(x.value, all(int16_t(factor)))};
        return factor < 32768 ? product : product + x;
    }
    // Bits that leave at the top are lost.
    friend Columns operator<<(Columns x, int n) { return {(Vec<int16_t>)((Vec<uint16_t>)x.value << n)}; }
};

// The weight that ties frequency u to a sample in the row of frequency v, in 32768ths. Where a sample is the mean of
// `span` neighbours, so is its weight.
constexpr int16_t weight(int v, int u, int sample, int span = 1) {
    const double leftOut = cosine(v == 0 ? 4 : std::min(v, 8 - v));
    double sum = 0;
    for (int x = sample * span; x < (sample + 1) * span; ++x) sum += cosine((2 * x + 1) * u);
    return int16_t(nearest(32768 * leftOut * (u == 0 ? cosine(4) : 1) * sum / span));
}

// Four sums of a row. They wrap around.
using Sums = Vec<uint32_t>;

// Every element times weightOf(its number), added up in pairs.
template <class WeightOf> inline Sums weighPairs(Vec<int16_t> x, WeightOf) {
    constexpr WeightOf w{};
    constexpr Vec<int16_t> weights{w(0), w(1), w(2), w(3), w(4), w(5), w(6), w(7)};
    return (Sums)multiplyPairs(x, weights);
}

template <int shift> inline Vec<int16_t> narrowed(Sums first, Sums second) {
    return narrowSat(Widened<int16_t>{(Vec<int32_t>)first >> shift, (Vec<int32_t>)second >> shift});
}

// f.operator()<v>() for v from 0 to 7.
template <class F> inline auto eachRow(const F& f) {
    return [&]<int... v>(std::integer_sequence<int, v...>) { return std::array{f.template operator()<v>()...}; }
    (std::make_integer_sequence<int, 8>());
}

}  // namespace ovk::fixedblock
