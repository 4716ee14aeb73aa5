// The product of two packed spectra (layout.h). Transformed back, it is the circular convolution of their images; with
// the conjugate of the second, their circular correlation. The destination may be either of them, or both.
//
//     multiplySpectra<C1, float>(image, kernel, image, size, SpectrumProduct{});
//     multiplySpectra<C1, double>(image, pattern, image, size, ConjugateSpectrumProduct{});
#pragma once

#include "complex/numbers.h"
#include "complex/packed/layout.h"

namespace ovk {

namespace packed {

// A product is a function of two vectors of complex elements. This one is for floats and doubles.
template <bool conjugate> struct FloatProduct {
    template <class V> V operator()(V a, V b) const {
        return conjugate ? conjugateProduct(a, b) : complexProduct(a, b);
    }
};

// The edges are too few to be worth a copy of the product's code for each layout.
template <class Product, class V> [[gnu::noinline]] V productAtEdge(const Product& product, V a, V b) {
    return product(a, b);
}

// A pair of three or four channels, each channel in a lane. It is read and written as its first four elements and its
// last four, which of three channels overlap.
template <class T> struct Pair { Vec<T> re, im; };

template <class Layout, class T> inline Pair<T> loadPair(const T* p) {
    constexpr int overlap = 4 - Layout::channels;
    const auto four = [](const T* first) { return bits(loadFirst<4 * sizeof(T)>(first)); };
    return {(Vec<T>)four(p), (Vec<T>)_mm_srli_si128(four(p + Layout::channels - overlap), overlap * sizeof(T))};
}

template <class Layout, class T> inline void storePair(T* p, Pair<T> pair) {
    if constexpr (Layout::keepsAlpha) {
        const Pair<T> old = loadPair<Layout>(p);
        pair = {select(colourBits<T>(), pair.re, old.re), select(colourBits<T>(), pair.im, old.im)};
    }
    if constexpr (Layout::channels == 3) {
        constexpr auto lastFour = [](int i) { return i == 0 ? 2 : lanes<T> + i - 1; };
        pair.im = reorder<lanes<T>, lastFour>(Parts<T, 2 * lanes<T>>{pair.re, pair.im});
    }
    storeFirst<4 * sizeof(T)>(p, pair.re), storeFirst<4 * sizeof(T)>(p + 2 * Layout::channels - 4, pair.im);
}

template <bool conjugate> inline Pair<float> productOf(Pair<float> a, Pair<float> b, FloatProduct<conjugate>) {
    if constexpr (conjugate) return {a.re * b.re + a.im * b.im, a.im * b.re - a.re * b.im};
    else return {a.re * b.re - a.im * b.im, a.im * b.re + a.re * b.im};
}

// Products of integers want the parts of a channel side by side.
template <std::integral T, class Product> inline Pair<T> productOf(Pair<T> a, Pair<T> b, const Product& product) {
    const Vec<T> low = product(interleaveLow(a.re, a.im), interleaveLow(b.re, b.im));
    if constexpr (sizeof(T) == 2) {
        return {reorder<8, [](int i) { return i % 4 * 2; }>(low), reorder<8, [](int i) { return i % 4 * 2 + 1; }>(low)};
    } else {
        const Vec<T> high = product(interleaveHigh(a.re, a.im), interleaveHigh(b.re, b.im));
        const auto parts = splitChannels<2>(Parts<T, 8>{low, high});
        return {part(parts, 0), part(parts, 1)};
    }
}

template <class Layout, class T, class Product>
[[gnu::flatten]] void multiplyRun(T* dst, int pairs, const T* a, const T* b, Product product) {
    constexpr int size = 2 * Layout::channels;
    if constexpr (Layout::channels == 1) {
        mapRow(dst, 2 * pairs, product, Row<T>{a}, Row<T>{b});
    } else {
        for (; pairs > 0; --pairs, dst += size, a += size, b += size)
            storePair<Layout>(dst, productOf(loadPair<Layout>(a), loadPair<Layout>(b), product));
    }
}

}  // namespace packed

using SpectrumProduct = packed::FloatProduct<false>;
using ConjugateSpectrumProduct = packed::FloatProduct<true>;

template <class Layout, class T, class Product>
void multiplySpectra(Image<const T> a, Image<const T> b, Image<T> dst, OvkSize2D size, const Product& product) {
    using namespace packed;
    constexpr int channels = Layout::channels;
    const auto real = [&](int x, int y, int, int) {
        for (int c = 0; c < colours<Layout>; ++c) {
            const T first = read<channels>(a, x, y, c), second = read<channels>(b, x, y, c);
            // Imaginary parts of 0 would change the sign of a float's zero.
            if constexpr (std::is_floating_point_v<T>) write<channels>(dst, x, y, c, first * second);
            else write<channels, T>(dst, x, y, c, productAtEdge(product, Vec<T>{first}, Vec<T>{second})[0]);
        }
    };
    const auto pair = [&](int x, int y, int, int) {
        for (int c = 0; c < colours<Layout>; ++c) {
            const auto valueOf = [&](Image<const T> image) {
                return Vec<T>{read<channels>(image, x, y, c), read<channels>(image, x, y + 1, c)};
            };
            const Vec<T> result = productAtEdge(product, valueOf(a), valueOf(b));
            write<channels, T>(dst, x, y, c, result[0]), write<channels, T>(dst, x, y + 1, c, result[1]);
        }
    };
    walk(size, real, pair, [&](int y) {
        multiplyRun<Layout>(dst.line(y) + channels, pairsIn(size.width), a.line(y) + channels, b.line(y) + channels,
                            product);
    });
}

}  // namespace ovk
