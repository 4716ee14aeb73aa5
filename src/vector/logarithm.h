// The natural logarithm.
#pragma once

#include <algorithm>
#include <climits>
#include <cmath>
#include <limits>

#include "frame/places.h"
#include "frame/rows.h"
#include "simd/convert.h"
#include "vector/polynomial.h"
#include "vector/table.h"

namespace ovk {

namespace detail {

// ln x = k ln 2 + ln(1 + r) for x = 2^k (1 + r) with r from -1/3 to 1/3. What it gives for other than positive normal
// numbers means nothing.
template <class B> FLATTENED inline B logarithmOfNormal(const B& x) {
    constexpr int parts = sizeof(B) / 16;
    B r, result;
    for (int i = 0; i < parts; ++i) {
        const Vec<uint32_t> number = (Vec<uint32_t>)part(x, i), power = (number - 0x3F2AAAAB) & 0xFF800000;
        part(r, i) = (Vec<float>)(number - power) - 1.f;
        part(result, i) = convert<float>((Vec<int32_t>)power) * (0.693147182f * 0x1p-23f);
    }
    const B q =
        polynomial(r, -0.151772052f, 0.169648811f, -0.164624572f, 0.198225036f, -0.250046641f, 0.333365649f, -0.5f);
    for (int i = 0; i < parts; ++i) part(result, i) += part(q, i) * part(r, i) * part(r, i) + part(r, i);
    return result;
}

[[gnu::noinline]] inline Vec<float> logarithmOfAny(Vec<float> x) {
    using Limits = std::numeric_limits<float>;
    Vec<float> result = x <= Limits::max() ? logarithmOfNormal(x) : x + x;
    for (int i = 0; i < 4; ++i)
        if (x[i] > 0 && x[i] < Limits::min()) result[i] = (float)std::log((double)x[i]);
    return x == 0 ? all(-Limits::infinity()) : x < 0 ? all(-Limits::quiet_NaN()) : result;
}

}  // namespace detail

// The logarithms of positive normal doubles, within 1e-11 of themselves: k ln 2 + 2 artanh((m - 1) / (m + 1)) for 2^k m
// with m from sqrt(1/2) to sqrt(2).
template <class B> inline B quickLogarithm(const B& x) {
    constexpr int parts = sizeof(B) / 16;
    B ratio, square, result;
    for (int i = 0; i < parts; ++i) {
        const Vec<uint64_t> number = (Vec<uint64_t>)part(x, i),
                            power = (number - 0x3FE6A09E667F3BCD) & 0xFFF0000000000000;
        const Vec<double> m = (Vec<double>)(number - power);
        part(ratio, i) = (m - 1) / (m + 1), part(square, i) = part(ratio, i) * part(ratio, i);
        part(result, i) = (Vec<double>)_mm_cvtepi32_pd(_mm_shuffle_epi32(bits(power), 0x0D)) * 0x1.62e42fefa39efp-21;
    }
    const B series = polynomial(square, 2 / 13.0, 2 / 11.0, 2 / 9.0, 2 / 7.0, 2 / 5.0, 2 / 3.0, 2.0);
    for (int i = 0; i < parts; ++i) part(result, i) += part(series, i) * part(ratio, i);
    return result;
}

// What to tell the caller of elements that have no logarithm. The first row with such elements decides, and in it the
// last of them for floats, the first for integers.
class LogarithmWarning {
public:
    OvkResult result = ovkOk;

    template <class B> void notice(const B& x, Place place) {
        using T = typename BlockOf<B>::Element;
        if (result != ovkOk && place.y != row) return;
        T element[BlockOf<B>::count];
        storeBlock<T, BlockOf<B>::count>(element, x);
        for (int i = 0; i < place.count; ++i) {
            const std::ptrdiff_t column = place.first + i;
            const bool decides =
                result == ovkOk || (std::is_integral_v<T> ? column < this->column : column > this->column);
            if (element[i] <= 0 && decides) {
                row = place.y, this->column = column;
                result = element[i] == 0 ? ovkWarnLogOfZero : ovkWarnLogOfNegative;
            }
        }
    }

private:
    int row = 0;
    std::ptrdiff_t column = 0;
};

namespace detail {

template <class T> class ScaledLogarithm {
public:
    explicit ScaledLogarithm(int scaleFactor) : scale(std::ldexp(1.f, -std::clamp(scaleFactor, -20, 5))) {}

    Vec<T> operator()(Vec<T> x) const {
        const auto y = eachVector(logarithmOfNormal(convert<float>(x)), [&](auto v) { return v * scale; });
        const Vec<T> valid = (Vec<T>)(x > 0);
        return (convert<T>(y) & valid) | (std::numeric_limits<T>::min() & ~valid);
    }

private:
    float scale;
};

}  // namespace detail

// ln x times 2^-scaleFactor, of integers rounded and held within the type's range. What has no logarithm gives the
// lowest integer; of floats, 0 gives -infinity, and what is below it NaN.
template <class T> class Logarithm {
public:
    Logarithm(int scaleFactor, LogarithmWarning& warning)
        : logarithm(detail::ScaledLogarithm<T>(scaleFactor)), warning(warning) {}

    Vec<T> operator()(Vec<T> x, Place place) const {
        if (!allOf((Vec<T>)(x > 0))) [[unlikely]]
            warning.notice(x, place);
        return logarithm(x);
    }

private:
    ByTable<T, detail::ScaledLogarithm<T>> logarithm;
    LogarithmWarning& warning;
};

template <> class Logarithm<float> {
public:
    static constexpr int atOnce = 32;
    Logarithm(int, LogarithmWarning& warning) : warning(warning) {}

    template <class B> B operator()(const B& x, Place place) const {
        // Positive normal numbers have no sign, nor get one when the exponent goes up or down by one.
        constexpr uint64_t one = 0x00800000'00800000;
        if (!anySign(x, [](uint64_t pair) { return (pair - one) | (pair + one); })) [[likely]]
            return detail::logarithmOfNormal(x);
        warning.notice(x, place);
        return eachVector(x, detail::logarithmOfAny);
    }

private:
    LogarithmWarning& warning;
};

}  // namespace ovk
