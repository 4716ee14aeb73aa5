// The cubics that weigh four pixels, as functions of the distance a >= 0. The order of their operations is part of the
// results.
#pragma once

#include <ovki/types.h>

#include <cmath>

#include "simd/vec.h"

namespace ovk {

// The polynomial through the four pixels.
inline double lagrangeCubic(double a) {
    if (a < 1) return (0.5 * a * a - a - 0.5) * a + 1;
    return a < 2 ? (-1. / 6 * a * a + a - 11. / 6) * a + 1 : 0;
}

// The family with two parameters B and C. Three members have constants of their own, which differ from the general
// ones in the last bits.
inline double bSplineCubic(double a) {  // B = 1, C = 0
    if (a < 1) return (0.5 * a * a - a) * a + 2. / 3;
    return a < 2 ? (-1. / 6 * a * a + a) * a + (4. / 3 - a - a) : 0;
}
inline double catmullRomCubic(double a) {  // B = 0, C = 0.5
    if (a < 1) return (1.5 * a - 2.5) * a * a + 1;
    return a < 2 ? ((-0.5 * a + 2.5) * a - 4) * a + 2 : 0;
}
inline double softCubic(double a) {  // B = 0.5, C = 0.3
    if (a < 1) return (0.95 * a - 1.7) * a * a + 5. / 6;
    return a < 2 ? ((-23. / 60 * a + 2) * a - 3.4) * a + 28. / 15 : 0;
}
inline double generalCubic(double a, double b, double c) {
    if (a < 1) return ((2 - 1.5 * b - c) * a + (-3 + 2 * b + c)) * a * a + (1 - asWritten(1. / 3 * b));
    return a < 2 ? (((-1. / 6 * b - c) * a + (b + 5 * c)) * a - (2 * b + 8 * c)) * a + (4. / 3 * b + 4 * c) : 0;
}

// The cubic of one of the four cubic methods.
inline double cubicOf(OvkInterpolation method, double a) {
    if (method == ovkInterpCubicB1C0) return bSplineCubic(a);
    if (method == ovkInterpCubicB0C05) return catmullRomCubic(a);
    return method == ovkInterpCubicB05C03 ? softCubic(a) : lagrangeCubic(a);
}

// The weights of the pixels -1 to 2 for a position `fraction` beyond pixel 0. The distances are rounded to Real.
template <class Real, class Cubic> void cubicWeights(Real fraction, Real* weights, const Cubic& cubic) {
    for (int k = 0; k < 4; ++k) weights[k] = Real(cubic(std::abs(-1 - fraction + Real(k))));
}

}  // namespace ovk
