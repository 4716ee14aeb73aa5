// Polynomials of blocks of floats.
#pragma once

#include "../simd/block.h"

namespace ovk {

// The polynomial with these coefficients, the highest power first, by Horner's rule. All vectors of the block go from
// one coefficient to the next together: every step waits for the one before it, and the processor has other vectors to
// work at meanwhile. The compiler, left alone, would finish one vector before it starts the next.
template <class B, class T, class... Lower> inline B polynomial(const B& x, T highest, Lower... lower) {
    constexpr int parts = sizeof(B) / 16;
    const auto inStep = [](Vec<T> v) {
        asm("" : "+x"(v));
        return v;
    };
    B sum;
    for (int i = 0; i < parts; ++i) part(sum, i) = all(highest);
    const auto next = [&](T coefficient) {
        for (int i = 0; i < parts; ++i) part(sum, i) = inStep(part(sum, i) * part(x, i));
        for (int i = 0; i < parts; ++i) part(sum, i) = inStep(part(sum, i) + coefficient);
    };
    (next(lower), ...);
    return sum;
}

}  // namespace ovk
