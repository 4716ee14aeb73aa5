// The cosine transform of an image of any size: rows first, then columns, in both directions.
//   block/floats.h  an image of 8 x 8
//   cosine/sweep.h  columns that can be transformed where they lie
//   cosine/line.h   rows, and all other columns
#include <q3/transform/cosine.h>

#include "transform/block/floats.h"
#include "transform/cosine/sweep.h"
#include "transform/fourier/image.h"
#include "transform/fourier/planhead.h"
#include "transform/fourier/sizes.h"

namespace ovk::fourier {
namespace {

// Offers the cosine transform of float images as plans to be made, asked for their buffer size,
// run and freed, for both directions and four pixel layouts. The macros at the end turn each
// exported function into a call of one of the helpers here or in planhead.h, with direction and
// layout fixed at compile time. A transform first checks the call, then hands an image of 8 x 8 to
// the block transform. Any other size goes through a row pass from src to dst and a column pass
// that works within dst, both sharing one work buffer.
constexpr Kind kindOf(Direction direction) {
    return direction == Direction::forward ? Kind::forwardDct : Kind::inverseDct;
}

// A plan serves one direction only, because the turns in its tables carry a factor that differs
// between forward and inverse. Both line plans take their tables from the same workspace, rows
// first, in the order in which the members are declared.
struct DctPlan : PlanHead {
    OvkSize2D size;
    CosinePlan rows;
    CosineColumnPlan columns;

    DctPlan(PlanHead head, OvkSize2D size, Direction direction, Workspace& tables)
        : PlanHead(head), size(size), rows(size.width, direction, tables), columns(size.height, direction, tables) {}
};

[[gnu::noinline]] OvkResult initAlloc(OvkDctPlan2D** result, OvkSize2D size, Direction direction) {
    if (const OvkResult error = checkWithAnyStep(size, result)) return error;
    const Size bufferSize = dctWork(size);
    // The buffer size is later reported through an int, so a size that doesn't fit is refused
    // before anything is allocated.
    if (!bufferSize.fits()) return ovkErrSize;
    // This has to cover what both constructors take from the shared workspace; a table added to
    // either plan must be counted in its tableBytes too.
    const Size tableBytes = CosinePlan::tableBytes(size.width) + CosineColumnPlan::tableBytes(size.height);
    return allocatePlan<DctPlan>(result, kindOf(direction), bufferSize, tableBytes, size, direction);
}

template <Direction direction> [[gnu::noinline]] void transformPlane8x8(Image<const float> src, Image<float> dst) {
    if constexpr (direction == Direction::forward) forwardDct8x8(src, dst);
    else inverseDct8x8(src, dst);
}

// Interleaved channels are gathered one at a time into a dense plane, transformed there and
// scattered again. Each channel is read whole before it is written, so src and dst may be the same
// image. Channels beyond colours() are neither read nor written.
template <Direction direction> void transform8x8(Image<const float> src, Image<float> dst, PixelLayout layout) {
    if (layout.channels == 1) return transformPlane8x8<direction>(src, dst);
    float numbers[8 * 8];
    const Image<float> plane{numbers, 8 * sizeof(float)};
    for (int c = 0; c < layout.colours(); ++c) {
        const auto numberOf = [&](auto image, int n) { return image.line(n / 8) + n % 8 * layout.channels + c; };
        for (int n = 0; n < 8 * 8; ++n) numbers[n] = loadNumber(numberOf(src, n));
        transformPlane8x8<direction>(toRead(plane), plane);
        for (int n = 0; n < 8 * 8; ++n) storeNumber(numberOf(dst, n), numbers[n]);
    }
}

template <Direction direction>
[[gnu::noinline]] void transformImage(const DctPlan& plan, Image<const float> src, Image<float> dst, PixelLayout layout,
                                      Workspace work) {
    // The rows must come first: they alone read src, and everything after works on what they left
    // in dst.
    transformRealRows(CosineLine<direction>{plan.rows}, src, dst, plan.size.height, layout, work);
    const auto transformColumns = [&](Image<float> image, int count) {
        transformLines(CosineLine<direction>{plan.columns}, realColumns(toRead(image), 1), realColumns(image, 1), count,
                       work);
    };
    const int width = plan.size.width, pixel = layout.channels;
    // The sweep may take all columns, some or none; the bundles below start at the first column it
    // left.
    const int swept = sweepCosineColumns(plan.columns, direction, dst, width, layout, work);
    // If every channel is a colour, neighbouring numbers are simply independent columns and go in
    // one call. With 8 of 10 columns swept and 4 channels, that is 8 columns from number 32 on.
    if (layout.colours() == pixel) return transformColumns(dst.from(swept * pixel, 0), (width - swept) * pixel);
    // Otherwise the columns go pixel by pixel, so that the channel after the colours is skipped.
    for (int x = swept; x < width; ++x) transformColumns(dst.from(x * pixel, 0), layout.colours());
}

template <Direction direction>
[[gnu::noinline]] OvkResult transform(PixelLayout layout, Image<const float> src, Image<float> dst, const void* handle,
                                      uint8_t* pBuffer) {
    if (const OvkResult error = checkCall(handle, kindOf(direction), src, dst)) return error;
    const DctPlan& plan = *static_cast<const DctPlan*>(handle);
    const auto [width, height] = plan.size;
    // This size uses neither the plan's tables nor pBuffer, which isn't looked at.
    if (isSquare(plan.size, 8)) {
        transform8x8<direction>(src, dst, layout);
        return ovkOk;
    }
    // Rows and columns are transformed one after the other in the same memory, so the larger of
    // the two needs counts, not their sum.
    const Size wanted = workBytesFor<float>(std::max(RealPlan<float>::points(width), RealPlan<float>::points(height)));
    return withBuffer(plan, pBuffer, wanted,
                      [&](Workspace work) { transformImage<direction>(plan, src, dst, layout, work); });
}

}  // namespace
}  // namespace ovk::fourier

using namespace ovk;
using namespace ovk::fourier;

// The precision hint has no name because it has no effect on the plan.
#define INIT_ALLOC(name, direction)                                                 \
    OvkResult name(OvkDctPlan2D** ppDctSpec, OvkSize2D roiSize, OvkPrecisionHint) { \
        return initAlloc(ppDctSpec, roiSize, Direction::direction);                 \
    }
#define FREE(name, direction) \
    OvkResult name(OvkDctPlan2D* pDctSpec) { return freePlan(pDctSpec, kindOf(Direction::direction)); }
#define BUFFER_SIZE(name, direction)                                                  \
    OvkResult name(const OvkDctPlan2D* pDctSpec, int* pBufferSize) {                  \
        return reportBufferSize(pDctSpec, kindOf(Direction::direction), pBufferSize); \
    }
#define TRANSFORM(name, direction, L)                                                                             \
    OvkResult name(const float* pSrc, int srcStep, float* pDst, int dstStep, const OvkDctPlan2D* pDctSpec,        \
                   uint8_t* pBuffer) {                                                                            \
        return transform<Direction::direction>(layoutOf<L>, {pSrc, srcStep}, {pDst, dstStep}, pDctSpec, pBuffer); \
    }

INIT_ALLOC(q3_ovkiDCTFwdInitAlloc_32f, forward)
FREE(q3_ovkiDCTFwdFree_32f, forward)
BUFFER_SIZE(q3_ovkiDCTFwdGetBufSize_32f, forward)
TRANSFORM(q3_ovkiDCTFwd_32f_C1R, forward, C1)
TRANSFORM(q3_ovkiDCTFwd_32f_C3R, forward, C3)
TRANSFORM(q3_ovkiDCTFwd_32f_C4R, forward, C4)
TRANSFORM(q3_ovkiDCTFwd_32f_AC4R, forward, AC4)

INIT_ALLOC(q3_ovkiDCTInvInitAlloc_32f, inverse)
FREE(q3_ovkiDCTInvFree_32f, inverse)
BUFFER_SIZE(q3_ovkiDCTInvGetBufSize_32f, inverse)
TRANSFORM(q3_ovkiDCTInv_32f_C1R, inverse, C1)
TRANSFORM(q3_ovkiDCTInv_32f_C3R, inverse, C3)
TRANSFORM(q3_ovkiDCTInv_32f_C4R, inverse, C4)
TRANSFORM(q3_ovkiDCTInv_32f_AC4R, inverse, AC4)
