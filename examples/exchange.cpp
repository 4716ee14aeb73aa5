/*
 * Fills a row with copies of the scene whose pixels or channels are moved, masked or repeated.
 * Most calls write to the same picture, which show copies before the next one.
 */
#include "sheet.h"

void showExchange(Sheet& sheet) {
    const Picture in = scene();
    Picture out(tile);
    sheet.startRow("moved");

    check(ovkiCopy_8u_C3R(in, in.step, out, out.step, tile));
    sheet.show(out, "ovkiCopy", "the scene");

    const Grey green = channel(in, 1);
    Grey mask(tile);
    const uint8_t paint[3] = {230, 60, 160};
    check(ovkiCompareC_8u_C1R(green, green.step, 180, mask, mask.step, tile, ovkCompareGreater));
    // Only pixels under the mask are painted; the others still hold the scene from the copy above,
    // so that copy must come first.
    check(ovkiSet_8u_C3MR(paint, out, out.step, tile, mask, mask.step));
    sheet.show(out, "ovkiSet", "under a mask");

    check(ovkiMirror_8u_C3R(in, in.step, out, out.step, tile, ovkMirrorLeftRight));
    sheet.show(out, "ovkiMirror", "left to right");

    // Each entry names the source of a channel: the first takes channel 2, which is blue.
    const int blueGreenRed[3] = {2, 1, 0};
    check(ovkiSwapChannels_8u_C3R(in, in.step, out, out.step, tile, blueGreenRed));
    sheet.show(out, "ovkiSwapChannels", "red and blue");

    // The region of 120 x 80 grows by 20 on each side to 160 x 120.
    check(ovkiCopyReplicateBorder_8u_C3R(in.at(20, 20), in.step, {120, 80}, out, out.step, tile, 20, 20));
    sheet.show(out, "ovkiCopyReplicateBorder", "20 pixels on every side");

    // Rows and columns change places, so a square as high as the tile keeps its size and still
    // fits the sheet.
    Picture square({tile.height, tile.height});
    check(ovkiTranspose_8u_C3R(in, in.step, square, square.step, square.size));
    sheet.show(square, "ovkiTranspose", "rows become columns");
}
