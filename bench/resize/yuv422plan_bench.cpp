/*
 * Times nearest and linear 4:2:2 resizes from plans, for a shrinking and a growing way. Both
 * methods build their plan in the same memory, so initialisation and measurement must alternate.
 */
#include "ways.h"

using namespace bench;

BENCHMARK(videoYuv422Plan) {
    std::vector<uint8_t> memory(1 << 20), buffer(1 << 20);
    OvkResizePlan* const plan = (OvkResizePlan*)memory.data();
    for (const Way& way : {down(roi), up(roi)}) {
        const Picture<uint8_t> src(way.src, 2), dst(way.dst, 2);
        ovkiResizeYUV422NearestInit(way.src, way.dst, plan);
        measure(("4:2:2 plan nearest" + way.name).c_str(), [&] {
            ovkiResizeYUV422Nearest_8u_C2R(src, src.step, dst, dst.step, {}, way.dst, plan, buffer.data());
        });
        // The linear plan replaces the nearest one, which is no longer needed. The empty braces in
        // the calls are an offset of zero.
        ovkiResizeYUV422LinearInit(way.src, way.dst, plan);
        measure(("4:2:2 plan linear" + way.name).c_str(), [&] {
            ovkiResizeYUV422Linear_8u_C2R(src, src.step, dst, dst.step, {}, way.dst, ovkBorderReplicate, nullptr, plan,
                                          buffer.data());
        });
    }
}
