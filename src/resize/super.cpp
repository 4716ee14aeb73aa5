// The area mean through a plan, whole or tile by tile.
#include <q3/resize/super.h>

#include "resize/area/coverage.h"
#include "resize/area/mean.h"

namespace ovk {
namespace {

OvkResult initSuper(OvkSize2D srcSize, OvkSize2D dstSize, OvkResizePlan* pSpec) {
    if (!pSpec) return ovkErrNullPointer;
    if (const OvkResult status = checkPlannedSizes(srcSize, dstSize)) return status;
    if (const OvkResult error = checkSmallestSource(srcSize, dstSize, ovkInterpSuper)) return error;
    const Size size = planSize(PlanId::upTo32Bits, srcSize, dstSize, ovkInterpSuper);
    if (!size.fits()) return ovkErrSize;

    Workspace memory(pSpec, size);
    ResizePlan& plan = startPlan(memory, PlanId::upTo32Bits, srcSize, dstSize, ovkInterpSuper, 0);
    buildCoverage(plan.y, memory);
    buildCoverage(plan.x, memory);
    return ovkOk;
}

template <class T> [[gnu::noinline]] OvkResult resizeSuper(int channels, Image<const T> src, Image<T> dst,
                                                           OvkPoint2D at, OvkSize2D tile, const OvkResizePlan* pSpec,
                                                           const uint8_t* pBuffer) {
    if (const OvkResult status = checkTile(src, dst, at, tile, pSpec, pBuffer, ovkInterpSuper)) return status;
    const ResizePlan& plan = planAt(pSpec);
    AreaMean{plan.x, plan.y, AreaRules::planned, channels}.reduce(src, dst, at, plan.cut(at, tile));
    const bool isCopy = plan.x.srcLength == plan.x.dstLength && plan.y.srcLength == plan.y.dstLength;
    return isCopy ? ovkOk : plan.statusFor(tile);
}

}  // namespace
}  // namespace ovk

using namespace ovk;

#define SUPER(name, T, channels)                                                                               \
    OvkResult name(const T* pSrc, int srcStep, T* pDst, int dstStep, OvkPoint2D dstOffset, OvkSize2D dstSize,  \
                   const OvkResizePlan* pSpec, uint8_t* pBuffer) {                                             \
        return resizeSuper<T>(channels, {pSrc, srcStep}, {pDst, dstStep}, dstOffset, dstSize, pSpec, pBuffer); \
    }
#define EXPORTS(type, T)                                                                                  \
    OvkResult q3_ovkiResizeSuperInit_##type(OvkSize2D srcSize, OvkSize2D dstSize, OvkResizePlan* pSpec) { \
        return initSuper(srcSize, dstSize, pSpec);                                                        \
    }                                                                                                     \
    SUPER(q3_ovkiResizeSuper_##type##_C1R, T, 1)                                                          \
    SUPER(q3_ovkiResizeSuper_##type##_C3R, T, 3)                                                          \
    SUPER(q3_ovkiResizeSuper_##type##_C4R, T, 4)

EXPORTS(8u, uint8_t)
EXPORTS(16u, uint16_t)
EXPORTS(16s, int16_t)
EXPORTS(32f, float)
