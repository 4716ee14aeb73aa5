// The sums of 5 x 5 floats as the low-pass and the high-pass form them: the sum of a column is carried down the image,
// and with four channels the sum of the columns is carried along the row.
#pragma once

#include "filter/masks/namedmask.h"
#include "frame/buffer.h"

namespace ovk {

namespace detail {

template <auto formula> struct RowOfFive : SquareWindow<float, 5> {
    static constexpr OvkSize2D window = {5, 1};
    static Vec<float> along(WindowRow<float> row) { return ofTerms<5>(formula, row); }
    static Vec<float> down(const auto& rows) { return rows[0]; }
};

// The sums of five neighbouring columns, for one row.
inline void addFiveColumns(WindowRegion<float> row) {
    constexpr auto fromLeft = line::sum5<0, 1, 2, 3, 4>;
    if (row.layout.channels == 1) {
        mapByPlace<RowOfFive<line::sum5InPairs>, RowOfFive<fromLeft>>(row);
    } else if (row.layout.channels == 3) {
        mapStrips<ByTurns<RowOfFive<line::sum5<0, 2, 1, 3, 4>>, RowOfFive<fromLeft>>>(row.takeBlocksOf(8));
        mapStrips<RowOfFive<line::sum5<0, 2, 1, 4, 3>>>(row.take(std::min<std::ptrdiff_t>(row.length, 4)));
        mapStrips<RowOfFive<line::sum5<0, 1, 2, 4, 3>>>(row);
    } else {
        const WindowRow<float> columns{row.windows.data, 4};
        Vec<float> sum = ofTerms<5>(fromLeft, columns);
        store(row.dst.data, sum);
        for (std::ptrdiff_t x = 4; x < row.length; x += 4) {
            sum = (sum - load(columns.first + x - 4)) + load(columns.first + x + 16);
            store(row.dst.data + x, sum);
        }
    }
}

}  // namespace detail

// Every output is finish(sum, element in the middle of its window).
template <class Finish> OvkResult mapCarriedBox(const WindowRegion<float>& region, const Finish& finish) {
    const std::ptrdiff_t covered = region.covered(5), length = region.length;
    const Buffer<float> memory(covered + length);
    if (!memory) return ovkErrNoMemory;
    float *const columns = memory, *const sums = columns + covered;
    const auto source = [&](int y) { return region.windows.row(y); };
    const auto addRows = [](auto... x) { return (... + x); };
    const auto slide = [](auto sum, auto leaving, auto entering) { return (sum - leaving) + entering; };

    mapRow(columns, covered, addRows, source(0), source(1), source(2), source(3), source(4));
    for (int y = 0; y < region.height; ++y) {
        if (y > 0) mapRow(columns, covered, slide, Row<float>{columns}, source(y - 1), source(y + 4));
        detail::addFiveColumns({{columns, 0}, {sums, 0}, length, 1, {region.layout.channels}});
        float* const results = region.layout.keepsAlpha ? sums : region.dst.line(y);
        mapRow(results, length, finish, Row<float>{sums}, source(y + 2).from(2 * region.layout.channels));
        if (region.layout.keepsAlpha) region.put(0, y, results, length);
    }
    return ovkOk;
}

}  // namespace ovk
