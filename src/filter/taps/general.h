// The general filters with float taps, behind their checks: which order a call takes. Convolution and deconvolution
// give the same bits by coming here.
#pragma once

#include "filter/taps/floats.h"

namespace ovk {

void filterGenerally(const WindowRegion<float>& region, const Taps<float>& taps);
void filterGenerally(const WindowRegion<double>& region, const Taps<double>& taps);

// Halves go to even. From 8u, 8s, 16u, 16s and 32s to the same type, and from 8u and 8s to 16s.
template <std::integral From, std::integral To>
void filterGenerally(const WindowRegion<From, To>& region, const Taps<float>& taps);

// 8u, 16u and 16s with a chosen rounding. Narrow kernels and regions are summed more precisely than above.
template <class T> void filterGenerally(const WindowRegion<T>& region, const Taps<float>& taps, OvkRounding rounding);

// Whether the magnitudes of the taps add up to the highest value of a 16-bit type at most; on 8u all taps are light.
template <class T> bool areLight(const Taps<float>& taps) {
    return sizeof(T) == 1 || taps.weight<float>() <= highest<T>;
}

}  // namespace ovk
