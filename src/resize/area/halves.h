// Halves the width of an image, its height or both, with the results of the general ways.
#pragma once

#include "frame/image.h"
#include "simd/vec.h"

namespace ovk::resizing {

struct Halving {
    bool ofWidth, ofHeight;
};

// Halves of integers go to the even one, or else away from zero. Where it has no loop, or the processor's rounding mode
// would take halves elsewhere than to the even integer, it returns false and has done nothing. Bytes have only the
// loop that keeps the width: for the others see bytes.h.
template <class T>
bool halveSides(Halving sides, Image<const T> src, Image<T> dst, OvkSize2D size, PixelLayout layout, bool halvesToEven);

// Linear interpolation in the middle of every four pixels, first along the rows and then between them: of floats that
// is not their mean to the last bit.
void halveLinearly(Image<const float> src, Image<float> dst, OvkSize2D size, PixelLayout layout);

// The pairs of neighbours in a row, of which a vector of destination elements is made. The second vector begins where
// the first has no more whole pairs.
template <class T> struct PixelPairs { Vec<T> first, second; };
template <class T, int channels> inline constexpr int secondStart = lanes<T> / channels* channels;
template <int channels, class T> inline PixelPairs<T> loadPairs(const T* row) {
    return {load(row), load(row + secondStart<T, channels>)};
}

// The sums of the blocks of 2 x 2 pixels whose means fill a vector. With three channels its last element is idle.
template <int channels> inline Vec<float> sumsOfFour(PixelPairs<float> upper, PixelPairs<float> lower) {
    const Vec<float> first = upper.first + lower.first, second = upper.second + lower.second;
    return channels > 1 ? first + second : everySecond<0>(first, second) + everySecond<1>(first, second);
}

}  // namespace ovk::resizing
