// The box filter that makes its own border: the engines run on the interior and on four bands, in the caller's buffer.
#include <q3/filter/boxborder.h>

#include <bit>

#include "filter/boxengines.h"
#include "frame/bands.h"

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
Size pixelsOfAllBands(OvkSize2D roi, OvkSize2D mask) {
    return (pixelsOfWideBand(roi, mask) + pixelsOfHighBand(roi, mask)) * 2;
}

// Every type is counted as floats.
[[gnu::noinline]] Size bufferSize(OvkSize2D roi, OvkSize2D mask, int channels) {
    const Size ringRows = marginsOf(mask).top + 1, sums = Size(roi.width) + mask.width;
    const Size ring =
        hasLowInterior(roi, mask) ? (sums - 1) * (Size(roi.height) + mask.height - 1) : ringRows * roi.width;
    return (pixelsOfAllBands(roi, mask) + sums + ring) * channels * sizeof(float) + ringRows * 8;
}

// Words with flags beyond the four are cut into bands even where nothing has to be made.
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

// Exact sums don't show the cut. Under a mask of two rows or more, the buffer then takes sides of any width.
template <class T> bool isFreeToCut(OvkSize2D mask, OvkBorderKind border, bool inPlace) {
    if constexpr (std::is_same_v<T, float>) return false;
    else return !inPlace && !isOnePiece(border) && mask.height > 1 && runsExactlyInFloats<T>(mask);
}
Bands cutWideSides(OvkSize2D roi, Margins margins) {
    constexpr int wholeVector = lanes<uint8_t>;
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

template <class T> void runOnIntegers(const Job<T>& job, FloatMean mean) {
    if (runsExactlyInFloats<T>(job.mask)) filterByExactSums(job, mean);
    else filterByRunningSums(job, mean, FirstSum::inPartialSums);
}

void run(const Job<uint16_t>& job, Rules) { runOnIntegers(job, {reciprocalOf(job.mask), true, 0.5f}); }

void run(const Job<uint8_t>& job, Rules rules) {
    if (job.channels == 1 && rules == Rules::ofTwoImages && isSquare(job.mask, 3))
        return filterByExactSums(job, ninthRoundedDown);
    if (const auto mean = fixedMeanRoundingHalfUp(areaOf(job.mask))) return filterByExactSums(job, *mean);
    runOnIntegers(job, {reciprocalOf(job.mask), true, 0.5f});
}

void run(const Job<int16_t>& job, Rules rules) {
    const int bias = job.channels == 4 && rules == Rules::ofTwoImages ? signBias : 0;
    runOnIntegers(job, {reciprocalOf(job.mask), true, float(-bias), bias});
}

void run(const Job<float>& job, Rules rules) {
    if (job.channels == 1 && rules == Rules::ofTwoImages && isSquare(job.mask, 7)) return filter7x7OfOneChannel(job);
    filterByRunningSums(job, {reciprocalOf(job.mask)}, FirstSum::inPartialSums);
}

template <class T> struct PieceFilter {
    Job<T> common;  // without a rectangle
    Rules rules;

    [[gnu::noinline]] void operator()(Image<const T> windows, Image<T> dst, OvkSize2D size) const {
        Job<T> job = common;
        job.windows = windows, job.dst = dst, job.roi = size;
        run(job, rules);
    }
};

template <class Layout, class T> void filterPieces(Image<const T> src, Image<T> dst, OvkSize2D roi, OvkSize2D mask,
                                                   OvkBorderKind border, const T* value, uint8_t* buffer) {
    const bool inPlace = src.data == dst.data;
    const Margins margins = marginsOf(mask);
    const ExtendedSource source(Layout{}, inPlace ? Image<const T>{dst.data, dst.step} : src, roi, border, value);
    const Bands bands = isFreeToCut<T>(mask, border, inPlace) ? cutWideSides(roi, margins) : cut(roi, margins, border);

    // What the bands leave of the buffer is for the engines.
    Workspace memory(buffer, bufferSize(roi, mask, Layout::channels));
    Size pixels =
        inPlace ? pixelsOfAllBands(roi, mask) : larger(pixelsOfWideBand(roi, mask), pixelsOfHighBand(roi, mask));
    if (isOnePiece(border)) pixels = 0;
    const Size elements = pixels * Layout::channels;
    const Workspace ofBands(memory.take<T>(elements.value(), sizeof(T)), elements * sizeof(T));

    const PieceFilter<T> filter{{{}, {}, {}, mask, Layout::channels, Layout::keepsAlpha, 0, memory},
                                Rules::ofTwoImages};
    if (!inPlace) return filterWithBorder(source, margins, dst, bands, ofBands, filter);
    PieceFilter<T> ofInterior = filter;
    ofInterior.common.heldBack = rowsHeldBack(margins, roi);
    if (isOnePiece(border) || !hasLowInterior(roi, mask)) ofInterior.rules = Rules::inPlace;
    filterWithBorderInPlace(source, margins, dst, bands, ofBands, ofInterior, filter);
}

template <class Layout, class T> OvkResult filter(Image<const T> src, Image<T> dst, OvkSize2D roi, OvkSize2D mask,
                                                  OvkBorderKind border, const T* value, uint8_t* buffer) {
    if (anyNull(value, buffer)) return ovkErrNullPointer;
    if (const OvkResult error = checkImages(roi, src, dst)) return error;
    if (const OvkResult error = checkMask(roi, mask)) return error;
    if (!isInMemory(border) && kindOf(border) != ovkBorderConstant && kindOf(border) != ovkBorderReplicate)
        return ovkErrBorderType;
    if (isSquare(mask, 1)) copyRegion<Layout>(src, dst, roi);
    else filterPieces<Layout>(src, dst, roi, mask, border, value, buffer);
    return ovkOk;
}

}  // namespace
}  // namespace ovk::box

using namespace ovk;

OvkResult q3_ovkiFilterBoxBorderGetBufferSize(OvkSize2D roiSize, OvkSize2D maskSize, OvkDataTypeCode dataType,
                                              int numChannels, int* pBufferSize) {
    if (const OvkResult error = checkWithAnyStep(roiSize, pBufferSize)) return error;
    if (const OvkResult error = box::checkMask(roiSize, maskSize)) return error;
    if (dataType != ovkType8u && dataType != ovkType16u && dataType != ovkType16s && dataType != ovkType32f)
        return ovkErrDataType;
    if (numChannels != 1 && numChannels != 3 && numChannels != 4) return ovkErrChannelCount;
    return box::bufferSize(roiSize, maskSize, numChannels).report(pBufferSize);
}

#define BOX(name, T, L)                                                                                         \
    OvkResult name(const T* pSrc, int srcStep, T* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize,     \
                   OvkBorderKind borderType, const T* pBorderValue, uint8_t* pBuffer) {                         \
        return box::filter<L, T>({pSrc, srcStep}, {pDst, dstStep}, roiSize, maskSize, borderType, pBorderValue, \
                                 pBuffer);                                                                      \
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
