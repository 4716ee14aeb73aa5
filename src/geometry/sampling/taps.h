// The taps of windows as vectors. With one channel the four lanes are four pixels of the destination; otherwise they
// are the channels of one. No byte outside a window is read.
#pragma once

#include <array>

#include "geometry/sampling/gather.h"
#include "geometry/sampling/kernels.h"

namespace ovk::geometry {

// Four elements of a vector as floats: element `first`, and the others `stride` apart.
template <class T, int first, int stride> inline Floats elementsAsFloats(Vec<uint8_t> bytes) {
    if constexpr (std::is_same_v<T, float>) {
        return shuffle<first, first + 1, first + 2, (first + 3) % 4>((Floats)bytes);
    } else {
        // A signed element goes to the top of its lane, and comes down with its sign.
        constexpr int perLane = 4 / sizeof(T), place = std::is_signed_v<T> ? perLane - 1 : 0;
        constexpr auto source = [](int i) { return i % perLane == place ? first + i / perLane * stride : -1; };
        return convert<float>((Ints)reorder<lanes<T>, source>((Vec<T>)bytes) >> int(8 * sizeof(T) * place));
    }
}

// The windows of n x n taps from pixel i of a batch on.
template <class T, int channels, int n> class Windows {
public:
    using Real = RealOf<T>;
    using V = Four<Real>;
    static constexpr int pixels = channels == 1 ? 4 : 1;

    Windows(const Batch<Real>& batch, std::ptrdiff_t i) : batch(batch), i(i) {}

    [[gnu::always_inline]] std::array<V, n> row(int r) const {
        return taps(batch.origin + r * batch.step, std::make_integer_sequence<int, n>());
    }
    V weight(int tap, int axis) const {
        const Real* place = batch.weights[tap][axis] + i;
        if constexpr (channels == 1) return loadFour(place);
        else if constexpr (std::is_same_v<Real, float>) return all(*place);
        else return *place;
    }

private:
    template <int... k>
    [[gnu::always_inline]] std::array<V, n> taps(const uint8_t* row, std::integer_sequence<int, k...>) const {
        const std::ptrdiff_t* offsets = batch.offsets + i;
        if constexpr (channels > 1) {
            return {channelsOfTap<k>(row + *offsets + k * channels * sizeof(T))...};
        } else if constexpr (std::is_same_v<T, double>) {
            const auto at = [&](int place, int tap) { return loadAs<T>(row + offsets[place] + tap * sizeof(T)); };
            return {Doubles{Vec<T>{at(0, k), at(1, k)}, Vec<T>{at(2, k), at(3, k)}}...};
        } else {
            constexpr int perWord = 4 / sizeof(T);
            const auto words = gatherWords<n * sizeof(T)>(row, offsets);
            return {elementsAsFloats<T, k % perWord, perWord>((Vec<uint8_t>)words[k / perWord])...};
        }
    }

    // The last of three channels ends the window, so the last tap is loaded from one element earlier.
    template <int k> static V channelsOfTap(const uint8_t* p) {
        if constexpr (std::is_same_v<T, double>) {
            const Vec<T> first = loadAs<Vec<T>>(p);
            return {first, channels == 4 ? loadAs<Vec<T>>(p + 16) : Vec<T>{loadAs<T>(p + 16)}};
        } else {
            constexpr int early = channels == 3 && k == n - 1;
            return elementsAsFloats<T, early, 1>(loadFirst<4 * sizeof(T)>(p - early * sizeof(T)));
        }
    }

    const Batch<Real>& batch;
    const std::ptrdiff_t i;
};

// The first `count`, 3 or 4, of the elements of `size` bytes in a vector.
template <int count, int size, class V> inline void storeElements(uint8_t* out, V v) {
    if constexpr (count == 4) {
        storeFirst<4 * size>(out, v);
    } else {
        storeFirst<2 * size>(out, v);
        storeAs<ElementOf<size>>(out + 2 * size, ((Vec<ElementOf<size>>)v)[2]);
    }
}

// Three or four results as elements. Integers are held within their range.
template <class T, int count = 4> inline void storeResults(uint8_t* out, Ints v) {
    const auto shorts = narrowSat(Widened<std::conditional_t<sizeof(T) == 2, T, int16_t>>{v, v});
    if constexpr (sizeof(T) == 2) {
        storeElements<count, 2>(out, shorts);
    } else {
        const int32_t bytes = ((Ints)narrowSat(Widened<uint8_t>{shorts, shorts}))[0];
        std::memcpy(out, &bytes, count);
    }
}
template <class T, int count> inline void storeResults(uint8_t* out, Floats v) {
    if constexpr (std::is_integral_v<T>) storeResults<T, count>(out, rounded(v));
    else storeElements<count, sizeof(T)>(out, v);
}
template <class T, int count> inline void storeResults(uint8_t* out, Doubles v) {
    storeFirst<16>(out, v.low), storeFirst<(count - 2) * sizeof(T)>(out + 16, v.high);
}

}  // namespace ovk::geometry
