/*
 * Times resizing with a plan prepared beforehand, for several methods, types and ways of scaling.
 * TIME builds the function's name and hands it to timeResize, which initialises the plan for the
 * method, works out which signature the function has and times the resize without the preparation.
 */
#include "ways.h"

using namespace bench;

namespace {

template <class T, class Resize>
void timeResize(const char* type, Resize resize, int channels, OvkInterpolation method, const Way& way) {
    const Picture<T> src(way.src, channels), dst(way.dst, channels);
    // The plan is placed in raw bytes, so memory has to outlive every run. Both blocks are a fixed
    // 1 MiB, whatever the sizes.
    std::vector<uint8_t> memory(1 << 20), buffer(1 << 20);
    OvkResizePlan* const plan = (OvkResizePlan*)memory.data();
    // Only the linear plan depends on the element type: one byte takes 8u, eight bytes take 64f,
    // and everything else, 16u included, takes 32f.
    const auto initLinear = sizeof(T) == 1   ? ovkiResizeLinearInit_8u
                            : sizeof(T) == 8 ? ovkiResizeLinearInit_64f
                                             : ovkiResizeLinearInit_32f;
    // The order of arguments differs between methods, and whatever is not nearest, linear or
    // Lanczos gets a cubic plan.
    if (method == ovkInterpNearest) ovkiResizeNearestInit_8u(way.src, way.dst, plan);
    else if (method == ovkInterpLinear) initLinear(way.src, way.dst, plan);
    else if (method == ovkInterpLanczos) ovkiResizeLanczosInit_8u(way.src, way.dst, 3, plan, (float*)buffer.data());
    else ovkiResizeCubicInit_8u(way.src, way.dst, 0, 0.5, plan, (float*)buffer.data());

    // The border arguments belong between the destination size and the plan; an empty pack leaves
    // them out.
    const auto run = [&](auto... border) {
        resize(src, src.step, dst, dst.step, {}, way.dst, border..., plan, buffer.data());
    };
    const std::string name = "resize " + nameOf(method) + " " + type + way.name;
    measure(name.c_str(), [&] {
        // Tests whether the function can be called without border arguments. Resize is a template
        // parameter, so a mismatch makes the test false instead of failing to compile.
        if constexpr (requires { resize(src, 0, dst, 0, {}, {}, plan, nullptr); }) run();
        else run(ovkBorderReplicate, nullptr);
    });
}

// TIME uses each of these words twice, as a value and as part of a function name, so they have to
// be spelt as in the library.
constexpr OvkInterpolation Nearest = ovkInterpNearest, Linear = ovkInterpLinear, Cubic = ovkInterpCubicB0C05,
                           Lanczos = ovkInterpLanczos;

}  // namespace

// TIME(Linear, 8u, uint8_t, 3, way) calls ovkiResizeLinear_8u_C3R and labels the row 8u C3.
#define TIME(method, type, T, n, way) \
    timeResize<T>(#type " C" #n, ovkiResize##method##_##type##_C##n##R, n, method, way)

BENCHMARK(resizeWithPlan) {
    TIME(Nearest, 8u, uint8_t, 3, down(roi));
    TIME(Linear, 8u, uint8_t, 1, down(roi));
    TIME(Linear, 8u, uint8_t, 3, down(roi));
    TIME(Linear, 32f, float, 1, down(roi));
    TIME(Linear, 8u, uint8_t, 4, up(roi));
    TIME(Cubic, 8u, uint8_t, 3, up(roi));
    TIME(Lanczos, 8u, uint8_t, 1, down(roi));
}

BENCHMARK(resizeCorners) {
    TIME(Nearest, 32f, float, 3, up(roi));
    TIME(Linear, 8u, uint8_t, 1, atRatio(roi, 2, 1));
    TIME(Linear, 8u, uint8_t, 3, atRatio(roi, 10, 1));
    TIME(Linear, 16u, uint16_t, 3, down(roi));
    TIME(Linear, 64f, double, 1, down(roi));
    TIME(Cubic, 16s, int16_t, 1, up(roi));
    TIME(Cubic, 8u, uint8_t, 1, atRatio(roi, 10, 1));
    TIME(Lanczos, 32f, float, 4, down(roi));
}
