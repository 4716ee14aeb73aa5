// Resampling of rows Y U Y V, in which two pixels share their U and V. The Y and the pairs have a table each.
#pragma once

#include "resize/separable/gather.h"
#include "resize/separable/resampler.h"

namespace ovk::resizing {

using PairResampling = Resampling<uint8_t>;

// The job refers to `luma`, which has two entries for each of `chroma`.
inline PairResampling pairResampling(Image<const uint8_t> src, Image<uint8_t> dst, const Axis& luma, const Axis& chroma,
                                     const Axis& y) {
    return {.src = src, .dst = dst, .x = chroma, .y = y, .layout = layoutOf<C4>, .luma = &luma};
}

// The pairs between the two sides of the rim, for a whole row. A side has a pair for every pair whose taps leave the
// source, but at least one for every Y whose taps do so.
inline Range pairsInside(const Axis& luma, const Axis& chroma) {
    const Range ofLuma = luma.inside(), ofChroma = chroma.inside();
    const int begin = std::min(std::max(ofLuma.begin, ofChroma.begin), chroma.count);
    // The lone last Y of an odd width takes the place of a pair.
    const int lumaBehind = luma.count - ofLuma.end, end = std::min((luma.count + 1) / 2 - lumaBehind, ofChroma.end);
    return {begin, std::max(begin, end)};
}

// Linear, in floats; the sides of the rim are the pairs outside `columns`. The inside is rounded in the processor's
// mode, and the rim by one of the roundings of separable/sums.h.
template <class RimRounding> void resampleLinearPairs(const PairResampling& job, Range columns);

// With four or six taps, a pixel is an element of 16 bits. Its lower bytes are a plane of one channel, the Y, which is
// written first. The upper ones are a plane of two, and join them.
struct LumaBytes {
    Vec<uint16_t> operator()(Vec<uint16_t> pixels) const { return pixels & 0xFF; }
    static void put(uint16_t* pixels, int count, const uint8_t* samples) {
        mapRow(
            pixels, count, [](Vec<uint8_t> luma) { return convert<uint16_t>(luma); }, Row<uint8_t>{samples});
    }
};
struct ChromaBytes {
    Vec<uint16_t> operator()(Vec<uint16_t> pixels) const { return pixels >> 8; }
    static void put(uint16_t* pixels, int count, const uint8_t* samples) {
        const auto join = [](const auto& luma, Vec<uint8_t> chroma) {
            return eachVector(luma, convert<uint16_t>(chroma), [](auto low, auto high) { return low | high << 8; });
        };
        mapRow(pixels, count, join, Row<uint16_t>{pixels}, Row<uint8_t>{samples});
    }
};

template <class Bytes, ColumnPass<uint8_t> blend>
void blendIntoPixels(uint16_t* dst, int count, const Vec<float>* const* rows, const float* weights, Reach reach) {
    uint8_t samples[Strip<uint16_t>::mostElements];
    blend(samples, count, rows, weights, reach);
    Bytes::put(dst, count, samples);
}

// Fills a rectangle of pairs.
template <int taps, class AlongRow, class DownColumn, class Rounding, bool inRim>
void convolvePairs(const PairResampling& job, Range columns, Range rows) {
    constexpr ColumnPass<uint8_t> blend = blendRows<uint8_t, taps, DownColumn, Rounding>;
    const Image<const uint16_t> src{reinterpret_cast<const uint16_t*>(job.src.data), job.src.step};
    const Image<uint16_t> dst{reinterpret_cast<uint16_t*>(job.dst.data), job.dst.step};
    resampleRectangle<taps, uint16_t, LumaBytes>(
        {src, dst, *job.luma, job.y, {1}}, {2 * columns.begin, 2 * columns.end}, rows,
        {filterRows<float, taps, 1, AlongRow, inRim>, blendIntoPixels<LumaBytes, blend>});
    resampleRectangle<taps, uint16_t, ChromaBytes>(
        {src, dst, job.x, job.y, {2}}, columns, rows,
        {filterRows<float, taps, 2, AlongRow, inRim>, blendIntoPixels<ChromaBytes, blend>});
}

}  // namespace ovk::resizing
