// The Fourier transforms of a bundle of lines (bundles.h). All of a line is read before any of it is written, so the
// destination may be the source. `line` is working memory for the points of the plan's passes.
#pragma once

#include "transform/fourier/bundleloop.h"
#include "transform/fourier/butterflies.h"
#include "transform/fourier/lineplan.h"

namespace ovk::fourier {

// A transform in two steps: the first `count` points learn their places in the line, which is then transformed.
template <class T> inline void placePoints(const ComplexPlan<T>& plan, std::ptrdiff_t count, const auto& visit) {
    static constexpr Radices natural;
    forEachPlace(plan.chirp ? natural : plan.passes.radices, plan.length, count, visit);
}
// The transform is the forward one, of points that face `direction`, and its results are multiplied by `factor`.
template <class V>
void transformPlaced(const ComplexPlan<Lane<V>>& plan, Complex<V>* line, Direction direction, Lane<V> factor,
                     int firstPass = 0);
// The same where the points, or of an inverse the results, are real. Half of what it leaves may be undefined.
template <class V>
void transformPlacedReal(const ComplexPlan<Lane<V>>& plan, Complex<V>* line, Direction direction, Lane<V> factor);

// Leaves the transform of point(0), point(1) ... in the line.
template <class V, class Point>
inline void transformPoints(const ComplexPlan<Lane<V>>& plan, Complex<V>* line, Direction direction, Lane<V> factor,
                            const Point& point) {
    if (plan.chirp || plan.passes.radices.radix[0] != 4) {
        placePoints(plan, plan.length, [&](std::ptrdiff_t n, std::ptrdiff_t place) { line[place] = point(n); });
        return transformPlaced(plan, line, direction, factor);
    }
    // The first pass has no twiddles, and is made on the way in.
    const std::ptrdiff_t quarter = plan.length / 4;
    placePoints(plan, quarter, [&](std::ptrdiff_t n, std::ptrdiff_t place) {
        Radix4{}([&](int q) { return point(n + q * quarter); }, [&](int q, Complex<V> z) { line[place + q] = z; });
    });
    transformPlaced(plan, line, direction, factor, 1);
}

// The transforms are values that are called with a source, a destination and the line. The result is multiplied by
// `factor`.
template <class T, Direction direction> struct ComplexLine {
    static constexpr Pairs pairs = Pairs::complex;
    const ComplexPlan<T>& plan;
    T factor;

    int points() const { return plan.passes.length; }
    bool takesVectors() const { return !plan.passes.roots.isFolded; }

    template <class V> void intoLine(const auto& src, Complex<V>* line) const {
        transformPoints(plan, line, direction, factor,
                        [&](std::ptrdiff_t n) { return facing<direction>(src.pair(n)); });
    }
    template <class V> void operator()(const auto& src, const auto& dst, Complex<V>* line) const {
        intoLine(src, line);
        for (std::ptrdiff_t k = 0, length = plan.length; k < length; ++k) dst.setPair(k, facing<direction>(line[k]));
    }
};

// The spectrum of a real line is packed into as many numbers: X[0], the parts of X[k] at 2 k - 1 and 2 k, and at the
// end of an even line X[length / 2]. A line that goes in pairs is transformed as z[n] = x[2 n] + i x[2 n + 1]; X[k] and
// X[half - k] then follow from Z[k] and Z[half - k], and the other way round.
template <class T, Direction direction> struct RealLine {
    static constexpr Pairs pairs = Pairs::real;
    const RealPlan<T>& plan;
    T factor;

    int points() const { return plan.complex.passes.length; }
    bool takesVectors() const { return !plan.complex.passes.roots.isFolded; }

    template <class V> void operator()(const auto& src, const auto& dst, Complex<V>* line) const {
        if constexpr (direction == Direction::forward) {
            if (goesInPairs(plan.length)) forwardInPairs(src, dst, line);
            else forwardAsComplex(src, dst, line);
        } else {
            if (goesInPairs(plan.length)) inverseInPairs(src, dst, line);
            else inverseAsComplex(src, dst, line);
        }
    }

private:
    template <class V> void forwardInPairs(const auto& src, const auto& dst, Complex<V>* line) const {
        transformPoints(plan.complex, line, direction, factor, [&](std::ptrdiff_t n) { return src.pair(2 * n); });
        const std::ptrdiff_t half = plan.length / 2, turn = plan.turn;
        const Complex<T>* const roots = plan.roots;
        const V oneHalf = spread<V>(0.5);
        const Complex<V> ends = line[0];
        dst.setValue(0, ends.re + ends.im), dst.setValue(2 * half - 1, ends.re - ends.im);
        for (std::ptrdiff_t k = 1; k <= half / 2; ++k) {
            const Complex<V> root = spread<V>(roots[k * turn]) * oneHalf;
            const Complex<V> low = line[k], high = conjugate(line[half - k]);
            const Complex<V> share = timesConjugate(low - high, {oneHalf + root.im, root.re});
            dst.setPair(2 * k - 1, high + share);
            dst.setPair(2 * (half - k) - 1, conjugate(low - share));
        }
    }

    template <class V> void inverseInPairs(const auto& src, const auto& dst, Complex<V>* line) const {
        const std::ptrdiff_t half = plan.length / 2, turn = plan.turn;
        const Complex<T>* const roots = plan.roots;
        const V first = src.value(0), last = src.value(2 * half - 1);
        line[0] = exchanged(Complex<V>{first + last, first - last});
        // Points n and half - 1 - n have opposite digits, and so their places are opposite too.
        std::ptrdiff_t placeBefore = 0;
        placePoints(plan.complex, half / 2 + 1, [&](std::ptrdiff_t k, std::ptrdiff_t place) {
            if (k == 0) return;
            const Complex<V> low = src.pair(2 * k - 1), high = conjugate(src.pair(2 * (half - k) - 1));
            const Complex<V> sum = low + high, share = (low - high) * exchanged(spread<V>(roots[k * turn]));
            line[place] = exchanged(sum + share);
            line[half - 1 - placeBefore] = exchanged(conjugate(sum - share));
            placeBefore = place;
        });
        transformPlaced(plan.complex, line, direction, factor);
        for (std::ptrdiff_t n = 0; n < half; ++n) dst.setPair(2 * n, exchanged(line[n]));
    }

    template <class V> void forwardAsComplex(const auto& src, const auto& dst, Complex<V>* line) const {
        const std::ptrdiff_t length = plan.length;
        placePoints(plan.complex, length, [&](std::ptrdiff_t n, std::ptrdiff_t place) {
            line[place] = {src.value(n), V{}};
        });
        transformPlacedReal(plan.complex, line, direction, factor);
        dst.setValue(0, line[0].re);
        for (std::ptrdiff_t k = 1; 2 * k < length; ++k) dst.setPair(2 * k - 1, line[k]);
        if (length % 2 == 0) dst.setValue(length - 1, line[length / 2].re);
    }

    template <class V> void inverseAsComplex(const auto& src, const auto& dst, Complex<V>* line) const {
        const std::ptrdiff_t length = plan.length;
        line[0] = {V{}, src.value(0)};
        std::ptrdiff_t placeBefore = 0;
        placePoints(plan.complex, length / 2 + 1, [&](std::ptrdiff_t k, std::ptrdiff_t place) {
            if (k == 0) return;
            const Complex<V> z = 2 * k < length ? src.pair(2 * k - 1) : Complex<V>{src.value(length - 1), V{}};
            line[length - 1 - placeBefore] = exchanged(conjugate(z));
            line[place] = exchanged(z);
            placeBefore = place;
        });
        transformPlacedReal(plan.complex, line, direction, factor);
        for (std::ptrdiff_t n = 0; n < length; ++n) dst.setValue(n, line[n].im);
    }
};

}  // namespace ovk::fourier
