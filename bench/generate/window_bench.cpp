/*
 * Times weighting a picture with a window function, once as a product of row and column weights
 * and otherwise by distance from the centre.
 */
#include "bench/kit/bench.h"

BENCHMARK(window) {
    Picture<uint8_t> a8(roi), d8(roi);
    Picture<float> a32(roi), d32(roi);
    measure("hamming 8u, rows and columns", [&] { ovkiWinHammingSep_8u_C1R(a8, a8.step, d8, d8.step, roi); });
    measure("hamming 32f, rows and columns", [&] { ovkiWinHammingSep_32f_C1R(a32, a32.step, d32, d32.step, roi); });
    measure("hamming 8u, radial", [&] { ovkiWinHamming_8u_C1R(a8, a8.step, d8, d8.step, roi); });
    measure("bartlett 8u, radial", [&] { ovkiWinBartlett_8u_C1R(a8, a8.step, d8, d8.step, roi); });
}
