// The sizes at which the resizes of video frames are timed.
#pragma once

#include <string>
#include <vector>

#include "bench/kit/bench.h"

namespace bench {

struct Way {
    std::string name;
    OvkSize2D src, dst;
};

inline OvkSize2D evenPart(OvkSize2D roi, int times, int by) {
    return {roi.width / by / 2 * 2 * times, roi.height / by / 2 * 2 * times};
}

// For 1920 x 1080: to 1344 x 648, and from 1280 x 720.
inline Way down(OvkSize2D roi) { return {" down", roi, {roi.width * 7 / 20 * 2, roi.height * 6 / 20 * 2}}; }
inline Way up(OvkSize2D roi) { return {" up", evenPart(roi, 2, 3), evenPart(roi, 3, 3)}; }
// Of two digits.
inline Way atRatio(OvkSize2D roi, int from, int to) {
    return {{' ', char('0' + from), ':', char('0' + to)}, evenPart(roi, from, from), evenPart(roi, to, from)};
}

struct Frame420 {
    Picture<uint8_t> y, uv;
    explicit Frame420(OvkSize2D size) : y(size), uv({size.width, size.height / 2}) {}
};

inline std::string nameOf(OvkInterpolation method) {
    if (method == ovkInterpNearest || method == ovkInterpLinear)
        return method == ovkInterpLinear ? "linear" : "nearest";
    return method == ovkInterpSuper ? "area" : method == ovkInterpLanczos ? "Lanczos" : "cubic";
}

}  // namespace bench
