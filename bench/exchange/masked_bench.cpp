/*
 * Times copying and filling under a mask of one byte per pixel, for one and three channels and for
 * a tiled copy.
 */
#include "bench/kit/tiles.h"

// A mask of random bytes, nearly all of which select.
BENCHMARK(masked) {
    const uint8_t colour[] = {1, 2, 3};
    Picture<uint8_t> from(roi), to(roi), a(roi, 3), b(roi, 3), mask(roi);
    measure("copy 8u C1 under a mask", [&] { ovkiCopy_8u_C1MR(from, from.step, to, to.step, roi, mask, mask.step); });
    // The mask must move along with both pictures, or a tile would be copied under the mask of
    // another place.
    measureInTiles("copy 8u C1 under a mask in tiles", roi,
                   [&](auto at) { ovkiCopy_8u_C1MR(at(from), from.step, at(to), to.step, tile, at(mask), mask.step); });
    measure("copy 8u C3 under a mask", [&] { ovkiCopy_8u_C3MR(a, a.step, b, b.step, roi, mask, mask.step); });
    // The mask has one channel, so one byte decides for all three channels of a pixel.
    measure("set 8u C3 under a mask", [&] { ovkiSet_8u_C3MR(colour, b, b.step, roi, mask, mask.step); });
    Picture<float> a32(roi), b32(roi);
    measure("copy 32f C1 under a mask", [&] { ovkiCopy_32f_C1MR(a32, a32.step, b32, b32.step, roi, mask, mask.step); });
}
