// Pictures of complex elements for the benchmarks.
#pragma once

#include "bench/kit/bench.h"

template <class Z> struct ComplexPicture : Picture<decltype(Z::re)> {
    explicit ComplexPicture(OvkSize2D roi, int channels = 1) : Picture<decltype(Z::re)>(roi, 2 * channels) {}
    operator Z*() const { return (Z*)this->data; }
};
