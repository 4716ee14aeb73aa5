// The sums of the wavelet transforms. A filter is kept as its two phases, the even and the odd taps. Then each pass of
// either direction is the sum of two convolutions that skip nothing, and the lanes of a vector are neighbouring
// results.
#pragma once

#include <algorithm>

#include "frame/image.h"
#include "simd/channels.h"

namespace ovk::wavelet {

// Taps, each in all lanes of a vector.
struct Phase {
    const Vec<float>* taps;
    int count;
};

struct Filter {
    Phase phase[2];
    int anchor;
    int length() const { return phase[0].count + phase[1].count; }
};

// The products of a phase: its first tap weighs what stands at `first`, each further tap what is `distance` bytes
// before.
struct Terms {
    Phase phase;
    const float* first;
    std::ptrdiff_t distance;
};

// n floats; where they don't fill a vector, it is filled up with zeros.
template <int n> using Floats = Block<float, std::max(n, 4)>;
template <int n> inline Floats<n> loadFloats(const float* p) {
    if constexpr (n >= 4) {
        return loadBlock<float, n>(p);
    } else {
        Vec<float> some{};
        std::memcpy(&some, p, n * sizeof(float));
        return some;
    }
}
template <int n> inline void storeFloats(float* p, const Floats<n>& x) {
    if constexpr (n >= 4) storeBlock<float, n>(p, x);
    else storeFirst<n * sizeof(float)>(p, x);
}

// A row of sums.
struct Sum {
    Terms a, b;

    // n of them, from the i-th on.
    template <int n> Floats<n> at(int i) const {
        const auto product = [i](const Terms& terms, int k) {
            const Floats<n> x = loadFloats<n>(offsetBytes(terms.first + i, -k * terms.distance));
            return eachVector(x, [tap = terms.phase.taps[k]](Vec<float> v) { return v * tap; });
        };
        const auto add = [](Vec<float> x, Vec<float> y) { return x + y; };
        Floats<n> sum = product(a, 0);
        for (int k = 1; k < a.phase.count; ++k) sum = eachVector(sum, product(a, k), add);
        for (int k = 0; k < b.phase.count; ++k) sum = eachVector(sum, product(b, k), add);
        return sum;
    }
};

// Calls run.operator()<n>(x) for the n pixels from x on, until `count` are done: as many at once as there are registers
// for their sums, and never fewer than `fewest` where there are so many. The last ones may overlap those before them;
// nothing outside is touched.
template <int channels, int fewest, class Run> inline void inRuns(int count, const Run& run) {
    constexpr int few = 8, many = channels == 1 ? 32 : 16;
    int x = 0;
    if (count < fewest) {
        for (; x < count; ++x) run.template operator()<1>(x);
        return;
    }
    if (count < few) {
        run.template operator()<fewest>(0);
        return run.template operator()<fewest>(count - fewest);
    }
    for (; x + many <= count; x += many) run.template operator()<many>(x);
    for (; x < count; x += few) run.template operator()<few>(std::min(x, count - few));
}

template <int channels> [[gnu::noinline, gnu::flatten]] void writeSums(float* dst, int count, Sum sum) {
    inRuns<channels, 4>(count, [&]<int n>(int x) {
        storeFloats<n * channels>(dst + x * channels, sum.at<n * channels>(x * channels));
    });
}

// A row whose even and odd pixels lie apart.
template <int channels> struct SplitRow {
    float* half[2];
    float* pixel(int x) const { return half[x & 1] + (x >> 1) * channels; }
};

// Of a run of n pixels, the element that stands at place i when the even ones come before the odd ones; and the
// reverse.
template <int channels, int n> constexpr int beforeSplit(int i) {
    return (i / channels % (n / 2) * 2 + i / channels / (n / 2)) * channels + i % channels;
}
template <int channels, int n> constexpr int afterSplit(int i) {
    return (i / channels % 2 * (n / 2) + i / channels / 2) * channels + i % channels;
}

template <int channels>
[[gnu::noinline, gnu::flatten]] void writeSumsSplit(SplitRow<channels> dst, int count, Sum sum) {
    inRuns<channels, 8>(count, [&]<int n>(int x) {
        constexpr int size = n * channels;
        Floats<size> pixels = sum.at<size>(x * channels);
        if constexpr (n == 1) {
            storeFloats<size>(dst.pixel(x), pixels);
        } else {
            if constexpr (channels == 1) pixels = splitChannels<2>(pixels);
            else pixels = reorder<size, beforeSplit<channels, n>>(pixels);
            for (int i = 0; i < size / 8; ++i) {
                store(dst.pixel(x) + 4 * i, part(pixels, i));
                store(dst.pixel(x + 1) + 4 * i, part(pixels, size / 8 + i));
            }
        }
    });
}

// `count` pixels of each sum, by turns.
template <int channels>
[[gnu::noinline, gnu::flatten]] void writeSumsJoined(float* dst, int count, Sum evenSum, Sum oddSum) {
    inRuns<channels, 4>(count, [&]<int n>(int x) {
        constexpr int size = n * channels;
        const Floats<size> even = evenSum.at<size>(x * channels), odd = oddSum.at<size>(x * channels);
        float* const to = dst + 2 * x * channels;
        if constexpr (n == 1) {
            storeFloats<size>(to, even), storeFloats<size>(to + size, odd);
        } else {
            Floats<2 * size> both;
            for (int i = 0; i < size / 4; ++i) part(both, i) = part(even, i), part(both, size / 4 + i) = part(odd, i);
            if constexpr (channels == 1) storeFloats<2 * size>(to, joinChannels<2>(both));
            else storeFloats<2 * size>(to, reorder<2 * size, afterSplit<channels, 2 * n>>(both));
        }
    });
}

}  // namespace ovk::wavelet
