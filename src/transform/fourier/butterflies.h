// The forward transforms of a few points, of which all longer ones are made. Each takes point q from in(q), and when it
// has them all, hands frequency q to out(q, value). With 2, 4 and 8 points every operation is part of the result.
#pragma once

#include <array>

#include "transform/fourier/lengths.h"
#include "transform/fourier/roots.h"

namespace ovk::fourier {

template <class V>
inline std::array<Complex<V>, 4> fourPoints(Complex<V> sum02, Complex<V> difference02, Complex<V> sum13,
                                            Complex<V> difference13) {
    const Complex<V> turn = timesMinusI(difference13);
    return {sum02 + sum13, difference02 + turn, sum02 - sum13, difference02 - turn};
}
// The transform of the points first, first + step, ...
template <class In> inline auto fourPoints(const In& in, int first, int step) {
    const auto x0 = in(first), x2 = in(first + 2 * step), sum02 = x0 + x2, difference02 = x0 - x2;
    const auto x1 = in(first + step), x3 = in(first + 3 * step);
    return fourPoints(sum02, difference02, x1 + x3, x1 - x3);
}

struct Radix2 {
    static constexpr int capacity = 2, radix = 2;
    void operator()(const auto& in, const auto& out) const {
        const auto x0 = in(0), x1 = in(1);
        out(0, x0 + x1), out(1, x0 - x1);
    }
};

struct Radix4 {
    static constexpr int capacity = 4, radix = 4;
    void operator()(const auto& in, const auto& out) const {
        const auto x = fourPoints(in, 0, 1);
        out(0, x[0]), out(1, x[1]), out(2, x[2]), out(3, x[3]);
    }
};

// The two ways of turning by one and by three eighths. Short lines add first. Long ones multiply first, by a constant
// that as a float is one unit above the nearest.
inline constexpr int longestShortLine = 32;
struct SumFirst {
    template <class V> static V constant() { return spread<V>(std::numbers::sqrt2 / 2); }
    template <class V> static Complex<V> oneEighth(Complex<V> z) { return (z + timesMinusI(z)) * constant<V>(); }
    template <class V> static Complex<V> threeEighths(Complex<V> z) { return (z - timesMinusI(z)) * -constant<V>(); }
};
struct ProductFirst {
    template <class V> static V constant() {
        return std::is_same_v<Lane<V>, float> ? spread<V>(0x1.6a09e8p-1f) : SumFirst::constant<V>();
    }
    template <class V> static Complex<V> oneEighth(Complex<V> z) {
        const Complex<V> product = z * constant<V>();
        return product + timesMinusI(product);
    }
    template <class V> static Complex<V> threeEighths(Complex<V> z) {
        const Complex<V> product = z * -constant<V>();
        return product - timesMinusI(product);
    }
};

template <class Eighths> struct Radix8 {
    static constexpr int capacity = 8, radix = 8;
    void operator()(const auto& in, const auto& out) const {
        const auto even = fourPoints(in, 0, 2), odd = fourPoints(in, 1, 2);
        const auto join = [&](int q, auto turnedOdd) { out(q, even[q] + turnedOdd), out(q + 4, even[q] - turnedOdd); };
        join(0, odd[0]);
        join(2, timesMinusI(odd[2]));
        join(1, Eighths::oneEighth(odd[1]));
        join(3, Eighths::threeEighths(odd[3]));
    }
};

// An odd number of points: `fixed`, or where that is 0 any up to largestRadix. Points q and radix - q meet the same
// cosines and opposite sines, so their sum and their difference give two frequencies at once.
template <class V, int fixed> struct OddRadix {
    static constexpr int capacity = fixed ? fixed : largestRadix;
    [[no_unique_address]] std::conditional_t<fixed != 0, std::integral_constant<int, fixed>, int> radix;
    Complex<V> root[capacity];

    OddRadix(const Roots<Lane<V>>& roots, int points) {
        if constexpr (!fixed) radix = points;
        for (int q = 0; q < radix; ++q) root[q] = spread<V>(roots.table[q * (roots.period / radix)]);
    }

    void operator()(const auto& in, const auto& out) const {
        const int half = radix / 2;
        const Complex<V> first = in(0);
        Complex<V> sum[capacity / 2], difference[capacity / 2], total = first;
        for (int q = 0; q < half; ++q) {
            const Complex<V> low = in(q + 1), high = in(radix - 1 - q);
            sum[q] = low + high, difference[q] = low - high, total = total + sum[q];
        }
        out(0, total);
        for (int k = 1; k <= half; ++k) {
            Complex<V> cosines = first + sum[0] * root[k].re, sines = difference[0] * root[k].im;
            for (int q = 1, angle = k; q < half; ++q) {
                angle += angle + k < radix ? k : k - radix;
                cosines = cosines + sum[q] * root[angle].re, sines = sines + difference[q] * root[angle].im;
            }
            out(k, cosines - timesMinusI(sines)), out(radix - k, cosines + timesMinusI(sines));
        }
    }
};

constexpr bool isCommonRadix(int radix) { return radix <= 5 || radix == 8; }

// Hands `run` the butterfly of a common radix for a long line.
template <class V> void withCommonRadix(const Roots<Lane<V>>& roots, int radix, const auto& run) {
    if (radix == 2) return run(Radix2{});
    if (radix == 4) return run(Radix4{});
    if constexpr (takesAnyLength<Lane<V>>) {
        if (radix == 3) return run(OddRadix<V, 3>(roots, radix));
        if (radix == 5) return run(OddRadix<V, 5>(roots, radix));
    }
    run(Radix8<ProductFirst>{});
}

}  // namespace ovk::fourier
