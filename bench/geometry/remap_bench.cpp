/*
 * Times remapping, where two pictures give the source position of each destination pixel. Lens
 * fills them once, before the measurement, and time passes them with their steps to the function
 * under test. The width decides how many positions fall inside the source.
 */
#include <algorithm>

#include "bench/kit/bench.h"

namespace {

// The correction of a lens. Positions outside the source are held at its edge; with a width up to 0.9 there are none.
template <class Real> struct Lens {
    Picture<Real> x, y;
    Lens(OvkSize2D roi, double width) : x(roi), y(roi) {
        const double middleX = (roi.width - 1) / 2.0, middleY = (roi.height - 1) / 2.0;
        for (int row = 0; row < roi.height; ++row)
            for (int column = 0; column < roi.width; ++column) {
                const double dx = column - middleX, dy = row - middleY;
                // The factor grows from width in the middle to width + 0.09 at the corners, so 0.9
                // ends at 0.99 and stays inside.
                const double scale = width + 0.09 * (dx * dx + dy * dy) / (middleX * middleX + middleY * middleY);
                // The step is in bytes, hence the division to get an index in elements. The upper
                // limit 2 * middleX is the last column, roi.width - 1.
                x[row * (x.step / sizeof(Real)) + column] = Real(std::clamp(middleX + dx * scale, 0.0, 2 * middleX));
                y[row * (y.step / sizeof(Real)) + column] = Real(std::clamp(middleY + dy * scale, 0.0, 2 * middleY));
            }
    }
};

// Real is taken from the signature, so the maps get whatever type the function expects.
template <class T, class Real, class... Rest>
void time(const char* name, OvkResult (*remap)(const T*, OvkSize2D, int, OvkRect2D, const Real*, Rest...), int channels,
          OvkInterpolation method, OvkSize2D roi, double width = 0.9) {
    const Lens<Real> lens(roi, width);
    Picture<T> src(roi, channels), dst(roi, channels);
    measure(name, [&] {
        remap(src, roi, src.step, {0, 0, roi.width, roi.height}, lens.x, lens.x.step, lens.y, lens.y.step, dst,
              dst.step, roi, method);
    });
}

}  // namespace

BENCHMARK(remap) {
    time("remap nearest 8u C1", ovkiRemap_8u_C1R, 1, ovkInterpNearest, roi);
    time("remap linear 8u C1", ovkiRemap_8u_C1R, 1, ovkInterpLinear, roi);
    time("remap linear 8u C3", ovkiRemap_8u_C3R, 3, ovkInterpLinear, roi);
    time("remap linear 32f C1", ovkiRemap_32f_C1R, 1, ovkInterpLinear, roi);
    time("remap cubic 8u C1", ovkiRemap_8u_C1R, 1, ovkInterpCubic, roi);
}

BENCHMARK(samplers) {
    time("remap nearest 8u C3", ovkiRemap_8u_C3R, 3, ovkInterpNearest, roi);
    time("remap linear 8u AC4", ovkiRemap_8u_AC4R, 4, ovkInterpLinear, roi);
    time("remap linear 16u C3", ovkiRemap_16u_C3R, 3, ovkInterpLinear, roi);
    time("remap linear 64f C1", ovkiRemap_64f_C1R, 1, ovkInterpLinear, roi);
    time("remap cubic 32f C1", ovkiRemap_32f_C1R, 1, ovkInterpCubic, roi);
    time("remap Catmull-Rom 8u C3", ovkiRemap_8u_C3R, 3, ovkInterpCubicB0C05, roi);
    // With a width of 3 only about the middle third of each axis maps inside the source, so 1 in 9
    // positions is left and the others are clamped to the edge.
    time("remap Catmull-Rom 8u C3, 8 of 9 at the edge", ovkiRemap_8u_C3R, 3, ovkInterpCubicB0C05, roi, 3);
    time("remap Lanczos 8u C1", ovkiRemap_8u_C1R, 1, ovkInterpLanczos, roi);
    time("remap Lanczos 8u C1, 8 of 9 at the edge", ovkiRemap_8u_C1R, 1, ovkInterpLanczos, roi, 3);
}
