/*
 * Times filling pictures with a constant for one, three and four channels, and for floats.
 */
#include "bench/kit/bench.h"

BENCHMARK(set) {
    const uint8_t colour[] = {1, 2, 3};
    Picture<uint8_t> plane(roi), image(roi, 4);
    measure("set 8u C1", [&] { ovkiSet_8u_C1R(1, plane, plane.step, roi); });
    measure("set 8u C3", [&] { ovkiSet_8u_C3R(colour, image, image.step, roi); });
    measure("set 8u AC4", [&] { ovkiSet_8u_AC4R(colour, image, image.step, roi); });
    // The pointer to the picture selects the channel: it points at the first one here, and image +
    // 1 would select the second.
    measure("set one channel of 8u C3", [&] { ovkiSet_8u_C3CR(1, image, image.step, roi); });
    Picture<float> plane32(roi);
    measure("set 32f C1", [&] { ovkiSet_32f_C1R(1, plane32, plane32.step, roi); });
}
