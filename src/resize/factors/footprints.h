// What the destination pixels of an area mean by factors cover, in one direction. Positions count from the first source
// pixel that is touched, and may lie outside the image.
#pragma once

#include <algorithm>
#include <cstdint>

namespace ovk::resizing {

// A part of one source pixel, whole ones, and a part of the next. A part of weight 0 is not there.
struct Footprint {
    double lead, trail;
    int firstWhole, wholes;

    int begin() const { return firstWhole - (lead > 0); }
    int end() const { return firstWhole + wholes + (trail > 0); }

    // Calls use(position, weight) from the first pixel to the last.
    void forEachPixel(const auto& use) const {
        if (lead > 0) use(firstWhole - 1, lead);
        for (int k = 0; k < wholes; ++k) use(firstWhole + k, 1);
        if (trail > 0) use(firstWhole + wholes, trail);
    }
};

// One footprint after the other. The part that each leaves to the next is carried along, not computed anew.
class Footprints {
public:
    // `lead` is 0 where the first begins with a whole pixel. An end within `snap` of a pixel's edge lies on it.
    // For one that misses by just that much it matters whether `snap` is added before the lead is taken off, or after.
    Footprints(double ratio, double lead, double snap, bool snapsFirst = false)
        : ratio(ratio), snap(snap), lead(lead), snapsFirst(snapsFirst) {}

    Footprint next() {
        const double rest = ratio - lead, reach = snapsFirst ? (snap + ratio) - lead : rest + snap;
        const int firstWhole = position + (lead > 0), wholes = std::max(int(lead > 0 ? reach : rest), 0);
        const double trail = rest - wholes;
        const Footprint footprint{lead, trail > snap ? trail : 0, firstWhole, wholes};
        position = firstWhole + wholes;
        lead = snap > 0 ? 1 - trail : 0;
        return footprint;
    }

    // Blocks of whole pixels.
    static Footprints ofBlocks(int length) { return {double(length), 0, 0}; }

private:
    double ratio, snap, lead;
    bool snapsFirst;
    int position = 0;
};

}  // namespace ovk::resizing
