/*
 * Times 4:2:2 resizes that are given scale factors and need neither plan nor buffer, for several
 * methods and ratios.
 */
#include "ways.h"

using namespace bench;

static void timeByFactors(OvkInterpolation method, const Way& way) {
    const Picture<uint8_t> src(way.src, 2), dst(way.dst, 2);
    // Factors are destination over source, so shrinking from 1920 to 1344 gives 0.7. Without the
    // cast, integer division would make it 0.
    const double xFactor = double(way.dst.width) / way.src.width, yFactor = double(way.dst.height) / way.src.height;
    measure(("4:2:2 by factors " + nameOf(method) + way.name).c_str(), [&] {
        ovkiResizeYUV422_8u_C2R(src, way.src, src.step, {0, 0, way.src.width, way.src.height}, dst, dst.step, way.dst,
                                xFactor, yFactor, method);
    });
}

BENCHMARK(videoYuv422) {
    for (const OvkInterpolation method : {ovkInterpNearest, ovkInterpLinear, ovkInterpCubic, ovkInterpSuper})
        timeByFactors(method, down(roi));
    timeByFactors(ovkInterpCubic, up(roi));
    // The area mean is timed only where the picture shrinks, here at 2:1, 3:1 and 4:1.
    for (const int ratio : {2, 3, 4}) timeByFactors(ovkInterpSuper, atRatio(roi, ratio, 1));
}
