// Vectors of which only a part is in memory, at the ends of rows and pixels. Nothing beyond that part is touched.
#pragma once

#include <algorithm>
#include <array>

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

// The others take a count that is known only at run time. Two pieces that overlap hold all that a vector lacks or
// gives, so that there is no loop, and no vector has to wait for what was stored piece by piece.

// The bytes from p on, 1 to 16, at the end of a vector. What stands before them has no meaning. They are whole elements
// of `elementBytes`, or of a multiple of it.
template <int elementBytes> inline __m128i loadAtEnd(const void* p, int bytes) {
    const auto piece = [&]<class Piece>(Piece, int offset) { return uint64_t{loadAs<Piece>((const char*)p + offset)}; };
    if (bytes >= 8) return _mm_set_epi64x(piece(uint64_t{}, bytes - 8), piece(uint64_t{}, 0) << (-bytes & 7) * 8);
    uint64_t end;
    if (elementBytes >= 4 || bytes >= 4)
        end = piece(uint32_t{}, 0) << (8 - bytes) * 8 | piece(uint32_t{}, bytes - 4) << 32;
    else if (elementBytes % 2 == 0) end = piece(uint16_t{}, 0) << 48;
    else
        end = (piece(uint8_t{}, 0) | piece(uint8_t{}, bytes / 2) << bytes / 2 * 8) << (8 - bytes) * 8 |
              piece(uint8_t{}, bytes - 1) << 56;
    return _mm_set_epi64x(end, 0);
}

// The first bytes of a vector, 1 to 15, to p.
template <int elementBytes> inline void storeStart(void* p, int bytes, __m128i v) {
    const auto piece = [&](auto x, int offset) { std::memcpy((char*)p + offset, &x, sizeof x); };
    const uint64_t start = _mm_cvtsi128_si64(v);
    if (bytes >= 8) {
        const __m128i places =
            _mm_set_epi64x(0, 0x0706050403020100) + _mm_set1_epi64x((bytes - 8) * 0x0101010101010101);
        piece(start, 0), piece(_mm_cvtsi128_si64(_mm_shuffle_epi8(v, places)), bytes - 8);
    } else if (elementBytes >= 4 || bytes >= 4) {
        piece(uint32_t(start), 0), piece(uint32_t(start >> (bytes - 4) * 8), bytes - 4);
    } else if (elementBytes % 2 == 0) {
        piece(uint16_t(start), 0);
    } else {
        for (int i : {0, bytes / 2, bytes - 1}) piece(uint8_t(start >> i * 8), i);
    }
}

// A row that is shorter than the vectors that are made of it. Behind its end the last pixel repeats, whose size is
// given, so that every lane holds a value of its own channel. Of a row of elements that is shorter than this, the first
// repeats.
template <int elementBytes, int pixelBytes = elementBytes> class ShortRow {
public:
    ShortRow(const void* row, int bytes) : row((const char*)row), bytes(bytes) {
        if constexpr (pixelBytes <= 16)
            end = loadAtEnd<elementBytes>(this->row + std::max(bytes - 16, 0), std::min(bytes, 16));
    }
    // Vector number `index` of the row.
    template <int index> __m128i vector() const {
        const int missing = 16 * (index + 1) - bytes;
        if (missing <= 0) return bits(load((const uint8_t*)row + 16 * index));
        if constexpr (pixelBytes > 16) {  // a multiple of 8
            return _mm_set_epi64x(eightAt(16 * index + 8), eightAt(16 * index));
        } else {
            constexpr Vec<uint8_t> places = {0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15};
            static constexpr auto lastPixel = [] {
                std::array<uint8_t, 16> order{};
                for (int i = 0; i < 16; ++i) order[i] = 16 - pixelBytes + (16 * index + i) % pixelBytes;
                return order;
            }();
            Vec<uint8_t> repeated = load(lastPixel.data());
            if constexpr (elementBytes < pixelBytes)
                repeated =
                    max(repeated, (places & all<uint8_t>(elementBytes - 1)) + all<uint8_t>(16 - std::min(bytes, 16)));
            const Vec<uint8_t> present = places + all<uint8_t>(std::min(missing, 16));
            return _mm_shuffle_epi8(end, bits(present < 16 ? present : repeated));
        }
    }

private:
    int64_t eightAt(int i) const {
        return loadAs<int64_t>(row + (i < bytes ? i : bytes - pixelBytes + i % pixelBytes));
    }

    const char* row;
    int bytes;
    __m128i end;
};

// The first `count` elements of a vector, at least one; the last of them repeats. And such elements to where they
// belong.
template <class T> [[gnu::noinline]] Vec<T> loadSome(const T* p, int count) {
    return (Vec<T>)ShortRow<sizeof(T)>(p, count * sizeof(T)).template vector<0>();
}
template <class T> inline void storeSome(T* p, int count, Vec<T> v) {
    if (count >= lanes<T>) store(p, v);
    else storeStart<sizeof(T)>(p, count * sizeof(T), bits(v));
}

// For shuffleBytes: the last `count` elements of a vector moved to its start, and nothing (-1) behind them.
template <class T> inline __m128i lastToStart(int count) {
    static constexpr int8_t order[32] = {0,  1,  2,  3,  4,  5,  6,  7,  8,  9,  10, 11, 12, 13, 14, 15,
                                         -1, -1, -1, -1, -1, -1, -1, -1, -1, -1, -1, -1, -1, -1, -1, -1};
    return bits(load(order + 16 - count * sizeof(T)));
}

// The first `count` elements of a vector, at least one, followed by zeros.
template <class T> inline Vec<T> loadStart(const T* p, int count) {
    return (Vec<T>)_mm_shuffle_epi8(loadAtEnd<sizeof(T)>(p, count * sizeof(T)), lastToStart<T>(count));
}

// A vector whose elements from `count` on are 0, with those of `rest` in their place.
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
