/*
 * Times counting the elements within a range, for bytes and floats.
 */
#include "bench/kit/bench.h"

BENCHMARK(count) {
    // Has room for the three counts of the C3 run; a one-channel run yields a single count.
    int counts[3];
    Picture<uint8_t> a8(roi), a3(roi, 3);
    measure("count 8u in a range", [&] { ovkiCountInRange_8u_C1R(a8, a8.step, roi, counts, 50, 200); });
    const uint8_t low[] = {10, 20, 30}, high[] = {100, 150, 200};
    measure("count 8u C3 in ranges", [&] { ovkiCountInRange_8u_C3R(a3, a3.step, roi, counts, low, high); });
    Picture<float> a32(roi);
    measure("count 32f in a range", [&] { ovkiCountInRange_32f_C1R(a32, a32.step, roi, counts, 50, 200); });
}
