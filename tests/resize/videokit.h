// What the tests of the video resizes share: frames taken apart into Y, U and V, and one model in double precision.
#pragma once

#include "resampling.h"

namespace video {

// The samples of one component, wherever they lie between the others.
struct Component {
    uint8_t* first;
    int step, spacing;
    int width, height;
    uint8_t& operator()(int x, int y) const { return first[std::ptrdiff_t{y} * step + x * spacing]; }
};

struct Frame422 : Picture<uint8_t> {
    const OvkSize2D size;
    explicit Frame422(OvkSize2D size, int padding = 3) : Picture(2 * size.width, size.height, padding), size(size) {}
    Component operator[](int c) const {
        return c == 0 ? Component{&at(0, 0), step, 2, size.width, height}
                      : Component{&at(2 * c - 1, 0), step, 4, size.width / 2, height};
    }
};

// It has room for the even part of its size alone.
struct Frame420 {
    const Picture<uint8_t> y, uv;
    explicit Frame420(OvkSize2D size) : y(size.width & ~1, size.height & ~1, 3), uv(y.width, y.height / 2, 6) {}
    Component operator[](int c) const {
        return c == 0 ? Component{y, y.step, 1, y.width, y.height}
                      : Component{&uv.at(c - 1, 0), uv.step, 2, uv.width / 2, uv.height};
    }
};

// The samples and weights of destination sample i in one direction.
using Taps = resampling::Taps<double>;
using TapsOf = std::function<Taps(int i)>;

// Sample i lies at origin + (i + 0.5) * ratio - 0.5.
inline TapsOf centred(OvkInterpolation method, double ratio, int origin, int lowest, int highest, int lobes = 3) {
    const int count = method == ovkInterpLanczos ? 2 * lobes : method == ovkInterpLinear ? 2 : 4;
    const auto weight = [=](double d) {
        if (method == ovkInterpLanczos) return resampling::lanczos(d, lobes);
        if (method == ovkInterpLinear) return 1 - std::abs(d);
        return method == ovkInterpCubic ? resampling::lagrange(d) : resampling::cubic(d, 0, 0.5);
    };
    return [=](int i) {
        if (method == ovkInterpNearest)
            return Taps{{std::min(origin + int((i + 0.5) * ratio - 1e-10), highest)}, {1}, 0, false, false};
        return resampling::tapsAt<double>((i + 0.5) * ratio + (origin - 0.5), count, lowest, highest,
                                          [=](double t, double* w) {
                                              for (int k = 0; k < count; ++k) w[k] = weight(k + 1 - count / 2 - t);
                                          });
    };
}

// The mean over `ratio` samples; those beyond `length` count as 0.
inline TapsOf covering(double ratio, int origin, int length) {
    return [=](int i) {
        Taps taps{};
        for (int k = int(i * ratio); k < std::min<double>((i + 1) * ratio, length); ++k) {
            taps.pixels.push_back(origin + k);
            taps.weights.push_back((std::min(k + 1., (i + 1) * ratio) - std::max<double>(k, i * ratio)) / ratio);
        }
        return taps;
    };
}

// Whether a sum that is exactly a half goes upwards at a sample, and not to even.
using HalvesGoUp = std::function<bool(int x, int y)>;
inline bool never(int, int) { return false; }
inline bool always(int, int) { return true; }

// Holds a component against the model. With `halvesGoUp` the sums have to be exact; else they may be off by `error`.
inline void expectResized(Component src, Component dst, const TapsOf& across, const TapsOf& down, double error,
                          const HalvesGoUp& halvesGoUp = {}) {
    std::vector<Taps> columns;
    for (int x = 0; x < dst.width; ++x) columns.push_back(across(x));
    for (int y = 0; y < dst.height; ++y) {
        const Taps rows = down(y);
        for (int x = 0; x < dst.width; ++x) {
            double sum = 0;
            for (std::size_t r = 0; r < rows.pixels.size(); ++r)
                for (std::size_t k = 0; k < columns[x].pixels.size(); ++k)
                    sum += rows.weights[r] * columns[x].weights[k] * src(columns[x].pixels[k], rows.pixels[r]);
            if (halvesGoUp) sum = halvesGoUp(x, y) ? std::floor(sum + 0.5) : std::nearbyint(sum);
            ASSERT_NEAR(dst(x, y), std::clamp(sum, 0., 255.), halvesGoUp ? 0 : 0.5 + error)
                << "at " << x << ", " << y << " of " << src.width << " x " << src.height << " to " << dst.width << " x "
                << dst.height << ", samples " << dst.spacing << " apart";
        }
    }
}

constexpr double floatError = 1e-3, lanczosTableError = 0.06;

// A sum in floats, for the tests of its order and its rounding.
struct FloatSum {
    using Taps = resampling::Taps<float>;
    Component src;
    Taps x, y;

    bool inRim() const { return x.inRim() || y.inRim(); }
    float inOrder(const char* alongRow, const char* downColumn) const {
        return resampling::convolve(x, y, alongRow, downColumn, src);
    }
};
inline int roundedUp(float sum) { return int(std::clamp(sum + 0.5000001, 0., 255.)); }
inline int roundedToEven(float sum) { return int(std::clamp(std::nearbyint(sum), 0.f, 255.f)); }

// Holds the samples of a whole component, but for `margin` of them on every side, against model(sum), bit by bit.
inline void expectSums(Component src, Component dst, int count, const resampling::Filter<float>& filter,
                       const std::function<int(const FloatSum&)>& model, int margin = 0) {
    const auto taps = [&](int i, int from, int to) {
        return resampling::tapsAt((i + 0.5) * (double(from) / to) - 0.5, count, 0, from - 1, filter);
    };
    for (int y = margin; y < dst.height - margin; ++y)
        for (int x = margin; x < dst.width - margin; ++x)
            ASSERT_EQ(dst(x, y), model({src, taps(x, src.width, dst.width), taps(y, src.height, dst.height)}))
                << "at " << x << ", " << y << ", samples " << dst.spacing << " apart";
}

// Stripes of two values, in patches. Where the width is halved, most sums are a half but for their last bits.
inline void drawStripes(Component c) {
    for (int y = 0; y < c.height; ++y)
        for (int x = 0; x < c.width; ++x) c(x, y) = uint8_t((x / 16 * 37 + y / 8 * 22) * (x % 2 ? 1 : 3) + x % 2);
}

inline void expectEqual(Component a, Component b) {
    for (int y = 0; y < a.height; ++y)
        for (int x = 0; x < a.width; ++x) ASSERT_EQ(a(x, y), b(x, y)) << "at " << x << ", " << y;
}

struct Sizes {
    OvkSize2D src, dst;
};

// Calls use(at) for tiles that cover a size.
inline void forTiles(OvkSize2D size, OvkSize2D tile, const std::function<void(OvkPoint2D)>& use) {
    for (int y = 0; y < size.height; y += tile.height)
        for (int x = 0; x < size.width; x += tile.width) use({x, y});
}

}  // namespace video
