// Complex elements and packed spectra, one number at a time. A picture of complex elements is one of their parts.
#pragma once

#include "tests/kit/contents.h"

namespace model {

// Holds every product of two integers; floats are rounded at every step.
template <class T> using Number = std::conditional_t<std::is_integral_v<T>, long double, T>;

template <class N> struct Value {
    N re, im;
    Value conjugate() const { return {re, 0 - im}; }
    Value operator*(Value b) const { return {re * b.re - im * b.im, im * b.re + re * b.im}; }
};

template <class T> Value<Number<T>> elementAt(const Picture<T>& parts, int i, int y) {
    return {(Number<T>)parts.at(2 * i, y), (Number<T>)parts.at(2 * i + 1, y)};
}

// F(u, v) of one channel of a packed spectrum.
template <class T> Value<Number<T>> unpacked(const Picture<T>& spectrum, int channels, int channel, int u, int v) {
    const int width = spectrum.width / channels, height = spectrum.height;
    const auto at = [&](int x, int y) { return (Number<T>)spectrum.at(x * channels + channel, y); };
    const bool isEdge = u == 0 || 2 * u == width;
    if (2 * u > width || (isEdge && 2 * v > height))
        return unpacked(spectrum, channels, channel, (width - u) % width, (height - v) % height).conjugate();
    if (!isEdge) return {at(2 * u - 1, v), at(2 * u, v)};
    const int x = u == 0 ? 0 : width - 1;
    if (v == 0 || 2 * v == height) return {at(x, v == 0 ? 0 : height - 1), 0};
    return {at(x, 2 * v - 1), at(x, 2 * v)};
}

// Every small size, where the layout has its cases, and rows and edges of many vectors.
template <class Check> void forManySpectra(const Check& check) {
    for (int width : {1, 2, 3, 4, 5, 6, 37, 64, 517})
        for (int height : {1, 2, 3, 4, 5, 6, 35}) {
            if (width > 6 && height > 3) break;
            SCOPED_TRACE(std::to_string(width) + " x " + std::to_string(height));
            check(OvkSize2D{width, height});
            if (testing::Test::HasFatalFailure()) return;
        }
}

// Calls f with the scale factor behind the arguments, if it takes one.
template <class F, class... A> OvkResult callScaled(F f, int scaleFactor, const A&... arguments) {
    if constexpr (std::is_invocable_v<F, const A&...>) return f(arguments...);
    else return f(arguments..., scaleFactor);
}

template <class T> std::vector<int> scaleFactorsOf() {
    if (std::is_floating_point_v<T>) return {0};
    return {INT32_MIN, -128, -33, -32, -16, -1, 0, 1, 2, 15, 16, 17, 31, 32, 33, 62, 63, 64, 65, INT32_MAX};
}

}  // namespace model
