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

    out = sheet.next();  // where red is greater than green
    const std::vector<uint8_t> red = channel(in, 0), green = channel(in, 1);
    std::vector<uint8_t> mask(red.size());
    ovkiCompare_8u_C1R(red.data(), size.width, green.data(), size.width, mask.data(), size.width, size,
                       ovkCompareGreater);
    showGrey(mask, out);

    out = sheet.next();  // red, split at the level that separates its two groups best
    uint8_t level = 0;
    ovkiComputeThreshold_Otsu_8u_C1R(red.data(), size.width, size, &level);
    ovkiCompareC_8u_C1R(red.data(), size.width, level, mask.data(), size.width, size, ovkCompareGreater);
    showGrey(mask, out);
}
