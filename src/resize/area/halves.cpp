#include "resize/area/halves.h"

#include "frame/cases.h"
#include "frame/rounding.h"
#include "frame/rows.h"
#include "resize/separable/sums.h"
#include "simd/channels.h"

namespace ovk::resizing {
namespace {

// Words without a sign count from the middle of their range, as if they had one.
template <class T> constexpr T middle = T(std::is_signed_v<T> ? 0 : 1 << 15);

using resizing::sumsOfFour;
template <int channels, std::integral T> Widened<int16_t> sumsOfFour(const T* upper, const T* lower) {
    constexpr auto inPairs = [](int i) { return channels == 1 ? i : (i / 2 + i % 2 * channels) % lanes<T>; };
    const auto sums = [&](int i) {
        const auto pairSums = [&](const T* row) {
            const Vec<T> pairs = reorder<lanes<T>, inPairs>(load(row + i)) ^ middle<T>;
            return multiplyPairs((Vec<int16_t>)pairs, all<int16_t>(1));
        };
        return pairSums(upper) + pairSums(lower);
    };
    return {sums(0), sums(lanes<T> / channels * channels)};
}

template <class T, bool halvesToEven> Vec<T> quarterOf(Widened<int16_t> sums) {
    const auto quarter = [](Vec<int32_t> sum) {
        if constexpr (halvesToEven) return toIntegers(convert<float>(sum) * 0.25f);
        else return (sum + 2 + (std::is_signed_v<T> ? sum >> 31 : Vec<int32_t>{})) >> 2;
    };
    return (Vec<T>)narrowSat(Widened<int16_t>{quarter(sums.lo), quarter(sums.hi)}) ^ middle<T>;
}
// The general ways begin with +0, which shows where all is -0.
template <class T, bool> Vec<T> quarterOf(Vec<float> sums) { return (sums + 0) * 0.25f; }

template <int channels> Vec<float> linearOfFour(const float* upper, const float* lower) {
    const auto alongRow = [](const float* row) {
        const Vec<float> first = load(row), second = load(row + (channels > 1 ? channels : 4));
        if constexpr (channels > 1) return between(first, second, all(0.5f));
        else return between(everySecond<0>(first, second), everySecond<1>(first, second), all(0.5f));
    };
    return between(alongRow(upper), alongRow(lower), all(0.5f));
}

// A step with three channels reads and writes into the pixel after its own, so that the last pixel is left.
template <class Layout, class T, class OfFour>
[[gnu::flatten]] int halveRows(Image<const T> src, Image<T> dst, OvkSize2D size, const OfFour& ofFour) {
    constexpr int channels = Layout::channels, pixels = lanes<T> / channels;
    const int width = size.width - (channels == 3), last = width - pixels;
    if (last < 0) return 0;
    for (int y = 0; y < size.height; ++y) {
        const T *const upper = src.line(2 * y), *const lower = src.line(2 * y + 1);
        T* const row = dst.line(y);
        const auto step = [=](std::ptrdiff_t x) {
            const std::ptrdiff_t i = x * channels;
            Vec<T> halved = ofFour(upper + 2 * i, lower + 2 * i);
            if constexpr (channels == 3 && sizeof(T) == 2)
                halved = reorder<lanes<T>, [](int i) { return i < 6 ? i + i / 3 : -1; }>(halved);
            store(row + i, Layout::keepsAlpha ? select(colourBits<T>(), halved, load(row + i)) : halved);
        };
// One step alone is so short a loop that it can lose a third by where it lies in memory.
#pragma GCC unroll 2
        for (std::ptrdiff_t x = 0; x < last; x += pixels) step(x);
        step(last);
    }
    return width;
}

}  // namespace

template <class T>
int halveSides(Image<const T> src, Image<T> dst, OvkSize2D size, PixelLayout layout, bool halvesToEven) {
    if (layout.channels == 2 || (halvesToEven && RoundingMode::current() != RoundingMode::nearestEven)) return 0;
    return withLayout(layout, [&]<class Layout>(Layout) {
        const auto run = [&](auto toEven) {
            return halveRows<Layout>(src, dst, size, [](const T* upper, const T* lower) {
                return quarterOf<T, decltype(toEven)::value>(sumsOfFour<Layout::channels>(upper, lower));
            });
        };
        return halvesToEven ? run(std::true_type{}) : run(std::false_type{});
    });
}

int halveLinearly(Image<const float> src, Image<float> dst, OvkSize2D size, PixelLayout layout) {
    return withLayout(layout, [&]<class Layout>(Layout) {
        return halveRows<Layout>(src, dst, size, linearOfFour<Layout::channels>);
    });
}

template int halveSides(Image<const uint16_t>, Image<uint16_t>, OvkSize2D, PixelLayout, bool);
template int halveSides(Image<const int16_t>, Image<int16_t>, OvkSize2D, PixelLayout, bool);
template int halveSides(Image<const float>, Image<float>, OvkSize2D, PixelLayout, bool);

}  // namespace ovk::resizing
