/*
 * Times plain copies of bytes with one, three and four channels. The C3 copy uses the front of
 * four-channel rows.
 */
#include "bench/kit/bench.h"

BENCHMARK(copy) {
    Picture<uint8_t> from(roi), to(roi), a(roi, 4), b(roi, 4);
    measure("copy 8u C1", [&] { ovkiCopy_8u_C1R(from, from.step, to, to.step, roi); });
    measure("copy 8u C3", [&] { ovkiCopy_8u_C3R(a, a.step, b, b.step, roi); });
    measure("copy 8u AC4", [&] { ovkiCopy_8u_AC4R(a, a.step, b, b.step, roi); });
}
