// What the plans for 4:2:0 and 4:2:2 frames share: their checks, which know of the pixels that share a U and a V.
#pragma once

#include "resize/plans/tables.h"

namespace ovk::resizing {

struct VideoFormat {
    PlanId id;
    OvkSize2D cell;  // the pixels with one U and one V

    bool isTooSmall(OvkSize2D size) const { return size.width < cell.width || size.height < cell.height; }
    bool isOdd(OvkSize2D size) const { return size.width % cell.width || size.height % cell.height; }
    OvkSize2D trimmed(OvkSize2D size) const { return {size.width & -cell.width, size.height & -cell.height}; }

    OvkResult checkSize(OvkSize2D size) const { return checkSizes(size, size); }
    OvkResult checkSizes(OvkSize2D srcSize, OvkSize2D dstSize) const {
        if (hasZero(srcSize) || hasZero(dstSize)) return ovkWarnNothingToDo;
        return isTooSmall(srcSize) || isTooSmall(dstSize) ? ovkErrSize : ovkOk;
    }
    // What is returned when the work is done.
    OvkResult statusFor(OvkSize2D srcSize, OvkSize2D dstSize) const {
        return isOdd(srcSize) || isOdd(dstSize) ? ovkWarnSizeAdjusted : ovkOk;
    }
    OvkResult statusFor(const ResizePlan& plan, OvkSize2D tile) const {
        return isOdd(tile) ? ovkWarnSizeAdjusted : plan.statusFor(tile);
    }

    // The checks of the size query, up to whether the format has the method.
    OvkResult checkRequest(OvkSize2D srcSize, OvkSize2D dstSize, OvkInterpolation method, int antialiasing,
                           bool hasMethod) const {
        if (const OvkResult status = checkSizes(srcSize, dstSize)) return status;
        if (!isPlannedMethod(method)) return ovkErrInterpolation;
        return antialiasing != 0 || !hasMethod ? ovkErrNotSupported : ovkOk;
    }

    OvkResult checkBufferQuery(const OvkResizePlan* pSpec, OvkSize2D tile, const int* pBufSize) const {
        if (anyNull(pSpec, pBufSize)) return ovkErrNullPointer;
        if (hasZero(tile)) return ovkWarnNothingToDo;
        return planAt(pSpec).id != id ? ovkErrObjectMismatch : checkSize(tile);
    }

    OvkResult checkOffset(const ResizePlan& plan, OvkPoint2D at) const {
        if (plan.id != id) return ovkErrObjectMismatch;
        if (!plan.holds(at)) return ovkErrOutOfRange;
        return isOdd({at.x, at.y}) ? ovkErrOddOffset : ovkOk;
    }

    template <class... P>
    OvkResult checkTile(OvkPoint2D at, OvkSize2D tile, OvkInterpolation method, OvkBorderKind border,
                        const OvkResizePlan* pSpec, const P*... p) const {
        if (const OvkResult status = checkSize(tile)) return status;
        if (anyNull(pSpec, p...)) return ovkErrNullPointer;
        if (const OvkResult error = checkOffset(planAt(pSpec), at)) return error;
        if (planAt(pSpec).method != method) return ovkErrObjectMismatch;
        if (!isBorderWord(border)) return ovkErrBorderType;
        return border == ovkBorderReplicate || border == ovkBorderInMemory ? ovkOk : ovkErrNotSupported;
    }

    // The source pixel at which the caller's pointer stands for a tile.
    OvkPoint2D srcOffset(const ResizePlan& plan, OvkPoint2D at) const {
        const OvkPoint2D first = plan.srcOffset(at);
        return {first.x & -cell.width, first.y & -cell.height};
    }
    OvkResult getSrcOffset(const OvkResizePlan* pSpec, OvkPoint2D at, OvkPoint2D* pSrcOffset) const {
        if (anyNull(pSpec, pSrcOffset)) return ovkErrNullPointer;
        if (const OvkResult error = checkOffset(planAt(pSpec), at)) return error;
        *pSrcOffset = srcOffset(planAt(pSpec), at);
        return ovkOk;
    }
};

inline constexpr VideoFormat yuv420{PlanId::yuv420, {2, 2}}, yuv422{PlanId::yuv422, {2, 1}};

// Only the sides beyond which a tap lies have a border.
inline OvkBorderSize borderOfTaps(const ResizePlan& plan, uint32_t width, uint32_t height) {
    const int taps = 2 * plan.halfWidth;
    const Range x = axisOfTile<float>(plan.x, taps, 0, plan.x.dstLength).inside();
    const Range y = axisOfTile<float>(plan.y, taps, 0, plan.y.dstLength).inside();
    return {x.begin > 0 ? width : 0, y.begin > 0 ? height : 0, x.end < plan.x.dstLength ? width : 0,
            y.end < plan.y.dstLength ? height : 0};
}

// A direction of half the length, for U and V. It has the same ratio, and so its tables are the first half of these.
inline PlannedAxis halved(PlannedAxis axis) {
    axis.srcLength /= 2, axis.dstLength /= 2;
    return axis;
}

}  // namespace ovk::resizing
