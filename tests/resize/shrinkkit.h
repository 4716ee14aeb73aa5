// Runs the two modes of the resize by factors that don't alias.
#pragma once

#include <functional>

#include "areakit.h"
#include "tests/kit/exactmemory.h"
#include "tests/kit/nomemory.h"
#include "tests/kit/planes.h"

// The four doubles are the x factor, the y factor, the x shift and the y shift, in that order. The
// compiler can't tell when two of them are swapped.
template <class T>
using ByFactors = OvkResult (*)(const T*, OvkSize2D, int, OvkRect2D, T*, int, OvkRect2D, double, double, double, double,
                                OvkInterpolation, uint8_t*);

// With 8u, uint8_t and C1 this becomes check<uint8_t>(ovkiResizeSqrPixel_8u_C1R, C1), so `check`
// has to name a template over the element type.
#define CHECK_SHRINKING(check, type, T, L) check<T>(ovkiResizeSqrPixel_##type##_##L##R, L);
#define EACH_SHRINKING(check)                          \
    EACH_LAYOUT(CHECK_SHRINKING, check, 8u, uint8_t)   \
    EACH_LAYOUT(CHECK_SHRINKING, check, 16u, uint16_t) \
    EACH_LAYOUT(CHECK_SHRINKING, check, 16s, int16_t)  \
    EACH_LAYOUT(CHECK_SHRINKING, check, 32f, float)    \
    EACH_LAYOUT(CHECK_SHRINKING, check, 64f, double)

// The source covers the centres of all of `dst`.
struct Shrink {
    OvkSize2D src;
    OvkRect2D dst;
    double xFactor, yFactor, xShift = 0, yShift = 0;
    // Needs `src` declared above it, as members get their defaults in the order of declaration.
    OvkRect2D srcRoi = {0, 0, src.width, src.height};
};

// One call, on noise unless the source is given, with a buffer of the reported size.
template <class T> struct Shrunk {
    // The order of the members matters: the pictures take their sizes from `layout` and `c`, and
    // `old` takes its size from `dst`.
    const Layout layout;
    const Shrink c;
    const Picture<T> src{c.src.width * layout.channels, c.src.height, 1};
    // Reaches from the origin to the far corner of the region, so the pixels to its left and above
    // it are checked too.
    const Picture<T> dst{(c.dst.x + c.dst.width) * layout.channels, c.dst.y + c.dst.height, 2},
        old{dst.width, dst.height};

    Shrunk(ByFactors<T> resize, Layout layout, OvkInterpolation word, const Shrink& c,
           std::function<double(int, int)> valueAt = nullptr)
        : layout(layout), c(c) {
        if (valueAt) fill(src, valueAt);
        // Has to come before the call, since compare() takes the untouched elements from here.
        old.copyFrom(dst);
        int size = 0;
        (sizeof(T) == 8 ? ovkiResizeGetBufSize_64f : ovkiResizeGetBufSize)(c.srcRoi, c.dst, layout.channels, word,
                                                                           &size);
        EXPECT_EQ(resize(src, c.src, src.step, c.srcRoi, dst, dst.step, c.dst, c.xFactor, c.yFactor, c.xShift, c.yShift,
                         word, ExactMemory(size)),
                  ovkOk);
    }

    // Clamping repeats the outermost pixels, so a model may ask for positions beyond the image.
    T source(int x, int y, int channel) const {
        return src.at(std::clamp(x, 0, c.src.width - 1) * layout.channels + channel, std::clamp(y, 0, src.height - 1));
    }

    // model(x, y, channel) counts from the region's first pixel. All else has to be as it was.
    template <class Model> void compare(const Model& model, double tolerance = 0) const {
        for (int y = 0; y < dst.height; ++y)
            for (int i = 0; i < dst.width; ++i) {
                // With 4 channels and a region that starts at x = 2, element 9 is channel 1 of
                // pixel 2 and gets x = 0. Only the lower bounds are tested below, because the
                // picture ends where the region ends.
                const int x = i / layout.channels - c.dst.x, channel = i % layout.channels;
                const bool isWritten = x >= 0 && y >= c.dst.y && channel < layout.colours();
                ASSERT_NEAR(dst.at(i, y), isWritten ? model(x, y - c.dst.y, channel) : old.at(i, y),
                            isWritten ? tolerance : 0)
                    << "element " << i << " of row " << y << ", factors " << c.xFactor << " and " << c.yFactor << ", "
                    << layout.colours() << " of " << layout.channels << " channels of " << sizeof(T) << " bytes";
            }
    }
};

inline void checkTinyFactors(OvkInterpolation word) {
    const uint8_t src[4] = {9, 9, 9, 9};
    uint8_t dst = 0, buffer[2000];
    const auto call = [&](double factor) {
        // The shift puts the centre of the one destination pixel on the middle of the source,
        // whatever the factor: (0.5 - (0.5 - factor)) / factor = 1.
        return ovkiResizeSqrPixel_8u_C1R(src, {2, 2}, 2, {0, 0, 2, 2}, &dst, 1, {0, 0, 1, 1}, factor, 1, 0.5 - factor,
                                         0, word, buffer);
    };
    EXPECT_EQ(call(1e-10), ovkErrSize);
    {
        const NoMemory none;
        // The same call succeeds once `none` is gone, and the failed one has to leave `dst` at 0.
        EXPECT_EQ(call(1e-4), ovkErrNoMemory);
    }
    EXPECT_EQ(dst, 0);
    EXPECT_EQ(call(1e-4), ovkOk);
    EXPECT_EQ(dst, 9);
}

inline void checkShrunkPlanes(OvkInterpolation word) {
    const Shrink c{{50, 30}, {0, 0, 20, 9}, 0.4, 0.3};
    const Picture<float> pixels(4 * c.src.width, c.src.height), old(4 * c.dst.width, c.dst.height);
    const Planes<float> src(pixels), dst(old);
    uint8_t buffer[30000];
    ASSERT_EQ(ovkiResizeSqrPixel_32f_P4R(src, c.src, src.step, c.srcRoi, dst, dst.step, c.dst, c.xFactor, c.yFactor, 0,
                                         0, word, buffer),
              ovkOk);
    for (int plane = 0; plane < 4; ++plane)
        Shrunk<float>(ovkiResizeSqrPixel_32f_C1R, C1, word, c, [&](int x, int y) {
            // Each plane is resized again as an image of one channel, and with no tolerance given
            // the two results have to be equal.
            return src.at(4 * x + plane, y);
        }).compare([&](int x, int y, int) { return dst.at(4 * x + plane, y); });
}
