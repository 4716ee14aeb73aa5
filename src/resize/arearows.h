// Weighted rows, added in their order into a row of floats or doubles.
//
//     RowSums<uint8_t, float> sums(to, count);
//     for (...) sums.add(row, weight);
//     sums.finish();
#pragma once

#include "frame/rows.h"
#include "simd/convert.h"

namespace ovk::area {

// Numbers times a weight. The product is formed in the type of the weight, and rounded to Sum.
template <class Sum, class B, class V> inline auto weighIn(const B& numbers, V weight) {
    using Weight = typename BlockOf<V>::Element;
    return convert<Sum>(eachVector(convert<Weight>(numbers), [=](V v) { return v * weight; }));
}

// Adds `count` rows to the sums that come before them, or begins the sums.
template <class T, class Sum, class Weight, int count> struct AddWeighted {
    static constexpr int atOnce = lanes<T>;
    using Sums = Block<Sum, lanes<T>>;
    Vec<Weight> weights[count];

    template <class First, class... Rows> Sums operator()(const First& first, const Rows&... rows) const {
        const Vec<Weight>* weight = weights;
        const auto term = [&](Vec<T> row) { return weighIn<Sum>(row, *weight++); };
        Sums sums;
        if constexpr (sizeof...(rows) == count) sums = first;
        else if constexpr (std::is_integral_v<T>) sums = term(first);
        else sums = Sum{0} + term(first);  // a sum is never -0
        ((sums = eachVector(sums, term(rows), [](Vec<Sum> a, Vec<Sum> b) { return a + b; })), ...);
        return sums;
    }
};

// It collects a few rows and adds them in registers.
template <class T, class Sum> class RowSums {
public:
    RowSums(Sum* sums, std::ptrdiff_t length) : sums(sums), length(length) {}

    void add(const T* row, Sum weight) {
        rows[waiting] = row, weights[waiting] = weight;
        if (++waiting == most) finish();
    }
    // With the product in doubles, which takes longer where the weight is no Sum.
    void addFinely(const T* row, double weight) {
        if (Sum(weight) == weight) return add(row, Sum(weight));
        finish();
        run(AddWeighted<T, Sum, double, 1>{{all(weight)}}, Row<T>{row});
    }
    void finish() {
        addWaiting<most>();
        waiting = 0;
    }

private:
    template <int count> void addWaiting() {
        if constexpr (count > 0) {
            if (waiting < count) return addWaiting<count - 1>();
            [&]<int... k>(std::integer_sequence<int, k...>) {
                run(AddWeighted<T, Sum, Sum, count>{{all(weights[k])...}}, Row<T>{rows[k]}...);
            }
            (std::make_integer_sequence<int, count>());
        }
    }
    template <class Op, class... Rows> void run(const Op& op, Rows... row) {
        if (hasBegun) mapRow(sums, length, op, Row<Sum>{sums}, row...);
        else mapRow(sums, length, op, row...);
        hasBegun = true;
    }

    static constexpr int most = sizeof(Sum) == 8 && std::is_integral_v<T> ? 1 : 4;  // those fill the registers alone
    Sum* const sums;
    const std::ptrdiff_t length;
    const T* rows[most];
    Sum weights[most];
    int waiting = 0;
    bool hasBegun = false;
};

}  // namespace ovk::area
