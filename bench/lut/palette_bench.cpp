/*
 * Times palette lookups with tables of random entries, from 8-bit and 16-bit indices to several
 * pixel layouts, whole and in tiles.
 */
#include "bench/kit/tiles.h"

BENCHMARK(palette) {
    // One row of 256 * 3 = 768 bytes, which serves as a single table or, through bytes3, as three
    // tables of 256.
    const Picture<uint8_t> bytes({256, 1}, 3);
    // The index has 16 bits, so the table needs 2^16 = 65536 entries.
    const Picture<uint16_t> words({65536, 1});
    const Picture<uint32_t> colours({256, 1});
    const uint8_t* const bytes3[] = {bytes, bytes + 256, bytes + 512};
    // d8 has room for four bytes a pixel, so one destination serves calls with one, three and four
    // channels.
    Picture<uint8_t> a8(roi), d8(roi, 4), a83(roi, 3);
    Picture<uint16_t> a16(roi), d16(roi);
    Picture<uint32_t> d32(roi);
    measure("palette 8u", [&] { ovkiLUTPalette_8u_C1R(a8, a8.step, d8, d8.step, roi, bytes, 8); });
    measureInTiles("palette 8u in tiles", roi,
                   [&](auto at) { ovkiLUTPalette_8u_C1R(at(a8), a8.step, at(d8), d8.step, tile, bytes, 8); });
    measure("palette 8u C3", [&] { ovkiLUTPalette_8u_C3R(a83, a83.step, d8, d8.step, roi, bytes3, 8); });
    measure("palette 8u C3 to C4", [&] { ovkiLUTPalette_8u_C3A0C4R(a83, a83.step, 255, d8, d8.step, roi, bytes3, 8); });
    measure("palette 8u to 24u", [&] { ovkiLUTPalette_8u24u_C1R(a8, a8.step, d8, d8.step, roi, bytes, 8); });
    measure("palette 8u to 32u", [&] { ovkiLUTPalette_8u32u_C1R(a8, a8.step, d32, d32.step, roi, colours, 8); });
    measure("palette 16u", [&] { ovkiLUTPalette_16u_C1R(a16, a16.step, d16, d16.step, roi, words, 16); });
}
