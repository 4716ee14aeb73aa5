#include "resize/area/halves.h"

#include "frame/cases.h"
#include "frame/rounding.h"
#include "frame/rows.h"
#include "resize/area/within.h"
#include "resize/separable/sums.h"
#include "simd/channels.h"

namespace ovk::resizing {
namespace {

// Words without a sign count from the middle of their range, as if they had one.
template <class T> constexpr T middle = T(std::is_signed_v<T> ? 0 : 1 << 15);

// The sums under a vector of destination elements, of two pixels each where they stand in one row, or else of four.
template <int channels, bool inOneRow, std::integral T>
Widened<int16_t> sumsUnder(PixelPairs<T> upper, PixelPairs<T> lower) {
    constexpr auto inPairs = [](int i) { return channels == 1 ? i : (i / 2 + i % 2 * channels) % lanes<T>; };
    const auto pairSums = [&](Vec<T> pixels) {
        return multiplyPairs((Vec<int16_t>)(reorder<lanes<T>, inPairs>(pixels) ^ middle<T>), all<int16_t>(1));
    };
    if constexpr (inOneRow) return {pairSums(upper.first), pairSums(upper.second)};
    else return {pairSums(upper.first) + pairSums(lower.first), pairSums(upper.second) + pairSums(lower.second)};
}
template <int channels, bool inOneRow> Vec<float> sumsUnder(PixelPairs<float> upper, PixelPairs<float> lower) {
    if constexpr (!inOneRow) return sumsOfFour<channels>(upper, lower);
    const auto [first, second] = upper;
    return channels > 1 ? first + second : everySecond<0>(first, second) + everySecond<1>(first, second);
}

template <class T, int count, bool halvesToEven> Vec<T> meanOf(Widened<int16_t> sums) {
    const auto mean = [](Vec<int32_t> sum) {
        if constexpr (halvesToEven) return toIntegers(convert<float>(sum) * (1.f / count));
        else return (sum + count / 2 + (std::is_signed_v<T> ? sum >> 31 : Vec<int32_t>{})) >> count / 2;
    };
    return (Vec<T>)narrowSat(Widened<int16_t>{mean(sums.lo), mean(sums.hi)}) ^ middle<T>;
}
// The general ways begin with +0, which shows where all is -0.
template <class T, int count, bool> Vec<T> meanOf(Vec<float> sums) { return (sums + 0) * (1.f / count); }

template <class T, bool halvesToEven> Vec<T> meanOfTwo(Vec<T> upper, Vec<T> lower) {
    if constexpr (std::is_same_v<T, float>) {
        return (Vec<T>{} + upper + lower) * 0.5f;  // in this order also where one of them is NaN
    } else {
        const Vec<T> mean = meanUp(upper, lower), isHalf = (upper ^ lower) & 1;
        if constexpr (halvesToEven) return mean - (isHalf & mean);
        else return std::is_signed_v<T> ? mean - (isHalf & (Vec<T>)(mean < 1)) : mean;
    }
}

template <int channels> Vec<float> linearOfFour(PixelPairs<float> upper, PixelPairs<float> lower) {
    const auto alongRow = [](PixelPairs<float> p) {
        if constexpr (channels > 1) return between(p.first, p.second, all(0.5f));
        else return between(everySecond<0>(p.first, p.second), everySecond<1>(p.first, p.second), all(0.5f));
    };
    return between(alongRow(upper), alongRow(lower), all(0.5f));
}

// Brings two pixels of three words together, of which the second begins with element 4. It stands here because clang 19
// refuses it within a lambda.
constexpr auto withoutGap = [](int i) { return i < 6 ? i + i / 3 : -1; };

// Halves the width, and joins `rows` source rows to one. meansOf(upper, lower) gives a vector of the destination.
template <class Layout, int rows, class T, class MeansOf>
[[gnu::flatten]] void halveRows(Image<const T> src, Image<T> dst, OvkSize2D size, const MeansOf& meansOf) {
    constexpr int channels = Layout::channels, pixels = lanes<T> / channels;
    // With three channels a step reads and writes into the pixel after its own, so that the last pixel is left.
    const int last = size.width - (channels == 3) - pixels, done = last < 0 ? 0 : last + pixels;
    const std::ptrdiff_t rest = std::ptrdiff_t{done} * channels, restLength = (size.width - done) * channels;
    for (int y = 0; y < size.height; ++y) {
        const T *const upper = src.line(rows * y), *const lower = src.line(rows * y + rows - 1);
        T* const row = dst.line(y);
        const auto meansAt = [=](std::ptrdiff_t i, const auto& pairsAt) {
            const Vec<T> halved = meansOf(pairsAt(upper + 2 * i), pairsAt(lower + 2 * i));
            if constexpr (channels != 3 || sizeof(T) != 2) return halved;
            else return reorder<lanes<T>, withoutGap>(halved);
        };
        if (last >= 0) {
            const auto step = [=](std::ptrdiff_t x) { return meansAt(x * channels, loadPairs<channels, T>); };
            const auto put = [=](std::ptrdiff_t x, Vec<T> v) {
                T* const to = row + x * channels;
                store(to, Layout::keepsAlpha ? select(colourBits<T>(), v, load(to)) : v);
            };
// One step alone is so short a loop that it can lose a third by where it lies in memory.
#pragma GCC unroll 2
            for (std::ptrdiff_t x = 0; x < last; x += pixels) put(x, step(x));
            put(last, step(last));
        }
        if (restLength > 0) {
            const Vec<T> means = meansAt(rest, [length = 2 * int(restLength)](const T* p) {
                return PixelPairs<T>{loadWithin(p, 0, length), loadWithin(p, secondStart<T, channels>, length)};
            });
            storeWithin(row + rest, int(restLength), means, Layout::keepsAlpha);
        }
    }
}

// Every second row as an operand.
template <class T> struct SecondRows {
    Image<const T> image;
    Row<T> row(int y) const { return {image.line(2 * y), std::ptrdiff_t{2} * image.step}; }
    bool isDense(std::ptrdiff_t) const { return false; }
};

template <class T, bool halvesToEven>
void halveHeight(Image<const T> src, Image<T> dst, OvkSize2D size, bool keepsAlpha) {
    const SecondRows<T> upper{src}, lower{src.from(0, 1)};
    // The function itself would be a pointer, by which it is called for every vector.
    const auto mean = [](Vec<T> a, Vec<T> b) { return meanOfTwo<T, halvesToEven>(a, b); };
    if (keepsAlpha) mapImage<AC4>(dst, size, mean, upper, lower);
    else mapImage<C1>(dst, size, mean, upper, lower);
}

template <class Layout, int rows, bool halvesToEven, class T>
void halveWidth(Image<const T> src, Image<T> dst, OvkSize2D size) {
    halveRows<Layout, rows>(src, dst, size, [](PixelPairs<T> upper, PixelPairs<T> lower) {
        return meanOf<T, 2 * rows, halvesToEven>(sumsUnder<Layout::channels, rows == 1>(upper, lower));
    });
}

}  // namespace

template <class T>
bool halveSides(Halving sides, Image<const T> src, Image<T> dst, OvkSize2D size, PixelLayout layout,
                bool halvesToEven) {
    if (halvesToEven && RoundingMode::current() != RoundingMode::nearestEven) return false;
    if (!sides.ofWidth) {
        if (size.width > INT_MAX / layout.channels) return false;
        if (!layout.keepsAlpha) size.width *= layout.channels;
        (halvesToEven ? halveHeight<T, true> : halveHeight<T, false>)(src, dst, size, layout.keepsAlpha);
        return true;
    }
    if constexpr (sizeof(T) == 1) return false;
    else if (layout.channels == 2) return false;
    else
        withLayout(layout, [&]<class Layout>(Layout) {
            if (sides.ofHeight)
                (halvesToEven ? halveWidth<Layout, 2, true, T> : halveWidth<Layout, 2, false, T>)(src, dst, size);
            else (halvesToEven ? halveWidth<Layout, 1, true, T> : halveWidth<Layout, 1, false, T>)(src, dst, size);
        });
    return true;
}

void halveLinearly(Image<const float> src, Image<float> dst, OvkSize2D size, PixelLayout layout) {
    withLayout(layout,
               [&]<class Layout>(Layout) { halveRows<Layout, 2>(src, dst, size, linearOfFour<Layout::channels>); });
}

template bool halveSides(Halving, Image<const uint8_t>, Image<uint8_t>, OvkSize2D, PixelLayout, bool);
template bool halveSides(Halving, Image<const uint16_t>, Image<uint16_t>, OvkSize2D, PixelLayout, bool);
template bool halveSides(Halving, Image<const int16_t>, Image<int16_t>, OvkSize2D, PixelLayout, bool);
template bool halveSides(Halving, Image<const float>, Image<float>, OvkSize2D, PixelLayout, bool);

}  // namespace ovk::resizing
