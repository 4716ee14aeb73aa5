/*
 * Runs a small window operation twice, once into a separate image and once in place, and compares
 * both with the plain formula for every element. In place, the destination overlaps rows that
 * later windows still read, so finished rows wait in a ring before they are written.
 */
#include "frame/window.h"

#include "frame/laterows.h"
#include "tests/kit/picture.h"

namespace {

using namespace ovk;

// The difference between two corners of a window of 2 x 3 pixels, three rows at a time.
struct Corners {
    static constexpr int rowsAtOnce = 3, atOnce = 32;
    // Each of the rows results subtracts the pixel one to the right and two down from the first
    // pixel of its window.
    template <int rows> auto slab(const auto& window) const {
        std::array<decltype(window(0, 0)), rows> out;
        for (int y = 0; y < rows; ++y)
            out[y] = eachVector(window(0, y), window(1, y + 2), [](auto a, auto b) { return a - b; });
        return out;
    }
};

template <class T> void checkCorners(OvkSize2D roi) {
    const int length = 4 * roi.width;
    const Margins margins = Margins::ofKernel({2, 3}, {0, 0});
    const Picture<T> src(length + 4, roi.height + 2), dst(length, roi.height, 3);
    const Picture<T> both(length + 4, roi.height + 2);
    both.copyFrom(src);
    mapWindows<C4>(Image<T>{dst, dst.step}, roi, Corners{}, windowsOn<C4>(Image<const T>{src, src.step}));

    // Destination row y is row y + 2 of the source, which is also the top row of window y + 2.
    // Writing it at once would spoil that later window.
    const Image<T> image{&both.at(4, 2), both.step};
    const int count = rowsHeldBack(margins, roi, Corners::rowsAtOnce);
    const Picture<T> ring(length, count);
    mapWindows<C4>(LateRows<T>(AC4{}, image, roi, {ring, length, count}), roi, Corners{},
                   windowsOn<C4>(firstWindow<C4>(toRead(image), margins)));

    for (int y = 0; y < roi.height; ++y)
        for (int x = 0; x < length; ++x) {
            const T difference = src.at(x, y) - src.at(x + 4, y + 2);
            ASSERT_EQ(dst.at(x, y), difference) << x << ", " << y;
            // The AC4 destination keeps every fourth element, so alpha still holds the source
            // value.
            ASSERT_EQ(both.at(x + 4, y + 2), x % 4 == 3 ? src.at(x + 4, y + 2) : difference) << x << ", " << y;
        }
}

// Heights of 1 and 2 are less than one slab of three rows, while 4 and 11 leave one and two rows
// over.
TEST(Windows, SlabsOfRowsApartAndInPlace) {
    for (int width : {1, 2, 3, 5, 8, 9, 21})
        for (int height : {1, 2, 3, 4, 11})
            checkCorners<uint8_t>({width, height}), checkCorners<float>({width, height});
}

}  // namespace
