// The mean of a rectangle around every pixel. This file knows which engine and which rule for the mean a call gets.
#include <q3/filter/box.h>

#include <bit>

#include "filter/boxengines.h"
#include "filter/boxrowsfirst.h"
#include "frame/buffer.h"

namespace ovk::box {
namespace {

enum class Form { twoImages, inPlace, inPlaceUnderHighMask };

// Four filtered channels have rules of their own for 3 x 3 and 5 x 5.
template <class Layout> bool isSmallSquareOfC4(OvkSize2D mask, Form form) {
    return std::is_same_v<Layout, C4> && form != Form::inPlace && (isSquare(mask, 3) || isSquare(mask, 5));
}

// The first 12 bits of the reciprocal, and one more, so that it is never too small.
FixedMean generalMean(OvkSize2D mask, bool addsHalf) {
    const uint32_t fraction = reciprocalOf(mask) * double{UINT32_MAX};
    const int zeros = std::countl_zero(fraction);
    return {(fraction << zeros >> 20) + 1, zeros + 12, addsHalf};
}

template <class Layout> FixedMean meanOfBytes(OvkSize2D mask, Form form) {
    constexpr bool isC1 = Layout::channels == 1, isC3 = Layout::channels == 3;
    constexpr FixedMean twentyFifthRoundedDown{10486, 18, false}, twentyFifthNearlyDown{2622, 16, false};
    constexpr FixedMean nearestTwentyFifth{20971, 19, true}, nearestFortyNinth{10700, 19, true};
    if (isSmallSquareOfC4<Layout>(mask, form)) return mask.width == 3 ? ninthRoundedDown : twentyFifthRoundedDown;
    if (!std::is_same_v<Layout, C4> && form != Form::inPlaceUnderHighMask && isSquare(mask, 3)) return ninthRoundedDown;
    if (form == Form::inPlace && isC1 && isSquare(mask, 5)) return twentyFifthNearlyDown;
    if (form == Form::twoImages && (isC1 || isC3) && isSquare(mask, 5)) return nearestTwentyFifth;
    if (form == Form::twoImages && isC1 && isSquare(mask, 7)) return nearestFortyNinth;
    return generalMean(mask, isC1 || std::is_same_v<Layout, C4>);
}

template <class Layout> void run(const Job<uint8_t>& job, Form form) {
    constexpr int largestForFixedMean = 8100;
    constexpr float keepsFlatImages = 9e-06f;  // makes up for a reciprocal that is too small
    const int64_t area = areaOf(job.mask);
    if (area <= largestForFixedMean) filterByExactSums(job, meanOfBytes<Layout>(job.mask, form));
    else if (areExactInFloats<uint8_t>(area))
        filterByExactSums(job, FloatMean{reciprocalOf(job.mask), true, keepsFlatImages});
    else filterHugeMask(job);
}

template <class T> void runOn16Bits(const Job<T>& job, FloatMean mean) {
    if (areaOf(job.mask) <= INT32_MAX / UINT16_MAX) filterByExactSums(job, mean);
    else filterHugeMask(job);
}

template <class Layout> void run(const Job<uint16_t>& job, Form) { runOn16Bits(job, {reciprocalOf(job.mask)}); }

template <class Layout> bool isUnbiased7x7(OvkSize2D mask, Form form) {
    return Layout::channels == 1 && form == Form::twoImages && isSquare(mask, 7);
}

template <class Layout> void run(const Job<int16_t>& job, Form form) {
    FloatMean mean{.reciprocal = reciprocalOf(job.mask), .bias = signBias, .excess = signBias};
    if (isUnbiased7x7<Layout>(job.mask, form)) mean = {1.f / 49};
    if (isSmallSquareOfC4<Layout>(job.mask, form)) {
        mean.reciprocal = job.mask.width == 3 ? 1.f / 9 : 1.f / 25;
        mean.truncates = true;
    }
    if (std::is_same_v<Layout, C4> && !runsExactlyInFloats<int16_t>(job.mask))
        return filterByRunningSums(job, mean, FirstSum::fromLeft);
    runOn16Bits(job, mean);
}

template <class Layout> void run(const Job<float>& job, Form form) {
    if (isSmallSquareOfC4<Layout>(job.mask, form) && job.mask.width == 3) return filter3x3OfFourChannels(job);
    const FirstSum order = std::is_same_v<Layout, C4> ? FirstSum::fromLeft : FirstSum::inPartialSums;
    filterByRunningSums(job, {reciprocalOf(job.mask)}, order);
}

template <class Layout, class T> bool cutsSteps(OvkSize2D mask, Form form) {
    if (std::is_same_v<T, uint16_t>) return true;
    if (std::is_same_v<T, int16_t>) return !std::is_same_v<Layout, C4> && !isUnbiased7x7<Layout>(mask, form);
    return !std::is_same_v<Layout, C4> || (isSmallSquareOfC4<Layout>(mask, form) && mask.width == 3);
}
template <class T> Image<T> withStepCut(Image<T> image) { return inWholeElements<C1>(image); }

// One channel of floats with two images, and doubles.
template <class T>
OvkResult filterWithoutMemory(Image<const T> src, Image<T> dst, OvkSize2D roi, OvkSize2D mask, OvkPoint2D anchor) {
    constexpr int64_t bytes = sizeof(T);
    if (src.step < (roi.width - 1LL + mask.width) * bytes || dst.step < roi.width * bytes) return ovkErrStep;
    if (std::is_same_v<T, float> && isSquare(mask, 1)) copyRegion(src, dst, roi, 1, false);
    else filterRowsFirst(firstWindow<C1>(withStepCut(src), Margins::ofMask(mask, anchor)), withStepCut(dst), roi, mask);
    return ovkOk;
}

template <class Layout, class T> OvkResult filterWithMemory(Image<const T> src, Image<T> dst, OvkSize2D roi,
                                                            OvkSize2D mask, Margins margins, Form form) {
    Job<T> job{
        firstWindow<Layout>(src, margins), dst, roi, mask, Layout::channels, Layout::keepsAlpha, 0, {nullptr, 0}};
    if (form != Form::twoImages) job.heldBack = form == Form::inPlace ? rowsHeldBack(margins, roi) : roi.height;
    const Size ring = Size(job.ringRows(rowsSideBySide)) * job.length() * sizeof(T);
    const Size bytes = ring + (Size(job.sumsLength()) + 2 * lanes<float>)*rowsSideBySide * sizeof(float);
    const Buffer<char> memory(bytes.value());
    if (!memory) return ovkErrNoMemory;
    job.memory = {memory, bytes};
    run<Layout>(job, form);
    return ovkOk;
}

template <class Layout, class T>
OvkResult filter(Image<const T> src, Image<T> dst, OvkSize2D roi, OvkSize2D mask, OvkPoint2D anchor) {
    if (const OvkResult error = checkImages(roi, src, dst)) return error;
    if (isEmpty(mask)) return ovkErrMaskSize;
    if (!isInside(anchor, mask)) return ovkErrAnchor;

    Form form = Form::twoImages;
    if (src.data == dst.data) {
        src.step = dst.step;
        form = mask.height < roi.height || std::is_same_v<T, uint16_t> ? Form::inPlace : Form::inPlaceUnderHighMask;
    }
    if constexpr (std::is_same_v<T, float> && Layout::channels == 1) {
        if (form == Form::twoImages) return filterWithoutMemory(src, dst, roi, mask, anchor);
    }
    if (cutsSteps<Layout, T>(mask, form)) {
        dst = withStepCut(dst);
        if (form != Form::inPlaceUnderHighMask) src = withStepCut(src);
    }
    if (!isSquare(mask, 1)) return filterWithMemory<Layout>(src, dst, roi, mask, Margins::ofMask(mask, anchor), form);
    copyRegion(src, dst, roi, Layout::channels, Layout::keepsAlpha);
    return ovkOk;
}

}  // namespace
}  // namespace ovk::box

using namespace ovk;

#define BOX(name, inPlaceName, T, L)                                                                              \
    OvkResult name(const T* pSrc, int srcStep, T* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize,       \
                   OvkPoint2D anchor) {                                                                           \
        return box::filter<L, T>({pSrc, srcStep}, {pDst, dstStep}, roiSize, maskSize, anchor);                    \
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
    if (isEmpty(maskSize)) return ovkErrSize;
    return box::filterWithoutMemory<double>({pSrc, srcStep}, {pDst, dstStep}, roiSize, maskSize, anchor);
}
