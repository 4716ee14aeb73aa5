// The coverage table of an area mean: which source pixels lie under each destination pixel of one period, and how much
// of each.
#pragma once

#include <algorithm>
#include <cstddef>
#include <cstdint>

#include "resize/plans/plan.h"

namespace ovk::resizing {

// Takes the two tables of an axis from `memory`, areaEntries() numbers of four bytes each, and fills them. The taps of
// a pixel ascend; where it needs fewer than there are, the last is repeated with weight 0.
void buildCoverage(PlannedAxis& axis, Workspace& memory);

// The buffer that the queries report for an area mean without a plan. It holds the tables of both axes.
inline Size oneCallAreaSize(const PlannedAxis& x, const PlannedAxis& y, int channels) {
    const Size tables = x.areaEntries() + roundUp(x.areaEntries(), 16) + y.areaEntries() * 3;
    return (tables + roundUp(x.srcLength, 16) * channels * y.dstPeriod) * 4 + Size(y.dstPeriod) * 8 + 64;
}

// How much of a source pixel lies under a destination pixel, in units of 1 / dstPeriod of its width.
constexpr int64_t overlapOf(int64_t srcPixel, int64_t dstPixel, int srcPeriod, int dstPeriod) {
    const int64_t from = std::max(srcPixel * dstPeriod, dstPixel * srcPeriod);
    const int64_t to = std::min((srcPixel + 1) * dstPeriod, (dstPixel + 1) * srcPeriod);
    return std::max<int64_t>(to - from, 0);
}

// The taps of one destination pixel after the other.
class Coverage {
public:
    const int taps;
    Coverage(const PlannedAxis& axis, int pixel)
        : taps(axis.areaTaps()),
          srcPeriod(axis.srcPeriod),
          dstPeriod(axis.dstPeriod),
          place(pixel % dstPeriod),
          origin(pixel / dstPeriod * srcPeriod),
          indices(axis.index + std::ptrdiff_t{place} * taps),
          weights(static_cast<const float*>(axis.weights) + std::ptrdiff_t{place} * taps) {}

    int placeInPeriod() const { return place; }
    std::ptrdiff_t source(int tap) const { return origin + indices[tap]; }
    float weight(int tap) const { return weights[tap]; }

    void advance() {
        indices += taps, weights += taps;
        if (++place < dstPeriod) return;
        const std::ptrdiff_t entries = std::ptrdiff_t{dstPeriod} * taps;
        place = 0, origin += srcPeriod, indices -= entries, weights -= entries;
    }

private:
    const int srcPeriod, dstPeriod;
    int place;
    std::ptrdiff_t origin;
    const int32_t* indices;
    const float* weights;
};

}  // namespace ovk::resizing
