// The mean of a rectangle around every pixel. This file knows which engine and which rule for the mean a call gets.
//   box/exact.cpp      integers, but for 16s C4 under a mask of more than 32768 cells
//   box/rowsfirst.cpp  32f C1 from one image to another, and 64f
//   box/running.cpp    all others, on sums of floats
#include <q3/filter/box.h>

#include <bit>

#include "filter/box/engines.h"
#include "filter/box/rowsfirst.h"
#include "frame/buffer.h"

namespace ovk::box {
namespace {

// A high mask is one that is no lower than the region; 16u knows no such form.
enum class Form { twoImages, inPlace, inPlaceUnderHighMask };

// All that decides the rules of a call, besides its type.
struct Case {
    // In pixels, like the region; channels don't widen it.
    OvkSize2D mask;
    PixelLayout layout;
    Form form;

    // A layout that keeps alpha has four channels too, but follows the rules for colours.
    bool isC4() const { return layout.channels == 4 && !layout.keepsAlpha; }
    // Four filtered channels have rules of their own for 3 x 3 and 5 x 5, and one channel for 7 x 7.
    bool isSquareOfC4(int side) const { return isC4() && form != Form::inPlace && isSquare(mask, side); }
    // In place, a 7 x 7 mask on one channel gets the general rule instead.
    bool is7x7OfC1() const { return layout.channels == 1 && form == Form::twoImages && isSquare(mask, 7); }

    // Whether steps are brought to whole elements before filtering. 16u always does so; 16s does
    // unless it has four filtered channels or is the 7 x 7 case; 8u and 32f do unless they have
    // four filtered channels, where only 3 x 3 outside Form::inPlace does.
    template <class T> bool cutsSteps() const {
        if (std::is_same_v<T, int16_t>) return !isC4() && !is7x7OfC1();
        return std::is_same_v<T, uint16_t> || !isC4() || isSquareOfC4(3);
    }
};

// The reciprocal rounded up to 12 significant bits, so that it is never too small.
FixedMean generalMean(OvkSize2D mask, bool addsHalf) {
    // The reciprocal as a fraction of 32 bits. It can't be zero for the masks that come here,
    // which have at most 8100 cells.
    const uint32_t fraction = reciprocalOf(mask) * double{UINT32_MAX};
    const int zeros = std::countl_zero(fraction);
    // Keeps the top 12 bits and adds 1. For 35 cells the fraction is 122713351 with 5 leading
    // zeros, which gives 3745 and a shift of 17: 3745 / 131072 is 0.028572, just above 1 / 35.
    return {(fraction << zeros >> 20) + 1, zeros + 12, addsHalf};
}

// The first match wins, so the order of the tests matters. What none of them catches, such as 3 x
// 3 on four channels in place, gets the general mean.
FixedMean meanOfBytes(Case call) {
    // Both multipliers lie slightly above 1 / 25, but the second is coarser and can give one too
    // much: a sum of 6374, or 254.96 on average, becomes 254 with the first and 255 with the
    // second.
    constexpr FixedMean twentyFifthRoundedDown{10486, 18, false}, twentyFifthNearlyDown{2622, 16, false};
    constexpr FixedMean nearestTwentyFifth{20971, 19, true}, nearestFortyNinth{10700, 19, true};
    if (call.isSquareOfC4(3)) return ninthRoundedDown;
    if (call.isSquareOfC4(5)) return twentyFifthRoundedDown;
    if (isSquare(call.mask, 3) && !call.isC4() && call.form != Form::inPlaceUnderHighMask) return ninthRoundedDown;
    if (isSquare(call.mask, 5) && call.layout.channels == 1 && call.form == Form::inPlace) return twentyFifthNearlyDown;
    if (isSquare(call.mask, 5) && call.layout.channels < 4 && call.form == Form::twoImages) return nearestTwentyFifth;
    if (call.is7x7OfC1()) return nearestFortyNinth;
    // One channel and four filtered ones are rounded to the nearest; three channels, and colours
    // beside a kept alpha, are rounded down.
    return generalMean(call.mask, call.layout.channels == 1 || call.isC4());
}

void run(const Job<uint8_t>& job, Case call) {
    // Keeps the products within 32 bits. For 8100 cells the largest sum is 2065500 and the
    // multiplier 2072, which makes 4279716000. From 8192 cells on, generalMean() would shift by 25
    // instead of 24, and the product would no longer fit.
    constexpr int largestForFixedMean = 8100;
    constexpr float keepsFlatImages = 9e-06f;  // makes up for a reciprocal that is too small
    const int64_t area = areaOf(job.mask);
    // From the smallest masks to the largest: a fixed-point multiplier, then a float reciprocal
    // while floats hold the sums exactly, then a true division.
    if (area <= largestForFixedMean) filterByExactSums(job, meanOfBytes(call));
    else if (areExactInFloats<uint8_t>(area))
        filterByExactSums(job, FloatMean{reciprocalOf(job.mask), true, keepsFlatImages});
    else filterHugeMask(job);
}

// The limit is 32768 cells: 32768 * 65535 is 2147450880, which still fits 31 bits, and one more
// cell would not.
bool fitsExactSums(OvkSize2D mask) { return areaOf(mask) <= INT32_MAX / UINT16_MAX; }

template <class T> void runOn16Bits(const Job<T>& job, FloatMean mean) {
    if (fitsExactSums(job.mask)) filterByExactSums(job, mean);
    else filterHugeMask(job);
}

void run(const Job<uint16_t>& job, Case) { runOn16Bits(job, {reciprocalOf(job.mask)}); }

// The cases below change the general rule one after another, so it has to be set first.
void run(const Job<int16_t>& job, Case call) {
    FloatMean mean{.reciprocal = reciprocalOf(job.mask), .bias = signBias, .excess = signBias};
    // Replaces the whole rule, so bias and excess go back to their defaults. The two cases after
    // it change only the reciprocal and the rounding and keep both.
    if (call.is7x7OfC1()) mean = {1.f / 49};
    if (call.isSquareOfC4(3)) mean.reciprocal = 1.f / 9, mean.truncates = true;
    if (call.isSquareOfC4(5)) mean.reciprocal = 1.f / 25, mean.truncates = true;
    // Four filtered channels never reach filterHugeMask(): beyond the limit they use float sums.
    if (call.isC4() && !fitsExactSums(job.mask)) filterByRunningSums(job, mean, FirstSum::fromLeft);
    else runOn16Bits(job, mean);
}

void run(const Job<float>& job, Case call) {
    if (call.isSquareOfC4(3)) return filter3x3OfFourChannels(job);
    // Sums of floats depend on the order of the additions, so another FirstSum can change the last
    // bits of the result.
    filterByRunningSums(job, {reciprocalOf(job.mask)}, call.isC4() ? FirstSum::fromLeft : FirstSum::inPartialSums);
}

template <class T> Image<T> withStepCut(Image<T> image) { return inWholeElements<C1>(image); }

// One channel of floats with two images, and doubles.
template <class T>
OvkResult filterWithoutMemory(Image<const T> src, Image<T> dst, OvkSize2D roi, OvkSize2D mask, OvkPoint2D anchor) {
    constexpr int64_t bytes = sizeof(T);
    // A source row must hold every window: for 10 pixels and a mask 3 wide that is 12 samples, or
    // 48 bytes of floats. 1LL makes the sum 64 bits wide, so that large sizes can't overflow.
    if (src.step < (roi.width - 1LL + mask.width) * bytes || dst.step < roi.width * bytes) return ovkErrStep;
    if (std::is_same_v<T, float> && isSquare(mask, 1)) copyRegion(src, dst, roi, layoutOf<C1>);
    else filterRowsFirst(firstWindow<C1>(withStepCut(src), Margins::ofMask(mask, anchor)), withStepCut(dst), roi, mask);
    return ovkOk;
}

template <class T>
OvkResult filterWithMemory(Image<const T> src, Image<T> dst, OvkSize2D roi, Margins margins, Case call) {
    // Moves from the first pixel to the first cell of its window. The image counts in elements,
    // hence the factor for the channels.
    const Image<const T> windows = src.from(-std::ptrdiff_t{margins.left} * call.layout.channels, -margins.top);
    // The job starts without memory because its own methods tell how much it needs.
    Job<T> job{windows, dst, roi, call.mask, call.layout, 0, {nullptr, 0}};
    if (call.form == Form::inPlace) job.heldBack = rowsHeldBack(margins, roi);
    // Here the results of the whole region are held back.
    if (call.form == Form::inPlaceUnderHighMask) job.heldBack = roi.height;
    // Nothing if the results can go straight to dst, that is with two images and no kept alpha.
    const Size ring = Size(job.ringRows(rowsSideBySide)) * job.length() * sizeof(T);
    const Size rowOfSums = Size(job.sumsLength()) + 2 * lanes<float>;  // with room to align it
    // For 8u C3 with 100 pixels in a row, a 5 x 5 mask and two images there is no ring, and a row
    // of sums takes 315 + 8 floats: 4 * 323 * 4 = 5168 bytes.
    const Size bytes = ring + rowOfSums * rowsSideBySide * sizeof(float);
    const Buffer<char> memory(bytes.value());
    // No pixel has been written yet, so dst is unchanged after this error.
    if (!memory) return ovkErrNoMemory;
    job.memory = {memory, bytes};
    // The sample type of the job selects the overload of run().
    run(job, call);
    return ovkOk;
}

template <class T>
[[gnu::noinline]] OvkResult filter(Image<const T> src, Image<T> dst, OvkSize2D roi, OvkSize2D mask, OvkPoint2D anchor,
                                   PixelLayout layout) {
    // The first failed test decides the error: images and region, then mask, then anchor.
    if (const OvkResult error = checkImages(roi, src, dst)) return error;
    if (isEmpty(mask)) return ovkErrMaskSize;
    if (!isInside(anchor, mask)) return ovkErrAnchor;

    Case call{mask, layout, Form::twoImages};
    // Equal pointers alone mean in place. The step of src is then ignored, though it has been
    // through the check.
    if (src.data == dst.data) {
        src.step = dst.step;
        call.form =
            mask.height < roi.height || std::is_same_v<T, uint16_t> ? Form::inPlace : Form::inPlaceUnderHighMask;
    }
    // This way leads out before the steps are cut, as filterWithoutMemory() tests and cuts them
    // itself.
    if constexpr (std::is_same_v<T, float>) {
        if (layout.channels == 1 && call.form == Form::twoImages)
            return filterWithoutMemory(src, dst, roi, mask, anchor);
    }
    if (call.cutsSteps<T>()) {
        dst = withStepCut(dst);
        // Under a high mask only dst is cut, so the two steps may differ from here on although the
        // pointers are equal.
        if (call.form != Form::inPlaceUnderHighMask) src = withStepCut(src);
    }
    // The mean of a single cell is the sample itself, so two images need a plain copy and one
    // image needs nothing.
    if (!isSquare(mask, 1)) return filterWithMemory(src, dst, roi, Margins::ofMask(mask, anchor), call);
    // Running sums of floats would not give the samples back.
    if (call.form == Form::twoImages) copyRegion(src, dst, roi, layout);
    return ovkOk;
}

}  // namespace
}  // namespace ovk::box

using namespace ovk;

// The in-place function passes the same pointer and step twice, and filter() recognises the case
// by that.
#define BOX(name, inPlaceName, T, L)                                                                              \
    OvkResult name(const T* pSrc, int srcStep, T* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize,       \
                   OvkPoint2D anchor) {                                                                           \
        return box::filter<T>({pSrc, srcStep}, {pDst, dstStep}, roiSize, maskSize, anchor, layoutOf<L>);          \
    }                                                                                                             \
    OvkResult inPlaceName(T* pSrcDst, int srcDstStep, OvkSize2D roiSize, OvkSize2D maskSize, OvkPoint2D anchor) { \
        return name(pSrcDst, srcDstStep, pSrcDst, srcDstStep, roiSize, maskSize, anchor);                         \
    }

BOX(q3_ovkiFilterBox_8u_C1R, q3_ovkiFilterBox_8u_C1IR, uint8_t, C1)
BOX(q3_ovkiFilterBox_8u_C3R, q3_ovkiFilterBox_8u_C3IR, uint8_t, C3)
BOX(q3_ovkiFilterBox_8u_C4R, q3_ovkiFilterBox_8u_C4IR, uint8_t, C4)
BOX(q3_ovkiFilterBox_8u_AC4R, q3_ovkiFilterBox_8u_AC4IR, uint8_t, AC4)
BOX(q3_ovkiFilterBox_16u_C1R, q3_ovkiFilterBox_16u_C1IR, uint16_t, C1)
BOX(q3_ovkiFilterBox_16u_C3R, q3_ovkiFilterBox_16u_C3IR, uint16_t, C3)
BOX(q3_ovkiFilterBox_16u_C4R, q3_ovkiFilterBox_16u_C4IR, uint16_t, C4)
BOX(q3_ovkiFilterBox_16u_AC4R, q3_ovkiFilterBox_16u_AC4IR, uint16_t, AC4)
BOX(q3_ovkiFilterBox_16s_C1R, q3_ovkiFilterBox_16s_C1IR, int16_t, C1)
BOX(q3_ovkiFilterBox_16s_C3R, q3_ovkiFilterBox_16s_C3IR, int16_t, C3)
BOX(q3_ovkiFilterBox_16s_C4R, q3_ovkiFilterBox_16s_C4IR, int16_t, C4)
BOX(q3_ovkiFilterBox_16s_AC4R, q3_ovkiFilterBox_16s_AC4IR, int16_t, AC4)
BOX(q3_ovkiFilterBox_32f_C1R, q3_ovkiFilterBox_32f_C1IR, float, C1)
BOX(q3_ovkiFilterBox_32f_C3R, q3_ovkiFilterBox_32f_C3IR, float, C3)
BOX(q3_ovkiFilterBox_32f_C4R, q3_ovkiFilterBox_32f_C4IR, float, C4)
BOX(q3_ovkiFilterBox_32f_AC4R, q3_ovkiFilterBox_32f_AC4IR, float, AC4)

OvkResult q3_ovkiFilterBox_64f_C1R(const double* pSrc, int srcStep, double* pDst, int dstStep, OvkSize2D roiSize,
                                   OvkSize2D maskSize, OvkPoint2D anchor) {
    if (const OvkResult error = checkWithAnyStep(roiSize, pSrc, pDst)) return error;
    // An empty mask gives ovkErrSize here, but ovkErrMaskSize in the other types.
    if (isEmpty(maskSize)) return ovkErrSize;
    return box::filterWithoutMemory<double>({pSrc, srcStep}, {pDst, dstStep}, roiSize, maskSize, anchor);
}
