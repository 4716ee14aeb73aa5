// An operation on all values of a packed spectrum (layout.h), those that are not stored too.
#pragma once

#include "complex/packed/layout.h"
#include "frame/views.h"

namespace ovk {

// What an operation gives for the conjugate of a value: the same as for the value, the conjugate itself, what
// Op::ofConjugate makes of that result and the value, or something that has to be computed anew.
enum class Mirrored { isSame, isConjugate, follows, differs };

namespace packed {

// 0 - im; the lowest integer becomes the highest.
template <class V> inline V conjugated(V z) {
    V isImaginary{};
    for (int i = 1; i < BlockOf<V>::count; i += 2) isImaginary[i] = 1;
    return isImaginary != 0 ? subSat(V{}, z) : z;
}

// F(u, v) of one channel, where `column` is the edge of u.
template <int channels, Mirrored mirrored, class T>
Vec<T> edgeValue(Image<const T> src, int height, int column, int v, int channel) {
    const auto at = [&](int y) { return read<channels>(src, column, y, channel); };
    const int stored = std::min(v, height - v);
    if (stored == 0) return Vec<T>{at(0)};
    if (2 * stored == height) return Vec<T>{at(height - 1)};
    const Vec<T> value{at(2 * stored - 1), at(2 * stored)};
    return stored == v || mirrored == Mirrored::isSame ? value : conjugated(value);
}

// What is reordered on the stack goes in pieces of so many pairs.
inline constexpr int pairsAtOnce = 256;

template <int channels, class T> void copyReversed(T* dst, int count, const T* src) {
    const auto same = [](const auto& x) { return x; };
    mapPixelRow(PixelRow<T, channels>{{dst}}, count, same, ReversedRow<T, channels>{src, count});
}

// A row and its mirror image as one destination for mapPixelRow.
template <class T> struct RowAndMirror {
    using Element = T;
    PixelRow<T, 1> row, mirror;
    int count;

    template <int n> void store(std::ptrdiff_t i, const Block<T, n>& block) const {
        row.template store<n>(i, block);
        mirror.template store<n>(count - n - i, reorder<n, [](int k) { return n - 1 - k; }>(block));
    }
    template <int n> void storeHead(int, const Block<T, n>& block) const {
        row.template storeHead<n>(count, block);
        copyReversed<1>(mirror.plane[0], count, row.plane[0]);
    }
    void moveDown() { row.moveDown(), mirror.moveDown(); }
};

template <int channels, class T> void conjugateReversed(T* dst, int count, const T* src) {
    const auto conjugate = [](const auto& x) { return eachVector(x, conjugated<Vec<T>>); };
    mapPixelRow(runAt<channels>(dst), count, conjugate, ReversedRow<T, 2 * channels>{src, count});
}

// Of one piece of a run, writes the results to dst, and those of their conjugates in reverse order to `mirror`.
template <int channels, class Z, Mirrored mirrored, class D, class Op, class T = Scalar<Z>>
void mapPairs(D* dst, D* mirror, int count, const Op& op, const T* pairs) {
    const int len = count * channels;
    T pixels[2 * channels * pairsAtOnce], ofConjugates[2 * channels * pairsAtOnce];
    if constexpr (channels > 1) {
        pairsToPixels<channels>(pixels, count, pairs);
        pairs = pixels;
    }
    const Row<Z> values{(const Z*)pairs};
    if constexpr (mirrored == Mirrored::isSame && channels == 1)
        return mapPixelRow(RowAndMirror<D>{{{dst}}, {{mirror}}, count}, count, op, values);
    mapRow(dst, len, op, values);
    if constexpr (mirrored == Mirrored::isSame) {
        copyReversed<channels>(mirror, count, dst);
    } else if constexpr (mirrored == Mirrored::isConjugate) {
        conjugateReversed<channels>((T*)mirror, count, pairs);
    } else if constexpr (mirrored == Mirrored::follows) {
        const auto ofConjugate = [](const auto&... x) { return Op::ofConjugate(x...); };
        mapRow(ofConjugates, len, ofConjugate, Row<D>{dst}, values);
        copyReversed<channels>(mirror, count, ofConjugates);
    } else {
        conjugateReversed<channels>(ofConjugates, count, pairs);
        mapRow(mirror, len, op, Row<Z>{(const Z*)ofConjugates});
    }
}

// So many rows of an edge go through op together, in the lanes of vectors. They are few, so that the cache still holds
// these rows when their runs follow.
inline constexpr int edgeRowsAtOnce = 16;

// The first column of dst = op(F(u, v)) from row v on, where `column` is the edge of u.
template <int channels, class Z, Mirrored mirrored, class D, class Op, class T = Scalar<Z>>
void mapEdge(Image<D> dst, int rows, const Op& op, Image<const T> src, int height, int column, int v) {
    Z values[edgeRowsAtOnce * channels];
    D results[edgeRowsAtOnce * channels];
    for (int y = 0; y < rows; ++y)
        for (int c = 0; c < channels; ++c)
            storeFirst<sizeof(Z)>(values + y * channels + c,
                                  edgeValue<channels, mirrored>(src, height, column, v + y, c));
    mapRow(results, rows * channels, op, Row<Z>{values});
    for (int y = 0; y < rows; ++y) std::memcpy(dst.line(y), results + y * channels, channels * sizeof(D));
}

}  // namespace packed

// Pixel (u, v) of dst = op(F(u, v)), where op is a function of blocks of elements of type Z.
template <int channels, class Z, Mirrored mirrored, class D, class Op, class T = Scalar<Z>>
void mapUnpacked(Image<D> dst, OvkSize2D size, const Op& op, Image<const T> src) {
    using namespace packed;
    const auto pixel = [&](std::ptrdiff_t u, int v) { return dst.line(v) + u * channels; };
    const int pairs = pairsIn(size.width);
    for (int v = 0; v < size.height; ++v) {
        if (v % edgeRowsAtOnce == 0) {
            const int rows = std::min(edgeRowsAtOnce, size.height - v);
            forEachEdge(size.width, [&](int column, int u) {
                mapEdge<channels, Z, mirrored>(dst.from(u * channels, v), rows, op, src, size.height, column, v);
            });
        }
        const int mirrorRow = v == 0 ? 0 : size.height - v;
        for (int first = 0; first < pairs; first += pairsAtOnce) {
            const int count = std::min(pairsAtOnce, pairs - first);
            mapPairs<channels, Z, mirrored>(pixel(1 + first, v), pixel(size.width - first - count, mirrorRow), count,
                                            op, src.line(v) + (1 + 2 * std::ptrdiff_t{first}) * channels);
        }
    }
}

}  // namespace ovk
