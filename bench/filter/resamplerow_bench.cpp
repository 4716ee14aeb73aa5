/*
 * Times resampling along rows at three ratios, with the plan built before the measurement.
 */
#include <vector>

#include "bench/kit/bench.h"

namespace {

void measureResampling(const char* name, OvkSize2D roi, int srcSpan, int dstSpan) {
    int planSize = 0, bufferSize = 0;
    ovkiResampleRowGetSize_32f(srcSpan, dstSpan, &planSize, &bufferSize);
    std::vector<uint8_t> memory(planSize), buffer(bufferSize);
    OvkResampleRowPlan* const plan = (OvkResampleRowPlan*)memory.data();
    ovkiResampleRowInit_32f(plan, 0, srcSpan, dstSpan);
    // The division rounds down and the 1 makes up for it: 100 pixels at 2 to 3 give 66 + 1.
    Picture<float> src(roi), dst({roi.width * srcSpan / dstSpan + 1, roi.height});
    // The axis is counted in units of which a source pixel covers srcSpan.
    const OvkSize2D onAxis{roi.width * srcSpan, roi.height};
    measure(name, [&] { ovkiResampleRow_32f_C1(src, src.step, dst, dst.step, 0, onAxis, plan, buffer.data()); });
}

}  // namespace

BENCHMARK(resampleRow) {
    measureResampling("resample rows to 1/2", roi, 1, 2);
    measureResampling("resample rows to 2/3", roi, 2, 3);
    measureResampling("resample rows to 3/2", roi, 3, 2);
}
