/*
 * Times reordering channels, into another picture and in place, and with a change between three
 * and four channels.
 */
#include "bench/kit/bench.h"

BENCHMARK(swapchannels) {
    Picture<uint8_t> a(roi, 4), b(roi, 4);
    // Entry i names the source channel for destination channel i, so the first array swaps
    // channels 0 and 2. A source of three channels has only 0 to 2: the 3 goes with the fill value
    // 255, and the 4 with the run that keeps the destination's fourth channel.
    const int reversed[] = {2, 1, 0, 3}, opaque[] = {0, 1, 2, 3}, keeping[] = {0, 1, 2, 4};
    measure("swap channels 8u C3", [&] { ovkiSwapChannels_8u_C3R(a, a.step, b, b.step, roi, reversed); });
    // Swapping channels 0 and 2 twice restores them, so repeated runs alternate between two
    // states.
    measure("swap channels 8u C3, in place", [&] { ovkiSwapChannels_8u_C3IR(a, a.step, roi, reversed); });
    measure("swap channels 8u C4, in place", [&] { ovkiSwapChannels_8u_C4IR(a, a.step, roi, reversed); });
    measure("swap channels 8u AC4", [&] { ovkiSwapChannels_8u_AC4R(a, a.step, b, b.step, roi, reversed); });
    measure("swap channels 8u C4 to C3", [&] { ovkiSwapChannels_8u_C4C3R(a, a.step, b, b.step, roi, reversed); });
    measure("swap channels 8u C3 to C4", [&] { ovkiSwapChannels_8u_C3C4R(a, a.step, b, b.step, roi, opaque, 255); });
    measure("swap channels 8u C3 to C4, keeping",
            [&] { ovkiSwapChannels_8u_C3C4R(a, a.step, b, b.step, roi, keeping, 0); });
    Picture<float> c(roi, 3), d(roi, 3);
    measure("swap channels 32f C3", [&] { ovkiSwapChannels_32f_C3R(c, c.step, d, d.step, roi, reversed); });
}
