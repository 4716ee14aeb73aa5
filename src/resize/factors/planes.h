// The images of a resize by factors.
#pragma once

#include <algorithm>

#include "frame/image.h"
#include "resize/factors/mapping.h"

namespace ovk::resizing {

// One image of interleaved channels, or several planes of one channel.
template <class T> struct Planes {
    const T* const* src;
    int srcStep;
    T* const* dst;
    int dstStep;
    int count;
    PixelLayout layout;

    bool hasNull() const {
        if (anyNull(src, dst)) return true;
        return std::count(src, src + count, nullptr) + std::count(dst, dst + count, nullptr) > 0;
    }
    void roundStepsDown() { srcStep &= -(int)sizeof(T), dstStep &= -(int)sizeof(T); }

    Image<const T> source(int plane) const { return {src[plane], srcStep}; }
    // From the first pixel that the resize fills.
    Image<T> rectangle(int plane, const Mapping& mapping) const {
        const Image<T> whole{dst[plane], dstStep};
        return whole.from(std::ptrdiff_t{mapping.x.pixels.begin} * layout.channels, mapping.y.pixels.begin);
    }
};

}  // namespace ovk::resizing
