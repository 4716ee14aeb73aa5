// The order of elements within a block, and what it is for most of all: pixels taken apart into channels and put
// together again. A block of pixels holds their channels side by side, as they lie in memory; a block of channels holds
// the first channel of all the pixels, then the second, and so on. So part(splitChannels<3>(pixels), 1) is the second
// channel, where a vector holds as many elements as there are pixels.
#pragma once

#include <array>

#include "simd/convert.h"

namespace ovk {

namespace detail {

using ByteOrder = std::array<int8_t, 16>;

// For every byte of the result's vector `to`, the byte of the block's vector `from` that goes there, or -1.
template <class T, auto source> constexpr ByteOrder bytesTaken(int to, int from) {
    ByteOrder order{};
    for (int i = 0; i < 16; ++i) {
        const int element = source(to * lanes<T> + i / (int)sizeof(T));
        const bool here = element >= 0 && element / lanes<T> == from;
        order[i] = here ? element % lanes<T> * sizeof(T) + i % sizeof(T) : -1;
    }
    return order;
}
constexpr ByteOrder none = bytesTaken<uint8_t, [](int) { return -1; }>(0, 0);
constexpr ByteOrder unchanged = bytesTaken<uint8_t, [](int i) { return i; }>(0, 0);

template <class T, auto source, int to, int from> inline void take(Vec<T>& out, Vec<T> v) {
    constexpr ByteOrder order = bytesTaken<T, source>(to, from);
    if constexpr (order == unchanged) out = v;
    else if constexpr (order != none) out = (Vec<T>)(bits(out) | bits(shuffleBytes(v, bits(load(order.data())))));
}

// Four vectors into four that hold by turns one element of type E of each.
template <class E, class B> inline B interleave4(const B& b) {
    const auto v = [&](int i) { return (Vec<E>)part(b, i); };
    const Vec<E> evenLow = interleaveLow(v(0), v(2)), evenHigh = interleaveHigh(v(0), v(2));
    const Vec<E> oddLow = interleaveLow(v(1), v(3)), oddHigh = interleaveHigh(v(1), v(3));
    using V = std::remove_cvref_t<decltype(part(b, 0))>;
    return {(V)interleaveLow(evenLow, oddLow), (V)interleaveHigh(evenLow, oddLow), (V)interleaveLow(evenHigh, oddHigh),
            (V)interleaveHigh(evenHigh, oddHigh)};
}

}  // namespace detail

// n elements from anywhere in a block: element i of the result is element source(i) of the block, or 0 where source(i)
// is negative.
template <int n, auto source, class B> inline auto reorder(const B& block) {
    using T = typename BlockOf<B>::Element;
    Block<T, n> out{};
    const auto fill = [&]<int to, int... from>(std::integer_sequence<int, from...>) {
        (detail::take<T, source, to, from>(part(out, to), part(block, from)), ...);
    };
    [&]<int... to>(std::integer_sequence<int, to...>) {
        (fill.template operator()<to>(std::make_integer_sequence<int, BlockOf<B>::count / lanes<T>>()), ...);
    }
    (std::make_integer_sequence<int, n / lanes<T>>());
    return out;
}

// Pixels into channels.
template <int channels, class B> inline B splitChannels(const B& pixels) {
    using T = typename BlockOf<B>::Element;
    constexpr int count = BlockOf<B>::count, n = count / channels;
    if constexpr (channels == 4 && n == lanes<T> && sizeof(T) <= 4) {
        // Within each vector, the elements of a channel come together in 4 bytes.
        constexpr int k = 4 / sizeof(T);
        return detail::interleave4<uint32_t>(
            reorder<count, [](int i) { return i / n * n + i % k * 4 + i % n / k; }>(pixels));
    } else if constexpr (channels == 2 && n % lanes<T> == 0 && sizeof(T) >= 4) {
        B out;
        for (int i = 0; i < n / lanes<T>; ++i) {
            const Vec<T> a = part(pixels, 2 * i), b = part(pixels, 2 * i + 1);
            part(out, i) = everySecond<0>(a, b), part(out, i + n / lanes<T>) = everySecond<1>(a, b);
        }
        return out;
    } else {
        return reorder<count, [](int i) { return i % n * channels + i / n; }>(pixels);
    }
}

// Channels into pixels.
template <int channels, class B> inline B joinChannels(const B& parted) {
    using T = typename BlockOf<B>::Element;
    constexpr int count = BlockOf<B>::count, n = count / channels;
    if constexpr (channels == 4 && n == lanes<T>) {
        return detail::interleave4<T>(parted);
    } else if constexpr (channels == 2 && n % lanes<T> == 0) {
        B out;
        for (int i = 0; i < n / lanes<T>; ++i) {
            const Vec<T> first = part(parted, i), second = part(parted, i + n / lanes<T>);
            part(out, 2 * i) = interleaveLow(first, second), part(out, 2 * i + 1) = interleaveHigh(first, second);
        }
        return out;
    } else {
        return reorder<count, [](int i) { return i % channels * n + i / channels; }>(parted);
    }
}

// Pixels of one channel into pixels of several equal ones.
template <int channels, class B> inline auto repeatChannel(const B& pixels) {
    return reorder<BlockOf<B>::count * channels, [](int i) { return i / channels; }>(pixels);
}

// Pixels of three channels into pixels of four, the fourth 0; and back, without the fourth.
template <class B> inline auto addAlpha(const B& pixels) {
    return reorder<BlockOf<B>::count / 3 * 4, [](int i) { return i % 4 == 3 ? -1 : i / 4 * 3 + i % 4; }>(pixels);
}
template <class B> inline auto dropAlpha(const B& pixels) {
    return reorder<BlockOf<B>::count / 4 * 3, [](int i) { return i / 3 * 4 + i % 3; }>(pixels);
}

}  // namespace ovk
