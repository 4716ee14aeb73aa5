/*
 * Shows ways to pick out bits, ranges and regions of the scene. The colour results share one tile
 * and the masks another, and each is shown before it is overwritten.
 */
#include "sheet.h"

void showSelection(Sheet& sheet) {
    const Picture in = scene();
    const Grey red = channel(in, 0), green = channel(in, 1);
    Picture out(tile);
    Grey mask(tile);
    sheet.startRow("selected");

    sheet.show(red, "ovkiCopy", "the red channel");

    check(ovkiNot_8u_C3R(in, in.step, out, out.step, tile));
    sheet.show(out, "ovkiNot", "every bit turned over");

    // Only the top two bits stay: 200 becomes 192, 100 becomes 64 and 63 becomes 0.
    const uint8_t highBits[3] = {0xC0, 0xC0, 0xC0};
    check(ovkiAndC_8u_C3R(in, in.step, highBits, out, out.step, tile));
    sheet.show(out, "ovkiAndC", "two bits a channel");

    const uint8_t low[3] = {90, 90, 90}, high[3] = {160, 160, 160}, black[3] = {0, 0, 0}, white[3] = {255, 255, 255};
    // Values from 90 to 160, both included, are kept.
    check(ovkiThreshold_LTValGTVal_8u_C3R(in, in.step, out, out.step, tile, low, black, high, white));
    sheet.show(out, "ovkiThreshold_LTValGTVal", "below 90, above 160");

    check(ovkiCompare_8u_C1R(red, red.step, green, green.step, mask, mask.step, tile, ovkCompareGreater));
    sheet.show(mask, "ovkiCompare", "more red than green");

    uint8_t level = 0;
    check(ovkiComputeThreshold_Otsu_8u_C1R(green, green.step, tile, &level));
    // The comparison is strict, so a pixel equal to the level stays dark.
    check(ovkiCompareC_8u_C1R(green, green.step, level, mask, mask.step, tile, ovkCompareGreater));
    sheet.show(mask, "ovkiComputeThreshold_Otsu", "green, split in two");
}
