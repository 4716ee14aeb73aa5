// Elements of different sizes side by side: a block holds n elements of T, in as many vectors as they fill. A
// conversion takes a block of n elements to a block of n elements of another type.
#pragma once

#include <utility>

#include "simd/partial.h"

namespace ovk {

template <class T, int n> struct Parts { Vec<T> part[n / lanes<T>]; };

// What an element is made of: itself, or for a complex one its two parts. A block of n complex elements is one of 2 n
// parts, side by side as they lie in memory.
template <class T> struct ScalarOf { using type = T; };
template <class T>
requires requires { T::re, T::im; }
struct ScalarOf<T> {
    using type = decltype(T::re);
};
template <class T> using Scalar = typename ScalarOf<T>::type;

// Where the elements fill a single vector, the block is that vector.
template <class T, int n>
using Block = std::conditional_t<n == lanes<T>, Vec<Scalar<T>>, Parts<Scalar<T>, n * sizeof(T) / sizeof(Scalar<T>)>>;

template <class T, int n> inline Vec<T>& part(Parts<T, n>& block, int i) { return block.part[i]; }
template <class T, int n> inline const Vec<T>& part(const Parts<T, n>& block, int i) { return block.part[i]; }
template <class V> inline V& part(V& vector, int) { return vector; }

template <class T, int n> inline Block<T, n> loadBlock(const T* p) {
    Block<T, n> block;
    for (int i = 0; i < n / lanes<T>; ++i) part(block, i) = load(reinterpret_cast<const Scalar<T>*>(p + i * lanes<T>));
    return block;
}
template <class T, int n> inline void storeBlock(T* p, const Block<T, n>& block) {
    for (int i = 0; i < n / lanes<T>; ++i) store(reinterpret_cast<Scalar<T>*>(p + i * lanes<T>), part(block, i));
}

// The same for a row of only `count` elements, fewer than n: the last of its pixels repeats behind them. Pixels of
// unknown size count as four elements, but in a single vector of floats as three: it has no room for one of four, and
// floats that met the constant of another channel could raise an exception. Blocks of several vectors come and go by a
// call, which all loops share.
template <class T, int n, int pixel> inline Block<T, n> makeShortBlock(const T* p, int count) {
    constexpr int unknown = std::is_same_v<T, float> && n == lanes<float> ? 3 : 4;
    constexpr int leastPixel = std::max(pixel, 1) * sizeof(T),
                  repeated = pixel ? leastPixel : std::min(unknown * leastPixel, 16);
    const ShortRow<leastPixel, repeated> row(p, count * sizeof(T));
    Block<T, n> block;
    [&]<int... i>(std::integer_sequence<int, i...>) {
        ((part(block, i) = (Vec<Scalar<T>>)row.template vector<i>()), ...);
    }
    (std::make_integer_sequence<int, n / lanes<T>>());
    return block;
}
template <class T, int n, int pixel> [[gnu::noinline]] Block<T, n> callForShortBlock(const T* p, int count) {
    return makeShortBlock<T, n, pixel>(p, count);
}
template <class T, int n, int pixel = 0> inline Block<T, n> loadShortBlock(const T* p, int count) {
    if (count < 1 || count >= n) __builtin_unreachable();
    if constexpr (n == lanes<T>) return makeShortBlock<T, n, pixel>(p, count);
    else return callForShortBlock<T, n, pixel>(p, count);
}

template <class S> [[gnu::noinline]] void storeShortVectors(S* p, int count, const Vec<S>* vectors) {
    for (; count > 0; p += lanes<S>, count -= lanes<S>) storeSome(p, count, *vectors++);
}
template <class T, int n> inline void storeShortBlock(T* p, int count, const Block<T, n>& block) {
    if (count < 1 || count >= n) __builtin_unreachable();
    using S = Scalar<T>;
    const int scalars = count * int(sizeof(T) / sizeof(S));
    if constexpr (n == lanes<T>) storeSome(reinterpret_cast<S*>(p), scalars, block);
    else storeShortVectors(reinterpret_cast<S*>(p), scalars, block.part);
}

// f of every vector of a block, or of the vectors at the same place in two.
template <class B, class F> inline B eachVector(B block, const F& f) {
    for (int i = 0; i < (int)(sizeof block / 16); ++i) part(block, i) = f(part(block, i));
    return block;
}
template <class A, class B, class F> inline A eachVector(A a, const B& b, const F& f) {
    for (int i = 0; i < (int)(sizeof a / 16); ++i) part(a, i) = f(part(a, i), part(b, i));
    return a;
}

// What elements of type T are weighed and summed in, where that is not done in integers.
template <class T> using RealOf = std::conditional_t<std::is_same_v<T, double>, double, float>;

// The next wider type, in which a sum, difference or small shift of two elements is exact.
template <class T> struct WideOf;
template <> struct WideOf<uint8_t> { using type = int16_t; };
template <> struct WideOf<int8_t> { using type = int16_t; };
template <> struct WideOf<uint16_t> { using type = int32_t; };
template <> struct WideOf<int16_t> { using type = int32_t; };
template <> struct WideOf<uint32_t> { using type = int64_t; };
template <> struct WideOf<int32_t> { using type = int64_t; };
template <> struct WideOf<float> { using type = double; };
template <class T> using Wide = typename WideOf<T>::type;
template <class T> struct Widened { Vec<Wide<T>> lo, hi; };

inline Widened<uint8_t> widen(Vec<uint8_t> v) {
    const __m128i zero = _mm_setzero_si128();
    return {(Vec<int16_t>)_mm_unpacklo_epi8(bits(v), zero), (Vec<int16_t>)_mm_unpackhi_epi8(bits(v), zero)};
}
inline Widened<int8_t> widen(Vec<int8_t> v) {
    const __m128i x = bits(v);
    return {(Vec<int16_t>)_mm_srai_epi16(_mm_unpacklo_epi8(x, x), 8),
            (Vec<int16_t>)_mm_srai_epi16(_mm_unpackhi_epi8(x, x), 8)};
}
inline Widened<uint16_t> widen(Vec<uint16_t> v) {
    const __m128i zero = _mm_setzero_si128();
    return {(Vec<int32_t>)_mm_unpacklo_epi16(bits(v), zero), (Vec<int32_t>)_mm_unpackhi_epi16(bits(v), zero)};
}
inline Widened<int16_t> widen(Vec<int16_t> v) {
    const __m128i x = bits(v);
    return {(Vec<int32_t>)_mm_srai_epi32(_mm_unpacklo_epi16(x, x), 16),
            (Vec<int32_t>)_mm_srai_epi32(_mm_unpackhi_epi16(x, x), 16)};
}
inline Widened<uint32_t> widen(Vec<uint32_t> v) {
    const __m128i zero = _mm_setzero_si128();
    return {(Vec<int64_t>)_mm_unpacklo_epi32(bits(v), zero), (Vec<int64_t>)_mm_unpackhi_epi32(bits(v), zero)};
}
inline Widened<int32_t> widen(Vec<int32_t> v) {
    const __m128i x = bits(v), sign = _mm_srai_epi32(x, 31);
    return {(Vec<int64_t>)_mm_unpacklo_epi32(x, sign), (Vec<int64_t>)_mm_unpackhi_epi32(x, sign)};
}
inline Widened<float> widen(Vec<float> v) {
    return {(Vec<double>)_mm_cvtps_pd((__m128)v), (Vec<double>)_mm_cvtps_pd(_mm_movehl_ps((__m128)v, (__m128)v))};
}

// Back to the narrow type, held within its range.
inline Vec<uint8_t> narrowSat(Widened<uint8_t> w) { return (Vec<uint8_t>)_mm_packus_epi16(bits(w.lo), bits(w.hi)); }
inline Vec<int8_t> narrowSat(Widened<int8_t> w) { return (Vec<int8_t>)_mm_packs_epi16(bits(w.lo), bits(w.hi)); }
inline Vec<int16_t> narrowSat(Widened<int16_t> w) { return (Vec<int16_t>)_mm_packs_epi32(bits(w.lo), bits(w.hi)); }
// For elements above -2^31 + 32767: 65535 at most, 0 at least, by way of the signed range.
inline Vec<uint16_t> narrowSat(Widened<uint16_t> w) {
    const Vec<int32_t> half = all<int32_t>(32768);
    return (Vec<uint16_t>)_mm_packs_epi32(bits(w.lo - half), bits(w.hi - half)) ^ all<uint16_t>(0x8000);
}
inline Vec<int32_t> narrowSat(Widened<int32_t> w) {
    const __m128 lo = (__m128)w.lo, hi = (__m128)w.hi;
    const Vec<int32_t> low = (Vec<int32_t>)_mm_shuffle_ps(lo, hi, 0x88),
                       high = (Vec<int32_t>)_mm_shuffle_ps(lo, hi, 0xDD);
    const Vec<int32_t> fits = high == low >> 31;
    return (low & fits) | (((high >> 31) ^ INT32_MAX) & ~fits);
}

}  // namespace ovk
