#include "sheet.h"

void showArithmetic(Sheet& sheet) {
    const Picture in = scene();
    constexpr OvkSize2D size = Sheet::tile;
    sheet.startRow();

    Picture out = sheet.next();
    ovkiAdd_8u_C3RSfs(in, in.step, in, in.step, out, out.step, size, 0);

    out = sheet.next();
    const uint8_t warmth[3] = {0, 40, 120};
    ovkiSubC_8u_C3RSfs(in, in.step, warmth, out, out.step, size, 0);

    out = sheet.next();
    ovkiMul_8u_C3RSfs(in, in.step, in, in.step, out, out.step, size, 8);
}
