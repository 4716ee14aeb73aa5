// The model of the filters with a named mask: a plain correlation for integers, the stated orders for floats.
#pragma once

#include <array>

#include "tests/kit/contents.h"
#include "tests/kit/footprint.h"
#include "tests/kit/numbers.h"
#include "tests/kit/rounding.h"

namespace named {

// Weight number i belongs to window(i % size, i / size), so the mask is laid over the samples
// without being turned.
struct Mask {
    std::vector<int> weights;  // row by row
    int divisor = 1;

    // Any count but 9 is taken for a 5 by 5 mask, so of() needs exactly 9 or 25 weights.
    int size() const { return weights.size() == 9 ? 3 : 5; }
    template <class D> D of(const auto& window) const {
        long sum = 0;
        // The sum stays a whole number, so the order of the weights cannot matter; rounding comes
        // with the division below.
        for (int i = 0; i < size() * size(); ++i) sum += long{weights[i]} * window(i % size(), i / size());
        return roundedTo<D>((long double)sum / divisor);
    }
};
inline Mask product(const std::vector<int>& column, const std::vector<int>& row, int divisor = 1) {
    Mask mask{{}, divisor};
    // Each entry of the column makes one row of the mask: 1 and 4 times {1, 2, 0, -2, -1} give 1 2
    // 0 -2 -1, then 4 8 0 -8 -4.
    for (const int y : column)
        for (const int x : row) mask.weights.push_back(x * y);
    return mask;
}

inline const Mask prewittVert{{1, 0, -1, 1, 0, -1, 1, 0, -1}}, prewittHoriz{{-1, -1, -1, 0, 0, 0, 1, 1, 1}};
inline const Mask sobelVert3{{1, 0, -1, 2, 0, -2, 1, 0, -1}}, sobelHoriz3{{-1, -2, -1, 0, 0, 0, 1, 2, 1}};
inline const Mask scharrVert{{-3, 0, 3, -10, 0, 10, -3, 0, 3}}, scharrHoriz{{-3, -10, -3, 0, 0, 0, 3, 10, 3}};
inline const Mask robertsDown{{-1, 0, 0, 0, 1, 0, 0, 0, 0}}, robertsUp{{0, 0, -1, 0, 1, 0, 0, 0, 0}};
inline const Mask sobelVert5 = product({1, 4, 6, 4, 1}, {1, 2, 0, -2, -1});
inline const Mask sobelHoriz5 = product({-1, -2, 0, 2, 1}, {1, 4, 6, 4, 1});

// Every other source has only the two ends of the range, which give the largest sums.
template <class S, class D, class... More>
void checkIntegers(OvkResult (*f)(const S*, int, D*, int, OvkSize2D, More...), Layout layout, const Mask& mask) {
    for (const OvkSize2D roi : manyRegions()) {
        const Footprint<S> src(layout, roi, {mask.size(), mask.size()});
        // With 0 the samples stay as Footprint made them; 2 makes about half of them low, 30 about
        // one in thirty.
        for (const int lows : {0, 2, 30}) {
            if (lows) fill(src, [=](int, int) { return held<S>(randomBelow(lows) ? 1e6 : -1e6); });
            // The factor 11 turns the side of the mask into the argument 33 or 55; with an empty
            // More nothing is added.
            checkWindows<D>(src, withArguments(f, More(11 * mask.size())...),
                            [&](const auto& window) { return mask.of<D>(window); });
            // A fatal failure leaves just the function it occurs in, so the loops have to ask for
            // it.
            if (testing::Test::HasFatalFailure()) return;
        }
    }
}

using FloatWindow = WindowAt<float>;
template <class... More, class Model>
void checkFloats(OvkResult (*f)(const float*, int, float*, int, OvkSize2D, More...), Layout layout, int size,
                 Model model) {
    for (const OvkSize2D roi : manyRegions()) {
        const Footprint<float> src(layout, roi, {size, size});
        checkWindows<float>(src, withArguments(f, More(11 * size)...), model);
        if (testing::Test::HasFatalFailure()) return;
    }
}

enum class Place { firstHalf, secondHalf, group, single };
// Whole groups of eight come first, then at most one group of four, then the rest: of 15 elements,
// 8 to 11 are the group and 12 to 14 are single.
inline Place placeOf(const FloatWindow& window) {
    if (window.x < window.length / 8 * 8) return window.x % 8 < 4 ? Place::firstHalf : Place::secondHalf;
    return window.x < window.length / 4 * 4 ? Place::group : Place::single;
}

// A formula of a row or a column.
using Line = const std::array<float, 5>&;
inline float columnsFirst(const auto& window, int size, auto ofColumn, auto ofRow) {
    // Entries past size stay 0, so a formula for three values must not read further ones.
    std::array<float, 5> column{}, row{};
    for (int x = 0; x < size; ++x) {
        for (int y = 0; y < size; ++y) column[y] = window(x, y);
        row[x] = ofColumn(column);
    }
    return ofRow(row);
}
inline float rowsFirst(const auto& window, int size, auto ofRow, auto ofColumn) {
    // Swapped coordinates turn columns into rows, so ofRow gets the rows of the window and
    // ofColumn their results.
    return columnsFirst([&](int x, int y) { return window(y, x); }, size, ofRow, ofColumn);
}

inline float ones(Line x) { return x[0] + x[1] + x[2]; }
inline float smooth(Line x) { return x[0] + x[2] + 2 * x[1]; }
inline float scharr(Line x) { return 3 * (x[0] + x[2]) + 10 * x[1]; }
// For equal finite ends both rise and fall give +0 when rounding to nearest, where a negated
// result would give -0.
inline float rise(Line x) { return x[2] - x[0]; }
inline float fall(Line x) { return x[0] - x[2]; }
inline float rise5(Line x) { return 2 * (x[3] - x[1]) + (x[4] - x[0]); }
inline float fall5(Line x) { return (x[0] - x[4]) + 2 * (x[1] - x[3]); }
inline float smooth5(Line x) { return (6 * x[2] + (x[0] + x[4])) + 4 * (x[1] + x[3]); }

// The rows 1 1 1 and 1 2 1 at the place of a window.
inline auto onesAt(const FloatWindow& window) {
    // The lambda refers to the window, so it must not outlive it; passing it straight to
    // columnsFirst is fine.
    return [&](Line x) {
        if (window.layout.channels < 4 || placeOf(window) == Place::secondHalf) return ones(x);
        return placeOf(window) == Place::firstHalf ? x[0] + (x[1] + x[2]) : x[0] + x[2] + x[1];
    };
}
inline auto smoothAt(const FloatWindow& window) {
    return [&](Line x) {
        if (window.layout.channels == 4) return (x[0] + x[1]) + (x[1] + x[2]);
        return placeOf(window) == Place::single ? smooth(x) : x[0] + 2 * x[1] + x[2];
    };
}

}  // namespace named
