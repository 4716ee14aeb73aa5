/*
 * Times 4:2:0 resizes that work from a plan made beforehand, first by area mean and then by
 * Lanczos. All of them build their plan in the same memory, so each initialisation replaces the
 * previous plan and has to come right before its own measurement.
 */
#include "ways.h"

using namespace bench;

BENCHMARK(videoYuv420Plan) {
    // One MiB each, not queried, has to hold the largest plan and buffer used below.
    std::vector<uint8_t> memory(1 << 20), buffer(1 << 20);
    OvkResizePlan* const plan = (OvkResizePlan*)memory.data();
    for (const Way& way : {atRatio(roi, 2, 1), atRatio(roi, 3, 2), atRatio(roi, 3, 1), atRatio(roi, 4, 3), down(roi)}) {
        const Frame420 src(way.src), dst(way.dst);
        ovkiResizeYUV420SuperInit(way.src, way.dst, plan);
        measure(("4:2:0 plan area mean" + way.name).c_str(), [&] {
            ovkiResizeYUV420Super_8u_P2R(src.y, src.y.step, src.uv, src.uv.step, dst.y, dst.y.step, dst.uv, dst.uv.step,
                                         {}, way.dst, plan, buffer.data());
        });
    }
    for (const int lobes : {2, 3}) {
        const Way way = down(roi);
        const Frame420 src(way.src), dst(way.dst);
        // Unlike the area mean, this initialisation also needs the buffer, which the resize then
        // reuses.
        ovkiResizeYUV420LanczosInit(way.src, way.dst, lobes, plan, buffer.data());
        measure(("4:2:0 plan Lanczos " + std::to_string(lobes) + way.name).c_str(), [&] {
            ovkiResizeYUV420Lanczos_8u_P2R(src.y, src.y.step, src.uv, src.uv.step, dst.y, dst.y.step, dst.uv,
                                           dst.uv.step, {}, way.dst, ovkBorderReplicate, nullptr, plan, buffer.data());
        });
    }
}
