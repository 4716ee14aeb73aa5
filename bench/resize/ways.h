// The sizes at which resizes are timed, and their names.
#pragma once

#include <string>
#include <vector>

#include "bench/kit/bench.h"

namespace bench {

struct Way {
    std::string name;
    OvkSize2D src, dst;
};

// Dividing by `by` and rounding down to even before multiplying keeps ratios exact and sides even.
// A width of 1000 with `by` 3 gives a unit of 332, hence 664 and 996 for 2 and 3 times.
inline OvkSize2D evenPart(OvkSize2D roi, int times, int by) {
    return {roi.width / by / 2 * 2 * times, roi.height / by / 2 * 2 * times};
}

// The names are those for a picture of 1920 x 1080.
inline Way down(OvkSize2D roi) { return {" to 1344x648", roi, {roi.width * 7 / 20 * 2, roi.height * 6 / 20 * 2}}; }
inline Way up(OvkSize2D roi) { return {" from 1280x720", evenPart(roi, 2, 3), evenPart(roi, 3, 3)}; }
// Both sizes are built from the same unit: 4:3 at a width of 1920 gives 1920 and 1440.
inline Way atRatio(OvkSize2D roi, int from, int to) {
    const std::string name = " at " + std::to_string(from) + ":" + std::to_string(to);
    return {name, evenPart(roi, from, from), evenPart(roi, to, from)};
}

// The second plane interleaves two half-width chroma channels, so it has full width but half the
// height.
struct Frame420 {
    Picture<uint8_t> y, uv;
    explicit Frame420(OvkSize2D size) : y(size), uv({size.width, size.height / 2}) {}
};

// A method that is not tested for here is named cubic.
inline std::string nameOf(OvkInterpolation method) {
    if (method == ovkInterpNearest || method == ovkInterpLinear)
        return method == ovkInterpLinear ? "linear" : "nearest";
    return method == ovkInterpSuper ? "area mean" : method == ovkInterpLanczos ? "Lanczos" : "cubic";
}

}  // namespace bench
