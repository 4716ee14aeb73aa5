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

    out = sheet.next();  // the product of 0 to 255 with itself, divided by 256
    ovkiMul_8u_C3RSfs(in, in.step, in, in.step, out, out.step, size, 8);

    out = sheet.next();  // 16 times the root: the shadows are lifted
    ovkiSqrt_8u_C3RSfs(in, in.step, out, out.step, size, -4);

    // A half transparent disc over the scene, and the scene without what the disc covers.
    constexpr int step = size.width * 4;
    std::vector<uint8_t> disc(step * size.height, 255), ground(disc), composed(disc);
    ovkiCopy_8u_C3AC4R(in, in.step, ground.data(), step, size);
    for (int y = 0; y < size.height; ++y)
        for (int x = 0; x < size.width; ++x)
            disc[y * step + x * 4 + 3] = (x - 80) * (x - 80) + (y - 60) * (y - 60) < 45 * 45 ? 160 : 0;
    ovkiAlphaComp_8u_AC4R(disc.data(), step, ground.data(), step, composed.data(), step, size, ovkComposeOver);
    out = sheet.next();
    ovkiCopy_8u_AC4C3R(composed.data(), step, out, out.step, size);
    ovkiAlphaComp_8u_AC4R(ground.data(), step, disc.data(), step, composed.data(), step, size, ovkComposeOut);
    out = sheet.next();
    ovkiCopy_8u_AC4C3R(composed.data(), step, out, out.step, size);
}
