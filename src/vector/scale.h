// Integer results with a scale factor: the exact result times 2^-scaleFactor, rounded half to even, held within the
// type's range.
#pragma once

#include <algorithm>
#include <concepts>

#include "simd/block.h"

namespace ovk {

// x / 2^shift, halves to even. The element type has to leave room for half the divisor on top of x; only 16u may use
// its whole range.
template <class W> class ScaleDown {
public:
    explicit ScaleDown(int shift)
        : shift(shiftCount(shift)), oneLess(shiftCount(shift - 1)), bias(all<W>((W{1} << (shift - 1)) - 1)) {}
    Vec<W> operator()(Vec<W> x) const {
        const Vec<W> odd = shiftRight(x, shift) & 1;
        if constexpr (std::is_same_v<W, uint16_t>) return shiftRight(meanUp(subSat(x, 1 - odd), bias), oneLess);
        else return shiftRight(x + bias + odd, shift);
    }

private:
    __m128i shift, oneLess;
    Vec<W> bias;
};

// x * 2^shift, held within the element's range. From the element's width on, everything but 0 is at its end.
template <class T> inline Vec<T> scaleUp(Vec<T> x, int shift) {
    if constexpr (std::is_same_v<T, int32_t>) {  // for these, holding one sum takes as long as all this
        const Vec<T> shifted = shiftLeft(x, shiftCount(shift));
        return select(shiftRight(shifted, shiftCount(shift)) == x, shifted, (x >> 31) ^ INT32_MAX);
    }
    for (int i = 0; i < shift; ++i) x = addSat(x, x);
    return x;
}

// withScale for the factors that lose no bits: 0 and below.
template <class T, class Op, class Run> void withScaleUp(int scaleFactor, Op op, Run run) {
    if (scaleFactor == 0) return run([=](Vec<T> a, Vec<T> b) { return op.saturated(a, b); });
    const int shift = -std::max(scaleFactor, -8 * int(sizeof(T)));
    run([=](Vec<T> a, Vec<T> b) { return scaleUp<T>(op.saturated(a, b), shift); });
}

// Hands `run` the function of whole vectors that computes op(a, b) under scaleFactor. An operation has these forms:
// `saturated` gives the result of scale factor 0 in the element type, `exact` the result without loss in the next wider
// type, and `half`, where an operation knows a short way to it, the result of scale factor 1.
template <class T, class Op, class Run> void withScale(int scaleFactor, Op op, Run run) {
    if (scaleFactor <= 0) return withScaleUp<T>(scaleFactor, op, run);
    if constexpr (requires(Vec<T> a) { op.half(a, a); }) {
        if (scaleFactor == 1) return run([=](Vec<T> a, Vec<T> b) { return op.half(a, b); });
    }
    const ScaleDown<Wide<T>> scaled(std::min(scaleFactor, 8 * int(sizeof(T)) + 2));  // from there on every result is 0
    run([=](Vec<T> a, Vec<T> b) {
        const Widened<T> x = widen(a), y = widen(b);
        return narrowSat(Widened<T>{scaled(op.exact(x.lo, y.lo)), scaled(op.exact(x.hi, y.hi))});
    });
}

// Floats have no scale factor.
template <std::floating_point T, class Op, class Run> void withScale(int, Op op, Run run) {
    run([=](Vec<T> a, Vec<T> b) { return op.saturated(a, b); });
}

// Of complex elements, each part is computed by itself.
template <class T, class Op, class Run>
requires(!std::is_same_v<T, Scalar<T>>) void withScale(int scaleFactor, Op op, Run run) {
    withScale<Scalar<T>>(scaleFactor, op, run);
}

}  // namespace ovk
