// The taps of the windowed sinc filter: integers in units of 1 / 256, for every destination pixel of one period.
#pragma once

#include <ovki/resize/sinc.h>

#include "frame/workspace.h"
#include "resize/plans/plan.h"

namespace ovk::resizing {

// The taps of one destination pixel, without the zeros at both ends.
struct SincPhase {
    const int16_t* taps;  // zeros follow them up to a multiple of eight, and up to the most that a phase has
    int first;            // the source pixel under the first, counted from the start of the period
    int count;
};

// One direction.
struct SincAxis {
    static constexpr int fractionBits = 8, lobes = 3;
    // So many phases can be read from any one on: those beyond the period belong to the next periods.
    static constexpr int phasesAtOnce = 8;

    int srcLength, dstLength, srcPeriod, dstPeriod;
    const SincPhase* phases = nullptr;
    int mostTaps = 0;

    SincAxis(int from, int to) : SincAxis(PlannedAxis(from, to)) {}

    int64_t halfWidth() const {
        return srcLength > dstLength ? int64_t(float(srcPeriod) * lobes / float(dstPeriod)) : lobes;
    }
    int64_t tapCount() const { return 2 * halfWidth() + 1; }

    // Takes the tables from `memory`. Meanwhile it uses 4 bytes a tap of what follows.
    void build(OvkResizeFilterWindow window, Workspace& memory);

private:
    explicit SincAxis(const PlannedAxis& axis)
        : srcLength(axis.srcLength), dstLength(axis.dstLength), srcPeriod(axis.srcPeriod), dstPeriod(axis.dstPeriod) {}
};

}  // namespace ovk::resizing
