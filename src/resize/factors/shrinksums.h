// The sums under the footprints of a row, for the area mean by factors.
#pragma once

#include "frame/image.h"
#include "resize/factors/footprints.h"
#include "simd/vec.h"

namespace ovk::resizing {

// Reduces a weave (weave/weave.h) of floats or doubles, which begins with the first footprint.
template <class Sum>
using FootprintSums = void (*)(Vec<Sum>* sums, const Footprint* footprints, int count, const Vec<Sum>* woven);

// Every layout adds in an order of its own, and some in another where all footprints are blocks of whole pixels.
template <class Sum> FootprintSums<Sum> footprintSums(PixelLayout layout, bool areBlocks);

// Blocks of 2 x 2, 4 x 4, 8 x 8 or 16 x 16 floats of one channel have orders of their own, and an exact factor.
inline bool isSquareOfItsOwn(int width, int height) {
    return width == height && (width == 2 || width == 4 || width == 8 || width == 16);
}
void meansOfSquares(Image<const float> src, Image<float> dst, OvkSize2D size, int side);

}  // namespace ovk::resizing
