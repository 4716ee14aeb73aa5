// Exact sums of integers as folds (frame/fold.h).
#pragma once

#include "frame/fold.h"
#include "simd/block.h"

namespace ovk {

// Integers are gathered in lanes as narrow as they allow, for so many groups of vectors (`room`) as cannot overflow
// them. addTo(total) then brings every lane to its channel; a total wraps like the signed number it stands for.

// Elements of one type. A word holds two of them; its sum, which may wrap, and that of its upper half tell both sums.
template <class T, int vectors = 3> struct NarrowSums {
    using Word =
        std::conditional_t<sizeof(T) == 1, uint16_t, std::conditional_t<std::is_signed_v<T>, int32_t, uint32_t>>;
    static constexpr int half = 8 * sizeof(T), room = 1 << half;
    Vec<Word> words[vectors]{}, upper[vectors]{};

    void take(int k, Vec<T> x) {
        // With a sign, the lower half is summed by itself.
        if constexpr (std::is_signed_v<T>) words[k] += (Vec<Word>)_mm_madd_epi16(bits(x), _mm_set1_epi32(1));
        else words[k] += (Vec<Word>)x;
        upper[k] += (Vec<Word>)x >> half;
    }
    template <int channels> void addTo(uint64_t (&total)[channels]) const {
// Unrolled, so that the channel of every lane is known.
#pragma GCC unroll 6
        for (int k = 0; k < vectors; ++k) {
            const Vec<Word> odd = upper[k], even = std::is_signed_v<T> ? words[k] : words[k] - (odd << half);
#pragma GCC unroll 8
            for (int i = 0; i < lanes<Word>; ++i) {
                total[(k * lanes<T> + 2 * i) % channels] += even[i];
                total[(k * lanes<T> + 2 * i + 1) % channels] += odd[i];
            }
        }
    }
};

// Bytes of a single channel: eight neighbours make one sum.
struct ByteSums {
    static constexpr int room = INT_MAX;
    Vec<uint64_t> sums[3]{};
    void take(int k, Vec<uint8_t> x) { sums[k] += (Vec<uint64_t>)_mm_sad_epu8(bits(x), _mm_setzero_si128()); }
    void addTo(uint64_t (&total)[1]) const {
        const Vec<uint64_t> sum = sums[0] + sums[1] + sums[2];
        total[0] += sum[0] + sum[1];
    }
};

// Products of bytes of a single channel: four neighbours make one sum.
template <class T> struct ByteProducts {
    static constexpr int room = 8192;  // 4 * 255^2 * 8192 < 2^31
    Vec<int32_t> sums[3]{};
    void take(int k, Vec<T> x, Vec<T> y) {
        const Widened<T> a = widen(x), b = widen(y);
        sums[k] += (Vec<int32_t>)_mm_madd_epi16(bits(a.lo), bits(b.lo));
        sums[k] += (Vec<int32_t>)_mm_madd_epi16(bits(a.hi), bits(b.hi));
    }
    void addTo(uint64_t (&total)[1]) const {
        for (const Vec<int32_t> sum : sums)
            for (int i = 0; i < 4; ++i) total[0] += sum[i];
    }
};

// Products of signed words of a single channel: two neighbours make one of 32 bits, which may be 2^31 but is never the
// lowest number. So its upper half is taken from one below it, and the lower ones are what the wrapped sum has on top.
struct WordProducts {
    static constexpr int room = (1 << 16) - 1;
    Vec<uint32_t> sums[3]{};
    Vec<int32_t> upper[3]{};
    void take(int k, Vec<int16_t> x, Vec<int16_t> y) {
        const Vec<uint32_t> pairs = (Vec<uint32_t>)multiplyPairs(x, y);
        sums[k] += pairs, upper[k] += (Vec<int32_t>)(pairs - 1) >> 16;
    }
    void addTo(uint64_t (&total)[1]) const {
        for (int k = 0; k < 3; ++k) {
            const Vec<uint32_t> lower = sums[k] - ((Vec<uint32_t>)upper[k] << 16);
            for (int i = 0; i < 4; ++i) total[0] += int64_t{upper[k][i]} * 65536 + lower[i];
        }
    }
};

// Products of several channels: bytes fit into 16 bits, others are summed by their lower and upper half.
template <class T> struct Products {
    using Product = std::conditional_t<std::is_signed_v<T>, int16_t, uint16_t>;
    static constexpr int room = 1 << 16;
    NarrowSums<uint16_t> lower;
    NarrowSums<Product> upper;
    void take(int k, Vec<T> x, Vec<T> y) {
        lower.take(k, (Vec<uint16_t>)x * (Vec<uint16_t>)y);
        upper.take(k, multiplyHigh(x, y));
    }
    template <int channels> void addTo(uint64_t (&total)[channels]) const {
        uint64_t upperHalf[channels]{};
        upper.addTo(upperHalf);
        for (int c = 0; c < channels; ++c) total[c] += upperHalf[c] * 65536;
        lower.addTo(total);
    }
};
template <class T>
requires(sizeof(T) == 1) struct Products<T> {
    using Product = std::conditional_t<std::is_signed_v<T>, int16_t, uint16_t>;
    static constexpr int room = 1 << 16;
    NarrowSums<Product, 6> sums;
    void take(int k, Vec<T> x, Vec<T> y) {
        const Widened<T> a = widen(x), b = widen(y);
        sums.take(2 * k, (Vec<Product>)a.lo * (Vec<Product>)b.lo);
        sums.take(2 * k + 1, (Vec<Product>)a.hi * (Vec<Product>)b.hi);
    }
    template <int channels> void addTo(uint64_t (&total)[channels]) const { sums.addTo(total); }
};

// A fold that empties such sums into 64-bit totals whenever there is no more room.
template <class Narrow, int channels> class ExactSum : public Fold {
public:
    template <class... V> void take(int k, V... x) { sums.take(k, x...); }
    std::ptrdiff_t reserve(std::ptrdiff_t groups) {
        if (left == 0) empty();
        groups = std::min<std::ptrdiff_t>(groups, left);
        left -= groups;
        return groups;
    }
    // The sum of every channel so far.
    const int64_t* totals() {
        empty();
        return reinterpret_cast<const int64_t*>(total);
    }

private:
    [[gnu::noinline]] void empty() {
        sums.addTo(total);
        sums = {}, left = Narrow::room;
    }
    Narrow sums;
    int left = Narrow::room;
    uint64_t total[channels]{};
};

// The sum of the elements, and of the products of two images' elements.
template <class Layout, class T>
using Sum =
    ExactSum<std::conditional_t<Layout::channels == 1 && sizeof(T) == 1, ByteSums, NarrowSums<T>>, Layout::channels>;
template <class Layout, class T> constexpr auto productsOf() {
    if constexpr (Layout::channels == 1 && sizeof(T) == 1) return ByteProducts<T>{};
    else if constexpr (Layout::channels == 1 && std::is_signed_v<T>) return WordProducts{};
    else return Products<T>{};
}
template <class Layout, class T> using ProductSum = ExactSum<decltype(productsOf<Layout, T>()), Layout::channels>;

}  // namespace ovk
