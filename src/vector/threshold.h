// Thresholds: what stands for the elements below or above a level.
#pragma once

#include "frame/rows.h"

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

// Every element of a row of floats that is not at least `level`, NaN too, becomes `value`.
template <std::floating_point T> void replaceBelow(T* row, std::ptrdiff_t len, T level, T value) {
    mapRow(row, len, Below(), Row<T>{row}, PerChannel<T, 1>(level), PerChannel<T, 1>(value));
}

}  // namespace ovk
