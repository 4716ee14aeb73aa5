// The sum of every column over the height of a mask, which moves down a row at a time. A row is a run of elements
// here: channels play no part.
#pragma once

#include <functional>

#include "frame/rows.h"
#include "simd/convert.h"

namespace ovk::box {

// a - b in a wider type, which wraps around if it has no sign.
template <class Sum, class B> inline auto differences(const B& a, const B& b) {
    if constexpr (std::is_same_v<B, Vec<uint8_t>> && sizeof(Sum) == 2) {
        const Vec<int8_t> signs = interleaveLow(all<int8_t>(1), all<int8_t>(-1));
        return Block<Sum, 16>{(Vec<Sum>)multiplyPairs(interleaveLow(a, b), signs),
                              (Vec<Sum>)multiplyPairs(interleaveHigh(a, b), signs)};
    } else if constexpr (std::is_same_v<B, Vec<uint8_t>>) {
        return convert<Sum>(differences<int16_t>(a, b));
    } else {
        return eachVector(convert<Sum>(a), convert<Sum>(b), std::minus());
    }
}

// The sums of the first rows, from 0 and from the top down. Every sample enters with the bias added.
template <class Sum, class T>
void startColumns(Sum* sums, std::ptrdiff_t len, Image<const T> src, int height, Sum bias = 0) {
    const auto add = [bias](const auto& sum, const auto& samples) {
        return eachVector(sum, convert<Sum>(samples), [&](auto s, auto sample) { return s + (sample + bias); });
    };
    std::memset(sums, 0, len * sizeof(Sum));
    for (int y = 0; y < height; ++y) mapRow(sums, len, add, Row<Sum>{sums}, src.row(y));
}

// The sums of the next row, which may replace those above. The difference is formed first: of integers it is exact.
template <class Sum, class T>
void moveColumns(Sum* sums, std::ptrdiff_t len, const Sum* above, const T* entering, const T* leaving) {
    const auto move = [](const auto& sum, const auto& in, const auto& out) {
        return eachVector(differences<Sum>(in, out), sum, std::plus());
    };
    mapRow(sums, len, move, Row<Sum>{above}, Row<T>{entering}, Row<T>{leaving});
}

}  // namespace ovk::box
