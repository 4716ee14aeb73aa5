/*
 * Times affine warps with several interpolations, first on the whole picture and then tile by
 * tile.
 */
#include <cmath>
#include <numbers>

#include "bench/kit/tiles.h"
#include "warps.h"

BENCHMARK(affine) {
    // Turned by 10 degrees, and magnified until the source covers the destination.
    const double angle = std::numbers::pi / 18, x = (roi.width - 1) / 2.0, y = (roi.height - 1) / 2.0;
    // The farthest corner then lies 0.99 * y from the middle vertically, just inside the source,
    // given a roi at least as wide as high.
    const double scale = 0.99 / (std::cos(angle) + std::sin(angle) * x / y);
    const double c = scale * std::cos(angle), s = scale * std::sin(angle);
    // The last column keeps the middle in place: c * x + s * y + (x - c * x - s * y) = x.
    const double map[2][3] = {{c, s, x - c * x - s * y}, {-s, c, y + s * x - c * y}};
    timeWarp("affine back nearest 8u C1", ovkiWarpAffineBack_8u_C1R, 1, roi, ovkInterpNearest, map);
    timeWarp("affine back linear 8u C1", ovkiWarpAffineBack_8u_C1R, 1, roi, ovkInterpLinear, map);
    timeWarp("affine back linear 8u C3", ovkiWarpAffineBack_8u_C3R, 3, roi, ovkInterpLinear, map);
    timeWarp("affine back linear 32f C1", ovkiWarpAffineBack_32f_C1R, 1, roi, ovkInterpLinear, map);
    timeWarp("affine back cubic 8u C3", ovkiWarpAffineBack_8u_C3R, 3, roi, ovkInterpCubic, map);

    const Picture<uint8_t> src(roi), dst(roi);
    const OvkRect2D whole{0, 0, roi.width, roi.height}, ofTile{0, 0, tile.width, tile.height};
    // Only the pointer moves while ofTile stays at the origin, so each tile repeats the same piece
    // of the warp.
    measureInTiles("affine back linear 8u C1 in tiles", roi, [&](const auto& at) {
        ovkiWarpAffineBack_8u_C1R(src, roi, src.step, whole, at(dst), dst.step, ofTile, map, ovkInterpLinear);
    });
}
