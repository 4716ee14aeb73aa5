// Vectors of which only a part is in memory, at the ends of rows and pixels. Nothing beyond that part is touched.
#pragma once

#include <algorithm>

#include "simd/number.h"
#include "simd/vec.h"

namespace ovk {

// The first n bytes: a power of two, or three times one. The others are 0.
template <int n> inline Vec<uint8_t> loadFirst(const void* p) {
    const uint8_t* const bytes = static_cast<const uint8_t*>(p);
    if constexpr (n % 3 == 0) {
        using Pieces = Vec<ElementOf<n / 3 * 2>>;
        return (Vec<uint8_t>)interleaveLow((Pieces)loadFirst<n / 3 * 2>(p),
                                           (Pieces)loadFirst<n / 3>(bytes + n / 3 * 2));
    } else if constexpr (n == 16) {
        return load(bytes);
    } else if constexpr (n == 8) {
        return (Vec<uint8_t>)_mm_cvtsi64_si128(loadAs<int64_t>(p));
    } else {
        return (Vec<uint8_t>)Vec<uint32_t>{loadAs<ElementOf<n>>(p)};
    }
}
template <int n, class V> inline void storeFirst(void* p, V v) { std::memcpy(p, &v, n); }

// The others take a count that is known only at run time, and differ in what they fill the vector up with.

// The first `count` elements of a vector, at least one; the others repeat the first.
template <class T> [[gnu::noinline]] Vec<T> loadSome(const T* p, int count) {
    if (count >= lanes<T>) return load(p);
    const auto piece = [&]<class Piece>(Piece, int offset) { return uint64_t{loadAs<Piece>((const char*)p + offset)}; };
    // Two pieces that overlap, so that no store and no loop is needed.
    const int bytes = count * sizeof(T);
    uint64_t low = 0, high = 0;
    if (bytes > 8) low = piece(uint64_t{}, 0), high = piece(uint64_t{}, bytes - 8) >> 8 * (16 - bytes);
    else if (bytes >= 4) low = piece(uint32_t{}, 0) | piece(uint32_t{}, bytes - 4) << 8 * (bytes - 4);
    else if (bytes >= 2) low = piece(uint16_t{}, 0) | piece(uint16_t{}, bytes - 2) << 8 * (bytes - 2);
    else low = piece(uint8_t{}, 0);
    constexpr Vec<int8_t> place = {0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15};
    const Vec<int8_t> order = place & ((place < all<int8_t>(bytes)) | all<int8_t>(sizeof(T) - 1));
    return (Vec<T>)shuffleBytes(_mm_set_epi64x(high, low), bits(order));
}

// For shuffleBytes: the last `count` elements of a vector moved to its start, and nothing (-1) behind them.
template <class T> inline __m128i lastToStart(int count) {
    static constexpr int8_t order[32] = {0,  1,  2,  3,  4,  5,  6,  7,  8,  9,  10, 11, 12, 13, 14, 15,
                                         -1, -1, -1, -1, -1, -1, -1, -1, -1, -1, -1, -1, -1, -1, -1, -1};
    return bits(load(order + 16 - count * sizeof(T)));
}

// Elements i to i + count of a row, a vector at most, followed by zeros; and such a vector with the elements of `rest`
// in place of the zeros.
template <class T> inline Vec<T> loadPart(const T* row, std::ptrdiff_t i, int count) {
    if (i + count >= lanes<T>) return shuffleBytes(load(row + i + count - lanes<T>), lastToStart<T>(count));
    Vec<T> part{};
    std::memcpy(&part, row + i, count * sizeof(T));
    return part;
}
template <class T> inline Vec<T> fillPart(Vec<T> part, int count, Vec<T> rest) {
    const __m128i behind = _mm_cmplt_epi8(lastToStart<T>(count), _mm_setzero_si128());
    return (Vec<T>)(bits(part) | (bits(rest) & behind));
}

// The vector from element x on of a row that has zeros around it.
template <class T> inline Vec<T> loadAround(const T* row, std::ptrdiff_t length, std::ptrdiff_t x) {
    if (x >= 0 && x <= length - lanes<T>) return load(row + x);
    const int present = int(std::min<std::ptrdiff_t>(length, lanes<T>));
    const std::ptrdiff_t start = std::clamp<std::ptrdiff_t>(x, 0, length - present);
    const Vec<T> nearest = present == lanes<T> ? load(row + start) : loadSome(row, present);
    constexpr Vec<int8_t> places = {0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15};
    const int shift = int(std::clamp<std::ptrdiff_t>(x - start, -lanes<T>, lanes<T>)) * int(sizeof(T));
    const Vec<int8_t> order = places + all<int8_t>(shift);
    return shuffleBytes(nearest, bits(order | (order >= all<int8_t>(present * sizeof(T)))));
}

}  // namespace ovk
