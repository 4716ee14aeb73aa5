/*
 * Times copying a picture into a larger one with a border of 4 pixels on each side, filled by
 * replication or with a constant.
 */
#include "bench/kit/bench.h"

BENCHMARK(border) {
    // Grows by 4 on each of two opposite sides, hence by 8 in all; the offsets of 4 and 4 passed
    // below centre the source.
    const OvkSize2D around = {roi.width + 8, roi.height + 8};
    const uint8_t value[] = {1, 2, 3, 4};
    // The three-channel runs also use the four-channel pictures, whose rows are long enough.
    Picture<uint8_t> grey(roi), greyAround(around), a(roi, 4), b(around, 4);
    measure("replicated border of 4, 8u C1",
            [&] { ovkiCopyReplicateBorder_8u_C1R(grey, grey.step, roi, greyAround, greyAround.step, around, 4, 4); });
    measure("replicated border of 4, 8u C3",
            [&] { ovkiCopyReplicateBorder_8u_C3R(a, a.step, roi, b, b.step, around, 4, 4); });
    measure("replicated border of 4, 8u AC4",
            [&] { ovkiCopyReplicateBorder_8u_AC4R(a, a.step, roi, b, b.step, around, 4, 4); });
    measure("constant border of 4, 8u C1",
            [&] { ovkiCopyConstBorder_8u_C1R(grey, grey.step, roi, greyAround, greyAround.step, around, 4, 4, 1); });
    measure("constant border of 4, 8u C3",
            [&] { ovkiCopyConstBorder_8u_C3R(a, a.step, roi, b, b.step, around, 4, 4, value); });
}
