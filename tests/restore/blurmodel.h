// What the tests of the deconvolutions compute with: planes of doubles, blurred and extended in the plainest way.
#pragma once

#include "tests/kit/contents.h"
#include "tests/kit/grid.h"

namespace restoring {

using Plane = GridOf<double>;

inline Plane channelOf(const Picture<float>& picture, int channels, int channel) {
    return Plane::ofChannel(picture, channels, channel);
}
inline double randomFraction() { return randomBetween(0.1, 1); }

// A true convolution: the kernel runs against the image. With 3 columns and anchor 1, x = 0 reads
// image columns 1, 0 and -1, so places outside the image are asked for as well.
inline Plane convolved(const Plane& image, const Plane& kernel, int anchor) {
    return Plane::from({image.width, image.height}, [&](int x, int y) {
        double sum = 0;
        for (int i = 0; i < kernel.height; ++i)
            for (int j = 0; j < kernel.width; ++j) sum += kernel(j, i) * image(x + anchor - j, y + anchor - i);
        return sum;
    });
}

inline double largestDifference(const Plane& a, const Plane& b) {
    double largest = 0;
    for (std::size_t i = 0; i < a.numbers.size(); ++i) {
        const double difference = std::abs(a.numbers[i] - b.numbers[i]);
        // std::max would pass over a NaN, as comparisons with it are false. Infinity makes it
        // count and stays the largest to the end.
        largest = std::isnan(difference) ? INFINITY : std::max(largest, difference);
    }
    return largest;
}

// Adds k - 1 rows and columns around the image, and each new pixel is the nearest image pixel
// times a ratio of kernel sums. The kernel is taken to be square, and an even k puts the extra
// column on the left: k = 4 gives left 2 and right 1.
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
        // The numerator shrinks with distance while the divisor stays: for k = 5 it has columns 3
        // to 4 at place -1 and only 4 at -2.
        if (place < 0) return {{k - 1 - (place + left), k - 1}, {right, k - 1}};
        if (place >= length) return {{0, right - 1 - (place - length)}, {0, right}};
        const Range both{std::max(0, left - place), std::min(k, right + length - place) - 1};
        return {both, both};
    };
    return Plane::from({image.width + k - 1, image.height + k - 1}, [&](int u, int v) {
        const int x = u - left, y = v - left;
        const int nearestX = std::clamp(x, 0, image.width - 1), nearestY = std::clamp(y, 0, image.height - 1);
        if (x == nearestX && y == nearestY) return image(x, y);
        auto [columns, wholeColumns] = rangesAt(x, image.width);
        const auto [rows, wholeRows] = rangesAt(y, image.height);
        // Beside the image the numerator uses the mirrored range, the divisor the plain one.
        if (x == nearestX) columns = {k - 1 - columns.second, k - 1 - columns.first};
        // In the upper right corner the numerator grows outwards instead, from one column at x =
        // image.width.
        if (x > nearestX && y < 0) columns = {0, x - image.width};
        // A divisor of 0 or below the threshold is replaced by 1, which leaves the numerator
        // unscaled.
        const double divisor = sum(wholeRows, wholeColumns);
        return image(nearestX, nearestY) * sum(rows, columns) /
               (divisor == 0 || std::abs(divisor) < threshold ? 1 : divisor);
    });
}

}  // namespace restoring
