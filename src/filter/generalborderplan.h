// The plan of the general filter with border: a kernel as the caller gave it, and how its sums are finished.
#pragma once

#include <ovki/filter/generalborder.h>

#include "filter/taps/taps.h"
#include "frame/plan.h"
#include "frame/size.h"

namespace ovk {

// It begins at the first boundary in the caller's memory, and its taps follow it.
struct KernelPlan {
    OvkSize2D size;
    OvkRounding rounding;
    OvkDataTypeCode dataType;
    bool hasIntegerTaps = false;
    // Of integer taps only:
    bool allowsQuickScaling = false;
    int divisor = 1;

    template <class Tap> Tap* tapMemory() { return reinterpret_cast<Tap*>(this + 1); }
    template <class Tap> Taps<Tap> taps() const { return {reinterpret_cast<const Tap*>(this + 1), size}; }
};

// The part of the buffer in which windows are written out: the larger of a band and a side strip.
Size bytesForWindows(OvkSize2D kernel, OvkSize2D roi, int pixelBytes);

}  // namespace ovk
