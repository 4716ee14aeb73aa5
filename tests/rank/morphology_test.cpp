/*
 * Checks dilation and erosion with masks of free shape. checkShapes turns a Shape into mask bytes,
 * fills a source and compares the filter with ofShape, which combines the samples under the set
 * bytes. Where there is a version in place, it must agree with the one for two images. The filters
 * between two images are then run once more without memory, which they must survive, while those
 * in place may fail.
 */
#include <string>

#include "rankmodel.h"

namespace {

using namespace ranks;

struct Shape {
    int width;
    // The rows follow one another without separators, so the length must be a multiple of width,
    // and the height is their quotient.
    std::string rows;
};
// clang-format off
const Shape shapes[] = {
    {1, "x"},
    {2, "xx"},
    {3, "xxx" "xxx" "xxx"},
    {4, "xxxx" "xxxx" "xxxx" "xxxx"},
    {3, "..x" "..." "x.."},
    {7, "..xxx.." ".xxxxx." "xxxxxxx" "xxxxxxx" "xxxxxxx" ".xxxxx." "..xxx.."},
    {22, "xxxxxxxxxxxxxxxxxxxxx." "x.xx.xx.xx..xxxx.xxxxx"},
};
// clang-format on

template <class T> T ofShape(const WindowAt<T>& window, const Shape& shape, Extreme pick) {
    const T high = std::numeric_limits<T>::max(), low = std::numeric_limits<T>::lowest();
    const T limit = pick.isMaximum ? high : low;
    // The opposite extreme keeps a sample within the finite range of its type, so a dilation turns
    // infinity into the largest float. The order of its arguments differs by layout because it
    // decides what becomes of a NaN.
    const Extreme hold{!pick.isMaximum};
    T best = pick.isMaximum ? low : high;
    // The index advances inside the condition, so it moves on for samples outside the shape too.
    for (int i = 0; const T value : window.values())
        if (shape.rows[i++] == 'x')
            best = pick(best, window.layout.channels == 3 ? hold(value, limit) : hold(limit, value));
    return best;
}

template <class T, class InPlace>
void checkShapes(OvkResult (*f)(const T*, int, T*, int, OvkSize2D, const uint8_t*, OvkSize2D, OvkPoint2D),
                 InPlace inPlace, Layout layout, Extreme pick) {
    for (const Shape& shape : shapes)
        for (const OvkSize2D roi : {OvkSize2D{1, 1}, {3, 35}, {5, 20}, {19, 12}, {131, 2}}) {
            const OvkSize2D size{shape.width, int(shape.rows.size()) / shape.width};
            const Picture<uint8_t> mask(shape.rows.size(), 1);
            // A set byte gets a random value from 1 to 255, since anything but 0 counts as set.
            for (int i = 0; i < mask.width; ++i) mask.at(i, 0) = shape.rows[i] == 'x' ? 1 + randomBelow(255) : 0;
            const OvkPoint2D anchor = randomAnchor(size);
            const Footprint<T> src(layout, roi, size, anchor);
            if constexpr (std::is_integral_v<T>) {
                changeEach(src, [](T) { return T(randomBits()() >> 8); });
            } else if (roi.width > 1) {  // most rows have no NaN
                makeStrange(src);
                // A NaN survives with a chance of one in others and becomes 0 otherwise. For 19
                // pixels of three channels that is one in 171.
                const int others = 3 * layout.channels * roi.width;
                changeEach(src, [&](T x) { return std::isnan(x) && randomBelow(others) ? T{} : x; });
            }
            const auto call = withArguments(f, (const uint8_t*)mask, size, anchor);
            const auto model = [&](const auto& window) { return ofShape(window, shape, pick); };
            checkWindows<T>(src, call, model);
            // The four-channel filters pass nullptr, as they have no version in place.
            if constexpr (!std::is_null_pointer_v<InPlace>) {
                checkAsWithTwoImages(src, call, withArguments(inPlace, (const uint8_t*)mask, size, anchor));
                checkAsWithTwoImages(
                    src, call, [&](T* image, int step, OvkSize2D) { return call(image, step, image, step, roi); });
            }
            // Stays in force until the end of this round, so the checks in place, which need
            // memory, have to come before it.
            const NoMemory none;
            checkWindows<T>(src, call, model);
        }
}
#define CHECK(name, pick)                                              \
    {                                                                  \
        SCOPED_TRACE(#name);                                           \
        checkShapes(ovki##name##_C1R, ovki##name##_C1IR, C1, pick);    \
        checkShapes(ovki##name##_C3R, ovki##name##_C3IR, C3, pick);    \
        checkShapes(ovki##name##_C4R, nullptr, C4, pick);              \
        checkShapes(ovki##name##_AC4R, ovki##name##_AC4IR, AC4, pick); \
    }

TEST(Morphology, EveryTypeAndLayoutAlsoInPlaceAndWithoutMemory) {
    CHECK(Dilate_8u, maximum) CHECK(Erode_8u, minimum);
    CHECK(Dilate_16u, maximum) CHECK(Erode_16u, minimum);
    CHECK(Dilate_32f, maximum) CHECK(Erode_32f, minimum);
}

TEST(Morphology, NaNUnderAByteThatIsNotSetTakesNoPart) {
    const uint8_t mask[] = {1, 0, 1, 0};
    // The mask selects pixels 0 and 2. The third channel of pixel 0 is a NaN, which a dilation of
    // three channels takes for the largest float.
    const float one[] = {5, NAN, 3, NAN}, three[] = {5, 5, NAN, NAN, 1, 1, 3, 3, 3, NAN, 1, 1};
    float out[3];
    ASSERT_EQ(ovkiDilate_32f_C1R(one, 16, out, 4, {1, 1}, mask, {4, 1}, {0, 0}), ovkOk);
    EXPECT_EQ(out[0], 5);
    ASSERT_EQ(ovkiErode_32f_C1R(one, 16, out, 4, {1, 1}, mask, {4, 1}, {0, 0}), ovkOk);
    EXPECT_EQ(out[0], 3);
    ASSERT_EQ(ovkiDilate_32f_C3R(three, 48, out, 12, {1, 1}, mask, {4, 1}, {0, 0}), ovkOk);
    EXPECT_EQ(out[0], 5);
    EXPECT_EQ(out[2], std::numeric_limits<float>::max());
}

TEST(Morphology, Statuses) {
    uint8_t image[3] = {1, 2, 3}, out;
    const uint8_t empty[3] = {}, ends[] = {1, 0, 1};
    // Each later call mends the fault reported before it, down to a step of 2 bytes where the mask
    // needs 1 + 3 - 1 = 3.
    EXPECT_EQ(ovkiErode_8u_C1R(image, 0, &out, 1, {0, 1}, nullptr, {0, 1}, {3, 0}), ovkErrNullPointer);
    EXPECT_EQ(ovkiErode_8u_C1R(image, 0, &out, 1, {0, 1}, empty, {0, 1}, {3, 0}), ovkErrStep);
    EXPECT_EQ(ovkiErode_8u_C1R(image, 2, &out, 1, {0, 1}, empty, {0, 1}, {3, 0}), ovkErrSize);
    EXPECT_EQ(ovkiErode_8u_C1R(image, 2, &out, 1, {1, 1}, empty, {0, 1}, {3, 0}), ovkErrMaskSize);
    EXPECT_EQ(ovkiErode_8u_C1R(image, 2, &out, 1, {1, 1}, empty, {3, 1}, {3, 0}), ovkErrEmptyMask);
    EXPECT_EQ(ovkiErode_8u_C1R(image, 2, &out, 1, {1, 1}, ends, {3, 1}, {3, 0}), ovkErrAnchor);
    EXPECT_EQ(ovkiErode_8u_C1R(image, 2, &out, 1, {1, 1}, ends, {3, 1}, {0, 0}), ovkErrStepTooShort);
    const NoMemory none;
    EXPECT_EQ(ovkiDilate_8u_C1IR(image, 3, {1, 1}, ends, {3, 1}, {0, 0}), ovkErrNoMemory);
    // A dilation that had worked would have stored 3 here, the larger of the two ends.
    EXPECT_EQ(image[0], 1);
}

}  // namespace
