// The plan of a resize, as it lies in the caller's memory, and the checks that its writers and readers share.
#pragma once

#include <ovki/resize/plan.h>

#include <algorithm>
#include <numeric>

#include "frame/image.h"
#include "frame/plan.h"
#include "frame/workspace.h"

namespace ovk::resizing {

// One direction of a resize.
struct PlannedAxis {
    int srcLength, dstLength;
    int srcPeriod, dstPeriod;  // the lengths without their common divisor

    // For nearest, the source pixel of every destination pixel. For the interpolations, the pixel at or before its
    // position, and its weights (separable/axis.h). For the area mean, areaTaps() source pixels and the parts of them
    // that are covered, for every destination pixel of one period.
    int32_t* index = nullptr;
    void* weights = nullptr;

    PlannedAxis(int from, int to) : PlannedAxis(from, to, std::gcd(from, to)) {}

    double ratio() const { return double(srcPeriod) / dstPeriod; }
    // How many source pixels a destination pixel can touch.
    int areaTaps() const { return srcPeriod / dstPeriod + std::min(srcPeriod % dstPeriod, 2); }
    Size areaEntries() const { return Size(dstPeriod) * areaTaps(); }

private:
    PlannedAxis(int from, int to, int divisor)
        : srcLength(from), dstLength(to), srcPeriod(from / divisor), dstPeriod(to / divisor) {}
};

enum class PlanId : uint32_t {
    upTo32Bits = 0x4b617389,
    yuv420 = 0x4b61738a,
    yuv422 = 0x4b61738b,
    doubles = 0x4b61738c
};
template <class T> inline constexpr PlanId planIdOf = sizeof(T) == 8 ? PlanId::doubles : PlanId::upTo32Bits;

// It begins at the first multiple of 64 in the caller's memory, and its tables follow it.
struct ResizePlan {
    PlanId id;
    OvkInterpolation method;
    uint32_t halfWidth;  // taps on either side of a position
    uint32_t reserved;   // 0: callers may know the first eight words
    OvkBorderSize border;
    PlannedAxis y, x;
    bool forBytes = false;  // a linear plan whose fractions are multiples of 2^-14

    bool holds(OvkPoint2D at) const { return at.x >= 0 && at.y >= 0 && at.x < x.dstLength && at.y < y.dstLength; }
    // The part of a tile that lies in the destination, and what a call that has worked on it returns.
    OvkSize2D cut(OvkPoint2D at, OvkSize2D tile) const {
        return {std::min(tile.width, x.dstLength - at.x), std::min(tile.height, y.dstLength - at.y)};
    }
    OvkResult statusFor(OvkSize2D tile) const {
        return tile.width > x.dstLength || tile.height > y.dstLength ? ovkWarnSizeAdjusted : ovkOk;
    }
    // The source pixel at which the caller's pointer stands for a tile.
    OvkPoint2D srcOffset(OvkPoint2D at) const;
};

inline const ResizePlan& planAt(const OvkResizePlan* pSpec) { return *planIn<const ResizePlan>(pSpec); }

// The terms of which the size queries are made.
constexpr int planHeaderSize = 256;
inline Size padded(Size count) { return roundUp(count, 32); }
inline Size paddedSides(OvkSize2D size) { return padded(size.width) + padded(size.height); }

// Room for `taps` numbers to a pixel, with some to spare.
inline Size tapsRoom(int length, int taps) { return padded(Size(length) * taps) + 32 * (taps - 1); }

// The bytes that the size query reports for a plan.
Size planSize(PlanId id, OvkSize2D srcSize, OvkSize2D dstSize, OvkInterpolation method);

// Writes all of a plan but its tables, for which the rest of `memory` is left.
ResizePlan& startPlan(Workspace& memory, PlanId id, OvkSize2D srcSize, OvkSize2D dstSize, OvkInterpolation method,
                      uint32_t halfWidth);

// The query that is the same for every kind of plan.
OvkResult getBorderSize(PlanId id, const OvkResizePlan* pSpec, OvkBorderSize* pBorderSize);

// What a size query knows as a method, even where it has no plan for it.
inline bool isPlannedMethod(OvkInterpolation method) {
    return (method >= 0 && method <= ovkInterpLinear) || method == ovkInterpCubicB0C05 || method == ovkInterpSuper ||
           method == ovkInterpLanczos;
}

inline bool hasZero(OvkSize2D size) { return size.width == 0 || size.height == 0; }

// The checks of the two sizes: first that there are pixels, then that there are enough for the method.
inline OvkResult checkPlannedSizes(OvkSize2D srcSize, OvkSize2D dstSize) {
    if (hasZero(srcSize) || hasZero(dstSize)) return ovkWarnNothingToDo;
    return isEmpty(srcSize) || isEmpty(dstSize) ? ovkErrSize : ovkOk;
}
OvkResult checkSmallestSource(OvkSize2D srcSize, OvkSize2D dstSize, OvkInterpolation method);

// What every call on a tile checks first.
template <class T>
OvkResult checkTile(Image<const T> src, Image<T> dst, OvkPoint2D at, OvkSize2D tile, const OvkResizePlan* pSpec,
                    const void* pBuffer, OvkInterpolation method) {
    if (anyNull(src.data, dst.data, pSpec, pBuffer)) return ovkErrNullPointer;
    if (hasZero(tile)) return ovkWarnNothingToDo;
    const ResizePlan& plan = planAt(pSpec);
    if (plan.id != planIdOf<T>) return ovkErrObjectMismatch;
    if (isEmpty(tile)) return ovkErrSize;
    if ((src.step | dst.step) % (int)sizeof(T)) return ovkErrStep;
    if (!plan.holds(at)) return ovkErrOutOfRange;
    return plan.method == method ? ovkOk : ovkErrObjectMismatch;
}

}  // namespace ovk::resizing
