// The orthonormal cosine transforms of 2, 4 and 8 points and their inverses. V is a float or a vector of lines. Every
// operation is part of the result.
#pragma once

#include <array>

namespace ovk::fourier::shortcosine {

// Computes cosine transforms of 2, 4 and 8 points directly, for the lengths that CosineLine
// doesn't send through the Fourier transform. Sums of mirrored points lead to the even
// coefficients and their differences to the odd ones, with Angle::reflect mixing them in pairs.
// The inverses run the same steps backwards and join both halves by mirrored sums and differences.
inline constexpr float root2 = 1.4142135f, overRoot2 = 0.70710677f, overRoot8 = 0.35355338f;

// A cosine and a sine, both times a factor that makes the transform orthonormal.
struct Angle {
    float cosine, sine;

    // The matrix is symmetric and its square is cosine² + sine² times the identity, so the same
    // call serves both directions. For eighthOf4 that is 0.5: reflecting twice gives half of each
    // difference, as the inverse needs.
    template <class V> std::array<V, 2> reflect(V a, V b) const {
        return {a * cosine + b * sine, a * sine - b * cosine};
    }
};
inline constexpr Angle eighthOf4{0.6532815f, 0.27059805f}, eighthOf8{0.46193975f, 0.19134171f};  // pi / 8
inline constexpr Angle sixteenth{0.34675997f, 0.068974845f}, fiveSixteenths{0.19642374f, 0.2939689f};

template <class V> std::array<V, 2> forward(const std::array<V, 2>& x) {
    const V a = x[0] * overRoot2, b = x[1] * overRoot2;
    return {a + b, a - b};
}
// The matrix is its own inverse: 3 and 1 become about 2.83 and 1.41, and then 3 and 1 again.
template <class V> std::array<V, 2> inverse(const std::array<V, 2>& y) { return forward(y); }

template <class V> std::array<V, 4> forward(const std::array<V, 4>& x) {
    const V outer = x[0] + x[3], inner = x[1] + x[2];
    const auto [y1, y3] = eighthOf4.reflect(x[0] - x[3], x[1] - x[2]);
    return {(outer + inner) * 0.5f, y1, (outer - inner) * 0.5f, y3};
}
template <class V> std::array<V, 4> inverse(const std::array<V, 4>& y) {
    const V even0 = (y[0] + y[2]) * 0.5f, even1 = (y[0] - y[2]) * 0.5f;
    const auto [odd0, odd1] = eighthOf4.reflect(y[1], y[3]);
    return {even0 + odd0, even1 + odd1, even1 - odd1, even0 - odd0};
}

template <class V> std::array<V, 8> forward(const std::array<V, 8>& x) {
    const V s07 = x[0] + x[7], s16 = x[1] + x[6], s25 = x[2] + x[5], s34 = x[3] + x[4];
    const V outer = s07 + s34, inner = s16 + s25;
    const auto [y2, y6] = eighthOf8.reflect(s07 - s34, s16 - s25);

    // Scaling the outer differences by root2 spares sum and difference a factor of 1 / root2; the
    // factor within the angles evens it out.
    const V d07 = (x[0] - x[7]) * root2, d16 = x[1] - x[6], d25 = x[2] - x[5], d34 = (x[3] - x[4]) * root2;
    const V sum = d16 + d25, difference = d16 - d25;
    const auto [y1, y7] = sixteenth.reflect(d07 + sum, d34 + difference);
    // The cosine side is y5 and the sine side y3; the inverse must pass them in this same order.
    const auto [y5, y3] = fiveSixteenths.reflect(d07 - sum, d34 - difference);
    return {(outer + inner) * overRoot8, y1, y2, y3, (outer - inner) * overRoot8, y5, y6, y7};
}
template <class V> std::array<V, 8> inverse(const std::array<V, 8>& y) {
    const auto [p1, q1] = sixteenth.reflect(y[1], y[7]);
    const auto [p2, q2] = fiveSixteenths.reflect(y[5], y[3]);
    const V p = p1 - p2, q = q1 - q2;
    // Reflecting twice has left an eighth of the forward terms. So p1 + p2 is d07 / 4, and root2
    // makes it half of x[0] - x[7].
    const V odd0 = (p1 + p2) * root2, odd1 = p + q, odd2 = p - q, odd3 = (q1 + q2) * root2;

    const auto [m0, m1] = eighthOf8.reflect(y[2], y[6]);
    const V sum = (y[0] + y[4]) * overRoot8, difference = (y[0] - y[4]) * overRoot8;
    const V even0 = sum + m0, even1 = difference + m1, even2 = difference - m1, even3 = sum - m0;
    return {even0 + odd0, even1 + odd1, even2 + odd2, even3 + odd3,
            even3 - odd3, even2 - odd2, even1 - odd1, even0 - odd0};
}

}  // namespace ovk::fourier::shortcosine
