// The orders in which a running sum of floats adds up the first window of a row. term(k) is the k-th of `count`.
#pragma once

#include "simd/vec.h"

namespace ovk::box {

template <class Term> auto sumFromLeft(const Term& term, int count) {
    auto sum = term(0);
    for (int k = 1; k < count; ++k) sum += term(k);
    return sum;
}

// Blocks of 32 go into 32 partial sums, blocks of 4 of the rest into 4, and the last terms follow one by one.
template <class Term> float sumInLanes(const Term& term, int count) {
    const auto four = [&](int k) { return Vec<float>{term(k), term(k + 1), term(k + 2), term(k + 3)}; };
    const auto across = [](Vec<float> v) { return (v[0] + v[2]) + (v[1] + v[3]); };
    float sum = 0;
    int k = 0;
    if (count >= 32) {
        Vec<float> p[8] = {};
        for (; k <= count - 32; k += 32)
            for (int i = 0; i < 8; ++i) p[i] += four(k + 4 * i);
        Vec<float> rest = {across(((p[0] + p[1]) + (p[2] + p[3])) + ((p[4] + p[5]) + (p[6] + p[7])))};
        for (; k <= count - 4; k += 4) rest += four(k);
        sum = across(rest);
    }
    for (; k < count; ++k) sum += term(k);
    return sum;
}

// Blocks of 8 go into 8 partial sums, and the rest follows from the last to the first.
template <class Term> auto sumInEights(const Term& term, int count) {
    decltype(term(0)) partial[8] = {};
    const int blocked = count / 8 * 8;
    for (int k = 0; k < blocked; k += 8)
        for (int i = 0; i < 8; ++i) partial[i] += term(k + i);
    auto sum = sumFromLeft([&](int i) { return partial[i]; }, 8);
    for (int k = count - 1; k >= blocked; --k) sum += term(k);
    return sum;
}

// The even terms, the odd ones, and a last one without a partner.
template <class Term> float sumInPairs(const Term& term, int count) {
    float even = 0, odd = 0;
    for (int k = 0; k < count - 1; k += 2) even += term(k), odd += term(k + 1);
    return count % 2 ? (even + odd) + term(count - 1) : even + odd;
}

}  // namespace ovk::box
