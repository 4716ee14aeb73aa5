// Halves both sides of an image of 16 bits or of floats, with the results of the general ways.
#pragma once

#include "frame/image.h"
#include "simd/vec.h"

namespace ovk::resizing {

// Halves of integers go to the even one, or else away from zero. It returns how many columns it has written: none for
// two channels, or where the processor's rounding mode would take halves elsewhere than to the even integer.
template <class T>
int halveSides(Image<const T> src, Image<T> dst, OvkSize2D size, PixelLayout layout, bool halvesToEven);

// Linear interpolation in the middle of every four pixels, first along the rows and then between them: of floats that
// is not their mean to the last bit.
int halveLinearly(Image<const float> src, Image<float> dst, OvkSize2D size, PixelLayout layout);

// The sums of the blocks of 2 x 2 pixels whose means fill a vector. With three channels its last element is idle.
template <int channels> inline Vec<float> sumsOfFour(const float* upper, const float* lower) {
    const auto columns = [=](int i) { return load(upper + i) + load(lower + i); };
    if constexpr (channels > 1) return columns(0) + columns(channels);
    const Vec<float> low = columns(0), high = columns(4);
    return everySecond<0>(low, high) + everySecond<1>(low, high);
}

}  // namespace ovk::resizing
