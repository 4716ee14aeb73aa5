/*
 * Times table lookups on 8-bit, 16-bit and float pictures: plain, linear and cubic, and once in
 * tiles. The tables and pictures are made before the calls to measure, so only the lookups are
 * timed.
 */
#include "bench/kit/tiles.h"

BENCHMARK(lut) {
    // The last level, 256, lies one above the largest uint8_t, so every element falls between two
    // levels. The final argument of the calls counts the levels, 6 here.
    const int32_t levels[] = {0, 50, 100, 150, 200, 256}, values[] = {10, 20, 60, 150, 220, 255};
    const int32_t *const levels3[] = {levels, levels, levels}, *const values3[] = {values, values, values};
    const int counts[] = {6, 6, 6};
    Picture<uint8_t> a8(roi), d8(roi), a83(roi, 3), d83(roi, 3);
    measure("lookup 8u", [&] { ovkiLUT_8u_C1R(a8, a8.step, d8, d8.step, roi, values, levels, 6); });
    measure("lookup 8u C3", [&] { ovkiLUT_8u_C3R(a83, a83.step, d83, d83.step, roi, values3, levels3, counts); });

    // The levels need int32_t because the last one, 65536, is beyond uint16_t.
    const int32_t wordLevels[] = {0, 9000, 20000, 40000, 65536}, wordValues[] = {0, 3000, 24000, 50000, 65535};
    Picture<uint16_t> a16(roi), d16(roi);
    measure("lookup 16u", [&] { ovkiLUT_16u_C1R(a16, a16.step, d16, d16.step, roi, wordValues, wordLevels, 5); });
    measure("linear lookup 16u",
            [&] { ovkiLUT_Linear_16u_C1R(a16, a16.step, d16, d16.step, roi, wordValues, wordLevels, 5); });
    // At 512 x 256 this makes 25 * 12 = 300 calls and leaves out the last 12 columns and 16 rows,
    // while the ratio still refers to a copy of the whole plane.
    measureInTiles("linear lookup 16u in tiles", roi, [&](auto at) {
        ovkiLUT_Linear_16u_C1R(at(a16), a16.step, at(d16), d16.step, tile, wordValues, wordLevels, 5);
    });
    measure("cubic lookup 16u",
            [&] { ovkiLUT_Cubic_16u_C1R(a16, a16.step, d16, d16.step, roi, wordValues, wordLevels, 5); });

    // Float pictures hold 1 to 256, so these levels enclose all of their elements.
    const float floatLevels[] = {0, 50, 100, 200, 300}, floatValues[] = {0, 20, 120, 190, 300};
    Picture<float> a32(roi), d32(roi);
    measure("lookup 32f", [&] { ovkiLUT_32f_C1R(a32, a32.step, d32, d32.step, roi, floatValues, floatLevels, 5); });
    measure("linear lookup 32f",
            [&] { ovkiLUT_Linear_32f_C1R(a32, a32.step, d32, d32.step, roi, floatValues, floatLevels, 5); });
    measure("cubic lookup 32f",
            [&] { ovkiLUT_Cubic_32f_C1R(a32, a32.step, d32, d32.step, roi, floatValues, floatLevels, 5); });
}
