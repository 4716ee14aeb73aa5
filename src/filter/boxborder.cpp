// The box filter that makes its own border: the engines run on the interior and on four bands, in the caller's buffer.
//   box/exact.cpp    integers, but for the largest masks
//   box/running.cpp  integers under those, and floats
#include <q3/filter/boxborder.h>

#include <bit>

#include "filter/box/engines.h"
#include "frame/arguments.h"
#include "frame/bands.h"
#include "frame/cases.h"
#include "frame/rounding.h"

namespace ovk::box {
namespace {

Margins marginsOf(OvkSize2D mask) { return Margins::ofMask(mask, {(mask.width - 1) / 2, (mask.height - 1) / 2}); }

OvkResult checkMask(OvkSize2D roi, OvkSize2D mask) {
    return isEmpty(mask) || mask.width >= roi.width || mask.height >= roi.height ? ovkErrMaskSize : ovkOk;
}

bool hasLowInterior(OvkSize2D roi, OvkSize2D mask) {
    return roi.height - mask.height + 1 <= std::max(mask.width, mask.height);
}

// Pixels that hold the windows of the top or the bottom band, and of the left or the right one.
Size pixelsOfWideBand(OvkSize2D roi, OvkSize2D mask) {
    return (Size(roi.width) + mask.width - 1) * (Size(mask.height) - 1 + marginsOf(mask).bottom);
}
Size pixelsOfHighBand(OvkSize2D roi, OvkSize2D mask) {
    return (Size(roi.height) + mask.height - 1) * (Size(mask.width) - 1 + marginsOf(mask).right);
}

// Every type is counted as floats. Callers may have stored these sizes; a call divides the memory as suits it.
[[gnu::noinline]] Size bufferSize(OvkSize2D roi, OvkSize2D mask, int channels) {
    const Size bands = (pixelsOfWideBand(roi, mask) + pixelsOfHighBand(roi, mask)) * 2;
    const Size ringRows = marginsOf(mask).top + 1, sums = Size(roi.width) + mask.width;
    const Size ring =
        hasLowInterior(roi, mask) ? (sums - 1) * (Size(roi.height) + mask.height - 1) : ringRows * roi.width;
    return (bands + sums + ring) * channels * sizeof(float) + ringRows * sizeof(void*);
}

// A border word with bits above its four flags has its region cut into bands even where no border has to be made.
bool isOnePiece(OvkBorderKind border) {
    return kindOf(border) == ovkBorderInMemory || border - kindOf(border) == allSidesInMemory;
}

// The corners go with a top or bottom that is made, and else with the sides. Running sums start anew in every piece.
[[gnu::noinline]] Bands cut(OvkSize2D roi, Margins margins, OvkBorderKind border) {
    if (isOnePiece(border)) return {{0, 0, roi.width, roi.height}, {}};
    Bands bands = cutIntoBands(roi, margins);
    OvkRect2D &top = bands.around[0], &bottom = bands.around[1], &left = bands.around[2], &right = bands.around[3];
    const auto giveCornersAway = [&](OvkRect2D& band) {
        band.x = bands.interior.x, band.width = bands.interior.width;
        for (OvkRect2D* side : {&left, &right}) side->y = std::min(side->y, band.y), side->height += band.height;
    };
    if (isInMemory(border, ovkBorderInMemTop)) giveCornersAway(top);
    if (isInMemory(border, ovkBorderInMemBottom)) giveCornersAway(bottom);
    return bands;
}

// 16 bits are summed in integers of 32.
template <class T> bool hasExactSums(OvkSize2D mask) {
    if constexpr (std::is_same_v<T, float>) return false;
    else if constexpr (sizeof(T) == 1) return runsExactlyInFloats<T>(mask);
    else return areaOf(mask) <= INT32_MAX / (highest<T> + std::is_signed_v<T>);
}

// Exact sums don't show the cut, so the sides may be wide enough for whole vectors, and a small region may go as a
// single band. Under a mask of two rows or more, the buffer holds the windows of a row of any width.
template <class T> bool isFreeToCut(OvkSize2D mask, OvkBorderKind border) {
    return !isOnePiece(border) && mask.height > 1 && hasExactSums<T>(mask);
}
Bands cutFreely(OvkSize2D roi, Margins margins, bool rowsOverlap) {
    constexpr int wholeVector = lanes<uint8_t>;
    if (areaOf(roi) <= smallRegion && !rowsOverlap) return {{}, {{{0, 0, roi.width, roi.height}}}};
    return cutIntoBands(
        roi, {std::max(margins.left, wholeVector), margins.top, std::max(margins.right, wholeVector), margins.bottom});
}

// Some pieces of a call in place go by other rules: a region in one piece, and an interior that is not low.
enum class Rules { ofTwoImages, inPlace };

// The rule of bytes in integers, which are quicker, for the masks where it is found to give the same.
std::optional<FixedMean> fixedMeanRoundingHalfUp(int64_t area) {
    constexpr int firstToRoundHalvesDown = 82;  // since its reciprocal is too small
    const bool meetsHalves = area % 2 == 0;
    if (area < 3 || area > UINT16_MAX / UINT8_MAX || (meetsHalves && area >= firstToRoundHalvesDown)) return {};
    const int shift = 15 + std::bit_width(uint64_t(area - 1));
    const int64_t one = int64_t{1} << shift, multiplier = (one + (meetsHalves ? area - 1 : area / 2)) / area;
    const int64_t worstError = std::abs(multiplier * area - one) * UINT8_MAX;  // in units of 1 / one
    if (2 * area * worstError >= one) return {};                               // as near as a mean comes to a half
    return FixedMean{uint32_t(multiplier), shift, true};
}

template <class T> void roundHalfUp(const Job<T>& job) {
    const FloatMean mean{reciprocalOf(job.mask), true, 0.5f};
    if (hasExactSums<T>(job.mask)) filterByExactSums(job, mean);
    else filterByRunningSums(job, mean, FirstSum::inPartialSums);
}

void run(const Job<uint16_t>& job, Rules) { roundHalfUp(job); }

[[gnu::noinline]] void run(const Job<uint8_t>& job, Rules rules) {
    if (job.layout.channels == 1 && rules == Rules::ofTwoImages && isSquare(job.mask, 3))
        return filterByExactSums(job, ninthRoundedDown);
    if (const auto mean = fixedMeanRoundingHalfUp(areaOf(job.mask))) return filterByExactSums(job, *mean);
    roundHalfUp(job);
}

// Whether floats give the exact means of 16s: found by trying every sum.
bool areExactMeansOfFloats(int64_t area) {
    constexpr int largestInAnyMode = 214, largestRoundedToNearest = 375;
    return area <= largestInAnyMode ||
           (area <= largestRoundedToNearest && RoundingMode::current() == RoundingMode::nearestEven);
}

// The exact mean, cut off toward zero. Flat images would lose a level where the reciprocal is too small, so that of
// floats is the next one there, and that of doubles always a little larger.
[[gnu::noinline]] void run(const Job<int16_t>& job, Rules rules) {
    const int64_t area = areaOf(job.mask);
    const float reciprocal = reciprocalOf(job.mask);
    const bool isTooSmall = reciprocal * area < 1;
    const float ample = std::bit_cast<float>(std::bit_cast<uint32_t>(reciprocal) + isTooSmall);
    if (areExactMeansOfFloats(area)) return filterByExactSums(job, FloatMean{ample, true});
    if (hasExactSums<int16_t>(job.mask)) return filterByExactSums(job, DoubleMean{(1 + 0x1p-40) / area});
    const uint16_t bias = job.layout.channels == 4 && rules == Rules::ofTwoImages ? signBias : 0;
    filterByRunningSums(job, {reciprocal, true, float(-bias), bias}, FirstSum::inPartialSums);
}

void run(const Job<float>& job, Rules rules) {
    if (job.layout.channels == 1 && rules == Rules::ofTwoImages && isSquare(job.mask, 7))
        return filter7x7OfOneChannel(job);
    filterByRunningSums(job, {reciprocalOf(job.mask)}, FirstSum::inPartialSums);
}

// A call behind its checks. The layout is no parameter of the template, which would change no inner loop.
template <class T> struct Call {
    Image<const T> src;
    Image<T> dst;
    OvkSize2D roi, mask;
    PixelLayout layout;
    OvkBorderKind border;
    const T* value;

    void withTwoImages(Workspace memory) const {
        const bool isFree = isFreeToCut<T>(mask, border);
        const bool overlap = rowsOverlap(dst, std::ptrdiff_t{roi.width} * layout.channels);
        const Bands bands = isFree ? cutFreely(roi, marginsOf(mask), overlap) : cut(roi, marginsOf(mask), border);
        if (!isEmpty(sizeOf(bands.interior))) run(jobFor(bands.interior, memory), Rules::ofTwoImages);
        const Size forWindows = isFree ? Size(memory.room<T>() / 2) : elementsOfBand();
        for (const OvkRect2D band : bands.around) filterBand(band, partOf(dst, band), memory, forWindows);
    }

    void inPlace(Workspace memory) const {
        const Bands bands = cut(roi, marginsOf(mask), border);
        const WaitingBands<T> results(bands, layout.channels, memory);
        for (int i = 0; i < 4; ++i) filterBand(bands.around[i], results[i], memory, elementsOfBand());
        Job<T> interior = jobFor(bands.interior, memory);
        interior.heldBack = rowsHeldBack(marginsOf(mask), roi);
        run(interior, isOnePiece(border) || !hasLowInterior(roi, mask) ? Rules::inPlace : Rules::ofTwoImages);
        withLayout(layout, [&](auto fixed) { results.sendHome(fixed, dst); });
    }

private:
    template <class U> Image<U> partOf(Image<U> image, OvkRect2D rect) const {
        return image.from(std::ptrdiff_t{rect.x} * layout.channels, rect.y);
    }
    // For a rectangle whose windows are in memory.
    Job<T> jobFor(OvkRect2D rect, Workspace memory) const {
        const Image<const T> windows = partOf(src, marginsOf(mask).around(rect));
        return {windows, partOf(dst, rect), sizeOf(rect), mask, layout, 0, memory};
    }

    Size elementsOfBand() const {
        return larger(pixelsOfWideBand(roi, mask), pixelsOfHighBand(roi, mask)) * layout.channels;
    }

    // What the windows leave of the memory is for the engines.
    [[gnu::noinline]] void filterBand(OvkRect2D band, Image<T> out, Workspace memory, Size elements) const {
        const Workspace forWindows(memory.take<T>(elements.value(), sizeof(T)), elements * sizeof(T));
        const auto filter = [&](Image<const T> windows, Image<T> rows, OvkSize2D size) {
            run(Job<T>{windows, rows, size, mask, layout, 0, memory}, Rules::ofTwoImages);
        };
        withLayout(layout, [&](auto fixed) {
            const ExtendedSource source(fixed, src, roi, border, value);
            filterWrittenOut(source, marginsOf(mask), out, band, forWindows, filter);
        });
    }
};

template <class T> [[gnu::noinline]] OvkResult filter(Call<T> call, uint8_t* buffer) {
    const auto [src, dst, roi, mask, layout, border, value] = call;
    if (anyNull(value, buffer)) return ovkErrNullPointer;
    if (const OvkResult error = checkImages(roi, src, dst)) return error;
    if (const OvkResult error = checkMask(roi, mask)) return error;
    if (!isInMemory(border) && kindOf(border) != ovkBorderConstant && kindOf(border) != ovkBorderReplicate)
        return ovkErrBorderType;

    const BorderValue<T> constant(border, value, layout.colours());
    call.value = constant.channel;
    const Workspace memory(buffer, bufferSize(roi, mask, layout.channels));
    if (isSquare(mask, 1)) {
        if (src.data != dst.data) copyRegion(src, dst, roi, layout);
    } else if (src.data == dst.data) {
        call.src.step = dst.step;
        call.inPlace(memory);
    } else {
        call.withTwoImages(memory);
    }
    return ovkOk;
}

}  // namespace
}  // namespace ovk::box

using namespace ovk;

OvkResult q3_ovkiFilterBoxBorderGetBufferSize(OvkSize2D roiSize, OvkSize2D maskSize, OvkDataTypeCode dataType,
                                              int numChannels, int* pBufferSize) {
    if (const OvkResult error = checkWithAnyStep(roiSize, pBufferSize)) return error;
    if (const OvkResult error = box::checkMask(roiSize, maskSize)) return error;
    if (bytesOf(dataType) == 0) return ovkErrDataType;
    if (!isChannelCount(numChannels)) return ovkErrChannelCount;
    return box::bufferSize(roiSize, maskSize, numChannels).report(pBufferSize);
}

#define BOX(name, T, L)                                                                                             \
    OvkResult name(const T* pSrc, int srcStep, T* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize,         \
                   OvkBorderKind borderType, const T* pBorderValue, uint8_t* pBuffer) {                             \
        return box::filter<T>(                                                                                      \
            {{pSrc, srcStep}, {pDst, dstStep}, roiSize, maskSize, layoutOf<L>, borderType, pBorderValue}, pBuffer); \
    }

BOX(q3_ovkiFilterBoxBorder_8u_C1R, uint8_t, C1)
BOX(q3_ovkiFilterBoxBorder_8u_C3R, uint8_t, C3)
BOX(q3_ovkiFilterBoxBorder_8u_C4R, uint8_t, C4)
BOX(q3_ovkiFilterBoxBorder_8u_AC4R, uint8_t, AC4)
BOX(q3_ovkiFilterBoxBorder_16u_C1R, uint16_t, C1)
BOX(q3_ovkiFilterBoxBorder_16u_C3R, uint16_t, C3)
BOX(q3_ovkiFilterBoxBorder_16u_C4R, uint16_t, C4)
BOX(q3_ovkiFilterBoxBorder_16u_AC4R, uint16_t, AC4)
BOX(q3_ovkiFilterBoxBorder_16s_C1R, int16_t, C1)
BOX(q3_ovkiFilterBoxBorder_16s_C3R, int16_t, C3)
BOX(q3_ovkiFilterBoxBorder_16s_C4R, int16_t, C4)
BOX(q3_ovkiFilterBoxBorder_16s_AC4R, int16_t, AC4)
BOX(q3_ovkiFilterBoxBorder_32f_C1R, float, C1)
BOX(q3_ovkiFilterBoxBorder_32f_C3R, float, C3)
BOX(q3_ovkiFilterBoxBorder_32f_C4R, float, C4)
BOX(q3_ovkiFilterBoxBorder_32f_AC4R, float, AC4)
