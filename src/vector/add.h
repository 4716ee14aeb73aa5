// Addition and subtraction of whole vectors, for every element type; withScale gives them a scale factor.
#pragma once

#include "frame/rows.h"
#include "simd/convert.h"
#include "vector/scale.h"

namespace ovk {

struct Add {
    static constexpr int neutral = 0;  // x + 0 is x
    template <class V> static V exact(V a, V b) { return a + b; }
    template <class V> static V saturated(V a, V b) { return addSat(a, b); }
    template <class V> static V half(V a, V b) {
        const V up = meanUp(a, b);
        return up - ((a ^ b) & up & 1);
    }
};

struct Subtract {
    static constexpr int neutral = 0;
    template <class V> static V exact(V a, V b) { return a - b; }
    template <class V> static V saturated(V a, V b) { return subSat(a, b); }
    template <class V> static V half(V a, V b) {
        if constexpr (std::is_unsigned_v<typename BlockOf<V>::Element>) {
            return Add::half(subSat(a, b), V{});
        } else {
            const V down = meanUp(a, ~b);  // ~b is -b - 1
            return addSat(down, (a ^ b) & down & 1);
        }
    }
};

// dst += src * factor, for a row of floats.
template <std::floating_point T> void addProduct(T* dst, std::ptrdiff_t len, const T* src, T factor) {
    mapRow(
        dst, len, [](auto old, auto x, auto y) { return old + x * y; }, Row<T>{dst}, Row<T>{src},
        PerChannel<T, 1>(factor));
}

}  // namespace ovk
