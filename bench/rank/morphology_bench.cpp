/*
 * Times dilation by disc-shaped masks over mask sizes, types and layouts, also in tiles and with
 * NaNs. The masks are built once and have to outlive the calls, which get bare pointers to them.
 */
#include <vector>

#include "bench/kit/inset.h"

BENCHMARK(morphology) {
    // Gives (2 * radius + 1)^2 bytes of 0 or 1, row by row without padding.
    const auto discOf = [](int radius) {
        std::vector<uint8_t> mask;
        for (int y = -radius; y <= radius; ++y)
            for (int x = -radius; x <= radius; ++x) mask.push_back(x * x + y * y < radius * (radius + 1));
        return mask;
    };
    const std::vector<uint8_t> disc3 = discOf(1), disc7 = discOf(3), disc31 = discOf(15);
    measureOnWindows("dilate by a disc of 3x3 8u C1", ovkiDilate_8u_C1R, roi, 1, 1, disc3.data(), {3, 3}, {1, 1});
    measureOnTiles("dilate by a disc of 3x3 8u C1 in tiles", ovkiDilate_8u_C1R, roi, 1, disc3.data(), {3, 3}, {1, 1});
    measureOnWindows("dilate by a disc of 7x7 8u C1", ovkiDilate_8u_C1R, roi, 1, 3, disc7.data(), {7, 7}, {3, 3});
    measureOnWindows("dilate by a disc of 31x31 8u C1", ovkiDilate_8u_C1R, roi, 1, 15, disc31.data(), {31, 31},
                     {15, 15});
    measureOnWindows("dilate by a disc of 7x7 8u C3", ovkiDilate_8u_C3R, roi, 3, 3, disc7.data(), {7, 7}, {3, 3});
    measureOnWindows("dilate by a disc of 7x7 16u C1", ovkiDilate_16u_C1R, roi, 1, 3, disc7.data(), {7, 7}, {3, 3});
    measureOnWindows("dilate by a disc of 7x7 32f C1", ovkiDilate_32f_C1R, roi, 1, 3, disc7.data(), {7, 7}, {3, 3});
    measureOnWindows("dilate by a disc of 31x31 32f C1", ovkiDilate_32f_C1R, roi, 1, 15, disc31.data(), {31, 31},
                     {15, 15});
    // Paired with the call before it: the same filter and mask on a picture with NaNs.
    measureWithHoles("dilate by a disc of 31x31 32f C1 with NaNs", ovkiDilate_32f_C1R, roi, 1, 15, disc31.data(),
                     {31, 31}, {15, 15});
}
