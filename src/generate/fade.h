// Windows: the weights by which a row fades out towards its ends. They are symmetric, and that of a middle element
// is 1.
#pragma once

#include <cmath>
#include <cstddef>
#include <numbers>

#include "simd/vec.h"

namespace ovk {

// Writes weight(0), weight(1), ... from both ends. `len` is 3 at least.
template <class Weight> void fillWindow(float* weights, std::ptrdiff_t len, Weight weight) {
    if (len % 2 != 0) weights[len / 2] = 1;
    for (std::ptrdiff_t i = 0; i < len / 2; ++i) weights[i] = weights[len - 1 - i] = weight(i);
}

// The Bartlett window: 0 at the ends, rising in a straight line. It climbs by four steps in each of four lanes, and by
// single steps in the last places before the middle.
inline void bartlettWindow(float* weights, std::ptrdiff_t len) {
    const float step = float(2.0 / double(len - 1));
    const std::ptrdiff_t inLanes = len / 2 / 4 * 4;
    fillWindow(weights, len, [=](std::ptrdiff_t i) {
        if (i < 4) return float(i) * step;
        return i < inLanes || i % 4 == 0 ? weights[i - 4] + 4 * step : weights[i - 1] + step;
    });
}

// The Hamming window: 0.54 - 0.46 cos(2 pi i / (len - 1)). Each cosine follows from earlier ones.
inline void hammingWindow(float* weights, std::ptrdiff_t len) {
    const double angle = 2 * std::numbers::pi / double(len - 1);
    const double once = std::cos(angle), twice = 2 * once, twiceOfTwo = 2 * std::cos(2 * angle);
    double cosine[4];  // of the last four places, times 0.46
    // A constant would be subtracted by the compiler, in another rounding mode than the caller's.
    cosine[0] = asWritten(0.46);
    cosine[1] = 0.46 * twice - 0.46 * once;
    cosine[2] = cosine[1] * twice - cosine[0];
    cosine[3] = cosine[2] * twice - cosine[1];
    fillWindow(weights, len, [&](std::ptrdiff_t i) {
        double& c = cosine[i % 4];
        if (i >= 4) c = cosine[(i + 2) % 4] * twiceOfTwo - c;
        return float(0.54 - c);
    });
}

}  // namespace ovk
