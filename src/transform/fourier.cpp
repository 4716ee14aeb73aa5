// The FFT and the DFT of images of floats: one transform behind two ways of naming its size.
#include <q3/transform/fourier.h>

#include "transform/fourier/plan.h"
#include "transform/fourier/request.h"

namespace ovk::fourier {
namespace {

constexpr bool isReal(Kind kind) { return kind == Kind::realFft || kind == Kind::realDft; }
constexpr Numbers numbersOf(Kind kind) { return isReal(kind) ? Numbers::real : Numbers::complex; }
template <Kind kind> using TransformOf = std::conditional_t<isReal(kind), RealTransform<float>, ComplexTransform>;
template <Kind kind> using PlanOf = FourierPlan<TransformOf<kind>>;

template <class Shape>
OvkResult getSize(Kind kind, Shape shape, OvkFftScaleFlag flag, int* pPlanSize, int* pScratchSize, int* pBufferSize) {
    if (anyNull(pPlanSize, pScratchSize, pBufferSize)) return ovkErrNullPointer;
    if constexpr (std::is_same_v<Shape, Orders>)
        if (isOrder(shape.x) && !isScaleFlag(flag)) return ovkErrFftScaleFlag;
    const Sizes sizes = checkedSizes(shape, numbersOf(kind), flag);
    if (sizes.status) return sizes.status;
    if (!sizes.fit()) return Shape::tooLarge;
    sizes.plan.report(pPlanSize), sizes.scratch.report(pScratchSize);
    return sizes.work.report(pBufferSize);
}

// The tables are built where they stay, so the scratch is only checked.
template <Kind kind, class Shape> OvkResult init(Shape shape, OvkFftScaleFlag flag, uint8_t* memory, uint8_t* scratch) {
    if (std::is_same_v<Shape, Orders> && shape.check()) return shape.check();
    if (!memory) return ovkErrNullPointer;
    if (const OvkResult error = shape.check()) return error;
    PlanHead* const place = planIn<PlanHead>(memory);
    place->kind = Kind::none;
    const Sizes sizes = checkedSizes(shape, numbersOf(kind), flag);
    if (sizes.scratch.value() > 0 && !scratch) return ovkErrNullPointer;
    if (sizes.status) return sizes.status;
    if (!sizes.fit()) return Shape::tooLarge;
    const PlanHead head{kind, false, int(sizes.workAfterInit.value())};
    buildPlan<PlanOf<kind>>(place, head, sizes.plan - planBoundary - sizeof(PlanOf<kind>), shape.size(), flag);
    return ovkOk;
}

template <Kind kind, class Handle, class Shape>
OvkResult initAlloc(Handle** result, Shape shape, OvkFftScaleFlag flag) {
    if (!result) return ovkErrNullPointer;
    const Sizes sizes = checkedSizes(shape, numbersOf(kind), flag);
    if (sizes.status) return sizes.status;
    if (!sizes.workAfterInitAlloc.fits()) return Shape::tooLarge;
    const Size tableBytes = TransformOf<kind>::tableBytes(shape.size());
    return allocatePlan<PlanOf<kind>>(result, kind, sizes.workAfterInitAlloc, tableBytes, shape.size(), flag);
}

template <Kind kind> [[gnu::noinline]] OvkResult transform(Direction direction, Channels channels,
                                                           Image<const float> src, Image<float> dst, const void* handle,
                                                           uint8_t* pBuffer) {
    const PlanOf<kind>* const plan = planIn<PlanOf<kind>>(handle);
    if (const OvkResult error = checkCall(plan, kind, src, dst)) return error;
    return withBuffer(*plan, pBuffer, TransformOf<kind>::workBytes(plan->transform.size()),
                      [&](Workspace work) { plan->run(direction, src, dst, channels, work); });
}

}  // namespace
}  // namespace ovk::fourier

using namespace ovk;
using namespace ovk::fourier;

#define FFT_PLAN(type, kind)                                                                                           \
    OvkResult q3_ovkiFFTGetSize_##type(int orderX, int orderY, OvkFftScaleFlag flag, OvkPrecisionHint, int* pSpecSize, \
                                       int* pInitSize, int* pBufSize) {                                                \
        return getSize(kind, Orders{orderX, orderY}, flag, pSpecSize, pInitSize, pBufSize);                            \
    }                                                                                                                  \
    OvkResult q3_ovkiFFTInit_##type(int orderX, int orderY, OvkFftScaleFlag flag, OvkPrecisionHint, uint8_t* pMemSpec, \
                                    uint8_t* pMemInit) {                                                               \
        return init<kind>(Orders{orderX, orderY}, flag, pMemSpec, pMemInit);                                           \
    }                                                                                                                  \
    OvkResult q3_ovkiFFTInitAlloc_##type(OvkFftPlan2D** ppSpec, int orderX, int orderY, OvkFftScaleFlag flag,          \
                                         OvkPrecisionHint) {                                                           \
        return initAlloc<kind>(ppSpec, Orders{orderX, orderY}, flag);                                                  \
    }                                                                                                                  \
    OvkResult q3_ovkiFFTFree_##type(OvkFftPlan2D* pSpec) { return freePlan(planIn<PlanHead>(pSpec), kind); }           \
    OvkResult q3_ovkiFFTGetBufSize_##type(const OvkFftPlan2D* pSpec, int* pSize) {                                     \
        return reportBufferSize(planIn<PlanHead>(pSpec), kind, pSize);                                                 \
    }
#define DFT_PLAN(type, kind)                                                                                      \
    OvkResult q3_ovkiDFTGetSize_##type(OvkSize2D roiSize, OvkFftScaleFlag flag, OvkPrecisionHint, int* pSizeSpec, \
                                       int* pSizeInit, int* pSizeBuf) {                                           \
        return getSize(kind, Sides{roiSize}, flag, pSizeSpec, pSizeInit, pSizeBuf);                               \
    }                                                                                                             \
    OvkResult q3_ovkiDFTInit_##type(OvkSize2D roiSize, OvkFftScaleFlag flag, OvkPrecisionHint, uint8_t* pSpec,    \
                                    uint8_t* pMemInit) {                                                          \
        return init<kind>(Sides{roiSize}, flag, pSpec, pMemInit);                                                 \
    }                                                                                                             \
    OvkResult q3_ovkiDFTInitAlloc_##type(OvkDftPlan2D** ppSpec, OvkSize2D roiSize, OvkFftScaleFlag flag,          \
                                         OvkPrecisionHint) {                                                      \
        return initAlloc<kind>(ppSpec, Sides{roiSize}, flag);                                                     \
    }                                                                                                             \
    OvkResult q3_ovkiDFTFree_##type(OvkDftPlan2D* pSpec) { return freePlan(planIn<PlanHead>(pSpec), kind); }      \
    OvkResult q3_ovkiDFTGetBufSize_##type(const OvkDftPlan2D* pSpec, int* pBufSize) {                             \
        return reportBufferSize(planIn<PlanHead>(pSpec), kind, pBufSize);                                         \
    }
// The transform, and its form in place.
#define TRANSFORM(name, T, L, Handle, kind, direction)                                                                 \
    OvkResult name##_##L##R(const T* pSrc, int srcStep, T* pDst, int dstStep, const Handle* pSpec, uint8_t* pBuffer) { \
        return transform<kind>(Direction::direction, channelsOf<L>, {(const float*)pSrc, srcStep},                     \
                               {(float*)pDst, dstStep}, pSpec, pBuffer);                                               \
    }                                                                                                                  \
    OvkResult name##_##L##IR(T* pSrcDst, int srcDstStep, const Handle* pSpec, uint8_t* pBuffer) {                      \
        return name##_##L##R(pSrcDst, srcDstStep, pSrcDst, srcDstStep, pSpec, pBuffer);                                \
    }
#define REAL(L)                                                                          \
    TRANSFORM(q3_ovkiFFTFwd_RToPack_32f, float, L, OvkFftPlan2D, Kind::realFft, forward) \
    TRANSFORM(q3_ovkiFFTInv_PackToR_32f, float, L, OvkFftPlan2D, Kind::realFft, inverse) \
    TRANSFORM(q3_ovkiDFTFwd_RToPack_32f, float, L, OvkDftPlan2D, Kind::realDft, forward) \
    TRANSFORM(q3_ovkiDFTInv_PackToR_32f, float, L, OvkDftPlan2D, Kind::realDft, inverse)

FFT_PLAN(C_32fc, Kind::complexFft)
FFT_PLAN(R_32f, Kind::realFft)
DFT_PLAN(C_32fc, Kind::complexDft)
DFT_PLAN(R_32f, Kind::realDft)

TRANSFORM(q3_ovkiFFTFwd_CToC_32fc, Ovk32fc, C1, OvkFftPlan2D, Kind::complexFft, forward)
TRANSFORM(q3_ovkiFFTInv_CToC_32fc, Ovk32fc, C1, OvkFftPlan2D, Kind::complexFft, inverse)
TRANSFORM(q3_ovkiDFTFwd_CToC_32fc, Ovk32fc, C1, OvkDftPlan2D, Kind::complexDft, forward)
TRANSFORM(q3_ovkiDFTInv_CToC_32fc, Ovk32fc, C1, OvkDftPlan2D, Kind::complexDft, inverse)

REAL(C1)
REAL(C3)
REAL(C4)
REAL(AC4)
