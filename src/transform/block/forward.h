// The cosine transform of 8 x 8 integers: columns first, then rows.
#pragma once

#include "transform/block/fixed.h"

namespace ovk::fixedblock {

// Setting the lowest bit makes up for products that round down.
inline Columns madeOdd(Columns x) { return {x.value | 1}; }

// The results have three bits behind the point.
inline Rows forwardColumns(const Rows& rows) {
    const auto x = [&](int y) { return Columns{rows[y]}; };
    const Columns s07 = x(0) + x(7), s16 = (x(1) + x(6)) << 3, s25 = (x(2) + x(5)) << 3, s34 = x(3) + x(4);
    const Columns inner = s16 + s25, outer = (s07 + s34) << 3, a = s16 - s25, c = (s07 - s34) << 3;

    const Columns d07 = (x(0) - x(7)) << 3, d16 = (x(1) - x(6)) << 4;
    const Columns d25 = (x(2) - x(5)) << 4, d34 = (x(3) - x(4)) << 3;
    const Columns p = madeOdd((d16 + d25) * halfCos4), q = (d16 - d25) * halfCos4;
    const Columns r1 = d34 + q, r2 = d34 - q, s1 = d07 + p, s2 = d07 - p;

    return {(outer + inner).value, madeOdd(r1 * tan1 + s1).value, madeOdd(c + a * tan2).value, (s2 - r2 * tan3).value,
            (outer - inner).value, (s2 * tan3 + r2).value,        madeOdd(c * tan2 - a).value, (s1 * tan1 - r1).value};
}

// Even frequencies weigh the four sums of mirrored samples, odd ones their differences.
template <int v> inline Vec<int16_t> forwardRow(Vec<int16_t> row) {
    const Vec<int16_t> mirrored = reorder<8, [](int x) { return 7 - x; }>(row);
    // Sums 0 and 1, differences 0 and 1, sums 2 and 3, differences 2 and 3; and the same with its halves exchanged.
    const Sums pairs = interleaveLow((Sums)addSat(row, mirrored), (Sums)subSat(row, mirrored));
    const Sums exchanged = shuffle<2, 3, 0, 1>(pairs);
    const auto fourFrom = [&]<int u>() {
        return weighPairs((Vec<int16_t>)pairs, [](int i) { return weight(v, u + i / 2, i / 4 * 2 + i % 2); }) +
               weighPairs((Vec<int16_t>)exchanged, [](int i) { return weight(v, u + i / 2, 2 - i / 4 * 2 + i % 2); });
    };
    constexpr int shift = 15 + 3 + 2;  // the weights' bits, the columns' bits, and the quarter of the formula
    constexpr uint32_t half = 1 << (shift - 1);
    return narrowed<shift>(fourFrom.template operator()<0>() + half, fourFrom.template operator()<4>() + half);
}

inline Rows forward(const Rows& samples) {
    const Rows rows = forwardColumns(samples);
    return eachRow([&]<int v>() { return forwardRow<v>(rows[v]); });
}

}  // namespace ovk::fixedblock
