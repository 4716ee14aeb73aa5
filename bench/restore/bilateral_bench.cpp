/*
 * Times the bilateral filter for bytes in two kinds, over several kernels and value variances. The
 * helper asks for the size of the filter's state, initialises it for one kind, kernel and
 * variance, and passes it to every measured call.
 */
#include <vector>

#include "bench/kit/inset.h"

static void measureBilateral(const char* name, OvkSize2D roi, OvkBilateralKind kind, OvkSize2D kernel,
                             float valueVariance = 900) {
    int size = 0;
    ovkiFilterBilateralGetBufSize_8u_C1R(kind, roi, kernel, &size);
    // The state must outlive the measurement, as the filter gets a bare pointer to it.
    std::vector<uint8_t> plan(size);
    ovkiFilterBilateralInit_8u_C1R(kind, kernel, valueVariance, 9, 1, plan.data());
    measureOnWindows(name, ovkiFilterBilateral_8u_C1R, roi, 1, 4, kernel, plan.data());
}

// Rows without a variance in the name use 900, so the 5x5 rows show variances of 100, 900 and
// 10000 at one kernel.
BENCHMARK(bilateral) {
    measureBilateral("bilateral 3x3", roi, ovkBilateralGauss, {3, 3});
    measureBilateral("bilateral 5x5", roi, ovkBilateralGauss, {5, 5});
    measureBilateral("bilateral 5x5, variance 100", roi, ovkBilateralGauss, {5, 5}, 100);
    measureBilateral("bilateral 5x5, variance 10000", roi, ovkBilateralGauss, {5, 5}, 10000);
    measureBilateral("bilateral 9x9", roi, ovkBilateralGauss, {9, 9});
    measureBilateral("bilateral fast 3x3", roi, ovkBilateralGaussFast, {3, 3});
    measureBilateral("bilateral fast 5x5", roi, ovkBilateralGaussFast, {5, 5});
    measureBilateral("bilateral fast 5x5, variance 10000", roi, ovkBilateralGaussFast, {5, 5}, 10000);
    measureBilateral("bilateral fast 9x9", roi, ovkBilateralGaussFast, {9, 9});
    // This is the only kernel here that is not square.
    measureBilateral("bilateral 5x3, in floats", roi, ovkBilateralGauss, {5, 3});
}
