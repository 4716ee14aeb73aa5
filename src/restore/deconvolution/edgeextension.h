// The margins that both deconvolutions give a region: its edge pixels, faded out as the blur would have spread them.
#pragma once

#include "frame/margins.h"
#include "frame/workspace.h"

namespace ovk::deconvolution {

class EdgeExtension {
public:
    EdgeExtension() = default;
    // For side x side taps, which have to stay where they are. Takes bytes(side) of the memory.
    EdgeExtension(const float* taps, int side, float threshold, Workspace& memory);
    static Size bytes(int side) { return (Size(side) + 1) * (Size(side) + 1) * corners * sizeof(float) + 16; }

    // Those of the blur: with an even side, one more on the left and at the top.
    static Margins marginsFor(int side) { return Margins::ofKernel({side, side}, {(side - 1) / 2, (side - 1) / 2}); }

    // Writes the margins around a region.
    void extend(Image<float> region, OvkSize2D size) const;

private:
    static constexpr int corners = 4;

    // Rows or columns of the kernel.
    Range leading(int count) const { return {0, count}; }
    Range trailing(int count) const { return {side - count, side}; }
    Range overRegion(int position, int length) const;

    float& fromCorner(bool isBottom, bool isRight, int rows, int columns) const;
    float sum(Range rows, Range columns) const;
    float divisor(Range rows, Range columns) const;

    void extendCorners(Image<float> region, OvkSize2D size) const;
    void extendColumn(Image<float> region, OvkSize2D size, int x) const;
    void extendRow(float* row, OvkSize2D size, int y) const;

    const float* taps;
    int side, before, after;  // the widths of the margins
    float threshold;
    float* cornerSums;
};

}  // namespace ovk::deconvolution
