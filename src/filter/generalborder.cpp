// A convolution with the kernel of a plan, and a border: the sums over taps run on the interior straight from the
// image, and on the pieces around it in the caller's buffer.
//   taps/integers.h  integer taps on 8u and on 16s C1
//   taps/orders.h    all others, as floats
#include <q3/filter/generalborder.h>

#include <algorithm>

#include "filter/taps/integers.h"
#include "filter/taps/orders.h"
#include "frame/arguments.h"
#include "frame/bands.h"
#include "frame/plan.h"

namespace ovk {
namespace {

// A kernel as the caller gave it, and how its sums are finished. It begins at the first boundary in the
// caller's memory, and its taps follow it.
struct KernelPlan {
    // Width and height in taps. taps() hands it on beside the pointer, so it has to match what the
    // initialiser copied.
    OvkSize2D size;
    OvkRounding rounding;
    OvkDataTypeCode dataType;
    // Decides how the memory behind the struct is read: as int16_t when set, as float otherwise.
    bool hasIntegerTaps = false;
    // Of integer taps only:
    bool allowsQuickScaling = false;
    int divisor = 1;

    // The taps have no pointer of their own but start at the first byte behind the struct. A copy
    // of a KernelPlan would leave them behind, so plans are passed by reference.
    template <class Tap> Tap* tapMemory() { return reinterpret_cast<Tap*>(this + 1); }
    template <class Tap> Taps<Tap> taps() const { return {reinterpret_cast<const Tap*>(this + 1), size}; }
};

constexpr int boundary = planBoundary;

OvkResult checkChannels(int channels) { return channels < 1 || channels > 4 ? ovkErrChannelRange : ovkOk; }

// The size query and the initialiser must both ask this, since it decides whether a tap takes 2 or
// 4 bytes. 16u gets floats with any number of channels, 16s from 3 channels on.
bool makesFloatsOfIntegerTaps(OvkDataTypeCode dataType, int channels) {
    return dataType == ovkType16u || (dataType == ovkType16s && channels > 2);
}

Size planSize(OvkSize2D kernel, OvkDataTypeCode kernelType) {
    constexpr int header = 128;
    static_assert(sizeof(KernelPlan) <= header);
    const Size spare = roundUp(kernel.width, 2) * kernel.height * 8;
    const Size taps = Size(kernel.width) * kernel.height * bytesOf(kernelType);
    return roundUp(spare, boundary) + roundUp(taps, boundary) + header + (boundary - 1);
}

// The part of the buffer in which windows are written out: the larger of a band and a side strip.
Size bytesForWindows(OvkSize2D kernel, OvkSize2D roi, int pixelBytes) {
    const Size rowOfBand = roundUp((Size(roi.width) + kernel.width - 1) * pixelBytes, boundary);
    // This also serves a region no wider than the kernel, which filterPieces writes out in its
    // full width. That takes up to 2 * width - 1 pixels: 9 for a kernel 5 wide, where a row here
    // has 13.
    const Size rowOfStrip = roundUp((Size(kernel.width) * 3 - 2) * pixelBytes, boundary);
    // A band is at most kernel.height - 1 rows high, and its windows reach over as many rows
    // again. A side strip lies between the bands, so its windows span roi.height rows. With a
    // kernel of one row the first term is 0 and the strips alone decide.
    return larger(rowOfBand * (Size(kernel.height) * 2 - 2), rowOfStrip * roi.height) + (boundary - 1);
}

// What the query reports beyond the room for windows, in words of 4 bytes. The filters don't need it.
Size spareWords(Size taps, Size width, OvkDataTypeCode dataType, OvkDataTypeCode kernelType, int channels) {
    if (channels == 2) return 0;
    if (kernelType == ovkType16s) {
        if (dataType != ovkType8u) return dataType == ovkType16s ? width : 0;
        return channels == 1 ? roundUp(taps * 8 + width, 8) : roundUp(taps * 4 + width * channels, 4);
    }
    if (dataType == ovkType32f) return taps * (channels == 1 ? 8 : 4);
    return roundUp(taps * 4 + width * 2 * channels + (channels == 4 ? 0 : 7), 4);
}

OvkResult checkInitialiser(const void* taps, OvkSize2D kernel, bool takesType, int channels, OvkRounding rounding,
                           const OvkFilterBorderPlan* plan) {
    if (const OvkResult error = checkWithAnyStep(kernel, taps, plan)) return error;
    if (!takesType) return ovkErrDataType;
    if (const OvkResult error = checkChannels(channels)) return error;
    return isRounding(rounding) ? ovkOk : ovkErrRoundMode;
}

// The type of the integer plans that an entry takes; there are none for 16u and 32f.
template <class T> constexpr OvkDataTypeCode typeWithIntegerTaps = 0;
template <> constexpr OvkDataTypeCode typeWithIntegerTaps<uint8_t> = ovkType8u;
template <> constexpr OvkDataTypeCode typeWithIntegerTaps<int16_t> = ovkType16s;

// Picks how the sums of one piece are divided. Take one channel of 8u, quick scaling allowed and a
// divisor of 9: a piece of 20 pixels is scaled by the reciprocal, one of 10 is divided exactly
// with the plan's rounding. With a divisor of 16 the wide piece is divided exactly too, but
// rounded to nearest even whatever the plan says.
template <class T> Division divisionOf(const KernelPlan& plan, int channels, int pieceWidth) {
    const bool isWideEnough = channels == 1 ? pieceWidth >= 16 : sizeof(T) == 1 && pieceWidth >= 5;
    const double divisor = plan.divisor;
    if (!plan.allowsQuickScaling || !isWideEnough) return {Division::exact, divisor, SumRounding::of(plan.rounding)};
    if (isPowerOfTwo(plan.divisor)) return {Division::exact, divisor, SumRounding::of(ovkRoundNearestEven)};
    return {Division::byReciprocal, divisor, SumRounding::byCallersMode()};
}

// Whether the width of a piece decides how its sums are scaled.
template <class T> bool showsCut(const KernelPlan& plan, int channels, OvkSize2D roi) {
    // A width of 1 is too narrow for quick scaling, so it stands for the side strips. If the whole
    // width gets another division than that, the results depend on where the region is cut.
    return plan.hasIntegerTaps && divisionOf<T>(plan, channels, 1) != divisionOf<T>(plan, channels, roi.width);
}

// Float sums are rounded as they grow, so the order of adding can change the last bits. The order
// follows from kernel, channels and type, not from the width of a piece, so cutting the region
// doesn't alter it.
template <class T> TapOrder<Singles> orderOfProducts(OvkSize2D kernel, int channels) {
    if (channels == 1 && kernel.width >= 8) return inPartialSums<Singles, 8>();
    if (channels == 3 && std::is_same_v<T, float>) return inPartialSums<Singles, 2>();
    return inSequence<Singles>();
}

// Filters one piece of the region.
template <class T> struct Convolution {
    const KernelPlan& plan;
    int channels;

    // windows begins at the top left corner of the first window, dst at the pixel which that
    // window yields. Callers have to shift one against the other by the margins.
    [[gnu::noinline]] void operator()(Image<const T> windows, Image<T> dst, OvkSize2D size) const {
        const WindowRegion<T> region{windows, dst, std::ptrdiff_t{size.width} * channels, size.height, {channels}};
        if constexpr (typeWithIntegerTaps<T> != 0) {
            if (plan.hasIntegerTaps)
                return filterExactly(region, plan.taps<int16_t>(), divisionOf<T>(plan, channels, size.width));
        }
        constexpr int shortRow = sizeof(T) < 4 ? 64 : 0;  // for which conversions take long to get going
        withLongRows(region, plan.size, shortRow, [this](const WindowRegion<T>& rows) {
            filterInOrder(rows, plan.taps<float>(), orderOfProducts<T>(plan.size, channels),
                          SumRounding::of(plan.rounding));
        });
    }
};

// Windows are written out by the step as it is given, from a first row that is found by the step in whole elements.
// That row is never above the region: the way down from there would end behind the region's last row.
template <class T> Image<const T> asWrittenOutFrom(int firstRow, Image<const T> src) {
    // Say a step of 101 bytes on 16s counts as 100 in whole elements: row 3 is then found at byte
    // 300. Going back up by 3 * 101 gives a start at byte -3, from which the step as given leads
    // to 300 for row 3 and to 401 for row 4.
    const T* const first = inWholeElements<C1>(src).line(firstRow);
    return {Image<const T>{first, src.step}.line(-firstRow), src.step};
}

template <class Layout, class T>
void filterPieces(Image<const T> src, Image<T> dst, OvkSize2D roi, OvkBorderKind border, const T* value,
                  const KernelPlan& plan, uint8_t* buffer) {
    const OvkSize2D kernel = plan.size;
    const Margins margins = centred(kernel);
    const Convolution<T> convolution{plan, Layout::channels};
    // The pixels around the region are in the caller's image here, so no windows are written out
    // and the buffer stays unused.
    if (kindOf(border) == ovkBorderInMemory)
        return convolution(firstWindow<Layout>(inWholeElements<C1>(src), margins), dst, roi);

    // Counted by the same function as in the size query. If the two came apart, windows could run
    // past the memory that callers were told to bring.
    const Workspace memory(buffer, bytesForWindows(kernel, roi, Layout::channels * sizeof(T)));
    const auto filterInBuffer = [&](OvkRect2D piece) {
        // The topmost source row that the piece's windows reach, kept inside the region: with a
        // top margin of 2, a piece at row 10 starts from row 8, and one at row 0 from row 0.
        const int firstRow = std::max(piece.y - margins.top, 0);
        const ExtendedSource source(Layout{}, asWrittenOutFrom(firstRow, src), roi, border, value);
        filterWrittenOut(source, margins, dst.from(piece.x * Layout::channels, piece.y), piece, memory, convolution);
    };
    // The conditions on step, division and overlap rule out cases in which cutting shows. With an
    // uneven step each piece finds its own first row. Rows of dst can overlap because filter asks
    // for a step of just roi.width elements whatever the channels, and then the piece written last
    // wins.
    const bool isOnePiece = kernel.height > 1 && areaOf(roi) * Layout::channels <= smallRegion &&
                            src.step % int(sizeof(T)) == 0 && !showsCut<T>(plan, Layout::channels, roi) &&
                            !rowsOverlap(dst, std::ptrdiff_t{roi.width} * Layout::channels);
    // Top and bottom margins take kernel.height - 1 rows together. A kernel 5 high needs 4, so a
    // region of 3 rows can't be cut into bands.
    if (isOnePiece || roi.height < kernel.height - 1) return filterInBuffer({0, 0, roi.width, roi.height});

    // A region wider than the kernel leaves an interior of at least 2 columns. Otherwise the bands
    // take the full width, and the middle goes through the buffer as well, since its windows stick
    // out at the sides.
    const bool hasSides = roi.width > kernel.width;
    const Bands bands = cutIntoBands(roi, hasSides ? margins : Margins{0, margins.top, 0, margins.bottom});
    for (const OvkRect2D band : bands.around) filterInBuffer(band);
    if (!hasSides) filterInBuffer(bands.interior);
    else if (bands.interior.height > 0)
        convolution(inWholeElements<C1>(src), dst.from(margins.left * Layout::channels, margins.top),
                    sizeOf(bands.interior));
}

template <class Layout, class T>
OvkResult filter(Image<const T> src, Image<T> dst, OvkSize2D roi, OvkBorderKind border, const T* value,
                 const OvkFilterBorderPlan* spec, uint8_t* buffer) {
    if (const OvkResult error = checkWithAnyStep(roi, src.data, dst.data, value, spec, buffer)) return error;
    if (src.step < 1 || dst.step / int(sizeof(T)) < roi.width) return ovkErrStep;
    const OvkBorderKind kind = kindOf(border);
    if (kind != ovkBorderConstant && kind != ovkBorderReplicate && kind != ovkBorderInMemory) return ovkErrBorderType;
    // The boundary is looked for again from the address given, so a plan moved to memory of
    // another alignment would not be found.
    const KernelPlan& plan = *planIn<KernelPlan>(spec);
    if (plan.hasIntegerTaps && plan.dataType != typeWithIntegerTaps<T>) return ovkErrObjectMismatch;
    // filterPieces gets a pointer into this object, which therefore has to live until that call
    // returns.
    const BorderValue<T> constant(border, value, colours<Layout>);
    // From here on dst steps in whole elements, while src keeps its step as given because
    // asWrittenOutFrom needs both.
    filterPieces<Layout>(src, inWholeElements<C1>(dst), roi, border, constant.channel, plan, buffer);
    return ovkOk;
}

}  // namespace
}  // namespace ovk

using namespace ovk;

OvkResult q3_ovkiFilterBorderGetSize(OvkSize2D kernelSize, OvkSize2D roiSize, OvkDataTypeCode dataType,
                                     OvkDataTypeCode kernelType, int numChannels, int* pSpecSize, int* pBufferSize) {
    if (isEmpty(kernelSize) || isEmpty(roiSize)) return ovkErrSize;
    if (bytesOf(dataType) == 0 || (kernelType != ovkType16s && kernelType != ovkType32f)) return ovkErrDataType;
    if (const OvkResult error = checkChannels(numChannels)) return error;
    if (anyNull(pSpecSize, pBufferSize)) return ovkErrNullPointer;

    if (makesFloatsOfIntegerTaps(dataType, numChannels)) kernelType = ovkType32f;
    const Size spare = spareWords(areaOf(kernelSize), roiSize.width, dataType, kernelType, numChannels) * 4;
    const Size buffer =
        bytesForWindows(kernelSize, roiSize, numChannels * bytesOf(dataType)) + roundUp(spare, boundary);
    if (!buffer.fits()) return ovkErrSize;
    if (const OvkResult error = planSize(kernelSize, kernelType).report(pSpecSize)) return error;
    return buffer.report(pBufferSize);
}

OvkResult q3_ovkiFilterBorderInit_16s(const int16_t* pKernel, OvkSize2D kernelSize, int divisor,
                                      OvkDataTypeCode dataType, int numChannels, OvkRounding roundMode,
                                      OvkFilterBorderPlan* pSpec) {
    const bool takesType = bytesOf(dataType) != 0 && dataType != ovkType32f;
    if (const OvkResult error = checkInitialiser(pKernel, kernelSize, takesType, numChannels, roundMode, pSpec))
        return error;
    if (divisor == 0) return ovkErrZeroDivisor;

    // Assigning the whole struct also resets the fields left out here, so memory that held an
    // integer plan before doesn't keep its flag or divisor.
    KernelPlan& plan = *planIn<KernelPlan>(pSpec) = {kernelSize, roundMode, dataType};
    if (makesFloatsOfIntegerTaps(dataType, numChannels)) {
        const auto divided = [reciprocal = 1.0 / divisor](int16_t tap) { return float(tap * reciprocal); };
        std::transform(pKernel, pKernel + areaOf(kernelSize), plan.tapMemory<float>(), divided);
        return ovkOk;
    }
    std::copy_n(pKernel, areaOf(kernelSize), plan.tapMemory<int16_t>());
    plan.hasIntegerTaps = true;
    const Taps<int16_t> taps = plan.taps<int16_t>();
    plan.allowsQuickScaling = dataType == ovkType8u ? areCommon(taps) : areCommonAndLight(taps);
    plan.divisor = divisor;
    return ovkOk;
}

OvkResult q3_ovkiFilterBorderInit_32f(const float* pKernel, OvkSize2D kernelSize, OvkDataTypeCode dataType,
                                      int numChannels, OvkRounding roundMode, OvkFilterBorderPlan* pSpec) {
    if (const OvkResult error =
            checkInitialiser(pKernel, kernelSize, bytesOf(dataType) != 0, numChannels, roundMode, pSpec))
        return error;
    KernelPlan& plan = *planIn<KernelPlan>(pSpec) = {kernelSize, roundMode, dataType};
    std::copy_n(pKernel, areaOf(kernelSize), plan.tapMemory<float>());
    return ovkOk;
}

#define FILTER(name, T, L)                                                                                    \
    OvkResult name(const T* pSrc, int srcStep, T* pDst, int dstStep, OvkSize2D roiSize, OvkBorderKind border, \
                   const T* pBorderValue, const OvkFilterBorderPlan* pSpec, uint8_t* pBuffer) {               \
        return filter<L, T>({pSrc, srcStep}, {pDst, dstStep}, roiSize, border, pBorderValue, pSpec, pBuffer); \
    }

FILTER(q3_ovkiFilterBorder_8u_C1R, uint8_t, C1)
FILTER(q3_ovkiFilterBorder_8u_C3R, uint8_t, C3)
FILTER(q3_ovkiFilterBorder_8u_C4R, uint8_t, C4)
FILTER(q3_ovkiFilterBorder_16u_C1R, uint16_t, C1)
FILTER(q3_ovkiFilterBorder_16u_C3R, uint16_t, C3)
FILTER(q3_ovkiFilterBorder_16u_C4R, uint16_t, C4)
FILTER(q3_ovkiFilterBorder_16s_C1R, int16_t, C1)
FILTER(q3_ovkiFilterBorder_16s_C3R, int16_t, C3)
FILTER(q3_ovkiFilterBorder_16s_C4R, int16_t, C4)
FILTER(q3_ovkiFilterBorder_32f_C1R, float, C1)
FILTER(q3_ovkiFilterBorder_32f_C3R, float, C3)
FILTER(q3_ovkiFilterBorder_32f_C4R, float, C4)
