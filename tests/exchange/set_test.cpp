/*
 * Checks filling pictures with a constant, either in whole pixels or in a single channel of each.
 * The whole-pixel functions go through checkImages; the single-channel ones get pictures cut off
 * after the last channel they may write, and a saved copy shows what had to stay.
 */
#include "tests/kit/cachesize.h"

namespace {

template <class T> using SetOne = OvkResult (*)(T, T*, int, OvkSize2D);
template <class T> using SetAll = OvkResult (*)(const T*, T*, int, OvkSize2D);

template <class T>
void check(SetOne<T> one, SetAll<T> three, SetAll<T> four, SetAll<T> colours, SetOne<T> oneOfThree,
           SetOne<T> oneOfFour) {
    const T value[4] = {T(1), T(-2.5), T(100), T(77)};
    // The old element is ignored, as only the channel decides what is expected.
    const auto constant = [&](T, Channel c) { return value[c.index]; };
    checkImages(one, C1, constant, value[0]);
    checkImages(three, C3, constant, value);
    checkImages(four, C4, constant, value);
    checkImages(colours, AC4, constant, value);
    // The region ends with the last pixel's channel: nothing behind it may be touched.
    const auto first = [&](T old, Channel c) { return c.index == 0 ? value[0] : old; };
    // The functions write one channel but step over whole pixels, so the channel count travels
    // with each of them.
    for (const auto& [set, channels] : {std::pair{oneOfThree, 3}, {oneOfFour, 4}})
        forManyShapes(C1, [&, set = set, channels = channels](int width, OvkSize2D roi, int padding) {
            // Four pixels of three channels become 10 elements, and the 2 left out are added to
            // the padding.
            const Picture<T> image((width - 1) * channels + 1, roi.height, channels - 1 + padding);
            const Picture<T> before(image.width, image.height);
            before.copyFrom(image);
            ASSERT_EQ(set(value[0], image, image.step, roi), ovkOk);
            // before is passed twice, as the earlier content and as the source, because first
            // returns its argument for the channels that are not set.
            compare(Layout{channels}, image, before, first, same<T>, before);
        });
}

#define CHECK(type)                                                                                \
    check(ovkiSet_##type##_C1R, ovkiSet_##type##_C3R, ovkiSet_##type##_C4R, ovkiSet_##type##_AC4R, \
          ovkiSet_##type##_C3CR, ovkiSet_##type##_C4CR)

TEST(Set, Images) {
    CHECK(8u);
    CHECK(16u);
    CHECK(16s);
    CHECK(32s);
    CHECK(32f);
}

TEST(Set, PastTheCache) {
    const int16_t value[3] = {1, 20, 300};
    // 3000 pixels of three channels are the 9000 elements per row that checkPastCache is given.
    const auto set = [&](auto& dst) { return ovkiSet_16s_C3R(value, dst, dst.step, {3000, 31}); };
    checkPastCache<int16_t>(9000, 31, set);
}

}  // namespace
