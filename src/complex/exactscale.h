// Scale factors for exact results that fill the next wider type, as the parts of complex products do. Such a result
// may be one above the highest value of that type, and then has the bits of the lowest, which itself never occurs.
#pragma once

#include <limits>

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

// The same to nearest even, in half the steps where 2^shift is within the range of 16 bits: -x has room for its half.
class ShortScaleDown {
public:
    explicit ShortScaleDown(int shift) : shift(shiftCount(shift)), half(all(1u << (shift - 1))) {}
    Vec<int32_t> operator()(Vec<int32_t> exact) const {
        const Vec<uint32_t> x = (Vec<uint32_t>)exact, odd = shiftRight(x, shift) & 1;
        return -shiftRight((Vec<int32_t>)(half - odd - x), shift);
    }

private:
    __m128i shift;
    Vec<uint32_t> half;
};

// No scaling down: what is above the highest value becomes the highest.
template <class W> struct ExactHeld {
    Vec<W> operator()(Vec<W> x) const {
        using Unsigned = std::make_unsigned_t<W>;
        return x ^ (Vec<W>)equal((Vec<Unsigned>)x, all<Unsigned>(std::numeric_limits<W>::min()));
    }
};

// Unlike a lambda it is one type for all who use it, so that they share their loops.
template <class T, class Exact, class Down> struct ExactlyScaled {
    static constexpr int atOnce = 2;  // so many steps gain nothing where the loop repeats them
    Down down;
    int shiftUp;

    Vec<T> operator()(Vec<T> a, Vec<T> b) const {
        const Widened<T> x = Exact{}(a, b);
        const Vec<T> result = narrowSat(Widened<T>{down(x.lo), down(x.hi)});
        return std::is_same_v<Down, ExactHeld<Wide<T>>> && shiftUp > 0 ? scaleUp<T>(result, shiftUp) : result;
    }
};

// Hands `run` the function of two vectors that gives Exact{}(a, b) * 2^-scaleFactor, held within the range of T.
template <class T, ScaledTo rounding, class Exact, class Run> void withExactScale(int scaleFactor, Exact, Run run) {
    constexpr int bitsOfT = 8 * sizeof(T);
    const auto runWith = [&]<class Down>(Down down, int shiftUp) { run(ExactlyScaled<T, Exact, Down>{down, shiftUp}); };
    if (scaleFactor <= 0) return runWith(ExactHeld<Wide<T>>{}, -std::max(scaleFactor, -bitsOfT));
    if constexpr (bitsOfT == 16 && rounding == ScaledTo::nearestEven)
        if (scaleFactor < bitsOfT) return runWith(ShortScaleDown(scaleFactor), 0);
    runWith(ExactScaleDown<Wide<T>, rounding>(scaleFactor), 0);
}

}  // namespace ovk
