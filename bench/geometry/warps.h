// What the benchmarks of the warps share.
#pragma once

#include "bench/kit/bench.h"

// Times a warp between two whole pictures. It is called with `map` between the destination region and the method.
template <class T, class... Rest, class... Map>
void timeWarp(const char* name, OvkResult (*warp)(const T*, Rest...), int channels, OvkSize2D roi,
              OvkInterpolation method, const Map&... map) {
    Picture<T> src(roi, channels), dst(roi, channels);
    const OvkRect2D whole{0, 0, roi.width, roi.height};
    measure(name, [&] { warp(src, roi, src.step, whole, dst, dst.step, whole, map..., method); });
}

// A quadrangle without parallel sides, within a picture and nearly as large.
struct Keystone {
    double vertices[4][2] = {{0.06, 0.02}, {0.95, 0.05}, {0.99, 0.98}, {0.01, 0.94}};
    explicit Keystone(OvkSize2D roi, double scale = 1) {
        for (auto& [x, y] : vertices)
            x = (0.5 + (x - 0.5) * scale) * roi.width, y = (0.5 + (y - 0.5) * scale) * roi.height;
    }
};
