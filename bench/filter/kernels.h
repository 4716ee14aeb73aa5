// Times a filter with a square kernel.
#pragma once

#include <vector>

#include "bench/kit/bench.h"

// A kernel whose taps are all `tap`, on a source that has room for it. What follows the anchor is passed on.
template <class From, class To, class Tap, class... More>
void measureFilter(const char* name,
                   OvkResult (*filter)(const From*, int, To*, int, OvkSize2D, const Tap*, OvkSize2D, OvkPoint2D,
                                       More...),
                   OvkSize2D roi, int channels, int side, std::type_identity_t<Tap> tap,
                   std::type_identity_t<More>... more) {
    Picture<From> src({roi.width + side - 1, roi.height + side - 1}, channels);
    Picture<To> dst(roi, channels);
    const std::vector<Tap> kernel(side * side, tap);
    measure(name, [&] {
        filter(src, src.step, dst, dst.step, roi, kernel.data(), {side, side}, {side - 1, side - 1}, more...);
    });
}
