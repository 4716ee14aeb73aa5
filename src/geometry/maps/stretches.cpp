#include "geometry/maps/stretches.h"

#include <cmath>

namespace ovk::geometry {
namespace {

using Pair = Vec<double>;  // x and y

// A shorter one would save less time than it takes to begin.
constexpr int shortestStretch = 16;

Pair spacingOf(const SingleSums& sums) { return asWritten(sums.value + sums.step) - sums.value; }

// How many steps surely move the sums by `spacing` each, within the box and between two powers of two.
inline int evenSteps(const SingleSums& sums, Pair spacing, const Box& box) {
    const auto [value, step] = sums;
    if (!box.contains({value[0], value[1]})) return 0;
    // Where a step ends on half a unit the sum is rounded to even, so that the first may differ from all others.
    if (!allOf(bits(spacingOf(sums) == spacing) & bits(spacingOf({value + step, step}) == spacing))) return 0;

    const Pair power = (Pair)(bits(value) & bits(all<double>(INFINITY)));
    const Pair lowest = max(power, Pair{box.left, box.top}), highest = min(2 * power, Pair{box.right, box.bottom});
    const Pair room = select((Pair)(spacing < 0), value - lowest, highest - value);
    constexpr double leastSpacing = 0x1p-12, justBelowOne = 1 - 0x1p-20;  // so the count fits, and errs downward
    const Pair steps = room * justBelowOne / max(magnitude(spacing), all(leastSpacing));
    return int(std::min(steps[0], steps[1]));
}

// The next `count` positions of sums that are evenly spaced so far.
template <class Sums> Stretch stretchOf(Sums sums, Pair first, Pair fifth, int count) {
    const Stretch::Units stride = (Stretch::Units)fifth - (Stretch::Units)first;
    return {sums.next(), all(stride[0]), all(stride[1]), count};
}

}  // namespace

template <> void InStretches<SingleSums>::takeStretch(const Box& box) {
    const Pair spacing = spacingOf(sums);
    const int count = evenSteps(sums, spacing, box) / 4 * 4;
    if (count < shortestStretch) return;
    stretch = stretchOf(sums, sums.value, sums.value + 4 * spacing, count);
    sums.value += double(count) * spacing;
}

// Each odd position lies between two even ones, so both sums have the same unit.
template <> void InStretches<AlternatingSums>::takeStretch(const Box& box) {
    auto& [even, odd] = sums;
    const Pair spacing = spacingOf(even);
    const int pairs = std::min(evenSteps(even, spacing, box), evenSteps(odd, spacing, box)) / 2 * 2;
    if (2 * pairs < shortestStretch) return;
    stretch = stretchOf(sums, even.value, even.value + 2 * spacing, 2 * pairs);
    even.value += double(pairs) * spacing, odd.value += double(pairs) * spacing;
}

}  // namespace ovk::geometry
