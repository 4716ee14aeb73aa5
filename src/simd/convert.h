// Blocks of one element type made into blocks of another: convert<float>(block).
#pragma once

#include <limits>

#include "block.h"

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

namespace steps {

// Floats within the range of T, NaN at its upper end.
template <class T> inline Vec<float> limit(Vec<float> v) {
    return max(min(v, all<float>(std::numeric_limits<T>::max())), all<float>(std::numeric_limits<T>::min()));
}

inline Vec<int32_t> toInt(Vec<float> v) { return (Vec<int32_t>)_mm_cvtps_epi32((__m128)v); }
inline Vec<float> toFloat(Vec<int32_t> v) { return (Vec<float>)_mm_cvtepi32_ps(bits(v)); }

}  // namespace steps

// Wider types take every value exactly, but float the nearest to a 32s value. Narrower integers are held within their
// range. From float to 8- and 16-bit integers the processor's rounding mode decides, and NaN gives the highest value.
template <class To, class B> inline auto convert(const B& block) {
    using From = typename BlockOf<B>::Element;
    constexpr int n = BlockOf<B>::count;
    Block<To, n> out;
    if constexpr (std::is_same_v<To, From>) {
        return block;
    } else if constexpr (std::is_same_v<From, int32_t> && std::is_same_v<To, float>) {
        for (int i = 0; i < n / 4; ++i) part(out, i) = steps::toFloat(part(block, i));
        return out;
    } else if constexpr (std::is_same_v<From, float> && std::is_integral_v<To>) {
        static_assert(sizeof(To) <= 2, "the range of wider integers has no end in float");
        Block<int32_t, n> whole;
        for (int i = 0; i < n / 4; ++i) part(whole, i) = steps::toInt(steps::limit<To>(part(block, i)));
        return convert<To>(whole);
    } else if constexpr (std::is_same_v<From, int32_t> && std::is_same_v<To, double>) {
        for (int i = 0; i < n / 4; ++i) {
            const __m128i whole = bits(part(block, i));
            part(out, 2 * i) = (Vec<double>)_mm_cvtepi32_pd(whole);
            part(out, 2 * i + 1) = (Vec<double>)_mm_cvtepi32_pd(_mm_unpackhi_epi64(whole, whole));
        }
        return out;
    } else if constexpr (std::is_integral_v<From> && std::is_floating_point_v<To>) {
        return convert<To>(convert<int32_t>(block));
    } else if constexpr (sizeof(To) > 2 * sizeof(From)) {
        return convert<To>(convert<Wide<From>>(block));
    } else if constexpr (sizeof(To) >
                         sizeof(From)) {  // by one size; an unsigned element is the same 16 bits as 16u and 16s
        for (int i = 0; i < n / lanes<From>; ++i) {
            const Widened<From> wide = widen(part(block, i));
            part(out, 2 * i) = (Vec<To>)wide.lo, part(out, 2 * i + 1) = (Vec<To>)wide.hi;
        }
        return out;
    } else if constexpr (sizeof(From) == 4 && sizeof(To) == 1) {
        return convert<To>(convert<int16_t>(block));
    } else {
        static_assert(sizeof(To) < sizeof(From), "not a conversion between integers of one size");
        for (int i = 0; i < n / lanes<To>; ++i) {
            auto lo = part(block, 2 * i), hi = part(block, 2 * i + 1);
            // What the instructions would take for a number of the other sign.
            if constexpr (std::is_same_v<From, uint16_t>)
                lo = min(lo, all<From>(std::numeric_limits<To>::max())),
                hi = min(hi, all<From>(std::numeric_limits<To>::max()));
            if constexpr (std::is_same_v<From, int32_t> && std::is_same_v<To, uint16_t>)
                lo &= ~(lo >> 31), hi &= ~(hi >> 31);
            part(out, i) = narrowSat(Widened<To>{(Vec<Wide<To>>)lo, (Vec<Wide<To>>)hi});
        }
        return out;
    }
}

}  // namespace ovk
