// Resizes a region of a 4:2:2 frame by two factors. The interpolations go from corner to corner: they put the first
// and the last sample of the destination, before its size is rounded, on those of the region.
//   separable/gather.h  the nearest sample
//   linear/linear.h     linear interpolation
//   video/pairs.h       cubic interpolation
//   video/pairmeans.h   the area mean
#include <q3/resize/yuv422.h>

#include "frame/arguments.h"
#include "frame/buffer.h"
#include "frame/workspace.h"
#include "resize/linear/linear.h"
#include "resize/video/pairmeans.h"
#include "resize/video/pairs.h"

namespace ovk::resizing {
namespace {

// The cubic through four samples by their differences. Its three weights follow from the position, counted from the
// second sample.
struct NewtonCubic {
    static void weigh(float t, float* weights) {
        weights[0] = 1 + t;
        weights[1] = 0.5f * t * (1 + t);
        weights[2] = t == 2 ? 1 : (t - 1) * (1.f / 3) * weights[1];  // the last sample is exact in every rounding mode
        weights[3] = 0;
    }
    template <class V> static V of(const Terms<V, 4>& p) {
        const V* const s = p.sample;
        return sum(p, s[1] - s[0], s[2] - 2 * s[1] + s[0], s[3] - asWritten(3 * s[2]) + 3 * s[1] - s[0]);
    }
    template <class V> static V sum(const Terms<V, 4>& p, V first, V second, V third) {
        return p.sample[0] + p.weight[0] * first + p.weight[1] * second + p.weight[2] * third;
    }
};
// The differences of whole numbers are exact in any order, and this one is shorter.
struct NewtonCubicOfBytes {
    template <class V> static V of(const Terms<V, 4>& p) {
        const V left = p.sample[1] - p.sample[0], middle = p.sample[2] - p.sample[1], right = p.sample[3] - p.sample[2];
        return NewtonCubic::sum(p, left, middle - left, (right - middle) - (middle - left));
    }
};

// One direction of the Y, of the pairs or of the rows.
struct Direction {
    int count;  // in the destination
    double factor;
    int origin, length;  // of the region
    int srcLength;

    double cornerStep() const { return length * factor > 1 ? (length - 1) / (length * factor - 1) : 0; }
};

Axis nearestAxis(Workspace& memory, Direction d) {
    int32_t* const index = memory.take<int32_t>(d.count);
    const double step = 1 / d.factor;
    double position = 0.5 * step;
    for (int i = 0; i < d.count; ++i, position += step)
        index[i] = d.origin + int(heldWithin(position + positionTolerance, 0, d.length - 1));
    return {index, nullptr, d.count, 1, 0, d.srcLength - 1};
}

// At the edges of the image the taps move inwards, and the position is counted from where they are then.
template <int taps, class Weight, class Filter> Axis cornerAxis(Workspace& memory, Direction d, const Filter& filter) {
    int32_t* const index = memory.take<int32_t>(d.count);
    Weight* const weights = memory.take<Weight>(std::ptrdiff_t{d.count} * weightsFor(taps));
    const int last = d.srcLength - 1;
    const double step = d.cornerStep();
    double position = 0;
    for (int i = 0; i < d.count; ++i, position += step) {
        const int base = d.origin + int(heldWithin(position + positionTolerance, 0, last - d.origin));
        index[i] = std::clamp(base, taps / 2 - 1, last - taps / 2);
        filter(base == last ? taps / 2 : position - (index[i] - d.origin),
               weights + std::ptrdiff_t{i} * weightsFor(taps));
    }
    return {index, weights, d.count, taps, 0, last};
}

Axis tableAxis(Workspace& memory, Direction d, OvkInterpolation method) {
    if (method == ovkInterpNearest) return nearestAxis(memory, d);
    if (method == ovkInterpLinear) return cornerAxis<2, int16_t>(memory, d, linearWeight<int16_t>);
    return cornerAxis<4, float>(memory, d, [](double t, float* weights) { NewtonCubic::weigh(float(t), weights); });
}

// A last pair without a neighbour gets its half in double precision.
void resampleCubic(const PairResampling& job) {
    const int even = job.x.count & ~1;
    const Range rows{0, job.y.count};
    convolvePairs<4, NewtonCubicOfBytes, NewtonCubic, HalvesAway<float>, false>(job, {0, even}, rows);
    convolvePairs<4, NewtonCubicOfBytes, NewtonCubic, HalvesAway<double>, false>(job, {even, job.x.count}, rows);
}

OvkInterpolation methodThatFits(OvkInterpolation method, OvkSize2D srcSize) {
    if (srcSize.width < 4 || srcSize.height < 2) return ovkInterpNearest;
    return method == ovkInterpCubic && (srcSize.width < 8 || srcSize.height < 4) ? ovkInterpLinear : method;
}

OvkResult interpolate(Image<const uint8_t> src, Image<uint8_t> dst, Direction across, Direction down,
                      OvkInterpolation method) {
    const Direction pairs{across.count / 2, across.factor, across.origin / 2, across.length / 2, across.srcLength / 2};
    constexpr int bytesPerSample = sizeof(int32_t) + 4 * sizeof(float), gaps = 6 * 16;  // each table is aligned
    const Size size = (Size(across.count) + pairs.count + down.count) * bytesPerSample + gaps;
    const Buffer<uint8_t> tables(size.value());
    if (!tables) return ovkErrNoMemory;
    Workspace memory(tables, size);
    const Axis luma = tableAxis(memory, across, method), chroma = tableAxis(memory, pairs, method);
    const PairResampling job = pairResampling(src, dst, luma, chroma, tableAxis(memory, down, method));
    if (method == ovkInterpNearest) resampleNearest(job);
    else if (method == ovkInterpLinear) resampleLinearBytes(job, {0, job.x.count}, {0, job.y.count});
    else resampleCubic(job);
    return ovkOk;
}

// A length that falls short of the smallest by at most a half is raised to it; 0 for what is less.
int scaledLength(int length, double factor, int smallest, int largest) {
    const double scaled = length * factor + positionTolerance;
    if (scaled >= largest) return largest;
    return scaled < smallest - 0.5 ? 0 : std::max(int(scaled), smallest);
}

}  // namespace
}  // namespace ovk::resizing

using namespace ovk;
using namespace ovk::resizing;

OvkResult q3_ovkiResizeYUV422_8u_C2R(const uint8_t* pSrc, OvkSize2D srcSize, int srcStep, OvkRect2D srcRoi,
                                     uint8_t* pDst, int dstStep, OvkSize2D dstRoiSize, double xFactor, double yFactor,
                                     OvkInterpolation interpolation) {
    if (anyNull(pSrc, pDst)) return ovkErrNullPointer;
    if (isEmpty(srcSize) || isEmpty(sizeOf(srcRoi)) || isEmpty(dstRoiSize)) return ovkErrSize;
    if ((srcSize.width | srcRoi.width | srcRoi.x) & 1 || dstRoiSize.width < 2) return ovkErrSize;
    const OvkRect2D roi = cutToImage(srcRoi, srcSize);
    if (isEmpty(sizeOf(roi))) return ovkWarnSrcRoiOutside;
    if (!(xFactor > 0 && yFactor > 0)) return ovkErrResizeFactor;
    if (interpolation != ovkInterpNearest && interpolation != ovkInterpLinear && interpolation != ovkInterpCubic &&
        interpolation != ovkInterpSuper)
        return ovkErrInterpolation;
    const OvkSize2D size{scaledLength(roi.width, xFactor, 2, dstRoiSize.width) & ~1,
                         scaledLength(roi.height, yFactor, 1, dstRoiSize.height)};
    if (isEmpty(size)) return ovkErrEmptyDstRegion;

    const Image<const uint8_t> src{pSrc, srcStep};
    if (interpolation != ovkInterpSuper)
        return interpolate(src, {pDst, dstStep}, {size.width, xFactor, roi.x, roi.width, srcSize.width},
                           {size.height, yFactor, roi.y, roi.height, srcSize.height},
                           methodThatFits(interpolation, srcSize));
    if (xFactor > 1 || yFactor > 1) return ovkErrResizeFactor;
    return shrinkPairs(
        {src.from(2 * std::ptrdiff_t{roi.x}, roi.y), {roi.width, roi.height}, {pDst, dstStep}, size, xFactor, yFactor});
}
