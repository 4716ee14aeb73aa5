/*
 * Fills a row with sums, differences, products and roots of the scene, and with a blend. One
 * picture takes result after result, so each must be shown, which copies it, before the next call
 * overwrites it.
 */
#include <cmath>

#include "sheet.h"

namespace {

// A white disc that is half transparent, over a picture.
Picture underDisc(const Picture& in) {
    Image<uint8_t, 4> disc(tile), ground(tile), both(tile);
    const uint8_t opaqueWhite[4] = {255, 255, 255, 255};
    check(ovkiSet_8u_C4R(opaqueWhite, disc, disc.step, tile));
    for (int y = 0; y < tile.height; ++y)
        for (int x = 0; x < tile.width; ++x) disc.at(x, y)[3] = std::hypot(x - 80, y - 60) < 45 ? 160 : 0;
    // The copy below brings the colours but no alpha, so the ground has to be made opaque first.
    check(ovkiSet_8u_C4R(opaqueWhite, ground, ground.step, tile));
    check(ovkiCopy_8u_C3AC4R(in, in.step, ground, ground.step, tile));
    check(ovkiAlphaComp_8u_AC4R(disc, disc.step, ground, ground.step, both, both.step, tile, ovkComposeOver));
    Picture out(tile);
    check(ovkiCopy_8u_AC4C3R(both, both.step, out, out.step, tile));
    return out;
}

}  // namespace

void showArithmetic(Sheet& sheet) {
    const Picture in = scene();
    Picture out(tile);
    sheet.startRow("computed");

    check(ovkiAdd_8u_C3RSfs(in, in.step, in, in.step, out, out.step, tile, 0));
    sheet.show(out, "ovkiAdd", "to itself");

    const uint8_t blue[3] = {0, 40, 120};
    check(ovkiSubC_8u_C3RSfs(in, in.step, blue, out, out.step, tile, 0));
    sheet.show(out, "ovkiSubC", "a colour taken away");

    // The last argument divides by a power of two: 128 * 128 / 2^8 = 64. A negative one
    // multiplies, so below, with -4, the root of 100 becomes 10 * 16 = 160.
    check(ovkiMul_8u_C3RSfs(in, in.step, in, in.step, out, out.step, tile, 8));
    sheet.show(out, "ovkiMul", "by itself, over 256");

    check(ovkiSqrt_8u_C3RSfs(in, in.step, out, out.step, tile, -4));
    sheet.show(out, "ovkiSqrt", "times 16");

    // The second operand starts two pixels further right and down, so its last two rows and
    // columns come from the margin of the scene.
    check(ovkiSub_8u_C3RSfs(in, in.step, in.at(2, 2), in.step, out, out.step, tile, -1));
    sheet.show(out, "ovkiSub", "from itself, shifted");

    sheet.show(underDisc(in), "ovkiAlphaComp", "a disc over the scene");
}
