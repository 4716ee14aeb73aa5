// Resizes of 4:2:0 frames with a plan: a plane of one channel and one of two, on the same tables.
//   area/mean.h        the area mean
//   separable/zones.h  Lanczos
#include <q3/resize/yuv420plan.h>

#include "resize/area/coverage.h"
#include "resize/area/mean.h"
#include "resize/separable/zones.h"
#include "resize/video/plan.h"

namespace ovk::resizing {
namespace {

// Resizes the Y plane and the interleaved UV plane of a 4:2:0 frame tile by tile, by the area mean
// or by Lanczos with 2 or 3 lobes. A caller asks for the size of the plan, has it written by an
// Init call, asks for the size of the buffer, and then passes the finished plan with each tile.
// The plan describes the axes of the Y plane; PlaneTile only reads it, and halves its axes for the
// UV plane. Sizes are trimmed before they are used, while the status returned at the end is that
// of the untrimmed ones.
constexpr int smallestPerLobe = 4;  // so that the plane of U and V has as many pixels as there are taps

// The size query and writePlan both compute the size here, so the block a caller allocates and the
// workspace laid over it agree. It does not depend on the number of lobes, which the query is not
// told.
Size planSize420(OvkSize2D srcSize, OvkSize2D dstSize, OvkInterpolation method) {
    const OvkSize2D from = yuv420.trimmed(srcSize), to = yuv420.trimmed(dstSize);
    const Size tables = planSize(PlanId::upTo32Bits, from, to, method) - planHeaderSize;
    return tables + (method == ovkInterpSuper ? paddedSides(to) * 4 : 0) + 64;
}

OvkResult checkSource(OvkSize2D srcSize, OvkSize2D dstSize, OvkInterpolation method, int lobes) {
    if (method == ovkInterpSuper) return checkSmallestSource(srcSize, dstSize, method);
    // With 3 lobes the shorter side needs 12 pixels: halved for U and V that leaves 6, one for
    // each of the 6 taps. With 2 lobes it is 8 pixels, 4 and 4.
    return std::min(srcSize.width, srcSize.height) < smallestPerLobe * lobes ? ovkErrSize : ovkOk;
}

OvkResult writePlan(OvkSize2D srcSize, OvkSize2D dstSize, OvkInterpolation method, unsigned lobes,
                    OvkResizePlan* pSpec) {
    if (!pSpec) return ovkErrNullPointer;
    if (const OvkResult status = yuv420.checkSizes(srcSize, dstSize)) return status;
    // This has to precede checkSource, which multiplies the lobes as a signed int and would
    // overflow on a huge count. The area mean passes 0 lobes and skips the test.
    if (method == ovkInterpLanczos && lobes != 2 && lobes != 3) return ovkErrNotSupported;
    if (const OvkResult error = checkSource(srcSize, dstSize, method, lobes)) return error;
    const Size size = planSize420(srcSize, dstSize, method);
    // Up to here nothing has been written to pSpec, so a refused request leaves the caller's block
    // as it was.
    if (!size.fits()) return ovkErrSize;

    Workspace memory(pSpec, size);
    ResizePlan& plan = startPlan(memory, yuv420.id, yuv420.trimmed(srcSize), yuv420.trimmed(dstSize), method, lobes);
    for (PlannedAxis* axis : {&plan.y, &plan.x}) {
        if (method == ovkInterpSuper) buildCoverage(*axis, memory);
        else
            planWeights<float>(memory, *axis, 2 * lobes,
                               lobes == 2 ? plannedLanczosWeights<2> : plannedLanczosWeights<3>);
    }
    if (method == ovkInterpLanczos) plan.border = borderOfTaps(plan, lobes, lobes);
    // The status of the sizes comes last because it does not stop the work: the plan is complete
    // whatever it says.
    return yuv420.statusFor(srcSize, dstSize);
}

Size bufferSize(const ResizePlan& plan, OvkSize2D tile) {
    if (plan.method != ovkInterpSuper) return (tapsRoom(tile.width, 2 * plan.halfWidth) + paddedSides(tile)) * 4 + 64;
    // Counts the whole periods in the width and adds up to 2 for a remainder, since a part of a
    // period can straddle a boundary. With a dstPeriod of 4, a width of 9 gives 2 + 1 and a width
    // of 10 gives 2 + 2. The next line multiplies in 64 bits and caps the product at the length of
    // the source.
    const int64_t periods = tile.width / plan.x.dstPeriod + std::min(tile.width % plan.x.dstPeriod, 2);
    const Size sums = padded(std::min<int64_t>(periods * plan.x.srcPeriod, plan.x.srcLength)) * 2;
    return ((sums + plan.y.areaTaps()) * 4 + 8) * plan.y.dstPeriod + 64;
}

// One plane of a tile. The plane of U and V has two channels, and half of every length and offset.
template <int channels> struct PlaneTile {
    // A reference, so the caller's plan has to outlive the tile.
    const ResizePlan& plan;
    PlannedAxis x, y;
    Image<const uint8_t> src;  // at the pixel (0, 0)
    Image<uint8_t> dst;
    // Counted in pixels of this plane, like size: for U and V both are half of what the caller
    // passed.
    OvkPoint2D at;
    OvkSize2D size;

    // The caller's source pointer is taken to stand at the source pixel that belongs to the tile's
    // offset. It is moved back to the start of the plane because the axes count from there; dst
    // stays at the first pixel of the tile.
    PlaneTile(const ResizePlan& plan, Image<const uint8_t> from, Image<uint8_t> to, OvkPoint2D offset, OvkSize2D tile)
        : plan(plan), x(channels == 1 ? plan.x : halved(plan.x)), y(channels == 1 ? plan.y : halved(plan.y)), dst(to) {
        const OvkPoint2D origin = yuv420.srcOffset(plan, offset);
        const OvkSize2D cut = yuv420.trimmed(plan.cut(offset, tile));
        // Across, the offset is not halved for U and V, as half the pixels times two bytes is the
        // same distance. An origin of (10, 6) moves the UV pointer back by 10 bytes, which are 5
        // pairs, and by 3 rows.
        src = from.from(-origin.x, -origin.y / channels);
        at = {offset.x / channels, offset.y / channels};
        size = {cut.width / channels, cut.height / channels};
    }

    void reduce() const {
        // The plan's own srcOffset serves both planes, since halving source and destination alike
        // keeps their ratio. The source is moved forward again from the start of the plane to the
        // first pixel this tile needs.
        const OvkPoint2D first = plan.srcOffset(at);
        AreaMean{x, y, AreaRules::planned, {channels}}.reduce(src.from(first.x * channels, first.y), dst, at, size);
    }

    template <int taps> void convolve(OvkBorderSize inMemory) const {
        const Resampling<uint8_t> job{src,
                                      dst,
                                      axisOfTile<float>(x, taps, at.x, size.width, inMemory.left, inMemory.right),
                                      axisOfTile<float>(y, taps, at.y, size.height, inMemory.top, inMemory.bottom),
                                      {channels}};
        resampleZones<taps>(job, plannedZones<uint8_t, taps, channels>(), job.x.inside());
    }
    // Turns the run-time width into a compile-time number of taps. The last branch relies on a
    // half width of 3, as writePlan accepts no other number of lobes than 2 and 3.
    void convolve(OvkBorderKind border) const {
        // With any other kind of border the four margins are 0, so the axes are told of no pixels
        // beyond the image.
        const OvkBorderSize inMemory = border == ovkBorderInMemory ? plan.border : OvkBorderSize{};
        if (plan.halfWidth == 2) convolve<4>(inMemory);
        else convolve<6>(inMemory);
    }
};

}  // namespace
}  // namespace ovk::resizing

using namespace ovk;
using namespace ovk::resizing;

OvkResult q3_ovkiResizeYUV420GetSize(OvkSize2D srcSize, OvkSize2D dstSize, OvkInterpolation interpolation,
                                     int antialiasing, int* pSpecSize, int* pInitBufSize) {
    if (anyNull(pSpecSize, pInitBufSize)) return ovkErrNullPointer;
    const bool isLanczos = interpolation == ovkInterpLanczos, hasMethod = isLanczos || interpolation == ovkInterpSuper;
    if (const OvkResult status = yuv420.checkRequest(srcSize, dstSize, interpolation, antialiasing, hasMethod))
        return status;
    // The number of lobes is not known yet, so the smaller one is tested. A source 10 pixels wide
    // passes here and is still refused by the Init call when that asks for 3 lobes, which need 12.
    if (const OvkResult error = checkSource(srcSize, dstSize, interpolation, 2)) return error;
    if (const OvkResult error = planSize420(srcSize, dstSize, interpolation).report(pSpecSize)) return error;
    ((isLanczos ? paddedSides(yuv420.trimmed(dstSize)) * 4 : 0) + 64).report(pInitBufSize);  // less than the plan
    return yuv420.statusFor(srcSize, dstSize);
}

OvkResult q3_ovkiResizeYUV420LanczosInit(OvkSize2D srcSize, OvkSize2D dstSize, unsigned int numLobes,
                                         OvkResizePlan* pSpec, uint8_t* pInitBuf) {
    return pInitBuf ? writePlan(srcSize, dstSize, ovkInterpLanczos, numLobes, pSpec) : ovkErrNullPointer;
}

OvkResult q3_ovkiResizeYUV420SuperInit(OvkSize2D srcSize, OvkSize2D dstSize, OvkResizePlan* pSpec) {
    return writePlan(srcSize, dstSize, ovkInterpSuper, 0, pSpec);
}

OvkResult q3_ovkiResizeYUV420GetBufferSize(const OvkResizePlan* pSpec, OvkSize2D dstSize, int* pBufSize) {
    if (const OvkResult status = yuv420.checkBufferQuery(pSpec, dstSize, pBufSize)) return status;
    const ResizePlan& plan = planAt(pSpec);
    // convolve has code for these two half widths alone, so a plan with another gets no buffer
    // size.
    if (plan.method != ovkInterpSuper && plan.halfWidth != 2 && plan.halfWidth != 3) return ovkErrNotSupported;
    // The tile is cut to the planned destination first, so a larger dstSize does not enlarge the
    // buffer.
    if (const OvkResult error = bufferSize(plan, plan.cut({0, 0}, yuv420.trimmed(dstSize))).report(pBufSize))
        return error;
    return yuv420.statusFor(plan, dstSize);
}

OvkResult q3_ovkiResizeYUV420GetBorderSize(const OvkResizePlan* pSpec, OvkBorderSize* pBorderSize) {
    return getBorderSize(yuv420.id, pSpec, pBorderSize);
}

OvkResult q3_ovkiResizeYUV420GetSrcOffset(const OvkResizePlan* pSpec, OvkPoint2D dstOffset, OvkPoint2D* pSrcOffset) {
    return yuv420.getSrcOffset(pSpec, dstOffset, pSrcOffset);
}

OvkResult q3_ovkiResizeYUV420Lanczos_8u_P2R(const uint8_t* pSrcY, int srcYStep, const uint8_t* pSrcUV, int srcUVStep,
                                            uint8_t* pDstY, int dstYStep, uint8_t* pDstUV, int dstUVStep,
                                            OvkPoint2D dstOffset, OvkSize2D dstSize, OvkBorderKind border,
                                            const uint8_t*, const OvkResizePlan* pSpec, uint8_t* pBuffer) {
    if (const OvkResult status = yuv420.checkTile(dstOffset, dstSize, ovkInterpLanczos, border, pSpec, pSrcY, pSrcUV,
                                                  pDstY, pDstUV, pBuffer))
        return status;
    const ResizePlan& plan = planAt(pSpec);
    // The planes are resized one after the other and share nothing but the plan, so their order
    // does not matter.
    PlaneTile<1>(plan, {pSrcY, srcYStep}, {pDstY, dstYStep}, dstOffset, dstSize).convolve(border);
    PlaneTile<2>(plan, {pSrcUV, srcUVStep}, {pDstUV, dstUVStep}, dstOffset, dstSize).convolve(border);
    return yuv420.statusFor(plan, dstSize);
}

OvkResult q3_ovkiResizeYUV420Super_8u_P2R(const uint8_t* pSrcY, int srcYStep, const uint8_t* pSrcUV, int srcUVStep,
                                          uint8_t* pDstY, int dstYStep, uint8_t* pDstUV, int dstUVStep,
                                          OvkPoint2D dstOffset, OvkSize2D dstSize, const OvkResizePlan* pSpec,
                                          uint8_t* pBuffer) {
    // The area mean has no border argument; replicate is passed because checkTile asks for a kind.
    if (const OvkResult status = yuv420.checkTile(dstOffset, dstSize, ovkInterpSuper, ovkBorderReplicate, pSpec, pSrcY,
                                                  pSrcUV, pDstY, pDstUV, pBuffer))
        return status;
    const ResizePlan& plan = planAt(pSpec);
    PlaneTile<1>(plan, {pSrcY, srcYStep}, {pDstY, dstYStep}, dstOffset, dstSize).reduce();
    PlaneTile<2>(plan, {pSrcUV, srcUVStep}, {pDstUV, dstUVStep}, dstOffset, dstSize).reduce();
    return yuv420.statusFor(plan, dstSize);
}
