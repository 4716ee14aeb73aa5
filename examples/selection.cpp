#include "sheet.h"

void showSelection(Sheet& sheet) {
    const Picture in = scene();
    constexpr OvkSize2D size = Sheet::tile;
    sheet.startRow();

    Picture out = sheet.next();
    ovkiNot_8u_C3R(in, in.step, out, out.step, size);

    out = sheet.next();  // two bits of each channel are left
    const uint8_t highBits[3] = {0xC0, 0xC0, 0xC0};
    ovkiAndC_8u_C3R(in, in.step, highBits, out, out.step, size);

    out = sheet.next();  // what is above a level becomes white, what is below another black
    const uint8_t low[3] = {90, 90, 90}, high[3] = {160, 160, 160}, black[3] = {0, 0, 0}, white[3] = {255, 255, 255};
    ovkiThreshold_LTValGTVal_8u_C3R(in, in.step, out, out.step, size, low, black, high, white);
}
