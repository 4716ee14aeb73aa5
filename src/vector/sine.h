// The sine of doubles.
#pragma once

#include "polynomial.h"

namespace ovk {

// To within 2 units in the last place of 1 for |x| below 2^33. Whole multiples of pi are taken off, in three parts, so
// that nothing is lost; an odd one turns the sign. What is left lies within pi / 2, where the series ends soon.
template <class B> inline B sine(B x) {
    constexpr int n = sizeof(B) / 16;
    B lifted, square;
    for (int i = 0; i < n; ++i) {
        part(lifted, i) = part(x, i) * 0x1.45f306dc9c883p-2 + 0x1.8p52;  // its lowest bit is that of the whole number
        const Vec<double> multiple = part(lifted, i) - 0x1.8p52;
        for (double pi : {0x1.921fbp1, 0x1.5110bp-21, 0x1.18469898cc517p-43}) part(x, i) -= multiple * pi;
        part(square, i) = part(x, i) * part(x, i);
    }
    const B series = polynomial(square, 1 / 51090942171709440000.0, -1 / 121645100408832000.0, 1 / 355687428096000.0,
                                -1 / 1307674368000.0, 1 / 6227020800.0, -1 / 39916800.0, 1 / 362880.0, -1 / 5040.0,
                                1 / 120.0, -1 / 6.0);  // one over the factorials of 21, 19 ... 3
    for (int i = 0; i < n; ++i) {
        const Vec<double> sine = part(x, i) + part(x, i) * part(square, i) * part(series, i);
        part(x, i) = (Vec<double>)(bits(sine) ^ _mm_slli_epi64(bits(part(lifted, i)), 63));
    }
    return x;
}

}  // namespace ovk
