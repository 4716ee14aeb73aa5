// The kernels in floating point, and which method takes which.
#include "geometry/sampling/taps.h"
#include "geometry/sampling/weights.h"

namespace ovk::geometry {
namespace {

// Pixels are copied as bytes, with no weights and no conversion. The inner loop always does four,
// so a count of 5 reads 8 offsets and writes 8 pixels: the offsets must be filled that far and the
// output must have the room.
template <int bytes, class Real> void copyNearest(const Batch<Real>& given) {
    const auto batch = given;
    for (std::ptrdiff_t i = 0; i < batch.count; i += 4)
#pragma GCC unroll 4
        for (int k = 0; k < 4; ++k)
            std::memcpy(batch.out + (i + k) * bytes, batch.origin + batch.offsets[i + k], bytes);
}

// Two ways from a to b, and the linear formulas that are made of them.
struct ByDifference {
    // One multiplication, but b may be missed at fraction 1: as floats, a = 1e8 and b = 1 give 1e8
    // - 1e8 = 0.
    template <class V> V operator()(V a, V b, V fraction) const { return a + (b - a) * fraction; }
};
// Gives a at fraction 0 and b at fraction 1 for finite values, because the other term vanishes.
struct ByWeights {
    Floats operator()(Floats a, Floats b, Floats fraction) const { return a * (1 - fraction) + b * fraction; }
};

// Linear methods have no Weigher, so weight(0, axis) is the fraction itself. Both rows are blended
// along x first, then the two results along y.
template <class Between> struct RowsFirst {
    static constexpr int taps = 2;
    template <class W> auto operator()(const W& windows) const {
        const Between between;
        const auto top = windows.row(0), bottom = windows.row(1);
        const auto x = windows.weight(0, 0), y = windows.weight(0, 1);
        return between(between(top[0], top[1], x), between(bottom[0], bottom[1], x), y);
    }
};
// The same blend with y first. It differs from RowsFirst only in how intermediate results are
// rounded, which can change the last bits.
struct ColumnsFirst {
    static constexpr int taps = 2;
    template <class W> Floats operator()(const W& windows) const {
        const ByWeights between;
        const auto top = windows.row(0), bottom = windows.row(1);
        const Floats x = windows.weight(0, 0), y = windows.weight(0, 1);
        return between(between(top[0], bottom[0], y), between(top[1], bottom[1], y), x);
    }
};
// Adding a half and cutting toward zero takes 12.5 to 13. This rounds halves up only while sums
// are not negative, which suits bytes. The result is already in integers.
struct HalvesUp : RowsFirst<ByDifference> {
    template <class W> Ints operator()(const W& windows) const {
        return truncated(RowsFirst::operator()(windows) + 0.5f);
    }
};

// The orders in which terms are added.
enum class Order { inTurn, pairwise, crosswise };
// Addition in floating point is not associative, so the order decides the last bits. The pairwise
// and crosswise orders name terms 0 to 3 outright and therefore need n = 4; inTurn takes any n
// from 1 on, adding from the left.
template <Order order, int n, class Term> [[gnu::always_inline]] inline auto sumOf(const Term& term) {
    if constexpr (order == Order::pairwise) return (term(0) + term(1)) + (term(2) + term(3));
    else if constexpr (order == Order::crosswise) return (term(0) + term(2)) + (term(1) + term(3));
    else if constexpr (n == 1) return term(0);
    else return sumOf<order, n - 1>(term) + term(n - 1);
}

// Every row by the weights along x, then their sums by those along y.
template <int n, Order inRow, Order ofRows> struct Separable {
    static constexpr int taps = n;
    template <class W> auto operator()(const W& windows) const {
        typename W::V across[n], rows[n];
        for (int k = 0; k < n; ++k) across[k] = windows.weight(k, 0);
#pragma GCC unroll 6
        for (int r = 0; r < n; ++r) {
            const auto row = windows.row(r);
            // The weight along y is applied to the finished sum of a row, not to its single taps.
            rows[r] = sumOf<inRow, n>([&](int k) { return row[k] * across[k]; }) * windows.weight(r, 1);
        }
        return sumOf<ofRows, n>([&](int r) { return rows[r]; });
    }
};

// The formula sees W::pixels pixels at a time, and flatten draws it and the windows into this
// loop, so that each kernel is one function without calls for every step.
template <class T, int channels, class Formula> [[gnu::flatten]] void interpolate(const Batch<RealOf<T>>& given) {
    const auto batch = given;
    using W = Windows<T, channels, Formula::taps>;
    for (std::ptrdiff_t i = 0; i < batch.count; i += W::pixels)
        storeResults<T, channels == 3 ? 3 : 4>(batch.out + i * channels * sizeof(T), Formula{}(W(batch, i)));
}

// Planes and interleaved pixels may add in different orders. With a single formula given, both use
// it. Any number of channels other than 1 and 3 takes the kernel for four.
template <class T, class ForPlanes, class ForPixels = ForPlanes> Kernel<RealOf<T>> kernelFor(Format format) {
    if (format.channels == 1) return interpolate<T, 1, ForPlanes>;
    return format.channels == 3 ? interpolate<T, 3, ForPixels> : interpolate<T, 4, ForPixels>;
}

// Weights are laid out by tap, axis and pixel: weights[2][1][7] belongs to the third tap along y
// of pixel 7. Fractions are read in fours, so they must be filled up to a multiple of four.
template <class Weights, class Real> void weigh(const PerAxis<Real>& fractions, int count, PerAxis<Real>* weights) {
    for (int axis = 0; axis < 2; ++axis)
        for (int i = 0; i < count; i += 4) {
            const auto ofTaps = Weights{}(loadFour(fractions[axis] + i));
            for (std::size_t k = 0; k < ofTaps.size(); ++k) storeFour(weights[k][axis] + i, ofTaps[k]);
        }
}

// The formula depends on type, layout and family, since each combination rounds in its own way.
// What no branch takes, and everything under smoothRemap, ends at the last line.
template <class T> Method<RealOf<T>> linear(Format format, Arithmetic arithmetic) {
    const bool affine = arithmetic == Arithmetic::affine;
    if (arithmetic != Arithmetic::smoothRemap) {
        if constexpr (std::is_same_v<T, uint8_t>) {
            if (affine && format.isGrey()) return {interpolate<T, 1, HalvesUp>};
            // Only the affine family asks the fixed-point kernel to round.
            return linearInFixedPoint(format.channels, affine);
        } else if constexpr (std::is_same_v<T, uint16_t>) {
            if (format.isGrey())
                return {affine ? interpolate<T, 1, ColumnsFirst> : interpolate<T, 1, RowsFirst<ByWeights>>};
        } else if constexpr (std::is_same_v<T, float>) {
            if (format.isGrey()) return {interpolate<T, 1, RowsFirst<ByWeights>>};
        }
    }
    return {kernelFor<T, RowsFirst<ByDifference>>(format)};
}

using FloatsOfPlanes = Separable<4, Order::pairwise, Order::crosswise>;
using FloatsOfPixels = Separable<4, Order::pairwise, Order::pairwise>;
using DoublesOfPlanes = Separable<4, Order::crosswise, Order::crosswise>;
using DoublesOfPixels = Separable<4, Order::inTurn, Order::inTurn>;

// The orders of addition for doubles differ from those for all other types, and for both they
// depend on the layout.
template <class T> Kernel<RealOf<T>> fourByFour(Format format) {
    if constexpr (std::is_same_v<T, double>) return kernelFor<T, DoublesOfPlanes, DoublesOfPixels>(format);
    else return kernelFor<T, FloatsOfPlanes, FloatsOfPixels>(format);
}

// A kernel and its Weigher have to be chosen together, as the weights of one tap count fit no
// other. Bytes get to the last line only under smoothRemap.
template <class T> Method<RealOf<T>> cubic(Format format, Arithmetic arithmetic) {
    if (arithmetic != Arithmetic::smoothRemap) {
        if constexpr (std::is_same_v<T, uint8_t>) return cubicInFixedPoint(format.channels);
        // Floats keep the planes' order of addition for interleaved pixels too, unlike fourByFour.
        if constexpr (std::is_same_v<T, float>) return {kernelFor<T, FloatsOfPlanes>(format), weigh<LagrangeInPowers>};
    }
    return {fourByFour<T>(format), weigh<LagrangeFactored>};
}

template <class T> Method<RealOf<T>> methodOfType(OvkInterpolation method, Format format, Arithmetic arithmetic) {
    using Real = RealOf<T>;
    switch (method) {
        case ovkInterpLinear: return linear<T>(format, arithmetic);
        case ovkInterpCubic: return cubic<T>(format, arithmetic);
        case ovkInterpCubicB0C05: return {fourByFour<T>(format), weigh<CatmullRom>};
        case ovkInterpLanczos:
            return {kernelFor<T, Separable<6, Order::inTurn, Order::inTurn>>(format), weigh<Lanczos>};
        // Every method not named above copies the nearest pixel. Only the size matters here: three
        // channels of 16 bits are 6 bytes.
        default:
            if (format.channels == 1) return {copyNearest<sizeof(T), Real>};
            return {format.channels == 3 ? copyNearest<3 * sizeof(T), Real> : copyNearest<4 * sizeof(T), Real>};
    }
}

}  // namespace

// The lambda is compiled for every element type, so those of the other precision need a branch
// too. It must never be reached: callers have to ask for double with 64f and for float with the
// rest.
template <class Real> Method<Real> methodFor(OvkInterpolation method, Format format, Arithmetic arithmetic) {
    return withElement(format, [&]<class T>(T) -> Method<Real> {
        if constexpr (std::is_same_v<RealOf<T>, Real>) return methodOfType<T>(method, format, arithmetic);
        else __builtin_unreachable();
    });
}
// The template's body is visible only here, so other sources link to these two instances.
template Method<float> methodFor(OvkInterpolation, Format, Arithmetic);
template Method<double> methodFor(OvkInterpolation, Format, Arithmetic);

}  // namespace ovk::geometry
