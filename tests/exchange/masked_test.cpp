/*
 * Checks copying and setting under a mask, where a pixel is written only if its mask byte is not
 * 0. Both overloads of check build the pictures and wrap the function in a call of one common
 * form. checkSelected then makes the mask, saves the destination, runs the call and compares every
 * element with either the new value or the saved one.
 */
#include "tests/kit/pixels.h"

namespace {

// Any bytes, with none that selects before and behind some place of a row.
void selectSomewhere(const Picture<uint8_t>& mask) {
    for (int y = 0; y < mask.height; ++y) {
        // Either place may equal the width. With width 10 and places 7 and 3, only columns 3 to 6
        // can be selected; equal places leave the row without any. Row 0 is exempt and only gets
        // scattered zeros.
        const int a = randomBits()() % (mask.width + 1), b = randomBits()() % (mask.width + 1);
        for (int x = 0; x < mask.width; ++x)
            if (y > 0 && (x < std::min(a, b) || x >= std::max(a, b))) mask.at(x, y) = 0;
            else if (randomBits()() % 4 == 0) mask.at(x, y) = 0;
    }
}

// Calls call(dst, roi, mask) and checks that the selected pixels become source(x, y), element by element.
template <class T, class Call, class Source>
void checkSelected(Layout layout, const Picture<T>& dst, OvkSize2D roi, int padding, Call call, Source source) {
    // The mask has one byte for each pixel, while dst counts elements; hence the division by the
    // channel count below.
    const Picture<uint8_t> mask(roi.width, roi.height, padding);
    selectSomewhere(mask);
    const Picture<T> old(dst.width, dst.height);
    old.copyFrom(dst);
    // The mask must be final and old filled by now, since both decide what is expected afterwards.
    ASSERT_EQ(call(dst, roi, mask), ovkOk);
    for (int y = 0; y < dst.height; ++y)
        for (int x = 0; x < dst.width; ++x) {
            const bool written =
                mask.at(x / layout.channels, y) != 0 && !(layout.keepsAlpha && x % layout.channels == 3);
            ASSERT_TRUE(same(dst.at(x, y), written ? source(x, y) : old.at(x, y)))
                << "element " << x << ", " << y << " of " << dst.width;
        }
}

template <class T> using Copy = OvkResult (*)(const T*, int, T*, int, OvkSize2D, const uint8_t*, int);
// The two overloads are told apart by the function's signature alone, as a copy takes a source and
// its step where a set takes a value.
template <class T> void check(Layout layout, Copy<T> f) {
    forManyShapes(layout, [&](int elements, OvkSize2D roi, Gaps gaps) {
        const Picture<T> src(elements, roi.height, gaps.next()), dst(elements, roi.height, 2 * gaps.next());
        const auto call = [&](auto& dst, OvkSize2D roi, auto& mask) {
            return f(src, src.step, dst, dst.step, roi, mask, mask.step);
        };
        checkSelected(layout, dst, roi, gaps.next(), call, [&](int x, int y) { return src.at(x, y); });
    });
}

template <class C, class T> using Set = OvkResult (*)(C, T*, int, OvkSize2D, const uint8_t*, int);
template <class C, class T> void check(Layout layout, Set<C, T> f) {
    const T value[4] = {T(1), T(-2.5), T(100), T(77)};
    C argument;
    // C is a pointer for functions that take one value per channel and T itself for those that
    // take a single one.
    if constexpr (std::is_pointer_v<C>) argument = value;
    else argument = value[0];
    forManyShapes(layout, [&](int elements, OvkSize2D roi, Gaps gaps) {
        const Picture<T> dst(elements, roi.height, 2 * gaps.next());
        const auto call = [&](auto& dst, OvkSize2D roi, auto& mask) {
            return f(argument, dst, dst.step, roi, mask, mask.step);
        };
        // The row plays no part: element 5 of a C3 picture is channel 2 and expects value[2].
        checkSelected(layout, dst, roi, gaps.next(), call, [&](int x, int) { return value[x % layout.channels]; });
    });
}

#define CHECK(type)                      \
    check(C1, ovkiCopy_##type##_C1MR);   \
    check(C3, ovkiCopy_##type##_C3MR);   \
    check(C4, ovkiCopy_##type##_C4MR);   \
    check(AC4, ovkiCopy_##type##_AC4MR); \
    check(C1, ovkiSet_##type##_C1MR);    \
    check(C3, ovkiSet_##type##_C3MR);    \
    check(C4, ovkiSet_##type##_C4MR);    \
    check(AC4, ovkiSet_##type##_AC4MR)

TEST(Masked, Images) {
    CHECK(8u);
    CHECK(16u);
    CHECK(16s);
    CHECK(32s);
    CHECK(32f);
}

}  // namespace
