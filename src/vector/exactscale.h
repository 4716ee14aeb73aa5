// Scale factors for exact results that fill the next wider type, as the parts of complex products do. Such a result
// may be one above the highest value of that type, and then has the bits of the lowest, which itself never occurs.
#pragma once

#include "vector/scale.h"

namespace ovk {

enum class ScaledTo { nearestEven, nearestAwayFromZero, below };

// x / 2^shift for a shift from 1 on. It works on |x| without a sign, where there is room.
template <class W, ScaledTo rounding> class ExactScaleDown {
    using Unsigned = Vec<std::make_unsigned_t<W>>;

public:
    explicit ExactScaleDown(int shift)
        : shift(shiftCount(shift)), oneLess(shiftCount(shift - 1)), belowHalf(shiftLeft(Unsigned{} + 1, oneLess) - 1) {}

    Vec<W> operator()(Vec<W> exact) const {
        const Unsigned x = (Unsigned)exact;
        if constexpr (rounding == ScaledTo::below) {
            const Unsigned negative = spreadTopBit(x & (x - 1));
            return (Vec<W>)(shiftRight(x ^ negative, shift) ^ negative);
        } else {
            const Unsigned negative = spreadTopBit(x - 1), size = (x ^ negative) - negative;  // 0 may have any sign
            return (Vec<W>)((nearest(size) ^ negative) - negative);
        }
    }

private:
    static Unsigned spreadTopBit(Unsigned x) { return (Unsigned)((Vec<W>)x >> (8 * sizeof(W) - 1)); }
    Unsigned nearest(Unsigned size) const {
        if constexpr (rounding == ScaledTo::nearestAwayFromZero) return (shiftRight(size, oneLess) + 1) >> 1;
        else return shiftRight(size + belowHalf + (shiftRight(size, shift) & 1), shift);
    }

    __m128i shift, oneLess;
    Unsigned belowHalf;
};

// Hands `run` the function of two vectors that gives exact(a, b) * 2^-scaleFactor, held within the range of T.
template <class T, ScaledTo rounding, class Exact, class Run>
void withExactScale(int scaleFactor, Exact exact, Run run) {
    using W = Wide<T>;
    const auto narrowed = [exact](auto scale) {
        return [=](Vec<T> a, Vec<T> b) {
            const Widened<T> x = exact(a, b);
            return narrowSat(Widened<T>{scale(x.lo), scale(x.hi)});
        };
    };
    if (scaleFactor > 0) return run(narrowed(ExactScaleDown<W, rounding>(scaleFactor)));
    const auto whole = narrowed([](Vec<W> x) {  // one above the highest value becomes the highest
        using U = std::make_unsigned_t<W>;
        return x ^ (Vec<W>)equal((Vec<U>)x, all<U>(std::numeric_limits<W>::min()));
    });
    const int shift = -std::max<int>(scaleFactor, -8 * (int)sizeof(T));
    run([=](Vec<T> a, Vec<T> b) { return scaleUp<T>(whole(a, b), shift); });
}

}  // namespace ovk
