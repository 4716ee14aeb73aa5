// Finds the level that separates dark from light.
#include <q3/otsu.h>

#include <algorithm>

#include "../frame/image.h"

namespace ovk {
namespace {

constexpr int levels = 256;

// Neighbours are counted apart: a counter that has just been written is slow to read.
void countLevels(Image<const uint8_t> src, OvkSize2D roi, double (&pixels)[levels]) {
    int64_t count[4][levels] = {};
    for (int y = 0; y < roi.height; ++y) {
        const uint8_t* row = src.line(y);
        for (int x = 0; x < roi.width; ++x) ++count[x % 4][row[x]];
    }
    for (int i = 0; i < levels; ++i) pixels[i] = double(count[0][i] + count[1][i] + count[2][i] + count[3][i]);
}

// The level with the largest variance between the pixels up to it and those above. Every level counts as the centre of
// its bin, and the order of the arithmetic is part of the result.
int otsuLevel(const double (&pixels)[levels]) {
    constexpr double epsilon = 0x1p-23;
    double total = 0, moment = 0;
    for (int i = 0; i < levels; ++i) total += pixels[i], moment += (i + 0.5) * pixels[i];
    const double share = 1 / total, mean = moment * share;

    int best = 0;
    double bestVariance = 0, darkShare = 0, darkMean = 0;
    for (int i = 0; i < levels; ++i) {
        const double here = share * pixels[i], darkMoment = darkMean * darkShare;
        darkShare += here;
        const double lightShare = 1 - darkShare;
        if (std::min(darkShare, lightShare) < epsilon || std::max(darkShare, lightShare) > 1 - epsilon) continue;
        darkMean = (darkMoment + here * (i + 0.5)) / darkShare;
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
    if (anyNull(pSrc, pThreshold)) return ovkErrNullPointer;
    if (isEmpty(roiSize)) return ovkErrSize;
    if (srcStep < roiSize.width) return ovkErrStep;
    double pixels[levels];
    countLevels({pSrc, srcStep}, roiSize, pixels);
    *pThreshold = otsuLevel(pixels);
    return ovkOk;
}
