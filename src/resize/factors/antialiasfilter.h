// The filter of an antialiased resize in one direction: where the image shrinks, it is stretched by as much.
#pragma once

#include "resize/factors/mapping.h"
#include "vector/cubic.h"
#include "vector/lanczos.h"

namespace ovk::resizing {

// The source pixels that have a weight for one destination pixel. They may lie outside the image.
struct FilterWindow {
    int64_t first;
    int count;
};

class StretchedFilter {
public:
    StretchedFilter(const MappedAxis& axis, InterpolationWord word)
        : axis(axis),
          method(word.method),
          support(word.taps() / 2 * std::max(axis.inverseFactor(), 1.0)),
          scale(1 / std::max(axis.inverseFactor(), 1.0)) {}

    // Whether an int can count the weights of all pixels.
    bool fits() const { return (2 * std::ceil(support) + 1) * axis.pixels.size() <= INT_MAX; }
    // Every pixel has so many weights. Those beyond its window are 0.
    int slots() const { return 2 * int(std::ceil(support)) + 1; }

    // Of pixel i of the rectangle. A start below 0 is rounded down, and rounding can make one tap more than fits.
    FilterWindow window(int i) const {
        const double from = centre(i) - support;
        const int64_t first = int64_t(from > 0 ? std::ceil(from) : std::floor(from));
        return {first, int(std::min<int64_t>(int64_t(support + centre(i)) - first + 1, slots()))};
    }
    bool isAtEdge(FilterWindow window) const { return window.first < 0 || window.first + slots() > axis.srcLength; }
    int pixelAt(int64_t position) const { return int(std::clamp<int64_t>(position, 0, axis.srcLength - 1)); }

    // Distances are measured to the start of a source pixel, not to its centre.
    template <class Real> [[gnu::noinline]] void weigh(int i, FilterWindow window, Real* weights) const {
        double sum = 0;
        for (int k = 0; k < window.count; ++k) {
            const double weight = kernel(std::abs((centre(i) - double(window.first + k)) * scale)) * scale;
            weights[k] = Real(weight);
            sum += weight;
        }
        for (int k = 0; k < slots(); ++k) weights[k] = k < window.count ? Real(weights[k] / sum) : 0;
    }

private:
    double centre(int i) const { return (axis.pixels.begin + i + 0.5) * ratio + offset; }

    double kernel(double distance) const {
        using std::numbers::pi;
        if (method == ovkInterpLinear) return distance < 1 ? 1 - distance : 0;
        if (method == ovkInterpLanczos) return distance < 3 ? sinc(pi * distance) * sinc(distance / 3 * pi) : 0;
        return cubicOf(method, distance);
    }

    const MappedAxis axis;
    const OvkInterpolation method;
    const double support, scale;
    const double ratio = axis.inverseFactor(), offset = axis.inverseShift();
};

}  // namespace ovk::resizing
