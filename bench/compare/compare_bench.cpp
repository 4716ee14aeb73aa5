/*
 * Times comparisons of pictures with pictures and with constants for bytes, 16-bit integers and
 * floats. Each run overwrites the same mask of one byte per pixel, so no run may rely on an
 * earlier mask.
 */
#include "bench/kit/bench.h"

BENCHMARK(compare) {
    // The mask keeps one channel even for the three-channel source, since a pixel gets a single
    // verdict over its channels.
    Picture<uint8_t> mask(roi), a8(roi), b8(roi), c8(roi, 3);
    measure("compare 8u", [&] { ovkiCompare_8u_C1R(a8, a8.step, b8, b8.step, mask, mask.step, roi, ovkCompareLess); });
    measure("compare 8u with a constant",
            [&] { ovkiCompareC_8u_C1R(a8, a8.step, 99, mask, mask.step, roi, ovkCompareGreaterOrEqual); });
    const uint8_t colour[] = {50, 100, 150};
    measure("compare 8u C3 with constants",
            [&] { ovkiCompareC_8u_C3R(c8, c8.step, colour, mask, mask.step, roi, ovkCompareLess); });
    Picture<uint16_t> a16(roi), b16(roi);
    measure("compare 16u",
            [&] { ovkiCompare_16u_C1R(a16, a16.step, b16, b16.step, mask, mask.step, roi, ovkCompareLess); });
    Picture<float> a32(roi), b32(roi);
    measure("compare 32f",
            [&] { ovkiCompare_32f_C1R(a32, a32.step, b32, b32.step, mask, mask.step, roi, ovkCompareLess); });
    // The last argument is the tolerance, so 10 and 10.5 count as equal here.
    measure("compare 32f within a tolerance",
            [&] { ovkiCompareEqualEps_32f_C1R(a32, a32.step, b32, b32.step, mask, mask.step, roi, 1); });
}
