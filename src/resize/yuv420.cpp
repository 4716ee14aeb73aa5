// Resizes of 4:2:0 frames in one call. The tables lie in the caller's buffer, and serve both planes.
//   area/mean.h        the area mean, and equal sizes
//   separable/zones.h  Lanczos
#include <q3/resize/yuv420.h>

#include "resize/area/coverage.h"
#include "resize/area/mean.h"
#include "resize/separable/zones.h"
#include "resize/video/plan.h"

namespace ovk::resizing {
namespace {

// Takes the lengths of the Y plane only, because U and V reuse its tables. Past the first line the
// method is Lanczos, the only other one that checkSizesAndMethod lets through, which is why 6 taps
// are fixed here.
Size bufferSize(const PlannedAxis& x, const PlannedAxis& y, OvkInterpolation method) {
    if (method == ovkInterpSuper) return oneCallAreaSize(x, y, 2);
    const Size tables = paddedSides({x.dstLength, y.dstLength}) + roundUp(x.dstLength, 16) + roundUp(y.dstLength, 16);
    return (tables + tapsRoom(x.dstLength, 6) * 2 + tapsRoom(y.dstLength, 6)) * 4 + 64;
}

// With at least 2 by 2 pixels, both lengths of a plane are still at least 1 after trimming and
// halving: 3 becomes 2, then 1.
OvkResult checkSizesAndMethod(OvkSize2D srcSize, OvkSize2D dstSize, OvkInterpolation method) {
    if (yuv420.isTooSmall(srcSize) || yuv420.isTooSmall(dstSize)) return ovkErrSize;
    return method == ovkInterpSuper || method == ovkInterpLanczos ? ovkOk : ovkErrInterpolation;
}

OvkResult checkReduction(OvkSize2D srcSize, OvkSize2D dstSize, OvkInterpolation method) {
    return method == ovkInterpSuper ? checkSmallestSource(srcSize, dstSize, method) : ovkOk;
}

// An odd size is no error: 5 by 4 is handled as 4 by 4, and the warning tells the caller that a
// column was left out.
OvkResult success(OvkSize2D srcSize, OvkSize2D dstSize) {
    return yuv420.isOdd(srcSize) || yuv420.isOdd(dstSize) ? ovkWarnOddSizeTrimmed : ovkOk;
}

// The axes must already hold the tables that match `byArea`: those of buildCoverage for the area
// mean, those of planWeights for Lanczos.
template <int channels>
void resizePlane(Image<const uint8_t> src, Image<uint8_t> dst, const PlannedAxis& x, const PlannedAxis& y,
                 bool byArea) {
    if (byArea)
        return AreaMean{x, y, AreaRules::oneCall, {channels}}.reduce(src, dst, {0, 0}, {x.dstLength, y.dstLength});
    const Resampling<uint8_t> job{
        src, dst, axisOfTile<float>(x, 6, 0, x.dstLength), axisOfTile<float>(y, 6, 0, y.dstLength), {channels}};
    Zones<uint8_t> zones = squarePixelZones<uint8_t, 6, channels>();
    // Only the inside gets this row filter for the interleaved U and V; the other zones keep
    // theirs.
    if constexpr (channels == 2) zones.inside.row = filterRows<float, 6, 2, EvenAndOdd>;
    resampleZones<6>(job, zones, job.x.inside());
}

}  // namespace
}  // namespace ovk::resizing

using namespace ovk;
using namespace ovk::resizing;

OvkResult q3_ovkiResizeYUV420GetBufSize(OvkSize2D srcSize, OvkSize2D dstSize, OvkInterpolation interpolation,
                                        int* pBufSize) {
    if (const OvkResult error = checkSizesAndMethod(srcSize, dstSize, interpolation)) return error;
    if (!pBufSize) return ovkErrNullPointer;
    const OvkSize2D from = yuv420.trimmed(srcSize), to = yuv420.trimmed(dstSize);
    if (const OvkResult error = checkReduction(from, to, interpolation)) return error;
    // These axes carry just their lengths, which is all that the size depends on; no table has
    // been built yet.
    const Size size = bufferSize({from.width, to.width}, {from.height, to.height}, interpolation);
    if (const OvkResult error = size.report(pBufSize)) return error;
    return success(srcSize, dstSize);
}

OvkResult q3_ovkiResizeYUV420_8u_P2R(const uint8_t* pSrcY, int srcYStep, const uint8_t* pSrcUV, int srcUVStep,
                                     OvkSize2D srcSize, uint8_t* pDstY, int dstYStep, uint8_t* pDstUV, int dstUVStep,
                                     OvkSize2D dstSize, OvkInterpolation interpolation, uint8_t* pBuffer) {
    if (anyNull(pSrcY, pSrcUV, pDstY, pDstUV)) return ovkErrNullPointer;
    if (const OvkResult error = checkSizesAndMethod(srcSize, dstSize, interpolation)) return error;
    if (const OvkResult error = checkReduction(srcSize, dstSize, interpolation)) return error;
    // Comes after the sizes and the method, so a call that is wrong in those gets their error even
    // without a buffer.
    if (!pBuffer) return ovkErrNullPointer;
    const OvkSize2D from = yuv420.trimmed(srcSize), to = yuv420.trimmed(dstSize);
    PlannedAxis x(from.width, to.width), y(from.height, to.height);
    const Size size = bufferSize(x, y, interpolation);
    if (!size.fits()) return ovkErrSize;

    // For equal sizes the area mean is a copy.
    const bool byArea = interpolation == ovkInterpSuper || (from.width == to.width && from.height == to.height);
    const auto lanczos = [](double fraction, float* weights) { lanczosWeights(float(fraction), weights); };
    Workspace memory(pBuffer, size);
    // Both axes draw on the same workspace, one after the other, and keep their tables there until
    // both planes are done.
    for (PlannedAxis* axis : {&x, &y}) {
        if (byArea) buildCoverage(*axis, memory);
        else planWeights<float>(memory, *axis, 6, lanczos);
    }
    resizePlane<1>({pSrcY, srcYStep}, {pDstY, dstYStep}, x, y, byArea);
    // Trimming keeps the ratios equal. From 8 to 6 pixels, U and V go from 4 to 3, again 4/3, and
    // use the first three of six entries. An untrimmed 9 would give 1.5 for the Y but 4/3 here.
    resizePlane<2>({pSrcUV, srcUVStep}, {pDstUV, dstUVStep}, halved(x), halved(y), byArea);
    return success(srcSize, dstSize);
}
