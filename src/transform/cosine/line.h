// The orthonormal cosine transform of a bundle of lines (fourier/bundles.h). It is the real Fourier transform of the
// even points followed by the odd ones backwards: turned by exp(-pi i k / 2 length), frequency k holds coefficient k in
// its real part and coefficient length - k in its imaginary part.
#pragma once

#include <cmath>

#include "frame/rounding.h"
#include "transform/cosine/short.h"
#include "transform/fourier/line.h"

namespace ovk::fourier {

struct CosinePlan {
    RealPlan<float> real;
    const Complex<float>* turns;  // with the factors that make the transform orthonormal

    [[gnu::noinline]] CosinePlan(int length, Direction direction, Workspace& tables) : real(length, tables) {
        const RoundingMode mode(RoundingMode::nearestEven);
        Complex<float>* const table = tables.take<Complex<float>>(turnCount(length));
        const double factor = std::sqrt((direction == Direction::forward ? 2.0 : 0.5) / length);
        table[0] = {float(std::sqrt(1.0 / length)), 0};
        for (int k = 1; k < turnCount(length); ++k) {
            const Complex<double> turn = rootOfUnity<double>(k, 4 * int64_t{length}) * factor;
            table[k] = {float(turn.re), float(turn.im)};
        }
        turns = table;
    }

    static int turnCount(int length) { return (length + 1) / 2; }
    static Size tableBytes(int length) {
        return RealPlan<float>::tableBytes(length) + Size(turnCount(length)) * sizeof(Complex<float>) + 16;
    }
};

// The point that the Fourier transform takes as its number n.
inline std::ptrdiff_t evenThenOdd(std::ptrdiff_t n, std::ptrdiff_t length) {
    return std::min(2 * n, 2 * (length - n) - 1);
}

// A bundle of points, in that order.
template <class Bundle> struct EvenThenOdd {
    using V = typename Bundle::Vector;
    const Bundle& points;
    std::ptrdiff_t length;

    V value(std::ptrdiff_t n) const { return points.value(evenThenOdd(n, length)); }
    void setValue(std::ptrdiff_t n, V v) const { points.setValue(evenThenOdd(n, length), v); }
    Complex<V> pair(std::ptrdiff_t n) const { return {value(n), value(n + 1)}; }
    void setPair(std::ptrdiff_t n, Complex<V> z) const { setValue(n, z.re), setValue(n + 1, z.im); }
};

// A bundle of coefficients, as a packed spectrum. Its single values are the first and that of the middle frequency.
template <class Bundle> struct AsSpectrum {
    using V = typename Bundle::Vector;
    const Bundle& coefficients;
    std::ptrdiff_t length;
    const Complex<float>* turns;

    static std::ptrdiff_t frequency(std::ptrdiff_t n) { return (n + 1) >> 1; }
    V value(std::ptrdiff_t n) const { return coefficients.value(frequency(n)) * turns[0].re; }
    void setValue(std::ptrdiff_t n, V v) const { coefficients.setValue(frequency(n), v * turns[0].re); }
    Complex<V> pair(std::ptrdiff_t n) const {
        const std::ptrdiff_t k = frequency(n);
        return conjugate(Complex<V>{coefficients.value(k), coefficients.value(length - k)} * spread<V>(turns[k]));
    }
    void setPair(std::ptrdiff_t n, Complex<V> z) const {
        const std::ptrdiff_t k = frequency(n);
        const Complex<V> both = conjugate(z * spread<V>(turns[k]));
        coefficients.setValue(k, both.re), coefficients.setValue(length - k, both.im);
    }
};

template <Direction direction> struct CosineLine {
    static constexpr Pairs pairs = Pairs::none;
    const CosinePlan& plan;

    RealLine<float, direction> real() const { return {plan.real, 1}; }
    int points() const { return real().points(); }
    bool takesVectors() const { return real().takesVectors(); }

    template <class Src, class Dst, class V> void operator()(const Src& src, const Dst& dst, Complex<V>* line) const {
        const int length = plan.real.length;
        if (length == 1) dst.setValue(0, src.value(0));
        else if (length == 2) transformShort<2>(src, dst);
        else if (length == 4) transformShort<4>(src, dst);
        else if (length == 8) transformShort<8>(src, dst);
        else if constexpr (direction == Direction::forward)
            real()(EvenThenOdd<Src>{src, length}, AsSpectrum<Dst>{dst, length, plan.turns}, line);
        else real()(AsSpectrum<Src>{src, length, plan.turns}, EvenThenOdd<Dst>{dst, length}, line);
    }

private:
    template <int length, class Src> static void transformShort(const Src& src, const auto& dst) {
        std::array<typename Src::Vector, length> x;
        for (int n = 0; n < length; ++n) x[n] = src.value(n);
        x = direction == Direction::forward ? shortcosine::forward(x) : shortcosine::inverse(x);
        for (int n = 0; n < length; ++n) dst.setValue(n, x[n]);
    }
};

}  // namespace ovk::fourier
