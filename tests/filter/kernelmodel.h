// Convolutions in plain scalar code, and the harness that holds a filter against one.
#pragma once

#include "tests/kit/brackets.h"
#include "tests/kit/contents.h"
#include "tests/kit/rounding.h"

namespace kernelmodel {

struct Shape {
    OvkSize2D roi, kernel;
};

// One output, and its window.
template <class From, class Tap> struct Spot {
    // Borrowed: the picture and the kernel have to outlive the spot. checkFilter fills the fields
    // by position, so their order counts.
    const Picture<From>& src;
    const std::vector<Tap>& kernel;
    Layout layout;
    int width, height, kernelWidth, kernelHeight;
    // element counts channel values along the row: with 3 channels, element 7 is in pixel 2.
    int element, y;

    int x() const { return element / layout.channels; }
    int length() const { return width * layout.channels; }
    template <class Real> Real product(int column, int row) const {
        // The kernel is turned by 180 degrees: in a 3 x 1 kernel column 0 meets tap 2.
        const Tap tap = kernel[kernel.size() - 1 - (row * kernelWidth + column)];
        // Steps of a whole pixel stay in the channel. Both factors are converted first, so the
        // product has the precision of Real even if the sum is wider.
        return Real(src.at(element + column * layout.channels, y + row)) * Real(tap);
    }
    template <class Real> Real inSequence(Real sum = 0) const {
        for (int row = 0; row < kernelHeight; ++row)
            for (int column = 0; column < kernelWidth; ++column) sum += product<Real>(column, row);
        return sum;
    }
    template <class Sum, class Real> Sum inPartialSums(int partials, int block) const {
        Sum sum = 0;
        for (int row = 0; row < kernelHeight; ++row)
            sum = addInPartials(sum, kernelWidth, partials, block, [&](int k) { return product<Real>(k, row); });
        return sum;
    }
    template <class Sum> static Sum addInPartials(Sum sum, int count, int partials, int block, const auto& term) {
        int k = 0;
        if (count >= block) {
            // Partial 0 carries on from the rows before. With 11 terms, 4 partials and blocks of
            // 8, terms 0 to 7 go round the partials, term 4 joining term 0, and terms 8 to 10
            // follow one by one.
            Sum partial[8] = {sum};
            for (; k < count / block * block; ++k) partial[k % partials] += term(k);
            // Folds the upper half onto the lower: 2 onto 0 and 3 onto 1, then 1 onto 0. This
            // needs a power of two, at most the 8 that partial has room for.
            for (int half = partials / 2; half > 0; half /= 2)
                for (int i = 0; i < half; ++i) partial[i] += partial[i + half];
            sum = partial[0];
        }
        for (; k < count; ++k) sum += term(k);
        return sum;
    }
    double weight() const {
        double sum = 0;
        for (const Tap tap : kernel) sum += std::abs(double(tap));
        return sum;
    }
    // Words need a sum of tap magnitudes within their own largest value, such as 32767 for
    // int16_t.
    bool isLight() const { return sizeof(From) == 1 || weight() <= std::numeric_limits<From>::max(); }
};

// Tenths put many sums next to a half. Every second one is negative, so that few are beyond the range.
template <class Tap> Tap tenth(int i) { return Tap((i % 2 ? -1 : 1) * (1 + randomBelow(9)) + (i == 0) * 5) / 10; }
// Integer taps of up to that magnitude, of which few are negative.
template <class Tap> auto upTo(int largest) {
    return [=](int) { return Tap((randomBits()() % 5 ? 1 : -1) * int(randomBits()() / 4 % (largest + 1))); };
}

// Widths on both sides of all that the orders ask for, and heights of both parities.
inline std::vector<Shape> shapesFor(const std::vector<OvkSize2D>& kernels) {
    std::vector<Shape> shapes;
    // The height changes after every three shapes. As 16 widths are no multiple of 6, a width
    // meets both heights: width 1 is shape 0 with height 2 and shape 16 with height 3.
    for (const OvkSize2D kernel : kernels)
        for (const int width : {1, 3, 4, 5, 6, 7, 8, 15, 16, 17, 47, 70, kernel.width, kernel.width + 1,
                                kernel.width + 8, kernel.width + 9})
            shapes.push_back({{width, 2 + int(shapes.size() / 3 % 2)}, kernel});
    return shapes;
}
inline std::vector<Shape> generalShapes() {
    std::vector<OvkSize2D> kernels = {{3, 3}, {5, 5}, {7, 7}, {5, 1}};
    for (int width = 1; width <= 17; ++width) kernels.push_back({width, 2 + width % 2});
    std::vector<Shape> shapes = shapesFor(kernels);
    shapes.push_back({{2053, 3}, {5, 5}});  // several strips
    shapes.push_back({{21, 9}, {3, 3}});    // several slabs of rows
    shapes.push_back({{19, 3}, {5, 330}});  // too large for a ring
    shapes.push_back({{5, 2}, {9, 330}});
    return shapes;
}

// The anchor wanders in and around the kernel. call(src, srcStep, dst, dstStep, roi, kernel, size, anchor).
template <class From, class To, class Tap>
void checkFilter(Layout layout, const std::vector<Shape>& shapes, const auto& makeTap, const auto& call,
                 const auto& model) {
    for (const auto [roi, size] : shapes) {
        const int length = roi.width * layout.channels;
        const Picture<From> src(length + (size.width - 1) * layout.channels, roi.height + size.height - 1, 3);
        const Picture<To> dst(length, roi.height, 1), old(length, roi.height);
        // Keeps what dst held before the call, since alpha has to stay as it was.
        old.copyFrom(dst);
        std::vector<Tap> kernel(size.width * size.height);
        for (std::size_t i = 0; i < kernel.size(); ++i) kernel[i] = makeTap(int(i));
        // x runs from -1 to width - 1: for a kernel 5 wide, region width 6 gives -1 and 47 gives
        // 4.
        const OvkPoint2D anchor{size.width == 1 ? 0 : roi.width % (size.width + 1) - 1,
                                size.height == 1 ? 0 : roi.width % size.height};
        // Places the first output so that its window starts at the corner of src, where Spot reads
        // it.
        const From* const first = &src.at((size.width - 1 - anchor.x) * layout.channels, size.height - 1 - anchor.y);
        ASSERT_EQ(call(first, src.step, (To*)dst, dst.step, roi, kernel.data(), size, anchor), ovkOk);
        for (int y = 0; y < roi.height; ++y)
            for (int i = 0; i < length; ++i) {
                const Spot<From, Tap> spot{src, kernel, layout, roi.width, roi.height, size.width, size.height, i, y};
                const To wanted = layout.keepsAlpha && i % 4 == 3 ? old.at(i, y) : model(spot);
                if (same(dst.at(i, y), wanted)) continue;
                FAIL() << +dst.at(i, y) << " for " << +wanted << " at " << i << ", " << y << " of " << roi.width
                       << " x " << roi.height << " x " << layout.channels << " under " << size.width << " x "
                       << size.height;
            }
    }
}

// Float taps on 8u, 16u and 16s.
template <class From> bool takesUsualOrder(const Spot<From, float>& at) {
    const int narrowest[] = {0, 16, 0, 6, 4};
    return at.kernelWidth >= 3 && at.width >= narrowest[at.layout.channels] && at.isLight();
}
template <class From> float inUsualOrder(const Spot<From, float>& at) {
    float sum = 0;
    for (int row = 0; row < at.kernelHeight; ++row) {
        const auto p = [&](int k) { return at.template product<float>(k, row); };
        // The last length % 4 elements, such as 16 and 17 of 18. They add up each row on its own
        // before it joins the sum.
        const bool isApart = at.element >= at.length() / 4 * 4;
        // Outputs go in pairs of rows, 0 with 1, 2 with 3. With 3 kernel rows, rows 1 and 2 of
        // output 0 are rows 0 and 1 of output 1. An even last row has no partner and shares none.
        const bool isShared = at.y % 2 ? row < at.kernelHeight - 1 : row > 0 && at.y + 1 < at.height;
        // In shared rows, kernels 5, 9 or 13 wide leave their last five terms to the bracketed
        // step, where the sum so far does not come first.
        const int inTurn = at.kernelWidth - (!isApart && isShared && at.kernelWidth % 4 == 1 ? 5 : 0);
        float part = isApart ? 0 : sum;
        for (int k = 0; k < inTurn; ++k) part += p(k);
        if (inTurn < at.kernelWidth) part = bracketed("0+1+2+s+3+4", part, [&](int k) { return p(inTurn + k); });
        sum = isApart ? part + sum : part;
    }
    return sum;
}

}  // namespace kernelmodel
