/*
 * Times adding noise in place, so it piles up in the pictures from run to run, and one seed serves
 * all three.
 */
#include "bench/kit/bench.h"

BENCHMARK(noise) {
    Picture<uint8_t> d8(roi);
    Picture<float> d32(roi);
    unsigned seed = 1;
    measure("uniform noise 8u", [&] { ovkiAddRandUniform_Direct_8u_C1IR(d8, d8.step, roi, 0, 3, &seed); });
    measure("uniform noise 32f", [&] { ovkiAddRandUniform_Direct_32f_C1IR(d32, d32.step, roi, -1, 1, &seed); });
    measure("gaussian noise 8u", [&] { ovkiAddRandGauss_Direct_8u_C1IR(d8, d8.step, roi, 0, 3, &seed); });
}
