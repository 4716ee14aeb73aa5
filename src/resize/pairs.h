// Resampling of rows Y U Y V, in which two pixels share their U and V. The Y and the pairs have a table each.
#pragma once

#include "resize/gather.h"
#include "resize/separable.h"

namespace ovk::resizing {

using PairResampling = Resampling<uint8_t>;

// The job refers to `luma`, which has two entries for each of `chroma`.
inline PairResampling pairResampling(Image<const uint8_t> src, Image<uint8_t> dst, const Axis& luma, const Axis& chroma,
                                     const Axis& y) {
    return {.src = src, .dst = dst, .x = chroma, .y = y, .channels = 4, .luma = &luma};
}

// The pairs between the two sides of the frame, for a whole row. A side has a pair for every pair whose taps leave the
// source, but at least one for every Y whose taps do so.
inline Range pairsInside(const Axis& luma, const Axis& chroma) {
    const Range ofLuma = luma.inside(), ofChroma = chroma.inside();
    const int begin = std::min(std::max(ofLuma.begin, ofChroma.begin), chroma.count);
    const int end = std::min(luma.count - luma.count / 2 - (luma.count - ofLuma.end), ofChroma.end);
    return {begin, std::max(begin, end)};
}

// Linear, in floats; the sides of the frame are the pairs outside `columns`. The inside is rounded in the processor's
// mode, and the frame by one of the roundings of sums.h.
template <class FrameRounding> void resampleLinearPairs(const PairResampling& job, Range columns);

// Writes the Y of a row and 0 between them, or adds its U and V to the Y that are there.
template <bool isChroma, ColumnPass<uint8_t> blend>
void blendIntoPairs(uint8_t* dst, int count, const Vec<float>* const* rows, const float* weights, Reach reach) {
    uint8_t samples[Strip<uint8_t>::mostElements];
    blend(samples, count, rows, weights, reach);
    const auto spread = [](Vec<uint8_t> v) { return convert<uint16_t>(v); };
    uint16_t* const pixels = reinterpret_cast<uint16_t*>(dst - isChroma);
    if constexpr (isChroma) {
        const auto join = [=](const auto& luma, Vec<uint8_t> chroma) {
            return eachVector(luma, spread(chroma),
                              [](Vec<uint16_t> low, Vec<uint16_t> high) { return low | high << 8; });
        };
        mapRow(pixels, count, join, Row<uint16_t>{pixels}, Row<uint8_t>{samples});
    } else {
        mapRow(pixels, count, spread, Row<uint8_t>{samples});
    }
}

// Fills a rectangle of pairs with four or six taps: first the Y, then U and V as a plane of two channels.
template <int taps, class AlongRow, class DownColumn, class Rounding, bool inFrame>
void convolvePairs(const PairResampling& job, Range columns, Range rows) {
    constexpr ColumnPass<uint8_t> blend = blendRows<uint8_t, taps, DownColumn, Rounding>;
    const PairResampling luma{job.src, job.dst, *job.luma, job.y, 1, false, 2};
    const PairResampling chroma{job.src.from(1, 0), job.dst.from(1, 0), job.x, job.y, 2, false, 2};
    resampleRectangle<taps, uint8_t>(luma, {2 * columns.begin, 2 * columns.end}, rows,
                                     {filterRows<float, taps, 1, AlongRow, inFrame, 2>, blendIntoPairs<false, blend>});
    resampleRectangle<taps, uint8_t>(chroma, columns, rows,
                                     {filterRows<float, taps, 2, AlongRow, inFrame, 2>, blendIntoPairs<true, blend>});
}

}  // namespace ovk::resizing
