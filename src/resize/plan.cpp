// The sizes of a resize's plan and buffer, and what a plan tells about a tile.
#include "resize/plans/plan.h"
#include "frame/arguments.h"
#include "frame/rounding.h"
#include "simd/vec.h"

#include <q3/resize/plan.h>

#include <new>

namespace ovk::resizing {
namespace {

// The bytes of one weight. Plans for 8-bit and 16-bit pixels hold 4-byte weights too, as planIdOf
// tells only 8-byte types apart.
int realSize(PlanId id) { return id == PlanId::doubles ? 8 : 4; }

// Counts weights, not bytes, for both directions together; planSize multiplies by realSize. Linear
// needs one for each destination pixel, that of the second tap.
Size weightCount(PlanId id, OvkSize2D dstSize, OvkInterpolation method) {
    if (method == ovkInterpNearest) return 0;
    if (method == ovkInterpLinear) return paddedSides(dstSize);
    if (method != ovkInterpLanczos) return tapsRoom(dstSize.width, 4) + tapsRoom(dstSize.height, 4);
    if (id == PlanId::doubles) return tapsRoom(dstSize.width, 6) + tapsRoom(dstSize.height, 6);
    // This differs from tapsRoom(length, 6) only where the length is a multiple of 16: 16 gives
    // 288 here and 256 there, while 10 gives 224 in both.
    return (Size(dstSize.width) * 6 + 193) / 32 * 32 + (Size(dstSize.height) * 6 + 193) / 32 * 32;
}

OvkResult getSize(PlanId id, OvkSize2D srcSize, OvkSize2D dstSize, OvkInterpolation method, int antialiasing,
                  int* pSpecSize, int* pInitBufSize) {
    if (anyNull(pSpecSize, pInitBufSize)) return ovkErrNullPointer;
    // A zero size ends the query with a warning, and neither result is written.
    if (const OvkResult status = checkPlannedSizes(srcSize, dstSize)) return status;
    if (!isPlannedMethod(method)) return ovkErrInterpolation;
    // Method 0 is known to isPlannedMethod, so it is reported as not supported rather than as an
    // unknown interpolation.
    if (antialiasing != 0 || method == 0) return ovkErrNotSupported;
    if (const OvkResult error = checkSmallestSource(srcSize, dstSize, method)) return error;

    if (const OvkResult error = planSize(id, srcSize, dstSize, method).report(pSpecSize)) return error;
    // Only these two need room that grows with the destination: 100 x 50 pixels with 4-byte
    // weights take (128 + 64) * 4 + 64 = 832 bytes. The others get 64.
    const bool hasKernel = method == ovkInterpCubicB0C05 || method == ovkInterpLanczos;
    return ((hasKernel ? paddedSides(dstSize) * realSize(id) : 0) + 64).report(pInitBufSize);  // less than the plan
}

// The source columns under `width` pixels, for each row of a vertical period. From 300 x 300 to
// 200 x 200 the periods are 3 and 2, so a width of 50 touches 50 * 3 / 2 + 3 = 78 columns, padded
// to 96. With three channels that makes ((288 + 2) * 4 + 8) * 2 + 32 = 2368 bytes.
Size areaBufferSize(const ResizePlan& plan, int width, int channels) {
    const float columns = float(plan.x.srcPeriod) * float(width) / float(plan.x.dstPeriod) + 3;
    // The estimate can exceed an int before it is limited to the source, hence the 64 bits.
    const Size sums = padded(std::min<int64_t>(int64_t(columns), plan.x.srcLength)) * channels;
    return ((sums + plan.y.areaTaps()) * 4 + 8) * plan.y.dstPeriod + 32;
}

OvkResult getBufferSize(PlanId id, const OvkResizePlan* pSpec, OvkSize2D tile, unsigned channels, int* pBufSize) {
    if (anyNull(pSpec, pBufSize)) return ovkErrNullPointer;
    // Answered before the plan is read, so a zero tile gets the warning even with a plan of
    // another id.
    if (hasZero(tile)) return ovkWarnNothingToDo;
    const ResizePlan& plan = planAt(pSpec);
    if (plan.id != id) return ovkErrObjectMismatch;
    if (!isChannelCount(channels)) return ovkErrChannelCount;
    if (isEmpty(tile)) return ovkErrSize;
    if (plan.method == 0 || (plan.method == ovkInterpLanczos && plan.halfWidth != 2 && plan.halfWidth != 3))
        return ovkErrNotSupported;

    // The query is not told where the tile will lie. At the origin the least is cut off, so the
    // buffer suffices for any other place.
    const OvkSize2D size = plan.cut({0, 0}, tile);
    // Without a halfWidth there are no such rows. With 2, a width of 100 and three channels of 4
    // bytes it is (416 + 96) * 3 * 4 = 6144.
    const Size rows = plan.halfWidth ? tapsRoom(size.width, 2 * plan.halfWidth) * channels * realSize(id) : 0;
    const Size bytes =
        plan.method == ovkInterpSuper ? areaBufferSize(plan, size.width, channels) : rows + paddedSides(size) * 4;
    if (const OvkResult error = (bytes + 64).report(pBufSize)) return error;
    // Takes the uncut tile, so a caller can get the warning together with a valid size.
    return plan.statusFor(tile);
}

// The source pixel under one of the taps of destination pixel i, in a plan for the area mean.
int areaTap(const PlannedAxis& axis, int i, int tap) {
    // The table covers one period, and whole periods are added. With periods 3 and 2, pixel 5 is
    // entry 1 of the table, moved by 6.
    return i / axis.dstPeriod * axis.srcPeriod + axis.index[i % axis.dstPeriod * axis.areaTaps() + tap];
}
int firstSource(const PlannedAxis& axis, OvkInterpolation method, int i) {
    // For the interpolations this is the scaled coordinate cut to an integer, not the first tap:
    // at a ratio of 1.5, pixel 3 gives 4.
    return method == ovkInterpSuper ? areaTap(axis, i, 0) : int(i * axis.ratio());
}
int lastSource(const PlannedAxis& axis, OvkInterpolation method, int i) {
    if (method != ovkInterpSuper) return axis.index[i];
    // areaTaps() is the most that a pixel can touch, and the last of a period may touch fewer.
    // With periods 5 and 3 there are three taps, but the last pixel covers only source pixels 3
    // and 4; this gives 4.
    if ((i + 1) % axis.dstPeriod == 0) return (i + 1) / axis.dstPeriod * axis.srcPeriod - 1;
    return areaTap(axis, i, axis.areaTaps() - 1);
}

OvkResult getSrcOffset(PlanId id, const OvkResizePlan* pSpec, OvkPoint2D at, OvkPoint2D* pSrcOffset) {
    if (anyNull(pSpec, pSrcOffset)) return ovkErrNullPointer;
    const ResizePlan& plan = planAt(pSpec);
    if (plan.id != id) return ovkErrObjectMismatch;
    if (!plan.holds(at)) return ovkErrOutOfRange;
    *pSrcOffset = plan.srcOffset(at);
    return ovkOk;
}

OvkResult getSrcRoi(PlanId id, const OvkResizePlan* pSpec, OvkPoint2D at, OvkSize2D tile, OvkPoint2D* pSrcOffset,
                    OvkSize2D* pSrcSize) {
    if (const OvkResult error = checkWithAnyStep(tile, pSpec, pSrcOffset, pSrcSize)) return error;
    // Also checks the id and that `at` lies in the destination, on which the cut below relies. The
    // offset it writes is subtracted below.
    if (const OvkResult error = getSrcOffset(id, pSpec, at, pSrcOffset)) return error;
    const ResizePlan& plan = planAt(pSpec);
    const OvkSize2D size = plan.cut(at, tile);
    *pSrcSize = {lastSource(plan.x, plan.method, at.x + size.width - 1) - pSrcOffset->x + 1,
                 lastSource(plan.y, plan.method, at.y + size.height - 1) - pSrcOffset->y + 1};
    // Compares the tile with the whole destination: 20 columns at 90 of 100 are cut to 10, yet the
    // result is ovkOk.
    return plan.statusFor(tile);
}

// Two sums tell it sooner than the processor's control register, which a tile of a few pixels would notice.
bool roundsToNearest() {
    // The trifle is far below half a unit in the last place of 1, so to nearest both results are
    // 1. Any directed mode moves just one of them to a neighbour of 1.
    const double one = asWritten(1.0), trifle = 0x1p-60;
    return one + trifle == one - trifle;
}

}  // namespace

// A call has to find the place that its query told, whatever the rounding mode of either.
[[gnu::noinline]] OvkPoint2D ResizePlan::srcOffset(OvkPoint2D at) const {
    // Truncation makes the last bit matter: at a ratio of 1 / 3, pixel 3 gives 1 to nearest but 0
    // when rounding towards zero. The inner call finds the mode set, so it goes no deeper.
    if (!roundsToNearest()) {
        const RoundingMode mode(RoundingMode::nearestEven);
        return srcOffset(at);
    }
    return {firstSource(x, method, at.x), firstSource(y, method, at.y)};
}

Size planSize(PlanId id, OvkSize2D srcSize, OvkSize2D dstSize, OvkInterpolation method) {
    const int header = id == PlanId::doubles ? 240 : planHeaderSize;
    if (method != ovkInterpSuper)
        return paddedSides(dstSize) * 4 + weightCount(id, dstSize, method) * realSize(id) + header;
    // The area mean stores one period only: from 300 to 200 that is 2 pixels of 2 taps, not 200
    // pixels.
    const Size x = PlannedAxis(srcSize.width, dstSize.width).areaEntries();
    const Size y = PlannedAxis(srcSize.height, dstSize.height).areaEntries();
    return (x + y) * 4 + (padded(x) + padded(y)) * realSize(id) + header;
}

ResizePlan& startPlan(Workspace& memory, PlanId id, OvkSize2D srcSize, OvkSize2D dstSize, OvkInterpolation method,
                      uint32_t halfWidth) {
    // The smaller header of planSize is 240 bytes, which must hold the plan and up to 63 bytes
    // before its boundary.
    static_assert(sizeof(ResizePlan) <= 128, "the reported sizes have no more room");
    const OvkBorderSize border{halfWidth, halfWidth, halfWidth, halfWidth};
    const PlannedAxis y(srcSize.height, dstSize.height), x(srcSize.width, dstSize.width);
    // The values follow the order of the fields, in which y precedes x; swapped, they would still
    // compile.
    return *new (memory.take<ResizePlan>(1, planBoundary)) ResizePlan{id, method, halfWidth, 0, border, y, x};
}

OvkResult getBorderSize(PlanId id, const OvkResizePlan* pSpec, OvkBorderSize* pBorderSize) {
    if (anyNull(pSpec, pBorderSize)) return ovkErrNullPointer;
    if (planAt(pSpec).id != id) return ovkErrObjectMismatch;
    *pBorderSize = planAt(pSpec).border;
    return ovkOk;
}

OvkResult checkSmallestSource(OvkSize2D srcSize, OvkSize2D dstSize, OvkInterpolation method) {
    // Lanczos asks for 4 pixels even with six taps.
    const int taps = method == ovkInterpNearest ? 1 : method == ovkInterpLinear ? 2 : 4;
    // The area mean only shrinks or keeps a size, so its source must be at least as large as the
    // destination.
    const OvkSize2D smallest = method == ovkInterpSuper ? dstSize : OvkSize2D{taps, taps};
    return srcSize.width < smallest.width || srcSize.height < smallest.height ? ovkErrSize : ovkOk;
}

}  // namespace ovk::resizing

using namespace ovk;
using namespace ovk::resizing;

#define SIZE(name, T)                                                                                        \
    OvkResult name(OvkSize2D srcSize, OvkSize2D dstSize, OvkInterpolation interpolation, int antialiasing,   \
                   int* pSpecSize, int* pInitBufSize) {                                                      \
        return getSize(planIdOf<T>, srcSize, dstSize, interpolation, antialiasing, pSpecSize, pInitBufSize); \
    }
#define BUFFER_SIZE(name, T)                                                                                 \
    OvkResult name(const OvkResizePlan* pSpec, OvkSize2D dstSize, unsigned int numChannels, int* pBufSize) { \
        return getBufferSize(planIdOf<T>, pSpec, dstSize, numChannels, pBufSize);                            \
    }
#define BORDER_SIZE(name, T)                                                 \
    OvkResult name(const OvkResizePlan* pSpec, OvkBorderSize* pBorderSize) { \
        return getBorderSize(planIdOf<T>, pSpec, pBorderSize);               \
    }
#define SRC_OFFSET(name, T)                                                                    \
    OvkResult name(const OvkResizePlan* pSpec, OvkPoint2D dstOffset, OvkPoint2D* pSrcOffset) { \
        return getSrcOffset(planIdOf<T>, pSpec, dstOffset, pSrcOffset);                        \
    }
#define SRC_ROI(name, T)                                                                            \
    OvkResult name(const OvkResizePlan* pSpec, OvkPoint2D dstRoiOffset, OvkSize2D dstRoiSize,       \
                   OvkPoint2D* pSrcRoiOffset, OvkSize2D* pSrcRoiSize) {                             \
        return getSrcRoi(planIdOf<T>, pSpec, dstRoiOffset, dstRoiSize, pSrcRoiOffset, pSrcRoiSize); \
    }

// The first four types share one id, so their queries accept each other's plans; only the 64f ones
// differ.
SIZE(q3_ovkiResizeGetSize_8u, uint8_t)
SIZE(q3_ovkiResizeGetSize_16u, uint16_t)
SIZE(q3_ovkiResizeGetSize_16s, int16_t)
SIZE(q3_ovkiResizeGetSize_32f, float)
SIZE(q3_ovkiResizeGetSize_64f, double)

BUFFER_SIZE(q3_ovkiResizeGetBufferSize_8u, uint8_t)
BUFFER_SIZE(q3_ovkiResizeGetBufferSize_16u, uint16_t)
BUFFER_SIZE(q3_ovkiResizeGetBufferSize_16s, int16_t)
BUFFER_SIZE(q3_ovkiResizeGetBufferSize_32f, float)
BUFFER_SIZE(q3_ovkiResizeGetBufferSize_64f, double)

BORDER_SIZE(q3_ovkiResizeGetBorderSize_8u, uint8_t)
BORDER_SIZE(q3_ovkiResizeGetBorderSize_16u, uint16_t)
BORDER_SIZE(q3_ovkiResizeGetBorderSize_16s, int16_t)
BORDER_SIZE(q3_ovkiResizeGetBorderSize_32f, float)
BORDER_SIZE(q3_ovkiResizeGetBorderSize_64f, double)

SRC_OFFSET(q3_ovkiResizeGetSrcOffset_8u, uint8_t)
SRC_OFFSET(q3_ovkiResizeGetSrcOffset_16u, uint16_t)
SRC_OFFSET(q3_ovkiResizeGetSrcOffset_16s, int16_t)
SRC_OFFSET(q3_ovkiResizeGetSrcOffset_32f, float)
SRC_OFFSET(q3_ovkiResizeGetSrcOffset_64f, double)

SRC_ROI(q3_ovkiResizeGetSrcRoi_8u, uint8_t)
SRC_ROI(q3_ovkiResizeGetSrcRoi_16u, uint16_t)
SRC_ROI(q3_ovkiResizeGetSrcRoi_16s, int16_t)
SRC_ROI(q3_ovkiResizeGetSrcRoi_32f, float)
SRC_ROI(q3_ovkiResizeGetSrcRoi_64f, double)
