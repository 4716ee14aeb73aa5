// Blocks of one element type made into blocks of another: convert<float>(block).
#pragma once

#include <algorithm>
#include <limits>

#include "simd/block.h"

namespace ovk {

// The element type of a block, and how many elements it holds.
template <class B> struct BlockOf {
    using Element = std::remove_cvref_t<decltype(std::declval<B>()[0])>;
    static constexpr int count = lanes<Element>;
};
template <class T, int n> struct BlockOf<Parts<T, n>> {
    using Element = T;
    static constexpr int count = n;
};

template <class T> inline constexpr T highest = std::numeric_limits<T>::max();

namespace detail {

// Single steps: between types of one size,
template <class To, class From> inline Vec<To> change(Vec<From> v) {
    if constexpr (std::is_same_v<To, float>) return (Vec<To>)_mm_cvtepi32_ps(bits(v));
    else if constexpr (std::is_same_v<From, float>)  // the bits of the last float before 2^31
        return (Vec<To>)_mm_cvtps_epi32((__m128)v) ^ ((Vec<To>)v > 0x4EFFFFFF);
    else if constexpr (std::is_signed_v<From>) return (Vec<To>)(v & (Vec<From>)(v > 0));
    else return (Vec<To>)min(v, all<From>(highest<To>));
}

// to the next wider type,
template <class To, class From> inline auto toWider(Vec<From> v) {
    if constexpr (std::is_same_v<To, double> && std::is_same_v<From, int32_t>) {
        return Widened<float>{(Vec<double>)_mm_cvtepi32_pd(bits(v)),
                              (Vec<double>)_mm_cvtepi32_pd(_mm_unpackhi_epi64(bits(v), bits(v)))};
    } else if constexpr (std::is_same_v<To, double> && std::is_same_v<From, uint32_t>) {
        const __m128i exponent = _mm_set1_epi32(0x43300000);  // makes them the lowest bits of 2^52 + x
        return Widened<float>{(Vec<double>)_mm_unpacklo_epi32(bits(v), exponent) - 0x1p52,
                              (Vec<double>)_mm_unpackhi_epi32(bits(v), exponent) - 0x1p52};
    } else {
        return widen(v);
    }
}

// and to the next narrower type, from two vectors.
template <class To, class From> inline Vec<To> toNarrower(Vec<From> lo, Vec<From> hi) {
    const Vec<From> limit = all<From>(highest<To>);
    if constexpr (std::is_same_v<To, float>) {
        return (Vec<To>)_mm_movelh_ps(_mm_cvtpd_ps((__m128d)lo), _mm_cvtpd_ps((__m128d)hi));
    } else if constexpr (std::is_same_v<From, double> && std::is_signed_v<To>) {
        return (Vec<To>)_mm_unpacklo_epi64(_mm_cvtpd_epi32((__m128d)min(lo, limit)),
                                           _mm_cvtpd_epi32((__m128d)min(hi, limit)));
    } else if constexpr (std::is_same_v<From, double>) {  // the lowest bits of 2^52 + x
        lo = max(min(lo, limit), Vec<From>{}) + 0x1p52, hi = max(min(hi, limit), Vec<From>{}) + 0x1p52;
        return (Vec<To>)_mm_shuffle_ps((__m128)lo, (__m128)hi, 0x88);
    } else {
        // What the instructions would take for a number of the other sign.
        if constexpr (std::is_same_v<From, uint16_t>) lo = min(lo, limit), hi = min(hi, limit);
        if constexpr (std::is_same_v<To, uint16_t>) lo &= ~(lo >> 31), hi &= ~(hi >> 31);
        return narrowSat(Widened<To>{(Vec<Wide<To>>)lo, (Vec<Wide<To>>)hi});
    }
}

// The type to which the first step on the way from From to To leads.
template <class To, class From> constexpr auto next() {
    constexpr bool integers = std::is_integral_v<From> && std::is_integral_v<To>;
    constexpr int from = sizeof(From), to = sizeof(To);
    if constexpr (!integers && (from < 4 || to < 4)) return int32_t{};
    else if constexpr (!integers && from == to && (std::is_unsigned_v<From> || std::is_unsigned_v<To>)) return double{};
    else if constexpr (integers && to > from && std::is_signed_v<From> && std::is_unsigned_v<To>)
        return std::make_unsigned_t<From>{};
    else if constexpr (to < 4 && std::is_same_v<From, uint32_t>) return int32_t{};
    else if constexpr (to == 4 && from == 1) return std::conditional_t<std::is_signed_v<From>, int16_t, uint16_t>{};
    else if constexpr (to == 1 && from == 4) return int16_t{};
    else return To{};
}

}  // namespace detail

// Floats to 32s as the processor does it: NaN and what is beyond the range give -2^31, and raise its invalid flag.
template <class B> inline auto toIntegers(const B& block) {
    constexpr int n = BlockOf<B>::count;
    Block<int32_t, n> out;
    for (int i = 0; i < n / 4; ++i) part(out, i) = (Vec<int32_t>)_mm_cvtps_epi32((__m128)part(block, i));
    return out;
}

// The same toward zero, from floats and doubles, whatever the processor's rounding mode.
template <class B> inline auto cutOff(const B& block) {
    constexpr int n = BlockOf<B>::count;
    Block<int32_t, n> out;
    for (int i = 0; i < n / 4; ++i) {
        if constexpr (sizeof(typename BlockOf<B>::Element) == 4) {
            part(out, i) = (Vec<int32_t>)_mm_cvttps_epi32((__m128)part(block, i));
        } else {
            part(out, i) = (Vec<int32_t>)_mm_unpacklo_epi64(_mm_cvttpd_epi32((__m128d)part(block, 2 * i)),
                                                            _mm_cvttpd_epi32((__m128d)part(block, 2 * i + 1)));
        }
    }
    return out;
}

// Wider types take every value exactly, but float the nearest to a 32-bit integer. Integers are held within their
// range, which begins at 0 where the result has no sign. From floats to integers the processor's rounding mode decides,
// and NaN gives the highest value; only from float to 32s it gives the lowest where its sign is set.
template <class To, class B> inline auto convert(const B& block) {
    using From = typename BlockOf<B>::Element;
    using Next = decltype(detail::next<To, From>());
    constexpr int n = BlockOf<B>::count;
    if constexpr (std::is_same_v<To, From>) {
        return block;
    } else if constexpr (std::is_same_v<From, float> && sizeof(To) < 4) {
        const auto limited = eachVector(block, [](auto v) { return min(v, all<float>(highest<To>)); });
        return convert<To>(toIntegers(limited));  // what is too low is held by the next step
    } else if constexpr (!std::is_same_v<Next, To>) {
        return convert<To>(convert<Next>(block));
    } else {
        Block<To, n> out;
        for (int i = 0; i < n / std::max(lanes<From>, lanes<To>); ++i) {
            if constexpr (sizeof(To) == sizeof(From)) {
                part(out, i) = detail::change<To, From>(part(block, i));
            } else if constexpr (sizeof(To) > sizeof(From)) {
                const auto wide = detail::toWider<To, From>(part(block, i));
                part(out, 2 * i) = (Vec<To>)wide.lo, part(out, 2 * i + 1) = (Vec<To>)wide.hi;
            } else {
                part(out, i) = detail::toNarrower<To, From>(part(block, 2 * i), part(block, 2 * i + 1));
            }
        }
        return out;
    }
}

}  // namespace ovk
