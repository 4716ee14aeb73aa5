/*
 * Times template matching by correlation, coefficient and distance over element types, layouts and
 * pattern sizes. measureMatch makes the source, the pattern and a destination and times the call
 * alone. measureByWord first prepares a method word and a buffer and hands them through
 * measureMatch as trailing arguments.
 */
#include <vector>

#include "bench/kit/bench.h"

namespace {

// From, To and More are deduced from the function alone; type_identity_t keeps the trailing
// arguments out of deduction, so they merely convert to the parameter types.
template <class From, class To, class... More>
void measureMatch(const char* name,
                  OvkResult (*match)(const From*, int, OvkSize2D, const From*, int, OvkSize2D, To*, int, More...),
                  OvkSize2D roi, int channels, int side, std::type_identity_t<More>... more) {
    const Picture<From> src(roi, channels), pattern({side, side}, channels);
    // Large enough for the full shape: a 64x64 pattern on 1920 columns gives 1920 + 64 - 1 = 1983,
    // and 1984 are there.
    const Picture<To> dst({roi.width + side, roi.height + side}, channels);
    measure(name, [&] { match(src, src.step, roi, pattern, pattern.step, {side, side}, dst, dst.step, more...); });
}

// The buffer size depends on region, pattern and word, so the query has to get the same three as
// the timed call. Query and allocation stay outside the measurement, and the buffer lives until
// measureMatch has returned.
void measureByWord(const char* name, OvkSize2D roi, int side) {
    const OvkMethodWord word = OvkMethodWord{ovkShapeValid} | ovkCorrNormLevel;
    int size;
    ovkiCrossCorrNormGetBufferSize(roi, {side, side}, word, &size);
    std::vector<uint8_t> buffer(size);
    measureMatch(name, ovkiCrossCorrNorm_8u32f_C1R, roi, 1, side, word, buffer.data());
}

}  // namespace

BENCHMARK(matchingTiles) {
    measureMatch("match by correlation 32f, 32x32", ovkiCrossCorrValid_32f_C1R, roi, 1, 32);
    measureMatch("match by normalised correlation 32f, 32x32", ovkiCrossCorrValid_Norm_32f_C1R, roi, 1, 32);
    measureMatch("match by coefficient 8u32f, 32x32", ovkiCrossCorrValid_NormLevel_8u32f_C1R, roi, 1, 32);
    measureMatch("match by normalised distance 8u32f, 8x8", ovkiSqrDistanceValid_Norm_8u32f_C1R, roi, 1, 8);
    measureMatch("match by normalised correlation 16u32f, same, 3x3", ovkiCrossCorrSame_Norm_16u32f_C1R, roi, 1, 3);
    // The full shape gives the largest result here, and -7 goes through More as the function's
    // last argument.
    measureMatch("match by coefficient 8u, full, 64x64", ovkiCrossCorrFull_NormLevel_8u_C1RSfs, roi, 1, 64, -7);
    measureByWord("match by coefficient 8u32f with a buffer, 8x8", roi, 8);
    measureByWord("match by coefficient 8u32f with a buffer, 32x32", roi, 32);
}

BENCHMARK(matchingLayouts) {
    // The destination gets as many channels as the source, so C3 and AC4 results fit as well.
    measureMatch("match by coefficient 8u32f C3, 16x16", ovkiCrossCorrValid_NormLevel_8u32f_C3R, roi, 3, 16);
    measureMatch("match by normalised distance 32f AC4, 16x16", ovkiSqrDistanceValid_Norm_32f_AC4R, roi, 4, 16);
    measureMatch("match by coefficient 64f, 32x32", ovkiCrossCorrValid_NormLevel_64f_C1R, roi, 1, 32);
}

BENCHMARK(matchingSmall) {
    // A 16x16 pattern fits into 40x40 at 25 * 25 = 625 places, so fixed costs count for more. The
    // region ignores roi; only the copy it is compared with changes between the sizes.
    measureMatch("match by coefficient 8u32f, 16x16 in 40x40", ovkiCrossCorrValid_NormLevel_8u32f_C1R, {40, 40}, 1, 16);
    measureMatch("match by coefficient 32f, 16x16 in 40x40", ovkiCrossCorrValid_NormLevel_32f_C1R, {40, 40}, 1, 16);
    measureMatch("match by coefficient 64f, 16x16 in 40x40", ovkiCrossCorrValid_NormLevel_64f_C1R, {40, 40}, 1, 16);
    measureMatch("match by normalised correlation 8u32f, 16x16 in 40x40", ovkiCrossCorrValid_Norm_8u32f_C1R, {40, 40},
                 1, 16);
}
