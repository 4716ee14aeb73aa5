// The Fourier transform as its definition has it, in double precision, and how results are held against it.
#pragma once

#include <complex>
#include <numbers>

#include "tests/kit/grid.h"
#include "tests/kit/pixels.h"

namespace directsums {

using Number = std::complex<double>;

using Grid = GridOf<Number>;

template <class T> Grid channelOf(const Picture<T>& picture, int channels = 1, int c = 0) {
    return Grid::ofChannel(picture, channels, c);
}

// Along the rows and then the columns, result k is the sum of point n times weights(length)(k, n).
template <class Weights> Grid alongBoth(Grid grid, Weights weights) {
    for (int axis = 0; axis < 2; ++axis) {
        const auto weight = weights(grid.width);
        grid = Grid::from({grid.height, grid.width}, [&](int y, int k) {
            Number sum = 0;
            for (int n = 0; n < grid.width; ++n) sum += grid.at(n, y) * weight(k, n);
            return sum;
        });
    }
    return grid;
}

inline std::vector<Number> roots(int period, double radius) {
    std::vector<Number> table(period);
    for (int k = 0; k < period; ++k)
        table[k] = Number(std::polar<long double>(radius, -2 * std::numbers::pi_v<long double> * k / period));
    return table;
}

// Divided by the number of pixels to the power `exponent`.
inline Grid fourier(const Grid& grid, bool isInverse = false, double exponent = 0) {
    return alongBoth(grid, [&](int length) {
        return [=, table = roots(length, std::pow(length, -exponent))](int k, int n) {
            return table[(isInverse ? length - k : k) * n % length];
        };
    });
}

inline Grid packed(const Grid& spectrum) {
    const auto part = [](Number z, int place) { return place > 0 && place % 2 == 0 ? z.imag() : z.real(); };
    return Grid::from({spectrum.width, spectrum.height}, [&](int x, int y) {
        const int u = (x + 1) / 2;
        const bool isOuter = x == 0 || 2 * u == spectrum.width;
        return isOuter ? part(spectrum.at(u, (y + 1) / 2), y) : part(spectrum.at(u, y), x);
    });
}

// The largest difference, as a share of the largest expected value. NaN stays.
inline double error(const Grid& actual, const Grid& expected) {
    double difference = 0, largest = 1e-30;
    for (std::size_t i = 0; i < expected.numbers.size(); ++i) {
        const double here = std::abs(actual.numbers[i] - expected.numbers[i]);
        if (std::isnan(here)) return here;
        difference = std::max(difference, here), largest = std::max(largest, std::abs(expected.numbers[i]));
    }
    return difference / largest;
}

template <class T> bool haveSameAlpha(const Picture<T>& a, const Picture<T>& b) {
    return channelOf(a, 4, 3).numbers == channelOf(b, 4, 3).numbers;
}

}  // namespace directsums
