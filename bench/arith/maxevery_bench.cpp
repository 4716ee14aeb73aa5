/*
 * Times the larger of two elements in place. The second picture is operand and result, so runs
 * after the first leave it unchanged.
 */
#include "bench/kit/bench.h"

BENCHMARK(maxevery) {
    Picture<uint8_t> a8(roi), d8(roi);
    measure("larger element 8u", [&] { ovkiMaxEvery_8u_C1IR(a8, a8.step, d8, d8.step, roi); });
    Picture<float> a32(roi), d32(roi);
    measure("larger element 32f", [&] { ovkiMaxEvery_32f_C1IR(a32, a32.step, d32, d32.step, roi); });
}
