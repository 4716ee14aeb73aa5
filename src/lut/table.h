// Tables as functions of vectors: every element is replaced by the entry that it selects.
#pragma once

#include "../frame/pixelrows.h"

namespace ovk {

// A table of 256 bytes, in 16 parts. A shuffle looks up the low bits of an index in one part, and gives 0 where the
// index is negative. So an index passes part after part, 16 lower each time, until it is negative; what it picks up on
// the way are the differences between the parts, which add up to the entry. Indices from 128 on count as negative from
// the start: the upper half of the table is passed by the index less 128.
class ByteTable {
public:
    ByteTable() = default;
    explicit ByteTable(const uint8_t* entries) {
        for (int i = 0; i < 16; ++i) {
            difference[i] = load(entries + 16 * i);
            if (i % 8 != 0) difference[i] ^= load(entries + 16 * (i - 1));
        }
    }
    Vec<uint8_t> operator()(Vec<uint8_t> x) const {
        __m128i low = bits(x), high = bits(x ^ 0x80);
        Vec<uint8_t> fromLow = shuffleBytes(difference[0], low), fromHigh = shuffleBytes(difference[8], high);
#pragma GCC unroll 7
        for (int i = 1; i < 8; ++i) {
            low = _mm_subs_epi8(low, _mm_set1_epi8(16)), high = _mm_subs_epi8(high, _mm_set1_epi8(16));
            fromLow ^= shuffleBytes(difference[i], low), fromHigh ^= shuffleBytes(difference[i + 8], high);
        }
        return fromLow ^ fromHigh;
    }

private:
    Vec<uint8_t> difference[16];
};

// A table for elements of 16 bits; `zero` points at the entry of 0. Only the bits of the mask select an entry.
template <class T> struct WordTable {
    const T* zero;
    T mask = T(-1);
    Vec<T> operator()(Vec<T> x) const {
        x &= mask;
        Vec<T> out;
        for (int i = 0; i < lanes<T>; ++i) out[i] = zero[x[i]];
        return out;
    }
};

// Sends every channel through a function of its own.
template <class Layout, class T, class Function>
void mapChannels(Image<const T> src, Image<T> dst, OvkSize2D roi, const Function* function) {
    constexpr int channels = Layout::channels;
    const auto op = [=](const auto& pixels) {
        auto parted = splitChannels<channels>(pixels);
        for (int c = 0; c < colours<Layout>; ++c) part(parted, c) = function[c](part(parted, c));
        return joinChannels<channels>(parted);
    };
    mapPixels<Layout>(dst, roi, op, Interleaved<const T, channels>{src});
}

}  // namespace ovk
