// What the loops (rows.h, pixelrows.h) ask of everything that they go through. Positions and counts are in elements for
// mapRows and in pixels for mapPixelRows.
#pragma once

#include <concepts>
#include <cstddef>
#include <type_traits>

namespace ovk {

// A row that is read n at a time. What it gives is handed to the operation: a block as a rule, but it may be anything.
// The loops choose n so that n of its `Element` fill whole vectors.
template <class R>
concept RowOperand = requires(const R row, std::ptrdiff_t i, int count) {
    typename R::Element;
    // n from position i on.
    row.template at<16>(i);
    // The same for a row of only `count`, fewer than n. Nothing is read behind them, and they are filled up with values
    // of the row, so that an operation never meets one that is not in the image.
    row.template head<16>(count);
    // The row from position i on.
    { row.from(i) } -> std::same_as<R>;
    // Becomes the row below.
    requires requires(R moving) { moving.moveDown(); };
};

// mapRows takes three blocks a step. group<n, k>(i) is at<n>(i) for the k-th of them, so that what repeats with every
// pixel knows its phase at compile time.
template <class R>
concept GroupedRowOperand = RowOperand<R> && requires(const R row, std::ptrdiff_t i) {
    row.template group<16, 0>(i);
};

// A region gives its rows, and tells whether rows of some length continue one another, so that all may run as one.
template <class R>
concept RegionOperand = requires(const R region, int y, int length) {
    requires RowOperand<std::remove_cvref_t<decltype(region.row(y))>>;
    { region.isDense(length) } -> std::same_as<bool>;
};

}  // namespace ovk
