// An operation on all values of a packed spectrum (packed.h), those that are not stored too.
#pragma once

#include "complex/packed.h"
#include "frame/views.h"

namespace ovk {

// Whether an operation gives for a conjugate what it gives for the value itself.
enum class Mirrored { isSame, differs };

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

// Of one piece of a run, writes the results from `dst` on, and those of their conjugates backwards before
// `mirrorEnd`.
template <int channels, class Z, Mirrored mirrored, class D, class Op, class T = Scalar<Z>>
void mapPairs(D* dst, D* mirrorEnd, int count, const Op& op, const T* pairs) {
    const int len = count * channels;
    T pixels[2 * channels * pairsAtOnce], conjugates[2 * channels * pairsAtOnce];
    if constexpr (channels > 1) {
        pairsToPixels<channels>(pixels, count, pairs);
        pairs = pixels;
    }
    mapRow(dst, len, op, Row<Z>{(const Z*)pairs});
    if constexpr (mirrored == Mirrored::isSame) {
        const auto same = [](const auto& x) { return x; };
        mapPixelRow(PixelRow<D, channels>{{mirrorEnd - len}}, count, same, ReversedRow<D, channels>{dst, count});
    } else {
        const auto conjugate = [](const auto& x) { return eachVector(x, conjugated<Vec<T>>); };
        mapPixelRow(runAt<channels>(conjugates), count, conjugate, ReversedRow<T, 2 * channels>{pairs, count});
        mapRow(mirrorEnd - len, len, op, Row<Z>{(const Z*)conjugates});
    }
}

}  // namespace packed

// Pixel (u, v) of dst = op(F(u, v)), where op is a function of blocks of elements of type Z.
template <int channels, class Z, Mirrored mirrored, class D, class Op, class T = Scalar<Z>>
void mapUnpacked(Image<D> dst, OvkSize2D size, const Op& op, Image<const T> src) {
    using namespace packed;
    const auto pixel = [&](std::ptrdiff_t u, int v) { return dst.line(v) + u * channels; };
    for (int v = 0; v < size.height; ++v) {
        forEachEdge(size.width, [&](int column, int u) {
            Z edge[channels];
            for (int c = 0; c < channels; ++c)
                storeFirst<sizeof(Z)>(edge + c, edgeValue<channels, mirrored>(src, size.height, column, v, c));
            mapRow(pixel(u, v), channels, op, Row<Z>{edge});
        });
        const int mirrorRow = v == 0 ? 0 : size.height - v;
        inPieces(pairsIn(size.width), [&](std::ptrdiff_t first, int count) {
            mapPairs<channels, Z, mirrored>(pixel(1 + first, v), pixel(size.width - first, mirrorRow), count, op,
                                            src.line(v) + (1 + 2 * first) * channels);
        });
    }
}

}  // namespace ovk
