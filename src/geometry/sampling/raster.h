// Images whose type and layout are known at run time only. All of this folder but its innermost loops is thus built
// once for the hundreds of functions.
#pragma once

#include <algorithm>
#include <limits>

#include "frame/cases.h"
#include "frame/pixel.h"

namespace ovk::geometry {

// The layouts with a plane for each channel.
template <int count> struct InPlanes : C1 {};
using P3 = InPlanes<3>;
using P4 = InPlanes<4>;
template <class Layout> inline constexpr int planesOf = 1;
template <int count> inline constexpr int planesOf<InPlanes<count>> = count;

// How a function takes an image: as the address of its elements, or as an array with one for each plane.
template <class Layout, class T> using AddressOf = std::conditional_t<planesOf<Layout> == 1, T*, T* const*>;

struct Format {
    uint8_t elementBytes;
    bool isSigned;
    uint8_t channels;  // side by side in a plane
    bool keepsAlpha;
    uint8_t planes;

    int pixelBytes() const { return channels * elementBytes; }
    int colours() const { return channels * planes - keepsAlpha; }
    bool isInteger() const { return elementBytes <= 2; }
    bool isGrey() const { return colours() == 1; }
    template <class T> bool holds() const { return elementBytes == sizeof(T) && isSigned == std::is_signed_v<T>; }
};
template <class Layout, class T>
inline constexpr Format formatOf{sizeof(T), std::is_signed_v<T>, Layout::channels, Layout::keepsAlpha,
                                 planesOf<Layout>};

// use(T{}) with the type of the elements.
template <class Use> inline auto withElement(Format format, const Use& use) {
    if (format.holds<uint8_t>()) return use(uint8_t{});
    if (format.holds<uint16_t>()) return use(uint16_t{});
    if (format.holds<int16_t>()) return use(int16_t{});
    return format.holds<float>() ? use(float{}) : use(double{});
}

// use(P{}) with the type of a plane's pixels, for what only moves them.
template <class Use> inline auto withPixel(Format format, const Use& use) {
    return withElement(format, [&]<class T>(T) {
        return withLayout({format.channels, format.keepsAlpha},
                          [&]<class Layout>(Layout) { return use(PixelOf<Layout, T>{}); });
    });
}

// Integers are held within their range and cut off.
template <class T> inline T inRangeOf(double value) {
    using Range = std::numeric_limits<T>;
    return T(Range::is_integer ? std::clamp<double>(value, Range::min(), Range::max()) : value);
}

// A whole image, from its pixel (0, 0) on. Colour c is channel c, or plane c.
struct Raster {
    Format format;
    const void* address;  // as the caller gave it
    int step;

    uint8_t* plane(int p) const {
        return loadAs<uint8_t*>(format.planes == 1 ? &address : static_cast<const void* const*>(address) + p);
    }
    bool lacksPlane() const {
        for (int p = 0; p < format.planes; ++p)
            if (!plane(p)) return true;
        return false;
    }
    uint8_t* pixel(int64_t x, int64_t y, int p) const {
        return offsetBytes(plane(p), y * step + x * format.pixelBytes());
    }

    // Single elements, for the few pixels along edges. Integers are written held within their range and cut off.
    double read(int64_t x, int64_t y, int colour) const {
        return withElement(format, [&]<class T>(T) { return double(loadAs<T>(element(x, y, colour))); });
    }
    void write(int64_t x, int64_t y, int colour, double value) const {
        withElement(format, [&]<class T>(T) { storeAs(element(x, y, colour), inRangeOf<T>(value)); });
    }

    uint8_t* element(int64_t x, int64_t y, int colour) const {
        return format.planes > 1 ? pixel(x, y, colour) : pixel(x, y, 0) + colour * format.elementBytes;
    }
};

// The same image for pixels of a known type, from (x, y) on.
template <class P> inline Image<P> pixelsFrom(const Raster& raster, int64_t x, int64_t y, int plane) {
    return {reinterpret_cast<P*>(raster.pixel(x, y, plane)), raster.step};
}

}  // namespace ovk::geometry
