#include "sheet.h"

void showExchange(Sheet& sheet) {
    const Picture in = scene();
    constexpr OvkSize2D size = Sheet::tile;
    sheet.startRow();

    Picture out = sheet.next();
    ovkiCopy_8u_C3R(in, in.step, out, out.step, size);

    out = sheet.next();
    ovkiMirror_8u_C3R(in, in.step, out, out.step, size, ovkMirrorLeftRight);

    out = sheet.next();
    const int blueGreenRed[3] = {2, 1, 0};
    ovkiSwapChannels_8u_C3R(in, in.step, out, out.step, size, blueGreenRed);

    out = sheet.next();  // a part of the scene, and its edges drawn out to the tile's
    ovkiCopyReplicateBorder_8u_C3R(in, in.step, {120, 80}, out, out.step, size, 20, 20);

    out = sheet.next();  // green alone, as a picture in grey
    uint8_t green[size.width * size.height];
    ovkiCopy_8u_C3C1R(in + 1, in.step, green, size.width, size);
    ovkiDup_8u_C1C3R(green, size.width, out, out.step, size);

    out = sheet.next();  // the same as one bit a pixel, painted through it
    uint8_t bits[size.width / 8 * size.height], mask[sizeof green];
    ovkiGrayToBin_8u1u_C1R(green, size.width, bits, size.width / 8, 0, size, 110);
    ovkiBinToGray_1u8u_C1R(bits, size.width / 8, 0, mask, size.width, size, 0, 255);
    const uint8_t paint[3] = {230, 60, 20};
    ovkiCopy_8u_C3R(in, in.step, out, out.step, size);
    ovkiSet_8u_C3MR(paint, out, out.step, size, mask, size.width);
}
