// Resizes a region of a 4:2:2 frame to a given size, with the tables in the caller's buffer.
//   separable/gather.h  the nearest sample
//   video/pairs.h       linear, cubic and Lanczos interpolation
#include <q3/resize/ycbcr422.h>

#include "frame/arguments.h"
#include "resize/plans/plan.h"
#include "resize/video/pairs.h"

namespace ovk::resizing {
namespace {

// 0 for a method that is not offered.
int tapsOf(OvkInterpolation method) {
    // The count also picks the path through bufferSize and tableAxis. Both cubics share 4 taps and
    // differ only in their weights.
    if (method == ovkInterpCubic || method == ovkInterpCubicB0C05) return 4;
    if (method == ovkInterpLanczos) return 6;
    return method == ovkInterpLinear ? 2 : method == ovkInterpNearest ? 1 : 0;
}

// Covers three tables: the pairs, the Y of a row, and the rows. Only the destination and the taps
// matter, so the query and the resize arrive at the same number. For 10 by 10 and the nearest
// sample it is (16 + 16 + 16) * 4 + 64 = 256.
Size bufferSize(OvkSize2D dstSize, int taps) {
    const int pairs = dstSize.width / 2, width = 2 * pairs;
    const Size table = (roundUp(pairs, 16) + roundUp(width, 16) + roundUp(dstSize.height, 16)) * 4;
    if (taps == 1) return table + 64;
    if (taps == 2) return table * 2 + tapsRoom(width, 2) * 4 + padded(width) * 8 + 64;
    return table * 2 + tapsRoom(width, taps) * 8 + tapsRoom(width, taps / 2) * 12 + tapsRoom(dstSize.height, taps) * 4 +
           64;
}

// One direction of the Y, of the pairs or of the rows.
struct Direction {
    int count;     // in the destination
    double ratio;  // source samples to one of them
    int origin;    // of the region
    // Of the whole source, not of the region: taps may read pixels around the region.
    int srcLength;
};

Axis tableAxis(Workspace& memory, Direction d, OvkInterpolation method) {
    const int taps = tapsOf(method);
    if (taps == 1) {
        int32_t* const index = memory.take<int32_t>(d.count);
        tableNearest(index, d.count, INT_MAX, [=](int i) { return (i + 0.5) * d.ratio; });
        // The cut matters when an odd width is enlarged. From 3 pixels to 4 the ratio is 0.75, so
        // the second pair lies at 1.5 * 0.75 = 1.125, but the source has one whole pair, and the
        // index becomes 0.
        for (int i = 0; i < d.count; ++i) index[i] = std::min(d.origin + index[i], d.srcLength - 1);
        return {index, nullptr, d.count, taps, 0, d.srcLength - 1};
    }
    // Measured between sample centres, hence the - 0.5. With ratio 2 and origin 10, element 0 lies
    // at 10.5, halfway between samples 10 and 11.
    const auto position = [=](int i) { return (i + 0.5) * d.ratio + (d.origin - 0.5); };
    if (taps == 2) return weightedAxis<float>(memory, d.count, taps, d.srcLength, position, linearWeight<float>);
    return weightedAxis<float>(memory, d.count, taps, d.srcLength, position, filterOf<float>(method));
}

// The five rectangles cover each pair once; the corners belong to the top and bottom. For 10 by 8
// pairs with a rim of one, they hold 10 + 6 + 48 + 6 + 10 = 80.
template <int taps> void convolve(const PairResampling& job) {
    const Range columns = pairsInside(*job.luma, job.x), rows = job.y.inside(), whole{0, job.x.count};
    const auto rim = convolvePairs<taps, InPairs, InPairs, HalvesAway<double>, true>;
    rim(job, whole, {0, rows.begin});
    rim(job, {0, columns.begin}, rows);
    convolvePairs<taps, InPairs, InPairs, ByMode, false>(job, columns, rows);
    rim(job, {columns.end, whole.end}, rows);
    rim(job, whole, {rows.end, job.y.count});
}

void resizeRegion(Image<const uint8_t> src, OvkSize2D srcSize, OvkRect2D roi, Image<uint8_t> dst, OvkSize2D dstSize,
                  OvkInterpolation method, Workspace memory) {
    const int pairs = dstSize.width / 2, firstPair = roi.x / 2;
    // Only for the nearest sample do odd widths count in full.
    const bool isNearest = method == ovkInterpNearest;
    // From 7 pixels to 4 this is 1.75 for the nearest sample, and 3 / 2 = 1.5 otherwise. One ratio
    // serves the Y and the pairs, since both lengths halve.
    const double ratio = isNearest ? double(roi.width) / dstSize.width : double(roi.width / 2) / pairs;
    const int srcWidth = isNearest ? srcSize.width : srcSize.width & ~1;
    // Starts at the first Y of a pair, so that Y and chroma stay aligned: a region at x = 5 begins
    // at Y 4 and pair 2.
    const Axis luma = tableAxis(memory, {2 * pairs, ratio, 2 * firstPair, srcWidth}, method);
    const Axis chroma = tableAxis(memory, {pairs, ratio, firstPair, srcWidth / 2}, method);
    const Axis y =
        tableAxis(memory, {dstSize.height, double(roi.height) / dstSize.height, roi.y, srcSize.height}, method);

    const PairResampling job = pairResampling(src, dst, luma, chroma, y);
    if (isNearest) resampleNearest(job);
    else if (method == ovkInterpLinear) resampleLinearPairs<HalvesAway<double>>(job, pairsInside(luma, chroma));
    else if (method == ovkInterpLanczos) convolve<6>(job);
    else convolve<4>(job);
}

// A width of at least 2 leaves at least one pair, so the ratio in resizeRegion never divides by 0.
OvkResult checkRegionAndMethod(OvkRect2D srcRoi, OvkSize2D dstSize, OvkInterpolation method) {
    if (srcRoi.width < 2 || dstSize.width < 2 || srcRoi.height < 1 || dstSize.height < 1) return ovkErrSize;
    return tapsOf(method) ? ovkOk : ovkErrInterpolation;
}

}  // namespace
}  // namespace ovk::resizing

using namespace ovk;
using namespace ovk::resizing;

OvkResult q3_ovkiResizeYCbCr422GetBufSize(OvkRect2D srcRoi, OvkSize2D dstSize, OvkInterpolation interpolation,
                                          int* pBufferSize) {
    if (const OvkResult error = checkRegionAndMethod(srcRoi, dstSize, interpolation)) return error;
    if (!pBufferSize) return ovkErrNullPointer;
    if (const OvkResult error = bufferSize(dstSize, tapsOf(interpolation)).report(pBufferSize)) return error;
    return (srcRoi.x | srcRoi.width | dstSize.width) & 1 ? ovkWarnOddSizeTrimmed : ovkOk;
}

OvkResult q3_ovkiResizeYCbCr422_8u_C2R(const uint8_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi,
                                       uint8_t* pDst, int dstStep, OvkSize2D dstSize, OvkInterpolation interpolation,
                                       uint8_t* pBuffer) {
    if (anyNull(pSrc, pDst, pBuffer)) return ovkErrNullPointer;
    if (srcSize.width < 2 || srcSize.height < 1) return ovkErrSize;
    if (const OvkResult error = checkRegionAndMethod(srcRoi, dstSize, interpolation)) return error;
    // The ratio comes from what is left after the cut, so that part fills the whole destination.
    const OvkRect2D roi = cutToImage(srcRoi, srcSize);
    if (isEmpty(sizeOf(roi))) return ovkWarnSrcRoiOutside;
    const Size size = bufferSize(dstSize, tapsOf(interpolation));
    if (!size.fits()) return ovkErrSize;
    resizeRegion({pSrc, srcStep}, srcSize, roi, {pDst, dstStep}, dstSize, interpolation, {pBuffer, size});
    // Judges the cut region and the source width too, so the status can differ from the query's.
    return (roi.x | roi.width | srcSize.width | dstSize.width) & 1 ? ovkWarnOddSizeTrimmed : ovkOk;
}
