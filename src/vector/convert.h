// Rows of one element type made into rows of another, and the rules by which a result becomes an integer.
#pragma once

#include <algorithm>
#include <cmath>

#include "frame/rounding.h"
#include "frame/rows.h"
#include "simd/convert.h"

namespace ovk {

// Conversion as an operation. Unlike a lambda it is one type, so that all who use it share their loops.
template <class To> struct Converted {
    auto operator()(const auto& x) const { return convert<To>(x); }
};

// Every rounding but toward zero and half to even stands for half away from zero.
inline bool isHalfAway(OvkRounding rounding) {
    return rounding != ovkRoundTowardZero && rounding != ovkRoundNearestEven;
}

// The processor's mode in which floats are converted. Halves go away from zero when addHalf comes before a conversion
// toward zero: in that mode its sum is cut off too, so that it reaches the next integer only from the half on.
inline RoundingMode::Field modeFor(OvkRounding rounding) {
    return rounding == ovkRoundNearestEven ? RoundingMode::nearestEven : RoundingMode::towardZero;
}
template <class To, class V> inline V addHalf(V v) {
    const V half = V{} + 0.5f;
    if constexpr (std::is_unsigned_v<To>) return v + half;  // what is below 0 ends there
    else return v + (V)(bits(half) | (bits(v) & bits(-V{})));
}

template <class V> inline V zeroForNaN(V v) { return onlyWhere(v == v, v); }

// The functions of whole blocks that make floats integers of type To. The quick one is right where none of them is NaN
// or beyond 32 bits.
template <class To, bool halfAway, bool nanIsZero> struct Rounded {
    auto operator()(const auto& block) const {
        return convert<To>(eachVector(block, [](auto v) {
            if constexpr (nanIsZero) v = zeroForNaN(v);
            if constexpr (halfAway) v = addHalf<To>(v);
            return v;
        }));
    }
};
template <class To, bool halfAway> struct QuicklyRounded {
    auto operator()(const auto& block) const {
        const auto integers = toIntegers(eachVector(block, [](auto v) {
            if constexpr (halfAway) v = addHalf<To>(v);
            return std::is_same_v<To, uint16_t> ? max(decltype(v){}, v) : v;  // for narrowSat; NaN stays NaN
        }));
        if constexpr (std::is_same_v<To, uint16_t>) return narrowSat(Widened<To>{part(integers, 0), part(integers, 1)});
        else return convert<To>(integers);
    }
};

// Hands `run` the function that makes numbers of type Number integers. Few images hold floats for which the quick one
// is wrong, and the processor tells of them unasked: then `run` is called once more, with the other. Where the integers
// take the place of the floats, there is no second time.
template <class To, class Number, bool halfAway, bool nanIsZero, class Run>
void withRounding(const RoundingMode& mode, const Run& run, bool inPlace = false) {
    if constexpr (std::is_same_v<Number, float>)
        if (!inPlace && !mode.findsInvalid([&] { run(QuicklyRounded<To, halfAway>{}); })) return;
    run(Rounded<To, halfAway, nanIsZero>{});
}

// The floating-point type in which x * 2^-n is exact as long as it matters: above 0 and within the range of To.
template <class To, class From>
using ExactProduct =
    std::conditional_t<sizeof(From) < 4 || (std::is_same_v<From, float> && !std::is_same_v<To, uint32_t>), float,
                       double>;

// Hands `run` the function of whole blocks that gives x * 2^-scaleFactor as an integer of type To, rounded and held
// within its range. NaN gives the highest value where halves go away from zero, else 0; but to 16u always 0, and to 32u
// always the highest.
template <class To, class From, class Run>
void withScaledConversion(OvkRounding rounding, int scaleFactor, const Run& run, bool inPlace = false) {
    if constexpr (std::is_integral_v<From>)
        if (scaleFactor == 0) return run(Converted<To>{});
    // From 32s to 16s, halves to even, the largest factor is 31: of what is above 2^30, 1 is left under every other.
    if (std::is_same_v<From, int32_t> && std::is_same_v<To, int16_t> && rounding == ovkRoundNearestEven)
        scaleFactor = std::min(scaleFactor, 31);

    const RoundingMode mode(modeFor(rounding));
    using Number = ExactProduct<To, From>;
    constexpr int limit = std::numeric_limits<Number>::max_exponent;  // beyond, 2^-n is 0 or infinite
    const Vec<Number> factor = all(std::ldexp(Number{1}, -std::clamp(scaleFactor, 1 - limit, limit + 20)));
    const auto runScaled = [&](auto rounded) {
        run([=](const auto& x) {
            return rounded(eachVector(convert<Number>(x), [=](Vec<Number> v) { return v * factor; }));
        });
    };
    constexpr bool nanIsZero = std::is_floating_point_v<From> && !std::is_same_v<To, uint32_t>;
    constexpr bool nanIsZeroHalfAway = std::is_same_v<To, uint16_t>;
    if (isHalfAway(rounding)) withRounding<To, Number, true, nanIsZeroHalfAway>(mode, runScaled, inPlace);
    else withRounding<To, Number, false, nanIsZero>(mode, runScaled, inPlace);
}

// dst[i] = src[i], and the same with a scale factor. Source and destination may be one row of elements of one size.
template <class From, class To> void convertRow(To* dst, std::ptrdiff_t len, const From* src) {
    mapRow(dst, len, Converted<To>{}, Row<From>{src});
}
template <class From, class To>
void convertRow(To* dst, std::ptrdiff_t len, const From* src, OvkRounding rounding, int scaleFactor) {
    constexpr bool inPlace = true;
    withScaledConversion<To, From>(
        rounding, scaleFactor, [&](const auto& op) { mapRow(dst, len, op, Row<From>{src}); }, inPlace);
}

}  // namespace ovk
