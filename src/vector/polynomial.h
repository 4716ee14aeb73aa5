// Polynomials of blocks of floats, and the test for floats that they don't serve.
#pragma once

#include "simd/block.h"

namespace ovk {

// The polynomial with these coefficients, the highest power first, by Horner's rule. All vectors of the block go from
// one coefficient to the next together: every step waits for the one before it, and the processor has other vectors to
// work at meanwhile. The compiler, left alone, would finish one vector before it starts the next.
template <class B, class T, class... Lower> FLATTENED inline B polynomial(const B& x, T highest, Lower... lower) {
    constexpr int parts = sizeof(B) / 16;
    B sum;
    for (int i = 0; i < parts; ++i) part(sum, i) = all(highest);
    const auto next = [&](T coefficient) {
        for (int i = 0; i < parts; ++i) part(sum, i) = asWritten(part(sum, i) * part(x, i));
        for (int i = 0; i < parts; ++i) part(sum, i) = asWritten(part(sum, i) + coefficient);
    };
    (next(lower), ...);
    return sum;
}

// Whether `test` gives the sign bit to any float of a block. It is called with the bits of two floats at a time, in a
// general register: the vector units are busy with the polynomials. A carry or borrow from the lower float into the
// upper one does no harm where the lower one gets the sign bit.
template <class B, class Test> FLATTENED inline bool anySign(const B& x, const Test& test) {
    uint64_t pairs[sizeof(B) / 8], found = 0;
    std::memcpy(pairs, &x, sizeof x);
    asm("" : "+m"(pairs));  // the compiler would take them out of the vectors one by one
    for (uint64_t pair : pairs) found = inRegister(found | test(pair));  // or clang makes vectors of them again
    return found & 0x80000000'80000000;
}

}  // namespace ovk
