// What the tests of the deconvolutions compute with: planes of doubles, blurred and extended in the plainest way.
#pragma once

#include "tests/kit/pixels.h"

namespace restoring {

struct Plane {
    int width, height;
    std::vector<double> values = std::vector<double>(width * height);

    double& at(int x, int y) { return values[y * width + x]; }
    // 0 outside.
    double operator()(int x, int y) const {
        return x >= 0 && x < width && y >= 0 && y < height ? values[y * width + x] : 0;
    }
};

inline Plane planeOf(int width, int height, const auto& value) {
    Plane plane{width, height};
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x) plane.at(x, y) = value(x, y);
    return plane;
}
inline Plane channelOf(const Picture<float>& picture, int channels, int channel) {
    return planeOf(picture.width / channels, picture.height,
                   [&](int x, int y) { return picture.at(x * channels + channel, y); });
}
inline void fill(const Picture<float>& picture, const auto& value) {
    for (int y = 0; y < picture.height; ++y)
        for (int x = 0; x < picture.width; ++x) picture.at(x, y) = value(x, y);
}
inline double randomFraction() { return std::uniform_real_distribution<double>(0.1, 1)(randomBits()); }

inline Plane convolved(const Plane& image, const Plane& kernel, int anchor) {
    return planeOf(image.width, image.height, [&](int x, int y) {
        double sum = 0;
        for (int i = 0; i < kernel.height; ++i)
            for (int j = 0; j < kernel.width; ++j) sum += kernel(j, i) * image(x + anchor - j, y + anchor - i);
        return sum;
    });
}

inline double largestDifference(const Plane& a, const Plane& b) {
    double largest = 0;
    for (std::size_t i = 0; i < a.values.size(); ++i) {
        const double difference = std::abs(a.values[i] - b.values[i]);
        largest = std::isnan(difference) ? INFINITY : std::max(largest, difference);
    }
    return largest;
}

inline Plane extended(const Plane& image, const Plane& kernel, double threshold) {
    const int k = kernel.width, right = (k - 1) / 2, left = k - 1 - right;
    using Range = std::pair<int, int>;  // first and last
    const auto sum = [&](Range rows, Range columns) {
        double total = 0;
        for (int i = rows.first; i <= rows.second; ++i)
            for (int j = columns.first; j <= columns.second; ++j) total += kernel(j, i);
        return total;
    };
    // Those of the numerator and of the divisor along one axis.
    const auto rangesAt = [&](int place, int length) -> std::pair<Range, Range> {
        if (place < 0) return {{k - 1 - (place + left), k - 1}, {right, k - 1}};
        if (place >= length) return {{0, right - 1 - (place - length)}, {0, right}};
        const Range both{std::max(0, left - place), std::min(k, right + length - place) - 1};
        return {both, both};
    };
    return planeOf(image.width + k - 1, image.height + k - 1, [&](int u, int v) {
        const int x = u - left, y = v - left;
        const int nearestX = std::clamp(x, 0, image.width - 1), nearestY = std::clamp(y, 0, image.height - 1);
        if (x == nearestX && y == nearestY) return image(x, y);
        auto [columns, wholeColumns] = rangesAt(x, image.width);
        const auto [rows, wholeRows] = rangesAt(y, image.height);
        if (x == nearestX) columns = {k - 1 - columns.second, k - 1 - columns.first};
        if (x > nearestX && y < 0) columns = {0, x - image.width};
        const double divisor = sum(wholeRows, wholeColumns);
        return image(nearestX, nearestY) * sum(rows, columns) /
               (divisor == 0 || std::abs(divisor) < threshold ? 1 : divisor);
    });
}

}  // namespace restoring
