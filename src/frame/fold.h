// The loop of every operation that gathers an image into a few numbers, the sibling of mapImage.
//
//     Sum<C3, uint8_t> sum;
//     foldImage<C3>(sum, roi, src);
//
// A fold takes a row in groups of several vectors, so that a place in the group always holds the same channel: of three
// channels, groups of three vectors. take(k, x...) is handed vector k of a group from every image.
#pragma once

#include <algorithm>

#include "frame/image.h"
#include "simd/partial.h"

namespace ovk {

// Which place of a group every element goes to. A whole group fills its `vectors` vectors one after another. What is
// left at the end of a row is cut into pieces: as many of the first length as fit, then of the next, and the remainder.
// A piece begins with the vector that it names, the remainder with the first. Every order gives floats a result of its
// own; integers don't care.
struct Order {
    struct Piece {
        int length, vector;
    };
    int vectors = 3;
    Piece rest[5] = {};  // up to one of length 0, which stands for the remainder
};

// What a fold has besides take() and its order, where it needs no more. Some also have takePart(k, count, x...) for a
// vector of which only the first `count` elements are in the image; it is handed to take() with zeros in their place
// otherwise.
struct Fold {
    static constexpr Order order{};
    // Makes room for up to `groups` groups, at least one, and tells for how many.
    std::ptrdiff_t reserve(std::ptrdiff_t groups) { return groups; }
    void endRow() {}
};

// The work is done on a copy of the fold, which stays in registers. Its loop can be so short that it loses a third by
// where it lies in memory, so it begins on a cache line.
template <class F, class... T>
[[gnu::noinline, gnu::aligned(64)]] void foldGroups(F& result, std::ptrdiff_t groups, const T*... row) {
    F fold = result;
    for (; groups > 0; --groups) {
        for (int k = 0; k < F::order.vectors; ++k) fold.take(k, load(row + k * lanes<T>)...);
        ((row += F::order.vectors * lanes<T>), ...);
    }
    result = fold;
}

// Gathers one row of `len` elements, from one image or several of the same type.
template <class F, class T, class... More>
void foldRow(F& fold, std::ptrdiff_t len, const T* first, const More*... more) {
    constexpr int n = lanes<T>, group = F::order.vectors * n;
    std::ptrdiff_t i = 0;
    while (len - i >= group) {
        const std::ptrdiff_t groups = fold.reserve((len - i) / group);
        foldGroups(fold, groups, first + i, (more + i)...);
        i += groups * group;
    }
    if (i < len) fold.reserve(1);
    const Order::Piece* piece = F::order.rest;
    while (i < len) {
        while (piece->length > len - i) ++piece;
        const std::ptrdiff_t end = piece->length > 0 ? i + piece->length : len;
        for (int k = piece->vector; i < end; ++k) {
            const int count = std::min<std::ptrdiff_t>(n, end - i);
            if constexpr (requires { fold.takePart(k, count, load(first), load(more)...); })
                fold.takePart(k, count, loadPart(first, i, count), loadPart(more, i, count)...);
            else fold.take(k, loadPart(first, i, count), loadPart(more, i, count)...);
            i += count;
        }
    }
}

// Gathers a region of one image, or of several of the same type. Integer rows that touch each other run as one.
template <class Layout, class F, class T, class... More>
void foldImage(F& fold, OvkSize2D roi, const Image<T>& first, const Image<More>&... more) {
    std::ptrdiff_t len = std::ptrdiff_t{roi.width} * Layout::channels;
    if (std::is_integral_v<T> && first.isDense(len) && (more.isDense(len) && ...)) len *= roi.height, roi.height = 1;
    for (int y = 0; y < roi.height; ++y) {
        foldRow(fold, len, first.line(y), more.line(y)...);
        fold.endRow();
    }
}

}  // namespace ovk
