// Vectors of 16 bytes. The compiler's vector types give + - * / & | ^ ~ < == ?: and shifts by a constant for every
// element type; this file adds what has an instruction but no operator, under one name for every element type.
#pragma once

#include <tmmintrin.h>

#include <cstddef>
#include <cstdint>
#include <cstring>
#include <type_traits>

namespace ovk {

template <class T> struct VecOf { typedef T type __attribute__((vector_size(16))); };
template <class T> using Vec = typename VecOf<T>::type;
template <class T> inline constexpr int lanes = 16 / sizeof(T);

// The unsigned integer of so many bytes, and the signed one of the size of T: comparisons give vectors of it.
template <int bytes>
using ElementOf =
    std::conditional_t<bytes == 1, uint8_t,
                       std::conditional_t<bytes == 2, uint16_t, std::conditional_t<bytes == 4, uint32_t, uint64_t>>>;
template <class T> using Bits = std::make_signed_t<ElementOf<sizeof(T)>>;

template <class T> inline Vec<T> load(const T* p) {
#if __GNUC__ == 14  // a copy would be a 128-bit integer, which that version moves through general registers
    return (Vec<T>)_mm_loadu_si128(reinterpret_cast<const __m128i*>(p));
#else
    Vec<T> v;
    std::memcpy(&v, p, sizeof v);
    return v;
#endif
}
template <class T> inline void store(T* p, Vec<T> v) { std::memcpy(p, &v, sizeof v); }
template <class T> inline Vec<T> all(T x) { return x - Vec<T>{}; }  // -0 + 0 would be +0

// A value that the compiler has to compute as it is written. It would turn a - c * b into a + -c * b, for one, which
// rounds the other way under a directed rounding mode.
template <class V> inline V asWritten(V v) {
    asm("" : "+x"(v));
    return v;
}

// An address or a number that the compiler has to keep in one general register. Of an address it would keep one for
// every row, tap or point that is reached from there, far more than it has registers.
template <class T> inline T inRegister(T x) {
    asm("" : "+r"(x));
    return x;
}

// A large function or lambda that a [[gnu::flatten]] loop reaches through other calls. g++ inlines all the way down,
// clang only what the loop calls itself: the rest would get its vectors through memory, and its constants at run time.
// g++ is told nothing, since its flatten stops at a function that is always inlined.
#ifdef __clang__
#define FLATTENED __attribute__((always_inline))
#else
#define FLATTENED
#endif

// The 128 bits of a vector, as the instructions take them.
template <class V> inline __m128i bits(V v) { return (__m128i)v; }

// Ones in the elements where a and b are equal; those of 8 bytes are so in both halves.
template <class V> inline V equal(V a, V b) { return (V)(a == b); }
inline Vec<uint64_t> equal(Vec<uint64_t> a, Vec<uint64_t> b) {
    const __m128i halves = _mm_cmpeq_epi32(bits(a), bits(b));
    return (Vec<uint64_t>)(halves & _mm_shuffle_epi32(halves, 0xB1));
}

// Bit by bit, a where the mask has ones and b where it has zeros.
template <class V> inline V select(V mask, V a, V b) { return (V)((bits(a) & bits(mask)) | (bits(b) & ~bits(mask))); }
// The same with zeros for b. The mask may be what a comparison gives.
template <class Mask, class V> inline V onlyWhere(Mask mask, V a) { return (V)(bits(a) & bits(mask)); }

// a + b and a - b, held within the element's range; floats are not held.
inline Vec<uint8_t> addSat(Vec<uint8_t> a, Vec<uint8_t> b) { return (Vec<uint8_t>)_mm_adds_epu8(bits(a), bits(b)); }
inline Vec<int8_t> addSat(Vec<int8_t> a, Vec<int8_t> b) { return (Vec<int8_t>)_mm_adds_epi8(bits(a), bits(b)); }
inline Vec<uint16_t> addSat(Vec<uint16_t> a, Vec<uint16_t> b) {
    return (Vec<uint16_t>)_mm_adds_epu16(bits(a), bits(b));
}
inline Vec<int16_t> addSat(Vec<int16_t> a, Vec<int16_t> b) { return (Vec<int16_t>)_mm_adds_epi16(bits(a), bits(b)); }
inline Vec<uint32_t> addSat(Vec<uint32_t> a, Vec<uint32_t> b) { return (a + b) | (Vec<uint32_t>)(a + b < a); }
// A sum overflows where its sign differs from that of both operands, a difference where the operands differ in sign and
// it has not that of the first.
inline Vec<int32_t> addSat(Vec<int32_t> a, Vec<int32_t> b) {
    const Vec<int32_t> sum = (Vec<int32_t>)((Vec<uint32_t>)a + (Vec<uint32_t>)b);
    const Vec<int32_t> overflow = ((sum ^ a) & (sum ^ b)) >> 31;
    return (sum & ~overflow) | (((a >> 31) ^ INT32_MAX) & overflow);
}
inline Vec<float> addSat(Vec<float> a, Vec<float> b) { return a + b; }
inline Vec<uint8_t> subSat(Vec<uint8_t> a, Vec<uint8_t> b) { return (Vec<uint8_t>)_mm_subs_epu8(bits(a), bits(b)); }
inline Vec<uint16_t> subSat(Vec<uint16_t> a, Vec<uint16_t> b) {
    return (Vec<uint16_t>)_mm_subs_epu16(bits(a), bits(b));
}
inline Vec<int16_t> subSat(Vec<int16_t> a, Vec<int16_t> b) { return (Vec<int16_t>)_mm_subs_epi16(bits(a), bits(b)); }
inline Vec<int32_t> subSat(Vec<int32_t> a, Vec<int32_t> b) {
    const Vec<int32_t> difference = (Vec<int32_t>)((Vec<uint32_t>)a - (Vec<uint32_t>)b);
    const Vec<int32_t> overflow = ((a ^ b) & (difference ^ a)) >> 31;
    return (difference & ~overflow) | (((a >> 31) ^ INT32_MAX) & overflow);
}
inline Vec<float> subSat(Vec<float> a, Vec<float> b) { return a - b; }

// (a + b) / 2 of integers without overflow, halves upwards.
template <class V> inline V meanUp(V a, V b) { return (a | b) - ((a ^ b) >> 1); }
inline Vec<uint8_t> meanUp(Vec<uint8_t> a, Vec<uint8_t> b) { return (Vec<uint8_t>)_mm_avg_epu8(bits(a), bits(b)); }
inline Vec<uint16_t> meanUp(Vec<uint16_t> a, Vec<uint16_t> b) { return (Vec<uint16_t>)_mm_avg_epu16(bits(a), bits(b)); }

// The upper halves of the exact products.
inline Vec<int16_t> multiplyHigh(Vec<int16_t> a, Vec<int16_t> b) {
    return (Vec<int16_t>)_mm_mulhi_epi16(bits(a), bits(b));
}
inline Vec<uint16_t> multiplyHigh(Vec<uint16_t> a, Vec<uint16_t> b) {
    return (Vec<uint16_t>)_mm_mulhi_epu16(bits(a), bits(b));
}

// a[0] * b[0] + a[1] * b[1], and so on for every pair. Only four times -32768 wraps around.
inline Vec<int32_t> multiplyPairs(Vec<int16_t> a, Vec<int16_t> b) {
    return (Vec<int32_t>)_mm_madd_epi16(bits(a), bits(b));
}
// The same for bytes, held within 16 bits.
inline Vec<int16_t> multiplyPairs(Vec<uint8_t> a, Vec<int8_t> b) {
    return (Vec<int16_t>)_mm_maddubs_epi16(bits(a), bits(b));
}
// a[0] + a[1], a[2] + a[3] and so on, then the same of b.
inline Vec<int16_t> addPairs(Vec<int16_t> a, Vec<int16_t> b) { return (Vec<int16_t>)_mm_hadd_epi16(bits(a), bits(b)); }
inline Vec<int32_t> addPairs(Vec<int32_t> a, Vec<int32_t> b) { return (Vec<int32_t>)_mm_hadd_epi32(bits(a), bits(b)); }

// a * b / 2^15, halves upwards.
inline Vec<int16_t> multiplyFractions(Vec<int16_t> a, Vec<int16_t> b) {
    return (Vec<int16_t>)_mm_mulhrs_epi16(bits(a), bits(b));
}

// The smaller and the larger element. Of floats, b where either is NaN or both are zero, as the instructions have it.
template <class V> inline V min(V a, V b) { return a < b ? a : b; }
template <class V> inline V max(V a, V b) { return a > b ? a : b; }
inline Vec<uint8_t> min(Vec<uint8_t> a, Vec<uint8_t> b) { return (Vec<uint8_t>)_mm_min_epu8(bits(a), bits(b)); }
inline Vec<uint8_t> max(Vec<uint8_t> a, Vec<uint8_t> b) { return (Vec<uint8_t>)_mm_max_epu8(bits(a), bits(b)); }
inline Vec<int16_t> min(Vec<int16_t> a, Vec<int16_t> b) { return (Vec<int16_t>)_mm_min_epi16(bits(a), bits(b)); }
inline Vec<int16_t> max(Vec<int16_t> a, Vec<int16_t> b) { return (Vec<int16_t>)_mm_max_epi16(bits(a), bits(b)); }
inline Vec<uint16_t> min(Vec<uint16_t> a, Vec<uint16_t> b) { return a - subSat(a, b); }
inline Vec<uint16_t> max(Vec<uint16_t> a, Vec<uint16_t> b) { return b + subSat(a, b); }
inline Vec<float> min(Vec<float> a, Vec<float> b) { return (Vec<float>)_mm_min_ps((__m128)a, (__m128)b); }
inline Vec<float> max(Vec<float> a, Vec<float> b) { return (Vec<float>)_mm_max_ps((__m128)a, (__m128)b); }
inline Vec<double> min(Vec<double> a, Vec<double> b) { return (Vec<double>)_mm_min_pd((__m128d)a, (__m128d)b); }
inline Vec<double> max(Vec<double> a, Vec<double> b) { return (Vec<double>)_mm_max_pd((__m128d)a, (__m128d)b); }

// |x|, exactly: of signed integers as unsigned ones.
inline Vec<uint8_t> magnitude(Vec<uint8_t> x) { return x; }
inline Vec<uint16_t> magnitude(Vec<uint16_t> x) { return x; }
inline Vec<uint32_t> magnitude(Vec<uint32_t> x) { return x; }
inline Vec<uint16_t> magnitude(Vec<int16_t> x) { return (Vec<uint16_t>)_mm_abs_epi16(bits(x)); }
inline Vec<uint32_t> magnitude(Vec<int32_t> x) { return (Vec<uint32_t>)_mm_abs_epi32(bits(x)); }
inline Vec<float> magnitude(Vec<float> x) { return (Vec<float>)(bits(x) & _mm_set1_epi32(INT32_MAX)); }
inline Vec<double> magnitude(Vec<double> x) { return (Vec<double>)(bits(x) & _mm_set1_epi64x(INT64_MAX)); }

// |a - b| of integers without a sign.
template <class V> inline V absoluteDifference(V a, V b) { return subSat(a, b) | subSat(b, a); }

// A comparison gives a vector of ones and zeros in whole elements; these bring it to a decision. One bit for each byte.
template <class V> inline int byteMask(V v) { return _mm_movemask_epi8(bits(v)); }
template <class V> inline bool anyOf(V mask) { return byteMask(mask) != 0; }
template <class V> inline bool allOf(V mask) { return byteMask(mask) == 0xFFFF; }

// The elements in the lanes `from`, where those of b are counted on from those of a.
template <int... from, class V> inline V shuffle(V a, V b) {
    static_assert(sizeof...(from) == sizeof a / sizeof a[0]);
#if __has_builtin(__builtin_shufflevector)
    return __builtin_shufflevector(a, b, from...);
#else  // g++ 11
    return __builtin_shuffle(a, b, Vec<Bits<decltype(a[0])>>{from...});
#endif
}
template <int... from, class V> inline V shuffle(V v) { return shuffle<from...>(v, v); }

// The bytes of v in the order that `order` gives; an index with its top bit set gives 0.
template <class V> inline V shuffleBytes(V v, __m128i order) { return (V)_mm_shuffle_epi8(bits(v), order); }

// The elements of both lower halves, or of both upper halves, by turns: one of a, one of b.
template <class V> inline V interleaveLow(V a, V b) {
    if constexpr (sizeof(a[0]) == 1) return (V)_mm_unpacklo_epi8(bits(a), bits(b));
    if constexpr (sizeof(a[0]) == 2) return (V)_mm_unpacklo_epi16(bits(a), bits(b));
    if constexpr (sizeof(a[0]) == 4) return (V)_mm_unpacklo_epi32(bits(a), bits(b));
    if constexpr (sizeof(a[0]) == 8) return (V)_mm_unpacklo_epi64(bits(a), bits(b));
}
template <class V> inline V interleaveHigh(V a, V b) {
    if constexpr (sizeof(a[0]) == 1) return (V)_mm_unpackhi_epi8(bits(a), bits(b));
    if constexpr (sizeof(a[0]) == 2) return (V)_mm_unpackhi_epi16(bits(a), bits(b));
    if constexpr (sizeof(a[0]) == 4) return (V)_mm_unpackhi_epi32(bits(a), bits(b));
    if constexpr (sizeof(a[0]) == 8) return (V)_mm_unpackhi_epi64(bits(a), bits(b));
}

// Every second element of both vectors, of 4 or 8 bytes each.
template <int first, class V> inline V everySecond(V a, V b) {
    if constexpr (sizeof(a[0]) == 8) return shuffle<first, first + 2>(a, b);
    else return shuffle<first, first + 2, first + 4, first + 6>(a, b);
}

// Shifts by a count known only at run time (built by shiftCount); a count of the element's width or more gives 0, or
// the sign.
inline __m128i shiftCount(int n) { return _mm_cvtsi32_si128(n); }
template <class V> inline V shiftLeft(V v, __m128i n) {
    if constexpr (sizeof(v[0]) == 1) {  // as 16-bit elements, without the bits that came over from the byte below
        const __m128i stay = _mm_shuffle_epi8(_mm_sll_epi16(_mm_set1_epi8(-1), n), _mm_setzero_si128());
        return (V)(_mm_sll_epi16(bits(v), n) & stay);
    }
    if constexpr (sizeof(v[0]) == 2) return (V)_mm_sll_epi16(bits(v), n);
    if constexpr (sizeof(v[0]) == 4) return (V)_mm_sll_epi32(bits(v), n);
    if constexpr (sizeof(v[0]) == 8) return (V)_mm_sll_epi64(bits(v), n);
}
inline Vec<uint8_t> shiftRight(Vec<uint8_t> v, __m128i n) {
    const __m128i stay = _mm_shuffle_epi8(_mm_srl_epi16(_mm_set1_epi8(-1), n), _mm_set1_epi8(1));
    return (Vec<uint8_t>)(_mm_srl_epi16(bits(v), n) & stay);
}
inline Vec<int8_t> shiftRight(Vec<int8_t> v, __m128i n) {  // ~x >> n is ~(x >> n)
    const Vec<int8_t> sign = v < 0;
    return (Vec<int8_t>)shiftRight((Vec<uint8_t>)(v ^ sign), n) ^ sign;
}
inline Vec<int16_t> shiftRight(Vec<int16_t> v, __m128i n) { return (Vec<int16_t>)_mm_sra_epi16(bits(v), n); }
inline Vec<int32_t> shiftRight(Vec<int32_t> v, __m128i n) { return (Vec<int32_t>)_mm_sra_epi32(bits(v), n); }
inline Vec<uint16_t> shiftRight(Vec<uint16_t> v, __m128i n) { return (Vec<uint16_t>)_mm_srl_epi16(bits(v), n); }
inline Vec<uint32_t> shiftRight(Vec<uint32_t> v, __m128i n) { return (Vec<uint32_t>)_mm_srl_epi32(bits(v), n); }
inline Vec<uint64_t> shiftRight(Vec<uint64_t> v, __m128i n) { return (Vec<uint64_t>)_mm_srl_epi64(bits(v), n); }

}  // namespace ovk
