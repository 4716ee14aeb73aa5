// Exact sums of integers as folds (frame/fold.h).
#pragma once

#include <array>
#include <bit>

#include "frame/fold.h"
#include "simd/block.h"

namespace ovk {

// Integers are gathered in lanes as narrow as they allow, for so many groups of vectors (`room`) as cannot overflow
// them. addTo(total) then brings every lane to its channel; a total wraps like the signed number it stands for.

// The sums of every second lane, from the first and from the next one on.
template <class V> inline Vec<int64_t> everySecondSum(V lanes) {
    if constexpr (sizeof lanes[0] == 8) {
        return lanes;
    } else {
        const auto halves = widen(lanes);
        return everySecondSum(halves.lo + halves.hi);
    }
}

// Elements of one type. A word holds two of them; its sum, which may wrap, and that of its upper half tell both sums.
template <class T, int vectors = 3> struct NarrowSums : Fold {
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
            if constexpr (channels == 3) {
#pragma GCC unroll 8
                for (int i = 0; i < lanes<Word>; ++i) {
                    total[(k * lanes<T> + 2 * i) % channels] += even[i];
                    total[(k * lanes<T> + 2 * i + 1) % channels] += odd[i];
                }
            } else {
                const Vec<int64_t> evens = everySecondSum(even), odds = everySecondSum(odd);
                total[0] += evens[0], total[1 % channels] += odds[0];
                total[2 % channels] += evens[1], total[3 % channels] += odds[1];
            }
        }
    }
};

// Bytes of a single channel, or the magnitudes of their differences: eight neighbours make one sum.
struct ByteSums : Fold {
    static constexpr int room = INT_MAX;
    Vec<uint64_t> sums[3]{};
    void take(int k, Vec<uint8_t> x, Vec<uint8_t> y = Vec<uint8_t>{}) {
        sums[k] += (Vec<uint64_t>)_mm_sad_epu8(bits(x), bits(y));
    }
    void addTo(uint64_t (&total)[1]) const {
        const Vec<uint64_t> sum = sums[0] + sums[1] + sums[2];
        total[0] += sum[0] + sum[1];
    }
};

// Signed words of a single channel: two neighbours make one sum.
struct WordSums : Fold {
    static constexpr int room = 1 << 15;
    Vec<int32_t> sums[3]{};
    void take(int k, Vec<int16_t> x) { sums[k] += multiplyPairs(x, all<int16_t>(1)); }
    void addTo(uint64_t (&total)[1]) const {
        for (const Vec<int32_t> sum : sums) {
            const Vec<int64_t> both = everySecondSum(sum);
            total[0] += both[0] + both[1];
        }
    }
};

// Products of bytes of a single channel: four neighbours make one sum.
template <class T> struct ByteProducts : Fold {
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
struct WordProducts : Fold {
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
template <class T> struct Products : Fold {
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
requires(sizeof(T) == 1) struct Products<T> : Fold {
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

// The sum of every channel of a region, as the lanes tell it that are filled from `empty` on.
template <class Layout, class Sums, class T, class... More>
std::array<int64_t, Layout::channels> totalsOf(const Sums& empty, OvkSize2D roi, Image<T> first,
                                               const Image<More>&... more) {
    std::ptrdiff_t len = std::ptrdiff_t{roi.width} * Layout::channels;
    if (first.isDense(len) && (more.isDense(len) && ...)) len *= roi.height, roi.height = 1;
    constexpr std::ptrdiff_t group = Sums::order.vectors * lanes<T>;
    const std::ptrdiff_t width = std::min(len, Sums::room * group);
    const int height = Sums::room / int((width + group - 1) / group);
    uint64_t total[Layout::channels]{};
    for (int64_t y = 0; y < roi.height; y += height)
        for (std::ptrdiff_t x = 0; x < len; x += width) {
            Sums sums = empty;
            foldRows(sums, std::min(width, len - x), std::min<int64_t>(height, roi.height - y), first.from(x, y),
                     more.from(x, y)...);
            sums.addTo(total);
        }
    return std::bit_cast<std::array<int64_t, Layout::channels>>(total);
}

// The sum of the elements, and of the products of two images' elements.
template <class Layout, class T> constexpr auto sumsOf() {
    if constexpr (Layout::channels == 1 && sizeof(T) == 1) return ByteSums{};
    else if constexpr (Layout::channels == 1 && std::is_signed_v<T>) return WordSums{};
    else return NarrowSums<T>{};
}
template <class Layout, class T> using Sums = decltype(sumsOf<Layout, T>());
template <class Layout, class T> constexpr auto productsOf() {
    if constexpr (Layout::channels == 1 && sizeof(T) == 1) return ByteProducts<T>{};
    else if constexpr (Layout::channels == 1 && std::is_signed_v<T>) return WordProducts{};
    else return Products<T>{};
}
template <class Layout, class T> using ProductSums = decltype(productsOf<Layout, T>());

}  // namespace ovk
