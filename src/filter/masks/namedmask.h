// What the filters with a named mask share. A mask is a type with its `weights` (exactmask.h), from which the integers
// follow, and with `onFloats(region)`, which states the order of the additions. `OnBytes` is a faster way to the
// results of 8u, where a mask has one.
#pragma once

#include "filter/masks/exactmask.h"
#include "filter/masks/lines.h"
#include "frame/rounding.h"
#include "frame/size.h"

namespace ovk {

// The places in a row of floats: blocks of eight elements, then one group of four, then single ones.
template <class FirstHalf, class SecondHalf, class Group, class Single> void mapByPlace(WindowRegion<float> region) {
    if constexpr (!std::is_same_v<FirstHalf, SecondHalf>)
        mapStrips<ByTurns<FirstHalf, SecondHalf>>(region.takeBlocksOf(8));
    else if constexpr (!std::is_same_v<FirstHalf, Group>) mapStrips<FirstHalf>(region.takeBlocksOf(8));
    mapStrips<Group>(region.takeBlocksOf(4));
    mapStrips<Single>(region);
}
template <class Group, class Single> void mapByPlace(const WindowRegion<float>& region) {
    mapByPlace<Group, Group, Group, Single>(region);
}

// The places of the rows 1 1 1 and 1 2 1. Op<formula> is the whole mask with one of the formulas of that row.
template <template <auto> class Op> void mapWithRowOfOnes(const WindowRegion<float>& region) {
    if (region.layout.channels < 4) return mapStrips<Op<line::sum>>(region);
    mapByPlace<Op<line::sumFromRight>, Op<line::sum>, Op<line::sumEndsFirst>, Op<line::sumEndsFirst>>(region);
}
template <template <auto> class Op> void mapWithSmoothRow(const WindowRegion<float>& region) {
    if (region.layout.channels < 4) return mapByPlace<Op<line::smoothFromLeft>, Op<line::smooth>>(region);
    mapStrips<Op<line::smoothInPairs>>(region);
}

template <class Mask> Margins marginsOfMask() { return centred({Mask::weights.size, Mask::weights.size}); }

template <class Mask, class S, class D> void applyWeights(const WindowRegion<S, D>& region) {
    using Op = ExactMask<Mask::weights, S, D>;
    if constexpr (sizeof(D) == 1 && requires { typename Mask::OnBytes; }) {
        mapStrips<typename Mask::OnBytes>(region);
    } else if constexpr (sizeof(S) == 2 && !isPowerOfTwo(Mask::weights.divisor)) {
        const RoundingMode mode(RoundingMode::nearestEven);
        mapStrips<Op>(region);
    } else {
        mapStrips<Op>(region);
    }
}

// A filter that has one mask.
template <class Mask, class Layout, class S, class D>
OvkResult filterWithMask(Image<const S> src, Image<D> dst, OvkSize2D roi) {
    if (const OvkResult error = checkRegionFirst(roi, src, dst)) return error;
    const WindowRegion<S, D> region = windowRegion<Layout>(src, marginsOfMask<Mask>(), dst, roi);
    if constexpr (std::is_integral_v<S>) applyWeights<Mask>(region);
    else if constexpr (std::is_void_v<decltype(Mask::onFloats(region))>) Mask::onFloats(region);
    else return Mask::onFloats(region);
    return ovkOk;
}

// One that has a mask of 3 x 3 and one of 5 x 5.
template <class Small, class Large, class Layout, class S, class D>
OvkResult filterWithMask(Image<const S> src, Image<D> dst, OvkSize2D roi, OvkMaskSizeCode mask) {
    if (mask == ovkMaskW3H3) return filterWithMask<Small, Layout>(src, dst, roi);
    if (mask == ovkMaskW5H5) return filterWithMask<Large, Layout>(src, dst, roi);
    const OvkResult error = checkRegionFirst(roi, src, dst);
    return error ? error : ovkErrMaskSize;
}

}  // namespace ovk

// The two shapes of their exports.
#define ONE_MASK(name, Mask, S, D, L)                                                     \
    OvkResult name(const S* pSrc, int srcStep, D* pDst, int dstStep, OvkSize2D roiSize) { \
        return filterWithMask<Mask, L, S, D>({pSrc, srcStep}, {pDst, dstStep}, roiSize);  \
    }
#define TWO_MASKS(name, Small, Large, S, D, L)                                                                  \
    OvkResult name(const S* pSrc, int srcStep, D* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask) { \
        return filterWithMask<Small, Large, L, S, D>({pSrc, srcStep}, {pDst, dstStep}, roiSize, mask);          \
    }
