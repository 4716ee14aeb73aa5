// Resizes of 4:2:2 frames with a plan.
//   separable/gather.h  the nearest sample
//   video/pairs.h       linear interpolation
#include <q3/resize/yuv422plan.h>

#include "resize/video/pairs.h"
#include "resize/video/plan.h"

namespace ovk::resizing {
namespace {

// Resizes interleaved 4:2:2 frames tile by tile with a plan, by the nearest sample or linearly.
// writePlan checks a request and fills the plan; resizeTile then combines it with the position of
// a tile into three axes, for Y, for the pairs of U and V and for the rows, and hands them to the
// resampler. The pairs have no table of their own in the plan: their axis is derived from that of
// Y by halving. A plan is not changed by the tiles, so it can be written once and used for many.
Size planSize422(OvkSize2D dstSize, OvkInterpolation method) {
    const Size entries = paddedSides(dstSize) + padded(dstSize.width) / 2;
    // An entry takes 4 bytes for the nearest sample; the linear method gets 4 more, the size of
    // one float weight.
    return entries * (method == ovkInterpLinear ? 8 : 4) + planHeaderSize;
}

OvkResult checkSource(OvkSize2D srcSize, OvkInterpolation method) {
    // Linear interpolation reads two samples each way. A width of 4 pixels is the least that
    // leaves two pairs of U and V, and two rows are needed down. The nearest sample has no such
    // minimum.
    return method == ovkInterpLinear && (srcSize.width < 4 || srcSize.height < 2) ? ovkErrSize : ovkOk;
}

OvkResult writePlan(OvkSize2D srcSize, OvkSize2D dstSize, OvkInterpolation method, OvkResizePlan* pSpec) {
    if (!pSpec) return ovkErrNullPointer;
    if (const OvkResult status = yuv422.checkSizes(srcSize, dstSize)) return status;
    if (const OvkResult error = checkSource(srcSize, method)) return error;
    const Size size = planSize422(dstSize, method);
    // The size is tested before the workspace is laid over pSpec, so a plan too large to describe
    // is refused with nothing written.
    if (!size.fits()) return ovkErrSize;

    Workspace memory(pSpec, size);
    const bool isLinear = method == ovkInterpLinear;
    // The last argument is the half width: 1 for the two linear taps, 0 for a single sample.
    ResizePlan& plan = startPlan(memory, yuv422.id, srcSize, dstSize, method, isLinear ? 1 : 0);
    for (PlannedAxis* axis : {&plan.y, &plan.x}) {
        if (isLinear) planWeights<float>(memory, *axis, 2, linearWeight<float>);
        else planNearest(memory, *axis);
    }
    // Only linear plans need this, since the nearest sample has no taps that reach past the image.
    // resizeTile uses the border when the caller says that the surrounding pixels are in memory.
    if (isLinear) plan.border = borderOfTaps(plan, 2, 1);
    return yuv422.statusFor(srcSize, dstSize);
}

Size bufferSize(OvkInterpolation method, OvkSize2D tile) {
    const Size tables = (paddedSides(tile) + padded(tile.width / 2)) * 4;
    // An entry for a pair takes 8 bytes, 4 for each of U and V, and one for Y takes 4. Only the
    // linear method adds these rows to the total.
    const Size rows = tapsRoom(tile.width / 2, 2) * 8 + tapsRoom(tile.width, 2) * 4;
    return tables + (method == ovkInterpLinear ? rows : 0) + 64;
}

// The pairs of a tile that lie between the sides of the whole destination's rim.
Range insideOfTile(const ResizePlan& plan, int firstPair, int pairs) {
    const PlannedAxis chroma = halved(plan.x);
    // Found for the whole destination and not for the tile, so that a pair is treated alike
    // however the image is divided into tiles.
    const Range whole = pairsInside(axisOfTile<float>(plan.x, 2, 0, plan.x.dstLength),
                                    axisOfTile<float>(chroma, 2, 0, chroma.dstLength));
    // Shifts the range to the tile's own count and clamps it. If pairs 1 to 98 are inside, the
    // range is {1, 99}; a tile of 20 pairs from pair 90 gets {0, 9}, and a tile of one pair from
    // pair 99 gets the empty {0, 0}.
    return {std::clamp(whole.begin - firstPair, 0, pairs), std::clamp(whole.end - firstPair, 0, pairs)};
}

// Both public resizing calls end here. The method the caller names goes to checkTile together with
// the plan, and is then used for the number of taps and the choice of resampler.
OvkResult resizeTile(OvkInterpolation method, Image<const uint8_t> src, Image<uint8_t> dst, OvkPoint2D at,
                     OvkSize2D tile, OvkBorderKind border, const OvkResizePlan* pSpec, const uint8_t* pBuffer) {
    if (const OvkResult status = yuv422.checkTile(at, tile, method, border, pSpec, src.data, dst.data, pBuffer))
        return status;
    const ResizePlan& plan = planAt(pSpec);
    const OvkPoint2D origin = yuv422.srcOffset(plan, at);
    // Cut to the planned destination before trimming, so that a tile at the right edge of an odd
    // width loses its single last column.
    const OvkSize2D size = yuv422.trimmed(plan.cut(at, tile));
    const int taps = method == ovkInterpLinear ? 2 : 1, pairs = size.width / 2;
    if (pairs == 0) return yuv422.statusFor(plan, tile);  // only the last column of an odd width

    // The margins stay 0 unless the caller vouches for pixels around the image. Without them the
    // axes must keep to the image itself.
    const OvkBorderSize inMemory = border == ovkBorderInMemory ? plan.border : OvkBorderSize{};
    const Axis luma = axisOfTile<float>(plan.x, taps, at.x, size.width, inMemory.left, inMemory.right);
    const Axis chroma = axisOfTile<float>(halved(plan.x), taps, at.x / 2, pairs, inMemory.left, inMemory.right);
    const Axis y = axisOfTile<float>(plan.y, taps, at.y, size.height, inMemory.top, inMemory.bottom);
    // The tables count from the start of the image, so the source pointer goes back there; dst
    // stays at the tile. A pixel takes 2 bytes, so an origin of (100, 20) means 200 bytes and 20
    // rows. The cast makes the product wide enough for any int.
    const PairResampling job = pairResampling(src.from(-2 * std::ptrdiff_t{origin.x}, -origin.y), dst, luma, chroma, y);
    // With the border in memory, the neighbours of each pair can be read and the whole tile counts
    // as inside. Otherwise only the pairs that insideOfTile finds do.
    if (method == ovkInterpNearest) resampleNearest(job);
    else if (border == ovkBorderInMemory) resampleLinearPairs<ByMode>(job, {0, pairs});
    else resampleLinearPairs<ByMode>(job, insideOfTile(plan, at.x / 2, pairs));
    return yuv422.statusFor(plan, tile);
}

}  // namespace
}  // namespace ovk::resizing

using namespace ovk;
using namespace ovk::resizing;

OvkResult q3_ovkiResizeYUV422GetSize(OvkSize2D srcSize, OvkSize2D dstSize, OvkInterpolation interpolation,
                                     int antialiasing, int* pSpecSize, int* pInitBufSize) {
    if (anyNull(pSpecSize, pInitBufSize)) return ovkErrNullPointer;
    const bool hasMethod = interpolation == ovkInterpNearest || interpolation == ovkInterpLinear;
    if (const OvkResult status = yuv422.checkRequest(srcSize, dstSize, interpolation, antialiasing, hasMethod))
        return status;
    // The same test as in writePlan, so a source too small for linear interpolation is refused
    // before the caller allocates a plan.
    if (const OvkResult error = checkSource(srcSize, interpolation)) return error;
    if (const OvkResult error = planSize422(dstSize, interpolation).report(pSpecSize)) return error;
    *pInitBufSize = 64;
    return yuv422.statusFor(srcSize, dstSize);
}

OvkResult q3_ovkiResizeYUV422NearestInit(OvkSize2D srcSize, OvkSize2D dstSize, OvkResizePlan* pSpec) {
    return writePlan(srcSize, dstSize, ovkInterpNearest, pSpec);
}

OvkResult q3_ovkiResizeYUV422LinearInit(OvkSize2D srcSize, OvkSize2D dstSize, OvkResizePlan* pSpec) {
    return writePlan(srcSize, dstSize, ovkInterpLinear, pSpec);
}

OvkResult q3_ovkiResizeYUV422GetBufSize(const OvkResizePlan* pSpec, OvkSize2D dstSize, int* pBufSize) {
    if (const OvkResult status = yuv422.checkBufferQuery(pSpec, dstSize, pBufSize)) return status;
    // The method is read from the plan, and decides whether the rows of linear interpolation are
    // counted.
    if (const OvkResult error = bufferSize(planAt(pSpec).method, dstSize).report(pBufSize)) return error;
    return yuv422.statusFor(planAt(pSpec), dstSize);
}

OvkResult q3_ovkiResizeYUV422GetBorderSize(const OvkResizePlan* pSpec, OvkBorderSize* pBorderSize) {
    return getBorderSize(yuv422.id, pSpec, pBorderSize);
}

OvkResult q3_ovkiResizeYUV422GetSrcOffset(const OvkResizePlan* pSpec, OvkPoint2D dstOffset, OvkPoint2D* pSrcOffset) {
    return yuv422.getSrcOffset(pSpec, dstOffset, pSrcOffset);
}

OvkResult q3_ovkiResizeYUV422Nearest_8u_C2R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep,
                                            OvkPoint2D dstOffset, OvkSize2D dstSize, const OvkResizePlan* pSpec,
                                            uint8_t* pBuffer) {
    // The nearest sample takes no border from the caller. Replicate satisfies checkTile's
    // parameter and leaves the margins at 0.
    return resizeTile(ovkInterpNearest, {pSrc, srcStep}, {pDst, dstStep}, dstOffset, dstSize, ovkBorderReplicate, pSpec,
                      pBuffer);
}

OvkResult q3_ovkiResizeYUV422Linear_8u_C2R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep,
                                           OvkPoint2D dstOffset, OvkSize2D dstSize, OvkBorderKind border,
                                           const uint8_t*, const OvkResizePlan* pSpec, uint8_t* pBuffer) {
    return resizeTile(ovkInterpLinear, {pSrc, srcStep}, {pDst, dstStep}, dstOffset, dstSize, border, pSpec, pBuffer);
}
