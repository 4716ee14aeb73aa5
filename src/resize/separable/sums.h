// The ways in which a resampler makes one value of its taps, and an integer of that value. Each is part of some result,
// to the last bit.
#pragma once

#include <limits>

#include "resize/separable/tables.h"
#include "simd/convert.h"

namespace ovk::resizing {

// The taps of as many results as a vector V has lanes; p[k] is the product of tap k.
template <class V, int taps> struct Terms {
    V sample[taps], weight[weightsFor(taps)];
    Reach reach;
    V operator[](int k) const { return sample[k] * weight[k]; }
};

template <class V> inline V between(V a, V b, V fraction) { return a + (b - a) * fraction; }

struct Linear {
    template <class V> static V of(const Terms<V, 2>& p) { return between(p.sample[0], p.sample[1], p.weight[0]); }
};

struct InPairs {
    template <class V> static V of(const Terms<V, 4>& p) { return (p[0] + p[1]) + (p[2] + p[3]); }
    template <class V> static V of(const Terms<V, 6>& p) { return ((p[0] + p[1]) + (p[2] + p[3])) + (p[4] + p[5]); }
};

struct OuterAndInner {
    template <class V> static V of(const Terms<V, 4>& p) { return (p[0] + p[3]) + (p[1] + p[2]); }
};

struct EvenAndOdd {
    template <class V> static V of(const Terms<V, 4>& p) { return (p[0] + p[2]) + (p[1] + p[3]); }
    template <class V> static V of(const Terms<V, 6>& p) { return ((p[0] + p[2]) + p[4]) + ((p[1] + p[3]) + p[5]); }
};

// Taps beyond the fourth are first added to the first two. Six taps never give -0.
struct FoldedInPairs : InPairs {
    using InPairs::of;
    template <class V> static V of(const Terms<V, 6>& p) {
        return ((p[0] + p[4]) + (p[1] + p[5])) + (p[2] + p[3]) + V{};
    }
};
struct FoldedEvenAndOdd : EvenAndOdd {
    using EvenAndOdd::of;
    template <class V> static V of(const Terms<V, 6>& p) {
        return ((p[0] + p[4]) + p[2]) + ((p[1] + p[5]) + p[3]) + V{};
    }
};

// One product after another.
template <int... k> struct InOrder {
    template <class V> static V of(const Terms<V, sizeof...(k)>& p) { return (... + p[k]); }
};
template <int taps> using FirstToLast = std::conditional_t<taps == 4, InOrder<0, 1, 2, 3>, InOrder<0, 1, 2, 3, 4, 5>>;

// From first to last, but the weights of taps that fall on the same pixel are added before they multiply it.
struct Merged {
    template <class V, int taps> static V of(const Terms<V, taps>& p) {
        V sum{}, weight{};
        for (int k = 0; k < taps; ++k) {
            const bool isNewPixel = k == 0 || (k > p.reach.first && k <= p.reach.last);
            const bool isComplete = k == taps - 1 || (k >= p.reach.first && k < p.reach.last);
            weight = isNewPixel ? p.weight[k] : weight + p.weight[k];
            if (!isComplete) continue;
            const bool isFirst = k == p.reach.first || p.reach.first == p.reach.last;
            sum = isFirst ? p.sample[k] * weight : sum + p.sample[k] * weight;
        }
        return sum;
    }
};

// A rounding makes integers of floats, on their way to elements of type T, and of multiples of 1 / fixedOne.
//
// This one follows the processor's mode, which normally takes halves to the even integer. In fixed point halves go up,
// and where the integer part is odd, so does a fraction that is one unit short of a half.
struct ByMode {
    template <class T> static Vec<int32_t> of(Vec<float> x) { return toIntegers(x); }
    static int ofFixed(int x) { return (x + (x >> fixedBits & 1) + fixedOne / 2) >> fixedBits; }
};

// Halves, and what is all but a half, go away from zero: by a sum in floats or in doubles.
template <class Real> struct HalvesAway {
    template <class T> static Vec<int32_t> of(Vec<float> x) {
        const Real half = sizeof(Real) == 4 ? 0.5 + 0x1p-23 : 0.5000001;
        const auto pushed = [=](Vec<Real> v) {  // without a sign, what is negative ends as 0 either way
            return v + (std::is_signed_v<T> ? select(all(Real(-0.0)), v, all(half)) : all(half));
        };
        return cutOff(eachVector(convert<Real>(x), pushed));
    }
    static int ofFixed(int x) { return (x + fixedOne / 2) >> fixedBits; }
};

// Sums as elements of type T: floats as they are, integers rounded and held within their range.
template <class T, class Rounding, class B> inline auto finishBlock(const B& sums) {
    if constexpr (std::is_floating_point_v<T>) {
        return sums;
    } else {
        Block<int32_t, BlockOf<B>::count> integers;
        for (int i = 0; i < BlockOf<B>::count / 4; ++i) part(integers, i) = Rounding::template of<T>(part(sums, i));
        return convert<T>(integers);
    }
}
template <class T, class Rounding> inline T finishOne(RealOf<T> sum) {
    if constexpr (std::is_floating_point_v<T>) return sum;
    else return T(std::clamp<int>(Rounding::template of<T>(all(sum))[0], std::numeric_limits<T>::min(), highest<T>));
}

}  // namespace ovk::resizing
