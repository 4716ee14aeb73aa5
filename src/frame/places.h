// Operands that read no memory: they tell an operation where it is in the region.
#pragma once

#include "frame/rows.h"

namespace ovk {

// Where the elements stand that an operation is called with, as an operand: for operations that tell of a place. It
// keeps the rows of a region apart.
struct Place {
    using Element = double;
    int y = 0;
    std::ptrdiff_t first = 0;
    int count = 0;  // of those that are in the image

    template <int n> Place at(std::ptrdiff_t i) const { return {y, first + i, n}; }
    template <int n, int k> Place group(std::ptrdiff_t i) const { return at<n>(i); }
    template <int n> Place head(int count) const { return {y, first, count}; }
    Place from(std::ptrdiff_t i) const { return {y, first + i}; }
    void moveDown() { ++y; }
    Place row(int y) const { return {y}; }
    bool isDense(std::ptrdiff_t) const { return false; }
};

// The number of every pixel in its row, as an operand: for what is computed from the place of a pixel.
struct Columns {
    using Element = int32_t;
    int first = 0;
    template <int n> Block<int32_t, n> at(std::ptrdiff_t i) const {
        Block<int32_t, n> block;
        for (int v = 0; v < n / 4; ++v) part(block, v) = Vec<int32_t>{0, 1, 2, 3} + (first + (int)i + 4 * v);
        return block;
    }
    template <int n, int k> Block<int32_t, n> group(std::ptrdiff_t i) const { return at<n>(i); }
    template <int n> Block<int32_t, n> head(int) const { return at<n>(0); }
    Columns from(std::ptrdiff_t i) const { return {first + (int)i}; }
    void moveDown() {}
    Columns row(int) const { return *this; }
    bool isDense(int) const { return false; }
};

// One value for all pixels of a row, as an operand: a function of the row's number.
template <class Function> struct ValueOfRow {
    using Element = std::invoke_result_t<Function, int>;
    Function function;
    int y;
    Element value = function(y);

    template <int n> Block<Element, n> at(std::ptrdiff_t) const {
        return eachVector(Block<Element, n>{}, [&](auto) { return all(value); });
    }
    template <int n, int k> Block<Element, n> group(std::ptrdiff_t) const { return at<n>(0); }
    template <int n> Block<Element, n> head(int) const { return at<n>(0); }
    ValueOfRow from(std::ptrdiff_t) const { return *this; }
    void moveDown() { value = function(++y); }
};
template <class Function> struct EveryRow {
    Function value;
    ValueOfRow<Function> row(int y) const { return {value, y}; }
    bool isDense(int) const { return false; }
};
template <class Function> EveryRow(Function) -> EveryRow<Function>;

}  // namespace ovk
