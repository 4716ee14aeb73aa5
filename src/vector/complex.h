// Multiplication and division of complex elements. withScale takes Multiply and Divide for Ovk32fc, Ovk64fc and
// Ovk16sc, Multiply for Ovk32sc too, and gives functions of vectors in which the parts lie side by side.
#pragma once

#include <cmath>

#include "frame/rows.h"
#include "vector/divide.h"
#include "vector/multiply.h"

namespace ovk {

template <class T>
concept ComplexFloat = !std::is_same_v<T, Scalar<T>> && std::is_floating_point_v<Scalar<T>>;

namespace steps {

// Every element as (re, re), (im, im) and (im, re).
inline Vec<float> realParts(Vec<float> v) { return __builtin_shufflevector(v, v, 0, 0, 2, 2); }
inline Vec<float> imaginaryParts(Vec<float> v) { return __builtin_shufflevector(v, v, 1, 1, 3, 3); }
inline Vec<float> swapParts(Vec<float> v) { return __builtin_shufflevector(v, v, 1, 0, 3, 2); }
inline Vec<double> realParts(Vec<double> v) { return __builtin_shufflevector(v, v, 0, 0); }
inline Vec<double> imaginaryParts(Vec<double> v) { return __builtin_shufflevector(v, v, 1, 1); }
inline Vec<double> swapParts(Vec<double> v) { return __builtin_shufflevector(v, v, 1, 0); }

// (a.re - b.re, a.im + b.im)
inline Vec<float> subtractAdd(Vec<float> a, Vec<float> b) { return (Vec<float>)_mm_addsub_ps((__m128)a, (__m128)b); }
inline Vec<double> subtractAdd(Vec<double> a, Vec<double> b) {
    return (Vec<double>)_mm_addsub_pd((__m128d)a, (__m128d)b);
}

// a b, and a times the conjugate of b: every product is rounded, and then their sum or difference.
template <class V> inline V complexProduct(V a, V b) {
    return subtractAdd(a * realParts(b), swapParts(a) * imaginaryParts(b));
}
template <class V> inline V conjugateProduct(V a, V b) {
    return subtractAdd(a * realParts(b), swapParts(a) * -imaginaryParts(b));
}

// |v|^2 in both parts.
template <class V> inline V squaredMagnitude(V v) { return v * v + swapParts(v * v); }

// Parts of 16 bits, and the products of two, are exact in double.
template <class Op> inline Vec<int16_t> inDouble(Vec<int16_t> a, Vec<int16_t> b, Op op) {
    return convert<int16_t>(eachVector(convert<double>(a), convert<double>(b), op));
}

inline Vec<int16_t> quotient(Vec<int16_t> dividend, Vec<int16_t> divisor, double scale) {
    return inDouble(dividend, divisor, [=](Vec<double> x, Vec<double> y) {
        return conjugateProduct(x, y) * (scale / max(squaredMagnitude(y), all(1.0)));
    });
}

// x * 2^-scaleFactor, halves to even, held within 32 bits.
inline int32_t scaled(int64_t x, int scaleFactor) {
    const auto held = [](int64_t y) { return std::clamp<int64_t>(y, INT32_MIN, INT32_MAX); };
    if (scaleFactor <= 0) return held(held(x) * (int64_t{1} << -std::max(scaleFactor, -32)));
    if (scaleFactor > 63) return 0;
    const int64_t whole = x >> scaleFactor;
    const uint64_t rest = (uint64_t)x << (64 - scaleFactor), half = uint64_t{1} << 63;
    return held(whole + (rest > half || (rest == half && whole % 2 != 0)));
}

}  // namespace steps

template <ComplexFloat T, class Run> void withScale(int, Multiply, Run run) {
    run([](Vec<Scalar<T>> a, Vec<Scalar<T>> b) { return steps::complexProduct(a, b); });
}

// By 0, both parts become NaN.
template <ComplexFloat T, class Run> void withScale(int, Divide op, Run run) {
    using V = Vec<Scalar<T>>;
    run([=](V dividend, V divisor) {
        const V magnitude = steps::squaredMagnitude(divisor);
        const auto zero = magnitude == 0;
        if (anyOf(zero)) op.zeroDivisor = true;
        const V reciprocal = zero ? all(std::numeric_limits<Scalar<T>>::quiet_NaN()) : 1 / magnitude;
        return steps::conjugateProduct(dividend, divisor) * reciprocal;
    });
}

template <std::same_as<Ovk16sc> T, class Run> void withScale(int scaleFactor, Multiply, Run run) {
    const double scale = std::ldexp(1, -std::clamp(scaleFactor, -16, 32));
    run([=](Vec<int16_t> a, Vec<int16_t> b) {
        return steps::inDouble(a, b, [=](auto x, auto y) { return steps::complexProduct(x, y) * scale; });
    });
}

// By 0, both parts become 0. Below a scale factor of -32, every part that is not 0 goes to the end of its range; only
// by a constant it does not.
template <std::same_as<Ovk16sc> T, class Run> void withScale(int scaleFactor, Divide op, Run run) {
    const double scale = std::ldexp(1, scaleFactor < -32 ? 64 : -std::min(scaleFactor, 33));
    run([=](Vec<int16_t> dividend, Vec<int16_t> divisor) {
        if (anyOf((Vec<int32_t>)divisor == 0)) op.zeroDivisor = true;
        return steps::quotient(dividend, divisor, scale);
    });
}
inline auto divideBy(Ovk16sc value, int scaleFactor) {
    const double scale = std::ldexp(1, -std::clamp(scaleFactor, -64, 33));
    const Vec<int16_t> divisor = PerChannel<Ovk16sc, 1>(value).at<4>(0);
    return [=](Vec<int16_t> x) { return steps::quotient(x, divisor, scale); };
}

// A part of 2^63 counts as one less.
template <std::same_as<Ovk32sc> T, class Run> void withScale(int scaleFactor, Multiply, Run run) {
    run([=](Vec<int32_t> a, Vec<int32_t> b) {
        Vec<int32_t> out;
        for (int re : {0, 2}) {
            const int im = re + 1;
            int64_t sum;
            if (__builtin_add_overflow(int64_t{a[im]} * b[re], int64_t{a[re]} * b[im], &sum)) sum = INT64_MAX;
            out[re] = steps::scaled(int64_t{a[re]} * b[re] - int64_t{a[im]} * b[im], scaleFactor);
            out[im] = steps::scaled(sum, scaleFactor);
        }
        return out;
    });
}

// 1 / value, by which a row is multiplied to divide it.
template <ComplexFloat T> inline T reciprocal(T value) {
    const auto factor = 1 / (value.re * value.re + value.im * value.im);
    return {value.re * factor, -(factor * value.im)};
}

// dst = re - i im, for a row; only the signs of the imaginary parts change.
inline void conjugate(Ovk32fc* dst, std::ptrdiff_t len, const Ovk32fc* src) {
    const auto flip = [](Vec<float> x, Vec<float> sign) { return (Vec<float>)(bits(x) ^ bits(sign)); };
    mapRow(dst, len, flip, Row<Ovk32fc>{src}, PerChannel<Ovk32fc, 1>({0.0f, -0.0f}));
}

// dst = a * b, and dst = src * value, for rows of complex floats.
template <ComplexFloat T> void multiply(T* dst, std::ptrdiff_t len, const T* a, const T* b) {
    withScale<T>(0, Multiply{}, [&](auto op) { mapRow(dst, len, op, Row<T>{a}, Row<T>{b}); });
}
template <ComplexFloat T> void multiplyByConstant(T* dst, std::ptrdiff_t len, const T* src, T value) {
    withScale<T>(0, Multiply{}, [&](auto op) { mapRow(dst, len, op, Row<T>{src}, PerChannel<T, 1>(value)); });
}

// dst *= src, for the spectra of two real rows of `len` elements in the Perm layout: a real term, with an even length a
// second one, and then complex ones.
inline void multiplySpectrum(float* dst, std::ptrdiff_t len, const float* src) {
    const int realTerms = len % 2 == 0 ? 2 : 1;
    for (int i = 0; i < realTerms; ++i) dst[i] *= src[i];
    if (len > 2) {
        Ovk32fc* terms = reinterpret_cast<Ovk32fc*>(dst + realTerms);
        multiply(terms, (len - realTerms) / 2, terms, reinterpret_cast<const Ovk32fc*>(src + realTerms));
    }
}

}  // namespace ovk
