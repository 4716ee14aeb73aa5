// One element at one position, by every method and in every family's arithmetic, in plain scalar code.
#pragma once

#include <array>
#include <cfloat>
#include <numbers>

#include "scene.h"

namespace geometry_test {

// Selects among formulas that agree in mathematics but differ in rounding or in the order of
// operations.
enum class Family { plain, affine, smoothEdge };

// Real is the precision of the samples and weights, so float and double instances can differ in
// the last bits. The scene is held by reference and must outlive the model.
template <class Real> struct SamplingModel {
    const Scene& src;
    Family family;
    OvkPoint2D last;  // where linear steps back
    int c;

    bool is(Type type) const { return src.kind.type == type; }
    // Coordinates past the border take the border pixel, so tap -1 reads pixel 0.
    Real sample(int x, int y) const {
        return Real(src.at(std::clamp(x, 0, src.size.width - 1), std::clamp(y, 0, src.size.height - 1), c));
    }
    double heldIn(double v) const {
        return src.kind.withType([=]<class T>(T) { return std::is_integral_v<T> ? double(held<T>(v)) : v; });
    }
    // nearbyint takes halves to the even neighbour in the default rounding mode, so 2.5 is stored
    // as 2. Floating types pass unchanged.
    double stored(Real v) const { return src.kind.isInteger() ? heldIn(std::nearbyint(v)) : v; }

    // `next` is 0 along an axis on which the region has one pixel.
    template <class Position> double linear(Position x, Position y, OvkPoint2D next = {1, 1}) const {
        // On the last pixel the cell begins one earlier: with last.x = 8, x = 8 gives i = 7 and a
        // fraction of 1, and no tap lies outside. With next.x = 0 both taps are the same pixel.
        const int i = int(x) - (int(x) == last.x) * next.x, j = int(y) - (int(y) == last.y) * next.y;
        const Real a = sample(i, j), b = sample(i + next.x, j), d = sample(i, j + next.y),
                   e = sample(i + next.x, j + next.y);
        // The difference is formed in the type of the position and only then narrowed, so a double
        // keeps its fraction far from the origin.
        const Real fx = Real(x - i), fy = Real(y - j);
        const bool affine = family == Family::affine, grey = src.kind.layout == "C1";
        if (is(Type::u8) && family != Family::smoothEdge && !(affine && grey)) {
            const int wx = int(std::nearbyint((x - i) * 16384)), wy = int(std::nearbyint((y - j) * 16384));
            const auto row = [&](int p, int q) { return (p * (16384 - wx) + q * wx) >> 8; };
            // Weights have 14 bits; 8 are dropped after the rows and 20 at the end. Only the
            // affine family adds a full half: halfway between 0 and 1 the row is 8192 >> 8 = 32
            // and 32 * 16384 = 1 << 19, which becomes 1 there and 0 elsewhere.
            return (row(int(a), int(b)) * (16384 - wy) + row(int(d), int(e)) * wy + (affine ? 1 << 19 : 33)) >> 20;
        }
        if (grey && family != Family::smoothEdge && (is(Type::u16) || is(Type::f32))) {
            const auto mix = [](Real p, Real q, Real f) { return p * (1 - f) + q * f; };
            // Grey 16-bit affine warps blend down the columns first. In floats that can round
            // differently from blending along the rows.
            if (affine && is(Type::u16)) return stored(mix(mix(a, d, fy), mix(b, e, fy), fx));
            return stored(mix(mix(a, b, fx), mix(d, e, fx), fy));
        }
        const Real top = a + (b - a) * fx, bottom = d + (e - d) * fx, v = top + (bottom - top) * fy;
        // Grey bytes in the affine family round halves up: 2.5 becomes 3, where stored() would
        // give 2.
        return affine && is(Type::u8) ? int(v + 0.5f) : stored(v);
    }

    using Four = std::array<Real, 4>;
    double fourByFour(int i, int j, Four wx, Four wy, bool asPlanes) const {
        asPlanes |= src.kind.isPlanar() || src.kind.channels() == 1;
        // The order of additions decides the last bit. Planes and single channels add taps 0 and
        // 2, then 1 and 3; interleaved floats add neighbours in pairs; interleaved doubles go from
        // left to right. Along a row, floats keep to pairs even in planes.
        const auto sum = [&](Four t, bool ofRows) {
            if (asPlanes && (ofRows || is(Type::f64))) return (t[0] + t[2]) + (t[1] + t[3]);
            return is(Type::f64) ? t[0] + t[1] + t[2] + t[3] : (t[0] + t[1]) + (t[2] + t[3]);
        };
        Four rows, taps;
        for (int r = 0; r < 4; ++r) {
            for (int k = 0; k < 4; ++k) taps[k] = sample(i + k, j + r) * wx[k];
            rows[r] = sum(taps, false) * wy[r];
        }
        return stored(sum(rows, true));
    }

    double cubicOfBytes(int i, int j, Real u, Real v) const {
        // Weights of the cubic through four points, with the offset counted from tap 0 and rounded
        // to 1/512. Taps 2 and 3 mirror 1 and 0. At offset 1.5 they are -1024, 9216, 9216 and
        // -1024, together 16384.
        const auto weight = [](Real offset, int tap) {
            const double t = std::nearbyint(offset * 512) / 512, s = tap < 2 ? t : 3 - t;
            const double l = tap % 3 ? s * (s - 2) * (s - 3) / 2 : -(s - 1) * (s - 2) * (s - 3) / 6;
            return int(std::lround(16384 * l));
        };
        // Half of the final unit, so that the last shift rounds.
        int total = 1 << 19;
        for (int r = 0; r < 4; ++r) {
            int row = 0;
            for (int k = 0; k < 4; ++k) row += weight(u, k) * int(sample(i + k, j + r));
            total += weight(v, r) * (row >> 8);
        }
        return heldIn(total >> 20);
    }
    double cubic(Real x, Real y) const {
        // The block is moved to lie wholly inside, so near a border the position falls outside its
        // middle cell and the fraction leaves 0 to 1: at x = 0.3 it is -0.7. Fewer than four
        // pixels either way would give clamp an empty range.
        const int i = std::clamp(int(x) - 1, 0, src.size.width - 4), j = std::clamp(int(y) - 1, 0, src.size.height - 4);
        if (is(Type::u8) && family != Family::smoothEdge) return cubicOfBytes(i, j, x - i, y - j);
        // Both forms below are the same polynomials. Floats expand them in powers and the rest
        // factor them, which rounds differently.
        const bool inPowers = is(Type::f32) && family != Family::smoothEdge;
        const auto weights = [&](Real f) -> Four {
            const Real half = 0.5, third = Real(1) / 3, sixth = Real(1) / 6, f2 = f * f, f3 = f * f2;
            if (inPowers)
                return {(f3 * -sixth + f2 * half) + f * -third, (f3 * half - f2) + (f * -half + 1),
                        (f3 * -half + f2 * half) + f, f3 * sixth + f * -sixth};
            return {(half - sixth * f) * f2 - third * f, (-1 + half * f) * (-1 + f2), half * f * (f - f2) + f,
                    (-1 + f2) * (sixth * f)};
        };
        return fourByFour(i, j, weights(x - i - 1), weights(y - j - 1), inPowers);
    }

    template <std::size_t n> double inDoubles(int i, int j, std::array<double, n> wx, std::array<double, n> wy) const {
        double v = 0;
        for (std::size_t r = 0; r < n; ++r) {
            double row = 0;
            for (std::size_t k = 0; k < n; ++k) row += sample(i + int(k), j + int(r)) * wx[k];
            v += row * wy[r];
        }
        // Rounds halves away from zero, 2.5 to 3 and -2.5 to -3, unlike stored().
        if (src.kind.isInteger()) return heldIn(std::trunc(v + (v > 0 ? 0.5 : -0.5)));
        // A float result below the smallest normal one becomes zero.
        return is(Type::f32) && std::abs(v) < FLT_MIN ? 0 : Real(v);
    }

    double catmullRom(int i, int j, Real fx, Real fy) const {
        const auto inside = [](Real t) -> Four {
            const Real h = t / 2;
            return {-((t - 1) * h * (t - 1)), (t * t * 3 - t * 5) * h + 1, (t * 4 - t * t * 3 + 1) * h,
                    t * ((t - 1) * h)};
        };
        const auto atEdge = [&](Real f) -> std::array<double, 4> {
            // Both forms equal -t^3 / 2 + t^2 - t / 2. For other types than doubles the square is
            // taken in Real, so its rounding is part of the result.
            const double t = f, first = is(Type::f64) ? (-0.5 * t * t + t - 0.5) * t : (-0.5 * t * t - 0.5) * t + f * f;
            return {first, (1.5 * t - 2.5) * t * t + 1, (-1.5 * t * t + (t + t) + 0.5) * t, (t * t - t) * t * 0.5};
        };
        // Taps run from i - 1 to i + 2, so with 9 columns i may be 1 to 6. Other cells repeat
        // border pixels and take the path in doubles.
        if (i >= 1 && j >= 1 && i < src.size.width - 2 && j < src.size.height - 2)
            return fourByFour(i - 1, j - 1, inside(fx), inside(fy), false);
        return inDoubles(i - 1, j - 1, atEdge(fx), atEdge(fy));
    }

    // In doubles, where the library may have floats.
    double lanczos(int i, int j, double fx, double fy) const {
        const bool fromTable = !is(Type::f64) && i >= 2 && j >= 2 && i < src.size.width - 3 && j < src.size.height - 3;
        const auto sinc = [](double d) { return d == 0 ? 1 : std::sin(std::numbers::pi * d) / (std::numbers::pi * d); };
        const auto exact = [&](double d) { return sinc(d) * sinc(d / 3); };
        const auto function = [&](double d) {
            // Between entries 1/100 apart the table is blended linearly: d = 0.123 gives entry 12
            // and 0.3 of the way to entry 13. Near the borders and for doubles the exact function
            // is used.
            const double entry = std::floor(100 * d);
            return fromTable ? std::lerp(exact(entry / 100), exact((entry + 1) / 100), 100 * d - entry) : exact(d);
        };
        const auto weights = [&](double f) {
            std::array<double, 6> w;
            double sum = 0;
            for (int k = 0; k < 6; ++k) sum += w[k] = function(k - 2 - f);
            // Six lobes do not add up to exactly 1; dividing by the sum keeps a flat picture flat.
            for (double& weight : w) weight /= sum;
            return w;
        };
        return inDoubles(i - 2, j - 2, weights(fx), weights(fy));
    }

    // Every method but nearest, at a position in the precision of the type.
    double operator()(OvkInterpolation method, Real x, Real y, OvkPoint2D next = {1, 1}) const {
        if (method == ovkInterpLinear) return linear(x, y, next);
        if (method == ovkInterpCubic) return cubic(x, y);
        // The nudge chooses the cell only, and the fraction is measured from the position as
        // given. Just below a pixel it can therefore be slightly negative.
        const int i = int(x + Real(1e-7)), j = int(y + Real(1e-7));
        return method == ovkInterpLanczos ? lanczos(i, j, x - i, y - j) : catmullRom(i, j, x - i, y - j);
    }
};

}  // namespace geometry_test
