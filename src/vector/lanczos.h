// The Lanczos function, sinc(pi d) sinc(pi d / lobes) for |d| < lobes: by the sine for doubles, and from a table for
// floats. The table is up to 5e-5 away from the function, which shows in results of 16 bits.
#pragma once

#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>

namespace ovk {

inline double sinc(double angle) { return angle == 0 ? 1 : std::sin(angle) / angle; }

namespace detail {

// sinc(pi x) for x > 0, while the library is compiled. It is exactly 0 at whole numbers.
constexpr double sincOfPiTimes(double x) {
    const int whole = int(x + 0.5);
    const double angle = (x - whole) * std::numbers::pi;
    double sine = 0, term = whole % 2 ? -angle : angle;
    for (int n = 2; n < 30; n += 2) sine += term, term *= -angle * angle / (n * (n + 1));
    return sine / (x * std::numbers::pi);
}

}  // namespace detail

// Entry i is the function at i / lanczosResolution. Zeros follow the last lobe.
template <int lobes> inline constexpr int lanczosResolution = lobes == 2 ? 200 : 100;
template <int lobes>
inline constexpr auto lanczosTable = [] {
    constexpr int count = lobes * lanczosResolution<lobes>;
    std::array<float, count + 4> table{1};
    for (int i = 1; i < count; ++i) {
        const double d = double(i) / lanczosResolution<lobes>;
        table[i] = float(detail::sincOfPiTimes(d) * detail::sincOfPiTimes(d / lobes));
    }
    return table;
}();

template <int lobes> inline float lanczosFromTable(float distance) {
    const float place = std::min(std::abs(distance), float{lobes}) * lanczosResolution<lobes>;
    const int i = int(place);
    const auto& table = lanczosTable<lobes>;
    return table[i] + (table[i + 1] - table[i]) * (place - float(i));
}

// The function at the pixels 1 - lobes to lobes, for a position `fraction` beyond pixel 0. Returns their sum.
template <int lobes> inline float sampleLanczos(float fraction, float* values) {
    float sum = 0;
    for (int k = 0; k < 2 * lobes; ++k) sum += values[k] = lanczosFromTable<lobes>(1 - lobes - fraction + float(k));
    return sum;
}

// The weights of the pixels -2 to 3 with three lobes: the function, divided by its sum.
inline void lanczosWeights(float fraction, float* weights) {
    const float sum = sampleLanczos<3>(fraction, weights);
    for (int k = 0; k < 6; ++k) weights[k] /= sum;
}
// Distances and angles grow by steps from the first two, and even and odd pixels are summed apart.
inline void lanczosWeights(double fraction, double* weights) {
    constexpr double pi = std::numbers::pi;
    const double first = -2 - fraction;
    double distances[] = {first, first + 1}, angles[] = {pi * first, pi * first + pi}, sums[2] = {};
    for (int k = 0; k < 6; ++k) {
        double &distance = distances[k % 2], &angle = angles[k % 2];
        sums[k % 2] += weights[k] = std::abs(distance) < 3 ? sinc(angle) * sinc(distance / 3 * pi) : 0;
        distance += 2, angle += 2 * pi;
    }
    for (int k = 0; k < 6; ++k) weights[k] /= sums[0] + sums[1];
}

}  // namespace ovk
