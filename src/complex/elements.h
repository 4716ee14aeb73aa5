// The loop over images of complex elements, whose pixels of four channels may take several vectors.
#pragma once

#include "frame/rows.h"
#include "simd/channels.h"

namespace ovk {

// An operation on a pixel whose fourth element is kept: its first argument is the destination's old pixel. The
// operation never meets an alpha, which might be a divisor of 0: it finds the third colour in its place.
template <class Z, class Op> struct OnComplexColours {
    static constexpr int atOnce = 4;
    Op op;

    template <class... Pixel> Block<Z, 4> operator()(Block<Z, 4> old, const Pixel&... x) const {
        using V = Vec<Scalar<Z>>;
        if constexpr (sizeof old == 16) {
            const auto colours = [](V pixel) { return (V)_mm_shuffle_epi32(bits(pixel), _MM_SHUFFLE(2, 2, 1, 0)); };
            return select((V)colourBits<uint32_t>(), op(colours(x)...), old);
        } else if constexpr (wantedAtOnce<Op>() == 4) {  // it takes the pixel whole
            const Block<Z, 4> result = op(reorder<8, [](int i) { return i < 6 ? i : i - 2; }>(x)...);
            return {part(result, 0), shuffle<0, 1, 6, 7>(part(result, 1), part(old, 1))};
        } else {
            const V third = op(thirdTwice(x)...);
            return {op(firstTwo(x)...), shuffle<0, 1, 6, 7>(third, part(old, 1))};
        }
    }

private:
    template <class Pixel> static auto firstTwo(const Pixel& x) {
        return reorder<4, [](int i) { return i; }>(x);
    }
    template <class Pixel> static auto thirdTwice(const Pixel& x) {
        return reorder<4, [](int i) { return 4 + i % 2; }>(x);
    }
};

// An operand (frame/operand.h) of that loop, which takes one pixel a step: an image, or one pixel that stands
// everywhere. As one type, both share the code of their loops.
template <class Z> class ImageOrPixel {
public:
    using Element = Z;
    explicit ImageOrPixel(Image<const Z> image) : ImageOrPixel(image, -1) {}
    explicit ImageOrPixel(const Z* pixel) : ImageOrPixel({pixel, 0}, 0) {}

    template <int n> Block<Z, n> at(std::ptrdiff_t i) const { return loadBlock<Z, n>(image.data + (i & positionMask)); }
    template <int n, int k> Block<Z, n> group(std::ptrdiff_t i) const { return at<n>(i); }
    template <int n> Block<Z, n> head(int) const { return at<n>(0); }
    ImageOrPixel from(std::ptrdiff_t i) const { return {image.from(i & positionMask, 0), positionMask}; }
    ImageOrPixel row(int y) const { return {image.from(0, y), positionMask}; }
    void moveDown() { image = image.from(0, 1); }
    bool isDense(std::ptrdiff_t len) const { return positionMask == 0 || image.isDense(len); }

private:
    ImageOrPixel(Image<const Z> image, std::ptrdiff_t positionMask) : image(image), positionMask(positionMask) {}

    Image<const Z> image;
    std::ptrdiff_t positionMask;
};

// mapImage for complex elements.
template <class Layout, class Z, class Op, class... Sources>
void mapElements(Image<Z> dst, OvkSize2D roi, const Op& op, const Sources&... source) {
    if constexpr (Layout::keepsAlpha) mapImage<C4>(dst, roi, OnComplexColours<Z, Op>{op}, dst, source...);
    else mapImage<Layout>(dst, roi, op, source...);
}

}  // namespace ovk
