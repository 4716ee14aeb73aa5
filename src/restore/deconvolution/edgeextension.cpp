// A pixel of a margin is the nearest of the region times one block sum of the kernel, divided by another.
#include "restore/deconvolution/edgeextension.h"

#include <algorithm>
#include <cmath>

namespace ovk::deconvolution {

// The blocks that begin in a corner have tables, one for each corner: differences within a single table would drown
// the small sums, and miss those that are exactly 0.
EdgeExtension::EdgeExtension(const float* taps, int side, float threshold, Workspace& memory)
    : taps(taps),
      side(side),
      before(marginsFor(side).left),
      after(marginsFor(side).right),
      threshold(threshold),
      cornerSums(memory.take<float>(std::ptrdiff_t{side + 1} * (side + 1) * corners)) {
    // Entry (rows, columns) of a table is the sum of the block of that many rows and columns that
    // starts in its corner. Row 0 and column 0 are 0, so an empty block needs no case of its own.
    for (const bool isBottom : {false, true})
        for (const bool isRight : {false, true}) {
            std::fill_n(&fromCorner(isBottom, isRight, 0, 0), side + 1, 0.f);
            for (int rows = 1; rows <= side; ++rows) {
                const float* const row = taps + std::ptrdiff_t{side} * (isBottom ? side - rows : rows - 1);
                const float* const shorter = &fromCorner(isBottom, isRight, rows - 1, 0);
                float* const sums = &fromCorner(isBottom, isRight, rows, 0);
                // A row is added up in double precision and rounded to float only after the block
                // that is one row shorter has been added.
                double inRow = sums[0] = 0;
                for (int columns = 1; columns <= side; ++columns) {
                    inRow += row[isRight ? side - columns : columns - 1];
                    sums[columns] = shorter[columns] + inRow;
                }
            }
        }
}

// The tables follow each other as top left, top right, bottom left, bottom right. With side 3, one
// row and two columns from the bottom right corner are at (3 * 4 + 1) * 4 + 2 = 54.
inline float& EdgeExtension::fromCorner(bool isBottom, bool isRight, int rows, int columns) const {
    const std::ptrdiff_t stride = side + 1, corner = 2 * isBottom + isRight;
    return cornerSums[(corner * stride + rows) * stride + columns];
}

inline float EdgeExtension::sum(Range rows, Range columns) const {
    const auto touchesEdge = [this](Range range) { return range.begin == 0 || range.end == side; };
    // A range that begins at 0 counts from the top or left, even if it is the whole side. One that
    // begins later ends at `side` here, and counts from the bottom or right.
    if (touchesEdge(rows) && touchesEdge(columns)) [[likely]]
        return fromCorner(rows.begin > 0, columns.begin > 0, rows.size(), columns.size());
    double total = 0;  // only in a region that is smaller than the kernel
    for (std::ptrdiff_t y = rows.begin; y < rows.end; ++y)
        for (int x = columns.begin; x < columns.end; ++x) total += taps[y * side + x];
    return total;
}

// With 1 as the divisor, a margin pixel is the edge pixel times the bare block sum. The test for 0
// is needed besides the threshold, since no magnitude is below a threshold of 0.
inline float EdgeExtension::divisor(Range rows, Range columns) const {
    const float total = sum(rows, columns);
    return total == 0 || std::abs(total) < threshold ? 1 : total;
}

// The part of the kernel that counts for a place along an edge.
inline Range EdgeExtension::overRegion(int position, int length) const {
    // With side 5 and a length of 10, position 0 gives {2, 5}, position 5 the whole {0, 5}, and
    // position 9 {0, 3}.
    return {std::max(before - position, 0), std::min(after + length - position, side)};
}

// `out` counts the pixels of a margin from the region outwards, beginning with 1.
void EdgeExtension::extendColumn(Image<float> region, OvkSize2D size, int x) const {
    // The divisors take the columns as they are, the sums above them the mirrored ones. The two
    // differ only near the left and right ends.
    const Range columns = overRegion(x, size.width), mirrored{side - columns.end, side - columns.begin};
    const Image<float> top = region.from(x, 0), bottom = region.from(x, size.height - 1);
    const float above = divisor(trailing(before + 1), columns), below = divisor(leading(after + 1), columns);
    // Each step outwards loses one row of the kernel. With side 5 and equal taps, the two pixels
    // of a margin get 2/3 and 1/3 of the edge pixel.
    for (int out = 1; out <= before; ++out)
        *top.line(-out) = *top.data * sum(trailing(before + 1 - out), mirrored) / above;
    for (int out = 1; out <= after; ++out)
        *bottom.line(out) = *bottom.data * sum(leading(after + 1 - out), mirrored) / below;
}

// Works like extendColumn() with rows and columns exchanged, but takes the same rows for the sum
// and its divisor.
void EdgeExtension::extendRow(float* row, OvkSize2D size, int y) const {
    const Range rows = overRegion(y, size.height);
    float* const last = row + size.width - 1;
    const float left = divisor(rows, trailing(before + 1)), right = divisor(rows, leading(after + 1));
    for (int out = 1; out <= before; ++out) row[-out] = *row * sum(rows, trailing(before + 1 - out)) / left;
    for (int out = 1; out <= after; ++out) last[out] = *last * sum(rows, leading(after + 1 - out)) / right;
}

void EdgeExtension::extendCorners(Image<float> region, OvkSize2D size) const {
    // At distance 0 this is the range of the divisor, and every step outwards takes one row or
    // column from it.
    const auto rangeAt = [this](bool isAfter, int out) {
        return isAfter ? leading(after + 1 - out) : trailing(before + 1 - out);
    };
    for (const bool isBottom : {false, true})
        for (const bool isRight : {false, true}) {
            const Image<float> corner = region.from(isRight ? size.width - 1 : 0, isBottom ? size.height - 1 : 0);
            const float whole = divisor(rangeAt(isBottom, 0), rangeAt(isRight, 0));
            // With side 5, equal taps and y = 1, the pixels at x = 1 and 2 get 4/9 and 2/9 of the
            // corner pixel, but 2/9 and 4/9 at the top right.
            const bool widensOutwards = isRight && !isBottom;  // unlike the other three
            for (int y = 1; y <= (isBottom ? after : before); ++y)
                for (int x = 1; x <= (isRight ? after : before); ++x) {
                    const float part = sum(rangeAt(isBottom, y), widensOutwards ? leading(x) : rangeAt(isRight, x));
                    corner.line(isBottom ? y : -y)[isRight ? x : -x] = *corner.data * part / whole;
                }
        }
}

// The three steps read only pixels of the region and write separate parts of the margins, so none
// depends on another. The region needs at least one pixel each way, and memory around it for the
// margins.
void EdgeExtension::extend(Image<float> region, OvkSize2D size) const {
    extendCorners(region, size);
    for (int x = 0; x < size.width; ++x) extendColumn(region, size, x);
    for (int y = 0; y < size.height; ++y) extendRow(region.line(y), size, y);
}

}  // namespace ovk::deconvolution
