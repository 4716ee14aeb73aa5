// Linear resampling. Where both taps of a direction fall on the edge of the source, it interpolates only in the other.
#pragma once

#include "resize/separable/resampler.h"
#include "resize/separable/tables.h"

namespace ovk::resizing {

// Fills a rectangle without taps beyond the source: along the rows to multiples of 1 / 64, then down the columns to
// integers, both with halves upwards.
void resampleLinearBytes(const Resampling<uint8_t>& job, Range columns, Range rows);

// Where a rectangle without taps beyond the source is half as wide and high as what lies under it, shorter loops fill
// it. Returns whether they have.
template <class T> bool halveInside(const Resampling<T>& job, Range columns, Range rows, bool halvesToEven);

// Where the width of such a rectangle stays or is doubled, one channel needs no weave. Returns whether it has filled
// the rectangle, with `blend` for the pass down the columns.
template <class T> bool resampleNeighbours(const Resampling<T>& job, Range columns, Range rows, ColumnPass<T> blend);

template <class Rounding, class T> inline T blendOnce(T a, T b, LinearWeight<T> weight) {
    if constexpr (sizeof(T) == 1) return T(Rounding::ofFixed(a * fixedOne + (b - a) * weight));
    else return finishOne<T, Rounding>(between<RealOf<T>>(a, b, weight));
}

// The rim's rows at the top are all alike, and so are those at the bottom, and the pixels on one side of a row.
template <int channels, class Rounding, class T>
[[gnu::noinline]] void blendRim(const Resampling<T>& given, Range columns, Range rows) {
    using Weight = LinearWeight<T>;
    const Resampling<T> job = given;  // a copy, so that no store can be taken to change it
    const auto eachColour = [keepsAlpha = job.layout.keepsAlpha](const auto& use) {
        for (int c = 0; c < std::min(channels, 3); ++c) use(c);
        if (channels == 4 && !keepsAlpha) use(3);
    };
    const auto blendPixel = [=](T* dst, const T* a, const T* b, Weight weight) {
        eachColour([=](int c) { dst[c] = blendOnce<Rounding>(a[c], b[c], weight); });
    };
    for (const Range edge : {Range{0, rows.begin}, Range{rows.end, job.y.count}}) {
        if (edge.size() == 0) continue;
        const T* const src = job.src.line(job.y.firstPixel(edge.begin));
        T* const dst = job.dst.line(edge.begin);
        for (int x = 0; x < job.x.count; ++x)
            blendPixel(dst + job.element(x), src + job.element(job.x.firstPixel(x)),
                       src + job.element(job.x.lastPixel(x)), *job.x.template weightsOf<Weight>(x));
        for (int y = edge.begin + 1; y < edge.end; ++y) job.put(job.dst.line(y), dst, job.x.count);
    }
    for (const Range side : {Range{0, columns.begin}, Range{columns.end, job.x.count}}) {
        if (side.size() == 0) continue;
        const Image<const T> src = job.src.from(job.element(job.x.firstPixel(side.begin)), 0);
        for (int y = rows.begin; y < rows.end; ++y) {
            T* const dst = job.dst.line(y) + job.element(side.begin);
            blendPixel(dst, src.line(job.y.index[y]), src.line(job.y.index[y] + 1),
                       *job.y.template weightsOf<Weight>(y));
            for (int x = 1; x < side.size(); ++x) eachColour([=](int c) { dst[x * channels + c] = dst[c]; });
        }
    }
}

// Fills the destination, with one rounding (sums.h) for the inside and one for the rim. The inside of bytes is always
// rounded as resampleLinearBytes does it.
template <int channels, class Inside, class Rim, class T> void resampleLinear(const Resampling<T>& job) {
    const Range columns = job.x.inside(), rows = job.y.inside();
    if constexpr (sizeof(T) == 1) {
        resampleLinearBytes(job, columns, rows);
    } else {
        constexpr bool inFloats = sizeof(T) < 8;
        const ColumnPass<T> blend = blendRows<T, 2, Linear, Inside>;
        bool isDone = false;
        if constexpr (inFloats) isDone = halveInside(job, columns, rows, std::is_same_v<Inside, ByMode>);
        if constexpr (inFloats && channels == 1) isDone = isDone || resampleNeighbours(job, columns, rows, blend);
        if (!isDone) resampleRectangle<2, T>(job, columns, rows, {filterRows<RealOf<T>, 2, channels, Linear>, blend});
    }
    blendRim<channels, Rim>(job, columns, rows);
}

}  // namespace ovk::resizing
