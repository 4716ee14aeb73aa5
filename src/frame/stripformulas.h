// Operations of mapStrips (strips.h) made of a formula along the row and one down the column, for floats, whose result
// depends on the order of the operations. A formula is a function of so many vectors, from left to right or from the
// top down.
#pragma once

#include <tuple>

#include "frame/strips.h"

namespace ovk {

// formula(term(0), term(1), ...) of so many terms.
template <int count, class Formula, class Term> inline auto ofTerms(const Formula& formula, const Term& term) {
    return [&]<int... i>(std::integer_sequence<int, i...>) { return formula(term(i)...); }
    (std::make_integer_sequence<int, count>());
}
template <int count, class Term> inline auto arrayOfTerms(const Term& term) {
    return ofTerms<count>([](const auto&... x) { return std::array<decltype(term(0)), count>{x...}; }, term);
}

// A square window, a vector of them at a time.
template <class T, int size> struct SquareWindow {
    using Element = T;
    static constexpr OvkSize2D window = {size, size};
    static constexpr int atOnce = lanes<T>;
};

// For operations that load what they need of a window themselves.
template <class T, int width, int height> struct WholeWindow {
    static constexpr OvkSize2D window = {width, height};
    static constexpr int atOnce = lanes<T>;
    static WindowRow<T> along(WindowRow<T> row) { return row; }
};

// Every row of the window, then the column of their results.
template <class T, int size, auto ofRow, auto ofColumn> struct RowsFirst : SquareWindow<T, size> {
    static Vec<T> along(WindowRow<T> row) { return ofTerms<size>(ofRow, row); }
    static Vec<T> down(const auto& rows) { return std::apply(ofColumn, rows); }
};

// Every column of the window, then the row of their results.
template <class T, int size, auto ofColumn, auto ofRow> struct ColumnsFirst : SquareWindow<T, size> {
    static auto along(WindowRow<T> row) { return arrayOfTerms<size>(row); }
    static Vec<T> down(const auto& rows) {
        return ofTerms<size>(ofRow, [&](int x) { return ofTerms<size>(ofColumn, [&](int y) { return rows[y][x]; }); });
    }
};

// The same for floats of one channel, so many vectors at a time, whose windows share their columns.
template <int size, int vectors, auto ofColumn, auto ofRow> struct SharedColumnsFirst : SquareWindow<float, size> {
    static constexpr int atOnce = 4 * vectors;

    static auto along(WindowRow<float> row) {
        return arrayOfTerms<vectors + 1>([&](int v) {
            if (size == 3 && v == vectors) return (Vec<float>)loadFirst<8>(row.first + atOnce);
            return load(row.first + 4 * v);
        });
    }
    static auto down(const auto& rows) {
        const auto columns = arrayOfTerms<vectors + 1>(
            [&](int v) { return ofTerms<size>(ofColumn, [&](int y) { return rows[y][v]; }); });
        Block<float, atOnce> out;
        for (int v = 0; v < vectors; ++v) {
            const Vec<float> a = columns[v], b = columns[v + 1];
            const Vec<float> shifted[] = {a, shuffle<1, 2, 3, 4>(a, b), shuffle<2, 3, 4, 5>(a, b),
                                          shuffle<3, 4, 5, 6>(a, b), b};
            part(out, v) = ofTerms<size>(ofRow, [&](int x) { return shifted[x]; });
        }
        return out;
    }
};

// Operations of one vector that take turns along the row.
template <class First, class... Others> struct ByTurns {
    using Element = typename First::Element;
    static constexpr OvkSize2D window = First::window;
    static constexpr int turns = 1 + sizeof...(Others), atOnce = turns * lanes<Element>;

    static auto along(WindowRow<Element> row) {
        int turn = 0;
        return std::array{First::along(row), Others::along(row.from(++turn * lanes<Element>))...};
    }
    static Block<Element, atOnce> down(const auto& rows, bool isOdd) {
        int turn = 0;
        const auto next = [&] {
            const int now = turn++;
            return arrayOfTerms<window.height>([&](int y) { return rows[y][now]; });
        };
        return {detail::down<First>(next(), isOdd), detail::down<Others>(next(), isOdd)...};
    }
};

}  // namespace ovk
