// Finds the level that separates dark from light.
#include <q3/compare/otsu.h>

#include <algorithm>

#include "vector/valuecounts.h"

namespace ovk {
namespace {

// The level with the largest variance between the pixels up to it and those above. Every level counts as the centre of
// its bin, and the order of the arithmetic is part of the result.
int otsuLevel(const int64_t* pixels) {
    constexpr double epsilon = 0x1p-23;
    int64_t total = 0, twiceMoment = 0;
    for (int i = 0; i < valuesOf<uint8_t>; ++i) total += pixels[i], twiceMoment += (2 * i + 1) * pixels[i];
    const double share = 1.0 / total, mean = 0.5 * twiceMoment * share;

    int best = 0;
    double bestVariance = 0, darkShare = 0, darkMean = 0;
    bool isSteady = false;  // another level without pixels would change nothing
    for (int i = 0; i < valuesOf<uint8_t>; ++i) {
        if (pixels[i] == 0 && isSteady) continue;
        const double here = share * pixels[i], darkMoment = darkMean * darkShare, meanBefore = darkMean;
        darkShare += here;
        const double lightShare = 1 - darkShare;
        isSteady = true;
        if (std::min(darkShare, lightShare) < epsilon || std::max(darkShare, lightShare) > 1 - epsilon) continue;
        darkMean = (darkMoment + here * (i + 0.5)) / darkShare;
        isSteady = pixels[i] == 0 && darkMean == meanBefore;
        const double difference = darkMean - (mean - darkShare * darkMean) / lightShare;
        const double variance = lightShare * darkShare * difference * difference;
        if (variance > bestVariance) bestVariance = variance, best = i;
    }
    return best;
}

}  // namespace
}  // namespace ovk

using namespace ovk;

OvkResult q3_ovkiComputeThreshold_Otsu_8u_C1R(const uint8_t* pSrc, int srcStep, OvkSize2D roiSize,
                                              uint8_t* pThreshold) {
    if (const OvkResult error = checkWithAnyStep(roiSize, pSrc, pThreshold)) return error;
    if (srcStep < roiSize.width) return ovkErrStep;
    int64_t pixels[countersOf<uint8_t>];
    countValues<1, uint8_t>({pSrc, srcStep}, roiSize, pixels);
    *pThreshold = otsuLevel(pixels);
    return ovkOk;
}
