// Convolution of two images: the checks, and the way from a path (plans/reportedsizes.h) to its engine.
//   tiles/tiles.h           Path::tiles, through spectra
//   filter/taps/general.h   Path::direct in the valid shape, for 16s C1 and 32f C1
//   filter/taps/integers.h  that path of ovkiConvValid_8u_C1R, unless the kernel or the result is narrow
//   direct/sums.h           Path::byRows, and all other direct sums
#include <q3/match/convolution.h>

#include "filter/taps/general.h"
#include "filter/taps/integers.h"
#include "frame/arguments.h"
#include "frame/buffer.h"
#include "match/direct/sums.h"
#include "match/plans/reportedsizes.h"
#include "match/tiles/tiles.h"

namespace ovk::match {
namespace {

// A convolution is a correlation with the kernel turned by 180 degrees.
void turn(Image<float> taps, OvkSize2D size) {
    // Reversing the rows and then their order gives the half turn: 1 2 / 3 4 becomes 2 1 / 4 3 and
    // then 4 3 / 2 1. With an odd height the middle row is only reversed. This happens in place,
    // so the taps must not be the caller's kernel.
    for (int y = 0; y < size.height; ++y) std::reverse(taps.line(y), taps.line(y) + size.width);
    for (int y = 0; y < size.height / 2; ++y)
        std::swap_ranges(taps.line(y), taps.line(y) + size.width, taps.line(size.height - 1 - y));
}

template <class T> void convolveInTiles(const Convolution<T>& call, const Tiling& tiling, Workspace memory) {
    const auto scaled = [scale = call.scale()](Vec<float> sums) { return sums * scale; };
    // The object is held until the function returns, so that it covers every conversion made by
    // the writer below.
    const RoundingMode mode(RoundingMode::nearestEven);
    const ChannelReader<float> src(call.src, call.layout.channels), kernel(call.kernel, call.layout.channels);
    const ChannelWriter<float> write(call.dst, call.layout.channels);
    Tiles<float> tiles(call.placements, tiling, memory);
    // Only colours are convolved, while the readers and the writer step over all channels; the
    // alpha of AC4 is therefore never computed.
    for (int channel = 0; channel < call.layout.colours(); ++channel) {
        // The kernel of a channel has to be in place before its blocks are correlated. It is
        // turned here because the tiles correlate.
        tiles.takeKernel(kernel, channel, [&](Image<float> taps) { turn(taps, call.placements.kernel); });
        tiles.forEachBlock([&](OvkRect2D block) {
            tiles.fill(src, channel, block);
            const Image<float> sums = tiles.correlate(block);
            for (int y = 0; y < block.height; ++y) {
                // The sums are scaled in place before they are written, and a divisor of 1 saves
                // the pass.
                if (call.divisor != 1) mapRow(sums.line(y), block.width, scaled, sums.row(y));
                write(sums.line(y), block.width, {block.x, block.y + y}, channel);
            }
        });
    }
}

// A filter takes a kernel of floats where it lies, if its rows are whole elements apart.
template <class T> bool hasFilterTaps(const Convolution<T>& call) {
    // Taps counts its step in elements, so 20 bytes become 5 floats, but 22 bytes cannot be
    // expressed. Integer kernels always have to be converted first.
    return std::is_same_v<T, float> && call.kernel.step % sizeof(T) == 0 &&
           uintptr_t(call.kernel.data) % sizeof(T) == 0;
}

// One channel of 16s or 32f in the valid shape. The divisor goes into the taps.
template <class T> void convolveAsFilter(const Convolution<T>& call, Workspace memory) {
    const OvkSize2D size = call.placements.kernel;
    // This way takes nothing from the workspace, and convolveAllocating relies on that when it
    // passes no buffer. The divisor can be ignored, since the forms for floats leave it at 1.
    if (hasFilterTaps(call))
        return filterGenerally(call.asRegion(),
                               Taps<float>{(const float*)call.kernel.data, size, call.kernel.step / int(sizeof(T))});
    // Other kernels are converted into the workspace, which must have room for one float per tap.
    float* const taps = memory.take<float>(areaOf(size));
    const auto scaled = [scale = call.scale()](Vec<float> v) { return v * scale; };
    // The rows are packed without gaps, so the scaling below can treat the whole kernel as a
    // single row. The wide y keeps the offset from overflowing an int.
    for (std::ptrdiff_t y = 0; y < size.height; ++y) convertRow(taps + y * size.width, size.width, call.kernel.line(y));
    // Dividing the taps once replaces a division of every result: with a divisor of 4, a tap of 2
    // becomes 0.5.
    if (call.divisor != 1) mapRow(taps, areaOf(size), scaled, Row<float>{taps});
    filterGenerally(call.asRegion(), Taps<float>{taps, size});
}

// The step check, the choice of engine and the decision to allocate all ask this function, so they
// cannot disagree about which calls are filters.
template <class T> bool isFilter(const Convolution<T>& call, Path path) {
    return sizeof(T) > 1 && call.layout.channels == 1 && !call.isFull && path == Path::direct;
}

// Only what works as a filter does, or as one for each row of floats, compares steps with rows.
template <class T> bool hasShortStep(const Convolution<T>& call, Path path) {
    // The division drops a remainder: a step of 39 bytes holds 9 floats and is too short for 10.
    // The cast to int keeps the division signed, so that a negative step counts as short.
    const auto isShort = [](int step, OvkSize2D size) { return step / int(sizeof(T)) < size.width; };
    const bool isSourceShort = isShort(call.src.step, call.placements.source);
    // A filter needs both steps to hold a row, whereas rows of floats are only tested at the
    // source.
    if (isFilter(call, path)) return isSourceShort || isShort(call.dst.step, call.placements.result);
    return std::is_same_v<T, float> && path == Path::byRows && isSourceShort;
}

template <class T> OvkResult run(const Convolution<T>& call, const ConvolutionPlan& plan, uint8_t* buffer) {
    // The steps are judged only now, because which of them matter depends on the path and on the
    // roles of the images. Nothing has been written yet.
    if (hasShortStep(call, plan.path)) return ovkErrStep;
    if (plan.path == Path::tiles) {
        withTilesIn(buffer, plan.bytes, call.placements, false,
                    [&](const Tiling& tiling, Workspace memory) { convolveInTiles(call, tiling, memory); });
    } else if constexpr (sizeof(T) == 1) {
        // Bytes know only tiles and direct sums here; the filter and the row engine are not even
        // compiled for them.
        convolveDirectly(call);
    } else {
        if (isFilter(call, plan.path)) convolveAsFilter(call, Workspace(buffer, plan.bytes));
        else if (plan.path == Path::byRows) convolveByRows(call);
        else convolveDirectly(call);
    }
    return ovkOk;
}

// The arguments that all forms share.
template <class T> struct Operands {
    // Both images are kept in the caller's order. Which of them is the source and which the kernel
    // is settled by the plan.
    Image<const T> first;
    OvkSize2D firstSize;
    Image<const T> second;
    OvkSize2D secondSize;
    Image<T> dst;
    PixelLayout layout;
    // The forms for floats leave this out and so divide by 1.
    int divisor = 1;

    OvkResult check() const {
        // If either image is empty, an empty size is handed to the check, so an empty second image
        // is treated just like an empty first one.
        const bool isAnyEmpty = isEmpty(firstSize) || isEmpty(secondSize);
        return checkRegionFirst(isAnyEmpty ? OvkSize2D{} : firstSize, first, second, dst);
    }
    ConvolutionPlan plan(OvkMethodWord word) const { return {firstSize, secondSize, sizeof(T), layout.channels, word}; }
    Convolution<T> inRoles(const ConvolutionPlan& plan) const {
        // Convolution gives the same sums with its operands exchanged, so the plan is free to swap
        // them. The plan's placements already refer to the roles after the swap.
        return {plan.isSwapped ? second : first,
                plan.isSwapped ? first : second,
                dst,
                plan.placements,
                plan.isFull,
                layout,
                divisor};
    }
};

bool hasMethod(OvkMethodWord word) { return methodOf(word) <= ovkMethodFft; }
bool hasShape(OvkMethodWord word) { return shapeOf(word) == ovkShapeFull || shapeOf(word) == ovkShapeValid; }

// The order of the checks decides which error is reported when several apply: sizes and images,
// buffer, divisor, method word, and last a plan whose memory does not fit. The buffer's length
// cannot be checked; it must be what q3_ovkiConvGetBufferSize reports for the same sizes, type,
// channels and word.
template <class T> OvkResult convolve(const Operands<T>& operands, OvkMethodWord word, uint8_t* buffer) {
    if (const OvkResult error = operands.check()) return error;
    if (!buffer) return ovkErrNullPointer;
    if (operands.divisor == 0) return ovkErrZeroDivisor;
    if (!hasMethod(word) || !hasShape(word)) return ovkErrMethodWord;
    const ConvolutionPlan plan = operands.plan(word);
    return plan.bytes.fits() ? run(operands.inRoles(plan), plan, buffer) : ovkErrSize;
}

// ovkiConvValid_8u_C1R keeps the whole sum exact and shifts it where it can, unless the kernel or the result is narrow.
bool isByteFilter(const Convolution<uint8_t>& call, Path path) {
    // Only convolveAllocating asks this. The same convolution with a caller's buffer goes through
    // run() to the direct sums.
    return call.layout.channels == 1 && !call.isFull && path == Path::direct && call.placements.kernel.width >= 3 &&
           call.placements.result.width >= 16;
}

void convolveAsByteFilter(const Convolution<uint8_t>& call) {
    // A divisor of 8 takes this exact form, while 10 takes the product with its reciprocal,
    // rounded by the mode that the caller has set.
    const Division shift{Division::exact, double(call.divisor)};
    const Division product{Division::byReciprocal, double(call.divisor), SumRounding::byCallersMode()};
    filterExactly(call.asRegion(), Taps<uint8_t>{call.kernel.data, call.placements.kernel, call.kernel.step},
                  isPowerOfTwo(call.divisor) ? shift : product);
}

template <class T> OvkResult convolveAllocating(const Operands<T>& operands, int shape) {
    if (const OvkResult error = operands.check()) return error;
    if (operands.divisor == 0) return ovkErrZeroDivisor;
    // The word is put together from known constants, so it needs none of the tests that convolve
    // makes.
    const ConvolutionPlan plan = operands.plan(ovkMethodAuto | shape);
    if (!plan.bytes.fits()) return ovkErrSize;
    const Convolution<T> call = operands.inRoles(plan);
    // A plan of no more than spareBytes, or a filter that reads the kernel where it lies, runs
    // without a buffer and so cannot fail for lack of memory.
    if (plan.bytes.value() == spareBytes || (isFilter(call, plan.path) && hasFilterTaps(call)))
        return run(call, plan, nullptr);
    // The buffer belongs to this function and is released on every return below.
    const Buffer<uint8_t> buffer(plan.bytes.value());
    if (!buffer) return ovkErrNoMemory;
    if constexpr (sizeof(T) == 1) {
        // Leaving run() out loses no step check, because hasShortStep is false for bytes in every
        // case.
        if (isByteFilter(call, plan.path)) {
            convolveAsByteFilter(call);
            return ovkOk;
        }
    }
    return run(call, plan, buffer);
}

}  // namespace
}  // namespace ovk::match

using namespace ovk;
using namespace ovk::match;

OvkResult q3_ovkiConvGetBufferSize(OvkSize2D src1Size, OvkSize2D src2Size, OvkDataTypeCode dataType, int numChannels,
                                   OvkMethodWord methodWord, int* pBufferSize) {
    // The checks up to the channel count leave the caller's value untouched. After them it is set
    // to 0, so a wrong shape or data type returns an error together with a size of 0.
    if (!pBufferSize) return ovkErrNullPointer;
    if (isEmpty(src1Size) || isEmpty(src2Size)) return ovkErrSize;
    if (!hasMethod(methodWord)) return ovkErrMethodWord;
    if (!isChannelCount(numChannels)) return ovkErrChannelCount;
    *pBufferSize = 0;
    if (!hasShape(methodWord)) return ovkErrMethodWord;
    const int elementBytes = bytesOf(dataType);
    // A size of 0 marks a type that bytesOf does not support. 16u has a size but no convolution in
    // this interface, so it is refused by name.
    if (elementBytes == 0 || dataType == ovkType16u) return ovkErrDataType;
    // The plan is built from the same values as in Operands::plan, which keeps the reported size
    // in step with what convolve will use.
    return ConvolutionPlan(src1Size, src2Size, elementBytes, numChannels, methodWord).bytes.report(pBufferSize);
}

#define PARAMETERS(T)                                                                                            \
    const T *pSrc1, int src1Step, OvkSize2D src1Size, const T *pSrc2, int src2Step, OvkSize2D src2Size, T *pDst, \
        int dstStep
// The order must match the fields of Operands, as this fills an aggregate. The divisor comes last,
// so that INTEGERS can append it and FLOATS can omit it.
#define OPERANDS(L) {pSrc1, src1Step}, src1Size, {pSrc2, src2Step}, src2Size, {pDst, dstStep}, layoutOf<L>

#define INTEGERS(name, T, L)                                                                 \
    OvkResult name(PARAMETERS(T), int divisor, OvkMethodWord methodWord, uint8_t* pBuffer) { \
        return convolve<T>({OPERANDS(L), divisor}, methodWord, pBuffer);                     \
    }
#define FLOATS(name, L)                                                             \
    OvkResult name(PARAMETERS(float), OvkMethodWord methodWord, uint8_t* pBuffer) { \
        return convolve<float>({OPERANDS(L)}, methodWord, pBuffer);                 \
    }
// The shape is fixed by the name of the function, and method and memory are chosen inside.
#define ALLOCATING_INTEGERS(name, T, L, shape) \
    OvkResult name(PARAMETERS(T), int divisor) { return convolveAllocating<T>({OPERANDS(L), divisor}, shape); }
#define ALLOCATING_FLOATS(name, L, shape) \
    OvkResult name(PARAMETERS(float)) { return convolveAllocating<float>({OPERANDS(L)}, shape); }

// The forms with a buffer offer C4, where all four channels are convolved; the allocating ones
// offer AC4 instead, which leaves alpha out.
INTEGERS(q3_ovkiConv_8u_C1R, uint8_t, C1)
INTEGERS(q3_ovkiConv_8u_C3R, uint8_t, C3)
INTEGERS(q3_ovkiConv_8u_C4R, uint8_t, C4)
INTEGERS(q3_ovkiConv_16s_C1R, int16_t, C1)
INTEGERS(q3_ovkiConv_16s_C3R, int16_t, C3)
INTEGERS(q3_ovkiConv_16s_C4R, int16_t, C4)
FLOATS(q3_ovkiConv_32f_C1R, C1)
FLOATS(q3_ovkiConv_32f_C3R, C3)
FLOATS(q3_ovkiConv_32f_C4R, C4)

ALLOCATING_INTEGERS(q3_ovkiConvFull_8u_C1R, uint8_t, C1, ovkShapeFull)
ALLOCATING_INTEGERS(q3_ovkiConvFull_8u_C3R, uint8_t, C3, ovkShapeFull)
ALLOCATING_INTEGERS(q3_ovkiConvFull_8u_AC4R, uint8_t, AC4, ovkShapeFull)
ALLOCATING_INTEGERS(q3_ovkiConvFull_16s_C1R, int16_t, C1, ovkShapeFull)
ALLOCATING_INTEGERS(q3_ovkiConvFull_16s_C3R, int16_t, C3, ovkShapeFull)
ALLOCATING_INTEGERS(q3_ovkiConvFull_16s_AC4R, int16_t, AC4, ovkShapeFull)
ALLOCATING_FLOATS(q3_ovkiConvFull_32f_C1R, C1, ovkShapeFull)
ALLOCATING_FLOATS(q3_ovkiConvFull_32f_C3R, C3, ovkShapeFull)
ALLOCATING_FLOATS(q3_ovkiConvFull_32f_AC4R, AC4, ovkShapeFull)

ALLOCATING_INTEGERS(q3_ovkiConvValid_8u_C1R, uint8_t, C1, ovkShapeValid)
ALLOCATING_INTEGERS(q3_ovkiConvValid_8u_C3R, uint8_t, C3, ovkShapeValid)
ALLOCATING_INTEGERS(q3_ovkiConvValid_8u_AC4R, uint8_t, AC4, ovkShapeValid)
ALLOCATING_INTEGERS(q3_ovkiConvValid_16s_C1R, int16_t, C1, ovkShapeValid)
ALLOCATING_INTEGERS(q3_ovkiConvValid_16s_C3R, int16_t, C3, ovkShapeValid)
ALLOCATING_INTEGERS(q3_ovkiConvValid_16s_AC4R, int16_t, AC4, ovkShapeValid)
ALLOCATING_FLOATS(q3_ovkiConvValid_32f_C1R, C1, ovkShapeValid)
ALLOCATING_FLOATS(q3_ovkiConvValid_32f_C3R, C3, ovkShapeValid)
ALLOCATING_FLOATS(q3_ovkiConvValid_32f_AC4R, AC4, ovkShapeValid)
