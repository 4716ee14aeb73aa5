#include <string>
#include <vector>

#include "bench/kit/bench.h"

namespace {

struct Sizes {
    OvkSize2D src, dst;
};

template <class T, class Resize>
void timeResize(const std::string& name, Resize resize, int channels, OvkInterpolation method, Sizes sizes) {
    const Picture<T> src(sizes.src, channels), dst(sizes.dst, channels);
    std::vector<uint8_t> memory(1 << 20), buffer(1 << 20);
    OvkResizePlan* const plan = (OvkResizePlan*)memory.data();
    const auto initLinear = sizeof(T) == 1   ? ovkiResizeLinearInit_8u
                            : sizeof(T) == 8 ? ovkiResizeLinearInit_64f
                                             : ovkiResizeLinearInit_32f;
    if (method == ovkInterpNearest) ovkiResizeNearestInit_8u(sizes.src, sizes.dst, plan);
    else if (method == ovkInterpLinear) initLinear(sizes.src, sizes.dst, plan);
    else if (method == ovkInterpLanczos) ovkiResizeLanczosInit_8u(sizes.src, sizes.dst, 3, plan, (float*)buffer.data());
    else ovkiResizeCubicInit_8u(sizes.src, sizes.dst, 0, 0.5, plan, (float*)buffer.data());

    const auto run = [&](auto... border) {
        resize(src, src.step, dst, dst.step, {}, sizes.dst, border..., plan, buffer.data());
    };
    measure(name.c_str(), [&] {
        if constexpr (requires { resize(src, 0, dst, 0, {}, {}, plan, nullptr); }) run();
        else run(ovkBorderReplicate, nullptr);
    });
}

// For 1920 x 1080: to 1344 x 648, and from 1280 x 720.
Sizes down(OvkSize2D roi) { return {roi, {roi.width * 7 / 10, roi.height * 6 / 10}}; }
Sizes up(OvkSize2D roi) { return {{roi.width * 2 / 3, roi.height * 2 / 3}, roi}; }
Sizes half(OvkSize2D roi) { return {roi, {roi.width / 2, roi.height / 2}}; }
Sizes tenth(OvkSize2D roi) { return {roi, {roi.width / 10, roi.height / 10}}; }

constexpr OvkInterpolation Nearest = ovkInterpNearest, Linear = ovkInterpLinear, Cubic = ovkInterpCubicB0C05,
                           Lanczos = ovkInterpLanczos;

}  // namespace

#define TIME(method, type, T, n, way)                                                                             \
    timeResize<T>("resize " #method " " #type " C" #n " " #way, ovkiResize##method##_##type##_C##n##R, n, method, \
                  way(roi))

BENCHMARK(resizeWithPlan) {
    TIME(Nearest, 8u, uint8_t, 3, down);
    TIME(Linear, 8u, uint8_t, 1, down);
    TIME(Linear, 8u, uint8_t, 3, down);
    TIME(Linear, 32f, float, 1, down);
    TIME(Linear, 8u, uint8_t, 4, up);
    TIME(Cubic, 8u, uint8_t, 3, up);
    TIME(Lanczos, 8u, uint8_t, 1, down);
}

BENCHMARK(resizeCorners) {
    TIME(Nearest, 32f, float, 3, up);
    TIME(Linear, 8u, uint8_t, 1, half);
    TIME(Linear, 8u, uint8_t, 3, tenth);
    TIME(Linear, 16u, uint16_t, 3, down);
    TIME(Linear, 64f, double, 1, down);
    TIME(Cubic, 16s, int16_t, 1, up);
    TIME(Cubic, 8u, uint8_t, 1, tenth);
    TIME(Lanczos, 32f, float, 4, down);
}
