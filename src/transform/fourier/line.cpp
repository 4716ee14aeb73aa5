// The part of a line's transform that happens in working memory, and so is the same for every kind of bundle.
#include "transform/fourier/line.h"

#include "transform/fourier/points.h"
#include "transform/fourier/short.h"

namespace ovk::fourier {
namespace {

// Replaces the points of a line by change(point, its entry in the table), as many at a time as fill a vector. The last
// ones go singly: what lies behind a line may never have been written.
template <class V>
void eachPoint(Complex<V>* line, std::ptrdiff_t count, const Complex<Lane<V>>* table, const auto& change) {
    std::ptrdiff_t n = 0;
    const auto replace = [&](auto points) {
        for (; n + points.atOnce <= count; n += points.atOnce)
            points.store(line + n, change(points.load(line + n), points.inTable(table + n)));
    };
    replace(PointsOf<V>{}), replace(SinglePoints<V>{});
}

// X[k] = chirp[k] * sum of (x[n] * chirp[n]) * conjugate(chirp[k - n]), and this sum is a convolution.
template <class V> void convolveWithChirp(const ComplexPlan<float>& plan, Complex<V>* line) {
    const int length = plan.length, points = plan.passes.length;
    eachPoint(line, length, plan.chirp, [](auto z, auto chirp) { return z * chirp; });
    std::fill(line + length, line + points, Complex<V>{});
    splitPasses(plan.passes, line);
    eachPoint(line, points, plan.chirpSpectrum, [](auto z, auto factor) { return exchanged(z * factor); });
    joinPasses(plan.passes, line, 0, plan.passes.radices.count);
    eachPoint(line, length, plan.chirp, [](auto z, auto chirp) { return exchanged(z) * chirp; });
}

template <class V> void scaleLine(Complex<V>* line, std::ptrdiff_t length, Lane<V> factor) {
    if (factor == 1) return;
    for (std::ptrdiff_t n = 0; n < length; ++n) line[n] = line[n] * spread<V>(factor);
}

}  // namespace

template <class V>
void transformPlaced(const ComplexPlan<Lane<V>>& plan, Complex<V>* line, Direction direction, Lane<V> factor,
                     int firstPass) {
    if constexpr (std::is_same_v<Lane<V>, float>) {
        if (plan.chirp) {
            convolveWithChirp(plan, line);
            return scaleLine(line, plan.length, factor);
        }
        if (plan.length == 16 || plan.length == 32) {
            joinPasses(plan.passes, line, firstPass, 1);
            if (plan.length == 16) return shortline::secondPass<16>(line, plan.passes.roots, direction, factor);
            return shortline::secondPass<32>(line, plan.passes.roots, direction, factor);
        }
    }
    joinPasses(plan.passes, line, firstPass, plan.passes.radices.count);
    scaleLine(line, plan.length, factor);
}

template <class V>
void transformPlacedReal(const ComplexPlan<Lane<V>>& plan, Complex<V>* line, Direction direction, Lane<V> factor) {
    if constexpr (std::is_same_v<Lane<V>, float>) {
        const bool isForward = direction == Direction::forward;
        if (plan.length == 4 && isForward) return shortline::forwardReal4(line, factor);
        if (plan.length == 8 && isForward) return shortline::forwardReal8(line, factor);
        if (plan.length == 4) return shortline::inverseReal4(line, factor);
    }
    transformPlaced(plan, line, direction, factor);
}

#define LINE(V)                                                                                       \
    template void transformPlaced(const ComplexPlan<Lane<V>>&, Complex<V>*, Direction, Lane<V>, int); \
    template void transformPlacedReal(const ComplexPlan<Lane<V>>&, Complex<V>*, Direction, Lane<V>);

LINE(float)
LINE(double)
LINE(Vec<float>)
LINE(Vec<double>)

}  // namespace ovk::fourier
