// What both deconvolutions have in common: the kernel in their states, their checks, and the way of a channel into a
// plane of its own and back.
#pragma once

#include "frame/size.h"
#include "restore/deconvolution/edgeextension.h"
#include "simd/vec.h"

namespace ovk::deconvolution {

enum class Method : uint32_t { fourier = 0x44434646, lucyRichardson = 0x44434c52 };

struct Call {
    Image<const float> src;
    Image<float> dst;
    OvkSize2D roi;
    int channels;
};

// Every state begins with it. A state is one allocation.
struct Blur {
    Method method;
    int channels;
    int side;
    float threshold;
    OvkSize2D largestGrid;   // a grid is a region with its margins
    const float* taps[3]{};  // of each channel
    EdgeExtension extension[3]{};

    // Copies the caller's kernel, into bytes() of the memory.
    void takeKernel(const float* pKernel, Workspace& memory);
    Size bytes() const { return (Size(side) * side * sizeof(float) + 16 + EdgeExtension::bytes(side)) * channels; }

    Margins margins() const { return EdgeExtension::marginsFor(side); }
    OvkSize2D gridOf(OvkSize2D roi) const { return {roi.width + side - 1, roi.height + side - 1}; }

    // A channel of the source with its margins; and a plane as a channel of the destination, under the threshold.
    void readGrid(const Call& call, int channel, Image<float> grid) const;
    void writeResult(const Call& call, int channel, Image<float> plane) const;
};

OvkResult check(const Call& call, const Blur* state, Method method);
OvkResult release(Blur* state);

// Ones where the magnitude of x is above the limit, which that of NaN is not.
inline Vec<float> isAbove(Vec<float> x, Vec<float> limit) { return (Vec<float>)(magnitude(x) > limit); }

// Rows of at least so many floats that begin on cache lines, and don't all share the same few places in the cache.
inline int paddedLength(int length) { return dividedUp(length, 16) * 16 | 16; }

}  // namespace ovk::deconvolution
