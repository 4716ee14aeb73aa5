// How similar two images are: one number for each channel, or one for each pixel.
#include <q3/stats/quality.h>
#include <q3/stats/sum.h>

#include <bit>
#include <cfloat>

#include "frame/buffer.h"
#include "frame/pixelrows.h"
#include "frame/rounding.h"
#include "frame/views.h"
#include "stats/pieces.h"
#include "vector/rowsums.h"

namespace ovk {
namespace {

// dst = one channel of every pixel - mean.
template <int channels, class T> void takeAway(float mean, Image<const T> src, Image<float> dst, OvkSize2D roi) {
    const auto difference = [=](auto x) { return eachVector(convert<float>(x), [=](auto v) { return v - mean; }); };
    if constexpr (channels == 1) mapImage<C1>(dst, roi, difference, src);
    else mapPixels(Interleaved<float, 1>{dst}, roi, difference, OneChannel<T, channels>{src});
}

// The means of a channel in both images, and products of what its pixels differ from them, added up.
struct Moments {
    double meanA, meanB;
    float products = 0, squaresA = 0, squaresB = 0;

    double squares() const { return squaresA + squaresB; }
    double brightness() const { return meanA * meanA + meanB * meanB; }
};

// The order of the arithmetic is part of the result, here and below.
template <class Layout> OvkResult indexOf(const Moments& m, double pixels, float* pIndex) {
    const double divisor = m.squares() * m.brightness();
    // That of a dark image is small as well, but not beside the squares that it is made of.
    const double meanSquare = m.squares() / pixels + m.brightness();
    if (!(divisor >= FLT_EPSILON || divisor > FLT_EPSILON * pixels * meanSquare * meanSquare)) {
        *pIndex = std::bit_cast<float>(0xFFC00000);  // NaN
        return ovkErrConstantImage;
    }
    if (Layout::channels == 1) *pIndex = m.meanA * m.meanB * double(4 * m.products) / divisor;
    else *pIndex = 4 * double(m.products) * m.meanA * m.meanB / divisor;
    return ovkOk;
}

// What the pixels of a region differ from their means goes to two buffers, a few rows at a time.
template <class Layout, class T>
Moments momentsAround(double meanA, double meanB, int c, Image<const T> a, Image<const T> b, OvkSize2D roi,
                      OvkSize2D most, float* buffer) {
    const int step = most.width * sizeof(float);
    const Image<float> rowsA{buffer, step}, rowsB{buffer + areaOf(most), step};
    DotProducts products;
    SquaredNorms squaresA, squaresB;
    const auto addRows = [&](OvkRect2D piece, Image<const T> x, Image<const T> y) {
        takeAway<Layout::channels>(meanA, x.from(c, 0), rowsA, sizeOf(piece));
        takeAway<Layout::channels>(meanB, y.from(c, 0), rowsB, sizeOf(piece));
        products.startRows(piece.width);
        foldRows(products, piece.width, piece.height, rowsA, rowsB);
        foldRows(squaresA, piece.width, piece.height, rowsA);
        foldRows(squaresB, piece.width, piece.height, rowsB);
    };
    forPieces<Layout>(roi, most, addRows, a, b);
    return {meanA, meanB, products.total, squaresA.total, squaresB.total};
}

// `meanOf` is the function that writes the means of all channels.
template <class Layout, class T, class Mean>
OvkResult qualityIndex(Image<const T> a, Image<const T> b, OvkSize2D roi, float* pIndex, Mean meanOf) {
    constexpr bool isExact = std::is_integral_v<T>;  // the mean
    if (anyNull(pIndex)) return ovkErrNullPointer;
    if (const OvkResult error = checkRegionFirst(roi, a, b)) return error;

    struct Means {
        double a[4], b[4];
    };
    const auto meansWith = [&](OvkPrecisionHint hint) {
        Means means;
        if constexpr (isExact) meanOf(a.data, a.step, roi, means.a), meanOf(b.data, b.step, roi, means.b);
        else meanOf(a.data, a.step, roi, means.a, hint), meanOf(b.data, b.step, roi, means.b, hint);
        return means;
    };
    constexpr int size = 4096;
    const int width = isExact ? roi.width : partOfRow(roi.width), height = std::clamp(size / 2 / width, 1, roi.height);
    const auto indicesWith = [&](float* buffer) {
        const auto momentsOf = [&](int c, const Means& means) {
            return momentsAround<Layout>(means.a[c], means.b[c], c, a, b, roi, {width, height}, buffer);
        };
        const double pixels = areaOf(roi);
        const Means means = meansWith(ovkPreferSpeed);
        OvkResult result = ovkOk;
        for (int c = 0; c < colours<Layout>; ++c) {
            Moments m = momentsOf(c, means);
            // Even flat images differ from a mean that was rounded on the way, or that is not the nearest float.
            if (!isExact && m.squares() < 1e-6 * pixels * m.brightness()) {
                const RoundingMode mode(RoundingMode::nearestEven);
                m = momentsOf(c, meansWith(ovkPreferAccuracy));
            }
            if (const OvkResult error = indexOf<Layout>(m, pixels, pIndex + c)) result = error;
        }
        return result;
    };
    if (float few[size]; width <= size / 2) return indicesWith(few);
    const Buffer<float> many(2 * std::size_t(width));
    return many ? indicesWith(many) : ovkErrNoMemory;
}

// The similarity of pixels with the means a and b, the mean squares c and d, and the mean product e. Of the two orders
// of the arithmetic, the second one is for whole groups of four floats.
template <class V, class T> V similarity(V a, V b, V c, V d, V e, T c1, T c2) {
    const V t = a * b + a * b, s = a * a + b * b;
    return ((c1 + t) * (((c2 - t) + e) + e)) / ((c1 + s) * (((c2 - s) + c) + d));
}
template <class V, class T> V similarityOfFour(V a, V b, V c, V d, V e, T c1, T c2) {
    const V t = a * b + a * b, s = a * a + b * b;
    return ((((e + e) - t) + c2) * (t + c1)) / ((((c + d) - s) + c2) * (s + c1));
}

template <class... Sources>
void mapSimilarity(Image<float> dst, OvkSize2D roi, float c1, float c2, bool isAccurate, Sources... src) {
    if (isAccurate) {
        const auto inDouble = [=](auto... x) { return similarity(x..., double(c1), double(c2)); };
        const auto op = [=](auto... x) {
            return convert<float>(Parts<double, 4>{{inDouble(widen(x).lo...), inDouble(widen(x).hi...)}});
        };
        return mapImage<C1>(dst, roi, op, src...);
    }
    const int rest = roi.width % 4, whole = roi.width - rest;
    if (whole > 0)
        mapImage<C1>(
            dst, {whole, roi.height}, [=](auto... x) { return similarityOfFour(x..., c1, c2); }, src...);
    if (rest > 0)
        mapImage<C1>(
            dst.from(whole, 0), {rest, roi.height}, [=](auto... x) { return similarity(x..., c1, c2); },
            src.from(whole, 0)...);
}

}  // namespace
}  // namespace ovk

using namespace ovk;

#define INDEX(name, mean, T, L)                                                                        \
    OvkResult name(const T* pSrc1, int src1Step, const T* pSrc2, int src2Step, OvkSize2D roiSize,      \
                   float* pQualityIndex) {                                                             \
        return qualityIndex<L, T>({pSrc1, src1Step}, {pSrc2, src2Step}, roiSize, pQualityIndex, mean); \
    }
INDEX(q3_ovkiQualityIndex_32f_C1R, q3_ovkiMean_32f_C1R, float, C1)
INDEX(q3_ovkiQualityIndex_32f_C3R, q3_ovkiMean_32f_C3R, float, C3)
INDEX(q3_ovkiQualityIndex_32f_AC4R, q3_ovkiMean_32f_AC4R, float, AC4)
INDEX(q3_ovkiQualityIndex_8u32f_C1R, q3_ovkiMean_8u_C1R, uint8_t, C1)
INDEX(q3_ovkiQualityIndex_8u32f_C3R, q3_ovkiMean_8u_C3R, uint8_t, C3)
INDEX(q3_ovkiQualityIndex_8u32f_AC4R, q3_ovkiMean_8u_AC4R, uint8_t, AC4)
INDEX(q3_ovkiQualityIndex_16u32f_C1R, q3_ovkiMean_16u_C1R, uint16_t, C1)
INDEX(q3_ovkiQualityIndex_16u32f_C3R, q3_ovkiMean_16u_C3R, uint16_t, C3)
INDEX(q3_ovkiQualityIndex_16u32f_AC4R, q3_ovkiMean_16u_AC4R, uint16_t, AC4)

OvkResult q3_ovkiSSIM_32f_C1R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, const float* pSrc3,
                              int src3Step, const float* pSrc4, int src4Step, const float* pSrc5, int src5Step,
                              float* pDst, int dstStep, OvkSize2D roiSize, float c1, float c2, OvkPrecisionHint hint) {
    using Source = Image<const float>;
    const Image<float> dst{pDst, dstStep};
    const Source a{pSrc1, src1Step}, b{pSrc2, src2Step}, c{pSrc3, src3Step}, d{pSrc4, src4Step}, e{pSrc5, src5Step};
    if (const OvkResult error = checkRegionFirst(roiSize, a, b, c, d, e, dst)) return error;
    if (c1 <= FLT_EPSILON || c2 <= FLT_EPSILON) return ovkErrBadArgument;
    if (hint < ovkPreferDefault || hint > ovkPreferAccuracy) return ovkErrBadArgument;
    mapSimilarity(dst, roiSize, c1, c2, hint == ovkPreferAccuracy, a, b, c, d, e);
    return ovkOk;
}
