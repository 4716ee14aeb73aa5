// Thresholds on a row.
#pragma once

#include "../frame/rows.h"

namespace ovk {

// Every element of a row of floats that is not at least `level`, NaN too, becomes `value`.
template <std::floating_point T> void replaceBelow(T* row, std::ptrdiff_t len, T level, T value) {
    const auto replace = [](auto x, auto least, auto other) { return least <= x ? x : other; };
    mapRow(row, len, replace, Row<T>{row}, PerChannel<T, 1>(level), PerChannel<T, 1>(value));
}

}  // namespace ovk
