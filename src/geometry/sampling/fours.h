// Four floats or four doubles under the same operations, so that a formula serves both precisions.
#pragma once

#include "simd/convert.h"

namespace ovk::geometry {

using Ints = Vec<int32_t>;
using Floats = Vec<float>;
// Lanes 0 and 1 lie in low, 2 and 3 in high, so lane i goes with lane i of Floats and Ints: v[3]
// reads high[1].
struct Doubles {
    Vec<double> low, high;
    Doubles() = default;
    Doubles(Vec<double> low, Vec<double> high) : low(low), high(high) {}
    // Not explicit, so that a plain number can stand in a formula. Copying low into high relies on
    // low being declared first.
    Doubles(double x) : low(all(x)), high(low) {}
    double operator[](int i) const { return i < 2 ? low[i] : high[i - 2]; }
};
template <class Real> using Four = std::conditional_t<std::is_same_v<Real, float>, Floats, Doubles>;
template <class V> using Lane = std::conditional_t<std::is_same_v<V, Doubles>, double, float>;

inline Doubles operator+(Doubles a, Doubles b) { return {a.low + b.low, a.high + b.high}; }
inline Doubles operator-(Doubles a, Doubles b) { return {a.low - b.low, a.high - b.high}; }
inline Doubles operator*(Doubles a, Doubles b) { return {a.low * b.low, a.high * b.high}; }
inline Doubles operator/(Doubles a, Doubles b) { return {a.low / b.low, a.high / b.high}; }
inline Doubles operator-(Doubles a) { return {-a.low, -a.high}; }

using ovk::asWritten;
inline Doubles asWritten(Doubles v) { return {asWritten(v.low), asWritten(v.high)}; }

inline Floats loadFour(const float* p) { return load(p); }
inline Doubles loadFour(const double* p) { return {load(p), load(p + 2)}; }

inline Floats toFloats(Doubles v) { return convert<float>(Block<double, 4>{v.low, v.high}); }

inline void storeFour(float* p, Floats v) { store(p, v); }
inline void storeFour(float* p, Doubles v) { store(p, toFloats(v)); }
inline void storeFour(double* p, Doubles v) { store(p, v.low), store(p + 2, v.high); }

// To integers: toward zero, and as the rounding mode has it. NaN and what is beyond their range give -2^31.
inline Ints truncated(Floats v) { return cutOff(v); }
inline Ints truncated(Doubles v) { return cutOff(Block<double, 4>{v.low, v.high}); }
inline Ints rounded(Floats v) { return toIntegers(v); }
// Each conversion leaves two integers in the lower half of its register. Joining the lower halves
// puts the four back in the order of the lanes.
inline Ints rounded(Doubles v) {
    return (Ints)_mm_unpacklo_epi64(_mm_cvtpd_epi32((__m128d)v.low), _mm_cvtpd_epi32((__m128d)v.high));
}

// From 2^24 on, floats may not hold an integer exactly, whereas doubles hold all of them.
template <class V> inline V fromInts(Ints v) {
    const auto real = convert<Lane<V>>(v);
    if constexpr (std::is_same_v<V, Doubles>) return {part(real, 0), part(real, 1)};
    else return real;
}

// Ones where lowest <= v <= highest in the precision of v, which NaN is not.
inline Ints isWithin(Floats v, double lowest, double highest) { return (v >= float(lowest)) & (v <= float(highest)); }
// A comparison of doubles gives 64 equal bits for each lane. 0x88 picks words 0 and 2 of either
// half, which leaves 32 bits for each of the four lanes, as for Floats.
inline Ints isWithin(Doubles v, double lowest, double highest) {
    const auto test = [=](Vec<double> half) { return _mm_and_ps((__m128)(half >= lowest), (__m128)(half <= highest)); };
    return (Ints)_mm_shuffle_ps(test(v.low), test(v.high), 0x88);
}

using ovk::onlyWhere;
// The mask has 32 bits a lane and doubles need 64, so each word is doubled: low gets m0 m0 m1 m1,
// high gets m2 m2 m3 m3.
inline Doubles onlyWhere(Ints mask, Doubles v) {
    return {onlyWhere(interleaveLow(mask, mask), v.low), onlyWhere(interleaveHigh(mask, mask), v.high)};
}

}  // namespace ovk::geometry
