// Addition and subtraction of whole vectors, for every element type; withScale gives them a scale factor. Complex
// elements are added as twice as many real ones.
#pragma once

#include "../simd/convert.h"
#include "scale.h"

namespace ovk {

struct Add {
    template <class V> static V exact(V a, V b) { return a + b; }
    template <class V> static V saturated(V a, V b) { return addSat(a, b); }
    template <class V> static V half(V a, V b) {
        const V up = meanUp(a, b);
        return up - ((a ^ b) & up & 1);
    }
};

struct Subtract {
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

}  // namespace ovk
