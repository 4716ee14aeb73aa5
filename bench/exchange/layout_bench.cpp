/*
 * Times copies that change the layout: between one channel and several, with and without alpha,
 * and between interleaved pixels and separate planes. The pictures serve as source in one run and
 * destination in another, so later runs work on the output of earlier ones.
 */
#include "bench/kit/bench.h"

BENCHMARK(layout) {
    Picture<uint8_t> one(roi), three(roi, 3), four(roi, 4), r(roi), g(roi), b(roi), alpha(roi);
    // Holds pointers into the four pictures, which must outlive it. The three-plane calls use only
    // the first three entries.
    uint8_t* const planes[] = {r, g, b, alpha};
    measure("copy 8u C1C3", [&] { ovkiCopy_8u_C1C3R(one, one.step, three, three.step, roi); });
    measure("copy 8u C1C4", [&] { ovkiCopy_8u_C1C4R(one, one.step, four, four.step, roi); });
    measure("copy 8u C3C1", [&] { ovkiCopy_8u_C3C1R(three, three.step, one, one.step, roi); });
    measure("copy 8u C4C1", [&] { ovkiCopy_8u_C4C1R(four, four.step, one, one.step, roi); });
    measure("copy 8u AC4C3", [&] { ovkiCopy_8u_AC4C3R(four, four.step, three, three.step, roi); });
    measure("copy 8u C3AC4", [&] { ovkiCopy_8u_C3AC4R(three, three.step, four, four.step, roi); });
    // One step stands for every plane, so the planes must all be allocated with the same size.
    measure("copy 8u C3P3", [&] { ovkiCopy_8u_C3P3R(three, three.step, planes, r.step, roi); });
    measure("copy 8u C4P4", [&] { ovkiCopy_8u_C4P4R(four, four.step, planes, r.step, roi); });
    // Joins the planes that the runs above have split.
    measure("copy 8u P3C3", [&] { ovkiCopy_8u_P3C3R(planes, r.step, three, three.step, roi); });
    measure("copy 8u P4C4", [&] { ovkiCopy_8u_P4C4R(planes, r.step, four, four.step, roi); });
    measure("duplicate 8u C1C3", [&] { ovkiDup_8u_C1C3R(one, one.step, three, three.step, roi); });
    Picture<float> one32(roi), three32(roi, 3);
    measure("copy 32f C3C1", [&] { ovkiCopy_32f_C3C1R(three32, three32.step, one32, one32.step, roi); });
}
