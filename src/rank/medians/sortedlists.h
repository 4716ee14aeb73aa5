// Sorting networks (networks.h) for lists in memory, whose length is known only at run time. Long lists are cut into
// pieces that fit the registers, and every length of a piece has its network.
#pragma once

#include <bit>
#include <span>

#include "rank/networks.h"

namespace ovk {

template <class V> class SortedLists {
public:
    using List = std::span<const V>;  // ascending

    // `spare` has room for as many.
    static void sort(V* values, int count, V* spare) {
        if (count <= piece) withLength(count, [](auto n) { return sortPiece<n>; })(values);
        else sortHalves(values, count, spare);
    }

    // Two lists as one, in memory for both; or, in less time, only its ranks from `first` to before `end`.
    static List merge(List a, List b, V* memory) { return merge(a, b, memory, 0, a.size() + b.size()); }
    [[gnu::noinline]] static List merge(List a, List b, V* memory, int first, int end) {
        V* next = memory;  // asWritten keeps the compiler from calling memmove for so few
#pragma GCC unroll 4
        for (std::ptrdiff_t i = a.size(); i > 0; --i) *next++ = asWritten(a[i - 1]);
#pragma GCC unroll 4
        for (const V value : b) *next++ = asWritten(value);
        sortValley(memory, next - memory, first, end);
        return {memory + first, memory + end};
    }

private:
    static constexpr int piece = 16;

    [[gnu::noinline]] static void sortHalves(V* values, int count, V* spare) {
        const int half = count / 2;
        std::copy_n(values, count, spare);
        sort(spare, half, values);
        sort(spare + half, count - half, values);
        merge({spare, spare + half}, {spare + half, spare + count}, values);
    }

    // Batcher's bitonic merge, of values that fall and then rise. After a round of exchanges between those that lie a
    // power of two apart, so many of the first are the smallest, and both parts go on in the same way. Written in rows
    // of a piece, the rounds are those of every column and then those of every row, which are made in registers.
    [[gnu::noinline]] static void sortValley(V* values, int count, int first, int end) {
        if (count > piece * piece) {
            const int lower = std::bit_floor(unsigned(count - 1));
            for (int i = 0; i < count - lower; ++i) exchange(values[i], values[i + lower]);
            if (first < lower) sortValley(values, lower, first, std::min(end, lower));
            if (end > lower) sortValley(values + lower, count - lower, std::max(first - lower, 0), end - lower);
            return;
        }
        const auto columns = [](auto n) { return sortColumns<n>; };
        const auto row = [](auto n) { return sortRow<n>; };
        const int rows = count / piece, rest = count % piece;
        if (rows > 0 && rest > 0) withLength(rows + 1, columns)(values, rest);
        if (rows > 1) withLength(rows, columns)(values + rest, piece - rest);
        for (int i = first / piece * piece; i < end; i += piece)
            withLength(std::min(piece, count - i), row)(values + i);
    }
    template <int count> [[gnu::flatten]] static void sortRow(V* values) { sortShortValley<count, 1>(values); }
    template <int count> [[gnu::flatten]] static void sortColumns(V* values, int columns) {
#pragma GCC unroll 1
        for (int i = 0; i < columns; ++i) sortShortValley<count, piece>(values + i);
    }
    template <int count, int stride> static void sortShortValley(V* values) {
        if constexpr (count > 1) {
            constexpr int lower = std::bit_floor(unsigned{count - 1});
#pragma GCC unroll 8
            for (int i = 0; i < count - lower; ++i) exchange(values[i * stride], values[(i + lower) * stride]);
            sortShortValley<lower, stride>(values);
            sortShortValley<count - lower, stride>(values + lower * stride);
        }
    }
    static void exchange(V& a, V& b) {
        const V smaller = min(a, b);
        b = max(a, b);
        a = smaller;
    }

    template <int count> [[gnu::flatten]] static void sortPiece(V* values) {
        const auto result = sorted(arrayOfTerms<count>([&](int i) { return values[i]; }));
#pragma GCC unroll 16
        for (int i = 0; i < count; ++i) values[i] = result[i];
    }

    // The function that functionOf(length as a constant) gives, for a length from 1 to that of a piece.
    template <class FunctionOf> static auto withLength(int length, FunctionOf) {
        static constexpr auto table = []<int... i>(std::integer_sequence<int, i...>) {
            return std::array{FunctionOf{}(std::integral_constant<int, i + 1>{})...};
        }
        (std::make_integer_sequence<int, piece>());
        return table[length - 1];
    }
};

}  // namespace ovk
