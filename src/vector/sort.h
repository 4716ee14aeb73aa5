// Sorting.
#pragma once

#include <algorithm>
#include <bit>
#include <climits>
#include <cstddef>
#include <cstdint>

namespace ovk {

// Sorts a row in ascending order, -0 before +0. NaNs stand at the ends, by their sign: as integers, the bits of floats
// of one sign are in order, and those of negative ones in reverse.
inline void sortAscending(float* row, std::ptrdiff_t len) {
    const auto rank = [](float x) {
        const int32_t bits = std::bit_cast<int32_t>(x);
        return bits ^ ((bits >> 31) & INT32_MAX);
    };
    std::sort(row, row + len, [=](float a, float b) { return rank(a) < rank(b); });
}

}  // namespace ovk
