// Thresholds: what stands for the elements below or above a level.
#pragma once

#include "simd/vec.h"

namespace ovk {

// What an element becomes: itself, or the level, or a value of its own. How a comparison is written decides on NaN.
struct Below {
    template <class V> V operator()(V x, V level) const { return max(x, level); }
    template <class V> V operator()(V x, V level, V value) const { return level <= x ? x : value; }
};
struct Above {
    template <class V> V operator()(V x, V level) const { return min(x, level); }
    template <class V> V operator()(V x, V level, V value) const { return level < x ? value : x; }
};
struct Outside {
    template <class V> V operator()(V x, V low, V lowValue, V high, V highValue) const {
        return high < x ? highValue : Below()(x, low, lowValue);
    }
};

}  // namespace ovk
