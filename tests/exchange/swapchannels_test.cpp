/*
 * Checks the channel-swapping functions against a plain model, element by element. The
 * four-argument check wraps function pointers so that the general check can call them with
 * pictures alone; the general one expects the source channel, the value or the former content, as
 * the order asks. In-place calls go through the same model by copying the source into the
 * destination first. The last test passes several faults in one call to settle which error is
 * reported.
 */
#include "tests/kit/pixels.h"

namespace {

// Calls swap(src, dst, size, order) for pictures of many widths. A channel of dst receives the source channel that
// order names, `value` where it names the one after three, and keeps what it has where it names none.
template <class T, class Swap>
void check(int from, int to, std::initializer_list<std::vector<int>> orders, Swap swap, T value = {}) {
    for (const std::vector<int>& order : orders)
        for (int width : {1, 2, 3, 4, 5, 6, 7, 11, 16, 17, 25, 26, 27, 40, 61, 1100})
            for (int padding : {0, 5}) {
                const Picture<T> src(width * from, 2, padding), dst(width * to, 2, padding), old(width * to, 2);
                // The former content is saved before the call, since elements whose order names no
                // channel must come out as they were.
                old.copyFrom(dst);
                ASSERT_EQ(swap(src, dst, OvkSize2D{width, 2}, order.data()), ovkOk);
                for (int y = 0; y < 2; ++y)
                    for (int i = 0; i < width * to; ++i) {
                        // Channels that a short order leaves out count as 4, which means keep:
                        // with from = to = 4 and {2, 1, 0}, element 7 is channel 3 of pixel 1 and
                        // must hold its old value.
                        const int pixel = i / to, channel = i % to < (int)order.size() ? order[i % to] : 4;
                        const T wanted = channel < from ? src.at(pixel * from + channel, y)
                                         : channel == 3 ? value
                                                        : old.at(i, y);
                        ASSERT_TRUE(same(dst.at(i, y), wanted)) << "width " << width << ", element " << i << ", " << y;
                    }
            }
}

template <class T> using Swap = OvkResult (*)(const T*, int, T*, int, OvkSize2D, const int*);
template <class T>
void check(Swap<T> c3, Swap<T> ac4, Swap<T> c4c3, OvkResult (*c3c4)(const T*, int, T*, int, OvkSize2D, const int*, T)) {
    const auto with = [](auto f, auto... value) {
        return [=](auto& src, auto& dst, OvkSize2D size, const int* order) {
            return f(src, src.step, dst, dst.step, size, order, value...);
        };
    };
    check<T>(3, 3, {{2, 1, 0}, {0, 0, 1}}, with(c3));
    check<T>(4, 4, {{2, 1, 0}, {1, 1, 1}}, with(ac4));
    check<T>(4, 3, {{2, 1, 0}, {3, 0, 3}}, with(c4c3));
    // With three source channels, 3 stands for the value and anything above it for keeping: {3, 0,
    // 1, 4} puts the value first and leaves the fourth channel, {5, 5, 5, 5} changes nothing.
    for (const T value : {T(-7), T(100)})
        check<T>(3, 4, {{2, 1, 0, 3}, {3, 0, 1, 4}, {0, 1, 2, 1}, {1000, 3, 2, 3}, {5, 5, 5, 5}}, with(c3c4, value),
                 value);
}

TEST(SwapChannels, Images) {
#define CHECK(type)                                                                                       \
    check(ovkiSwapChannels_##type##_C3R, ovkiSwapChannels_##type##_AC4R, ovkiSwapChannels_##type##_C4C3R, \
          ovkiSwapChannels_##type##_C3C4R)
    CHECK(8u);
    CHECK(16u);
    CHECK(16s);
    CHECK(32s);
    CHECK(32f);
}

TEST(SwapChannels, InPlace) {
    // The copy replaces what check saved in `old`, so the orders used with these wrappers may name
    // only channels that the source has.
    const auto c3 = [](auto& src, auto& dst, OvkSize2D size, const int* order) {
        dst.copyFrom(src);
        return ovkiSwapChannels_8u_C3IR(dst, dst.step, size, order);
    };
    const auto c3OfOneImage = [](auto& src, auto& dst, OvkSize2D size, const int* order) {
        dst.copyFrom(src);
        return ovkiSwapChannels_8u_C3R(dst, 1, dst, dst.step, size, order);  // the first step is not used
    };
    const auto c4 = [](auto& src, auto& dst, OvkSize2D size, const int* order) {
        dst.copyFrom(src);
        return ovkiSwapChannels_8u_C4IR(dst, dst.step, size, order);
    };
    check<uint8_t>(3, 3, {{2, 1, 0}, {0, 0, 0}}, c3);
    check<uint8_t>(3, 3, {{2, 1, 0}, {0, 0, 0}}, c3OfOneImage);
    check<uint8_t>(4, 4, {{3, 2, 1, 0}, {3, 3, 1, 2}}, c4);
}

TEST(SwapChannels, OrderOfChecks) {
    uint8_t a[16] = {}, b[16] = {};
    const int good[4] = {}, high[] = {0, 0, 3, 0}, higher[] = {0, 0, 4, 0}, negative[] = {0, 0, 0, -1};
    EXPECT_EQ(ovkiSwapChannels_8u_C3R(a, 0, b, 3, {0, 1}, good), ovkErrSize);
    EXPECT_EQ(ovkiSwapChannels_8u_C3R(a, 3, b, 0, {1, 1}, high), ovkErrStep);
    EXPECT_EQ(ovkiSwapChannels_8u_C3R(a, 3, b, 3, {1, 1}, high), ovkErrChannelOrder);
    EXPECT_EQ(ovkiSwapChannels_8u_AC4R(a, 4, b, 4, {1, 1}, high), ovkErrChannelOrder);
    // The step is refused before the size here, while C3R above reports the size first.
    EXPECT_EQ(ovkiSwapChannels_8u_C4IR(a, 0, {0, 1}, good), ovkErrStep);
    EXPECT_EQ(ovkiSwapChannels_8u_C4IR(a, 4, {1, 1}, higher), ovkErrChannelOrder);
    // Steps of 0 and -1 pass here, and 3 is a valid entry, though AC4R refuses the same order.
    EXPECT_EQ(ovkiSwapChannels_8u_C4C3R(a, 0, b, -1, {1, 1}, high), ovkOk);
    EXPECT_EQ(ovkiSwapChannels_8u_C4C3R(a, 4, b, 3, {1, 1}, higher), ovkErrChannelOrder);
    EXPECT_EQ(ovkiSwapChannels_8u_C3C4R(a, 0, b, -1, {1, 1}, higher, 0), ovkOk);
    EXPECT_EQ(ovkiSwapChannels_8u_C3C4R(a, 3, b, 4, {1, 1}, negative, 0), ovkErrChannelOrder);
}

}  // namespace
