/*
 * Times sums and differences of two pictures for bytes, 16-bit integers and floats, and a sum of a
 * picture with constants. The whole-picture byte sum is repeated tile by tile, where at() turns
 * each picture into a pointer for the current tile while the step stays that of the whole picture.
 */
#include "bench/kit/tiles.h"

BENCHMARK(add) {
    Picture<uint8_t> a8(roi), b8(roi), d8(roi);
    measure("add 8u", [&] { ovkiAdd_8u_C1RSfs(a8, a8.step, b8, b8.step, d8, d8.step, roi, 0); });
    measure("add 8u, scale factor 1", [&] { ovkiAdd_8u_C1RSfs(a8, a8.step, b8, b8.step, d8, d8.step, roi, 1); });
    measure("add 8u, scale factor 2", [&] { ovkiAdd_8u_C1RSfs(a8, a8.step, b8, b8.step, d8, d8.step, roi, 2); });
    measureInTiles("add 8u in tiles", roi,
                   [&](auto at) { ovkiAdd_8u_C1RSfs(at(a8), a8.step, at(b8), b8.step, at(d8), d8.step, tile, 0); });
    // Only 7 columns of each tile are added, so a row is 7 bytes long and too short for even one
    // 8-byte vector.
    measureInTiles("add 8u in tiles, of 7 columns", roi, [&](auto at) {
        ovkiAdd_8u_C1RSfs(at(a8), a8.step, at(b8), b8.step, at(d8), d8.step, {7, tile.height}, 0);
    });
    Picture<uint8_t> a83(roi, 3), d83(roi, 3);
    // One constant for each of the three interleaved channels.
    const uint8_t value[] = {10, 100, 200};
    measure("add constants 8u C3", [&] { ovkiAddC_8u_C3RSfs(a83, a83.step, value, d83, d83.step, roi, 0); });
    Picture<int16_t> a16(roi), b16(roi), d16(roi);
    measure("subtract 16s", [&] { ovkiSub_16s_C1RSfs(a16, a16.step, b16, b16.step, d16, d16.step, roi, 0); });
    Picture<float> a32(roi), b32(roi), d32(roi);
    measure("add 32f", [&] { ovkiAdd_32f_C1R(a32, a32.step, b32, b32.step, d32, d32.step, roi); });
}
