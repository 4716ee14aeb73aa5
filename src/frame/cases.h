// From a number that is known at run time to the code that has it as a constant:
//
//     withChannels(job.channels, [&]<int channels>() { slideAlongRow<channels>(...); });
#pragma once

#include "frame/image.h"
#include "simd/vec.h"

namespace ovk {

// Gives run<n>(). The last of the cases stands for all other numbers too.
template <int first, int... others> inline auto withCase(int n, const auto& run) {
    if constexpr (sizeof...(others) > 0)
        if (n != first) return withCase<others...>(n, run);
    return run.template operator()<first>();
}
inline auto withChannels(int channels, const auto& run) { return withCase<1, 3, 4>(channels, run); }

// Calls run<count>() for a count from 1 to `most`, and nothing for any other.
template <int most> FLATTENED inline void withCount(int count, const auto& run) {
    if constexpr (most > 0) {
        if (count == most) run.template operator()<most>();
        else withCount<most - 1>(count, run);
    }
}

// Gives run(C1{}), run(C3{}), run(C4{}) or run(AC4{}).
inline auto withLayout(PixelLayout layout, const auto& run) {
    if (layout.channels == 1) return run(C1{});
    if (layout.channels == 3) return run(C3{});
    return layout.keepsAlpha ? run(AC4{}) : run(C4{});
}

}  // namespace ovk
