/*
 * Times the median filter over window shapes and sizes, element types and layouts. Most calls go
 * through measureOnWindows with channels, margin, window size and anchor; others use tiles, a
 * picture with NaNs, or regions reduced for very large windows. The growing sizes within one type
 * show how the cost rises with the window.
 */
#include "bench/kit/inset.h"

BENCHMARK(median) {
    // Working memory for the 64f median; no other call here is handed a buffer.
    uint8_t buffer[4096];
    measureOnWindows("median 3x3 8u C1", ovkiFilterMedian_8u_C1R, roi, 1, 1, {3, 3}, {1, 1});
    // The margin follows the longer side, 7 / 2 = 3, and applies all round, although this window
    // reaches only up and down.
    measureOnWindows("median 1x7 8u C1", ovkiFilterMedian_8u_C1R, roi, 1, 3, {1, 7}, {0, 3});
    measureOnWindows("median 9x1 8u C1", ovkiFilterMedian_8u_C1R, roi, 1, 4, {9, 1}, {4, 0});
    measureOnWindows("median 1x15 16u C1", ovkiFilterMedian_16u_C1R, roi, 1, 7, {1, 15}, {0, 7});
    measureOnWindows("median 3x5 8u C1", ovkiFilterMedian_8u_C1R, roi, 1, 2, {3, 5}, {1, 2});
    measureOnWindows("median 5x5 8u C1", ovkiFilterMedian_8u_C1R, roi, 1, 2, {5, 5}, {2, 2});
    measureOnWindows("median 7x7 8u C1", ovkiFilterMedian_8u_C1R, roi, 1, 3, {7, 7}, {3, 3});
    measureOnWindows("median 9x9 8u C1", ovkiFilterMedian_8u_C1R, roi, 1, 4, {9, 9}, {4, 4});
    measureOnWindows("median 11x11 8u C1", ovkiFilterMedian_8u_C1R, roi, 1, 5, {11, 11}, {5, 5});
    measureOnWindows("median 15x15 8u C1", ovkiFilterMedian_8u_C1R, roi, 1, 7, {15, 15}, {7, 7});
    measureOnWindows("median 31x31 8u C1", ovkiFilterMedian_8u_C1R, roi, 1, 15, {31, 31}, {15, 15});
    measureOnWindows("median 3x3 8u C3", ovkiFilterMedian_8u_C3R, roi, 3, 1, {3, 3}, {1, 1});
    measureOnWindows("median 5x5 8u C3", ovkiFilterMedian_8u_C3R, roi, 3, 2, {5, 5}, {2, 2});
    measureOnWindows("median 3x3 16u C1", ovkiFilterMedian_16u_C1R, roi, 1, 1, {3, 3}, {1, 1});
    measureOnWindows("median 5x5 16u C1", ovkiFilterMedian_16u_C1R, roi, 1, 2, {5, 5}, {2, 2});
    measureOnWindows("median 7x7 16u C1", ovkiFilterMedian_16u_C1R, roi, 1, 3, {7, 7}, {3, 3});
    measureOnWindows("median 9x9 16u C1", ovkiFilterMedian_16u_C1R, roi, 1, 4, {9, 9}, {4, 4});
    measureOnWindows("median 11x11 16u C1", ovkiFilterMedian_16u_C1R, roi, 1, 5, {11, 11}, {5, 5});
    measureOnWindows("median 15x15 16u C1", ovkiFilterMedian_16u_C1R, roi, 1, 7, {15, 15}, {7, 7});
    measureOnWindows("median 31x31 16u C1", ovkiFilterMedian_16u_C1R, roi, 1, 15, {31, 31}, {15, 15});
    measureOnWindows("median 5x1 32f C1", ovkiFilterMedian_32f_C1R, roi, 1, 2, {5, 1}, {2, 0});
    measureOnWindows("median 1x7 32f C1", ovkiFilterMedian_32f_C1R, roi, 1, 3, {1, 7}, {0, 3});
    measureOnWindows("median 3x3 32f C1", ovkiFilterMedian_32f_C1R, roi, 1, 1, {3, 3}, {1, 1});
    measureOnWindows("median 5x5 32f C1", ovkiFilterMedian_32f_C1R, roi, 1, 2, {5, 5}, {2, 2});
    measureOnWindows("median 7x7 32f C1", ovkiFilterMedian_32f_C1R, roi, 1, 3, {7, 7}, {3, 3});
    measureOnWindows("median 15x15 32f C1", ovkiFilterMedian_32f_C1R, roi, 1, 7, {15, 15}, {7, 7});
    measureOnWindows("median 15x15 32f C3", ovkiFilterMedian_32f_C3R, roi, 3, 7, {15, 15}, {7, 7}, nullptr);
    // Same arguments as the line before, so the two rows differ only by the NaNs. Holes are
    // counted in elements: 200 of every 1000 in a row, about 67 pixels of three channels, in 40 of
    // every 120 rows.
    measureWithHoles("median 15x15 32f C3 with NaNs", ovkiFilterMedian_32f_C3R, roi, 3, 7, {15, 15}, {7, 7}, nullptr);
    measureOnWindows("median 5x5 64f C1", ovkiFilterMedian_64f_C1R, roi, 1, 2, {5, 5}, {2, 2}, buffer);

    // Here the 4 is the margin, since tiles have one channel.
    measureOnTiles("median 9x1 8u C1 in tiles", ovkiFilterMedian_8u_C1R, roi, 4, {9, 1}, {4, 0});
    measureOnTiles("median 5x1 32f C1 in tiles", ovkiFilterMedian_32f_C1R, roi, 2, {5, 1}, {2, 0});

    // A quarter each way, 480 x 270 or 128 x 64, keeps the huge windows affordable. The ratio
    // still refers to a copy of the whole plane, so multiply it by 16 to compare it with the rows
    // above.
    const OvkSize2D sixteenth = {roi.width / 4, roi.height / 4};
    // Margin and anchor both derive from the size: 101 gives 50, which leaves 50 pixels on each
    // side of the anchor. The median is auto because the element type differs between calls.
    const auto measureLarge = [&](const char* name, auto median, int size) {
        measureOnWindows(name, median, sixteenth, 1, size / 2, {size, size}, {size / 2, size / 2});
    };
    measureLarge("median 101x101 8u C1, 1/16", ovkiFilterMedian_8u_C1R, 101);
    measureLarge("median 257x257 8u C1, 1/16", ovkiFilterMedian_8u_C1R, 257);
    measureLarge("median 101x101 16u C1, 1/16", ovkiFilterMedian_16u_C1R, 101);
    measureLarge("median 101x101 32f C1, 1/16", ovkiFilterMedian_32f_C1R, 101);
    measureLarge("median 257x257 32f C1, 1/16", ovkiFilterMedian_32f_C1R, 257);
    // With a margin of 15 on both sides a row holds 2018 + 30 = 2048 elements of two bytes, 4096
    // bytes. Unless the allocation pads its rows, pixels above each other then lie 4096 bytes
    // apart and compete for the same cache sets. Only the height follows roi.
    const OvkSize2D untilPage = {2048 - 30, roi.height / 4};
    measureOnWindows("median 31x31 16u C1, rows of 4096 bytes", ovkiFilterMedian_16u_C1R, untilPage, 1, 15, {31, 31},
                     {15, 15});
}
