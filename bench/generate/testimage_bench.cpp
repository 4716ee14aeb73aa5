/*
 * Times drawing ramps and rings, which need no source picture.
 */
#include "bench/kit/bench.h"

BENCHMARK(testimage) {
    Picture<uint8_t> d8(roi), d83(roi, 3);
    Picture<float> d32(roi);
    // The ramp starts at 0 and rises by 0.1 a pixel, so it reaches 10 at column 100.
    measure("ramp 8u along x", [&] { ovkiImageRamp_8u_C1R(d8, d8.step, roi, 0, 0.1f, ovkRampAlongX); });
    measure("ramp 8u along x, C3", [&] { ovkiImageRamp_8u_C3R(d83, d83.step, roi, 0, 0.1f, ovkRampAlongX); });
    measure("ramp 8u along y", [&] { ovkiImageRamp_8u_C1R(d8, d8.step, roi, 0, 0.1f, ovkRampAlongY); });
    measure("ramp 8u along x y", [&] { ovkiImageRamp_8u_C1R(d8, d8.step, roi, 0, 0.1f, ovkRampAlongXY); });
    measure("rings 8u", [&] { ovkiImageJaehne_8u_C1R(d8, d8.step, roi); });
    measure("rings 32f", [&] { ovkiImageJaehne_32f_C1R(d32, d32.step, roi); });
}
