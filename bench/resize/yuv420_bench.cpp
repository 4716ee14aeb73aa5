/*
 * Times 4:2:0 resizes that take the method as an argument and need no plan, only a buffer.
 */
#include <utility>

#include "ways.h"

using namespace bench;

BENCHMARK(videoYuv420) {
    // Each row pairs a method with its sizes, so that Lanczos is timed at one of them only.
    for (const auto& row :
         {std::pair{ovkInterpSuper, atRatio(roi, 2, 1)}, {ovkInterpSuper, down(roi)}, {ovkInterpLanczos, down(roi)}}) {
        const Way& way = row.second;
        const Frame420 src(way.src), dst(way.dst);
        int size;
        // The size depends on the method too, so it is asked for anew in each row.
        ovkiResizeYUV420GetBufSize(way.src, way.dst, row.first, &size);
        std::vector<uint8_t> buffer(size);
        measure(("4:2:0 " + nameOf(row.first) + way.name).c_str(), [&] {
            ovkiResizeYUV420_8u_P2R(src.y, src.y.step, src.uv, src.uv.step, way.src, dst.y, dst.y.step, dst.uv,
                                    dst.uv.step, way.dst, row.first, buffer.data());
        });
    }
}
