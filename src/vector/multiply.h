// Multiplication of whole vectors, for every element type; withScale gives integer products a scale factor.
#pragma once

#include <functional>

#include "frame/rows.h"
#include "simd/convert.h"
#include "vector/memory.h"
#include "vector/scale.h"

namespace ovk {

// The exact products of two vectors, in two vectors of twice the width.
inline Parts<uint16_t, 16> product(Vec<uint8_t> a, Vec<uint8_t> b) {
    const auto x = convert<uint16_t>(a), y = convert<uint16_t>(b);
    return {part(x, 0) * part(y, 0), part(x, 1) * part(y, 1)};
}
inline Parts<uint32_t, 8> product(Vec<uint16_t> a, Vec<uint16_t> b) {
    const Vec<uint16_t> low = a * b, high = multiplyHigh(a, b);
    return {(Vec<uint32_t>)interleaveLow(low, high), (Vec<uint32_t>)interleaveHigh(low, high)};
}
inline Parts<int32_t, 8> product(Vec<int16_t> a, Vec<int16_t> b) {
    const Vec<int16_t> low = (Vec<int16_t>)((Vec<uint16_t>)a * (Vec<uint16_t>)b), high = multiplyHigh(a, b);
    return {(Vec<int32_t>)interleaveLow(low, high), (Vec<int32_t>)interleaveHigh(low, high)};
}

struct Multiply {
    static constexpr int neutral = 1;
    template <class V> static V saturated(V a, V b) { return a * b; }
    static Vec<uint8_t> saturated(Vec<uint8_t> a, Vec<uint8_t> b) { return convert<uint8_t>(product(a, b)); }
    static Vec<int16_t> saturated(Vec<int16_t> a, Vec<int16_t> b) { return convert<int16_t>(product(a, b)); }
    static Vec<uint16_t> saturated(Vec<uint16_t> a, Vec<uint16_t> b) {
        return a * b | (Vec<uint16_t>)(multiplyHigh(a, b) != 0);
    }
};

template <std::integral T, class Run> void withScale(int scaleFactor, Multiply op, Run run) {
    if (scaleFactor <= 0) return withScaleUp<T>(scaleFactor, op, run);
    if constexpr (std::is_same_v<T, uint16_t>) {  // the upper halves hold the result, the lower ones only round it
        if (scaleFactor == 16)
            return run([](Vec<T> a, Vec<T> b) {
                const Vec<T> high = multiplyHigh(a, b), odd = high & 1;
                return high - (Vec<T>)(addSat(a * b, odd + 0x7FFE) == 0xFFFF);
            });
        if (scaleFactor > 17) {
            const ScaleDown<T> scaled(std::min(scaleFactor - 16, 17));
            return run([=](Vec<T> a, Vec<T> b) { return scaled(multiplyHigh(a, b) | min(a * b, all<T>(1))); });
        }
    }
    using Product = std::remove_cvref_t<decltype(product(Vec<T>{}, Vec<T>{}).part[0][0])>;
    const int allZero = std::is_signed_v<T> ? 31 : 17;
    const ScaleDown<Product> scaled(std::min(scaleFactor, allZero));
    run([=](Vec<T> a, Vec<T> b) {
        const auto x = product(a, b);
        return narrowSat(Widened<T>{(Vec<Wide<T>>)scaled(part(x, 0)), (Vec<Wide<T>>)scaled(part(x, 1))});
    });
}

// The product of shares, for which the highest value of an integer type stands for 1: a * b / highest, rounded down. Of
// signed types, b is not below 0; longs are rounded towards 0.
inline Vec<uint8_t> multiplyShares(Vec<uint8_t> a, Vec<uint8_t> b) {
    const auto share = [](Vec<uint16_t> x) { return (Vec<int16_t>)multiplyHigh(x + 1, all<uint16_t>(257)); };
    const auto x = product(a, b);
    return narrowSat(Widened<uint8_t>{share(part(x, 0)), share(part(x, 1))});
}
inline Vec<int8_t> multiplyShares(Vec<int8_t> a, Vec<int8_t> b) {
    const auto share = [=](int16_t byte) {  // of the lower or the upper byte of each word, times 2^7
        const Vec<int16_t> x = (Vec<int16_t>)_mm_maddubs_epi16(bits((Vec<int16_t>)b & byte), bits(a));
        return (Vec<uint16_t>)(x + 1 + (x >> 7));
    };
    return (Vec<int8_t>)select(all<uint16_t>(0x00FF), share(0x00FF) >> 7, share(~0x00FF) << 1);
}
inline Vec<uint16_t> multiplyShares(Vec<uint16_t> a, Vec<uint16_t> b) {
    const Vec<uint16_t> high = multiplyHigh(a, b);
    return high - (Vec<uint16_t>)(addSat(high, a * b) == 65535);
}
template <class V> inline V multiplyShares(V a, V b) {
    using T = typename BlockOf<V>::Element;
    const auto share = [](auto x) {
        return (x + (x >> std::numeric_limits<T>::digits) + 1) >> std::numeric_limits<T>::digits;
    };
    if constexpr (sizeof(T) < 4) {
        const auto x = product(a, b);
        return narrowSat(Widened<T>{share(part(x, 0)), share(part(x, 1))});
    } else {
        const __m128i size = bits(magnitude(a));
        const auto even = share((Vec<uint64_t>)_mm_mul_epu32(size, bits(b)));
        const auto odd = share((Vec<uint64_t>)_mm_mul_epu32(_mm_srli_epi64(size, 32), _mm_srli_epi64(bits(b), 32)));
        const __m128i shares = bits(even | odd << 32);
        return (V)(std::is_signed_v<T> ? _mm_sign_epi32(shares, bits(a)) : shares);
    }
}
inline Vec<float> multiplyShares(Vec<float> a, Vec<float> b) { return a * b; }
struct MultiplyShares {
    template <class V> V operator()(V a, V b) const { return multiplyShares(a, b); }
};

// dst = src * value for a row of floats. 1 leaves every bit as it is, and 0 gives +0 for infinities and NaN too.
template <std::floating_point T> void multiplyByConstant(T* dst, std::ptrdiff_t len, const T* src, T value) {
    if (value == 1) move(dst, len, src);
    else if (value == 0) set(dst, len, T{0});
    else mapRow(dst, len, std::multiplies<>(), Row<T>{src}, PerChannel<T, 1>(value));
}

}  // namespace ovk
