// Pixels as units of so many bytes, for what moves them and never looks inside: one code serves all types of a size.
#pragma once

#include <algorithm>
#include <cstring>
#include <type_traits>

#include "frame/rows.h"

namespace ovk {

template <int bytes> struct Pixel { char byte[bytes]; };

// A pixel whose alpha stays in its place: assigning another to it takes over the colours.
template <int bytes> struct ColourPixel {
    char colours[bytes / 4 * 3], alpha[bytes / 4];
    ColourPixel() = default;
    ColourPixel(const ColourPixel&) = default;
    ColourPixel& operator=(const ColourPixel& other) {
        std::memcpy(colours, other.colours, sizeof colours);
        return *this;
    }
};

// The pixels of a layout whose elements are of type T, and an image of elements as an image of them.
template <class Layout, class T>
using PixelOf = std::conditional_t<Layout::keepsAlpha, ColourPixel<4 * sizeof(T)>, Pixel<Layout::channels * sizeof(T)>>;
template <class Layout, class T> inline Image<PixelOf<Layout, T>> asPixels(Image<T> image) {
    return {reinterpret_cast<PixelOf<Layout, T>*>(image.data), image.step};
}
template <class Layout, class T> inline Image<const PixelOf<Layout, T>> asPixels(Image<const T> image) {
    return {reinterpret_cast<const PixelOf<Layout, T>*>(image.data), image.step};
}

// Images whose pixels are only moved, as a layout and elements that serve all types of a size: four small elements, all
// of which are moved, are one.
template <class Layout, class T> struct Moved {
    static constexpr bool asOne = Layout::channels == 4 && !Layout::keepsAlpha && sizeof(T) <= 2;
    using Pixels = std::conditional_t<asOne, C1, Layout>;
    using Element = ElementOf<asOne ? 4 * sizeof(T) : sizeof(T)>;
    static Image<Element> view(Image<T> image) { return {reinterpret_cast<Element*>(image.data), image.step}; }
    static Image<const Element> view(Image<const T> image) {
        return {reinterpret_cast<const Element*>(image.data), image.step};
    }
};

// 16 bytes of pixels in a vector, and back.
inline __m128i loadBits(const void* p) { return bits(load((const uint8_t*)p)); }
inline void storeBits(void* p, __m128i v) { store((uint8_t*)p, (Vec<uint8_t>)v); }

template <int bytes> inline void copyPixels(Pixel<bytes>* dst, const Pixel<bytes>* src, std::ptrdiff_t count) {
    std::memcpy(dst, src, count * bytes);
}
template <int bytes>
inline void copyPixels(ColourPixel<bytes>* dst, const ColourPixel<bytes>* src, std::ptrdiff_t count) {
    if constexpr (bytes > 16) {
        std::copy_n(src, count, dst);
    } else {
        using T = ElementOf<bytes / 4>;
        const Row<T> colours{reinterpret_cast<const T*>(src)}, old{reinterpret_cast<T*>(dst)};
        mapRow(reinterpret_cast<T*>(dst), 4 * count, keepingAlpha<T>([](Vec<T> x) { return x; }), old, colours);
    }
}

// The same for pixels of four elements of type T.
template <class T> inline void copyColours(T* dst, const T* src, std::ptrdiff_t pixels) {
    copyPixels(reinterpret_cast<PixelOf<AC4, T>*>(dst), reinterpret_cast<const PixelOf<AC4, T>*>(src), pixels);
}

// For layouts that are known only at run time: so many elements of a row, or of every row of a region.
template <class T> inline void copyElements(T* dst, const T* src, std::ptrdiff_t count, bool keepsAlpha) {
    if (keepsAlpha) copyColours(dst, src, count / AC4::channels);
    else std::memmove(dst, src, count * sizeof(T));
}
template <class T>
[[gnu::noinline]] void copyRegion(Image<const T> src, Image<T> dst, OvkSize2D roi, PixelLayout layout) {
    if (isInPlace(src, dst)) return;
    for (int y = 0; y < roi.height; ++y)
        copyElements(dst.line(y), src.line(y), std::ptrdiff_t{roi.width} * layout.channels, layout.keepsAlpha);
}

// The first pixels one by one, the others as copies of all that are there.
template <class P> inline void fillPixels(P* dst, std::ptrdiff_t count, const P& value) {
    std::ptrdiff_t done = std::min<std::ptrdiff_t>(count, 16);
    std::fill_n(dst, done, value);
    for (std::ptrdiff_t n; done < count; done += n) {
        n = std::min(done, count - done);
        copyPixels(dst + done, dst, n);
    }
}

}  // namespace ovk
