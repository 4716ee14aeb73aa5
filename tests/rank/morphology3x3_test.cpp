/*
 * Checks the 3x3 dilations and erosions, both between two images and in place. For integers the
 * order in which the nine samples are combined is irrelevant, but for floats with NaNs and signed
 * zeros it shows in the result. The models therefore choose the order by layout and by position in
 * the row, ofSquare for the types of the macro and a lambda for doubles.
 */
#include <array>

#include "rankmodel.h"

namespace {

using namespace ranks;

// The orders of floats; integers come to the same in any.
template <class T> T ofSquare(const WindowAt<T>& window, Extreme pick) {
    const auto column = [&](int x) { return pick(window(x, 0), window(x, 1), window(x, 2)); };
    const T l = column(0), c = column(1), r = column(2);
    const int pixel = window.x / 4;
    if (window.layout.channels == 3) {
        // Here body is the number of leading samples that are combined from the right. A row of 30
        // samples takes it from 8 through 16 to 24, where 6 are left, and those last 6 go from
        // left to right.
        int body = window.length >= 16 ? 8 : 0;
        while (body > 0 && window.length - body >= 12) body += 8;
        if (window.x < body) return pick(r, pick(c, l));
    } else if (window.layout.keepsAlpha) {
        // Pixels are taken in pairs, and the first of a pair combines its right columns first. The
        // last pixel of an odd width has no partner and falls through to the plain order.
        if (pixel % 2 == 0 && pixel + 1 < window.length / 4) return pick(l, pick(c, r));
    } else if (window.layout.channels == 4 && pixel % 3 > 0) {
        // The columns are combined by their number in the source modulo 3. Pixel 1 covers columns
        // 1, 2 and 3, and as 3 comes round to 0, the right column is first.
        return pixel % 3 == 1 ? pick(r, l, c) : pick(c, r, l);
    }
    return pick(l, c, r);
}

template <class T> void checkSquare(auto f, OvkResult (*inPlace)(T*, int, OvkSize2D), Layout layout, Extreme pick) {
    for (const OvkSize2D roi : manyRegions()) {
        const Footprint<T> src(layout, roi, {3, 3});
        if constexpr (std::is_same_v<T, float>) makeStrange(src);
        checkWindows<T>(src, f, [=](const auto& window) { return ofSquare(window, pick); });
        checkAsWithTwoImages(src, f, inPlace);
        checkAsWithTwoImages(src, f, [&](T* image, int step, OvkSize2D) { return f(image, step, image, step, roi); });
    }
}
#define CHECK(type, layout)                                                                                    \
    {                                                                                                          \
        SCOPED_TRACE(#type " " #layout);                                                                       \
        checkSquare(ovkiDilate3x3_##type##_##layout##R, ovkiDilate3x3_##type##_##layout##IR, layout, maximum); \
        checkSquare(ovkiErode3x3_##type##_##layout##R, ovkiErode3x3_##type##_##layout##IR, layout, minimum);   \
    }

TEST(Morphology3x3, EveryTypeAndLayoutAlsoInPlace) {
    EACH_LAYOUT(CHECK, 8u);
    EACH_LAYOUT(CHECK, 16u);
    EACH_LAYOUT(CHECK, 32f);
}

TEST(Morphology3x3, Doubles) {
    for (const Extreme pick : {maximum, minimum})
        for (const OvkSize2D roi : manyRegions()) {
            const Footprint<double> src(C1, roi, {3, 3});
            changeEach(src, [](double x) { return std::array<double, 4>{x, NAN, 0., -0.}[randomBelow(4)]; });
            checkWindows<double>(
                src, pick.isMaximum ? ovkiDilate3x3_64f_C1R : ovkiErode3x3_64f_C1R, [=](const auto& w) {
                    const auto row = [&](int y) {
                        if (roi.height == 1) return pick(w(0, y), w(1, y), w(2, y));
                        const double ends = pick(w(0, y), w(2, y));
                        // In whole groups of four samples the last two start with the middle. With
                        // a width of 10 these are 2, 3, 6 and 7, while 8 and 9 lie beyond the
                        // groups.
                        return w.x % 4 >= 2 && w.x < roi.width / 4 * 4 ? pick(w(1, y), ends) : pick(ends, w(1, y));
                    };
                    if (roi.height == 1) return pick(row(2), pick(row(1), row(0)));
                    return w.y == 0 ? pick(row(1), row(0), row(2)) : pick(row(0), row(1), row(2));
                });
        }
}

TEST(Morphology3x3, Statuses) {
    uint16_t src[27] = {}, dst[3];
    // The source starts at the middle pixel of a 3x3 image, so its neighbours on all sides exist.
    EXPECT_EQ(ovkiDilate3x3_16u_C3R(src + 12, 0, dst, 6, {0, 1}), ovkErrStep);
    EXPECT_EQ(ovkiDilate3x3_16u_C3R(src + 12, 1, dst, 6, {0, 1}), ovkErrSize);
    // A row needs three pixels of 6 bytes, or 18, in the source and 6 in the destination.
    EXPECT_EQ(ovkiDilate3x3_16u_C3R(src + 12, 17, dst, 6, {1, 1}), ovkErrStepTooShort);
    EXPECT_EQ(ovkiDilate3x3_16u_C3R(src + 12, 18, dst, 5, {1, 1}), ovkErrStepTooShort);
    // The needed (2^31 + 1) * 6 bytes would wrap to 6 in 32 bits and make the step look long
    // enough.
    EXPECT_EQ(ovkiDilate3x3_16u_C3IR(src + 12, INT32_MAX, {INT32_MAX, 1}), ovkErrStepTooShort);
    const NoMemory none;
    EXPECT_EQ(ovkiDilate3x3_16u_C3R(src + 12, 18, dst, 6, {1, 1}), ovkOk);
    EXPECT_EQ(ovkiDilate3x3_16u_C3IR(src + 12, 18, {1, 1}), ovkErrNoMemory);
}

}  // namespace
