/*
 * Times the decimating row and column filters on 8-bit pixels, each with two keep patterns, all
 * from one source to one destination.
 */
#include "bench/kit/bench.h"

BENCHMARK(decimate) {
    Picture<uint8_t> src({roi.width + 8, roi.height + 8}), dst(roi);
    // Starting 4 rows down and 4 bytes in leaves 4 readable pixels on every side of the roi.
    const uint8_t* const first = src.data + 4 * src.step + 4;
    measure("decimate rows, 1 of 2",
            [&] { ovkiDecimateFilterRow_8u_C1R(first, src.step, roi, dst, dst.step, ovkKeep1of2); });
    measure("decimate rows, 3 of 4",
            [&] { ovkiDecimateFilterRow_8u_C1R(first, src.step, roi, dst, dst.step, ovkKeep3of4); });
    measure("decimate columns, 1 of 2",
            [&] { ovkiDecimateFilterColumn_8u_C1R(first, src.step, roi, dst, dst.step, ovkKeep1of2); });
    measure("decimate columns, 7 of 10",
            [&] { ovkiDecimateFilterColumn_8u_C1R(first, src.step, roi, dst, dst.step, ovkKeep7of10); });
}
