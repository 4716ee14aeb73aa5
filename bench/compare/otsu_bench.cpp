/*
 * Times the search for Otsu's threshold over the whole picture and tile by tile. Each call
 * overwrites the same level.
 */
#include "bench/kit/tiles.h"

BENCHMARK(otsu) {
    Picture<uint8_t> a(roi);
    uint8_t level;
    measure("Otsu's threshold 8u", [&] { ovkiComputeThreshold_Otsu_8u_C1R(a, a.step, roi, &level); });
    measureInTiles("Otsu's threshold 8u in tiles", roi,
                   [&](auto at) { ovkiComputeThreshold_Otsu_8u_C1R(at(a), a.step, tile, &level); });
}
