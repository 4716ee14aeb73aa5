// The area mean through a plan, whole or tile by tile.
#include <q3/resize/super.h>

#include "resize/area/coverage.h"
#include "resize/area/mean.h"

namespace ovk::resizing {
namespace {

// The checks go from the pointer to the sizes and then to the size of the plan, so nothing is
// written to pSpec unless all of them pass.
OvkResult initSuper(OvkSize2D srcSize, OvkSize2D dstSize, OvkResizePlan* pSpec) {
    if (!pSpec) return ovkErrNullPointer;
    if (const OvkResult status = checkPlannedSizes(srcSize, dstSize)) return status;
    if (const OvkResult error = checkSmallestSource(srcSize, dstSize, ovkInterpSuper)) return error;
    const Size size = planSize(PlanId::upTo32Bits, srcSize, dstSize, ovkInterpSuper);
    if (!size.fits()) return ovkErrSize;

    Workspace memory(pSpec, size);
    // The plan's head is taken from the memory first, and the tables of y and x follow it. Both
    // must be built before resizeSuper can use the plan.
    ResizePlan& plan = startPlan(memory, PlanId::upTo32Bits, srcSize, dstSize, ovkInterpSuper, 0);
    buildCoverage(plan.y, memory);
    buildCoverage(plan.x, memory);
    return ovkOk;
}

template <class T>
[[gnu::noinline]] OvkResult resizeSuper(int channels, Image<const T> src, Image<T> dst, OvkPoint2D at, OvkSize2D tile,
                                        const OvkResizePlan* pSpec, const uint8_t* pBuffer) {
    // pBuffer is needed for this check alone; the tables lie in the plan.
    if (const OvkResult status = checkTile(src, dst, at, tile, pSpec, pBuffer, ovkInterpSuper)) return status;
    const ResizePlan& plan = planAt(pSpec);
    // Only the part of the tile that cut leaves is computed, with at as its place in the whole
    // destination.
    AreaMean{plan.x, plan.y, AreaRules::planned, {channels}}.reduce(src, dst, at, plan.cut(at, tile));
    // Equal lengths in both directions report plain success. Otherwise the status is asked for the
    // tile as the caller gave it, not as it was cut.
    const bool isCopy = plan.x.srcLength == plan.x.dstLength && plan.y.srcLength == plan.y.dstLength;
    return isCopy ? ovkOk : plan.statusFor(tile);
}

}  // namespace
}  // namespace ovk::resizing

using namespace ovk;
using namespace ovk::resizing;

// The channels stay a run-time argument, so there is one instance of resizeSuper for each pixel
// type.
#define SUPER(name, T, channels)                                                                               \
    OvkResult name(const T* pSrc, int srcStep, T* pDst, int dstStep, OvkPoint2D dstOffset, OvkSize2D dstSize,  \
                   const OvkResizePlan* pSpec, uint8_t* pBuffer) {                                             \
        return resizeSuper<T>(channels, {pSrc, srcStep}, {pDst, dstStep}, dstOffset, dstSize, pSpec, pBuffer); \
    }
// No type enters here: all the functions made from this build the same plan for the same sizes.
#define INIT(name)                                                               \
    OvkResult name(OvkSize2D srcSize, OvkSize2D dstSize, OvkResizePlan* pSpec) { \
        return initSuper(srcSize, dstSize, pSpec);                               \
    }

INIT(q3_ovkiResizeSuperInit_8u)
INIT(q3_ovkiResizeSuperInit_16u)
INIT(q3_ovkiResizeSuperInit_16s)
INIT(q3_ovkiResizeSuperInit_32f)

SUPER(q3_ovkiResizeSuper_8u_C1R, uint8_t, 1)
SUPER(q3_ovkiResizeSuper_8u_C3R, uint8_t, 3)
SUPER(q3_ovkiResizeSuper_8u_C4R, uint8_t, 4)
SUPER(q3_ovkiResizeSuper_16u_C1R, uint16_t, 1)
SUPER(q3_ovkiResizeSuper_16u_C3R, uint16_t, 3)
SUPER(q3_ovkiResizeSuper_16u_C4R, uint16_t, 4)
SUPER(q3_ovkiResizeSuper_16s_C1R, int16_t, 1)
SUPER(q3_ovkiResizeSuper_16s_C3R, int16_t, 3)
SUPER(q3_ovkiResizeSuper_16s_C4R, int16_t, 4)
SUPER(q3_ovkiResizeSuper_32f_C1R, float, 1)
SUPER(q3_ovkiResizeSuper_32f_C3R, float, 3)
SUPER(q3_ovkiResizeSuper_32f_C4R, float, 4)
