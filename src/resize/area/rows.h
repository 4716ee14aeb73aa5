// Weighted rows, added in their order into a row of floats or doubles. The sums begin with +0.
//
//     RowSums<uint8_t, float> sums(to, count);
//     for (...) sums.add(row, weight);
//     sums.finish();
#pragma once

#include <functional>

#include "frame/rows.h"
#include "simd/convert.h"

namespace ovk::resizing {

// Numbers times a weight. The product is formed in the type of the weight, and rounded to Sum.
template <class Sum, class B, class V> inline auto weighIn(const B& numbers, V weight) {
    using Weight = typename BlockOf<V>::Element;
    return convert<Sum>(eachVector(convert<Weight>(numbers), [=](V v) { return v * weight; }));
}

// It collects a few rows and adds them in registers.
template <class T, class Sum> class RowSums {
public:
    RowSums(Sum* sums, std::ptrdiff_t length) : sums(sums), length(length) {}

    // Where the weight is no Sum, the products are formed in doubles, which takes longer.
    void add(const T* row, double weight) {
        if (waiting == (arePlain() ? mostPlain : mostWaiting)) finish();
        const bool isFine = Sum(weight) != weight;
        terms[waiting++] = {all(Sum(weight)), all(weight), {row}, isFine};
        hasFine |= isFine;
        if (weight != 1) exactRowsLeft = 0;
        if (exactRowsLeft > 0) --exactRowsLeft, ++wholes;
    }

    [[gnu::noinline, gnu::flatten]] void finish() {
        if (length < n) {
            const Sums all = sumsOf([&](auto row) { return row.template head<n>(int(length)); });
            std::memcpy(sums, &all, length * sizeof(Sum));
        } else {
            addBlocks();
        }
        hasBegun = true, hasFine = false, waiting = wholes = 0;
    }

private:
    static constexpr int n = std::max(lanes<T>, 4 * lanes<Sum>), mostWaiting = 8, mostPlain = 4;
    static constexpr bool areBytes = std::is_same_v<T, uint8_t>;

    using Sums = Block<Sum, n>;

    struct Term {
        Vec<Sum> weight;
        Vec<double> fineWeight;
        Row<T> row;
        bool isFine;
    };

    bool arePlain() const { return waiting > 0 && !hasFine && wholes < 2; }

    // As in mapRow, the last block overlaps the one before it.
    void addBlocks() const {
        const auto sumsAt = [&](std::ptrdiff_t i) { return sumsOf([=](auto row) { return row.template at<n>(i); }); };
        const std::ptrdiff_t lastAt = length - n;
        const Sums last = sumsAt(lastAt);
        if (arePlain()) addPlain<mostPlain>(lastAt);
        else
            for (std::ptrdiff_t i = 0; i < lastAt; i += n) storeBlock<Sum, n>(sums + i, sumsAt(i));
        storeBlock<Sum, n>(sums + lastAt, last);
    }

    // Rows that are all weighed alike need no loop over them.
    template <int count> void addPlain(std::ptrdiff_t end) const {
        if constexpr (count > 1)
            if (waiting < count) return addPlain<count - 1>(end);
        Term own[count];  // copies, so that no store can be taken to change them
        std::copy_n(terms, count, own);
        const auto run = [&, to = sums](const auto& begin) {
            for (std::ptrdiff_t i = 0; i < end; i += n) {
                const auto product = [&](int k) { return weighIn<Sum>(own[k].row.template at<n>(i), own[k].weight); };
                Sums total = begin(to + i, product(0));
                for (int k = 1; k < count; ++k) total = eachVector(total, product(k), std::plus());
                storeBlock<Sum, n>(to + i, total);
            }
        };
        if (hasBegun)
            run([](const Sum* old, Sums first) { return eachVector(loadBlock<Sum, n>(old), first, std::plus()); });
        else
            run([](const Sum*, Sums first) {
                return std::is_integral_v<T> ? first : eachVector(Sums{}, first, std::plus());
            });
    }

    template <class BlockFrom> Sums sumsOf(const BlockFrom& blockFrom) const {
        Sums total = hasBegun ? blockFrom(Row<Sum>{sums}) : Sums{};
        const Term* term = terms;
        if constexpr (areBytes)
            if (wholes > 1) {
                Block<int16_t, n> narrow{};
                for (; term < terms + wholes; ++term)
                    narrow = eachVector(narrow, convert<int16_t>(blockFrom(term->row)), std::plus());
                total = eachVector(total, convert<Sum>(narrow), std::plus());
            }
        for (; term < terms + waiting; ++term) {
            if (sizeof(Sum) < sizeof(double) && term->isFine)
                total = eachVector(total, weighIn<Sum>(blockFrom(term->row), term->fineWeight), std::plus());
            else total = eachVector(total, weighIn<Sum>(blockFrom(term->row), term->weight), std::plus());
        }
        return total;
    }

    Sum* const sums;
    const std::ptrdiff_t length;
    Term terms[mostWaiting];
    int waiting = 0;
    bool hasBegun = false, hasFine = false;

    // As long as only whole rows of bytes have come, no sum is rounded, so that they may be added as integers.
    int exactRowsLeft = areBytes ? 1 << 16 : 0;
    int wholes = 0;  // how many of those that wait are such rows
};

}  // namespace ovk::resizing
