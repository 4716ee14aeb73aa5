/*
 * Times quarter turns, a half turn and a rotation by an odd angle.
 */
#include "warps.h"

namespace {

template <class T, class... Rest>
void timeQuarterTurn(const char* name, OvkResult (*rotate)(const T*, Rest...), int channels, OvkSize2D roi) {
    const auto [width, height] = roi;
    // A quarter turn swaps width and height.
    const OvkRect2D from{0, 0, width, height}, to{0, 0, height, width};
    Picture<T> src(roi, channels), dst({height, width}, channels);
    // The turn takes column x to row -x, and the shift of width - 1 brings it back: column 0 lands
    // in the last row.
    measure(name,
            [&] { rotate(src, roi, src.step, from, dst, dst.step, to, 90, 0, from.width - 1, ovkInterpNearest); });
}

}  // namespace

BENCHMARK(rotate) {
    const double x = (roi.width - 1) / 2.0, y = (roi.height - 1) / 2.0;
    timeQuarterTurn("quarter turn 8u C1", ovkiRotate_8u_C1R, 1, roi);
    timeQuarterTurn("quarter turn 8u C3", ovkiRotate_8u_C3R, 3, roi);
    timeQuarterTurn("quarter turn 8u AC4", ovkiRotate_8u_AC4R, 4, roi);
    // Turned about its middle, the picture covers itself exactly.
    timeWarp("half turn 8u C3", ovkiRotateCenter_8u_C3R, 3, roi, ovkInterpNearest, 180.0, x, y);
    timeWarp("rotate by 75 degrees, linear 8u C3", ovkiRotateCenter_8u_C3R, 3, roi, ovkInterpLinear, 75.0, x, y);
}
