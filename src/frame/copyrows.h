// Copies of regions whose rows are short: a call for each row would take longer than the copy.
#pragma once

#include "frame/image.h"
#include "simd/vec.h"

namespace ovk {

// Rows of one piece to two, which may overlap.
template <class Piece> inline void copyByEnds(Image<const uint8_t> src, Image<uint8_t> dst, int bytes, int height) {
    const int last = bytes - int(sizeof(Piece));
    for (int y = 0; y < height; ++y) {
        const uint8_t* const from = src.line(y);
        uint8_t* const to = dst.line(y);
        Piece first, second;
        std::memcpy(&first, from, sizeof first), std::memcpy(&second, from + last, sizeof second);
        std::memcpy(to, &first, sizeof first), std::memcpy(to + last, &second, sizeof second);
    }
}

[[gnu::noinline]] inline void copyRowsOfBytes(Image<const uint8_t> src, Image<uint8_t> dst, std::ptrdiff_t bytes,
                                              int height) {
    if (bytes > 32) {
        for (int y = 0; y < height; ++y) std::memcpy(dst.line(y), src.line(y), bytes);
    } else if (bytes >= 16) {
        copyByEnds<Vec<uint8_t>>(src, dst, bytes, height);
    } else if (bytes >= 8) {
        copyByEnds<uint64_t>(src, dst, bytes, height);
    } else if (bytes >= 4) {
        copyByEnds<uint32_t>(src, dst, bytes, height);
    } else if (bytes >= 2) {
        copyByEnds<uint16_t>(src, dst, bytes, height);
    } else if (bytes == 1) {
        copyByEnds<uint8_t>(src, dst, bytes, height);
    }
}

// The images don't overlap.
template <class T> inline void copyRows(Image<const T> src, Image<T> dst, std::ptrdiff_t length, int height) {
    copyRowsOfBytes({reinterpret_cast<const uint8_t*>(src.data), src.step},
                    {reinterpret_cast<uint8_t*>(dst.data), dst.step}, length * sizeof(T), height);
}

}  // namespace ovk
