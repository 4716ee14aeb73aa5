// Sums and means of the channels of an image.
#include <q3/stats/sum.h>

#include <functional>

#include "stats/accurate.h"
#include "stats/pieces.h"
#include "vector/rowsums.h"
#include "vector/sum.h"

namespace ovk {
namespace {

// The whole region goes through one set of totals, not through pieces as in sumFast. pSum needs
// room for colours<Layout> doubles.
template <class Layout, class T> void sumChannels(Image<const T> src, OvkSize2D roi, double* pSum) {
    std::copy_n(totalsOf<Layout>(Sums<Layout, T>{}, roi, src).begin(), colours<Layout>, pSum);
}

// Only wide rows are cut: up to 65536 columns the region is one piece, whatever its height. 70000
// columns give 17 pieces of 4096 and one of 368, each with a FastSum of its own, and their results
// are added in double precision.
template <class Layout> void sumFast(Image<const float> src, OvkSize2D roi, double* pSum) {
    foldPieces<Layout, FastSum<Layout::channels>>(pSum, roi, {partOfRow(roi.width), roi.height}, src);
}

template <class Layout> void sumAccurate(Image<const float> src, OvkSize2D roi, double* pSum) {
    const std::identity value;
    if constexpr (Layout::channels == 1) {
        // One accumulator runs through all rows, and its two partial sums are joined after the
        // last. Starting anew for each row would change the order of the additions, and so the
        // rounding.
        EvensAndOdds sum;
        for (int y = 0; y < roi.height; ++y) sum.add<4>(roi.width, value, src.line(y));
        *pSum = sum.odds + sum.evens;
    } else {
        sumPixels<Layout, colours<Layout> == 3 ? 8 : 2>(pSum, roi, value, src);
    }
}

template <class Layout, class T>
OvkResult sum(Image<const T> src, OvkSize2D roi, double* pSum, OvkPrecisionHint hint = ovkPreferDefault) {
    if (const OvkResult error = checkWithAnyStep(roi, src.data, pSum)) return error;
    // Integers ignore the hint. Floats take the accurate way for ovkPreferAccuracy alone, and the
    // fast one for every other value.
    if constexpr (std::is_integral_v<T>) sumChannels<Layout>(src, roi, pSum);
    else if (hint == ovkPreferAccuracy) sumAccurate<Layout>(src, roi, pSum);
    else sumFast<Layout>(src, roi, pSum);
    return ovkOk;
}

template <class Layout, class T>
OvkResult mean(Image<const T> src, OvkSize2D roi, double* pMean, OvkPrecisionHint hint = ovkPreferDefault) {
    // sum gets the local array and can't notice a missing pMean, so that is tested here, before
    // the region is.
    if (!pMean) return ovkErrNullPointer;
    double total[4];
    if (const OvkResult error = sum<Layout>(src, roi, total, hint)) return error;
    // One factor becomes a double first, as 65536 x 65536 pixels would overflow an int.
    const double pixels = double(roi.width) * roi.height;
    // The two formulas can differ in the last bit: 49 / 49 is 1, but 49 * (1 / 49.0) is just below
    // it. Sharing one would change results.
    for (int c = 0; c < colours<Layout>; ++c)
        pMean[c] = Layout::channels == 1 ? total[c] / pixels : total[c] * (1 / pixels);
    return ovkOk;
}

}  // namespace
}  // namespace ovk

using namespace ovk;

// T is spelled out because it can't be deduced from the braces that make the Image.
#define INTEGERS(name, operation, T, L)                                              \
    OvkResult name(const T* pSrc, int srcStep, OvkSize2D roiSize, double* pResult) { \
        return operation<L, T>({pSrc, srcStep}, roiSize, pResult);                   \
    }
#define FLOATS(name, operation, L)                                                                              \
    OvkResult name(const float* pSrc, int srcStep, OvkSize2D roiSize, double* pResult, OvkPrecisionHint hint) { \
        return operation<L, float>({pSrc, srcStep}, roiSize, pResult, hint);                                    \
    }

INTEGERS(q3_ovkiSum_8u_C1R, sum, uint8_t, C1)
INTEGERS(q3_ovkiSum_8u_C3R, sum, uint8_t, C3)
INTEGERS(q3_ovkiSum_8u_C4R, sum, uint8_t, C4)
INTEGERS(q3_ovkiSum_8u_AC4R, sum, uint8_t, AC4)
INTEGERS(q3_ovkiSum_16u_C1R, sum, uint16_t, C1)
INTEGERS(q3_ovkiSum_16u_C3R, sum, uint16_t, C3)
INTEGERS(q3_ovkiSum_16u_C4R, sum, uint16_t, C4)
INTEGERS(q3_ovkiSum_16u_AC4R, sum, uint16_t, AC4)
INTEGERS(q3_ovkiSum_16s_C1R, sum, int16_t, C1)
INTEGERS(q3_ovkiSum_16s_C3R, sum, int16_t, C3)
INTEGERS(q3_ovkiSum_16s_C4R, sum, int16_t, C4)
INTEGERS(q3_ovkiSum_16s_AC4R, sum, int16_t, AC4)
FLOATS(q3_ovkiSum_32f_C1R, sum, C1)
FLOATS(q3_ovkiSum_32f_C3R, sum, C3)
FLOATS(q3_ovkiSum_32f_C4R, sum, C4)
FLOATS(q3_ovkiSum_32f_AC4R, sum, AC4)
INTEGERS(q3_ovkiMean_8u_C1R, mean, uint8_t, C1)
INTEGERS(q3_ovkiMean_8u_C3R, mean, uint8_t, C3)
INTEGERS(q3_ovkiMean_8u_C4R, mean, uint8_t, C4)
INTEGERS(q3_ovkiMean_8u_AC4R, mean, uint8_t, AC4)
INTEGERS(q3_ovkiMean_16u_C1R, mean, uint16_t, C1)
INTEGERS(q3_ovkiMean_16u_C3R, mean, uint16_t, C3)
INTEGERS(q3_ovkiMean_16u_C4R, mean, uint16_t, C4)
INTEGERS(q3_ovkiMean_16u_AC4R, mean, uint16_t, AC4)
INTEGERS(q3_ovkiMean_16s_C1R, mean, int16_t, C1)
INTEGERS(q3_ovkiMean_16s_C3R, mean, int16_t, C3)
INTEGERS(q3_ovkiMean_16s_C4R, mean, int16_t, C4)
INTEGERS(q3_ovkiMean_16s_AC4R, mean, int16_t, AC4)
FLOATS(q3_ovkiMean_32f_C1R, mean, C1)
FLOATS(q3_ovkiMean_32f_C3R, mean, C3)
FLOATS(q3_ovkiMean_32f_C4R, mean, C4)
FLOATS(q3_ovkiMean_32f_AC4R, mean, AC4)
