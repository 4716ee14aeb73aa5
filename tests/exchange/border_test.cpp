/*
 * Puts borders around images and compares every element of the result, border and image alike,
 * with a value computed from its coordinates. check() runs through the shapes and paddings;
 * checkConstant() and checkRepeated() give it a call to make and a rule for the wanted values.
 * Repeated borders differ only in the index function, nearest() or wrapped(), and are tested with
 * the image apart, already in place, and passed as both source and destination.
 */
#include "tests/kit/pixels.h"

namespace {

struct Shape {
    OvkSize2D size;
    int left, top, right, bottom;
    // The size of the destination, border included.
    OvkSize2D around() const { return {left + size.width + right, top + size.height + bottom}; }
};
// Several borders are wider than the image, so that a wrapped one has to repeat it more than once.
// One shape has no border at all.
const Shape shapes[] = {{{1, 1}, 2, 1, 3, 2},      {{5, 3}, 0, 0, 0, 0},    {{5, 3}, 1, 1, 1, 1},
                        {{4, 2}, 0, 0, 9, 5},      {{4, 2}, 9, 5, 0, 0},    {{7, 2}, 20, 5, 17, 6},
                        {{33, 4}, 4, 4, 4, 4},     {{100, 2}, 3, 0, 50, 1}, {{1, 5}, 70, 1, 1, 0},
                        {{16, 16}, 16, 16, 16, 16}};

// Fills the border of every shape by fill(src, dst, shape), with the image apart or already in its place, and compares
// with expected(src, x, y, channel) for pixel x, y of the image, which may lie outside it.
template <class T, class Fill, class Expected> void check(Layout layout, bool inPlace, Fill fill, Expected expected) {
    for (const Shape& shape : shapes)
        for (int padding : {0, 5}) {
            const int n = layout.channels;
            const Picture<T> src(shape.size.width * n, shape.size.height, padding);
            const Picture<T> dst(shape.around().width * n, shape.around().height, padding);
            // The image goes where the border will leave room for it, so an in-place call finds it
            // at column left and row top of dst.
            if (inPlace)
                for (int y = 0; y < src.height; ++y)
                    for (int x = 0; x < src.width; ++x) dst.at(shape.left * n + x, shape.top + y) = src.at(x, y);
            const Picture<T> old(dst.width, dst.height);
            // The copy is taken after the image is in place, because the alpha that must survive
            // is the one found right before the call.
            old.copyFrom(dst);
            ASSERT_EQ(fill(src, dst, shape), ovkOk);
            for (int y = 0; y < dst.height; ++y)
                for (int x = 0; x < dst.width; ++x) {
                    // Alpha keeps its old value within the image as well as in the border, even
                    // when the image is copied from elsewhere.
                    const T wanted = layout.keepsAlpha && x % n == 3
                                         ? old.at(x, y)
                                         : expected(src, x / n - shape.left, y - shape.top, x % n);
                    ASSERT_TRUE(same(dst.at(x, y), wanted))
                        << x << ", " << y << " around " << src.width / n << " x " << src.height;
                }
        }
}

template <class T>
void checkConstant(Layout layout, OvkResult (*f)(const T*, int, OvkSize2D, T*, int, OvkSize2D, int, int, const T*)) {
    // The conversion to T wraps for small types, but the four values stay distinct: 255, 20, 44
    // and 160 for uint8_t. A channel mixed up with another one is therefore noticed.
    const T value[] = {T(-1), T(20), T(300), T(4000)};
    const auto fill = [&](auto& src, auto& dst, const Shape& s) {
        // The functions take the top before the left, the other way round from the fields of
        // Shape.
        return f(src, src.step, s.size, dst, dst.step, s.around(), s.top, s.left, value);
    };
    check<T>(layout, false, fill, [&](auto& src, int x, int y, int channel) {
        const int n = layout.channels;
        const bool inside = x >= 0 && x < src.width / n && y >= 0 && y < src.height;
        return inside ? src.at(x * n + channel, y) : value[channel];
    });
}

// A border that shows pixels of the image: index(i, count) tells which one stands at place i of a row or column of so
// many. The image may be apart, in its place, or be given as both.
template <class T> using Copy = OvkResult (*)(const T*, int, OvkSize2D, T*, int, OvkSize2D, int, int);
// One step serves both image and border here, as they share their memory.
template <class T> using InPlace = OvkResult (*)(T*, int, OvkSize2D, OvkSize2D, int, int);
template <class T> void checkRepeated(Layout layout, Copy<T> copy, InPlace<T> inPlace, int (*index)(int, int)) {
    const auto expected = [&](auto& src, int x, int y, int channel) {
        const int n = layout.channels;
        // The index is applied to rows and columns separately, which also settles the corners.
        return src.at(index(x, src.width / n) * n + channel, index(y, src.height));
    };
    const auto apart = [&](auto& src, auto& dst, const Shape& s) {
        return copy(src, src.step, s.size, dst, dst.step, s.around(), s.top, s.left);
    };
    const auto there = [&](auto&, auto& dst, const Shape& s) {
        // The pointer is that of the image's first pixel, not of the corner of dst. The function
        // writes before it, so the rows above and the pixels to the left must belong to the same
        // picture.
        return inPlace(&dst.at(s.left * layout.channels, s.top), dst.step, s.size, s.around(), s.top, s.left);
    };
    const auto both = [&](auto&, auto& dst, const Shape& s) {
        T* image = &dst.at(s.left * layout.channels, s.top);
        // With equal pointers the destination also means the image's first pixel, whereas a copy
        // from elsewhere is given the corner of the whole area.
        return copy(image, dst.step, s.size, image, dst.step, s.around(), s.top, s.left);
    };
    check<T>(layout, false, apart, expected);
    check<T>(layout, true, there, expected);
    check<T>(layout, true, both, expected);
}

int nearest(int i, int count) { return std::clamp(i, 0, count - 1); }
// The remainder of a negative number is negative in C++, hence the second step: for -20 and a
// count of 7 it is -6, then 1.
int wrapped(int i, int count) { return (i % count + count) % count; }

// One-channel functions take the border value itself, the others a pointer to it. This gives the
// former the signature that checkConstant() expects; f is a template argument, so the result is
// still a plain function pointer.
template <class T, OvkResult (*f)(const T*, int, OvkSize2D, T*, int, OvkSize2D, int, int, T)>
OvkResult byPointer(const T* src, int srcStep, OvkSize2D size, T* dst, int dstStep, OvkSize2D around, int top, int left,
                    const T* value) {
    return f(src, srcStep, size, dst, dstStep, around, top, left, *value);
}

TEST(Border, Constant) {
#define CONSTANT(type, T)                                              \
    checkConstant(C1, byPointer<T, ovkiCopyConstBorder_##type##_C1R>); \
    checkConstant(C3, ovkiCopyConstBorder_##type##_C3R);               \
    checkConstant(C4, ovkiCopyConstBorder_##type##_C4R);               \
    checkConstant(AC4, ovkiCopyConstBorder_##type##_AC4R)
    CONSTANT(8u, uint8_t);
    CONSTANT(16u, uint16_t);
    CONSTANT(16s, int16_t);
    CONSTANT(32s, int32_t);
    CONSTANT(32f, float);
}

TEST(Border, Replicated) {
#define REPLICATED(type, layout)                                                                                       \
    checkRepeated(layout, ovkiCopyReplicateBorder_##type##_##layout##R, ovkiCopyReplicateBorder_##type##_##layout##IR, \
                  nearest)
#define REPLICATED_LAYOUTS(type) REPLICATED(type, C1), REPLICATED(type, C3), REPLICATED(type, C4), REPLICATED(type, AC4)
    REPLICATED_LAYOUTS(8u);
    REPLICATED_LAYOUTS(16u);
    REPLICATED_LAYOUTS(16s);
    REPLICATED_LAYOUTS(32s);
    REPLICATED_LAYOUTS(32f);
}

TEST(Border, Wrapped) {
    checkRepeated(C1, ovkiCopyWrapBorder_32s_C1R, ovkiCopyWrapBorder_32s_C1IR, wrapped);
    checkRepeated(C1, ovkiCopyWrapBorder_32f_C1R, ovkiCopyWrapBorder_32f_C1IR, wrapped);
}

TEST(Border, OrderOfChecks) {
    uint8_t a[64] = {}, b[64] = {};
    int32_t c[16] = {};
    // The image has to fit with its border; sums of sizes may not wrap around.
    const struct {
        OvkSize2D size, around;
        // In the first case 2 columns and 4 of the image exceed 5, in the second it is the rows.
        // In the last, INT32_MAX + INT32_MAX would wrap to -2 in 32 bits and seem to fit.
        int top, left;
    } wrong[] = {{{4, 4}, {5, 5}, 1, 2},
                 {{4, 4}, {5, 5}, 2, 1},
                 {{4, 4}, {5, 5}, -1, 0},
                 {{4, 4}, {5, 5}, 0, -1},
                 {{4, 0}, {5, 5}, 0, 0},
                 {{4, 4}, {5, 0}, 0, 0},
                 {{INT32_MAX, 4}, {5, 5}, 0, INT32_MAX}};
    for (const auto& w : wrong) {
        // The null value isn't reported here, so sizes are checked before it. The call after this
        // loop has good sizes and steps and does report it.
        EXPECT_EQ(ovkiCopyConstBorder_8u_C3R(a, 1, w.size, b, 1, w.around, w.top, w.left, nullptr), ovkErrSize);
        EXPECT_EQ(ovkiCopyReplicateBorder_8u_C1R(a, 1, w.size, b, 1, w.around, w.top, w.left), ovkErrSize);
        EXPECT_EQ(ovkiCopyReplicateBorder_8u_C1IR(a, 1, w.size, w.around, w.top, w.left), ovkErrSize);
    }
    EXPECT_EQ(ovkiCopyConstBorder_8u_C3R(a, 3, {1, 1}, b, 3, {1, 1}, 0, 0, nullptr), ovkErrNullPointer);
    // Steps come before sizes: the empty image is wrong too, but ovkErrStep is the answer.
    EXPECT_EQ(ovkiCopyConstBorder_8u_C1R(a, 0, {0, 0}, b, 1, {1, 1}, 0, 0, 0), ovkErrStep);
    EXPECT_EQ(ovkiCopyReplicateBorder_8u_C1R(a, 1, {0, 0}, b, 0, {1, 1}, 0, 0), ovkErrStep);
    // An image that is source and destination has one step. The wrapped border looks at the other all the same.
    EXPECT_EQ(ovkiCopyReplicateBorder_8u_C1R(a, 0, {1, 1}, a, 1, {1, 1}, 0, 0), ovkOk);
    EXPECT_EQ(ovkiCopyWrapBorder_32s_C1R(c, 0, {1, 1}, c, 4, {1, 1}, 0, 0), ovkErrStep);
}

}  // namespace
