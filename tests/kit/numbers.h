// Checks functions that gather a picture into one number for each channel, against a model that is handed the pictures
// and the channel.
//
//     checkNumbers<double, uint8_t>(C3, call, [](Channel c, const Picture<uint8_t>& src) { ... });
#pragma once

#include "pixels.h"

// Calls call(source..., roi, R* result) for pictures of many shapes.
template <class R, class... S, class Call, class Model> void checkNumbers(Layout layout, Call call, Model model) {
    forManyShapes(layout, [&](int elements, OvkSize2D roi, Gaps gaps) {
        const auto check = [&](const Picture<S>&... source) {
            const int numbers = layout.colours();
            const Picture<R> result(numbers, 1);  // nothing is written beyond it
            ASSERT_EQ(call(source..., roi, (R*)result), ovkOk);
            for (int c = 0; c < numbers; ++c)
                ASSERT_PRED2(same<R>, result.at(c, 0), R(model(Channel{c}, source...)))
                    << "channel " << c << " of " << roi.width << " x " << roi.height;
        };
        check(Picture<S>(elements, roi.height, gaps.next())...);
    });
}

// Hands every element of a channel to `use`, in the order of the rows: from every picture one.
template <class Use, class First, class... Rest>
void forChannel(Layout layout, Channel channel, Use use, const Picture<First>& first, const Picture<Rest>&... rest) {
    for (int y = 0; y < first.height; ++y)
        for (int x = channel.index; x < first.width; x += layout.channels) use(first.at(x, y), rest.at(x, y)...);
}

// Puts NaN, infinities and zeros of both signs in the place of many floats.
inline void makeStrange(const Picture<float>& src) {
    const float values[] = {NAN, INFINITY, -INFINITY, 0.f, -0.f, 0.f, -0.f, NAN};
    for (int y = 0; y < src.height; ++y)
        for (int x = 0; x < src.width; ++x)
            if (const unsigned i = randomBits()() / 16 % 10; i < 8) src.at(x, y) = values[i];
}

// Makes floats of very different sizes, so that even sums in double precision tell the order of the additions.
inline void spreadOut(const Picture<float>& src) {
    for (int y = 0; y < src.height; ++y)
        for (int x = 0; x < src.width; ++x) src.at(x, y) = std::ldexp(src.at(x, y), randomBits()() / 16 % 40);
}
