/*
 * Checks the rectangular maximum and minimum filters against a model that reduces a window row by
 * row and then combines the rows. The order of combination matters for floats, where equal zeros
 * may differ in sign, so the model follows it closely. checkExtreme runs masks of many shapes over
 * several regions, with separate and with shared images. The last tests pin down how steps are
 * read and which fault is reported first.
 */
#include <numeric>

#include "rankmodel.h"

namespace {

using namespace ranks;

template <class T>
void checkExtreme(OvkResult (*f)(const T*, int, T*, int, OvkSize2D, OvkSize2D, OvkPoint2D), Layout layout,
                  Extreme pick) {
    for (const OvkSize2D mask : {OvkSize2D{1, 1}, {3, 3}, {5, 5}, {2, 3}, {4, 4}, {1, 6}, {6, 1}, {17, 5}, {70, 2}})
        for (const OvkSize2D roi : {OvkSize2D{1, 1}, {3, 35}, {19, 14}, {33, 8}, {131, 7}}) {
            const OvkPoint2D anchor =
                roi.width == 19 ? OvkPoint2D{mask.width - 1, mask.height - 1} : randomAnchor(mask);
            const Footprint<T> src(layout, roi, mask, anchor);
            // The ends of the range would win nearly every window.
            if constexpr (std::is_integral_v<T>) changeEach(src, [](T) { return T(randomBits()() >> 8); });
            else if (roi.width < 20) makeStrange(src);
            else if (roi.width > 100)
                changeEach(src, [worst = pick.isMaximum ? T(-1) : T(1)](T) {  // some zeros, of which the last wins
                    return randomBelow(30) ? worst : std::copysign(T{}, T(randomBelow(2) - 1));
                });
            const auto call = withArguments(f, mask, anchor);
            checkWindows<T>(src, call, [&](const auto& window) {
                // A row's result stays in the slot of its row number modulo the mask height while
                // the window moves down, and the slots are combined from 0 on. With height 3 and
                // window.y = 1, source row 3 sits in slot 0 and so comes before rows 1 and 2.
                std::vector<T> slots(mask.height);
                for (int y = 0; y < mask.height; ++y) {
                    T& best = slots[(window.y + y) % mask.height] = window(0, y);
                    for (int x = 1; x < mask.width; ++x) best = pick(best, window(x, y));
                }
                return std::accumulate(slots.begin() + 1, slots.end(), slots[0], pick);
            });
            checkAsWithTwoImages(src, call,
                                 [&](T* image, int step, OvkSize2D) { return call(image, step, image, step, roi); });
        }
}
#define CHECK(type, layout)                                                \
    {                                                                      \
        SCOPED_TRACE(#type " " #layout);                                   \
        checkExtreme(ovkiFilterMax_##type##_##layout##R, layout, maximum); \
        checkExtreme(ovkiFilterMin_##type##_##layout##R, layout, minimum); \
    }

TEST(RectangleExtremes, EveryTypeAndLayoutAlsoInPlace) {
    EACH_LAYOUT(CHECK, 8u);
    EACH_LAYOUT(CHECK, 16u);
    EACH_LAYOUT(CHECK, 16s);
    EACH_LAYOUT(CHECK, 32f);
}

TEST(RectangleExtremes, StepsAreRoundedDown) {
    // A step of 7 bytes counts as 6, or three samples, so the rows start at 1, 5 and 3. The minima
    // of neighbouring rows are 1 and 3. The destination step of 3 bytes becomes one sample.
    const int16_t src[] = {1, 0, 0, 5, 0, 0, 3};
    int16_t dst[2];
    ASSERT_EQ(ovkiFilterMin_16s_C1R(src, 7, dst, 3, {1, 2}, {1, 2}, {0, 0}), ovkOk);
    EXPECT_EQ(dst[0], 1);
    EXPECT_EQ(dst[1], 3);
}

TEST(RectangleExtremes, Statuses) {
    // Each call up to the anchor's mends the fault that the one before reported, which fixes the
    // order of the checks.
    uint8_t src[4] = {}, dst = 7;
    EXPECT_EQ(ovkiFilterMax_8u_C1R(src, 0, &dst, 1, {0, 1}, {0, 2}, {2, 0}), ovkErrSize);
    EXPECT_EQ(ovkiFilterMax_8u_C1R(src, 0, &dst, 1, {1, 1}, {0, 2}, {2, 0}), ovkErrStep);
    EXPECT_EQ(ovkiFilterMax_8u_C1R(src, 2, &dst, 1, {1, 1}, {0, 2}, {2, 0}), ovkErrMaskSize);
    EXPECT_EQ(ovkiFilterMax_8u_C1R(src, 2, &dst, 1, {1, 1}, {2, 2}, {2, 0}), ovkErrAnchor);
    // The source has four bytes, so this must be refused before pixels are read.
    EXPECT_EQ(ovkiFilterMax_8u_C1R(src, 2, &dst, 1, {1 << 16, 1}, {2, 1 << 16}, {0, 0}), ovkErrNoMemory);
    const NoMemory none;
    EXPECT_EQ(ovkiFilterMax_8u_C1R(src, 2, &dst, 1, {1, 1}, {2, 2}, {0, 0}), ovkErrNoMemory);
    EXPECT_EQ(dst, 7);
}

}  // namespace
