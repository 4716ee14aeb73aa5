// Resampling of rows by any ratio. The axis is counted in steps of the greatest common divisor of the two spans: the
// source has a sample every `up` steps, the destination every `down` steps. Where a destination sample lies between two
// of the source is its phase, and the plan holds the weights of every phase.
#include <q3/filter/resamplerow.h>

#include <numeric>

#include "frame/image.h"
#include "frame/size.h"
#include "simd/channels.h"

namespace ovk {
namespace {

using UnalignedFloat [[gnu::aligned(1)]] = float;

// What follows from the spans, in their lowest terms or not.
struct Spans {
    int64_t up, down;

    // The cubic reaches two samples of the coarser grid to either side, and has a value at every step.
    int64_t cubicLength() const { return 4 * std::max(up, down) - 1; }
    int64_t taps() const { return std::max<int64_t>(4, 2 * dividedUp(2 * down, up)); }

    // Both sizes are far more than is used.
    Size planSize() const { return (Size(taps()) * up + cubicLength()) * 4 + Size(up) * 8 + 112; }
    Size bufferSize() const {
        constexpr int forEqualRates = 16848;
        if (up == 1 && down == 1) return forEqualRates + 4 * taps();
        const int64_t history = dividedUp(cubicLength(), up), window = dividedUp(3 * down + cubicLength(), up);
        const int64_t periods = dividedUp(history, down);
        const Size held = Size(window / (4 * down) + 1) * 4 * down + 1 + (roundUp(periods, 4) - periods) * down;
        const Size tables = roundUp(4 * cubicLength(), 16) + roundUp(4 * (up + 1), 16) + 16 * window * up;
        return tables + larger(4096, 4 * window * up) * 4 + roundUp((held + history + 1) * 4, 16) + 176 + 4 * taps();
    }
};

// The weights follow it, `taps` for each of the `up` phases.
struct [[gnu::packed]] Plan {
    static constexpr uint32_t identifier = 0x434d4169;
    uint32_t id;
    int step, up, down, taps;

    int border() const { return taps / 2; }
    UnalignedFloat* weights(int64_t phase) const { return (UnalignedFloat*)(this + 1) + phase * taps; }
};

float catmullRom(float x) {
    const float square = x * x;
    return x < 1 ? (1.5f * x - 2.5f) * square + 1 : 2 - 4 * x + (x - 5) * -0.5f * square;
}

void fillWeights(const Plan& plan) {
    std::memset(plan.weights(0), 0, sizeof(float) * plan.up * plan.taps);
    const auto weightAt = [&](int64_t distance) -> UnalignedFloat& {  // in steps, from the output to the sample
        const int64_t fromFirst = distance + int64_t{plan.border() - 1} * plan.up, tap = dividedUp(fromFirst, plan.up);
        return plan.weights(tap * plan.up - fromFirst)[tap];
    };
    const int coarser = plan.up > plan.down ? plan.up : plan.down;
    float x = 0;
    for (int distance = 0; distance < 2 * coarser; ++distance, x += 1 / float(coarser))
        weightAt(distance) = weightAt(-distance) = catmullRom(x);

    for (int phase = 0; phase < plan.up; ++phase) {
        UnalignedFloat* const weights = plan.weights(phase);
        float sum = 0;
        for (int k = 0; k < plan.taps; ++k) sum += weights[k];
        for (int k = 0; k < plan.taps; ++k) weights[k] *= 1 / sum;
    }
}

// Where the window of an output begins in its row, and its weights.
struct Output {
    std::ptrdiff_t first;
    const UnalignedFloat* weights;
};

// An output whose window may reach beyond the samples `lowest` to `highest`, which are replicated.
float sumOfOne(const UnalignedFloat* row, Output output, int taps, std::ptrdiff_t lowest, std::ptrdiff_t highest) {
    float sum = 0;
    for (int k = 0; k < taps; ++k) sum += output.weights[k] * row[std::clamp(output.first + k, lowest, highest)];
    return sum;
}

// Four outputs in the same order. Four products of each are transposed, so that the lanes are the outputs.
inline Vec<float> sumsOfFour(const float* row, const Output* outputs, int taps) {
    const auto productsFrom = [&](int k) {
        Block<float, 16> products;
        for (int i = 0; i < 4; ++i)
            part(products, i) = load(row + outputs[i].first + k) * load((const float*)outputs[i].weights + k);
        return joinChannels<4>(products);
    };
    Vec<float> sums = {};
    for (int k = 0; k + 4 <= taps; k += 4) {
        const Block<float, 16> p = productsFrom(k);
        sums = sums + part(p, 0) + part(p, 1) + part(p, 2) + part(p, 3);
    }
    if (taps % 4 == 0) return sums;
    const Block<float, 16> p = productsFrom(taps - 4);
    return sums + part(p, 2) + part(p, 3);
}

// The part of the axis that a call takes, by the numbers of its samples in either grid.
struct Interval {
    int64_t firstSource, sources, firstOutput, outputs;

    Interval(const Plan& plan, int64_t origin, int64_t length) {
        const int64_t begin = dividedUp(origin, plan.step), end = dividedUp(origin + length, plan.step);
        firstSource = dividedUp(begin, plan.up), sources = dividedUp(end, plan.up) - firstSource;
        firstOutput = dividedUp(begin, plan.down), outputs = dividedUp(end, plan.down) - firstOutput;
    }
    Output output(const Plan& plan, int64_t i) const {
        const int64_t place = (firstOutput + i) * plan.down;
        return {place / plan.up + 1 - plan.border() - firstSource, plan.weights(place % plan.up)};
    }
};

// The outputs are laid out once, a strip at a time, for all rows. `margin` samples are in memory on either side.
void resampleRows(Image<const float> src, Image<float> dst, int height, const Plan& plan, Interval interval,
                  int margin) {
    constexpr int stripWidth = 2048;
    const std::ptrdiff_t lowest = -margin, highest = interval.sources - 1 + margin;
    const int taps = plan.taps;
    for (int64_t x = 0; x < interval.outputs; x += stripWidth) {
        Output outputs[stripWidth];
        const int count = int(std::min<int64_t>(stripWidth, interval.outputs - x));
        for (int i = 0; i < count; ++i) outputs[i] = interval.output(plan, x + i);
        int begin = 0, end = count;  // of those that go in fours
        while (begin < end && outputs[begin].first < lowest) ++begin;
        while (begin < end && outputs[end - 1].first + taps - 1 > highest) --end;
        end -= (end - begin) % 4;

        for (int y = 0; y < height; ++y) {
            const float* const row = src.line(y);
            UnalignedFloat* const results = dst.line(y) + x;
            for (int i = 0; i < begin; ++i) results[i] = sumOfOne(row, outputs[i], taps, lowest, highest);
            for (int i = begin; i < end; i += 4) store((float*)results + i, sumsOfFour(row, outputs + i, taps));
            for (int i = end; i < count; ++i) results[i] = sumOfOne(row, outputs[i], taps, lowest, highest);
        }
    }
}

OvkResult resample(Image<const float> src, Image<float> dst, int origin, OvkSize2D roi, const Plan* plan,
                   const uint8_t* buffer, bool hasBorder) {
    if (const OvkResult error = checkWithAnyStep(roi, plan, src.data, dst.data, buffer)) return error;
    if (origin < 0) return ovkErrOutOfRange;
    if (plan->id != Plan::identifier) return ovkErrObjectMismatch;
    const Interval interval(*plan, origin, roi.width);
    if (!hasBorder && interval.sources == 0 && interval.outputs > 0) return ovkErrSize;
    resampleRows(src, dst, roi.height, *plan, interval, hasBorder ? plan->border() : 0);
    return ovkOk;
}

}  // namespace
}  // namespace ovk

using namespace ovk;

OvkResult q3_ovkiResampleRowGetSize_32f(int srcSampleSpan, int dstSampleSpan, int* pPlanSize, int* pBufSize) {
    if (const OvkResult error = checkWithAnyStep({srcSampleSpan, dstSampleSpan}, pPlanSize, pBufSize)) return error;
    const Spans spans{srcSampleSpan, dstSampleSpan};
    if (!spans.planSize().fits() || !spans.bufferSize().fits()) return ovkErrSize;
    spans.planSize().report(pPlanSize);
    return spans.bufferSize().report(pBufSize);
}

OvkResult q3_ovkiResampleRowInit_32f(OvkResampleRowPlan* pPlan, int filterKind, int srcSampleSpan, int dstSampleSpan) {
    if (const OvkResult error = checkWithAnyStep({srcSampleSpan, dstSampleSpan}, pPlan)) return error;
    if (filterKind != 0) return ovkErrBadArgument;
    const int step = std::gcd(srcSampleSpan, dstSampleSpan);
    const Spans spans{srcSampleSpan / step, dstSampleSpan / step};
    if (!spans.planSize().fits()) return ovkErrSize;
    Plan& plan = *(Plan*)pPlan;
    plan = {Plan::identifier, step, int(spans.up), int(spans.down), int(spans.taps())};
    fillWeights(plan);
    return ovkOk;
}

OvkResult q3_ovkiResampleRowGetBorderWidth_32f(const OvkResampleRowPlan* pPlan, int* pLeftWidth, int* pRightWidth) {
    if (anyNull(pPlan, pLeftWidth, pRightWidth)) return ovkErrNullPointer;
    const Plan& plan = *(const Plan*)pPlan;
    if (plan.id != Plan::identifier) return ovkErrObjectMismatch;
    *pLeftWidth = *pRightWidth = plan.border();
    return ovkOk;
}

#define RESAMPLE(name, hasBorder)                                                                               \
    OvkResult name(const float* pSrc, int srcStep, float* pDst, int dstStep, int axisOrigin, OvkSize2D roiSize, \
                   const OvkResampleRowPlan* pPlan, uint8_t* pBuffer) {                                         \
        return resample({pSrc, srcStep}, {pDst, dstStep}, axisOrigin, roiSize, (const Plan*)pPlan, pBuffer,     \
                        hasBorder);                                                                             \
    }

RESAMPLE(q3_ovkiResampleRow_32f_C1, false)
RESAMPLE(q3_ovkiResampleRowReplicateBorder_32f_C1R, true)
