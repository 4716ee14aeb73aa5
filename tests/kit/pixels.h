// Checks functions that compute every element of a picture from the elements at the same place: against a model, in the
// plainest arithmetic that is certainly right, on pictures of many shapes.
//
//     checkImages(ovkiAdd_8u_C3RSfs, C3, [](int a, int b) { return std::min(a + b, 255); }, 0);
#pragma once

#include <algorithm>
#include <cmath>

#include "picture.h"

struct Layout {
    int channels;
    bool keepsAlpha = false;
    int colours() const { return channels - keepsAlpha; }
};
constexpr Layout C1{1}, C3{3}, C4{4}, AC4{4, true};

// A macro for each of them: EACH_LAYOUT(CHECK, 8u, uint8_t) is CHECK(8u, uint8_t, C1) and so on.
#define EACH_LAYOUT(check, ...)                                                                                    \
    check(__VA_ARGS__ __VA_OPT__(, ) C1) check(__VA_ARGS__ __VA_OPT__(, ) C3) check(__VA_ARGS__ __VA_OPT__(, ) C4) \
        check(__VA_ARGS__ __VA_OPT__(, ) AC4)

// Equal to the last bit, or both NaN.
template <class T> bool same(T a, T b) {
    if constexpr (std::is_floating_point_v<T>)
        if (std::isnan(a) && std::isnan(b)) return true;
    return std::memcmp(&a, &b, sizeof a) == 0;
}
// A comparison for results that may differ by a few units in the last place.
template <class T> auto within(double relative) {
    return [=](T a, T b) { return same(a, b) || std::abs(double(a) - double(b)) <= relative * std::abs(double(b)); };
}

// x held within the range of an integer type. 64 bits of precision take every integer.
template <class T> T held(long double x) {
    return T(std::clamp<long double>(x, std::numeric_limits<T>::min(), std::numeric_limits<T>::max()));
}
// x * 2^-scaleFactor, rounded half to even and held within T: the rule of every integer result with a scale factor.
template <class T> T scaled(long double x, int scaleFactor) {
    return held<T>(std::nearbyint(std::ldexp(x, -std::clamp(scaleFactor, -100, 100))));
}

struct Channel {
    int index;
};

// Random constants, one for each channel but a kept alpha, ending at a page that can't be read. Functions of one
// channel take them by value, others as an array.
template <class T> class Constants {
public:
    explicit Constants(Layout layout) : values(layout.colours(), 1) {}
    T& operator[](Channel channel) const { return values.at(channel.index, 0); }
    operator T() const { return values.at(0, 0); }
    operator const T*() const { return values; }

private:
    Picture<T> values;
};

// The element that the model gives. It is handed the sources' elements and, where it takes more arguments, after them
// the destination's old element, the channel, or both in this order.
template <class D, class Model, class... S> D expectedElement(const Model& model, Channel channel, D old, S... s) {
    if constexpr (std::is_invocable_v<Model, S..., D, Channel>) return D(model(s..., old, channel));
    else if constexpr (std::is_invocable_v<Model, S..., Channel>) return D(model(s..., channel));
    else if constexpr (std::is_invocable_v<Model, S..., D>) return D(model(s..., old));
    else return D(model(s...));
}

// Whether `result`, which held `old` before the call, is now what the model gives.
template <class D, class... S, class Model, class Equal>
void compare(Layout layout, const Picture<D>& result, const Picture<D>& old, Model model, Equal equal,
             const Picture<S>&... source) {
    for (int y = 0; y < result.height; ++y)
        for (int x = 0; x < result.width; ++x) {
            const int channel = x % layout.channels;
            const D before = old.at(x, y);
            const D wanted = layout.keepsAlpha && channel == 3
                                 ? before
                                 : expectedElement<D>(model, Channel{channel}, before, S(source.at(x, y))...);
            ASSERT_TRUE(equal(result.at(x, y), wanted))
                << "element " << x << ", " << y << " of " << result.width << " x " << result.height << ": "
                << +result.at(x, y) << " where the model gives " << +wanted;
        }
}

// One call, with the destination apart from the sources and then, where the types allow it, in the place of the first.
template <class D, class Call, class Model, class Equal, class First, class... Rest>
void checkCall(Layout layout, OvkSize2D roi, int padding, Call call, Model model, Equal equal,
               const Picture<First>& first, const Picture<Rest>&... rest) {
    const int width = first.width;
    Picture<D> result(width, roi.height, padding), old(width, roi.height);
    old.copyFrom(result);
    ASSERT_EQ(call(first, rest..., result, roi), ovkOk);
    compare(layout, result, old, model, equal, first, rest...);
    if constexpr (std::is_same_v<D, First>) {
        SCOPED_TRACE("in place");
        result.copyFrom(first);
        ASSERT_EQ(call(result, rest..., result, roi), ovkOk);
        compare(layout, result, first, model, equal, first, rest...);
    }
}

// The gaps between the rows of the images of one call, in elements: some images have them, others don't.
class Gaps {
public:
    explicit Gaps(unsigned images) : images(images) {}
    // Of one image after another.
    int next() {
        const int gap = images % 2 * 5;
        images /= 2;
        return gap;
    }
    // Of all images alike, where a test has no need to tell them apart.
    operator int() const { return images != 0 ? 5 : 0; }

private:
    unsigned images;  // a bit for each that has gaps
};

// Calls check(elements in a row, roi, gaps) for many widths, each time with rows that touch one another and with gaps
// between those of some images.
template <class Check> void forManyShapes(Layout layout, Check check) {
    unsigned images = 0;
    for (int width : {1, 2, 3, 5, 8, 15, 16, 17, 31, 33, 48, 49, 65, 150}) {
        images = images % 7 + 1;
        for (const Gaps gaps : {Gaps(0), Gaps(images)}) {
            check(width * layout.channels, OvkSize2D{width, 3}, gaps);
            if (testing::Test::HasFatalFailure()) return;
        }
    }
}

// Checks call(source..., dst, roi), and call(dst, roi) that finds its source in the destination.
template <class D, class... S, class Call, class Model, class Equal>
void checkPixels(Layout layout, Call call, Model model, Equal equal) {
    forManyShapes(layout, [&](int elements, OvkSize2D roi, Gaps gaps) {
        checkCall<D>(layout, roi, gaps.next() * 2, call, model, equal,
                     Picture<S>(elements, roi.height, gaps.next())...);
    });
}
template <class D, class... S, class Call, class Model> void checkPixels(Layout layout, Call call, Model model) {
    checkPixels<D, S...>(layout, call, model, same<D>);
}

template <class T, class Call, class Model> void checkInPlace(Layout layout, Call call, Model model) {
    forManyShapes(layout, [&](int elements, OvkSize2D roi, int padding) {
        const Picture<T> image(elements, roi.height, padding), before(elements, roi.height);
        before.copyFrom(image);
        ASSERT_EQ(call(image, roi), ovkOk);
        compare(layout, image, before, model, same<T>, before);
    });
}

// The shapes that functions have: two images or one, one with a constant, and the last two in place. What follows the
// region is passed on.
template <class A, class B, class D, class Model, class... More>
void checkImages(OvkResult (*f)(const A*, int, const B*, int, D*, int, OvkSize2D, More...), Layout layout, Model model,
                 std::type_identity_t<More>... more) {
    const auto call = [&](auto& a, auto& b, auto& dst, OvkSize2D roi) {
        return f(a, a.step, b, b.step, dst, dst.step, roi, more...);
    };
    checkPixels<D, A, B>(layout, call, model);
}
template <class S, class D, class Model, class... More>
void checkImages(OvkResult (*f)(const S*, int, D*, int, OvkSize2D, More...), Layout layout, Model model,
                 std::type_identity_t<More>... more) {
    const auto call = [&](auto& src, auto& dst, OvkSize2D roi) {
        return f(src, src.step, dst, dst.step, roi, more...);
    };
    checkPixels<D, S>(layout, call, model);
}
template <class S, class C, class D, class Model, class... More>
void checkImages(OvkResult (*f)(const S*, int, C, D*, int, OvkSize2D, More...), Layout layout, Model model,
                 std::type_identity_t<C> constant, std::type_identity_t<More>... more) {
    const auto call = [&](auto& src, auto& dst, OvkSize2D roi) {
        return f(src, src.step, constant, dst, dst.step, roi, more...);
    };
    checkPixels<D, S>(layout, call, model);
}
template <class T, class Model, class... More>
void checkImages(OvkResult (*f)(T*, int, OvkSize2D, More...), Layout layout, Model model,
                 std::type_identity_t<More>... more) {
    checkInPlace<T>(
        layout, [&](auto& image, OvkSize2D roi) { return f(image, image.step, roi, more...); }, model);
}
template <class C, class T, class Model, class... More>
void checkImages(OvkResult (*f)(C, T*, int, OvkSize2D, More...), Layout layout, Model model,
                 std::type_identity_t<C> constant, std::type_identity_t<More>... more) {
    checkInPlace<T>(
        layout, [&](auto& image, OvkSize2D roi) { return f(constant, image, image.step, roi, more...); }, model);
}
