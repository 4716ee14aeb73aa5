/*
 * Sends the scene, or its green channel, through tables and windows that change values and leave
 * pixels in place. The first three calls share the same four points and differ only in what they
 * do between them.
 */
#include "sheet.h"

void showMapping(Sheet& sheet) {
    const Picture in = scene();
    const Grey green = channel(in, 1);
    Picture out(tile);
    sheet.startRow("mapped");

    // The last level is 256 so that 255 still lies inside the last interval. A value of 100 gives
    // 30 as a step, and 30 + 195 * 20 / 90, about 73, on the line.
    const int32_t from[4] = {0, 80, 170, 256}, to[4] = {0, 30, 225, 255};
    const int32_t *const levels[3] = {from, from, from}, *const values[3] = {to, to, to};
    const int counts[3] = {4, 4, 4};
    check(ovkiLUT_8u_C3R(in, in.step, out, out.step, tile, values, levels, counts));
    sheet.show(out, "ovkiLUT", "steps from four points");

    check(ovkiLUT_Linear_8u_C3R(in, in.step, out, out.step, tile, values, levels, counts));
    sheet.show(out, "ovkiLUT_Linear", "lines through them");

    check(ovkiLUT_Cubic_8u_C3R(in, in.step, out, out.step, tile, values, levels, counts));
    sheet.show(out, "ovkiLUT_Cubic", "a curve through them");

    uint8_t palette[256][3];
    // Red rises, blue falls, and green peaks at 254 in the middle: 200 becomes 200, 110, 55.
    for (int i = 0; i < 256; ++i)
        palette[i][0] = i, palette[i][1] = i < 128 ? 2 * i : 510 - 2 * i, palette[i][2] = 255 - i;
    // The 8 is the number of index bits, which matches the 256 entries of the palette.
    check(ovkiLUTPalette_8u24u_C1R(green, green.step, out, out.step, tile, palette[0], 8));
    sheet.show(out, "ovkiLUTPalette", "green in false colours");

    Grey faded(tile);
    check(ovkiWinHamming_8u_C1R(green, green.step, faded, faded.step, tile));
    sheet.show(faded, "ovkiWinHamming", "faded out by cosines");

    check(ovkiWinBartlett_8u_C1R(green, green.step, faded, faded.step, tile));
    sheet.show(faded, "ovkiWinBartlett", "by triangles");
}
