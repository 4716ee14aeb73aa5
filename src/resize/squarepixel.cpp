// Resizes by any factors and shifts: which engine takes what.
//   separable/gather.h      the nearest pixel
//   linear/linear.h         linear interpolation
//   separable/zones.h       the cubics and Lanczos
//   factors/shrinkmean.cpp  the area mean
//   factors/antialias.cpp   an interpolation with antialiasing
//   factors/edgering.h      after any of them, the pixels that an edge flag blends
#include <q3/resize/squarepixel.h>

#include "frame/cases.h"
#include "frame/workspace.h"
#include "resize/factors/edgering.h"
#include "resize/factors/shrink.h"
#include "resize/linear/linear.h"
#include "resize/separable/gather.h"
#include "resize/separable/zones.h"

namespace ovk::resizing {
namespace {

// Where the centre of the rectangle's pixel i lies in the source, if source pixel 0 has its centre at 0.5 - offset.
auto centresOf(const MappedAxis& axis, double offset) {
    // The offset chooses the convention of the table to be made. With an inverse factor of 2 and
    // no shift, pixel 0 has its centre at 0.5 * 2 = 1; an offset of 0.5 makes that 0.5, halfway
    // between source pixels 0 and 1.
    const double factor = axis.inverseFactor(), shift = axis.inverseShift() - offset;
    // i counts from the start of the rectangle, but the position depends on the place in the whole
    // destination, so first is added.
    return [=, first = axis.pixels.begin](int i) { return (first + i + 0.5) * factor + shift; };
}

// The tables of one direction lie in the caller's buffer.
Axis nearestAxis(Workspace& memory, const MappedAxis& axis) {
    const int count = axis.pixels.size();
    int32_t* const index = memory.take<int32_t>(count);
    // tableNearest wants pixel k between k and k + 1, hence the offset of 0. A centre at exactly 1
    // lies between two pixels and takes pixel 0, the first of them.
    tableNearest(index, count, axis.srcLength, centresOf(axis, 0));
    // One tap needs no weights, so that pointer stays null.
    return {index, nullptr, count, 1, 0, axis.srcLength - 1};
}

// Of a type, it needs to know only the weights of linear interpolation and those of the others.
template <class LinearWeight, class Real>
[[gnu::noinline]] Axis tableAxis(Workspace& memory, const MappedAxis& axis, InterpolationWord word) {
    // The number of taps alone decides the kind of table. The area mean and antialiasing have left
    // in fillRectangle before this is reached.
    const int taps = word.taps();
    if (taps == 1) return nearestAxis(memory, axis);
    const int count = axis.pixels.size();
    // The tables with weights want pixel k at k itself, hence half a pixel less than for the
    // nearest.
    const auto centres = centresOf(axis, 0.5);
    if (taps == 2)
        return weightedAxis<LinearWeight>(memory, count, taps, axis.srcLength, centres, linearWeight<LinearWeight>);
    // Four and six taps differ here only in the filter that the method gives, and they have real
    // weights even for bytes.
    return weightedAxis<Real>(memory, count, taps, axis.srcLength, centres, filterOf<Real>(word.method));
}

template <int channels, class T> void resamplePlane(const Resampling<T>& job) {
    // The taps of x stand for both directions, since interpolate makes both axes from the same
    // word.
    switch (job.x.taps) {
        case 1: return resampleNearest(job);
        case 2: return resampleLinear<channels, HalvesAway<float>, HalvesAway<double>>(job);
        // The whole inside of x goes to the inside's passes; squarePixelZones sets no tail, so no
        // columns are split off from it.
        case 4: return resampleZones<4>(job, squarePixelZones<T, 4, channels>(), job.x.inside());
        default: return resampleZones<6>(job, squarePixelZones<T, 6, channels>(), job.x.inside());
    }
}

template <class T> void interpolate(const Planes<T>& planes, const Mapping& mapping, Workspace memory) {
    // The tables of x are taken from the memory first and those of y after them. Both are made
    // once and serve all planes.
    const Axis x = tableAxis<LinearWeight<T>, RealOf<T>>(memory, mapping.x, mapping.word);
    const Axis y = tableAxis<LinearWeight<T>, RealOf<T>>(memory, mapping.y, mapping.word);
    for (int i = 0; i < planes.count; ++i) {
        const Resampling<T> job{planes.source(i), planes.rectangle(i, mapping), x, y, planes.layout};
        // The number of channels becomes a template argument here, so that the passes are compiled
        // for it.
        withChannels(planes.layout.channels, [&]<int channels>() { resamplePlane<channels>(job); });
    }
}

template <class T> OvkResult fillRectangle(const Planes<T>& planes, const Mapping& mapping, uint8_t* pBuffer) {
    // Where the query refuses these regions, nothing is known of the buffer.
    const Workspace known(pBuffer, mapping.bufferSize.fits() ? mapping.bufferSize : 0);
    // The method is asked before the antialiasing flag, so an area mean goes to shrinkToMeans
    // whatever the flag says.
    if (mapping.word.method == ovkInterpSuper) return shrinkToMeans(planes, mapping, known);
    if (mapping.word.antialiases()) return antialias(planes, mapping, known);
    interpolate(planes, mapping, Workspace(pBuffer, mapping.bufferSize));
    return ovkOk;
}

// The order matters: the mapping is checked, the steps are adjusted, the rectangle is filled, and
// only then are its edges drawn. The planes come by value, so adjusting their steps doesn't touch
// the caller's.
template <class T> OvkResult resizeByFactors(Planes<T> planes, const MappingRequest& request, uint8_t* pBuffer) {
    if (planes.hasNull() || !pBuffer) return ovkErrNullPointer;
    Mapping mapping;
    // Any status but success ends the call here, before a pixel is written. Planes and channels
    // are multiplied because either may hold the colours: three planes of one channel count as 3,
    // like one plane of three.
    if (const OvkResult status =
            prepareMapping(mapping, request, planes.count * planes.layout.channels, sizeof(RealOf<T>)))
        return status;

    // This must precede the filling, which walks the rows by these steps. The area mean keeps the
    // steps as they were given.
    if (mapping.word.method != ovkInterpSuper) planes.roundStepsDown();
    if (const OvkResult error = fillRectangle(planes, mapping, pBuffer)) return error;
    // The edge flag stands in the loop's condition, so without a ring the loop ends at once.
    for (int i = 0; i < planes.count && mapping.word.hasRing(); ++i)
        drawEdgeRing(planes.rectangle(i, mapping), mapping, planes.layout);
    // The result depends on the interpolation word and isn't simply ovkOk.
    return mapping.word.success();
}

}  // namespace
}  // namespace ovk::resizing

using namespace ovk;
using namespace ovk::resizing;

// The size of a weight is the only difference from the 64f query. The call itself counts with
// sizeof(RealOf<T>), so images of doubles need the other query.
OvkResult q3_ovkiResizeGetBufSize(OvkRect2D srcRoi, OvkRect2D dstRoi, int nChannel, OvkInterpolation interpolation,
                                  int* pBufferSize) {
    return getBufferSize(srcRoi, dstRoi, nChannel, InterpolationWord(interpolation), sizeof(float), pBufferSize);
}
OvkResult q3_ovkiResizeGetBufSize_64f(OvkRect2D srcRoi, OvkRect2D dstRoi, int nChannel, OvkInterpolation interpolation,
                                      int* pBufferSize) {
    return getBufferSize(srcRoi, dstRoi, nChannel, InterpolationWord(interpolation), sizeof(double), pBufferSize);
}
// Each factor travels with the shift of its own direction, x first. No image is needed for this.
OvkResult q3_ovkiGetResizeRect(OvkRect2D srcRoi, OvkRect2D* pDstRect, double xFactor, double yFactor, double xShift,
                               double yShift, OvkInterpolation interpolation) {
    return getRectangle(srcRoi, {xFactor, xShift}, {yFactor, yShift}, InterpolationWord(interpolation), pDstRect);
}

// The variable arguments are the initializers of Planes, whose commas would otherwise split them.
// T is named because it can't be deduced from braces.
#define RESIZE(name, T, Src, Dst, ...)                                                                               \
    OvkResult name(Src pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi, Dst pDst, int dstStep,                \
                   OvkRect2D dstRoi, double xFactor, double yFactor, double xShift, double yShift,                   \
                   OvkInterpolation interpolation, uint8_t* pBuffer) {                                               \
        return resizeByFactors<T>(                                                                                   \
            {__VA_ARGS__}, {srcSize, srcRoi, dstRoi, {xFactor, xShift}, {yFactor, yShift}, interpolation}, pBuffer); \
    }
// An interleaved image is passed as one plane: the address of the pointer parameter serves as an
// array of length 1 and lasts as long as the call.
#define PIXELS(name, T, L) RESIZE(name, T, const T*, T*, &pSrc, srcStep, &pDst, dstStep, 1, layoutOf<L>)
// Here the caller's array is passed on as it is, and each plane is resized as an image of one
// channel.
#define PLANES(name, T, n) RESIZE(name, T, const T* const*, T* const*, pSrc, srcStep, pDst, dstStep, n, layoutOf<C1>)

// C3 thus runs once with three channels, while P3 runs three times with one, over the same tables.
PIXELS(q3_ovkiResizeSqrPixel_8u_C1R, uint8_t, C1)
PIXELS(q3_ovkiResizeSqrPixel_8u_C3R, uint8_t, C3)
PIXELS(q3_ovkiResizeSqrPixel_8u_C4R, uint8_t, C4)
PIXELS(q3_ovkiResizeSqrPixel_8u_AC4R, uint8_t, AC4)
PLANES(q3_ovkiResizeSqrPixel_8u_P3R, uint8_t, 3)
PLANES(q3_ovkiResizeSqrPixel_8u_P4R, uint8_t, 4)

PIXELS(q3_ovkiResizeSqrPixel_16u_C1R, uint16_t, C1)
PIXELS(q3_ovkiResizeSqrPixel_16u_C3R, uint16_t, C3)
PIXELS(q3_ovkiResizeSqrPixel_16u_C4R, uint16_t, C4)
PIXELS(q3_ovkiResizeSqrPixel_16u_AC4R, uint16_t, AC4)
PLANES(q3_ovkiResizeSqrPixel_16u_P3R, uint16_t, 3)
PLANES(q3_ovkiResizeSqrPixel_16u_P4R, uint16_t, 4)

PIXELS(q3_ovkiResizeSqrPixel_16s_C1R, int16_t, C1)
PIXELS(q3_ovkiResizeSqrPixel_16s_C3R, int16_t, C3)
PIXELS(q3_ovkiResizeSqrPixel_16s_C4R, int16_t, C4)
PIXELS(q3_ovkiResizeSqrPixel_16s_AC4R, int16_t, AC4)
PLANES(q3_ovkiResizeSqrPixel_16s_P3R, int16_t, 3)
PLANES(q3_ovkiResizeSqrPixel_16s_P4R, int16_t, 4)

PIXELS(q3_ovkiResizeSqrPixel_32f_C1R, float, C1)
PIXELS(q3_ovkiResizeSqrPixel_32f_C3R, float, C3)
PIXELS(q3_ovkiResizeSqrPixel_32f_C4R, float, C4)
PIXELS(q3_ovkiResizeSqrPixel_32f_AC4R, float, AC4)
PLANES(q3_ovkiResizeSqrPixel_32f_P3R, float, 3)
PLANES(q3_ovkiResizeSqrPixel_32f_P4R, float, 4)

PIXELS(q3_ovkiResizeSqrPixel_64f_C1R, double, C1)
PIXELS(q3_ovkiResizeSqrPixel_64f_C3R, double, C3)
PIXELS(q3_ovkiResizeSqrPixel_64f_C4R, double, C4)
PIXELS(q3_ovkiResizeSqrPixel_64f_AC4R, double, AC4)
PLANES(q3_ovkiResizeSqrPixel_64f_P3R, double, 3)
PLANES(q3_ovkiResizeSqrPixel_64f_P4R, double, 4)
