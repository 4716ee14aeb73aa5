#include "sheet.h"

// The scene; added to itself; with its own lower half subtracted row by row.
void showArithmetic(Sheet& sheet) {
    const Picture in = scene();
    sheet.startRow();
    Picture out = sheet.next();
    ovkiCopy_8u_C3R(in, in.step, out, out.step, sheet.tile);
    out = sheet.next();
    ovkiAdd_8u_C3RSfs(in, in.step, in, in.step, out, out.step, sheet.tile, 0);
}
