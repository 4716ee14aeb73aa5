// Weighted rows, added in their order into a row of floats.
//
//     RowSums<uint8_t> sums(to, count);
//     for (...) sums.add(row, weight);
//     sums.finish();
#pragma once

#include "frame/rows.h"
#include "simd/convert.h"

namespace ovk::area {

// Adds `count` rows to the sums that are there, or begins them.
template <class T, int count> struct AddWeighted {
    static constexpr int atOnce = lanes<T>;
    using Sums = Block<float, lanes<T>>;
    Vec<float> weights[count];

    template <class First, class... Rows> Sums operator()(const First& first, const Rows&... rows) const {
        const Vec<float>* weight = weights;
        const auto term = [&](Vec<T> row) {
            return eachVector(convert<float>(row), [w = *weight++](Vec<float> v) { return v * w; });
        };
        Sums sums;
        if constexpr (sizeof...(rows) == count) sums = first;
        else if constexpr (std::is_integral_v<T>) sums = term(first);
        else sums = 0.f + term(first);  // a sum is never -0
        ((sums = eachVector(sums, term(rows), [](Vec<float> a, Vec<float> b) { return a + b; })), ...);
        return sums;
    }
};

// It collects a few rows and adds them in registers.
template <class T> class RowSums {
public:
    RowSums(float* sums, int length) : sums(sums), length(length) {}

    void add(const T* row, float weight) {
        rows[waiting] = row, weights[waiting] = weight;
        if (++waiting == most) finish();
    }
    void finish() {
        if (waiting == 1) addWaiting(std::make_index_sequence<1>());
        if (waiting == 2) addWaiting(std::make_index_sequence<2>());
        if (waiting == 3) addWaiting(std::make_index_sequence<3>());
        if (waiting == 4) addWaiting(std::make_index_sequence<4>());
        waiting = 0;
    }

private:
    template <std::size_t... k> void addWaiting(std::index_sequence<k...>) {
        const AddWeighted<T, sizeof...(k)> op{{all(weights[k])...}};
        if (hasBegun) mapRow(sums, length, op, Row<float>{sums}, Row<T>{rows[k]}...);
        else mapRow(sums, length, op, Row<T>{rows[k]}...);
        hasBegun = true;
    }

    static constexpr int most = 4;
    float* const sums;
    const int length;
    const T* rows[most];
    float weights[most];
    int waiting = 0;
    bool hasBegun = false;
};

}  // namespace ovk::area
