// The median over any rectangle: which engine takes which mask.
//   medians/small.h             lines up to 15, 3 x 7, 5 x 5, and integers up to 7 x 7: a network in registers
//   medians/merging.h           bytes up to about 11 x 11, words up to 17 x 17, 45 x 3 and 35 x 7
//   medians/columnhistograms.h  larger masks of bytes
//   medians/buckets.h           larger masks of all else
//   medians/slidinghistogram.h  long and narrow masks of integers, large ones of words in up to 3 rows or columns, and
//                               bytes where there is no memory
//   medians/floats.h            such masks of floats, and small ones near a NaN or a -0: their ranks go through the
//                               engines for integers
#include <q3/rank/median.h>

#include "frame/arguments.h"
#include "rank/checks.h"
#include "rank/medians/buckets.h"
#include "rank/medians/floats.h"
#include "rank/nans.h"

namespace ovk {
namespace {

// Tells whether there was memory for it.
template <class Engine, class T> bool medianBy(const WindowRegion<T>& region, OvkSize2D mask) {
    const Buffer<typename Engine::Memory> memory(Engine::memoryFor(mask));
    if (memory) Engine(memory, mask).run(region);
    return bool(memory);
}

// Up to 11 x 11, and more for narrow masks: sorting a row costs as much as merging four.
bool mergingBeatsColumns(OvkSize2D mask) { return mask.width * (mask.height + 4) < 200; }

// Bytes need no memory, but are faster with it.
OvkResult largeMedian(const WindowRegion<uint8_t>& region, OvkSize2D mask, uint8_t*) {
    using Columns = ColumnHistograms<uint8_t>;
    using HighColumns = ColumnHistograms<uint16_t>;
    const bool merges = Columns::takes(mask) ? mergingBeatsColumns(mask) : paysToMerge(region, mask);
    if (merges && medianBy<MergingMedian<uint8_t>>(region, mask)) return ovkOk;
    if (Columns::takes(mask) && medianBy<Columns>(region, mask)) return ovkOk;
    if (HighColumns::takes(mask) && medianBy<HighColumns>(region, mask)) return ovkOk;
    int32_t counters[SlidingHistogram<uint8_t>::countersFor(256)];
    SlidingHistogram<uint8_t>(counters, 256).run(region, mask);
    return ovkOk;
}

// Sorting all samples into buckets pays only where several rows and several columns of windows share them.
template <class T> bool medianByBuckets(const WindowRegion<T>& region, OvkSize2D mask) {
    if (region.width() < 4 || region.height < 4) return false;
    return (BucketMedian<T, uint8_t>::takes(mask) && medianBy<BucketMedian<T, uint8_t>>(region, mask)) ||
           (BucketMedian<T, uint16_t>::takes(mask) && medianBy<BucketMedian<T, uint16_t>>(region, mask));
}

template <std::integral T> OvkResult largeMedian(const WindowRegion<T>& region, OvkSize2D mask, uint8_t*) {
    if (paysToMerge(region, mask)) return medianBy<MergingMedian<T>>(region, mask) ? ovkOk : ovkErrNoMemory;
    if (medianByBuckets(region, mask)) return ovkOk;
    const Buffer<int32_t> counters(SlidingHistogram<T>::countersFor(65536));
    if (!counters) return ovkErrNoMemory;
    SlidingHistogram<T>(counters, 65536).run(region, mask);
    return ovkOk;
}

// With these masks a NaN keeps its place among the samples of a window, listed row by row, and the numbers are sorted
// around it.
template <class T> bool sortsAroundNaNs(int channels, OvkSize2D mask) {
    return sizeof(T) == 4 && (channels > 1 || (mask.width == 1 && mask.height < 625));
}

// Memory for one window is all that floats need: with more they are faster.
template <std::floating_point T> OvkResult largeMedian(const WindowRegion<T>& region, OvkSize2D mask, uint8_t* buffer) {
    const auto run = [&](void* memory) {
        const bool aroundNaNs = sortsAroundNaNs<T>(region.layout.channels, mask);
        const bool byBuckets =
            !paysToMerge(region, mask) && !(aroundNaNs && has<NaN>(region, mask)) && medianByBuckets(region, mask);
        if (!byBuckets && !medianOfRanks(region, mask, aroundNaNs))
            selectMedians(region, mask, (AnywhereAligned<T>*)memory, aroundNaNs);
        return ovkOk;
    };
    if (buffer) return run(buffer);
    const int area = mask.width * mask.height;
    if (T small[1024]; area <= (int)std::size(small)) return run(small);
    const Buffer<T> large(area);
    return large ? run(large) : ovkErrNoMemory;
}

template <std::integral T>
OvkResult smallMedian(MedianFilter<T> network, const WindowRegion<T>& region, OvkSize2D, uint8_t*) {
    network(region);
    return ovkOk;
}
template <std::floating_point T>
OvkResult smallMedian(MedianFilter<T> network, const WindowRegion<T>& region, OvkSize2D mask, uint8_t* buffer) {
    const MedianFilter<T> forNaNs = networkForNaNs<T>(mask);
    if (forNaNs == network) return network(region), ovkOk;
    const auto nearNaNs = [=](const WindowRegion<T>& piece) {
        if (forNaNs) forNaNs(piece);
        return forNaNs || largeMedian(piece, mask, buffer) == ovkOk;
    };
    return filterInPieces(region, mask, network, nearNaNs) ? ovkOk : ovkErrNoMemory;
}

template <class T> OvkResult medianOfRegion(const WindowRegion<T>& region, OvkSize2D mask, uint8_t* buffer) {
    const Size area = Size(mask.width) * mask.height;
    if (!area.fits()) return ovkErrNoMemory;
    if (area.value() == 1) return region.copyFirstOfWindows(), ovkOk;
    if (const auto network = networkFor<T>(mask)) return smallMedian<T>(network, region, mask, buffer);
    return largeMedian(region, mask, buffer);
}

template <class Layout, class T>
OvkResult median(Image<const T> src, Image<T> dst, OvkSize2D roi, OvkSize2D mask, OvkPoint2D anchor, uint8_t* buffer) {
    if (std::is_same_v<T, double> && !buffer) return ovkErrNullPointer;
    if (const OvkResult error = checkRectangle(src, dst, roi, isOdd(mask), mask, anchor)) return error;
    if constexpr (std::is_floating_point_v<T>) {
        const int64_t rowBytes = (int64_t{roi.width} + mask.width - 1) * Layout::channels * sizeof(T);
        if (Layout::channels > 1 && src.step < rowBytes) return ovkErrStep;
        src = inWholeElements<C1>(src), dst = inWholeElements<C1>(dst);
    }
    return medianOfRegion(windowRegion<Layout>(src, Margins::ofMask(mask, anchor), dst, roi), mask, buffer);
}

OvkResult reportBufferSize(OvkSize2D roi, OvkSize2D mask, int channels, int perSample, int more, int* pSize) {
    if (const OvkResult error = checkWithAnyStep(roi, pSize)) return error;
    if (!isOdd(mask)) return ovkErrMaskSize;
    if (!isChannelCount(channels)) return ovkErrChannelCount;
    return (Size(mask.width) * mask.height * perSample + more).report(pSize);
}

}  // namespace
}  // namespace ovk

using namespace ovk;

#define MEDIAN(name, T, L)                                                                                  \
    OvkResult name(const T* pSrc, int srcStep, T* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, \
                   OvkPoint2D anchor) {                                                                     \
        return median<L, T>({pSrc, srcStep}, {pDst, dstStep}, roiSize, maskSize, anchor, nullptr);          \
    }
#define WITH_BUFFER(name, T, L)                                                                             \
    OvkResult name(const T* pSrc, int srcStep, T* pDst, int dstStep, OvkSize2D roiSize, OvkSize2D maskSize, \
                   OvkPoint2D anchor, uint8_t* pBuffer) {                                                   \
        return median<L, T>({pSrc, srcStep}, {pDst, dstStep}, roiSize, maskSize, anchor, pBuffer);          \
    }
#define QUERY(name, bytesPerSample, moreBytes)                                                           \
    OvkResult name(OvkSize2D roiSize, OvkSize2D maskSize, int numChannels, int* pBufferSize) {           \
        return reportBufferSize(roiSize, maskSize, numChannels, bytesPerSample, moreBytes, pBufferSize); \
    }

MEDIAN(q3_ovkiFilterMedian_8u_C1R, uint8_t, C1)
MEDIAN(q3_ovkiFilterMedian_8u_C3R, uint8_t, C3)
MEDIAN(q3_ovkiFilterMedian_8u_C4R, uint8_t, C4)
MEDIAN(q3_ovkiFilterMedian_8u_AC4R, uint8_t, AC4)
MEDIAN(q3_ovkiFilterMedian_16u_C1R, uint16_t, C1)
MEDIAN(q3_ovkiFilterMedian_16u_C3R, uint16_t, C3)
MEDIAN(q3_ovkiFilterMedian_16u_C4R, uint16_t, C4)
MEDIAN(q3_ovkiFilterMedian_16u_AC4R, uint16_t, AC4)
MEDIAN(q3_ovkiFilterMedian_16s_C1R, int16_t, C1)
MEDIAN(q3_ovkiFilterMedian_16s_C3R, int16_t, C3)
MEDIAN(q3_ovkiFilterMedian_16s_C4R, int16_t, C4)
MEDIAN(q3_ovkiFilterMedian_16s_AC4R, int16_t, AC4)
MEDIAN(q3_ovkiFilterMedian_32f_C1R, float, C1)
WITH_BUFFER(q3_ovkiFilterMedian_32f_C3R, float, C3)
WITH_BUFFER(q3_ovkiFilterMedian_32f_C4R, float, C4)
WITH_BUFFER(q3_ovkiFilterMedian_64f_C1R, double, C1)

QUERY(q3_ovkiFilterMedianGetBufferSize_32f, 4, 0)
QUERY(q3_ovkiFilterMedianGetBufferSize_64f, 136, 200)
