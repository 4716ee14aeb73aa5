/*
 * Times windowed sinc resizing of 8-bit pictures for four ways of scaling.
 */
#include "ways.h"

using namespace bench;

BENCHMARK(sincResize) {
    for (const Way& way : {down(roi), up(roi), atRatio(roi, 2, 1), atRatio(roi, 8, 1)}) {
        const Picture<uint8_t> src(way.src), dst(way.dst);
        int size;
        // Size, memory and initialisation have to come in this order and stay outside the
        // measurement; the timed call only uses the finished plan.
        ovkiResizeFilterGetSize_8u_C1R(way.src, way.dst, ovkWindowLanczos3, &size);
        std::vector<uint8_t> memory(size);
        OvkResizeFilterPlan* const plan = (OvkResizeFilterPlan*)memory.data();
        ovkiResizeFilterInit_8u_C1R(plan, way.src, way.dst, ovkWindowLanczos3);
        measure(("resize windowed sinc 8u" + way.name).c_str(),
                [&] { ovkiResizeFilter_8u_C1R(src, src.step, way.src, dst, dst.step, way.dst, plan); });
    }
}
