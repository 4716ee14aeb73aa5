// The FFT and the DFT between bytes and scaled integers: the real transform on a copy of the image in floats.
#include <q3/transform/fourierscaled.h>

#include "transform/fourier/plan.h"
#include "transform/fourier/request.h"
#include "vector/convert.h"

namespace ovk::fourier {
namespace {

using ScaledPlan = FourierPlan<RealTransform<float>>;

// Sizes are checked and the buffer is measured before anything is allocated. Shape is Orders for
// the FFT and Sides for the DFT; it supplies the size and the error for one that is too large. The
// pixel layout is not asked for, so a plan serves all of them, and both directions.
template <class Handle, class Shape>
OvkResult initAlloc(Handle** result, Kind kind, Shape shape, OvkFftScaleFlag flag) {
    if (!result) return ovkErrNullPointer;
    const Sizes sizes = checkedSizes(shape, Numbers::real, flag);
    if (sizes.status) return sizes.status;
    const OvkSize2D size = shape.size();
    // The arithmetic is done in Size, so that fits() can tell whether the sum is too large.
    // Sixteen bytes a pixel hold a float for each of four channels, whatever layout is used later.
    // An image of 640 x 480 adds (480 * 16 + 4) * 640 + 64 = 4917824 bytes to workAfterInitAlloc.
    const Size bufferSize = sizes.workAfterInitAlloc + (Size(size.height) * 16 + 4) * size.width + 64;
    if (!bufferSize.fits()) return Shape::tooLarge;
    return allocatePlan<ScaledPlan>(result, kind, bufferSize, RealTransform<float>::tableBytes(size), size, flag);
}

// Where alpha is kept, the row is rounded into working memory first and then merged with what dst
// holds, because rounding straight into dst would overwrite the alpha that must survive.
template <class To>
void roundRow(To* dst, int length, const float* src, int scaleFactor, bool keepsAlpha, Workspace work) {
    To* const rounded = keepsAlpha ? work.take<To>(length) : dst;
    convertRow(rounded, length, src, ovkRoundNearestEven, scaleFactor);
    if (keepsAlpha) mapRow(dst, length, keepingAlpha<To>(Converted<To>{}), Row<To>{dst}, Row<To>{rounded});
}

// The pixel type picks the direction: bytes go forward, integers go back. No row of dst is written
// before all rows of src have been converted.
template <class From, class To>
[[gnu::noinline]] OvkResult transform(Kind kind, PixelLayout layout, Image<const From> src, Image<To> dst,
                                      const void* handle, int scaleFactor, uint8_t* pBuffer) {
    // This must come before the cast below, since the handle is untyped and its kind is what tells
    // the plans apart.
    if (const OvkResult error = checkCall(handle, kind, src, dst)) return error;
    const ScaledPlan& plan = *static_cast<const ScaledPlan*>(handle);
    // The caller passes no size with the images, so the plan decides how many rows and columns are
    // touched.
    const OvkSize2D size = plan.transform.size();
    const int length = size.width * layout.channels;
    constexpr Direction direction = std::is_same_v<From, uint8_t> ? Direction::forward : Direction::inverse;
    // Room for the copy, for aligning it to 64 bytes, and for the transform itself. With 640
    // pixels of three channels, length is 1920 and a row of the copy takes 7680 bytes.
    const Size wanted = Size(length) * size.height * sizeof(float) + 64 + RealTransform<float>::workBytes(size);
    return withBuffer(plan, pBuffer, wanted, [&](Workspace work) {
        const Image<float> copy{work.take<float>(length * size.height, 64), length * int{sizeof(float)}};
        // A view of the same floats, so the transform runs in place and the rounding below reads
        // its output.
        const Image<const float> result = toRead(copy);
        for (int y = 0; y < size.height; ++y) convertRow(copy.line(y), length, src.line(y));
        plan.run(direction, result, copy, layout, work);
        for (int y = 0; y < size.height; ++y)
            roundRow(dst.line(y), length, result.line(y), scaleFactor, layout.keepsAlpha, work);
    });
}

}  // namespace
}  // namespace ovk::fourier

using namespace ovk;
using namespace ovk::fourier;

// The precision hint is accepted but has no effect.
OvkResult q3_ovkiFFTInitAlloc_R_32s(OvkFftPlan2D_32s** ppSpec, int orderX, int orderY, OvkFftScaleFlag flag,
                                    OvkPrecisionHint) {
    return initAlloc(ppSpec, Kind::scaledFft, Orders{orderX, orderY}, flag);
}
// FFT and DFT handles stand for the same plan type, so the kind passed here must be the one given
// at allocation.
OvkResult q3_ovkiFFTFree_R_32s(OvkFftPlan2D_32s* pSpec) { return freePlan(pSpec, Kind::scaledFft); }
OvkResult q3_ovkiFFTGetBufSize_R_32s(const OvkFftPlan2D_32s* pSpec, int* pSize) {
    return reportBufferSize(pSpec, Kind::scaledFft, pSize);
}

OvkResult q3_ovkiDFTInitAlloc_R_32s(OvkDftPlan2D_32s** ppSpec, OvkSize2D roiSize, OvkFftScaleFlag flag,
                                    OvkPrecisionHint) {
    return initAlloc(ppSpec, Kind::scaledDft, Sides{roiSize}, flag);
}
OvkResult q3_ovkiDFTFree_R_32s(OvkDftPlan2D_32s* pSpec) { return freePlan(pSpec, Kind::scaledDft); }
OvkResult q3_ovkiDFTGetBufSize_R_32s(const OvkDftPlan2D_32s* pSpec, int* pBufSize) {
    return reportBufferSize(pSpec, Kind::scaledDft, pBufSize);
}

// From and To also settle the direction, and L becomes a run-time layout, so entries that differ
// in layout alone share one instance of transform.
#define TRANSFORM(name, From, To, L, Handle, kind)                                                                \
    OvkResult name(const From* pSrc, int srcStep, To* pDst, int dstStep, const Handle* pSpec, int scaleFactor,    \
                   uint8_t* pBuffer) {                                                                            \
        return transform<From, To>(Kind::kind, layoutOf<L>, {pSrc, srcStep}, {pDst, dstStep}, pSpec, scaleFactor, \
                                   pBuffer);                                                                      \
    }

TRANSFORM(q3_ovkiFFTFwd_RToPack_8u32s_C1RSfs, uint8_t, int32_t, C1, OvkFftPlan2D_32s, scaledFft)
TRANSFORM(q3_ovkiFFTFwd_RToPack_8u32s_C3RSfs, uint8_t, int32_t, C3, OvkFftPlan2D_32s, scaledFft)
TRANSFORM(q3_ovkiFFTFwd_RToPack_8u32s_C4RSfs, uint8_t, int32_t, C4, OvkFftPlan2D_32s, scaledFft)
TRANSFORM(q3_ovkiFFTFwd_RToPack_8u32s_AC4RSfs, uint8_t, int32_t, AC4, OvkFftPlan2D_32s, scaledFft)
TRANSFORM(q3_ovkiFFTInv_PackToR_32s8u_C1RSfs, int32_t, uint8_t, C1, OvkFftPlan2D_32s, scaledFft)
TRANSFORM(q3_ovkiFFTInv_PackToR_32s8u_C3RSfs, int32_t, uint8_t, C3, OvkFftPlan2D_32s, scaledFft)
TRANSFORM(q3_ovkiFFTInv_PackToR_32s8u_C4RSfs, int32_t, uint8_t, C4, OvkFftPlan2D_32s, scaledFft)
TRANSFORM(q3_ovkiFFTInv_PackToR_32s8u_AC4RSfs, int32_t, uint8_t, AC4, OvkFftPlan2D_32s, scaledFft)

TRANSFORM(q3_ovkiDFTFwd_RToPack_8u32s_C1RSfs, uint8_t, int32_t, C1, OvkDftPlan2D_32s, scaledDft)
TRANSFORM(q3_ovkiDFTFwd_RToPack_8u32s_C3RSfs, uint8_t, int32_t, C3, OvkDftPlan2D_32s, scaledDft)
TRANSFORM(q3_ovkiDFTFwd_RToPack_8u32s_C4RSfs, uint8_t, int32_t, C4, OvkDftPlan2D_32s, scaledDft)
TRANSFORM(q3_ovkiDFTFwd_RToPack_8u32s_AC4RSfs, uint8_t, int32_t, AC4, OvkDftPlan2D_32s, scaledDft)
TRANSFORM(q3_ovkiDFTInv_PackToR_32s8u_C1RSfs, int32_t, uint8_t, C1, OvkDftPlan2D_32s, scaledDft)
TRANSFORM(q3_ovkiDFTInv_PackToR_32s8u_C3RSfs, int32_t, uint8_t, C3, OvkDftPlan2D_32s, scaledDft)
TRANSFORM(q3_ovkiDFTInv_PackToR_32s8u_C4RSfs, int32_t, uint8_t, C4, OvkDftPlan2D_32s, scaledDft)
TRANSFORM(q3_ovkiDFTInv_PackToR_32s8u_AC4RSfs, int32_t, uint8_t, AC4, OvkDftPlan2D_32s, scaledDft)
