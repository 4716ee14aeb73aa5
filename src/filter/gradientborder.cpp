// The masks that find edges, with a border of their own making.
//   masks/gradientmasks.h  Roberts, as the difference of two images
//   masks/exactmask.h      all other masks on integers
//   masks/lines.h          all other masks on floats, in the order that each states
#include <q3/filter/gradientborder.h>

#include "filter/masks/gradientmasks.h"
#include "frame/arguments.h"
#include "frame/sides.h"

namespace ovk {
namespace {

// Pixels that the mask extends from its middle. Any code but 3 x 3 counts as 2 here, so callers
// must turn away other masks themselves, as both functions below do.
int reachOf(OvkMaskSizeCode mask) { return mask == ovkMaskW3H3 ? 1 : 2; }

// Filters in place need room for the results of the bands and for some rows; the others take nothing of it.
Size bufferSize(OvkSize2D roi, int reach, int elementBytes) {
    // Elements per pixel of the longer side are 3 for a reach of 1 and 7 for a reach of 2. With
    // bytes, 640 x 480 and a 3 x 3 mask, 642 * 3 = 1926 is rounded up to 1952, and the final 32
    // make it 1984.
    const Size strip =
        roundUp((Size(std::max(roi.width, roi.height)) + 2 * reach) * (3 * reach + reach / 2) * elementBytes, 32);
    const Size rows = roundUp(Size(roi.width) * 4, 32) * 2 * reach;
    // Covers 2 * reach rows of the full width and 2 * reach columns of the full height, so the
    // corners count twice.
    const Size bands = roundUp((Size(roi.width) + roi.height) * 2 * reach * elementBytes, 32);
    // Bytes need no more than the strip: their results are 16-bit, and only equal types can be
    // filtered in place.
    return (elementBytes == 1 ? strip : strip + rows + bands) + 32;
}

OvkResult reportBufferSize(OvkSize2D roi, OvkMaskSizeCode mask, OvkDataTypeCode src, OvkDataTypeCode dst, int channels,
                           int* pSize) {
    // The order of the checks decides which error is reported when several arguments are wrong.
    // None of the early returns here writes to *pSize.
    if (const OvkResult error = checkWithAnyStep(roi, pSize)) return error;
    if (mask != ovkMaskW3H3 && mask != ovkMaskW5H5) return ovkErrMaskSize;
    const bool areIntegers = (src == ovkType8u || src == ovkType16s) && dst == ovkType16s;
    if (!areIntegers && (src != ovkType32f || dst != ovkType32f)) return ovkErrDataType;
    if (channels != 1) return ovkErrChannelCount;
    return bufferSize(roi, reachOf(mask), bytesOf(src)).report(pSize);
}

// A mask as the loops below know it.
template <class S, class D> struct Kernels {
    using Kernel = void (*)(const WindowRegion<S, D>&);
    // Also tells the size of the mask: filterWithOwnBorder takes a top margin of 1 to mean 3 x 3
    // and any other to mean 5 x 5.
    Margins margins;
    // The two may be the same function. They differ only for float masks that state two orders of
    // addition, because rounding makes the order visible in the result.
    Kernel nearBorder, interior;
};

template <class Mask, class S, class D> void roberts(const WindowRegion<S, D>& region) {
    // The windows begin at their top left element, so this steps to the pixel itself; the other
    // operand then lies one row above it, `neighbour` columns along.
    const Image<const S> pixels = region.windows.from(Mask::margins.left, 1);
    gradient::subtractImages<C1>(pixels, pixels.from(Mask::neighbour, -1), region.dst,
                                 {int(region.length), region.height});
}

// A mask is taken for Roberts if it has a member `neighbour`. Only the chosen branch is compiled,
// so a mask needs NearBorder and Interior only if it is used with floats.
template <class Mask, class S, class D> Kernels<S, D> kernelsOf() {
    if constexpr (requires { Mask::neighbour; }) return {Mask::margins, roberts<Mask, S, D>, roberts<Mask, S, D>};
    else if constexpr (std::is_integral_v<S>)
        return {marginsOfMask<Mask>(), applyWeights<Mask, S, D>, applyWeights<Mask, S, D>};
    else
        return {marginsOfMask<Mask>(), mapStrips<typename Mask::NearBorder, S, D>,
                mapStrips<typename Mask::Interior, S, D>};
}

// Source and destination are the same pixels, so the order matters: the bands are computed first,
// from the untouched image, and wait in memory; then the interior is overwritten; the bands are
// written last.
template <class T>
void filterBandsInPlace(const ExtendedSource<T, 1>& source, Image<T> image, const Bands& bands,
                        const Kernels<T, T>& kernels, Workspace memory) {
    // Takes its share of the memory before the ring does, which is then sized by what is left.
    const WaitingBands<T> results(bands, 1, memory);
    for (int i = 0; i < 4; ++i) filterInTiles(source, kernels.margins, results[i], bands.around[i], kernels.nearBorder);
    // An empty interior has to be skipped also because its width is a divisor below.
    if (const OvkRect2D interior = bands.interior; !isEmpty(sizeOf(interior))) {
        constexpr int mostAtOnce = 8;  // the ring holds twice as many rows
        // Half of the rows that fit, since the ring holds twice as many as are filtered at once.
        // Room for 9 rows gives 4, and room for 40 gives 8 rather than 20.
        const int atOnce = std::min<std::ptrdiff_t>(memory.room<T>() / interior.width / 2, mostAtOnce);
        const int count = rowsForInPlace(kernels.margins, atOnce);
        const Ring<T> ring{memory.take<T>(std::ptrdiff_t{interior.width} * count), interior.width, count};
        const Image<T> inner = image.from(interior.x, interior.y);
        filterInPlace(windowRegion<C1>(toRead(inner), kernels.margins, inner, sizeOf(interior)), ring, atOnce,
                      kernels.interior);
    }
    // Must stay last: windows of the interior reach into the bands and need the original pixels
    // there.
    results.sendHome(C1{}, image);
}

// Whether floats are added everywhere as they are near the border.
bool hasNoInterior(OvkSize2D roi, int reach, OvkBorderKind border, int srcStep) {
    // A small step, which includes every negative one, rules out the interior at any size.
    // Otherwise a 5 x 5 mask loses it when a side is below 4, unless the border is in memory.
    return srcStep < 16 || (!isInMemory(border) && std::min(roi.width, roi.height) < 2 * reach);
}

// The masks arrive as function pointers, so all filters with the same pair of types share one copy
// of this function.
template <class S, class D>
[[gnu::noinline]] OvkResult filterWithOwnBorder(Image<const S> src, Image<D> dst, OvkSize2D roi, OvkMaskSizeCode mask,
                                                OvkBorderKind border, S value, uint8_t* buffer, Kernels<S, D> kernels) {
    if (const OvkResult error = checkWithAnyStep(roi, src.data, dst.data, buffer)) return error;
    if (src.step % (int)sizeof(S) || dst.step % (int)sizeof(D)) return ovkErrStepAlignment;
    // The exported functions choose their second mask for every code but 3 x 3, so unknown codes
    // are caught here. So is 5 x 5 for a filter whose only mask has a top margin of 1.
    if (mask != (kernels.margins.top == 1 ? ovkMaskW3H3 : ovkMaskW5H5)) return ovkErrMaskSize;
    const OvkBorderKind kind = kindOf(border);
    const bool isMirror = kind == ovkBorderMirrorSkipEdge || kind == ovkBorderMirrorWithEdge;
    const bool isKnown =
        isMirror || kind == ovkBorderConstant || kind == ovkBorderReplicate || kind == ovkBorderInMemory;
    // The conversion to unsigned turns negative values into large ones, so they fail as well.
    if (!isKnown || unsigned(border) > 255) return ovkErrBadArgument;

    // `kernels` is a copy, so the change lasts for this call only.
    if (hasNoInterior(roi, reachOf(mask), border, src.step)) kernels.interior = kernels.nearBorder;
    // Gets the address of the parameter `value`, which lives until this function returns.
    const ExtendedSource source(C1{}, src, roi, border, &value);
    const Bands bands = bandsWithBorder(roi, kernels.margins, border);
    if constexpr (std::is_same_v<S, D>) {
        if (isInPlace(src, dst)) {
            // The size is computed again, not passed in, so the caller's buffer must be at least
            // as large as the query reported. Both rely on bufferSize giving the same answer for
            // the same arguments.
            filterBandsInPlace(source, dst, bands, kernels,
                               Workspace(buffer, bufferSize(roi, reachOf(mask), sizeof(S))));
            return ovkOk;
        }
    }
    filterWithBands(source, kernels.margins, dst, roi, bands, lanes<S>, kernels.nearBorder, kernels.interior);
    return ovkOk;
}

}  // namespace
}  // namespace ovk

using namespace ovk;
using namespace ovk::gradient;

// A filter that has one mask names it twice.
#define WITH_BORDER(name, Small, Large, S, D)                                                                      \
    OvkResult name(const S* pSrc, int srcStep, D* pDst, int dstStep, OvkSize2D roiSize, OvkMaskSizeCode mask,      \
                   OvkBorderKind borderType, S borderValue, uint8_t* pBuffer) {                                    \
        const Kernels<S, D> kernels = mask == ovkMaskW3H3 ? kernelsOf<Small, S, D>() : kernelsOf<Large, S, D>();   \
        return filterWithOwnBorder<S, D>({pSrc, srcStep}, {pDst, dstStep}, roiSize, mask, borderType, borderValue, \
                                         pBuffer, kernels);                                                        \
    }
// With one mask, a wrong mask size is reported before any other error, even a null pointer; with
// two, the region and the pointer are checked first.
#define QUERY(name, hasTwoMasks)                                                                                      \
    OvkResult name(OvkSize2D roiSize, OvkMaskSizeCode mask, OvkDataTypeCode srcDataType, OvkDataTypeCode dstDataType, \
                   int numChannels, int* pBufferSize) {                                                               \
        if (!hasTwoMasks && mask != ovkMaskW3H3) return ovkErrMaskSize;                                               \
        return reportBufferSize(roiSize, mask, srcDataType, dstDataType, numChannels, pBufferSize);                   \
    }
// Types and channel count are fixed here, which leaves the region, the pointer and the mask as
// arguments that can be wrong.
#define QUERY_OF_TYPES(name, src, dst)                                          \
    OvkResult name(OvkSize2D roiSize, OvkMaskSizeCode mask, int* pBufferSize) { \
        return reportBufferSize(roiSize, mask, src, dst, 1, pBufferSize);       \
    }

WITH_BORDER(q3_ovkiFilterSobelHorizBorder_8u16s_C1R, SobelHoriz3, SobelHoriz5, uint8_t, int16_t)
WITH_BORDER(q3_ovkiFilterSobelHorizBorder_16s_C1R, SobelHoriz3, SobelHoriz5, int16_t, int16_t)
WITH_BORDER(q3_ovkiFilterSobelHorizBorder_32f_C1R, SobelHoriz3, SobelHoriz5, float, float)
WITH_BORDER(q3_ovkiFilterSobelVertBorder_8u16s_C1R, SobelVert3, SobelVert5, uint8_t, int16_t)
WITH_BORDER(q3_ovkiFilterSobelVertBorder_16s_C1R, SobelVert3, SobelVert5, int16_t, int16_t)
WITH_BORDER(q3_ovkiFilterSobelVertBorder_32f_C1R, SobelVert3, SobelVert5, float, float)

WITH_BORDER(q3_ovkiFilterScharrHorizMaskBorder_8u16s_C1R, ScharrHoriz, ScharrHoriz, uint8_t, int16_t)
WITH_BORDER(q3_ovkiFilterScharrHorizMaskBorder_16s_C1R, ScharrHoriz, ScharrHoriz, int16_t, int16_t)
WITH_BORDER(q3_ovkiFilterScharrHorizMaskBorder_32f_C1R, ScharrHoriz, ScharrHoriz, float, float)
WITH_BORDER(q3_ovkiFilterScharrVertMaskBorder_8u16s_C1R, ScharrVert, ScharrVert, uint8_t, int16_t)
WITH_BORDER(q3_ovkiFilterScharrVertMaskBorder_16s_C1R, ScharrVert, ScharrVert, int16_t, int16_t)
WITH_BORDER(q3_ovkiFilterScharrVertMaskBorder_32f_C1R, ScharrVert, ScharrVert, float, float)

WITH_BORDER(q3_ovkiFilterPrewittHorizBorder_8u16s_C1R, PrewittHoriz, PrewittHoriz, uint8_t, int16_t)
WITH_BORDER(q3_ovkiFilterPrewittHorizBorder_16s_C1R, PrewittHoriz, PrewittHoriz, int16_t, int16_t)
WITH_BORDER(q3_ovkiFilterPrewittHorizBorder_32f_C1R, PrewittHoriz, PrewittHoriz, float, float)
WITH_BORDER(q3_ovkiFilterPrewittVertBorder_8u16s_C1R, PrewittVert, PrewittVert, uint8_t, int16_t)
WITH_BORDER(q3_ovkiFilterPrewittVertBorder_16s_C1R, PrewittVert, PrewittVert, int16_t, int16_t)
WITH_BORDER(q3_ovkiFilterPrewittVertBorder_32f_C1R, PrewittVert, PrewittVert, float, float)

WITH_BORDER(q3_ovkiFilterRobertsDownBorder_8u16s_C1R, RobertsDown, RobertsDown, uint8_t, int16_t)
WITH_BORDER(q3_ovkiFilterRobertsDownBorder_16s_C1R, RobertsDown, RobertsDown, int16_t, int16_t)
WITH_BORDER(q3_ovkiFilterRobertsDownBorder_32f_C1R, RobertsDown, RobertsDown, float, float)
WITH_BORDER(q3_ovkiFilterRobertsUpBorder_8u16s_C1R, RobertsUp, RobertsUp, uint8_t, int16_t)
WITH_BORDER(q3_ovkiFilterRobertsUpBorder_16s_C1R, RobertsUp, RobertsUp, int16_t, int16_t)
WITH_BORDER(q3_ovkiFilterRobertsUpBorder_32f_C1R, RobertsUp, RobertsUp, float, float)

QUERY(q3_ovkiFilterPrewittHorizBorderGetBufferSize, false)
QUERY(q3_ovkiFilterPrewittVertBorderGetBufferSize, false)
QUERY(q3_ovkiFilterRobertsDownBorderGetBufferSize, false)
QUERY(q3_ovkiFilterRobertsUpBorderGetBufferSize, false)
QUERY(q3_ovkiFilterScharrHorizMaskBorderGetBufferSize, false)
QUERY(q3_ovkiFilterScharrVertMaskBorderGetBufferSize, false)
QUERY(q3_ovkiFilterSobelHorizBorderGetBufferSize, true)
QUERY(q3_ovkiFilterSobelVertBorderGetBufferSize, true)

QUERY_OF_TYPES(q3_ovkiFilterSobelHorizGetBufferSize_8u16s_C1R, ovkType8u, ovkType16s)
QUERY_OF_TYPES(q3_ovkiFilterSobelHorizGetBufferSize_32f_C1R, ovkType32f, ovkType32f)
QUERY_OF_TYPES(q3_ovkiFilterSobelVertGetBufferSize_8u16s_C1R, ovkType8u, ovkType16s)
QUERY_OF_TYPES(q3_ovkiFilterSobelVertGetBufferSize_32f_C1R, ovkType32f, ovkType32f)
