// One level of a wavelet transform. Both directions filter the columns of a strip into two work rows, then those rows.
#include <q3/transform/wavelet.h>

#include <ovkcore.h>

#include "frame/plan.h"
#include "frame/size.h"
#include "transform/wavelet/sums.h"

// The taps follow it in the same allocation.
struct alignas(16) OvkWaveletPlan {
    // Made from direction and channel count. Every call that takes a finished plan hands the value
    // it expects to checkPlan.
    uint32_t identifier;
    ovk::wavelet::Filter filter[2];  // low, high
    int secondRow, bufferSize;       // in bytes of the caller's buffer
};

namespace ovk {
namespace {

using namespace wavelet;
using Plan = OvkWaveletPlan;

// The values 0 and 1 matter, as they are added to the identifier.
enum Direction { analysis, synthesis };
// One channel gives 46 for analysis and 47 for synthesis; three give 48 and 49.
template <Direction direction, int channels> constexpr uint32_t identifierOf = (channels == 1 ? 46 : 48) + direction;

// The buffer has room for so many columns of a band.
constexpr int strip = 256;

// By the filter along the rows, then by that along the columns.
template <class T> using Bands = Image<T>[2][2];

// How many pixels a filter reaches on either side of the image, or of a band.
struct Reach {
    int before, after;
};
// Output x needs the pixels from 2x + anchor down to 2x + anchor - (length - 1). The larger reach
// of the two filters is taken, since both read the same work rows. Lengths 4 and 6 with anchors 1
// and 2 give before = max(3, 4) - 1 = 3 and after = max(1, 2) - 1 = 1. If both anchors are 0,
// after is -1: the last pixel is not needed.
Reach reachInImage(const Filter* both) {
    return {std::max(both[0].length() - both[0].anchor, both[1].length() - both[1].anchor) - 1,
            std::max(both[0].anchor, both[1].anchor) - 1};
}
// Halved, because a band has one pixel for every two of the image. Length 6 and anchor 2 give
// before = 3 / 2 = 1 and after = 3 / 2 = 1.
Reach reachInBand(const Filter& filter) { return {(filter.length() - filter.anchor - 1) / 2, (filter.anchor + 1) / 2}; }

// The element counts floats, not pixels, and the step is in bytes. Both coordinates may be
// negative: the filters reach outside the region, so the caller's image must have readable pixels
// there.
template <class T> T* pixelAt(Image<T> image, std::ptrdiff_t element, std::ptrdiff_t y) {
    return offsetBytes(image.data + element, y * image.step);
}
float* workRow(const Plan& plan, uint8_t* buffer, int i) { return (float*)(buffer + i * plan.secondRow); }

// Row y of all bands, for a strip of `width` columns from `left` on.
template <int channels>
void analyseRow(const Plan& plan, Image<const float> src, const Bands<float>& bands, std::ptrdiff_t left,
                std::ptrdiff_t y, int width, uint8_t* buffer) {
    // The work rows start reach.before pixels to the left of column 2 * left, and the horizontal
    // sums below add the same amount to find their place again.
    const Reach reach = reachInImage(plan.filter);
    const int count = reach.before + 2 * width + reach.after;
    SplitRow<channels> rows[2];
    for (int down = 0; down < 2; ++down) {
        const Filter& f = plan.filter[down];
        const auto terms = [&](int p) {
            // Phase p holds every second tap, so its terms lie two image rows apart.
            return Terms{f.phase[p], pixelAt(src, (2 * left - reach.before) * channels, 2 * y + f.anchor - p),
                         2 * std::ptrdiff_t{src.step}};
        };
        float* const row = workRow(plan, buffer, down);
        // Pixels of even and odd index go to separate halves, and the first half gets the extra
        // one when count is odd: 517 pixels make 259 and 258. Pixels two apart in the image thus
        // become neighbours, which is why the horizontal sums step by one pixel.
        rows[down] = {row, row + (count + 1) / 2 * channels};
        writeSumsSplit(rows[down], count, {terms(0), terms(1)});
    }
    // Both work rows must be complete by now, as each of them feeds two bands. The first index is
    // the filter along the rows: bands[0][1] is low along the rows and high along the columns.
    for (int down = 0; down < 2; ++down)
        for (int across = 0; across < 2; ++across) {
            const Filter& g = plan.filter[across];
            const auto terms = [&](int p) {
                return Terms{g.phase[p], rows[down].pixel(reach.before + g.anchor - p), channels * sizeof(float)};
            };
            writeSums<channels>(pixelAt(bands[across][down], left * channels, y), width, {terms(0), terms(1)});
        }
}

// Row y of the image, for a strip of `width` columns of the bands from `left` on. Zeros stand between the pixels of a
// band, so one phase of each filter meets them all.
template <int channels>
void synthesiseRow(const Plan& plan, const Bands<const float>& bands, Image<float> dst, std::ptrdiff_t left,
                   std::ptrdiff_t y, int width, uint8_t* buffer) {
    for (int across = 0; across < 2; ++across) {
        // Work row `across` is filtered by filter[across] afterwards, so that filter sets how far
        // the row extends, although the sums here run down the columns.
        const Reach reach = reachInBand(plan.filter[across]);
        const auto terms = [&](int down) {
            const Filter& f = plan.filter[down];
            const Image<const float> band = bands[across][down];
            // The parity of y + anchor picks the phase that meets real pixels. For y = 5 and
            // anchor 2, at is 7, so phase 1 starts at band row 3. Neither y nor the anchor is
            // negative, so the division and the remainder behave.
            const std::ptrdiff_t at = y + f.anchor;
            return Terms{f.phase[at % 2], pixelAt(band, (left - reach.before) * channels, at / 2), band.step};
        };
        writeSums<channels>(workRow(plan, buffer, across), reach.before + width + reach.after, {terms(0), terms(1)});
    }
    // Here x is 0 or 1, for the even and odd pixels of the output. With anchor 2, at is 2 or 3:
    // both start one pixel past the reach, the first with phase 0 and the second with phase 1.
    const auto terms = [&](int across, int x) {
        const Filter& g = plan.filter[across];
        const int at = x + g.anchor;
        return Terms{g.phase[at % 2], workRow(plan, buffer, across) + (reachInBand(g).before + at / 2) * channels,
                     channels * sizeof(float)};
    };
    writeSumsJoined<channels>(pixelAt(dst, 2 * left * channels, y), width, {terms(0, 0), terms(1, 0)},
                              {terms(0, 1), terms(1, 1)});
}

// Calls run(left, y, width) row by row, which is how memory is read fastest.
template <class Run> void forEachStripOfRows(int width, std::ptrdiff_t height, const Run& run) {
    // No strip is wider than the buffer allows, and none depends on another, since the work rows
    // are filled anew each time. A width of 600 is cut into 256, 256 and 88.
    for (std::ptrdiff_t y = 0; y < height; ++y)
        for (std::ptrdiff_t left = 0; left < width; left += strip)
            run(left, y, (int)std::min<std::ptrdiff_t>(strip, width - left));
}

template <int channels>
OvkResult analyse(Image<const float> src, const Bands<float>& bands, OvkSize2D roi, const Plan* plan, uint8_t* buffer) {
    // The order of the checks decides which error is returned when several apply: a missing buffer
    // comes before a bad plan with three channels, but after it with one.
    if (channels == 3 && !buffer) return ovkErrNullPointer;
    if (const OvkResult error = checkPlan(plan, identifierOf<analysis, channels>)) return error;
    if (!buffer) return ovkErrNullPointer;
    if (const OvkResult error = checkRegionFirst(roi, src, bands[0][0], bands[0][1], bands[1][0], bands[1][1]))
        return error;
    // The region is measured in pixels of a band, so the image is read over twice its width and
    // height, plus the reach.
    forEachStripOfRows(roi.width, roi.height, [&](std::ptrdiff_t left, std::ptrdiff_t y, int width) {
        analyseRow<channels>(*plan, src, bands, left, y, width, buffer);
    });
    return ovkOk;
}

template <int channels>
OvkResult synthesise(const Bands<const float>& bands, OvkSize2D roi, Image<float> dst, const Plan* plan,
                     uint8_t* buffer) {
    if (!buffer) return ovkErrNullPointer;
    if (const OvkResult error = checkPlan(plan, identifierOf<synthesis, channels>)) return error;
    if (const OvkResult error = checkRegionFirst(roi, dst, bands[0][0], bands[0][1], bands[1][0], bands[1][1]))
        return error;
    // The height is widened before it is doubled, so the product cannot overflow an int.
    forEachStripOfRows(roi.width, 2 * std::ptrdiff_t{roi.height},
                       [&](std::ptrdiff_t left, std::ptrdiff_t y, int width) {
                           synthesiseRow<channels>(*plan, bands, dst, left, y, width, buffer);
                       });
    return ovkOk;
}

// A filter as the caller gives it.
struct Taps {
    const float* values;
    int length, anchor;
    // Phase 0 has the taps of even index and phase 1 the odd ones: length 5 gives 3 and 2. The
    // counts and the anchor are enough to measure the buffer; copyTaps sets the pointers later.
    Filter withoutValues() const { return {{{nullptr, length - length / 2}, {nullptr, length / 2}}, anchor}; }
};

// Sized for a full strip, so the buffer does not depend on the region. Analysis holds image
// pixels, two for each column of a band; synthesis holds band pixels. For analysis of one channel
// with reach 3 and 1, a row takes 516 * 4 = 2064 bytes, the second starts at 2080, and the buffer
// has 4144.
OvkResult layOutBuffer(Plan& plan, Direction direction, int channels) {
    const auto rowSize = [&](int i) {
        const Reach reach = direction == analysis ? reachInImage(plan.filter) : reachInBand(plan.filter[i]);
        return (Size(direction == analysis ? 2 * strip : strip) + reach.before + reach.after) * channels *
               sizeof(float);
    };
    const Size secondRow = roundUp(rowSize(0), 32);
    if (const OvkResult error = secondRow.report(&plan.secondRow)) return error;
    return (secondRow + rowSize(1)).report(&plan.bufferSize);
}

// Returns the end of the copy.
Vec<float>* copyTaps(const float* values, Filter& filter, Vec<float>* to) {
    // Taps are regrouped by phase and each is repeated across a whole vector. Five taps are stored
    // in the order 0, 2, 4, 1, 3.
    for (int p = 0; p < 2; ++p) {
        filter.phase[p].taps = to;
        for (int k = 0; k < filter.phase[p].count; ++k) *to++ = all(loadNumber(values + 2 * k + p));
    }
    return to;
}

template <Direction direction, int channels> OvkResult makePlan(Plan** result, Taps low, Taps high) {
    if (anyNull(result, low.values, high.values)) return ovkErrNullPointer;
    // Two taps are the least that leave neither phase empty.
    if (low.length < 2 || high.length < 2) return ovkErrSize;
    // An anchor within the filter keeps reach.before from being negative.
    for (const Taps& taps : {low, high})
        if (taps.anchor < 0 || taps.anchor >= taps.length) return ovkErrAnchor;
    Plan plan{identifierOf<direction, channels>, {low.withoutValues(), high.withoutValues()}, 0, 0};
    // Done before allocating, so an error up to here leaves *result untouched.
    if (const OvkResult error = layOutBuffer(plan, direction, channels)) return error;

    *result = (Plan*)ovkMalloc(sizeof plan + (std::size_t(low.length) + high.length) * sizeof(Vec<float>));
    // If memory runs out, the caller's pointer has been set to null.
    if (!*result) return ovkErrNoMemory;
    // The inner call runs first, and the end it returns is where the high taps begin. The pointers
    // go into the local plan, so it must be copied to its final place after this, not before.
    copyTaps(high.values, plan.filter[1], copyTaps(low.values, plan.filter[0], (Vec<float>*)(*result + 1)));
    **result = plan;
    return ovkOk;
}

OvkResult reportBufferSize(const Plan* plan, uint32_t identifier, int* size) {
    if (const OvkResult error = checkPlan(plan, identifier)) return error;
    // The plan is checked before the pointer for the size, so a bad plan is reported first.
    return size ? Size(plan->bufferSize).report(size) : ovkErrNullPointer;
}

// The taps lie in the same allocation as the plan, so one call releases both.
OvkResult freePlan(Plan* plan, uint32_t identifier) {
    if (const OvkResult error = checkPlan(plan, identifier)) return error;
    ovkFree(plan);
    return ovkOk;
}

}  // namespace
}  // namespace ovk

using namespace ovk;

#define INIT_ALLOC(name, direction, channels)                                                                          \
    OvkResult name(OvkWaveletPlan** ppSpec, const float* pTapsLow, int lenLow, int anchorLow, const float* pTapsHigh,  \
                   int lenHigh, int anchorHigh) {                                                                      \
        return makePlan<direction, channels>(ppSpec, {pTapsLow, lenLow, anchorLow}, {pTapsHigh, lenHigh, anchorHigh}); \
    }
#define BUFFER_SIZE(name, direction, channels)                                    \
    OvkResult name(const OvkWaveletPlan* pSpec, int* pSize) {                     \
        return reportBufferSize(pSpec, identifierOf<direction, channels>, pSize); \
    }
#define FREE(name, direction, channels) \
    OvkResult name(OvkWaveletPlan* pSpec) { return freePlan(pSpec, identifierOf<direction, channels>); }
// The order of the braces must match Bands: the outer index is the filter along the rows, the
// inner one that along the columns.
#define FORWARD(name, channels)                                                                                \
    OvkResult name(const float* pSrc, int srcStep, float* pDstLL, int dstStepLL, float* pDstLH, int dstStepLH, \
                   float* pDstHL, int dstStepHL, float* pDstHH, int dstStepHH, OvkSize2D dstRoiSize,           \
                   const OvkWaveletPlan* pSpec, uint8_t* pBuffer) {                                            \
        const Bands<float> bands{{{pDstLL, dstStepLL}, {pDstLH, dstStepLH}},                                   \
                                 {{pDstHL, dstStepHL}, {pDstHH, dstStepHH}}};                                  \
        return analyse<channels>({pSrc, srcStep}, bands, dstRoiSize, pSpec, pBuffer);                          \
    }
// srcRoiSize is the size of one band; the image written is twice as wide and twice as high.
#define INVERSE(name, channels)                                                                                       \
    OvkResult name(const float* pSrcLL, int srcStepLL, const float* pSrcLH, int srcStepLH, const float* pSrcHL,       \
                   int srcStepHL, const float* pSrcHH, int srcStepHH, OvkSize2D srcRoiSize, float* pDst, int dstStep, \
                   const OvkWaveletPlan* pSpec, uint8_t* pBuffer) {                                                   \
        const Bands<const float> bands{{{pSrcLL, srcStepLL}, {pSrcLH, srcStepLH}},                                    \
                                       {{pSrcHL, srcStepHL}, {pSrcHH, srcStepHH}}};                                   \
        return synthesise<channels>(bands, srcRoiSize, {pDst, dstStep}, pSpec, pBuffer);                              \
    }

// Direction and channel count must agree across the entries that share a plan, because together
// they form its identifier.
INIT_ALLOC(q3_ovkiWTFwdInitAlloc_32f_C1R, analysis, 1)
INIT_ALLOC(q3_ovkiWTFwdInitAlloc_32f_C3R, analysis, 3)
BUFFER_SIZE(q3_ovkiWTFwdGetBufSize_C1R, analysis, 1)
BUFFER_SIZE(q3_ovkiWTFwdGetBufSize_C3R, analysis, 3)
FREE(q3_ovkiWTFwdFree_32f_C1R, analysis, 1)
FREE(q3_ovkiWTFwdFree_32f_C3R, analysis, 3)
FORWARD(q3_ovkiWTFwd_32f_C1R, 1)
FORWARD(q3_ovkiWTFwd_32f_C3R, 3)

INIT_ALLOC(q3_ovkiWTInvInitAlloc_32f_C1R, synthesis, 1)
INIT_ALLOC(q3_ovkiWTInvInitAlloc_32f_C3R, synthesis, 3)
BUFFER_SIZE(q3_ovkiWTInvGetBufSize_C1R, synthesis, 1)
BUFFER_SIZE(q3_ovkiWTInvGetBufSize_C3R, synthesis, 3)
FREE(q3_ovkiWTInvFree_32f_C1R, synthesis, 1)
FREE(q3_ovkiWTInvFree_32f_C3R, synthesis, 3)
INVERSE(q3_ovkiWTInv_32f_C1R, 1)
INVERSE(q3_ovkiWTInv_32f_C3R, 3)
