// The energy of every window of a tile: its sum of squares, or that of its differences from its own mean.
#pragma once

#include "frame/image.h"
#include "frame/workspace.h"

namespace ovk::match {

template <class Real> class WindowEnergies {
public:
    // For blocks up to that size.
    static Size resultBytes(OvkSize2D block) { return roundUp(block.width, atOnce) * block.height * sizeof(Real); }
    static Size workBytes(OvkSize2D block, OvkSize2D window) { return columnsOf(block, window) * 2 * sizeof(double); }

    // Takes the memory of the result.
    WindowEnergies(OvkSize2D largestBlock, OvkSize2D window, bool aboutMean, Workspace& memory);

    // What can't be told from the rounding of the sums comes out as 0. Beyond the tile's sides lie zeros. Returns the
    // largest sum of squares.
    double measure(Image<const Real> tile, OvkSize2D tileSize, OvkSize2D block, Workspace work) const;
    const Real* line(int y) const { return energies.line(y); }

private:
    static constexpr int atOnce = 4;
    // The last step along a row looks ahead.
    static Size columnsOf(OvkSize2D block, OvkSize2D window) {
        return roundUp(Size(block.width) + window.width, atOnce) + 2 * atOnce;
    }

    OvkSize2D window;
    bool aboutMean;
    Image<Real> energies;
};

}  // namespace ovk::match
