// The shortest powers of two in floats. They leave out multiplications that the passes of a long line make, and some
// take their factor early; infinities, the signs of zeros and the last bits show it. Every operation is part of the
// result. V is a float or a vector of lines.
#pragma once

#include "transform/fourier/butterflies.h"

namespace ovk::fourier::shortline {

// From four or eight transforms of 4 points to that of 16 or 32.
template <int length, class V>
void secondPass(Complex<V>* line, const Roots<float>& roots, Direction direction, float factor) {
    // Frequency 0 meets only the twiddle 1. Its second point alone is multiplied, and both sines are the same zero.
    const V sine = spread<V>(direction == Direction::forward ? 0.f : -0.f);
    line[4] = line[4] + exchanged(line[4]) * sine;

    const int turn = roots.period / length;
#pragma GCC unroll 1
    for (int k = 0; k < 4; ++k) {
        Complex<V>* const point = line + k;
        for (int q = 1; q < length / 4 && k > 0; ++q)
            point[4 * q] = point[4 * q] * spread<V>(roots.table[q * k * turn]);
        if constexpr (length == 32) {
            Radix8<SumFirst>{}([&](int q) { return point[4 * q]; },
                               [&](int q, Complex<V> z) { point[4 * q] = z * spread<V>(factor); });
        } else {
            const auto scaled = [&](Complex<V> z) { return z * spread<V>(factor); };
            const auto x = fourPoints(scaled(point[0] + point[8]), scaled(point[0] - point[8]),
                                      scaled(point[4] + point[12]), scaled(point[4] - point[12]));
            for (int q = 0; q < 4; ++q) point[4 * q] = x[q];
        }
    }
}

// From the real parts of 4 or 8 points to the first half of their spectrum.
template <class V> void forwardReal4(Complex<V>* line, float factor) {
    const V x0 = line[0].re, x1 = line[1].re, x2 = line[2].re, x3 = line[3].re;
    const V even = (x0 + x2) * factor, odd = (x1 + x3) * factor;
    line[0].re = even + odd, line[2].re = even - odd;
    line[1] = {(x0 - x2) * factor, (x3 - x1) * factor};
}
template <class V> void forwardReal8(Complex<V>* line, float factor) {
    V sum[4], difference[4];
    for (int n = 0; n < 4; ++n) {
        sum[n] = (line[n].re + line[n + 4].re) * factor;
        difference[n] = (line[n].re - line[n + 4].re) * factor;
    }
    const V even = sum[0] + sum[2], odd = sum[1] + sum[3];
    line[0].re = even + odd, line[4].re = even - odd;
    line[2] = {sum[0] - sum[2], sum[3] - sum[1]};
    const V cosines = (difference[1] - difference[3]) * SumFirst::constant<V>();
    const V sines = (difference[1] + difference[3]) * SumFirst::constant<V>();
    line[1] = {difference[0] + cosines, -difference[2] - sines};
    line[3] = {difference[0] - cosines, difference[2] - sines};
}

// From a spectrum with its parts exchanged to 4 points in the imaginary parts.
template <class V> void inverseReal4(Complex<V>* line, float factor) {
    const V even = (line[0].im + line[2].im) * factor, odd = (line[0].im - line[2].im) * factor;
    const Complex<V> twice = exchanged(line[1] + line[1]) * spread<V>(factor);
    line[0].im = even + twice.re, line[1].im = odd - twice.im;
    line[2].im = even - twice.re, line[3].im = odd + twice.im;
}

}  // namespace ovk::fourier::shortline
