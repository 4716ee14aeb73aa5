#include "sheet.h"

void showMapping(Sheet& sheet) {
    const Picture in = scene();
    constexpr OvkSize2D size = Sheet::tile;
    sheet.startRow();

    Picture out = sheet.next();
    ovkiImageRamp_8u_C3R(out, out.step, size, 0, 255.f / size.width, ovkRampAlongX);

    out = sheet.next();
    ovkiImageJaehne_8u_C3R(out, out.step, size);

    unsigned int seed = 1;
    out = sheet.next();
    ovkiCopy_8u_C3R(in, in.step, out, out.step, size);
    ovkiAddRandUniform_Direct_8u_C3IR(out, out.step, size, 0, 90, &seed);

    out = sheet.next();
    ovkiCopy_8u_C3R(in, in.step, out, out.step, size);
    ovkiAddRandGauss_Direct_8u_C3IR(out, out.step, size, 0, 30, &seed);

    out = sheet.next();  // a curve through four points that strengthens the contrast
    const int32_t from[4] = {0, 80, 170, 256}, to[4] = {0, 30, 225, 255};
    const int32_t *const levels[3] = {from, from, from}, *const values[3] = {to, to, to};
    const int counts[3] = {4, 4, 4};
    ovkiLUT_Cubic_8u_C3R(in, in.step, out, out.step, size, values, levels, counts);

    out = sheet.next();  // red through a palette of false colours
    uint8_t palette[256][3];
    for (int i = 0; i < 256; ++i)
        palette[i][0] = i, palette[i][1] = i < 128 ? 2 * i : 510 - 2 * i, palette[i][2] = 255 - i;
    const std::vector<uint8_t> red = channel(in, 0);
    ovkiLUTPalette_8u24u_C1R(red.data(), size.width, out, out.step, size, palette[0], 8);

    std::vector<uint8_t> windowed(red.size());
    ovkiWinHamming_8u_C1R(red.data(), size.width, windowed.data(), size.width, size);
    showGrey(windowed, sheet.next());
}
