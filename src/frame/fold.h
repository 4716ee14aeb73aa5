// The loop of every operation that gathers an image into a few numbers, the sibling of mapImage.
//
//     Extremes<uint8_t, 3, Lowest, Highest> found;
//     foldImage<C3>(found, roi, src);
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
    void endRow() {}
};

template <class F, class... V> FLATTENED inline void takePart(F& fold, int k, int count, V... x) {
    if constexpr (requires { fold.takePart(k, count, x...); }) fold.takePart(k, count, x...);
    else fold.take(k, x...);
}

// Hands `count` elements to the vectors of a group from k on.
template <int k, int count, class F, class T, class... More>
FLATTENED inline void takeElements(F& fold, const T* first, const More*... more) {
    constexpr int n = lanes<T>;
    if constexpr (count >= n) {
        fold.take(k, load(first), load(more)...);
        takeElements<k + 1, count - n>(fold, first + n, (more + n)...);
    } else if constexpr (count > 0) {
        constexpr int bytes = count * sizeof(T);
        takePart(fold, k, count, (Vec<T>)loadFirst<bytes>(first), (Vec<More>)loadFirst<bytes>(more)...);
    }
}

// The last elements of a row of `len`, fewer than a group, where `count` is known only at run time.
template <int k, class F, class T, class... More>
FLATTENED inline void takeRemainder(F& fold, std::ptrdiff_t len, int count, const T* first, const More*... more) {
    constexpr int n = lanes<T>;
    if (count >= n) {
        fold.take(k, load(first), load(more)...);
        if constexpr (k + 1 < F::order.vectors) takeRemainder<k + 1>(fold, len, count - n, first + n, (more + n)...);
    } else if (count > 0) {
        const auto loadPart = [&](const T* p) {
            return k > 0 || len >= n ? shuffleBytes(load(p + count - n), lastToStart<T>(count)) : loadStart(p, count);
        };
        takePart(fold, k, count, loadPart(first), loadPart(more)...);
    }
}

// The last `count` elements of a row, cut into pieces from number `piece` of the order on.
template <int piece, class F, class... T>
FLATTENED inline void takeRest(F& fold, std::ptrdiff_t len, int count, const T*... row) {
    constexpr Order::Piece next = F::order.rest[piece];
    if constexpr (next.length == 0) {
        takeRemainder<0>(fold, len, count, row...);
    } else {
        for (; count >= next.length; count -= next.length) {
            takeElements<next.vector, next.length>(fold, row...);
            ((row += next.length), ...);
        }
        takeRest<piece + 1>(fold, len, count, row...);
    }
}

// Gathers one row of `len` elements, from one image or several of the same type.
template <class F, class T, class... More>
FLATTENED inline void foldRow(F& fold, std::ptrdiff_t len, const T* first, const More*... more) {
    constexpr int group = F::order.vectors * lanes<T>;
    std::ptrdiff_t i = 0;
// Unrolled, or the time of so short a loop would hang on where it lies in memory. Clang would run out of registers.
#ifndef __clang__
#pragma GCC unroll 2
#endif
    for (; i <= len - group; i += group) takeElements<0, group>(fold, first + i, (more + i)...);
    takeRest<0>(fold, len, len - i, first + i, (more + i)...);
}

// The same for several rows, on a copy of the fold that stays in registers.
template <class F, class... T>
[[gnu::noinline, gnu::flatten]] void foldRows(F& result, std::ptrdiff_t len, int height, Image<T>... image) {
    F fold = result;
    for (; height > 0; --height) {
        foldRow(fold, len, image.data...);
        fold.endRow();
        ((image = image.from(0, 1)), ...);
    }
    result = fold;
}

// Gathers a region of one image, or of several of the same type. Integer rows that touch each other run as one.
template <class Layout, class F, class T, class... More>
void foldImage(F& fold, OvkSize2D roi, const Image<T>& first, const Image<More>&... more) {
    std::ptrdiff_t len = std::ptrdiff_t{roi.width} * Layout::channels;
    if (std::is_integral_v<T> && first.isDense(len) && (more.isDense(len) && ...)) len *= roi.height, roi.height = 1;
    foldRows(fold, len, roi.height, first, more...);
}

}  // namespace ovk
