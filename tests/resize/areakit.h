// What the tests of the area means share: the exact mean, and the ratios that are worth trying.
#pragma once

#include <climits>
#include <numeric>

#include "tests/kit/contents.h"

struct SizeRatio {
    int from, to;
};
// Those with formulas of their own, then others with 1 to 17 taps, and two that are wider than any strip.
constexpr SizeRatio widthRatios[] = {{2, 1}, {3, 1},  {3, 2},  {4, 1},  {4, 3},  {5, 2},  {5, 3},   {5, 4},   {6, 5},
                                     {7, 2}, {7, 3},  {8, 1},  {8, 3},  {9, 4},  {9, 8},  {10, 7},  {1, 1},   {7, 6},
                                     {7, 4}, {10, 3}, {11, 2}, {20, 3}, {37, 4}, {47, 3}, {401, 2}, {2411, 3}};

// The mean over a rectangle of one channel, in source pixels. Beyond the picture its edge goes on.
template <class T>
double meanOver(const Picture<T>& src, int channels, int c, double left, double top, double width, double height) {
    double sum = 0;
    for (int y = int(std::floor(top)); y < top + height; ++y)
        for (int x = int(std::floor(left)); x < left + width; ++x) {
            const double share = (std::min(x + 1., left + width) - std::max<double>(x, left)) *
                                 (std::min(y + 1., top + height) - std::max<double>(y, top));
            sum += share *
                   src.at(std::clamp(x, 0, src.width / channels - 1) * channels + c, std::clamp(y, 0, src.height - 1));
        }
    return sum / width / height;
}

// Holds every colour of `dst` against the exact mean; `error` is relative to the range of the random elements.
template <class T>
void expectAreaMean(const Picture<T>& src, const Picture<T>& dst, Layout layout, double error = 2e-6) {
    const double width = double(src.width) / dst.width, height = double(src.height) / dst.height;
    const double tolerance = std::is_integral_v<T> ? 0.5 + std::ldexp(error, 8 * sizeof(T)) : 2000 * error;
    for (int y = 0; y < dst.height; ++y)
        for (int i = 0; i < dst.width; ++i) {
            const int x = i / layout.channels, c = i % layout.channels;
            if (c == layout.colours()) continue;
            ASSERT_NEAR(dst.at(i, y), meanOver(src, layout.channels, c, x * width, y * height, width, height),
                        tolerance)
                << "element " << i << " of row " << y << ", " << src.width << " x " << src.height << " elements to "
                << dst.width << " x " << dst.height;
        }
}

// A formula such as "(s0+1/2s1)-2/3(s2+s13)" of the numbers s. Thirds are one unit low.
template <class Real> Real readSum(const char*& text, const std::vector<Real>& s) {
    const auto readTerm = [&]() -> Real {
        float weight = 1;
        if (std::isdigit(*text)) {
            weight = float(text[0] - '0') / float(text[2] - '0');
            if (text[2] == '3') weight = std::nextafter(weight, 0.f);
            text += 3;
        }
        return weight * (*text++ == '(' ? readSum(text, s) : s.at(std::strtol(text, (char**)&text, 10)));
    };
    Real sum = readTerm();
    while (*text && *text != ')') sum = *text++ == '+' ? sum + readTerm() : sum - readTerm();
    if (*text) ++text;
    return sum;
}
template <class Real> Real valueOf(const char* formula, const std::vector<Real>& s) { return readSum(formula, s); }

// The terms before `from` are the start of the first of n sums, which then take `turns` terms each, or all they can.
// `join` adds the sums, and the rest follows.
template <class Real> Real byTurns(const std::vector<Real>& p, int n, int from, const char* join, int turns = INT_MAX) {
    std::vector<Real> sums(n);
    sums[0] = std::accumulate(p.begin(), p.begin() + from, Real{});
    const int end = from + std::min((int(p.size()) - from) / n, turns) * n;
    for (int k = from; k < end; ++k) sums[(k - from) % n] += p[k];
    return std::accumulate(p.begin() + end, p.end(), valueOf(join, sums));
}
template <class Real> Real eightSumsOf(std::vector<Real> p) {
    std::reverse(p.end() - p.size() % 8, p.end());
    return byTurns(p, 8, 0, "s0+s1+s2+s3+s4+s5+s6+s7");
}
