// Complex numbers whose parts are numbers or vectors, and the roots of unity by which a Fourier transform turns them.
#pragma once

#include <concepts>
#include <numbers>

#include "simd/convert.h"

namespace ovk::fourier {

// V is float or double, or a vector of them in which each lane belongs to another line. In complex/numbers.h
// the parts lie side by side in one vector instead, as they do in an image.
// One of floats may lie at any address, because the longest rows are transformed in the caller's image.
template <class V> struct [[gnu::packed]] alignas(std::is_same_v<V, float> ? 1 : alignof(V)) Complex {
    V re, im;

    friend Complex operator+(Complex a, Complex b) { return {a.re + b.re, a.im + b.im}; }
    friend Complex operator-(Complex a, Complex b) { return {a.re - b.re, a.im - b.im}; }
    friend Complex operator*(Complex a, V factor) { return {a.re * factor, a.im * factor}; }
    friend Complex operator*(Complex a, Complex b) {
        a = {asWritten(a.re), asWritten(a.im)};  // or each part is loaded twice
        return {a.re * b.re - a.im * b.im, a.im * b.re + a.re * b.im};
    }
};

template <class V> inline Complex<V> conjugate(Complex<V> z) { return {z.re, -z.im}; }
template <class V> inline Complex<V> timesConjugate(Complex<V> a, Complex<V> b) {
    return {a.re * b.re + a.im * b.im, a.im * b.re - a.re * b.im};
}
template <class V> inline Complex<V> timesMinusI(Complex<V> z) { return {z.im, -z.re}; }
template <class V> inline Complex<V> exchanged(Complex<V> z) { return {z.im, z.re}; }

// With the parts exchanged before and after it, the forward transform is the inverse, to the bit.
enum class Direction { forward, inverse };
template <Direction direction, class V> inline Complex<V> facing(Complex<V> z) {
    return direction == Direction::forward ? z : exchanged(z);
}

// The type of a lane of V.
template <class V> struct LaneOf { using type = typename BlockOf<V>::Element; };
template <std::floating_point T> struct LaneOf<T> { using type = T; };
template <class V> using Lane = typename LaneOf<V>::type;

// The same number in every lane.
template <class V> inline V spread(Lane<V> x) { return x - V{}; }
template <class V> inline Complex<V> spread(const Complex<Lane<V>>& z) {
    if constexpr (std::is_same_v<V, Vec<float>>) {  // with one load
        const __m128i both = bits(loadFirst<sizeof z>(&z));
        return {(V)_mm_shuffle_epi32(both, 0x00), (V)_mm_shuffle_epi32(both, 0x55)};
    } else {
        return {spread<V>(z.re), spread<V>(z.im)};
    }
}

// The cosine and the sine of an angle from 0 to pi / 4, by their series: the compiler has to know them too.
constexpr Complex<double> cosineAndSine(double angle) {
    double cosine = 1, sine = 1;
    for (int n = 18; n > 0; n -= 2) {
        cosine = 1 - cosine * (angle * angle / (n * (n - 1)));
        sine = 1 - sine * (angle * angle / (n * (n + 1)));
    }
    return {cosine, sine * angle};
}

// z turned clockwise by so many right angles. A zero stays positive.
template <class T> constexpr Complex<T> turned(Complex<T> z, int64_t quarters) {
    for (; quarters > 0; --quarters) z = {z.im, z.re == 0 ? 0 : -z.re};
    return z;
}

// exp(-2 pi i k / n) for 0 <= k < n. All symmetries hold exactly, and so do 0 and 1.
template <class T> constexpr Complex<T> rootOfUnity(int64_t k, int64_t n) {
    const int64_t rest = 4 * k % n;
    const bool isSteep = 2 * rest > n;
    const auto [cosine, sine] = cosineAndSine(std::numbers::pi / 2 * (isSteep ? n - rest : rest) / n);
    const Complex<T> first = isSteep ? Complex<T>{T(sine), T(-cosine)} : Complex<T>{T(cosine), T(0 - sine)};
    return turned(first, 4 * k / n);
}

// A table of the roots exp(-2 pi i k / period). A folded one ends with the first quarter.
template <class T> struct Roots {
    const Complex<T>* table;
    int period;
    bool isFolded;

    Complex<T> unfolded(std::ptrdiff_t k) const { return turned(table[k % (period / 4)], k / (period / 4)); }
};

}  // namespace ovk::fourier
