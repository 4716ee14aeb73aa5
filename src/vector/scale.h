// Integer results with a scale factor: the exact result times 2^-scaleFactor, rounded half to even, held within the
// type's range.
#pragma once

#include <algorithm>
#include <concepts>
#include <limits>

#include "../simd/block.h"

namespace ovk {

// Hands `run` the function of whole vectors that computes op(a, b) under scaleFactor. An operation has these forms:
// `saturated` gives the result of scale factor 0 in the element type, `exact` the result without loss in the next wider
// type, and `half`, where an operation knows a short way to it, the result of scale factor 1.
template <class T, class Op, class Run> void withScale(int scaleFactor, Op op, Run run) {
    using W = Wide<T>;
    constexpr int bitsOfT = 8 * sizeof(T);
    const auto each = [op](auto finish) {
        return [=](Vec<T> a, Vec<T> b) {
            const Widened<T> x = widen(a), y = widen(b);
            return narrowSat(Widened<T>{finish(op.exact(x.lo, y.lo)), finish(op.exact(x.hi, y.hi))});
        };
    };
    if (scaleFactor == 0) return run([=](Vec<T> a, Vec<T> b) { return op.saturated(a, b); });
    if constexpr (requires(Vec<T> a) { op.half(a, a); }) {
        if (scaleFactor == 1) return run([=](Vec<T> a, Vec<T> b) { return op.half(a, b); });
    }
    if (scaleFactor > 0) {  // from 2^(bits + 2) on every result is 0
        const int shift = std::min(scaleFactor, bitsOfT + 2);
        const __m128i n = shiftCount(shift);
        const Vec<W> bias = all<W>((W{1} << (shift - 1)) - 1);
        return run(each([=](Vec<W> r) { return shiftRight(r + bias + (shiftRight(r, n) & 1), n); }));
    }
    if (scaleFactor > -bitsOfT) {
        const __m128i n = shiftCount(-scaleFactor);
        return run([=](Vec<T> a, Vec<T> b) {
            const Widened<T> x = widen(op.saturated(a, b));
            return narrowSat(Widened<T>{shiftLeft(x.lo, n), shiftLeft(x.hi, n)});
        });
    }
    // Every result but 0 saturates.
    const Vec<W> highest = all<W>(std::numeric_limits<T>::max()), lowest = all<W>(std::numeric_limits<T>::min());
    run(each([=](Vec<W> r) { return ((Vec<W>)(r > 0) & highest) | ((Vec<W>)(r < 0) & lowest); }));
}

// Floats have no scale factor.
template <std::floating_point T, class Op, class Run> void withScale(int, Op op, Run run) {
    run([=](Vec<T> a, Vec<T> b) { return op.saturated(a, b); });
}

}  // namespace ovk
