// A warp writes only the pixels on which the source lands, so each begins with an empty tile.
#include <cmath>

#include "sheet.h"

namespace {

// The maps tell for each destination pixel where to read in the source, not where a source pixel
// goes. Destination (0, 14) reads at about (5, 14), so the picture moves left there. At (0, 42) x
// is about -5, outside the source, and the pixel stays empty.
Picture rippled(const Picture& in) {
    Floats xMap(tile), yMap(tile);
    for (int y = 0; y < tile.height; ++y)
        for (int x = 0; x < tile.width; ++x) {
            *xMap.at(x, y) = x + 5 * std::sin(y / 9.f);
            *yMap.at(x, y) = y + 4 * std::sin(x / 11.f);
        }
    Picture out(tile);
    check(ovkiRemap_8u_C3R(in, in.size, in.step, in.whole(), xMap, xMap.step, yMap, yMap.step, out, out.step, tile,
                           ovkInterpLanczos));
    return out;
}

}  // namespace

void showWarps(Sheet& sheet) {
    const Picture in = scene();
    const OvkRect2D all = in.whole();
    const OvkInterpolation smooth = ovkInterpCubic | ovkInterpSmoothEdge;
    sheet.startRow("warped");

    Picture out(tile);
    // The centre (80, 60) is the middle of the tile.
    check(ovkiRotateCenter_8u_C3R(in, tile, in.step, all, out, out.step, all, 20, 80, 60, smooth));
    sheet.show(out, "ovkiRotateCenter", "by 20 degrees");

    out = Picture(tile);
    // x becomes x - 0.4 * y + 24: the shift of 24 keeps row 60 in place, while row 0 moves 24 to
    // the right.
    check(ovkiShear_8u_C3R(in, tile, in.step, all, out, out.step, all, -0.4, 0, 24, 0, smooth));
    sheet.show(out, "ovkiShear", "along x");

    out = Picture(tile);
    // (x, y) goes to (0.7x - 0.3y + 42, 0.25x + 0.6y + 4). The corner (0, 0) lands on (42, 4), and
    // the other three stay inside the tile too.
    const double map[2][3] = {{0.7, -0.3, 42}, {0.25, 0.6, 4}};
    check(ovkiWarpAffine_8u_C3R(in, tile, in.step, all, out, out.step, all, map, smooth));
    sheet.show(out, "ovkiWarpAffine", "parallels stay parallel");

    // Corners are the outermost pixels, 159 and 119, not the size.
    const double right = tile.width - 1, bottom = tile.height - 1;
    const double corners[4][2] = {{0, 0}, {right, 0}, {right, bottom}, {0, bottom}};
    // In the same order as the corners, clockwise from the upper left, because points are paired
    // by index.
    const double quadrangle[4][2] = {{40, 12}, {125, 4}, {157, 116}, {3, 100}};
    out = Picture(tile);
    check(ovkiWarpPerspectiveQuad_8u_C3R(in, tile, in.step, all, corners, out, out.step, all, quadrangle, smooth));
    sheet.show(out, "ovkiWarpPerspectiveQuad", "lines stay straight");

    out = Picture(tile);
    // The middle of the upper side lands on (82.5, 8), halfway between its new ends; the
    // perspective warp doesn't keep such middles in general.
    check(ovkiWarpBilinearQuad_8u_C3R(in, tile, in.step, all, corners, out, out.step, all, quadrangle, smooth));
    sheet.show(out, "ovkiWarpBilinearQuad", "sides stay evenly divided");

    sheet.show(rippled(in), "ovkiRemap", "by two maps");
}
