#include "geometry/stretches.h"

#include <cmath>

namespace ovk::geometry {
namespace {

using Pair = Vec<double>;  // x and y

// How many steps from `value` on surely move it by `spacing` each, within the box and between two powers of two.
inline int evenSteps(Pair value, Pair step, Pair spacing, const Box& box) {
    // Where a step ends on half a unit the sum is rounded to even, so that the first may differ from all others.
    const Pair second = value + step, third = second + step;
    if (!allOf(bits(second - value == spacing) & bits(third - second == spacing))) return 0;

    const Pair power = (Pair)(bits(value) & bits(all<double>(INFINITY)));
    const Pair lowest = max(power, Pair{box.left, box.top}), highest = min(2 * power, Pair{box.right, box.bottom});
    const Pair room = select((Pair)(spacing < 0), value - lowest, highest - value);
    constexpr double leastSpacing = 0x1p-12, justBelowOne = 1 - 0x1p-20;  // so the count fits, and errs downward
    const Pair steps = room * justBelowOne / max(magnitude(spacing), all(leastSpacing));
    return int(std::min(steps[0], steps[1]));
}

}  // namespace

template <int sums> InStretches<sums>::InStretches(const SingleSums& row)
    : values{row.value}, step(row.step * double{sums}) {
    if constexpr (sums == 2) values[1] = row.value + row.step;
}

// Four positions are always added up one by one. Unless they are evenly spaced and in the box, they are all of it.
template <int sums> void InStretches<sums>::begin(const Box& box) {
    Pair pixels[4 + sums];
    for (int i = 0; i < 4 + sums; ++i) pixels[i] = i < sums ? values[i] : pixels[i - sums] + step;
    present = {.four = positionsOf(pixels[0], pixels[1], pixels[2], pixels[3])};
    present.count = 4;
    present.isInside = allOf(isWithin(present.four, box));
    std::copy_n(pixels + 4, sums, values);
    if (!present.isInside) return;

    const Pair spacing = pixels[sums] - pixels[0];
    int steps = evenSteps(pixels[0], step, spacing, box);
    if constexpr (sums == 2) steps = std::min(steps, evenSteps(pixels[1], step, spacing, box));
    if (steps * sums < 4) return;

    present.count = steps * sums / 4 * 4;
    const Units stride = (Units)pixels[4] - (Units)pixels[0];
    present.xStride = all(stride[0]), present.yStride = all(stride[1]);
    for (int i = 0; i < sums; ++i) values[i] = pixels[i] + spacing * double(present.count / sums);
}

template class InStretches<1>;
template class InStretches<2>;

}  // namespace ovk::geometry
