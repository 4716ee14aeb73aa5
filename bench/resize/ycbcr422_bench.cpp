/*
 * Times packed 4:2:2 resizes with four interpolation methods, each for one shrinking and one
 * growing way, with one buffer of fixed size for them all.
 */
#include "ways.h"

using namespace bench;

BENCHMARK(videoYCbCr422) {
    std::vector<uint8_t> buffer(1 << 20);
    for (const Way& way : {down(roi), up(roi)})
        for (const OvkInterpolation method : {ovkInterpNearest, ovkInterpLinear, ovkInterpCubic, ovkInterpLanczos}) {
            // Packed 4:2:2 takes two bytes per pixel, hence two channels.
            const Picture<uint8_t> src(way.src, 2), dst(way.dst, 2);
            measure(("YCbCr 4:2:2 " + nameOf(method) + way.name).c_str(), [&] {
                ovkiResizeYCbCr422_8u_C2R(src, way.src, src.step, {0, 0, way.src.width, way.src.height}, dst, dst.step,
                                          way.dst, method, buffer.data());
            });
        }
}
