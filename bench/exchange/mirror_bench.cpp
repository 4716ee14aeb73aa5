/*
 * Times mirroring by rows, by columns and both ways, into another picture and in place.
 */
#include "bench/kit/bench.h"

BENCHMARK(mirror) {
    Picture<uint8_t> a(roi), b(roi), c(roi, 4), d(roi, 4);
    measure("mirror 8u C1, left to right", [&] { ovkiMirror_8u_C1R(a, a.step, b, b.step, roi, ovkMirrorLeftRight); });
    measure("mirror 8u C1, top to bottom", [&] { ovkiMirror_8u_C1R(a, a.step, b, b.step, roi, ovkMirrorTopBottom); });
    // Overwrites its own source, and each further run turns the picture back. The mirrored content
    // makes no difference to the amount of work.
    measure("mirror 8u C1, both, in place", [&] { ovkiMirror_8u_C1IR(a, a.step, roi, ovkMirrorBoth); });
    // Uses three of every four bytes in the rows allocated for the AC4 runs.
    measure("mirror 8u C3, left to right", [&] { ovkiMirror_8u_C3R(c, c.step, d, d.step, roi, ovkMirrorLeftRight); });
    measure("mirror 8u AC4, left to right", [&] { ovkiMirror_8u_AC4R(c, c.step, d, d.step, roi, ovkMirrorLeftRight); });
    measure("mirror 8u AC4, both, in place", [&] { ovkiMirror_8u_AC4IR(c, c.step, roi, ovkMirrorBoth); });
}
