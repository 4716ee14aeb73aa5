// How the sum of a window becomes its mean. Nothing divides by the area, and the way round it shows in the results.
#pragma once

#include "frame/image.h"
#include "simd/convert.h"

namespace ovk::box {

inline float reciprocalOf(OvkSize2D mask) { return 1 / float(areaOf(mask)); }

// Whether floats hold so many samples, and any fewer, without rounding.
template <class T> constexpr bool areExactInFloats(int64_t samples) {
    return samples <= (1 << 24) / highest<std::make_unsigned_t<T>>;
}
// The same for a running sum, which takes in a column before it lets one go.
template <class T> bool runsExactlyInFloats(OvkSize2D mask) { return areExactInFloats<T>(areaOf(mask) + mask.height); }

// For bytes: (sum * multiplier + half) >> shift, with half of the last unit or without it.
struct FixedMean {
    uint32_t multiplier;
    int shift;
    bool addsHalf;
};
inline constexpr FixedMean ninthRoundedDown{29128, 18, false};

// What makes 16s samples unsigned.
inline constexpr int signBias = 32768;

// float(sum) * reciprocal, made an integer for integer images. Its 16 bytes go from function to function in registers,
// which small images notice.
struct FloatMean {
    float reciprocal;
    bool truncates = false;  // after adding the addend; else the processor's rounding mode decides
    float addend = 0;
    uint16_t bias = 0;    // added to every sample
    uint16_t excess = 0;  // taken from the integer
};

// For 16s: sum * reciprocal in doubles, cut off.
struct DoubleMean {
    double reciprocal;
};

// A FloatMean as an operation on blocks of float sums.
template <class T, bool truncates> struct MeanOfFloats {
    FloatMean mean;

    template <class B> auto operator()(const B& sums) const {
        const B product = eachVector(sums, [&](Vec<float> sum) { return sum * mean.reciprocal; });
        if constexpr (std::is_same_v<T, float>) return product;
        else if constexpr (truncates) return held(cutOff(eachVector(product, [&](auto v) { return v + mean.addend; })));
        else return held(toIntegers(product));
    }

private:
    template <class B> auto held(const B& integers) const {
        if constexpr (sizeof(T) == 1) return convert<T>(integers);
        else if constexpr (std::is_unsigned_v<T>) return narrowSat(Widened<T>{part(integers, 0), part(integers, 1)});
        else return convert<T>(eachVector(integers, [&](auto v) { return v - mean.excess; }));
    }
};

// Calls run(operation).
template <class T, class Run> inline void withMeanOfFloats(const FloatMean& mean, const Run& run) {
    if constexpr (sizeof(T) == 2) {
        if (!mean.truncates) return run(MeanOfFloats<T, false>{mean});
    }
    run(MeanOfFloats<T, true>{mean});
}

}  // namespace ovk::box
