// How a row of sums becomes a row of the destination: divided, rounded and held within the range of its type.
#pragma once

#include "frame/rounding.h"
#include "frame/size.h"
#include "vector/convert.h"

namespace ovk {

// The most sums that are finished in one call.
template <class Sum> inline constexpr int sumsAtMost = 8192 / sizeof(Sum);

// How floats become integers. Whatever it says, the sums are formed in the caller's rounding mode.
struct SumRounding {
    RoundingMode::Field mode = RoundingMode::nearestEven;
    bool halfAway = false;
    bool nanIsHighest = false;  // instead of 0
    bool throughFloat = false;  // a double is made a float first
    bool isBounded = false;     // no sum is NaN or beyond 32 bits; the engines find that out

    bool operator==(const SumRounding&) const = default;
    static SumRounding of(OvkRounding rounding) { return {modeFor(rounding), rounding == ovkRoundHalfAway}; }
    static SumRounding byCallersMode() { return {RoundingMode::current()}; }

    // Whether the processor's conversion does all, as it is set now.
    bool isPlainConversion() const { return isBounded && !halfAway && mode == RoundingMode::current(); }
};

// How an exact sum S is divided.
struct Division {
    enum Kind {
        exact,           // S / divisor is rounded once
        byReciprocal,    // float(S) * (1 / float(divisor)) in the caller's rounding mode, then rounded
        singlePrecision  // float(S) / float(divisor); halves go away by adding 0.5 in single precision too
    };
    Kind kind;
    double divisor;  // an integer other than 0, of 2^31 at most
    SumRounding rounding = {};
    bool operator==(const Division&) const = default;
};

// Floats to floats, 8u, 8s, 16u and 16s; doubles to doubles, 8u, 16u, 16s and 32s.
template <class To, class Sum>
void finishSums(To* dst, const Sum* sums, int count, bool keepsAlpha, SumRounding rounding);

// Exact sums, as 32-bit integers or as doubles, to 8u, 16u and 16s.
template <class To, class Sum>
void finishQuotients(To* dst, const Sum* sums, int count, bool keepsAlpha, const Division& division);

}  // namespace ovk
