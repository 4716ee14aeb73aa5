/*
 * Times the discrete cosine transform of whole pictures. The first benchmark makes one forward and
 * one inverse plan for the roi and shares them between channel counts, while the second makes a
 * plan for each of two fixed sizes. The plans are freed only after the measurements that use them.
 */
#include "bench/kit/bench.h"

BENCHMARK(cosine) {
    OvkDctPlan2D *forward, *inverse;
    int bytes;
    ovkiDCTFwdInitAlloc_32f(&forward, roi, ovkPreferDefault);
    ovkiDCTInvInitAlloc_32f(&inverse, roi, ovkPreferDefault);
    ovkiDCTFwdGetBufSize_32f(forward, &bytes);
    // A picture one row high serves as a plain buffer of bytes.
    Picture<uint8_t> buffer({bytes, 1});
    const auto measureDct = [&](const char* name, auto transform, const OvkDctPlan2D* plan, int channels) {
        Picture<float> src(roi, channels), dst(roi, channels);
        measure(name, [&] { transform(src, src.step, dst, dst.step, plan, buffer); });
    };
    measureDct("DCT forward", ovkiDCTFwd_32f_C1R, forward, 1);
    measureDct("DCT inverse", ovkiDCTInv_32f_C1R, inverse, 1);
    measureDct("DCT forward C3", ovkiDCTFwd_32f_C3R, forward, 3);
    measureDct("DCT forward C4", ovkiDCTFwd_32f_C4R, forward, 4);
    ovkiDCTFwdFree_32f(forward);
    ovkiDCTInvFree_32f(inverse);
}

BENCHMARK(cosineAwkwardSizes) {
    // The sides are nearly equal, so the work differs mainly through their factors: 1008 is 16 x 9
    // x 7, while 1009 cannot be split.
    for (const int side : {1008, 1009}) {  // the second is a prime
        OvkDctPlan2D* plan;
        int bytes;
        ovkiDCTFwdInitAlloc_32f(&plan, {side, side}, ovkPreferDefault);
        ovkiDCTFwdGetBufSize_32f(plan, &bytes);
        Picture<float> src({side, side}), dst({side, side});
        Picture<uint8_t> buffer({bytes, 1});
        measure(side == 1008 ? "DCT forward 1008x1008" : "DCT forward 1009x1009",
                [&] { ovkiDCTFwd_32f_C1R(src, src.step, dst, dst.step, plan, buffer); });
        ovkiDCTFwdFree_32f(plan);
    }
}
