// Multiplication and division of complex elements. withScale takes Multiply and Divide for Ovk16sc, Ovk32sc and
// Ovk32fc, and gives functions of vectors in which the parts lie side by side.
#pragma once

#include <cmath>
#include <functional>

#include "complex/exactscale.h"
#include "complex/squares.h"
#include "frame/rows.h"
#include "simd/channels.h"
#include "vector/divide.h"
#include "vector/multiply.h"

namespace ovk {

template <class T>
concept ComplexFloat = !std::is_same_v<T, Scalar<T>> && std::is_floating_point_v<Scalar<T>>;

// An operation of so many steps that it gains nothing where mapRow repeats its code.
template <class Op> struct NotRepeated : Op { static constexpr int atOnce = 2; };
template <class Op> NotRepeated<Op> notRepeated(const Op& op) { return {op}; }

namespace detail {

// Every element as (re, re), (im, im) and (im, re).
inline Vec<int16_t> swapParts(Vec<int16_t> v) { return shuffle<1, 0, 3, 2, 5, 4, 7, 6>(v); }
inline Vec<float> realParts(Vec<float> v) { return shuffle<0, 0, 2, 2>(v); }
inline Vec<float> imaginaryParts(Vec<float> v) { return shuffle<1, 1, 3, 3>(v); }
inline Vec<float> swapParts(Vec<float> v) { return shuffle<1, 0, 3, 2>(v); }
inline Vec<double> realParts(Vec<double> v) { return shuffle<0, 0>(v); }
inline Vec<double> imaginaryParts(Vec<double> v) { return shuffle<1, 1>(v); }
inline Vec<double> swapParts(Vec<double> v) { return shuffle<1, 0>(v); }

// (a.re - b.re, a.im + b.im)
inline Vec<float> subtractAdd(Vec<float> a, Vec<float> b) { return (Vec<float>)_mm_addsub_ps((__m128)a, (__m128)b); }
inline Vec<double> subtractAdd(Vec<double> a, Vec<double> b) {
    return (Vec<double>)_mm_addsub_pd((__m128d)a, (__m128d)b);
}

}  // namespace detail

// a b, and a times the conjugate of b: every product is rounded, and then their sum or difference.
template <class V> inline V complexProduct(V a, V b) {
    using namespace detail;
    return subtractAdd(a * realParts(b), swapParts(a) * imaginaryParts(b));
}
template <class V> inline V conjugateProduct(V a, V b) {
    using namespace detail;
    return subtractAdd(a * realParts(b), -asWritten(swapParts(a) * imaginaryParts(b)));
}

// a / b. By 0, both parts become 0.
inline Vec<double> complexQuotient(Vec<double> a, Vec<double> b) {
    const Vec<double> squares = b * b, square = squares + detail::swapParts(squares);
    return conjugateProduct(a, b) * (1 / max(square, all(std::numeric_limits<double>::min())));
}

namespace detail {

// a.re b.re - a.im b.im of each element. -32768 can't be negated, but ~im is -im - 1: that takes a.im away once too
// often.
inline Vec<int32_t> realProducts(Vec<int16_t> a, Vec<int16_t> b) {
    const Vec<int16_t> nearlyConjugate = b ^ Vec<int16_t>{0, -1, 0, -1, 0, -1, 0, -1};
    return (Vec<int32_t>)((Vec<uint32_t>)multiplyPairs(a, nearlyConjugate) + (Vec<uint32_t>)((Vec<int32_t>)a >> 16));
}

// The exact product with the conjugate divisor, times scale / |divisor|^2; by 0, both parts become 0. A sum of two
// products may be 2^31 but never -2^31, so the real parts and the squares are taken negated.
inline Vec<int16_t> quotient(Vec<int16_t> dividend, Vec<int16_t> divisor, double scale) {
    const auto negatedSums = [=](Vec<int16_t> x) {
        return convert<double>((Vec<int32_t>)-(Vec<uint32_t>)multiplyPairs(x, divisor));
    };
    const auto factor = eachVector(negatedSums(divisor), [=](Vec<double> x) { return -scale / min(x, all(-1.0)); });
    const auto re = eachVector(negatedSums(dividend), factor, [](auto x, auto f) { return asWritten(-x) * f; });
    const auto im = eachVector(convert<double>(realProducts(swapParts(dividend), divisor)), factor, std::multiplies());
    const Vec<int32_t> wholeRe = convert<int32_t>(re), wholeIm = convert<int32_t>(im);
    return narrowSat(Widened<int16_t>{interleaveLow(wholeRe, wholeIm), interleaveHigh(wholeRe, wholeIm)});
}

}  // namespace detail

// Products of integers without loss, for withExactScale.
struct ExactComplexProduct {
    Widened<int16_t> operator()(Vec<int16_t> a, Vec<int16_t> b) const {
        const Vec<int32_t> re = detail::realProducts(a, b), im = multiplyPairs(a, detail::swapParts(b));
        return {interleaveLow(re, im), interleaveHigh(re, im)};
    }
    // Vectors have no signed product of 64 bits. Single numbers do, and leave the vector units to the scaling.
    Widened<int32_t> operator()(Vec<int32_t> a, Vec<int32_t> b) const {
        const auto times = [&](int i, int k) { return uint64_t(int64_t{a[i]} * b[k]); };
        const auto element = [&](int re, int im) {
            return (Vec<int64_t>)Vec<uint64_t>{times(re, re) - times(im, im), times(re, im) + times(im, re)};
        };
        return {element(0, 1), element(2, 3)};
    }
};

template <class T, class Run>
requires(!std::is_same_v<T, Scalar<T>>) void withScale(int scaleFactor, Multiply, Run run) {
    if constexpr (ComplexFloat<T>) run([](Vec<Scalar<T>> a, Vec<Scalar<T>> b) { return complexProduct(a, b); });
    else withExactScale<Scalar<T>, ScaledTo::nearestEven>(scaleFactor, ExactComplexProduct{}, run);
}

// Four quotients of floats, with one reciprocal for both parts. By 0, they become NaN.
class FloatQuotient {
public:
    static constexpr int atOnce = 4;
    using Four = Parts<float, 8>;
    explicit FloatQuotient(bool& zeroDivisor) : zeroDivisor(zeroDivisor) {}

    Four operator()(const Four& dividend, const Four& divisor) const {
        const SquaredMagnitude square(divisor);
        const Four products = eachVector(dividend, divisor, conjugateProduct<Vec<float>>);
        Four quotient = eachVector(products, forBothParts(1 / square.sum), std::multiplies());
        const Vec<int32_t> isExact = square.isNormal();
        if (allOf(isExact)) [[likely]]
            return quotient;

        const Vec<int32_t> isZero = square.isOfZero();
        const Four nan{all(NAN), all(NAN)};
        zeroDivisor |= anyOf(isZero);
        if (allOf(isZero)) return nan;
        if (!allOf(isExact | isZero)) quotient = choose(isExact, quotient, eachVector(dividend, divisor, inDoubles));
        return choose(isZero, nan, quotient);
    }

private:
    static Four forBothParts(Vec<float> v) { return {interleaveLow(v, v), interleaveHigh(v, v)}; }
    static Four choose(Vec<int32_t> mask, const Four& a, const Four& b) {
        const Four masks = forBothParts((Vec<float>)mask);
        return {select(part(masks, 0), part(a, 0), part(b, 0)), select(part(masks, 1), part(a, 1), part(b, 1))};
    }
    [[gnu::noinline]] static Vec<float> inDoubles(Vec<float> dividend, Vec<float> divisor) {
        return convert<float>(eachVector(convert<double>(dividend), convert<double>(divisor), complexQuotient));
    }

    bool& zeroDivisor;
};
template <std::same_as<Ovk32fc> T, class Run> void withScale(int, Divide op, Run run) {
    run(FloatQuotient{op.zeroDivisor});
}

// By 0, both parts become 0. Below a scale factor of -32, every part that is not 0 goes to the end of its range; only
// by a constant it does not.
template <std::same_as<Ovk16sc> T, class Run> void withScale(int scaleFactor, Divide op, Run run) {
    const double scale = scaleFactor > 32 ? 0 : std::ldexp(1, scaleFactor < -32 ? 64 : -scaleFactor);
    run(notRepeated([=](Vec<int16_t> dividend, Vec<int16_t> divisor) {
        if (anyOf((Vec<int32_t>)divisor == 0)) op.zeroDivisor = true;
        return detail::quotient(dividend, divisor, scale);
    }));
}
inline auto divideBy(Ovk16sc value, int scaleFactor) {
    const double scale = scaleFactor > 15 ? 0 : std::ldexp(1, -std::max(scaleFactor, -64));
    const Vec<int16_t> divisor = PerChannel<Ovk16sc, 1>(value).at<4>(0);
    return [=](Vec<int16_t> x) { return detail::quotient(x, divisor, scale); };
}

// Parts of 32 bits are added and divided in double. This scales the results and takes them back, under
// RoundingMode(modeFor(rounding)).
class ScaledDoubles {
public:
    // Beyond these factors, no result changes any more.
    explicit ScaledDoubles(int scaleFactor) : scale(std::ldexp(1, -std::clamp(scaleFactor, -160, 64))) {}
    template <bool halfAway = false> Vec<int32_t> of(const Parts<double, 4>& x) const {
        return Rounded<int32_t, halfAway, false>{}(eachVector(x, [this](Vec<double> v) { return v * scale; }));
    }

private:
    double scale;
};

// By 0, both parts become 0.
template <std::same_as<Ovk32sc> T, class Run> void withScale(int scaleFactor, Divide op, Run run) {
    const RoundingMode mode(RoundingMode::nearestEven);
    const ScaledDoubles scaled(scaleFactor);
    run(notRepeated([=](Vec<int32_t> dividend, Vec<int32_t> divisor) {
        if (anyOf(equal((Vec<uint64_t>)divisor, Vec<uint64_t>{}))) op.zeroDivisor = true;
        return scaled.of(eachVector(convert<double>(dividend), convert<double>(divisor), complexQuotient));
    }));
}

// 1 / value, by which a row is multiplied to divide it.
template <ComplexFloat T> inline T reciprocal(T value) {
    const auto square = value.re * value.re + value.im * value.im, factor = 1 / square;
    if constexpr (std::is_same_v<T, Ovk32fc>)
        if (!std::isnormal(square)) {
            const Ovk64fc exact = reciprocal(Ovk64fc{value.re, value.im});
            return {(float)exact.re, (float)exact.im};
        }
    return {value.re * factor, 0 - factor * value.im};
}

}  // namespace ovk
