/*
 * Times the search for the maximum together with its position, for bytes and floats.
 */
#include <algorithm>

#include "bench/kit/bench.h"

BENCHMARK(minmaxindx) {
    Picture<uint8_t> a8(roi);
    // This covers whole rows with their padding; the step can serve as a count of elements because
    // they are bytes.
    std::replace(a8.data, a8.data + std::ptrdiff_t{a8.step} * roi.height, 255,
                 254);  // where 255 is found, the search ends
    uint8_t best8;
    int x, y;
    measure("maximum with its position 8u", [&] { ovkiMaxIndx_8u_C1R(a8, a8.step, roi, &best8, &x, &y); });
    Picture<float> a32(roi);
    float best32;
    measure("maximum with its position 32f", [&] { ovkiMaxIndx_32f_C1R(a32, a32.step, roi, &best32, &x, &y); });
}
