/*
 * Checks the minimum and maximum of each channel, from the functions that give one of them and
 * from those that give both. `check` wraps each function into the same shape and compares it with
 * a model that takes the comparison as a parameter, so one model serves both extremes. The integer
 * model is a plain search; the float model has to repeat the order in which slots are filled and
 * joined, since that decides what becomes of NaN.
 */
#include <cfloat>

#include "tests/kit/numbers.h"

namespace {

template <class T> using One = OvkResult (*)(const T*, int, OvkSize2D, T*);
template <class T> using Both = OvkResult (*)(const T*, int, OvkSize2D, T*, T*);

// The functions of one layout, kept together because their results must agree.
template <class T> struct Member {
    Layout layout;
    One<T> min, max;
    Both<T> both;
};
// Builds the list for one pixel type by pasting its name into the function names, with one entry
// for each layout.
#define MEMBERS(type)                                                                      \
    {                                                                                      \
        {C1, ovkiMin_##type##_C1R, ovkiMax_##type##_C1R, ovkiMinMax_##type##_C1R},         \
            {C3, ovkiMin_##type##_C3R, ovkiMax_##type##_C3R, ovkiMinMax_##type##_C3R},     \
            {C4, ovkiMin_##type##_C4R, ovkiMax_##type##_C4R, ovkiMinMax_##type##_C4R},     \
            {AC4, ovkiMin_##type##_AC4R, ovkiMax_##type##_AC4R, ovkiMinMax_##type##_AC4R}, \
    }

// model(keepsFirst, ...) gives the minimum for std::less and the maximum for std::greater.
template <class T, class Model, class Prepare>
void check(std::initializer_list<Member<T>> members, Model model, Prepare prepare) {
    for (const Member<T>& member : members) {
        SCOPED_TRACE("channels " + std::to_string(member.layout.channels));
        // Changes the picture just before the call, so that the function reads the prepared
        // pixels.
        const auto one = [&](auto f) {
            return [=](auto& src, OvkSize2D roi, T* result) {
                prepare(src);
                return f(src, src.step, roi, result);
            };
        };
        // Keeps one of the two results and drops the other into `other`, which has room for four
        // channels. The same model then applies as for the functions with one result.
        const auto lowestOfBoth = [&](const T* src, int step, OvkSize2D roi, T* result) {
            T other[4];
            return member.both(src, step, roi, result, other);
        };
        const auto highestOfBoth = [&](const T* src, int step, OvkSize2D roi, T* result) {
            T other[4];
            return member.both(src, step, roi, other, result);
        };
        const auto lowest = [&](Channel c, auto& src) { return model(member.layout, c, src, std::less<T>()); };
        const auto highest = [&](Channel c, auto& src) { return model(member.layout, c, src, std::greater<T>()); };
        checkNumbers<T, T>(member.layout, one(member.min), lowest);
        checkNumbers<T, T>(member.layout, one(lowestOfBoth), lowest);
        checkNumbers<T, T>(member.layout, one(member.max), highest);
        checkNumbers<T, T>(member.layout, one(highestOfBoth), highest);
    }
}

template <class T> void checkIntegers(std::initializer_list<Member<T>> members) {
    const auto model = [](Layout layout, Channel channel, const Picture<T>& src, auto better) {
        // Starting from an element of the channel itself needs no limit value for the type.
        T best = src.at(channel.index, 0);
        forChannel(
            layout, channel, [&](T x) { best = better(x, best) ? x : best; }, src);
        return best;
    };
    // Extreme values are left out, so that the result is not always the same.
    const auto inner = [](const Picture<T>& src) {
        // Bytes end up between 20 and 209, and signed 16-bit values between -24576 and 24573.
        for (int y = 0; y < src.height; ++y)
            for (int x = 0; x < src.width; ++x) src.at(x, y) = src.at(x, y) / 4 * 3 + std::is_unsigned_v<T> * 20;
    };
    check<T>(members, model, inner);
}

TEST(MinMax, Integers) {
    checkIntegers<uint8_t>(MEMBERS(8u));
    checkIntegers<uint16_t>(MEMBERS(16u));
    checkIntegers<int16_t>(MEMBERS(16s));
}

// The order in which floats meet decides which NaN, infinity and zero comes out: elements go to several slots, the
// later one stays where neither is better, and a vector that a row doesn't fill has the farthest value in the rest of
// its slots.
template <class Better> float floatModel(Layout layout, Channel channel, const Picture<float>& src, Better better) {
    // The start is the largest finite float for a minimum, not infinity, so a picture of +infinity
    // alone has the minimum FLT_MAX.
    const float farthest = better(0.f, 1.f) ? FLT_MAX : -FLT_MAX;
    const auto join = [&](float a, float b) { return better(a, b) ? a : b; };
    const int c = channel.index;
    float slot[12];
    std::fill_n(slot, 12, farthest);
    const auto take = [&](int k, float x) { slot[k] = join(slot[k], x); };
    for (int y = 0; y < src.height; ++y) {
        const int width = src.width / layout.channels;
        if (layout.channels == 1) {
            int x = 0;
            for (; x + 8 <= width; x += 8)
                for (int k = 0; k < 8; ++k) take(k, src.at(x + k, y));
            // What is left after groups of eight goes in pieces of 4, 2 and 1, each starting at
            // slot 0. Three elements make a 2 and a 1. The farthest value in an unfilled slot also
            // replaces a NaN there, as `join` keeps its second argument.
            for (int piece : {4, 2, 1})
                if (width - x >= piece)
                    for (int k = 0; k < 4; ++k) take(k, k < piece ? src.at(x++, y) : farthest);
        } else if (layout.channels == 3) {
            for (int x = 0; x < width; ++x) take(x % 4, src.at(x * 3 + c, y));
            // Three channels fill vectors of four floats without gaps. One pixel over leaves one
            // free place, where channel 0 of the next pixel would be; two leave places for
            // channels 0 and 1, and three for all.
            if (width % 4 > c) take(width % 4, farthest);
        } else {
            for (int x = 0; x < width; ++x) take(x % 2, src.at(x * 4 + c, y));
        }
    }
    if (layout.channels == 1) {
        for (int k = 0; k < 4; ++k) slot[k] = join(slot[k], slot[k + 4]);
        return join(join(slot[1], slot[3]), join(slot[0], slot[2]));
    }
    // Pixel p of channel c lies at place (3p + c) % 4 of its vector. The slots c + 1, c + 3, c + 2
    // and c are thus places 3, 1, 2 and 0 for each channel, and are joined in that order.
    if (layout.channels == 3) return join(join(slot[(c + 1) % 4], slot[(c + 3) % 4]), join(slot[(c + 2) % 4], slot[c]));
    return join(slot[0], slot[1]);
}

TEST(MinMax, Floats) {
    const auto model = [](const auto&... x) { return floatModel(x...); };
    check<float>(MEMBERS(32f), model, [](auto&) {});
    for (int i = 0; i < 10; ++i) check<float>(MEMBERS(32f), model, makeStrange);
}

TEST(MinMax, SinglePixelsOfNaN) {
    const float nan[] = {NAN, NAN, NAN, NAN};
    float low[4], high[4];
    ASSERT_EQ(ovkiMinMax_32f_C1R(nan, 4, {1, 1}, low, high), ovkOk);
    // The single NaN sits in slot 0, where joining with the untouched slot 4 replaces it by
    // FLT_MAX.
    EXPECT_EQ(low[0], FLT_MAX);
    EXPECT_EQ(high[0], -FLT_MAX);
    ASSERT_EQ(ovkiMinMax_32f_C3R(nan, 12, {1, 1}, low, high), ovkOk);
    // In channel 0 the NaN is the second argument of the last two joins and stays. In the other
    // channels a farthest value comes after it.
    EXPECT_TRUE(std::isnan(low[0]) && std::isnan(high[0]));
    EXPECT_EQ(low[1], FLT_MAX);
    EXPECT_EQ(high[2], -FLT_MAX);
}

}  // namespace
