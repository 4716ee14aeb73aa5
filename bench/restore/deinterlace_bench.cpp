/*
 * Times a deinterlacing filter over one whole picture of bytes.
 */
#include "bench/kit/bench.h"

BENCHMARK(deinterlace) {
    const Picture<uint8_t> src(roi), dst(roi);
    measure("deinterlace 8u", [&] { ovkiDeinterlaceFilterCAVT_8u_C1R(src, src.step, dst, dst.step, 100, roi); });
}
