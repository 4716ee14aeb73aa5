// A picture that goes on beyond its region, as the source of a filter.
#pragma once

#include <cmath>

#include "tiles.h"

namespace bench {

// Its rows begin on 64-byte boundaries with the margin, so that a window as large as the margin allows begins on one.
template <class T> struct Inset {
    Picture<T> whole;
    T* data;
    int step;
    Inset(OvkSize2D roi, int channels, int margin)
        : whole({roi.width + 2 * margin, roi.height + 2 * margin}, channels),
          data((T*)((char*)whole.data + margin * whole.step) + margin * channels),
          step(whole.step) {}
};

// Times filter(pSrc, srcStep, pDst, dstStep, roi, more...) on windows that reach so far.
template <class S, class D, class... More>
void measureOnWindows(const char* name, OvkResult (*filter)(const S*, int, D*, int, OvkSize2D, More...), OvkSize2D roi,
                      int channels, int margin, std::type_identity_t<More>... more) {
    const Inset<S> src(roi, channels, margin);
    const Picture<D> dst(roi, channels);
    measure(name, [&] { filter(src.data, src.step, dst, dst.step, roi, more...); });
}

// The same in tiles (tiles.h), of one channel.
template <class S, class D, class... More>
void measureOnTiles(const char* name, OvkResult (*filter)(const S*, int, D*, int, OvkSize2D, More...), OvkSize2D roi,
                    int margin, std::type_identity_t<More>... more) {
    const Inset<S> src(roi, 1, margin);
    const Picture<D> dst(roi);
    measureInTiles(name, roi, [&](auto at) { filter(at(src), src.step, at(dst), dst.step, tile, more...); });
}

// The same on an image with areas of NaN, as depth maps have them.
template <class D, class... More>
void measureWithHoles(const char* name, OvkResult (*filter)(const float*, int, D*, int, OvkSize2D, More...),
                      OvkSize2D roi, int channels, int margin, std::type_identity_t<More>... more) {
    const Inset<float> src(roi, channels, margin);
    const Picture<D> dst(roi, channels);
    for (int y = 0; y < roi.height; ++y)
        for (int x = 0; x < roi.width * channels; ++x)
            if (x / 200 % 5 == 0 && y / 40 % 3 == 0) src.data[std::ptrdiff_t{y} * src.step / 4 + x] = NAN;
    measure(name, [&] { filter(src.data, src.step, dst, dst.step, roi, more...); });
}

}  // namespace bench

using bench::measureOnTiles;
using bench::measureOnWindows;
using bench::measureWithHoles;
