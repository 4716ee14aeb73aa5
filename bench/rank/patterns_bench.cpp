/*
 * Times local binary patterns and the correlation of pattern images.
 */
#include "bench/kit/inset.h"

BENCHMARK(patterns) {
    // The calls take the border value by pointer, in the source's element type, hence one variable
    // for each type.
    const uint8_t byte = 0;
    const float number = 0;
    const Picture<uint8_t> a(roi), b(roi), dst(roi);
    measure("correlation of patterns 8u", [&] {
        ovkiLBPImageHorizCorr_8u_C1R(a, a.step, b, b.step, dst, dst.step, roi, 5, ovkBorderReplicate, &byte);
    });
    // The margin is 0 because these filters are told by ovkBorderReplicate how to treat the edge.
    measureOnWindows("binary patterns 3x3 8u", ovkiLBPImage3x3_8u_C1R, roi, 1, 0, ovkBorderReplicate, &byte);
    measureOnWindows("binary patterns 5x5 8u16u", ovkiLBPImage5x5_8u16u_C1R, roi, 1, 0, ovkBorderReplicate, &byte);
    measureOnWindows("binary patterns 3x3 32f8u", ovkiLBPImage3x3_32f8u_C1R, roi, 1, 0, ovkBorderReplicate, &number);
    measureOnWindows("binary patterns 5x5 32f16u", ovkiLBPImage5x5_32f16u_C1R, roi, 1, 0, ovkBorderReplicate, &number);
}
