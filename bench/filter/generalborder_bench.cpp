/*
 * Times the filters that make up the pixels beyond the picture's edge themselves. For each one
 * measureFilter asks for the sizes of plan and buffer, builds the plan from integer or float taps,
 * and only then measures the filter, so the setup is not timed. The arguments of the size query,
 * the plan and the filter must agree on kernel, pixel type and channels.
 */
#include <vector>

#include "bench/kit/bench.h"

namespace {

template <class T>
using Filter = OvkResult (*)(const T*, int, T*, int, OvkSize2D, OvkBorderKind, const T*, const OvkFilterBorderPlan*,
                             uint8_t*);

// The taps of a square kernel add up to the divisor; without one they are floats.
template <class T>
void measureFilter(const char* name, Filter<T> filter, OvkDataTypeCode type, int channels, OvkSize2D roi, int side,
                   int divisor = 0) {
    const OvkSize2D kernel{side, side};
    const int count = side * side;
    int planSize, bufferSize;
    // The tap type given here has to match the Init call chosen below, since the plan is sized for
    // it.
    ovkiFilterBorderGetSize(kernel, roi, type, divisor ? ovkType16s : ovkType32f, channels, &planSize, &bufferSize);
    std::vector<uint8_t> planMemory(planSize), buffer(bufferSize);
    auto* const plan = reinterpret_cast<OvkFilterBorderPlan*>(planMemory.data());
    // What the division leaves over goes to the middle tap: 128 over 25 taps gives 5 each and 3
    // left, so the middle is 8 and 24 * 5 + 8 = 128. With divisor 0 these are all zero and stay
    // unused.
    std::vector<int16_t> integers(count, divisor / count);
    integers[count / 2] += divisor % count;
    const std::vector<float> floats(count, 1.f / count);
    if (divisor) ovkiFilterBorderInit_16s(integers.data(), kernel, divisor, type, channels, ovkRoundNearestEven, plan);
    else ovkiFilterBorderInit_32f(floats.data(), kernel, type, channels, ovkRoundNearestEven, plan);

    // The source is no larger than the roi, because the border is replicated rather than read.
    Picture<T> src(roi, channels), dst(roi, channels);
    // Four values are enough for the largest channel count used here.
    const T value[4] = {};
    measure(name, [&] { filter(src, src.step, dst, dst.step, roi, ovkBorderReplicate, value, plan, buffer.data()); });
}

}  // namespace

BENCHMARK(generalborder) {
    measureFilter("filter with border 3x3 8u", ovkiFilterBorder_8u_C1R, ovkType8u, 1, roi, 3, 16);
    measureFilter("filter with border 5x5 8u", ovkiFilterBorder_8u_C1R, ovkType8u, 1, roi, 5, 128);
    measureFilter("filter with border 5x5 8u, heavy taps", ovkiFilterBorder_8u_C1R, ovkType8u, 1, roi, 5, 1000);
    measureFilter("filter with border 5x5 8u, float taps", ovkiFilterBorder_8u_C1R, ovkType8u, 1, roi, 5);
    measureFilter("filter with border 3x3 8u C3", ovkiFilterBorder_8u_C3R, ovkType8u, 3, roi, 3, 16);
    measureFilter("filter with border 3x3 8u C4, float taps", ovkiFilterBorder_8u_C4R, ovkType8u, 4, roi, 3);
    measureFilter("filter with border 5x5 16s", ovkiFilterBorder_16s_C1R, ovkType16s, 1, roi, 5, 128);
    measureFilter("filter with border 5x5 16u", ovkiFilterBorder_16u_C1R, ovkType16u, 1, roi, 5, 128);
    measureFilter("filter with border 5x5 32f", ovkiFilterBorder_32f_C1R, ovkType32f, 1, roi, 5);
    measureFilter("filter with border 9x9 32f", ovkiFilterBorder_32f_C1R, ovkType32f, 1, roi, 9);
    measureFilter("filter with border 3x3 32f C3", ovkiFilterBorder_32f_C3R, ovkType32f, 3, roi, 3);
}
