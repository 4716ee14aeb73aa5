// The sum of every column over the height of a mask, which moves down a row at a time. A row is a run of elements
// here: channels play no part.
#pragma once

#include <array>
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
    } else if constexpr (sizeof a[0] == 2 && std::is_same_v<Sum, int32_t>) {
        const Vec<int16_t> signs = interleaveLow(all<int16_t>(1), all<int16_t>(-1));
        const Vec<int16_t> middle = all<int16_t>(std::is_same_v<B, Vec<uint16_t>> ? INT16_MIN : 0);
        const Vec<int16_t> x = (Vec<int16_t>)a ^ middle, y = (Vec<int16_t>)b ^ middle;
        return Block<Sum, 8>{multiplyPairs(interleaveLow(x, y), signs), multiplyPairs(interleaveHigh(x, y), signs)};
    } else if constexpr (sizeof a[0] == 2 && std::is_same_v<Sum, float>) {
        // Of equal floats it is -0 while the processor rounds down.
        const Vec<float> zero = asWritten(all(-0.f));
        return eachVector(convert<float>(differences<int32_t>(a, b)),
                          [=](auto difference) { return difference + zero; });
    } else {
        return eachVector(convert<Sum>(a), convert<Sum>(b), std::minus());
    }
}

// The sums of the first rows, from 0 and from the top down. Every sample enters with the bias added. Where the sums are
// exact, four rows are brought together before they join them.
template <class Sum, class T>
void startColumns(Sum* sums, std::ptrdiff_t len, Image<const T> src, int height, Sum bias = 0,
                  bool areExact = std::is_integral_v<Sum>) {
    const auto join = [bias](const auto& sum, const auto& samples) {
        return eachVector(sum, convert<Sum>(samples), [&](auto s, auto sample) { return s + (sample + bias); });
    };
    std::memset(sums, 0, len * sizeof(Sum));
    const Image<Sum> dst{sums, 0};  // every row goes to the same place
    int y = 0;
    if constexpr (std::is_integral_v<Sum> || std::is_unsigned_v<T>) {  // -1 + 1 may be -0 in floats
        const auto add = [=, biases = Sum(4 * bias)](const auto& sum, const auto&... samples) {
            const auto plus = [](const auto& a, const auto& b) { return eachVector(a, b, std::plus()); };
            const auto [a, b, c, d] = std::array{convert<Wide<T>>(samples)...};
            return eachVector(sum, convert<Sum>(plus(plus(a, b), plus(c, d))),
                              [&](auto s, auto four) { return s + (four + biases); });
        };
        const auto everyFourth = [&](int first) { return Row<T>{src.line(first), std::ptrdiff_t{4} * src.step}; };
        if (areExact && height >= 4) {
            mapRows(dst, len, height / 4, add, Row<Sum>{sums}, everyFourth(0), everyFourth(1), everyFourth(2),
                    everyFourth(3));
            y = height / 4 * 4;
        }
    }
    mapRows(dst, len, height - y, join, Row<Sum>{sums}, src.row(y));
}

// The sums of the next rows, each of which may replace the one above. The difference is formed first: of integers it is
// exact.
template <class Sum, class T>
void moveColumns(Image<Sum> sums, std::ptrdiff_t len, int height, Row<Sum> above, Row<T> entering, Row<T> leaving) {
    const auto move = [](const auto& sum, const auto& in, const auto& out) {
        return eachVector(differences<Sum>(in, out), sum, std::plus());
    };
    mapRows(sums, len, height, move, above, entering, leaving);
}
template <class Sum, class T>
void moveColumns(Sum* sums, std::ptrdiff_t len, const Sum* above, const T* entering, const T* leaving) {
    moveColumns(Image<Sum>{sums, 0}, len, 1, Row<Sum>{above}, Row<T>{entering}, Row<T>{leaving});
}

}  // namespace ovk::box
