// The sums under destination pixels by the coverage table: for the ratios without formulas, and for parts of periods.
#pragma once

#include "resize/area/coverage.h"
#include "simd/vec.h"
#include "vector/orders.h"

namespace ovk::resizing {

enum class Order { leftToRight, firstTermLast, inPairs, evenAndOdd, fourSums, eightSums };

// The sum of the terms of a pixel that has this place in its period.
template <class Term> inline auto sumOfTaps(Order order, int taps, int place, const Term& term) {
    switch (order) {
        case Order::firstTermLast: return firstTermLast(taps, term);
        case Order::inPairs: return (term(0) + term(1)) + (term(2) + term(3));
        case Order::evenAndOdd: return evenAndOdd(taps, term);
        // The turns begin where the number of the entry in the table is a multiple of four.
        case Order::fourSums: return fourSums(taps, int(-unsigned(place) * taps % 4), term);
        case Order::eightSums: return eightSums(taps, term);
        default: return leftToRight(taps, term);
    }
}

// Without `skipsZero`, weight 0 makes NaN of an infinite sum.
inline Vec<float> weighted(Vec<float> sum, float weight, bool skipsZero) {
    const Vec<float> product = sum * weight;
    return skipsZero ? onlyWhere(all(weight) != 0, product) : product;
}

struct TableSums {
    int channels;
    Order order;
    bool skipsZero;

    // Reduces the sums of a weave (weave/weave.h), which begin with the first tap of `cell`.
    void operator()(Vec<float>* means, int pixels, const Coverage& cell, const Vec<float>* sums) const;
};

}  // namespace ovk::resizing
