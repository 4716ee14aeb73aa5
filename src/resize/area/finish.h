// The last step of an area mean by coverage tables: from the sums under destination pixels to their elements.
#pragma once

#include <bit>

#include "frame/rounding.h"
#include "resize/area/mean.h"
#include "simd/convert.h"

namespace ovk::resizing {

template <class T> class MeanFinish {
public:
    static constexpr int atOnce = lanes<T>;

    // Without a plan, the pixels in the blocks of a row round otherwise than the rest.
    MeanFinish(const AreaMean& how, bool isInBlocks)
        : factor(shareOf(how.x) * shareOf(how.y)),
          byMode(how.rules == AreaRules::planned),
          upwards(isInBlocks ? aboveHalf : exactHalf(RoundingMode::down)),
          downwards(-exactHalf(RoundingMode::up)) {}

    Vec<T> operator()(const Block<float, lanes<T>>& sums) const {
        const auto means = eachVector(sums, [&](Vec<float> sum) { return sum * factor; });
        if constexpr (std::is_same_v<T, float>) return means;
        else if (byMode) return convert<T>(toIntegers(means));
        else return convert<T>(cutOff(eachVector(means, [&](Vec<float> mean) { return withHalf(mean); })));
    }

private:
    // The first lifts the floats just below a half too.
    static constexpr float aboveHalf = std::bit_cast<float>(0x3F000002), belowHalf = std::bit_cast<float>(0x3EFFFFFF);

    static float shareOf(const PlannedAxis& axis) { return float(axis.dstPeriod) / float(axis.srcPeriod); }

    // What takes a mean to the next integer from the half on, and no sooner. That is a half only where the processor
    // never rounds the sum away from zero, as in the mode `inwards`.
    static float exactHalf(RoundingMode::Field inwards) {
        const RoundingMode::Field mode = RoundingMode::current();
        return mode == inwards || mode == RoundingMode::towardZero ? 0.5f : belowHalf;
    }

    Vec<float> withHalf(Vec<float> mean) const {
        if constexpr (std::is_unsigned_v<T>) return mean + upwards;
        else return mean + (mean > 0 ? all(upwards) : all(downwards));
    }

    float factor;
    bool byMode;
    float upwards, downwards;
};

}  // namespace ovk::resizing
