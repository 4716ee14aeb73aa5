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

    out = sheet.next();
    const std::vector<uint8_t> green = channel(in, 1);
    showGrey(green, out);

    out = sheet.next();  // green as one bit a pixel, and a colour set where the bits are
    uint8_t bits[size.width / 8 * size.height], mask[size.width * size.height];
    ovkiGrayToBin_8u1u_C1R(green.data(), size.width, bits, size.width / 8, 0, size, 110);
    ovkiBinToGray_1u8u_C1R(bits, size.width / 8, 0, mask, size.width, size, 0, 255);
    const uint8_t paint[3] = {230, 60, 20};
    ovkiCopy_8u_C3R(in, in.step, out, out.step, size);
    ovkiSet_8u_C3MR(paint, out, out.step, size, mask, size.width);

    // A square of the scene and the same with rows and columns exchanged.
    out = sheet.next();
    const uint8_t white[3] = {255, 255, 255};
    ovkiSet_8u_C3R(white, out, out.step, size);
    ovkiTranspose_8u_C3R(in, in.step, out, out.step, {size.height, size.height});
}
