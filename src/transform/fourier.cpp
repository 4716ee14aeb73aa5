// The FFT and the DFT of images of floats: one transform behind two ways of naming its size.
#include <q3/transform/fourier.h>

#include "transform/fourier/plan.h"
#include "transform/fourier/request.h"

namespace ovk::fourier {
namespace {

// Provides size queries, plan setup, release and execution for complex and real Fourier transforms
// of float images. A plan comes about in one of two ways: the caller asks getSize and hands memory
// to init, or initAlloc allocates it. Either way transform later finds the plan behind the handle,
// checks the call and runs it with a work buffer. The shape type, Orders for the FFT and Sides for
// the DFT, decides how a size is checked and which errors come first. The macros at the end only
// bind names to a kind, shape, layout and direction.
constexpr bool isReal(Kind kind) { return kind == Kind::realFft || kind == Kind::realDft; }
constexpr Numbers numbersOf(Kind kind) { return isReal(kind) ? Numbers::real : Numbers::complex; }
template <Kind kind> using TransformOf = std::conditional_t<isReal(kind), RealTransform<float>, ComplexTransform>;
// FFT and DFT plans of the same numbers have the same type, so only the kind stored in the head
// tells them apart.
template <Kind kind> using PlanOf = FourierPlan<TransformOf<kind>>;

template <class Shape>
OvkResult getSize(Kind kind, Shape shape, OvkFftScaleFlag flag, int* pPlanSize, int* pScratchSize, int* pBufferSize) {
    // The order of the checks is visible to callers: with several bad arguments, the first failing
    // check decides the result. The three sizes are written only after all checks have passed.
    if (anyNull(pPlanSize, pScratchSize, pBufferSize)) return ovkErrNullPointer;
    // For orders, a bad flag is reported ahead of whatever checkedSizes finds, provided that the x
    // order is valid. The y order isn't considered here, so a bad y with a bad flag gives the flag
    // error. For sides this test isn't compiled at all.
    if constexpr (std::is_same_v<Shape, Orders>)
        if (isOrder(shape.x) && !isScaleFlag(flag)) return ovkErrFftScaleFlag;
    const Sizes sizes = checkedSizes(shape, numbersOf(kind), flag);
    if (sizes.status) return sizes.status;
    // Each shape names its own error for sizes that are too large, so this code can serve both
    // families.
    if (!sizes.fit()) return Shape::tooLarge;
    sizes.plan.report(pPlanSize), sizes.scratch.report(pScratchSize);
    return sizes.work.report(pBufferSize);
}

// The tables are built where they stay, so the scratch is only checked.
template <Kind kind, class Shape> OvkResult init(Shape shape, OvkFftScaleFlag flag, uint8_t* memory, uint8_t* scratch) {
    // Orders are checked before the memory pointer, sides after it. With a bad size and null
    // memory, an FFT init therefore returns the error of the order, a DFT init ovkErrNullPointer.
    if (std::is_same_v<Shape, Orders> && shape.check()) return shape.check();
    if (!memory) return ovkErrNullPointer;
    if (const OvkResult error = shape.check()) return error;
    // The plan's place is derived from the caller's pointer by planIn. Transform, release and
    // buffer query derive it from the handle in the same way, so they must keep using the same
    // function.
    PlanHead* const place = planIn<PlanHead>(memory);
    // From here on the memory no longer passes for an earlier plan. If one of the checks below
    // fails, its head stays at Kind::none; the errors above leave the memory untouched.
    place->kind = Kind::none;
    const Sizes sizes = checkedSizes(shape, numbersOf(kind), flag);
    // Tested ahead of the status, so a null scratch that is needed hides a bad flag. If no scratch
    // is asked for, null is fine.
    if (sizes.scratch.value() > 0 && !scratch) return ovkErrNullPointer;
    if (sizes.status) return sizes.status;
    if (!sizes.fit()) return Shape::tooLarge;
    // The head records workAfterInit, which is kept apart from the work size that getSize reports
    // and from the one for initAlloc. The cast to int has to stay behind the check of fit().
    const PlanHead head{kind, false, int(sizes.workAfterInit.value())};
    // What is left of the plan size after planBoundary and the plan object is the room for the
    // tables. A change to how checkedSizes adds up the plan size must be matched here, or the
    // tables get the wrong room.
    buildPlan<PlanOf<kind>>(place, head, sizes.plan - planBoundary - sizeof(PlanOf<kind>), shape.size(), flag);
    return ovkOk;
}

template <Kind kind, class Handle, class Shape>
OvkResult initAlloc(Handle** result, Shape shape, OvkFftScaleFlag flag) {
    // Unlike init, this looks at the result pointer before the shape, for orders and sides alike.
    if (!result) return ovkErrNullPointer;
    const Sizes sizes = checkedSizes(shape, numbersOf(kind), flag);
    if (sizes.status) return sizes.status;
    // Plan and scratch sizes aren't reported to the caller on this path, so only the work size is
    // tested.
    if (!sizes.workAfterInitAlloc.fits()) return Shape::tooLarge;
    // The tables' size comes straight from the transform, as there is no caller's memory whose
    // total has to be divided up.
    const Size tableBytes = TransformOf<kind>::tableBytes(shape.size());
    return allocatePlan<PlanOf<kind>>(result, kind, sizes.workAfterInitAlloc, tableBytes, shape.size(), flag);
}

// The kind fixes the plan's type at compile time, while direction and layout are passed at run
// time. One plan thus serves both directions.
template <Kind kind>
[[gnu::noinline]] OvkResult transform(Direction direction, PixelLayout layout, Image<const float> src, Image<float> dst,
                                      const void* handle, uint8_t* pBuffer) {
    const PlanOf<kind>* const plan = planIn<PlanOf<kind>>(handle);
    // This has to come before plan->transform is read, since the handle is untyped and its kind is
    // known only from the head.
    if (const OvkResult error = checkCall(plan, kind, src, dst)) return error;
    // The work size is computed again from the size within the plan, not taken from the number in
    // its head.
    return withBuffer(*plan, pBuffer, TransformOf<kind>::workBytes(plan->transform.size()),
                      [&](Workspace work) { plan->run(direction, src, dst, layout, work); });
}

}  // namespace
}  // namespace ovk::fourier

using namespace ovk;
using namespace ovk::fourier;

// The entry points for the FFT wrap their two orders in Orders, which selects the order of checks
// meant for them. The precision hint is accepted and ignored, here and in the other macros that
// take one.
#define FFT_SIZES(name, kind)                                                                                      \
    OvkResult name(int orderX, int orderY, OvkFftScaleFlag flag, OvkPrecisionHint, int* pSpecSize, int* pInitSize, \
                   int* pBufSize) {                                                                                \
        return getSize(Kind::kind, Orders{orderX, orderY}, flag, pSpecSize, pInitSize, pBufSize);                  \
    }
#define FFT_INIT(name, kind)                                                                          \
    OvkResult name(int orderX, int orderY, OvkFftScaleFlag flag, OvkPrecisionHint, uint8_t* pMemSpec, \
                   uint8_t* pMemInit) {                                                               \
        return init<Kind::kind>(Orders{orderX, orderY}, flag, pMemSpec, pMemInit);                    \
    }
#define FFT_INIT_ALLOC(name, kind)                                                                          \
    OvkResult name(OvkFftPlan2D** ppSpec, int orderX, int orderY, OvkFftScaleFlag flag, OvkPrecisionHint) { \
        return initAlloc<Kind::kind>(ppSpec, Orders{orderX, orderY}, flag);                                 \
    }
// The DFT takes its sides as they are, wrapped in Sides; everything else is shared with the FFT.
#define DFT_SIZES(name, kind)                                                                                 \
    OvkResult name(OvkSize2D roiSize, OvkFftScaleFlag flag, OvkPrecisionHint, int* pSizeSpec, int* pSizeInit, \
                   int* pSizeBuf) {                                                                           \
        return getSize(Kind::kind, Sides{roiSize}, flag, pSizeSpec, pSizeInit, pSizeBuf);                     \
    }
#define DFT_INIT(name, kind)                                                                                       \
    OvkResult name(OvkSize2D roiSize, OvkFftScaleFlag flag, OvkPrecisionHint, uint8_t* pSpec, uint8_t* pMemInit) { \
        return init<Kind::kind>(Sides{roiSize}, flag, pSpec, pMemInit);                                            \
    }
#define DFT_INIT_ALLOC(name, kind)                                                                     \
    OvkResult name(OvkDftPlan2D** ppSpec, OvkSize2D roiSize, OvkFftScaleFlag flag, OvkPrecisionHint) { \
        return initAlloc<Kind::kind>(ppSpec, Sides{roiSize}, flag);                                    \
    }
// The handle type is only a name for the caller. Both families go through planIn to the common
// PlanHead, and the kind says which plan is expected there.
#define FREE(name, Handle, kind) \
    OvkResult name(Handle* pSpec) { return freePlan(planIn<PlanHead>(pSpec), Kind::kind); }
#define BUFFER_SIZE(name, Handle, kind)                                      \
    OvkResult name(const Handle* pSpec, int* pSize) {                        \
        return reportBufferSize(planIn<PlanHead>(pSpec), Kind::kind, pSize); \
    }
// Complex images are passed as floats, two to a number, and the kind tells the transform to read
// them so. The steps need no conversion because they count bytes, not elements.
#define TRANSFORM(name, T, L, Handle, kind, direction)                                                        \
    OvkResult name(const T* pSrc, int srcStep, T* pDst, int dstStep, const Handle* pSpec, uint8_t* pBuffer) { \
        return transform<Kind::kind>(Direction::direction, layoutOf<L>, {(const float*)pSrc, srcStep},        \
                                     {(float*)pDst, dstStep}, pSpec, pBuffer);                                \
    }
// Calls the exported function for two images with the same pointer and step twice, so both forms
// run the same checks and the same code.
#define IN_PLACE(name, T, Handle, withTwoImages)                                        \
    OvkResult name(T* pSrcDst, int srcDstStep, const Handle* pSpec, uint8_t* pBuffer) { \
        return withTwoImages(pSrcDst, srcDstStep, pSrcDst, srcDstStep, pSpec, pBuffer); \
    }

// The kind must agree across a family, from size query to transform. A plan from
// q3_ovkiFFTInit_R_32f, for instance, has the kind realFft, which the RToPack and PackToR
// functions of every layout ask for. A new function with another kind would not match the plans
// that its family creates.
FFT_SIZES(q3_ovkiFFTGetSize_C_32fc, complexFft)
FFT_INIT(q3_ovkiFFTInit_C_32fc, complexFft)
FFT_INIT_ALLOC(q3_ovkiFFTInitAlloc_C_32fc, complexFft)
FREE(q3_ovkiFFTFree_C_32fc, OvkFftPlan2D, complexFft)
BUFFER_SIZE(q3_ovkiFFTGetBufSize_C_32fc, OvkFftPlan2D, complexFft)
FFT_SIZES(q3_ovkiFFTGetSize_R_32f, realFft)
FFT_INIT(q3_ovkiFFTInit_R_32f, realFft)
FFT_INIT_ALLOC(q3_ovkiFFTInitAlloc_R_32f, realFft)
FREE(q3_ovkiFFTFree_R_32f, OvkFftPlan2D, realFft)
BUFFER_SIZE(q3_ovkiFFTGetBufSize_R_32f, OvkFftPlan2D, realFft)

TRANSFORM(q3_ovkiFFTFwd_CToC_32fc_C1R, Ovk32fc, C1, OvkFftPlan2D, complexFft, forward)
TRANSFORM(q3_ovkiFFTInv_CToC_32fc_C1R, Ovk32fc, C1, OvkFftPlan2D, complexFft, inverse)
TRANSFORM(q3_ovkiFFTFwd_RToPack_32f_C1R, float, C1, OvkFftPlan2D, realFft, forward)
TRANSFORM(q3_ovkiFFTFwd_RToPack_32f_C3R, float, C3, OvkFftPlan2D, realFft, forward)
TRANSFORM(q3_ovkiFFTFwd_RToPack_32f_C4R, float, C4, OvkFftPlan2D, realFft, forward)
TRANSFORM(q3_ovkiFFTFwd_RToPack_32f_AC4R, float, AC4, OvkFftPlan2D, realFft, forward)
TRANSFORM(q3_ovkiFFTInv_PackToR_32f_C1R, float, C1, OvkFftPlan2D, realFft, inverse)
TRANSFORM(q3_ovkiFFTInv_PackToR_32f_C3R, float, C3, OvkFftPlan2D, realFft, inverse)
TRANSFORM(q3_ovkiFFTInv_PackToR_32f_C4R, float, C4, OvkFftPlan2D, realFft, inverse)
TRANSFORM(q3_ovkiFFTInv_PackToR_32f_AC4R, float, AC4, OvkFftPlan2D, realFft, inverse)

IN_PLACE(q3_ovkiFFTFwd_CToC_32fc_C1IR, Ovk32fc, OvkFftPlan2D, q3_ovkiFFTFwd_CToC_32fc_C1R)
IN_PLACE(q3_ovkiFFTInv_CToC_32fc_C1IR, Ovk32fc, OvkFftPlan2D, q3_ovkiFFTInv_CToC_32fc_C1R)
IN_PLACE(q3_ovkiFFTFwd_RToPack_32f_C1IR, float, OvkFftPlan2D, q3_ovkiFFTFwd_RToPack_32f_C1R)
IN_PLACE(q3_ovkiFFTFwd_RToPack_32f_C3IR, float, OvkFftPlan2D, q3_ovkiFFTFwd_RToPack_32f_C3R)
IN_PLACE(q3_ovkiFFTFwd_RToPack_32f_C4IR, float, OvkFftPlan2D, q3_ovkiFFTFwd_RToPack_32f_C4R)
IN_PLACE(q3_ovkiFFTFwd_RToPack_32f_AC4IR, float, OvkFftPlan2D, q3_ovkiFFTFwd_RToPack_32f_AC4R)
IN_PLACE(q3_ovkiFFTInv_PackToR_32f_C1IR, float, OvkFftPlan2D, q3_ovkiFFTInv_PackToR_32f_C1R)
IN_PLACE(q3_ovkiFFTInv_PackToR_32f_C3IR, float, OvkFftPlan2D, q3_ovkiFFTInv_PackToR_32f_C3R)
IN_PLACE(q3_ovkiFFTInv_PackToR_32f_C4IR, float, OvkFftPlan2D, q3_ovkiFFTInv_PackToR_32f_C4R)
IN_PLACE(q3_ovkiFFTInv_PackToR_32f_AC4IR, float, OvkFftPlan2D, q3_ovkiFFTInv_PackToR_32f_AC4R)

DFT_SIZES(q3_ovkiDFTGetSize_C_32fc, complexDft)
DFT_INIT(q3_ovkiDFTInit_C_32fc, complexDft)
DFT_INIT_ALLOC(q3_ovkiDFTInitAlloc_C_32fc, complexDft)
FREE(q3_ovkiDFTFree_C_32fc, OvkDftPlan2D, complexDft)
BUFFER_SIZE(q3_ovkiDFTGetBufSize_C_32fc, OvkDftPlan2D, complexDft)
DFT_SIZES(q3_ovkiDFTGetSize_R_32f, realDft)
DFT_INIT(q3_ovkiDFTInit_R_32f, realDft)
DFT_INIT_ALLOC(q3_ovkiDFTInitAlloc_R_32f, realDft)
FREE(q3_ovkiDFTFree_R_32f, OvkDftPlan2D, realDft)
BUFFER_SIZE(q3_ovkiDFTGetBufSize_R_32f, OvkDftPlan2D, realDft)

TRANSFORM(q3_ovkiDFTFwd_CToC_32fc_C1R, Ovk32fc, C1, OvkDftPlan2D, complexDft, forward)
TRANSFORM(q3_ovkiDFTInv_CToC_32fc_C1R, Ovk32fc, C1, OvkDftPlan2D, complexDft, inverse)
TRANSFORM(q3_ovkiDFTFwd_RToPack_32f_C1R, float, C1, OvkDftPlan2D, realDft, forward)
TRANSFORM(q3_ovkiDFTFwd_RToPack_32f_C3R, float, C3, OvkDftPlan2D, realDft, forward)
TRANSFORM(q3_ovkiDFTFwd_RToPack_32f_C4R, float, C4, OvkDftPlan2D, realDft, forward)
TRANSFORM(q3_ovkiDFTFwd_RToPack_32f_AC4R, float, AC4, OvkDftPlan2D, realDft, forward)
TRANSFORM(q3_ovkiDFTInv_PackToR_32f_C1R, float, C1, OvkDftPlan2D, realDft, inverse)
TRANSFORM(q3_ovkiDFTInv_PackToR_32f_C3R, float, C3, OvkDftPlan2D, realDft, inverse)
TRANSFORM(q3_ovkiDFTInv_PackToR_32f_C4R, float, C4, OvkDftPlan2D, realDft, inverse)
TRANSFORM(q3_ovkiDFTInv_PackToR_32f_AC4R, float, AC4, OvkDftPlan2D, realDft, inverse)

IN_PLACE(q3_ovkiDFTFwd_CToC_32fc_C1IR, Ovk32fc, OvkDftPlan2D, q3_ovkiDFTFwd_CToC_32fc_C1R)
IN_PLACE(q3_ovkiDFTInv_CToC_32fc_C1IR, Ovk32fc, OvkDftPlan2D, q3_ovkiDFTInv_CToC_32fc_C1R)
IN_PLACE(q3_ovkiDFTFwd_RToPack_32f_C1IR, float, OvkDftPlan2D, q3_ovkiDFTFwd_RToPack_32f_C1R)
IN_PLACE(q3_ovkiDFTFwd_RToPack_32f_C3IR, float, OvkDftPlan2D, q3_ovkiDFTFwd_RToPack_32f_C3R)
IN_PLACE(q3_ovkiDFTFwd_RToPack_32f_C4IR, float, OvkDftPlan2D, q3_ovkiDFTFwd_RToPack_32f_C4R)
IN_PLACE(q3_ovkiDFTFwd_RToPack_32f_AC4IR, float, OvkDftPlan2D, q3_ovkiDFTFwd_RToPack_32f_AC4R)
IN_PLACE(q3_ovkiDFTInv_PackToR_32f_C1IR, float, OvkDftPlan2D, q3_ovkiDFTInv_PackToR_32f_C1R)
IN_PLACE(q3_ovkiDFTInv_PackToR_32f_C3IR, float, OvkDftPlan2D, q3_ovkiDFTInv_PackToR_32f_C3R)
IN_PLACE(q3_ovkiDFTInv_PackToR_32f_C4IR, float, OvkDftPlan2D, q3_ovkiDFTInv_PackToR_32f_C4R)
IN_PLACE(q3_ovkiDFTInv_PackToR_32f_AC4IR, float, OvkDftPlan2D, q3_ovkiDFTInv_PackToR_32f_AC4R)
