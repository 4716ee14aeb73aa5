/*
 * Times compositing by colour key for one, three and four channels of bytes, then with two
 * constant alphas, and for 16-bit elements.
 */
#include "bench/kit/bench.h"

BENCHMARK(colorkey) {
    // The one-channel and three-channel calls share these four-channel pictures. They use only the
    // front of each row, as roi.width or 3 * roi.width bytes fit into 4 * roi.width.
    Picture<uint8_t> a(roi, 4), b(roi, 4), dst(roi, 4);
    const uint8_t key[] = {10, 20, 30, 255};
    measure("colour key 8u C1", [&] { ovkiCompColorKey_8u_C1R(a, a.step, b, b.step, dst, dst.step, roi, 10); });
    measure("colour key 8u C3", [&] { ovkiCompColorKey_8u_C3R(a, a.step, b, b.step, dst, dst.step, roi, key); });
    measure("colour key 8u C4", [&] { ovkiCompColorKey_8u_C4R(a, a.step, b, b.step, dst, dst.step, roi, key); });
    measure("colour key 8u AC4, others over", [&] {
        ovkiAlphaCompColorKey_8u_AC4R(a, a.step, 100, b, b.step, 200, dst, dst.step, roi, key, ovkComposeOver);
    });
    const uint16_t key16[] = {10, 20, 30, 255};
    Picture<uint16_t> a16(roi, 4), b16(roi, 4), dst16(roi, 4);
    measure("colour key 16u C4",
            [&] { ovkiCompColorKey_16u_C4R(a16, a16.step, b16, b16.step, dst16, dst16.step, roi, key16); });
}
