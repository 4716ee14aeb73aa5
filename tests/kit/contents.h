// What whole pictures hold: putting values in, and comparing two.
//
//     fill(src, 7);
//     fill(src, [](int x, int y) { return x + y; });
//     changeEach(src, [](float old) { return randomBelow(9) ? old : NAN; });
//     EXPECT_TRUE(areSame(dst, wanted));
#pragma once

#include "pixels.h"

inline int randomBelow(int n) { return int(randomBits()() / 16 % n); }
inline double randomBetween(double low, double high) {
    return std::uniform_real_distribution<double>(low, high)(randomBits());
}

// `value` is a number, or a function of an element's column and row.
template <class T, class Value> void fill(const Picture<T>& picture, const Value& value) {
    for (int y = 0; y < picture.height; ++y)
        for (int x = 0; x < picture.width; ++x) {
            if constexpr (std::is_arithmetic_v<Value>) picture.at(x, y) = T(value);
            else picture.at(x, y) = T(value(x, y));
        }
}

template <class T> void changeEach(const Picture<T>& picture, const auto& change) {
    fill(picture, [&](int x, int y) { return change(picture.at(x, y)); });
}

// To the last bit, everywhere in two pictures of one size.
template <class T> testing::AssertionResult areSame(const Picture<T>& result, const Picture<T>& wanted) {
    for (int y = 0; y < result.height; ++y)
        for (int x = 0; x < result.width; ++x)
            if (!same(result.at(x, y), wanted.at(x, y)))
                return testing::AssertionFailure() << "element " << x << ", " << y << ": " << +result.at(x, y)
                                                   << " where " << +wanted.at(x, y) << " is wanted";
    return testing::AssertionSuccess();
}
