// How the loops over a line in working memory take its points: some neighbours at a time, as vectors.
#pragma once

#include "transform/fourier/bundles.h"

namespace ovk::fourier {

// In a bundle every lane has a line of its own, so that they take a single point.
template <class T> struct SinglePoints {
    using V = T;
    static constexpr int atOnce = 1;

    static Complex<V> load(const Complex<V>* point) { return {point->re, point->im}; }
    static void store(Complex<V>* point, Complex<V> z) { *point = z; }
    // The numbers that these points have in a table, where they lie so far apart.
    static Complex<V> inTable(const Complex<Lane<V>>* table, std::ptrdiff_t = 1) { return spread<V>(*table); }
};

// A lone line fills the lanes with neighbours.
struct FourPoints {
    using V = Vec<float>;
    static constexpr int atOnce = 4;

    static Complex<V> load(const Complex<float>* points) {
        return partsOf((V)loadFirst<16>(points), (V)loadFirst<16>(points + 2));
    }
    static void store(Complex<float>* points, Complex<V> z) {
        storeFirst<16>(points, lowNumbers(z)), storeFirst<16>(points + 2, highNumbers(z));
    }
    static Complex<V> inTable(const Complex<float>* table) { return load(table); }
    static Complex<V> inTable(const Complex<float>* table, std::ptrdiff_t distance) {
        const auto number = [=](int i) { return (Vec<double>)loadFirst<8>(table + i * distance); };
        return partsOf((V)interleaveLow(number(0), number(1)), (V)interleaveLow(number(2), number(3)));
    }
};

template <class V> using PointsOf = std::conditional_t<std::is_same_v<V, float>, FourPoints, SinglePoints<V>>;

}  // namespace ovk::fourier
