// The source of a filter: exactly the pixels that the windows of a region cover, so that one more can't be read.
//
//     checkWindows<uint8_t>(Footprint<uint8_t>(C3, roi, {3, 3}), call, [](const auto& window) { return window(1, 1);
//     });
#pragma once

#include "pixels.h"

// The window of one element: window(column, row) counts in pixels from its top-left one.
template <class T> struct WindowAt {
    const Picture<T>& source;
    Layout layout;
    OvkSize2D size;
    int x, y;    // of the output, x in elements
    int length;  // of a row of outputs

    T operator()(int column, int row) const { return source.at(x + column * layout.channels, y + row); }
    // Row by row.
    std::vector<T> values() const {
        std::vector<T> all;
        for (int i = 0; i < size.width * size.height; ++i) all.push_back((*this)(i % size.width, i / size.width));
        return all;
    }
};

template <class T> class Footprint : public Picture<T> {
public:
    const Layout layout;
    const OvkSize2D roi, window;
    T* const origin;  // the pixel of the first output

    Footprint(Layout layout, OvkSize2D roi, OvkSize2D window, OvkPoint2D anchor, int padding = 0)
        : Picture<T>((roi.width + window.width - 1) * layout.channels, roi.height + window.height - 1, padding),
          layout(layout),
          roi(roi),
          window(window),
          origin(&this->at(anchor.x * layout.channels, anchor.y)) {}
    Footprint(Layout layout, OvkSize2D roi, OvkSize2D window)
        : Footprint(layout, roi, window, {window.width / 2, window.height / 2}) {}

    WindowAt<T> windowAt(int x, int y) const { return {*this, layout, window, x, y, roi.width * layout.channels}; }
};

// Whether call(pSrc, srcStep, pDst, dstStep, roi) gives model(window) for every element, and leaves a kept alpha alone.
template <class D, class S, class Call, class Model>
void checkWindows(const Footprint<S>& src, Call call, Model model) {
    const Picture<D> dst(src.roi.width * src.layout.channels, src.roi.height, 3), old(dst.width, dst.height);
    old.copyFrom(dst);
    ASSERT_EQ(call(src.origin, src.step, (D*)dst, dst.step, src.roi), ovkOk);
    for (int y = 0; y < dst.height; ++y)
        for (int x = 0; x < dst.width; ++x) {
            const D wanted = src.layout.keepsAlpha && x % 4 == 3 ? old.at(x, y) : D(model(src.windowAt(x, y)));
            ASSERT_TRUE(same(dst.at(x, y), wanted))
                << "element " << x << ", " << y << " of " << dst.width << " x " << dst.height << " with a window of "
                << src.window.width << " x " << src.window.height << ": " << +dst.at(x, y) << " where the model gives "
                << +wanted;
        }
}

// Whether call(pSrcDst, step, roi) makes of a copy of the source what call(pSrc, ...) writes into another image, and
// leaves the pixels around the region alone.
template <class T, class Call, class InPlace>
void checkAsWithTwoImages(const Footprint<T>& src, Call call, InPlace inPlace) {
    const Picture<T> image(src.width, src.height), wanted(src.width, src.height);
    const auto originOf = [&](const Picture<T>& copy) {
        const std::ptrdiff_t offset = (char*)src.origin - (char*)(T*)src;
        copy.copyFrom(src);
        return &copy.at(offset % src.step / sizeof(T), offset / src.step);
    };
    ASSERT_EQ(call(src.origin, src.step, originOf(wanted), wanted.step, src.roi), ovkOk);
    ASSERT_EQ(inPlace(originOf(image), image.step, src.roi), ovkOk);
    for (int y = 0; y < src.height; ++y)
        for (int x = 0; x < src.width; ++x)
            ASSERT_PRED2(same<T>, image.at(x, y), wanted.at(x, y))
                << "in place, element " << x << ", " << y << " of " << src.width << " x " << src.height;
}

// Regions with every remainder of a block, and some of several slabs and tiles.
inline std::vector<OvkSize2D> manyRegions() {
    std::vector<OvkSize2D> regions = {{33, 35}, {200, 2}, {3, 19}};
    for (int width = 1; width <= 18; ++width) regions.push_back({width, 1 + width % 6});
    return regions;
}

// A function with the arguments that follow the region, as checkWindows calls it.
template <class Function, class... More> auto withArguments(Function f, More... more) {
    return [=](auto... images) { return f(images..., more...); };
}
