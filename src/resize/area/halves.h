// Halves both sides of an image of 16 bits. Four samples add up exactly in integers as in floats, so that the means are
// those of the general way in every rounding mode.
#pragma once

#include "frame/rows.h"
#include "resize/area/finish.h"
#include "simd/channels.h"

namespace ovk::resizing {

// The sums of the blocks of 2 x 2 pixels that one load from each row holds; with three channels the last is idle.
template <int channels, class T> inline Vec<float> sumsOfFour(const T* upper, const T* lower) {
    constexpr auto inPairs = [](int i) { return channels == 1 ? i : (i / 2 + i % 2 * channels) % lanes<T>; };
    constexpr int16_t toSigned = std::is_signed_v<T> ? 0 : INT16_MIN;
    const auto pairSums = [&](const T* row) {
        return multiplyPairs(reorder<lanes<T>, inPairs>((Vec<int16_t>)load(row)) ^ toSigned, all<int16_t>(1));
    };
    return convert<float>(pairSums(upper) + pairSums(lower) - 4 * toSigned);
}

// Returns how many columns it has written. A step with three channels reads and writes into the pixel after its own.
template <int channels, class T> [[gnu::flatten]] int halveWords(Image<const T> src, Image<T> dst, OvkSize2D size,
                                                                 bool keepsAlpha, const MeanFinish<T> finish) {
    constexpr int pixels = lanes<T> / channels, elements = pixels * channels;
    const int steps = (size.width - (channels == 3)) / pixels;
    for (int y = 0; y < size.height; ++y) {
        const T *upper = src.line(2 * y), *lower = src.line(2 * y + 1);
        T* to = dst.line(y);
        for (int left = steps; left > 0; --left, upper += 2 * elements, lower += 2 * elements, to += elements) {
            Vec<T> means =
                finish({sumsOfFour<channels>(upper, lower), sumsOfFour<channels>(upper + elements, lower + elements)});
            if constexpr (channels == 3) means = reorder<lanes<T>, [](int i) { return i < 6 ? i + i / 3 : -1; }>(means);
            store(to, channels == 4 && keepsAlpha ? select(colourBits<T>(), means, load(to)) : means);
        }
    }
    return steps * pixels;
}

}  // namespace ovk::resizing
