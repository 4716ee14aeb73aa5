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

// The sums of five neighbouring columns.
inline void addFiveColumns(WindowRegion<float> region) {
    constexpr auto fromLeft = line::sum5<0, 1, 2, 3, 4>;
    if (region.layout.channels == 1) {
        mapByPlace<RowOfFive<line::sum5InPairs>, RowOfFive<fromLeft>>(region);
    } else if (region.layout.channels == 3) {
        mapStrips<ByTurns<RowOfFive<line::sum5<0, 2, 1, 3, 4>>, RowOfFive<fromLeft>>>(region.takeBlocksOf(8));
        mapStrips<RowOfFive<line::sum5<0, 2, 1, 4, 3>>>(region.take(std::min<std::ptrdiff_t>(region.length, 4)));
        mapStrips<RowOfFive<line::sum5<0, 1, 2, 4, 3>>>(region);
    } else {
        for (int y = 0; y < region.height; ++y) {
            const WindowRow<float> columns{region.windows.line(y), 4};
            float* const dst = region.dst.line(y);
            Vec<float> sum = ofTerms<5>(fromLeft, columns);
            store(dst, sum);
            for (std::ptrdiff_t x = 4; x < region.length; x += 4) {
                sum = (sum - load(columns.first + x - 4)) + load(columns.first + x + 16);
                store(dst + x, sum);
            }
        }
    }
}

}  // namespace detail

// Every output is finish(sum, element in the middle of its window). Short rows go together, as many as stay in the
// first-level cache; four channels gain nothing by that.
template <class Finish> OvkResult mapCarriedBox(const WindowRegion<float>& region, const Finish& finish) {
    const std::ptrdiff_t covered = region.covered(5), length = region.length;
    const std::ptrdiff_t wanted = region.layout.channels == 4 ? 1 : 2048 / covered;
    const int atOnce = int(std::clamp<std::ptrdiff_t>(wanted, 1, region.height));
    const Buffer<float> memory((covered + length) * atOnce);
    if (!memory) return ovkErrNoMemory;
    const Image<float> columns{memory, int(covered * sizeof(float))};
    const Image<float> sums{memory + covered * atOnce, int(length * sizeof(float))};
    const auto source = [&](int y) { return region.windows.row(y); };
    const auto addRows = [](auto... x) { return (... + x); };
    const auto slide = [](auto sum, auto leaving, auto entering) { return (sum - leaving) + entering; };

    mapRow(columns.data, covered, addRows, source(0), source(1), source(2), source(3), source(4));
    for (int y = 0, rows; y < region.height; y += rows) {
        rows = std::min(atOnce, region.height - y);
        for (int i = y == 0; i < rows; ++i)
            mapRow(columns.line(i), covered, slide, columns.row(i > 0 ? i - 1 : atOnce - 1), source(y + i - 1),
                   source(y + i + 4));
        detail::addFiveColumns({toRead(columns), sums, length, rows, {region.layout.channels}});
        const WindowRegion<float> slab = region.part(0, y, length, rows);
        const Image<float> results = region.layout.keepsAlpha ? sums : slab.dst;
        for (int i = 0; i < rows; ++i)
            mapRow(results.line(i), length, finish, sums.row(i), source(y + i + 2).from(2 * region.layout.channels));
        if (region.layout.keepsAlpha) slab.put(toRead(sums));
    }
    return ovkOk;
}

}  // namespace ovk
