// The product of two packed spectra (packed.h). Transformed back, it is the circular convolution of their images; with
// the conjugate of the second, their circular correlation. The destination may be either of them, or both.
//
//     multiplySpectra<C1, float>(image, kernel, image, size, SpectrumProduct{});
//     multiplySpectra<C1, double>(image, pattern, image, size, ConjugateSpectrumProduct{});
#pragma once

#include "complex/packed.h"
#include "vector/complex.h"

namespace ovk {

namespace packed {

// A product is a function of two vectors of complex elements. This one is for floats and doubles.
template <bool conjugate> struct FloatProduct {
    template <class V> V operator()(V a, V b) const {
        return conjugate ? steps::conjugateProduct(a, b) : steps::complexProduct(a, b);
    }
};

// The edges are too few to be worth a copy of the product's code for each layout.
template <class Product, class V> [[gnu::noinline]] V productAtEdge(const Product& product, V a, V b) {
    return product(a, b);
}

template <class Layout, class T, class Product>
void multiplyRun(T* dst, int pairs, const T* a, const T* b, const Product& product) {
    constexpr int channels = Layout::channels;
    if constexpr (channels == 1) {
        mapRow(dst, 2 * pairs, product, Row<T>{a}, Row<T>{b});
    } else {
        inPieces(pairs, [&](std::ptrdiff_t first, int count) {
            T x[2 * channels * pairsAtOnce], y[2 * channels * pairsAtOnce];
            pairsToPixels<channels>(x, count, a + 2 * channels * first);
            pairsToPixels<channels>(y, count, b + 2 * channels * first);
            multiplyRun<C1, T>(x, count * channels, x, y, product);
            pixelsToPairs<Layout>(dst + 2 * channels * first, count, x);
        });
    }
}

// A pixel of floats fills a vector, so its channels need no reordering. Of three channels, the second vector is the
// one that ends with the pair.
template <class Layout, bool conjugate>
requires(Layout::channels > 1) void multiplyRun(float* dst, int pairs, const float* a, const float* b,
                                                const FloatProduct<conjugate>&) {
    constexpr int size = 2 * Layout::channels, last = size - 4, overlap = 8 - size;
    const auto imaginaryParts = [](const float* pair) {
        const Vec<float> end = load(pair + last);
        return overlap ? __builtin_shufflevector(end, end, 1, 2, 3, 3) : end;
    };
    for (; pairs > 0; --pairs, dst += size, a += size, b += size) {
        const Vec<float> aRe = load(a), aIm = imaginaryParts(a), bRe = load(b), bIm = imaginaryParts(b);
        Vec<float> re = conjugate ? aRe * bRe + aIm * bIm : aRe * bRe - aIm * bIm;
        Vec<float> im = conjugate ? aIm * bRe - aRe * bIm : aIm * bRe + aRe * bIm;
        if constexpr (overlap > 0) im = __builtin_shufflevector(re, im, 2, 4, 5, 6);
        if constexpr (Layout::keepsAlpha) {
            re = select(colourBits<float>(), re, load(dst));
            im = select(colourBits<float>(), im, load(dst + last));
        }
        store(dst, re), store(dst + last, im);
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
