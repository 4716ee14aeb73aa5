// The weights of an area mean are not the exact fractions: they come from a float that is carried from pixel to pixel,
// and their last bits show in the results. Only where that float has lost its way are they made from integers.
#include "resize/area/coverage.h"

#include <cmath>
#include <numeric>

namespace ovk::resizing {
namespace {

// The table of one destination pixel.
struct Cell {
    const PlannedAxis& axis;
    int pixel;
    int taps = axis.areaTaps();
    int32_t* index = axis.index + std::ptrdiff_t{pixel} * taps;
    float* weight = static_cast<float*>(axis.weights) + std::ptrdiff_t{pixel} * taps;

    int trueFirst() const { return int(int64_t{pixel} * axis.srcPeriod / axis.dstPeriod); }
    int trueLast() const { return int(((pixel + int64_t{1}) * axis.srcPeriod - 1) / axis.dstPeriod); }
    double trueWeight(int64_t source) const {
        return double(overlapOf(source, pixel, axis.srcPeriod, axis.dstPeriod)) / axis.dstPeriod;
    }

    // Gives the `count` weights that are there to the source pixels from `first` on, and fills the other taps.
    void complete(int first, int count) const {
        for (int t = 0; t < taps; ++t) index[t] = first + std::min(t, count - 1);
        std::fill(weight + count, weight + taps, 0.f);
    }

    bool isNearTheTruth(int64_t first, int count) const {
        const int64_t last = std::max<int64_t>(first + count - 1, trueLast());
        for (int64_t source = std::min<int64_t>(first, trueFirst()); source <= last; ++source) {
            const float given = source >= first && source < first + count ? weight[source - first] : 0;
            if (std::abs(given - trueWeight(source)) > 0.01) return false;
        }
        return true;
    }
};

float withoutResidue(float weight) { return weight > 1e-7 ? weight : 0; }

// The first source pixel of a cell is a product, while its weights follow from what the cell before has left over. In
// periods of some thousand pixels the two can part ways: then the result is false.
bool carryWeights(const PlannedAxis& axis) {
    const float ratio = float(axis.srcPeriod) / float(axis.dstPeriod);
    float leftOver = 1;
    for (int pixel = 0; pixel < axis.dstPeriod; ++pixel) {
        const Cell cell{axis, pixel};
        const int64_t first = int64_t(float(pixel) * ratio);
        int count = 0;
        cell.weight[count++] = withoutResidue(leftOver);
        float rest = ratio - leftOver;
        for (; count < cell.taps - 1 && rest >= 1; rest -= 1) cell.weight[count++] = 1;
        if (count < cell.taps - 2) return false;

        const bool endsWithPeriod = pixel == axis.dstPeriod - 1 && first + count == axis.srcPeriod;
        if (endsWithPeriod && count < cell.taps - 1) return false;
        if (!endsWithPeriod) cell.weight[count++] = withoutResidue(rest);
        if (first + count > axis.srcPeriod || !cell.isNearTheTruth(first, count)) return false;
        cell.complete(int(first), count);
        leftOver = 1 - rest;
    }
    return true;
}

void takeTrueWeights(const PlannedAxis& axis) {
    for (int pixel = 0; pixel < axis.dstPeriod; ++pixel) {
        const Cell cell{axis, pixel};
        const int first = cell.trueFirst(), count = cell.trueLast() - first + 1;
        for (int t = 0; t < count; ++t) cell.weight[t] = float(cell.trueWeight(first + t));
        cell.complete(first, count);
    }
}

}  // namespace

void buildCoverage(PlannedAxis& axis, Workspace& memory) {
    axis.index = memory.take<int32_t>(axis.areaEntries().value());
    axis.weights = memory.take<float>(axis.areaEntries().value());
    if (axis.dstPeriod == 1) {  // whole pixels
        std::iota(axis.index, axis.index + axis.srcPeriod, 0);
        std::fill_n(static_cast<float*>(axis.weights), axis.srcPeriod, 1.f);
    } else if (!carryWeights(axis)) {
        takeTrueWeights(axis);
    }
}

}  // namespace ovk::resizing
