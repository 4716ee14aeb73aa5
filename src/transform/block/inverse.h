// The inverse cosine transform of 8 x 8 integers, at full, half and quarter size: rows first, then columns.
#pragma once

#include "transform/block/fixed.h"

namespace ovk::fixedblock {

// How the rows are transformed.
struct RowPass {
    int corner = 8;  // only so many rows and columns of coefficients are read
    int span = 1;    // a result is the mean of so many samples
    int shift = 11;  // of the 15 bits of the weights
};

// What is added to the sums of a row before their shift. Row 0 reaches every sample with the weight 1, so it carries
// the half that rounds the final shift; the others make up for the products of the columns, which round down.
constexpr uint32_t rounder(RowPass pass, int v) {
    constexpr uint32_t others[] = {0, 2901, 2260, 1704, 1024, 455, 512, 373};
    if (v > 0) return others[v] << (pass.shift - 11);
    return 65536 + 2048 - 2048 / pass.span;
}

// What the frequencies u and u + 2 give to the first four results.
template <RowPass pass, int v, int u> inline Sums weighFrequencies(Vec<int16_t> row) {
    if constexpr (u >= pass.corner) return Sums{};
    return weighPairs(reorder<8, [](int i) { return u + i % 2 * 2; }>(row),
                      [](int i) { return weight(v, u + i % 2 * 2, i / 2, pass.span); });
}

// The results from the fifth on mirror the first four, with the odd frequencies taken away.
template <RowPass pass, int v> inline Columns inverseRow(const int16_t* block) {
    constexpr uint32_t added = rounder(pass, v);
    if constexpr (v >= pass.corner) {
        constexpr int16_t rest = added >> pass.shift;
        return {all(rest), rest == 0};
    } else {
        const Vec<int16_t> row = (Vec<int16_t>)loadFirst<2 * pass.corner>(block + 8 * v);
        const Sums even = weighFrequencies<pass, v, 0>(row) + weighFrequencies<pass, v, 4>(row) + added;
        const Sums odd = weighFrequencies<pass, v, 1>(row) + weighFrequencies<pass, v, 5>(row);
        if constexpr (pass.span > 1) return {narrowed<pass.shift>(even + odd, Sums{})};
        else return {narrowed<pass.shift>(even + odd, shuffle<3, 2, 1, 0>(even - odd))};
    }
}
template <RowPass pass> inline std::array<Columns, 8> inverseRows(const int16_t* block) {
    return eachRow([&]<int v>() { return inverseRow<pass, v>(block); });
}

// What the odd frequencies give to the upper four samples of a column, and take from the lower four.
struct OddPart {
    explicit OddPart(const std::array<Columns, 8>& x) {
        const Columns t1 = x[7] * tan1 + x[1], t2 = x[1] * tan1 - x[7];
        const Columns t3 = x[5] * tan3 + x[3], t4 = x[5] - x[3] * tan3;
        const Columns w = t2 - t4;
        inner = t1 - t3;
        row = {t3 + t1, (inner + w) * cos4, (inner - w) * cos4, t2 + t4};
    }
    std::array<Columns, 4> row;
    Columns inner;  // the mean of rows 1 and 2, over cos4
};

// What the frequencies 2 and 6 give to rows 0 and 1, and take from rows 3 and 2.
struct EvenPart {
    explicit EvenPart(const std::array<Columns, 8>& x) : outer(x[6] * tan2 + x[2]), inner(x[2] * tan2 - x[6]) {}
    Columns outer, inner;
};

template <RowPass pass = RowPass{}> inline Rows inverse(const int16_t* block) {
    const auto x = inverseRows<pass>(block);
    const OddPart odd(x);
    const EvenPart part(x);
    const Columns sum = x[0] + x[4], difference = x[0] - x[4];
    const Columns even[] = {sum + part.outer, difference + part.inner, difference - part.inner, sum - part.outer};
    return eachRow([&]<int y>() {
        constexpr int upper = std::min(y, 7 - y);
        return (y < 4 ? even[upper] + odd.row[upper] : even[upper] - odd.row[upper]).value >> (17 - pass.shift);
    });
}

// Four rows of four: the sums of two rows of the full graph, in which frequency 4 cancels.
inline std::array<Vec<int16_t>, 4> inverseToHalf(const int16_t* block) {
    const auto x = inverseRows<RowPass{.span = 2, .shift = 12}>(block);
    const OddPart odd(x);
    const EvenPart part(x);
    const Columns mean = x[0] + x[0], wave = part.inner + part.outer, outer = wave + mean, inner = mean - wave;
    const Columns p = odd.row[1] + odd.row[0], q = odd.row[2] + odd.row[3];
    return {(p + outer).value >> 6, (q + inner).value >> 6, (inner - q).value >> 6, (outer - p).value >> 6};
}

// Two rows of two: the sums of four rows, in which all even frequencies but 0 cancel.
inline std::array<Vec<int16_t>, 2> inverseToQuarter(const int16_t* block) {
    const auto x = inverseRows<RowPass{.span = 4, .shift = 12}>(block);
    const OddPart odd(x);
    const Columns inner = odd.inner * cos4, wave = (odd.row[0] + odd.row[3]) + (inner + inner);
    const Columns mean = (x[0] + x[0]) + (x[0] + x[0]);
    return {(mean + wave).value >> 7, (mean - wave).value >> 7};
}

}  // namespace ovk::fixedblock
