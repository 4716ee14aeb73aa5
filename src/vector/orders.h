// The orders in which term(0) to term(count - 1) are added. Floats round after every addition, so each order has
// results of its own. A term may be a number, a vector or a pixel of vectors.
#pragma once

namespace ovk {

// Adds the terms from `from` to `end` to a sum, one by one.
template <class Sum, class Term> inline Sum addInOrder(Sum sum, int from, int end, const Term& term) {
    for (int k = from; k < end; ++k) sum = sum + term(k);
    return sum;
}

template <class Term> inline auto leftToRight(int count, const Term& term) {
    return addInOrder(term(0), 1, count, term);
}

// From two terms on.
template <class Term> inline auto firstTermLast(int count, const Term& term) {
    return leftToRight(count - 1, [&](int k) { return term(k + 1); }) + term(0);
}

// The even and the odd terms apart; a last one without a partner comes after both.
template <class Term> inline auto evenAndOdd(int count, const Term& term) {
    auto even = term(0);
    if (count == 1) return even;
    auto odd = term(1);
    for (int k = 2; k + 1 < count; k += 2) even = even + term(k), odd = odd + term(k + 1);
    return count % 2 ? (even + odd) + term(count - 1) : even + odd;
}

// Adds term(from + n * i + j) to sums[j], for as many whole turns as there are before `end`. Returns where it stopped.
template <class Sum, int n, class Term> inline int addByTurns(Sum (&sums)[n], int from, int end, const Term& term) {
    for (; from <= end - n; from += n)
        for (int j = 0; j < n; ++j) sums[j] = sums[j] + term(from + j);
    return from;
}

// Eight sums by turns, joined from left to right; then the rest, from the last term backwards.
template <class Term> inline auto eightSums(int count, const Term& term) {
    decltype(term(0)) sum{};
    if (count >= 8) {
        decltype(sum) sums[8] = {};
        addByTurns(sums, 0, count, term);
        sum = leftToRight(8, [&](int j) { return sums[j]; });
    }
    for (int k = count - 1; k >= count / 8 * 8; --k) sum = sum + term(k);
    return sum;
}

// After `single` terms, with which the first of them begins, four sums by turns; then the rest.
template <class Term> inline auto fourSums(int count, int single, const Term& term) {
    if (count < single + 4) return leftToRight(count, term);
    decltype(term(0)) sums[4] = {};
    if (single > 0) sums[0] = leftToRight(single, term);
    const int rest = addByTurns(sums, single, count, term);
    return addInOrder((sums[0] + sums[2]) + (sums[1] + sums[3]), rest, count, term);
}

// The lanes of a vector, as the processor would fold them.
template <int n, class Lane> auto foldLanes(const Lane& lane) {
    if constexpr (n == 2) return lane(0) + lane(1);
    else return (lane(0) + lane(2)) + (lane(1) + lane(3));
}

// As if the terms lay in a row of vectors of n lanes, the first at `position`: single terms up to the edge of a vector,
// blocks of eight vectors, single vectors, single terms.
template <int n, class Sum, class Term> Sum addBlocked(Sum sum, int position, int count, const Term& term) {
    const int single = -position & (n - 1);
    if (count < 8 * n + single) return addInOrder(sum, 0, count, term);
    Sum block[8 * n] = {addInOrder(sum, 0, single, term)};
    int k = addByTurns(block, single, count, term);
    sum = foldLanes<n>([&](int lane) {
        const auto v = [&](int i) { return block[i * n + lane]; };
        return ((v(0) + v(1)) + (v(2) + v(3))) + ((v(4) + v(5)) + (v(6) + v(7)));
    });
    Sum vector[n] = {sum};
    k = addByTurns(vector, k, count, term);
    return addInOrder(foldLanes<n>([&](int lane) { return vector[lane]; }), k, count, term);
}

}  // namespace ovk
