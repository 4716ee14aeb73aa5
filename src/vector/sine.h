// The sine of doubles.
#pragma once

#include <array>

#include "../simd/vec.h"

namespace ovk {

// To within 2 units in the last place of 1 for |x| below 2^27. Whole multiples of pi are taken off, in three parts, so
// that nothing is lost; an odd one turns the sign. What is left lies within pi / 2, where the series ends soon.
inline Vec<double> sine(Vec<double> x) {
    const Vec<double> lifted = x * 0x1.45f306dc9c883p-2 + 0x1.8p52;  // its lowest bit is that of the whole number
    const Vec<double> multiple = lifted - 0x1.8p52;
    x = ((x - multiple * 0x1.921fb54p1) - multiple * 0x1.10b461p-29) - multiple * 0x1.a62633145c06ep-57;

    constexpr auto coefficient = [] {  // of x^3, x^5, ...: -1 / 3!, 1 / 5!, ...
        std::array<double, 10> c;
        double last = 1;
        for (int i = 0; i < 10; ++i) c[i] = last /= -(2 * i + 2) * (2 * i + 3);
        return c;
    }();
    const Vec<double> square = x * x;
    Vec<double> sum = all(coefficient[9]);
    for (int i = 8; i >= 0; --i) sum = sum * square + coefficient[i];
    const __m128i sign = _mm_slli_epi64(bits(lifted), 63);
    return (Vec<double>)(bits(x + x * square * sum) ^ sign);
}

}  // namespace ovk
