// The exponential.
#pragma once

#include <algorithm>
#include <array>
#include <bit>
#include <cmath>
#include <limits>

#include "simd/convert.h"
#include "vector/polynomial.h"

namespace ovk {

namespace detail {

// 2^(j / 128) for j from 0 to 127, less j in the bits where the scale below already holds it.
inline constexpr auto fractionsOfPower = [] {
    std::array<float, 128> table;
    double power = 1;
    for (uint32_t j = 0; j < 128; ++j, power *= 1.0054299011128027)
        table[j] = std::bit_cast<float>(std::bit_cast<uint32_t>((float)power) - (j << 16));
    return table;
}();

// e^x = e^r * 2^(n / 128), for the whole number n that brings r nearest to 0. For results that are normal numbers. By
// way of half the power of 2, the highest of them are reached too, and infinity, but not the lowest.
template <bool byHalf = false, class B> inline B exponentialOfNormal(const B& x) {
    constexpr int parts = sizeof(B) / 16;
    B r, power;
    for (int i = 0; i < parts; ++i) {
        constexpr float shift = 0x1.6p23f - 128 * byHalf;
        const Vec<float> shifted = part(x, i) * 184.664963f + shift;  // has n in its lowest bits
        const Vec<float> n = shifted - shift;
        part(r, i) = part(x, i) - n * 0x1.63p-8f - n * -0x1.bd0106p-20f;
        const Vec<uint64_t> pairs = (Vec<uint64_t>)shifted;
        const auto fraction = [](uint64_t n) { return fractionsOfPower[n % 128]; };
        const Vec<float> fractions = {fraction(pairs[0]), fraction(pairs[0] >> 32), fraction(pairs[1]),
                                      fraction(pairs[1] >> 32)};
        part(power, i) = (Vec<float>)(((Vec<uint32_t>)shifted << 16) + (Vec<uint32_t>)fractions);
    }
    constexpr float factor = byHalf ? 2 : 1;
    B result = polynomial(r, factor / 2, factor, factor);
    for (int i = 0; i < parts; ++i) part(result, i) *= part(power, i);
    return result;
}

// For a result that is subnormal or next to it.
inline float exponentialOfLow(float x) {
    const double y = x * 1.4426950408889634, shifted = y + 0x1.8p52, f = y - (shifted - 0x1.8p52), f2 = f * f;
    const double odd =
        ((0.0013399931218481776 * f2 + 0.05550328776967639) * f2 + 0.6931472057372665) * f + 1.0000000005541663;
    const double even = ((0.00015345812020122585 * f2 + 0.009618488957047724) * f2 + 0.24022646890634758) * f2;
    return (float)((even + odd) * std::bit_cast<double>((std::bit_cast<uint64_t>(shifted) + 1023) << 52));
}

// For x above -86; the first x that gives infinity stands for all higher ones.
template <class B> inline B exponentialOfUsual(const B& x) {
    return exponentialOfNormal<true>(eachVector(x, [](Vec<float> v) { return min(v, all(88.7228394f)); }));
}

[[gnu::always_inline]] inline Vec<float> exponentialOfAny(Vec<float> x) {
    x = asWritten(x);  // keeps what this has in common with the quick way from being computed before the choice
    Vec<float> result = x > 0 ? exponentialOfUsual(x) : exponentialOfNormal(x);
    for (int i = 0; i < 4; ++i)
        if (x[i] > -103.972084f && x[i] <= -87.3365479f) result[i] = exponentialOfLow(x[i]);
    return x <= -103.972084f ? Vec<float>{} : x == x ? result : x + x;
}

}  // namespace detail

// e^x times 2^-scaleFactor, of integers rounded with halves upwards and held within the type's range.
template <class T> class Exponential {
public:
    explicit Exponential(int scaleFactor) {
        // Between the last x that gives 0 and the first that saturates lie fewer than 14 others. What goes beyond the
        // range of double on the way saturates.
        const int first = (int)std::clamp(std::floor((scaleFactor - 1.0) * M_LN2) - 1, -712.0, 695.0);
        const double scale = std::exp2(-(double)scaleFactor);
        const int highest = std::numeric_limits<T>::max();
        for (int i = 0; i < 16; ++i) {
            const double y = std::exp(first + i) * scale;
            const int result = y < highest ? (int)(y + 0.5) : highest;
            low[i] = (uint8_t)result, high[i] = (uint8_t)(result >> 8);
        }
        up = all((T)std::clamp(-first, 0, highest)), down = all((T)std::clamp(first, 0, highest));
    }

    Vec<T> operator()(Vec<T> x) const {
        const Vec<T> place = min(max(subSat(addSat(x, up), down), Vec<T>{}), all<T>(15));
        if constexpr (sizeof(T) == 1) return shuffleBytes(low, bits(place));
        else
            return (Vec<T>)(shuffleBytes(low, bits(place | (T)0x8000)) |
                            shuffleBytes(high, bits(place << 8 | (T)0x80)));
    }

private:
    Vec<uint8_t> low, high;  // bytes of the results from `first` on
    Vec<T> up, down;
};

template <> class Exponential<float> {
public:
    static constexpr int atOnce = 12;
    explicit Exponential(int = 0) {}

    template <class B> B operator()(const B& x) const {
        Vec<int32_t> isUsual = all(-1);
        for (int i = 0; i < (int)sizeof(B) / 16; ++i) isUsual &= part(x, i) > -86.f;
        if (allOf(isUsual)) [[likely]]
            return detail::exponentialOfUsual(x);
        return eachVector(x, detail::exponentialOfAny);
    }
};

}  // namespace ovk
